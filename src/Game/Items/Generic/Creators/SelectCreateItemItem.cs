namespace Brambletown.Game;

/// <summary>
/// A dispenser with a row of pictures. A tap on "Displayer" shows its next child, and a press on "BtnConfirm" drops the item
/// after which that child is named. The row lists them in <c>createIds</c> only so that they are loaded.
/// </summary>
[Saves(AttributeName.STATE)]
[Needs("Model/Displayer", "Model/BtnConfirm", "Model/CreatePoint")]
public class SelectCreateItemItem : BaseItem
{
    const float EffectHeight = 0.4f;

    Node displayer = null!;

    public int selectIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        OnTap(displayer, ShowNext);
        OnPress("BtnConfirm", Confirm);
        ShowsPress("BtnConfirm");
        SetDisplayerImage(CheckedIndex(data.state, displayer.ChildCount));
    }

    public void SetDisplayerImage(int index) => ShowOnly(displayer, archiveData.state = index < displayer.ChildCount ? index : 0);

    void ShowNext()
    {
        SetDisplayerImage(selectIndex + 1);
        Sound(AudioConst.BTN_1);
    }

    void Confirm()
    {
        if (!IsBelowLimit) Sound(AudioConst.ERROR);
        if (displayer.ChildCount == 0 || Make(at: "CreatePoint", displayer.Children[selectIndex].Name) is not { } product) return;
        product.DropDown(product.GetPosition().XY);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, product.GetPosition(), seconds: 2, up: EffectHeight);
        Effect(EffectConst.BLINK_1, GetPosition(), seconds: 3, up: EffectHeight);
    }
}
