namespace Brambletown.Game;

/// <summary>
/// Each tap plays its flip-book ("Anim", or the model) on to the next stop, like the back of a lounger. "scriptParams" is the
/// frame that it starts on, and then the stops: "0,3,8,12".
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ANIM_CHANGER_C), Saves(AttributeName.STATE)]
public class ClickAnimChangerCItem : BaseItem
{
    /// <summary>Added to the saved frame, which tells it from the state of a new item.</summary>
    const int SavedFrameBase = 100;

    FrameAnimation frameAnim = null!;
    int[] allFrameIdxArr = [];

    public int curFrame
    {
        get => archiveData.state - SavedFrameBase;
        private set => archiveData.state = value + SavedFrameBase;
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = Child<FrameAnimation>(model?.Find("Anim") != null ? "Anim" : "");
        allFrameIdxArr = [.. Params.Ints().Skip(1)];
        if (allFrameIdxArr.Length == 0) LogBadData("scriptParams should name the first frame and the stops");
        if (data.state < SavedFrameBase) curFrame = Params.Int(0, or: 0);
        SetState(curFrame);
    }

    /// <summary>Only shows that frame.</summary>
    public void SetState(int val) => frameAnim.JumpToFrame(val);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (frameAnim.isPlaying || allFrameIdxArr.Length == 0) return;
        var next = allFrameIdxArr[(Array.IndexOf(allFrameIdxArr, curFrame) + 1) % allFrameIdxArr.Length];
        frameAnim.Play(curFrame == frameAnim.MaxFrame() ? 0 : curFrame, next);
        curFrame = next;
        Sound(AudioConst.BTN_1);
    }
}
