/*
 * Tests the things that characters ride, sit in or push. Each test gets a fresh TestPlace, which
 * Dispose closes again. Most put a vehicle and a person into it, seat the person through Mount and
 * let simulated time run before they look at parents, angles or depths. Where a state must outlast
 * a save, they go on with the item that Reload returns. Some tests change an item's data row or
 * behaviour first, and do so before the item is placed.
 */
namespace Brambletown.Game.Tests;

public sealed class RideTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    /// <summary>
    /// Brings any rotation into -180 to 180, so that 280 reads as -80 and a full turn as 0.
    /// </summary>
    static float Angle(Node node) => MathF.IEEERemainder(node.LocalRotation, 360);

    /// <summary>
    /// Lets a new character go half a unit below the seat's sit point and gives it a second to
    /// settle. The assertion makes sure that callers get a rider who really sits on that seat.
    /// </summary>
    CharacterItem Mount(BaseItem seat)
    {
        var rider = place.Add<CharacterItem>("character7", x: 15);
        var saddle = seat.GetSitPoint().Position;
        place.Drop(rider, saddle.X, saddle.Y - 0.5f);
        place.Run(seconds: 1);
        Assert.Same(seat, rider.parentItem);
        return rider;
    }

    /// <summary>
    /// The rider is dropped away from the seats, which the tests place at x 5, and must have no
    /// parent after a second.
    /// </summary>
    void Dismount(BaseItem rider)
    {
        place.Drop(rider, 14, 1);
        place.Run(seconds: 1);
        Assert.Null(rider.parentItem);
    }

    [Fact]
    public void Both_riders_of_a_tandem_have_the_far_leg_behind_it_whichever_way_it_faces()
    {
        var tandem = place.Add("bicycleshoptandem", x: 5);
        var saddle = place.Add("bicycleshoptandemsaddle", x: 4.22f, y: 2.22f);
        tandem.AttachItem(saddle, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        // The saddle hangs on the tandem as an item of its own, so each rider gets a separate
        // seat; riders[1] is the one on the saddle.
        CharacterItem[] riders = [Mount(tandem), Mount(saddle)];
        // A greater depth lies further back. The right leg must therefore be behind the frame, and
        // after the flip the left one.
        Assert.All(riders, rider => Assert.True(rider.rightLeg!.transform.Depth > tandem.Node.Depth && rider.isLeftSideFront));

        tandem.FlipHorizontal();
        Assert.All(riders, rider => Assert.True(rider.leftLeg!.transform.Depth > tandem.Node.Depth && rider.isRightSideFront));

        // The tandem was saved while flipped, so the rebuilt rider must still have the right side
        // in front. Once off the seat, neither side is put back.
        var pillion = place.Reload(riders[1]);
        Assert.False(pillion.isLeftSideFront);
        Dismount(pillion);
        Assert.True(pillion.isLeftSideFront && pillion.isRightSideFront);
    }

    [Fact]
    public void A_bicycle_changes_colour_only_when_it_is_empty_and_tapped_beside_its_lamp()
    {
        var bike = place.Add("bicycleshopbike", x: 5);
        // A tap on the lamp only switches it off; the same bike is still there to be mounted in
        // the next step.
        place.Tap(Part(bike, "Front/Light"));
        Assert.False(Part(bike, "Front/Light/Object").Active);
        var rider = Mount(bike);
        // With somebody in the saddle a touch must not swap the bike for another colour.
        bike.QuicklyTouch(null);
        Assert.False(bike.isDestroy);

        Dismount(rider);
        var colours = bike.itemData.changeIds!;
        place.Tap(bike);
        Assert.True(bike.isDestroy);
        // The tapped bike gives way to exactly one of the ids in its changeIds.
        Assert.Single(colours, id => place.Scene.GetItemById(id) != null);
    }

    [Fact]
    public void The_rocket_takes_a_rider_only_in_flight_and_stays_in_the_air_until_it_is_tapped_empty()
    {
        var rocket = place.Add("bicycleshoprocket", x: 5);
        var passer = place.Add("character7", x: 17);
        Assert.False(rocket.CanSit(passer));
        place.Tap(rocket);
        // The tap alone is not enough: the rocket refuses riders until it has had time to take
        // off.
        Assert.False(rocket.CanSit(passer));
        place.Run(seconds: 0.6f);
        place.Drop(rocket, 5, 4);
        var rider = Mount(rocket);
        // This touch comes while the rider is aboard, so the rocket must still be at height 4
        // afterwards.
        rocket.QuicklyTouch(null);

        rider = place.Reload(rider);
        // The rocket is taken from the reloaded rider, as the old variable still refers to the
        // item from before the save.
        rocket = rider.parentItem!;
        Assert.Equal(4, rocket.GetPosition().Y, 0.1f);
        Assert.Equal(-80, Angle(rocket.model!), 0.01f);
        // The rocket leans by 80 degrees, but its rider must stay upright.
        Assert.Equal(0, MathF.IEEERemainder(rider.GetRotation(), 360), 0.01f);
        Dismount(rider);
        place.Tap(rocket);
        place.Run(seconds: 2);
        Assert.InRange(rocket.GetPosition().Y, 0, 2);
    }

    [Theory]
    [InlineData("bicycleshopsnail", 3)]
    [InlineData("arcademotorbike", 22)]
    public void A_ride_sways_under_its_rider_also_after_a_save_and_comes_to_rest_without(string id, float range)
    {
        var screen = place.Add("arcademotorbikescreen", x: 9);
        // The save comes before the measuring, so the sway seen below is that of a ride that was
        // rebuilt with its rider.
        var rider = place.Reload(Mount(place.Add(id, x: 5)));
        var model = rider.parentItem!.model!;
        var leans = new List<float>();
        for (var i = 0; i < 240; i++)
        {
            // A bare whole number counts frames, not seconds. The 240 frames make four seconds, in
            // which the lean must reach both ends of its range.
            place.Run(1);
            leans.Add(MathF.IEEERemainder(model.Rotation, 360));
        }
        Assert.Equal(range, leans.Max(), 0.1f);
        Assert.Equal(-range, leans.Min(), 0.1f);
        // The screen is looked up again by its saved index, because the reload rebuilt the items.
        // Its arrows run only while the motorbike has a rider.
        var arrows = Part(place.Scene.GetItem(screen.archiveData.index)!, "Arrow").GetComponent<LoopLocalMoveObjectC>()!;
        if (id == "arcademotorbike") Assert.True(arrows.Enabled);

        Dismount(rider);
        place.Run(seconds: 2);
        Assert.Equal(0, MathF.IEEERemainder(model.Rotation, 360), 0.001f);
        if (id == "arcademotorbike") Assert.False(arrows.Enabled);
    }

    [Fact]
    public void A_pram_for_babies_takes_nothing_else_and_rolls_while_whoever_holds_it_is_dragged()
    {
        SceneModel.Instance.GetItemData("playgroundpram")!.scriptParams = "OnlyBaby";
        var pram = place.Add("playgroundpram", x: 5);
        var (baby, mother) = (place.Add("baby1", x: 8), place.Add<CharacterItem>("character7", x: 11));
        // The cup is refused because of the parameter set above, while the baby below is accepted.
        Assert.False(pram.CanAttatchItem(place.Add("cup", x: 2)));
        place.Drop(baby, 5, 2.4f);
        place.Run(seconds: 1);
        Assert.Same(pram, baby.parentItem);
        place.Give(pram, mother.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.RightHand).Node);
        place.Run(seconds: 1);
        Assert.Same(mother, pram.parentItem);

        var before = Angle(Part(pram, "BackTyre"));
        place.Drop(mother, 14, 1);
        // Read straight after the drag, before more frames run. The wheel must have turned by then
        // and must keep that angle for the next half second, so it follows movement and not time.
        var after = Angle(Part(pram, "BackTyre"));
        place.Run(seconds: 0.5f);
        Assert.NotEqual(before, after);
        Assert.Equal(after, Angle(Part(pram, "BackTyre")));
    }

    [Theory]
    [InlineData("character24", true)]
    [InlineData("character7", false)]
    public void Only_a_child_sits_down_in_a_pushchair(string who, bool sits)
    {
        // The stool becomes a pushchair through its data row. This must happen before Add, whose
        // result is cast to BabyCarriageItem.
        var row = SceneModel.Instance.GetItemData("bakerybunstool")!;
        (row.scriptType, row.scriptParams) = (ItemScriptTypeConst.BABY_CARRIAGE, "ChildSit");
        var (pushchair, person) = (place.Add<BabyCarriageItem>("bakerybunstool", x: 5), place.Add(who, x: 12));
        // WayOnto gives the offset from where the person stands to the seat, so it is added to the
        // person's own position.
        var at = person.GetPosition().XY + ItemTouchPoint.WayOnto(person, pushchair);
        place.Drop(person, at.X, at.Y);
        place.Run(seconds: 1);
        Assert.Equal(sits, person.attachType == BaseItem.AttachType.Sit);
    }

    [Fact]
    public void The_tractor_runs_on_after_a_save_and_a_drag_and_stops_in_the_drawer()
    {
        var tractor = place.Add<WheelVibrationItem>("farmtractor", x: 5);
        place.Tap(Part(tractor, "Front/Light"));
        Assert.False(tractor.isShowLight);
        tractor = place.Reload(tractor);
        place.Drop(tractor, 8, 1);
        place.Run(seconds: 1);
        Assert.NotNull(tractor.dragEfc);
        // An offset of the model from its own origin shows that the engine still shakes it.
        Assert.NotEqual(default, tractor.model!.LocalPosition.XY);

        // No frame runs after this call, so it must itself end the shaking, drop the effect and
        // put the model back.
        tractor.SetLayer(GameConst.LAYER_STORAGE_BOX, tractor.archiveData.mapId);
        Assert.False(tractor.isShake);
        Assert.Null(tractor.dragEfc);
        Assert.Equal(default, tractor.model.LocalPosition.XY);
    }

    [Fact]
    public void A_weeding_machine_turns_only_the_parts_named_exactly_tyre()
    {
        place.Scene.SetBehaviour<WeedingMachineItem>("barelift");
        var machine = place.Add("barelift", x: 5);
        place.Drop(machine, 8, 1);
        Assert.NotEqual(0, Angle(Part(machine, "Tyre")));
        // SpareTyre also has "Tyre" in its name, but must not turn with the drag.
        Assert.Equal(0, Angle(Part(machine, "SpareTyre")));
    }
}
