namespace Brambletown.Game;

/// <summary>
/// A tap or a button lowers the child "Body", or else the model, and the next one raises it. The guides of "Open" and "Close" say where
/// it can be touched. "scriptParams" may give its y when open and when closed, and how many such ways it makes in a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_MOVE_ANIM_B), Saves(AttributeName.STATE)]
public class ClickMoveAnimBItem : BaseItem, IRemoteTarget
{
    public enum State { Open, Close }

    Node? body;
    float openY, closeY, speed;
    Countdown move;

    /// <summary>How it is, or is about to be.</summary>
    public State state => archiveData.state == (int)State.Close ? State.Close : State.Open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        body = model?.Find("Body") ?? model;
        (openY, closeY, speed) = (Params.Number(0, or: 0), Params.Number(1, or: -1), Params.Number(2, or: 1));
        SetState(state, update: true);
    }

    /// <summary>With <paramref name="update"/> the body is there at once.</summary>
    public void SetState(State val, bool update)
    {
        archiveData.state = (int)val;
        if (update) ShowMove(1);
        FeelLike(model?.Find(val == State.Close ? "Close" : "Open"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanChangeState()) return;
        ChangeState();
        Sound(AudioConst.BTN_1);
    }

    public bool CanChangeState() => !move.IsRunning;

    /// <summary>Silent, and without asking <see cref="CanChangeState"/>.</summary>
    public void ChangeState()
    {
        SetState(state == State.Open ? State.Close : State.Open, update: false);
        move.Start(1 / speed);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        if (!CanChangeState()) return RemoteAnswer.Refused;
        ChangeState();
        return RemoteAnswer.Done;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!move.IsRunning) return;
        move.Ends();
        ShowMove(move.Progress);
    }

    void ShowMove(float progress) => body.SetLocalY(float.Lerp(openY, closeY, state == State.Close ? progress : 1 - progress));
}
