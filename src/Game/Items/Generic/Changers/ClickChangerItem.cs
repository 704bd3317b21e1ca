namespace Brambletown.Game;

/// <summary>
/// A tap opens it and the next one closes it: by the model's flip-book, whose last frame is the open look, or else by showing
/// "Open" instead of "Close". Their guides say where it is felt. "scriptParams" may say where a hand holds it while it is open.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Open", "Model/Close")]
public class ClickChangerItem : BaseItem
{
    public enum State { Close, Open }

    public enum Anim { Static, Open, Close }

    Node open = null!, close = null!;
    FrameAnimation? frameAnim;
    Anim anim;
    Vector2? openHold;

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (open, close) = (Child("Open"), Child("Close"));
        frameAnim = model?.GetComponent<FrameAnimation>();
        if (!Params.IsEmpty) openHold = Params.Point();
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        var isOpen = val == State.Open;
        FeelLike(isOpen ? open : close);
        if (frameAnim == null) ShowEither(isOpen, open, close);
        else frameAnim.JumpToFrame(isOpen ? frameAnim.MaxFrame() : 0);
        UpdateHoldPosition();
    }

    /// <summary>For other items. A flip-book that is running goes on, and its end applies its own state.</summary>
    public void UpdateState(State val) => SetState(val);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim != Anim.Static) return;
        PlayOCSound();
        var opens = state == State.Close;
        if (frameAnim == null)
        {
            SetState(opens ? State.Open : State.Close);
            return;
        }
        anim = opens ? Anim.Open : Anim.Close;
        if (opens) frameAnim.Play(isLoop: false);
        else frameAnim.PlayReversed();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (anim == Anim.Static || frameAnim is { isPlaying: true }) return;
        SetState(anim == Anim.Open ? State.Open : State.Close);
        anim = Anim.Static;
    }

    /// <summary>Of exactly two sounds the first is for opening and the second for closing.</summary>
    public void PlayOCSound()
    {
        if (itemData.quicklyClickSound is [var opening, var closing]) Sound(state == State.Close ? opening : closing);
        else Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    public override float GetHoldX(int parentType) => state == State.Open && openHold is { } hold ? hold.X : base.GetHoldX(parentType);

    public override float GetHoldY(int parentType) => state == State.Open && openHold is { } hold ? hold.Y : base.GetHoldY(parentType);
}
