/*
 * Puts the saved world through harm on disk and checks which state comes back. Saves go to two
 * files in turn, and a mark among the preferences tells which one is current, so the save before
 * the last is there to fall back on. Most tests save worlds that differ only in their state
 * number, spoil a file or block a write, call StartAgain and compare the world's text. A file that
 * can't be read is set aside and counted by CountSetAside.
 */
namespace Brambletown.Game.Tests;

public sealed class WorldFileTests : IDisposable
{
    readonly SavedWorld saved = new();

    public void Dispose() => saved.Dispose();

    /// <summary>
    /// Fills the model with a sample world and saves it. The returned text serves as the expected
    /// value after a later start. It insists on success, so tests of failing saves call the model
    /// themselves.
    /// </summary>
    static string Save(int state)
    {
        SampleWorld.Make(places: 3, items: 60, state);
        Assert.True(SavedWorld.Model.SaveArchiveData());
        return SavedWorld.Text;
    }

    [Fact]
    public void The_world_comes_back_as_it_was()
    {
        var world = Save(1);
        saved.StartAgain();
        Assert.Equal(world, SavedWorld.Text);
        Assert.Equal(0.25f, SavedWorld.Model.mapBasicData[2]);
        Assert.Empty(saved.Logged);
    }

    [Fact]
    public void A_world_that_nobody_has_played_in_is_one_text_of_empty_lists()
    {
        Assert.True(SavedWorld.Model.SaveArchiveData());
        var containers = string.Concat(Enumerable.Range(1, 50).Select(n => $"\"ac{n}Data\":[],"));
        // Three dollar signs make single and double braces plain text, and only triple ones insert
        // the fifty container lists.
        Assert.Equal($$$"""{"mapsData":[],"sbData":[],{{{containers}}}"mapBasicData":{"mapBasicData":[]},"version":"1.0"}""", SavedWorld.Text);
    }

    [Fact]
    public void The_two_files_are_written_in_turn()
    {
        Save(1);
        Assert.Equal((true, false), (File.Exists(saved.PathOf(SavedWorld.First)), File.Exists(saved.PathOf(SavedWorld.Second))));
        var first = File.ReadAllBytes(saved.PathOf(SavedWorld.First));
        Save(2);
        // The second save must leave the first file untouched byte for byte. The third one comes
        // round to it again.
        Assert.Equal(first, File.ReadAllBytes(saved.PathOf(SavedWorld.First)));
        Save(3);
        Assert.NotEqual(first, File.ReadAllBytes(saved.PathOf(SavedWorld.First)));
    }

    /// <summary>
    /// Each entry turns the newer file's bytes into harmed ones, and null means that the file is
    /// deleted. "endless" appends 16 compressed blocks of 16 Mi blanks, a small file that unpacks
    /// to over 268 million characters. "other" unpacks well and is valid JSON, but no world.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]?>> Harms => new()
    {
        { "missing", _ => null },
        { "empty", _ => [] },
        { "cut", file => file[..(file.Length / 2)] },
        { "zeros", file => new byte[file.Length] },
        { "endless", file => [.. file, .. Enumerable.Repeat(Compressor.Compress(new string(' ', 16 << 20)), 16).SelectMany(blanks => blanks)] },
        { "other", _ => Compressor.Compress("""["kitchen"]""") },
    };

    /// <summary>Of two saves the newer one is harmed. The older one has to outlast the next save, too.</summary>
    [Theory]
    [MemberData(nameof(Harms))]
    public void A_harmed_world_gives_way_to_the_one_before(string harm, Func<byte[], byte[]?> change)
    {
        var before = Save(1);
        Save(2);
        var file = saved.PathOf(SavedWorld.Second);
        var harmed = change(File.ReadAllBytes(file));
        if (harmed == null) File.Delete(file);
        else File.WriteAllBytes(file, harmed);

        saved.StartAgain();

        Assert.Equal(before, SavedWorld.Text);
        // A missing file leaves nothing to set aside.
        Assert.Equal(harm == "missing" ? 0 : 1, saved.CountSetAside());
        // Save 1 is in the first file and was just loaded, so this save has to go to the second
        // one, where the harm was. Spoiling that file again proves it: had save 3 gone over the
        // first file, the old world would be lost.
        Save(3);
        File.WriteAllText(file, "");
        saved.StartAgain();
        Assert.Equal(before, SavedWorld.Text);
    }

    [Fact]
    public void No_byte_of_a_file_can_go_wrong_unnoticed()
    {
        var world = Save(1);
        var whole = File.ReadAllBytes(saved.PathOf(SavedWorld.First));
        // Steps of 7 against 8 bits move the flipped bit along: byte 0 loses bit 0, byte 7 bit 7,
        // byte 14 bit 6. The first cut leaves an empty file, which must be refused too.
        for (var at = 0; at < whole.Length; at += 7)
        {
            byte[] flipped = [.. whole], cut = whole[..at];
            flipped[at] ^= (byte)(1 << at % 8);
            // A few bytes of a gzip file mean nothing, such as its date.
            Assert.Contains(TryRead(flipped), (string?[])[null, world]);
            Assert.Null(TryRead(cut));
        }

        static string? TryRead(byte[] file)
        {
            try
            {
                // Packing again and unpacking gives a text to compare, so a file that reads
                // without an error but into a different world is caught.
                return Compressor.UnCompress(WorldArchive.Read(file, SavedWorld.Model.GetItemData).Pack());
            }
            catch (Exception)
            {
                return null;
            }
        }
    }

    [Fact]
    public void Two_harmed_files_are_kept_and_the_world_begins_anew_with_a_word()
    {
        var told = 0;
        GlobalEventSystem.Bind(GameEvent.OC_MESSAGE_VIEW, _ => told++);
        Save(1);
        Save(2);
        foreach (var name in (string[])[SavedWorld.First, SavedWorld.Second]) File.WriteAllText(saved.PathOf(name), "?");
        SavedWorld.Model.LoadArchiveData();
        Assert.Empty(SavedWorld.Model.mapsData);
        Assert.Equal(1, told);
        Save(3);
        Save(4);
        // Two further saves use both names again, and the two spoiled files must still be there
        // beside them.
        Assert.Equal(2, saved.CountSetAside());
    }

    [Fact]
    public void A_full_disk_loses_nothing_that_is_saved_later()
    {
        Save(1);
        var told = 0;
        GlobalEventSystem.Bind(GameEvent.SAVE_DATA_FAILED, _ => told++);
        // A folder with the name of the new file stands in its way, so writing fails as it would
        // on a full disk.
        var obstacle = Directory.CreateDirectory(saved.PathOf(SavedWorld.Second + ".new"));
        SampleWorld.Make(places: 3, items: 60, state: 2);
        Assert.False(SavedWorld.Model.SaveArchiveData());
        Assert.Equal(1, told);

        // Back at the title, the old world isn't read again.
        SavedWorld.Model.LoadArchiveData();
        obstacle.Delete();
        Assert.True(SavedWorld.Model.SaveArchiveData());
        saved.StartAgain();
        // State 2 existed only in memory when the save failed. Had the load in between read the
        // disk, state 1 would have been saved here.
        Assert.Equal(2, SavedWorld.Model.mapsData[1][0].state);
    }

    [Fact]
    public void A_mark_that_cannot_be_written_leaves_the_old_world_the_current_one()
    {
        var before = Save(1);
        var mark = Assert.Single(Directory.GetFiles(saved.PathOf("preferences"), ".json"));
        // This time the mark can't be replaced, while the world file's own path is free. The save
        // counts as failed, and the old mark still leads to save 1.
        var obstacle = Directory.CreateDirectory(mark + ".new");
        SampleWorld.Make(places: 3, items: 60, state: 2);
        Assert.False(SavedWorld.Model.SaveArchiveData());
        obstacle.Delete();
        saved.StartAgain();
        Assert.Equal(before, SavedWorld.Text);
    }

    [Theory]
    [InlineData(3, null)]
    [InlineData(3, "\"c\"")]
    [InlineData(3, "\"b")]
    [InlineData(3, "7")]
    // A "b" with its top bit flipped, which is no UTF-8.
    [InlineData(3, "\"\u00E2\"")]
    [InlineData(2, null)]
    public void Without_a_sound_mark_the_file_counts_that_was_written_last(int saves, string? mark)
    {
        // ToList makes each save run in order. Asking the query for its last element could skip
        // the earlier ones, since LINQ may compute just that one.
        var newest = Enumerable.Range(1, saves).Select(Save).ToList()[^1];
        // Saves of a test follow each other faster than a disk's clock ticks.
        File.SetLastWriteTimeUtc(saved.PathOf(saves == 3 ? SavedWorld.Second : SavedWorld.First), DateTime.UtcNow.AddMinutes(-1));
        File.Delete(saved.PathOf("preferences/.json"));
        if (mark != null) File.WriteAllBytes(saved.PathOf("preferences/.json"), System.Text.Encoding.Latin1.GetBytes(mark));
        saved.StartAgain();
        Assert.Equal(newest, SavedWorld.Text);
    }

    [Fact]
    public void A_camera_that_got_lost_does_no_harm()
    {
        Save(1);
        SavedWorld.Model.mapBasicData[1] = float.NaN;
        Assert.True(SavedWorld.Model.SaveArchiveData());
        saved.StartAgain();
        // JSON has no number for NaN, so the camera of place 1 is left out and the save still
        // succeeds.
        Assert.Equal([2, 3], SavedWorld.Model.mapBasicData.Keys);
    }

    [Fact]
    public void A_place_without_its_camera_is_read()
    {
        saved.Leave("""{"mapsData":[{"key":"3","data":[{"0":"toy","1":"item_toy"}]}],"mapBasicData":{"mapBasicData":[{"mapId":3},{"mapId":4,"cameraX":1.5}]}}""");
        Assert.Single(SavedWorld.Model.mapsData[3]);
        Assert.Equal([4], SavedWorld.Model.mapBasicData.Keys);
    }
}
