namespace Brambletown.Game;

/// <summary>
/// A cash machine that takes notes and shows how much money is in it, while there is some. <c>scriptParams</c> is what a note is
/// worth.
/// </summary>
[ScriptType(ItemScriptTypeConst.ATM_C), Needs("Model/Full/Num/0", "Model/Full/Num/3")]
public class ATMCItem : ATMBItem
{
    Digits? digits;
    int parVal;

    protected override void CheckState()
    {
        base.CheckState();
        if (digits == null)
        {
            digits = DigitsOn("Full/Num");
            parVal = Params.Int(or: 0);
        }
        digits.ShowFirst((itemData.createAmount + childItems.Count - archiveData.createIndexs.Count) * parVal);
    }
}
