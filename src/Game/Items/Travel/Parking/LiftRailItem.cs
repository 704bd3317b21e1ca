/*
 * Taps and tickets both go through Move, which changes the state at once and lets the pole's
 * animation follow, forwards to open and backwards to close. Init shows its state without playing
 * anything. LateTick only releases the button again after a ticket has pressed it.
 */
namespace Brambletown.Game;

/// <summary>A barrier gate: a tap raises or lowers its pole, and a ticket only raises it. Whether it is open isn't saved.</summary>
[ScriptType(ItemScriptTypeConst.LIFT_RAIL), Needs("Model/Pole", "Model/Btn/Up", "Model/Btn/Down")]
public class LiftRailItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    /// <summary>How long a ticket presses the button.</summary>
    const float BlinkTime = 0.2f;

    FrameAnimation? pole;
    Node btn = null!;
    Countdown lightAnimTimer;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = model?.Find("Pole")?.GetComponent<FrameAnimation>();
        btn = Child("Btn");
        ShowsAnyPress(btn);
        SetState((State)CheckedIndex(data.state, 2), isUpdate: true);
    }

    /// <summary>
    /// With isUpdate the pole jumps to the last or first frame; without it the caller must play the
    /// animation, as Move does.
    /// </summary>
    public void SetState(State val, bool isUpdate)
    {
        state = val;
        if (!isUpdate) return;
        if (val == State.Open) pole?.GotoLastFrame();
        else pole?.GotoFirstFrame();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (pole is null or { isPlaying: true }) return;
        Move(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    void Move(State to)
    {
        SetState(to, isUpdate: false);
        if (to == State.Open) pole?.Play(isLoop: false);
        else pole?.PlayReversed();
    }

    public void LiftRail()
    {
        // Unlike a tap, a ticket doesn't wait for the pole: while that is still coming down the
        // state is already Close, so it is sent up again. At an open gate only the beep and the
        // blink are left.
        if (state == State.Close) Move(State.Open);
        Sound(AudioConst.DI);
        btn.SetBtnState(true);
        lightAnimTimer.Start(BlinkTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (lightAnimTimer.Ends()) btn.SetBtnState(false);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.LiftRailCard) return RemoteAnswer.Ignored;
        LiftRail();
        return RemoteAnswer.Done;
    }
}
