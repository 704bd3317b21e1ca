/*
 * Tests how the game treats a player's folder that is locked, in use, damaged, of another version
 * or not writable, and which message it shows. Play enters the bare room and returns to the map,
 * which saves the town; StartAgain then reads the folder anew, and HasTown tells whether the room
 * came back. Obstacles are real ones: files held open, or directories lying where the game wants
 * to write a file. AssertEndsWith covers the cases in which the game must tell the player and quit
 * without harming the files.
 */
namespace Brambletown.Game.Tests;

/// <summary>What may go wrong with the player's folder, and what the player hears of it.</summary>
public class KeptTownTests() : OpenGame(hasBareRoom: true)
{
    const int Room = TestPlace.BareRoom;

    static bool HasTown => SceneModel.Instance.mapsData.ContainsKey(Room);

    string PathOf(string file) => Path.Combine(PlayerFolder, file);

    /// <summary>
    /// Play runs twice because the saves go to two files, and both must exist before they can be
    /// held. Without sharing, nobody else can open a held file, so the game may neither read it nor
    /// take it for lost.
    /// </summary>
    [Theory]
    [InlineData(SavedWorld.First, SavedWorld.Second)]
    [InlineData(SavedWorld.Second)]
    [InlineData("preferences/.json")]
    [InlineData("preferences/game^version.json")]
    public void Files_that_can_t_be_opened_today_are_left_alone(params string[] files)
    {
        Play();
        Play();
        var before = ListFiles();
        var held = files.Select(file => File.Open(PathOf(file), FileMode.Open, FileAccess.Read, FileShare.None)).ToList();
        StartAgain();
        AssertEndsWith(TextConst.txtData.msgCantOpen);
        held.ForEach(file => file.Dispose());
        Assert.Equal(before, ListFiles());

        StartAgain();
        Assert.True(HasTown);
        Assert.Null(Message);
    }

    [Fact]
    public void A_second_copy_says_so_and_ends()
    {
        Play();
        TestStage first = null!;
        List<string> before = [];
        StartAgain(meanwhile: () =>
        {
            // The other copy starts between the end of the old game and the start of the new one.
            // The files are listed after its start, so its own writing isn't blamed on the second
            // copy.
            first = SavedWorld.Start(PlayerFolder);
            before = ListFiles();
        });
        AssertEndsWith(TextConst.txtData.msgRunsAlready);
        Assert.Equal(before, ListFiles());

        StartAgain(meanwhile: first.Dispose);
        Assert.True(HasTown);
    }

    [Fact]
    public void A_town_of_another_version_is_kept_under_another_name()
    {
        Play();
        Play();
        SavedWorld.SetVersion(PlayerFolder, "1.1");
        // The contents are compared and not the names, since the kept files may be called anything
        // that begins with "archive".
        var town = Directory.GetFiles(PlayerFolder, "archive*").Select(File.ReadAllBytes).ToList();
        StartAgain();
        Assert.False(HasTown);
        Assert.Equal(TextConst.txtData.msg4, Message);

        Clr.OCMessageView(false);
        // Two more saves would overwrite both files of the old town if it hadn't been set aside.
        Play();
        Play();
        Assert.All(town, file => Assert.Contains(file, Directory.GetFiles(PlayerFolder, "archive*").Select(File.ReadAllBytes)));
    }

    [Fact]
    public void A_town_isn_t_cleared_while_its_new_version_can_t_be_noted()
    {
        Play();
        SavedWorld.SetVersion(PlayerFolder, SaveManager.Instance.gameVersion = "1.1");
        // A directory in the place of the ".new" file makes the writing of the version fail, while
        // the rest of the folder stays writable.
        Directory.CreateDirectory(PathOf("preferences/game^version.json.new"));
        var town = File.ReadAllBytes(PathOf(SavedWorld.First));
        StartAgain();
        AssertEndsWith(TextConst.txtData.msgCantSave);
        Assert.Equal(town, File.ReadAllBytes(PathOf(SavedWorld.First)));
    }

    [Fact]
    public void A_damaged_town_and_a_full_disk_are_both_told()
    {
        Play();
        File.WriteAllText(PathOf(SavedWorld.First), "damaged");
        // The damaged file and the blocked probe are found at the same start. Their messages must
        // come one after the other, and neither may hide the other.
        Directory.CreateDirectory(PathOf("probe.new"));
        StartAgain();
        Assert.Equal(TextConst.txtData.msg4, Message);
        Confirm();
        Assert.Equal(TextConst.txtData.msgCantSave, Message);
        Confirm();
        Assert.Null(Message);
    }

    [Fact]
    public void A_town_of_another_version_that_can_t_be_kept_isn_t_cleared()
    {
        Play();
        SavedWorld.SetVersion(PlayerFolder, "1.1");
        // The directory blocks the copy under the old name. The town must then stay as the only
        // archive file, with its contents unchanged; GetFiles doesn't count the directory.
        Directory.CreateDirectory(PathOf(SavedWorld.First + ".old.new"));
        var town = File.ReadAllBytes(PathOf(SavedWorld.First));
        StartAgain();
        AssertEndsWith(TextConst.txtData.msgCantSave);
        Assert.Equal(town, File.ReadAllBytes(Assert.Single(Directory.GetFiles(PlayerFolder, "archive*"))));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_that_failed_is_made_up_for_on_the_map(bool isClosed)
    {
        // The obstacle makes the save of Play fail, which the message confirms. Once it is gone
        // the save must be repeated, either at the closing or within 6 seconds on the map.
        var obstacle = Directory.CreateDirectory(PathOf(SavedWorld.First + ".new"));
        Play();
        Assert.Equal(TextConst.txtData.msg3, Message);
        obstacle.Delete();
        if (isClosed) Close();
        else Stage.Run(seconds: 6f);
        StartAgain();
        Assert.True(HasTown);
    }

    [Fact]
    public void A_folder_that_can_t_be_written_is_told_before_the_play()
    {
        StartAgain(meanwhile: () =>
        {
            // A file under the name of the folder makes each write in it fail. It is replaced by
            // an empty folder before the message is checked, so the play can go on from there.
            Directory.Delete(PlayerFolder, recursive: true);
            File.WriteAllText(PlayerFolder, "in the way");
        });
        File.Delete(PlayerFolder);
        Directory.CreateDirectory(PlayerFolder);
        Assert.Equal(TextConst.txtData.msgCantSave, Message);

        // Whoever has made room plays on.
        Confirm();
        Play();
        StartAgain();
        Assert.True(HasTown);
    }

    void Play()
    {
        // The saving happens on the way back to the map, so both changes of screen are needed.
        SceneModel.Instance.storageBoxConfig.Clear();
        ChangeTo(SceneType.SCENE, Room);
        ChangeTo(SceneType.MAP_VIEW);
    }

    void Confirm()
    {
        Stage.Tap(Stage.Find("MessageView").Find("BG/BtnConfirm")!);
        // Gives the game two frames to close this message and bring up the next one, if any.
        Stage.Run(2);
    }

    static void Close()
    {
        Client.Instance.QuitGame();
        Client.Instance.OnAppPause(true);
    }

    void AssertEndsWith(string message)
    {
        Tap("BtnStart");
        // Some cases quit at the tap on the start button, others only when the message is
        // confirmed.
        if (!Stage.Host.HasQuit) Confirm();
        Assert.Equal(message, Message);
        Assert.True(Stage.Host.HasQuit);
        Assert.False(Shows("MapView"));
        // The closing is played as well, so that a later comparison of the files also covers what
        // it might write.
        Close();
    }

    /// <summary>
    /// The time of the last write is part of each line, so a file written again with the same
    /// contents is noticed too.
    /// </summary>
    List<string> ListFiles() => [.. Directory.GetFiles(PlayerFolder, "*", SearchOption.AllDirectories).Order()
        .Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}")];
}
