namespace Brambletown.Game;

// What may be done with the item.
public partial class BaseItem
{
    /// <summary>
    /// Asked at a press and throughout a drag. False leaves the finger to the view. Decorations can be dragged only while the
    /// house is being furnished.
    /// </summary>
    public virtual bool CanDrag() => IsDIY || itemData.diyModelDrag ? isDIYModel : canDrag;

    /// <summary>
    /// Asked at a press, nearest item first: the first to say true gets the finger. If none does, the nearest gets it all the
    /// same.
    /// </summary>
    public virtual bool CanTouch() => CanDrag() || itemData.canTouch;

    /// <summary>True where something of this item keeps a finger from all that it holds, such as a pane of glass.</summary>
    protected virtual bool CoversChildren(Vector2 point) => false;

    /// <summary>
    /// At that point of the world it lies behind a part of what holds it. Or a face looks out of it: that is its wearer's, though the
    /// box around a pair of earmuffs reaches from ear to ear.
    /// </summary>
    public bool IsCovered(Vector2 point)
    {
        for (var item = this; item.parentItem is { } holder; item = holder)
            if (holder.CoversChildren(point) || item.attachType == AttachType.PutHead && item.IsFaceOrChin(holder, point)) return true;
        return false;
    }

    /// <summary>Where a helmet has its strap is the middle of a child. What is worn round the neck begins there.</summary>
    bool IsFaceOrChin(BaseItem wearer, Vector2 point)
    {
        const float chin = 0.2f;
        if (ItemTouchPoint.SlotOf(wearer, ItemComponentTrigger.Type.Face) is not { } face) return false;
        return face.Contains(point) || coll?.Contains(face.Bounds.Center) == true
            && face.Contains(face.Node.PointToWorld(face.Node.PointToLocal(point) + new Vector2(0, chin)));
    }

    /// <summary>Asked when the item is dragged to a mouth, and at the drop. True lets it be eaten.</summary>
    public virtual bool CanEat() => itemData.canEat;

    /// <summary>For ovens and pans to ask of what is in them. True means that they call <see cref="Burn"/>.</summary>
    public virtual bool CanBurn() => itemData.canBurn;

    /// <summary>Asked before the item is packed into a box. False, also from anything on it, keeps it out.</summary>
    public virtual bool CanPack()
    {
        foreach (var child in childItems)
            if (!child.CanPack()) return false;
        return true;
    }

    /// <summary>
    /// It may be thrown away, with everything on it. What was made, ordered, is kept in stock or was drawn as something else may go though the rest of
    /// its kind may not: there will be another one, and a maker that has given all that it may gives nothing until one is gone.
    /// </summary>
    public bool CanDestory()
    {
        if (IsDIY || !itemData.canDestroy && archiveData.createParentIndex == "" && !SceneModel.Instance.HasChangedForGood(archiveData)) return false;
        foreach (var child in childItems)
            if (!child.CanDestory()) return false;
        return true;
    }

    /// <summary>A maker asks it before each product. True while fewer than the row's <c>createAmount</c> of its products exist.</summary>
    public virtual bool CanCreateItem() => archiveData.createIndexs.Count < itemData.createAmount;

    /// <summary>Asked when the item is dragged to a hand, and at the drop. True lets the hand take it.</summary>
    public virtual bool CanHoldInHand() => itemData.canHold && !ChildsContainCharacter();

    /// <summary>
    /// Asked of the dropped item. True offers it to the heads that it touches, whose owners answer <see cref="CanPutHead"/>.
    /// </summary>
    public virtual bool CanPlaceInHead() => itemData.canPutHead;

    /// <summary>
    /// Asked of the dropped item. True offers it to the faces that it touches, whose owners answer <see cref="CanPutFace"/>.
    /// </summary>
    public virtual bool CanPlaceInFace() => itemData.canPutFace;

    /// <summary>
    /// Asked of the dropped item. True offers it to the bodies that it touches, whose owners answer <see cref="CanPutBody"/>.
    /// </summary>
    public virtual bool CanPlaceInBody() => itemData.canPutBody || itemData.canPutChildBody;

    /// <summary>
    /// Asked of the dropped item. True offers it to be worn on a hand, not held; the owner answers <see cref="CanPutHand"/>.
    /// </summary>
    public virtual bool CanPlaceInHand() => itemData.canPutHand;

    /// <summary>
    /// Asked of the dropped item. True offers it to the legs that it touches, whose owners answer <see cref="CanPutLeg"/>.
    /// </summary>
    public virtual bool CanPlaceInLeg() => itemData.canPutLeg;

    /// <summary>Asked of the dropped item after that owner has agreed. False if it doesn't fit them.</summary>
    public virtual bool CanPlaceOnLeg(BaseItem owner) => true;

    /// <summary>
    /// Asked of the falling item for each platform's owner. False lets it fall past. Not asked for water, which has a way of
    /// its own.
    /// </summary>
    public virtual bool CanPlaceOnItem(BaseItem platform)
    {
        if (platform.IsScriptType(ItemScriptTypeConst.WATER) || ContainsChild(platform)) return false;
        if (!platform.CanPlaceCharacter() && ChildsContainCharacter()) return false;
        // A machine's blocks lie side by side: all on the first one, they would look like one.
        if (isLaidAside && platform.itemData.id == itemData.id) return false;
        return platform.itemData.placeAmount == 0 || platform.childItems.Count < platform.itemData.placeAmount;
    }
}
