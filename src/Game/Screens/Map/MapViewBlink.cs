namespace Brambletown.Game;

/// <summary>Eyes on the map: every few seconds they close for a moment, at first at once. Keep it in a field that isn't readonly.</summary>
public struct MapViewBlink
{
    const float BlinkTime = 0.2f;

    /// <summary>How far they close.</summary>
    const float Closing = 0.9f;

    /// <summary>Seconds to the next blink; below zero it has begun.</summary>
    float timer;

    public void Wait() => timer = Chance.Range(3, 5);

    /// <summary>Once a frame.</summary>
    public void Step(Node? eye)
    {
        timer -= Clock.FrameTime;
        if (timer > 0) return;
        var blink = -timer / BlinkTime;
        if (blink >= 1) Wait();
        eye?.LocalScale = new(1, blink < 1 ? 1 - Closing * MathUtil.GetHatValue(blink) : 1, 1);
    }
}
