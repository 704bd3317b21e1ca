/*
 * Checks things that carry others along: belts with a queue at the end, the parcel machine, sushi
 * lanes, a ring with cabins and a turntable, and also the arithmetic of closed paths. Put attaches
 * a thing straight to its carrier at a local position; only the landing test goes through a drop.
 * The clock then runs, and positions, depths or colliders are compared. Tests that enter the bare
 * room look their things up again by id.
 */
namespace Brambletown.Game.Tests;

public sealed class ConveyorTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("1,0", 0.9f, 2, 0, true)]
    [InlineData("2,0", 0.83f, 2, 0.52f, true)]
    [InlineData("3,0", 1, 2, -0.634f, true)]
    [InlineData("4,2", 1, 2, -0.327f, true)]
    [InlineData("5,-2", 1, -2, 0.546f, false)]
    [InlineData("6,2", 1, 2, -2.345f, true)]
    public void A_conveyor_carries_a_thing_until_its_edge_meets_the_end(string type, float y, float from, float end, bool toLeft)
    {
        SceneModel.Instance.GetItemData("supermarketbelt")!.scriptParams = type;
        var belt = place.Add<ConveyorItem>("supermarketbelt", x: 8);
        // The second pear lies past the end of the belt and must not be carried at all.
        var (rider, beyond) = (Put("pear", belt, from, y), Put("pear", belt, toLeft ? -4 : 4, y));
        place.Run(seconds: 0.5f);
        belt.SetMoveState(false);
        var (halted, slat) = (X(rider), belt.model!.Find("MaskLoop/Slat")!);
        var slatAt = slat.Position;
        place.Run(seconds: 1);
        Assert.Equal((halted, slatAt), (X(rider), slat.Position));

        belt.SetMoveState(true);
        place.Run(seconds: 4);
        // The edge meets the end, not the centre: going left, an end of 0.52 and a width of 0.6
        // would give a centre at 0.82; going right, half the width is taken off instead.
        Assert.Equal(end + rider.GetWidth() / (toLeft ? 2 : -2), X(rider), 0.04f);
        Assert.Equal(toLeft ? -4 : 4, X(beyond), 0.001f);
    }

    [Fact]
    public void Shopping_queues_at_the_end_and_makes_room_for_what_is_put_on_top_of_it()
    {
        var belt = place.Add("supermarketbelt", x: 8);
        // Three of the pears are put at 2 and one ahead of them at 0.5, so the queue has to sort
        // out overlaps itself.
        foreach (var x in new[] { 2, 2, 0.5f, 2 }) Put("pear", belt, x);
        place.Run(seconds: 5);
        CheckQueue(4);
        // The lemon is laid exactly on a queued pear, so the queue has to open up for it.
        Put("lemon", belt, belt.childItems[0].GetLocalPosition().X);
        place.Run(seconds: 3);
        CheckQueue(5);

        place.Enter(TestPlace.BareRoom);
        belt = Get("supermarketbelt");
        belt.childItems.MinBy(X)!.RemoveSelf();
        Put("lemon", belt, 0.3f);
        place.Run(seconds: 3);
        CheckQueue(5);

        void CheckQueue(int count)
        {
            BaseItem[] queue = [.. belt.childItems.OrderBy(X)];
            Assert.Equal(count, queue.Length);
            // The front one touches 0 with its edge, and neighbours touch each other: widths of
            // 0.6 and 0.4 put the centres 0.5 apart.
            Assert.Equal(queue[0].GetWidth() / 2, X(queue[0]), 0.01f);
            foreach (var (first, second) in queue.Zip(queue.Skip(1)))
                Assert.Equal((first.GetWidth() + second.GetWidth()) / 2, X(second) - X(first), 0.02f);
        }
    }

    [Theory]
    [InlineData("supermarketbelt")]
    [InlineData("postofficebelt")]
    [InlineData("fountaintoadstool")]
    public void What_is_caught_while_it_lands_or_is_taken_off_later_is_left_alone(string id)
    {
        var (belt, pear) = (place.Add(id, x: 10), place.Add("pear", x: 2, y: 0.5f));
        // After 0.02 seconds the pear belongs to the carrier but is still landing and not static;
        // after 2 it has settled. Taking it off must work in both states.
        foreach (var seconds in new[] { 0.02f, 2 })
        {
            place.Drop(pear, 10.5f, 2.7f);
            place.Run(seconds);
            Assert.Equal((belt, seconds > 1), (pear.parentItem, pear.IsStatic()));
            place.Drop(pear, 14, 0.4f);
            place.Run(seconds: 1.5f);
            var rests = pear.GetPosition().XY;
            place.Run(seconds: 1);
            // Compared exactly: a thing still pushed by its former carrier would have drifted
            // within the second.
            Assert.Equal((null, rests), (pear.parentItem, pear.GetPosition().XY));
        }
    }

    [Fact]
    public void A_parcel_waits_out_of_reach_in_the_machine_and_comes_back_also_after_loading()
    {
        Put("pear", place.Add("postofficebelt", x: 10), 3.5f);
        place.Run(seconds: 2);
        place.Enter(TestPlace.BareRoom);
        var pear = place.Scene.GetItemById("pear")!;
        place.Run(seconds: 4.5f);
        // Inside the machine a parcel sits at local X 0 with its collider off, which keeps it out
        // of reach.
        Assert.Equal((0, false), (X(pear), pear.coll!.Enabled));
        place.Run(seconds: 1.5f);
        Assert.InRange(X(pear), 15.5f, 16.5f);
        Assert.True(pear.coll.Enabled);
    }

    [Fact]
    public void Parcels_that_were_in_the_machine_at_the_end_of_a_visit_come_back_side_by_side()
    {
        var belt = place.Add("postofficebelt", x: 10);
        foreach (var x in new[] { 0.5f, 1.5f, 2 }) Put("pear", belt, x);
        place.Run(seconds: 2.6f);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 6);
        BaseItem[] pears = [.. place.Scene.GetItemsById("pear").OrderBy(X)];
        Assert.Equal(3, pears.Length);
        foreach (var (first, second) in pears.Zip(pears.Skip(1))) Assert.InRange(X(second) - X(first), first.GetWidth() - 0.02f, 1);
    }

    [Fact]
    public void On_a_belt_that_is_too_full_each_parcel_still_comes_back()
    {
        var belt = place.Add("postofficebelt", x: 10);
        var parcels = Enumerable.Range(0, 30).Select(i => Put("watermelon", belt, i / 2f)).ToList();
        place.Run(seconds: 60);
        for (var seconds = 0; seconds < 40; seconds++)
        {
            // A parcel is struck off once it is seen touchable, because on so full a belt they
            // need not all be outside at the same moment.
            parcels.RemoveAll(parcel => parcel.coll!.Enabled);
            place.Run(seconds: 1);
        }
        Assert.Empty(parcels);
    }

    [Fact]
    public void What_is_pulled_out_of_the_machine_can_be_touched_again()
    {
        var pear = Put("pear", place.Add("postofficebelt", x: 10), 2);
        place.Run(frames: 2);
        pear.ReleaseFromParent();
        Assert.True(pear.coll!.Enabled);
    }

    [Fact]
    public void A_plate_climbs_the_ramp_and_is_as_high_as_before_after_many_laps()
    {
        var plate = Put("platformitem65", place.Add("sushibarramp", x: 9), 1);
        place.Run(seconds: 8);
        Assert.Equal(0.43f, plate.GetLocalPosition().Y, 0.002f);
        // That is 92.4 more seconds, time for a small error in height per round to add up and show
        // in the check for 0.
        place.Run(seconds: 8 * 11.3f + 2);
        Assert.InRange(X(plate), 0, 2.6f);
        Assert.Equal(0, plate.GetLocalPosition().Y, 0.002f);
    }

    [Fact]
    public void The_second_line_runs_to_the_right_and_down_into_its_dip()
    {
        SceneModel.Instance.GetItemData("sushibarramp")!.parmsVal = ["2"];
        var plate = Put("platformitem65", place.Add("sushibarramp", x: 9), -8.5f);
        place.Run(seconds: 5);
        Assert.Equal(-4.6f, X(plate), 0.03f);
        Assert.Equal(-0.46f, plate.GetLocalPosition().Y, 0.002f);
    }

    [Fact]
    public void A_cabin_changes_sides_with_its_passenger_and_goes_on_where_it_was_saved()
    {
        // The pear sits in the cabin and the cabin on the ring, so a change of depth has to reach
        // down two levels as the cabin changes sides.
        Put("pear", Put("museumringcloud", place.Add("museumring", x: 9, y: 10), 0), 0, 0.38f);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
        Assert.True(Get("pear").Node.Depth > Get("museumring").Node.Depth);
        place.Run(seconds: 6);
        Assert.True(Get("pear").Node.Depth < Get("museumringcloud").Node.Depth && Get("museumringcloud").Node.Depth < Get("museumring").Node.Depth);

        var saved = Get("pear").GetPosition().XY;
        place.Enter(TestPlace.BareRoom);
        place.Run(frames: 1);
        Assert.Equal(0, Vector2.Distance(saved, Get("pear").GetPosition().XY), 0.1f);
        place.Run(seconds: 20);
        // Twenty seconds later the pear is back where it was, so that span has to hold whole
        // rounds.
        Assert.Equal(0, Vector2.Distance(saved, Get("pear").GetPosition().XY), 0.15f);
    }

    [Fact]
    public void The_steep_ring_lies_above_its_platform()
    {
        SceneModel.Instance.GetItemData("museumring")!.scriptParams = "";
        var ring = place.Add<OrbitItem>("museumring", x: 9);
        Assert.Equal(0, Vector2.Distance(new(4.189f, 3.799f), ring.CalculateXY(0, 0)), 0.002f);
        Assert.Equal(0, Vector2.Distance(new(0.164f, 1.665f), ring.CalculateXY(1, 0.5f)), 0.002f);
    }

    [Fact]
    public void Things_that_are_put_on_the_turntable_go_round_and_pass_before_each_other()
    {
        var table = place.Add("fountaintoadstool", x: 9);
        var (pear, lemon) = (Put("pear", table, 0, 0.7f), Put("lemon", table, 0, 1));
        place.Run(seconds: 0.5f);
        // Both start at X 0, so opposite signs show that they turn: the nearer pear goes right
        // while the lemon behind it goes left.
        Assert.True(pear.Node.Depth < lemon.Node.Depth && X(pear) > 0.1f && X(lemon) < -0.1f);
        place.Run(seconds: 6);
        Assert.True(pear.Node.Depth > lemon.Node.Depth);
    }

    [Fact]
    public void A_path_is_closed_once_and_the_earlier_of_two_sides_counts()
    {
        Vector2[] square = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];
        // Four sides of 2 make 8. Repeating the first corner must not add to the length.
        Assert.Equal((8, 8), (new ClosedPath(square).Length, new ClosedPath([.. square, square[0]]).Length));
        // (1, 1) is 1 away from all four sides; the first side wins with its point (1, 0), which
        // is 1 along of 8, hence 0.125.
        Assert.Equal(0.125f, new ClosedPath(square).GetProgressOnPath(new(1, 1)));
        // 0.875 of 8 is 7: 6 lead to (0, 2), and 1 more down the last side to (0, 1).
        Assert.Equal(new(0, 1), new ClosedPath(square).GetPositionOnPath(0.875f));
    }

    [Fact]
    public void Slow_frames_neither_lift_plates_off_the_sushi_belt_nor_push_them_together()
    {
        BuildSushiBelt();
        var near = Get("sushibarbeltnear");
        var (first, second) = (Put("platformitem65", near, 6), Put("platformitem66", near, 3));
        var (lane, gap) = (first.GetPosition().Y, X(first) - X(second));
        for (var (frames, hasLeft) = (0, false); frames < 3000; frames++)
        {
            place.Host.Step(frames % 3 == 0 ? 1 : 0.02f);
            Assert.InRange(first.GetPosition().Y - lane, -0.05f, 0.95f);
            // Needed because the plate starts on the near piece; without it the loop would end in
            // the first frame instead of after a round.
            hasLeft |= second.parentItem != near;
            if (hasLeft && second.parentItem == near) break;
        }
        Assert.Equal(near, first.parentItem);
        Assert.Equal(gap, X(first) - X(second), 0.15f);
    }

    [Fact]
    public void Plates_go_right_round_the_sushi_belt_without_a_jump_and_are_counted()
    {
        var panel = BuildSushiBelt();
        var near = Get("sushibarbeltnear");
        BaseItem[] plates = [.. Enumerable.Range(0, 12).Select(_ => Put("platformitem66", near, 6)), Put("platformitem65", near, 6)];
        // Time passes while a thing is added.
        foreach (var plate in plates) plate.SetLocalPositionX(6);
        var (pieces, start) = (new List<BaseItem> { near }, plates[0].GetPosition());
        for (var (frames, last) = (0, start); pieces.Count < 7 && frames < 3000; frames++)
        {
            place.Run(frames: 1);
            var now = plates[0].GetPosition();
            // A frame moves the plate by less than 0.02, or takes it more than 12.4 in one go;
            // anything between counts as a jump.
            Assert.True(Vector2.Distance(now.XY, last.XY) is < 0.02f or > 12.4f);
            // All thirteen plates were set to X 6 before the start, so they must share the very
            // same position in each frame, across changes of piece too.
            Assert.All(plates, plate => Assert.Equal(now.XY, plate.GetPosition().XY));
            if (plates[0].parentItem != pieces[^1]) pieces.Add(plates[0].parentItem!);
            last = now;
        }
        Assert.Equal((7, near), (pieces.Count, pieces[^1]));
        Assert.Equal(start.Y, plates[0].GetPosition().Y, 0.01f);
        Assert.Equal(["12", "00", "01", "00"], Enumerable.Range(1, 4).Select(at => TestPlace.ReadDigits(panel.model!.Find($"Num{at}")!)));
        plates[^1].RemoveSelf();
        // Read without running a frame, so the removal itself has to update the number.
        Assert.Equal("00", TestPlace.ReadDigits(panel.model!.Find("Num3")!));
    }

    [Fact]
    public void The_sushi_belt_runs_only_while_it_is_switched_on_and_has_power()
    {
        var panel = BuildSushiBelt();
        Put("platformitem66", Get("sushibarbeltnear"), 0);
        // Two taps without power leave the belt still; the later Moves proves that the switch
        // stands on once power is back.
        panel.HadEletric(false);
        place.Tap(panel);
        place.Run(seconds: 0.5f);
        place.Tap(panel);
        Assert.False(Moves());
        panel.HadEletric(true);
        Assert.True(Moves());
        place.Tap(panel);
        place.Enter(TestPlace.BareRoom);
        Assert.False(Moves());

        bool Moves()
        {
            var before = X(Get("platformitem66"));
            place.Run(seconds: 0.5f);
            return X(Get("platformitem66")) != before;
        }
    }

    SushiOrbitDisplayerItem BuildSushiBelt()
    {
        var panel = place.Add("sushibarbeltpanel", x: 2, y: 6);
        // The panel's script parameters name the pieces of the belt, separated by commas.
        foreach (var id in panel.itemData.scriptParams.Split(',')) place.Add(id, x: 12);
        place.Enter(TestPlace.BareRoom);
        return (SushiOrbitDisplayerItem)Get("sushibarbeltpanel");
    }

    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    static float X(BaseItem item) => item.GetLocalPosition().X;

    BaseItem Put(string id, BaseItem on, float x, float y = 0)
    {
        var item = place.Add(id, x: 1);
        on.AttachItem(item, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        // Set after attaching, since a local position counts from the parent.
        item.SetLocalPosition(x, y);
        return item;
    }
}
