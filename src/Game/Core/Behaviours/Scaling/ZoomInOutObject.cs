namespace Brambletown.Game;

/// <summary>Something that grows a little and shrinks again, to be noticed.</summary>
public sealed class ZoomInOutObject : Component
{
    /// <summary>Times in a second.</summary>
    public float speed = 1;

    /// <summary>How much it grows: 0.3 makes it a third larger.</summary>
    public float range;

    Vector3 originalScale;
    float phase;

    public override void OnBegin() => originalScale = Node.LocalScale;

    public override void LateTick()
    {
        phase = (phase + Clock.FrameTime * speed) % 1;
        var grown = 1 + range * MathUtil.GetHatValue(phase);
        Node.LocalScale = new(originalScale.X * grown, originalScale.Y * grown, 1);
    }
}
