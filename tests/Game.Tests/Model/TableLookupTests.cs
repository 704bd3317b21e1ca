/*
 * Checks what SceneModel answers once tables have been parsed into it: which row counts, when null
 * comes back and in what order rows arrive. Each test writes a few rows through the table's own
 * writer, hands the bytes to a Parse method and then asks the matching Get method, so the rows
 * pass through their stored form first. xUnit makes a new instance for each test, so none sees
 * another's model.
 */
namespace Brambletown.Game.Tests;

public class TableLookupTests
{
    readonly SceneModel model = new();

    /// <summary>
    /// Wraps the written bytes in a second stream, so that the parser is given one that begins at
    /// the first byte.
    /// </summary>
    internal static TableStream Stored<TRow>(FieldList<TRow> table, params TRow[] rows) where TRow : class, new()
    {
        var stream = new TableStream();
        table.Write(stream, rows);
        return new TableStream(stream.ToArray());
    }

    [Fact]
    public void The_first_of_two_rows_with_one_id_counts()
    {
        model.ParseItemConfig(Stored(ItemData.Table, new ItemData { id = "cup", state = 1 }, new ItemData { id = "cup", state = 2 }));
        Assert.Equal(1, model.GetItemData("cup")!.state);
        Assert.Null(model.GetItemData("Cup"));
    }

    [Fact]
    public void Garment_0_is_none_but_shoes_0_are_a_pair()
    {
        model.ParseItemConfig(Stored(ItemData.Table,
            new ItemData { id = "top", scriptType = ItemScriptTypeConst.CLOTHING },
            new ItemData { id = "shoes", scriptType = ItemScriptTypeConst.SHOES },
            new ItemData { id = "babytop", scriptType = ItemScriptTypeConst.BABY_CLOTHING, topsId = 3 }));
        // The "top" row leaves topsId at 0, yet asking for 0 finds nothing. The shoes row leaves
        // its number at 0 too and is found.
        Assert.Null(model.GetClothingDataByTopsId(0));
        Assert.Null(model.GetItemDataByPantsId(0));
        Assert.Equal("shoes", model.GetItemDataByShoesId(0)?.id);
        Assert.Null(model.GetClothingDataByTopsId(3));
        Assert.Equal("babytop", model.GetBabyClothingDataByTopsId(3)?.id);
    }

    [Fact]
    public void An_item_takes_part_in_a_mixture_on_either_side()
    {
        model.ParseComposeConfig(Stored(ComposeData.Table,
            new ComposeData { id1 = "bread", id2 = "cheese", id3 = "toast" },
            new ComposeData { id1 = "egg", id2 = "milk", id3 = "batter" },
            new ComposeData { id1 = "ham", id2 = "bread", id3 = "sandwich" }));
        // Bread is id1 of the first row and id2 of the third, and the answer keeps the order of
        // the table. Toast is only a result (id3), which gives null and not an empty list.
        Assert.Equal(["toast", "sandwich"], model.GetComposeData("bread")?.Select(row => row.id3));
        Assert.Null(model.GetComposeData("toast"));
    }

    [Fact]
    public void The_sushi_machine_knows_each_value_of_a_key_once()
    {
        model.ParseSushiConfig(Stored(SushiData.Table,
            new SushiData { key = "rice", value = "b" }, new SushiData { key = "rice", value = "a" }, new SushiData { key = "rice", value = "b" }));
        Assert.Equal(["b", "a"], model.GetSushiData("rice"));
    }

    [Fact]
    public void A_child_row_may_come_before_its_parent_and_one_without_parent_is_left_out()
    {
        model.ParseStorageBoxConfig(Stored(StorageBoxData.Table,
            new StorageBoxData { index = "hat", parentIndex = "anna" }, new StorageBoxData { index = "anna", sbId = 4 },
            new StorageBoxData { index = "lost", parentIndex = "nobody", sbId = 4 }));
        // Only anna is at the top of box 4. The hat has no sbId of its own and hangs below her,
        // while "lost" is dropped although its sbId is 4.
        var anna = Assert.Single(model.GetStorageBoxData(4)!);
        Assert.Equal("hat", Assert.Single(anna.childs).index);
    }

    [Fact]
    public void The_decorating_box_shows_the_chosen_packages_and_all_of_the_common_tab()
    {
        model.ParseHouseDIYConfig(Stored(HouseDIYData.Table,
            new HouseDIYData { index = 1, tabName = "A1", packageId = 1, itemId = "bed" },
            new HouseDIYData { index = 2, tabName = "A1", packageId = 2, itemId = "sofa" },
            new HouseDIYData { index = 3, tabName = "G3", packageId = 2, itemId = "door" }));
        Assert.Equal(["sofa"], model.GetHouseDIYBoxData("A1", [2])!.Select(row => row.itemId));
        Assert.Equal(["door"], model.GetHouseDIYBoxData("G3", [])!.Select(row => row.itemId));
        // A known tab without a chosen package gives an empty list, an unknown tab gives null.
        Assert.Empty(model.GetHouseDIYBoxData("A1", [])!);
        Assert.Null(model.GetHouseDIYBoxData("B1", [1]));
        Assert.Equal(2, model.GetHouseDIYBoxData("A1", "sofa")!.index);
    }
}
