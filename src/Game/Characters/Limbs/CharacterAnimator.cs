/*
 * Passes one pose of the whole body on to head, arms and legs, and turns movement into swinging
 * limbs and a shifted face. ChangeAnimation looks up the states for a pose and hands them to
 * SetHeadHandLegState, which can also be called directly with a different state for each side.
 * AddPower works beside that and depends on the pose remembered in animName. Parts that a body
 * doesn't have are null and are passed over.
 */
namespace Brambletown.Game;

/// <summary>Turns a pose of the whole body into the states of its parts, and movement into their swing.</summary>
public sealed partial class CharacterAnimator(CharacterItem.Type type, Head? head, Hand? leftHand = null, Hand? rightHand = null, Leg? leftLeg = null, Leg? rightLeg = null)
{
    public readonly CharacterItem.Type type = type;
    public readonly Head? head = head;
    public readonly Hand? leftHand = leftHand, rightHand = rightHand;
    public readonly Leg? leftLeg = leftLeg, rightLeg = rightLeg;

    public AnimName animName;

    /// <param name="val">The pose.</param>
    /// <param name="isForce">Also again, and for a baby.</param>
    /// <param name="resetHeadState">Whether the head takes part.</param>
    /// <param name="resetHandState">Whether the arms do.</param>
    /// <param name="resetLegState">Whether the legs do.</param>
    public void ChangeAnimation(AnimName val, bool isForce, bool resetHeadState, bool resetHandState, bool resetLegState)
    {
        if (!isForce && (type == CharacterItem.Type.Baby || val == animName)) return;
        animName = val;
        // An unknown number is still remembered, but leaves the limbs as they are. As it isn't
        // Idle, it also stops the swinging.
        if (!Enum.IsDefined(val)) return;
        // Idle and LieCenter have no line of their own and get the zero state of each part.
        // LieCenterB differs from them by the legs, which are bent as in sitting.
        var (headState, handState, legState) = val switch
        {
            AnimName.Sit => (Head.State.Default, Hand.State.Default, Leg.State.Sit),
            AnimName.SitRightA => (Head.State.SIT_RIGHT_A, Hand.State.SIT_RIGHT_A, Leg.State.SitRightA),
            AnimName.SitLeftA => (Head.State.SIT_LEFT_A, Hand.State.SIT_LEFT_A, Leg.State.SitLeftA),
            AnimName.LieLeft => (Head.State.Default, Hand.State.LieLeft, Leg.State.LieLeft),
            AnimName.LieRight => (Head.State.Default, Hand.State.LieRight, Leg.State.LieRight),
            AnimName.LieCenterB => (Head.State.Default, Hand.State.Default, Leg.State.Sit),
            _ => default,
        };
        SetHeadHandLegState(headState, handState, handState, legState, legState, resetHeadState, resetHandState, resetLegState);
    }

    /// <summary>The present pose once more.</summary>
    public void ResetAnimation(bool resetHeadState, bool resetHandState, bool resetLegState) =>
        ChangeAnimation(animName, true, resetHeadState, resetHandState, resetLegState);

    /// <summary>
    /// Leaves animName alone, so ResetAnimation afterwards brings back the last pose and not these
    /// states.
    /// </summary>
    public void SetHeadHandLegState(Head.State headState, Hand.State leftHandState, Hand.State rightHandState,
        Leg.State leftLegState, Leg.State rightLegState, bool resetHeadState, bool resetHandState, bool resetLegState)
    {
        if (resetHeadState) head?.ChangeState(headState);
        if (resetHandState)
        {
            // An arm may refuse: while it holds a living item it stays in Take, even when the pose
            // is forced.
            leftHand?.ChangeState(leftHandState);
            rightHand?.ChangeState(rightHandState);
        }
        if (!resetLegState) return;
        leftLeg?.ChangeState(leftLegState);
        rightLeg?.ChangeState(rightLegState);
    }

    /// <summary>The body has moved: 0 down, 1 to the left, 2 to the right, 3 up, so many units in a second.</summary>
    public void AddPower(int dir, float val, bool isDrag)
    {
        // In other poses the limbs are placed by the pose, and a swing would pull them out of it.
        if (animName != AnimName.Idle) return;
        switch (dir)
        {
            case 0:
                if (isDrag) head?.AddFaceOffsetY(-val);
                leftHand?.SetUpAngle(val);
                rightHand?.SetUpAngle(val);
                break;
            case 1:
                if (isDrag) head?.AddFaceOffsetX(-val);
                // Arms get half the power and legs the whole: with 10, the arms are given 5 and
                // the legs 10. The two sides turn opposite ways, and a move to the right mirrors
                // this.
                leftHand?.SetDownAngle(val / 2);
                rightHand?.SetUpAngle(val / 2);
                leftLeg?.SetDownAngle(val);
                rightLeg?.SetUpAngle(val);
                break;
            case 2:
                if (isDrag) head?.AddFaceOffsetX(val);
                leftHand?.SetUpAngle(val / 2);
                rightHand?.SetDownAngle(val / 2);
                leftLeg?.SetUpAngle(val);
                rightLeg?.SetDownAngle(val);
                break;
            case 3:
                // Upwards only the face shifts, and only under the finger; arms and legs get no
                // push.
                if (isDrag) head?.AddFaceOffsetY(val);
                break;
        }
    }
}
