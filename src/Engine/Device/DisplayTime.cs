using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// SDL gives the events of an X11 display the time at which they are read, so a slow frame would make a long press of a tap.
/// This puts the display's own time in its place. Other desktops' events have theirs.
/// </summary>
static unsafe class DisplayTime
{
    const int KeyPress = 2, LeaveNotify = 8, GenericEvent = 35;

    static readonly DisplayClock clock = new();

    /// <summary>Of the display's event that SDL is turning into its own ones; null if it tells none.</summary>
    static double? eventTime;

    /// <summary>Once SDL has chosen a desktop.</summary>
    public static void Start()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !Environment.Is64BitProcess) return;
        SDL_SetX11EventHook(&Note, 0);
        SDL_SetEventFilter(&Stamp, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Note(nint nothing, nint happened)
    {
        var stamp = StampOf((nuint*)happened);
        eventTime = stamp == 0 ? null : clock.Read(stamp, SDL_GetTicksNS() / 1e9);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Stamp(nint nothing, SDL_Event* happened)
    {
        if (eventTime is { } time && happened->Type is >= SDL_EventType.SDL_EVENT_MOUSE_MOTION and <= SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
            or >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED)
            happened->common.timestamp = (ulong)(time * 1e9);
        return true;
    }

    /// <summary>0 if it has none. These are the places of "time" in XButtonEvent and its like, and in XIEvent.</summary>
    static uint StampOf(nuint* happened) => *(int*)happened switch
    {
        >= KeyPress and <= LeaveNotify => (uint)happened[7],
        GenericEvent when happened[6] != 0 => (uint)((nuint*)happened[6])[5],
        _ => 0,
    };
}
