/*
 * A tap flips the saved droneType, and the tilt, the hovering and what may be attached all follow
 * from it. UpdateFlyState switches between hovering and standing. A touch stops the drift, and
 * letting go starts it again from that place if the ride is flying.
 */
namespace Brambletown.Game;

/// <summary>
/// A rocket or a broom, drawn upright. A tap tips it over, and then it hovers wherever it is let go, and takes a rider. A tap on the
/// empty one lands it.
/// </summary>
[ScriptType(ItemScriptTypeConst.RIDE_B), Saves(AttributeName.STATE)]
public class RideBItem : MountItem
{
    public enum DroneType { Stop, Fly }

    const float FLY_ANGLE = 80, TurnTime = 0.5f;

    Hovering hovering = null!;
    Tween? turn;

    public DroneType droneType { get => (DroneType)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsFlying => droneType == DroneType.Fly;

    bool isRotate => turn is { IsRunning: true };

    float Angle => IsFlying ? -FLY_ANGLE : 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // MountItem passes CheckRideCharacter on to the saddle only while this is false.
        isNeedFront = false;
        hovering = new(this) { floatMinY = 0.4f, floatMaxY = 9, animFloatRange = 0.1f, floatSpeed = 2.6f };
        model.SetLocalRotationZ(Angle);
        UpdateFlyState(needDropDown: false);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (IsFlying) hovering.DriftOn();
    }

    /// <summary>
    /// Init only shows the saved state and passes false. After a tap, a ride that takes off leaves
    /// its parent, and one that lands falls from where it is, unless it has a parent.
    /// </summary>
    public void UpdateFlyState(bool needDropDown)
    {
        hovering.StopDrift();
        if (IsFlying) hovering.BeginAtRest();
        else model.SetLocalY(originalModelOffsetY);
        if (!needDropDown) return;
        if (IsFlying) ReleaseFromParent();
        else if (parentItem == null) DropDown(GetPosition().XY);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsFlying) hovering.Step();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (rideCharacter != null) return;
        // Flipped before the rest, because Angle and UpdateFlyState read the new state: the tween
        // goes to -80 degrees for Fly and to 0 for Stop.
        droneType = IsFlying ? DroneType.Stop : DroneType.Fly;
        turn?.Stop();
        turn = Tween.LocalRotation(Child(""), Angle, TurnTime);
        UpdateFlyState(needDropDown: true);
        Sound(AudioConst.BTN_1);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        hovering.StopDrift();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (IsFlying) hovering.DriftFrom(GetPosition().XY);
    }

    public override void CheckColls()
    {
        if (!IsFlying) base.CheckColls();
        else if (!CheckHoldInHand()) hovering.StayInAir();
    }

    /// <summary>
    /// Holding and riding exclude each other: only an upright one can be held, only a flying one
    /// accepts anything, and neither is possible during the half second of a turn.
    /// </summary>
    public override bool CanHoldInHand() => !IsFlying && !isRotate && base.CanHoldInHand();

    protected override bool Refuses(BaseItem? item) => !IsFlying || isRotate || base.Refuses(item);
}
