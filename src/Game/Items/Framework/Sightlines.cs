namespace Brambletown.Game;

/// <summary>
/// How much a player sees, and a finger reaches, of whatever lies in an area: some points of its box are looked at, and all that is
/// nearer covers them. What is just being carried past covers nothing, and neither does a net.
/// </summary>
sealed class Sightlines
{
    /// <summary>So many points across and up a box are looked at, and so many of them have to be free: of people a head is enough.</summary>
    public const int Steps = 5, FewestFree = 8;

    /// <summary>The same where there is room enough, as for a thing that is put onto the ground.</summary>
    public const int MoreThanHalf = 13;

    /// <summary>So many more of people stay free of what nobody has put before them: all but the tip of a shoe, while there is room.</summary>
    public const int MoreOfPeople = 11;

    /// <summary>The same in a full lift: a finger finds them.</summary>
    public const int FewestFreeInCrowd = 5;

    /// <summary>So far above its place something that is still falling is looked for.</summary>
    const float HighestFall = 8;

    /// <summary>Hair and sleeves are drawn that far beyond somebody's collider.</summary>
    const float Hair = 0.1f;

    readonly List<Thing> things = [];
    readonly Dictionary<BaseItem, List<Vector2>> free = [];
    List<(Rect Box, BaseItem Machine)>? buttons;

    /// <param name="area">In the world.</param>
    /// <param name="counts">Leaves out what neither covers nor is covered.</param>
    public Sightlines(Rect area, Predicate<BaseItem> counts)
    {
        // What is falling counts where it will be.
        var above = area with { Max = area.Max + new Vector2(0, HighestFall) };
        foreach (var hit in Hits.InBox(above.Center, above.Size, 0, LayerConst.ITEM))
        {
            if (BaseItem.OwnerOfModel(hit) is not { } owner || owner.GetLayer() != GameConst.LAYER_SCENE || !counts(owner) || IsSeenThrough(owner) || IsCarried(owner)) continue;
            var box = BoxOf(owner, AtRest(owner, hit.Bounds));
            if (box.Overlaps(area)) things.Add(new(owner, hit, box));
        }
    }

    /// <summary>Whether enough would be free of an item that somebody or something takes into that box.</summary>
    /// <param name="item">It covers nothing, as it will be elsewhere.</param>
    /// <param name="box">In the world.</param>
    /// <param name="taker">Neither covers it, nor does what carries them.</param>
    /// <param name="counts">What may cover it; left out, everything.</param>
    public static bool ShowIn(BaseItem taker, BaseItem item, Rect box, Predicate<BaseItem>? counts = null) =>
        new Sightlines(box, other => counts?.Invoke(other) != false && !other.IsPartOf(taker)).FreePoints(item, box, taker.Node.Depth, taker).Count >= FewestFree;

    /// <summary>Whether too little is free of that box behind open wardrobes: a finger reaches through them, but nobody sees through their backs.</summary>
    /// <param name="home">What it is in doesn't cover it.</param>
    public static bool IsBehindOpenDoors(Rect box, double depth, BaseItem? home)
    {
        return ItemTouchPoint.PointsIn(box, Steps).Count(point => !Hits.AllAt(point, LayerConst.TOLU).Exists(IsBefore)) < FewestFree;

        bool IsBefore(Collider area) => area.Node.Name == "StopCPA" && BaseItem.OwnerOfModel(area) is OpenableItem wardrobe
            && !wardrobe.IsClose() && wardrobe.Node.Depth < depth && home?.IsPartOf(wardrobe) != true;
    }

    /// <summary>What covers some of that box.</summary>
    public IEnumerable<BaseItem> Before(Rect box, double depth) =>
        things.Where(thing => thing.Owner.Node.Depth < depth && thing.Box.Overlaps(box)).Select(static thing => thing.Owner);

    /// <summary>Of whom too little would be free behind such boxes.</summary>
    /// <param name="fewestOf">So many points have to stay free, of those that were; 0 for what may vanish.</param>
    public IEnumerable<BaseItem> CoveredBy(List<Rect> boxes, double depth, Func<BaseItem, int> fewestOf)
    {
        foreach (var thing in things)
        {
            var other = thing.Owner;
            if (other.Node.Depth < depth || thing.Whole is not { } whole || !AnyOverlaps(boxes, whole)) continue;
            if (fewestOf(other) is > 0 and var fewest && !ShowsBehind(boxes, FreePointsOf(other, whole), fewest)) yield return other;
        }
    }

    static bool AnyOverlaps(List<Rect> boxes, Rect area)
    {
        foreach (var box in boxes)
            if (box.Overlaps(area)) return true;
        return false;
    }

    /// <summary>Whether so many of these points, or all of them, would still be free.</summary>
    static bool ShowsBehind(List<Rect> boxes, List<Vector2> points, int fewest)
    {
        var free = points.Count;
        foreach (var point in points)
            if (AnyOverlaps(boxes, new(point, point))) free--;
        return free >= Math.Min(points.Count, fewest);
    }

    /// <summary>Whether that box would cover a machine's buttons, or most of something small that stays where it is.</summary>
    public bool HasButtons(Rect box, double depth)
    {
        buttons ??= [.. things.Select(static thing => thing.Owner).Where(IsFixed).Distinct()
            .SelectMany(static machine => ItemTouchPoint.ButtonsOf(machine).Select(button => (button.Bounds, machine)))];
        return buttons.Exists(button => button.Machine.Node.Depth >= depth && box.Overlaps(button.Box))
            || CoveredBy([box], depth, static item => IsFixed(item) ? MoreThanHalf : 0).Any();
    }

    static bool IsFixed(BaseItem item) => item.CanTouch() && !item.CanDrag();

    List<Vector2> FreePointsOf(BaseItem item, Rect box)
    {
        if (!free.TryGetValue(item, out var points))
            free[item] = points = FreePoints(item, item.attachType == BaseItem.AttachType.Sit ? OfSitter(box) : box, item.Node.Depth, item.parentItem);
        return points;
    }

    /// <summary>Tables and boats hide the legs of those who sit there: the upper half of them has to be seen.</summary>
    public static Rect OfSitter(Rect box) => box with { Min = box.Min with { Y = box.Center.Y } };

    /// <summary>They are a third of whoever stands.</summary>
    public static Rect OfLegs(Rect box) => box with { Max = box.Max with { Y = box.Min.Y + box.Size.Y / 3 } };

    /// <summary>Of an item in that box and at that depth. What it carries covers nothing of it.</summary>
    /// <param name="carrier">What it stands on has its own room for it, and so has what carries that.</param>
    public List<Vector2> FreePoints(BaseItem item, Rect box, double depth, BaseItem? carrier)
    {
        var points = ItemTouchPoint.PointsIn(box, Steps);
        foreach (var thing in things)
        {
            if (thing.Owner.Node.Depth >= depth || !thing.Box.Overlaps(box) || thing.Owner.IsPartOf(item) || carrier?.IsPartOf(thing.Owner) == true) continue;
            for (var i = points.Count - 1; i >= 0; i--)
                if (thing.Covers(points[i])) points.RemoveAt(i);
        }
        return points;
    }

    /// <summary>It gets every finger that is meant for what lies behind it, and can't be taken, pushed, wiped or opened away, nor can its table.</summary>
    public static bool ShutsOff(BaseItem item) => item.CanTouch() && !item.CanDrag() && item.parentItem?.CanDrag() != true
        && !item.itemData.lockCamera && item is not RubbishItem && !(item is OpenableItem door && (door.stopIPA == null || !door.IsClose()));

    /// <summary>It keeps neither eyes nor fingers from what is behind it, unless it wants to be touched.</summary>
    static bool IsSeenThrough(BaseItem item) => !item.CanTouch() && item.model?.Find("SeeThrough") != null;

    static bool IsCarried(BaseItem? item)
    {
        while (item is { isDrag: false }) item = item.parentItem;
        return item != null;
    }

    /// <summary>What an item covers whose collider has these bounds.</summary>
    public static Rect BoxOf(BaseItem item, Rect bounds) =>
        item.IsCharacter() ? Rect.Around(bounds.Center, bounds.Size + new Vector2(2 * Hair, 0)) : bounds;

    static Rect AtRest(BaseItem item, Rect box) => new(box.Min + item.WayToRest, box.Max + item.WayToRest);

    /// <param name="Shape">One of the item's colliders.</param>
    /// <param name="Box">What that covers at rest.</param>
    sealed record Thing(BaseItem Owner, Collider Shape, Rect Box)
    {
        /// <summary>The item's own box at rest, of which enough has to stay free.</summary>
        public Rect? Whole { get; } = Owner.coll == null ? null : AtRest(Owner, Owner.coll.Bounds);

        public bool Covers(Vector2 point) => Box.Contains(point) && (Owner.IsCharacter() || Shape.Contains(point - Owner.WayToRest));
    }
}
