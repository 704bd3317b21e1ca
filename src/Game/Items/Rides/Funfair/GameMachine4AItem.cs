namespace Brambletown.Game;

/// <summary>
/// Two swings that go toward each other and apart, the farther the higher the level. The left one's row has <c>scriptParams</c>
/// "left". Nothing moves until both are attached.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_4_A)]
public class GameMachine4AItem() : SeatRideItem(new(PER_LV_ANGLE, Ramp: 5, AudioConst.GAME_MACHINE_4_1, AudioConst.GAME_MACHINE_4_2))
{
    const float PER_LV_ANGLE = 6, SecondsPerSwing = 2;

    GameMachine4BItem? leftChair, rightChair;

    /// <summary>The phase, in radians.</summary>
    float curVal;

    public float curShakeAngle => curSpeed;

    protected override bool CanRun => leftChair.IsAlive() && rightChair.IsAlive();

    /// <summary>A swing takes equally long at every level, so the loop keeps the pitch at which it starts.</summary>
    protected override float LoopPitch => 0.5f;

    protected override void OnAttach(BaseItem item, bool updatePosition)
    {
        if (item is not GameMachine4BItem chair) return;
        if (chair.itemData.scriptParams == "left") leftChair = chair;
        else rightChair = chair;
    }

    protected override void OnSpeedChange()
    {
        leftChair!.NeedChangeFace(IsFast);
        rightChair!.NeedChangeFace(IsFast);
    }

    protected override void MoveSeats()
    {
        curVal = (curVal + MathF.Tau / SecondsPerSwing * Clock.FrameTime) % MathF.Tau;
        SwingTo(MathF.Sin(curVal) * curShakeAngle);
    }

    protected override void OnStop()
    {
        SwingTo(0);
        leftChair!.PlayShakeAnim(1);
        rightChair!.PlayShakeAnim(-1);
    }

    void SwingTo(float angle)
    {
        leftChair!.SetModelAngle(angle);
        rightChair!.SetModelAngle(-angle);
    }
}
