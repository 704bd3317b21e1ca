/*
 * Checks garden and repair things that act over time: watering tools, leaks, a pipe and a dynamo.
 * Most tests hold or tap an item, let time run and measure with SecondsUntil how long an effect
 * takes, so the ranges allow for steps of whole frames. Plant stands in for real plants and only
 * counts how often it was made to grow. Room, taps and sound helpers come from LinkedThingTests.
 */
namespace Brambletown.Game.Tests;

public sealed class GardenTests : LinkedThingTests
{
    /// <summary>
    /// Growing returns the same object, so a test can keep its reference and read the count.
    /// Setting IsFullGrown makes the plant refuse further growth.
    /// </summary>
    sealed class Plant : BaseItem, IGrowingPlant
    {
        public int Grown;
        public bool IsFullGrown;

        public bool CanGrowUp() => !IsFullGrown;

        public BaseItem GrowUp()
        {
            Grown++;
            return this;
        }
    }

    T Add<T>(string id, float x, float y = 1) where T : BaseItem
    {
        // The class has to be set for the id before the item is added, since the item is created
        // from it.
        Place.Scene.SetBehaviour<T>(id);
        return Place.Add<T>(id, x, y);
    }

    static float Angle(BaseItem item, string part) => MathF.IEEERemainder(item.model!.Find(part)!.LocalRotation, 360);

    [Fact]
    public void The_can_makes_the_nearest_plant_that_can_grow_do_so_after_two_whole_seconds()
    {
        var (left, right, before) = (Add<Plant>("block", 5, 1.2f), Add<Plant>("block", 9, 1.2f), Add<Plant>("block", 9, 1.1f));
        // This plant shares its x with the right one but is full grown, so the can has to pass it
        // over and water the other.
        before.IsFullGrown = true;
        var can = Place.Add("flowershopcan", x: 13);
        Place.Hold(can, 6.2f, 2.2f);
        Place.Run(seconds: 0.8f);
        Assert.True(IsShown(can, "DragEfc"));
        // The can spent 0.8 seconds at the left plant. That time must not count for the right one,
        // which needs its own two seconds from here.
        Place.Move(new Vector2(10.2f, 2.6f));
        Assert.InRange(SecondsUntil(() => right.Grown == 1), 1.95f, 2.4f);
        Assert.Equal(2, SecondsUntil(() => right.Grown == 2), 0.05f);
        Place.Release();
        Place.Run(seconds: 3f);
        Assert.Equal((0, 2, 0, false), (left.Grown, right.Grown, before.Grown, IsShown(can, "DragEfc")));
    }

    [Fact]
    public void The_sprinkler_starts_when_its_valve_has_turned_and_waters_one_plant_at_a_time()
    {
        var (near, other, far) = (Add<Plant>("block", 6.5f), Add<Plant>("block", 9.5f), Add<Plant>("block", 13));
        var sprinkler = Place.Add("flowershopsprinkler", x: 8);
        Tap(sprinkler, thenWait: 0.25f);
        // After a quarter of a second the valve is in mid-turn, so there is no water sound yet.
        Assert.Equal((null, true), (LoopOf(sprinkler), Angle(sprinkler, "Btn") is < -60 and > -130));
        // A tap during the turn must be ignored; the single click counted below proves it.
        Place.Tap(sprinkler);
        SecondsUntil(() => sprinkler.dragEfc != null);
        Assert.InRange(SecondsUntil(() => near.Grown + other.Grown > 0), 2.95f, 4.05f);
        // Both plants are 1.5 away from the sprinkler, yet only one may have grown by now. The
        // third, 5 away, is never reached.
        Assert.Equal((1, 1), (near.Grown + other.Grown, Clicks));
        // Moving the sprinkler must not shut it: sound and effect go on afterwards.
        Place.Drop(sprinkler, 8.2f, 1);
        Place.Run(seconds: 1f);
        Assert.Equal(("sound_spray_3", true), (LoopOf(sprinkler), sprinkler.dragEfc != null));
        Tap(sprinkler, thenWait: 5);
        Assert.Equal((1, 0, null, null), (near.Grown + other.Grown, far.Grown, LoopOf(sprinkler), sprinkler.dragEfc));
    }

    [Fact]
    public void The_bottle_colours_its_drops_and_a_white_one_gets_them_back_white()
    {
        var bottle = Place.Add("flowershopplantfood", x: 5);
        Place.Hold(bottle, 6, 3);
        var (effect, drops) = (bottle.dragEfc!, bottle.dragEfc!.GetComponentsInTree<ParticleEmitter>().Single());
        Assert.Equal((bottle.itemData.color, 0.8f), (drops.UpperStartColor, drops.StartColor.R));
        Place.Release();
        Place.Run(2);
        Assert.False(effect.Active);
        Place.Run(seconds: 9f);
        // The effect object is used again and still has the tint of the first hold. For a white
        // bottle both ends of its colour range must therefore be set back to white.
        bottle.itemData.color = Color.White;
        Place.Hold(bottle, 8, 3);
        Assert.Equal((effect, true, Color.White, Color.White), (bottle.dragEfc, effect.IsShown, drops.UpperStartColor, drops.StartColor));
    }

    [Fact]
    public void A_leak_lasts_over_a_save_until_the_spanner_has_been_on_it_for_three_seconds()
    {
        var leak = Add<WaterLeakPointItem>("bareleak", 8, 2);
        Add<FixWaterLeakToolItem>("barespanner", 3);
        Tap(leak);
        // The first tap starts the leak with a click. The second, on a running leak, must add no
        // sound.
        Tap(leak);
        Assert.Equal((1, 0), (Clicks, Place.TimesHeard("sound_knock")));
        leak = Reloaded(leak);
        var spanner = Item("barespanner");
        Place.Hold(spanner, 8, 2);
        Place.Run(seconds: 2f);
        Assert.Equal(("sound_spray_3", "sound_organ_winding"), (LoopOf(leak), LoopOf(spanner)));
        Assert.NotEqual(0, Angle(spanner, "RotationPoint"));
        // Two of the three seconds are done when the spanner is taken away. On its return it needs
        // the full three again, not just the one that was left.
        Place.Move(new Vector2(3, 2));
        Place.Run(seconds: 2f);
        Assert.Equal((true, null), (leak.IsLeak(), LoopOf(spanner)));
        Place.Move(new Vector2(8, 2.4f));
        Assert.InRange(SecondsUntil(() => !leak.IsLeak()), 2.95f, 3.4f);
        Assert.Equal((null, null), (LoopOf(leak), LoopOf(spanner)));
        Place.Release();
        Place.Run(2);
        // The spanner turned while it worked and must be upright again after it is let go.
        Assert.Equal(0, Angle(spanner, "RotationPoint"));
    }

    [Fact]
    public void The_pipe_sprays_under_a_finger_and_keeps_within_its_bounds()
    {
        // What is read back goes by the script type.
        SceneModel.Instance.GetItemData("barepipe")!.scriptType = ItemScriptTypeConst.WATER_PIPE;
        var pipe = Add<WaterPipeItem>("barepipe", 8, 0.5f);
        Place.Press(pipe.model!);
        Place.Run(2);
        Place.Move(new Vector2(2, 3));
        Place.Run(2);
        Assert.Equal(("sound_car_water", true), (LoopOf(pipe), pipe.dragEfc != null));
        Place.Release();
        Place.Run(2);
        Assert.Equal((null, null), (LoopOf(pipe), pipe.dragEfc));
        pipe = Reloaded(pipe);
        // The finger asked for more than the pipe may move, so the model stops at its bounds, and
        // that place is saved. The item itself stays at x 8, as only its model moves.
        Assert.Equal((new Vector2(-2.4f, 7.5f), 8), (pipe.model!.LocalPosition.XY, pipe.GetPosition().X));
    }

    [Fact]
    public void Of_two_fingers_only_the_last_one_on_the_pipe_pushes_it()
    {
        var pipe = Add<WaterPipeItem>("barepipe", 8, 0.5f);
        var at = pipe.model!.Position.XY;
        Place.Press(at);
        Place.Run(2);
        Place.Move(at + new Vector2(-1, 0));
        Place.Run(2);
        var (held, before) = (pipe.model.Position.XY, pipe.model.LocalPosition.XY);
        Place.Press(held, finger: 1);
        Place.Run(2);
        // The first finger is still down, but the second one has taken the pipe over, so this
        // large move must change nothing.
        Place.Move(at + new Vector2(2, 3));
        Place.Run(2);
        Assert.Equal(before, pipe.model.LocalPosition.XY);
        Place.Move(held + new Vector2(0.3f, 0.2f), finger: 1);
        Place.Run(2);
        // The pipe follows the second finger by just the distance it moved since its press, with
        // no jump from the first finger's move.
        Assert.Equal(0, Vector2.Distance(before + new Vector2(0.3f, 0.2f), pipe.model.LocalPosition.XY), 0.01f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Cranking_the_dynamo_either_way_changes_its_colour_and_the_needle_goes_back(int way)
    {
        var dynamo = Add<DynamoItem>("baredynamo", 8);
        var hub = dynamo.model!.Find("Wheel")!.Position.XY;
        // Gives a point 0.7 from the hub at an angle in degrees, so that moving the finger from
        // one such point to the next turns the wheel.
        Vector2 OnRim(float degrees) => hub + 0.7f * new Vector2(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));
        Place.Press(OnRim(90));
        Place.Run(5);
        // Pressing the rim without moving must neither turn the wheel nor change the starting
        // colour.
        Assert.Equal((0, Color.FromBytes(82, 220, 180)), (Angle(dynamo, "Wheel"), dynamo.GetBodyColor()));
        for (var frame = 1; frame <= 121; frame++)
        {
            Place.Move(OnRim(90 + way * 5.5f * frame));
            Place.Run(1);
            // The needle falls by 50 degrees a second whichever way the wheel turns: after 40
            // frames at 60 a second it is near -33.3.
            if (frame == 40) Assert.Equal(-50 * 40 / 60f, Angle(dynamo, "Pointer"), 2f);
            // Ten frames of 5.5 degrees make 55, with the sign of the direction. It is checked
            // this early because Angle wraps beyond 180.
            if (frame == 10) Assert.Equal(way * 55, Angle(dynamo, "Wheel"), 7f);
        }
        Assert.Equal("sound_organ_winding", LoopOf(dynamo));
        Place.Release();
        Place.Run(seconds: 2.1f);
        Assert.Equal((0, null), (Angle(dynamo, "Pointer"), LoopOf(dynamo)));
        // About 665 degrees of cranking have changed the colour, which remains after the needle
        // has gone back to 0. The water must show the same colour as the body.
        Assert.Equal(151 / 255f, dynamo.GetBodyColor().G, 0.02f);
        Assert.Equal(dynamo.GetBodyColor(), dynamo.model.Find("Water")!.GetComponent<SpriteRenderer>()!.Color);
    }
}
