/*
 * Wires two rows of buttons to the base class, which runs the round and keeps the scores; a press
 * on a button's area becomes a hit for its row's player.
 */
namespace Brambletown.Game;

/// <summary>A pop-up game for two, each with a row of buttons: the children of "A" and of "B". "Btn" starts it.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_1), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1)]
[Needs("Model/Btn/Start", "Model/Btn/Pause", "Model/A", "Model/B", "Model/TimeA", "Model/TimeB", "Model/ScoreA", "Model/ScoreB")]
public class GameMachine1Item : PopUpGameItem
{
    /// <summary>
    /// Either row can be hit only above the middle of its travel, -0.075: (-0.3 + 0.15) / 2 or
    /// (-0.35 + 0.2) / 2.
    /// </summary>
    const float A_MIN_Y = -0.3f, A_MAX_Y = 0.15f, B_MIN_Y = -0.35f, B_MAX_Y = 0.2f;

    Node btn = null!;

    public int scoreA => archiveData.state;

    public int scoreB => archiveData.intParam1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        OnPress(btn = Child("Btn"), StartGame);
        // The base numbers players in the order they are added, so A must come first to match
        // player 0.
        AddPlayer(MakeRow("A", player: 0, A_MIN_Y, A_MAX_Y), "ScoreA", "TimeA");
        AddPlayer(MakeRow("B", player: 1, B_MIN_Y, B_MAX_Y), "ScoreB", "TimeB");
    }

    protected override void SetBtnState(bool isPause) => ShowEither(isPause, btn.Find("Start"), btn.Find("Pause"));

    /// <summary>
    /// Runs only while AddPlayer copies the targets; enumerating it again would register every
    /// press twice.
    /// </summary>
    IEnumerable<PopUpTarget> MakeRow(string row, int player, float minY, float maxY)
    {
        foreach (var area in Child(row).GetChildren())
        {
            var button = new GameMachine1BtnObject(Child($"{row}/{area.Name}/Anim"), minY, maxY);
            OnPress(area, () => Hit(player, button));
            yield return button;
        }
    }
}
