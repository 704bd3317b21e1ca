using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A belt that carries things to its end and leaves them there. Its <c>scriptParams</c> are its type, which says how that end
/// slants, and for types 4 to 6 its speed to the left. A child "MaskLoop" scrolls while it runs.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONVEYOR)]
public class ConveyorItem : BeltItem
{
    const float UsualSpeed = 0.8f;

    /// <summary>Those that are still on their way.</summary>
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

    protected override void AddPlaceItem(BaseItem item)
    {
        var endX = CalculateEndX(item);
        if (conveyorItemType is >= 1 and <= 6 && !HasArrived(item.GetLocalPosition().X, endX)) placeItems.Add(new(item, endX));
    }

    protected override void RemovePlaceItem(BaseItem item) => placeItems.RemoveAll(ride => ride.item == item);

    protected override void Carry()
    {
        if (!isMove) return;
        for (var i = placeItems.Count - 1; i >= 0; i--)
        {
            var (item, endX) = placeItems[i];
            if (item is CarItem && HasCarAhead(item)) continue;
            var x = item.GetLocalPosition().X - moveSpeed * Clock.FrameTime;
            var hasArrived = HasArrived(x, endX);
            item.SetLocalPositionX(hasArrived && conveyorItemType is not (4 or 5) ? endX : x);
            if (hasArrived) placeItems.RemoveAt(i);
        }
    }

    /// <summary>Cars queue, as at the end one would hide the other with all who sit in it.</summary>
    bool HasCarAhead(BaseItem car)
    {
        foreach (var other in childItems)
        {
            if (other is not CarItem) continue;
            var lead = (car.GetLocalPosition().X - other.GetLocalPosition().X) * MathF.Sign(moveSpeed);
            if (lead > 0 && lead < (car.GetWidth() + other.GetWidth()) / 2) return true;
        }
        return false;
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
