namespace Brambletown.Game;

/// <summary>A box that gives a tissue at each tap. "Tissue" sticks out for as long as it has one.</summary>
[ScriptType(ItemScriptTypeConst.TISSUE_BOX_B), Needs("Model/Tissue", "Model/CreatePoint")]
public class TissueBoxBItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        CheckState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Make() is not { } tissue) return;
        tissue.DropDown((model?.Find("DropPoint") ?? Child("CreatePoint")).Position.XY);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, tissue.GetPosition(), seconds: 2, up: 0.4f, nearer: ZAxisConst.ITEM_GAP);
    }

    protected override void OnProductsChange() => CheckState();

    void CheckState() => Child("Tissue").Active = IsBelowLimit;
}
