using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// Typing. The desktop puts the signs together, with its own input method for Chinese and the like.
public sealed unsafe partial class Window
{
    /// <summary>Text is wanted for a field at these pixels, which the input method keeps clear of; null ends that.</summary>
    internal void AskForText(Rect? field)
    {
        // Also between two fields, so that half a sign doesn't go over to the next one.
        SDL_StopTextInput(window);
        if (field is not { } area) return;
        var density = SDL_GetWindowPixelDensity(window);
        var (corner, extent) = (new Vector2(area.Min.X, size.Y - area.Max.Y) / density, area.Size / density);
        var points = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)extent.X, h = (int)extent.Y };
        SDL_SetTextInputArea(window, &points, 0);
        SDL_StartTextInput(window);
    }

    static EditKey? EditKeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_BACKSPACE => EditKey.Backspace,
        SDL_Keycode.SDLK_DELETE => EditKey.Delete,
        SDL_Keycode.SDLK_LEFT => EditKey.Left,
        SDL_Keycode.SDLK_RIGHT => EditKey.Right,
        SDL_Keycode.SDLK_HOME => EditKey.Home,
        SDL_Keycode.SDLK_END => EditKey.End,
        SDL_Keycode.SDLK_TAB => EditKey.Tab,
        _ => null,
    };
}
