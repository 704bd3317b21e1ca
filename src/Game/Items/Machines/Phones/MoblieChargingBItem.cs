namespace Brambletown.Game;

/// <summary>A charger for all phones. One without a sign for it keeps its screen.</summary>
[ScriptType(ItemScriptTypeConst.MOBLIE_CHARGING_B)]
public class MoblieChargingBItem : PhoneChargerItem
{
    protected override bool IsPhone(BaseItem item) => item.IsType(ItemTypeConst.PHONE);

    protected override void SetSate(BaseItem curMoblie, bool ischarging)
    {
        if (curMoblie.model?.Find("Charging") != null) base.SetSate(curMoblie, ischarging);
    }
}
