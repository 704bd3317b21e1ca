using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// The size of the window and of what is drawn in it.
public sealed unsafe partial class Window
{
    const string FullScreenKey = "full-screen";

    /// <summary>Of the drawing area, in size.</summary>
    Vector2 size;

    /// <summary>In units of which a comfortable display has about a hundred to the inch.</summary>
    internal Vector2 DisplaySize
    {
        get
        {
            var mode = SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(window));
            return mode == null ? new(StartWidth, StartHeight) : new Vector2(mode->w, mode->h) / Scale;
        }
    }

    bool IsFullScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>How many of the window's points the desktop wants for one unit.</summary>
    float Scale => Math.Max(SDL_GetWindowDisplayScale(window) / SDL_GetWindowPixelDensity(window), 1);

    void OpenView()
    {
        Resize(StartWidth, StartHeight);
        if (Preferences.GetInt(FullScreenKey) != 0) FillScreen(true);
        MeasureView();
    }

    /// <summary>As large as asked for, or as the display has room for; one that fills it stays so.</summary>
    internal void Resize(int width, int height)
    {
        if (IsFullScreen) return;
        SDL_Rect room;
        var scale = Scale;
        if (SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room))
            scale = Math.Min(scale, Math.Min(room.w / (float)width, room.h / (float)height));
        SDL_SetWindowSize(window, (int)(width * scale), (int)(height * scale));
        SDL_SyncWindow(window);
        MeasureView();
    }

    /// <summary>Small children close windows by mistake, so whoever wants to hide the frame only has to say so once.</summary>
    void FillScreen(bool fill)
    {
        SDL_SetWindowFullscreen(window, fill);
        Preferences.SetInt(FullScreenKey, fill ? 1 : 0);
    }

    void MeasureView()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height)) return;
        size = new(width, height);
        // A display may stand upright. There the view lies at the bottom, as the panels at its sides need the width.
        host.Drawing.Resize(width, Math.Min(width, height));
        host.Drawing.Painter!.RowsAbove = Math.Max(height - width, 0);
    }

    /// <summary>
    /// From the window's points, counted from the top, to pixels from the bottom. A pressed mouse is reported beyond the window
    /// too; it stops at the edge as a finger does, or what it drags could be dropped outside the place and never be reached again.
    /// </summary>
    Vector2 Place(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return Vector2.Clamp(new(x * density, size.Y - y * density), Vector2.Zero, size);
    }

    /// <summary>Fingers come in parts of the window's size.</summary>
    Vector2 Place(in SDL_TouchFingerEvent finger) => new(finger.x * size.X, (1 - finger.y) * size.Y);
}
