namespace Brambletown.Game;

// Small questions about the item and those around it.
public partial class BaseItem
{
    public bool ParentIsCharacter() => false;

    public bool ParentIsBaby() => false;

    public bool ParentCanPlaceCharacter() => false;

    public bool ChildsContainCharacter() => false;

    public bool CanDestory() => false;

    public bool CotainsDragItem() => false;

    public bool CollNeedFront() => false;

    public bool IsCharacter() => false;

    public bool IsClothingItem() => false;

    public bool IsResetItem() => false;

    public bool InStorageBox() => false;

    public bool IsStatic() => moveAnimType == MoveAnimType.Static;

    public bool IsFrontSide() => archiveData.dirX >= 0;

    public bool IsWorldFrontSide() => Node.Scale.X >= 0;

    public virtual bool IsTowHandTakeState() => false;

    /// <summary>Gives one box the place and size of another.</summary>
    public virtual void ChangeColl(BoxCollider originalColl, BoxCollider targetColl)
    {
    }

    public List<BaseItem>? GetCollItems(BoxCollider? box) => null;
}
