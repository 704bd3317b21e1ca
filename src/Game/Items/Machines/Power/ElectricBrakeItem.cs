namespace Brambletown.Game;

/// <summary>A power switch for all plain and all shining lamps of the place, or only for those whose ids "scriptParams" lists.</summary>
[ScriptType(ItemScriptTypeConst.ELETRIC_BRAKE), Needs("Model/Open", "Model/Close")]
public class ElectricBrakeItem : PowerSwitchItem
{
    string[] targetLampIds = [];

    protected override string[]? SwitchSounds => itemData.quicklyClickSound;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetLampIds = Params.Texts();
    }

    protected override void Supply(bool power)
    {
        foreach (var lamp in Scene.Instance.GetItemsByScriptTypes(ItemScriptTypeConst.LAMP, ItemScriptTypeConst.LAMP_G))
            if (targetLampIds.Length == 0 || targetLampIds.Contains(lamp.itemData.id)) SetHadEletric(lamp, power);
    }

    public static void SetHadEletric(BaseItem? item, bool val)
    {
        if (item is LampItem or LampGItem) ((SwitchedLampItem)item).HadEletric(val);
    }
}
