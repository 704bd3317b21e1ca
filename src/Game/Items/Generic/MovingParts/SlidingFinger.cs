namespace Brambletown.Game;

/// <summary>The finger that pushes a slider: the last one that came down on it, or two would tear it to and fro.</summary>
struct SlidingFinger
{
    /// <summary>How far a small hand slips in a tap.</summary>
    const float Wobble = 0.3f;

    TouchEventData? finger;
    Vector2 last;

    /// <summary>A quick push is no tap, though it's as short.</summary>
    public static bool HasPushed(TouchEventData? touch) =>
        touch != null && Vector2.Distance(touch.curPos, touch.touchDownPos) > Wobble;

    public void Begin(TouchEventData touch) => (finger, last) = (touch, touch.curPos);

    /// <summary>How far it has come since the last step; nothing for any other finger.</summary>
    public Vector2 Step(TouchEventData touch)
    {
        if (touch != finger) return default;
        var way = touch.curPos - last;
        last = touch.curPos;
        return way;
    }
}
