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
    public void ChangeAnimation(AnimName val, bool isForce, bool resetHeadState, bool resetHandState, bool resetLegState) => animName = val;

    /// <summary>The body has moved: 0 down, 1 to the left, 2 to the right, 3 up, so many units in a second.</summary>
    public void AddPower(int dir, float val, bool isDrag)
    {
    }
}
