using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// Puts right what SDL makes of an X11 display's events. It gives them the time at which they are read, so a slow frame would make a long press
/// of a tap. And it gets each mouse button twice, from the mouse and from the pointer, and mixes them up. Other desktops need nothing.
/// </summary>
static unsafe class DisplayEvents
{
    const int KeyPress = 2, LeaveNotify = 8, GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    /// <summary>The wheel's four ways, as buttons.</summary>
    const int FirstNotch = 4, LastNotch = 7;

    /// <summary>The number that a display gives its pointer, which all mice move.</summary>
    const int Pointer = 2;

    /// <summary>In milliseconds: no press is kept back for longer. The display's times begin anew after fifty days.</summary>
    const uint LongestWait = 30_000;

    static readonly DisplayClock clock = new();

    /// <summary>Of the event that SDL is turning into its own ones: as the display tells it, 0 for none, and in this program's seconds.</summary>
    static uint stamp;
    static double time;

    /// <summary>Where it says that the button was, if it is one.</summary>
    static Vector2? pointerAt;
    static uint lastPress;

    /// <summary>It is the pointer's, which repeats what a mouse has told.</summary>
    static bool isCopy;

    /// <summary>Once SDL has chosen a desktop.</summary>
    public static void Start()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !Environment.Is64BitProcess) return;
        SDL_SetX11EventHook(&Note, 0);
        SDL_SetEventFilter(&Correct, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Note(nint nothing, nint happened)
    {
        var device = *(int*)happened == GenericEvent ? (DeviceEvent*)((nint*)happened)[6] : null;
        stamp = device != null ? (uint)device->Time
            // The place of "time" in XButtonEvent and its like.
            : *(int*)happened is >= KeyPress and <= LeaveNotify ? (uint)((nuint*)happened)[7]
            : 0;
        if (stamp != 0) time = clock.Read(stamp, SDL_GetTicksNS() / 1e9);
        pointerAt = null;
        isCopy = false;
        if (device != null && device->Kind is ButtonPress or ButtonRelease) NoteButton(ref *device);
        return true;
    }

    /// <summary>
    /// When a window loses the focus during a drag, SDL gives up the pointer, which then tells it of no release, and no longer listens to the mouse,
    /// which does. So it would count the button as pressed, and leave out its next press.
    /// </summary>
    static void NoteButton(ref DeviceEvent button)
    {
        pointerAt = new((float)button.X, (float)button.Y);
        isCopy = button.Device != button.Source;
        if (button.Kind != ButtonRelease || isCopy || button.Button is >= FirstNotch and <= LastNotch || SDL_GetKeyboardFocus() != null) return;
        if ((uint)SDL_GetMouseState(null, null) is > 0 and var held) (button.Device, button.Button) = (Pointer, Released(held, button.Button));
    }

    /// <summary>
    /// Of the buttons that SDL counts as pressed, a bit each, the one that a mouse's release ends, by the display's number. A left-handed mouse and
    /// its pointer number them differently, so it may be any other: what matters is that none is left over.
    /// </summary>
    internal static int Released(uint held, int button)
    {
        // SDL doesn't count the wheel's.
        const int notches = LastNotch - FirstNotch + 1;
        var number = button < FirstNotch ? button : button - notches;
        if ((held & 1u << number - 1) == 0) number = BitOperations.TrailingZeroCount(held) + 1;
        return number < FirstNotch ? number : number + notches;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Correct(nint nothing, SDL_Event* happened)
    {
        if (stamp == 0) return true;
        if (happened->Type is >= SDL_EventType.SDL_EVENT_MOUSE_MOTION and <= SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
            or >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED)
            happened->common.timestamp = (ulong)(time * 1e9);
        if (happened->Type is not (SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)) return true;
        // After such a drag, SDL doesn't notice where the pointer comes back into the window.
        if (pointerAt is { } place) (happened->button.x, happened->button.y) = (place.X, place.Y);
        return happened->Type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP || IsNewPress(stamp, isCopy);
    }

    /// <summary>
    /// A busy window manager keeps back the pointer's presses until the mouse has told whole taps, which would then count twice. Each of
    /// the mouse's own counts: the display gives one time to all that it reads at once.
    /// </summary>
    internal static bool IsNewPress(uint stamp, bool isCopy)
    {
        // So long before the last press: of a later one that is a huge number.
        if (isCopy) return lastPress - stamp >= LongestWait;
        lastPress = stamp;
        return true;
    }

    /// <summary>What counts here of XIDeviceEvent. All of its kin have the time at this place.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct DeviceEvent
    {
        [FieldOffset(36)] public int Kind;
        [FieldOffset(40)] public nuint Time;
        [FieldOffset(48)] public int Device;
        [FieldOffset(52)] public int Source;
        [FieldOffset(56)] public int Button;
        [FieldOffset(104)] public double X;
        [FieldOffset(112)] public double Y;
    }
}
