namespace Brambletown.Game;

/// <summary>A television with a film. A tap freezes the picture, the next one lets it run on.</summary>
[Saves(AttributeName.STATE), Needs("Model/Light")]
public class TVBItem : BaseItem
{
    FrameAnimation? frameAnim;

    /// <summary>0 while the film runs, and otherwise one more than the frozen frame.</summary>
    public int state => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = Child("Light").GetComponent<FrameAnimation>();
        // A running film goes on as it was drawn.
        if (state > 0) ShowState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (frameAnim == null) return;
        SetState(state > 0 ? 0 : frameAnim.curFrame + 1);
        Sound(AudioConst.BTN_1);
    }

    public void SetState(int val)
    {
        if (val == state) return;
        archiveData.state = val;
        ShowState();
    }

    void ShowState()
    {
        frameAnim?.isPlaying = state <= 0;
        if (state > 0) frameAnim?.JumpToFrame(state - 1);
    }
}
