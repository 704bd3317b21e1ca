namespace Brambletown.Game;

/// <summary>
/// A till. Whenever its drawer opens it asks for another sum, and shut it shows 0000. With "NumFlip" in <c>scriptParams</c> the
/// digits can still be read on a till that is mirrored.
/// </summary>
[ScriptType(ItemScriptTypeConst.CASH_REGISTER), Needs("Model/Num/0", "Model/Num/3")]
public class CashRegisterItem : ClickAnimChangerItem
{
    const int Most = 9999;

    Digits? digits;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Has("NumFlip")) StaysReadable(Child("Num"));
    }

    public override void SetState(State val)
    {
        base.SetState(val);
        (digits ??= DigitsOn("Num")).Show(val == State.B ? Chance.Range(1, Most) : 0);
    }
}
