namespace Brambletown.Engine;

/// <summary>
/// Sixty frames a second whatever the monitor does, as many motions go by frames. The deadline runs on by itself, so
/// that a late frame doesn't put off the ones after it.
/// </summary>
sealed class Pace
{
    public const double Interval = 1 / 60.0;

    /// <summary>No frame takes so many seconds: the machine has slept.</summary>
    const double Asleep = 60;

    double due = double.NegativeInfinity;
    double last;

    /// <summary>Seconds until the next frame is due; below zero when it is late.</summary>
    public double Left(double now) => due - now;

    /// <summary>A frame starts now: how long has it been since the last one?</summary>
    public float Start(double now)
    {
        if (now - last > Asleep) Rest();
        var time = due > double.NegativeInfinity ? now - last : Interval;
        last = now;
        // After a stall the count starts anew: a burst of quick frames would only look like a second stumble.
        due = (now - due < Interval ? due : now) + Interval;
        return (float)time;
    }

    /// <summary>No frames have run for a while, and nothing has happened in that time.</summary>
    public void Rest() => due = double.NegativeInfinity;
}
