namespace Brambletown.Game;

/// <summary>A knob that a finger slides along a straight slot. Its node's 0,0 is where the slot begins; <c>slot</c> leads from there to its end.</summary>
sealed class SlidingKnob(Node knob, Vector2 slot)
{
    TouchEventData? finger;
    Vector2 last;

    /// <summary>0 where the slot begins, 1 at its end.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            knob.SetLocalXY(slot * field);
        }
    }

    public void Take(TouchEventData touch) => (finger, last) = (touch, FindIn(touch));

    public void LetGo() => finger = null;

    /// <summary>Such a finger doesn't tap, however quick it is and wherever it lifts.</summary>
    public bool IsHeldBy(TouchEventData? touch) => touch != null && touch == finger;

    /// <summary>The knob comes along with the finger that has taken it. False for any other.</summary>
    public bool Follow(TouchEventData touch)
    {
        if (!IsHeldBy(touch)) return false;
        var at = FindIn(touch);
        Value += Vector2.Dot(at - last, slot) / slot.LengthSquared();
        last = at;
        return true;
    }

    Vector2 FindIn(TouchEventData touch) => knob.Parent?.PointToLocal(touch.curPos) ?? touch.curPos;
}
