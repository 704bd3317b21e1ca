namespace Brambletown.Game;

/// <summary>Something that swells a few times whenever it is shown.</summary>
public sealed class ZoomInOutObjectA : Component
{
    /// <summary>Times in a second.</summary>
    public float speed = 1;

    /// <summary>How much it grows: 0.3 makes it a third larger.</summary>
    public float range;

    /// <summary>How many times.</summary>
    public float duration;

    Vector3 originalScale;
    float phase;

    public override void OnActivated() => phase = 0;

    public override void OnBegin() => originalScale = Node.LocalScale;

    public override void LateTick()
    {
        if (phase >= duration) return;
        phase = MathF.Min(phase + Clock.FrameTime * speed, duration);
        var grown = 1 + range * MathF.Sin(MathF.PI * (phase % 1));
        Node.LocalScale = new(originalScale.XY * grown, 1);
    }
}
