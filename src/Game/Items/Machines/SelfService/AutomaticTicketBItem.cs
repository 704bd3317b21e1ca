namespace Brambletown.Game;

/// <summary>
/// A ticket machine with a picture window: a tap there shows the next picture, and its button prints a ticket. Once all tickets
/// are out, "Empty" is seen instead of the pictures.
/// </summary>
[ScriptType(ItemScriptTypeConst.AUTOMATIC_TICKET_B), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Btn/Down", "Model/Pic", "Model/Empty")]
public class AutomaticTicketBItem : SelfServiceItem
{
    public int curPicIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsPress("Btn");
        OnTap("Btn", CreateItem);
        OnTap("Pic", ShowNext);
        SetPicShow(data.state);
        SetState();
    }

    protected override void OnProductsChange() => SetState();

    public void CreateItem()
    {
        Sound(Serve() ? AudioConst.EXPLODE_2 : AudioConst.ERROR);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>After the last picture comes the first one.</summary>
    public void SetPicShow(int index)
    {
        archiveData.state = index >= 0 && index < CountLooks(Child("Pic")) ? index : 0;
        ShowOnly(Child("Pic"), curPicIndex);
    }

    public void SetState() => ShowEither(IsBelowLimit, Child("Pic"), Child("Empty"));

    void ShowNext()
    {
        SetPicShow(curPicIndex + 1);
        Sound(AudioConst.BTN_1);
    }
}
