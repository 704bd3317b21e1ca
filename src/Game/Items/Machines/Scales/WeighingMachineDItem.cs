namespace Brambletown.Game;

/// <summary>Scales with a dial of any width. <c>scriptParams</c>: the full weight and, after a comma, the needle's largest angle.</summary>
[ScriptType(ItemScriptTypeConst.WEIGHING_MACHINE_D)]
public class WeighingMachineDItem : WeighingMachineCItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        maxAngle = Params.Number(1, or: maxAngle);
    }
}
