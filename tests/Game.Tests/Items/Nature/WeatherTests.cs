/*
 * Runs weather machines and checks how their weather starts, dims the light and dies away. A tap
 * sends something into flight, and the weather and its share in LightManager's rain count follow
 * when that ends. The count lives in a singleton, so the tests compare it with the number of
 * machines that should be at work. The last test deals with fireflies, which depend on night and
 * on a stretch of the place.
 */
namespace Brambletown.Game.Tests;

public sealed class WeatherTests : IDisposable
{
    const string RainMaker = "weatherstationrainmaker", SnowMaker = "weatherstationsnowmaker";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static int RainCount => LightManager.Instance.rainItemNum;

    WeatherMachineItem Start(string id, float x)
    {
        var machine = place.Add<WeatherMachineItem>(id, x);
        place.Tap(machine);
        // After 0.6 seconds a rain machine has its cloudEfc, which the test of the clouds needs.
        place.Run(0.6f);
        return machine;
    }

    [Fact]
    public void Each_machine_dims_the_light_for_as_long_as_its_weather_lasts_and_what_is_in_the_air_falls_on()
    {
        var (rain, snow) = (Start(RainMaker, x: 4), Start(SnowMaker, x: 8));
        place.Run(2f);
        Assert.Equal((2, 2), (RainCount, place.TimesHeard(AudioConst.EXPLODE_2)));
        // Snow comes without a cloud effect, so code that handles both machines must expect null
        // here.
        Assert.Null(snow.cloudEfc);

        place.Tap(rain);
        // The light comes back at the tap, but drops already in the air stay active until they
        // have fallen. Some 9 seconds later neither drops nor cloud nodes may be left.
        Assert.Equal(1, RainCount);
        Assert.True(rain.weatherEfc!.ActiveCount > 0);
        place.Run(9.1f);
        Assert.Equal((0, 0, 0), (rain.weatherEfc.ActiveCount, rain.cloudEfc!.ActiveCount, rain.cloudEfc.Node.ChildCount));

        snow.RemoveSelf();
        place.Run(2);
        Assert.Equal(0, RainCount);
        Assert.Single(place.FindAll("WeatherEfc"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_flight_refuses_taps_and_ends_without_weather_when_the_machine_is_put_away_or_removed(bool isRemoved)
    {
        // The snow machine works throughout, so the count must end at exactly 1: neither raised by
        // the broken flight nor lowered by its end.
        Start(SnowMaker, x: 8);
        var machine = place.Add<WeatherMachineItem>(RainMaker, x: 4);
        place.Tap(machine);
        place.Tap(machine);
        // The second tap comes during the flight. It is answered with the error sound and leaves
        // the machine open.
        Assert.Equal((true, 1), (machine.isOpen, place.TimesHeard(AudioConst.ERROR)));

        if (isRemoved) machine.RemoveSelf();
        else machine.SetLayer(GameConst.LAYER_STORAGE_BOX, TestPlace.BareRoom);
        // A second is long enough for a flight that was not broken off to bring its weather.
        place.Run(1f);
        Assert.Equal((1, false, null), (RainCount, machine.isOpen, machine.weatherEfc));
    }

    [Fact]
    public void Leaving_while_it_rains_leaves_nothing_behind_and_it_can_rain_again()
    {
        Start(RainMaker, x: 4);
        place.Enter(TestPlace.BareRoom);
        // The loaded machine is closed although it was saved while raining, so a tap has to start
        // it afresh.
        var machine = (WeatherMachineItem)place.Scene.GetItemById(RainMaker)!;
        Assert.Equal((0, false, 0), (RainCount, machine.isOpen, place.FindAll("Particle").Count));

        place.Tap(machine);
        place.Run(1f);
        Assert.True(RainCount == 1 && machine.weatherEfc!.Node.ChildCount > 0);
    }

    [Fact]
    public void Clouds_fly_apart_from_above_the_machine_and_have_sprites_only_in_view()
    {
        var clouds = Start(RainMaker, x: 9).cloudEfc!;
        // The effect is stopped, emptied and started by hand, so that the spread is measured from
        // its very beginning.
        clouds.isPlay = false;
        clouds.HideParticles();
        clouds.PlayStartAnim();
        place.Run(1);
        // Distance is measured from x 9, where the machine stands, leaving out the effect's own
        // root node.
        float Farthest() => clouds.Node.GetTree().Where(node => node != clouds.Node).Max(cloud => MathF.Abs(cloud.Position.X - 9));
        Assert.True(clouds.Node.ChildCount == 25 && Farthest() < 1.5f);
        place.Run(1f);
        Assert.True(Farthest() > 4);

        CameraManager.Instance.SetPosition(100, CameraManager.orthographicSize, needFireEvt: false);
        clouds.Tick();
        // With the camera far away, all 25 clouds go on being reckoned but have no child nodes.
        Assert.Equal((25, 0), (clouds.ActiveCount, clouds.Node.ChildCount));
    }

    [Fact]
    public void Settled_rain_leaves_no_garbage()
    {
        Start(RainMaker, x: 9);
        // The long first run lets pools and lists reach their full size before the bytes are
        // counted.
        place.Run(30f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        place.Run(20f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Fireflies_come_only_to_a_place_that_is_built_by_night_and_only_while_their_stretch_is_in_view()
    {
        const string Grass = "weatherstationfireflygrass";
        SceneModel.Instance.GetItemData(Grass)!.scriptParams = "1,9";
        place.Add(Grass, x: 5);
        place.Add("weatherstationdandelion", x: 8);
        place.Enter(TestPlace.BareRoom);
        var grass = place.Scene.GetItemById(Grass)!;
        LightManager.Instance.isSun = false;
        place.Run(1f);
        // The grass was built by day, so nightfall alone brings it no fireflies, while the
        // dandelion has its effect regardless. ResetState builds the grass anew, now by night.
        Assert.True(grass.dragEfc == null && place.Scene.GetItemById("weatherstationdandelion")!.dragEfc != null);
        grass.ResetState();
        Assert.True(grass.dragEfc!.IsShown);

        // The first grass keeps its stretch from 1 to 9, so both items share a row but differ in
        // what they show.
        SceneModel.Instance.GetItemData(Grass)!.scriptParams = "40,50";
        var farGrass = place.Add(Grass, x: 12);
        place.Run(1);
        Assert.Equal((true, false), (grass.model!.IsShown, farGrass.model!.IsShown));
    }
}
