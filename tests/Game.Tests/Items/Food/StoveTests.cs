/*
 * Lights two kinds of gas stove by tapping and checks that flames, hum, knob and meter agree. The
 * range is tapped, saved and put out again, while the table stove is carried about to show that a
 * drag is not taken for a tap.
 */
namespace Brambletown.Game.Tests;

public class StoveTests : Meal
{
    static string Meter(BaseItem stove) => TestPlace.ReadDigits(stove.model!.Find("Num")!);

    /// <summary>1 for a knob that is turned all the way, by the height of a point on its rim.</summary>
    static float Turned(BaseItem stove) => stove.model!.Find("Button")!.PointToWorld(Vector2.UnitX).Y - stove.model.Find("Button")!.Position.Y;

    [Fact]
    public void The_range_ignores_taps_while_its_knob_turns_and_burns_on_after_loading()
    {
        var stove = place.Add<GasStoveItem>("pizzeriastove", x: 8);
        place.Tap(stove);
        // After 0.1 seconds the knob is still on its way, which the range below confirms. The
        // second tap falls into that turn and must neither put the fire out nor sound an error.
        place.Run(seconds: 0.1f);
        place.Tap(stove);
        Assert.InRange(Turned(stove), 0.1f, 0.95f);
        place.Run(seconds: 0.6f);
        Assert.Equal((1, 0), (place.TimesHeard("sound_stove_light"), place.TimesHeard("sound_fire_out") + place.TimesHeard("sound_error")));
        Assert.NotEqual("000", Meter(stove));

        stove = Reload(stove);
        Assert.Equal((true, "sound_gas_stove"), (Shows(stove, "FlamesLeft"), Hums(stove)));
        Assert.Equal(1, Turned(stove), 0.001f);
        place.Tap(stove);
        place.Run(seconds: 0.6f);
        Assert.Equal((false, null, "000"), (Shows(stove, "FlamesLeft"), Hums(stove), Meter(stove)));
        Assert.Equal(0, Turned(stove), 0.001f);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Carrying_the_table_stove_neither_starts_nor_stops_its_flames(bool isLit)
    {
        var stove = place.Add<GasStoveBItem>("cafestove", x: 8);
        if (isLit) place.Tap(stove);
        // Hold and LetGo also press and release the stove, as a tap does, so the flames must be
        // the same before, during and after the carrying.
        place.Hold(stove, 4, 5);
        Assert.Equal(isLit ? "sound_gas_stove" : null, Hums(stove));
        LetGo();
        Assert.Equal(isLit ? "sound_gas_stove" : null, Hums(stove));
        Assert.Equal((isLit, isLit, !isLit), (Shows(stove, "Flames"), Shows(stove, "Button/0"), Shows(stove, "Button/1")));
    }
}
