namespace Brambletown.Game;

/// <summary>A suitcase: on the outside of the shut one there is also "CloseState", such as its handle.</summary>
[ScriptType(ItemScriptTypeConst.SUITCASE), Needs("Model/CloseState")]
public class SuitcaseItem : HandCaseItem
{
    protected override void ShowState()
    {
        base.ShowState();
        Child("CloseState").Active = IsShut;
    }
}
