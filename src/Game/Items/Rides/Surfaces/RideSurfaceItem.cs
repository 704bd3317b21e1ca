namespace Brambletown.Game;

/// <summary>
/// A surface on which things move by themselves: a rink, a slope, a slide. What is put on it waits until it has landed, and is
/// then started. While anything moves, the children are sorted anew in every frame.
/// </summary>
public abstract class RideSurfaceItem : BaseItem
{
    /// <summary>Nearer to one another than this, two cover each other.</summary>
    const float Beside = 0.3f;

    /// <summary>Whoever makes room goes on in their direction, or back where the place ends.</summary>
    static readonly int[] stepsAside = [1, 2, 3, 4, 5, 6, 7, 8, -1, -2, -3, -4, -5, -6, -7, -8];

    /// <summary>Whoever falls off the end may still be over the platform, which must not take them back.</summary>
    BaseItem? leaving;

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

    public override bool CanPlaceItem(BaseItem? item) => item != leaving && base.CanPlaceItem(item);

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

    /// <summary>Whoever is still at the end would hide the next one, or be hidden. They are pushed off, to where nobody is.</summary>
    /// <param name="next">It has just arrived there.</param>
    /// <param name="side">1 if they came from the left, -1 from the right.</param>
    protected void MakeRoom(BaseItem next, int side)
    {
        foreach (var last in childItems.ToArray())
        {
            if (last == next || !last.IsStatic() || IsWaiting(last) || !IsOver(last, next)) continue;
            var (at, step) = (next.GetPosition().XY, side * (last.GetWidth() + next.GetWidth()) / 2);
            at.X = stepsAside.Select(number => at.X + number * step)
                .FirstOrDefault(x => x > 0 && x < Scene.Instance.GetMapBorder() && !IsTaken(x, last), defaultValue: at.X);
            last.SetPosition(at.X, at.Y);
            // In sight of all others: of two empty pairs of skis one would hide the other.
            LetFall(last, at, isChosen: false);
        }
    }

    /// <summary>By somebody, or by another one of its sort.</summary>
    static bool IsTaken(float x, BaseItem item) => Scene.Instance.GetAllItem().Exists(other =>
        (other.IsCharacter() || other.itemData == item.itemData) && !other.IsPartOf(item) && !other.InStorageBox() && MathF.Abs(other.GetPosition().X - x) < Beside);

    /// <summary>Sledges may stop at one point and lie side by side, as they are drawn.</summary>
    static bool IsOver(BaseItem one, BaseItem other) =>
        Vector2.Distance(one.GetPosition().XY, other.GetPosition().XY) <= Beside && MathF.Abs(MiddleOf(one) - MiddleOf(other)) <= Beside;

    static float MiddleOf(BaseItem item) => (item.coll?.Bounds.Center ?? item.GetPosition().XY).X;

    /// <param name="isChosen">As for <see cref="BaseItem.DropDown"/>.</param>
    protected void LetFall(BaseItem item, Vector2 from, bool isChosen = true)
    {
        ReleaseAttachItem(item);
        leaving = item;
        item.DropDown(from, isChosen: isChosen);
        leaving = null;
    }
}
