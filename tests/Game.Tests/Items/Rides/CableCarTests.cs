/*
 * Checks chair lifts with their levers, and the cabin that travels between two stations. Many
 * tests hang something on a lift, call Enter to load the room from what was saved, run simulated
 * time and then read position, depth and animation state. Items are looked up again by id after
 * Enter, because the tests go on with the loaded ones and not with those they added. Run takes a
 * whole number as frames and a float as seconds, so the type of its argument matters.
 */
namespace Brambletown.Game.Tests;

public class CableCarTests
{
    static BaseItem Hang(TestPlace place, BaseItem lift, string id)
    {
        var item = place.Add(id, x: 3);
        Assert.True(lift.AttachItem(item, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        return item;
    }

    static T Find<T>(TestPlace place, string id) where T : BaseItem => (T)place.Scene.GetItemById(id)!;

    [Fact]
    public void The_segments_of_each_track_join_into_a_loop()
    {
        // The end of a segment is compared with the start of the next, and the remainder leads
        // from the last one back to 0.
        foreach (var track in new[] { CableTrack.LongLoop, CableTrack.SaggingLoop, CableTrack.Shuttle })
            for (var i = 0; i < track.SegmentCount; i++)
                Assert.InRange(Vector2.Distance(track.CalculateXY(i, 1), track.CalculateXY((i + 1) % track.SegmentCount, 0)), 0, 0.005f);
    }

    [Theory]
    [InlineData("cablecarchairlift", "cablecarchair1", 117.275f, 2)]
    [InlineData("skischoolchairlift", "skischoolchair1", 71.667f, 2)]
    [InlineData("cablecarshuttle", "cablecarshuttlepail", 44, 0)]
    public void A_chair_goes_round_in_its_time_on_the_right_side_and_swings_twice(string liftId, string chairId, float seconds, int sideChanges)
    {
        using var place = new TestPlace();
        Hang(place, place.Add(liftId, x: 9), chairId);
        place.Enter(TestPlace.BareRoom);
        place.Run(1f);
        var chair = Find<CableChairItem>(place, chairId);
        var start = chair.GetPosition().XY;
        var (changes, swings) = (0, 0);
        // Side and swing are read before and after each frame, so a change is counted once, in the
        // frame where it happens, and a swing when isPlayAnim goes from false to true. The loops
        // change sides twice a round, the shuttle not at all.
        for (var frame = 0; frame < seconds / TestStage.Frame; frame++)
        {
            var (side, swung) = (chair.depthSystem.depthType, chair.isPlayAnim);
            place.Run(1);
            if (side != chair.depthSystem.depthType) changes++;
            if (chair.isPlayAnim && !swung) swings++;
            // Ahead has to go with a smaller Node.Depth than the lift's in every frame, also in
            // the one where the side changes.
            Assert.Equal(chair.depthSystem.depthType == DepthType.Ahead, chair.Node.Depth < chair.parentItem!.Node.Depth);
        }
        Assert.Equal((sideChanges, 2), (changes, swings));
        Assert.InRange(Vector2.Distance(start, chair.GetPosition().XY), 0, 0.06f);
    }

    [Fact]
    public void A_chair_passes_before_the_wheels_on_the_near_side_and_behind_them_on_the_far_one()
    {
        using var place = new TestPlace();
        var lift = place.Add("skischoolchairlift", x: 9);
        foreach (var y in new[] { 3, 9 }) lift.AttachItem(place.Add("skischoolliftwheel", x: 9, y), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Hang(place, lift, "skischoolchair1");
        place.Enter(TestPlace.BareRoom);
        var (chair, wheels) = (Find<CableChairItem>(place, "skischoolchair1"), place.Scene.GetItemsById("skischoolliftwheel"));
        // A round of this lift takes 71.667 seconds, so 72 looks, one a second, cover both sides.
        for (var second = 0; second < 72; second++)
        {
            place.Run(1f);
            Assert.All(wheels, wheel => Assert.Equal(chair.depthSystem.depthType == DepthType.Ahead, chair.Node.Depth < wheel.Node.Depth));
        }
    }

    [Fact]
    public void Either_lever_stops_the_lift_and_all_is_found_as_it_was_left()
    {
        using var place = new TestPlace();
        var lift = place.Add("skischoolchairlift", x: 9, y: 2);
        Hang(place, lift, "skischoolchair1");
        Hang(place, lift, "skischoolliftwheel");
        place.Add("skischoolliftlever", x: 6);
        place.Add("skischoolliftlever", x: 12);
        place.Enter(TestPlace.BareRoom);
        var wheel = Find<BaseItem>(place, "skischoolliftwheel").model!.Find("Wheel")!;
        var angle = wheel.LocalRotation;
        place.Run(0.5f);
        // The sine ignores whole turns: a quarter turn backwards gives -1 whether it reads as -90
        // or 270 degrees.
        Assert.Equal(-1, MathF.Sin(float.DegreesToRadians(wheel.LocalRotation - angle)), 0.01f);

        var levers = place.Scene.GetAllItem().OfType<ControlItemStateBItem>().ToList();
        place.Tap(levers[0]);
        var chair = Find<CableChairItem>(place, "skischoolchair1");
        // Read right after the tap, since this is where the lift has stopped. The chair must be
        // here again once the room has been loaded.
        var at = chair.GetPosition().XY;
        Assert.True(chair.isPlayAnim);
        Assert.All(levers, lever => Assert.Equal(ControlItemStateBItem.State.State2, lever.state));
        place.Run(2f);
        Assert.Equal((false, 0), (chair.isPlayAnim, chair.model!.LocalRotation));

        place.Enter(TestPlace.BareRoom);
        place.Run(1f);
        Assert.False(Find<CableCarCItem>(place, "skischoolchairlift").IsStart);
        Assert.InRange(Vector2.Distance(at, Find<BaseItem>(place, "skischoolchair1").GetPosition().XY), 0, 0.001f);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(12)]
    public void A_chair_in_a_segment_that_does_not_exist_begins_again(int index)
    {
        using var place = new TestPlace();
        var lift = place.Add("cablecarchairlift", x: 9);
        var chair = (CableChairItem)Hang(place, lift, "cablecarchair5");
        // The index is put into the saved state; after ResetState on the lift and one frame, both
        // -1 and 12 must have become 0.
        chair.archiveData.state = index;
        lift.ResetState();
        place.Run(1);
        Assert.Equal(0, chair.index);
    }

    [Fact]
    public void A_child_sits_higher_in_the_short_lift_than_the_next_grown_up()
    {
        using var place = new TestPlace();
        var chair = place.Add("skischoolchair1", x: 9, y: 6);
        Assert.Equal(0.266f, SeatHeight("weatherstationsplasher") - SeatHeight("character7"), 0.001f);

        float SeatHeight(string id)
        {
            // The chair is emptied first so that one seat serves both people. The sit point is
            // read after attaching, because its height depends on who sits there.
            chair.ReleaseAllAttachItems();
            Assert.True(chair.AttachItem(place.Add(id, x: 3), DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
            return chair.GetSitPoint().LocalPosition.Y;
        }
    }

    [Fact]
    public void The_long_lift_allocates_nothing_also_when_chairs_change_sides()
    {
        using var place = new TestPlace(41);
        place.Run(20f);
        var lift = Find<CableCarBItem>(place, "cablecarchairlift");
        // Copied before the counter is read, as the copy itself allocates. The last comparison
        // proves that chairs did change sides in the measured frames.
        var behind = lift.depthSystem.behindNodes.ToList();
        var before = GC.GetAllocatedBytesForCurrentThread();
        // LateTick is called directly, so that work done elsewhere in the place does not count.
        for (var frame = 0; frame < 20 / TestStage.Frame; frame++) lift.LateTick();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.NotEqual(behind, lift.depthSystem.behindNodes);
    }

    [Fact]
    public void A_chair_behind_the_open_cabin_does_not_take_who_is_put_into_it()
    {
        using var place = new TestPlace();
        place.Add("cablecarchair1", x: 7.2f, y: 9);
        var cabin = CabinWithRider(place);
        Assert.Empty(Find<BaseItem>(place, "cablecarchair1").childItems);
        Assert.True(cabin.childItems[0].IsCharacter());
    }

    /// <summary>
    /// Leaves an open cabin at x 6 with character7 in it. Enter comes before the drop, so the rider
    /// goes into the loaded cabin.
    /// </summary>
    static CableCarItem CabinWithRider(TestPlace place)
    {
        place.Add("cablecarcabin", x: 9);
        place.Enter(TestPlace.BareRoom);
        var cabin = Find<CableCarItem>(place, "cablecarcabin");
        place.Drop(place.Add("character7", x: 12), x: 7.2f, y: 6.8f);
        place.Run(1f);
        Assert.Single(cabin.childItems);
        return cabin;
    }

    [Fact]
    public void Closing_the_cabin_sends_it_to_the_other_station_with_its_rider_locked_in()
    {
        using var place = new TestPlace();
        var cabin = CabinWithRider(place);
        var rider = Find<BaseItem>(place, "character7");
        // The first round goes to the far station and the second comes back, starting from the
        // open door that the first has left.
        foreach (var (x, y) in new[] { (43.52f, 4.34f), (6, 3.956f) })
        {
            cabin.QuicklyTouch(null);
            place.Run(1f);
            // A second touch one second after the first does not hold the cabin back: it is still
            // under way at 56 seconds and stands closed at 58.
            cabin.QuicklyTouch(null);
            place.Run(55f);
            Assert.True(cabin.IsUnderWay);
            place.Run(2f);
            Assert.Equal((false, true, false), (cabin.IsUnderWay, cabin.IsClose(), rider.coll!.Enabled));
            Assert.InRange(Vector2.Distance(new(x, y), cabin.GetPosition().XY), 0, 0.001f);
            cabin.QuicklyTouch(null);
            place.Run(4f);
            Assert.Equal((false, true, cabin), (cabin.IsUnderWay, rider.coll.Enabled, rider.parentItem));
        }
    }

    [Theory]
    [InlineData(12, 6)]
    [InlineData(45, 43.52f)]
    public void The_door_works_on_the_way_and_a_saved_trip_ends_at_the_nearer_station(float seconds, float x)
    {
        using var place = new TestPlace();
        var cabin = CabinWithRider(place);
        // The float makes the whole array seconds: 12 gives waits of 6, 3 and 3, and 45 gives 39,
        // 3 and 3. A trip takes between 56 and 58 seconds, so 12 lies before its middle and leads
        // back to x 6, while 45 lies after it and leads on to 43.52.
        foreach (var wait in new[] { seconds - 6, 3, 3 })
        {
            cabin.QuicklyTouch(null);
            place.Run(wait);
            Assert.True(cabin.IsUnderWay);
        }
        place.Enter(TestPlace.BareRoom);
        place.Run(4f);
        cabin = Find<CableCarItem>(place, "cablecarcabin");
        var rider = Assert.Single(cabin.childItems);
        Assert.Equal(x, cabin.GetPosition().X, 0.001f);
        Assert.InRange(rider.GetPosition().X, x - 2, x + 2);
        Assert.False(rider.coll!.Enabled);
    }
}
