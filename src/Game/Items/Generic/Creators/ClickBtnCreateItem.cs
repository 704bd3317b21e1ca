namespace Brambletown.Game;

/// <summary>A holder with a button. Once its product has been taken, the next touch anywhere on it brings another.</summary>
[Needs("Model/Btn")]
public class ClickBtnCreateItem : FillingHolderItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Button("Btn"));
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        CreateItem(needSort: true);
    }
}
