namespace Brambletown.Game;

/// <summary>A chair of a <see cref="GameMachine3AItem"/>. Its 0,0 is the top of its chains.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_3_B), Needs("Model/Front", "Model/BackMask", "Model/SitPoint")]
public class GameMachine3BItem() : HangingSeatItem(stageCount: 2, shakeX: 0.01f, backName: "BackMask");
