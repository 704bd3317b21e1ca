/*
 * Checks that records survive a visit during which their model, or their row, can't be found.
 * VisitWithout renames the models of chosen rows, enters again, lets the test act and then
 * restores the names. ReadWorld does the same to the saved text, whose ids were altered so that a
 * record can't be read. Most tests compare ListThings from before and after, so a lost, doubled or
 * moved thing shows up as a different line.
 */
namespace Brambletown.Game.Tests;

/// <summary>A model is missing for one visit, and is there again at the next.</summary>
public sealed class MissingModelTests : IDisposable
{
    const int Home = 1, Room = TestPlace.BareRoom;

    readonly TestPlace place = new(Home);

    public void Dispose() => place.Dispose();

    static SceneModel Model => SceneModel.Instance;

    [Fact]
    public void What_lay_on_it_waits_with_it()
    {
        var before = ListThings();
        // The cushion has a model of its own, yet must not appear while the furniture under it is
        // missing, as it would have to fall.
        VisitWithout(row => row.id is "windowseat" or "bookshelf", () => Assert.Null(place.Scene.GetItemById("cushionstar")));
        Assert.Equal(before, ListThings());
    }

    [Fact]
    public void What_people_wear_stays_with_them()
    {
        var before = ListThings();
        var atHome = Model.mapsData[Home].Count;
        VisitWithout(row => row.scriptType == ItemScriptTypeConst.CHARACTER, () =>
        {
            // Saves in the middle of the visit, when no person is in the scene. The count shows
            // that records without a thing are neither dropped nor written twice.
            place.Scene.SaveMapArchive();
            Assert.Equal(atHome, Model.mapsData[Home].Count);
        });
        Assert.Equal(before, ListThings());
    }

    [Fact]
    public void What_somebody_wears_follows_them_while_its_model_is_missing()
    {
        place.Enter(Room);
        var ida = place.Add<CharacterItem>("ida", x: 3);
        Assert.True(ida.AttachItem(place.Add("helmet", x: 5), DepthType.Front, BaseItem.AttachType.PutHead, updatePosition: true, attachTypeIndex: -1));

        // Ida moves to the other map while the helmet has no thing in the scene, so only its
        // record can go along. VisitWithout then enters the bare room again, and the test has to
        // go after Ida.
        VisitWithout(row => row.id == "helmet", () => place.Scene.GetItemById("ida")!.SetLayer(0, Home));
        place.Enter(Home);
        Assert.Same(place.Scene.GetItemById("ida"), place.Scene.GetItemById("helmet")!.parentItem);
    }

    [Fact]
    public void A_baby_whose_bearer_is_missing_is_saved_once()
    {
        Model.sbData.Clear();
        Model.storageBoxConfig.Clear();
        place.Scene.StopGame();
        place.Enter(Room);
        var (ida, pip) = (place.Add("ida", x: 3), place.Add("pip", x: 5));
        Assert.True(ida.AttachItem(pip, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));

        VisitWithout(row => row.id == "ida", () => Assert.NotNull(place.Scene.GetItemById("pip")));
        // Counts only the index of Pip, over the whole world, so a copy in another list would be
        // found.
        Assert.Single(Model.world.Indexes, pip.archiveData.index);
    }

    [Fact]
    public void Whoever_sat_on_a_record_that_can_t_be_read_keeps_their_next_seat()
    {
        place.Enter(Room);
        var (old, ida) = (place.Add("barechair", x: 9), place.Add("ida", x: 3));
        place.Drop(ida, 9, 4);
        place.Run(seconds: 2f);
        Assert.Same(old, ida.parentItem);
        place.Scene.SaveMapArchive();
        // The quotes limit the replacement to the whole id. The row of the chair is untouched, so
        // a new chair can still be made, while the saved one names a row that doesn't exist.
        ReadWorld(Compressor.UnCompress(Model.world.Pack()).Replace("\"barechair\"", "\"chair of tomorrow\""), Room);
        place.Run(seconds: 2f);

        var chair = place.Add("barechair", x: 5);
        // Looked up again and reassigned, since the world was read anew and the old variable
        // belongs to the visit before.
        place.Drop(ida = place.Scene.GetItemById("ida")!, 5, 4);
        place.Run(seconds: 2f);
        Assert.Same(chair, ida.parentItem);
        var seat = ida.GetPosition();
        // Two more changes of place send the new seat through saving and loading. A leftover link
        // to the unreadable chair would compete with it here.
        foreach (var next in (int[])[Room, Home, Room]) place.Enter(next);
        place.Run(seconds: 2f);
        ida = place.Scene.GetItemById("ida")!;
        Assert.Equal(BaseItem.AttachType.Sit, ida.attachType);
        Assert.Equal(seat.Y, ida.GetPosition().Y, 0.02);
    }

    [Fact]
    public void Whoever_sat_on_it_is_there_all_the_same_and_goes_their_own_way()
    {
        place.Enter(Room);
        var (chair, ida) = (place.Add("barechair", x: 9), place.Add("ida", x: 3));
        place.Drop(ida, 9, 4);
        place.Run(seconds: 2f);
        Assert.Same(chair, ida.parentItem);

        VisitWithout(row => row.id == "barechair", () =>
        {
            ida = place.Scene.GetItemById("ida")!;
            // Ida was sitting at about x = 9 and must still be near there, but no higher than 2.1.
            Assert.InRange(ida.GetPosition().X, 8, 10);
            Assert.InRange(ida.GetPosition().Y, 0, 2.1f);
            CameraManager.Instance.SetPositionX(9);
            place.Drop(ida, 14, 2);
            place.Run(seconds: 2f);
        });
        // The chair has its model back by now, but must not call Ida back from x = 14.
        ida = place.Scene.GetItemById("ida")!;
        Assert.Null(ida.parentItem);
        Assert.InRange(ida.GetPosition().X, 13, 15);
    }

    [Fact]
    public void What_lay_on_a_record_that_can_t_be_read_waits_too()
    {
        var before = ListThings();
        place.Scene.SaveMapArchive();
        var seat = Model.GetItemData("windowseat")!;
        var written = Compressor.UnCompress(Model.world.Pack());
        // The id is replaced with its quotes, so longer ids that contain it stay as they are.
        ReadWorld(written.Replace($"\"{seat.id}\"", "\"seat of tomorrow\""), Home);
        Assert.Null(place.Scene.GetItemById("cushionstar"));

        // Saved while the seat is unreadable. Putting the old id back into this new text works
        // only if the save has carried the unread record along.
        place.Scene.SaveMapArchive();
        ReadWorld(Compressor.UnCompress(Model.world.Pack()).Replace("seat of tomorrow", seat.id), Home);
        Assert.Equal(before, ListThings());
    }

    [Fact]
    public void What_travels_in_it_stays_inside()
    {
        var container = Model.archiveContainerData[0];
        // This row is built by hand with the item type of the container and a model that doesn't
        // exist, so the lift never becomes a thing in the scene.
        var lift = new ItemData { id = "lift", model = "drawnnowhere", type = (byte)container.itemType };
        var inside = new ItemArchiveData { index = "inside", itemData = Model.GetItemData("block"), mapId = container.mapId };
        Model.mapsData[Room] = [new() { index = "lift", itemData = lift }];
        container.archiveData = [inside];
        // The first entry reads the records, the second leaves the room and comes back. The lift
        // must still be the one record of the room, and the container must hold the very same
        // object as before.
        place.Enter(Room);
        place.Enter(Room);
        Assert.Equal("lift", Assert.Single(Model.mapsData[Room]).index);
        Assert.Same(inside, Assert.Single(container.archiveData));
    }

    /// <summary>
    /// The game is stopped before the text is stored and read, so that no running scene works on
    /// the records being replaced.
    /// </summary>
    void ReadWorld(string text, int mapId)
    {
        place.Scene.StopGame();
        SaveManager.Instance.SaveArchive(Compressor.Compress(text));
        Model.LoadArchiveData();
        place.Enter(mapId);
    }

    /// <summary>
    /// The rows are shared, so renaming a model hits each thing of that kind. At least one thing in
    /// the present place has to match, or the check on `models` fails. Distinct is needed because
    /// two things of one row would give ToDictionary the same key twice.
    /// </summary>
    void VisitWithout(Func<ItemData, bool> isMissing, Action play)
    {
        var here = place.Scene.GetMapId();
        var models = place.Scene.GetAllItem().Select(item => item.itemData).Distinct().Where(isMissing).ToDictionary(row => row, row => row.model);
        Assert.NotEmpty(models);
        foreach (var row in models.Keys) row.model = "drawnnowhere";
        place.Enter(here);
        place.Run(seconds: 2f);
        play();
        foreach (var (row, model) in models) row.model = model;
        place.Enter(here);
    }

    /// <summary>Each record with its list, and each thing of the place with where it is, but for the fish.</summary>
    List<string> ListThings()
    {
        // Always goes home first, so a VisitWithout that follows takes place there. Positions are
        // rounded to one decimal, which hides the slightest shifts, and sorting makes the order of
        // the lists irrelevant.
        place.Enter(Home);
        return [.. Model.mapsData[Home].Select(data => $"home {data.index}")
            .Concat(Model.sbData.SelectMany(drawer => drawer.Value.Select(data => $"{drawer.Key} {data.index}")))
            .Concat(place.Scene.GetAllItem().Where(item => !item.InStorageBox() && item.parentItem?.itemData.id != "aquarium")
                .Select(item => $"{item.Node.Name} on {item.parentItem?.Node.Name} at {item.GetPosition().X:F1} {item.GetPosition().Y:F1}"))
            .Order()];
    }
}
