namespace Brambletown.Game;

/// <summary>A <see cref="Ripple"/> that begins anew, after a delay, whenever it is shown.</summary>
public sealed class CircleAnimObjectB : Ripple
{
    public float delay;

    /// <summary>Its scale goes from val2 + val1 to val2 - val1.</summary>
    public float val1 = -0.8f, val2 = 1;

    public bool isLoop;

    float delayTimer;

    public override void OnActivated()
    {
        (animTimer, delayTimer) = (0, delay);
        SetAlpha(0);
    }

    public override void LateTick()
    {
        if (delayTimer > 0) delayTimer -= Clock.FrameTime;
        else if (animTimer < MathF.PI) Spread(val2, val1, isLoop);
    }
}
