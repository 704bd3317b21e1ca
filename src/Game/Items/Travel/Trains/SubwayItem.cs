namespace Brambletown.Game;

/// <summary>
/// A train that is only scenery: "Subway" waits at the platform, leaves to the left, and after a pause comes in from the right.
/// <c>scriptParams</c> has an unused value, and then the local x at which it has left, from which it comes, and at which it stops.
/// </summary>
[ScriptType(ItemScriptTypeConst.SUBWAY), Needs("Model/Subway")]
public class SubwayItem : BaseItem
{
    /// <summary>A is leaving, B arriving.</summary>
    public enum MovePoint { A, B }

    const float Acceleration = 1, TopSpeed = 4;
    const float ArrivalSpeed = 2.1f, BrakingWay = 4, Braking = 0.5f, LeastSpeed = 0.2f;
    const int ShortestFirstWait = 1, ShortestWait = 5, LongestWait = 9;

    Node subway = null!;
    float leftX, rightX, stopX, speed;
    Countdown waitTimer;
    MovePoint movePoint = MovePoint.B;

    public float curX { get; private set; }

    public bool isMove => !waitTimer.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        subway = Child("Subway");
        if (Params.Count == 4) (leftX, rightX, stopX) = (Params.Number(1), Params.Number(2), Params.Number(3));
        else LogBadData("scriptParams should have four values", text: "配置错误！");
        waitTimer.Start(Chance.Range(ShortestFirstWait, LongestWait + 1));
        SetSubwayX(stopX);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitTimer.Ends()) (movePoint, speed) = movePoint == MovePoint.B ? (MovePoint.A, 0) : (MovePoint.B, ArrivalSpeed);
        else if (isMove && movePoint == MovePoint.A) Leave();
        else if (isMove) Arrive();
    }

    public void SetSubwayX(float val) => subway.SetLocalX(curX = val);

    public void RandomWaitTime() => waitTimer.Start(Chance.Range(ShortestWait, LongestWait + 1));

    void Leave()
    {
        speed = MathF.Min(TopSpeed, speed + Acceleration * Clock.FrameTime);
        Drive(until: leftX, thenWaitAt: rightX);
    }

    void Arrive()
    {
        if (curX - stopX <= BrakingWay) speed = MathF.Max(LeastSpeed, speed - Braking * Clock.FrameTime);
        Drive(until: stopX, thenWaitAt: stopX);
    }

    void Drive(float until, float thenWaitAt)
    {
        var x = curX - speed * Clock.FrameTime;
        SetSubwayX(x > until ? x : thenWaitAt);
        if (x <= until) RandomWaitTime();
    }
}
