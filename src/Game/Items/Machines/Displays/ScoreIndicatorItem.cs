namespace Brambletown.Game;

/// <summary>
/// Two scores, each of which a tap raises by one; after 99 comes 0. With "Num0" it also has the number of the game, 1 to 9: a tap
/// on that begins the next one. Numbers below ten show a 0 before them if <c>scriptParams</c> is 1.
/// </summary>
[ScriptType(ItemScriptTypeConst.SCORE_INDICATOR)]
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2, AlwaysState = true)]
[Needs("Model/Num1/0", "Model/Num1/1", "Model/Num2/0", "Model/Num2/1")]
public class ScoreIndicatorItem : BaseItem
{
    const int Games = 9, Scores = 100;

    Digits? num0Trans;
    Digits num1Trans = null!, num2Trans = null!;
    bool isShowZero;

    /// <summary>The game, counted from 0.</summary>
    public int num0 => archiveData.state;

    public int num1 => archiveData.intParam1;

    public int num2 => archiveData.intParam2;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        isShowZero = Params.Whole == "1";
        if (model?.Find("Num0") is { } game)
        {
            num0Trans = DigitsOn(game);
            OnTap(game, NextGame);
        }
        (num1Trans, num2Trans) = (DigitsOn("Num1"), DigitsOn("Num2"));
        OnTap("Num1", () => SetNum1(num1 + 1));
        OnTap("Num2", () => SetNum2(num2 + 1));
        SetNum0(num0);
        SetNum1(num1);
        SetNum2(num2);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (ButtonAt(touchEventData) != null) Sound(AudioConst.BTN_1);
    }

    public void SetNum0(int value)
    {
        archiveData.state = value is >= 0 and < Games ? value : 0;
        num0Trans?.Show(num0 + 1, hideZeros: !isShowZero);
    }

    public void SetNum1(int value) => num1Trans.Show(archiveData.intParam1 = Counted(value), hideZeros: !isShowZero);

    public void SetNum2(int value) => num2Trans.Show(archiveData.intParam2 = Counted(value), hideZeros: !isShowZero);

    static int Counted(int value) => value is >= 0 and < Scores ? value : 0;

    void NextGame()
    {
        SetNum0(num0 + 1);
        SetNum1(0);
        SetNum2(0);
    }
}
