using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A drone that brings what was ordered. It comes down with a crate, hovers until that is taken off, and flies away over the
/// upper edge of the view.
/// </summary>
[ScriptType(ItemScriptTypeConst.DELIVERY_AIRCRAFT), Silent(Hook.DragSound)]
public class DeliveryAircraftItem : BaseItem
{
    const string CrateIds = "deliverypackingbox";

    /// <summary>It has arrived so near to its goal.</summary>
    const float Near = 0.05f;

    /// <summary>Seconds that it stays when its load has gone.</summary>
    const float GoodbyeTime = 1;

    /// <summary>How far it goes up and down.</summary>
    const float HoverHeight = 0.1f;

    /// <summary>Lower than all that stands in a place, so that it is drawn before that.</summary>
    const float SortHeight = -100;

    /// <summary>Where it hands over its load. It is saved as if it were there.</summary>
    Vector2 endPoint;

    /// <summary>On its way there; free to go once it carries nothing; on its way out.</summary>
    bool flyToEndPoint, canDestroy, flyOutside;

    float waitTimer, floatTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        endPoint = new(data.x, data.y);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (childItems.Count == 1 && IsCrate(childItems[0]) && IsChildContainerChild())
        {
            ResetFloatArchiveZ();
            canDestroy = true;
            return;
        }
        // The player has left while an order was being packed. What there was of it is theirs.
        foreach (var child in childItems.LastFirst)
        {
            if (IsCrate(child) && child.childItems.Count == 0) continue;
            ReleaseAttachItem(child);
            child.DropDown(child.GetPosition().XY, isChosen: false);
        }
        Leave();
    }

    public override void LateTick()
    {
        base.LateTick();
        ResetFloatArchiveZ();
        if (childItems.Count > 0) Deliver();
        else if (canDestroy) WaitAndRise();
        Hum(itemData.dragSound, on: flyToEndPoint || flyOutside);
        if (flyOutside) return;
        floatTimer = (floatTimer + Clock.FrameTime) % MathF.Tau;
        model.SetLocalY(originalModelOffsetY + HoverHeight * MathF.Sin(floatTimer));
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.X, endPoint.X);
        PackArchiveData(json, AttributeName.Y, endPoint.Y);
    }

    public void SetEndPoint(float x, float y) => endPoint = new(x, y);

    /// <summary>The order is packed: off it goes.</summary>
    public void FlyToEndPoint()
    {
        flyToEndPoint = canDestroy = true;
        Hum(itemData.dragSound, on: true);
        ResetFloatArchiveZ();
    }

    void Deliver()
    {
        if (!flyToEndPoint) return;
        var position = MathUtil.Toward(GetPosition().XY, endPoint, Clock.FrameTime);
        SetPosition(position.X, position.Y);
        flyToEndPoint = Vector2.Distance(position, endPoint) >= Near;
    }

    void WaitAndRise()
    {
        if (!flyOutside)
        {
            waitTimer += Clock.FrameTime;
            flyOutside = waitTimer > GoodbyeTime;
            return;
        }
        var (y, outside) = (GetPosition().Y, CameraManager.Instance.GetPosition().Y + CameraManager.orthographicSize + 1);
        if (MathF.Abs(outside - y) < Near) Leave();
        else SetPositionY(MathUtil.Toward(y, outside, Clock.FrameTime));
    }

    void Leave() => GlobalEventSystem.Fire(new(GameEvent.REMOVE_ITEM, archiveData.index));

    /// <summary>There is something in what it carries.</summary>
    bool IsChildContainerChild()
    {
        foreach (var child in childItems)
            if (child.childItems.Count > 0) return true;
        return false;
    }

    /// <summary>Its record says that it is lower than it is: sorting goes by that.</summary>
    void ResetFloatArchiveZ() => SetArchiveDataPosition(GetPosition().X, SortHeight);

    static bool IsCrate(BaseItem item) => item.itemData.id.StartsWith(CrateIds, StringComparison.Ordinal);
}
