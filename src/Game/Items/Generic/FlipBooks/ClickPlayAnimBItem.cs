namespace Brambletown.Game;

/// <summary>A sea star that waves: a tap plays the flip-book "Anim" once, with one of the row's drag sounds.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_ANIM_B), Needs("Model/Anim"), Silent(Hook.DragSound)]
public class ClickPlayAnimBItem : BaseItem
{
    FrameAnimation anim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim.isPlaying) return;
        anim.Play(isLoop: false);
        PlayAudio(itemData.dragSound, isLoop: false);
        Sound(AudioConst.BTN_1);
    }
}
