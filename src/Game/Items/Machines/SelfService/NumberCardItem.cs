namespace Brambletown.Game;

/// <summary>A card with the number that a machine has given it, from 01 to 99.</summary>
[ScriptType(ItemScriptTypeConst.NUMBER_CARD), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0", "Model/Num/1")]
public class NumberCardItem : BaseItem
{
    const int MaxNumber = 99;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        StaysReadable(Child("Num"));
        InitNumber(data.state);
    }

    public int GetNum() => archiveData.state;

    /// <summary>Any other number changes nothing.</summary>
    public void InitNumber(int number)
    {
        if (number is < 1 or > MaxNumber) return;
        archiveData.state = number;
        DigitsOn("Num").Show(number);
    }
}
