namespace Brambletown.Game;

/// <summary>A pump: a tap dips its button, and a product pops up at "CreatPoint", where it waits to be taken.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_F)]
[Needs("Model/FrontMask/Btn", "Model/CreatPoint")]
public class ItemCreatorFItem : SupplyItem
{
    const float BTN_MIN_Y = -0.388f, BTN_MAX_Y = -0.3f, Speed = 0.7f, TravelTime = (BTN_MAX_Y - BTN_MIN_Y) / Speed;

    Node btnTrans = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnTrans = Child("FrontMask/Btn");
    }

    /// <summary>Without the base: it has no tap sound of its row, and doesn't pack itself.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        DipButton();
        if (itemData.createIds == null) return;
        Sound(CanCreate() ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (!CanCreate() || TakeFromSupply(Child("CreatPoint").Position.XY) is not { } product) return;
        product.depthSystem.SortBaseNode();
        Sound(AudioConst.EXPLODE);
        product.ShowMagic(smokeHeight: 0.5f, blinkHeight: 0.5f);
    }

    void DipButton()
    {
        Tween.StopAll(btnTrans);
        btnTrans.SetLocalY(BTN_MAX_Y);
        Tween.LocalY(btnTrans, BTN_MIN_Y, TravelTime, ease: Ease.Linear,
            onComplete: () => Tween.LocalY(btnTrans, BTN_MAX_Y, TravelTime, ease: Ease.Linear));
    }
}
