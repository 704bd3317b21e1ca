namespace Brambletown.Game;

/// <summary>
/// A puppet booth: the skeletons "0", "1"... below "Childs" take turns, and a tap calls the next one at once. "scriptParams" says
/// how often each plays and, after a "|", which animation. "ShowObj" is seen with all but the first.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_D), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound)]
public class ClickPlaySpineDItem : BaseItem
{
    Node childs = null!;
    SkeletalAnimation? curAnim;
    string[] animNames = [];
    int curLoopCount, maxLoopCount;

    public int index => archiveData.state;

    Action<TrackEntry> PlayOn => field ??= _ => SetAnim();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        childs = model?.Find("Childs") ?? Child("");
        var pieces = Params.Split('|');
        maxLoopCount = Math.Max(pieces.Int(0, or: 1), 1);
        animNames = pieces.Piece(1).Texts();
        SetIndex(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Change();
        if (itemData.quicklyClickSound?.ElementAtOrDefault(index) is { Length: > 0 } voice) PlayAudio(voice, isLoop: false);
        else Sound(AudioConst.BTN_1);
    }

    public int getIndx() => index;

    /// <summary>Shows the next one, without a sound.</summary>
    public void Change() => SetIndex(index + 1);

    public void SetIndex(int val)
    {
        archiveData.state = val >= 0 && val < CountLooks(childs) ? val : 0;
        curAnim = ShowOnly(childs, index)?.GetComponent<SkeletalAnimation>();
        model?.Find("ShowObj").SetObjectActive(index > 0);
        curLoopCount = 0;
        SetAnim();
    }

    void SetAnim()
    {
        if (++curLoopCount > maxLoopCount) Change();
        else if (curAnim.StartOver(animNames.ElementAtOrDefault(index) ?? "action", loop: false) is { } entry)
        {
            entry.Completed += PlayOn;
            // One that has just been shown would be seen for a frame as it was left.
            curAnim!.Update(0);
        }
    }
}
