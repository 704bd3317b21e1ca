/*
 * Moves the arm frame by frame in the states that have a motion. LateTick calls RaiseIn while
 * handAnimStage is not 0, and otherwise Move, which picks speed and size for the state. Sway turns
 * around the angles that SetPose stored, while Pump brings its own; all of them share
 * handAnimTimer, so only one may run in a frame.
 */
namespace Brambletown.Game;

// How an arm moves while it holds a pose: it breathes, waves or pumps around the pose's angles.
public sealed partial class Hand
{
    void Move()
    {
        var isLeading = IsLeading;
        switch (state)
        {
            // Only the lower half sways, since in State.Take LateTick goes on to Reach or Swing,
            // and those set the upper angle.
            case State.Take when takeState == ItemData.HOLD_HAND_STATE.TakeState4: Sway(6, lower: 3); break;
            case State.Take when takeState == ItemData.HOLD_HAND_STATE.TakeState3: Sway(8, lower: 1); break;
            case State.KeepBalance: Sway(2, upper: 5); break;
            case State.Yoga1 or State.Yoga2 or State.Yoga3 or State.Yoga4 or State.Yoga5 or State.Yoga6 or State.Wia2: Sway(2, 1, 2); break;
            case State.ACTION_A_3: Sway(2, 3, 6); break;
            case State.ACTION_1: Sway(5 * character.actionSpeed, upper: 5); break;
            case State.ACTION_2 or State.ACTION_3 or State.ACTION_4: Sway(15, upper: 5); break;
            // The arm that does not lead matches no case in such a state and is left still.
            case State.ACTION_5 when isLeading: Sway(2, lower: 2); break;
            case State.ACTION_6 when isLeading: Sway(8, lower: 4); break;
            case State.ACTION_7 when isLeading: Sway(4, upper: 4); break;
            case State.ACTION_9 when isLeading: Sway(3, lower: 2); break;
            case State.ACTION_10: Sway(4, lower: 1); break;
            case State.ACTION_11 when isLeading: Sway(3, upper: 1); break;
            case State.ACTION_8 or State.ACTION_12 or State.ACTION_19 or State.ACTION_21: Sway(3, upper: 1); break;
            case State.ACTION_13 or State.ACTION_14 or State.ACTION_15: Sway(3, upper: 2); break;
            case State.ACTION_16 or State.ACTION_17: Sway(3, 2, -2); break;
            case State.ACTION_18: Sway(3.5f, 2, 25); break;
            case State.ACTION_20: Sway(12, 3, -3); break;
            // Opposite signs make the arms mirror each other: around the pose's 70, the left upper
            // arm is at 72 when the right one is at 68.
            case State.ACTION_22: Sway(6, dir == Dir.Left ? 2 : -2, dir == Dir.Left ? 3 : -3); break;
            case State.ACTION_23: Sway(4, upper: isLeading ? -2 : 2); break;
            case State.ACTION_24: Sway(3, 3, -3); break;
            case State.FITNESS_1: Pump(3 * character.actionSpeed, 85, 25, 48, -22); break;
            case State.FITNESS_2: Pump(3 * character.actionSpeed, 70, 30, 40, -20); break;
            case State.FITNESS_3: Pump(2.5f, 32.5f, 2.5f, 36, -36); break;
            case State.ACTION_A_4: Sway(8, lower: 4); break;
        }
    }

    /// <summary>So many degrees to either side of the pose, at that many radians a second. 0 leaves that half of the arm alone.</summary>
    void Sway(float speed, float upper = 0, float lower = 0)
    {
        // The sine repeats after a full round, so the wrap makes no jump and keeps the timer
        // small.
        handAnimTimer = (handAnimTimer + speed * Clock.FrameTime) % MathF.Tau;
        var sway = MathF.Sin(handAnimTimer);
        if (upper != 0) SetUpperAngle((tempUpperAngle ?? defaultNormalUpperAngle) + upper * sway);
        if (lower != 0) SetLowerAngle(tempLowerAngle + lower * sway);
    }

    /// <summary>Up and down with a weight: both halves around angles of their own.</summary>
    void Pump(float speed, float upper, float upperRange, float lower, float lowerRange)
    {
        // The cosine is 1 at timer 0: FITNESS_2 starts at 70 + 30 = 100 and 40 - 20 = 20, the very
        // angles of its pose.
        handAnimTimer = (handAnimTimer + speed * Clock.FrameTime) % MathF.Tau;
        var push = MathF.Cos(handAnimTimer);
        SetUpperAngle(upper + upperRange * push);
        SetLowerAngle(lower + lowerRange * push);
    }

    /// <summary>The arm comes down from above before it begins to pump.</summary>
    void RaiseIn()
    {
        const float from = 70;
        handAnimTimer += 4 * Clock.FrameTime;
        // ACTION_15 goes from 70 to its 50 this way. The pose must have set an upper angle, as
        // null would throw here.
        SetUpperAngle(from + Math.Clamp(MathF.Sin(handAnimTimer), 0, 1) * (tempUpperAngle!.Value - from));
        // Reached after about 0.4 seconds. From timer 0 Sway then starts at the middle of its
        // swing, close to where the arm is now.
        if (handAnimTimer >= MathF.PI / 2) (handAnimTimer, handAnimStage) = (0, 0);
    }
}
