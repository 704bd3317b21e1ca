namespace Brambletown.Game;

/// <summary>A blender's jug that never runs dry: a cup that is held to its spout gets the last juice at any time.</summary>
[ScriptType(ItemScriptTypeConst.JUICER_C)]
public class JuicerCItem : JuicerJugItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spout.waterOutlet.Node.Active = true;
    }

    protected override void OnStageChange() => UpdateWaterState();
}
