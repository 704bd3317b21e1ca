namespace Brambletown.Game;

// Where the item is in the hand that holds it. The parent's type is 1 for a child and 0 for anybody else.
public partial class BaseItem
{
    public virtual float GetHoldX(int parentType) => itemData.holdX;

    public virtual float GetHoldY(int parentType) => itemData.holdY;

    public virtual int GetHoldAngle(int parentType) => itemData.holdAngle;

    /// <summary>After its hold has changed.</summary>
    public virtual void UpdateHoldPosition()
    {
    }

    /// <summary>It has just come into a hand.</summary>
    public virtual void CheckHoldState(Node handNode, bool isLeftHand) { }
}
