namespace Brambletown.Game;

/// <summary>A fryer without a switch: it sizzles as long as something floats in it, and fries that.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_FRYER)]
public class MovableFryertItem : MovableWaterVatItem
{
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        var isAttached = base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
        CheckState();
        return isAttached;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateChildItems();
    }

    /// <summary>One frame of frying.</summary>
    protected virtual void LateUpdateChildItems()
    {
        foreach (var child in childItems)
            if (child.CanBurn()) child.Burn(Clock.FrameTime);
    }

    protected void CheckState() => Hum(AudioConst.GRILLING, on: childItems.Count > 0);
}
