namespace Brambletown.Game;

/// <summary>Something that swings to and fro once a second, evenly, like a wiper.</summary>
public sealed class SwingObject : Component
{
    /// <summary>From the other side.</summary>
    public bool isLeft;

    /// <summary>Their product is the degrees to each side. Neither makes it quicker.</summary>
    public float speed = 5, range = 4;

    float animTimer;

    public override void LateTick()
    {
        animTimer = (animTimer + Clock.FrameTime) % 1;
        Node.LocalRotation = (isLeft ? -range : range) * speed * (2 * MathUtil.GetHatValue(animTimer) - 1);
    }
}
