namespace Brambletown.Game;

// On a horse or in a machine, one arm and one leg are behind it, with all that they hold and wear.
public partial class CharacterItem
{
    /// <summary>The gaps behind the ride: to the limbs, and to the hair.</summary>
    const double LimbGap = 0.0001, HairGap = 0.00024;

    public bool isLeftSideFront = true, isRightSideFront = true;

    /// <summary>What the other side is behind.</summary>
    public BaseItem? rideItem;

    public void SetHalfSideToBack(bool toBack, bool isLeft, BaseItem? targetItem)
    {
        toBack &= parentItem != null;
        ChangeTakeItemDepthType(!toBack || !isLeft, !toBack || isLeft);
        rideItem = toBack ? targetItem ?? parentItem : null;
        UpdateRideState();
    }

    /// <summary>Only notes it.</summary>
    public void ChangeTakeItemDepthType(bool isLeftFront, bool isRightFront) => (isLeftSideFront, isRightSideFront) = (isLeftFront, isRightFront);

    public void UpdateRideState()
    {
        // What both arms hold stays before the body, though it hangs on one of them: a baby would vanish, and no finger could take it back.
        var inArms = IsTwoHandHoldType(leftHand?.takeItem) ? leftHand!.takeItem : null;
        var heldAt = inArms?.Node.Depth;
        double? behind = rideItem == null || isLeftSideFront && isRightSideFront ? null : UpdateSideDepth(isLeft: !isLeftSideFront);
        PutBehind(leftHand, isLeftSideFront ? null : behind);
        PutBehind(leftLeg, isLeftSideFront ? null : behind);
        PutBehind(rightHand, isRightSideFront ? null : behind);
        PutBehind(rightLeg, isRightSideFront ? null : behind);
        if (behind is { } depth) backHair?.transform.SetZ(depth + HairGap);
        else backHair?.ResetDepth();
        if (heldAt is { } before) inArms!.SetPositionZ(before);
    }

    static void PutBehind(CharacterComponent? limb, double? depth)
    {
        if (depth is { } behind) limb?.transform.SetZ(behind + LimbGap);
        else limb?.transform.SetLocalZ(0);
    }

    /// <summary>Puts what that side holds and wears right behind the ride, and gives the depth behind all of it.</summary>
    public double UpdateSideDepth(bool isLeft)
    {
        if (rideItem == null) return 0;
        var depth = rideItem.Node.Depth + ZAxisConst.ITEM_INSIDE_GAP;
        for (var i = depthSystem.frontNodes.Count - 1; i >= 0; i--)
        {
            if (depthSystem.frontNodes[i].item is not { } item || !IsOnSide(item.attachType, isLeft)) continue;
            depth += item.depthSystem.GetThickness();
            item.SetPositionZ(depth);
        }
        return depth;
    }

    static bool IsOnSide(AttachType attachType, bool isLeft) => isLeft
        ? attachType is AttachType.LeftHandTake or AttachType.PutLeftHand or AttachType.PutLeftLeg
        : attachType is AttachType.RightHandTake or AttachType.PutRightHand or AttachType.PutRightLeg;

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        if (parentItem?.NeedCheckRideState() == true)
        {
            parentItem.CheckRideCharacter();
            UpdateRideState();
        }
        bubbleEfc.SetZ(GetForefrontZ() - EffectGap);
        leftHand?.UpdateForceDifZ();
        rightHand?.UpdateForceDifZ();
        face?.UpdateExpressionDepth();
    }
}
