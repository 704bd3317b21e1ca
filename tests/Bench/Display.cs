using System.Diagnostics;
using System.Globalization;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>What is painted on: a window as it opens, or, in a process of its own, one that fills a common display, with two cores to paint it.</summary>
static class Display
{
    /// <summary>The argument with which the bench starts itself: the driver asks only once how many cores there are.</summary>
    public const string Full = "--full-screen";

    const int Cores = 2;

    static readonly Dictionary<string, Func<Figure>> fullScreen = new()
    {
        ["map"] = Town.GlidingFrame,
        ["news"] = Town.NewsFrame,
        ["rain"] = Places.RainFrame,
    };

    static (int Width, int Height) size = (Window.StartWidth, Window.StartHeight);

    public static HiddenScreen Open() => new(size.Width, size.Height);

    public static void Connect(TestStage stage)
    {
        stage.ResizeWindow(size.Width, size.Height);
        stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
    }

    public static Figure MeasureFull(string what)
    {
        using var program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Full, what]) { RedirectStandardOutput = true })!;
        // Its first thread hands this on to all others.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) program.ProcessorAffinity = (1 << Cores) - 1;
        var answer = program.StandardOutput.ReadToEnd().Trim().Split('|');
        program.WaitForExit();
        return answer is [var time, var remark]
            ? new(double.Parse(time, CultureInfo.InvariantCulture), $"1920 x 1080 on two cores: {remark}")
            : throw new InvalidOperationException($"It wasn't measured ({what}).");
    }

    /// <summary>What the other process does.</summary>
    public static void MeasureHere(string what)
    {
        size = (1920, 1080);
        var (time, remark) = fullScreen[what]();
        Console.WriteLine(FormattableString.Invariant($"{time}|{remark}"));
    }
}
