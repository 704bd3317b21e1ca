namespace Brambletown.Game;

/// <summary>A pot in which a <see cref="GrowPlantItem"/> can grow.</summary>
[ScriptType(ItemScriptTypeConst.FLOWERPOT)]
public class FlowerpotItem : BaseItem;
