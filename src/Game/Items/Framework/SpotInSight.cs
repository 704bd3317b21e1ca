namespace Brambletown.Game;

/// <summary>
/// Finds where an item comes to rest that was let go: as near to that as possible, first before whatever would hide it and then aside,
/// and never where it would hide somebody else.
/// </summary>
/// <param name="item">It may still be on its way, or under a finger.</param>
/// <param name="platform">What it was put onto, which may be a part of the ground, such as a pitch; null for the ground itself.</param>
/// <param name="findBelow">Finds the landing place below a point.</param>
/// <param name="draught">So far below the surface of water it will float.</param>
sealed class SpotInSight(BaseItem item, BaseItem? platform, Func<Vector2, PlacePointData> findBelow, float draught = 0)
{
    const float JustBefore = 0.01f;

    /// <summary>Before whoever stands at the near edge of the ground there is room for a few things, that far over the edge.</summary>
    const float BeforeTheEdge = 0.05f;

    /// <summary>From one spot to the next beside it, in widths, up to a limit; and so many of them to each side.</summary>
    const float StepAside = 0.4f, LongestStep = 0.5f;
    const int MostSteps = 8;

    /// <summary>From one row to the next, in heights: one sees the heads of those behind.</summary>
    const float StepForwards = 0.4f;
    const int MostRows = 2;

    /// <summary>In steps: the spot itself, those to its sides in turn, and then a row before them.</summary>
    static readonly Vector2[] ways =
        [.. Enumerable.Range(0, MostRows).SelectMany(static row => Enumerable.Range(0, 2 * MostSteps + 1).Select(i => new Vector2((i + 1) / 2 * (i % 2 == 0 ? -1 : 1), row)))];

    readonly DepthSystem neighbours = platform?.depthSystem ?? DepthManager.Instance.sceneLayer!;

    /// <summary>Takes the nearest spot where nobody vanishes. False if there is none.</summary>
    /// <param name="spot">Where it would land.</param>
    public bool Find(ref Vector2 spot)
    {
        if (item.coll == null) return true;
        var (first, size) = (spot, BoxAt(spot).Size);
        var step = new Vector2(MathF.Min(StepAside * size.X, LongestStep), -StepForwards * size.Y);
        var around = new Sightlines(Rect.Around(spot, 2 * (size + new Vector2(MostSteps, MostRows) * Vector2.Abs(step))), Counts);
        foreach (var way in ways)
        {
            if ((way == default ? first : FindSpot(first + way * step)) is not { } free || ComeForward(free, around) is not { } found) continue;
            if (HidesOthers(found, around, isChosen: found == first)) continue;
            spot = found;
            return true;
        }
        // A thing may stay where a finger still gets at a corner of it.
        return !item.IsCharacter() && around.FreePoints(item, BoxAt(spot), DepthAt(spot)).Count > 0;
    }

    /// <summary>The nearest spot before all that would hide it. Null if the surface ends before that.</summary>
    Vector2? ComeForward(Vector2 spot, Sightlines around)
    {
        var fewest = item.IsCharacter() || platform?.IsGround() == false ? Sightlines.FewestFree : Sightlines.FewestFreeOnGround;
        while (!around.Show(item, BoxAt(spot), DepthAt(spot), fewest))
        {
            // What stands elsewhere stays before it.
            var covers = around.Before(BoxAt(spot), DepthAt(spot)).Select(FindStanding).OfType<BaseItem>().ToList();
            if (covers.Count == 0) return null;
            var before = spot with { Y = spot.Y + covers.Max(static other => other.archiveData.y) - HeightAt(spot) - JustBefore };
            if (FindSpot(before) is not { } found || found.Y >= spot.Y) return null;
            spot = found;
        }
        return spot;
    }

    /// <summary>People never hide people. A thing stands before whatever the player has put it before, but chooses no such spot itself.</summary>
    bool HidesOthers(Vector2 spot, Sightlines around, bool isChosen) => item.IsCharacter()
        ? around.AreCovered(BoxesAt(spot), DepthAt(spot), static other => other.IsCharacter())
        : !isChosen && around.AreCovered(BoxesAt(spot), DepthAt(spot), static other => other.CanDrag());

    /// <summary>The spot itself, or on the ground the one before the furniture that stands there. Null if there is none.</summary>
    Vector2? FindSpot(Vector2 wanted)
    {
        if (findBelow(wanted + new Vector2(0, JustBefore / 2)) is not { result: true, position: var found }) return null;
        if (MathF.Abs(found.Y - wanted.Y) < JustBefore) found.Y = wanted.Y;
        // A lift is narrow: where a whole step would end in its wall, they go as far as that.
        if (platform != null) return found.Y == wanted.Y ? found : null;
        if (MathF.Abs(found.X - wanted.X) >= JustBefore) return null;
        return found.Y <= wanted.Y ? found : found.Y - wanted.Y < BeforeTheEdge ? wanted : null;
    }

    Rect BoxAt(Vector2 spot) => item.RestingBoxAt(
        spot - new Vector2(0, draught), lies: (platform == null ? item.itemData.normalAngle : item.CalculatePlaceAngle(platform)) != 0);

    /// <summary>With all that it wears or carries.</summary>
    List<Rect> BoxesAt(Vector2 spot)
    {
        var (from, scale) = (item.GetPosition().XY, Vector2.Abs(item.GetLocalScale().XY));
        var boxes = item.GetAllChilds().Select(static child => child.coll?.Bounds).OfType<Rect>();
        return [BoxAt(spot), .. boxes.Select(box => new Rect((box.Min - from) / scale + spot, (box.Max - from) / scale + spot))];
    }

    double DepthAt(Vector2 spot) => neighbours.DepthAt(HeightAt(spot), item.depthSystem);

    /// <summary>As its record will have it: in water that is a height of the world.</summary>
    float HeightAt(Vector2 spot) =>
        platform == null ? item.SeenFromParent(spot).Y : item.IsWaterItem(platform.itemData) ? spot.Y : platform.GetPlatformPoint(item).PointToLocal(spot).Y;

    /// <summary>Who stands on the platform itself and carries them, or null.</summary>
    BaseItem? FindStanding(BaseItem? other)
    {
        while (other != null && other.parentItem != platform) other = other.parentItem;
        return other;
    }

    /// <summary>What it is put onto has its own room for it, whatever else stands there.</summary>
    bool Counts(BaseItem other) => !other.IsPartOf(item) && other != platform && platform?.IsParentItem(other) != true
        && (item.IsCharacter() || other.IsCharacter() || (platform == null || platform.IsGround() ? !IsPiledOnto(other) : Sightlines.ShutsOff(other)));

    /// <summary>Notes are put onto notes, and before the machine that is handing it out a thing would cover the buttons.</summary>
    bool IsPiledOnto(BaseItem other) =>
        other.itemData.id == item.itemData.id || item.isHandedOut && other.archiveData.index == item.archiveData.createParentIndex;
}
