namespace Brambletown.Game;

/// <summary>
/// The finger that pushes a part: the last one that came down on it, or two would tear it to and fro. Once that lifts, another one that is
/// still on the item goes on.
/// </summary>
struct SlidingFinger
{
    TouchEventData? finger;
    Vector2 last;

    public void Begin(TouchEventData touch) => (finger, last) = (touch, touch.curPos);

    public readonly bool IsIt(TouchEventData touch) => touch == finger;

    /// <summary>How far it has come since the last step; nothing for any other finger.</summary>
    public Vector2 Step(TouchEventData touch)
    {
        if (finger?.selectItem != touch.selectItem) Begin(touch);
        if (!IsIt(touch)) return default;
        var way = touch.curPos - last;
        last = touch.curPos;
        return way;
    }

    /// <summary>Takes a part along, within bounds of its parent. Any other finger leaves it where it is.</summary>
    /// <returns>Where the part is now, in its parent.</returns>
    public Vector2 Push(TouchEventData touch, Node part, Vector2 least, Vector2 most)
    {
        var way = Step(touch);
        if (IsIt(touch)) part.SetLocalXY(Vector2.Clamp(part.LocalPosition.XY + way, least, most));
        return part.LocalPosition.XY;
    }
}
