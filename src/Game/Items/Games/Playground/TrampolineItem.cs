namespace Brambletown.Game;

/// <summary>A small trampoline, on which every bounce is the same. It can't be carried off while something is on it.</summary>
[ScriptType(ItemScriptTypeConst.TRAMPOLINE)]
public class TrampolineItem : BouncingMatItem
{
    const float Speed = 5;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        canDrag = false;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        canDrag = itemData.canDrag;
    }

    protected override void Bounce(BaseItem item) => item.StartBounce(Speed);
}
