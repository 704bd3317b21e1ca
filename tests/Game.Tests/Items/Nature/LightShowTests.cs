/*
 * Checks things whose lights change by themselves over time: a ball lamp, a light chain, a disco
 * ball, a saucer with rings, and road and pedestrian lights. Most tests wait until a certain light
 * is on and compare the time that took with the expected one, within a small tolerance. Each wait
 * starts where the last one ended, so the expected times are intervals and not times since the
 * start.
 */
namespace Brambletown.Game.Tests;

public sealed class LightShowTests : LinkedThingTests
{
    static T Part<T>(BaseItem item, string path) where T : class => item.model!.Find(path)!.GetComponent<T>()!;

    /// <summary>
    /// Joins the names of the active children, so a result such as "8" means that this light is on
    /// and no other.
    /// </summary>
    static string Lit(Node lights) => string.Join(' ', lights.GetChildren().Where(light => light.Active).Select(light => light.Name));

    [Fact]
    public void The_ball_lamps_lights_begin_side_by_side_and_fade_to_their_next_colours()
    {
        var lamp = Place.Add<BallLampItem>("icerinkballlamp", x: 5);
        var lights = lamp.model!.Find("Light")!.GetComponentsInTree<SpriteRenderer>().Where(light => light.Node.Name == "Beam").ToArray();
        lamp.IsPlayAnim(true);
        var first = lights.Select(light => light.Color).ToArray();
        Assert.Equal((5, first[0], first[0]), (first.Distinct().Count(), first[5], first[6]));
        Place.Run(seconds: 0.25f);
        // A quarter of a second in, the light is between two colours and matches none of the
        // starting ones.
        Assert.DoesNotContain(lights[0].Color, first);
        SecondsUntil(() => lights[0].Color == first[1]);
        // Colours move down by one place: when light 0 has the colour of light 1, light 4 has that
        // of light 0.
        Assert.Equal(first[0], lights[4].Color);

        lamp = Reloaded(lamp);
        Assert.True(Part<FrameAnimation>(lamp, "Anim").isPlaying);
        Tap(lamp);
        Assert.Equal((false, false, 1), (Part<FrameAnimation>(lamp, "Anim").isPlaying, IsShown(lamp, "Light"), Clicks));
    }

    [Fact]
    public void One_light_runs_round_the_chain_and_begins_anew_after_a_stop()
    {
        var chain = Place.Add("icerinklightchain", x: 8, y: 8);
        var lights = chain.model!.Find("Lights")!;
        Assert.Equal(4.8f, SecondsUntil(() => Lit(lights) == "8"), 0.15f);
        // A light lasts 0.6 seconds: eight steps lead from 0 to 8 in 4.8 seconds, and two more,
        // through 0 again, lead to 1.
        Assert.Equal(1.2f, SecondsUntil(() => Lit(lights) == "1"), 0.05f);
        Tap(chain, thenWait: 1);
        Assert.Equal("", Lit(lights));
        Tap(chain);
        Assert.Equal("0", Lit(lights));
    }

    [Fact]
    public void The_disco_ball_shines_and_throws_its_spots_only_while_it_turns()
    {
        Place.Add("bowlingdiscospots", x: 8, y: 10);
        var ball = Reloaded(Place.Add("bowlingdiscoball", x: 8, y: 10));
        Assert.Equal((false, ShaderConst.LIT), Look());
        Tap(ball);
        // Look reads this variable when it is called, so the reloaded ball has to be stored before
        // the next check.
        ball = Reloaded(ball);
        Assert.Equal((true, ShaderConst.UNLIT), Look());

        (bool, string) Look() => (Item("bowlingdiscospots").model!.Active, Part<SpriteRenderer>(ball, "Anim").Material!.Shader.Name);
    }

    [Fact]
    public void Twelve_rings_are_used_again_and_finish_their_fall_while_the_saucer_settles()
    {
        var saucer = Place.Add("museumvisitor", x: 8, y: 2);
        var hovering = saucer.model!.Find("FloatObject")!;
        var (rest, parts) = (hovering.LocalPosition, saucer.model.ChildCount);
        Tap(saucer, thenWait: 20);
        // Twenty seconds of rings add no more than 13 nodes, so old rings are used again.
        Assert.InRange(saucer.model.ChildCount - parts, 12, 13);
        Assert.NotEqual(rest, hovering.LocalPosition);
        Tap(saucer, thenWait: 0);
        // The rings already out finish their fall after the stop, and by then the saucer is back
        // at its resting height.
        Assert.InRange(SecondsUntil(() => !Lit(saucer.model).Contains("RaysRing")), 5.2f, 6.1f);
        Assert.Equal(rest, hovering.LocalPosition);
    }

    [Fact]
    public void Each_colour_of_the_road_light_burns_for_six_seconds_and_blinks_for_three()
    {
        var road = Place.Add("busstationtrafficlight", x: 5);
        var lights = road.model!.Find("Light")!;
        // Red burns for 6 seconds, goes dark at 6.5, is back at 7 and gives way to Yellow at 9;
        // each later colour comes 9 seconds after the one before.
        foreach (var (seconds, lit) in ((float, string)[])[(6.5f, ""), (0.5f, "Red"), (2, "Yellow"), (9, "Green"), (9, "Red"), (6.5f, "")])
            Assert.Equal(seconds, SecondsUntil(() => Lit(lights) == lit), 0.15f);
        Tap(road, thenWait: 2);
        Assert.Equal("", Lit(lights));
        // Switched on again, the light starts from a full Red, which is still steady after 5.8
        // seconds.
        Tap(road, thenWait: 5.8f);
        Assert.Equal("Red", Lit(lights));
    }

    [Theory]
    [InlineData("busstationcrossinglight", "GreenLight")]
    [InlineData("bicycleshopcrossinglight", "GreenLightAnim")]
    [InlineData("bicycleshopducklight", "GreenLight/AnimFront")]
    public void A_pedestrian_light_blinks_and_ticks_before_it_changes_and_saves_the_new_colour_at_once(string id, string green)
    {
        var light = Place.Add<PedestrianLightItem>(id, x: 5);
        foreach (var (leaving, arriving) in ((string, string)[])[("RedLight", green), (green, "RedLight"), ("RedLight", green)])
        {
            Tap(light, thenWait: 0.42f);
            Assert.InRange(Part<SpriteRenderer>(light, leaving).Color.A, 0, 0.1f);
            // A tap during the blinking is ignored. Of the seven taps in this test three are of
            // this kind, so four clicks are counted.
            Tap(light, thenWait: 0);
            Assert.Equal((false, "sound_crossing_tick"), (IsShown(light, arriving), LoopOf(light)));
            Assert.InRange(SecondsUntil(() => IsShown(light, arriving)), 2.5f, 2.8f);
            Assert.Equal((false, 1f, null), (IsShown(light, leaving), Part<SpriteRenderer>(light, arriving).Color.A, LoopOf(light)));
        }
        // Not every green light has an animation; null passes here, and a stopped animation does
        // not.
        Assert.NotEqual(false, light.model!.Find(green)!.GetComponent<FrameAnimation>()?.isPlaying);
        Tap(light);
        // The reload comes before the blinking is over, yet the light is already red, so the new
        // colour is saved at the tap.
        Assert.Equal((true, 4), (IsShown(Reloaded(light), "RedLight"), Clicks));
    }

    [Fact]
    public void The_light_on_top_shows_the_opposite_colour_and_yellow_between()
    {
        var light = Place.Add("bicycleshopcrossinglight", x: 5);
        Assert.Equal("Green", Top());
        Tap(light, thenWait: 4);
        Assert.Equal("Red", Top());
        Tap(light, thenWait: 0.95f);
        Assert.Equal("Yellow", Top());
        Assert.Equal(Part<FrameAnimation>(light, "GreenLightAnim").curFrame, Part<FrameAnimation>(light, "GreenLightGrayAnim").curFrame);

        // Fails unless exactly one of the three is shown, so no two colours may overlap.
        string Top() => Assert.Single(["Red", "Yellow", "Green"], name => IsShown(light, name));
    }
}
