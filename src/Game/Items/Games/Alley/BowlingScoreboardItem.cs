namespace Brambletown.Game;

/// <summary>The board over two bowling lanes: five rounds and their total for each. A tap begins a new game where no ball rolls.</summary>
[ScriptType(ItemScriptTypeConst.BOWLING_SCOREBOARD_ITEM), Saves(AttributeName.STRING_PARAM)]
[Needs("Model/Btn", "Model/Score1", "Model/Score2")]
public class BowlingScoreboardItem : BaseItem
{
    const int Rounds = BowlingMasterItem.Rounds;

    static readonly string[] laneIds = ["s109bowlingmaster1", "s109bowlingmaster2"];

    /// <summary>For each lane its rounds, and last their total.</summary>
    readonly int[][] scores = [new int[Rounds + 1], new int[Rounds + 1]];
    Digits[][] slots = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("Btn"));
        slots = [SlotsOf("Score1"), SlotsOf("Score2")];
        foreach (var (row, saved) in scores.Zip((data.stringParam ?? "").Split('|')))
            foreach (var (at, text) in saved.Split(',').Take(row.Length).Index()) row[at] = int.TryParse(text, out var score) ? score : 0;
        UpdateScoreInScene();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        for (var row = 0; row < laneIds.Length; row++)
            if (Partner<BowlingMasterItem>(laneIds[row])?.ResetRound() ?? true) ResetScore(row + 1);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Writes a round's score. The row <c>type</c> and the round <c>index</c> count from 1.</summary>
    public void UpdateScoreValue(int type, int index, int value)
    {
        var row = RowOf(type);
        row[index - 1] = value;
        row[Rounds] = row.Take(Rounds).Sum();
        UpdateScoreInScene();
    }

    public void ResetScore(int type)
    {
        Array.Clear(RowOf(type));
        UpdateScoreInScene();
    }

    int[] RowOf(int type) => scores[CheckedIndex(type - 1, scores.Length)];

    Digits[] SlotsOf(string path) => [.. Child(path).GetChildren().Take(Rounds + 1).Select(DigitsOn)];

    void UpdateScoreInScene()
    {
        for (var row = 0; row < slots.Length; row++)
            for (var at = 0; at < slots[row].Length; at++) slots[row][at].Show(Math.Clamp(scores[row][at], 0, 9999));
        archiveData.stringParam = string.Join('|', scores.Select(row => string.Join(',', row)));
    }
}
