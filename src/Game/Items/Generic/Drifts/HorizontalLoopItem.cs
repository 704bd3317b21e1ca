namespace Brambletown.Game;

/// <summary>
/// The children of "Items" cross it again and again, each at its own speed, and each time at another height. Ten parameters count by
/// their order: least and most of speed, of x and of y; 1 to go right; 1 for any height from the start; least and most of the pause.
/// </summary>
[ScriptType(ItemScriptTypeConst.HORIZONTAL_LOOP)]
[Needs("Model/Items")]
public class HorizontalLoopItem : BaseItem
{
    const int ParameterCount = 10;
    const float ShortestPause = 0.001f;

    (Node Node, float Speed, Countdown Pause)[] items = [];
    float minSpeed, maxSpeed, minX, maxX, minY, maxY, minInterval, maxInterval;
    bool isMoveRight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (itemData.parmsVal?.Length != ParameterCount)
        {
            LogBadData($"parmsVal should have {ParameterCount} values");
            return;
        }
        (minSpeed, maxSpeed) = Limits(0);
        (minX, maxX) = Limits(2);
        (minY, maxY) = Limits(4);
        (minInterval, maxInterval) = Limits(8);
        isMoveRight = Params.KeyAt(6).Whole == "1";
        items = [.. Child("Items").GetChildren().Select(part => (part, GetSpeed(), new Countdown()))];
        if (Params.KeyAt(7).Whole != "1") return;
        foreach (var item in items) item.Node.SetLocalY(GetRandomY());

        (float, float) Limits(int at) => (Params.KeyAt(at).Number(), Params.KeyAt(at + 1).Number());
    }

    public float GetInterval() => Chance.Range(minInterval, maxInterval) is > 0 and var pause ? pause : ShortestPause;

    public float GetSpeed() => Chance.Range(minSpeed, maxSpeed);

    public float GetRandomX() => Chance.Range(minX, maxX);

    public float GetRandomY() => Chance.Range(minY, maxY);

    public override void LateTick()
    {
        base.LateTick();
        var (start, end) = isMoveRight ? (minX, maxX) : (maxX, minX);
        foreach (ref var item in items.AsSpan())
        {
            if (item.Pause.IsRunning)
            {
                if (item.Pause.Ends()) item.Node.SetLocalXY(start, GetRandomY());
                continue;
            }
            var (x, step) = (item.Node.LocalPosition.X, item.Speed * Clock.FrameTime);
            x = isMoveRight ? MathF.Min(x + step, end) : MathF.Max(x - step, end);
            item.Node.SetLocalX(x);
            if (x == end) item.Pause.Start(GetInterval());
        }
    }
}
