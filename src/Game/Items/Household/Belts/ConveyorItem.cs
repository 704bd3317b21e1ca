using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A belt that carries things to its end, where they queue side by side. Its <c>scriptParams</c> are its type, which says how that
/// end slants, and for types 4 to 6 its speed to the left. A child "MaskLoop" scrolls while it runs.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONVEYOR)]
public class ConveyorItem : BeltItem
{
    const float UsualSpeed = 0.8f;

    /// <summary>So near to its place, a thing counts as being there.</summary>
    const float Slack = 0.005f;

    /// <summary>Those that it moves. On most belts they stay in its care at the end, and make room there for what is put between them.</summary>
    readonly List<ConveyorItemPlaceItem> placeItems = [];

    int conveyorItemType;
    float moveSpeed;
    LoopLocalMoveObjectE? loopLocalMoveObjectE;

    public bool isMove { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) conveyorItemType = Params.Int(0);
        if (conveyorItemType is < 1 or > 6) LogBadData("scriptParams should be a type from 1 to 6 and a speed");
        moveSpeed = conveyorItemType < 4 ? UsualSpeed : Params.Number(1);
        loopLocalMoveObjectE = model?.Find("MaskLoop")?.GetComponent<LoopLocalMoveObjectE>();
        // Not as it was saved: a machine that drives the belt sets it again.
        SetMoveState(itemData.state == 0);
    }

    public void SetMoveState(bool isMove)
    {
        this.isMove = isMove;
        loopLocalMoveObjectE?.isMove = isMove;
    }

    /// <summary>Where the item's edge meets the end of the belt, at the height at which it stands.</summary>
    public float CalculateEndX(BaseItem? item)
    {
        if (item == null) return 0;
        var (y, half) = (item.GetLocalPosition().Y, item.GetWidth() / 2);
        return conveyorItemType switch
        {
            1 => MathF.Max(half + MathF.Min(1.286f * y - 0.94f, 0), 0),
            2 => y / 0.83f * 0.52f + half,
            3 => -0.634f * y + half,
            4 => 0.79f * y - 1.117f + half,
            5 => -0.208f * y + 0.754f - half,
            6 => -0.57735026f * y - 1.768f + half,
            _ => 0,
        };
    }

    /// <summary>What passes the end of the others is left alone from there on.</summary>
    bool StopsAtEnd => conveyorItemType is not (4 or 5);

    protected override void AddPlaceItem(BaseItem item)
    {
        var (x, endX) = (item is CarItem && !isMove ? Park(item) : item.GetLocalPosition().X, CalculateEndX(item));
        if (conveyorItemType is < 1 or > 6 || HasArrived(x + (StopsAtEnd ? Slack : 0), endX)) return;
        placeItems.Add(new(item, endX));
    }

    protected override void RemovePlaceItem(BaseItem item) => placeItems.RemoveAll(ride => ride.item == item);

    protected override void Carry()
    {
        if (!isMove) return;
        var step = MathF.Abs(moveSpeed) * Clock.FrameTime;
        for (var i = placeItems.Count - 1; i >= 0; i--)
        {
            var (item, endX) = placeItems[i];
            var room = RoomAhead(item);
            if (room <= Slack)
            {
                if (room < -Slack && StopsAtEnd && item is not CarItem) BackOff(item, MathF.Min(step, -room));
                continue;
            }
            var now = item.GetLocalPosition().X;
            var x = now - MathF.Sign(moveSpeed) * MathF.Min(step, room);
            var hasArrived = HasArrived(x, endX);
            if (hasArrived && StopsAtEnd) x = endX;
            if (x != now) item.SetLocalPositionX(x);
            if (hasArrived && !StopsAtEnd) placeItems.RemoveAt(i);
        }
    }

    /// <summary>
    /// How far it can go until it touches another one; less than 0 if one hides the other. Cars queue among themselves: a sponge on
    /// the belt holds up none.
    /// </summary>
    float RoomAhead(BaseItem item)
    {
        var (room, isLater) = (float.MaxValue, false);
        foreach (var other in childItems)
        {
            if (other == item) isLater = true;
            else if (other is CarItem == item is CarItem)
            {
                var lead = (item.GetLocalPosition().X - other.GetLocalPosition().X) * MathF.Sign(moveSpeed);
                if (lead > 0 || (lead == 0 && isLater)) room = MathF.Min(room, lead - (item.GetWidth() + other.GetWidth()) / 2);
            }
        }
        return room;
    }

    /// <summary>
    /// While the belt stands, a car that was put onto another one drives to the nearest free spot. Gives where it comes to stand.
    /// </summary>
    float Park(BaseItem car)
    {
        var x = car.GetLocalPosition().X;
        if (GetPlatform().GetComponent<Collider>()?.Bounds is not { } belt) return x;
        var (half, left) = (car.GetWidth() / 2, belt.Min.X - car.GetPosition().X + x);
        var others = childItems.Where(other => other is CarItem && other != car)
            .Select(other => (X: other.IsStatic() ? other.GetLocalPosition().X : other.moveEndPoint.X, Room: half + other.GetWidth() / 2)).ToList();
        var spot = others.SelectMany(other => new[] { other.X - other.Room, other.X + other.Room })
            .Where(spot => spot >= left + half && spot <= left + belt.Size.X - half)
            .Append(x).Where(spot => others.TrueForAll(other => MathF.Abs(other.X - spot) > other.Room - Slack))
            .DefaultIfEmpty(x).MinBy(spot => MathF.Abs(spot - x));
        if (spot != x) car.MoveToLocalPosition(spot, car.GetLocalPosition().Y, 1, needInverse: false);
        return spot;
    }

    /// <summary>Back towards the belt's beginning, but not over it.</summary>
    void BackOff(BaseItem item, float way)
    {
        if (GetPlatform().GetComponent<Collider>() is { } belt && item.GetPosition().X + way + item.GetWidth() / 2 < belt.Bounds.Max.X)
            item.SetLocalPositionX(item.GetLocalPosition().X + way);
    }

    /// <summary>Type 5 ends at the right, all others at the left.</summary>
    bool HasArrived(float x, float endX) => conveyorItemType == 5 ? x >= endX : x <= endX;

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.STATE, isMove ? 0 : 1);
    }

    readonly record struct ConveyorItemPlaceItem(BaseItem item, float endX);
}
