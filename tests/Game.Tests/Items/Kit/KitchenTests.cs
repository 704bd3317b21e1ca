/*
 * Tests three kitchen helpers frame by frame: a spout that fills a cup, a tremor that shakes a
 * machine, and changes that the scene turns down. The base class Meal supplies the place and the
 * questions about what is shown and heard. The tests advance one frame and then ask the helper,
 * since it is the caller who has to step it.
 */
namespace Brambletown.Game.Tests;

public sealed class KitchenTests : Meal
{
    [Fact]
    public void A_spout_pours_its_colour_into_the_cup_below_for_six_seconds()
    {
        var (jug, cup) = (place.Add("fruitshopjug", x: 8), place.Add<CupItem>("fishglass", x: 7.2f));
        var spout = new Spout(jug, jug.model!.Find("Water")!.GetComponent<SpriteRenderer>()!, jug.model.Find("WaterOutlet")!.GetComponent<BoxCollider>()!);
        // Empties the cup, so its filling can be compared with the time from zero. It is full
        // after 2 seconds, while the spout runs on to 6.
        cup.MinusFill(1);
        spout.Color = new(1, 0, 0);
        spout.Start();
        Assert.Equal((true, "sound_water_2"), (Shows(jug, "Water"), Hums(jug)));
        var seconds = 0f;
        for (place.Run(1); !spout.Ends(); place.Run(1))
            if ((seconds += Clock.FrameTime) < 2) Assert.Equal(seconds / 2, cup.fillAmount, 0.01f);
        Assert.Equal(6, seconds, 0.1f);
        Assert.True(cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color is { R: > 0.85f, B: < 0.05f });
        Assert.Equal((false, null), (Shows(jug, "Water"), Hums(jug)));
    }

    [Fact]
    public void A_tremor_changes_sides_rises_holds_and_fades()
    {
        var (model, button) = (place.Add("block", x: 3).model!, place.Add("block", x: 6).model!);
        var tremor = new MachineTremor(model, button);
        var (seconds, last, lowest) = (0f, 1f, 0f);
        for (tremor.Start(); tremor.Faded < 1; seconds += Clock.FrameTime)
        {
            place.Run(1);
            // The remainder brings the angle into -180 to 180, so a button at 275 degrees counts
            // as -85.
            lowest = MathF.Min(lowest, MathF.IEEERemainder(button.LocalRotation, 360));
            if (!tremor.Step()) continue;
            // The product of two successive angles isn't positive when they lie on opposite sides.
            // As last starts at 1, the first angle may not be positive.
            Assert.True(last * tremor.rotateAngle <= 0);
            last = tremor.rotateAngle;
            if (tremor.Now == MachineTremor.Stage.Shake) Assert.InRange(MathF.Abs(last), 0.47f, 0.6f);
        }
        tremor.Stop();
        Assert.Equal(2.5f, seconds, 0.1f);
        Assert.InRange(lowest, -90, -85);
        Assert.Equal((0, 0), (model.LocalRotation, button.LocalRotation));
    }

    [Fact]
    public void A_change_that_the_scene_refuses_is_not_asked_for_in_every_frame()
    {
        var asked = 0;
        // With no waiting time the change is due at once, and returning null stands for the
        // refusal. Five steps may ask just once.
        var changes = new WaitingChanges(_ => "nothing", seconds: 0, (_, _) => { asked++; return null; });
        changes.Add(place.Add("dough", x: 3));
        place.Run(1);
        for (var i = 0; i < 5; i++) changes.Step();
        Assert.Equal(1, asked);
    }
}
