/*
 * Builds small checkouts in one temporary folder against a shared cache, and counts how many jobs
 * ran and how many pictures were painted. Checkout writes the sources, Build builds them with and
 * without the cache and compares the bundles, and Things counts the jobs that were really carried
 * out. The later tests look at what the cache's keys rest on: the hash of a source file without
 * its comments, and the lists of source paths that content kinds and components declare.
 */
using System.Reflection;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

/// <summary>Several checkouts that share one cache.</summary>
public sealed class CacheTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("cache").FullName;
    readonly TestStage stage = new();

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string CacheFolder => Path.Combine(folder, "cache");

    /// <summary>
    /// Read from the disk at each use, so it shows the cache as it is at that moment.
    /// </summary>
    FileInfo[] Entries => new DirectoryInfo(CacheFolder).GetFiles("*", SearchOption.AllDirectories);

    /// <summary>The drawings of things, counting its jobs.</summary>
    sealed class Things(Action? meanwhile = null) : ContentKind
    {
        public int done;

        /// <summary>
        /// Only the Build step of each job is wrapped; the rest of the job stays as ItemDrawings
        /// planned it. A job whose result comes from the cache doesn't get here and isn't counted.
        /// </summary>
        public override IEnumerable<Job> Plan(ContentFiles files) => new ItemDrawings().Plan(files).Select(job => job with
        {
            Build = work =>
            {
                // Jobs may run on several threads, where a plain increment could lose a count.
                Interlocked.Increment(ref done);
                // Runs inside the job and before the drawing is built, which lets a test change
                // the sources in the middle of a build.
                meanwhile?.Invoke();
                job.Build(work);
            },
        });
    }

    /// <summary>A ball, a flip-book, and a wand with a star that is drawn elsewhere.</summary>
    string Checkout(string name, string ball = "red", string star = "gold")
    {
        Draw(name, "items/toys/ball.svg", $"""<circle r="20" fill="{ball}"/>""");
        Draw(name, "items/toys/wand.svg", """<use href="shapes.svg#star"/>""");
        Draw(name, "items/toys/flame.svg", """<g data-name="Model" data-add="FrameAnimation"><g data-frame="1"><circle r="5"/></g><g data-frame="2"><circle r="9"/></g></g>""");
        // The star lies outside the folder of the wand that uses it, so a change here has to reach
        // the wand through what its job has read.
        Draw(name, "shared/shapes.svg", $"""<rect id="star" width="30" height="30" fill="{star}"/>""");
        return name;
    }

    void Draw(string checkout, string path, string shapes)
    {
        path = Path.Combine(folder, checkout, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, $"""<svg xmlns="http://www.w3.org/2000/svg">{shapes}</svg>""");
    }

    /// <summary>Builds it, and holds what came out against a build without the cache.</summary>
    (int Jobs, int Painted) Build(string checkout, Cache? cache = null)
    {
        var (kind, from) = (new Things(), Path.Combine(folder, checkout, "content"));
        cache ??= new(CacheFolder);
        Assert.Empty(Builder.Build(new(from, from + ".cached") { Cache = cache }, [kind]));
        // A kind of its own, so that these jobs don't add to the count that is returned.
        Assert.Empty(Builder.Build(new(from, from + ".plain"), [new Things()]));
        Assert.Equal(Bundles(from + ".plain"), Bundles(from + ".cached"));
        return (kind.done, cache.Made);

        static Dictionary<string, byte[]> Bundles(string built) => Directory.GetFiles(built, "*.bundle", SearchOption.AllDirectories)
            .ToDictionary(path => Path.GetRelativePath(built, path), File.ReadAllBytes);
    }

    [Fact]
    public void A_checkout_paints_only_what_no_other_has_painted()
    {
        // The folder "toys" is one job, and the 3 are ball, wand and flame, with the two frames of
        // the flame counted together. A blue ball or a pink star then costs one picture. "both" is
        // a new mixture, so its job runs, but each of its pictures has been painted before: (1,
        // 0).
        Assert.Equal((1, 3), Build(Checkout("first")));
        Assert.Equal((0, 0), Build(Checkout("same")));
        Assert.Equal((1, 1), Build(Checkout("otherball", ball: "blue")));
        Assert.Equal((1, 1), Build(Checkout("otherstar", star: "pink")));
        Assert.Equal((1, 0), Build(Checkout("both", ball: "blue", star: "pink")));
        Assert.Equal((0, 0), Build(Checkout("firstagain")));
    }

    [Fact]
    public void Checkouts_that_differ_build_at_once_while_the_cache_is_trimmed()
    {
        string[] colours = ["red", "blue", "green"];
        // Ball and star take their colours from i % 3 and i % 2, which gives six pairs; 6 and 7
        // repeat the pairs of 0 and 1, so equal checkouts may also meet in the cache at the same
        // time.
        Parallel.For(0, 8, i => Build(Checkout($"at{i}", colours[i % 3], colours[i % 2]), new(CacheFolder, limit: 6 * 4096)));
        // Built alone after the others, so that the last trimming is undisturbed when the entries
        // are counted. The limit is 4096 bytes for each of the 6 entries allowed.
        Build(Checkout("last", "black"), new(CacheFolder, limit: 6 * 4096));
        Assert.InRange(Entries.Length, 1, 6);
    }

    [Fact]
    public void Damaged_entries_and_a_folder_that_cannot_be_made_only_cost_time()
    {
        Build(Checkout("first"));
        // Each entry loses its first byte. "second" must notice and paint all three again, and
        // leave sound entries behind, from which "third" takes everything.
        foreach (var entry in Entries) File.WriteAllBytes(entry.FullName, File.ReadAllBytes(entry.FullName)[1..]);
        Assert.Equal((1, 3), Build(Checkout("second")));
        Assert.Equal((0, 0), Build(Checkout("third")));
        // The cache is given the path of a file, where no folder can be made. The build has to
        // succeed all the same, just without saving any work.
        Assert.Equal((1, 3), Build(Checkout("fourth"), new(Entries[0].FullName)));
    }

    [Fact]
    public void What_was_edited_during_the_build_or_has_mistakes_is_not_kept()
    {
        var edited = Path.Combine(folder, Checkout("edited"), "content");
        // The ball is red when the build starts and turns green while the job runs. If the result
        // were kept, it could stand under the red ball's key.
        Builder.Build(new(edited, edited + ".cached") { Cache = new(CacheFolder) }, [new Things(() => Checkout("edited", ball: "green"))]);
        // A red checkout must therefore run its own job.
        Assert.Equal(1, Build(Checkout("red")).Jobs);

        // The same mistake in two checkouts: the second has to be told as well, not be handed a
        // silent result from the cache.
        foreach (var name in (string[])["wrong", "wrongtoo"])
        {
            Draw(name, "items/toys/ball.svg", """<circle data-name="Ball" data-add="Nothing" r="5"/>""");
            var wrong = Path.Combine(folder, name, "content");
            Assert.Single(Builder.Build(new(wrong, wrong + ".cached") { Cache = new(CacheFolder) }, [new Things()]));
        }
    }

    [Fact]
    public void Drawings_depend_on_the_classes_of_their_components_and_on_no_behaviour()
    {
        Build(Checkout("first"));
        // Takes the source paths out of the builder's record, where they stand in the second
        // column behind a mark.
        var code = File.ReadLines(Path.Combine(folder, "first", "content.cached", "built.txt"))
            .Where(line => line.Contains(ProgramSources.Mark)).Select(line => line.Split('\t')[1][ProgramSources.Mark.Length..]).ToList();
        // The flame is what brings FrameAnimation in. The dot at the end stops the path from also
        // matching classes whose names merely start the same.
        Assert.Contains(code, start => start.EndsWith($"/{nameof(FrameAnimation)}."));
        Assert.DoesNotContain(code, start => start == "Game/" || start.StartsWith("Game/Items/"));
        // A path that leads to no source would never change.
        Assert.All(Builder.AllKinds.SelectMany(kind => kind.Code), start => Assert.NotEqual(ProgramSources.HashOf("nothing"), ProgramSources.HashOf(start)));
    }

    /// <summary>
    /// In order: added comment lines leave the hash alone; another value changes it; so does a lost
    /// line break; and a line inside a raw string that looks like a comment is text, so it counts.
    /// </summary>
    [Theory]
    [InlineData("var a = 1;", "// Why.\n    /// <summary>What.</summary>\nvar a = 1;", true)]
    [InlineData("var a = 1;", "var a = 2;", false)]
    [InlineData("var a = 1;\nb();", "var a = 1;b();", false)]
    [InlineData("a(\"\"\"\n// one\n\"\"\");", "a(\"\"\"\n// two\n\"\"\");", false)]
    public void What_is_only_explained_anew_is_the_same_code(string before, string after, bool isSame)
    {
        Assert.Equal(isSame, HashOf(before) == HashOf(after));

        string HashOf(string code)
        {
            // Both texts go through the same path, so nothing but the text can set the hashes
            // apart.
            var path = Path.Combine(folder, "Code.cs");
            File.WriteAllText(path, code);
            return ProgramSources.HashOfCode(path, SHA256.HashData(File.ReadAllBytes(path)));
        }
    }

    [Fact]
    public void A_change_of_whatever_a_component_is_stored_by_is_seen_by_the_drawings_that_have_it()
    {
        var sources = Path.GetFullPath("../../src", BuiltContent.Folder!);
        var texts = Directory.GetFiles($"{sources}/Engine", "*.cs", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(sources, file).Replace('\\', '/'), File.ReadAllText);
        foreach (var component in typeof(Component).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Component))))
        {
            // Component itself counts for every drawing, but for its routines, which only run.
            var names = string.Join('|', ProgramSources.TypesOf(component).Where(type => type != typeof(Component)).Select(type => type.Name));
            // Finds the declarations by searching the source texts, which checks the declared
            // paths against something other than themselves.
            var files = texts.Where(text => Regex.IsMatch(text.Value, $@"\b(class|struct|enum) ({names})\b")).Select(text => text.Key);
            // Each file found has to start with a path that the drawings declare for all
            // components or that this component adds.
            Assert.All(files, file => Assert.Contains(new ItemDrawings().Code.Concat(ProgramSources.Of(component)), file.StartsWith));
        }
    }

    [Fact]
    public void Each_class_that_a_kind_names_is_among_its_code()
    {
        var sources = Path.GetFullPath("../../src", BuiltContent.Folder!);
        var files = ((string[])["Engine", "Game"]).SelectMany(project => Directory.GetFiles($"{sources}/{project}", "*.cs", SearchOption.AllDirectories))
            .ToLookup(file => Path.GetFileName(file).Split('.')[0], file => Path.GetRelativePath(sources, file).Replace('\\', '/'));
        // A word that the builder has a class or a member of its own for, such as Svg.Line, is not another class. Components are noted by themselves.
        var classes = typeof(ItemData).Assembly.GetExportedTypes().Concat(typeof(Node).Assembly.GetTypes())
            .Where(type => !type.IsNested && !type.IsSubclassOf(typeof(Component))).Select(type => type.Name.Split('`')[0])
            .Except(typeof(Builder).Assembly.GetTypes().SelectMany(type => type.GetTypeInfo().DeclaredMembers.Append(type)).Select(member => member.Name)).ToHashSet();
        // Tables and checks depend on the whole game.
        (string Folder, ContentKind Kind)[] kinds = [("Drawings", new ItemDrawings()), ("Drawings/Families", new PeopleDrawings()), ("Films", new Films()), ("Fonts", new FontFiles()), ("Icons", new IconDrawing()), ("Sounds", new ContentBuilder.Sounds())];
        // Strips line comments, then takes capitalised words that don't follow a dot, a quote, a
        // slash or another word character, so "Bar" in "foo.Bar" is passed over. A class that no
        // file is named after has no paths to compare and is not reported.
        var missing = string.Join('\n',
            from kind in kinds
            from file in Directory.GetFiles($"{sources}/ContentBuilder/{kind.Folder}", "*.cs")
            from word in Regex.Matches(Regex.Replace(File.ReadAllText(file), "//.*", ""), @"(?<![.""/\w])[A-Z]\w+").Select(match => match.Value).Distinct()
            where classes.Contains(word) && !files[word].All(path => kind.Kind.Code.Any(path.StartsWith))
            select $"{Path.GetFileName(file)} uses {word}: add its file to ContentKind.Code, or a change of it leaves stale content");
        // The whole list is the message, so one run shows every path that has to be added.
        Assert.True(missing == "", missing);
    }
}
