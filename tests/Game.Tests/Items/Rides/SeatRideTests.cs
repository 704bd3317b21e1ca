/*
 * Checks rides that carry people on attached seats: swings, cups, a pendulum and a carousel. Build
 * adds a machine with its seats, and a desk if there is data for one, loads the room and returns
 * the loaded ride; Seat then puts a person on a seat found by id. The tests change the level
 * through AddSpeed or buttons, run simulated time and read speed, sound, depth and angles. Run
 * takes a whole number as frames and a float as seconds.
 */
namespace Brambletown.Game.Tests;

public sealed class SeatRideTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Searches the current scene at each call, so it finds the loaded item after Enter, where a
    /// reference kept from before would be the old one.
    /// </summary>
    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    T Get<T>(string id) where T : BaseItem => (T)Get(id);

    BaseItem Attach(BaseItem parent, string id, BaseItem.AttachType how = BaseItem.AttachType.Place)
    {
        var item = place.Add(id, parent.GetPosition().X, parent.GetPosition().Y + 4);
        Assert.True(parent.AttachItem(item, DepthType.Ahead, how, updatePosition: true, attachTypeIndex: -1));
        return item;
    }

    CharacterItem Seat(string seat, string person = "character7") => (CharacterItem)Attach(Get(seat), person, BaseItem.AttachType.Sit);

    /// <summary>The machine with its seats and its desk, as they are after a place has been entered.</summary>
    SeatRideItem Build(string id, params string[] seats)
    {
        var machine = place.Add(id, x: 6);
        foreach (var seat in seats)
            if (Attach(machine, seat) is GameMachine10BItem cup) Attach(cup, "funfairteacupcushion");
        if (SceneModel.Instance.GetItemData(id + "desk") != null) place.Add(id + "desk", x: 14);
        place.Enter(TestPlace.BareRoom);
        return Get<SeatRideItem>(id);
    }

    void Press(string id, string button, int times = 1)
    {
        for (var i = 0; i < times; i++) place.Tap(Get(id).model!.Find(button)!);
    }

    bool Shows(string id, string path) => Get(id).model!.Find(path)!.Active;

    static bool Cheers(CharacterItem person) => person.leftHand!.state == Hand.State.LiftUp;

    [Theory]
    [InlineData("funfairchairswing", "funfairchair1", 3)]
    [InlineData("funfairswings", "funfairswingleft funfairswingright", 3)]
    [InlineData("clocktowerpendulum", "clocktowerpendulumboat", 3)]
    [InlineData("funfairteacups", "funfairteacup1", 4)]
    public void Riders_cheer_from_a_level_on_until_they_leave_or_the_ride_slows(string id, string seats, int level)
    {
        var ride = Build(id, seats.Split(' '));
        var seat = ride is GameMachine10AItem ? "funfairteacupcushion" : seats.Split(' ')[^1];
        var first = Seat(seat);
        while (ride.curLv < level - 1) ride.AddSpeed();
        // One level below the limit, even 7 seconds of running must not make anyone cheer.
        place.Run(7f);
        Assert.False(Cheers(first));
        ride.AddSpeed();
        place.Run(4f);
        Assert.True(Cheers(first));

        first.ReleaseFromParent();
        var second = Seat(seat, "character813");
        // No time has run since the two changed places, so leaving and sitting down must
        // themselves end and start the cheering.
        Assert.Equal((false, true), (Cheers(first), Cheers(second)));
        ride.IsStart = false;
        // Three frames, not seconds: the cheering has to end almost as soon as the ride is
        // switched off.
        place.Run(3);
        Assert.False(Cheers(second));
    }

    [Fact]
    public void The_desk_keeps_the_level_in_range_and_a_loaded_ride_speeds_up_from_where_it_stood()
    {
        const string Desk = "funfairchairswingdesk";
        var ride = Build("funfairchairswing", "funfairchair2");
        // Btn2 starts a standing ride at level 1. On a running one it lowers the level, as the two
        // presses further down take 5 to 3.
        Press(Desk, "Btn2");
        Assert.Equal((true, 1, true), (ride.IsStart, ride.curLv, Shows(Desk, "Btn1/Pause")));
        // Six steps up from level 1 would lead to 7, but the level stops at 5.
        Press(Desk, "Btn3", times: 6);
        place.Run(3f);
        Assert.Equal((5, 1f), (ride.curLv, ride.audioPlayer!.source.Pitch));
        Press(Desk, "Btn2", times: 2);
        var at = Get("funfairchair2").GetPosition().XY;

        place.Enter(TestPlace.BareRoom);
        ride = Get<SeatRideItem>("funfairchairswing");
        Assert.Equal((true, 3, true), (ride.IsStart, ride.curLv, Shows(Desk, "Btn1/Pause")));
        // The level is restored but the speed is not: it builds up again from near 0, so the chair
        // is still close to where it was when the room was left.
        Assert.InRange(ride.curSpeed, 0, 0.05f);
        Assert.Equal(0, Vector2.Distance(at, Get("funfairchair2").GetPosition().XY), 0.05f);
        Press(Desk, "Btn1");
        place.Run(1f);
        Assert.Equal((0, true, null), (ride.curSpeed, Shows(Desk, "Btn1/Start"), ride.audioPlayer));
    }

    [Fact]
    public void A_desk_without_its_machine_is_dead()
    {
        place.Add("funfairswingsdesk", x: 5);
        Press("funfairswingsdesk", "Btn3");
        Assert.Equal((0, true), (place.TimesHeard("sound_btn_1"), Shows("funfairswingsdesk", "Btn1/Start")));
    }

    [Fact]
    public void Chairs_fly_outward_and_pass_before_and_behind_the_pole()
    {
        var ride = Build("funfairchairswing", "funfairchair1", "funfairchairswingpole");
        var (chair, pole) = (Get<GameMachine3BItem>("funfairchair1"), Get("funfairchairswingpole"));
        pole.SetLocalPosition(0, 5.6f);
        pole.ResetArchiveDataPosition();
        for (var i = 0; i < 4; i++) ride.AddSpeed();
        place.Run(3f);
        for (var frame = 0; frame < 150; frame++)
        {
            place.Run(1);
            var at = chair.GetLocalPosition();
            // Close to the pole, a chair lower than its 5.6 passes in front and needs the smaller
            // depth. Further out, curVal has the sign of the chair's side, so -6 at x -5 counts as
            // 6, which lies within 4 to 9.2.
            if (MathF.Abs(at.X) < 3) Assert.Equal(at.Y < 5.6f, chair.Node.Depth < pole.Node.Depth);
            else Assert.InRange(chair.curVal * MathF.Sign(at.X), 4, 9.2f);
        }
    }

    [Fact]
    public void Swings_mirror_each_other_keep_their_riders_upright_and_settle_off_centre()
    {
        var ride = Build("funfairswings", "funfairswingleft", "funfairswingright");
        var (left, right, rider) = (Get("funfairswingleft").model!, Get("funfairswingright").model!, Seat("funfairswingleft"));
        // AddSpeed is enough to set a standing ride going; IsStart is not set before it.
        ride.AddSpeed();
        place.Run(4.7f);
        Assert.InRange(left.LocalRotation, 8, 12);
        // Rotations read from 0 to 360 here, so 10 on the left goes with 350 on the right.
        Assert.Equal(360 - left.LocalRotation, right.LocalRotation, 0.001f);
        Assert.Equal(0, Math.IEEERemainder(rider.GetRotation(), 360), 0.001);

        // A pause that ends before they hang still neither restarts the loop nor sounds like a stop.
        ride.IsStart = false;
        place.Run(1f);
        ride.IsStart = true;
        Assert.Equal((1, 0, 0.5f), (place.TimesHeard("sound_game_machine_4_1"), place.TimesHeard("sound_game_machine_4_2"), ride.audioPlayer!.source.Pitch));
        ride.IsStart = false;
        place.Run(5f);
        // Once the swings hang still, the stop sound has been heard once and the pitch is 1, up
        // from the 0.5 of the loop.
        Assert.Equal((1, 1f, 0f), (place.TimesHeard("sound_game_machine_4_2"), ride.audioPlayer!.source.Pitch, left.LocalRotation));
        Assert.Equal(-0.032f, left.Find("SitPoint")!.LocalPosition.X, 0.0001f);
        Assert.Equal(0.032f, right.Find("Front")!.LocalPosition.X, 0.0001f);
    }

    [Fact]
    public void One_swing_alone_never_moves_and_falls_silent_when_it_is_switched_off()
    {
        var ride = Build("funfairswings", "funfairswingleft");
        ride.AddSpeed();
        place.Run(1f);
        ride.IsStart = false;
        // With a single swing the speed stays at 0, so there is nothing to slow down: the player
        // goes at once and no stop sound is heard.
        Assert.Equal((0, null, 0), (ride.curSpeed, ride.audioPlayer, place.TimesHeard("sound_game_machine_4_2")));
    }

    [Theory]
    [InlineData("character813", -0.388f)]
    [InlineData("character7", -0.733f)]
    public void The_pendulum_takes_its_rider_beyond_the_horizontal_and_back(string person, float seatY)
    {
        var ride = Build("clocktowerpendulum", "clocktowerpendulumboat");
        var rider = Seat("clocktowerpendulumboat", person);
        var rest = rider.GetPosition().XY;
        Assert.Equal(seatY, rider.Node.Parent!.LocalPosition.Y);
        for (var i = 0; i < 4; i++) ride.AddSpeed();
        place.Run(16f);
        var farthest = 0f;
        for (var frame = 0; frame < 400; frame++)
        {
            place.Run(1);
            // The remainder turns 265 into -95, so the maximum measures the swing to one side
            // only. The 95 it must reach is 5 degrees past the horizontal.
            farthest = MathF.Max(farthest, MathF.IEEERemainder(rider.GetRotation(), 360));
        }
        Assert.Equal(95, farthest, 0.1f);
        ride.IsStart = false;
        place.Run(17f);
        // The boat does not settle quite where it began but 0.0384 to the left, so the expected
        // place is shifted by that much.
        Assert.Equal(0, Vector2.Distance(rest - new Vector2(0.0384f, 0), rider.GetPosition().XY), 0.001f);
    }

    [Fact]
    public void A_level_button_starts_the_cups_but_leaves_the_picture_of_their_start_button()
    {
        var ride = Build("funfairteacups", "funfairteacup1");
        var from = Get("funfairteacup1").GetPosition();
        // The level button alone gets the cups moving, so the StartBtn pressed later has to switch
        // them off, not on.
        Press("funfairteacups", "AddSpeedBtn");
        place.Run(1f);
        Assert.Equal((true, true), (ride.IsStart, Shows("funfairteacups", "StartBtn/Stop")));
        Assert.True(Get("funfairteacup1").GetPosition().X < from.X - 0.5f);
        Press("funfairteacups", "StartBtn");
        Assert.False(ride.IsStart);
    }

    [Fact]
    public void The_carousel_runs_by_itself_and_its_horses_bob_with_riders_astride()
    {
        Build("clocktowercarousel", "clocktowerhorse1");
        var rider = Seat("clocktowerhorse1");
        // Nothing has started this ride: neither Build nor Seat sets IsStart or adds speed, yet
        // the horse has risen by 0.2.
        place.Run(5.1f);
        Assert.Equal(0.2f, Get("clocktowerhorse1").model!.LocalPosition.Y, 0.005f);
        Assert.Equal((true, false, false), (rider.isLeftSideFront, rider.isRightSideFront, Cheers(rider)));
    }

    [Fact]
    public void A_full_ride_at_speed_allocates_nothing()
    {
        var ride = Build("funfairchairswing", "funfairchair1", "funfairchair2", "funfairchair4");
        // Seat adds a child to the chair and not to the ride, so the list that is being walked
        // through stays unchanged.
        foreach (var chair in ride.childItems) Seat(chair.itemData.id);
        for (var i = 0; i < 4; i++) ride.AddSpeed();
        // The ride gets up to speed before the counter is read, so that what is allocated once on
        // the way there is not measured.
        place.Run(5f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Calling LateTick on the ride alone keeps the rest of the place out of the count.
        for (var frame = 0; frame < 300; frame++) ride.LateTick();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
