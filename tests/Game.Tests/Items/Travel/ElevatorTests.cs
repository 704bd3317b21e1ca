/*
 * Checks lifts that join two rooms: the ride and its timing, the load that changes rooms with the
 * cab, the doors, the dial, and the cases in which nothing starts. A typical test calls SetUp for
 * the pair of lifts, PutOn for the load and Choose for a floor button. RunUntilChange then gives
 * the seconds until a scene change is asked for, its arguments are read from changes, and Arrive
 * completes the trip. After a room is entered, items are looked up again by id. Rows of Model that
 * a test alters are altered before SetUp.
 */
namespace Brambletown.Game.Tests;

public class ElevatorTests : TwoRooms
{
    const string Person = "ida", Toy = "holdnut";

    /// <summary>
    /// The direction column selects the form of the request. At 0 it is 1 and the floor, so
    /// hospitallift gives [1, 34]; at 1 or -1 it is 2, the floor and the direction, so
    /// towermiddlelift going up gives [2, 10009, 1].
    /// </summary>
    [Theory]
    [InlineData("hospitallift", "dentistlift", 34, 1.6f, 0)]
    [InlineData("hotellift", "cafelift", 18, 1.6f, 0)]
    [InlineData("hairdresserlift", "photographerlift", 77, 1.6f, 0)]
    [InlineData("railwaystationsubway", "busstationsubway", 35, 6.7f, 0)]
    [InlineData("sweetshoplift", "cakeshoplift", 67, 6.7f, 1)]
    [InlineData("cakeshoplift", "sweetshoplift", 66, 6.7f, -1)]
    [InlineData("towermiddlelift", "towertoplift", 10009, 7, 1)]
    [InlineData("towermiddlelift", "towergroundlift", 10007, 7, -1)]
    public void A_floor_button_takes_a_rider_to_the_same_spot_of_the_other_cab(string from, string to, int floor, float seconds, int direction)
    {
        Open(floor);
        var lift = SetUp<ElevatorItem>(from, to);
        var rider = PutOn(lift, Person);
        place.Run(2f);
        // The spot is local to the cab, so it can be compared with the spot in the other cab,
        // which stands elsewhere. It is read after two seconds, once the rider has had time to
        // settle.
        var spot = rider.GetLocalPosition().XY;

        Choose(lift, floor);
        // Touches are blocked from the tap on, before any time has passed.
        Assert.False(place.Scene.canTouch);
        Assert.Equal(seconds, RunUntilChange(), 0.15f);
        Assert.Equal(direction == 0 ? [1, floor] : (object[])[2, floor, direction], (object[])changes[0].Parameters!);
        place.Run(1f);
        Arrive();

        (lift, rider) = (Find<ElevatorItem>(to), Find(Person));
        // Both variables now hold what the new room has: the lift with the other id, and the rider
        // as that lift's child.
        Assert.Same(lift, rider.parentItem);
        Assert.True(Vector2.Distance(spot, rider.GetLocalPosition().XY) < 0.01f);
        Assert.Equal(20, CameraManager.Instance.GetPosition().X, 0.01f);
        // While the cab is still seen arriving its rider cannot be touched; a cab that is not seen
        // arriving has a touchable rider at once. Seven seconds later the collider must be on in
        // both cases.
        Assert.Equal(!lift.IsSeenArriving, rider.coll!.Enabled);
        // A cab seen travelling starts ten units off, on the side it comes from: with direction 1
        // the rider is at 2.1 + spot.Y - 10, below the floor, and with -1 ten above it. The wide
        // tolerance leaves room for movement that has already begun.
        if (direction != 0) Assert.Equal(2.1f + spot.Y - 10 * direction, rider.GetPosition().Y, 0.3f);
        place.Run(7f);
        Assert.True(rider.coll.Enabled);
        // The other cab stands at 20, 2.1, so adding the local spot gives the place in the room
        // where the rider must come to rest.
        Assert.True(Vector2.Distance(new Vector2(20, 2.1f) + spot, rider.GetPosition().XY) < 0.01f);
        AssertNothingLogged();
    }

    [Fact]
    public void The_load_follows_without_a_ride_but_what_is_taken_out_stays()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        PutOn(lift, Toy);
        // Putting the teddy in and releasing it again makes it a thing that was in the cab but no
        // longer belongs to the load.
        PutOn(lift, "teddy").ReleaseFromParent();
        place.Enter(There);
        Assert.Same(Find("cafelift"), Find(Toy).parentItem);
        Assert.Null(Find("teddy"));
        // Releasing the toy in the second room ties it to that room, so going back must not bring
        // it along.
        Find(Toy).ReleaseFromParent();
        place.Enter(Here);
        Assert.Null(Find(Toy));
        Assert.Null(Find("teddy").parentItem);
        AssertNothingLogged();
    }

    /// <summary>
    /// The one put on later stands in front, and a lower depth means nearer to the viewer. The two
    /// rows swap person and toy, so an order that came from the kind of item would fail one of
    /// them.
    /// </summary>
    [Theory]
    [InlineData(Toy, Person)]
    [InlineData(Person, Toy)]
    public void Who_stood_before_whom_does_so_after_the_ride(string behind, string before)
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        PutOn(lift, behind);
        PutOn(lift, before);
        place.Enter(There);
        Assert.Equal([behind, before], Find("cafelift").childItems.Select(static item => item.itemData.id));
        Assert.True(Find(before).Node.Depth < Find(behind).Node.Depth);
        AssertNothingLogged();
    }

    [Fact]
    public void The_call_button_shuts_the_riders_in_and_a_tap_on_the_doors_lets_them_out()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift", "hotelliftbutton");
        PutOn(lift, Toy);
        var down = Find("hotelliftbutton").model!.Find("Down")!;
        // The button is held for two seconds to show that its Down part stays active until the
        // finger lifts. The doors get 1.2 seconds to shut only after that.
        place.Press(Find("hotelliftbutton").coll!.Bounds.Center);
        place.Run(2);
        Assert.True(down.Active);
        place.Release();
        place.Run(1.2f);
        Assert.False(down.Active);
        // Shut doors take nobody in, so the teddy is left without a parent.
        Assert.Null(PutOn(lift, "teddy").parentItem);

        place.Enter(Here);
        lift = Find<ElevatorItem>("hotellift");
        Assert.False(Find(Toy).coll!.Enabled);
        // The two door values also appear in the hotellift rows that other tests write: 0.65 is
        // the shut offset and 1.85 the open one. The left door mirrors the right, which is why the
        // open left door is expected at -1.85.
        Assert.Equal(0.65f, lift.frontMask!.Find("RightDoor")!.LocalPosition.X, 0.001f);
        place.Tap(new Vector2(9, 5));
        place.Run(1.2f);
        Assert.True(Find(Toy).coll!.Enabled);
        Assert.Equal(-1.85f, lift.frontMask.Find("LeftDoor")!.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void With_shut_doors_it_leaves_at_once_and_the_dial_turns_the_shorter_way()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        var pole = lift.frontMask!.Find("Pole")!;
        lift.CloseDoor();
        // This choice comes while the doors are still closing and must be dropped, not kept for
        // later. That touches are still free further down shows that no ride was begun.
        Choose(lift, 18);
        place.Run(1.2f);
        Assert.Empty(changes);
        // 82 is the cab's own floor, the one lit before any choice, so choosing it starts nothing.
        Choose(lift, 82);
        Assert.True(place.Scene.canTouch);

        Choose(lift, 18);
        // Shut doors need no closing, so the request comes in under 0.05 seconds, where the same
        // lift with open doors takes about 1.6.
        Assert.True(RunUntilChange() < 0.05f);
        place.Run(0.45f);
        // IEEERemainder folds the angle into -180 to 180, so full turns do not matter. Being near
        // 0 on the way to -52 tells the shorter way from the one round the far side of the dial.
        Assert.Equal(0, MathF.IEEERemainder(pole.LocalRotation, 360), 8f);
        place.Run(1f);
        Assert.Equal(-52, MathF.IEEERemainder(pole.LocalRotation, 360), 0.01f);
        Assert.Equal(1, place.TimesHeard("sound_elevator_ding"));
    }

    [Fact]
    public void A_swipe_that_begins_on_a_button_moves_the_view_and_not_the_lift()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        var (button, start) = (((Spot)lift.frontMask!.Find("Btns/18")!).OnScreen, CameraManager.Instance.curX);
        // The finger goes down on button 18 and moves 200 to the left on the screen, which must
        // scroll the view to the right instead of counting as a tap.
        place.Drag(Spot.Screen(button.X, button.Y), Spot.Screen(button.X - 200, button.Y));
        place.Run(1f);
        Assert.True(CameraManager.Instance.curX > start + 1);
        Assert.Equal(ElevatorItem.Anim.Static, lift.anim);
    }

    [Fact]
    public void A_floor_button_answers_though_a_lion_in_the_cab_sits_behind_it()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        var (rider, lion) = (PutOn(lift, Person), place.Add("hairdresserlion", x: 3));
        place.Run(1f);
        place.Give(lion, ((CharacterItem)rider).rightHand!.lowerArm!);
        // Makes sure the setup holds: the lion in the rider's hand really does cover the button,
        // so the next tap has to choose between them.
        Assert.True(lion.coll!.Contains(lift.frontMask!.Find("Btns/18")!.Position.XY));
        Choose(lift, 18);
        Assert.Equal(ElevatorItem.Anim.CloseAndChangeScene, lift.anim);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_says_no_to_a_barred_place_and_without_a_container(bool isBarred)
    {
        if (isBarred) Bar(18);
        else Model.GetItemData("hotellift")!.parmsVal = ["1", "0", "0.65", "1.85"];
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        // The toy's mapId is 0, the same number that stands in the row without a container. The
        // cab must come up empty all the same, and not take the toy for its load.
        place.Add(Toy, x: 3).archiveData.mapId = 0;
        place.Enter(Here);
        lift = Find<ElevatorItem>("hotellift");
        Assert.Empty(lift.childItems);
        Choose(lift, 18);
        Assert.True(place.Scene.canTouch);
        Assert.Equal(ElevatorItem.Anim.Static, lift.anim);
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }

    [Fact]
    public void A_tool_on_a_cable_stays_while_its_patient_waits_in_the_lift_and_is_back_on_its_dock()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        place.Add("hospitalblowfish", x: 12);
        var (patient, mask) = (PutOn(lift, Person), place.Add("hospitalmask", x: 12));
        Assert.True(patient.AttachItem(mask, DepthType.Front, BaseItem.AttachType.PutFace, updatePosition: true, attachTypeIndex: -1));
        place.Enter(There);
        Assert.Null(Find("hospitalmask"));
        Assert.Same(Find("cafelift"), Find(Person).parentItem);
        // She is left in the second room, so the mask can only be back on its dock by itself and
        // not because she brought it.
        Find(Person).ReleaseFromParent();
        place.Enter(Here);
        place.Run(2f);
        Assert.Same(Find("hospitalblowfish"), Find("hospitalmask").parentItem);
    }

    [Fact]
    public void A_tool_with_a_dock_stays_in_its_place()
    {
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift");
        // With this flag set the cab refuses the toy. A rider can still carry it in by hand, so
        // the test tries that way too; the choice of a floor then takes it from her hand at once
        // and leaves it in the first room.
        Model.GetItemData(Toy)!.dontPutOtherScene = true;
        var (rider, tool) = (PutOn(lift, Person), PutOn(lift, Toy));
        Assert.Null(tool.parentItem);
        place.Run(2f);
        Assert.True(rider.AttachItem(tool, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        Choose(lift, 18);
        Assert.Null(tool.parentItem);
        Assert.Equal(Here, tool.archiveData.mapId);
    }

    [Fact]
    public void The_star_lift_starts_by_itself_and_is_open_after_a_save_in_its_arrival()
    {
        Open(1142);
        PutOn(SetUp<ElevatorItem>("televisionstudiolift", "dressingroomlift"), Person);
        // Nobody chooses a floor here: putting a rider on is enough, and the request follows after
        // about six seconds.
        Assert.Equal(6, RunUntilChange(), 0.1f);
        Assert.Equal([2, 1142, -1], (object[])changes[0].Parameters!);
        Arrive();
        place.Run(1f);
        Assert.False(Find(Person).coll!.Enabled);
        // Entering the room again in the middle of the arrival must not leave the rider locked in,
        // nor send the lift off once more.
        place.Enter(There);
        place.Run(8f);
        Assert.True(Find(Person).coll!.Enabled);
        Assert.Empty(changes);
    }

    [Fact]
    public void The_star_lift_starts_nothing_in_another_place()
    {
        // With this parameter the lift still takes the rider as its child but does not set off, so
        // touches stay free.
        Model.GetItemData("televisionstudiolift")!.scriptParams = "3";
        var lift = SetUp<ElevatorItem>("televisionstudiolift", "dressingroomlift");
        Assert.Same(lift, PutOn(lift, Person).parentItem);
        Assert.True(place.Scene.canTouch);
    }

    [Fact]
    public void A_cab_without_its_flip_book_leaves_all_the_same()
    {
        // Only the first value matters for this case. The lift then takes about six seconds to
        // leave instead of 1.6, but it does leave.
        Model.GetItemData("hotellift")!.parmsVal = ["4", "102", "0.65", "1.85"];
        Choose(SetUp<ElevatorItem>("hotellift", "cafelift"), 18);
        Assert.Equal(6, RunUntilChange(), 0.1f);
    }

    [Fact]
    public void A_second_panel_lights_up_along()
    {
        // Keys and values are parallel arrays, so each gets one more entry at the same index. This
        // is done before SetUp, so that the lift is built with the second panel.
        var row = Model.GetItemData("hotellift")!;
        (row.parmsKey, row.parmsVal) = ([.. row.parmsKey!, "b1"], [.. row.parmsVal!, "bareliftpanel"]);
        var lift = SetUp<ElevatorItem>("hotellift", "cafelift", "bareliftpanel");
        var panel = Find("bareliftpanel").model!.Find("Btns")!.GetChildren();
        Assert.Equal("82", Lit());
        Choose(lift, 18);
        Assert.Equal("18", Lit());
        AssertNothingLogged();

        string Lit()
        {
            // Each button shows exactly one of its two looks, and a single button is the selected
            // one. Its name is the floor number.
            Assert.All(panel, btn => Assert.NotEqual(btn.Find("Normal")!.Active, btn.Find("Selected")!.Active));
            return Assert.Single(panel, btn => btn.Find("Selected")!.Active).Name;
        }
    }

    /// <summary>
    /// Buttons are found by name under Btns, so the floor has to be one that this cab's panel
    /// offers.
    /// </summary>
    void Choose(ElevatorItem lift, int floor) => place.Tap(lift.frontMask!.Find($"Btns/{floor}")!);
}
