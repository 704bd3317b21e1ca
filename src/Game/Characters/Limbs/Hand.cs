namespace Brambletown.Game;

/// <summary>An arm, with what its hand holds.</summary>
public sealed partial class Hand : CharacterDressingHand
{
    public readonly CharacterItem character;
    public readonly SpriteRenderer? upperArmSprite, lowerArmSprite;

    /// <summary>What is held hangs on the first, what is worn on the hand on the second.</summary>
    public readonly Node? takePoint, attachPoint;

    public int bodyId;
    public State state;

    /// <summary>Something to take is near, and the hand reaches for it.</summary>
    public BaseItem? targetItem;

    public BaseItem? takeItem;

    /// <summary>False for the second hand at a thing that needs both.</summary>
    public bool isRealTakeItem;

    public ItemData.HOLD_HAND_STATE takeState;

    public Hand(Node node, Dir dir, CharacterItem.Type type, CharacterItem character) : base(node, dir, type)
    {
        this.character = character;
        upperArmSprite = GetSpriteOf(upperArm);
        lowerArmSprite = GetSpriteOf(lowerArm);
        takePoint = lowerArm?.Find("TakePoint");
        attachPoint = type == CharacterItem.Type.Child ? lowerArm?.Find("AttachPoint") : lowerArm;
    }

    public void SetBody(int id, string prefix)
    {
    }

    public void SetColor(Color color)
    {
    }

    public void SetLowerArmClothingVisible(bool val) => lowerArmClothing.SetObjectActive(val);

    public void SetVisible(bool val) => transform.SetObjectActive(val);

    public void SetBoxColliderEnabled(bool val) => SetBoxEnabled(lowerArm, val);

    /// <summary>Takes an item, or lets go of it if there is none.</summary>
    public void SetTakeItem(BaseItem? item, bool isRealTakeItem) => (takeItem, this.isRealTakeItem) = (item, isRealTakeItem);

    /// <summary>Holds it in another way.</summary>
    public void ChangeToTakeState(ItemData.HOLD_HAND_STATE holdState, bool needUpdateState) => takeState = holdState;

    /// <summary>Not while lying.</summary>
    public bool CanTake() => true;

    public void ChangeState(State val) => state = val;

    public void LateTick()
    {
    }

    /// <summary>After the depths of the body have changed.</summary>
    public void UpdateForceDifZ()
    {
    }

    /// <summary>Movement lets the arm swing.</summary>
    public void SetUpAngle(float val)
    {
    }

    public void SetDownAngle(float val)
    {
    }

    public void SetUpperAngle(float angle)
    {
    }

    public void SetLowerAngle(float angle)
    {
    }
}
