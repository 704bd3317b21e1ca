namespace Brambletown.Game;

// What a hand does with what it holds. A holding arm keeps its pose until the thing is let go.
public sealed partial class Hand
{
    /// <summary>Something to take is near, and the hand reaches for it.</summary>
    public BaseItem? targetItem;

    public BaseItem? takeItem;

    /// <summary>False for the second hand at a thing that needs both.</summary>
    public bool isRealTakeItem;

    public ItemData.HOLD_HAND_STATE takeState;

    readonly float takeUpperAngle, takeLowerAngle;

    /// <summary>Takes an item, or lets go of it if there is none.</summary>
    public void SetTakeItem(BaseItem? item, bool isRealTakeItem)
    {
        (takeItem, this.isRealTakeItem) = (item, isRealTakeItem);
        if (item == null || item.itemData.holdType == ItemData.HOLD_TYPE.Upright)
        {
            // A way of holding ends with the thing: some of them would keep the empty arm from swinging.
            takeState = ItemData.HOLD_HAND_STATE.Normal;
            ChangeState(State.Default);
            return;
        }
        takeState = item.itemData.holdHandState;
        ChangeState(State.Take);
    }

    /// <summary>Not while lying.</summary>
    public bool CanTake() => state is not (State.LieLeft or State.LieRight);

    /// <summary>Holds it in another way.</summary>
    public void ChangeToTakeState(ItemData.HOLD_HAND_STATE holdState, bool needUpdateState)
    {
        takeState = holdState;
        SetLowerForceDifZ(0, 0);
        normalUpperAngle = takeUpperAngle;
        tempLowerScaleX = -1;
        var isChild = type == CharacterItem.Type.Child;
        switch (holdState)
        {
            case ItemData.HOLD_HAND_STATE.Static: Hold(takeUpperAngle, takeLowerAngle); break;
            case ItemData.HOLD_HAND_STATE.TwoHand1: Hold(takeUpperAngle, 110); break;
            case ItemData.HOLD_HAND_STATE.TwoHand2:
                Hold(takeUpperAngle, isRealTakeItem ? takeLowerAngle : tempLowerAngle, isMirrored: isRealTakeItem);
                break;
            case ItemData.HOLD_HAND_STATE.TwoHand3:
                Hold(40, -90, isMirrored: false);
                ForceDepth(isRealTakeItem ? 2 : 1, -0.00001);
                break;
            case ItemData.HOLD_HAND_STATE.PlayBall: Hold(defaultNormalUpperAngle, 40); break;
            case ItemData.HOLD_HAND_STATE.TwoHand4:
                Hold(45, isRealTakeItem ? -80 : -120, isMirrored: false);
                ForceDepth(1, isRealTakeItem ? -0.00002 : -0.00001);
                break;
            case ItemData.HOLD_HAND_STATE.TakeState1:
                SetUpperAngleData(defaultNormalUpperAngle + 10, 30, 84);
                (tempLowerAngle, tempLowerScaleX) = (0, 1);
                break;
            case ItemData.HOLD_HAND_STATE.TakeState2: tempLowerAngle = isChild ? 80 : 100; break;
            case ItemData.HOLD_HAND_STATE.TwoHand5:
                Hold(55, -88, isMirrored: false);
                ForceDepth(1, -0.00002);
                break;
            case ItemData.HOLD_HAND_STATE.TwoHand6:
                SetUpperAngleData(defaultNormalUpperAngle, takeUpperAngle, takeUpperAngle);
                (tempLowerAngle, tempLowerScaleX) = (0, 1);
                ForceDepth(1, -0.00002);
                break;
            case ItemData.HOLD_HAND_STATE.TwoHand7: Hold(60, 60); break;
            case ItemData.HOLD_HAND_STATE.TwoHand8:
                Hold(35, 0, isMirrored: false);
                tempUpperAngle = 35;
                break;
            case ItemData.HOLD_HAND_STATE.TwoHand9:
                Hold(55, -70, isMirrored: false);
                ForceDepth(1, -0.00002);
                break;
            case ItemData.HOLD_HAND_STATE.TwoHand10: Hold(takeUpperAngle, isChild ? 70 : 125); break;
            default:
                SetUpperAngleData(takeUpperAngle - 10, 60);
                tempLowerAngle = takeLowerAngle;
                break;
        }
        if (needUpdateState) UpdateHandState();
    }

    /// <summary>The hold itself moves the arm, which doesn't swing then.</summary>
    public bool IsTakeAnimAction() => takeState is ItemData.HOLD_HAND_STATE.TakeState3 or ItemData.HOLD_HAND_STATE.TakeState4;

    /// <summary>With the upper arm held still.</summary>
    void Hold(float upper, float lower, bool isMirrored = true)
    {
        SetUpperAngleData(upper, upper, upper);
        (tempLowerAngle, tempLowerScaleX) = (lower, isMirrored ? -1 : 1);
    }

    void ForceDepth(int type, double z)
    {
        SetLowerForceDifZ(type, z);
        UpdateForceDifZ();
    }
}
