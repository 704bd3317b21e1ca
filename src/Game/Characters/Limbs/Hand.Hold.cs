using Style = Brambletown.Game.ItemData.HOLD_HAND_STATE;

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

    /// <summary>Takes an item, or lets go of it if there is none.</summary>
    public void SetTakeItem(BaseItem? item, bool isRealTakeItem)
    {
        (takeItem, this.isRealTakeItem) = (item, isRealTakeItem);
        if (item == null || item.itemData.holdType == ItemData.HOLD_TYPE.Upright)
        {
            // A way of holding ends with the thing: some of them would keep the empty arm from swinging.
            takeState = Style.Normal;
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
        var (upper, lower, isMirrored) = HoldPose.Of(holdState, type == CharacterItem.Type.Child, isRealTakeItem);
        (normalUpperAngle, tempLowerScaleX) = (upper, isMirrored ? -1 : 1);
        if (holdState != Style.TwoHand2 || isRealTakeItem) tempLowerAngle = lower;
        if (holdState == Style.TwoHand8) tempUpperAngle = upper;

        // How far the upper arm may swing.
        if (holdState == Style.TakeState1) SetUpperAngleData(30, 84);
        else if (holdState is Style.Static or Style.PlayBall or Style.TwoHand8 || HoldPose.NeedsBothHands(holdState)) SetUpperAngleData(upper, upper);
        else if (holdState != Style.TakeState2) SetUpperAngleData(upper - 10, 60);

        if (holdState == Style.TwoHand3) ForceDepth(isRealTakeItem ? 2 : 1, -0.00001);
        else if (HoldPose.IsBeforeBody(holdState)) ForceDepth(1, holdState == Style.TwoHand4 && !isRealTakeItem ? -0.00001 : -0.00002);
        if (needUpdateState) UpdateHandState();
    }

    /// <summary>Where in the world a point of what it takes will be, once the arm is bent like that.</summary>
    public Vector2 PlaceInPose(Vector2 held, HoldPose pose)
    {
        var inLowerArm = takePoint!.LocalPosition.XY + Turned(held, takePoint.LocalRotation);
        if (pose.IsMirrored) inLowerArm.X = -inLowerArm.X;
        var inUpperArm = lowerArm!.LocalPosition.XY + Turned(inLowerArm, pose.Lower);
        return upperArm!.Parent!.PointToWorld(upperArm.LocalPosition.XY + Turned(inUpperArm, pose.Upper));

        static Vector2 Turned(Vector2 point, float angle) => Vector2.Transform(point, System.Numerics.Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
    }

    /// <summary>The hold itself moves the arm, which doesn't swing then.</summary>
    public bool IsTakeAnimAction() => takeState is Style.TakeState3 or Style.TakeState4;

    void ForceDepth(int type, double z)
    {
        SetLowerForceDifZ(type, z);
        UpdateForceDifZ();
    }
}
