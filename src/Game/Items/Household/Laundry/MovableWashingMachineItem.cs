namespace Brambletown.Game;

/// <summary>A small washing machine, which can be carried while it washes.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_WASHING_MACHINE), Needs("Model/Open", "Model/Close")]
public class MovableWashingMachineItem : WashingMachineItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        MakeMovable();
    }
}
