using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// Under X11 nobody tells that the mouse button comes up once another window has taken the focus. SDL goes on counting it as
// pressed, and leaves out its next press: so the display is asked for that one.
public sealed unsafe partial class Window
{
    enum Untold { Nothing, Release, Press }

    Untold untold;

    /// <summary>When the focus is lost.</summary>
    void ExpectNoRelease()
    {
        if (SDL_GetCurrentVideoDriver() == "x11" && HasLeft(SDL_GetMouseState(null, null))) untold = Untold.Release;
    }

    /// <summary>Once a frame.</summary>
    void AskForPress()
    {
        if (untold == Untold.Nothing) return;
        SDL_MouseButtonFlags buttons;
        using (displayWatch?.StepAside()) buttons = SDL_GetGlobalMouseState(null, null);
        if (HasLeft(buttons)) PressUntold();
        else untold = Untold.Press;
    }

    /// <summary>Also when the button comes up: a tap may be shorter than a frame.</summary>
    void PressUntold()
    {
        if (untold != Untold.Press || SDL_GetMouseFocus() != window) return;
        untold = Untold.Nothing;
        float x, y;
        SDL_GetMouseState(&x, &y);
        host.Touches.Press(FingerKey.Mouse, Place(x, y), Now);
    }

    static bool HasLeft(SDL_MouseButtonFlags buttons) => (buttons & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;
}
