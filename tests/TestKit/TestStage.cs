namespace Brambletown.TestKit;

/// <summary>
/// A new engine without window, graphics and sound, on a clock of its own: a minute passes in milliseconds.
/// </summary>
public partial class TestStage : IDisposable
{
    public const float Frame = 1 / 60f;

    /// <summary>In bytes.</summary>
    const long MostGarbage = 300_000_000;

    static long usedAtLeast;

    /// <summary>Counts, not a list, whose growing would be taken for the game's garbage.</summary>
    readonly Dictionary<string, int> heard = [];

    public TestStage(HostOptions? options = null)
    {
        options ??= new();
        Host = new(options with
        {
            Log = options.Log ?? ((level, message) => Logged.Add((level, message))),
            Heard = options.Heard ?? (name => heard[name] = heard.GetValueOrDefault(name) + 1),
            Seed = options.Seed ?? 1,
        });
        Host.Microphones = Speech;
        Game.ClientConfig.showLog = true;
    }

    public Host Host { get; }

    /// <summary>What the engine and the game have logged so far, <see cref="Game.Trace"/> included.</summary>
    public List<(LogLevel Level, string Message)> Logged { get; } = [];

    /// <summary>How often that sound has begun so far.</summary>
    public int TimesHeard(string name) => heard.GetValueOrDefault(name);

    public void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Host.Step(Frame);
            ears?.HearFrame();
        }
    }

    public void Run(float seconds) => Run((int)MathF.Ceiling(seconds / Frame));

    /// <summary>As when the player drags the window's corner, in pixels.</summary>
    public void ResizeWindow(int width, int height) => Host.Drawing.Resize(width, height);

    public void Dispose()
    {
        Host.Dispose();
        // .NET leaves the places of earlier tests lying about until the memory of a small machine is full.
        if (GC.GetTotalMemory(forceFullCollection: false) < usedAtLeast + MostGarbage) return;
        // Each had a font of its own, which Skia doesn't let go by itself.
        SkiaSharp.SKGraphics.PurgeFontCache();
        GC.Collect();
        usedAtLeast = GC.GetTotalMemory(forceFullCollection: false);
    }
}
