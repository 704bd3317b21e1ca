namespace Brambletown.Game;

/// <summary>A sign with one digit, which each touch raises by one; after 9 comes 0.</summary>
[Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num")]
public class SingleNumItem : BaseItem
{
    Digits digits = null!;

    public int curNum => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        SetNumber(data.state);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        SetNumber(curNum + 1);
        Sound(AudioConst.BTN_1);
    }

    public void SetNumber(int digit) => digits.Show(archiveData.state = digit is >= 0 and < 10 ? digit : 0);
}
