using System.Globalization;
using System.Reflection;

namespace Brambletown.Engine;

/// <summary>What a running engine is given; a test leaves all of it out.</summary>
public sealed record HostOptions
{
    /// <summary>Seconds since the start, at any moment. Left out, time only passes with the frames.</summary>
    public Func<double>? RealTime { get; init; }

    /// <summary>The local date and time. Left out, a fixed day.</summary>
    public Func<DateTime>? LocalTime { get; init; }

    /// <summary>Makes chance repeat itself.</summary>
    public int? Seed { get; init; }

    public Action<LogLevel, string>? Log { get; init; }

    /// <summary>Told the name of each sound that begins.</summary>
    public Action<string>? Heard { get; init; }

    /// <summary>What the player's device speaks.</summary>
    public SystemLanguage Language { get; init; }

    public Services Services { get; init; } = new();

    /// <summary>Without this every film has ended before it began.</summary>
    public bool ShowsFilms { get; init; }

    /// <summary>The folder with the built content, and the player's own. Left out, nothing is read or kept.</summary>
    public string? ContentFolder { get; init; }
    public string? PlayerFolder { get; init; }

    /// <summary>
    /// Spends memory to save time, for a process that starts many engines: a bundle's file is read and checked only once, and
    /// <see cref="Bundle.FreeUnused"/> and <see cref="Bundle.MakeRoom"/> do nothing. What lies in a bundle is made anew by each
    /// engine, but not each time that it is opened.
    /// </summary>
    public bool KeepsBundles { get; init; }
}

/// <summary>
/// A running engine: it owns the scene and everything that changes class-wide, so that each test can start from
/// nothing. One thread runs it, frame by frame.
/// </summary>
public sealed partial class Host : IDisposable
{
    static Host? current;

    readonly Dictionary<Type, object> shared = [];
    long serial;

    public Host(HostOptions? options = null)
    {
        Options = options ?? new();
        current = this;
        // Tables, settings and saves are written with a decimal point, whatever the player's desktop speaks.
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");
        Time = new(Options);
        Chance = Options.Seed is { } seed ? new Random(seed) : new Random();
    }

    public static Host Current => current ?? throw new InvalidOperationException("No engine is running.");

    public static bool IsRunning => current != null;

    public HostOptions Options { get; }

    internal Timekeeper Time { get; }
    internal Random Chance { get; set; }
    internal List<Node> Roots { get; } = [];
    internal Callbacks Callbacks { get; } = new();
    internal Removals Removals { get; } = new();
    internal Routines Routines { get; } = new();
    internal TouchInput Touches { get; } = new();
    internal Keyboard Keyboard { get; } = new();
    internal Contacts Contacts { get; } = new();
    internal WidgetEvents Widgets { get; } = new();
    internal Motions Motions { get; } = new();
    internal Drawing Drawing { get; } = new();

    /// <summary>None without a loudspeaker.</summary>
    internal Mixer? Mixer { get; set; }

    /// <summary>None without a sound system.</summary>
    internal IMicrophones? Microphones { get; set; }

    /// <summary>The one instance of that class in this run, made when first asked for.</summary>
    public T Get<T>() where T : class
    {
        if (shared.TryGetValue(typeof(T), out var known)) return (T)known;
        // A failing constructor is reported as it is, not wrapped up.
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DoNotWrapExceptions;
        var made = (T)Activator.CreateInstance(typeof(T), any, binder: null, args: null, culture: null)!;
        // A constructor may have asked for its own class on the way: the first instance counts.
        return shared.TryAdd(typeof(T), made) ? made : (T)shared[typeof(T)];
    }

    internal long NextSerial() => ++serial;

    /// <summary>One frame. The order is part of the game's rules: <c>docs/architecture.md</c> says why.</summary>
    public void Step(float frameTime)
    {
        Time.Advance(frameTime);
        Touches.Read();
        Widgets.PickPressed();
        Contacts.Report();
        Callbacks.Begin();
        Callbacks.Tick();
        Widgets.SendPointerEvents();
        Motions.Advance(frameTime);
        Callbacks.Begin();
        Callbacks.LateTick();
        Motions.AdvanceRopes(frameTime);
        Removals.Carry();
        if (Drawing.Draw()) Window?.Present();
        Routines.Continue();
        Removals.Carry();
    }

    /// <summary>Ends everything in the scene; what the player has must have been saved before.</summary>
    public void Clear()
    {
        while (Roots.Count > 0) Roots[^1].Destroy();
        Removals.Carry();
    }

    public void Dispose()
    {
        if (current == this)
        {
            Clear();
            Drawing.Dispose();
            current = null;
        }
        (shared.GetValueOrDefault(typeof(Files.Folders)) as IDisposable)?.Dispose();
    }
}
