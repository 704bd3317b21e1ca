/*
 * Keeps a node and a drag effect in step with what stands on the pedestal. Init looks the node up
 * once; after that ResetState, AttachItem and ReleaseAttachItem each let their base method act
 * first and then call Show, which reads childItems.
 */
namespace Brambletown.Game;

/// <summary>A pedestal: under whatever is put on it, the node that <c>scriptParams</c> names is shown and the row's <c>dragEfc</c> runs.</summary>
[ScriptType(ItemScriptTypeConst.ID_PLATFORM_E), Silent(Hook.DragEffect)]
public class IDPlatformEItem : BaseItem
{
    Node? showNodeTrans;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) showNodeTrans = model?.Find(Params.Whole);
    }

    public override void ResetState()
    {
        base.ResetState();
        Show(withEffect: childItems.Count > 0);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition: true, -1)) return false;
        Show(withEffect: true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        Show(withEffect: false);
    }

    void Show(bool withEffect)
    {
        // The node follows the count, the effect follows the flag: when one of two items is taken
        // off, the effect stops but the node stays shown.
        showNodeTrans.SetObjectActive(childItems.Count > 0);
        if (withEffect) PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        else StopDragEffect();
    }
}
