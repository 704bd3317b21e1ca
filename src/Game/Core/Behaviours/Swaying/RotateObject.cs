namespace Brambletown.Game;

/// <summary>Something that turns without end, such as a windmill.</summary>
public sealed class RotateObject : Component
{
    /// <summary>Clockwise.</summary>
    public bool isLeft;

    /// <summary>Degrees in a second.</summary>
    public float speed = 5;

    float angle;

    public override void LateTick()
    {
        angle = (angle + (isLeft ? -speed : speed) * Clock.FrameTime) % 360;
        Node.Rotation = angle;
    }
}
