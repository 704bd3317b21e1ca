/*
 * Checks when the stream of spouts, a jug and a drink machine runs, and that a chosen colour
 * outlasts a reload. Some tests call the items directly, others hold cups under them with one or
 * two fingers.
 */
namespace Brambletown.Game.Tests;

public sealed class WaterDispenserTests : PouringTests
{
    [Fact]
    public void The_stream_runs_until_the_last_vessel_has_left()
    {
        var spout = place.Add<WaterDispenserItem>("gymcooler", x: 8);
        var (one, other) = (place.Add("cup", x: 3), place.Add("cup", x: 4));
        Assert.False(Runs(spout));
        // One cup is added twice, yet removing it once must be enough; the stream goes on for the
        // other cup, even with the outlet disabled.
        foreach (var cup in new[] { one, one, other }) spout.AddTargetItem(cup);
        spout.SetWaterOutletEnable(false);
        spout.RemoveTargetItem(one);
        Assert.Equal((true, true), (Runs(spout), Part(spout, "Show").Active));
        spout.RemoveTargetItem(other);
        Assert.Equal((false, false), (Runs(spout), Part(spout, "Show").Active));
    }

    [Fact]
    public void Taps_go_round_the_colours_and_the_last_one_is_kept()
    {
        place.Scene.SetBehaviour<WaterDispenserBItem>("barespout");
        var spout = place.Add<WaterDispenserBItem>("barespout", x: 8);
        for (var i = 0; i < 4; i++) spout.QuicklyTouch(null);
        // The colour is checked after the reload alone, so four taps must lead to green and green
        // must also be saved.
        spout = Reloaded(spout);
        var green = new Color(0, 1, 0);
        Assert.Equal((green, green), (spout.GetBodyColor(), ColorOf(spout, "WaterFill")));
    }

    [Fact]
    public void The_jug_keeps_the_colour_of_its_last_juice_and_pours_it()
    {
        var jug = place.Add<WaterDispenserCItem>("fruitshopjug", x: 8);
        Assert.Equal(jug.itemData.bodyColor, ColorOf(jug, "Body"));
        var red = new Color(1, 0, 0);
        jug.SetWaterColor(red);
        jug = Reloaded(jug);
        Assert.Equal((red, red), (ColorOf(jug, "Body"), ColorOf(jug, "Water")));
        var cup = AddEmptyCup(x: 3);
        HoldUnder(cup, jug);
        place.Run(seconds: 2f);
        Assert.True(cup.isFull() && ColorOf(cup, "WaterFill") is { R: > 0.9f, G: < 0.1f });
    }

    [Fact]
    public void The_drink_machine_rests_when_one_of_two_cups_leaves_but_pours_on()
    {
        var machine = place.Add("cinemasoda", x: 8);
        var spine = Part(machine, "Spine").GetComponent<SkeletalAnimation>()!;
        (string, bool) Doing() => (spine.State!.GetCurrent(0)!.Name, Runs(machine));
        Assert.Equal(("action2", false), Doing());
        HoldUnder(AddEmptyCup(x: 3), machine);
        // A second finger keeps the first cup in place. Releasing it returns the animation to
        // action2 while the stream still fills the first cup.
        HoldUnder(AddEmptyCup(x: 4), machine, finger: 1);
        Assert.Equal(("action1", true), Doing());
        place.Release(1);
        place.Run(2);
        Assert.Equal(("action2", true), Doing());
    }
}
