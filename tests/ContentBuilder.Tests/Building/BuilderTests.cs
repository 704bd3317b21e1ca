/*
 * Runs Builder.Build over a small source folder in a temporary directory and checks which jobs run
 * again, what lies in the target folder and which mistakes are told. Copies, a tiny content kind,
 * notes the jobs that run, so a rebuild can be read as a string of names such as "a b". A test
 * edits sources with Write, calls Build with the mistakes it expects, and looks at the results
 * with Built. xUnit makes a new instance for every test, so each starts from the two notes of the
 * constructor and from an empty target.
 */
namespace Brambletown.ContentBuilder.Tests;

public sealed class BuilderTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    readonly Copies kind = new();

    public BuilderTests()
    {
        Write("notes/a.txt", "one");
        Write("notes/b.txt", "two");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Copies each note, with what stands in the file that it names after a "+".</summary>
    sealed class Copies : ContentKind
    {
        /// <summary>
        /// Stands for the source code that the results depend on. A test sets another value to act
        /// out a change of the program, after which both notes have to be built again.
        /// </summary>
        public string code = "Engine/";
        public readonly List<string> built = [];

        public override IEnumerable<string> Code => [code];

        public override IEnumerable<Job> Plan(ContentFiles files) => files.In("notes", ".txt").Select(path => new Job(path, [path], work =>
        {
            // List is not made for several threads at once, so the lock lets jobs run side by
            // side.
            lock (built) built.Add(Path.GetFileNameWithoutExtension(path));
            var words = work.ReadText(path).Split('+');
            if (words[0] == "bad") work.Error($"{path}: is bad; mend it");
            // Where the named file is missing, the name itself stays in the text: "one+shared/c"
            // gives "one shared/c". Asking with Has must count as a dependency, or the file's
            // later arrival would go unnoticed.
            if (words.Length > 1 && work.Has(words[1])) words[1] = work.ReadText(words[1]);
            // A note that starts with "same" is saved under that name whatever its path, so two
            // notes can be made to collide.
            work.Save(words[0] == "same" ? "same" : Path.GetFileName(path), [.. string.Join(' ', words).Select(c => (byte)c)]);
        }));
    }

    void Write(string path, string text)
    {
        path = Path.Combine(folder, "from", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        // Two writes within one tick of the file system's clock would look the same.
        File.SetLastWriteTimeUtc(path, new DateTime(2030, 1, 1).AddSeconds(++writes));
    }

    /// <summary>
    /// Goes up with each Write, so a file written again with the same text still gets a later time.
    /// </summary>
    int writes;

    string? Built(string path) => File.Exists(Path.Combine(folder, "to", path)) ? File.ReadAllText(Path.Combine(folder, "to", path)) : null;

    /// <summary>The names of what was built, in order.</summary>
    string Build(bool all = false, string errors = "")
    {
        kind.built.Clear();
        var told = Builder.Build(new(Path.Combine(folder, "from"), Path.Combine(folder, "to")) { All = all }, [kind]);
        Assert.Equal(errors, string.Join('\n', told));
        // Sorted, because the order in which jobs finish is not fixed.
        return string.Join(' ', kind.built.Order());
    }

    [Fact]
    public void Only_what_changed_is_built_again()
    {
        Assert.Equal("a b", Build());
        Assert.Equal("", Build());
        Write("notes/a.txt", "three");
        Assert.Equal("a", Build());
        Assert.Equal("three", Built("a.txt"));
        // The time is new but the text is not, and nothing may be built for it.
        Write("notes/a.txt", "three");
        Assert.Equal("", Build());
        Assert.Equal("a b", Build(all: true));
        File.Delete(Path.Combine(folder, "to", "b.txt"));
        Assert.Equal("b", Build());
        kind.code = "Game/";
        Assert.Equal("a b", Build());
        // This is the builder's own record, cut short as if a build had been broken off. It must
        // count as no record at all, not fail the build.
        File.WriteAllText(Path.Combine(folder, "to", "built.txt"), "half a fi");
        Assert.Equal("a b", Build());
        Assert.Equal("", Build());
    }

    [Fact]
    public void Files_read_on_the_way_count_even_when_they_are_missing()
    {
        Write("notes/a.txt", "one+shared/c");
        Assert.Equal("a b", Build());
        Assert.Equal("one shared/c", Built("a.txt"));
        Write("shared/c", "C");
        Assert.Equal("a", Build());
        Assert.Equal("one C", Built("a.txt"));
        Write("shared/c", "D");
        Assert.Equal("a", Build());
        Assert.Equal("", Build());
    }

    [Fact]
    public void What_is_no_longer_made_goes_away()
    {
        Build();
        File.Delete(Path.Combine(folder, "from", "notes/a.txt"));
        Assert.Equal("", Build());
        Assert.Null(Built("a.txt"));
        Assert.Equal("two", Built("b.txt"));
    }

    [Fact]
    public void Mistakes_are_told_all_at_once_and_again_until_they_are_mended()
    {
        Write("notes/a.txt", "bad");
        Write("notes/c.txt", "bad");
        const string errors = "notes/a.txt: is bad; mend it\nnotes/c.txt: is bad; mend it";
        Assert.Equal("a b c", Build(errors: errors));
        // The good note b is left alone, while the two with mistakes run again so that their
        // messages come back.
        Assert.Equal("a c", Build(errors: errors));
        Write("notes/a.txt", "good");
        Write("notes/c.txt", "good");
        Assert.Equal("a c", Build());
    }

    [Fact]
    public void Two_things_of_one_name_are_a_mistake()
    {
        Write("notes/a.txt", "same");
        Write("notes/b.txt", "same+");
        const string error = "notes/b.txt: same is also made of notes/a.txt; give one of the two another name";
        Assert.Equal("a b", Build(errors: error));
        Assert.Equal("a b", Build(errors: error));
        Write("notes/b.txt", "two");
        // Renaming b's result also runs a again, since both took part in the clash.
        Assert.Equal("a b", Build());
    }
}
