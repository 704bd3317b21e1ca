namespace Brambletown.Game;

/// <summary>Two swings side by side that never meet. The seats stay level.</summary>
[Needs("Left/Chair", "Right/Chair")]
public sealed class MapViewDoubleSwing : Component
{
    /// <summary>Radians a second.</summary>
    public float speed = 10;

    /// <summary>Degrees to each side.</summary>
    public float shakeAngle = 20;

    Node? left, leftChair, right, rightChair;
    float animTimer;

    public override void OnBegin()
    {
        (left, right) = (Node.Find("Left"), Node.Find("Right"));
        (leftChair, rightChair) = (left?.Find("Chair"), right?.Find("Chair"));
    }

    public override void Tick()
    {
        animTimer = (animTimer + Clock.FrameTime * speed) % MathF.Tau;
        var angle = shakeAngle * MathF.Sin(animTimer);
        left.SetLocalRotationZ(angle);
        leftChair.SetLocalRotationZ(-angle);
        right.SetLocalRotationZ(-angle);
        rightChair.SetLocalRotationZ(angle);
    }
}
