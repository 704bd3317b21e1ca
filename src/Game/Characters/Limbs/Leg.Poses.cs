/*
 * Turns a state into a posture and, for some states, keeps that posture moving. SetPose stores the
 * resting values in the temp fields, largely through Pose and Lift; Move then works out the
 * current angles or height from the state and legAnimTimer. Sway swings round the stored angles,
 * so SetPose has to run for a state before Move does, while the riding and stepping motions
 * compute their angles afresh. Move is meant to run once a frame, because Turn adds one frame's
 * time at each call.
 */
namespace Brambletown.Game;

// The poses of a leg, and how it moves in them. Angles are degrees from hanging straight down; a child's leg has no lower
// part, and a mirrored one bends the other way.
public sealed partial class Leg
{
    /// <summary>The leg on the side that somebody looks to.</summary>
    bool IsLeading => (dir == Dir.Left) == actionDir;

    /// <summary>
    /// The first matching case wins, so the guarded cases of a state must stay above its general
    /// one. A state or leg that no case matches, such as the leg that isn't leading in ACTION_19,
    /// writes nothing: whatever the temp fields held before remains, so neutral values have to be
    /// there already.
    /// </summary>
    void SetPose(State val)
    {
        var isLeft = dir == Dir.Left;
        var isChild = type == CharacterItem.Type.Child;
        var isLeading = IsLeading;
        switch (val)
        {
            case State.ReadyToSit or State.Sit: Pose(30, -20); break;
            case State.LieLeft when isLeft: Pose(20, -30); break;
            case State.LieRight when !isLeft: Pose(20, -30); break;
            // Reached only by the leg on the far side: for LieLeft the right leg fails both guards
            // above and gets -20 and 30 here.
            case State.LieLeft or State.LieRight: Pose(-20, 30, isMirrored: true); break;
            case State.KeepBalance when isLeft: Pose(-10, 20, isMirrored: true); break;
            case State.KeepBalance: Pose(50, -50); break;
            case State.LeftLiftUpA: Lift(isLeft); break;
            case State.RightLiftUpA: Lift(!isLeft); break;
            case State.ClimbLeft when isChild: Pose(isLeft ? 0 : 20); break;
            case State.ClimbLeft when isLeft: Pose(-25, 20, isMirrored: true); break;
            case State.ClimbLeft: Pose(40, -30); break;
            case State.Yoga1 when isLeft && !isChild: Pose(70, 20, isMirrored: true); break;
            case State.Yoga1: Pose(isChild ? 80 : 70); break;
            case State.Yoga2: Pose(75); break;
            case State.Yoga3 when isChild: Pose(isLeft ? 80 : 60); break;
            case State.Yoga3 when isLeft: Pose(50, -110); break;
            case State.Yoga3: Pose(60, isMirrored: true); break;
            case State.Yoga4 or State.ACTION_A_4: Pose(70, -150); break;
            case State.Yoga5 when isChild: Pose(isLeading ? 0 : 60); break;
            case State.Yoga5 when isLeading: Pose(30); break;
            case State.Yoga5: Pose(70, 30, isMirrored: true); break;
            case State.Yoga6 when isChild: Pose(isLeading ? 60 : 0); break;
            case State.Yoga6 when isLeading: Pose(70, -140); break;
            // There is no Pose here, so this leg keeps the angles already stored.
            case State.Yoga6: isBehind = true; break;
            case State.ACTION_A_3 when isChild: Pose(60); break;
            case State.ACTION_A_3 when isLeading: Pose(-6, -50); isBehind = true; break;
            case State.ACTION_A_3: Pose(25, isMirrored: true); break;
            case State.ACTION_1 or State.ACTION_2 or State.ACTION_3 or State.ACTION_4:
                // Half a round ahead, so that both legs take turns.
                if (isLeft) legAnimTimer = MathF.PI;
                break;
            case State.ACTION_16 when isLeading: Pose(isChild ? 20 : 45, -45); break;
            case State.ACTION_16: Pose(8, 8, isMirrored: true); break;
            case State.ACTION_17 when isLeft: Pose(45, -45); break;
            case State.ACTION_17: Pose(8, 12, isMirrored: true); break;
            case State.ACTION_19 when isLeading: Pose(20, -28); break;
            case State.ACTION_20 when isLeading: Pose(isChild ? 15 : 30, -40); break;
            case State.ACTION_22 when isLeading: Pose(isChild ? -60 : -40, -35); isBehind = true; break;
            // The upper part itself is flipped, since a child's leg has no lower part for
            // isMirrored to act on.
            case State.ACTION_22 when isChild: Pose(-20); tempUpperScaleX = -1; break;
            case State.ACTION_22: Pose(-40, 20, isMirrored: true); break;
            case State.ACTION_23 when isLeading: Pose(isChild ? 0 : 30, -50); break;
            case State.ACTION_23 when isChild: Pose(20); tempUpperScaleX = -1; break;
            case State.ACTION_23: Pose(-25, 60, isMirrored: true); break;
            case State.ACTION_24: Pose(-15); isBehind = isLeading; break;
            case State.SitRightA: Pose(isLeft ? 40 : -18, isLeft ? -20 : -12); break;
            case State.RightBendA when isLeft: Pose(isChild ? 20 : 5, -20); tempUpperScaleX = -1; break;
            case State.RightBendA: Pose(20, -10); break;
            case State.SitLeftA when isChild: Pose(isLeft ? 0 : 20); break;
            case State.SitLeftA when isLeft: Pose(25, -35); isBehind = true; break;
            case State.SitLeftA: Pose(-25, 45, isMirrored: true); break;
            // A child's leg needs no case: Move sets its angles outright in this state.
            case State.RidingA when !isChild: Pose(isLeft ? 20 : 40, isLeft ? -20 : -40); break;
            case State.FITNESS_1 when isChild: Pose(30); break;
            case State.FITNESS_1 when isLeft: Pose(25, -130); isBehind = true; break;
            case State.FITNESS_1: Pose(-10, 120, isMirrored: true); break;
            case State.ACTION_A_1 when isLeft: Pose(-5, 24, isMirrored: true); break;
            case State.ACTION_A_1: Pose(20, -18); break;
            case State.ACTION_A_2 when isLeft: Pose(-35, 46, isMirrored: true); break;
            case State.ACTION_A_2: Pose(46, -40); break;
        }
    }

    /// <summary>
    /// Writes all three values each time, so a lower part mirrored by an earlier pose turns back by
    /// default. It leaves isBehind, tempUpperScaleX and tempUpperLocal alone; a case that needs
    /// those sets them itself.
    /// </summary>
    void Pose(float upper, float lower = 0, bool isMirrored = false) =>
        (tempUpperAngle, tempLowerAngle, tempLowerScaleX) = (upper, lower, isMirrored ? -1 : 1);

    /// <summary>One leg lifted, the other one bent a little under the weight.</summary>
    void Lift(bool isLifted)
    {
        if (type == CharacterItem.Type.Child)
        {
            Pose(isLifted ? 20 : 0);
            return;
        }
        // For LeftLiftUpA the left leg gets 20 and -20, the right one -8 and -16 with its upper
        // part flipped.
        Pose(isLifted ? 20 : -8, isLifted ? -20 : -16);
        tempUpperLocal = isLifted ? new(-0.063f, 0.053f) : new(0.035f, -0.005f);
        if (!isLifted) tempUpperScaleX = -1;
    }

    void Move()
    {
        var isLeft = dir == Dir.Left;
        var isChild = type == CharacterItem.Type.Child;
        var isLeading = IsLeading;
        switch (state)
        {
            case State.Yoga5 when !isLeft: Sway(2, -2, 1); break;
            // Opposite signs let the two legs swing against each other without a head start for
            // either timer.
            case State.ACTION_A_3: Sway(2, isLeft ? 2 : -2, isLeft ? 1 : -1); break;
            case State.ACTION_1: Hop(5 * character.actionSpeed); break;
            case State.ACTION_2: Hop(15); break;
            case State.ACTION_3 or State.ACTION_4:
                // Runs from 0 to 2, so a leg never swings back past straight: a grown-up's upper
                // part goes from 0 to 40 degrees while the lower one goes from 0 to -50.
                var step = 1 + MathF.Sin(Turn(15));
                SetUpperAngle((isChild ? 10 : 20) * step);
                SetLowerAngle(-25 * step);
                break;
            case State.ACTION_16 or State.ACTION_17: Sway(3, -1, 1); break;
            case State.ACTION_19 when isLeading: Sway(9, -3, 3); break;
            case State.ACTION_20 when isLeading: Sway(12, -4, 4); break;
            case State.ACTION_22:
                var swing = MathF.Sin(Turn(6));
                // These angles replace the stored ones. With swing between -1 and 1, a child's
                // leading leg covers -60 to 20 and its other one -30 to 60; a grown-up's cover -50
                // to 50 and -40 to 20.
                SetUpperAngle((isChild, isLeading) switch
                {
                    (true, true) => -40 * swing - 20,
                    (true, false) => -45 * swing + 15,
                    (false, true) => 50 * swing,
                    (false, false) => 30 * swing - 10,
                });
                SetLowerAngle(isLeading ? -60 : 30 * swing + 50);
                break;
            case State.RidingA:
                // The sign puts the left leg opposite the right. At timer 0 a grown-up's left leg
                // has pedal -1, thus 20 and -20, and the right one has pedal 1, thus 40 and -50.
                var pedal = MathF.Cos(Turn(8)) * (isLeft ? -1 : 1);
                SetUpperAngle(isChild ? 25 + 5 * pedal : 30 + 10 * pedal);
                SetLowerAngle(-(35 + 15 * pedal));
                break;
        }
    }

    /// <summary>
    /// Advances the timer and returns it, so a second call in one frame would double the speed.
    /// Wrapping at a full round leaves sine and cosine unchanged and keeps the number small.
    /// </summary>
    float Turn(float speed) => legAnimTimer = (legAnimTimer + speed * Clock.FrameTime) % MathF.Tau;

    /// <summary>
    /// For example, a grown-up's leading leg in ACTION_20 rests at 30 and -40; with amplitudes -4
    /// and 4 it moves between 26 and -36 at one end and 34 and -44 at the other.
    /// </summary>
    void Sway(float speed, float upper, float lower)
    {
        var sway = MathF.Sin(Turn(speed));
        SetUpperAngle(tempUpperAngle + upper * sway);
        SetLowerAngle(tempLowerAngle + lower * sway);
    }

    /// <summary>
    /// The height stays between 0 and 0.08. Half a round apart, one leg is at the top while the
    /// other is at 0.
    /// </summary>
    void Hop(float speed) => upperLeg.SetLocalY(0.04f + 0.04f * MathF.Sin(Turn(speed)));
}
