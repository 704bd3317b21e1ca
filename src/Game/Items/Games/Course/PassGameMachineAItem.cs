namespace Brambletown.Game;

/// <summary>
/// A pendulum whose ball pushes people off their platform. Stopped, it dies down. "scriptParams": radians a second, degrees to
/// each side, the platform's id, and the left and the right x on it beyond which they fall.
/// </summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_A), Needs("Model/Swing/Rope/Ball", "Model/Swing/Rope/CheckArea")]
public class PassGameMachineAItem : CourseMachineItem
{
    /// <summary>Degrees a second by which the swing grows and dies down.</summary>
    const float Growth = 8, Decay = 2;

    Node swing = null!, ball = null!;
    CircleCollider checkColl = null!;
    string targetPlatformId = "";
    float shakeSpeed, maxShakeAngle, leftBorder, rightBorder;
    bool isDyingDown;

    /// <summary>How far it swings by now, in degrees.</summary>
    public float shakeAngle { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (swing, ball, checkColl) = (Child("Swing"), Child("Swing/Rope/Ball"), Child<CircleCollider>("Swing/Rope/CheckArea"));
        (shakeSpeed, maxShakeAngle, targetPlatformId) = (Params.Number(0), Params.Number(1), Params.Text(2));
        (leftBorder, rightBorder) = (Params.Number(3), Params.Number(4));
    }

    public override void UpdateState(StateEnum stateEnum) => UpdateState(stateEnum, isInit: false);

    /// <summary>With <c>isInit</c> the place was just built, and there is no swing to die down.</summary>
    public void UpdateState(StateEnum stateEnum, bool isInit)
    {
        base.UpdateState(stateEnum);
        if (IsRunning) isCheckPI = false;
        isDyingDown = !IsRunning && !isInit && shakeAngle > 0;
        Hum(AudioConst.SWING_1, on: IsRunning || isDyingDown);
    }

    protected override void Step()
    {
        if (!IsRunning && !isDyingDown) return;
        var fromX = ball.Position.X;
        if (IsRunning)
        {
            shakeAngle = MathUtil.Toward(shakeAngle, maxShakeAngle, Growth * Clock.FrameTime);
            curVal += shakeSpeed * Clock.FrameTime;
        }
        else DieDown();
        swing.SetLocalRotationZ(MathF.Sin(curVal) * shakeAngle);
        ForgetHitsByHalfTurns();
        PushAhead(ball.Position.X - fromX);
    }

    /// <summary>The smaller the swing, the quicker it goes.</summary>
    void DieDown()
    {
        curVal += shakeSpeed * maxShakeAngle / shakeAngle * Clock.FrameTime;
        shakeAngle = MathUtil.Toward(shakeAngle, 0, Decay * Clock.FrameTime);
        isDyingDown = shakeAngle > 0;
        Hum(AudioConst.SWING_1, on: isDyingDown);
    }

    void PushAhead(float difX)
    {
        foreach (var item in Catch(checkColl, targetPlatformId))
        {
            if ((item.GetPosition().X - ball.Position.X) * difX < 0) continue;
            Strike(item, hitedItems);
            var x = Push(item, x: difX).X;
            if (x < leftBorder || x > rightBorder) KnockOff(item);
        }
    }
}
