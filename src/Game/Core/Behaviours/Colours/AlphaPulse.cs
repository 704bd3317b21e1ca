namespace Brambletown.Game;

/// <summary>A light that pulses without end. Its sprites lose their tint.</summary>
public abstract class AlphaPulse : Component
{
    /// <summary>Where in the pulse it begins.</summary>
    public float timer;

    /// <summary>Half pulses in a second.</summary>
    public float speed = 1;

    public float minVal, maxVal = 1;

    bool isPlay;

    public override void OnCreate() => Play();

    /// <summary>It starts by itself. Does nothing while it plays.</summary>
    public void Play() => isPlay = true;

    public abstract void SetAlpha(float val);

    public override void LateTick()
    {
        if (!isPlay) return;
        timer = (timer + Clock.FrameTime) % (2 / speed);
        var (middle, reach) = ((minVal + maxVal) / 2, (maxVal - minVal) / 2);
        SetAlpha(middle + reach * MathF.Sin(timer * MathF.PI * speed));
    }
}
