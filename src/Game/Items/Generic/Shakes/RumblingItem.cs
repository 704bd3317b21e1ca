namespace Brambletown.Game;

/// <summary>A machine that trembles by a hair while it is on, with the row's drag sound and drag effect.</summary>
[Silent(Hook.DragSound | Hook.DragEffect)]
public abstract class RumblingItem : TapSwitchItem
{
    public enum State { Stop, Play }

    const float Reach = 0.01f;

    Tremor tremor;

    public State state => IsOn ? State.Play : State.Stop;

    public void SetState(State val) => Switch(val == State.Play);

    public override void LateTick()
    {
        base.LateTick();
        if (IsOn) tremor.Step();
    }

    /// <summary>For the end of <c>Init</c>: names what trembles, and shows the saved state.</summary>
    protected void Begin(Node shaken)
    {
        tremor = new(shaken, Reach);
        Switch(IsOn);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        RunDragEffect(on);
        Hum(itemData.dragSound, on);
    }
}
