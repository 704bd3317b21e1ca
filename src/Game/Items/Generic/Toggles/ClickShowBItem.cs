namespace Brambletown.Game;

/// <summary>A tap lights a part of it, like a toy rocket's flame, with a sound that lasts.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW_B)]
public class ClickShowBItem : RunningPartItem
{
    public enum State { Hide, Show }

    public State GetState() => IsOn ? State.Show : State.Hide;

    /// <summary>Also called by <see cref="BaseItem.Init"/>, so before the rest of a derived one.</summary>
    public virtual void SetState(State val) => Run(val == State.Show);

    protected override void Switch(bool on) => SetState(on ? State.Show : State.Hide);
}
