namespace Brambletown.Game;

/// <summary>The slow pulse of a heat lamp. Keep it in a field that is not readonly.</summary>
struct WarmGlow
{
    const float Speed = 2, Middle = 0.8f, Range = 0.2f;

    float phase;

    /// <summary>Takes this frame's step, and gives the lamp's alpha.</summary>
    public float Step() => Middle + Range * MathF.Sin(phase = (phase + Speed * Clock.FrameTime) % MathF.Tau);
}
