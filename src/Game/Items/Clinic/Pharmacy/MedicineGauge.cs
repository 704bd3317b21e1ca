namespace Brambletown.Game;

/// <summary>
/// A dial of the medicine machine with the column beside it. While the machine works, the needle swings to and fro as chance will
/// have it, and the column rises and falls along.
/// </summary>
sealed class MedicineGauge(Node pointer, SpriteRenderer bar)
{
    const float LeastFill = 0.4f, RestFill = 0.7f, MostFill = 1, FillSpeed = 0.5f;
    const float ShortestSwing = 0.2f, LongestSwing = 0.5f;

    /// <summary>Degrees, and degrees a second. The way back is quick enough to end within a second.</summary>
    const float MostAngle = 60, SwingSpeed = 90, ReturnSpeed = 70;

    readonly FillLevel fill = new(bar) { Value = RestFill };
    Countdown swing;
    float angle;
    bool isRising;

    public void Begin(bool rises)
    {
        isRising = rises;
        swing.Start(Chance.Range(ShortestSwing, LongestSwing));
    }

    /// <summary>One frame of the work.</summary>
    public void Swing()
    {
        if (swing.Ends()) Begin(!isRising);
        if (isRising) Move(MostFill, -MostAngle, SwingSpeed);
        else Move(LeastFill, MostAngle, SwingSpeed);
    }

    /// <summary>One frame of the way back to rest.</summary>
    public void Return() => Move(RestFill, 0, ReturnSpeed);

    void Move(float goal, float goalAngle, float turnSpeed)
    {
        fill.Value = MathUtil.Toward(fill.Value, goal, FillSpeed * Clock.FrameTime);
        pointer.SetLocalRotationZ(angle = MathUtil.Toward(angle, goalAngle, turnSpeed * Clock.FrameTime));
    }
}
