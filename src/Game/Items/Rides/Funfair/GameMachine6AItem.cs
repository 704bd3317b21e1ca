namespace Brambletown.Game;

/// <summary>A boat on a long arm that swings like a pendulum, at the top level beyond the horizontal. All children hang on "RotatePoint".</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_6_A), Needs("Model/RotatePoint")]
public class GameMachine6AItem() : SeatRideItem(new(PER_LV_ANGLE, Ramp: 6, AudioConst.GAME_MACHINE_6_1, AudioConst.GAME_MACHINE_6_2))
{
    const float PER_LV_ANGLE = 19, ArmLength = 7.9f;

    /// <summary>Swings of less than so many degrees are quicker, up to that factor.</summary>
    const float QuickBelow = 60, Quickest = 1.4f;

    Node rotatePoint = null!;
    GameMachine6BItem? chair;

    /// <summary>The phase, in radians.</summary>
    float animTimer;

    /// <summary>The amplitude, in degrees.</summary>
    public float curVal => curSpeed;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotatePoint = Child("RotatePoint");
    }

    public override Node GetPlatformPoint(BaseItem? child) => rotatePoint;

    /// <summary>It lingers at the ends of the swing, where the sine is 1 or -1.</summary>
    public static float CalculateSpeed(float sine) => 1 - 0.5f * MathF.Abs(sine);

    protected override void OnAttach(BaseItem item, bool updatePosition)
    {
        if (item is not GameMachine6BItem seat) return;
        chair = seat;
        if (updatePosition) seat.SetLocalPosition(0, -ArmLength);
    }

    protected override void OnSpeedChange()
    {
        if (chair.IsAlive()) chair.NeedChangeFace(IsFast);
    }

    protected override void MoveSeats()
    {
        var sine = MathF.Sin(animTimer);
        var speed = MathF.PI / 2 * CalculateSpeed(sine) * Math.Clamp(QuickBelow / curVal, 1, Quickest);
        animTimer = (animTimer + speed * Clock.FrameTime) % MathF.Tau;
        rotatePoint.SetLocalRotationZ(sine * curVal);
    }

    protected override void OnStop()
    {
        animTimer = 0;
        rotatePoint.SetLocalRotationZ(0);
        if (chair.IsAlive()) chair.PlayShakeAnim();
    }
}
