namespace Brambletown.Game;

/// <summary>
/// The children of "FloatItems" bob, now this one and now that. "scriptParams" has the shortest and the longest time until the next
/// one begins, and how far they bob.
/// </summary>
[ScriptType(ItemScriptTypeConst.RANDOM_FLOAT)]
[Needs("Model/FloatItems")]
public class RandomFloatItem : BaseItem
{
    RandomFloatItemObject[] floatItems = [];
    float minInterval, maxInterval;
    Countdown pause;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var range = 0.12f;
        if (Params.Count == 3) (minInterval, maxInterval, range) = (Params.Number(0), Params.Number(1), Params.Number(2, or: range));
        else LogBadData("scriptParams should be two pauses and a height", text: " 配置错误！");
        floatItems = [.. Child("FloatItems").GetChildren().Select(part => new RandomFloatItemObject(part, range))];
        pause.Start(0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (floatItems.Length > 0 && pause.Ends())
        {
            pause.Start(Chance.Range(minInterval, maxInterval));
            Chance.Pick(floatItems).PlayAnim();
        }
        foreach (var part in floatItems) part.Update(Clock.FrameTime);
    }
}

/// <summary>One part of a <see cref="RandomFloatItem"/>. A bob goes up and down once, or down and up, in 2π seconds.</summary>
public sealed class RandomFloatItemObject(Node trans, float floatRange)
{
    readonly float originalY = trans.LocalPosition.Y;
    bool isPlayAnim;
    float phase;
    int dir;

    public void PlayAnim()
    {
        if (!isPlayAnim) (isPlayAnim, dir) = (true, Chance.Range(0, 2) == 1 ? 1 : -1);
    }

    public void Update(float time)
    {
        if (!isPlayAnim) return;
        phase += time;
        if (phase > MathF.Tau) (isPlayAnim, phase) = (false, 0);
        trans.SetLocalY(originalY + MathF.Sin(phase) * floatRange * dir);
    }
}
