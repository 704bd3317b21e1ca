namespace Brambletown.Game;

/// <summary>
/// A carrier with a window. Shut, it still shows what is in it and takes more, but gives nothing out. "OpenMask" goes with "Open",
/// and "Front/CloseMask" with "Close".
/// </summary>
[ScriptType(ItemScriptTypeConst.SUITCASE_C), Needs("Model/Open", "Model/Close", "Model/OpenMask", "Model/Front/CloseMask")]
public class SuitcaseCItem : CaseItem
{
    /// <summary>A cupboard that opens around it doesn't open the carrier.</summary>
    public override void SetChildsColliderEnabled(bool val) => base.SetChildsColliderEnabled(val && !IsShut);

    protected override void ShowState()
    {
        ShowLook();
        ShowEither(IsShut, Child("Front/CloseMask"), Child("OpenMask"));
        SetChildsColliderEnabled(!IsShutIn);
    }
}
