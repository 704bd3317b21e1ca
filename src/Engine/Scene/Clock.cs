namespace Brambletown.Engine;

/// <summary>The only place that time comes from.</summary>
public static class Clock
{
    /// <summary>The fixed step that some motions count by, in seconds.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>Seconds that this frame stands for: measured once, never 0, not cut after a stall.</summary>
    public static float FrameTime => Host.Current.Time.FrameTime;

    /// <summary>The sum of all frame times. A float would count no single frames any more once the game has been open for days.</summary>
    public static double GameTime => Host.Current.Time.GameTime;

    /// <summary>Seconds since the start at this very moment, also between frames.</summary>
    public static double RealTime => Host.Current.Time.RealTime;

    public static int FrameCount => Host.Current.Time.FrameCount;

    public static DateTime LocalTime => Host.Current.Time.LocalTime;
}

sealed class Timekeeper(HostOptions options)
{
    // Speeds are distances divided by the frame time.
    const float Shortest = 0.0001f;
    static readonly DateTime firstDay = new(2030, 5, 1, 9, 0, 0, DateTimeKind.Local);

    public float FrameTime { get; private set; } = Shortest;
    public double GameTime { get; private set; }
    public int FrameCount { get; private set; }
    public double RealTime => options.RealTime?.Invoke() ?? GameTime;
    public DateTime LocalTime => options.LocalTime?.Invoke() ?? firstDay.AddSeconds(GameTime);

    public void Advance(float frameTime)
    {
        FrameTime = MathF.Max(frameTime, Shortest);
        GameTime += FrameTime;
        FrameCount++;
    }
}
