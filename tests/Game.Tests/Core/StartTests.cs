/*
 * Starts the whole game through Launch with different content folders and checks where the player
 * ends up: at the title, before a choice of "Try again" and "Quit", or out of the game with a
 * message. Content is written into a temporary folder by WriteGame or WriteTables, normally before
 * Start, which creates the stage, launches and runs it for three seconds. The last two tests cover
 * saving the view when the player turns away and choosing the window size.
 */
namespace Brambletown.Game.Tests;

public class StartTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    TestStage? stage;

    /// <summary>
    /// The stage is still null in tests that never call Start. It goes before the folder, since its
    /// player files lie in there.
    /// </summary>
    public void Dispose()
    {
        stage?.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// CreateSubdirectory returns a folder that exists already, so this can be read again and
    /// again.
    /// </summary>
    string Content => folder.CreateSubdirectory("content").FullName;

    /// <summary>
    /// With a list, whatever Launch reports is collected there; with null it gets no reporter, and
    /// the tests look for the buttons inside the game instead.
    /// </summary>
    TestStage Start(string? content, List<string>? problems = null)
    {
        stage = new(new() { ContentFolder = content, PlayerFolder = folder.CreateSubdirectory("player").FullName });
        Launch.Start(problems == null ? null : problems.Add);
        stage.Run(seconds: 3f);
        return stage;
    }

    /// <summary>Every table there has to be, without a row in it, and an empty title.</summary>
    void WriteGame()
    {
        WriteTables();
        var title = new BundleWriter("prefabs/ui/mainview");
        title.Add("mainview.prefab", Node.NewTemplate("MainView"));
        title.Save(Content);
    }

    void WriteTables()
    {
        var bundle = new BundleWriter("prefabs/config/gameconfig");
        foreach (var table in Tables.All)
        {
            var stream = new TableStream();
            table.Write(stream, []);
            bundle.Add(table.TableName, new BytesAsset(Tables.SwitchMark(stream.ToArray())));
        }
        bundle.Save(Content);
    }

    static void AssertTitleStands()
    {
        Assert.True(Node.FindAnywhere("MainView") is { IsShown: true });
        Assert.Null(Node.FindAnywhere("LoadingView"));
        Assert.True(Scene.Instance.canTouch);
    }

    [Fact]
    public void The_built_game_starts_to_its_title()
    {
        var start = Start(BuiltContent.Folder);
        AssertTitleStands();
        Assert.NotNull(Font.Default);
        Assert.DoesNotContain(start.Logged, line => line.Message.Contains("failed:"));
    }

    [Fact]
    public void Without_manifest_and_font_it_starts_all_the_same()
    {
        WriteGame();
        Start(Content);
        AssertTitleStands();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_anything_to_show_a_box_of_the_desktop_says_so_and_the_game_ends(bool hasTables)
    {
        if (hasTables) WriteTables();
        var problems = new List<string>();
        var start = Start(Content, problems);
        // The message may be reported more than once, but no other may be among the reports.
        Assert.Equal(TextConst.txtData.msgFilesDamaged, problems.Distinct().Single());
        Assert.True(start.Host.HasQuit);
    }

    [Fact]
    public void Without_tables_the_player_decides()
    {
        var start = Start(Content);
        Assert.Null(Node.FindAnywhere("MainView"));

        // The folder is still empty here, so the first retry has to fail. The second comes after
        // WriteGame and must read the folder anew.
        start.Tap(start.Find("Try again"));
        start.Run(seconds: 1f);
        Assert.Null(Node.FindAnywhere("MainView"));

        WriteGame();
        start.Tap(start.Find("Try again"));
        start.Run(seconds: 3f);
        AssertTitleStands();
    }

    [Fact]
    public void With_damaged_tables_the_player_can_quit()
    {
        WriteTables();
        // WriteTables has created the file and its folders, so this leaves a bundle that exists
        // but cannot be read as one.
        File.WriteAllText(Path.Combine(Content, BundleWriter.FileOf("prefabs/config/gameconfig")), "no bundle");
        var start = Start(Content);
        start.Tap(start.Find("Quit"));
        Assert.True(start.Host.HasQuit);
    }

    [Fact]
    public void Turning_away_saves_once_and_closing_always()
    {
        var start = Start(TestPlace.WithContent.ContentFolder);
        var shell = Client.Instance;
        Scene.Instance.InitMap(SceneModel.Instance.mapConfig[TestPlace.BareRoom]);
        start.Run(seconds: 1f);

        // Losing focus saves 11, and the pause that follows belongs to the same departure, so 12
        // is not saved. Coming back at 13 saves nothing but arms the next departure, which saves
        // 14. After QuitGame a further pause saves 15 although the game was already turned away
        // from.
        Assert.Equal(11, SavedView(11, () => shell.OnAppFocus(false)));
        Assert.Equal(11, SavedView(12, () => shell.OnAppPause(true)));
        start.Run(seconds: 1f);
        Assert.Equal(11, SavedView(13, () => shell.OnAppFocus(true)));
        Assert.Equal(14, SavedView(14, () => shell.OnAppPause(true)));
        shell.QuitGame();
        Assert.Equal(15, SavedView(15, () => shell.OnAppPause(true)));

        // Moves the camera, raises the event and returns what is stored for the room; an older
        // number means that nothing was saved.
        static float SavedView(float x, Action turnAway)
        {
            CameraManager.Instance.SetPositionX(x);
            turnAway();
            return SceneModel.Instance.mapBasicData[TestPlace.BareRoom];
        }
    }

    /// <summary>
    /// The display is scaled down in its own shape until one side reaches its minimum, 1280 or 720.
    /// For 2048 by 1536 the width decides: 1536 * 1280 / 2048 = 960. For 2340 by 1080 the height
    /// does: 2340 * 720 / 1080 = 1560. A display of 1280 by 720 gets null, which the test turns
    /// into (0, 0).
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 0, 0)]
    [InlineData(1281, 721, 1280, 720)]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(2048, 1536, 1280, 960)]
    [InlineData(2560, 1600, 1280, 800)]
    [InlineData(2340, 1080, 1560, 720)]
    [InlineData(1366, 768, 1281, 720)]
    [InlineData(2400, 1080, 1601, 720)]
    public void The_window_takes_the_shape_of_the_display(int width, int height, int expectedWidth, int expectedHeight) =>
        Assert.Equal((expectedWidth, expectedHeight), Launch.ChooseSize(new(width, height)) ?? (0, 0));
}
