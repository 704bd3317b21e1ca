namespace Brambletown.Game;

/// <summary>A trunk with the looks "Open" and "Close": what stands on its shelves is gone from sight with them.</summary>
[ScriptType(ItemScriptTypeConst.SUITCASE_B), Needs("Model/Open", "Model/Close")]
public class SuitcaseBItem : HidingCaseItem
{
    protected override void ShowState()
    {
        base.ShowState();
        ShowLook();
    }
}
