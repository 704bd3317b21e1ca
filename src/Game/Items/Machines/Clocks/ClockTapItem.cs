/*
 * Loading and tapping both go through SetState, which saves the state and swaps the two nodes;
 * LateTick refreshes the face only while it is open.
 */
namespace Brambletown.Game;

/// <summary>A clock that a tap opens and shuts: "Clock" has the time of day, "Hide" is what is seen instead.</summary>
[ScriptType(ItemScriptTypeConst.CLOCK_TAP), Saves(AttributeName.STATE)]
[Needs("Model/Hide", "Model/Clock/Hour/0", "Model/Clock/Hour/1", "Model/Clock/Minute/0", "Model/Clock/Minute/1")]
public class ClockTapItem : BaseItem
{
    ClockFace face = null!;
    Metronome timer;

    /// <summary>
    /// A saved value other than 1 counts as shut.
    /// </summary>
    public bool isShow { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(model);
        face = ClockOn("Clock");
        // Needs the face set above: a clock saved as open shows the time at once.
        SetState(isShow);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShow && timer.Every(1)) face.ShowNow();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState(!isShow);
    }

    public void SetState(bool show)
    {
        isShow = show;
        ShowEither(show, Child("Clock"), Child("Hide"));
        if (!show) return;
        timer.Reset();
        // While shut the face got no updates, so without this it would open on an old time.
        face.ShowNow();
    }
}
