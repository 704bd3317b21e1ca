namespace Brambletown.Game;

/// <summary>
/// A charging plug on a cable. It stays in a socket (an <see cref="IDPlatformItem"/>) whose parent also carries a car, and in a hand;
/// from anywhere else it glides back to its dock. While it feeds a car, the item that the key "charingId" names shows its "Charing".
/// </summary>
[ScriptType(ItemScriptTypeConst.EV_CHARGING_PILE)]
[ReadsBack(AttributeName.STRING_PARAM)]
public class EVChargingPileItem : HadRopeItem
{
    string charingId = "";

    public CarItem? targetCar { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        charingId = Params.Key("charingId").Whole;
    }

    public override void ResetState()
    {
        base.ResetState();
        InitPlaceItem(itemData.scriptParams, null);
        CheckCharingState();
    }

    public override void LateTick()
    {
        base.LateTick();
        UpdatePutBackAnim();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (targetCar != null || parentItem is CharacterItem) needBack = false;
        else PutBackPlaceItem();
    }

    public override bool CanPack() => false;

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckCharingState();
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        Feed(null);
    }

    public void CheckCharingState() => Feed((parentItem as IDPlatformItem)?.parentItem?.childItems.OfType<CarItem>().FirstOrDefault());

    void Feed(CarItem? car)
    {
        targetCar?.isCharing = false;
        targetCar = car;
        car?.isCharing = true;
        SetCharingState(car != null);
    }

    public void SetCharingState(bool ischaring) => Partner<BaseItem>(charingId)?.model?.Find("Charing").SetObjectActive(ischaring);
}
