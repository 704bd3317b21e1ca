namespace Brambletown.Game;

/// <summary>
/// Whose turn is it? Each tap calls the next number, and after the last one the first. <c>scriptParams</c> are these two; 1 to 10
/// if it is empty.
/// </summary>
[ScriptType(ItemScriptTypeConst.CALL_NUMBER_MACHINE), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Num/0", "Model/Num/1")]
public class CallNumberMachineItem : BaseItem
{
    int MIN_NUM = 1, MAX_NUM = 10;
    Digits digits = null!;

    public int num => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        if (!Params.IsEmpty) (MIN_NUM, MAX_NUM) = (Params.Int(0, or: MIN_NUM), Params.Int(1, or: MAX_NUM));
        InitNumber(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        InitNumber(num + 1);
        Sound(AudioConst.BTN_1);
    }

    public void InitNumber(int number)
    {
        archiveData.state = number < MIN_NUM || number > MAX_NUM ? MIN_NUM : number;
        // Of a number with three places the first two are seen.
        digits.ShowFromLeft($"{num:00}");
    }
}
