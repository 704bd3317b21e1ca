using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A boat that bobs. A tap sends it to its far point on the left, or back. It is drawn facing left.</summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
public class TouristBoatItem : BaseItem
{
    public enum Point { Origin, End }

    public const float MOVE_DIST = 19;
    const float MoveSpeed = 0.5f, FloatRangeVal = 0.1f;

    float curX, floatTimer, originalModelY;
    float originalX, originalY, originalPlaceX, originalPlaceY;
    bool hasOrigin;

    /// <summary>Where it lies, or where it is heading.</summary>
    public Point point { get => (Point)archiveData.state; private set => archiveData.state = (int)value; }

    public bool isMoving { get; private set; }

    float EndX => point == Point.End ? originalX - MOVE_DIST : originalX;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        originalModelY = Child("").LocalPosition.Y;
    }

    public override void ResetState()
    {
        base.ResetState();
        TakeOrigin();
        SetBoatX(EndX);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isMoving) return;
        // A boat that was made in play has had no ResetState.
        if (!hasOrigin) TakeOrigin();
        (curX, isMoving) = (EndX, true);
        point = point == Point.End ? Point.Origin : Point.End;
        FlipHorizontal(turnToFront: point == Point.End);
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateFloat();
        if (!isMoving) return;
        SetBoatX(MathUtil.Toward(curX, EndX, MoveSpeed * Clock.FrameTime));
        isMoving = curX != EndX;
    }

    /// <summary>It is saved at its origin, from which <see cref="ResetState"/> measures.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!hasOrigin) return;
        JsonUtil.SetFiveDecimals(json, AttributeName.X, originalX);
        JsonUtil.SetFiveDecimals(json, AttributeName.PLACE_X, originalPlaceX);
        JsonUtil.SetFiveDecimals(json, AttributeName.PLACE_Y, originalPlaceY);
    }

    public void SetBoatX(float val)
    {
        SetPositionX(curX = val);
        waterLine.SetX(val);
    }

    public void LateUpdateFloat()
    {
        floatTimer = (floatTimer + Clock.FrameTime) % MathF.Tau;
        model.SetLocalY(originalModelY + FloatRangeVal * MathF.Sin(floatTimer));
    }

    /// <summary>Puts it there at once.</summary>
    public void SetPoint(Point val)
    {
        if (val == point) return;
        point = val;
        SetPosition(EndX, originalY);
    }

    void TakeOrigin()
    {
        (originalX, originalY) = (GetPosition().X, GetPosition().Y);
        (originalPlaceX, originalPlaceY) = (GetLocalPosition().X, GetLocalPosition().Y);
        hasOrigin = true;
    }
}
