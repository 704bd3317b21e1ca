namespace Brambletown.Game;

/// <summary>A heap of earth in which a <see cref="GrowPlantItem"/> can grow.</summary>
[ScriptType(ItemScriptTypeConst.MOUND)]
public class MoundItem : BaseItem;
