/*
 * A tap and a button's press both end in UpdateSate, which flips isOpen; that flag then decides
 * between animation and fade.
 */
namespace Brambletown.Game;

/// <summary>
/// A ghost: switched on, it plays the first animation of "scriptParams" and then loops the second. Switched off, it fades away.
/// Nothing is saved.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_K), Needs("Model/Spine")]
public class ClickPlaySpineKItem : BaseItem, IBtnAction
{
    const float FadeTime = 1;

    QvAnimation anim = null!;
    string animName1 = "", animName2 = "";
    Tween? fade;

    public bool isOpen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        anim.ResetToDefaultState();
        (animName1, animName2) = (Params.Text(0), Params.Text(1));
        isOpen = data.state == 1;
        // An item that begins open goes straight to the loop, without the first animation.
        LoopIfOpen();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        UpdateSate();
        Sound(AudioConst.BTN_1);
    }

    public void OnBtnDown(BaseItem item) => UpdateSate();

    public void UpdateSate()
    {
        isOpen = !isOpen;
        // A fade still running would go on lowering the alpha of a ghost that has just been
        // switched on.
        fade?.Stop();
        if (isOpen)
        {
            anim.SetAlpha(1);
            anim.Play(animName1, LoopIfOpen);
        }
        else if (anim.GetSkeletalAnimation() is { } figure) fade = Tween.Alpha(figure, 0, FadeTime, anim.ResetToDefaultState);
    }

    /// <summary>
    /// Also called when the first animation completes, which may be after a switch-off; the check
    /// then keeps the loop from starting.
    /// </summary>
    void LoopIfOpen()
    {
        if (isOpen) anim.Play(animName2, isLoop: true);
    }
}
