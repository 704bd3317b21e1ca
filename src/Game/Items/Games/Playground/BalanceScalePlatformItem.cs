namespace Brambletown.Game;

/// <summary>A pan of the scales.</summary>
[ScriptType(ItemScriptTypeConst.BALANCE_SCALE_PLATFORM)]
public class BalanceScalePlatformItem : PanItem;
