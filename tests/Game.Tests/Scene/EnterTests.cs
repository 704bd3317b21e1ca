/*
 * Checks the way into a place: that things stand where they were drawn, that nothing is lost or
 * doubled when a visit is broken off or a thing can't be built, and that a place without a drawing
 * reports an error. Tests enter places through TestPlace, or call ClearScene and InitMap
 * themselves where they need to stop halfway, and then look at the scene, the log and the records
 * of the shared SceneModel.
 */
namespace Brambletown.Game.Tests;

public sealed class EnterTests
{
    const int Home = 1;

    [Fact]
    public void At_home_everything_stands_where_it_was_drawn()
    {
        using var place = new TestPlace(Home);
        Assert.Equal(54.6f, place.Scene.GetMapBorder(), 3);
        Assert.Equal(17.253f, CameraManager.Instance.curX, 3);

        AssertStands(place, "sofa", 24, 1.32f);
        AssertStands(place, "cushionheart", 25.12f, 2.24f, on: "sofa");
        AssertStands(place, "apple", 20.36f, 3.32f, on: "bookshelf");
        Assert.Equal([1, -1], place.Scene.GetItemsById("curtain").Select(curtain => Math.Sign(curtain.Node.Scale.X)));
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void Every_place_that_is_drawn_opens_without_a_complaint()
    {
        // Not from the bare room: it has no people, and some sit in their seats from the start.
        using var place = new TestPlace(Home);
        // Only places whose bundle exists in the built content can be opened. The check for more
        // than one keeps the test from passing with an almost empty list.
        var drawn = SceneModel.Instance.GetAllMapIds().Where(id => File.Exists($"{BuiltContent.Folder}/prefabs/map/map{id}.bundle")).ToList();
        Assert.True(drawn.Count > 1);
        foreach (var id in drawn) place.Enter(id);
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void Whoever_turns_back_on_the_way_in_loses_nothing()
    {
        using var place = new TestPlace();
        place.Add("block", x: 3);
        place.Enter(Home);
        // Home is left, and the bare room gets just one frame before it is left again, so its
        // block has hardly had time to be built.
        place.Scene.ClearScene();
        place.Scene.InitMap(SceneModel.Instance.mapConfig[TestPlace.BareRoom]);
        place.Run(frames: 1);
        place.Enter(Home);
        place.Enter(TestPlace.BareRoom);
        Assert.Single(place.Scene.GetItemsById("block"));
    }

    [Fact]
    public void What_can_t_be_built_today_may_come_back_another_day()
    {
        using var place = new TestPlace();
        var row = new ItemData { id = "lost", model = "drawnnowhere" };
        var (lost, hat) = (new ItemArchiveData { index = "lost", itemData = row }, new ItemArchiveData { index = "hat", itemData = row, mapId = TestPlace.BareRoom });
        // One record lies in the place itself and one in a drawer, with a model that doesn't
        // exist. Neither can be built, but both have to survive two visits as the very same
        // objects.
        SceneModel.Instance.mapsData[TestPlace.BareRoom] = [lost];
        SceneModel.Instance.sbData[7] = [hat];
        place.Scene.StopGame();
        place.Enter(TestPlace.BareRoom);
        Assert.Empty(place.Scene.GetAllItem());
        Assert.Contains(place.Logged, line => line.Message.Contains("drawnnowhere"));
        place.Enter(TestPlace.BareRoom);
        Assert.Same(lost, Assert.Single(SceneModel.Instance.mapsData[TestPlace.BareRoom]));
        Assert.Same(hat, Assert.Single(SceneModel.Instance.sbData[7]));
    }

    [Fact]
    public void Who_is_new_in_this_version_moves_into_an_old_town_and_nobody_comes_twice()
    {
        using var place = new TestPlace(Home);
        var drawers = SceneModel.Instance.sbData;
        var before = Names();
        place.Scene.SaveMapArchive();
        place.Scene.StopGame();
        var drawer = drawers[SceneModel.Instance.mapConfig[Home].sbId];
        // Takes out somebody without links, so no other record is left pointing to them. The names
        // must differ afterwards, or the return would prove nothing.
        Assert.True(drawer.Remove(drawer.First(data => data.itemData!.scriptType == ItemScriptTypeConst.CHARACTER && !data.Links.Any())));
        Assert.NotEqual(before, Names());
        place.Enter(Home);
        Assert.Equal(before, Names());

        string[] Names() => [.. drawers.Values.SelectMany(drawer => drawer).Select(data => data.itemData!.id).Order()];
    }

    [Fact]
    public void A_place_that_isn_t_drawn_is_told_instead_of_opened()
    {
        using var place = new TestPlace();
        var errors = 0;
        place.Scene.Bind(LoadEvent.LOAD_ERROR, _ => errors++);
        place.Scene.ClearScene();
        place.Scene.InitMap(SceneModel.Instance.mapConfig[10000]);
        place.Run(frames: 5);
        Assert.Equal((1, false), (errors, place.Scene.IsGameStart()));
    }

    static void AssertStands(TestPlace place, string id, float x, float y, string? on = null)
    {
        var item = place.Scene.GetItemById(id)!;
        // Rounded to three digits, as positions are sums of floats that needn't match the written
        // numbers exactly.
        Assert.Equal((x, y), (MathF.Round(item.GetPosition().X, 3), MathF.Round(item.GetPosition().Y, 3)));
        Assert.Equal(on, item.parentItem?.itemData.id);
    }
}
