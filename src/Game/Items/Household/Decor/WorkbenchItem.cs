namespace Brambletown.Game;

/// <summary>A bench with a screen and a slot for one key. The key's row says by its <c>state</c> which child of "Displayer" is shown.</summary>
[ScriptType(ItemScriptTypeConst.WORKBENCH), Needs("Model/Displayer")]
public class WorkbenchItem : BaseItem
{
    Node displayer = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        SetDisplayerIndex(0);
    }

    public override bool CanAttatchItem(BaseItem? item) => IsKey(item) && IsNull();

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (IsKey(item)) SetDisplayerIndex(item!.itemData.state < CountLooks(displayer) ? item.itemData.state : 0);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (IsNull()) SetDisplayerIndex(0);
    }

    public void SetDisplayerIndex(int val) => ShowOnly(displayer, val);

    static bool IsKey(BaseItem? item) => item?.IsScriptType(ItemScriptTypeConst.WORKBENCH_KEY) == true;
}
