namespace Brambletown.Game;

// What may be done with the item, and what it lets others do.
public partial class BaseItem
{
    public virtual bool CanDrag() => canDrag;

    public virtual bool CanTouch() => false;

    public virtual bool CanEat() => false;

    public virtual bool CanBurn() => false;

    public virtual bool CanPack() => false;

    public virtual bool CanCreateItem() => false;

    public virtual bool CanHoldInHand() => false;

    public virtual bool CanPlaceInHead() => false;

    public virtual bool CanPlaceInFace() => false;

    public virtual bool CanPlaceInBody() => false;

    public virtual bool CanPlaceInHand() => false;

    public virtual bool CanPlaceInLeg() => false;

    public virtual bool CanPlaceOnLeg(BaseItem owner) => true;

    public virtual bool CanPlaceOnItem(BaseItem platform) => false;

    public virtual bool CanAttatchItem(BaseItem? item) => false;

    public virtual bool CanPlaceItem(BaseItem? item) => false;

    public virtual bool CanPlaceCharacter() => false;

    public virtual bool CanPlaceOnPlatform(BaseItem? item) => false;

    public virtual bool CanPlaceOnPoint(BaseItem item) => false;

    public virtual bool CanPlaceOnPoint(AttachType attachType) => false;

    public virtual bool CanPlaceOnUpperPoint(BaseItem item) => false;

    public virtual bool CanPlaceOnCenterPoint(BaseItem item) => false;

    public virtual bool CanSit(BaseItem item) => false;

    public virtual bool CanLie(BaseItem item) => false;

    public virtual bool CanBabyLie(BaseItem item) => false;

    public virtual bool CanEatThings() => false;

    public virtual bool CanPutHead(BaseItem item) => false;

    public virtual bool CanPutFace(BaseItem item) => false;

    public virtual bool CanPutBody(BaseItem item) => false;

    public virtual bool CanPutHand(BaseItem item) => false;

    public virtual bool CanPutLeg(BaseItem item) => false;

    public virtual bool CanDestroyItem(BaseItem item, int collType) => false;
}
