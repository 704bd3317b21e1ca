using System.Diagnostics;

namespace Brambletown.Bench;

/// <summary>Times a piece of work that comes again in every frame.</summary>
sealed class Frames
{
    /// <summary>The first frames compile code and fill caches.</summary>
    const int WarmUp = 150, Counted = 200;

    readonly List<double> times = [], processorTimes = [];
    long start;
    TimeSpan processorAtStart;

    public bool AreEnough => times.Count == WarmUp + Counted;

    /// <summary>Milliseconds on the clock of an ordinary frame: half of them are quicker.</summary>
    public double Typical => Median(times[WarmUp..]);

    /// <summary>Milliseconds that all threads of the process have worked in an ordinary frame, those of the driver too.</summary>
    public double Processor => Median(processorTimes[WarmUp..]);

    public void Begin() => (processorAtStart, start) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());

    public void End()
    {
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        processorTimes.Add((Environment.CpuUsage.TotalTime - processorAtStart).TotalMilliseconds);
    }

    public override string ToString() => FormattableString.Invariant($"{Typical:0.#} ms, processor {Processor:0.#} ms");

    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Bytes a frame.</summary>
    public static double MeasureGarbage(Action<int> frame, int frames = 200)
    {
        for (var i = 0; i < frames; i++) frame(i);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++) frame(i);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    /// <param name="frame">What is timed.</param>
    /// <param name="rest">What happens between the frames.</param>
    public static Frames Measure(Action frame, Action? rest = null)
    {
        var frames = new Frames();
        while (!frames.AreEnough)
        {
            frames.Begin();
            frame();
            frames.End();
            rest?.Invoke();
        }
        return frames;
    }
}
