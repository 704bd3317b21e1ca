/*
 * Tests items that turn, step between angles, tip over or rock. A test taps or presses an item,
 * lets time pass and compares the angle of the model or of one part, often after a reload as well.
 * Steps collects the angles at which a stepping item comes to rest, while Watch catches what
 * happens on the way. WithParams changes an item's row and loads it again, for lists of angles
 * that the row does not normally hold.
 */
namespace Brambletown.Game.Tests;

public sealed class TurnTests : MovingThingTests
{
    /// <summary>The model's angle after each of so many taps.</summary>
    List<float> Steps(BaseItem item, int taps) => [.. Enumerable.Range(0, taps).Select(_ =>
    {
        // The 0.7 seconds let the turn finish before the angle is read and the next touch comes.
        item.QuicklyTouch(null);
        place.Run(seconds: 0.7f);
        return MathF.Round(AngleOf(item.model!));
    })];

    T WithParams<T>(string id, string scriptParams) where T : BaseItem
    {
        var item = place.Add<T>(id, x: 5);
        // The item has already been built from the old text, so the new one takes effect only
        // through the Reload below.
        item.itemData.scriptParams = scriptParams;
        return Reload(item);
    }

    [Theory]
    [InlineData(1, 30, 2)]
    [InlineData(15, 360, 24)]
    public void The_pinwheel_gains_speed_up_to_a_limit_and_runs_out(int taps, float speed, float seconds)
    {
        var pinwheel = place.Add<ClickRotateItem>("fountainpinwheel", x: 5);
        for (var i = 0; i < taps; i++) pinwheel.QuicklyTouch(null);
        // Each touch adds 30. Fifteen would make 450, but the speed stops at 360.
        Assert.Equal(speed, pinwheel.rotateSpeed);
        // The two runs end a tenth of a second before and after the expected stop.
        place.Run(seconds - 0.1f);
        Assert.True(pinwheel.rotateSpeed > 0);
        place.Run(seconds: 0.2f);
        Assert.Equal(0, pinwheel.rotateSpeed);
        // Speed falls evenly to zero, so the way is half of speed times time: 30 * 2 / 2 = 30
        // degrees, or 360 * 24 / 2 = 4320, twelve full turns. Up to four degrees of difference to
        // one side are allowed.
        Assert.InRange(Angles.Between(speed * seconds / 2, PartOf(pinwheel, "Wheel").LocalRotation), -4, 0);
    }

    /// <summary>
    /// The direction is saved along with the step. The mirror is at -14 on its way back from -28
    /// when it is loaded, so it goes on to 0 and not to -28 again.
    /// </summary>
    [Theory]
    [InlineData("fountainweathercock", new float[] { -18, -54, -18 }, new float[] { 18, 54, 18 })]
    [InlineData("shoeshopmirror", new float[] { -14, -28, -14 }, new float[] { 0, -14, -28 })]
    [InlineData("magicshoppicture", new float[] { 180, 0, 180 }, new float[] { 0, 180, 0 })]
    public void A_stepper_goes_on_after_loading_where_and_whither_it_was(string id, float[] before, float[] after)
    {
        var item = place.Add(id, x: 5, y: 3);
        Assert.Equal(before, Steps(item, 3));
        item = Reload(item);
        // The angle is right before any touch, so loading sets it without a turn.
        Assert.Equal(before[^1], AngleOf(item.model!), 0.01f);
        Assert.Equal(after, Steps(item, 3));
    }

    [Fact]
    public void A_stepper_turns_the_shorter_way_and_sounds_once_whoever_taps_meanwhile()
    {
        var mirror = WithParams<RotateItem>("shoeshopmirror", "350,10");
        mirror.itemData.dragSound = ["sound_museum_gears"];
        place.Tap(mirror);
        mirror.QuicklyTouch(null);
        Assert.NotNull(mirror.audioPlayer);
        // From 350 to 10 the short way is 20 degrees across zero. The long way round would leave
        // this range.
        Assert.All(Watch(0.4f, () => AngleOf(mirror.model!)), angle => Assert.InRange(angle, -10.01f, 10.01f));
        // The touch during the turn has neither moved the state on nor sounded again.
        Assert.Equal((1, 1), (mirror.state, place.TimesHeard("sound_squeak")));
        Assert.Null(mirror.audioPlayer);
    }

    [Theory]
    [InlineData("40", 40)]
    [InlineData("", 0)]
    public void A_stepper_whose_list_has_shrunk_is_logged_and_stays_still(string angles, float shown)
    {
        var cock = WithParams<ClickRotateAItem>("fountainweathercock", angles);
        // With one angle left the item stays at it, and with none it stays at 0, however often it
        // is touched.
        Assert.Equal([shown, shown], Steps(cock, 2));
        Assert.Single(place.Logged, line => line.Message.StartsWith("fountainweathercock", StringComparison.Ordinal));
    }

    [Fact]
    public void The_digger_lifts_its_arm_and_lowers_it_within_a_second()
    {
        var digger = place.Add("digger", x: 5);
        place.Tap(digger);
        place.Run(seconds: 0.2f);
        // Comes 0.2 seconds into the lift. The single click sound and the arm back at 0 show that
        // it changed nothing.
        digger.QuicklyTouch(null);
        var angles = Watch(0.85f, () => AngleOf(PartOf(digger, "RotateObj")));
        Assert.InRange(angles.Max(), 21, 48);
        Assert.Equal((0, 1), (angles[^1], place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_clown_tips_to_either_side_and_always_rights_himself()
    {
        var clown = place.Add<ClickRotateCItem>("circusrolypoly", x: 5);
        var sides = new HashSet<int>();
        // Either side may come up at a tap. Were both equally likely, 24 taps to the same side
        // would happen about once in eight million runs.
        for (var i = 0; i < 24; i++)
        {
            place.Tap(clown);
            var angles = Watch(0.8f, () => AngleOf(PartOf(clown, "RotateObj")));
            Assert.InRange(angles.Max(MathF.Abs), 31.9f, 50.1f);
            Assert.Equal((0, false), (angles[^1], clown.isPlayAnim));
            // The sum of the samples has the sign of the side on which he spent the tip.
            sides.Add(MathF.Sign(angles.Sum()));
        }
        Assert.Equal([-1, 1], sides.Order());
    }

    [Fact]
    public void The_chair_tips_back_with_its_sitter_and_is_saved_at_its_goal()
    {
        var (chair, sitter) = (place.Add<ClickRotateDItem>("shoeshopchair", x: 5), place.Add("character7", x: 9));
        place.Drop(sitter, 5, 1.8f);
        place.Run(seconds: 1);
        chair.QuicklyTouch(null);
        place.Run(seconds: 3);
        Assert.False(chair.isRotating);
        // The sitter's own node has turned, so whoever sits there tips along with the chair.
        Assert.Equal(17, sitter.Node.Rotation, 0.2f);

        chair.QuicklyTouch(null);
        place.Run(2);
        Assert.Equal(0, AngleOf(Reload(chair).GetSitPoint()));
    }

    [Fact]
    public void The_chairs_factor_counts_only_when_it_is_built()
    {
        // The third number is the factor. It turns the angle round when the chair is loaded,
        // giving -10, while the two touches that follow lead to a plain 10.
        var chair = WithParams<ClickRotateDItem>("shoeshopchair", "10,-10,-1");
        chair.QuicklyTouch(null);
        chair = Reload(chair);
        Assert.Equal(-10, AngleOf(chair.GetSitPoint()), 0.01f);
        chair.QuicklyTouch(null);
        chair.QuicklyTouch(null);
        place.Run(seconds: 4);
        Assert.Equal(10, AngleOf(chair.GetSitPoint()), 0.2f);
    }

    [Fact]
    public void The_sheep_rocks_and_wags_again_after_loading_and_stops_as_it_leans()
    {
        var sheep = place.Add("rockingsheep", x: 5);
        place.Tap(sheep);
        sheep = Reload(sheep);
        var tail = PartOf(sheep, "Anim").GetComponent<FrameAnimation>()!;
        var angles = Watch(2.2f, () => AngleOf(sheep.model!));
        Assert.Equal((-9, 9, true), (MathF.Round(angles.Min()), MathF.Round(angles.Max()), tail.isPlaying));
        sheep.QuicklyTouch(null);
        // The model keeps the very angle it had at the touch and does not return upright.
        Assert.Equal([angles[^1]], Watch(0.3f, () => AngleOf(sheep.model!)).Distinct());
        Assert.False(tail.isPlaying);
    }

    [Fact]
    public void The_rocking_horse_in_the_toy_shop_rocks_too()
    {
        var horse = place.Add("rockinghorse", x: 5);
        place.Tap(horse);
        Assert.Equal(9, MathF.Round(Watch(2.2f, () => AngleOf(horse.model!)).Max()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("9,3,Nothing")]
    public void A_sheep_with_nothing_to_rock_is_logged_and_still_switches(string scriptParams)
    {
        var sheep = WithParams<RotateCItem>("rockingsheep", scriptParams);
        place.Tap(sheep);
        place.Run(seconds: 0.3f);
        // The item switches on even though the text is empty or names a part that the model does
        // not have; only the movement is missing.
        Assert.Equal((true, 0), (sheep.IsOn, AngleOf(sheep.model!)));
        // The item was first built with its usual row, so the one line stems from after the
        // change.
        Assert.Single(place.Logged, line => line.Message.StartsWith("rockingsheep", StringComparison.Ordinal));
    }

    [Fact]
    public void The_planets_circle_clockwise_and_the_comet_is_there_only_meanwhile()
    {
        var orrery = place.Add("museumorrery", x: 5);
        Assert.False(PartOf(orrery, "Rotate/Hide").Active);
        place.Tap(orrery);
        // Loading while it runs must neither stop the planets nor hide the comet.
        orrery = Reload(orrery);
        place.Run(seconds: 2);
        Assert.True(PartOf(orrery, "Rotate/Hide").Active);
        orrery.QuicklyTouch(null);
        place.Run(seconds: 1);
        // Clockwise angles are negative here.
        Assert.Equal(-60, AngleOf(PartOf(orrery, "Rotate")), 5f);
        Assert.False(PartOf(orrery, "Rotate/Hide").Active);
    }

    [Fact]
    public void Eyes_roll_against_each_other()
    {
        place.Scene.SetBehaviour<EyeAItem>("bareeyes");
        var eyes = place.Add("bareeyes", x: 5);
        eyes.QuicklyTouch(null);
        place.Run(seconds: 1);
        // After one second both eyes have turned equally far, the left one counterclockwise and
        // the right one clockwise.
        Assert.Equal(60, AngleOf(PartOf(eyes, "Left")), 1.5f);
        Assert.Equal(-60, AngleOf(PartOf(eyes, "Right")), 1.5f);
    }

    [Fact]
    public void The_sunflower_leans_to_the_fingers_side_until_it_lifts()
    {
        var flower = place.Add("fountainsunflower", x: 5);
        var stem = PartOf(flower, "Rocker");
        // The finger is left of the flower at x 5, which gives a positive angle; at x 8 the sign
        // changes.
        place.Press(new Vector2(4.6f, 3.5f));
        place.Run(seconds: 0.3f);
        Assert.Equal(18, AngleOf(stem), 0.01f);
        place.Move(new Vector2(8, 3.5f));
        // Longer than the first wait, as the stem now has 36 degrees to go, not 18.
        place.Run(seconds: 0.5f);
        Assert.Equal(-18, AngleOf(stem), 0.01f);
        place.Release();
        place.Run(seconds: 0.3f);
        Assert.Equal(0, AngleOf(stem));
    }
}
