namespace Brambletown.Game;

/// <summary>
/// A swing of a <see cref="GameMachine4AItem"/>. Its 0,0 is the top of the hanger. The seat stays upright: "Front", "BG" and
/// "SitPoint" turn back, so all three have their 0,0 at the hanger's lower end.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_4_B), Needs("Model/Front", "Model/BG", "Model/SitPoint")]
public class GameMachine4BItem() : HangingSeatItem(stageCount: 3, shakeX: 0.05f, backName: "BG")
{
    protected override void ShowAngle()
    {
        base.ShowAngle();
        foreach (var part in seatParts) part.SetLocalRotationZ(-curVal);
    }
}
