/*
 * Checks when a washing machine runs, which is heard as a looping sound and seen as a trembling
 * model, and what that does to the wash, to piglets nearby and to a cabinet around it. Load taps
 * the door open, drops the wash in and taps the door shut, so a machine has to be shut and empty
 * when it is passed in. After a reload the tests go on with the item that Reloaded returns or that
 * Item looks up, not with the earlier reference.
 */
namespace Brambletown.Game.Tests;

public sealed class WashingMachineTests : LinkedThingTests
{
    const string Washing = "sound_washing_machine";

    void TapDoor(BaseItem machine)
    {
        Place.Tap(machine.GetPosition().XY + new Vector2(0.6f, 1.3f));
        Place.Run(0.7f);
    }

    BaseItem Load(BaseItem machine, params string[] wash)
    {
        TapDoor(machine);
        foreach (var id in wash) Place.Drop(Place.Add(id, x: 16), machine.GetPosition().X, machine.GetPosition().Y + 0.8f);
        Place.Run(1f);
        // A bead may hang on a garment instead of lying in the drum, so children of children count
        // too: a top that carries a bead gives 1 + 1 = 2, the same as two loose things.
        Assert.Equal(wash.Length, machine.childItems.Sum(item => 1 + item.childItems.Count));
        TapDoor(machine);
        return machine;
    }

    bool Trembles(BaseItem item)
    {
        // Compares the model's height at two moments, so every call also lets 0.2 seconds pass in
        // the scene.
        var before = item.model!.LocalPosition.Y;
        Place.Run(0.2f);
        return before != item.model.LocalPosition.Y;
    }

    [Theory]
    [InlineData("laundrywashingmachine")]
    [InlineData("laundryminiwasher")]
    [InlineData("laundrytumbler")]
    public void It_washes_while_it_is_shut_and_full_and_uses_up_the_bead(string id)
    {
        var machine = Load(Place.Add(id, x: 6));
        // Loading nothing still opens and shuts the door, which shows that a shut door alone
        // doesn't start the wash.
        Assert.Equal((null, false), (LoopOf(machine), Trembles(machine)));
        Load(machine, "tops2", "laundrybead");
        Assert.Equal((Washing, true), (LoopOf(machine), Trembles(machine)));
        machine = Reloaded(machine);
        // Switching on the machine's colliders must not reach the wash: the top's own collider has
        // to stay off behind the shut door.
        machine.SetAllCollidersEnabled(true);
        Assert.Equal((Washing, true, true, false), (LoopOf(machine), Trembles(machine), machine.dragEfc != null, Item("tops2").coll!.Enabled));
        // Counted before the door opens, so that the comparison below sees just the one sound that
        // opening adds.
        var sparkles = Place.TimesHeard("sound_blink");
        TapDoor(machine);
        Assert.Equal(["tops2"], machine.childItems.Select(item => item.itemData.id));
        Assert.Empty(Item("tops2").childItems);
        Assert.Equal((null, null, sparkles + 1), (LoopOf(machine), machine.dragEfc, Place.TimesHeard("sound_blink")));
        // Trembling moves the model, so a stopped machine has to be back at its resting rotation
        // and offset.
        Assert.Equal((0, machine.originalModelOffsetY), (machine.Node.LocalRotation, machine.model!.LocalPosition.Y));
    }

    [Theory]
    [InlineData("laundrywashingmachine", 0.65f)]
    [InlineData("laundrywasherlemon", 0.65f)]
    [InlineData("laundrytumbler", 0.65f)]
    [InlineData("ghosthousedrum", 0.65f)]
    [InlineData("recyclingyardtub", 0.65f)]
    [InlineData("laundryminiwasher", 0.42f)]
    [InlineData("babyshopwasher", 0.42f)]
    public void What_is_let_go_at_the_edge_of_the_drum_goes_in_and_is_seen(string id, float edge)
    {
        var machine = Place.Add(id, x: 6);
        TapDoor(machine);
        foreach (var side in new[] { -edge, edge })
        {
            var sock = Place.Add("laundrysockfox", x: 16);
            Place.Drop(sock, 6 + side, machine.GetPosition().Y + 0.8f);
            Place.Run(1f);
            Assert.Equal(machine, sock.parentItem);
            // The whole width has to fit: with an edge of 0.65, a sock 0.4 wide could lie at most
            // 0.45 from the middle.
            Assert.InRange(MathF.Abs(sock.GetPosition().X - 6) + sock.GetWidth() / 2, 0, edge);
        }
    }

    [Theory]
    [InlineData("laundrywashingmachine")]
    [InlineData("laundrytumbler")]
    public void The_board_on_top_of_it_is_no_laundry(string id)
    {
        var machine = Place.Add(id, x: 6);
        machine.AttachItem(Place.Add("laundrymachinetop", x: 6, y: 2), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        machine = Reloaded(machine);
        // The board is a child like the wash is, so the number of children can't be what starts
        // the machine.
        Assert.Equal((1, null), (machine.childItems.Count, LoopOf(machine)));
    }

    [Fact]
    public void The_piglet_trembles_with_the_machine_until_one_of_them_is_gone()
    {
        Furnish("laundrysoappiglet", "laundrywashingmachine", "laundrysoappiglet");
        Assert.False(Trembles(Item("laundrysoappiglet")));
        Load(Item("laundrywashingmachine"), "sock");
        Assert.True(Trembles(Item("laundrysoappiglet")));
        ComeBack();
        var (machine, piglets) = (Item("laundrywashingmachine"), Place.Scene.GetItemsById("laundrysoappiglet").Cast<ShakeItem>().ToArray());
        Assert.True(Trembles(piglets[0]));
        // Removed while it still shakes. When the door then opens, the remaining piglet must stop,
        // but this one keeps isShake because the news no longer reaches it.
        piglets[1].RemoveSelf();
        TapDoor(machine);
        Assert.False(Trembles(piglets[0]));
        Assert.True(piglets[1].isShake, "One that is gone should hear nothing more.");
        // Shuts the door on the sock again, so that the machine is running when it is removed and
        // the piglet has something to stop for.
        TapDoor(machine);
        machine.RemoveSelf();
        Assert.False(Trembles(piglets[0]));
    }

    [Fact]
    public void It_shakes_the_cabinet_that_it_stands_in_until_it_is_lifted_out()
    {
        // Changed before the table is added, so that the new item is created as a box for washing
        // machines.
        SceneModel.Instance.GetItemData("tablelong")!.type = ItemTypeConst.WASHING_MACHINE_BOX;
        var (cabinet, machine) = (Place.Add("tablelong", x: 11), Load(Place.Add("laundryminiwasher", x: 5), "sock"));
        Place.Drop(machine, 11, 2.6f);
        Place.Run(1f);
        // Inside the cabinet the trembling passes from the machine to the cabinet; lifting the
        // machine out must give it back without interrupting the wash.
        Assert.Equal((true, false), (Trembles(cabinet), Trembles(machine)));
        Place.Drop(machine, 5, 1);
        Assert.Equal((false, true, Washing, true), (Trembles(cabinet), Trembles(machine), LoopOf(machine), machine.dragEfc != null));
        Assert.Equal(cabinet.originalModelOffsetY, cabinet.model!.LocalPosition.Y);
    }

    [Fact]
    public void One_without_a_moving_door_washes_at_once_what_lies_on_its_platform_item()
    {
        // The row gets a script type, the id of the platform item and another model before the
        // machine is added, because the item is built from it.
        var row = SceneModel.Instance.GetItemData("laundrytumbler")!;
        (row.scriptType, row.scriptParams, row.model) = (ItemScriptTypeConst.WASHING_MACHINE, "laundrymachinetop", SceneModel.Instance.GetItemData("postofficebox")!.model);
        Place.Add("laundrytumbler", x: 6);
        Place.Add("laundrymachinetop", x: 10);
        Place.Drop(Place.Add("laundrybead", x: 2), 10, 4);
        Place.Run(1f);
        ComeBack();
        var machine = Item("laundrytumbler");
        Assert.Equal((Washing, false), (LoopOf(machine), Trembles(machine)));
        // With no door to move, a touch switches the wash off and the next one switches it on;
        // stopping early must not use up the bead.
        machine.QuicklyTouch(null);
        Assert.Equal((null, false), (LoopOf(machine), Item("laundrybead").isDestroy));
        machine.QuicklyTouch(null);
        Assert.Equal(Washing, LoopOf(machine));
    }
}
