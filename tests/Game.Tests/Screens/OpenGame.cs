namespace Brambletown.Game.Tests;

/// <summary>Plays the whole game, from its title on.</summary>
public abstract class OpenGame : IDisposable
{
    /// <summary>Longer than any change of screen takes.</summary>
    protected const float Change = 2.5f;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    protected OpenGame(Engine.Services? services = null)
    {
        Stage = new(new() { ContentFolder = BuiltContent.Folder, PlayerFolder = folder.FullName, Services = services ?? new() });
        Launch.Start();
        Stage.Run(seconds: 3f);
    }

    protected TestStage Stage { get; }

    protected static SceneController Clr => Client.Instance.sceneClr!;

    public void Dispose()
    {
        Stage.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static bool Shows(string node) => Node.FindAnywhere(node) is { IsShown: true };

    protected void Tap(string node)
    {
        Stage.Tap(Stage.Find(node));
        Stage.Run(seconds: Change);
    }

    protected void Resize(int width, int height)
    {
        Stage.ResizeWindow(width, height);
        Stage.Run(2);
    }

    protected void ChangeTo(SceneType type, params object[] parms)
    {
        Clr.ChangeScene(type, parms, needOpenLoadingView: true);
        Stage.Run(seconds: Change);
    }
}
