/*
 * Plays openable containers through taps, saves and direct state changes, and checks whether the
 * contents can be reached and the platform takes things. A test writes its data row first if it
 * needs special settings, then places the container, fills it with PutInto and works the door.
 * Reload enters the room anew from the save, so items are looked up by id afterwards. Doors move
 * only while the place runs, which lets a test look at the moment of the tap and again after
 * DoorTime.
 */
using static Brambletown.Game.OpenableItem;

namespace Brambletown.Game.Tests;

public sealed class ContainerTests : ContainerPlay
{
    /// <summary>
    /// These ids also feed the test of a cupboard inside a fridge, so a new one has to fit into
    /// that as well.
    /// </summary>
    public static TheoryData<string> Kinds =>
        ["fridge", "stove", "backdoor", "wallcupboardleft", "dollhouse", "toyoven", "coolbox", "treasurechest", "till", "cabincoral", "dollhousetall", "toychest"];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void What_is_shut_in_stays_in_until_a_tap_opens_it_and_both_states_outlast_a_save(string id)
    {
        var container = Place.Add<OpenableItem>(id, x: 6, y: 2);
        Assert.False(TakesThings(container));
        Assert.False(IsInReach(PutInto(container)));
        // The first round opens and the second shuts. Each state is checked before and after a
        // reload, and the next tap then works on the restored container, not on the one first
        // placed.
        foreach (var isOpen in new[] { true, false })
        {
            Work(Get<OpenableItem>(id));
            Check(isOpen);
            Reload();
            Check(isOpen);
        }
        Assert.DoesNotContain(Place.Logged, line => line.Level >= LogLevel.Warning);

        void Check(bool isOpen)
        {
            var now = Get<OpenableItem>(id);
            Assert.Equal((isOpen, isOpen, isOpen), (!now.IsClose(), TakesThings(now), IsInReach(now.childItems.Single())));
            var template = now.model!.FindInTree(isOpen ? "Open" : "Close")!;
            // The container's last collider must have taken its size from the last box on the Open
            // or Close node, whichever fits the state.
            Assert.Equal(template.GetComponents<BoxCollider>().Last().Size, now.modelColls[^1].Size);
        }
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    [MemberData(nameof(CupboardTests.Kinds), MemberType = typeof(CupboardTests))]
    public void A_cupboard_that_opens_around_it_leaves_it_shut(string id)
    {
        var fridge = Place.Add<ContainerItem>("fridge", x: 6);
        var inner = PutInto(fridge, id);
        var coin = PutInto(inner);
        // The state is set without a tap, so only the fridge changes. The inner cupboard comes
        // within reach, but its own shut door still keeps the coin in.
        fridge.SetState(State.Open, update: true);
        Assert.Equal((true, false, false), (IsInReach(inner), TakesThings(inner), IsInReach(coin)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_lies_in_an_open_box_in_a_shut_fridge_is_out_of_reach_whichever_is_restored_first(bool isBoxOlder)
    {
        var box = isBoxOlder ? Place.Add<OpenableItem>("till", x: 6) : null;
        var fridge = Place.Add("fridge", x: 6);
        // Fills in the box only if it was not made before the fridge. The two cases thus differ in
        // nothing but the order in which the items were added.
        box ??= Place.Add<OpenableItem>("till", x: 6);
        box.SetState(State.Open, update: true);
        PutInto(box);
        fridge.AttachItem(box, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Reload();
        // The open box alone would offer the coin; the shut fridge around it has to win. Opening
        // the fridge then frees the coin without a tap on the box, whose open state came through
        // the save.
        Assert.False(IsInReach(Get<BaseItem>("toycoin")));
        Work(Get<BaseItem>("fridge"));
        Assert.True(IsInReach(Get<BaseItem>("toycoin")));
    }

    [Theory]
    [InlineData("fridge", false)]
    [InlineData("dollhousetall", false)]
    [InlineData("cabincoral", true)]
    [InlineData("toychest", true)]
    public void It_changes_at_the_tap_or_when_the_door_has_arrived_and_takes_no_tap_meanwhile(string id, bool isAtTheTap)
    {
        var container = Place.Add<OpenableItem>(id, x: 6);
        Place.Tap(container);
        // The second tap falls while the door moves. Were it taken, the container would not end
        // open with its click heard just once.
        Place.Tap(container);
        Assert.Equal(isAtTheTap, !container.IsClose());
        Place.Run(DoorTime);
        Assert.Equal((State.Open, 1), (container.state, Place.TimesHeard(container.itemData.clickSound![0])));
    }

    /// <summary>
    /// A single sound serves both ways, hence 2; of a longer list opening and closing use one entry
    /// each, so the third is not heard. The fridge turns to quicklyClickSound only without a
    /// clickSound, while the till prefers quicklyClickSound. With neither, till and coolbox fall
    /// back on sound_btn_1.
    /// </summary>
    [Theory]
    [InlineData("fridge", "sound_di", null, "sound_di", 2)]
    [InlineData("fridge", "sound_knock,sound_di,sound_di", null, "sound_di", 1)]
    [InlineData("fridge", null, "sound_di,sound_knock", "sound_di", 1)]
    [InlineData("fridge", "sound_knock", "sound_di", "sound_di", 0)]
    [InlineData("till", "sound_knock", "sound_di", "sound_di", 2)]
    [InlineData("till", null, null, "sound_btn_1", 2)]
    [InlineData("coolbox", null, null, "sound_btn_1", 2)]
    [InlineData("coolbox", "sound_di", null, "sound_btn_1", 0)]
    public void Opening_and_closing_sound_as_the_row_says(string id, string? click, string? quicklyClick, string sound, int times)
    {
        (Row(id).clickSound, Row(id).quicklyClickSound) = (click?.Split(','), quicklyClick?.Split(','));
        var container = Place.Add(id, x: 6);
        Work(container);
        Work(container);
        Assert.Equal(times, Place.TimesHeard(sound));
    }

    /// <summary>
    /// Without a bar the fridge's whole list names platform items, wherever they stand. In the rows
    /// with a bar, and for the toychest, the shelf on the table stays free. The dollhouse shuts
    /// neither. The id "nothing" matches no item and must not stop the names beside it from
    /// working.
    /// </summary>
    [Theory]
    [InlineData("fridge", "fridgetop,nothing", false, false)]
    [InlineData("fridge", "T2|nothing,fridgetop", false, true)]
    [InlineData("till", "v,0,1,nothing|fridgetop", false, true)]
    [InlineData("toychest", "0,90,fridgetop", false, true)]
    [InlineData("dollhouse", "fridgetop", true, true)]
    public void Platform_items_are_shut_along_with_it(string id, string scriptParams, bool isNearFree, bool isFarFree)
    {
        Row(id).scriptParams = scriptParams;
        Place.Add(id, x: 3);
        PutInto(Place.Add("fridgetop", x: 8));
        PutInto(PutInto(Place.Add("table", x: 13), "fridgetop"));
        Reload();
        // False sorts before true, so the shelf standing by itself comes first and the one on the
        // table second, matching isNearFree and isFarFree.
        var shelves = Place.Scene.GetItemsById("fridgetop").OrderBy(shelf => shelf.parentItem != null).ToList();
        Assert.Equal([isNearFree, isFarFree], shelves.Select(TakesThings));
        Assert.Equal([isNearFree, isFarFree], shelves.Select(shelf => IsInReach(shelf.childItems.Single())));
        Work(Get<BaseItem>(id));
        Assert.All(shelves, shelf => Assert.True(TakesThings(shelf) && IsInReach(shelf.childItems.Single())));
    }

    /// <summary>
    /// The fridge names the stove and itself, and the stove names the fridge, so following the
    /// names blindly would not end. Opening the fridge must free its own platform and leave the
    /// stove's shut, since the stove has its own door.
    /// </summary>
    [Fact]
    public void Two_that_name_each_other_as_platform_items_do_not_call_each_other_for_ever()
    {
        (Row("fridge").scriptParams, Row("stove").scriptParams) = ("stove,fridge", "fridge");
        Place.Add("fridge", x: 3);
        Place.Add("stove", x: 8);
        Reload();
        Work(Get<BaseItem>("fridge"));
        Assert.Equal((true, false), (TakesThings(Get<BaseItem>("fridge")), TakesThings(Get<BaseItem>("stove"))));
    }

    [Fact]
    public void Flip_books_play_along_and_a_shut_door_is_a_border_for_decorations()
    {
        var locker = Place.Add<ContainerItem>("fliplocker", x: 6);
        var books = locker.model!.GetComponentsInTree<FrameAnimation>();
        Work(locker);
        Assert.Equal([2, 2], books.Select(book => book.curFrame));
        Assert.False(Shows(locker, "UDBorder"));

        locker.ChangeToCloseState();
        // No time runs after ChangeToCloseState, so the books must jump back to frame 0 at once
        // instead of playing backwards.
        Assert.Equal([0, 0], books.Select(book => book.curFrame));
        Assert.Equal((true, new(1, 2)), (Shows(locker, "UDBorder"), locker.coll!.Size));
        Assert.Equal(new(0.5f, 1), locker.coll.Offset);
    }

    [Fact]
    public void Without_an_animation_it_opens_at_once_and_its_front_is_gone()
    {
        // The plain container type takes the place of the till's moving door. No time runs after
        // the tap, so the state must change within it.
        Row("till").scriptType = ItemScriptTypeConst.CONTAINER;
        var till = Place.Add<ContainerItem>("till", x: 6);
        Place.Tap(till);
        Assert.Equal((State.Open, false), (till.state, Shows(till, "Front")));
    }

    [Theory]
    [InlineData("dollhouse")]
    [InlineData("toyoven")]
    public void A_movable_one_is_carried_with_what_is_shut_in_and_keeps_its_first_box(string id)
    {
        var container = Place.Add(id, x: 4);
        // The size is read while shut and before the move, because the last line compares the
        // opened container with it.
        var (coin, size) = (PutInto(container), container.coll!.Size);
        Place.Drop(container, x: 10, y: 3);
        Place.Run(2f);
        Assert.Equal(10, coin.GetPosition().X, 0.5f);
        Assert.False(IsInReach(coin));
        Work(container);
        Assert.Equal((true, size), (IsInReach(coin), container.coll.Size));
    }

    [Fact]
    public void The_flap_of_a_shut_door_only_answers_and_that_of_an_open_one_shuts_it()
    {
        var door = Place.Add<ContainerEItem>("backdoor", x: 6);
        // The point is read while the door is shut and used again once it is open. The same spot
        // first gives only the sound, and later starts the closing without sounding again.
        var flap = door.model!.Find("AudioArea")!.Position.XY;
        Place.Tap(flap);
        Assert.Equal((false, 1), (door.IsPlayAnim(), Place.TimesHeard("sound_cat_1")));
        door.QuicklyTouch(null);
        Place.Run(DoorTime);
        Place.Tap(flap);
        Assert.Equal((AnimatedDoorItem.Anim.Close, 1), (door.curAnim, Place.TimesHeard("sound_cat_1")));
    }

    [Fact]
    public void A_cupboard_shows_how_its_two_doors_stand_and_logs_a_missing_one()
    {
        // The second letter tells how the left door stands and the fourth the right one, O for
        // open and C for shut. After a tap on the left door alone only LORC may show.
        string[] pictures = ["LCRC", "LCRO", "LORC", "LORO"];
        foreach (var id in new[] { "wallcupboard", "wallcupboardleft", "wallcupboardright" }) Place.Add(id, x: 6, y: 5);
        Reload();
        foreach (var (door, picture) in new[] { ("left", "LORC"), ("right", "LORO"), ("left", "LCRO"), ("right", "LCRC") })
        {
            Work(Get<BaseItem>("wallcupboard" + door));
            Assert.Equal([picture], pictures.Where(name => Shows(Get<BaseItem>("wallcupboard"), name)));
        }

        // The cupboard looks for its doors on entering the place, so the missing one is logged
        // after the reload.
        Get<BaseItem>("wallcupboardleft").RemoveSelf();
        Reload();
        Assert.Contains(Place.Logged, line => line.Message.StartsWith("wallcupboard配置错误"));
    }

    /// <summary>
    /// The value under "s" shortens the way: 2 gives the till 0.5 seconds and 1 gives the toychest
    /// 1 second, while an empty one leaves 2. The cabincoral takes 2 seconds even at 9. Its left
    /// door goes against the sign of its number, from 0.5 to -0.5, and the toychest's door is
    /// shifted as well as turned.
    /// </summary>
    [Theory]
    [InlineData("till", "v,0,-1", "2", "Door", 0.5f, 0, -1, 0)]
    [InlineData("till", "x,1,3", "", "Door", 2, 3, 0, 0)]
    [InlineData("till", "", "", "Door", 2, 0, 0, 0)]
    [InlineData("cabincoral", "h,0,0.5,0,0.7", "9", "LeftDoor", 2, -0.5f, 0, 0)]
    [InlineData("cabincoral", "v,0,0.5,0,0.7", "", "RightDoor", 2, 0, 0.7f, 0)]
    [InlineData("toychest", "0,80", "1", "Door", 1, 1.12f, 0.88f, 80)]
    public void A_moving_door_takes_its_time_and_comes_back_where_it_would_have_arrived(
        string id, string scriptParams, string speed, string door, float seconds, float x, float y, float angle)
    {
        (Row(id).scriptParams, Row(id).parmsKey, Row(id).parmsVal) = (scriptParams, ["s"], [speed]);
        var container = Place.Add<MovingDoorItem>(id, x: 6);
        container.Open();
        // Looks 0.1 seconds before the arrival and 0.05 after it, so a door that is too fast fails
        // as surely as one that is too slow.
        Place.Run(seconds - 0.1f);
        Assert.True(container.isPlayAnim);
        Place.Run(0.15f);
        Check();
        container.Close();
        // No time runs before the reload, so the save falls at the start of the movement. The door
        // must nevertheless come back at its end, and at rest.
        container.Open();
        Reload();
        Check();

        void Check()
        {
            var now = Get<MovingDoorItem>(id);
            var node = now.frontMask!.Find(door)!;
            Assert.False(now.isPlayAnim);
            Assert.Equal(0, Vector2.Distance(new(x, y), node.LocalPosition.XY), 0.001f);
            Assert.Equal(angle, node.Rotation, 0.001f);
        }
    }

    [Fact]
    public void A_button_works_a_fridge_and_a_switch_a_till_that_stands_still()
    {
        var (fridge, till) = (Place.Add<ContainerItem>("fridge", x: 3), Place.Add<ContainerCItem>("till", x: 8));
        Assert.Equal(RemoteAnswer.Ignored, fridge.OnRemote(new(Remote.Switch, till)));
        Assert.Equal(RemoteAnswer.Done, fridge.OnRemote(new(Remote.Press, till)));
        Assert.Equal(RemoteAnswer.Done, till.OnRemote(new(Remote.Switch, fridge, IsOn: true)));
        // The till's door is still moving from the switch before, so this one is refused and the
        // till ends open.
        Assert.Equal(RemoteAnswer.Refused, till.OnRemote(new(Remote.Switch, fridge, IsOn: false)));
        Place.Run(DoorTime);
        Assert.Equal((State.Open, State.Open, 0), (fridge.state, till.state, Place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void Containers_at_rest_and_burning_ovens_make_no_garbage()
    {
        foreach (var id in new[] { "fridge", "stove", "toyoven", "toysafe", "till", "coolbox", "cabincoral", "dollhousetall" }) PutInto(Place.Add(id, x: 6));
        Reload();
        // Three seconds let the first frames make what they need once, such as sounds and smoke,
        // before counting starts.
        Place.Run(3f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Place.Run(frames: 100);
        // The second reading is taken before Assert.Equal is entered, so what the assertion
        // allocates does not count. Only the current thread is measured.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_pot_on_a_hook_hangs_by_its_edge_whether_its_lid_is_open_or_shut(int taps)
    {
        Place.Add("coathook", x: 6, y: 6);
        Place.Add("pot", x: 9);
        // The pot has to come first: its reload replaces the items, and a hook fetched earlier
        // would belong to the former visit.
        var (pot, hook) = (Place.Reload("pot"), Get<BaseItem>("coathook"));
        hook.AttachItem(pot, DepthType.Ahead, BaseItem.AttachType.PlaceUpperPoint, updatePosition: true, attachTypeIndex: -1);
        for (var i = 0; i < taps; i++) pot.QuicklyTouch(null);
        var height = pot.GetPosition().Y;
        Assert.Equal(height, Place.Reload("pot").GetPosition().Y, 0.01f);
    }

    [Fact]
    public void What_leaves_a_shut_box_is_seen_again()
    {
        // The coolbox is still shut, so its contents are not just out of reach but have their node
        // switched off. Leaving must undo both.
        var coin = PutInto(Place.Add("coolbox", x: 6));
        Assert.False(coin.Node.Active);
        coin.ReleaseFromParent();
        Assert.True(IsInReach(coin));
    }
}
