/*
 * Builds packs of decorations in a temporary folder and checks their rows, their limits and the
 * pictures they take from other folders. Tests write drawings and tables under "from"; Rows then
 * builds them, insists that there are no mistakes and returns the item rows by id. To look at
 * pictures, a test opens a TestStage of its own on the finished "to" folder, and SpriteOf loads a
 * model from it.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

/// <summary>Packs of decorations, and what they borrow from other folders.</summary>
public sealed class PackTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("packs").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Replaces a file that is already there, which lets a test change a table and build again.
    /// </summary>
    void Write(string path, string text)
    {
        path = Path.Combine(folder, "from", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    void Draw(string path, string fill) =>
        Write(path, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><g data-name="Model"><rect width="40" height="40" fill="{fill}"/></g></svg>""");

    IReadOnlyList<string> Build() => Builder.Build(new(Path.Combine(folder, "from"), Path.Combine(folder, "to")), [new ItemDrawings(), new TableFiles()]);

    [Fact]
    public void What_a_pack_borrows_lies_on_pages_of_its_own()
    {
        Draw("items/home/sofa.svg", "red");
        Draw("items/home/stool.svg", "green");
        Draw("items/pack3/pack3bed.svg", "blue");
        Write("items/home/seats.json", """{ "sofa": { "canSit": true }, "couch": { "like": "sofa" } }""");
        Write("items/pack3/pack3.json", """
            { "pack3sofa": { "like": "couch", "diyType": "GROUND" }, "pack3couch": { "like": "pack3sofa", "diyFlip": true },
              "pack3stool": { "model": "stool" }, "pack3bed": {} }
            """);
        var rows = Rows();
        // Within its own folder couch simply uses the sofa's model, but what a pack borrows
        // becomes a model named after the pack's item. The chain is followed to its end:
        // pack3couch is like pack3sofa, which is like couch, which is like sofa.
        Assert.Equal(("sofa", "pack3sofa", "pack3couch", "pack3stool"), (rows["couch"].model, rows["pack3sofa"].model, rows["pack3couch"].model, rows["pack3stool"].model));
        using (new TestStage(new() { ContentFolder = Path.Combine(folder, "to") }))
        {
            // Held open, as the templates' pictures are in them.
            var pages = new[] { "home", "pack3" }.Select(name => Bundle.Open("assets/sprite/" + name).Result!).ToList();
            Assert.Equal("assets/sprite/home 1", SpriteOf("sofa").Texture.Name);
            // One for each drawing, as a house shows few of them.
            var shown = new[] { "pack3sofa", "pack3couch", "pack3stool", "pack3bed" }.Select(id => SpriteOf(id).Texture).ToList();
            Assert.All(shown, page => Assert.StartsWith("assets/sprite/pack3 ", page.Name));
            // Both of these come from the sofa's drawing, so four items need three pages: sofa,
            // stool and bed.
            Assert.Same(shown[0], shown[1]);
            Assert.Equal(3, shown.Distinct().Count());
            Assert.Equal([255, 0, 0, 255], SpriteOf("pack3sofa").GetPlain()[..4]);
            pages.ForEach(bundle => bundle.Close());
        }

        // Somebody else's row decides what is borrowed.
        Write("items/home/seats.json", """{ "sofa": {}, "couch": { "model": "stool" } }""");
        // The pack's own files have not changed, only the row of couch in the other folder. A
        // build that looked at the pack alone would leave the red sofa in "to".
        Assert.Empty(Build());
        using (new TestStage(new() { ContentFolder = Path.Combine(folder, "to") }))
        {
            var pages = Bundle.Open("assets/sprite/pack3").Result!;
            // Green in SVG is 0, 128, 0, so pack3sofa now shows the stool.
            Assert.Equal([0, 128, 0, 255], SpriteOf("pack3sofa").GetPlain()[..4]);
            pages.Close();
        }
    }

    /// <summary>
    /// Needs an open stage, and takes the name of a model rather than the id of an item. The two
    /// are the same for the pack's items, but couch has no model of its own.
    /// </summary>
    static Sprite SpriteOf(string model) =>
        ((Node)Bundle.Open("prefabs/model/" + model).Result!.Load(model + ".prefab").Result!).Find("Model")!.GetComponent<SpriteRenderer>()!.Sprite!;

    /// <summary>
    /// The limits are worked out from diyType and the drawing, as the table gives none for
    /// pack3thing.
    /// </summary>
    [Theory]
    [InlineData("GROUND", 0.15f, 1.93f)]
    [InlineData("FLOOR", 0.25f, 0.93f)]
    [InlineData("WALL", 2.15f, 9.1f)]
    [InlineData("WALL_FRONT", 2.05f, 9.1f)]
    public void A_decoration_keeps_to_its_floor_or_its_wall(string type, float low, float high)
    {
        Write("items/pack3/pack3thing.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -100 100 110"><rect width="40" height="40"/></svg>""");
        Write("items/pack3/pack3thing.json", $$"""{ "diyType": "{{type}}" }""");
        Write("items/pack3/pack3low.json", $$"""{ "like": "pack3thing", "hadDIYTransRange": true, "diyTransWorldMaxY": 1 }""");
        var rows = Rows();
        Assert.Equal((low, high), (MathF.Round(rows["pack3thing"].diyTransWorldMinY, 3), MathF.Round(rows["pack3thing"].diyTransWorldMaxY, 3)));
        // A row that sets hadDIYTransRange keeps its own limits. It gives no lower one, so that
        // stays 0 instead of becoming the one worked out for pack3thing.
        Assert.Equal((0, 1), (rows["pack3low"].diyTransWorldMinY, rows["pack3low"].diyTransWorldMaxY));
    }

    [Fact]
    public void A_lamp_with_a_point_for_a_rope_hangs_from_the_ceiling()
    {
        Write("items/pack3/pack3lamp.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9">
            <g data-name="Rope"><rect width="4" height="40"/></g><rect width="40" height="40"/><circle data-name="DIYRopePoint" data-guide="point" r="3"/>
            </svg>
            """);
        Write("items/pack3/pack3lamp.json", """{ "diyType": "GROUND" }""");
        var lamp = Rows()["pack3lamp"];
        // The table says no more than GROUND; the ranges and the drag type follow from the rope
        // point in the drawing.
        Assert.True(lamp is { hadDIYModelRange: true, hadDIYTransRange: true, dragType: 1 });
        // It goes as far as the finger.
        Assert.Equal(lamp.diyTransWorldMaxY - lamp.diyTransWorldMinY, lamp.diyModelMaxY - lamp.diyModelMinY, 3);
        // The name is that of the node in the drawing, and the guide point is not listed as a
        // rope.
        Assert.Equal(["Rope"], lamp.diyRopeNames!);
    }

    /// <summary>
    /// Builds anew at each call, so the files have to be written first. Its stage is closed on
    /// return, which leaves a test free to open another, while the rows stay usable. Two items with
    /// the same id would make ToDictionary throw.
    /// </summary>
    Dictionary<string, ItemData> Rows()
    {
        Assert.Empty(Build());
        using var stage = new TestStage(new() { ContentFolder = Path.Combine(folder, "to") });
        var table = Bundle.Open("prefabs/config/gameconfig").Result!.GetAll<BytesAsset>()[0];
        return ItemData.Table.Read(new(Tables.SwitchMark(table.Bytes))).ToDictionary(item => item.id);
    }
}
