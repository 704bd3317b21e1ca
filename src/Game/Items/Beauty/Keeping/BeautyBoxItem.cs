namespace Brambletown.Game;

/// <summary>A beauty case, which stands open at first: a tap shuts it over its brushes, and the next one shows them again.</summary>
[ScriptType(ItemScriptTypeConst.BEAUTY_BOX)]
public class BeautyBoxItem : HandCaseItem
{
    protected override bool BeginsOpen => true;
}
