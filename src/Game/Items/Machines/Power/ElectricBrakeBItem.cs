namespace Brambletown.Game;

/// <summary>A power switch for all plain lamps of the place, and for the sushi belts whose panels "scriptParams" lists.</summary>
[ScriptType(ItemScriptTypeConst.ELETRIC_BRAKE_B), Needs("Model/Open", "Model/Close")]
public class ElectricBrakeBItem : PowerSwitchItem
{
    string[] targetIds = [];

    protected override string[]? SwitchSounds => null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetIds = Params.Texts();
    }

    protected override void Supply(bool power)
    {
        foreach (var lamp in Scene.Instance.GetItemsByScriptType(ItemScriptTypeConst.LAMP)) (lamp as LampItem)?.HadEletric(power);
        foreach (var panel in Partners<SushiOrbitDisplayerItem>(targetIds)) panel.HadEletric(power);
    }
}
