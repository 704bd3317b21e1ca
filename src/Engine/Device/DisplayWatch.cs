using System.Globalization;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// When an X11 display goes away, its library ends the process from within whatever call has found that out. It lets one
/// handler run before, on the game's thread or on the driver's. Other desktops close the window as a player would.
/// </summary>
sealed unsafe partial class DisplayWatch : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    static DisplayWatch? current;

    /// <summary>The game's thread holds it, except within <see cref="StepAside"/>. Whoever holds it may read the world.</summary>
    readonly Lock world = new();

    readonly Action onLost;
    readonly CultureInfo culture = CultureInfo.CurrentCulture;
    readonly delegate* unmanaged<nint, int> handlerBefore;
    bool isLost;

    DisplayWatch(Action onLost)
    {
        this.onLost = onLost;
        world.Enter();
        handlerBefore = SetHandler(&OnLost);
    }

    /// <param name="onLost">Called at most once: on this thread, or on another while this one has stepped aside. It must not ask anything of the display.</param>
    public static DisplayWatch? Start(Action onLost) =>
        current = OperatingSystem.IsLinux() && SDL.SDL3.SDL_GetCurrentVideoDriver() == "x11" ? new(onLost) : null;

    /// <summary>For calls that wait for the display or the driver: they never return if the driver's thread finds the display gone.</summary>
    public Aside StepAside()
    {
        world.Exit();
        return new(world);
    }

    public void Dispose()
    {
        SetHandler(handlerBefore);
        current = null;
    }

    [UnmanagedCallersOnly]
    static int OnLost(nint display)
    {
        // The lock is never given back: the process ends when this returns.
        if (current is { } watch && watch.world.TryEnter(patience) && !watch.isLost)
        {
            watch.isLost = true;
            CultureInfo.CurrentCulture = watch.culture;
            watch.onLost();
        }
        Log.Error("The display has gone away.");
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial delegate* unmanaged<nint, int> SetHandler(delegate* unmanaged<nint, int> handler);

    public readonly struct Aside(Lock world) : IDisposable
    {
        public void Dispose() => world.Enter();
    }
}
