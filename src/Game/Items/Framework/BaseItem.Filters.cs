namespace Brambletown.Game;

// What may be done with the item.
public partial class BaseItem
{
    /// <summary>Decorations stay where they are, except while the house is being furnished.</summary>
    public virtual bool CanDrag() => IsDIY || itemData.diyModelDrag ? isDIYModel : canDrag;

    public virtual bool CanTouch() => CanDrag() || itemData.canTouch;

    public virtual bool CanEat() => itemData.canEat;

    public virtual bool CanBurn() => itemData.canBurn;

    public virtual bool CanPack()
    {
        foreach (var child in childItems)
            if (!child.CanPack()) return false;
        return true;
    }

    /// <summary>It may be thrown away, with everything on it.</summary>
    public bool CanDestory()
    {
        if (!itemData.canDestroy || IsDIY) return false;
        foreach (var child in childItems)
            if (!child.CanDestory()) return false;
        return true;
    }

    public virtual bool CanCreateItem() => archiveData.createIndexs.Count < itemData.createAmount;

    public virtual bool CanHoldInHand() => itemData.canHold && !ChildsContainCharacter();

    public virtual bool CanPlaceInHead() => itemData.canPutHead;

    public virtual bool CanPlaceInFace() => itemData.canPutFace;

    public virtual bool CanPlaceInBody() => itemData.canPutBody || itemData.canPutChildBody;

    public virtual bool CanPlaceInHand() => itemData.canPutHand;

    public virtual bool CanPlaceInLeg() => itemData.canPutLeg;

    public virtual bool CanPlaceOnLeg(BaseItem owner) => true;

    /// <summary>Water has a way of its own to take things.</summary>
    public virtual bool CanPlaceOnItem(BaseItem platform)
    {
        if (platform.IsScriptType(ItemScriptTypeConst.WATER) || ContainsChild(platform)) return false;
        if (!platform.CanPlaceCharacter() && ChildsContainCharacter()) return false;
        return platform.itemData.placeAmount == 0 || platform.childItems.Count < platform.itemData.placeAmount;
    }
}
