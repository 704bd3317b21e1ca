namespace Brambletown.Game;

/// <summary>A tap or a lever starts it, like an engine: a part of it is seen, and the row's drag sound and drag effect run.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_E), Silent(Hook.DragEffect)]
public class ClickChangerEItem : RunningPartItem, IRemoteTarget
{
    public enum State { A, B }

    public State state => IsOn ? State.B : State.A;

    public void SetState(State val) => Switch(val == State.B);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        ChangeState();
        return IsOn ? RemoteAnswer.On : RemoteAnswer.Off;
    }

    protected override void Switch(bool on)
    {
        Run(on);
        RunDragEffect(on);
    }
}
