/*
 * Checks that the town is saved when a running game loses its terminal, its display or its
 * process. AssertSaved starts PlayInWindow in another process, waits for its line "playing",
 * brings about the end and waits for the exit. It then loads the same folder in this process and
 * looks for the camera position that the game had set. The ends that can't be caused from outside
 * are chosen by an environment variable, which the game reads only after that line.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Brambletown.Game.Tests;

/// <summary>Another process plays in a real window, and loses what it runs in.</summary>
public sealed class SuddenEndTests : IDisposable
{
    /// <summary>
    /// Must not be 0, since a place without a saved position is read as 0 and the test would pass
    /// with nothing saved.
    /// </summary>
    const float View = 12;

    /// <summary>A variable of the other process, for the ends that it has to bring about itself.</summary>
    const string End = "BRAMBLETOWN_END", FailingFrame = "frame", ClosedConsole = "console";

    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    readonly string folder = Directory.CreateTempSubdirectory("brambletown").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_town_is_saved_when_the_terminal_closes() =>
        AssertSaved(game => Signal("HUP", game), "SDL_VIDEO_DRIVER=offscreen");

    [Theory]
    [InlineData(FailingFrame)]
    [InlineData(ClosedConsole)]
    public void The_town_is_saved_before_the_process_ends(string how) => AssertSaved(_ => { }, "SDL_VIDEO_DRIVER=offscreen", $"{End}={how}");

    [Fact]
    public void The_town_is_saved_when_the_display_goes_away()
    {
        if (!OperatingSystem.IsLinux()) return;
        // With -displayfd 1 the server picks a free display itself and writes its number to
        // standard output, where it is read for DISPLAY.
        using var display = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 640x480x24") { RedirectStandardOutput = true })!;
        try
        {
            AssertSaved(_ => Signal("TERM", display), "SDL_VIDEO_DRIVER=x11", $"DISPLAY=:{display.StandardOutput.ReadLine()}");
        }
        finally
        {
            // Disposing a Process doesn't end it, so a server that hasn't stopped within a second
            // is killed.
            if (!display.WaitForExit(TimeSpan.FromSeconds(1))) display.Kill();
        }
    }

    /// <summary>What the other process does. It says a line when there is something to lose.</summary>
    internal static void PlayInWindow(string folder)
    {
        using var window = new Window("Test");
        // Nothing more runs after this kill, so when a frame fails the town has to be saved before
        // the exception gets here.
        AppDomain.CurrentDomain.UnhandledException += (_, _) => Process.GetCurrentProcess().Kill();
        window.Run(TestPlace.WithContent with { PlayerFolder = folder }, () =>
        {
            Launch.Start();
            Client.Instance.StartRoutine(Play());
        });

        // Windows ends the process as soon as the handler has returned.
        void CloseConsole()
        {
            // The kill follows at once, so CloseInstead may return only when the town is saved.
            window.CloseInstead(new(PosixSignal.SIGHUP));
            Process.GetCurrentProcess().Kill();
        }

        IEnumerator<Wait> Play()
        {
            while (Node.FindAnywhere("MainView") == null) yield return Wait.Seconds(0.1f);
            SceneModel.Instance.storageBoxConfig.Clear();
            Client.Instance.sceneClr!.ChangeScene(SceneType.SCENE, [TestPlace.BareRoom], needOpenLoadingView: false);
            while (!Scene.Instance.IsGameStart()) yield return Wait.Seconds(0.1f);
            CameraManager.Instance.SetPositionX(View);
            // The other process acts on this line, so it has to come after the camera is moved.
            Console.WriteLine("playing");
            var how = Environment.GetEnvironmentVariable(End);
            if (how == FailingFrame) window.FrameBegins += static () => throw new InvalidOperationException("A frame fails.");
            // Runs on a thread of its own, so the window's loop goes on while CloseInstead is at
            // work.
            if (how == ClosedConsole) new Thread(CloseConsole).Start();
        }
    }

    void AssertSaved(Action<Process> end, params string[] environment)
    {
        if (!OperatingSystem.IsLinux()) return;
        using var game = OtherProcess.Start(nameof(PlayInWindow), folder, ["SDL_AUDIO_DRIVER=dummy", .. environment]);
        try
        {
            // A game that hangs gives a TimeoutException after a minute, and one that ended early
            // gives null and fails the comparison.
            Assert.Equal("playing", game.StandardOutput.ReadLineAsync().WaitAsync(patience).GetAwaiter().GetResult());
            end(game);
            Assert.True(game.WaitForExit(patience));
        }
        finally
        {
            // Also runs after a failure, so no game is left that still uses the folder.
            game.Kill();
        }
        using var stage = SavedWorld.Start(folder);
        Assert.Equal(View, SavedWorld.Model.mapBasicData.GetValueOrDefault(TestPlace.BareRoom));
    }

    static void Signal(string name, Process process) => Process.Start("sh", ["-c", $"kill -{name} {process.Id}"]).Dispose();
}
