/*
 * Tests the building of tables from files on disk, where rows and drawings have to match. Write
 * puts sources into the from folder, and Build runs the Builder with TableFiles alone and returns
 * the mistakes it found. Where the result matters, a TestStage opens the to folder and reads the
 * bundle as the game does. Some tests build twice in the same folder, to see that a changed source
 * is noticed.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

public sealed class TableFilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    /// <summary>
    /// xUnit calls this after each test, when the stage that reads from the folder is already
    /// disposed.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string path, string text)
    {
        // Overwrites a file that is there, so a test can mend a source and build again.
        path = Path.Combine(folder, "from", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// Script type 5 is tied to Bell here, so these tests don't depend on the behaviours of real
    /// items.
    /// </summary>
    IReadOnlyList<string> Build() => Builder.Build(new(Path.Combine(folder, "from"), Path.Combine(folder, "to")), [new TableFiles { Behaviours = new Dictionary<int, Type> { [5] = typeof(Bell) } }]);

    [Needs("Model/Clapper/Rope")]
    class Bell : Component;

    [Fact]
    public void The_game_finds_all_tables_in_one_bundle()
    {
        Write("items/garden/windbell.svg", "");
        Write("items/garden/windbell.json", """{ "canDrag": true }""");
        Write("items/garden/pots.json", """{ "pot": { "model": "@garden", "spriteName": "pot" } }""");
        Assert.Empty(Build());
        using var stage = new TestStage(new() { ContentFolder = Path.Combine(folder, "to") });
        var tables = Bundle.Open("prefabs/config/gameconfig").Result!.GetAll<BytesAsset>();
        Assert.Equal(Tables.All.Select(table => table.TableName), tables.Select(table => table.Name));
        // Reading by position works because the item table comes first in Tables.All, whose order
        // the bundle keeps.
        var items = ItemData.Table.Read(new(Tables.SwitchMark(tables[0].Bytes)));
        Assert.Equal(["pot", "windbell"], items.Select(item => item.id));
    }

    [Fact]
    public void A_model_that_nobody_drew_is_a_mistake()
    {
        Write("items/garden/windbell.svg", "");
        Write("items/garden/windbell.json", "{}");
        Assert.Empty(Build());
        File.Move(Path.Combine(folder, "from/items/garden/windbell.svg"), Path.Combine(folder, "from/items/garden/windbel.svg"));
        // The build before this one passed, so the second has to look for the drawing again,
        // though the row itself is unchanged.
        Assert.Equal("items/garden/windbell.json: its model 'windbell' is drawn nowhere below items/; did you mean 'windbel'?", Assert.Single(Build()));
    }

    [Fact]
    public void A_drawing_has_what_the_behaviour_of_its_item_needs()
    {
        const string drawing = """<svg xmlns="http://www.w3.org/2000/svg"><g data-name="Clapper"><rect/>ROPE</g></svg>""";
        Write("items/garden/windbell.svg", drawing);
        Write("items/garden/windbell.json", """{ "scriptType": 5 }""");
        Assert.Equal("items/garden/windbell.svg: item 'windbell' is a Bell, which needs 'Model/Clapper/Rope'; name a group so", Assert.Single(Build()));
        // The text ROPE is no group; the one that replaces it lies inside Clapper and so completes
        // the path Model/Clapper/Rope.
        Write("items/garden/windbell.svg", drawing.Replace("ROPE", """<g data-name="Rope"/>"""));
        Assert.Empty(Build());
    }

    [Fact]
    public void A_row_that_is_like_another_keeps_a_drawing_of_its_own()
    {
        Write("items/home/cup.svg", "");
        Write("items/home/mug.svg", "");
        Write("items/home/cups.json", """{ "cup": {}, "mug": { "like": "cup" }, "spare": { "like": "mug" } }""");
        Assert.Empty(Build());
        using var stage = new TestStage(new() { ContentFolder = Path.Combine(folder, "to") });
        var table = Bundle.Open("prefabs/config/gameconfig").Result!.GetAll<BytesAsset>()[0];
        // mug has a drawing, so like doesn't hand it the model cup. spare has none and takes over
        // that of mug.
        Assert.Equal(["cup", "mug", "mug"], ItemData.Table.Read(new(Tables.SwitchMark(table.Bytes))).Select(item => item.model));
    }

    [Theory]
    [InlineData("\"holdY\": -0.3", "", "items/home/pot.json: 'holdY' is worked out from the 'Grip' in items/home/pot.svg; take it out of the row")]
    [InlineData("", "data-tilt='much'", "items/home/pot.svg:1: data-tilt is 'much'; it should be a number of degrees")]
    [InlineData("", "data-tilt='90'", "items/home/pot.svg: item 'pot' is turned far in the hand, and is then measured by its box; draw a <rect data-guide=\"solid\"> around it")]
    public void A_grip_that_would_miss_the_hand_is_a_mistake(string row, string grip, string message)
    {
        Write("items/home/pot.svg", $"""<svg xmlns="http://www.w3.org/2000/svg"><circle data-name="Grip" data-guide="point" {grip} cx="9" r="3"/></svg>""");
        // An empty row leaves a comma before the closing bracket, which the reader of tables
        // allows.
        Write("items/home/pot.json", $$"""{ "canHold": true, {{row}} }""");
        Assert.Equal(message, Assert.Single(Build()));
    }
}
