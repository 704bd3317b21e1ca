namespace Brambletown.Game;

/// <summary>A horse of a <see cref="GameMachine7AItem"/>. Its whole model bobs, so its pole is drawn beside that.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_7_B)]
public class GameMachine7BItem : AstrideItem
{
    public void SetModelY(float y) => model.SetLocalY(y);
}
