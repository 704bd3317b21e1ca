namespace Brambletown.Game;

/// <summary>
/// Finds where an item comes to rest that was let go, so that nobody vanishes: as near to that as possible, before what would hide it or
/// just behind whom it would hide, and otherwise aside. So people stand as for a group picture.
/// </summary>
/// <param name="item">It may still be on its way, or under a finger.</param>
/// <param name="platform">What it was put onto, which may be a part of the ground, such as a pitch; null for the ground itself.</param>
/// <param name="findBelow">Finds the landing place below a point.</param>
/// <param name="draught">So far below the surface of water it will float.</param>
sealed class SpotInSight(BaseItem item, BaseItem? platform, Func<Vector2, PlacePointData> findBelow, float draught = 0)
{
    const float JustBefore = 0.01f;

    /// <summary>The least that the order of depth sees, and so little that it is still on the same board. Nobody goes much farther back.</summary>
    const float JustBehind = 0.002f, MostBehind = 0.3f;

    /// <summary>Before whoever stands at the near edge of the ground there is room for a few things, that far over the edge.</summary>
    const float BeforeTheEdge = 0.05f;

    /// <summary>From one spot to the next beside it: for people the longest, for things in widths. And so many of them to each side.</summary>
    const float StepAside = 0.4f, LongestStep = 0.5f;
    const int MostSteps = 10, StepsForButtons = 2, StepsFromItsLike = 5;

    const float Shoe = 0.3f;

    /// <summary>So wide is the spot of a finger that taps again.</summary>
    const float TapWidth = 0.2f;

    /// <summary>From one row to the next, in heights: one sees the heads of those behind.</summary>
    const float StepForwards = 0.4f;
    const int MostRows = 2;

    /// <summary>So many points have to be free, of it and of whom it would hide, and how long the steps are then: from roomy to crowded.</summary>
    static readonly (int Points, float Step)[] demands = [(Sightlines.MoreThanHalf, 1), (Sightlines.FewestFree, 1), (Sightlines.FewestFreeInCrowd, 0.5f)];

    /// <summary>In steps: the spot itself, those to its sides in turn, and then a row before them.</summary>
    static readonly Vector2[] ways =
        [.. Enumerable.Range(0, MostRows).SelectMany(static row => Enumerable.Range(0, 2 * MostSteps + 1).Select(i => new Vector2((i + 1) / 2 * (i % 2 == 0 ? -1 : 1), row)))];

    readonly DepthSystem neighbours = platform?.depthSystem ?? DepthManager.Instance.sceneLayer!;

    readonly bool isOnGround = platform?.IsGround() != false;

    /// <summary>Walls and water reach far up, and the lower one is nearer there: a drawing that is held to a poster would go behind it.</summary>
    readonly bool isHigh = platform?.IsWall() == true || platform?.IsScriptType(ItemScriptTypeConst.WATER) == true;

    readonly List<BaseItem> load = item.GetAllChilds();

    /// <summary>A thing that falls where nobody has chosen to covers nothing there, not even others of its sort: six notes on one spot would look like one.</summary>
    readonly bool isLaidAside = item.isLaidAside && !item.IsCharacter();

    /// <summary>What has just made it, if anything has.</summary>
    readonly BaseItem? maker = item.isLaidAside ? Scene.Instance.GetItem(item.archiveData.createParentIndex) : null;

    /// <summary>Where a finger comes for the next one: where it was, or else the middle of the maker.</summary>
    Vector2? NextTap => item.tappedOutAt ?? maker?.coll?.Bounds.Center;

    int fewest = Sightlines.FewestFree;

    /// <summary>Of the area in which it may come to rest.</summary>
    Sightlines around = null!;

    /// <summary>Its x stays between these.</summary>
    float leftmost = float.NegativeInfinity, rightmost = float.PositiveInfinity;

    /// <summary>Takes the nearest spot where nobody vanishes. False if there is none.</summary>
    /// <param name="spot">Where it would land.</param>
    public bool Find(ref Vector2 spot)
    {
        if (item.coll == null) return true;
        spot = StayInView(spot);
        var box = BoxAt(spot);
        var size = box.Size;
        var step = new Vector2(item.IsCharacter() ? LongestStep : MathF.Min(StepAside * size.X, LongestStep), -StepForwards * size.Y);
        // A card table has only its thin board to be touched, high above its foot.
        var area = Rect.Around(spot, 2 * (size + new Vector2(MostSteps, MostRows) * Vector2.Abs(step))).Join(box);
        // From behind furniture it may come forward as far as the near edge of the ground.
        if (isOnGround) area = area with { Min = area.Min with { Y = 0 } };
        around = new(area, Counts);
        if (!FindInSight(ref spot, step)) return false;
        if (!item.IsCharacter() && !isLaidAside && platform?.childItems.Exists(IsAlike) == true)
        {
            // Beside its like it mustn't cover other things, either.
            around = new(area, other => !other.IsPartOf(item));
            LeaveItsLike(ref spot, step);
        }
        return true;
    }

    /// <summary>
    /// At a shut vault the view ends before the ground does, and furniture may reach beyond it, too. Who is let go on this side of that stays
    /// here, on the ground with their whole width.
    /// </summary>
    Vector2 StayInView(Vector2 spot)
    {
        var (left, right, half) = (CameraManager.Instance.GetBorderLeft(), CameraManager.Instance.GetBorderRight(), item.GetWidth() / 2);
        if (spot.X < left - half || spot.X > right + half) return spot;
        (leftmost, rightmost) = (left + half, right - half);
        if (platform != null)
        {
            (leftmost, rightmost) = (float.Min(leftmost, spot.X), float.Max(rightmost, spot.X));
            return spot;
        }
        var x = float.Max(leftmost, float.Min(spot.X, rightmost));
        return MathF.Abs(x - spot.X) < JustBefore ? spot : FindSpot(spot with { X = x }) ?? spot;
    }

    bool FindInSight(ref Vector2 spot, Vector2 step)
    {
        // Who is let go left of somebody stays there.
        if (HiddenAt(spot).FirstOrDefault()?.GetPosition().X > spot.X) step.X = -step.X;
        foreach (var (points, length) in demands[Demands])
        {
            fewest = points;
            if (FindAround(ref spot, step * length)) return true;
        }
        // A thing may stay where a finger still gets at a corner of it. What nobody has put onto furniture falls past that.
        return !item.IsCharacter() && (isOnGround || !isLaidAside) && FreePointsAt(spot) > 0;
    }

    /// <summary>What is laid aside, and people on a lift, are well apart as long as there is room, and closer together when it is full.</summary>
    Range Demands => isLaidAside || item.IsCharacter() && platform is TimedLiftItem ? ..
        : item.IsCharacter() && platform is TransferItem ? 1..
        : item.IsCharacter() || !isOnGround ? 1..2 : ..1;

    /// <summary>Of two ducks on one spot of a boat a player would see one. Only where there is no room beside the first does the second cover it.</summary>
    void LeaveItsLike(ref Vector2 spot, Vector2 step)
    {
        var isSeen = FreePointsAt(spot) >= fewest || !around.Before(BoxAt(spot), DepthAt(spot)).Any(IsAlike);
        if (isSeen && !HiddenAt(spot).Any(IsAlike)) return;
        foreach (var way in ways.AsSpan(1, 2 * StepsFromItsLike))
        {
            if (FindSpot(spot + way * step, slope: MathF.Abs(way.X * step.X)) is not { } free || FindAt(free, isChosen: false) is not { } found) continue;
            spot = found;
            return;
        }
    }

    /// <summary>Whoever steps aside leaves buttons free, if there is room a little farther on, and so does what is laid aside.</summary>
    bool FindAround(ref Vector2 spot, Vector2 step)
    {
        Vector2? beforeButtons = null;
        float farthest = MostSteps;
        foreach (var way in ways)
        {
            var isChosen = way == default;
            if (MathF.Abs(way.X) > farthest || (isChosen ? spot : FindSpot(spot + way * step, slope: MathF.Abs(way.X * step.X))) is not { } free || FindAt(free, isChosen) is not { } found) continue;
            if (NextTap is { } finger && BoxAt(found).Overlaps(Rect.Around(finger, new(TapWidth)))) continue;
            if ((item.IsCharacter() ? isChosen : !isLaidAside) || !around.HasButtons(BoxAt(found), DepthAt(found)))
            {
                spot = found;
                return true;
            }
            // It would rather lie before somebody's legs.
            if (isLaidAside && fewest == Sightlines.MoreThanHalf) continue;
            if (beforeButtons == null) (beforeButtons, farthest) = (found, MathF.Abs(way.X) + StepsForButtons);
        }
        spot = beforeButtons ?? spot;
        return beforeButtons != null;
    }

    /// <summary>There, or else nearer or farther there. Null if somebody or something would vanish anyway.</summary>
    Vector2? FindAt(Vector2 spot, bool isChosen)
    {
        var before = ComeForward(spot);
        // A thing stands before whatever the player has put it before, but chooses no such spot itself.
        var mayHide = isChosen && before == spot && !item.IsCharacter() && !isLaidAside;
        return before != null && (mayHide || !HiddenAt(before.Value).Any()) ? before : StepBehind(spot);
    }

    /// <summary>
    /// The nearest spot before all that would hide it; people also come forward to show more than half of themselves. Null if the surface
    /// ends before that.
    /// </summary>
    Vector2? ComeForward(Vector2 spot)
    {
        var wanted = item.IsCharacter() ? Sightlines.MoreThanHalf : fewest;
        while (FreePointsAt(spot) is var free && free < wanted)
        {
            var covers = around.Before(BoxAt(spot), DepthAt(spot)).ToList();
            // Behind a table a face is enough.
            if (free >= fewest && LooksOver(spot) && !covers.Exists(static other => other.IsCharacter())) return spot;
            // What stands elsewhere stays before it.
            var before = FarthestBack(covers) is { } height ? spot with { Y = spot.Y + height - HeightAt(spot) - JustBefore } : spot;
            if (before.Y >= spot.Y || FindSpot(before) is not { } found || found.Y >= spot.Y) return free >= fewest ? spot : null;
            spot = found;
        }
        return spot;
    }

    /// <summary>Just behind all whom it would hide there, as in a group picture. Null if it isn't seen there, or they stand elsewhere.</summary>
    Vector2? StepBehind(Vector2 spot)
    {
        var farthest = spot.Y + MostBehind;
        while (HiddenAt(spot).ToList() is { Count: > 0 } hidden)
        {
            if (FarthestBack(hidden) is not { } height) return null;
            var behind = spot with { Y = spot.Y + height - HeightAt(spot) + JustBehind };
            if (behind.Y <= spot.Y || behind.Y > farthest || FindSpot(behind) is not { } found || found.Y != behind.Y) return null;
            spot = found;
        }
        return FreePointsAt(spot) >= fewest ? spot : null;
    }

    int FreePointsAt(Vector2 spot) => around.FreePoints(item, BoxAt(spot), DepthAt(spot), platform).Count;

    /// <summary>Its edge isn't higher than their mouth: of children behind a high counter there would be only hair. What stands on it may cover a part.</summary>
    bool LooksOver(Vector2 spot)
    {
        if (ItemTouchPoint.SlotOf(item, ItemComponentTrigger.Type.Mouth) is not { Bounds: var mouth }) return true;
        var (box, lips) = (BoxAt(spot), Moved(mouth, spot));
        return around.FreePoints(item, new(box.Min with { Y = lips.Min.Y }, box.Max with { Y = lips.Max.Y }), DepthAt(spot), platform).Count >= Sightlines.FewestFree;
    }

    IEnumerable<BaseItem> HiddenAt(Vector2 spot) => around.CoveredBy(BoxesAt(spot), DepthAt(spot), FewestFreeOf);

    /// <summary>People never hide people: of a seller behind the counter that somebody climbs onto, more than a head stays free.</summary>
    int FewestFreeOf(BaseItem other)
    {
        if (item.IsCharacter())
            return !other.IsCharacter() ? 0 : FindStanding(other) == null || other.attachType == BaseItem.AttachType.Sit ? Sightlines.MoreThanHalf : fewest;
        if (!other.CanDrag() || platform?.IsPartOf(other) == true) return 0;
        // On the ground there is mostly room beside its maker, too.
        if (isLaidAside && other.IsCharacter() || other == maker && isOnGround && fewest == Sightlines.MoreThanHalf) return fewest + Sightlines.MoreOfPeople;
        return other == maker ? fewest : Math.Min(fewest, Sightlines.FewestFree);
    }

    /// <summary>The spot itself, or on the ground the one before the furniture that stands there. Null if there is none.</summary>
    /// <param name="slope">On a ramp it may lie so much higher or lower.</param>
    Vector2? FindSpot(Vector2 wanted, float slope = 0)
    {
        if (wanted.X < leftmost - JustBefore || wanted.X > rightmost + JustBefore) return null;
        if (findBelow(wanted + new Vector2(0, JustBefore / 2)) is not { result: true, position: var found }) return null;
        if (MathF.Abs(found.Y - wanted.Y) < JustBefore) found.Y = wanted.Y;
        // A lift is narrow: where a whole step would end in its wall, they go as far as that.
        if (platform != null) return MathF.Abs(found.Y - wanted.Y) <= slope ? found : null;
        if (MathF.Abs(found.X - wanted.X) >= JustBefore) return null;
        return found.Y <= wanted.Y ? found : found.Y - wanted.Y < BeforeTheEdge ? wanted : null;
    }

    Rect BoxAt(Vector2 spot) => item.RestingBoxAt(
        spot - new Vector2(0, draught), lies: (platform == null ? item.itemData.normalAngle : item.CalculatePlaceAngle(platform)) != 0,
        look: platform == null ? null : item.LookOn(platform));

    /// <summary>With all that it wears or carries.</summary>
    List<Rect> BoxesAt(Vector2 spot)
    {
        List<Rect> boxes = [isLaidAside ? WithShoes(BoxAt(spot)) : Sightlines.BoxOf(item, BoxAt(spot))];
        foreach (var child in load)
            if (child.coll != null) boxes.Add(Moved(child.coll.Bounds, spot));
        return boxes;
    }

    /// <summary>Something flat before somebody hides their shoes, though it doesn't reach up to the lowest points that are looked at.</summary>
    static Rect WithShoes(Rect box) => box with { Max = box.Max + new Vector2(0, Shoe) };

    /// <summary>Where a part of it will be, which is drawn larger under a finger.</summary>
    Rect Moved(Rect box, Vector2 spot)
    {
        var (from, scale) = (item.GetPosition().XY, Vector2.Abs(item.GetLocalScale().XY));
        return new((box.Min - from) / scale + spot, (box.Max - from) / scale + spot);
    }

    double DepthAt(Vector2 spot) => neighbours.DepthAt(HeightAt(spot), item.depthSystem);

    /// <summary>As its record will have it: in water that is a height of the world.</summary>
    float HeightAt(Vector2 spot) =>
        platform == null ? item.SeenFromParent(spot).Y : item.IsWaterItem(platform.itemData) ? spot.Y : platform.GetPlatformPoint(item).PointToLocal(spot).Y;

    /// <summary>The greatest height at which any of them stands on the platform itself. Null if they all stand elsewhere.</summary>
    float? FarthestBack(List<BaseItem> others)
    {
        float? farthest = null;
        foreach (var other in others)
            if (FindStanding(other) is { archiveData.y: var height }) farthest = float.Max(height, farthest ?? height);
        return farthest;
    }

    /// <summary>Who stands on the platform itself and carries them, or null.</summary>
    BaseItem? FindStanding(BaseItem? other)
    {
        while (other != null && other.parentItem != platform) other = other.parentItem;
        return other;
    }

    /// <summary>On the ground notes are put onto notes, and on furniture a finger puts a thing before others.</summary>
    bool Counts(BaseItem other) => !other.IsPartOf(item)
        && (item.IsCharacter() || other.IsCharacter() || isLaidAside || (isOnGround ? !IsAlike(other) : Sightlines.ShutsOff(other) || isHigh && other.parentItem == platform));

    bool IsAlike(BaseItem other) => other != item && other.itemData.id == item.itemData.id;
}
