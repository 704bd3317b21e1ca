namespace Brambletown.Game;

// Where a thing that was let go comes to rest.
public partial class BaseItem
{
    /// <summary>After so many tries it falls to the floor without looking.</summary>
    const int MostDropChecks = 10;

    /// <summary>It falls where nobody has chosen to: a machine hands it out, it comes off somebody, or the game puts it aside.</summary>
    internal bool isLaidAside;

    /// <summary>The finger under which a maker has put it. If that lifts without having gone anywhere, it was only a tap.</summary>
    private protected TouchEventData? givenTo;

    /// <summary>Where that finger came down. The next tap there is for the maker again, and not for what has just come out of it.</summary>
    internal Vector2? tappedOutAt;

    /// <summary>The areas on which this fall has found no room. It passes them more than once on its way to the ground.</summary>
    readonly List<Node> fullAreas = [];

    /// <summary>Lets it fall from a point onto whatever is below. It always finds a place.</summary>
    /// <param name="position">Where it is let go, in the world.</param>
    /// <param name="needCheckPlatform">Without it only ground counts, no furniture.</param>
    /// <param name="checkAmount">How often it was tried already.</param>
    /// <param name="platforms">What to try first; left out, whatever is at that point.</param>
    /// <param name="needUpdateState">Sorts and turns it at once. False if a finger has let it go: the end of the drag does it then.</param>
    /// <param name="isChosen">It was there, or a finger has brought it. Otherwise it covers nothing; so does what its maker has just made.</param>
    public bool DropDown(
        Vector2 position, bool needCheckPlatform = true, int checkAmount = 0, List<ColliderData>? platforms = null, bool needUpdateState = true, bool isChosen = true)
    {
        // Whoever is flung over the edge of the place comes back into it.
        var half = GetWidth() / 2;
        var end = new Vector2(float.Max(half, float.Min(GetPosition().X, Scene.Instance.GetMapBorder() - half)), 0);
        tappedOutAt = givenTo is { hasTravelled: false } finger ? finger.touchDownPos : null;
        var isProduct = archiveData.createParentIndex is not ("" or DrawnThings.Nobody)
            && Scene.Instance.GetItem(archiveData.createParentIndex) is not { OnlyCountsProducts: true };
        isLaidAside = !isChosen || isProduct && (needUpdateState || tappedOutAt != null);
        givenTo = null;
        fullAreas.Clear();
        if (checkAmount <= MostDropChecks)
        {
            platforms ??= FindPlatforms(position, needCheckPlatform);
            SortPlatformList(platforms);
            if (CheckPlatforms(position, platforms, isPassed: false, needUpdateState, needCheckPlatform)) return true;
            var ground = FindGround(position);
            // Where there is none, as below a pitch, it may be found far aside: what is straight below comes first.
            if (ground.position.X != position.X && FindPlacePoint(position, position with { Y = 0 }, null, needUpdateState, needCheckPlatform)) return true;
            if (ground.result && FindPlacePoint(position, ground.position, null, needUpdateState, needCheckPlatform)) return true;
            if (ground.result) end = ground.position;
            FindSpot(ref end, platform: null, ground.result ? FindGround : static at => new(true, at with { Y = 0 }));
        }
        Scene.Instance.AttachItemToLayer(this, GameConst.LAYER_SCENE);
        FreeFallLocalPoint(GetPosition().XY, end, rebound: true, needCalEndPoint: true);
        if (needUpdateState) UpdateRestingState();
        return true;
    }

    /// <summary>A ride has set it down here. Whoever came before may still stand there: then it goes beside them.</summary>
    internal void StandHere()
    {
        ResetArchiveDataPosition();
        var (here, spot) = (GetPosition().XY, GetPosition().XY);
        if (FindSpot(ref spot, platform: null, FindGround) && spot != here) FreeFallLocalPoint(here, spot, rebound: true, needCalEndPoint: true);
    }

    /// <summary>Where it comes to rest, so that nobody vanishes. False if there is no such spot.</summary>
    /// <param name="spot">Where it would land.</param>
    /// <param name="platform">On what; null for the ground.</param>
    /// <param name="findBelow">Finds the landing place below another point.</param>
    bool FindSpot(ref Vector2 spot, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        if (platform is { TakesAway: true }) return true;
        // On furniture it stays where it was put.
        if (platform == null || platform.IsGround()) isLaidAside |= FallsPastBin(spot);
        return new SpotInSight(this, platform, findBelow).Find(ref spot);
    }

    PlacePointData FindGround(Vector2 position) =>
        CheckPlatform(position, LayerConst.GROUND, null, null, checkDir: 0, calPlacePoint: true, itemData.normalAngle, ignoreStopPA: false);

    /// <summary>Tries them one after the other. True when one has taken the item, which falls there now.</summary>
    /// <param name="checkPoint">Where it is let go.</param>
    /// <param name="platforms">In the order in which to try them.</param>
    /// <param name="isPassed">It falls past them on its way elsewhere. Otherwise what it would pass on its way to them comes first.</param>
    /// <param name="needUpdateState">Sorts and turns it at once.</param>
    /// <param name="needCheckPlatform">Without it only ground counts on the way.</param>
    bool CheckPlatforms(Vector2 checkPoint, List<ColliderData> platforms, bool isPassed, bool needUpdateState, bool needCheckPlatform)
    {
        for (var i = 0; i < platforms.Count; i++)
        {
            var platform = platforms[i];
            var owner = platform.item;
            if (owner == this || owner.isDestroy || ContainsChild(owner)) continue;
            var needsPoint = !isPassed || owner.itemData.placeCheckType == 2;
            if (needsPoint && !CheckPointInPlatformArea(owner, checkPoint, platform, isForce: false) && (isPassed || !IsAimedAt(owner, platform.coll)))
                continue;
            if (!owner.CanAttatchItem(this) || !needUpdateState && coll != null && IsBehindSomebody(owner, coll.Bounds)) continue;
            var isTaken = owner.IsScriptType(ItemScriptTypeConst.WATER)
                ? PlaceInWater(owner, platform)
                : CanPlaceOnItem(owner) && PlaceOnPlatform(checkPoint, owner, platform.coll.Node, isPassed, needCheckPlatform);
            if (!isTaken) continue;
            if (needUpdateState) UpdateRestingState();
            return true;
        }
        return false;
    }

    /// <summary>Fingers aim with the middle of a thing. Over a hook, a vase or the front of a basket nothing else can be meant.</summary>
    bool IsAimedAt(BaseItem owner, Collider area)
    {
        if (IsCharacter() || coll == null || !area.IsActive) return false;
        var middle = coll.Bounds.Center;
        if (owner.IsPointPlace() && area.Contains(middle)) return true;
        if (owner.coll?.Contains(middle) != true) return false;
        if (!owner.IsPointPlace()) return !StandsBefore(owner.coll, middle) && LooksOutOf(owner, area);
        // Before something large with a point, such as a bicycle, things are put down, too, and so is fruit under the beak of a shaker.
        return owner.itemData.placeType == PlaceTypeConst.NORMAL && middle.X >= area.Bounds.Min.X && middle.X <= area.Bounds.Max.X;
    }

    /// <summary>A pony that reaches far below a coach was put before it. Small things are that low when they are aimed at the front of a basket.</summary>
    bool StandsBefore(Collider vessel, Vector2 middle) =>
        itemData.placeType == PlaceTypeConst.NULL && middle.Y < vessel.Bounds.Min.Y + vessel.Bounds.Size.Y / 3;

    /// <summary>Whether that is a basket, a crate or a cup, in which it wouldn't vanish. Furniture with a front, such as a cot, is none.</summary>
    bool LooksOutOf(BaseItem vessel, Collider area)
    {
        const float enough = 1 / 3f;
        if (!vessel.canDrag || vessel.itemData.placeCheckType == 2 || vessel.model?.Find("Front") is not { } front) return false;
        if (area.Node.Children.FirstOrDefault()?.GetComponent<Collider>() is not { Bounds.Max: var bottom }) return false;
        var rim = front.GetComponentsInTree<SpriteRenderer>().Select(static look => look.Bounds.Max.Y).DefaultIfEmpty(bottom.Y).Max();
        var box = RestingBoxAt(bottom, lies: false);
        return box.Max.Y - enough * box.Size.Y > rim;
    }

    /// <summary>
    /// What a finger lets go over somebody was meant for them. Furniture behind them doesn't take it: there it would be gone, and
    /// before them it is seen. Nobody gets onto a fixed point behind a shut curtain, either.
    /// </summary>
    private protected bool IsBehindSomebody(BaseItem furniture, Rect box)
    {
        // On ice or a pitch there is always room before them.
        if (furniture.IsGround() || furniture.TakesAway) return false;
        var thingsCount = IsCharacter() && furniture.IsPointPlace();
        // Nor is what is held to a picture meant for a nook behind that.
        return !Sightlines.ShowIn(furniture, this, box, other =>
            thingsCount || other.IsCharacter() || other.parentItem != furniture && other.parentItem?.IsWall() == true);
    }

    /// <summary>Some take a thing only if it is let go over them, others already when it touches them.</summary>
    /// <param name="item">The platform.</param>
    /// <param name="checkPoint">Where the thing is let go.</param>
    /// <param name="platform">The area of it that was touched.</param>
    /// <param name="isForce">The point counts, whatever the platform wants.</param>
    public bool CheckPointInPlatformArea(BaseItem item, Vector2 checkPoint, ColliderData platform, bool isForce) =>
        !isForce && item.itemData.placeCheckType == 0 || platform.coll.IsActive && platform.coll.Contains(checkPoint);

    /// <summary>
    /// Tries what a thing passes on the way to the place that was found for it. If that is on something, only what stands
    /// before it counts.
    /// </summary>
    bool FindPlacePoint(Vector2 position, Vector2 found, BaseItem? lastItem, bool needUpdateState, bool needCheckPlatform)
    {
        var hits = Hits.AllOnRay(position, found - position, Vector2.Distance(position, found), LayerConst.PLATFORM_CHECK_AREA);
        var passed = new List<ColliderData>();
        foreach (var hit in hits)
            if (OwnerOfPart(hit.Collider) is { } owner && IsWanted(owner) && !passed.Exists(other => other.coll.Node == hit.Collider.Node))
                passed.Add(new(hit.Collider, owner));
        SortPlatformList(passed);
        return CheckPlatforms(position, passed, isPassed: true, needUpdateState, needCheckPlatform);

        bool IsWanted(BaseItem owner) =>
            owner != lastItem && (needCheckPlatform || owner.IsGround()) && (lastItem == null || owner.IsBefore(lastItem));
    }

    bool IsBefore(BaseItem other)
    {
        if (IsParentItem(other)) return true;
        var needsFront = CollNeedFront();
        return needsFront == other.CollNeedFront() ? Node.Depth <= other.Node.Depth : needsFront;
    }

    List<ColliderData> FindPlatforms(Vector2 position, bool needCheckPlatform)
    {
        var found = new List<ColliderData>();
        foreach (var area in Hits.AllAt(position, LayerConst.PLATFORM_CHECK_AREA))
            if (OwnerOfPart(area) is { } owner && (needCheckPlatform || owner.IsGround())) found.Add(new(area, owner));
        SortCollList(found);
        return found;
    }

    /// <summary>Hooks and the like come first: whoever aims at one means it.</summary>
    static void SortPlatformList(List<ColliderData> list) =>
        list.StableSort(static (a, b) => b.item.IsPointPlace().CompareTo(a.item.IsPointPlace()));

    void UpdateRestingState()
    {
        depthSystem.SortBaseNode();
        PlayDragRotateAnim(isBack: true);
    }
}
