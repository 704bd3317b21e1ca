/*
 * Puts tools that hang on ropes or holders into a TestPlace and checks them while they are held,
 * let go, removed and reloaded. Furnish adds the things and a person and then enters the bare
 * room, so items are fetched by id after it. xUnit builds a new instance for each test case, so no
 * place is shared between them. Pump plays the fuel station and calls back into the nozzle.
 */
namespace Brambletown.Game.Tests;

public sealed class CableTests : IDisposable
{
    readonly TestPlace place = new();

    /// <summary>
    /// Looked up at each access, so it is the person of the scene as last entered; Furnish has to
    /// run first.
    /// </summary>
    CharacterItem Person => Get<CharacterItem>("character7");

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_cable_follows_its_tool_right_behind_it_and_sleeps_when_that_is_back()
    {
        Furnish("hairdresserdryerholder", "hairdresserdryer", "hairdresserdryercable");
        var (dryer, cable) = (Get<BaseItem>("hairdresserdryer"), Get<RopeItem>("hairdresserdryercable"));
        var line = cable.model!.GetComponentInTree<LineRenderer>()!;
        var joint = dryer.model!.Find("RopeJoint")!;
        place.Hold(dryer, 15, 8);
        Assert.Equal(joint.Position.XY, line.GetPoint(line.PointCount - 1));
        // The tolerance is half the expected gap, so the cable has to lie between 0.000005 and
        // 0.000015 deeper than the joint; an equal depth fails.
        Assert.Equal(0.00001, cable.Node.Depth - joint.Depth, 0.000005);
        place.Release();
        place.Run(seconds: 6);
        Assert.True(line.Node.GetComponent<Rope>()!.IsAsleep);
    }

    [Fact]
    public void A_cable_keeps_its_own_tool_hides_without_it_and_then_takes_another()
    {
        Furnish("hairdresserdryerholder", "hairdresserdryer", "hairdresserdryercable");
        var second = place.Add("hairdresserdryer", x: 15);
        // Two dryers and two cables now share their ids, so the new pair is tracked by index,
        // which also finds it again after a reload.
        var (cable, index) = (place.Add<RopeItem>("hairdresserdryercable", x: 16), second.archiveData.index);
        var cableIndex = cable.archiveData.index;
        Assert.False(cable.model!.Active);
        cable.InitJoint("", second, "");
        Reload();
        Assert.Equal(index, cable.targetItem!.archiveData.index);

        // Saved in the frame of the removal, so it still names the lost one.
        cable.targetItem.RemoveSelf();
        Reload();
        Assert.Same(Get<BaseItem>("hairdresserdryer"), cable.targetItem);
        cable.targetItem!.RemoveSelf();
        place.Run(frames: 1);
        Assert.False(cable.model!.Active);

        // Replaces the captured cable as well, because assertions after entering the room must
        // look at the loaded item.
        void Reload()
        {
            place.Enter(TestPlace.BareRoom);
            cable = (RopeItem)place.Scene.GetItem(cableIndex)!;
        }
    }

    [Theory]
    [InlineData("away")]
    [InlineData("let go")]
    [InlineData("removed")]
    public void The_dryer_ruffles_hair_only_while_it_is_held_before_it(string how)
    {
        Furnish("hairdresserdryerholder", "hairdresserdryer");
        var (dryer, head) = (Get<RopeHairDryerItem>("hairdresserdryer"), HeadOf(Person));
        place.Hold(dryer, head.X + 2.6f, head.Y - 0.96f);
        Assert.Same(Person, dryer.targetItem);
        Assert.True(IsRuffled());
        if (how == "away") place.Move(new Vector2(head.X - 2, head.Y));
        else if (how == "let go") place.Release();
        else dryer.RemoveSelf();
        place.Run(seconds: 1);
        Assert.False(IsRuffled());

        // A hair node that is turned at all counts, so the hair must come back to exactly zero
        // rotation.
        bool IsRuffled() => Person.model!.GetTree().Any(node => node.Name.Contains("Hair") && node.LocalRotation != 0);
    }

    [Fact]
    public void The_razor_shaves_only_a_head_on_which_it_stays()
    {
        // Gives the scissors the razor's class, which the cast in Get needs. It has to come before
        // Furnish, which creates them.
        place.Scene.SetBehaviour<RopeRazorItem>("scissors");
        Furnish("scissorcrab", "scissors");
        var (razor, head) = (Get<RopeRazorItem>("scissors"), HeadOf(Person));
        place.Hold(razor, head.X, 9);
        // Hair is checked before each stay, so it must survive 0.5 + 0.5 seconds: time on the head
        // does not add up across a break, and only the unbroken second shaves.
        foreach (var seconds in new[] { 0.5f, 0.5f, 1 })
        {
            Assert.NotEqual(0, Person.GetHairId());
            place.Move(head);
            place.Run(seconds);
            place.Move(head with { Y = 9 });
            place.Run(seconds: 0.3f);
        }
        Assert.Equal((0, 1), (Person.GetHairId(), place.TimesHeard("sound_blink")));
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal(Vector2.Zero, razor.model!.LocalPosition.XY);
    }

    [Fact]
    public void The_toothbrush_runs_while_it_is_dragged_with_nothing_on_it()
    {
        Furnish("dentistpolisherstand", "dentistpolisher");
        var brush = Get<RopeShakeItem>("dentistpolisher");
        place.Hold(brush, 8, 6);
        Assert.Equal((true, true, true), Running());
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal((false, false, false), Running());

        brush.AttachItem(place.Add("pear", x: 17), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Hold(brush, 8, 6);
        // Shows that the brush really is in hand, so the three false values below come from the
        // pear on it.
        Assert.True(brush.isDrag);
        Assert.Equal((false, false, false), Running());

        (bool, bool, bool) Running() =>
            (brush.model!.Find("Show")!.Active, brush.model.Find("Shake")!.LocalPosition.XY != default, brush.audioPlayer != null);
    }

    [Fact]
    public void Fuel_flows_from_a_nozzle_in_a_hand_until_it_is_hung_up()
    {
        Furnish("powerstationnozzlepost", "powerstationnozzle");
        var nozzle = Get<RopeFuelnozzleItem>("powerstationnozzle");
        // Without a station, and then with one but outside a hand, the nozzle refuses to open.
        Assert.False(nozzle.OpenorCloseDragModel(true));
        var pump = new Pump(nozzle);
        nozzle.InitGasStationItem(pump, gasType: 2);
        Assert.False(nozzle.OpenorCloseDragModel(true));
        GiveToPerson(nozzle);
        Assert.Equal((2, true, true), (pump.Running, nozzle.model!.Find("DragModel")!.Active, nozzle.audioPlayer != null));
        place.Drop(nozzle, 8, 6);
        Assert.Equal((0, false, null), (pump.Running, nozzle.model.Find("DragModel")!.Active, nozzle.audioPlayer));
    }

    [Fact]
    public void The_spray_gun_finds_its_box_and_hose_again_when_it_was_saved_in_a_hand()
    {
        var box = place.Add("carwashspraybox", x: 4);
        box.AttachItem(place.Add("carwashsprayhose", x: 3.5f, y: 1.8f), DepthType.Ahead, BaseItem.AttachType.Place, true, -1);
        box.AttachItem(place.Add("carwashspraygun", x: 6), DepthType.Front, BaseItem.AttachType.PlacePoint, true, -1);
        // Without ids this adds only the person and enters the room, with the hose and gun already
        // attached to the box.
        Furnish();
        GiveToPerson(Get<BaseItem>("carwashspraygun"));
        place.Enter(TestPlace.BareRoom);
        var gun = Get<RopeSprayGunItem>("carwashspraygun");
        Assert.Same(gun, Get<RopeItem>("carwashsprayhose").targetItem);
        Assert.Equal((false, true), Looks());
        place.Drop(gun, 8, 6);
        Assert.Same(Get<BaseItem>("carwashspraybox"), gun.parentItem);
        Assert.Equal((true, false), Looks());

        (bool, bool) Looks() => (gun.model!.GetComponent<SpriteRenderer>()!.Enabled, gun.model.Find("DragModel")!.Active);
    }

    /// <summary>
    /// Places the ids from x = 2 in steps of 2, so three of them stand at 2, 4 and 6, with the
    /// person at 12.
    /// </summary>
    void Furnish(params string[] ids)
    {
        foreach (var (i, id) in ids.Index()) place.Add(id, x: 2 + 2 * i);
        place.Add("character7", x: 12);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 0.5f);
    }

    /// <summary>
    /// The cast throws for a thing of another class; a null from the lookup passes through, since !
    /// checks nothing.
    /// </summary>
    T Get<T>(string id) where T : BaseItem => (T)place.Scene.GetItemById(id)!;

    static Node Slot(BaseItem of, ItemComponentTrigger.Type type) => of.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == type).Node;

    static Vector2 HeadOf(BaseItem person) => Slot(person, ItemComponentTrigger.Type.Head).GetComponent<Collider>()!.Bounds.Center;

    void GiveToPerson(BaseItem tool)
    {
        place.Give(tool, Slot(Person, ItemComponentTrigger.Type.LeftHand));
        Assert.Same(Person, tool.parentItem);
    }

    sealed class Pump(RopeFuelnozzleItem nozzle) : IGasStation
    {
        public int Running { get; private set; }

        /// <summary>
        /// Holds the gas type only when the nozzle agrees to open, else 0. With refresh false the
        /// nozzle is not even asked.
        /// </summary>
        public void SetSelectGasTypeAndOpen(int gasType, bool refresh) => Running = refresh && nozzle.OpenorCloseDragModel(true) ? gasType : 0;

        public void CloseGasStation(int gasType)
        {
            // A close for another type leaves Running as it is, yet the nozzle is told to shut in
            // either case.
            if (gasType == Running) Running = 0;
            nozzle.OpenorCloseDragModel(false);
        }
    }
}
