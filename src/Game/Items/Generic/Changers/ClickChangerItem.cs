namespace Brambletown.Game;

/// <summary>
/// A tap opens it and the next one closes it: by the model's flip-book, whose last frame is the open look, or else by showing
/// "Open" instead of "Close".
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER), Silent(Hook.PlayQuicklyClickSound)]
public class ClickChangerItem : OpenCloseItem
{
    public enum Anim { Static, Open, Close }

    Anim anim;

    FrameAnimation? frameAnim => model?.GetComponent<FrameAnimation>();

    protected override void ShowLook(bool isOpen)
    {
        if (frameAnim is { } book) book.JumpToFrame(isOpen ? book.MaxFrame() : 0);
        else base.ShowLook(isOpen);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim != Anim.Static) return;
        PlayOCSound();
        if (frameAnim is not { } book)
        {
            SetState(OtherState);
            return;
        }
        anim = state == State.Close ? Anim.Open : Anim.Close;
        if (anim == Anim.Open) book.Play(isLoop: false);
        else book.PlayReversed();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (anim == Anim.Static || frameAnim is { isPlaying: true }) return;
        SetState(anim == Anim.Open ? State.Open : State.Close);
        anim = Anim.Static;
    }
}
