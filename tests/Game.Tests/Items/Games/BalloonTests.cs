/*
 * Blows up balloons with a pump and a gas bottle and pops them. A tap adds one stage, while
 * holding goes on until a balloon hangs on the pump as its child; taking it off readies the pump
 * for the next. A pump refuses once enough of its balloons exist, and popping one makes room
 * again.
 */
namespace Brambletown.Game.Tests;

public sealed class BalloonTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static FrameAnimation Growing(BaseItem pump) => pump.model!.Find("Balloon")!.GetComponent<FrameAnimation>()!;

    /// <summary>
    /// The default of five seconds is enough to finish a balloon from any stage used here. Nothing
    /// runs after the release, so a test sees the pump at that very moment.
    /// </summary>
    void HoldDown(BaseItem pump, float seconds = 5)
    {
        place.Press(pump);
        place.Run(seconds);
        place.Release();
    }

    /// <summary>
    /// Three stages end at frame 54 on the pump and 24 on the bottle, which is 18 and 8 frames a
    /// stage.
    /// </summary>
    [Theory]
    [InlineData("toyshopballoonpump", 54), InlineData("fountainballoonbottle", 24)]
    public void A_tap_pumps_one_stage_which_is_saved_and_holding_makes_one_balloon(string id, int frame)
    {
        var pump = place.Add<BalloonPumpItem>(id, x: 8);
        for (var i = 0; i < 2; i++)
        {
            place.Tap(pump);
            // This tap comes while the first one's stage is still running and must be ignored. Two
            // rounds and the short press then give stage 3; with each tap counted it would be 5.
            place.Tap(pump);
            place.Run(seconds: 1f);
        }
        // A small hand presses longer than a stage takes.
        HoldDown(pump, seconds: 0.45f);
        place.Run(seconds: 1f);
        place.Enter(TestPlace.BareRoom);
        pump = (BalloonPumpItem)place.Scene.GetItemById(id)!;
        Assert.Equal((3, frame), (pump.curState, Growing(pump).curFrame));

        HoldDown(pump);
        var balloon = Assert.IsType<BalloonItem>(Assert.Single(pump.childItems));
        Assert.False(Growing(pump).Node.Active);
        Assert.Null(pump.audioPlayer);
        place.Drop(balloon, 3, 1);
        Assert.Equal((true, 0), (Growing(pump).Node.Active, Growing(pump).curFrame));
    }

    [Fact]
    public void At_the_limit_the_pump_refuses_until_a_balloon_is_popped()
    {
        var pump = place.Add("toyshopballoonpump", x: 14);
        for (var i = 0; i < 5; i++)
        {
            HoldDown(pump);
            // Each balloon is moved off, to x 2, 4, 6, 8 and 10, because the pump starts a new one
            // only when it is free. The sixth try then fails because of the limit alone.
            place.Drop(pump.childItems[0], 2 + 2 * i, 1);
        }
        HoldDown(pump);
        Assert.Equal((0, 1, false), (pump.childItems.Count, place.TimesHeard("sound_error"), Growing(pump).Node.Active));

        var balloon = place.Scene.GetItem(pump.archiveData.createIndexs[0])!;
        // Two taps are enough in the test below, so the third hits a balloon that is already
        // bursting and must not cause a second pop.
        for (var i = 0; i < 3; i++) place.Tap(balloon);
        place.Run(seconds: 1f);
        Assert.Equal((false, 1), (balloon.IsAlive(), place.TimesHeard("sound_balloon_pop")));
        place.Tap(pump);
        Assert.True(Growing(pump) is { Node.Active: true, curFrame: < 6 });
    }

    [Fact]
    public void What_a_balloon_carries_outlives_it()
    {
        var (balloon, pear) = (place.Add("toyshopballoon", x: 8), place.Add("pear", x: 3));
        // The pear hangs on the balloon as its child, so the balloon has to let go of it before it
        // disappears, or the pear would go too.
        balloon.AttachItem(pear, DepthType.Ahead, BaseItem.AttachType.Pack, updatePosition: false, attachTypeIndex: -1);
        place.Tap(balloon);
        place.Tap(balloon);
        place.Run(seconds: 1f);
        Assert.Equal((false, true), (balloon.IsAlive(), pear.IsAlive()));
    }
}
