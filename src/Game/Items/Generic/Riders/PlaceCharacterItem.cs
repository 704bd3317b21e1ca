namespace Brambletown.Game;

/// <summary>
/// A cart to push somebody about in: its <see cref="Tyres"/> roll while it is dragged. With the parameter "t1" at "1" only
/// children may sit in it. A tap on the empty cart changes it, if its row has <c>changeIds</c>.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLACE_CHARACTER_ITEM)]
public class PlaceCharacterItem : RiddenItem
{
    public enum SpecifyType { None, Child }

    SpecifyType specifyType;
    Tyres tyres = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tyres = new(Child(""));
        specifyType = Params.Key("t1").Whole == "1" ? SpecifyType.Child : SpecifyType.None;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) tyres.Roll();
    }

    public override bool CanSit(BaseItem item) =>
        !(IsRider(item) && (IsOutOfReach || specifyType == SpecifyType.Child && !item.IsChild())) && base.CanSit(item);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeIfEmpty();
    }

    public override bool CanAttatchItem(BaseItem? item) => !(IsRider(item) && IsOutOfReach) && base.CanAttatchItem(item);
}
