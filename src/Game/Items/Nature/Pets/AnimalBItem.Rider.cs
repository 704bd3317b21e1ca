/*
 * Lets a pet carry a rider and keeps that rider's far arm and leg behind it. AttachItem remembers
 * the first character attached, FlipHorizontal swaps the hidden side when the pet turns, and
 * ReleaseAttachItem brings both limbs back to the front.
 */
namespace Brambletown.Game;

// A pet whose row has canSit carries a rider, who has one arm and one leg behind it.
public partial class AnimalBItem
{
    public CharacterItem? rideCharacter { get; private set; }

    public override bool NeedCheckRideState() => itemData.canSit;

    public override bool CanSit(BaseItem item) => !IsKeptOff(item) && base.CanSit(item);

    public override bool CanAttatchItem(BaseItem? item) => !IsKeptOff(item) && base.CanAttatchItem(item);

    /// <summary>Nobody mounts a pet that stands where people can't.</summary>
    bool IsKeptOff(BaseItem? item) => item != null && item.IsScriptType(ItemScriptTypeConst.CHARACTER) && parentItem?.CanPlaceCharacter() == false;

    /// <summary>
    /// Whatever the pet carries counts here, not just a character: with one child item, a pet that
    /// can be sat on goes only where people may be.
    /// </summary>
    public override bool CanPlaceOnItem(BaseItem item) =>
        (!itemData.canSit || childItems.Count == 0 || item.CanPlaceCharacter()) && base.CanPlaceOnItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // Keeps the first rider. An item that isn't a character leaves the field null.
        rideCharacter ??= item as CharacterItem;
        CheckRideCharacter();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // Other things may be taken off the pet while the rider stays.
        if (item != rideCharacter) return;
        rideCharacter.SetHalfSideToBack(toBack: false, isLeft: false, targetItem: null);
        rideCharacter = null;
    }

    public override void CheckRideCharacter() => rideCharacter?.SetHalfSideToBack(toBack: true, isLeft: !IsFrontSide(), targetItem: null);

    public override void FlipHorizontal(bool turnToFront)
    {
        base.FlipHorizontal(turnToFront);
        if (rideCharacter == null) return;
        // Done after the base has turned the pet, since the hidden side follows from IsFrontSide.
        CheckRideCharacter();
        depthSystem.SortBaseNode();
    }
}
