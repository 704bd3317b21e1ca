/*
 * Turns each SDL event into calls on the host, the speaker or the window itself. WaitForFrame
 * passes events to Hear one at a time as they arrive, between frames and also while minimised, so
 * Run must have set host and speaker before. Mouse and touch screen both end in host.Touches, with
 * pixel positions and the event's own time; the game sees them only when a frame reads them.
 */
using SDL;

namespace Brambletown.Engine;

// What the desktop tells.
public sealed unsafe partial class Window
{
    readonly MouseButtons buttons = new();

    void Hear(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // Only ends the loop in RunFrames; Run then calls TellEnd, where the world is
                // saved.
                host.HasQuit = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimise(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Minimise(false);
                // KeepInSight leaves a minimised window alone but keeps haveDisplaysChanged set,
                // so a display lost meanwhile is dealt with here.
                KeepInSight();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                KeepInSight();
                break;
            case SDL_EventType.SDL_EVENT_DISPLAY_REMOVED:
            case SDL_EventType.SDL_EVENT_DISPLAY_DESKTOP_MODE_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_USABLE_BOUNDS_CHANGED:
                // Must be set first, as KeepInSight returns at once without it.
                haveDisplaysChanged = true;
                KeepInSight();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                MeasureView();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                host.Drawing.ShowAgain();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                host.Drawing.PaintAgain();
                host.Callbacks.AppFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // No release may come after this, so held fingers end as Cancelled, which never
                // counts as a tap.
                host.Touches.CancelAll(Now);
                buttons.Forget();
                host.Callbacks.AppFocus(false);
                break;
            // Without the check for repeats, holding F11 would switch back and forth.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_F11 && !happened.key.repeat:
                FillScreen(!IsFullScreen);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when EditKeyOf(happened.key.key) is { } key:
                host.Keyboard.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                host.Keyboard.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                if (buttons.Press(happened.button.button)) host.Touches.Press(FingerKey.Mouse, Place(happened.button.x, happened.button.y), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (buttons.Release(happened.button.button)) host.Touches.Release(FingerKey.Mouse, Place(happened.button.x, happened.button.y), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                // Motion with no button held changes nothing, since Touches.Move ignores a key
                // that isn't down.
                host.Touches.Move(FingerKey.Mouse, Place(happened.motion.x, happened.motion.y), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                host.Touches.Press(Key(happened.tfinger), Place(happened.tfinger), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                host.Touches.Release(Key(happened.tfinger), Place(happened.tfinger), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                host.Touches.Move(Key(happened.tfinger), Place(happened.tfinger), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                host.Touches.Cancel(Key(happened.tfinger), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !happened.adevice.recording:
                speaker.Add(happened.adevice.which);
                break;
        }
    }

    void Minimise(bool minimised)
    {
        // Maximising a window that wasn't minimised also leads here, and would else report a
        // resume without a pause.
        if (isMinimised == minimised) return;
        isMinimised = minimised;
        speaker.Pause(minimised);
        host.Callbacks.AppPause(minimised);
    }

    /// <summary>
    /// From nanoseconds to seconds. A press at 2.0 and a release at 2.1, both read before one
    /// frame, still give HeldFor 0.1, a tap.
    /// </summary>
    static double Time(in SDL_Event happened) => happened.common.timestamp / 1e9;

    static FingerKey Key(in SDL_TouchFingerEvent finger) => new((ulong)finger.touchID, (ulong)finger.fingerID);
}
