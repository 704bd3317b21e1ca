namespace Brambletown.Game;

// From one state of the leg to the next, and its swing while somebody is carried.
public sealed partial class Leg
{
    const float POWER_FACTOR = 20, MOVE_SPEED = 240, MAX_UPPER_ANGLE = 6;

    public State state;

    /// <summary>The side that its owner had turned to when the state began.</summary>
    bool actionDir;
    float legAnimTimer;

    /// <summary>Degrees that the leg has still to swing.</summary>
    float upAngle, downAngle;
    float upperAngle;

    float tempUpperAngle, tempLowerAngle;
    float tempUpperScaleX = 1, tempLowerScaleX = 1;
    Vector2 tempUpperLocal, tempLowerLocal;
    bool isBehind;

    public void ChangeState(State val)
    {
        if (val == state && (!HadDirAction(val) || actionDir == character.actionDir)) return;
        state = val;
        actionDir = character.actionDir;
        tempUpperAngle = tempLowerAngle = upAngle = downAngle = legAnimTimer = 0;
        tempUpperScaleX = tempLowerScaleX = 1;
        (tempUpperLocal, tempLowerLocal) = (Vector2.Zero, new(0, defaultLowerLegY));
        isBehind = false;
        SetPose(val);

        SetUpperAngle(tempUpperAngle);
        upperLeg.SetLocalScaleX(tempUpperScaleX);
        SetLowerAngle(tempLowerAngle);
        lowerLeg.SetLocalScaleX(tempLowerScaleX);
        upperLeg.SetLocalXY(tempUpperLocal);
        lowerLeg.SetLocalXY(tempLowerLocal);
        SetRank(transform, isBehind ? 6 : 0);
        transform.SetLocalRotationZ(0);
    }

    /// <summary>In these, one leg does something else than the other, and which one depends on where somebody looks.</summary>
    public static bool HadDirAction(State val) => val is State.Yoga5 or State.Yoga6 or State.ACTION_16 or State.ACTION_19
        or State.ACTION_20 or State.ACTION_22 or State.ACTION_23 or State.ACTION_24;

    public void SetUpperAngle(float angle)
    {
        upperAngle = angle;
        upperLeg.SetLocalRotationZ(angle);
    }

    public void SetLowerAngle(float angle) => lowerLeg.SetLocalRotationZ(angle);

    /// <summary>Movement lets the leg swing.</summary>
    public void SetUpAngle(float val)
    {
        if (state == State.Default) (downAngle, upAngle) = (0, upAngle + POWER_FACTOR * val);
    }

    public void SetDownAngle(float val)
    {
        if (state == State.Default) (upAngle, downAngle) = (0, downAngle + POWER_FACTOR * val);
    }

    public void LateTick()
    {
        if (state == State.Default) Swing();
        else Move();
    }

    void Swing()
    {
        if (downAngle > 0)
        {
            var step = MOVE_SPEED * Clock.FrameTime;
            downAngle -= step;
            SetUpperAngle(MathF.Max(upperAngle - step, -MAX_UPPER_ANGLE));
            if (upperAngle == -MAX_UPPER_ANGLE) upAngle = downAngle = 0;
        }
        else if (upAngle > 0)
        {
            var step = MathF.Min(MOVE_SPEED * Clock.FrameTime, upAngle);
            upAngle -= step;
            SetUpperAngle(MathF.Min(upperAngle + step, MAX_UPPER_ANGLE));
            if (upperAngle == MAX_UPPER_ANGLE) upAngle = 0;
        }
        else if (upperAngle != 0)
        {
            SetUpperAngle(MathF.Abs(upperAngle) < 0.3f ? 0 : upperAngle * (1 - Math.Clamp(5 * Clock.FrameTime, 0, 1)));
        }
    }
}
