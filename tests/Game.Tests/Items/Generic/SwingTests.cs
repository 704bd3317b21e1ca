/*
 * Tests items that swing, by sampling the angle of a part while the test place runs and checking
 * the peaks of that curve. A test usually adds an item, starts it with a tap, a state change or an
 * attached toy, and lets simulated time pass through Run or Watch. Peaks turns samples into swing
 * heights for most checks; others read angles or the item's own fields directly. Time only moves
 * on inside those calls, so the order of taps, waits and reloads decides which phase of the swing
 * a check sees.
 */
namespace Brambletown.Game.Tests;

public sealed class SwingTests : MovingThingTests
{
    /// <summary>How far it gets in each swing to a side.</summary>
    List<float> Peaks(Node node, float seconds)
    {
        var angles = Watch(seconds, () => MathF.Abs(AngleOf(node)));
        // A sample is a peak if it is higher than the one before and no lower than the next, so a
        // flat top counts once: 0, 3, 5, 5, 2 gives a single 5. The first and last samples lack a
        // neighbour and are left out. A part that hangs still gives an empty list.
        return [.. angles.Where((angle, i) => i > 0 && i < angles.Count - 1 && angle > angles[i - 1] && angle >= angles[i + 1])];
    }

    [Fact]
    public void The_sloth_settles_by_fifths_whoever_taps_meanwhile()
    {
        var sloth = place.Add<ClickSwingItem>("sloth", x: 5);
        var swing = PartOf(sloth, "Swing");
        place.Tap(sloth);
        var peaks = Peaks(swing, 1.6f);
        // This touch comes while the sloth still swings. Watching goes on from the same moment,
        // and the later peaks are appended to the earlier ones.
        sloth.QuicklyTouch(null);
        peaks.AddRange(Peaks(swing, 4));
        // Each height is four fifths of the last: 22, 17.6, 14.08 and 11.26, rounded. Distinct
        // merges neighbouring swings that round to the same degree.
        Assert.Equal([22, 18, 14, 11], peaks.Select(peak => MathF.Round(peak)).Distinct().Take(4));
        Assert.Equal((false, 0), (sloth.isShake, AngleOf(swing)));
    }

    [Fact]
    public void The_door_bell_begins_anew_at_every_tap_and_waits_while_the_house_is_furnished()
    {
        var bell = place.Add<ClickSwingBItem>("doorbell", x: 5, y: 5);
        var swing = PartOf(bell, "Swing");
        place.Tap(bell);
        place.Run(seconds: 2);
        // After two seconds the swing has sunk to 5 degrees or less but has not ended, so the next
        // tap lands in a running swing and must bring it back to at least 20.
        Assert.InRange(Peaks(swing, 0.3f).Max(), 0.4f, 5);
        place.Tap(bell);
        Assert.InRange(Peaks(swing, 0.3f).Max(), 20, 33);

        bell.IsDIYModel(true, false);
        // One distinct angle over the whole watch means that the swing is held while furnishing is
        // on.
        Assert.Single(Watch(0.2f, () => AngleOf(swing)).Distinct());
        bell.IsDIYModel(false, false);
        place.Run(seconds: 4);
        Assert.False(bell.isShake);
        Assert.InRange(AngleOf(swing), -0.5f, 0.5f);
    }

    [Fact]
    public void The_stone_swing_moves_only_when_told_and_settles_in_three_swings()
    {
        var statue = place.Add<SwingItem>("fountainstoneswing", x: 5);
        var swing = PartOf(statue, "Swing");
        place.Tap(statue);
        // A tap leaves the angle unchanged, hence no peaks; only UpdateState sets this one going.
        Assert.Empty(Peaks(swing, 2));
        statue.UpdateState(StateEnum.Open);
        place.Run(seconds: 0.5f);
        statue.UpdateState(StateEnum.Close);
        // The list is compared whole, so a fourth swing after closing would fail the test as well
        // as a wrong height.
        Assert.Equal([5, 3, 1], Peaks(swing, 6).Select(peak => MathF.Round(peak)));

        statue.UpdateState(StateEnum.Open);
        statue.UpdateState(StateEnum.Close);
        place.Run(seconds: 2.2f);
        statue.UpdateState(StateEnum.Open);
        // Opened again while it settles, it passes one smaller peak of 3 before it is back at its
        // full 5.
        Assert.Equal([3, 5, 5], Peaks(swing, 5).Select(peak => MathF.Round(peak)));
    }

    [Fact]
    public void The_clock_takes_no_tap_until_its_pendulum_hangs_still_and_stays_stopped()
    {
        var clock = place.Add<SwingBItem>("museumclock", x: 5);
        place.Run(seconds: 0.4f);
        Assert.InRange(AngleOf(PartOf(clock, "RotateObj")), 6, 7);
        clock.QuicklyTouch(null);
        place.Run(1);
        // The pendulum is still settling here. Had this touch counted, isSwing would be true again
        // below.
        clock.QuicklyTouch(null);
        place.Run(seconds: 0.2f);
        Assert.Equal((false, 0), (clock.isSwing, AngleOf(PartOf(clock, "RotateObj"))));

        clock = Reload(clock);
        Assert.False(clock.isSwing);
        place.Tap(clock);
        // Reloading after the tap shows that the running state is saved too, not just the stopped
        // one.
        Assert.NotEmpty(Peaks(PartOf(Reload(clock), "RotateObj"), 1));
    }

    [Fact]
    public void The_big_bell_comes_back_at_full_speed_and_dies_down_after_a_tap()
    {
        var bell = place.Add<TouchTriggeredSwayItem>("fountainbell", x: 5);
        place.Tap(bell);
        place.Run(seconds: 0.5f);
        Assert.InRange(bell.currentSpeed, 1.9f, 2.3f);
        place.Run(seconds: 1);
        bell = Reload(bell);
        // Loading puts the bell straight at its top speed of 4.5, without the run-up seen after
        // the first tap.
        Assert.Equal((TouchTriggeredSwayItem.State.AtMaxSpeed, 4.5f), (bell.currentState, bell.currentSpeed));
        Assert.Equal(16, Peaks(PartOf(bell, "Pivot"), 1).Max(), 0.1f);

        place.Tap(bell);
        place.Run(seconds: 0.8f);
        Assert.Equal((TouchTriggeredSwayItem.State.Idle, 0), (bell.currentState, AngleOf(PartOf(bell, "Pivot"))));
    }

    [Fact]
    public void The_mobile_plays_while_it_swings_and_goes_on_after_furnishing_and_loading()
    {
        var mobile = place.Add<ClickSwingAItem>("mobile", x: 5, y: 5);
        // Each call lets two seconds pass. It reads the variable mobile anew, so after Reload it
        // watches the loaded item. In the tuples below it runs first, and audioPlayer is read
        // after those two seconds.
        bool Swings() => Peaks(PartOf(mobile, "SwingObject/Bird"), 2).Count > 0;
        Assert.False(Swings());
        place.Tap(mobile);
        Assert.Equal((true, true), (Swings(), mobile.audioPlayer != null));
        mobile.IsDIYModel(true, false);
        Assert.Equal((false, false), (Swings(), mobile.audioPlayer != null));
        mobile.IsDIYModel(false, false);
        Assert.Equal((true, true), (Swings(), mobile.audioPlayer != null));

        mobile = Reload(mobile);
        Assert.True(Swings());
        place.Tap(mobile);
        Assert.False(Swings());
    }

    [Fact]
    public void The_vines_sway_out_of_step_and_then_rest()
    {
        var vines = PartOf(place.Add("hangingplant", x: 5, y: 8), "Anima").GetChildren();
        place.Run(seconds: 1);
        Assert.Equal(4, vines.Select(AngleOf).Distinct().Count());
        place.Run(seconds: 10);
        Assert.All(vines, vine => Assert.Equal(0, AngleOf(vine), 0.001f));
    }

    [Fact]
    public void The_swing_shelf_sways_as_long_as_a_toy_is_on_it_also_one_that_comes_while_it_settles()
    {
        var shelf = place.Add<SwingCItem>("swingshelf", x: 5, y: 6);
        var (first, second) = (place.Add("duck", x: 9), place.Add("cup", x: 11));
        // The limit of -0.9 sits just inside the one degree that this shelf swings to either side.
        bool Sways() => Watch(3, () => AngleOf(shelf.Node)).Min() < -0.9f;
        Assert.False(Sways());
        place.Drop(first, 4.5f, 4.6f);
        place.Drop(second, 5.5f, 4.6f);
        shelf.ReleaseAttachItem(first);
        Assert.True(Sways());

        shelf.ReleaseAttachItem(second);
        place.Run(seconds: 0.2f);
        // Only 0.2 seconds have passed since the shelf was emptied, so the cup arrives while it is
        // still settling.
        shelf.AttachItem(second, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Assert.True(Sways());

        shelf.ReleaseAttachItem(second);
        // The saved state is 0 as soon as the last toy is off, before the shelf has come to rest.
        Assert.Equal(0, shelf.GetSavedData().state);
        place.Run(seconds: 0.6f);
        Assert.Equal(0, AngleOf(shelf.Node), 0.001f);
    }

    [Theory]
    [InlineData("swingshelf", 1)]
    [InlineData("playgroundtyreswing", 7)]
    public void A_swing_goes_as_far_as_its_row_says(string id, float degrees)
    {
        var swing = place.Add<SwingCItem>(id, x: 5, y: 6);
        swing.AttachItem(place.Add("duck", x: 9), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Assert.Equal(-degrees, Watch(3, () => AngleOf(swing.Node)).Min(), 0.1f);
    }
}
