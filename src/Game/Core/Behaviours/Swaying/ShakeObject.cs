namespace Brambletown.Game;

/// <summary>Something that wiggles without end, around the upright of what it is a part of.</summary>
public sealed class ShakeObject : Component
{
    /// <summary>Seconds from upright to one side, and for two whole wiggles.</summary>
    const float Quarter = 0.2f, Round = 1.6f;

    public float speed = 1;

    /// <summary>Degrees in a second: it leans by a fifth of that.</summary>
    public float angle = 30;

    float time;

    public override void LateTick()
    {
        time += speed * Clock.FrameTime;
        if (time >= Round) time = 0;
        Node.LocalRotation = angle * Quarter * MathUtil.GetCurveValue(time / Quarter);
    }
}
