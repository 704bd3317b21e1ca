/*
 * Gets a GL context from SDL's offscreen driver through a hidden window, so that tests can draw
 * without a display. The constructor starts video, then makes window and context; Dispose takes
 * them down in reverse.
 */
using SDL;
using static SDL.SDL3;

namespace Brambletown.TestKit;

/// <summary>A GL context without a window and without a display, for tests that look at what is drawn.</summary>
public sealed unsafe class HiddenScreen : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    public HiddenScreen(int width, int height, bool isGles = false)
    {
        Painter.PrepareDriver();
        // SDL picks its driver while video starts, so the hint must come before that.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        Check(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));
        // These count only for windows and contexts made afterwards: ES 3.0 with isGles, else core
        // 3.3.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK,
            (int)(isGles ? SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_ES : SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, isGles ? 0 : 3);
        window = SDL_CreateWindow("test", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        Check(window != null);
        context = SDL_GL_CreateContext(window);
        Check(context != null);
    }

    public static nint GetProcAddress(string name) => SDL_GL_GetProcAddress(name);

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        // The hint outlives the subsystem; left set, it would send the process's next video start
        // offscreen too.
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
    }

    static void Check(bool worked)
    {
        if (!worked) throw new InvalidOperationException($"No GL here: {SDL_GetError()}");
    }
}
