namespace Brambletown.Game;

/// <summary>What both lamps that clean the air share: a button elsewhere switches them on and off.</summary>
[Saves(AttributeName.STATE)]
public abstract class SterilizerItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    /// <summary>Begins the play of its light anew.</summary>
    public virtual void SetState(State val) => archiveData.state = (int)val;

    public void ChangeState() => SetState(state == State.Open ? State.Close : State.Open);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeState();
        return RemoteAnswer.Done;
    }
}
