/*
 * Checks what Preferences and Files keep on disk, using a temporary folder as the player's folder.
 * StartAgain replaces the stage on the same folder, as if the program had been restarted, so
 * values read afterwards come from files. Files.Player may be written while Files.Content may only
 * be read, and both report failure by their result instead of throwing. Other tests damage files
 * or put folders in the way to see what remains.
 */
using System.Text;

namespace Brambletown.Engine.Tests;

public class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("brambletown").FullName;
    TestStage stage;

    public StorageTests() => stage = Start();

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    TestStage Start() => new(new() { PlayerFolder = folder });

    /// <summary>
    /// The old stage is disposed of first, so that whatever it still has to write is there before
    /// the new one reads.
    /// </summary>
    void StartAgain()
    {
        stage.Dispose();
        stage = Start();
    }

    [Fact]
    public void Preferences_outlast_the_program()
    {
        // The names here are awkward on purpose: an empty one, two that differ only in case, and
        // one with slashes, dots and quotes. Each must keep a value of its own.
        Preferences.SetString("", "b");
        Preferences.SetInt("openAppNum", 3);
        Preferences.SetInt("OpenAppNum", 4);
        Preferences.SetFloat("scroll", -0.1f);
        Preferences.SetString("a/../b \"ü\"", "drawn\n\"ü\"");
        Preferences.SetString("gone", "x");
        Preferences.Delete("gone");
        StartAgain();
        Assert.Equal("b", Preferences.GetString(""));
        Assert.Equal((3, 4, -0.1f), (Preferences.GetInt("openAppNum"), Preferences.GetInt("OpenAppNum"), Preferences.GetFloat("scroll")));
        Assert.Equal("drawn\n\"ü\"", Preferences.GetString("a/../b \"ü\""));
        // A deleted or unknown preference reads as "", 0 or 0f, according to the method asked.
        Assert.Equal(("", 0, 0f), (Preferences.GetString("gone"), Preferences.GetInt("never set"), Preferences.GetFloat("")));
    }

    [Fact]
    public void An_unchanged_preference_is_not_written_again()
    {
        Preferences.SetString("pixelsData7", new string('x', 100_000));
        // After the restart the value has to be compared with what was stored, not with what this
        // run has set.
        StartAgain();
        var file = Assert.Single(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
        // An old date marks the file: any write would replace it with the present time.
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        Preferences.SetString("pixelsData7", new string('x', 100_000));
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\"cut of")]
    [InlineData("{\"no\": \"preference\"}")]
    [InlineData("\0\0\0\0")]
    public void A_damaged_preference_reads_as_missing_and_is_kept_aside(string rubbish)
    {
        Preferences.SetString("name", "Mia");
        var file = Assert.Single(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
        // Two rounds with the same rubbish, since the second damaged file must not replace the
        // first one set aside.
        for (var times = 0; times < 2; times++)
        {
            File.WriteAllText(file, rubbish);
            StartAgain();
            Assert.Equal("", Preferences.GetString("name"));
            // The stage is new in each round, so this is the one message about this round's
            // damage.
            Assert.Single(stage.Logged);
            Preferences.SetString("name", "Ben");
        }
        // Both damaged files lie beside the preference's own, with their contents unchanged.
        Assert.Equal(2, Directory.GetFiles(Path.GetDirectoryName(file)!).Count(f => f != file && File.ReadAllText(f) == rubbish));
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("a/../../outside")]
    [InlineData("a\\..\\..\\outside")]
    [InlineData("/etc/passwd")]
    [InlineData("C:\\outside")]
    [InlineData("C:outside")]
    [InlineData("")]
    [InlineData("a//b")]
    public void Names_lead_nowhere_but_below_the_folder(string name)
    {
        // All four calls must refuse the name, and the empty folder at the end shows that nothing
        // was made on the way. Backslashes and drive letters are refused on every system, also
        // where they would be legal in a file name.
        Assert.False(Files.Player.Write(name, [1]));
        Assert.False(Files.Player.Exists(name));
        Assert.Null(Files.Player.Read(name));
        Assert.False(Files.Player.Delete(name));
        Assert.Empty(Directory.GetFileSystemEntries(folder));
    }

    [Fact]
    public void A_file_that_cannot_be_written_leaves_the_old_one_as_it_was()
    {
        Assert.True(Files.Player.Write("world", Encoding.UTF8.GetBytes("old")));
        // A folder with this name stands in the way of the new file that is written beside the old
        // one. The write fails before "world" is touched.
        Directory.CreateDirectory(Path.Combine(folder, "world.new"));
        Assert.False(Files.Player.Write("world", Encoding.UTF8.GetBytes("new")));
        Assert.Equal("old", Encoding.UTF8.GetString(Files.Player.Read("world")!));
        Assert.Contains(stage.Logged, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void What_could_not_be_written_takes_no_room()
    {
        // Here the folder has the name of the target itself, so the last step fails. No file may
        // be left behind; GetFiles doesn't count the folder.
        Directory.CreateDirectory(Path.Combine(folder, "world"));
        Assert.False(Files.Player.Write("world", [1]));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Fact]
    public void The_programs_own_files_are_never_changed()
    {
        File.WriteAllText(Path.Combine(folder, "tables"), "x");
        // The same folder now serves as content, and Files.Content answers for the stage made
        // last.
        using var other = new TestStage(new() { ContentFolder = folder });
        Assert.True(Files.Content.Exists("tables"));
        Assert.False(Files.Content.Write("tables", []));
        Assert.False(Files.Content.Delete("tables"));
        Assert.Equal("x", File.ReadAllText(Path.Combine(folder, "tables")));
    }

    [Fact]
    public void Without_a_folder_things_are_kept_for_the_run()
    {
        // This stage has no player folder, so the values live in memory and end with it. The next
        // stage must begin empty.
        using (new TestStage())
        {
            Preferences.SetInt("n", 5);
            Assert.True(Files.Player.Write("world", [1, 2]));
            Assert.Equal((5, 2), (Preferences.GetInt("n"), Files.Player.Read("world")!.Length));
        }
        using var next = new TestStage();
        Assert.Equal(0, Preferences.GetInt("n"));
        Assert.Null(Files.Player.Read("world"));
    }
}
