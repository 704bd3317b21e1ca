namespace Brambletown.Game;

/// <summary>A fan with one set of blades, "Fan".</summary>
[ScriptType(ItemScriptTypeConst.FAN), Needs("Model/Fan")]
public class FanItem : BladedFanItem
{
    protected override IEnumerable<Node> FindBlades() => [Child("Fan")];
}
