namespace Brambletown.Game;

/// <summary>
/// Whoever steps on it switches another item on: a light, or a scanner that shows their face. "scriptParams" has the kind of
/// that item and its id.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLACE_CHARACTER_CLR_OTHER)]
public class PlaceCharacterClrOtherItem : RiddenItem
{
    public enum ClrItemType { CLICK_SHOW, FACE_SCANNER, FACE_SCANNER_B }

    string? clrItemId;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Enum.IsDefined((ClrItemType)Params.Int(0))) clrItemId = Params.Text(1);
        else LogBadData("scriptParams should begin with 0, 1 or 2");
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState(needSound: false);
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored) => CheckState(needSound: !isRestored);

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        CheckState(needSound: false);
    }

    public void CheckState(bool needSound) => Partner<IRemoteTarget>(clrItemId)?.OnRemote(
        new(Remote.Occupy, this, IsOn: characters.Count > 0, Who: characters.FirstOrDefault(), IsQuiet: !needSound));
}
