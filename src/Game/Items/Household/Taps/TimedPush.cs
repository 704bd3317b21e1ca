namespace Brambletown.Game;

/// <summary>The knob of a tap that closes by itself: it sinks, stays down for two seconds, and rises as slowly as it sank.</summary>
/// <param name="values">How deep it sinks, and in how many seconds.</param>
public sealed class TimedPush(Parameters values)
{
    const float UsualDepth = 0.1f, UsualDuration = 2, SpaceTime = 2;

    readonly float depth = values.Number(0, or: UsualDepth), moveDuration = MathF.Max(values.Number(1, or: UsualDuration), float.Epsilon);

    Countdown cycle;
    Node knob = null!;
    float offPos;

    public bool IsRunning => cycle.IsRunning;

    public void Start(Node pressed)
    {
        (knob, offPos) = (pressed, pressed.LocalPosition.Y);
        cycle.Start(2 * moveDuration + SpaceTime);
    }

    /// <summary>Takes this frame's step. True once, when the knob is up again.</summary>
    public bool Ends()
    {
        if (!IsRunning) return false;
        var isOver = cycle.Ends();
        knob.SetLocalY(offPos - depth * MathF.Min(MathF.Min(cycle.Elapsed, cycle.Left) / moveDuration, 1));
        return isOver;
    }
}
