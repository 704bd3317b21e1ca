namespace Brambletown.Game;

/// <summary>
/// How much a player sees, and a finger reaches, of whatever lies in an area: some points of its box are looked at, and all that is
/// nearer covers them. What is just being carried past covers nothing, and neither does a net.
/// </summary>
sealed class Sightlines
{
    /// <summary>So many points across and up a box are looked at, and so many of them have to be free: of people a head is enough.</summary>
    public const int Steps = 5, FewestFree = 8;

    /// <summary>The same for a thing that is put onto the ground, where there is room before whoever hides it.</summary>
    public const int FewestFreeOnGround = 13;

    readonly List<(Collider Shape, BaseItem Owner)> things = [];
    readonly Dictionary<BaseItem, List<Vector2>> free = [];

    /// <param name="area">In the world.</param>
    /// <param name="counts">Leaves out what neither covers nor is covered.</param>
    public Sightlines(Rect area, Predicate<BaseItem> counts)
    {
        foreach (var hit in Hits.InBox(area.Center, area.Size, 0, LayerConst.ITEM))
            if (BaseItem.OwnerOfModel(hit) is { } owner && owner.GetLayer() == GameConst.LAYER_SCENE && counts(owner) && !IsSeenThrough(owner) && !IsCarried(owner))
                things.Add((hit, owner));
    }

    /// <summary>Whether enough would be free of an item that somebody or something takes into that box.</summary>
    /// <param name="item">It covers nothing, as it will be elsewhere.</param>
    /// <param name="box">In the world.</param>
    /// <param name="taker">Neither covers it, nor does what carries them.</param>
    /// <param name="counts">What may cover it; left out, everything.</param>
    public static bool ShowIn(BaseItem taker, BaseItem item, Rect box, Predicate<BaseItem>? counts = null) =>
        new Sightlines(box, other => counts?.Invoke(other) != false && !other.IsPartOf(item) && !other.IsPartOf(taker) && !taker.IsParentItem(other)).Show(item, box, taker.Node.Depth);

    /// <summary>Whether enough of an item is free in that box and at that depth.</summary>
    /// <param name="fewest">So many of the points have to be free.</param>
    public bool Show(BaseItem item, Rect box, double depth, int fewest = FewestFree) => FreePoints(item, box, depth).Count >= fewest;

    /// <summary>What covers some of that box.</summary>
    public IEnumerable<BaseItem> Before(Rect box, double depth) =>
        things.Where(thing => thing.Owner.Node.Depth < depth && thing.Shape.Bounds.Overlaps(box)).Select(static thing => thing.Owner);

    /// <summary>Whether too little of one of these would be free behind those boxes.</summary>
    public bool AreCovered(List<Rect> by, double depth, Predicate<BaseItem> these) => things.Exists(thing =>
        thing.Owner is { coll: not null } other && other.Node.Depth >= depth && these(other) && by.Exists(other.coll.Bounds.Overlaps)
        && FreePointsOf(other) is var points && points.Count(point => !by.Exists(box => box.Contains(point))) < Math.Min(points.Count, FewestFree));

    List<Vector2> FreePointsOf(BaseItem item)
    {
        if (!free.TryGetValue(item, out var points)) free[item] = points = FreePoints(item, item.coll!.Bounds, item.Node.Depth);
        return points;
    }

    /// <summary>What it carries itself covers nothing of it.</summary>
    public List<Vector2> FreePoints(BaseItem item, Rect box, double depth)
    {
        var before = things.FindAll(thing => thing.Owner.Node.Depth < depth && thing.Shape.Bounds.Overlaps(box) && !thing.Owner.IsPartOf(item));
        return [.. ItemTouchPoint.PointsIn(box, Steps).Where(point => !before.Exists(thing => thing.Shape.Contains(point)))];
    }

    /// <summary>It gets every finger that is meant for what lies behind it, and can't be taken, pushed, wiped or opened away.</summary>
    public static bool ShutsOff(BaseItem item) =>
        item.CanTouch() && !item.CanDrag() && !item.itemData.lockCamera && item is not RubbishItem && !(item is OpenableItem door && (door.stopIPA == null || !door.IsClose()));

    /// <summary>It keeps neither eyes nor fingers from what is behind it, unless it wants to be touched.</summary>
    static bool IsSeenThrough(BaseItem item) => !item.CanTouch() && item.model?.Find("SeeThrough") != null;

    static bool IsCarried(BaseItem? item)
    {
        while (item is { isDrag: false }) item = item.parentItem;
        return item != null;
    }
}
