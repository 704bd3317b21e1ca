namespace Brambletown.Game;

/// <summary>Sun or moon: it blinks now and then, and its rays turn.</summary>
public sealed class MapViewSunMoon : Component
{
    /// <summary>In degrees a second.</summary>
    const float LightSpeed = -10;

    Node? eye, light;
    MapViewBlink blink;

    public override void OnBegin()
    {
        (eye, light) = (Node.Find("Eye"), Node.Find("Light"));
        blink.Wait();
    }

    public override void Tick()
    {
        light?.LocalRotation += LightSpeed * Clock.FrameTime;
        blink.Step(eye);
    }
}
