namespace Brambletown.Game;

/// <summary>
/// Putting a listed item here lights up a part of some item of the place, and runs the row's <c>dragEfc</c>. Taking any one off
/// ends both. <c>scriptParams</c> is "id,id|item,node".
/// </summary>
[ScriptType(ItemScriptTypeConst.ID_PLATFORM_D)]
public class IDPlatformDItem : IDPlatformCItem
{
    Node? showNodeTrans;

    protected override Parameters IdList => Params.Split('|').Piece(0);

    public override void ResetState()
    {
        base.ResetState();
        var target = Params.Split('|').Piece(1);
        showNodeTrans = target.Count < 2 ? null : Partner<BaseItem>(target.Text(0))?.model?.Find(target.Text(1));
        if (childItems.Count > 0) Show(true);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        Show(true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        Show(false);
    }

    void Show(bool val)
    {
        if (showNodeTrans == null) return;
        if (showNodeTrans.IsAlive()) showNodeTrans.Active = val;
        if (val) PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        else StopDragEffect();
    }
}
