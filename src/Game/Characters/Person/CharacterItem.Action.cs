/*
 * Strikes poses by looking up one Pose value for an action and applying it to body, head, arms,
 * legs and touch box. SetAction does the applying; GetPose chooses the values from the action, the
 * character's type and the side in actionDir. Since a Pose is built for one side, FlipDir strikes
 * the present one again after the side has changed.
 */
namespace Brambletown.Game;

// The poses that somebody strikes while they stand or sit.
public partial class CharacterItem
{
    public ActionType actionType;

    /// <summary>Turned to the left: the left arm and leg lead.</summary>
    public bool actionDir;

    /// <summary>How fast arms and legs go; machines change it.</summary>
    public float actionSpeed = 1;

    /// <summary>The press that began it doesn't end it.</summary>
    public bool isTouchDonChangeAction;

    /// <summary>Ends the old pose and strikes this one. Nobody does so while lying.</summary>
    public void SetAction(ActionType val, bool isTouchDonChangeAction)
    {
        // A missing animator fails this pattern too, so without one nothing changes, not even
        // actionType.
        if (animator is not { animName: CharacterAnimator.AnimName.Idle or CharacterAnimator.AnimName.Sit }) return;
        actionType = val;
        this.isTouchDonChangeAction = isTouchDonChangeAction;
        var pose = GetPose(val);
        // Lift counts only while standing. On a seat it is replaced by 0, so a crouch can't push
        // the body through what they sit on.
        SetBodyOffsetY(animator.animName == CharacterAnimator.AnimName.Idle ? pose.Lift : 0);
        // The box goes back to its usual shape first, because a pose without a box of its own sets
        // none below and would otherwise keep that of the pose before.
        ResetModelCollData();
        var (y, height) = type switch { Type.Adult => pose.AdultBox, Type.Child => pose.ChildBox, _ => default };
        // A height of 0 means that the pose names no box, or that the type is neither adult nor
        // child. Where there is one, the width stays the original.
        if (height > 0)
        {
            SetModelCollOffset(0, y);
            SetModelCollSize(originalCollSize.X, height);
        }
        ChangeHeadState(pose.Head);
        ChangeHandState(pose.Arms);
        ChangeLegStateB(pose.Legs);
        // Shift and tilt are set even when they are 0, or the lean of Yoga5 would stay on in the
        // next pose.
        SetBodyX(pose.Shift);
        // A changed speed doesn't outlast the pose; turning to the other side resets it as well.
        SetActionSpeed(1);
        SetBodyAngle(pose.Tilt);
    }

    /// <summary>Turns the present pose to the other side.</summary>
    public void FlipDir(bool turnToLeft)
    {
        if (turnToLeft == actionDir) return;
        actionDir = turnToLeft;
        // The false lets the next release end an ACTION_22 that was turned while carried, even if
        // the press that began it is still down.
        if (actionType != ActionType.Normal) SetAction(actionType, false);
    }

    /// <summary>
    /// The first matching arm wins, so actions 3, 4, 7 and 18, which also move the head, must stand
    /// before the range from 1 to 24. Likewise the adult Yoga5 stands before the one for everybody
    /// else. An action without an arm gets a Pose of zeros.
    /// </summary>
    Pose GetPose(ActionType action) => action switch
    {
        ActionType.ACTION_3 => Same(action, Leg.State.ACTION_3, Head.State.ACTION_3),
        ActionType.ACTION_4 => Same(action, Leg.State.ACTION_4, Head.State.ACTION_4),
        ActionType.ACTION_7 => Same(action, head: actionDir ? Head.State.SHAKE_LEFT : Head.State.SHAKE_RIGHT),
        ActionType.ACTION_18 => Same(action, head: Head.State.ACTION_18),
        >= ActionType.ACTION_1 and <= ActionType.ACTION_24 => Same(action, action switch
        {
            ActionType.ACTION_1 => Leg.State.ACTION_1,
            ActionType.ACTION_2 => Leg.State.ACTION_2,
            ActionType.ACTION_16 => Leg.State.ACTION_16,
            ActionType.ACTION_17 => Leg.State.ACTION_17,
            ActionType.ACTION_19 => Leg.State.ACTION_19,
            ActionType.ACTION_20 => Leg.State.ACTION_20,
            ActionType.ACTION_22 => Leg.State.ACTION_22,
            ActionType.ACTION_23 => Leg.State.ACTION_23,
            ActionType.ACTION_24 => Leg.State.ACTION_24,
            _ => Leg.State.Default,
        }),
        ActionType.Yoga1 => new(Hand.State.Yoga1, Leg.State.Yoga1) { AdultBox = (1.766f, 2.108f), ChildBox = (1.104f, 1.472f) },
        ActionType.Yoga2 => new(Hand.State.Yoga2, Leg.State.Yoga2) { AdultBox = (1.82f, 2), ChildBox = (1.096f, 1.487f) },
        ActionType.Yoga3 => new(Hand.State.Yoga3, Leg.State.Yoga3, Head.State.Yoga3) { AdultBox = (1.534f, 2.572f), ChildBox = (1.072f, 1.536f) },
        ActionType.Yoga4 => Crouched(Hand.State.Yoga4, Leg.State.Yoga4),
        ActionType.Yoga5 when type == Type.Adult => new(Hand.State.Yoga5, Leg.State.Yoga5, Head.State.Yoga5)
        {
            Lift = 0.186f,
            Tilt = actionDir ? 30 : -30,
            Shift = actionDir ? 0.493f : -0.493f,
            AdultBox = (1.5f, 3.01f),
        },
        ActionType.Yoga5 => new(Hand.State.Yoga5, Leg.State.Yoga5) { Lift = type == Type.Child ? 0 : 0.2f },
        ActionType.Yoga6 => new(Hand.State.Yoga6, Leg.State.Yoga6),
        ActionType.ACTION_A_1 => new(Hand.State.ACTION_A_1, Leg.State.ACTION_A_1),
        ActionType.ACTION_A_2 => new(Hand.State.ACTION_A_2, Leg.State.ACTION_A_2, Head.State.ACTION_A_2) { Tilt = 6 },
        ActionType.ACTION_A_3 => new(Hand.State.ACTION_A_3, Leg.State.ACTION_A_3, Head.State.ACTION_A_3) { AdultBox = (1.534f, 2.572f), ChildBox = (1.072f, 1.536f) },
        ActionType.ACTION_A_4 => Crouched(Hand.State.ACTION_A_4, Leg.State.ACTION_A_4),
        _ => default,
    };

    /// <summary>The arms have a state of the same number.</summary>
    static Pose Same(ActionType action, Leg.State legs = Leg.State.Default, Head.State head = Head.State.Default) =>
        new(Hand.State.ACTION_1 + (action - ActionType.ACTION_1), legs, head);

    /// <summary>
    /// The box is given by its middle and height: for adults 1.127 and 2.249, which reaches from
    /// 0.0025 to 2.2515. Types other than child get the adult's lift but no box.
    /// </summary>
    Pose Crouched(Hand.State arms, Leg.State legs) =>
        new(arms, legs) { Lift = type == Type.Child ? -0.36f : -0.68f, AdultBox = (1.127f, 2.249f), ChildBox = (1.074f, 1.532f) };

    /// <summary>What the parts do, how the body is moved and turned, and what can be touched: the middle and the height of the box.</summary>
    readonly record struct Pose(Hand.State Arms, Leg.State Legs, Head.State Head = Head.State.Default)
    {
        /// <summary>
        /// SetAction ignores it for those who sit.
        /// </summary>
        public float Lift { get; init; }
        public float Tilt { get; init; }
        public float Shift { get; init; }
        public (float Y, float Height) AdultBox { get; init; }
        public (float Y, float Height) ChildBox { get; init; }
    }
}
