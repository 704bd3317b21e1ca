using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

// Sixty frames a second until the window closes. What happens between them is read as it comes, so that a press has
// its true time.
public sealed unsafe partial class Window
{
    /// <summary>Milliseconds left to the precise wait, which keeps a core busy.</summary>
    const double FineWait = 2;

    /// <summary>Windows waits no longer for a program whose console is closed.</summary>
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(5);

    readonly Pace pace = new();
    readonly TaskCompletionSource endTold = new();
    Host host = null!;
    Speaker speaker = null!;
    DisplayWatch? displayWatch;
    bool isMinimised;

    /// <summary>For whoever plays in place of a player.</summary>
    internal event Action? FrameBegins;

    /// <summary>The same player needn't wait: with this, each frame follows at once, and stands for so many seconds.</summary>
    internal float? FrameTime { get; init; }

    /// <summary>Runs an engine in this window until the player closes it or the game quits.</summary>
    public void Run(HostOptions options, Action begin)
    {
        using var running = new Host(options with
        {
            RealTime = FrameTime == null ? static () => Now : null,
            LocalTime = static () => DateTime.Now,
            Language = PlayerLanguage(),
        });
        host = running;
        host.Window = this;
        using var loudspeaker = new Speaker(running);
        speaker = loudspeaker;
        host.Microphones = new SystemMicrophones();
        // Logging out, Ctrl+C and closing the terminal end a program; closing the window first saves the world.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseInstead);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, CloseInstead);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseInstead);
        // Only waiting and drawing talk to the display, so its end never finds the world half changed.
        using var display = displayWatch = DisplayWatch.Start(onLost: TellEnd);
        using var session = SessionWatch.Start(window, onEnd: TellEnd);
        ShowIcon();
        OpenDrawing();
        OpenView();
        begin();
        try
        {
            RunFrames();
        }
        catch
        {
            // Not in a finally block: those needn't run for an exception that nobody catches.
            TellEnd();
            throw;
        }
        TellEnd();
    }

    static SystemLanguage PlayerLanguage()
    {
        // Here SDL would ask for LANG before all others.
        if (OperatingSystem.IsLinux()) return SystemLanguages.FirstOf(SystemLanguages.InEnvironment(Environment.GetEnvironmentVariable));
        using var locales = SDL_GetPreferredLocales();
        return SystemLanguages.FirstOf(Enumerable.Range(0, locales?.Count ?? 0).Select(i => $"{Text(locales![i].language)}_{Text(locales[i].country)}"));

        static string? Text(byte* text) => Marshal.PtrToStringUTF8((nint)text);
    }

    void RunFrames()
    {
        while (!host.HasQuit)
        {
            WaitForFrame();
            if (isMinimised) pace.Rest();
            else if (!host.HasQuit)
            {
                FrameBegins?.Invoke();
                host.Step(FrameTime ?? pace.Start(Now));
            }
        }
    }

    /// <summary>The world is saved in these calls, while everything still stands.</summary>
    void TellEnd()
    {
        if (endTold.Task.IsCompleted) return;
        host.HasQuit = true;
        host.Callbacks.AppPause(true);
        host.Callbacks.AppFocus(false);
        endTold.TrySetResult();
    }

    /// <summary>Shows what has been drawn.</summary>
    internal void Present()
    {
        using (displayWatch?.StepAside()) SDL_GL_SwapWindow(window);
    }

    void OpenDrawing()
    {
        try
        {
            host.Drawing.Open(static name => SDL_GL_GetProcAddress(name), IsGles);
        }
        catch (NotSupportedException tooOld)
        {
            throw new DeviceException(tooOld.Message);
        }
    }

    /// <summary>Called on another thread. It waits for the save: on Windows the process ends when this returns.</summary>
    internal void CloseInstead(PosixSignalContext signal)
    {
        signal.Cancel = true;
        host.HasQuit = true;
        endTold.Task.Wait(longestEnd);
    }

    void WaitForFrame()
    {
        SDL_Event happened;
        while (WaitForEvent(&happened, milliseconds: 0)) Hear(happened);
        if (FrameTime != null && !isMinimised) return;
        while (!host.HasQuit)
        {
            var left = isMinimised ? 100 : pace.Left(Now) * 1000;
            if (left <= FineWait) break;
            if (WaitForEvent(&happened, (int)(left - FineWait + 1))) Hear(happened);
            else if (isMinimised) return;
        }
        var rest = pace.Left(Now);
        if (rest > 0) SDL_DelayPrecise((ulong)(rest * 1e9));
    }

    bool WaitForEvent(SDL_Event* happened, int milliseconds)
    {
        using (displayWatch?.StepAside()) return SDL_WaitEventTimeout(happened, milliseconds);
    }
}
