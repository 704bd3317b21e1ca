/*
 * Harms saved records by hand and checks that the next visit puts things right again. Each test
 * furnishes the bare room and passes a harming action to VisitAgain, which saves, stops the game,
 * runs the action on the records in SceneModel and enters the room anew. Records are found in two
 * places, `mapsData` for the room and `sbData` for the drawers. The tests keep ids or record
 * indexes across the visit and use them to look the things up again.
 */
namespace Brambletown.Game.Tests;

/// <summary>Records that no sound game writes, and that an old mistake or a harmed disk may have left.</summary>
public sealed class HarmedRecordTests : IDisposable
{
    const int Room = TestPlace.BareRoom;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static SceneModel Model => SceneModel.Instance;

    /// <summary>Leaves the room, and comes back once its records are harmed.</summary>
    void VisitAgain(Action harm)
    {
        // The harm has to follow the save, as a later save would write the positions of the living
        // things over it. The two seconds at the end give things time to settle before a test
        // looks.
        place.Scene.SaveMapArchive();
        place.Scene.StopGame();
        harm();
        place.Enter(Room);
        place.Run(seconds: 2f);
    }

    [Theory]
    [InlineData(-40, 3)]
    [InlineData(800, 1)]
    [InlineData(5, 30)]
    [InlineData(5, -9)]
    public void What_lies_beyond_the_borders_of_its_place_comes_back(float x, float y)
    {
        string[] ids = ["block", "ida", "weatherstationsheep"];
        foreach (var id in ids) place.Add(id, x: 9, y: 5);
        // The picture is harmed like the others, but stays out of `ids` because it is expected to
        // keep the x beyond the border. Its index is noted now for the look after the visit.
        var border = place.Add("barepicture", x: 9, y: 5).archiveData.index;
        VisitAgain(() =>
        {
            // Both stores are walked, since the record of a thing may lie in the room or in a
            // drawer. The same x and y go into each record.
            foreach (var data in Model.mapsData[Room].Concat(Model.sbData.Values.SelectMany(drawer => drawer)))
                (data.x, data.y) = (x, y);
        });
        // The area begins at 0, 0 and is 10.24 high, so y = 30 lies above it and y = -9 below.
        // What counts is the centre of the collider, not the position.
        var borders = new Rect(default, new(place.Scene.GetMapBorder(), 10.24f));
        Assert.All(ids, id => Assert.True(borders.Contains(place.Scene.GetItemById(id)!.coll!.Bounds.Center)));
        // It may be meant to wait there: nobody can have dragged it.
        Assert.Equal(x, place.Scene.GetItem(border)!.GetPosition().X);
    }

    /// <summary>In the place, and in the hands of somebody who stands in the drawer.</summary>
    [Theory]
    [InlineData(-1008)]
    [InlineData(1e38f)]
    public void What_lies_absurdly_far_from_its_parent_comes_back(float x)
    {
        var (ida, tray, held, table, lying) = (place.Add("ida", x: 3), place.Add("plank", x: 3), place.Add("block", x: 3), place.Add("plank", x: 9), place.Add("block", x: 9));
        Attach(ida, tray, BaseItem.AttachType.LeftHandTake);
        Attach(tray, held, BaseItem.AttachType.Place);
        Attach(table, lying, BaseItem.AttachType.Place);
        // Ida goes to the drawer only after taking the tray with the block on it, so one harmed
        // thing is in the drawer and the other stays in the room.
        ida.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // Indexes and not ids, because there are two blocks and two planks here.
        string[] harmed = [held.archiveData.index, lying.archiveData.index];
        VisitAgain(() =>
        {
            // Both `x` and `placeX` are spoiled, so that neither is left to restore the other
            // from.
            foreach (var data in Model.mapsData[Room].Concat(Model.sbData.Values.SelectMany(drawer => drawer)))
                if (harmed.Contains(data.index)) data.x = data.placeX = x;
        });
        Assert.All(harmed, index =>
        {
            // The parent must have survived as well: a block that came back but lost its tray or
            // table would fail here.
            var item = place.Scene.GetItem(index)!;
            Assert.InRange(Vector2.Distance(item.GetPosition().XY, item.parentItem!.GetPosition().XY), 0, 3);
        });

        static void Attach(BaseItem parent, BaseItem child, BaseItem.AttachType type) =>
            Assert.True(parent.AttachItem(child, DepthType.Ahead, type, updatePosition: true, attachTypeIndex: -1));
    }

    /// <summary>Older versions let things come to rest there.</summary>
    [Fact]
    public void What_stands_where_no_finger_reaches_it_comes_out()
    {
        string[] hidden = ["baby1", "rubberduck"];
        foreach (var id in hidden) place.Add(id, x: 3);
        place.Add("picturewall", x: 10, y: 10.24f);
        place.Add("museumflyer", x: 15, y: 2);
        // Dropped at 10, where the picture wall stands. The harm later shifts the record by 5, to
        // about 15, where the flyer is.
        place.Drop(place.Add("drawingcat", x: 1), 10, 4);
        // A ride is only passing behind something.
        var rider = place.Add("rubberduck", x: 1);
        Assert.True(place.Add("firestationcradle", x: 15, y: 2.1f).AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        rider.SetPosition(15, 4);
        place.Add("boatyardfrog", x: 6, y: 1.4f);
        // On a table it is found when that is moved.
        var (table, served) = (place.Add("mushroomwoodreel", x: 7.8f, y: 1.7f), place.Add("rubberduck", x: 1));
        Assert.True(table.AttachItem(served, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        served.SetPosition(7.8f, 2);
        // What is buried is found by digging.
        place.Add("pearl", x: 12, y: 1.02f);
        place.Add("pirateislandsand", x: 12, y: 1);
        VisitAgain(() =>
        {
            // Every room record with one of these ids is moved, the ducks on the cradle and on the
            // reel included. Those two are therefore checked by their parent and not by where they
            // are.
            foreach (var data in Model.mapsData[Room].Where(data => hidden.Contains(data.itemData!.id))) (data.x, data.y) = (7.8f, 1.8f);
            var drawing = Model.mapsData[Room].Find(data => data.itemData!.id == "drawingcat")!;
            // Adds 5 to `placeX` first and then copies the sum to `x`, so both agree on the wrong
            // spot.
            drawing.x = drawing.placeX += 5;
        });
        // A thing without a free spot for a finger has no touch point, so a value here means that
        // it can be reached.
        Assert.All(hidden.Append("drawingcat"), id => Assert.NotNull(ItemTouchPoint.Of(place.Scene.GetItemById(id)!)));
        // Unlike the hidden things, the pearl must not be lifted out: it keeps its height of 1.02
        // in the sand.
        Assert.Equal(1.02f, place.Scene.GetItemById("pearl")!.GetPosition().Y, 3);
        Assert.Equal("firestationcradle", place.Scene.GetItem(rider.archiveData.index)!.parentItem?.itemData.id);
        Assert.Equal("mushroomwoodreel", place.Scene.GetItem(served.archiveData.index)!.parentItem?.itemData.id);
    }

    [Fact]
    public void Of_two_things_with_one_name_both_stay_where_they_were()
    {
        var (ida, held, chair, lying) = (place.Add("ida", x: 3), place.Add("holdnut", x: 5), place.Add("plank", x: 9), place.Add("block", x: 9));
        Assert.True(ida.AttachItem(held, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        Assert.True(chair.AttachItem(lying, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        var (old, name) = (held.archiveData.index, lying.archiveData.index);
        VisitAgain(() =>
        {
            // Only the drawer records change. Links to the old index are rewritten together with
            // the index itself, so Ida and the nut still agree with each other, but the nut now
            // shares its index with the block on the plank.
            foreach (var data in Model.sbData.Values.SelectMany(drawer => drawer))
            {
                data.Relink(old, name);
                if (data.index == old) data.index = name;
            }
        });
        Assert.Equal("ida", place.Scene.GetItemById("holdnut")!.parentItem?.itemData.id);
        Assert.Equal("plank", place.Scene.GetItemById("block")!.parentItem?.itemData.id);
        // The repair may not be silent: a logged line has to name the shared index.
        Assert.Contains(place.Logged, line => line.Message.Contains(name));
    }
}
