namespace Brambletown.Game;

/// <summary>
/// A surface on which things move by themselves: a rink, a slope, a slide. What is put on it waits until it has landed, and is
/// then started. While anything moves, the children are sorted anew in every frame.
/// </summary>
public abstract class RideSurfaceItem : BaseItem
{
    /// <summary>How its riders move.</summary>
    protected abstract MoveAnimType Motion { get; }

    /// <summary>The item has been attached: mark it as waiting if it is to ride. <c>isRestored</c> is false for a drop.</summary>
    protected abstract void OnGetOn(BaseItem item, bool isRestored);

    /// <summary>The item has been released: it must neither wait nor ride on.</summary>
    protected abstract void OnGetOff(BaseItem item);

    protected abstract bool IsWaiting(BaseItem child);

    /// <summary>Called for a child that waits and is at rest.</summary>
    protected abstract void SetOff(BaseItem child);

    /// <summary>Called once a frame, for the one of the moving children that was attached last. It may release that child.</summary>
    protected virtual void WatchRider(BaseItem child) { }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        OnGetOn(item!, isRestored: updatePosition);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        OnGetOff(item);
    }

    public override void LateTick()
    {
        base.LateTick();
        var needUpdateDepth = false;
        foreach (var child in childItems.LastFirst)
        {
            if (child.IsStatic())
            {
                if (IsWaiting(child)) SetOff(child);
            }
            else if (child.moveAnimType == Motion && !needUpdateDepth)
            {
                needUpdateDepth = true;
                WatchRider(child);
            }
        }
        if (needUpdateDepth) depthSystem.SortSelf(true);
    }
}
