namespace Brambletown.Game;

// Angles of the arm: a carried body lets it swing, and it comes back to rest.
public sealed partial class Hand
{
    const float MOVE_SPEED = 160, BACK_SPEED = 100, POWER_FACTOR = 2;
    const float FOLLOW_ITEM_MOVE_SPEED = 90, FOLLOW_ITEM_ANGLE = 50;
    const float DEFAULT_MIN_UPPER_ANGLE = 20, DEFAULT_MAX_UPPER_ANGLE = 74;

    readonly float defaultNormalUpperAngle, defaultLiftUpAngle;

    /// <summary>Where it swings to; 0 is nowhere.</summary>
    float upAngle, downAngle;
    float upperAngle, normalUpperAngle;
    float minUpperAngle = DEFAULT_MIN_UPPER_ANGLE, maxUpperAngle = DEFAULT_MAX_UPPER_ANGLE;

    /// <summary>How far it may swing; with both the same, not at all.</summary>
    public void SetUpperAngleData(float min, float max) => (minUpperAngle, maxUpperAngle) = (min, max);

    public void SetUpperAngleData(float normal, float min, float max) => (normalUpperAngle, minUpperAngle, maxUpperAngle) = (normal, min, max);

    /// <summary>Movement lets the arm swing.</summary>
    public void SetUpAngle(float val) => (downAngle, upAngle) = (0, normalUpperAngle + POWER_FACTOR * val);

    public void SetDownAngle(float val) => (upAngle, downAngle) = (0, normalUpperAngle - POWER_FACTOR * val);

    public void LateTick()
    {
        if (state != State.Default)
        {
            if (handAnimStage != 0) RaiseIn();
            else Move();
            if (state is not (State.Take or State.LiftUp or State.LIFT_UP_A)) return;
        }
        if (targetItem.IsAlive()) Reach();
        else if (!IsTakeAnimAction()) Swing();
    }

    void Reach()
    {
        if (upperAngle == FOLLOW_ITEM_ANGLE) return;
        SetUpperAngle(MathUtil.Toward(upperAngle, FOLLOW_ITEM_ANGLE, FOLLOW_ITEM_MOVE_SPEED * Clock.FrameTime));
    }

    void Swing()
    {
        var step = MOVE_SPEED * Clock.FrameTime;
        if (downAngle > 0)
        {
            var end = MathF.Max(downAngle, minUpperAngle);
            if (upperAngle > downAngle) SetUpperAngle(MathF.Max(upperAngle - step, end));
            if (upperAngle <= end) upAngle = downAngle = 0;
        }
        else if (upAngle > 0)
        {
            var end = MathF.Min(upAngle, maxUpperAngle);
            if (upperAngle < upAngle) SetUpperAngle(MathF.Min(upperAngle + step, end));
            if (upperAngle >= end) upAngle = downAngle = 0;
        }
        else if (upperAngle != normalUpperAngle)
        {
            // Fast while far away, and at least a degree a frame at the end.
            var back = MathF.Abs(upperAngle - normalUpperAngle) / 15;
            if (Clock.FrameTime * BACK_SPEED * back <= 1) back = 1;
            SetUpperAngle(MathUtil.Toward(upperAngle, normalUpperAngle, back));
        }
    }
}
