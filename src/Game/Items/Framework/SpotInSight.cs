namespace Brambletown.Game;

/// <summary>Finds where an item comes to rest that was put down: behind something larger nobody would find it again.</summary>
/// <param name="item">It may still be on its way, or under a finger.</param>
/// <param name="platform">What it was put onto, which may be a part of the ground, such as a pitch; null for the ground itself.</param>
/// <param name="findBelow">Finds the landing place below a point.</param>
sealed class SpotInSight(BaseItem item, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
{
    /// <summary>So many points across and up the item are looked at.</summary>
    const int Steps = 5;

    /// <summary>So many of them have to be free. Of people a head is enough, as behind a table.</summary>
    const int FewestSeen = 13, FewestSeenOfPeople = 8, FewestSeenInHand = 7;

    const float JustBefore = 0.01f;

    /// <summary>Before whoever stands at the near edge of the ground there is room for a few things, that far over the edge.</summary>
    const float BeforeTheEdge = 0.05f;

    /// <summary>From one spot to the next beside somebody, in widths; and how much of somebody may be covered.</summary>
    const float StepAside = 0.33f, MostCovered = 0.7f;

    static readonly int[] stepsAside = [1, -1, 2, -2];

    /// <summary>The spot, or the nearest one before whatever would hide the item there. It goes aside where it would hide that in turn.</summary>
    /// <param name="spot">Where it would land.</param>
    public Vector2 Near(Vector2 spot)
    {
        if (item.coll == null) return spot;
        Vector2? hiding = null;
        foreach (var beside in SpotsFrom(spot, FindSpot))
        {
            if (ComeForward(beside) is not { } found) continue;
            if (found == spot ? !HidesSomebody(found) : !Hides(found)) return found;
            hiding ??= found;
        }
        return hiding ?? spot;
    }

    /// <summary>The spot, or the nearest one beside it where nobody vanishes behind the newcomer, as in a lift that two get into.</summary>
    /// <param name="spot">Where somebody would land on furniture.</param>
    public Vector2 BesideOthers(Vector2 spot)
    {
        foreach (var beside in SpotsFrom(spot, FindBeside))
            if (!HidesSomebody(beside)) return beside;
        return spot;

        // A lift is narrow: where a whole step would end in its wall, they go as far as that.
        Vector2? FindBeside(Vector2 wanted) =>
            findBelow(wanted + new Vector2(0, JustBefore / 2)) is { result: true, position: var found } && MathF.Abs(found.Y - spot.Y) < JustBefore ? found : null;
    }

    /// <summary>The spot, and then those to both sides of it.</summary>
    IEnumerable<Vector2> SpotsFrom(Vector2 spot, Func<Vector2, Vector2?> find)
    {
        yield return spot;
        foreach (var steps in stepsAside)
            if (find(spot + new Vector2(steps * StepAside * item.GetWidth(), 0)) is { } beside) yield return beside;
    }

    /// <summary>
    /// What a finger lets go over somebody was meant for them. Furniture behind them doesn't take it: there it would be gone, and
    /// before them it is seen.
    /// </summary>
    public static bool IsBehindSomebody(BaseItem item, BaseItem furniture)
    {
        if (item.coll?.Bounds is not { } box || furniture.IsGround()) return false;
        return Hits.AllAt(box.Center, LayerConst.ITEM).Exists(hit =>
            BaseItem.OwnerOfModel(hit) is { coll: not null } somebody && somebody.IsCharacter() && somebody != item && !item.ContainsChild(somebody)
            && somebody.Node.Depth < furniture.Node.Depth && !somebody.IsParentItem(furniture) && IsCovered(box, by: somebody.coll.Bounds));
    }

    /// <summary>
    /// What a finger lets go over a till was meant for the till. The hand behind it doesn't take it, if it would be gone there.
    /// </summary>
    public static bool IsHidden(ItemComponentTrigger hand, BaseItem item)
    {
        if (item.coll?.Bounds is not { } box || hand.Node.GetComponent<Collider>() is not { } palm || !IsGone(box.Center)) return false;
        return ItemTouchPoint.PointsIn(Rect.Around(palm.Bounds.Center, box.Size), Steps).Count(point => !IsGone(point)) < FewestSeenInHand;

        bool IsGone(Vector2 point) => Hits.AllAt(point, LayerConst.ITEM).Exists(hit => BaseItem.OwnerOfModel(hit) is { } other
            && !other.CanDrag() && !IsSeenThrough(other) && other.Node.Depth < hand.owner.Node.Depth && !hand.owner.IsParentItem(other));
    }

    /// <summary>The nearest spot before all that would hide it. Null if the surface ends before that.</summary>
    Vector2? ComeForward(Vector2 spot)
    {
        while (FindCover(spot) is { } cover)
        {
            var before = spot with { Y = spot.Y + cover.archiveData.y - cover.SeenFromParent(spot).Y - JustBefore };
            if (FindSpot(before) is not { } found || found.Y >= spot.Y) return null;
            spot = found;
        }
        return spot;
    }

    /// <summary>The spot itself, or on the ground the one before the furniture that stands there. Null if there is none.</summary>
    Vector2? FindSpot(Vector2 wanted)
    {
        if (findBelow(wanted + new Vector2(0, JustBefore / 2)) is not { result: true, position: var found }) return null;
        if (Vector2.Distance(found, wanted) < JustBefore) return wanted;
        if (platform != null || MathF.Abs(found.X - wanted.X) >= JustBefore) return null;
        return found.Y < wanted.Y ? found : found.Y - wanted.Y < BeforeTheEdge ? wanted : null;
    }

    /// <summary>The farthest of those that stand before the item there, if they leave too little of it to be seen and touched.</summary>
    BaseItem? FindCover(Vector2 spot)
    {
        var (free, fewest) = (0, item.IsCharacter() ? FewestSeenOfPeople : FewestSeen);
        BaseItem? farthest = null;
        foreach (var point in ItemTouchPoint.PointsIn(BoxAt(spot), Steps))
        {
            var isFree = true;
            foreach (var hit in Hits.AllAt(point, LayerConst.ITEM))
            {
                if (FindStanding(hit) is not { } other || !StandsBefore(other, spot) || !CanBeHiddenBy(other)) continue;
                isFree = false;
                if (farthest == null || other.archiveData.y > farthest.archiveData.y) farthest = other;
            }
            if (isFree && ++free == fewest) return null;
        }
        return farthest;
    }

    Rect BoxAt(Vector2 spot) => item.RestingBoxAt(spot, lies: item.itemData.normalAngle != 0);

    /// <summary>Whose model that is, or who carries them: whatever stands on the platform itself. Null if a finger is just carrying it past.</summary>
    BaseItem? FindStanding(Collider hit)
    {
        var other = BaseItem.OwnerOfModel(hit);
        if (other == null || IsSeenThrough(other)) return null;
        while (other != null && other.parentItem != platform) other = other.parentItem;
        return other is { isDrag: false } && other != item && other.GetLayer() == GameConst.LAYER_SCENE ? other : null;
    }

    /// <summary>A net keeps neither eyes nor fingers from what is behind it, unless it wants to be touched.</summary>
    static bool IsSeenThrough(BaseItem other) => !other.CanTouch() && other.model?.Find("SeeThrough") != null;

    /// <summary>
    /// As they will be sorted. Of two that are equally high, what comes onto a platform now is the nearer one; on the ground it keeps
    /// its turn, and may be the farther one.
    /// </summary>
    bool StandsBefore(BaseItem other, Vector2 spot)
    {
        var above = MathF.Round(other.SeenFromParent(spot).Y, 3) - other.depthSystem.Height;
        return !other.depthSystem.IsSeated && (above > 0 || above == 0 && platform == null);
    }

    /// <summary>Before the machine that is handing it out a thing would cover the buttons.</summary>
    bool CanBeHiddenBy(BaseItem other) =>
        item.IsCharacter() || !IsPiledOnto(other) && !(item.isHandedOut && other.archiveData.index == item.archiveData.createParentIndex);

    /// <summary>Notes are put onto notes, but people aren't put onto people.</summary>
    bool IsPiledOnto(BaseItem other) => !item.IsCharacter() && other.itemData.id == item.itemData.id;

    /// <summary>Whether the item would stand before something that is hardly larger and can be moved.</summary>
    bool Hides(Vector2 spot)
    {
        var box = BoxAt(spot);
        return Hits.InBox(box.Center, box.Size, 0, LayerConst.ITEM).Exists(hit =>
            FindStanding(hit) is { coll: not null } other && other.CanDrag() && !IsPiledOnto(other) && !StandsBefore(other, spot)
            && IsCovered(other.coll.Bounds, by: box));
    }

    /// <summary>Whether somebody would stand right before somebody else, who may also sit there.</summary>
    bool HidesSomebody(Vector2 spot)
    {
        if (!item.IsCharacter()) return false;
        var box = BoxAt(spot);
        return Hits.InBox(box.Center, box.Size, 0, LayerConst.ITEM).Exists(hit =>
            BaseItem.OwnerOfModel(hit) is { coll: not null } somebody && somebody != item && somebody.IsCharacter()
            && FindStanding(hit) is { } behind && !StandsBefore(behind, spot) && IsCovered(somebody.coll.Bounds, by: box));
    }

    static bool IsCovered(Rect box, Rect by)
    {
        var (part, whole) = (box.Cut(by).Size, box.Size);
        return part.X * part.Y > MostCovered * whole.X * whole.Y;
    }
}
