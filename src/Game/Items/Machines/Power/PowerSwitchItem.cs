namespace Brambletown.Game;

/// <summary>
/// A switch that cuts the power of other items and gives it back: they stay switched on, but rest. It shows "Open" while there
/// is power and "Close" while there is none.
/// </summary>
[Saves(AttributeName.STATE)]
public abstract class PowerSwitchItem : BaseItem
{
    public enum State { Open, Close }

    public State state { get => archiveData.state == (int)State.Close ? State.Close : State.Open; private set => archiveData.state = (int)value; }

    protected bool HasPower => state == State.Open;

    /// <summary>The sounds for cutting the power and for giving it back, if the row has its own.</summary>
    protected abstract string[]? SwitchSounds { get; }

    /// <summary>Tells all targets that are in the place now.</summary>
    protected abstract void Supply(bool power);

    /// <summary>Every lamp comes with power, so only a cut has to be passed on.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (!HasPower) Switch();
    }

    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        Switch();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(HasPower ? State.Close : State.Open);
        DoorSound(SwitchSounds, opening: !HasPower, or: HasPower ? AudioConst.ELECTRIC_BRAKE_2 : AudioConst.ELECTRIC_BRAKE_1);
    }

    void Switch()
    {
        Supply(HasPower);
        ShowEither(HasPower, Child("Open"), Child("Close"));
    }
}
