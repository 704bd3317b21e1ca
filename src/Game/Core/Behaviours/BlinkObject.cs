namespace Brambletown.Game;

/// <summary>An eye that closes for a moment every few seconds.</summary>
public sealed class BlinkObject : Component
{
    /// <summary>Seconds that it takes to close, and to open again.</summary>
    const float Closing = 0.2f;

    float time;
    bool isBlink;

    public override void OnBegin() => time = ResetTime();

    public override void LateTick()
    {
        if (isBlink)
        {
            time += Clock.FrameTime;
            isBlink = time < 2 * Closing;
            Node.LocalScale = new(1, isBlink ? MathF.Abs(Closing - time) / Closing : 1, 1);
            if (!isBlink) time = ResetTime();
        }
        else if ((time -= Clock.FrameTime) <= 0)
        {
            time = 0;
            isBlink = true;
        }
    }

    static float ResetTime() => Chance.Range(3, 8);
}
