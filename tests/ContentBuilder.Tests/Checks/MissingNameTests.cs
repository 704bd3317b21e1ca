/*
 * Builds tiny content folders and checks the messages for names that lead nowhere, whether they
 * stand in item rows, in drawings or in compiled code. The constructor lays down one sound, one
 * effect and a cup with its row, and a test adds what is wrong. Build uses TableFiles unless it is
 * given another kind, and all its targets share one cache, so another target name acts as another
 * checkout. That shows whether a message survives when the job itself need not run.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

/// <summary>What rows, drawings and code name has to exist, also when the jobs come from the cache.</summary>
public sealed class MissingNameTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("names").FullName;

    public MissingNameTests()
    {
        // These are also the names that a suggestion can come from: 'sound_clank' is close enough
        // to this one to be answered with "did you mean".
        Write("sounds/sound_clink.txt", "");
        Write("effects/efc_steam.svg", Svg(""));
        Write("items/home/cup.svg", Svg(""));
        Write("items/home/cup.json", "{}");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The shapes start on the second line of the file, which is why the messages say ":2:".
    /// </summary>
    static string Svg(string shapes) => $"<svg xmlns=\"http://www.w3.org/2000/svg\">\n{shapes}\n</svg>";

    string PathOf(string path) => Path.Combine(folder, "from", path);

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
    }

    /// <summary>
    /// No behaviours are registered, so a script type that does exist, such as FAN, still has no
    /// class.
    /// </summary>
    IReadOnlyList<string> Build(string target = "to", ContentKind? kind = null) => Builder.Build(
        new(PathOf(""), Path.Combine(folder, target)) { Cache = new(Path.Combine(folder, "cache")) },
        [kind ?? new TableFiles { Behaviours = new Dictionary<int, Type>() }]);

    /// <summary>
    /// 'efc_steam' exists, but as an effect, so a field for sounds must refuse it. In
    /// 'scriptParams' names are picked out of free text: of "3,efc_steam|sound_waterfall" only the
    /// missing one is told.
    /// </summary>
    [Theory]
    [InlineData(""" "clickSound": ["", "sound_clink", "sound_clank"] """,
        "'clickSound' names 'sound_clank', which is no sound; did you mean 'sound_clink'? Otherwise add sounds/sound_clank.txt")]
    [InlineData(""" "quicklyClickSound": ["efc_steam"] """, "'quicklyClickSound' names 'efc_steam', which is no sound; add sounds/efc_steam.txt")]
    [InlineData(""" "dragSound": ["rattle"] """, "'dragSound' names 'rattle', which is no sound; add sounds/rattle.txt")]
    [InlineData(""" "effect": "efc_confetti" """, "'effect' names 'efc_confetti', which is no effect; add effects/efc_confetti.svg")]
    [InlineData(""" "dragEfc": "efc_confetti" """, "'dragEfc' names 'efc_confetti', which is no effect; add effects/efc_confetti.svg")]
    [InlineData(""" "scriptParams": "3,efc_steam|sound_waterfall" """, "'scriptParams' names 'sound_waterfall', which is no sound; add sounds/sound_waterfall.txt")]
    [InlineData(""" "scriptType": "FAN" """,
        "no class has the script type FAN; write one with [ScriptType(ItemScriptTypeConst.FAN)], or take 'scriptType' out of the row")]
    [InlineData(""" "scriptType": 60000 """, "there is no script type 60000; name one of ItemScriptTypeConst")]
    public void A_row_is_told_and_not_those_that_are_like_it(string fields, string message)
    {
        Write("items/home/cup.json", $"{{{fields}}}");
        // The mug takes over the cup's fields and with them the wrong name, yet the single message
        // must point to the row where it is written.
        Write("items/home/mug.json", """{ "like": "cup" }""");
        Assert.Equal("items/home/cup.json: " + message, Assert.Single(Build()));
    }

    [Theory]
    [InlineData("""<g data-item="cap"/>""", "data-item names 'cap', which is no item; did you mean 'cup'?")]
    [InlineData("""<g data-item="cup"><g data-item="saucer,ahead,1"/></g>""", "data-item names 'saucer', which is no item; give it a row, items/FOLDER/saucer.json")]
    [InlineData("""<g data-item="cup,ahead,1"/>""", "data-item 'cup,ahead,1' is on no other thing; write \"cup\" alone, or move it into the group of that thing")]
    [InlineData("""<g data-item="cup"><g data-item="cup"/></g>""",
        "data-item 'cup' is on another thing; add front, ahead, behind or back, and the number of an AttachType: \"cup,ahead,1\"")]
    [InlineData("""<g data-name="Sea" data-add='SoundSource {"Clip": "sound_waterfall"}'/>""", "data-add names 'sound_waterfall', which is no sound; add sounds/sound_waterfall.txt")]
    public void A_drawing_is_told_with_its_line(string shapes, string message)
    {
        Write("places/map7.svg", Svg("""<g data-item="cup"><g data-item="Ccup,front,5"/></g>"""));
        // The first place has to pass, so "Ccup,front,5" is accepted although the row is named
        // cup.
        Assert.Empty(Build());
        Write("places/map8.svg", Svg(shapes));
        Assert.Equal("places/map8.svg:2: " + message, Assert.Single(Build()));
    }

    [Theory]
    [InlineData("sounds/sound_clink.txt", "items/home/mug.json: 'clickSound' names 'sound_clink'")]
    [InlineData("items/home/cup.json", "places/map7.svg:2: data-item names 'cup'")]
    public void What_is_deleted_is_missed_though_the_job_is_in_the_cache(string path, string start)
    {
        Write("items/home/mug.json", """{ "model": "cup", "clickSound": ["sound_clink"] }""");
        Write("places/map7.svg", Svg("""<g data-item="cup"/>"""));
        Assert.Empty(Build());
        // Fills a second target from the shared cache before anything is deleted.
        Assert.Empty(Build("second checkout"));
        File.Delete(PathOf(path));
        // The first "to" meets the loss, the second repeats the build with nothing changed,
        // "second checkout" was built while all was there, and "third checkout" is new. All four
        // must tell the one mistake.
        foreach (var target in new[] { "to", "to", "second checkout", "third checkout" }) Assert.StartsWith(start, Assert.Single(Build(target)));
    }

    [Fact]
    public void Code_is_told_what_it_names_by_constants_texts_and_attributes()
    {
        // The body of a lambda is kept in a private nested class, so those are handed over too, or
        // the name inside Later would be missed.
        var code = new NamesInCode { Classes = () => [typeof(Kettle), .. typeof(Kettle).GetNestedTypes(System.Reflection.BindingFlags.NonPublic)] };
        Assert.Equal(
        [
            "MissingNameTests.cs: the code names 'efc_confetti', which is no effect; add effects/efc_confetti.svg",
            "MissingNameTests.cs: the code names 'music_main_view', which is no sound; add sounds/music_main_view.txt",
            "MissingNameTests.cs: the code names 'sound_hit_item_', which is no sound; add sounds/sound_hit_item_1.txt",
        ], Build(kind: code));

        // A name that ends in "_" is a beginning to which code adds a number, so
        // 'sound_hit_item_2' is enough for it. Music counts as sound although it lies in another
        // folder.
        foreach (var path in new[] { "effects/efc_confetti.svg", "music/music_main_view.txt", "sounds/sound_hit_item_2.txt" }) Write(path, "");
        Assert.Empty(Build(kind: code));
        File.Delete(PathOf("sounds/sound_clink.txt"));
        // Another target with the same cache: the deleted sound must be missed there too.
        Assert.Contains("'sound_clink'", Assert.Single(Build("second checkout", code)));
    }

    /// <summary>
    /// 'efc_spout' is the name of a node that is needed, so the same text in Names is not told as a
    /// missing effect. 'efc_confetti' is named by the attribute alone.
    /// </summary>
    [Needs("Model/efc_spout"), Shows(Effects = ["efc_steam", "efc_confetti"])]
    sealed class Kettle
    {
        /// <summary>
        /// The last text has a sound's name inside a sentence and must not be taken for one.
        /// </summary>
        public static string[] Names() => [AudioConst.MAIN_VIEW, "sound_clink", "efc_spout", "no sound_name"];

        public static Func<int, string> Later => number => AudioConst.HIT_ITEM + number;
    }

    [AttributeUsage(AttributeTargets.Class)]
    sealed class ShowsAttribute : Attribute
    {
        public string[] Effects { get; set; } = [];
    }
}
