namespace Brambletown.Game;

/// <summary>A darts board, which adds up what sticks in it: the nearer to "CentrePoint", the more.</summary>
[ScriptType(ItemScriptTypeConst.DARTS_MACHINE), Needs("Model/CentrePoint", "Model/Num")]
public class DartsMachineItem : BaseItem
{
    const float BullsEye = 0.05f, RingWidth = 0.06f, Rim = 0.54f;

    Node centrePoint = null!;
    Digits digits = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (centrePoint, digits) = (Child("CentrePoint"), DigitsOn("Num"));
        UpdateScore();
    }

    protected override void OnChildrenChange() => UpdateScore();

    /// <summary>What a dart counts at this distance from the centre.</summary>
    public static int ScoreAt(float distance) => distance switch
    {
        <= BullsEye => 1000,
        <= Rim => 100 * (int)MathF.Ceiling(9 - (distance - BullsEye) / RingWidth),
        _ => 0,
    };

    void UpdateScore()
    {
        var score = 0;
        foreach (var dart in childItems) score += ScoreAt(Vector2.Distance(centrePoint.Position.XY, dart.RestingPosition));
        digits.Show(score, hideZeros: true);
    }
}
