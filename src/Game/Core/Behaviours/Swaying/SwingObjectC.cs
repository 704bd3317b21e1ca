namespace Brambletown.Game;

/// <summary>Something that swings to and fro and can be stopped where it is, such as a lamp.</summary>
public sealed class SwingObjectC : Component
{
    /// <summary>Radians in a second.</summary>
    public float speed = 5;

    /// <summary>Degrees to each side.</summary>
    public float range = 4;

    /// <summary>Where in the swing it is, in radians.</summary>
    public float animTimer;

    bool isPlayAnim = true;

    public void IsPlayAnim(bool val) => isPlayAnim = val;

    public override void LateTick()
    {
        if (!isPlayAnim) return;
        animTimer = (animTimer + speed * Clock.FrameTime) % MathF.Tau;
        Node.LocalRotation = range * MathF.Sin(animTimer);
    }
}
