namespace Brambletown.Game;

/// <summary>Sun or moon: it blinks now and then, and its rays turn.</summary>
public sealed class MapViewSunMoon : Component
{
    /// <summary>In seconds, and in degrees a second.</summary>
    const float BlinkTime = 0.2f, LightSpeed = -10;

    /// <summary>How far the eyes close.</summary>
    const float Closing = 0.9f;

    Node? eye, light;

    /// <summary>Seconds to the next blink; below zero it has begun.</summary>
    float timer;

    public override void OnBegin()
    {
        (eye, light) = (Node.Find("Eye"), Node.Find("Light"));
        WaitForBlink();
    }

    public override void Tick()
    {
        light?.LocalRotation += LightSpeed * Clock.FrameTime;
        timer -= Clock.FrameTime;
        if (timer > 0) return;
        var blink = -timer / BlinkTime;
        if (blink >= 1) WaitForBlink();
        eye?.LocalScale = new(1, blink < 1 ? 1 - Closing * MathUtil.GetHatValue(blink) : 1, 1);
    }

    void WaitForBlink() => timer = Chance.Range(3, 5);
}
