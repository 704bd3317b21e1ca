namespace Brambletown.Game;

/// <summary>A dispenser: each tap drops one of its products from "CreatePoint", until as many exist as its row allows.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/CreatePoint")]
public class ItemCreatorItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(model?.Find("Btn"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Make(at: "CreatePoint") is not { } product)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        product.DropDown(DropPoint);
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
        if (itemData.effect == "") return;
        Sound(AudioConst.EXPLODE);
        Effect(itemData.effect, product.GetPosition(), seconds: 1, up: 0.4f);
        Effect(EffectConst.BLINK_1, product.GetPosition(), seconds: 3, up: 0.4f);
    }
}
