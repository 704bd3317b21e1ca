namespace Brambletown.Game;

/// <summary>A lamp that taps take from dark to lit, on to a show of its own, and to dark again.</summary>
public abstract class ThreeWayLampItem : SwitchedLampItem
{
    public enum State { Close, Open, PlayAnim }

    public State state => (State)archiveData.state;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (state != State.Open)
        {
            Toggle();
            return;
        }
        Sound(itemData.clickSound is [var on, _, ..] ? on : AudioConst.LAMP_OPEN_CLOSE);
        SetState((int)State.PlayAnim);
    }
}
