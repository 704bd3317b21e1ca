using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// The native window with what is drawn into it. It runs the engine frame by frame, and brings it the fingers, the
/// mouse and the news of the desktop.
/// </summary>
public sealed unsafe partial class Window : IDisposable
{
    /// <summary>The size that the world is laid out for, and that a window opens with.</summary>
    public const int StartWidth = 1280, StartHeight = 720;

    /// <summary>In the content folder.</summary>
    internal const string IconFile = "icon.png";

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    internal bool IsGles { get; }

    /// <summary>Opens it, or says in one line what this machine lacks.</summary>
    public Window(string title)
    {
        // Otherwise a finger comes as a mouse too, a mouse as a finger and a pen as both.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);
        // A child doesn't know of focus: the click that brings the window to the front counts, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Without this folder there is no Wayland, and its library would say so to the player.
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") == null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        Painter.PrepareDriver();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new DeviceException($"No display to open a window on: {SDL_GetError()}");
        DisplayEvents.Start();
        if (!Open(title, SDL_GL_CONTEXT_PROFILE_CORE, 3, 3, out window, out context))
        {
            var why = SDL_GetError();
            IsGles = true;
            if (!Open(title, SDL_GL_CONTEXT_PROFILE_ES, 3, 0, out window, out context))
            {
                SDL_Quit();
                throw new DeviceException($"Neither OpenGL 3.3 nor OpenGL ES 3.0 works on this display: {why}");
            }
        }
        // Frames are timed by the engine. Waiting for the monitor as well would halve their number on some.
        SDL_GL_SetSwapInterval(0);
        SDL_DisableScreenSaver();
        SDL_SetWindowMinimumSize(window, StartWidth / 4, StartHeight / 4);
        // In a window higher than wide, the panels at the sides would lie outside the view. A very wide one would show more than
        // the smallest place has.
        SDL_SetWindowAspectRatio(window, 1, 2.66f);
    }

    static bool Open(string title, int profile, int major, int minor, out SDL_Window* window, out SDL_GLContextState* context)
    {
        context = null;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, profile);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, major);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, minor);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, StartWidth, StartHeight, flags);
        if (window == null) return false;
        context = SDL_GL_CreateContext(window);
        if (context != null) return true;
        SDL_DestroyWindow(window);
        return false;
    }

    /// <summary>If the file is missing or damaged, the desktop's own icon stays.</summary>
    void ShowIcon()
    {
        using var codec = Files.Content.Read(IconFile) is { } file ? SKCodec.Create(new MemoryStream(file)) : null;
        if (codec == null) return;
        using var picture = SKBitmap.Decode(codec, new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (picture == null) return;
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>A folder of the player's own. Where it can't be made it is named all the same, so that saving fails and says so.</summary>
    public static string PlayerFolder(string program) => SDL_GetPrefPath("", program) is { Length: > 0 } folder ? folder
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), program);

    /// <summary>
    /// For what keeps a program from opening its window, or from drawing in it: a box of the desktop's own, as who clicks on an icon sees no
    /// terminal. It returns when that is closed.
    /// </summary>
    /// <param name="over">Where there is one, lest it hides the box.</param>
    public static void ShowProblem(string title, string message, Window? over = null)
    {
        Console.Error.WriteLine(message);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, over == null ? null : over.window);
    }

    static double Now => SDL_GetTicksNS() / 1e9;

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
