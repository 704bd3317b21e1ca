/*
 * Both knobs go through Turn, which steps the number and spins the knob, and Show keeps it in
 * range and in the saved state.
 */
namespace Brambletown.Game;

/// <summary>Two knobs raise and lower a number by ten, between 30 and 99. Each tap gives its knob a quarter turn.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER_C), Saves(AttributeName.STATE)]
[Needs("Model/Num/0", "Model/Num/1", "Model/AddBtn/Pivot", "Model/SubBtn/Pivot")]
public class ClickNumChangerCItem : BaseItem
{
    const int Least = 30, Most = 99, AtFirst = 40, Step = 10;
    const float TurnTime = 0.5f, TurnAngle = -90;

    Digits digits = null!;
    Tween? turn;

    public int curNum => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        OnTap("AddBtn", () => Turn(Child("AddBtn/Pivot"), Step));
        OnTap("SubBtn", () => Turn(Child("SubBtn/Pivot"), -Step));
        Show(data.state >= 1 ? data.state : AtFirst);
    }

    void Turn(Node knob, int by)
    {
        // The two knobs share this tween, so while one turns, taps on either do nothing.
        if (turn is { IsRunning: true }) return;
        Show(curNum + by);
        turn = Tween.Turn(knob, TurnAngle, TurnTime, ease: Ease.Linear);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>
    /// The limits cut a step short, which shifts the later ones: 90 goes up to 99, then down to 89.
    /// </summary>
    void Show(int number) => digits.Show(archiveData.state = Math.Clamp(number, Least, Most));
}
