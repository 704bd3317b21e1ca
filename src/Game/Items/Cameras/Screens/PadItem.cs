namespace Brambletown.Game;

/// <summary>A tablet to carry about: each tap shows another picture. On its charger it shows "Charge" instead.</summary>
[ScriptType(ItemScriptTypeConst.PAD), Needs("Model/Charge", "Model/Mask")]
public class PadItem : PictureScreenItem
{
    public bool isCharge { get; private set; }

    protected override bool IsLit => !isCharge;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        UpdateChargeState();
    }

    protected override void OnParentChange(bool updatePosition)
    {
        base.OnParentChange(updatePosition);
        isCharge = parentItem?.itemData.type == ItemTypeConst.CHARGE;
        UpdateChargeState();
    }

    public void UpdateChargeState()
    {
        ShowEither(isCharge, Child("Charge"), Child("Mask"));
        ShowLight();
    }
}
