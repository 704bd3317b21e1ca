namespace Brambletown.Game.Tests;

/// <summary>Plays the whole game, from its title on.</summary>
public abstract class OpenGame : IDisposable
{
    /// <summary>Longer than any change of screen takes.</summary>
    protected const float Change = 2.5f;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly HostOptions options;

    /// <param name="hasBareRoom">With the content of the tests, and not with the player's alone.</param>
    protected OpenGame(Engine.Services? services = null, bool hasBareRoom = false)
    {
        var content = hasBareRoom ? TestPlace.WithContent.ContentFolder : BuiltContent.Folder;
        options = new() { ContentFolder = content, PlayerFolder = folder.FullName, Services = services ?? new(), KeepsBundles = true };
        Stage = Start(options);
    }

    protected TestStage Stage { get; private set; }

    protected string PlayerFolder => folder.FullName;

    /// <summary>What the message dialog says; none while it is closed.</summary>
    protected static string? Message => Node.FindAnywhere("MessageView")?.Find("BG/Message")!.GetComponent<Label>()!.Text;

    protected static SceneController Clr => Client.Instance.sceneClr!;

    public void Dispose()
    {
        Stage.Dispose();
        folder.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game without a last save, and starts it again.</summary>
    protected void StartAgain(Action? meanwhile = null, string? contentFolder = null)
    {
        // New things are named after the time, which mustn't begin anew.
        var now = Clock.LocalTime;
        var later = options with { LocalTime = () => now.AddSeconds(Clock.GameTime) };
        Stage.Dispose();
        meanwhile?.Invoke();
        // Content of a test's own may be changed between two starts.
        Stage = Start(contentFolder == null ? later : later with { ContentFolder = contentFolder, KeepsBundles = false });
    }

    static TestStage Start(HostOptions options)
    {
        var stage = new TestStage(options);
        Launch.Start();
        stage.Run(seconds: 3f);
        return stage;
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
        SkipNews();
    }

    /// <summary>They lie over the first map of a run.</summary>
    protected void SkipNews()
    {
        Clr.OCUpdatePromptView(false);
        Stage.Run(1);
    }
}
