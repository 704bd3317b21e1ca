/*
 * Checks what a tank does to things dropped into it, which dive, bob around a height and in some
 * cases turn into something else after a wait, and how ripples come and go. Dive adds a new tank
 * and drops a thing into it, so a test that changes the tank's Row does so first. Bobbing and
 * SecondsUntil let the scene run while they measure.
 */
namespace Brambletown.Game.Tests;

public sealed class WaterVatTests : LinkedThingTests
{
    const string Tank = "swimmingpooltank", Egg = "swimmingpoolegg", Hatchling = "swimmingpoolhatchling";

    static ItemData Row => SceneModel.Instance.GetItemData(Tank)!;

    BaseItem Dive(string id)
    {
        var (tank, diver) = (Place.Add(Tank, x: 9), Place.Add(id, x: 3));
        Place.Drop(diver, 9, 2.8f);
        Assert.Equal((tank, true), (diver.parentItem, diver.isDiving));
        return diver;
    }

    (float Low, float High) Bobbing(BaseItem diver)
    {
        // The extremes make the first sample set both limits. The samples must cover a full swing,
        // or the range comes out too small.
        var (low, high) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 70; i++)
        {
            Place.Run(6);
            (low, high) = (MathF.Min(low, diver.GetPosition().Y), MathF.Max(high, diver.GetPosition().Y));
        }
        return (low, high);
    }

    [Theory]
    [InlineData("", "0.12", 0.12f)]
    [InlineData("DontFloat", "0.12", 0)]
    [InlineData("DontFloat,please", "", 0.2f)]
    public void A_diver_bobs_around_one_height_also_after_a_save(string scriptParams, string frv, float range)
    {
        (Row.scriptParams, Row.parmsVal) = (scriptParams, [frv, ""]);
        var diver = Dive("block");
        Place.Run(seconds: 3f);
        var (low, high) = Bobbing(diver);
        // The range counts to either side of the middle, so 0.12 gives a swing of 0.24.
        Assert.Equal(2 * range, high - low, 0.01f);
        var after = Bobbing(Reloaded(diver));
        Assert.Equal(low, after.Low, 0.02f);
        Assert.Equal(high, after.High, 0.02f);
    }

    [Fact]
    public void The_egg_hatches_and_grows_in_three_seconds_each()
    {
        Dive(Egg);
        Assert.InRange(SecondsUntil(() => Item(Hatchling) != null), 2.8f, 3.1f);
        Assert.InRange(SecondsUntil(() => Item("swimmingpoolturtle") != null), 2.9f, 3.1f);
        var turtle = Assert.Single(Item(Tank).childItems);
        Assert.InRange(Bobbing(turtle).Low, 2.3f, 3.1f);
        Assert.Equal((true, 2), (turtle.isDiving, Place.TimesHeard("sound_explode")));
    }

    [Fact]
    public void What_is_taken_out_stops_diving_and_begins_its_wait_anew()
    {
        var egg = Dive(Egg);
        Place.Run(seconds: 2f);
        Place.Drop(egg, 3, 1);
        // Two seconds in the water and two outside exceed the three-second wait, so the egg
        // survives only if leaving the tank stops the count.
        Place.Run(seconds: 2f);
        Assert.Equal((false, false), (egg.isDiving, egg.isDestroy));
        Place.Drop(egg, 9, 2.8f);
        Assert.InRange(SecondsUntil(() => egg.isDestroy), 2.8f, 3.1f);
    }

    [Fact]
    public void Bad_changes_are_logged_once_and_the_others_hold()
    {
        // Entries are split at the plus signs. The unknown target, the entry without a target and
        // the second one for the egg make three errors, while the egg's first entry still works.
        Row.parmsVal = ["", $"block-nosuchthing+cup+{Egg}-{Hatchling}+{Egg}-block"];
        Dive(Egg);
        SecondsUntil(() => Item(Hatchling) != null);
        Assert.Equal(3, Place.Logged.Count(line => line.Level == LogLevel.Error));
    }

    [Theory]
    [InlineData("fountainripple", 0.4f, true)]
    [InlineData("beachwave", 0.9f, false)]
    public void A_ripple_swells_for_four_seconds_drifts_fades_and_comes_again(string id, float drift, bool itemMoves)
    {
        var item = Place.Add<RippleItem>(id, x: 5);
        var sprite = item.model!.Find("WaterWave")!.GetComponent<SpriteRenderer>()!;
        // Waits for one whole ripple to end, so that the pause and the next ripple are measured
        // from their beginning.
        SecondsUntil(() => item.isPlayAnim);
        SecondsUntil(() => !item.isPlayAnim);
        Assert.Equal(0, sprite.Color.A);
        Assert.InRange(SecondsUntil(() => item.isPlayAnim), 0.5f, 5.1f);
        var start = sprite.Node.Position.X;
        Place.Run(seconds: 4f);
        Assert.Equal(1, sprite.Color.A * sprite.Node.Scale.X, 0.02f);
        Assert.Equal(4, SecondsUntil(() => !item.isPlayAnim), 0.05f);
        Assert.Equal(start + drift, sprite.Node.Position.X, 0.001f);
        // The sprite drifts in both cases, but only the fountain's ripple takes its item along.
        Assert.Equal(itemMoves, item.GetPosition().X != 5);
    }
}
