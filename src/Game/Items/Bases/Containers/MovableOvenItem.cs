namespace Brambletown.Game;

/// <summary>A toy oven, which can be carried while it bakes.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_OVEN), Needs("Model/Open", "Model/Close")]
public class MovableOvenItem : OvenItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        MakeMovable();
    }
}
