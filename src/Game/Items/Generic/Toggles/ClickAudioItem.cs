namespace Brambletown.Game;

/// <summary>A tap plays one of the row's drag sounds to its end, and the drag effect lasts as long.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_AUDIO), Silent(Hook.DragSound)]
public class ClickAudioItem : BaseItem
{
    public bool isPlaying { get; private set; }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        if (itemData.dragSound is { Length: > 0 } sounds)
        {
            isPlaying = true;
            RunDragEffect(on: true);
            GetAudioPlayer(is3DAudio: false, HearingRange);
            PlayAudio(Chance.Pick(sounds), isLoop: false);
        }
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isPlaying && audioPlayer is not { source.IsPlaying: true }) StopPlayAudio();
    }

    public void StopPlayAudio()
    {
        isPlaying = false;
        RemoveAudioPlayer();
        RunDragEffect(on: false);
    }
}
