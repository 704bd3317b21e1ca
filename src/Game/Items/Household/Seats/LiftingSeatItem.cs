namespace Brambletown.Game;

/// <summary>A seat whose model rises under somebody who has sat down, and sinks when they leave. Its foot is drawn beside the model.</summary>
public abstract class LiftingSeatItem : BaseItem
{
    /// <summary>The model's local y with and without a sitter, and units a second between them.</summary>
    protected float upY, downY, liftSpeed;

    protected float curY, targetY;
    BaseItem? targetItem;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (attachType != AttachType.Sit || HeightFor(item!) is not { } height) return true;
        (targetItem, targetY) = (item, height);
        if (updatePosition) SetY(height);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // A toy that is taken from somebody's lap leaves them where they are.
        if (item == targetItem) (targetItem, targetY) = (null, downY);
    }

    public virtual void SetY(float val) => SetModelHeight(curY = val);

    /// <summary>Where the model goes for this sitter; null if it takes no notice of them.</summary>
    protected abstract float? HeightFor(BaseItem sitter);

    /// <summary>A frame's way to the target. It doesn't rise toward somebody who is still falling into it.</summary>
    protected void StepLift()
    {
        if (curY > targetY || targetItem?.IsStatic() == true) SetY(MathUtil.Toward(curY, targetY, liftSpeed * Clock.FrameTime));
    }
}
