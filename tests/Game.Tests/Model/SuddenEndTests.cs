using System.Diagnostics;

namespace Brambletown.Game.Tests;

/// <summary>Another process plays in a real window, and loses what it runs in.</summary>
public sealed class SuddenEndTests : IDisposable
{
    const float View = 12;

    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    readonly string folder = Directory.CreateTempSubdirectory("brambletown").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_town_is_saved_when_the_terminal_closes() =>
        AssertSaved(game => Signal("HUP", game), "SDL_VIDEO_DRIVER=offscreen");

    [Fact]
    public void The_town_is_saved_when_the_display_goes_away()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var display = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 640x480x24") { RedirectStandardOutput = true })!;
        try
        {
            AssertSaved(_ => Signal("TERM", display), "SDL_VIDEO_DRIVER=x11", $"DISPLAY=:{display.StandardOutput.ReadLine()}");
        }
        finally
        {
            if (!display.WaitForExit(TimeSpan.FromSeconds(1))) display.Kill();
        }
    }

    /// <summary>What the other process does. It says a line when there is something to lose.</summary>
    internal static void PlayInWindow(string folder)
    {
        using var window = new Window("Test");
        window.Run(TestPlace.WithContent with { PlayerFolder = folder }, () =>
        {
            Launch.Start();
            Client.Instance.StartRoutine(Play());
        });

        static IEnumerator<Wait> Play()
        {
            while (Node.FindAnywhere("MainView") == null) yield return Wait.Seconds(0.1f);
            SceneModel.Instance.storageBoxConfig.Clear();
            Client.Instance.sceneClr!.ChangeScene(SceneType.SCENE, [TestPlace.BareRoom], needOpenLoadingView: false);
            while (!Scene.Instance.IsGameStart()) yield return Wait.Seconds(0.1f);
            CameraManager.Instance.SetPositionX(View);
            Console.WriteLine("playing");
        }
    }

    void AssertSaved(Action<Process> end, params string[] environment)
    {
        if (!OperatingSystem.IsLinux()) return;
        using var game = OtherProcess.Start(nameof(PlayInWindow), folder, ["SDL_AUDIO_DRIVER=dummy", .. environment]);
        try
        {
            Assert.Equal("playing", game.StandardOutput.ReadLineAsync().WaitAsync(patience).GetAwaiter().GetResult());
            end(game);
            Assert.True(game.WaitForExit(patience));
        }
        finally
        {
            game.Kill();
        }
        using var stage = SavedWorld.Start(folder);
        Assert.Equal(View, SavedWorld.Model.mapBasicData.GetValueOrDefault(TestPlace.BareRoom));
    }

    static void Signal(string name, Process process) => Process.Start("sh", ["-c", $"kill -{name} {process.Id}"]).Dispose();
}
