/*
 * Hangs items on the body part that belongs to their attach type and undoes the side effects when
 * they come off. AttachItem checks the item, lets PutOnBody place it and then has the base class
 * attach it; ReleaseAttachItem lets the base class release it before TakeOffBody cleans up. Both
 * end in AfterChange, which refreshes leg visibility and height. The hands' takeItem and the list
 * childItems are the shared state by which later calls decide what is free, hidden or still worn.
 */
namespace Brambletown.Game;

// Things that somebody holds or wears hang on the parts of their body.
public partial class CharacterItem
{
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // Whatever would be refused later is refused here, before any hand closes.
        if (item == null || item.parentItem != null || item == this || IsParentItem(item)) return false;
        // Somebody in the drawer can be taken to another place, so they may not be given what must
        // stay in its own.
        if (InStorageBox() && item.itemData.dontPutOtherScene) return false;
        if (!PutOnBody(item, attachType, updatePosition, attachTypeIndex)) return false;
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        AfterChange(item, attachType);
        if (!updatePosition) UpdateOperateTime();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        // The type is read before the release and handed on, because the cleaning up depends on
        // where the item was. The release comes first so that HasChild no longer counts this item
        // among those that still hide something.
        var attachType = item.attachType;
        base.ReleaseAttachItem(item);
        TakeOffBody(item, attachType);
        AfterChange(item, attachType);
    }

    void AfterChange(BaseItem item, AttachType attachType)
    {
        if (item.itemData is { hidePants: true } or { hideLowerLeg: true } or { hideShoes: true }) UpdateLegVisible();
        if (attachType is AttachType.PutHead or AttachType.PutFace) CalculateHeight();
    }

    /// <summary>
    /// Only the two hand cases can refuse. Types that aren't listed change nothing here and return
    /// true.
    /// </summary>
    bool PutOnBody(BaseItem item, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        switch (attachType)
        {
            case AttachType.LeftHandTake:
                return Take(leftHand, rightHand, item, updatePosition);
            case AttachType.RightHandTake:
                return Take(rightHand, leftHand, item, updatePosition);
            case AttachType.PutHead:
                PutOnHead(item, updatePosition, attachTypeIndex);
                break;
            case AttachType.PutFace:
                Hang(item, head?.attachPoint, item.itemData.putFaceAngle, updatePosition, new(item.itemData.putFaceX, item.GetPutFaceY(this)));
                break;
            case AttachType.PutBody when type == Type.Child:
                Hang(item, body?.attachPoint, item.itemData.putChildBodyAngle, updatePosition, new(item.itemData.putChildBodyX, item.itemData.putChildBodyY));
                break;
            case AttachType.PutBody:
                Hang(item, body?.attachPoint, item.itemData.putBodyAngle, updatePosition, new(item.itemData.putBodyX, item.itemData.putBodyY));
                break;
            case AttachType.Wear:
                item.SetParent(body?.transform);
                // It is saved with its place: what kept its distance would be twice as far away after each change of place.
                item.SetLocalPosition(0, 0);
                break;
            case AttachType.PutLeftHand or AttachType.PutRightHand:
                PutOnHand(item, attachType == AttachType.PutLeftHand ? leftHand : rightHand, updatePosition);
                break;
            case AttachType.PutLeftLeg or AttachType.PutRightLeg:
                var leg = attachType == AttachType.PutLeftLeg ? leftLeg : rightLeg;
                Hang(item, leg?.attachPoint, item.itemData.putLegAngle, updatePosition, new(item.itemData.putLegX, item.itemData.putLegY));
                // An item is turned away from the front only if its row asks for it and the leg is
                // a left one; in all other cases it is turned to the front.
                item.FlipHorizontal(turnToFront: !(item.itemData.putLegFlip && leg?.dir == Leg.Dir.Left));
                break;
        }
        // The "or" belongs to the pattern, so hideHair is required for the face as well as for the
        // head.
        if (item.itemData.hideHair && attachType is AttachType.PutHead or AttachType.PutFace) SetHairVisible(false);
        return true;
    }

    /// <summary>
    /// The parent is set first because angle and position are local to it. Without updatePosition
    /// only the angle is changed, and the item keeps the place it has.
    /// </summary>
    internal static void Hang(BaseItem item, Node? place, float angle, bool updatePosition, Vector2 position)
    {
        item.SetParent(place);
        item.SetLocalRotationZ(angle);
        if (updatePosition) item.SetLocalPosition(position.X, position.Y);
    }

    /// <summary>
    /// Nothing is touched until the checks have passed. CanTake is asked only when updatePosition
    /// is false; a two-handed item needs both hands present and empty in either case.
    /// </summary>
    bool Take(Hand? hand, Hand? otherHand, BaseItem item, bool updatePosition)
    {
        var needsBoth = IsTwoHandHoldType(item);
        if (hand == null || needsBoth && !IsTwoHandCanTake(item) || !updatePosition && !hand.CanTake()) return false;
        hand.SetTakeItem(item, isRealTakeItem: true);
        // The second hand refers to the same item but not as its real holder. IsTwoHandCanTake has
        // already shown that this hand exists.
        if (needsBoth) otherHand!.SetTakeItem(item, isRealTakeItem: false);
        if (item.itemData.holdNeedResetDir) item.FlipHorizontal(turnToFront: true);
        // This comes after the reset above, which would otherwise undo the flip.
        if (IsFlippedIn(hand, item)) item.FlipHorizontal(turnToFront: false);
        var holderType = type == Type.Child ? 1 : 0;
        Hang(item, hand.takePoint, item.GetHoldAngle(0), updatePosition, new(item.GetHoldX(holderType), item.GetHoldY(holderType)));
        return true;
    }

    /// <summary>It goes to the nearest of its places on a head, or to the one that was saved.</summary>
    void PutOnHead(BaseItem item, bool updatePosition, int attachTypeIndex)
    {
        var row = item.itemData;
        // The head must be the parent before the index is chosen, since the distances are measured
        // from the item's local position. A negative index asks for the nearest place; a saved one
        // beyond the list falls back to 0, so with three angles 2 is kept and 3 becomes 0.
        item.SetParent(head?.attachPoint);
        item.attachTypeIndex = attachTypeIndex < 0
            ? CalculateAttachTypeIndex(item.GetLocalPosition().XY, row.putHeadX, row.putHeadY)
            : attachTypeIndex < row.putHeadAngle?.Length ? attachTypeIndex : 0;
        Hang(item, head?.attachPoint, item.GetPutHeadAngle(), updatePosition, new(item.GetPutHeadX(), item.GetPutHeadY()));
    }

    /// <summary>
    /// Gives the index of the nearest point, the lower one if two are equally near, and 0 if there
    /// is no list. yArr needs an entry for each in xArr. From (0, 0) to the points (1, 0) and (0,
    /// 0.5) the squares are 1 and 0.25, so the result is 1.
    /// </summary>
    public static int CalculateAttachTypeIndex(Vector2 pos, float[]? xArr, float[]? yArr)
    {
        var nearest = 0;
        for (var i = 1; i < xArr?.Length; i++)
            if (DistanceTo(i) < DistanceTo(nearest)) nearest = i;
        return nearest;

        float DistanceTo(int i) => Vector2.DistanceSquared(pos, new(xArr[i], yArr![i]));
    }

    void PutOnHand(BaseItem item, Hand? hand, bool updatePosition)
    {
        var row = item.itemData;
        item.SetParent(hand?.attachPoint);
        // The sleeve would show through such an item; TakeOffBody brings it back.
        if (row.hideTops) hand?.SetLowerArmClothingVisible(false);
        if (row.putHandFlip && hand?.dir == Hand.Dir.Left) item.FlipHorizontal(turnToFront: false);
        if (updatePosition) item.SetLocalPosition(row.putHandX, row.putHandY);
    }

    void TakeOffBody(BaseItem item, AttachType attachType)
    {
        var row = item.itemData;
        switch (attachType)
        {
            case AttachType.LeftHandTake:
                LetGo(leftHand, rightHand, item);
                break;
            case AttachType.RightHandTake:
                LetGo(rightHand, leftHand, item);
                break;
            case AttachType.PutHead or AttachType.PutFace when row.hideHair:
                ShowHair();
                break;
            case AttachType.PutLeftHand or AttachType.PutRightHand:
                var hand = attachType == AttachType.PutLeftHand ? leftHand : rightHand;
                // Another item on the same hand may still hide the sleeve, so it is shown only
                // when none does.
                if (row.hideTops && !HasChild(attachType, attachType, static other => other.hideTops)) hand?.SetLowerArmClothingVisible(true);
                if (row.putHandFlip && hand?.dir == Hand.Dir.Left) item.FlipHorizontal(turnToFront: true);
                break;
            // Only the left leg has a case here, because PutOnBody doesn't flip anything on the
            // right one.
            case AttachType.PutLeftLeg when row.putLegFlip:
                item.FlipHorizontal(turnToFront: true);
                break;
        }
    }

    /// <summary>Shows the hair again, unless something else on the head hides it.</summary>
    public void ShowHair() => SetHairVisible(!HasChild(AttachType.PutHead, AttachType.PutFace, static row => row.hideHair));

    /// <summary>
    /// A hand that holds something else, or nothing, is left alone. For a two-handed item the other
    /// hand is emptied too, or it would count as taken for good.
    /// </summary>
    void LetGo(Hand? hand, Hand? otherHand, BaseItem item)
    {
        if (hand == null || hand.takeItem != item) return;
        hand.SetTakeItem(null, isRealTakeItem: true);
        if (otherHand?.takeItem == item) otherHand.SetTakeItem(null, isRealTakeItem: true);
        if (IsFlippedIn(hand, item)) ResetFlipTakeItem(item);
    }

    /// <summary>
    /// True if the row's flip names the side of this hand: LeftFlip matches a left hand and not a
    /// right one.
    /// </summary>
    static bool IsFlippedIn(Hand hand, BaseItem item) =>
        item.itemData.holdFlip == (hand.dir == Hand.Dir.Left ? ItemData.HOLD_FLIP.LeftFlip : ItemData.HOLD_FLIP.RightFlip);

    /// <summary>
    /// Goes back to the direction in the item's row, which need not be the front.
    /// </summary>
    public static void ResetFlipTakeItem(BaseItem item) => item.FlipHorizontal(turnToFront: item.itemData.dirX == 1);

    /// <summary>Whether something that hangs in one of these two ways has a row like that.</summary>
    bool HasChild(AttachType attachType, AttachType otherType, Predicate<ItemData> isMeant)
    {
        foreach (var child in childItems)
            if ((child.attachType == attachType || child.attachType == otherType) && isMeant(child.itemData)) return true;
        return false;
    }

    public static bool IsTwoHandHoldType(BaseItem? item) => item?.IsTowHandTakeState() == true;

    /// <summary>
    /// The patterns also fail for a hand that doesn't exist, so true means two hands that are there
    /// and empty.
    /// </summary>
    public bool IsTwoHandCanTake(BaseItem? item) => item != null && leftHand is { takeItem: null } && rightHand is { takeItem: null };

    /// <summary>Holds what is in that hand in another way.</summary>
    public void SetHandTakeState(bool isLeft, ItemData.HOLD_HAND_STATE state) =>
        (isLeft ? leftHand : rightHand)?.ChangeToTakeState(state, needUpdateState: true);

    /// <summary>From the feet to the top of the hair or the hat: the drawer needs it.</summary>
    public virtual void CalculateHeight()
    {
        // Starting from the original height lets it shrink again when a hat comes off.
        characterHeight = originalCharacterHeight;
        if (frontHair?.IsVisibled() == true)
            characterHeight = MathF.Max(characterHeight, hairStartY + MathF.Max(frontHair.hairHeight, backHair?.hairHeight ?? 0));
        // The scale applies to what hangs on the head, both its offset and its own height, but not
        // to the hair.
        var scale = head?.attachPoint?.LocalScale.Y ?? 1;
        foreach (var child in childItems)
        {
            float? bottom = child.attachType switch
            {
                AttachType.PutFace => child.GetPutFaceY(this),
                AttachType.PutHead => child.GetPutHeadY(),
                _ => null,
            };
            // With headStartY 2, an offset of 0.5, an item height of 1 and a scale of 0.5 the top
            // is at 2 + 1.5 * 0.5 = 2.75. It counts only if nothing else reaches higher.
            if (bottom is { } y) characterHeight = MathF.Max(characterHeight, headStartY + (y + child.GetHeight()) * scale);
        }
    }
}
