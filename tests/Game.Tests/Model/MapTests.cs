/*
 * Checks the table of places that a new SceneModel has, and what InitData does to its records. The
 * test framework makes a new instance of the class for each test, so the model isn't shared.
 */
namespace Brambletown.Game.Tests;

public class MapTests
{
    readonly SceneModel model = new();

    [Fact]
    public void There_are_145_places_and_14_of_them_are_houses()
    {
        Assert.Equal(145, model.mapConfig.Count);
        Assert.Equal(Enumerable.Range(10001, 14), model.mapConfig.Keys.Where(model.IsDIYScene).Order());
        Assert.False(model.IsDIYScene(12345));
    }

    [Fact]
    public void Door_100_leads_to_place_1000()
    {
        // The key is the number of the door and id that of the place, and here the two differ.
        // GetAllMapIds gives the ids.
        Assert.Equal(1000, model.mapConfig[100].id);
        Assert.Contains(1000, model.GetAllMapIds());
        Assert.DoesNotContain(100, model.GetAllMapIds());
    }

    [Fact]
    public void A_place_has_the_drawer_of_its_own_number_or_none()
    {
        var without = model.mapConfig.Values.Where(map => map.sbId != map.id).ToList();
        Assert.All(without, map => Assert.Equal(0, map.sbId));
        int[] scenes = [12, 28, 35, 52, 79, 88, 96, 1101, 1107, 1134, 1135, 1137, 1138, 1149];
        Assert.Equal(scenes, without.Where(map => map.basicLight == 0).Select(map => map.id).Order());
    }

    [Fact]
    public void A_new_place_leaves_the_records_of_the_last_one_alone()
    {
        var last = model.itemArchiveData;
        last.Add(new ItemArchiveData());
        // InitData must put a new list in place and not empty the old one, because last still
        // refers to that.
        model.InitData();
        Assert.Single(last);
        Assert.Empty(model.itemArchiveData);
        Assert.True(model.isEmptyScene);
    }
}
