namespace Brambletown.Game;

// From one state of the arm to the next: back to rest, then the pose's own values, then onto the nodes.
public sealed partial class Hand
{
    const int ANIM_STAGE_RAISE = 1;
    const double ROOT_FRONT_Z = -0.00014;

    public State state;

    /// <summary>The side that its owner had turned to when the state began.</summary>
    bool actionDir;
    float handAnimTimer;
    int handAnimStage;

    /// <summary>None leaves the upper arm where it is, to swing back by itself.</summary>
    float? tempUpperAngle;
    float tempLowerAngle, tempLowerScaleX = 1, offsetX;
    bool isRootInFront;

    /// <summary>What the lower arm is drawn before: 0 nothing, 1 its owner, 2 the same but for what is always in front, 3 what carries them.</summary>
    int lowerForceDifType;
    double lowerForceDifZ;

    public void ChangeState(State val)
    {
        if (val == state ? !HadDirAction(val) || actionDir == character.actionDir : state == State.Take && takeItem.IsAlive()) return;
        upAngle = downAngle = handAnimTimer = offsetX = 0;
        actionDir = character.actionDir;
        (tempUpperAngle, tempLowerAngle, tempLowerScaleX) = (defaultNormalUpperAngle, 0, 1);
        (handAnimStage, isRootInFront) = (0, false);
        SetLowerForceDifZ(0, 0);
        switch (val)
        {
            case State.Default:
                if (state == State.Take) tempUpperAngle = null;
                ChangeToDefaultState();
                break;
            case State.Take:
                ChangeToTakeState(takeState, needUpdateState: false);
                break;
            default:
                SetPose(val);
                break;
        }
        state = val;
        UpdateHandState();
        transform.SetLocalX(originalX + offsetX);
    }

    /// <summary>In these, one arm does something else than the other, and which one depends on where somebody looks.</summary>
    public static bool HadDirAction(State val) => val is State.Yoga5 or State.ACTION_5 or State.ACTION_6 or State.ACTION_7
        or State.ACTION_9 or State.ACTION_11 or State.ACTION_16 or State.ACTION_19 or State.ACTION_20 or State.ACTION_22
        or State.ACTION_23 or State.ACTION_24;

    public void ChangeToDefaultState() =>
        SetUpperAngleData(defaultNormalUpperAngle, DEFAULT_MIN_UPPER_ANGLE, DEFAULT_MAX_UPPER_ANGLE);

    public void UpdateHandState()
    {
        transform.SetLocalZ(isRootInFront ? ROOT_FRONT_Z : 0);
        if (tempUpperAngle is { } upper) SetUpperAngle(upper);
        SetLowerAngle(tempLowerAngle);
        lowerArm.SetLocalScaleX(tempLowerScaleX);
        if (lowerForceDifZ != 0) UpdateForceDifZ();
        else SetRank(lowerArm, -1);
    }

    public void SetLowerForceDifZ(int type, double z) => (lowerForceDifType, lowerForceDifZ) = (type, z);

    /// <summary>After the depths of the body have changed.</summary>
    public void UpdateForceDifZ()
    {
        double? before = lowerForceDifType switch
        {
            1 => character.GetForefrontZ(),
            2 => character.GetForcefrontZExceptForce(),
            3 => character.GetForcefrontZFrontParent(),
            _ => null,
        };
        if (before is not { } z) return;
        // What it holds has been sorted already; taken along, it would come to lie before the hand again.
        var heldAt = takeItem?.Node.Depth;
        lowerArm.SetZ(z + lowerForceDifZ);
        if (heldAt is { } depth) takeItem!.Node.SetZ(depth);
    }
}
