namespace Brambletown.Game;

/// <summary>A duck on a spring: a tap plays the skeleton's first animation there and back. Meanwhile it takes no tap at all.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_G), Needs("Model/Spine")]
public class ClickPlaySpineGItem : BaseItem
{
    QvAnimation anim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        anim.GotoFirstFrame();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (anim.IsPlaying()) return;
        base.QuicklyTouch(touchEventData);
        anim.Play(onComplete: PlayReversed);
        Sound(AudioConst.BTN_1);
    }

    void PlayReversed() => anim.PlayReversed();
}
