namespace Brambletown.Game;

/// <summary>Several fans in one: whatever has "Fan" in its name turns, also what is hidden.</summary>
[ScriptType(ItemScriptTypeConst.FAN_C)]
public class FanCItem : BladedFanItem
{
    protected override IEnumerable<Node> FindBlades() =>
        Child("").GetTree().Where(node => node.Name.Contains("Fan", StringComparison.Ordinal));
}
