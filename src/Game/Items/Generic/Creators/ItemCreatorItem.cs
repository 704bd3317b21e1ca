namespace Brambletown.Game;

/// <summary>A dispenser: each tap drops one of its products from "CreatePoint", until as many exist as its row allows.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR)]
public class ItemCreatorItem : DispenserItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(model?.Find("Btn"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Dispense();
    }
}
