namespace Brambletown.Engine;

/// <summary>Turns a display's times into seconds of this program. What is read soonest after it happened shows how the two differ.</summary>
sealed class DisplayClock
{
    /// <summary>Two clocks drift apart by less than this part.</summary>
    const double Drift = 0.001;

    /// <summary>No event waits for so many seconds: one of the clocks has stood still.</summary>
    const double LongestWait = 30;

    uint lastStamp;
    double displayTime, lastNow;
    double difference = double.PositiveInfinity;

    /// <param name="stamp">Milliseconds, which begin anew after fifty days.</param>
    public double Read(uint stamp, double now)
    {
        displayTime += (int)(stamp - lastStamp) / 1000.0;
        difference = Math.Min(difference + (now - lastNow) * Drift, now - displayTime);
        if (now - displayTime - difference > LongestWait) difference = now - displayTime;
        (lastStamp, lastNow) = (stamp, now);
        return displayTime + difference;
    }
}
