/*
 * Checks how Scene makes, changes, orders and removes things, and how their records follow. Tests
 * add things through TestPlace, call Scene or fire an event, and then look at the list of things,
 * at the ItemArchiveData behind them and at the log. A thing and its record are separate: the
 * record can outlive the thing, pass to another one or belong to a place that isn't open.
 */
namespace Brambletown.Game.Tests;

public sealed class SceneItemTests : IDisposable
{
    readonly TestPlace place = new();
    readonly Scene scene = Scene.Instance;

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_thing_stands_where_it_was_made_and_can_be_felt_there()
    {
        var block = place.Add("block", x: 3);
        Assert.Equal(new(3, 1), block.GetPosition().XY);
        // The ray of the touch meets the node of the model, not the thing's own node, half a unit
        // above where the block stands.
        Assert.Equal(block.model, Hits.At(new(3, 1.5f), LayerConst.ITEM)?.Node);
        Assert.Equal(block, scene.GetItem(block.archiveData.index));
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void What_stands_before_something_still_does_when_the_player_comes_back()
    {
        place.LoadPartsOfPeople();
        var (small, large, person) = (place.Add("apple", x: 3), place.Add("crate", x: 5), place.Add("character7", x: 7));
        // Dropped in the order large, person, small. Each one comes to stand before those dropped
        // earlier, so the order from behind is the order of the drops.
        foreach (var item in (BaseItem[])[large, person, small]) place.Drop(item, 3 + item.GetPosition().X, 5);
        Assert.Equal([large, person, small], FromBehind());

        place.Enter(TestPlace.BareRoom);
        // Compared by id, since the visit has made new things from the records.
        Assert.Equal(["crate", "character7", "apple"], FromBehind().Select(item => item.itemData.id));

        // The greatest depth lies farthest back. What is in the drawer or attached to a parent is
        // left out.
        static IEnumerable<BaseItem> FromBehind() =>
            Scene.Instance.GetAllItem().Where(item => !item.InStorageBox() && item.parentItem == null).OrderByDescending(item => item.Node.Depth);
    }

    [Fact]
    public void What_is_unknown_or_was_not_loaded_can_t_be_made()
    {
        Assert.Null(scene.CreateItem("unicorn", 0, 0));
        // The block has a row, but its model was not loaded. Exactly one logged line may name it.
        Assert.Null(scene.CreateItem("block", 0, 0));
        Assert.Single(place.Logged, line => line.Message.Contains("block"));
    }

    [Fact]
    public void A_changed_thing_keeps_its_record_and_place()
    {
        var plank = place.Add("plank", x: 3);
        plank.SetPosition(4, 1.5f);
        var block = scene.ChangeItem(plank, "block")!;

        Assert.Same(plank.archiveData, block.archiveData);
        Assert.Equal("block", block.itemData.id);
        Assert.Equal(new(4, 1.5f), block.GetPosition().XY);
        Assert.Equal([block], scene.GetAllItem());
        // The old thing leaves the list at once, but its object is gone only after the next frame.
        place.Run(frames: 1);
        Assert.False(plank.IsAlive());
    }

    [Fact]
    public void A_thing_that_carries_others_can_t_change_and_takes_them_along_when_it_goes()
    {
        var (plank, block, other) = (place.Add("plank", x: 3), place.Add("block", x: 3), place.Add("block", x: 6));
        // With something attached, ChangeItem gives null and leaves the plank in place, so the
        // event below can still find it by its index.
        Assert.True(plank.AttachItem(block, DepthType.Front, BaseItem.AttachType.Pack, true, 0));
        Assert.Null(scene.ChangeItem(plank, "block"));

        GlobalEventSystem.Fire(new(GameEvent.REMOVE_ITEM, plank.archiveData.index));
        Assert.Equal([other], scene.GetAllItem());
    }

    [Fact]
    public void Makers_and_what_they_made_forget_who_goes_also_in_other_places()
    {
        var (maker, made) = (place.Add("plank", x: 3), place.Add("block", x: 3));
        maker.AddCreateItem(made);
        scene.RemoveItem(made, removeRelationship: true);
        Assert.Empty(maker.archiveData.createIndexs);

        // A record in map 1 without a thing in the scene. Its link can be cleared only if the
        // removal also looks through the records of other places.
        var elsewhere = new ItemArchiveData { index = "far", createParentIndex = maker.archiveData.index };
        SceneModel.Instance.mapsData[1] = [elsewhere];
        maker.archiveData.createIndexs.Add("far");
        scene.RemoveItem(maker, removeRelationship: true);
        Assert.Equal("", elsewhere.createParentIndex);
    }

    [Fact]
    public void Two_things_with_one_index_are_a_mistake_and_the_new_one_stays()
    {
        var first = place.Add("plank", x: 3);
        // The index of the first plank is handed over on purpose. The first one then has to leave
        // the list, with one line in the log.
        var second = scene.CreateItem("plank", 5, 1, index: first.archiveData.index)!;
        Assert.Equal([second], scene.GetAllItem());
        Assert.Single(place.Logged);
    }

    [Fact]
    public void A_change_into_a_model_that_was_not_loaded_leaves_the_record_alone()
    {
        var block = place.Add("block", x: 3);
        // Differs from the state of a new record, so a ChangeItem that reset the record before it
        // noticed the missing model would be caught.
        block.archiveData.forceStand = true;
        Assert.Null(scene.ChangeItem(block, "nightlamp"));
        Assert.Equal(("block", true), (block.itemData.id, block.archiveData.forceStand));
        Assert.Single(place.Logged, line => line.Message.Contains("nightlamp"));
    }
}
