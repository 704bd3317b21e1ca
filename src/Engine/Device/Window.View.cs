using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// The size of the window and of what is drawn in it.
public sealed unsafe partial class Window
{
    const string FullScreenKey = "full-screen";

    /// <summary>Of the drawing area, in size.</summary>
    Vector2 size;

    /// <summary>Since the window was last brought into sight.</summary>
    bool haveDisplaysChanged;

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
        if (!IsFullScreen) Arrange(new Vector2(width, height) * Scale);
    }

    /// <summary>Light X11 desktops leave a window where a display was switched off or has become smaller. All others see to it themselves.</summary>
    void KeepInSight()
    {
        const SDL_WindowFlags placedByDesktop =
            SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;
        if (!haveDisplaysChanged || (SDL_GetWindowFlags(window) & placedByDesktop) != 0 || SDL_GetCurrentVideoDriver() != "x11") return;
        haveDisplaysChanged = false;
        Arrange();
    }

    /// <param name="wanted">Its size, or null to keep the one that it has.</param>
    void Arrange(Vector2? wanted = null)
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        var place = Fit(new(new(x, y), new(x + width, y + height)), wanted ?? new(width, height), FindRoom());
        SDL_SetWindowSize(window, (int)place.Size.X, (int)place.Size.Y);
        if ((int)place.Min.X != x || (int)place.Min.Y != y) SDL_SetWindowPosition(window, (int)place.Min.X, (int)place.Min.Y);
        SDL_SyncWindow(window);
        MeasureView();
    }

    /// <summary>It grows from its middle, as its right and bottom edge would else leave the display: not every desktop keeps windows in sight.</summary>
    internal static Rect Fit(Rect now, Vector2 size, Rect? room)
    {
        if (room is not { } all) return Rect.Around(now.Center, size);
        size *= Math.Min(1, Math.Min(all.Size.X / size.X, all.Size.Y / size.Y));
        var corner = Vector2.Clamp(now.Center - size / 2, all.Min, Vector2.Max(all.Min, all.Max - size));
        return new(corner, corner + size);
    }

    /// <summary>Where its display, or else another one, lets windows be, without the frame that the desktop draws around this one.</summary>
    Rect? FindRoom()
    {
        SDL_Rect room;
        int top, left, bottom, right;
        using var all = SDL_GetDisplays();
        var display = SDL_GetDisplayForWindow(window);
        // One that was switched off is still listed, with no more room than the smallest window takes.
        for (var i = 0; !SDL_GetDisplayUsableBounds(display, &room) || room.w <= StartWidth / 4; i++)
        {
            if (all == null || i == all.Count) return null;
            display = all[i];
        }
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        // Wayland tells neither how high the frame is nor what panels take of the display. This is enough for both.
        if (SDL_GetCurrentVideoDriver() == "wayland") bottom = 100;
        return new(new(room.x + left, room.y + top), new(room.x + room.w - right, room.y + room.h - bottom));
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
