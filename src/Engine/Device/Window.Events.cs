using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// What the desktop tells.
public sealed unsafe partial class Window
{
    void Hear(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                isClosing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Minimise(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Minimise(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                host.Callbacks.AppFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                host.Touches.CancelAll(Now);
                host.Callbacks.AppFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key == SDL_Keycode.SDLK_F11 && !happened.key.repeat:
                SDL_SetWindowFullscreen(window, !IsFullScreen);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == (byte)SDLButton.SDL_BUTTON_LEFT:
                host.Touches.Press(FingerKey.Mouse, Place(happened.button.x, happened.button.y), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.button == (byte)SDLButton.SDL_BUTTON_LEFT:
                host.Touches.Release(FingerKey.Mouse, Place(happened.button.x, happened.button.y), Time(happened));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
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
        }
    }

    void Minimise(bool minimised)
    {
        if (isMinimised == minimised) return;
        isMinimised = minimised;
        host.Callbacks.AppPause(minimised);
    }

    bool IsFullScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    static double Time(in SDL_Event happened) => happened.common.timestamp / 1e9;

    static FingerKey Key(in SDL_TouchFingerEvent finger) => new((ulong)finger.touchID, (ulong)finger.fingerID);

    /// <summary>From the window's points, counted from the top, to pixels from the bottom.</summary>
    Vector2 Place(float x, float y)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, height - y * density);
    }

    /// <summary>Fingers come in parts of the window's size.</summary>
    Vector2 Place(in SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return new(finger.x * width, (1 - finger.y) * height);
    }
}
