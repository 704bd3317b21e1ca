namespace Brambletown.Game;

/// <summary>
/// A barrel organ: switched on, its first animation plays from the start, and then again and again from the second that
/// "scriptParams" gives. The row's first drag sound loops until the event "PlaySound", and then the second one.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_H), Needs("Model/Spine"), Silent(Hook.DragSound)]
public class ClickPlaySpineHItem : TapSwitchItem
{
    const int StartSound = 0, WorkSound = 1;

    QvAnimation anim = null!;
    float trackTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        trackTime = Params.Number();
        if (IsOn) Run(from: trackTime, WorkSound);
        else anim.GotoFirstFrame();
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        if (on) Run(from: 0, StartSound);
        else
        {
            anim.GotoFirstFrame();
            RemoveAudioPlayer();
        }
    }

    void Run(float from, int sound)
    {
        anim.Play(isLoop: true, trackTime: from, onEvent: OnEvent);
        anim.GetSkeletalAnimation()?.State?.GetCurrent(0)?.AnimationStart = trackTime;
        Loop(sound);
    }

    void OnEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (keyed.name == "PlaySound") Loop(WorkSound);
    }

    void Loop(int sound) => Hum(itemData.dragSound?.ElementAtOrDefault(sound), on: true);
}
