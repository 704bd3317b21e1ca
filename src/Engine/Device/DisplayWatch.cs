using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// When an X11 display goes away, its library ends the process from within whatever call has found that out. It lets one
/// handler run before. Other desktops close the window as a player would.
/// </summary>
sealed unsafe partial class DisplayWatch : IDisposable
{
    static DisplayWatch? current;

    readonly Action onLost;
    readonly int thread = Environment.CurrentManagedThreadId;
    readonly delegate* unmanaged<nint, int> handlerBefore;

    DisplayWatch(Action onLost)
    {
        this.onLost = onLost;
        handlerBefore = SetHandler(&OnLost);
    }

    /// <param name="onLost">Called at most once, and only on this thread. It must not ask anything of the display.</param>
    public static DisplayWatch? Start(Action onLost) =>
        current = OperatingSystem.IsLinux() && SDL.SDL3.SDL_GetCurrentVideoDriver() == "x11" ? new(onLost) : null;

    public void Dispose()
    {
        SetHandler(handlerBefore);
        current = null;
    }

    [UnmanagedCallersOnly]
    static int OnLost(nint display)
    {
        if (current is { } watch && watch.thread == Environment.CurrentManagedThreadId)
        {
            current = null;
            watch.onLost();
        }
        Log.Error("The display has gone away.");
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial delegate* unmanaged<nint, int> SetHandler(delegate* unmanaged<nint, int> handler);
}
