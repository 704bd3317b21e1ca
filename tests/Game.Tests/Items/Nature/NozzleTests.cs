/*
 * Drives particle makers (a fireworks box, a smoke stick and a snow cannon) in a simulated place
 * and checks their Particles. The tests tap, hold or carry over a machine, let time pass with
 * place.Run and then look at node positions, depth and visibility. xUnit builds a new instance for
 * each test, so no place is shared, and Dispose closes it.
 */
namespace Brambletown.Game.Tests;

public sealed class NozzleTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Fireworks_begin_at_once_and_the_last_ones_burst_after_the_box_is_off()
    {
        var box = place.Add<FireworksItem>("stadiumfireworks", x: 5);
        place.Tap(box);
        // The second tap switches the box off, so the sparks checked below stem from the short
        // time between the two taps.
        place.Tap(box);
        Assert.InRange(box.Particles.Count, 1, 2);
        place.Run(seconds: 0.5f);
        Assert.All(box.Particles, spark => Assert.True(spark.IsBursting && spark.Node.Position.Y > 3.3f));
        Assert.NotEqual(0, place.TimesHeard("sound_fireworks_1"));
        place.Run(seconds: 1);
        // This asks for hidden nodes, not an empty list, so sparks kept for another use would
        // pass.
        Assert.DoesNotContain(box.Particles, spark => spark.Node.IsShown);
        Assert.Null(box.audioPlayer);
    }

    [Fact]
    public void Puffs_are_used_again_and_keep_to_the_depth_of_a_dragged_stick()
    {
        var stick = place.Add<SmokeStickItem>("firestationsmokestick", x: 5);
        place.Tap(stick);
        place.Run(seconds: 10);
        Assert.InRange(stick.Particles.Count, 25, 53);
        place.Hold(stick, 9, 4);
        Assert.All(stick.Particles.Where(puff => puff.isActive), puff => Assert.Equal(stick.Node.Depth, puff.Node.Depth, tolerance: 0.001));
    }

    [Fact]
    public void A_snow_cannon_runs_on_after_loading_and_is_switched_off_in_the_drawer()
    {
        place.Tap(place.Add("skischoolsnowcannon", x: 5));
        place.Enter(TestPlace.BareRoom);
        // Entering a room loads its things again, so the cannon has to be looked up by id.
        var cannon = (SnowMachineItem)place.Scene.GetItemById("skischoolsnowcannon")!;
        place.Run(seconds: 1);
        Assert.NotEmpty(cannon.Particles);
        Assert.All(cannon.Particles, flake => Assert.True(flake.Node.Position is { X: > 5.8f, Y: > 2.6f }));
        cannon.SetLayer(9, 0);
        Assert.Equal((SnowMachineItem.State.Close, null), (cannon.state, cannon.audioPlayer));
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("removed")]
    [InlineData("left")]
    public void Nothing_stays_in_the_air_without_its_nozzle(string how)
    {
        var stick = place.Add<SmokeStickItem>("firestationsmokestick", x: 5);
        place.Tap(stick);
        place.Run(seconds: 1);
        // The nodes are copied first, because the stick's own list may change when the stick goes.
        Node[] puffs = [.. stick.Particles.Select(puff => puff.Node)];
        Assert.NotEmpty(puffs);
        if (how == "hidden") stick.SetVisible(false);
        else if (how == "removed") stick.RemoveSelf();
        else place.Enter(TestPlace.BareRoom);
        place.Run(frames: 2);
        Assert.DoesNotContain(puffs, puff => puff.IsAlive());
    }
}
