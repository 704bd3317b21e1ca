namespace Brambletown.Game;

/// <summary>A dispenser with two choices: a tap on the display "Num" changes the choice, and "Btn" drops what is chosen.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_J)]
[Needs("Model/Btn", "Model/Num")]
public class ItemCreatorJtem : DispenserItem
{
    const int Choices = 2;

    Node numTrans = null!;

    public int curIndex { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (itemData.createIds is not { Length: >= Choices }) LogBadData("createIds should name two items");
        numTrans = Child("Num");
        OnTap(numTrans, ChooseNext);
        OnTap("Btn", CreateItem);
        ShowsPress("Btn");
    }

    public void SetState(int val) => ShowOnly(numTrans, curIndex = val < Choices ? val : 0);

    public void CreateItem() => Dispense(itemData.createIds?.ElementAtOrDefault(curIndex));

    void ChooseNext()
    {
        SetState(curIndex + 1);
        Sound(AudioConst.BTN_1);
    }
}
