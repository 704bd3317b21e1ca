namespace Brambletown.Game;

/// <summary>
/// The bed that slides into the scanner and out again, when its screen is pressed. Inside, with somebody on it, it has the screen run,
/// which is the place's <see cref="CTItem"/>.
/// </summary>
public class CTBedItem : BaseItem, IBtnAction
{
    public enum State { Static, Running }

    const float Inside = -1.8f, Outside = 0, SlideTime = 1;

    Countdown slide;

    /// <summary>Where it is, or is going: <see cref="State.Running"/> is inside.</summary>
    public State state { get; private set; }

    public void OnBtnDown(BaseItem item) => ClickButton();

    public void ClickButton()
    {
        if (slide.IsRunning)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        state = state == State.Static ? State.Running : State.Static;
        slide.Start(SlideTime);
        Sound(AudioConst.CT_BED_1);
        CheckScreen();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!slide.IsRunning) return;
        var isThere = slide.Ends();
        model.SetLocalX(state == State.Running ? float.Lerp(Outside, Inside, slide.Progress) : float.Lerp(Inside, Outside, slide.Progress));
        if (isThere) CheckScreen();
    }

    protected override void OnChildrenChange() => CheckScreen();

    void CheckScreen() => (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.CT) as CTItem)
        ?.IsRunning(state == State.Running && !slide.IsRunning && !IsNull());
}
