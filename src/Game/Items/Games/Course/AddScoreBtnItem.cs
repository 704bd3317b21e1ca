namespace Brambletown.Game;

/// <summary>
/// A buzzer of the obstacle course: a tap earns points while that runs. "scriptParams" has the points, and may go on with the
/// id of a <see cref="ClickPlayEfcBItem"/> that celebrates them. With -1 it is the finish, which earns nothing but flashes its
/// "Lamp" and sets off the fireworks, also while the course stands.
/// </summary>
[ScriptType(ItemScriptTypeConst.ADD_SCORE_BTN), Needs("Model/BtnUp", "Model/BtnDown")]
public class AddScoreBtnItem : BaseItem
{
    const int Finish = -1;
    const float LampTime = 12;
    const string FireworksId = "s83fireworks1";

    /// <summary>The course's start button, which sets this field.</summary>
    public ChangeStateBtnItem? manageItem;

    Node btnUpTrans = null!, btnDownTrans = null!;
    FrameAnimation? lampAnim;
    Glimpse lamp = null!;
    StateEnum gameState;
    string efcId = "";
    int score;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btnUpTrans, btnDownTrans) = (Child("BtnUp"), Child("BtnDown"));
        score = Params.Int(0);
        efcId = Params.Text(1, or: score == Finish ? FireworksId : "");
        if (score == Finish) lampAnim = Child<FrameAnimation>("Lamp");
        lamp = new(lampAnim?.Node);
        UpdateBtnState((BtnStateEnum)data.state);
    }

    public override void LateTick()
    {
        base.LateTick();
        lamp.Step();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        UpdateBtnState(BtnStateEnum.Down);
        Sound(AudioConst.BTN_1);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        UpdateBtnState(BtnStateEnum.Up);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (lampAnim != null)
        {
            lamp.Show(LampTime);
            lampAnim.GotoFrame(0);
            lampAnim.Play(isLoop: true);
            if (Celebrate()) PlayAudio(AudioConst.PASS_GAME_WIN_1, isLoop: false);
        }
        if (gameState != StateEnum.Open || score < 1) return;
        manageItem?.UpdateScore(score);
        Celebrate();
    }

    public void SetGameState(StateEnum state)
    {
        gameState = state;
        UpdateBtnState(score == Finish && state == StateEnum.Open ? BtnStateEnum.Down : BtnStateEnum.Up);
    }

    public void UpdateBtnState(BtnStateEnum state) => ShowEither(state == BtnStateEnum.Down, btnDownTrans, btnUpTrans);

    /// <summary>False without an effect item, and while that rests.</summary>
    bool Celebrate()
    {
        if (Partner<ClickPlayEfcBItem>(efcId) is not { } clickEfc || !clickEfc.CanPlayEfc()) return false;
        clickEfc.PlayEfc();
        return true;
    }
}
