/*
 * Works cupboards, drawers, boxes and wardrobes in a test room and checks whether they take items
 * and whether what lies in them can be touched. The usual path is to put a coin in with PutInto,
 * work the door by a tap or ChangeState, let DoorTime pass and compare. Checks made before
 * DoorTime has passed show what must change at once and what only at the end of the movement.
 * After a Reload the tests look items up again by id, because the room has been built anew.
 * Cabinets with sliding panes have to be worked through TapDoor, not by a tap on the whole item.
 */
using static Brambletown.Game.OpenableItem;

namespace Brambletown.Game.Tests;

public sealed class CupboardTests : ContainerPlay
{
    /// <summary>
    /// Each id runs through the same open, shut and save cycle, so a new kind of cupboard can be
    /// covered by adding its id here, provided TapDoor can work it.
    /// </summary>
    public static TheoryData<string> Kinds =>
        ["theatrehatbox", "wardrobe", "hotelwardrobe", "wardrobedrawer", "schoolpencilbox", "supermarketfreezer", "supermarketbreadcase"];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void What_is_shut_in_stays_in_until_a_tap_opens_it_and_both_states_outlast_a_save(string id)
    {
        var cupboard = Place.Add(id, x: 6, y: 2);
        PutInto(cupboard);
        Reload();
        // The coin went in before the save, so it has to come back as contents of a shut cupboard:
        // present, but out of reach.
        Check(isOpen: false);
        // The order matters: the cupboard is shut at this point, so the first tap must open it and
        // the second must shut it. Each state is checked before and after a save.
        foreach (var isOpen in new[] { true, false })
        {
            TapDoor(Get<BaseItem>(id));
            Check(isOpen);
            Reload();
            Check(isOpen);
        }
        // A load or a door movement that logs a warning fails here even if the states came out
        // right.
        Assert.DoesNotContain(Place.Logged, line => line.Level >= LogLevel.Warning);

        // One flag stands for both answers, since a cupboard that is open takes things and shows
        // its coin, and a shut one does neither. For a shut one the expected pair is (false,
        // false).
        void Check(bool isOpen) => Assert.Equal((isOpen, isOpen), (TakesThings(Get<BaseItem>(id)), IsInReach(Get<BaseItem>("toycoin"))));
    }

    [Fact]
    public void The_hat_box_changes_its_look_and_only_its_second_box()
    {
        var box = Place.Add<ContainerJItem>("theatrehatbox", x: 6);
        // Sizes are taken before the box is worked, because the same two colliders are compared
        // with them afterwards: the first must keep its size, the second must not.
        var (body, lid) = (box.modelColls[0].Size, box.modelColls[1].Size);
        Assert.Equal((true, false), (Shows(box, "Front/Close"), Shows(box, "Front/Open")));
        Work(box);
        Assert.Equal((false, true), (Shows(box, "Front/Close"), Shows(box, "Front/Open")));
        Assert.Equal(body, box.modelColls[0].Size);
        Assert.NotEqual(lid, box.modelColls[1].Size);
    }

    [Fact]
    public void The_clam_shuts_only_when_it_is_empty_gives_when_it_is_not_and_takes_a_tap_while_it_moves()
    {
        var clam = Place.Add<ContainerKItem>("museumclam", x: 6);
        var coin = PutInto(clam);
        // The coin is still inside, so this attempt to shut the clam must leave it open and make
        // no button sound.
        Work(clam);
        Assert.Equal((State.Open, 0), (clam.state, Place.TimesHeard("sound_btn_1")));
        // With the coin inside, a touch only makes the model give: a few frames later its height
        // scale is off 1, while the state stays open.
        clam.QuicklyTouch(null);
        Place.Run(3);
        Assert.NotEqual(1, clam.model!.LocalScale.Y);
        // Dropping the coin away from the clam empties it, so the next touch may shut it. State
        // and refusal of things change at once, before any time has run.
        Place.Drop(coin, 10, 1);
        clam.QuicklyTouch(null);
        Assert.Equal((State.Close, false), (clam.state, TakesThings(clam)));
        Place.Run(3);
        // Only three frames have passed since the clam began to shut, so this touch arrives in
        // mid-movement and must still count.
        clam.QuicklyTouch(null);
        Assert.Equal((State.Open, 1), (clam.state, Place.TimesHeard("sound_shell")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_box_that_no_tap_opens_keeps_the_state_of_its_row(short state)
    {
        // The state is written to the row before the item is added, as the new box takes its state
        // from there.
        Row("barechest").state = state;
        Place.Scene.SetBehaviour<CatMachineBoxItem>("barechest");
        var box = Place.Add("barechest", x: 6);
        var coin = PutInto(box);
        box.QuicklyTouch(null);
        // With state 1 the coin stays in reach and with state 0 it does not. The touch changes
        // neither, and the saved number is the one from the row.
        Assert.Equal((state == 1, (int)state), (IsInReach(coin), box.GetSavedData().state));
    }

    [Theory]
    [InlineData("wardrobe", "character23", true)]
    [InlineData("wardrobe", "character7", false)]
    [InlineData("sinkdoors", "character23", false)]
    public void People_hide_in_a_wardrobe_that_is_high_enough(string id, string who, bool fits)
    {
        var (wardrobe, person) = (Place.Add(id, x: 8), Place.Add(who, x: 3));
        Work(wardrobe);
        // The drop is aimed at the middle of the platform in all three cases, so the outcome
        // depends on the pair of furniture and person and not on the aim.
        var inside = wardrobe.GetPlatform().GetComponent<Collider>()!.Bounds.Center;
        Place.Drop(person, inside.X, inside.Y);
        Assert.Equal(fits, person.parentItem == wardrobe);
        Work(wardrobe);
        // Once the doors are shut, a person who fitted is hidden with the contents, while one who
        // was refused is still outside and can be touched.
        Assert.Equal(!fits, IsInReach(person));
    }

    [Fact]
    public void Nobody_rides_into_a_cupboard()
    {
        var (cupboard, hopper, child) = (Place.Add("sinkdoors", x: 8), Place.Add("hopper", x: 3), Place.Add("character23", x: 12));
        // The child must really be seated first. Otherwise the refusal at the end would say
        // nothing about a hopper with a rider.
        Assert.True(hopper.AttachItem(child, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        Work(cupboard);
        var inside = cupboard.GetPlatform().GetComponent<Collider>()!.Bounds.Center;
        Place.Drop(hopper, inside.X, inside.Y);
        Assert.Null(hopper.parentItem);
    }

    [Fact]
    public void The_key_opens_the_wardrobe_and_never_shuts_it()
    {
        var (wardrobe, key) = (Place.Add<DoubleDoorCabinetItem>("wardrobe", x: 8), Place.Add("heartkey", x: 3));
        var keyhole = wardrobe.model!.Find("LockColl")!.Position;
        // The first round brings the key to a shut wardrobe and must open it. The second brings it
        // to an open one, which must stay open.
        for (var time = 0; time < 2; time++)
        {
            Place.Hold(key, keyhole.X, keyhole.Y - 0.1f);
            Place.Run(DoorTime);
            Assert.False(wardrobe.IsClose());
            // The key is taken well away and let go, so that the next round is a fresh approach to
            // the keyhole and not one long hold.
            Place.Move(new Vector2(3, 1));
            Place.Run(0.5f);
            Place.Release();
            Place.Run(DoorTime);
        }
        // Both door colliders are still moved aside after the second round, so the doors
        // themselves stayed open and not just the state.
        Assert.All(wardrobe.modelColls, door => Assert.True(MathF.Abs(door.Offset.X) > 1));
    }

    [Fact]
    public void The_open_right_door_belongs_to_its_holder_and_comes_back_as_soon_as_it_begins_to_shut()
    {
        PutInto(Place.Add("hotelwardrobe", x: 6));
        Place.Add("hotelwardrobedoor", x: 7.7f, y: 0.8f);
        Place.Add("hotelwardrobebutton", x: 3, y: 3);
        Reload();
        // This is where the right door stands while the wardrobe is shut. It is the reference for
        // the check that changing its parent does not shift it.
        var home = Get<BaseItem>("hotelwardrobe").model!.Find("Front/RightDoor")!.Position.XY;
        Assert.False(Get<BaseItem>("hotelwardrobedoor").Node.Active);
        Place.Tap(Get<BaseItem>("hotelwardrobebutton"));
        Place.Run(DoorTime);
        // Saving while the wardrobe is open makes the load itself hand the door to its holder,
        // without a door movement to do it.
        Reload();

        var (wardrobe, holder) = (Get<ContainerItem>("hotelwardrobe"), Get<BaseItem>("hotelwardrobedoor"));
        var door = holder.model!.Find("RightDoor")!;
        Assert.True(holder.Node.Active);
        Assert.True(Vector2.Distance(home, door.Position.XY) < 0.001f);
        wardrobe.ChangeState();
        // No time has run since ChangeState, so the door must be back under the wardrobe at once,
        // while the coin goes out of reach only when the movement is over.
        Assert.Equal((false, true, true), (holder.Node.Active, door.IsBelow(wardrobe.model), IsInReach(Get<BaseItem>("toycoin"))));
        Place.Run(DoorTime);
        Assert.False(IsInReach(Get<BaseItem>("toycoin")));
    }

    [Fact]
    public void Panes_move_one_at_a_time_and_are_found_again_at_the_end_where_they_were_left()
    {
        var freezer = Place.Add<PushPullCabinetItem>("supermarketfreezer", x: 6);
        var (left, right) = (freezer.model!.Find("Front/LeftDoor")!, freezer.model.Find("Front/RightDoor")!);
        var leftX = left.LocalPosition.X;
        Place.Tap(new Vector2(6.7f, 2));
        // This tap comes while the right pane is still moving and must be ignored. Both panes
        // therefore end at the left and the sound is heard once.
        Place.Tap(new Vector2(5.3f, 2));
        Place.Run(DoorTime);
        Assert.Equal((leftX, leftX, 1), (left.LocalPosition.X, right.LocalPosition.X, Place.TimesHeard("sound_push_pull_door_1")));

        Reload();
        freezer = Get<PushPullCabinetItem>("supermarketfreezer");
        Assert.Equal((PushPullCabinetItem.State.Left, PushPullCabinetItem.State.Left), (freezer.leftDoorState, freezer.rightDoorState));
        Assert.Equal(leftX, freezer.model!.Find("Front/RightDoor")!.LocalPosition.X);
        Assert.True(freezer.coll!.Offset.X < 0);
    }

    [Theory]
    [InlineData("supermarketfreezer")]
    [InlineData("supermarketbreadcase")]
    public void A_finger_on_a_pane_works_it_and_reaches_nothing_behind(string id)
    {
        var cabinet = Place.Add<TrackCabinetItem>(id, x: 6, y: 2);
        var door = cabinet.model!.Find("Front")!.Children[1].GetComponent<BoxCollider>()!;
        // The place is measured while the pane still covers it. After TapDoor the pane has moved
        // on and the same place is the open gap.
        var free = Area.Of(door).Center;
        TapDoor(cabinet);
        var pane = Area.Of(door).Center;
        BaseItem[] coins = [PutInto(cabinet), PutInto(cabinet)];
        (coins[0].Node.Position, coins[1].Node.Position) = (new(pane, coins[0].Node.Position.Z), new(free, coins[1].Node.Position.Z));
        Place.Run(0.1f);
        // One coin lies behind the pane and one in the gap. A finger on the pane finds the
        // cabinet, and a finger in the gap finds the coin.
        Assert.Equal([cabinet, coins[1]], [ItemTouchPoint.TouchedAt(pane), ItemTouchPoint.TouchedAt(free)]);
        Place.Tap(pane);
        Place.Run(DoorTime);
        Assert.False(TakesThings(cabinet));
    }

    [Fact]
    public void What_is_in_the_drawer_grows_as_it_comes_out_and_is_out_of_reach_as_soon_as_it_goes_in()
    {
        PutInto(Place.Add("wardrobedrawer", x: 6));
        Reload();
        var (drawer, coin) = (Get<DrawerItem>("wardrobedrawer"), Get<BaseItem>("toycoin"));
        Assert.Equal(0.01f, coin.GetLocalScale().Y);
        drawer.QuicklyTouch(null);
        // About halfway through the movement the coin must be between its smallest scale of 0.01
        // and full size, which shows that it grows gradually.
        Place.Run(0.17f);
        Assert.InRange(coin.GetLocalScale().Y, 0.3f, 0.7f);
        Place.Run(DoorTime);
        Assert.Equal(1, coin.GetLocalScale().Y);
        drawer.QuicklyTouch(null);
        // No time runs after the touch, so reach must be lost when the drawer starts to move and
        // not when it is in.
        Assert.False(IsInReach(coin));
    }

    [Fact]
    public void The_furniture_plays_along_with_its_drawer()
    {
        (Row("wardrobedrawer").parmsKey, Row("wardrobedrawer").parmsVal) = (["f", "b"], ["DrawerFront", "DrawerBack"]);
        var chest = Place.Add("barechest", x: 6);
        var drawer = PutInto(chest, "wardrobedrawer");
        var ownFront = drawer.model!.Find("Front/Spine")!.GetComponent<SkeletalAnimation>()!;
        // After the first Work the parts of the chest show frame 2 and the drawer's own front is
        // opaque. After the second they show frame 0 and that front is transparent.
        foreach (var (frame, alpha) in new[] { (2, 1f), (0, 0f) })
        {
            Work(drawer);
            Assert.All(chest.model!.GetComponentsInTree<FrameAnimation>(), part => Assert.Equal((true, frame), (part.Node.Active, part.curFrame)));
            Assert.Equal(alpha, ownFront.Color.A);
        }
    }

    [Fact]
    public void The_tray_carries_its_contents_which_are_seen_until_it_is_down_and_a_second_tap_never_raises_it()
    {
        var box = Place.Add<SlideBoxItem>("schoolpencilbox", x: 6);
        Work(box);
        var coin = PutInto(box);
        box.QuicklyTouch(null);
        Place.Run(3);
        // The tray is already going down, so this second touch must not turn it round: after
        // DoorTime the box is shut.
        box.QuicklyTouch(null);
        Assert.Equal((State.Open, true), (box.state, IsInReach(coin)));
        Place.Run(DoorTime);
        Assert.Equal((State.Close, false), (box.state, IsInReach(coin)));
        // The coin rides on the tray: its local height is about 0.08 with the tray down and 0.8
        // once the box is open again and reloaded.
        Assert.Equal(0.08f, coin.GetLocalPosition().Y, tolerance: 0.02f);
        Work(box);
        Reload();
        Assert.Equal(0.8f, Get<BaseItem>("toycoin").GetLocalPosition().Y, tolerance: 0.001f);
    }

    /// <summary>A cabinet with panes is worked at the second one, which lies before the first.</summary>
    void TapDoor(BaseItem cupboard)
    {
        if (cupboard is not TrackCabinetItem)
        {
            Work(cupboard);
            return;
        }
        var pane = cupboard.model!.Find("Front")!.Children[1];
        // The pane's collider moves along with it, so the aim is worked out anew on each call and
        // the same method can open and shut.
        Place.Tap(Area.Of(pane.GetComponent<BoxCollider>()!).Center + new Vector2(0.5f, 0));
        Place.Run(DoorTime);
    }
}
