namespace Brambletown.Game;

/// <summary>
/// A ticket machine: each tap prints a ticket. While it has some left the item "s122mask35" is seen in it, and "Empty" once they
/// are all out.
/// </summary>
[ScriptType(ItemScriptTypeConst.AUTOMATIC_TICKET), Needs("Model/Btn/Up", "Model/Btn/Down", "Model/Empty")]
public class AutomaticTicketItem : SelfServiceItem
{
    const string ContentItemId = "s122mask35";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(model?.Find("Btn"));
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        CreateItem();
    }

    protected override void OnProductsChange() => SetState();

    public void CreateItem()
    {
        if (Serve())
        {
            Sound(AudioConst.EXPLODE_2);
            Sound(AudioConst.DI);
        }
        else Sound(AudioConst.ERROR);
    }

    public void SetState()
    {
        Partner<BaseItem>(ContentItemId)?.SetVisible(IsBelowLimit);
        Child("Empty").Active = !IsBelowLimit;
    }
}
