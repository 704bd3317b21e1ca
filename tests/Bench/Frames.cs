using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>Times a piece of work that comes again in every frame.</summary>
sealed class Frames
{
    /// <summary>The first frames compile code and fill caches.</summary>
    const int WarmUp = 150, Counted = 200;

    readonly List<double> times = [];
    long start;

    public bool AreEnough => times.Count == WarmUp + Counted;

    public void Begin() => start = Stopwatch.GetTimestamp();

    public void End() => times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);

    /// <summary>Milliseconds of an ordinary frame: half of them are quicker.</summary>
    public double Typical => times[WarmUp..].Order().ElementAt(Counted / 2);

    /// <param name="frame">What is timed.</param>
    /// <param name="rest">What happens between the frames.</param>
    public static double Measure(Action frame, Action rest)
    {
        var frames = new Frames();
        while (!frames.AreEnough)
        {
            frames.Begin();
            frame();
            frames.End();
            rest();
        }
        return frames.Typical;
    }
}
