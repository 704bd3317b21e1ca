/*
 * Plays the pet's tricks one after another, a tap at a time. QuicklyTouch starts the next trick or
 * leaves a repeated part, HandleEvent enters that part when the animation reports its start, and
 * OnActionAnimComplete returns to idle. Three fields carry the progress: playActionName is set
 * during a trick, canRepeat until its repeated part is reached, and isRepeat while that part
 * loops.
 */
namespace Brambletown.Game;

// Its tricks: the animations "body/action...", in their order. One with a part that repeats stays in it until the next tap.
public partial class SpineAnimalItem
{
    const string ANIM_IDLE = "body/idle", ANIM_ACTION = "body/action";

    string[] actions = [];
    /// <summary>
    /// Starts before the first trick, as PlayNextAction counts up before it reads.
    /// </summary>
    int curActionIndex = -1;
    TrackEntry? bodyEntry;
    bool canRepeat, isRepeat;

    /// <summary>The animation of the trick that it shows; empty between two.</summary>
    public string playActionName { get; private set; } = "";

    bool IsActing => playActionName != "";

    void SetUpActions()
    {
        // Without a skeleton actions stays empty, and a tap starts nothing.
        if (body is not { Data: { } data, State: { } animations }) return;
        actions = [.. data.animations.Select(clip => clip.name).Where(name => name.Contains(ANIM_ACTION, StringComparison.Ordinal))];
        animations.Event += HandleEvent;
        if (!isDIYObj) QvSpine.RandomTime(SetBodyAnim(ANIM_IDLE, loop: true));
    }

    TrackEntry? SetBodyAnim(string name, bool loop) => bodyEntry = body.PlayAnim(name, loop, BodyTrack);

    public void SetRepeatState(bool canRepeat, bool isRepeat) => (this.canRepeat, this.isRepeat) = (canRepeat, isRepeat);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // Asked first, because IsActing is also true during a repeat. A tap in any other part of a
        // trick is ignored, without a sound.
        if (isRepeat) LeaveRepeat();
        else if (!IsActing && state != State.Sleep && actions.Length > 0) PlayNextAction();
        else return;
        Sound(AudioConst.BTN_1);
    }

    void PlayNextAction()
    {
        // With three tricks the index runs 0, 1, 2 and then 0 again.
        curActionIndex = (curActionIndex + 1) % actions.Length;
        playActionName = actions[curActionIndex];
        SetBodyAnim(playActionName, loop: false)?.Completed += _ => OnActionAnimComplete();
        SetRepeatState(canRepeat: true, isRepeat: false);
        StopMouthAnim();
        ResetEye();
    }

    /// <summary>
    /// Sounds are played for idle too, but a repeat is entered only during a trick, as canRepeat is
    /// false otherwise.
    /// </summary>
    public void HandleEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (SpineEventConst.IsSpineEvent(keyed.name, SpineEventConst.SHOUT)) Sound(itemData.clickSound, at: keyed.number, or: null);
        else if (canRepeat && SpineEventConst.IsSpineEvent(keyed.name, SpineEventConst.REPEAT_START))
        {
            entry.AnimationStart = keyed.time;
            // With the start at 1 second and the end at 2.5, the part between them loops. Without
            // an end event it runs to the end of the animation.
            entry.AnimationEnd = entry.TimeOf(SpineEventConst.REPEAT_END) ?? entry.AnimationLength;
            entry.IsLooping = true;
            // Clearing canRepeat matters, as the loop passes the start event again and would
            // otherwise set itself up anew, even after a tap has ended it.
            SetRepeatState(canRepeat: false, isRepeat: true);
        }
    }

    /// <summary>It goes on from where it is, through what follows the repeated part.</summary>
    void LeaveRepeat()
    {
        isRepeat = false;
        if (bodyEntry == null) return;
        bodyEntry.IsLooping = false;
        bodyEntry.AnimationEnd = bodyEntry.AnimationLength;
    }

    /// <summary>
    /// Completed is also raised at the end of each loop, which mustn't end the trick. After
    /// LeaveRepeat the next one does.
    /// </summary>
    public void OnActionAnimComplete()
    {
        if (!isRepeat) EndAction();
    }

    void EndAction()
    {
        playActionName = "";
        SetRepeatState(canRepeat: false, isRepeat: false);
        SetBodyAnim(ANIM_IDLE, loop: true);
        ResetEye();
    }
}
