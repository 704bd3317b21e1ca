namespace Brambletown.Game;

/// <summary>Four buttons, one for each backdrop of the <see cref="HangItemItem"/> that "scriptParams" names. Without that they are stuck.</summary>
[ScriptType(ItemScriptTypeConst.HANG_ITEM_BTN), Needs("Model/Btn1", "Model/Btn2", "Model/Btn3", "Model/Btn4")]
public class HangItemBtnItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        foreach (var index in Enumerable.Range(0, HangItemItem.Pieces))
        {
            var btn = Child("Btn" + (index + 1));
            OnPress(btn, () => Choose(btn, index), onRelease: () => btn.SetBtnState(false));
        }
    }

    void Choose(Node btn, int index)
    {
        if (Partner<HangItemItem>(itemData.scriptParams) is not { } hangItem) return;
        btn.SetBtnState(true);
        hangItem.ChangeItem(index);
        Sound(AudioConst.BTN_1);
    }
}
