namespace Brambletown.Game;

/// <summary>A calculator: whatever a tap works out, the result is short one time and seven digits long the next.</summary>
[ScriptType(ItemScriptTypeConst.CALCULATOR), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0")]
public class CalculatorItem : BaseItem
{
    const int Longest = 7;

    Digits numTrans = null!;

    public int num => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        numTrans = DigitsOn("Num");
        StaysReadable(Child("Num"));
        SetNum(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // The length comes first, or nearly all results would be long.
        SetNum(Chance.Range(0, (int)Math.Pow(10, Chance.Range(1, Longest + 1))));
        Sound(AudioConst.BTN_1);
    }

    public void SetNum(int value) => numTrans.Show(archiveData.state = value, hideZeros: true);
}
