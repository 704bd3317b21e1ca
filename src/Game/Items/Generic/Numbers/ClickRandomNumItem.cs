namespace Brambletown.Game;

/// <summary>Each tap shows a number by chance, on all of its places, which are nine at most. Only a new one shows nought.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_RANDOM_NUM), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0")]
public class ClickRandomNumItem : BaseItem
{
    const int MIN_NUM = 1;

    Digits digits = null!;

    public int num => archiveData.state;

    /// <summary>The first number that doesn't fit.</summary>
    int MAX_NUM => (int)Math.Pow(10, Math.Clamp(digits.Count, 1, 9));

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        StaysReadable(Child("Num"));
        SetNum(data.state);
    }

    public void SetNum(int val) => digits.Show(archiveData.state = Math.Clamp(val, MIN_NUM - 1, MAX_NUM - 1));

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetNum(Chance.Range(MIN_NUM, MAX_NUM));
        Sound(AudioConst.BTN_1);
    }
}
