namespace Brambletown.Game;

/// <summary>A seat of either seesaw.</summary>
[ScriptType(ItemScriptTypeConst.SEESAW_CHAIR)]
public class SeesawChairItem : PanItem;
