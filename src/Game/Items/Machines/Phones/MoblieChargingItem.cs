namespace Brambletown.Game;

/// <summary>A charger for the phones whose ids "scriptParams" lists.</summary>
[ScriptType(ItemScriptTypeConst.MOBLIE_CHARGING)]
public class MoblieChargingItem : PhoneChargerItem
{
    string[] ids = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = Params.Texts();
    }

    protected override bool IsPhone(BaseItem item) => ids.Contains(item.itemData.id);
}
