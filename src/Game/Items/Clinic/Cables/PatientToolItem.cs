namespace Brambletown.Game;

/// <summary>
/// What a patient wears on a cable: it stays on whoever it is put on. For as long as it does, the monitor runs that its first
/// <c>parmsVal</c> names.
/// </summary>
public abstract class PatientToolItem : LinkRopeItem
{
    protected bool IsOnPatient => parentItem is CharacterItem;

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (IsOnPatient) SetECGRunning(true);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        SetECGRunning(false);
    }

    void SetECGRunning(bool val) => Partner<ECGItem>(Params.KeyAt(0).Text(or: ""))?.IsRunning(val);
}
