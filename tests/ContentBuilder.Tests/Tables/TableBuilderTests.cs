/*
 * Tests how TableBuilder turns JSON files into the tables of the game. With collects made-up
 * files, and Built runs the builder over them, demands that there are no errors and reads one
 * table back through the game's own field list, so writing and reading are tested as a pair. The
 * tests of mistakes call TableBuilder.Build themselves and look at the errors list instead. A
 * file's path matters as much as its text: it chooses the table and can name the row.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

public class TableBuilderTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so both lists start empty. With has to come before
    /// Built, which hands over what is there.
    /// </summary>
    readonly List<SourceFile> files = [];
    readonly List<string> errors = [];

    TableBuilderTests With(string path, string text)
    {
        files.Add(new(path, text));
        return this;
    }

    TRow[] Built<TRow>(FieldList<TRow> table) where TRow : class, new()
    {
        var tables = TableBuilder.Build(files, errors);
        Assert.Empty(errors);
        return table.Read(new TableStream(Tables.SwitchMark(tables[table.TableName])));
    }

    [Fact]
    public void An_item_is_named_by_its_file_and_says_only_what_is_special_about_it()
    {
        With("items/garden/windbell.json", """
            {
              // A comment does no harm, nor does a last comma.
              "scriptType": "WIND_BELL", "type": "FACE_ITEM_G", "holdType": "Upright", "canPlaceTypes": ["GROUND", 9],
              "canDrag": true, "dragX": -0.25, "dragAngle": 90, "color": "#0A141E", "clickSound": ["sound_wind_bell"],
            }
            """);
        var bell = Assert.Single(Built(ItemData.Table));
        Assert.Equal(("windbell", "windbell"), (bell.id, bell.model));
        Assert.Equal((ItemScriptTypeConst.WIND_BELL, ItemTypeConst.FACE_ITEM_G), (bell.scriptType, bell.type));
        Assert.Equal(ItemData.HOLD_TYPE.Upright, bell.holdType);
        // GROUND is a name for 6666, while a plain number such as 9 stands for itself.
        Assert.Equal([6666, 9], bell.canPlaceTypes!);
        Assert.Equal((-0.25f, 90), (bell.dragX, bell.dragAngle));
        Assert.Equal(Color.FromBytes(10, 20, 30), bell.color);
        Assert.Equal(["sound_wind_bell"], bell.clickSound!);
        // The file doesn't mention this field, so a value other than 0 shows that defaults reach
        // the row.
        Assert.Equal(0.4f, bell.underWaterRange);
    }

    [Fact]
    public void A_family_shares_a_file()
    {
        // The keys here are the ids of rows, not fields. pear names its model, while apple names
        // none and falls back on its id.
        With("items/fruit.json", """{ "apple": {}, "pear": { "model": "@fruit", "spriteName": "pear" } }""");
        Assert.Equal([("apple", "apple"), ("pear", "@fruit")], Built(ItemData.Table).Select(item => (item.id, item.model)));
    }

    [Fact]
    public void A_row_takes_over_another_one_and_names_only_what_differs()
    {
        With("items/a.json", """{ "like": "b", "dragX": 2, "clickSound": null }""");
        With("items/b.json", """{ "like": "c", "state": 3 }""");
        With("items/c.json", """{ "canDrag": true, "dragX": 1, "state": 1, "clickSound": ["sound_di"] }""");
        // a has dragX 2 from itself, state 3 from b and canDrag from c. Its null counts as a value
        // and clears the list, while b, which says nothing of clickSound, keeps the one entry of
        // c. The model c is handed down the same way, so neither a nor b falls back on its own id.
        Assert.Equal([("a", "c", true, 2, 3, null), ("b", "c", true, 1, 3, 1), ("c", "c", true, 1, 1, 1)],
            Built(ItemData.Table).Select(row => (row.id, row.model, row.canDrag, (int)row.dragX, (int)row.state, row.clickSound?.Length)));
    }

    /// <summary>
    /// A row that takes things but doesn't say how gets Ahead, 1 and 1. Saying part of it stops
    /// that: with placeCheckType 2 the other two stay at Front and 0. This is settled after like
    /// has been followed, so a row like shelf keeps Behind and 2, even with canPlaceTypes of its
    /// own. One like box, which takes nothing, gets the usual values once it names canPlaceTypes.
    /// </summary>
    [Theory]
    [InlineData("""{ "canPlaceTypes": ["ALL"] }""", DepthType.Ahead, 1, 1)]
    [InlineData("""{ "canPlaceTypes": ["ALL"], "placeCheckType": 2 }""", DepthType.Front, 2, 0)]
    [InlineData("""{ "canPlaceTypes": null }""", DepthType.Front, 0, 0)]
    [InlineData("""{ "like": "shelf" }""", DepthType.Behind, 2, 0)]
    [InlineData("""{ "like": "shelf", "canPlaceTypes": ["NORMAL"] }""", DepthType.Behind, 2, 0)]
    [InlineData("""{ "like": "box", "canPlaceTypes": ["NORMAL"] }""", DepthType.Ahead, 1, 1)]
    public void What_takes_things_need_not_say_how_most_others_do_it(string row, DepthType sortType, int checkType, int dirType)
    {
        With("items/thing.json", row);
        With("items/box.json", "{}");
        With("items/shelf.json", """{ "canPlaceTypes": ["ALL"], "placeSortType": "Behind", "placeCheckType": 2 }""");
        var thing = Built(ItemData.Table).Single(item => item.id == "thing");
        Assert.Equal((sortType, checkType, dirType), (thing.placeSortType, thing.placeCheckType, thing.checkDirType));
    }

    [Fact]
    public void What_hangs_on_something_stands_in_its_childs()
    {
        With("items/things.json", """{ "anna": {}, "hat": {}, "feather": {} }""");
        With("tables/storagebox/town.json", """
            [
              { "itemId": "anna", "sbId": 4, "childs": [
                { "itemId": "hat", "sortType": "front", "attachType": "PutHead", "childs": [
                  { "itemId": "feather", "sortType": "back", "attachType": "Place" } ] } ] },
              { "itemId": "hat", "sbId": 4 }
            ]
            """);
        var rows = Built(StorageBoxData.Table);
        // The rows come out flat, with parents before what hangs on them: anna, hat, feather, hat.
        // The hat occurs twice, so a child points to the index of its parent's row; an item id
        // couldn't tell the two apart.
        Assert.Equal(["", rows[0].index, rows[1].index, ""], rows.Select(row => row.parentIndex));
        Assert.Equal(BaseItem.AttachType.PutHead, rows[1].attachType);
    }

    /// <summary>
    /// Rows get their names in different ways: shoes takes the key 12 as a number, text takes the
    /// file name yw as the language, and compose rows stand in a plain list.
    /// </summary>
    [Fact]
    public void Other_tables_have_folders_of_their_own()
    {
        With("items/things.json", """{ "bread": {}, "cheese": {}, "toast": {} }""");
        With("tables/compose/kitchen.json", """[{ "id1": "bread", "id2": "cheese", "id3": "toast" }]""");
        With("tables/shoes.json", """{ "12": { "leftSprite": "boot" } }""");
        With("tables/text/yw.json", """{ "msg1": "Hello" }""");
        Assert.Equal("toast", Assert.Single(Built(ComposeData.Table)).id3);
        Assert.Equal(12, Assert.Single(Built(ShoesData.Table)).id);
        Assert.Equal(("yw", "Hello"), Built(TextData.Table).Select(text => (text.language, text.msg1)).Single());
    }

    [Fact]
    public void The_dialogs_speak_every_language_of_the_game()
    {
        With("tables/text.json", File.ReadAllText(Path.Combine(ProjectContent.Folder, "tables", "text.json")));
        var rows = Built(TextData.Table);
        // Distinct is there because system languages can share a name; both sides are sorted, so
        // the order of the rows doesn't matter.
        Assert.Equal(Enum.GetValues<SystemLanguage>().Select(TextConst.GetLanguageName).Distinct().Order(), rows.Select(row => row.language).Order());
        Assert.All(rows, row => Assert.All(TextData.Table.Fields, field => Assert.NotEqual("", field.Get(row))));
    }

    /// <summary>
    /// windbell is the one row there is. So windbel is close enough for a suggestion, cup gets
    /// none, and a windbell that is like windbell is already a circle.
    /// </summary>
    [Theory]
    [InlineData("""{ "colour": "#FFFFFF" }""", "there is no field 'colour'; did you mean 'color'?")]
    [InlineData("""{ "id": "x" }""", "there is no field 'id'")]
    [InlineData("""{ "canDrag": 1 }""", "'canDrag' is 1; it should be true or false")]
    [InlineData("""{ "state": 40000 }""", "'state' is 40000; it should be a whole number from -32768 to 32767")]
    [InlineData("""{ "color": "red" }""", "'color' is \"red\"; it should be a colour such as \"#FFC83D\"")]
    [InlineData("""{ "scriptType": "WINDBELL" }""", "'scriptType' can't be 'WINDBELL'; did you mean 'WIND_BELL'?")]
    [InlineData("""{ "holdType": 1 }""", "'holdType' is 1; it should be one of Normal, Upright")]
    [InlineData("""{ "clickSound": "sound_di" }""", "'clickSound' is \"sound_di\"; it should be a list in square brackets")]
    [InlineData("""{ "dragX": 1 }""", "'dragX' does nothing without 'canDrag': true")]
    [InlineData("""{ "state": 1, "state": 2 }""", "'state' stands there twice; take one away")]
    [InlineData("""{ "parmsKey": ["a", "b"], "parmsVal": ["1"] }""", "'parmsKey' and 'parmsVal' belong together and need as many entries each")]
    [InlineData("""{ "createIds": ["windbel"] }""", "'createIds' names 'windbel', which is no item; did you mean 'windbell'?")]
    [InlineData("""{ "like": "cup" }""", "'like' names 'cup', which is no row; name another row by its id, or write this one out")]
    [InlineData("""{ "like": "windbell" }""", "'like' goes round in a circle (windbell, windbell); write one of these rows out")]
    [InlineData("""[]""", "a row stands in curly brackets")]
    public void A_mistake_is_told_with_its_mend(string json, string message)
    {
        With("items/windbell.json", json);
        // One mistake holds back every table, and Single demands that it brings no further
        // messages with it.
        Assert.Empty(TableBuilder.Build(files, errors));
        Assert.Equal("items/windbell.json: " + message, Assert.Single(errors));
    }

    [Fact]
    public void All_mistakes_are_told_in_one_run()
    {
        With("items/a/Bell.json", "{}").With("items/a/cup.json", "{}").With("items/b/cup.json", """{ "stat": 1 }""");
        With("items/c/fork.json", "{\n  \"state\": 1\n  \"type\": 2\n}");
        With("tables/hat/x.json", "{}").With("tables/shoes/boot.json", "{}").With("cup.json", "{}");
        TableBuilder.Build(files, errors);
        // The errors come in the order of the paths: cup.json was added last and is told first.
        // items/b/cup.json has two, as a taken name doesn't keep its fields from being checked.
        Assert.Equal(
        [
            "cup.json: rows stand below items/ or tables/NAME/; move the file there",
            "items/a/Bell.json: the name 'Bell' may have no capitals and no comma",
            "items/b/cup.json: the name 'cup' is taken by items/a/cup.json; choose another",
            "items/b/cup.json: there is no field 'stat'; did you mean 'state'?",
            "items/c/fork.json, line 3: '\"' is invalid after a value. Expected either ',', '}', or ']'.",
            "tables/hat/x.json: there is no table 'hat'",
            "tables/shoes/boot.json: 'boot' is no number; in the table 'shoes' rows are named by numbers",
        ], errors);
    }
}
