/*
 * Chooses the angles, bend, depth and starting phase of an arm for a state. SetPose goes by the
 * side, the age and whether the arm leads, and mostly passes the result to Pose, which only stores
 * it in the temp fields; Sway and RaiseIn later work from those. Where no case matches, nothing is
 * stored, so the temp fields must already hold usable values when SetPose is called.
 */
namespace Brambletown.Game;

// The poses of an arm. Angles are degrees from hanging straight down; a mirrored lower arm bends the other way.
public sealed partial class Hand
{
    /// <summary>The arm on the side that somebody looks to: it does most of the work.</summary>
    bool IsLeading => (dir == Dir.Left) == actionDir;

    void SetPose(State val)
    {
        var isLeft = dir == Dir.Left;
        // A baby is neither child nor adult: it shares the adult's value where isChild decides,
        // and the child's where isAdult does.
        var isChild = type == CharacterItem.Type.Child;
        var isAdult = type == CharacterItem.Type.Adult;
        // With actionDir true the left arm leads, with false the right one.
        var isLeading = IsLeading;
        switch (val)
        {
            // The cases with a condition must stay above the general one for the same state. Here
            // the arm on the side lain on gets 90 and 100, and the other falls through to a plain
            // 20.
            case State.LieLeft when isLeft: Pose(90, 100, isMirrored: true); break;
            case State.LieRight when !isLeft: Pose(90, 100); break;
            case State.LieLeft or State.LieRight: Pose(20); break;
            case State.LiftUp:
                tempLowerScaleX = -1;
                // No upper angle is posed: LateTick also runs Swing in this state, and that brings
                // the arm to normalUpperAngle. With the maximum at the same value, a carried body
                // can let the arm sink below it but not rise above it.
                normalUpperAngle = maxUpperAngle = defaultLiftUpAngle;
                break;
            case State.KeepBalance:
                Pose(isLeft ? 50 : 100, isLeft ? 60 : -20, isMirrored: true);
                Alternate();
                break;
            case State.ClimbLeft when isLeft: Pose(40); break;
            case State.ClimbLeft: Pose(30, isChild ? 98 : 120, isMirrored: true); break;
            case State.Yoga1: Pose(isLeft ? 90 : 70, isLeft ? 20 : 30, isMirrored: true); break;
            case State.Yoga2: Pose(isAdult ? 100 : 80, 20, isMirrored: true); break;
            case State.Yoga3: Pose(isAdult ? (isLeft ? 100 : 80) : isLeft ? 80 : 70, 30, isMirrored: true); break;
            case State.Yoga4: Pose(isAdult ? 36 : 50, 30, isMirrored: true); break;
            // An adult stretches the leading arm up to 120 and holds the other at 60 in front; for
            // the rest both arms are at 60.
            case State.Yoga5 when isAdult && isLeading: Pose(120, isMirrored: true); break;
            case State.Yoga5:
                Pose(60);
                if (isAdult) InFront();
                break;
            case State.Yoga6: Pose(50, isAdult ? 30 : 60, isMirrored: true); break;
            case State.ACTION_A_3:
                if (!isAdult) Pose(80, 10, isMirrored: true);
                else if (isLeading) Pose(100, 40, isMirrored: true);
                else Pose(60, 50, isMirrored: true);
                break;
            case State.ACTION_1 or State.ACTION_2 or State.ACTION_3: Alternate(); break;
            case State.ACTION_4:
                Pose(null, isChild ? 80 : 110, isMirrored: true);
                Alternate();
                break;
            case State.ACTION_5:
                // One forearm lies over the other. In a child that is the right one whichever way
                // it looks, otherwise the leading one; it gets two depth steps instead of one, so
                // that the two never share a depth.
                var isAbove = isChild ? !isLeft : isLeading;
                Pose(isChild ? 26 : null, isAbove ? (isChild ? 190 : 180) : isChild ? -124 : -126);
                InFront(isAbove ? 2 : 1);
                break;
            // The other arm has no case in this state and keeps the temp values it came with.
            case State.ACTION_6 when isLeading: Pose(50, 110, isMirrored: true); InFront(); break;
            case State.ACTION_7 when isLeading: Pose(isChild ? 60 : 90, isChild ? 140 : 110); break;
            case State.ACTION_8: Pose(isChild ? 62 : 100, isChild ? 60 : 20, isMirrored: true); break;
            case State.ACTION_9 when isLeading: Pose(null, isChild ? 70 : 90, isMirrored: true); break;
            case State.ACTION_9: Pose(isChild ? null : 40, isChild ? -100 : -80); break;
            case State.ACTION_10: Pose(isChild ? 80 : 120, isChild ? 120 : 75); InFront(); break;
            case State.ACTION_11 when isLeading: Pose(isChild ? 100 : 94, isChild ? 150 : 132); InFront(); break;
            case State.ACTION_12: Pose(isChild ? 100 : 94, isChild ? 150 : 132); InFront(); break;
            case State.ACTION_13: Pose(isChild ? 80 : 105, isChild ? 120 : 100); break;
            // Null gives a child its resting 45, so the upper arm is at 45 for everybody and only
            // the bend differs.
            case State.ACTION_14: Pose(isChild ? null : 45, isChild ? -100 : -90); break;
            case State.ACTION_15:
                Pose(50, 110, isMirrored: true);
                InFront();
                // Makes LateTick call RaiseIn first; that sets the stage back to 0, and only then
                // does Move sway around the 50 stored here.
                handAnimStage = ANIM_STAGE_RAISE;
                break;
            case State.ACTION_16 when isLeading: Pose(55, 65, isMirrored: true); break;
            // The same two shapes as in ACTION_16, but given out by side, so looking the other way
            // does not swap them.
            case State.ACTION_17 when isLeft: Pose(55, 65, isMirrored: true); break;
            case State.ACTION_16 or State.ACTION_17: Pose(40, -120); InFront(); break;
            case State.ACTION_18: Pose(75, 80, isMirrored: true); InFront(); Alternate(); break;
            case State.ACTION_19: Pose(70, -115); break;
            case State.ACTION_20 when isLeading:
                Pose(100, 110, isMirrored: true);
                // Half a round ahead like in Alternate, but for the leading arm, which may be the
                // left one.
                handAnimTimer = MathF.PI;
                break;
            case State.ACTION_20: Pose(60, -110); InFront(); break;
            // Except in a child, the left arm lies one step before the right one, so that the
            // crossing forearms have a fixed order.
            case State.ACTION_21: Pose(45, -158); InFront(isLeft && !isChild ? 2 : 1); Alternate(); break;
            case State.ACTION_22: Pose(70, 40, isMirrored: true); break;
            case State.ACTION_23 when isLeading:
                Pose(-25, isMirrored: true);
                // Only the leading arm comes here, so true means the left arm: it gets -0.04 and
                // the right one 0.04.
                offsetX = actionDir ? -0.04f : 0.04f;
                break;
            case State.ACTION_24 when isLeading: Pose(95, 120); break;
            case State.ACTION_24: Pose(100, isMirrored: true); break;
            case State.SIT_RIGHT_A: Pose(isLeft ? 80 : 100, 120); break;
            // The right arm is 10 degrees higher: 90 against 80 in a child, 110 against 100 in the
            // others.
            case State.SIT_LEFT_A: Pose((isChild ? 80 : 100) + (isLeft ? 0 : 10), 110); break;
            case State.LIFT_UP_A:
                var lift = isChild ? (isLeft ? 85 : 55) : isLeft ? 100 : 75;
                Pose(lift, isLeft ? 40 : 50, isMirrored: true);
                // Swing also runs in this state and would draw the arm back to its old normal
                // angle if this were not set to the pose's own.
                normalUpperAngle = maxUpperAngle = lift;
                break;
            case State.RIDING_A:
                Pose(isAdult ? 50 : 60, -20);
                ForceDepth(3, -0.00001);
                break;
            case State.FITNESS_1: Pose(110, 10, isMirrored: true); InFront(); break;
            case State.FITNESS_2: Pose(100, 20, isMirrored: true); InFront(); break;
            case State.FITNESS_3: Pose(35, isMirrored: true); break;
            case State.ACTION_A_1: Pose(55, isLeft ? -22 : -12); break;
            case State.ACTION_A_2 when isLeft:
                Pose(40, -30);
                isRootInFront = true;
                break;
            case State.ACTION_A_2: Pose(25, 25, isMirrored: true); break;
            case State.ACTION_A_4: Pose(50, 110, isMirrored: true); InFront(); break;
        }
    }

    /// <param name="upper">None is as at rest.</param>
    /// <param name="lower">Seen from the upper arm.</param>
    /// <param name="isMirrored">Bends the other way, and so does what the hand holds.</param>
    void Pose(float? upper, float lower = 0, bool isMirrored = false) =>
        (tempUpperAngle, tempLowerAngle, tempLowerScaleX) = (upper ?? defaultNormalUpperAngle, lower, isMirrored ? -1 : 1);

    /// <summary>The right arm is half a round ahead, so that both take turns.</summary>
    void Alternate()
    {
        // Half a round turns the sine's sign: in KeepBalance the left arm is at 50 + 5 when the
        // right one is at 100 - 5. This needs the left arm's timer to start at 0.
        if (dir == Dir.Right) handAnimTimer = MathF.PI;
    }

    /// <summary>Before the body and the head, but behind what is always in front.</summary>
    void InFront(int steps = 1) => SetLowerForceDifZ(2, -steps * ZAxisConst.ITEM_INSIDE_GAP);
}
