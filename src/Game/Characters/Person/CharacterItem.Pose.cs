namespace Brambletown.Game;

// Standing, sitting and lying, and what single parts are told to do.
public partial class CharacterItem
{
    /// <summary>Ends what they are doing to sit or lie down, or to stand up.</summary>
    public void ChangeAnimation(CharacterAnimator.AnimName animName)
    {
        if (animName != CharacterAnimator.AnimName.Idle) SetAction(ActionType.Normal, false);
        animator?.ChangeAnimation(animName, isForce: false, resetHeadState: true, resetHandState: true, resetLegState: true);
    }

    public bool TakePose(CharacterAnimator.AnimName pose)
    {
        ChangeAnimation(pose);
        return animator?.animName == pose;
    }

    public void FallAsleep() => ChangeFaceAnimation(Face.State.Sleep, isForceChange: false);

    /// <summary>They stand again.</summary>
    public override void ResetComponentState() => ChangeAnimation(CharacterAnimator.AnimName.Idle);

    public bool IsSit() => attachType == AttachType.Sit;

    public bool IsLie() => attachType is AttachType.LieLeft or AttachType.LieRight or AttachType.LieCenter or AttachType.LieLeftPlace
        or AttachType.LieCenterB or AttachType.LieRightPlace;

    /// <summary>Of whoever lies only the head gives: squeezed from their feet, they would slide up and down the bed.</summary>
    protected override Node? SoftPart => IsLie() ? head?.transform : base.SoftPart;

    public void ChangeHeadState(Head.State val) => head?.ChangeState(val);

    public void ChangeHandState(Hand.State val)
    {
        leftHand?.ChangeState(val);
        rightHand?.ChangeState(val);
    }

    public void ChangeLegState(Leg.State val)
    {
        leftLeg?.ChangeState(val);
        rightLeg?.ChangeState(val);
    }

    /// <summary>The same, but those who sit keep sitting.</summary>
    public void ChangeLegStateB(Leg.State val)
    {
        if (animator?.animName != CharacterAnimator.AnimName.Sit) ChangeLegState(val);
    }

    public void SetHandAngle(bool isLeft, bool isUp, float val)
    {
        var hand = isLeft ? leftHand : rightHand;
        if (isUp) hand?.SetUpperAngle(val);
        else hand?.SetLowerAngle(val);
    }

    public void SetBodyOffsetY(float val) => body?.SetY(val);

    public void SetBodyX(float val) => body?.SetX(val);

    public void SetBodyAngle(float val) => body?.SetAngle(val);

    public void SetActionSpeed(float val) => actionSpeed = val;

    public float GetActionSpeed() => actionSpeed;

    public Head? GetHead() => head;

    public Hand? GetLeftHand() => leftHand;

    public Hand? GetRightHand() => rightHand;

    public Leg? GetLeftLeg() => leftLeg;

    public Leg? GetRightLeg() => rightLeg;

    public Node? GetLowerArmClothing(bool isLeft) => (isLeft ? leftHand : rightHand)?.lowerArmClothing;
}
