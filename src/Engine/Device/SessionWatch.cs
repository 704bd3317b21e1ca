using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// When the player logs out of Windows or shuts it down, each window gets a message, and its process may end as soon as that
/// is answered. SDL keeps this one to itself: its hook sees only what waits in the queue, and this is told directly.
/// </summary>
sealed unsafe partial class SessionWatch : IDisposable
{
    const uint EndSession = 0x16;
    const int WindowProcedure = -4;

    static SessionWatch? current;

    readonly Action onEnd;
    readonly nint window, procedureBefore;

    SessionWatch(nint window, Action onEnd)
    {
        (this.window, this.onEnd, current) = (window, onEnd, this);
        procedureBefore = SetWindowLong(window, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
    }

    /// <param name="window">Its messages come on the thread that made it, and only while that reads events: so between two frames.</param>
    /// <param name="onEnd">Has a few seconds.</param>
    public static SessionWatch? Start(SDL_Window* window, Action onEnd) => !OperatingSystem.IsWindows() ? null
        : new(SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0), onEnd);

    public void Dispose() => SetWindowLong(window, WindowProcedure, procedureBefore);

    /// <summary>It also comes with 0, when somebody else has prevented the end.</summary>
    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint isEnding, nint why)
    {
        if (message == EndSession && isEnding != 0) current!.onEnd();
        return CallWindowProc(current!.procedureBefore, window, message, isEnding, why);
    }

    [LibraryImport("user32.dll", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLong(nint window, int what, nint value);

    [LibraryImport("user32.dll", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);
}
