namespace Brambletown.Game;

/// <summary>A chair of a <see cref="GameMachine3AItem"/>. Its 0,0 is the top of its chains.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_3_B), Needs("Model/Front", "Model/BackMask", "Model/SitPoint")]
public class GameMachine3BItem() : HangingSeatItem(stageCount: 2)
{
    const float SHAKE_X = 0.01f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        seatParts = [Child("Front"), Child("BackMask"), Child("SitPoint")];
    }

    public void PlayShakeAnim(int direction) => Settle(direction * SHAKE_X);
}
