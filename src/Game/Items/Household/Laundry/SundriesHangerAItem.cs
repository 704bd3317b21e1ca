namespace Brambletown.Game;

/// <summary>A peg for what is small enough, but never for a baby's suit.</summary>
[ScriptType(ItemScriptTypeConst.SUNDRIES_HANGER_A)]
public class SundriesHangerAItem : LimitSizeItem
{
    public override bool CanAttatchItem(BaseItem? item) => item?.IsScriptType(ItemScriptTypeConst.BABY_CLOTHING) == false && base.CanAttatchItem(item);
}
