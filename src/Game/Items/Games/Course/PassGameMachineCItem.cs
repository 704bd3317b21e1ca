/*
 * Moves three ball items round a hub, and with them the people on the platform they share. Step
 * eases the speed, turns the phase curVal backwards and saves it; for each ball that ResetState
 * found it then calls Place, and hands the ball's vertical movement to RollOver. Each ball keeps
 * its own list of struck people, so the inherited hitedItems and ForgetHitsByHalfTurns play no
 * part here.
 */
namespace Brambletown.Game;

/// <summary>
/// Three balls that circle round a hub, and roll people off the far and the near edge of their platform. Hub and balls are
/// items that stand on that platform too, so that the balls pass before and behind the people.
/// </summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_C), Saves(AttributeName.FLOAT_PARAM_1), Needs("Model/TopDropPoint", "Model/BottomDropPoint")]
public class PassGameMachineCItem : CourseMachineItem
{
    const string targetPlatformId = "s83mask10";
    const float moveSpeed = 1.5f, borderTop = 1.1f, borderBottom = 0;
    const float RadiusX = 1.5f, Spacing = MathF.PI * 0.6666f, Tilt = 10;

    /// <summary>A ball takes along what it has just passed by so much, and what is so far beside it.</summary>
    const float ReachY = 0.1f, ReachX = 0.3f;

    static readonly string[] ballIds = ["s83passgamemachinec1a", "s83passgamemachinec1b", "s83passgamemachinec1c"];

    readonly PassGameMachineCItemBall?[] balls = new PassGameMachineCItemBall?[ballIds.Length];
    Node topDropPoint = null!, bottomDropPoint = null!;
    float curSpeed;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (topDropPoint, bottomDropPoint) = (Child("TopDropPoint"), Child("BottomDropPoint"));
        curVal = data.floatParam1;
    }

    public override void ResetState()
    {
        base.ResetState();
        for (var at = 0; at < balls.Length; at++)
        {
            // A missing partner leaves its slot null, and Step passes over it while the other
            // balls go on.
            if (Partner<BaseItem>(ballIds[at]) is not { } item) continue;
            if (item.model?.Find("RotateObj") is { } rotateObj) Place(balls[at] = new(item, rotateObj), at);
            else LogBadData($"the ball {ballIds[at]} has no RotateObj");
        }
        parentItem?.depthSystem.SortSelf(true);
    }

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        Hum(AudioConst.GAME_MACHINE_3_1, on: IsRunning);
    }

    protected override void Step()
    {
        // Switched off, it rolls on until the speed is 0: from 1.5, losing 1 a second, that takes
        // 1.5 seconds.
        if (!IsRunning && curSpeed == 0) return;
        curSpeed = MathUtil.Toward(curSpeed, IsRunning ? moveSpeed : 0, Clock.FrameTime);
        archiveData.floatParam1 = curVal = (curVal - curSpeed * Clock.FrameTime) % MathF.Tau;
        for (var at = 0; at < balls.Length; at++)
        {
            if (balls[at] is not { item.isDestroy: false } ball) continue;
            var fromY = ball.item.GetPosition().Y;
            Place(ball, at);
            if (ball.checkColl is { } circle) RollOver(ball, circle, ball.item.GetPosition().Y - fromY);
        }
        parentItem?.depthSystem.SortSelf(true);
    }

    void Place(PassGameMachineCItemBall ball, int at)
    {
        // Spacing is about 120 degrees, so at phase 0 the first ball is 1 above the hub, and the
        // others are about 0.5 below it and 1.3 to either side.
        var (sin, cos) = MathF.SinCos(at * Spacing + curVal);
        ball.SetPosition(GetPosition().X, RadiusX * sin, GetPosition().Y, cos);
        ball.rotateObj.SetLocalRotationZ(Tilt * sin * curSpeed / moveSpeed);
    }

    void RollOver(PassGameMachineCItemBall ball, CircleCollider circle, float difY)
    {
        foreach (var item in Catch(circle, targetPlatformId))
        {
            var gap = item.GetPosition().XY - ball.item.GetPosition().XY;
            // Rising by 0.02, a ball takes someone 0.05 below it but not someone 0.05 above, whom
            // it has yet to pass. Without vertical movement any gap in Y will do.
            var isPassed = difY switch { > 0 => gap.Y is >= -ReachY and <= 0, < 0 => gap.Y is > 0 and <= ReachY, _ => true };
            if (!isPassed || MathF.Abs(gap.X) > circle.Radius + ReachX) continue;
            Strike(item, ball.hitedItems);
            var y = Push(item, y: difY).Y;
            if (y >= borderTop) KnockOff(item, topDropPoint.Position.Y);
            else if (y <= borderBottom) KnockOff(item, bottomDropPoint.Position.Y);
        }
    }
}
