namespace Brambletown.Game;

// Where the item is in the hand that holds it. The parent's type is 1 for a child and 0 for anybody else.
public partial class BaseItem
{
    /// <summary>It is in somebody's hand.</summary>
    protected bool IsHeld => attachType is AttachType.LeftHandTake or AttachType.RightHandTake;

    int HolderType => parentItem != null && parentItem.IsChild() ? 1 : 0;

    /// <summary>Asked when a hand takes the item: its local x in the hand. <c>parentType</c> is 1 for a child, otherwise 0.</summary>
    public virtual float GetHoldX(int parentType) => IsHeldAsChild(parentType) ? itemData.holdChildX : itemData.holdX;

    /// <summary>Its local y in the hand; see <see cref="GetHoldX"/>.</summary>
    public virtual float GetHoldY(int parentType) => IsHeldAsChild(parentType) ? itemData.holdChildY : itemData.holdY;

    /// <summary>Asked by <see cref="CalculateAngle"/> while the item is held: its angle in the hand, in degrees.</summary>
    public virtual int GetHoldAngle(int parentType) => IsHeldAsChild(parentType) ? itemData.holdChildAngle : itemData.holdAngle;

    bool IsHeldAsChild(int parentType) => parentType == 1 && itemData.canHoldChild;

    /// <summary>After its hold has changed.</summary>
    public virtual void UpdateHoldPosition()
    {
        if (parentItem != null && IsHeld)
            SetLocalPosition(GetHoldX(HolderType), GetHoldY(HolderType));
    }

    /// <summary>It has just come into a hand.</summary>
    public virtual void CheckHoldState(Node handNode, bool isLeftHand) { }
}
