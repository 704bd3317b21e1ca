namespace Brambletown.Game;

// What the item lets others do: stand on it, sit or lie on it, be put on it or thrown into it.
public partial class BaseItem
{
    /// <summary>
    /// The first question to a platform's owner when an item falls, also for water and cots. False lets the item fall past.
    /// </summary>
    public virtual bool CanAttatchItem(BaseItem? item) =>
        item != null && !IsWornUpsideDown && (!itemData.onlyAboveCanPlace || item.GetPosition().Y > GetPosition().Y);

    /// <summary>Asked of a platform's owner once there is room for a falling item. True if it takes such items at all.</summary>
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

    /// <summary>
    /// True if people may stand here. Asked before an item that carries somebody is put here, and before somebody steps on what
    /// stands here.
    /// </summary>
    public virtual bool CanPlaceCharacter()
    {
        if (itemData.canPlaceTypes == null) return false;
        foreach (var type in itemData.canPlaceTypes)
            if (type is PlaceTypeConst.CHARACTER or PlaceTypeConst.GROUND or PlaceTypeConst.ALL) return true;
        return false;
    }

    /// <summary>
    /// Asked of the owner before an item comes to rest on its surface, in its water or in its cot. False if there is no room.
    /// </summary>
    public virtual bool CanPlaceOnPlatform(BaseItem? item) => item != null;

    /// <summary>Asked of the owner before an item is stood on its point (<c>placeAttachType</c> 1). False if there is no room.</summary>
    public virtual bool CanPlaceOnPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlacePoint);

    /// <summary>
    /// Answers for all three kinds of point: true while it is empty, or fewer than the row's <c>placeAmount</c> are attached
    /// that way.
    /// </summary>
    public virtual bool CanPlaceOnPoint(AttachType attachType)
    {
        var taken = CountChilds(attachType);
        return taken == 0 || taken < itemData.placeAmount;
    }

    /// <summary>Asked of the owner before an item is hung from its point (<c>placeAttachType</c> 2). False if there is no room.</summary>
    public virtual bool CanPlaceOnUpperPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlaceUpperPoint);

    /// <summary>Asked of the owner before an item is centred on its point (<c>placeAttachType</c> 3). False if there is no room.</summary>
    public virtual bool CanPlaceOnCenterPoint(BaseItem item) => CanPlaceOnPoint(AttachType.PlaceCenterPoint);

    /// <summary>Whoever is put on it rides off at once, and so can't vanish behind others who stand there.</summary>
    private protected virtual bool TakesAway => false;

    /// <summary>Asked of a seat when a dragged person's legs touch it, and again at the drop. True lets them sit down.</summary>
    public virtual bool CanSit(BaseItem item)
    {
        if (!itemData.canSit) return false;
        // A lap is for children.
        if (item.IsScriptType(ItemScriptTypeConst.CHARACTER) && item.IsAdult() && ParentIsCharacter()) return false;
        return itemData.sitType == ItemData.SIT_TYPE.Platform || CountChilds(AttachType.Sit) == 0;
    }

    /// <summary>Asked of a bed when a person is dropped over it. True lets them lie down.</summary>
    public virtual bool CanLie(BaseItem item)
    {
        if (itemData.lieType == 0) return false;
        foreach (var child in childItems)
            if (child.attachType is AttachType.LieLeft or AttachType.LieRight or AttachType.LieCenter or AttachType.LieCenterB) return false;
        return true;
    }

    /// <summary>
    /// Asked of a platform's owner when a baby falls onto it. True lays the baby down; otherwise it is placed like any item.
    /// </summary>
    public virtual bool CanBabyLie(BaseItem item) => itemData.babyLieType != 0;

    /// <summary>Asked of a mouth's owner when food is dragged to it, and at the drop. True means that it eats now.</summary>
    public virtual bool CanEatThings() => false;

    /// <summary>
    /// Asked of a head's owner when that item is dropped there. True offers the item to the slot, which may still refuse.
    /// </summary>
    public virtual bool CanPutHead(BaseItem item) => false;

    /// <summary>As <see cref="CanPutHead"/>, for the face.</summary>
    public virtual bool CanPutFace(BaseItem item) => false;

    /// <summary>As <see cref="CanPutHead"/>, for the body.</summary>
    public virtual bool CanPutBody(BaseItem item) => false;

    /// <summary>As <see cref="CanPutHead"/>, for what is worn on a hand. Not asked for what is held.</summary>
    public virtual bool CanPutHand(BaseItem item) => false;

    /// <summary>As <see cref="CanPutHead"/>, for a leg.</summary>
    public virtual bool CanPutLeg(BaseItem item) => false;

    /// <summary>
    /// Asked of every item that a dropped one touches, if that may be thrown away. True makes this the bin that swallows it.
    /// </summary>
    /// <param name="item">What would be thrown away.</param>
    /// <param name="collType">How they touch: 0 at the bin itself, 1 at its mouth.</param>
    public virtual bool CanDestroyItem(BaseItem item, int collType) => false;

    internal int CountChilds(AttachType attachType)
    {
        var count = 0;
        foreach (var child in childItems)
            if (child.attachType == attachType) count++;
        return count;
    }
}
