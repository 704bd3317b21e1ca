using System.Diagnostics;

namespace Brambletown.Playtests;

/// <summary>The desktop that the window opens on: a virtual one where there is none.</summary>
sealed class Display : IDisposable
{
    readonly Process? server;

    public Display()
    {
        if (!OperatingSystem.IsLinux() || IsSet("DISPLAY") || IsSet("WAYLAND_DISPLAY")) return;
        // It chooses a free number and says it on its standard output.
        server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Dispose();
        var number = server.StandardOutput.ReadLineAsync();
        if (!number.Wait(TimeSpan.FromSeconds(20)) || number.Result == null) throw new PlaytestException("Xvfb doesn't start.");
        Name = ":" + number.Result;
    }

    /// <summary>Null where the desktop's own is used.</summary>
    public string? Name { get; }

    static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    public void Dispose()
    {
        if (server is not { HasExited: false }) return;
        // Asked to end, it takes its lock file along. The shell asks by itself: a bare system has no program for it.
        Process.Start("sh", ["-c", $"kill {server.Id}"]).WaitForExit(1000);
        if (!server.WaitForExit(5000)) server.Kill();
    }
}
