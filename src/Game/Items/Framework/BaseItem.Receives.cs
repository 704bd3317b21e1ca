namespace Brambletown.Game;

// What the item lets others do: stand on it, sit or lie on it, be put on it or thrown into it.
public partial class BaseItem
{
    public virtual bool CanAttatchItem(BaseItem? item) =>
        item != null && (!itemData.onlyAboveCanPlace || item.GetPosition().Y > GetPosition().Y);

    /// <summary>Whether it takes such things at all.</summary>
    public virtual bool CanPlaceItem(BaseItem? item)
    {
        if (item == null || itemData.canPlaceTypes == null) return false;
        var isPerson = item.IsScriptType(ItemScriptTypeConst.CHARACTER);
        foreach (var type in itemData.canPlaceTypes)
        {
            var fits = type switch
            {
                PlaceTypeConst.GROUND or PlaceTypeConst.ALL => true,
                PlaceTypeConst.PLACE_TYPE_A => !isPerson,
                PlaceTypeConst.CHARACTER => isPerson,
                PlaceTypeConst.NULL => item.itemData.placeType != PlaceTypeConst.NULL,
                _ => type == item.itemData.placeType,
            };
            // Nobody stands on a thing that itself stands where people can't.
            if (fits) return !isPerson || !canDrag || ParentCanPlaceCharacter();
        }
        return false;
    }

    public virtual bool CanPlaceCharacter()
    {
        if (itemData.canPlaceTypes == null) return false;
        foreach (var type in itemData.canPlaceTypes)
            if (type is PlaceTypeConst.CHARACTER or PlaceTypeConst.GROUND or PlaceTypeConst.ALL) return true;
        return false;
    }

    public virtual bool CanPlaceOnPlatform(BaseItem? item) => item != null;

    public virtual bool CanPlaceOnPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlacePoint);

    public virtual bool CanPlaceOnPoint(AttachType attachType)
    {
        var taken = CountChilds(attachType);
        return taken == 0 || taken < itemData.placeAmount;
    }

    public virtual bool CanPlaceOnUpperPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlaceUpperPoint);

    public virtual bool CanPlaceOnCenterPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlaceCenterPoint);

    public virtual bool CanSit(BaseItem item)
    {
        if (!itemData.canSit) return false;
        // A lap is for children.
        if (item.IsScriptType(ItemScriptTypeConst.CHARACTER) && item.IsAdult() && ParentIsCharacter()) return false;
        return itemData.sitType == ItemData.SIT_TYPE.Platform || CountChilds(AttachType.Sit) == 0;
    }

    public virtual bool CanLie(BaseItem item)
    {
        if (itemData.lieType == 0) return false;
        foreach (var child in childItems)
            if (child.attachType is AttachType.LieLeft or AttachType.LieRight or AttachType.LieCenter or AttachType.LieCenterB) return false;
        return true;
    }

    public virtual bool CanBabyLie(BaseItem item) => itemData.babyLieType != 0;

    // Bodies and bins answer these.

    public virtual bool CanEatThings() => false;

    public virtual bool CanPutHead(BaseItem item) => false;

    public virtual bool CanPutFace(BaseItem item) => false;

    public virtual bool CanPutBody(BaseItem item) => false;

    public virtual bool CanPutHand(BaseItem item) => false;

    public virtual bool CanPutLeg(BaseItem item) => false;

    /// <param name="item">What would be thrown away.</param>
    /// <param name="collType">How they touch: 0 at the bin itself, 1 at its mouth.</param>
    public virtual bool CanDestroyItem(BaseItem item, int collType) => false;

    int CountChilds(AttachType attachType)
    {
        var count = 0;
        foreach (var child in childItems)
            if (child.attachType == attachType) count++;
        return count;
    }
}
