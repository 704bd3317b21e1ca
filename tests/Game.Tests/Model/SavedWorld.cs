using System.Text;

namespace Brambletown.Game.Tests;

/// <summary>A game without places to play in, which only keeps its world. It can be ended and started again.</summary>
sealed class SavedWorld : IDisposable
{
    public const string First = "archive_1.0b", Second = "archive_1.0";

    readonly string folder = Directory.CreateTempSubdirectory("brambletown").FullName;
    TestStage stage;

    public SavedWorld() => stage = Start(folder);

    public static SceneModel Model => SceneModel.Instance;

    /// <summary>All that the game knows of its world.</summary>
    public static string Text => Compressor.UnCompress(Model.world.Pack());

    public List<(LogLevel Level, string Message)> Logged => stage.Logged;

    public static TestStage Start(string folder)
    {
        var stage = new TestStage(new() { PlayerFolder = folder });
        SampleWorld.KnowItems();
        Model.LoadArchiveData();
        return stage;
    }

    public void StartAgain()
    {
        stage.Dispose();
        stage = Start(folder);
    }

    public string PathOf(string file) => Path.Combine(folder, file);

    public int CountSetAside() => Directory.GetFiles(folder, "*.damaged*").Length;

    /// <summary>Leaves a world as somebody else has written it.</summary>
    public void Leave(string world)
    {
        Assert.True(SaveManager.Instance.SaveArchive(Compressor.Compress(Encoding.UTF8.GetBytes(world))));
        StartAgain();
    }

    /// <summary>As if another version of the game had written all that is there; an early one didn't say which it was.</summary>
    public static void SetVersion(string folder, string version)
    {
        foreach (var file in Directory.GetFiles(folder, "archive*"))
        {
            var (text, note) = (Compressor.UnCompress(File.ReadAllBytes(file)), $"\"version\":\"{GameConfig.GAME_VERSION}\"");
            Assert.Contains(note, text);
            File.WriteAllBytes(file, Compressor.Compress(text.Replace(note, $"\"version\":\"{version}\"")));
        }
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
