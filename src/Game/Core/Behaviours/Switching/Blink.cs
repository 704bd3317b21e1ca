namespace Brambletown.Game;

/// <summary>Eyes that close for a moment every few seconds.</summary>
public abstract class Blink : Component
{
    /// <summary>Seconds that it takes to close, and to open again.</summary>
    const float Closing = 0.2f;

    /// <summary>What blinks, and how large each is drawn.</summary>
    (Node Node, Vector3 Scale)[] eyes = [];
    float time;
    bool isBlink;

    /// <summary>How much of the wait passes in this frame.</summary>
    private protected virtual float WaitStep => Clock.FrameTime;

    private protected abstract Node[] FindEyes();

    public override void OnBegin()
    {
        time = ResetTime();
        eyes = [.. FindEyes().Select(eye => (eye, eye.LocalScale))];
    }

    public override void LateTick()
    {
        if (isBlink)
        {
            time += Clock.FrameTime;
            isBlink = time < 2 * Closing;
            SetLocalScale(new(1, isBlink ? MathF.Abs(Closing - time) / Closing : 1, 1));
            if (!isBlink) time = ResetTime();
        }
        else if ((time -= WaitStep) <= 0)
        {
            time = 0;
            isBlink = true;
        }
    }

    /// <summary>Compared with how they are drawn.</summary>
    public void SetLocalScale(Vector3 val)
    {
        foreach (var (eye, scale) in eyes) eye.LocalScale = new(scale.XY * val.XY, scale.Z * val.Z);
    }

    /// <summary>Whole seconds for the next wait, from 3 to 7.</summary>
    public static float ResetTime() => Chance.Range(3, 8);
}
