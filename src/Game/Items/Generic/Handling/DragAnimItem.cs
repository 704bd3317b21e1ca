namespace Brambletown.Game;

/// <summary>Juggling balls: switched on, they whirl ("Anim") while they are carried.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_ANIM)]
[Needs("Model/Anim")]
public class DragAnimItem() : InUseItem("Anim");
