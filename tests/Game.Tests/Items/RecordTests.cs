/*
 * Checks what GetSavedData and CreateBasicData write into an item's record. Saving describes where
 * a thing belongs, which can differ from where it is at that moment, as with a falling ball. A
 * parent lists its children as links by index, while each child's own record holds its position.
 * The tests build small trees with AttachItem and read the records without loading them again.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class RecordTests : IDisposable
{
    readonly Things things = new();

    public void Dispose() => things.Dispose();

    [Fact]
    public void A_cup_on_a_table_is_saved_where_it_stands_there()
    {
        var (table, cup) = (things.Add(record: new() { index = "t" }), things.Add(record: new() { index = "c", dirX = -1 }));
        table.SetPosition(10, 1);
        table.AttachItem(cup, DepthType.Ahead, AttachType.Place, true, 0);
        cup.SetPosition(10.25f, 1.5f);

        var data = cup.GetSavedData();

        Assert.Equal(("c", -1, 10.25f, 1.5f), (data.index, data.dirX, data.x, data.y));
        // Both positions are kept: x and y in the world, placeX and placeY relative to the table.
        Assert.True(data.resetPlace);
        Assert.Equal(cup.GetLocalPosition().XY, new(data.placeX, data.placeY));
        // The cup was attached with DepthType.Ahead, so its link must be in aheadNodes.
        var link = Assert.Single(table.GetSavedData().aheadNodes!);
        Assert.Equal(("c", AttachType.Place), (link.index, link.attachType));
    }

    [Fact]
    public void Far_down_in_a_full_drawer_nothing_creeps_about_in_a_basket()
    {
        var (basket, apple) = (things.Add(), things.Add());
        basket.AttachItem(apple, DepthType.Ahead, AttachType.Place, true, 0);
        // Near 661 neighbouring floats are about 0.00006 apart. A local position worked out from
        // world ones would come back slightly off and shift with each save, so the comparison is
        // exact.
        basket.SetPosition(-3.3f, -661.3f);
        apple.SetLocalPosition(0.25f, 0.44f);
        var data = apple.GetSavedData();
        Assert.Equal((0.25f, 0.44f), (data.placeX, data.placeY));
    }

    [Fact]
    public void What_is_saved_in_mid_air_has_landed()
    {
        var ball = things.Add();
        ball.SetPosition(3, 8);
        ball.moveAnimType = MoveAnimType.FreeFallLocalPoint;
        ball.moveEndPoint = new(4, 1);
        var data = ball.GetSavedData();
        // The record takes the end point of the fall, (4, 1), instead of the height of 8 where the
        // ball still is.
        Assert.Equal((4, 1), (data.x, data.y));
    }

    [Fact]
    public void A_floating_thing_is_saved_at_the_surface()
    {
        var duck = things.Add();
        duck.SetPosition(0, 1.9f);
        (duck.floatValue, duck.floatY, duck.floatRange, duck.waterHeight) = (7, 1.8f, 0.1f, 2);
        var data = duck.GetSavedData();
        // The duck bobs at 1.9 but is saved at y 2, the same as its waterHeight.
        Assert.Equal((0.72f, 1.8f, 0.1f, 2, 2), (data.floatValue, data.floatY, data.floatRange, data.waterHeight, data.y));
    }

    [Fact]
    public void What_has_to_stay_is_saved_as_let_go_and_stays_in_the_hand()
    {
        var person = things.AddPerson();
        var (oar, hat) = (things.Add(new() { dontPutOtherScene = true }, new() { index = "oar" }), things.Add(record: new() { index = "hat" }));
        person.AttachItem(oar, DepthType.Front, AttachType.LeftHandTake, true, 0);
        person.AttachItem(hat, DepthType.Front, AttachType.PutHead, true, 0);
        hat.attachTypeIndex = 2;

        var (saved, link) = (oar.GetSavedData(), Assert.Single(person.GetSavedData().frontNodes!));

        // An item with dontPutOtherScene names its bearer in its own record and is missing from
        // the bearer's links. The hat goes the usual way, as the only link.
        Assert.Equal(("ida", AttachType.LeftHandTake, DepthType.Front), (saved.putParentItemIndex, saved.putParentItemAttachType, saved.putParentItemDepthType));
        Assert.Equal(("hat", 2), (link.index, link.attachTypeIndex));
        Assert.Equal((-1, 7), (oar.GetStorageBoxID(), hat.GetStorageBoxID()));
        // Saving must only describe the oar as let go; the living item stays attached.
        Assert.Same(person, oar.parentItem);
    }

    [Fact]
    public void What_is_thrown_away_is_not_saved_with_what_it_carries()
    {
        var (bin, bag, apple) = (things.Add(), things.Add(), things.Add());
        bag.AttachItem(apple, DepthType.Front, AttachType.Pack, true, 0);
        bin.AttachItem(bag, DepthType.Front, AttachType.Place, false, -1);
        // Only the bag is marked. The apple counts as leaving because its parent does, while the
        // bin that holds the bag does not.
        bag.IsDestroy = true;
        // With no child left to save, the list is null and not empty.
        Assert.Null(bin.GetSavedData().frontNodes);
        Assert.Equal([false, true, true], new[] { bin, bag, apple }.Select(item => item.IsLeaving));
    }

    [Fact]
    public void A_new_thing_begins_as_its_row_says()
    {
        var cup = CreateBasicData(new() { scriptType = ItemScriptTypeConst.CUP, bodyColor = Color.White, parmsVal = ["0.5"], dirX = -1, state = 2 }, 0, 3, 4);
        // The cup has values but no keys, and its single value 0.5 lands in floatParam1.
        Assert.Equal((3, 4, -1, 2, 0.5f), (cup.x, cup.y, cup.dirX, cup.state, cup.floatParam1));
        // Keys and values are paired by index. The key i2 occurs twice, with 1 and 3, and the
        // later one wins.
        var cat = CreateBasicData(new() { scriptType = ItemScriptTypeConst.ANIMAL_B, parmsKey = ["i2", "a", "i2"], parmsVal = ["1", "2", "3"] }, 0, 0, 0);
        Assert.Equal(3, cat.intParam2);
        // Text where a number is needed stops the creation with an exception, so a faulty row
        // shows up at once.
        Assert.Throws<FormatException>(() => CreateBasicData(new() { scriptType = ItemScriptTypeConst.ORBIT_POINT, scriptParams = "far" }, 0, 0, 0));
    }
}
