/*
 * Checks rides that rock, turn or slide with something on them: a big wheel, a metronome, a mast,
 * a coin ride and a roller coaster harness. The tests tap, drop or drag, run simulated time and
 * compare positions with those at rest, and some load the item again to see which state survives.
 * Reload returns the loaded item, and the tests go on with that one.
 */
namespace Brambletown.Game.Tests;

public sealed class RockingRideTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_big_wheel_turns_clockwise_and_its_cabins_hang_upright()
    {
        var wheel = place.Add("funfairbigwheel", x: 8).model!.Find("Wheel")!;
        var cabin = wheel.Find("Cabin")!;
        // By now the cabin is 3 units to the right of the hub and level with it. Its own rotation
        // has to cancel the wheel's for the total to be 0.
        place.Run(18f);
        Assert.Equal(3, cabin.Position.X - wheel.Position.X, 0.02f);
        Assert.Equal(wheel.Position.Y, cabin.Position.Y, 0.03f);
        Assert.True(Angles.AreSame(0, cabin.Rotation));
    }

    [Fact]
    public void The_metronome_rocks_its_load_level_freezes_at_a_tap_and_comes_back_stopped()
    {
        var (machine, block) = (place.Add("clocktowermetronome", x: 8), place.Add("block", x: 2));
        place.Drop(block, 8, 4.8f);
        place.Run(1f);
        var x = block.GetPosition().X;
        machine.QuicklyTouch(null);
        place.Run(0.5f);
        machine.QuicklyTouch(null);
        place.Run(1f);
        // The block was carried 0.38 to the left in half a second, and the second tap has held it
        // there for a whole second.
        Assert.Equal(x - 0.38f, block.GetPosition().X, 0.02f);
        Assert.True(Angles.AreSame(0, block.Node.Rotation));

        // The third tap sets the machine going again, so Stop and the resting x after loading show
        // that the motion is not restored.
        machine.QuicklyTouch(null);
        Assert.Equal(ShakeMachineItem.State.Stop, ((ShakeMachineItem)place.Reload("clocktowermetronome")).state);
        Assert.Equal(x, place.Scene.GetItemById("block")!.GetPosition().X, 0.02f);
    }

    [Fact]
    public void The_mast_takes_its_crows_nest_along()
    {
        place.Enter(27);
        var (mast, nest) = (place.Scene.GetItemById("pirateshipforemast")!, place.Scene.GetItemById("pirateshipnest")!);
        // Older towns have saved it so high above the mast's foot.
        Assert.Equal(4.36f, nest.archiveData.y, 0.01f);
        var x = nest.GetPosition().X;
        mast.QuicklyTouch(null);
        place.Run(0.5f);
        Assert.Equal(x - 0.64f, nest.GetPosition().X, 0.02f);
    }

    [Fact]
    public void The_coin_ride_circles_under_one_thing_also_after_loading_and_finishes_its_round()
    {
        var restY = place.Add("toyshopcoinride", x: 8).GetSitPoint().Position.Y;
        place.Drop(place.Add("pear", x: 2), 7.9f, 2.7f);
        place.Run(1f);
        var ride = (KiddieRideBItem)place.Reload("toyshopcoinride");
        Assert.Equal((SpringRideItem.State.Shake, true), (ride.state, ride.audioPlayer != null));
        Assert.False(ride.CanSit(place.Add("character7", x: 14)));
        var ball = place.Add("ball", x: 3);
        place.Drop(ball, 7.9f, 2.7f);
        place.Run(1f);
        Assert.True(ball.ParentIsGround());
        Assert.True(ball.GetPosition().Y < 2);

        // Taking the pear off does not end the ride at once: within 2.1 seconds it finishes its
        // round, and it stops 0.06 higher than a new one stands.
        place.Drop(ride.childItems[0], 3, 2);
        place.Run(2.1f);
        Assert.Null(ride.audioPlayer);
        Assert.Equal(restY + 0.06f, ride.GetSitPoint().Position.Y, 0.001f);
    }

    [Fact]
    public void The_bouncing_ride_bounces_twice_after_a_tap_and_for_as_long_as_it_is_loaded()
    {
        // This has to come before Add, since the id otherwise yields a KiddieRideBItem, as the
        // coin ride test expects.
        place.Scene.SetBehaviour<KiddieRideItem>("toyshopcoinride");
        var ride = place.Add<KiddieRideItem>("toyshopcoinride", x: 8);
        var restY = ride.GetSitPoint().Position.Y;
        ride.QuicklyTouch(null);
        place.Run(1.2f);
        Assert.Equal(restY + 0.1f, ride.GetSitPoint().Position.Y, 0.02f);
        place.Run(0.6f);
        Assert.Equal(SpringRideItem.State.Static, ride.state);
        Assert.Equal(restY, ride.GetSitPoint().Position.Y, 0.001f);

        // Loaded, the ride is still shaking after 5 seconds, while the empty one was static after
        // 1.8.
        place.Drop(place.Add("pear", x: 2), 7.9f, 2.7f);
        ride.QuicklyTouch(null);
        place.Run(5f);
        Assert.Equal(SpringRideItem.State.Shake, ride.state);
    }

    [Fact]
    public void The_harness_stops_at_the_end_of_its_rail_turns_back_at_once_and_stays_there()
    {
        var harness = place.Add("rollercoasterharness", x: 8);
        place.Press(new Vector2(8, 5.9f));
        // The finger goes 4 to the right, but the harness ends at 2. Going back by 0.5 takes it to
        // 1.5 at once, so it follows the finger's steps and not its distance from where it was
        // pressed.
        foreach (var x in (float[])[12, 11.5f])
        {
            place.Move(new Vector2(x, 5.9f));
            place.Run(2);
        }
        place.Release();
        Assert.Equal(1.5f, harness.model!.LocalPosition.X, 0.02f);
        var again = place.Reload("rollercoasterharness");
        place.Run(1f);
        Assert.Equal(1.5f, again.model!.LocalPosition.X, 0.02f);
    }

    [Fact]
    public void A_second_finger_on_the_harness_does_not_tear_it_away_from_the_end()
    {
        var harness = place.Add("rollercoasterharness", x: 8);
        place.Press(new Vector2(8, 5.9f));
        place.Move(new Vector2(5.7f, 5.9f));
        place.Run(2);
        // The first finger has gone 2.3 to the left, which leaves the harness at its end, -2, and
        // the second must not move it from there.
        place.Press(new Vector2(6.3f, 5.9f), finger: 1);
        place.Run(2);
        Assert.Equal(-2, harness.model!.LocalPosition.X, 0.01f);
    }

    [Theory]
    [InlineData("character7", 1.9f, true)]
    [InlineData("character7", 1.1f, false)]
    [InlineData("character33", 1.9f, false)]
    [InlineData("block", 1.9f, false)]
    public void The_harness_takes_only_a_grown_up_who_is_held_high_enough(string id, float y, bool isTaken)
    {
        var (harness, item) = (place.Add("rollercoasterharness", x: 8), place.Add(id, x: 2));
        place.Drop(item, 8, y);
        Assert.Equal(isTaken, item.parentItem == harness);
    }
}
