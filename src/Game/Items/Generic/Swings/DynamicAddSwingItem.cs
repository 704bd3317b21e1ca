namespace Brambletown.Game;

/// <summary>
/// The children of "Anima" sway now and then as in a draught, each in its own time. "scriptParams" has their degrees to each side,
/// and the shortest and the longest rest in seconds, of which only the longest counts.
/// </summary>
[ScriptType(ItemScriptTypeConst.DYNAMIC_ADD_SWING)]
[Needs("Model/Anima")]
public class DynamicAddSwingItem : BaseItem
{
    const float SwingsPerSecond = 0.1f, LatestStart = 3.14f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var (range, shortestRest, longestRest) = (Params.Int(0), Params.Int(1), Params.Int(2));
        foreach (var part in Child("Anima").GetChildren())
            part.AddComponent<SwingObjectB>(swing =>
            {
                (swing.speed, swing.range, swing.minInterval, swing.maxInterval) = (SwingsPerSecond, range, shortestRest, longestRest);
                (swing.isInitRandomAnimTimer, swing.maxRandomAnimVal) = (true, LatestStart);
            });
    }
}
