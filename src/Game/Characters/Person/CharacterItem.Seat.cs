namespace Brambletown.Game;

// Let go over the drawer, a seat or a bed, somebody goes there.
public partial class CharacterItem
{
    /// <summary>From one to the next on a bench, in widths: they sit close, but nobody hides another.</summary>
    const float RoomToSit = 0.7f;

    /// <summary>Closer together one of them wouldn't be seen.</summary>
    const float LeastRoomToSit = 0.25f;

    public override void CheckColls()
    {
        if (IsScriptType(ItemScriptTypeConst.CHARACTER))
        {
            if (storageBoxColls.Count > 0)
            {
                Scene.Instance.AttachItemToLayer(this, GameConst.LAYER_STORAGE_BOX);
                CheckDontPutOtherSceneItem();
                return;
            }
            var isSeated = CheckSeats();
            ClearLegTargetList();
            if (isSeated || CheckBeds()) return;
        }
        base.CheckColls();
    }

    /// <summary>The left leg knows better: the right one is only asked if the left one touches no seat.</summary>
    bool CheckSeats()
    {
        var leg = leftLeg is { targetList.Count: > 0 } ? leftLeg : rightLeg;
        if (leg == null) return false;
        leg.SortTargetList();
        foreach (var seat in leg.targetList)
            if (SitDownOn(seat)) return true;
        return false;
    }

    bool SitDownOn(BaseItem seat)
    {
        if (!seat.IsAlive() || !seat.CanSit(this) || ContainsChild(seat)) return false;
        var (position, toSeat) = (GetPosition().XY, new Vector2(0, sitY));
        var isBench = seat.itemData.sitType != ItemData.SIT_TYPE.Point;
        var end = isBench ? default : seat.GetSitPoint().Position.XY;
        if (isBench ? !FindFreeSpot(seat, position + toSeat, out end) : IsSeatTaken(seat, end)) return false;
        if (!seat.AttachItem(this, DepthType.Front, AttachType.Sit, updatePosition: false, attachTypeIndex: -1)) return false;
        FreeFallLocalPoint(position, (isBench ? end : default) - toSeat, rebound: true, needCalEndPoint: isBench);
        // Where they sit close, a child would vanish behind a grown-up.
        foreach (var other in seat.childItems.FindAll(other => other.attachType == AttachType.Sit && other.GetHeight() < GetHeight())) seat.ChangeFrontNodeToTop(other);
        return true;
    }

    /// <summary>Somebody sits there, which not every machine minds, or stands so that whoever sat down would vanish behind them.</summary>
    private protected bool IsSeatTaken(BaseItem seat, Vector2 point) =>
        seat.childItems.Exists(static other => other.attachType == AttachType.Sit) || IsHiddenAt(seat, point);

    bool IsHiddenAt(BaseItem seat, Vector2 spot)
    {
        if (coll == null) return false;
        var box = RestingBoxAt(spot - new Vector2(0, sitY), lies: false);
        return IsBehindSomebody(seat, box) || IsBehindFurniture(seat, box);
    }

    bool IsHiddenIn(BaseItem bed, AttachType way) =>
        coll != null && IsBehindFurniture(bed, RestingBoxAt(bed.GetLiePoint().PointToWorld(GetLyingPlace(way)), lies: true));

    /// <summary>In a house anything may have been put before a seat or a bed.</summary>
    bool IsBehindFurniture(BaseItem seat, Rect box) =>
        Scene.Instance.houseDIYBox != null
        && (!Sightlines.ShowIn(seat, this, box, static other => !other.CanDrag()) || Sightlines.IsBehindOpenDoors(box, seat.Node.Depth, seat));

    /// <summary>By a toy or a cat on the same bench. They are drawn before whoever sits there, but for a sail.</summary>
    bool IsFaceHiddenAt(BaseItem bench, Vector2 spot)
    {
        if (ItemTouchPoint.SlotOf(this, ItemComponentTrigger.Type.Mouth) is not { Bounds: var mouth }) return false;
        var way = spot - new Vector2(0, sitY) - GetPosition().XY;
        var box = new Rect(mouth.Min + way, mouth.Max + way);
        var toys = new Sightlines(box, other => other.parentItem == bench && !other.IsCharacter() && !other.depthSystem.TowersOverASeat);
        return toys.FreePoints(this, box, bench.Node.Depth, carrier: null).Count < Sightlines.FewestFree;
    }

    /// <summary>
    /// The nearest spot on a bench with room enough, or else the one with most room; if there is one, where no toy hides their face.
    /// False if somebody would vanish there.
    /// </summary>
    private protected bool FindFreeSpot(BaseItem bench, Vector2 from, out Vector2 best) =>
        FindFreeSpot(bench, from, needsFace: true, out best) || FindFreeSpot(bench, from, needsFace: false, out best);

    bool FindFreeSpot(BaseItem bench, Vector2 from, bool needsFace, out Vector2 best)
    {
        const int most = 48;
        const float step = 0.2f, justAbove = 0.01f;
        // Beside the bench, and level with it, no look around meets its thin line: there they look again from its middle.
        var middle = bench.GetPlatform().GetComponent<Collider>()?.Bounds.Center.X ?? from.X;
        best = FindSpot(from) ?? FindSpot(new(middle, from.Y)) ?? (bench.model ?? bench.Node).Position.XY;
        var (below, room) = (best, RoomAt(best));
        for (var i = 1; i <= most && room < RoomToSit; i++)
        {
            // To one side and the other in turn.
            var aside = (i + 1) / 2 * (i % 2 == 0 ? step : -step);
            if (FindSpot(below + new Vector2(aside, justAbove)) is { } spot && RoomAt(spot) is var other && other > room) (best, room) = (spot, other);
        }
        return room >= LeastRoomToSit;

        Vector2? FindSpot(Vector2 at) =>
            CheckPlatform(at, LayerConst.PLATFORM, bench, bench.GetPlatform(), checkDir: 0, calPlacePoint: true, placeAngle: 0, ignoreStopPA: true)
                is { result: true, position: var spot } ? spot : null;

        // In widths, to whoever is nearest, also in somebody's arms. None where somebody would vanish.
        float RoomAt(Vector2 spot)
        {
            var newcomer = (spot.X, Width: GetWidth());
            var others = bench.GetAllChilds().FindAll(other => other != this && other.IsCharacter());
            var sitters = others.FindAll(static other => other.attachType == AttachType.Sit).OrderBy(static other => other.Node.Depth).ToList();
            // From near to far: the newcomer sits before all but those who are smaller, or belong there.
            List<(float X, float Width)> row = [.. sitters.Select(PlaceOf)];
            row.Insert(sitters.Count(other => other.depthSystem.depthType == DepthType.Ahead || other.GetHeight() < GetHeight()), newcomer);
            var isSomebodyGone = row.Where((one, i) => Gap(one, newcomer) < 1 && FreeOf(one, row.Take(i)) < LeastRoomToSit).Any();
            return isSomebodyGone || IsHiddenAt(bench, spot) || needsFace && IsFaceHiddenAt(bench, spot) ? 0
                : others.Select(other => Gap(PlaceOf(other), newcomer)).DefaultIfEmpty(RoomToSit).Min();
        }

        static (float X, float Width) PlaceOf(BaseItem person) => (person.GetPosition().X, person.GetWidth());

        static float Gap((float X, float Width) one, (float X, float Width) other) => 2 * MathF.Abs(one.X - other.X) / (one.Width + other.Width);

        // What those before them leave free between the nearest at the left and at the right, in widths.
        static float FreeOf((float X, float Width) one, IEnumerable<(float X, float Width)> before)
        {
            var (left, right) = (one.X - one.Width / 2, one.X + one.Width / 2);
            foreach (var (x, width) in before)
                if (x < one.X) left = MathF.Max(left, x + width / 2);
                else right = MathF.Min(right, x - width / 2);
            return (right - left) / one.Width;
        }
    }

    bool CheckBeds()
    {
        var position = GetPosition().XY;
        foreach (var platform in platformColls)
        {
            var bed = platform.item;
            if (!bed.CanLie(this) || !CheckPointInPlatformArea(bed, position, platform, isForce: true)) continue;
            var way = WayToLieOn(bed);
            if (way == AttachType.None || IsHiddenIn(bed, way) || !bed.AttachItem(this, DepthType.Front, way, updatePosition: false, attachTypeIndex: -1)) continue;
            HoldAbove(way);
            FreeFallLocalPoint(position, GetLyingPlace(way), rebound: true, needCalEndPoint: false);
            return true;
        }
        return false;
    }

    /// <summary>What would hang down through the bed goes to the other hand, unless that one has something, too.</summary>
    void HoldAbove(AttachType way)
    {
        var up = way switch { AttachType.LieLeft => 1, AttachType.LieRight => -1, _ => 0 };
        var held = childItems.FindAll(static item => item.attachType is AttachType.LeftHandTake or AttachType.RightHandTake);
        if (held is not [var item] || Node.PointToLocal(item.Node.Position).X * up >= 0) return;
        var otherHand = item.attachType == AttachType.LeftHandTake ? AttachType.RightHandTake : AttachType.LeftHandTake;
        ReleaseAttachItem(item);
        AttachItem(item, DepthType.Front, otherHand, updatePosition: true, attachTypeIndex: -1);
    }

    public static AttachType WayToLieOn(BaseItem bed) => bed.itemData.lieType switch
    {
        GameConst.LIE_LEFT => AttachType.LieLeft,
        GameConst.LIE_RIGHT => AttachType.LieRight,
        GameConst.LIE_CENTER => AttachType.LieCenter,
        GameConst.LIE_CENTER_B => AttachType.LieCenterB,
        _ => AttachType.None,
    };

    void OnSeatEnter(BaseItem item, Leg? leg)
    {
        if (!isDrag || isInSBArea) return;
        if (item.CanSit(this))
        {
            leg?.AddTargetItem(item);
            CheckLegState();
        }
        if (item.IsInCollisionField() && !item.IsCharacter()) HitOtherItem(item);
    }

    /// <summary>Held over a seat, they bend their legs.</summary>
    public void CheckLegState()
    {
        if (leftLeg == null || rightLeg == null) return;
        if (leftLeg.targetList.Count + rightLeg.targetList.Count > 0)
        {
            leftLeg.ChangeToReadyToSit();
            rightLeg.ChangeToReadyToSit();
        }
        else
        {
            leftLeg.ChangeToDefault();
            rightLeg.ChangeToDefault();
        }
    }

    public void ClearLegTargetList()
    {
        leftLeg?.targetList.Clear();
        rightLeg?.targetList.Clear();
    }

    public override int CalculateAngle() => attachType switch
    {
        AttachType.LieLeft => 90,
        AttachType.LieRight => -90,
        AttachType.Sit when parentItem?.GetSitAngle() is { } angle => angle,
        _ => base.CalculateAngle(),
    };
}
