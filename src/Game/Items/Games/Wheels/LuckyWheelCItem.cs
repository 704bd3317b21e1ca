namespace Brambletown.Game;

/// <summary>A prize wheel: it drops the prize of the sector that it stops on. At the limit it spins all the same.</summary>
[ScriptType(ItemScriptTypeConst.LUCKY_WHEEL_C), Needs("Model/Btn", "Model/CreatePoint")]
public class LuckyWheelCItem : DrivenWheelItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Button("Btn"));
        ReadSectors();
    }

    protected override void OnSpinEnd() => DeterminePrize(wheel);
}
