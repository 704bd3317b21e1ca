namespace Brambletown.Game;

/// <summary>A big wheel that turns to the right. What hangs on its child "Wheel" stays upright.</summary>
[Needs("Wheel")]
public sealed class MapViewFerrisWheel : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 10;

    Node? wheel;
    float animTimer;

    public override void OnBegin() => wheel = Node.Find("Wheel");

    public override void Tick()
    {
        if (wheel == null) return;
        animTimer = (animTimer + Clock.FrameTime * speed) % 360;
        wheel.LocalRotation = -animTimer;
        foreach (var cabin in wheel.Children) cabin.LocalRotation = animTimer;
    }
}
