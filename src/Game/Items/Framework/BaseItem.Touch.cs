namespace Brambletown.Game;

// A finger goes down on the item, moves and goes up again.
public partial class BaseItem
{
    /// <summary>The finger that is on it now.</summary>
    public TouchEventData? lastTouchEvtData;

    /// <summary>Seconds since the start.</summary>
    public double touchDownTime, lastTouchUpTime;

    /// <summary>A press that may still become a drag, and where it was.</summary>
    public bool isWaitCheckDrag, touchDownInSBArea;
    public Vector2 touchDownPoint;

    /// <summary>The finger is over the drawer.</summary>
    public bool isInSBArea;

    public virtual void TouchDown(TouchEventData touchEventData)
    {
    }

    public virtual void TouchMove(TouchEventData touchEventData)
    {
    }

    public virtual void TouchUp(TouchEventData touchEventData)
    {
    }

    public virtual void TriggerTouchUpEvent() { }

    /// <summary>A tap.</summary>
    public virtual void QuicklyTouch(TouchEventData touchEventData)
    {
    }

    public virtual void DoubleTouch(TouchEventData touchEventData) { }

    /// <summary>A thing that can't be dragged is let go with the finger still on it.</summary>
    public virtual void TouchUpOnSameItem(TouchEventData touchEventData) { }

    /// <summary>A long press becomes a drag.</summary>
    public virtual void LateUpdateCheckDrag()
    {
    }

    public virtual void PlayClickSound()
    {
    }

    public virtual void PlayQuicklyClickSound()
    {
    }
}
