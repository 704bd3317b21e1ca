/*
 * Runs taps, push taps and mixers and checks their water, sound, handles and the filling of a cup
 * held under them. A test taps a control, lets part or all of its movement pass and then reads the
 * state, often again after a reload. Mixers are worked at their separate hot and cold buttons
 * through Work, which waits until the control is at rest. The room and the helpers for cups and
 * running water come from PouringTests.
 */
namespace Brambletown.Game.Tests;

public sealed class FaucetTests : PouringTests
{
    [Theory]
    [InlineData("sink", true)]
    [InlineData("laundrysink", true)]
    [InlineData("dentistbasin", false)]
    [InlineData("cafeurn", true)]
    public void A_tap_fills_cups_only_while_it_is_open_and_most_stay_open_over_a_save(string id, bool staysOpen)
    {
        var (tap, cup) = (place.Add<ValveItem>(id, x: 8), AddEmptyCup(x: 3));
        HoldUnder(cup, tap);
        Assert.Equal((0, false, null), (cup.fillAmount, Runs(tap), Hums(tap)));
        tap.QuicklyTouch(null);
        place.Run(seconds: 1f);
        // One second under the tap fills about half the cup, and the same cup got nothing while
        // the tap was shut.
        Assert.InRange(cup.fillAmount, 0.45f, 0.55f);
        place.Release();
        place.Run(2);
        Assert.Equal((true, "sound_water_2", true), (Runs(tap), Hums(tap), tap.dragEfc != null));
        tap = Reloaded(tap);
        // For the dentist basin all three values must be off after the reload. The others come
        // back with water, sound and effect together.
        Assert.Equal((staysOpen, staysOpen, staysOpen), (Runs(tap), Hums(tap) != null, tap.dragEfc != null));
    }

    [Theory]
    [InlineData("sink")]
    [InlineData("laundrysink")]
    public void A_handle_takes_no_tap_while_it_moves(string id)
    {
        var tap = place.Add<ValveItem>(id, x: 8);
        place.Tap(tap);
        // This tap follows at once, while the handle still turns. If it counted, the tap would be
        // shut again on the next line.
        place.Tap(tap);
        Assert.True(tap.IsOpen);
        place.Run(seconds: 0.6f);
        place.Tap(tap);
        // Two button sounds are expected for three taps, so the ignored one must be silent as
        // well.
        Assert.Equal((false, null, 2), (Runs(tap), Hums(tap), place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_sink_turns_its_handle_and_drips_while_it_is_closed()
    {
        var sink = place.Add("sink", x: 8);
        sink.QuicklyTouch(null);
        place.Run(seconds: 0.25f);
        // A quarter of a second in, the handle is about halfway to -90.
        Assert.InRange(Angle(sink, "Faucet"), -50, -40);
        // The sink is saved in mid-turn, and loading puts the handle straight at the end of its
        // turn.
        sink = Reloaded(sink);
        Assert.Equal((-90, false), (Angle(sink, "Faucet"), Part(sink, "Hide").Active));
        sink.QuicklyTouch(null);
        place.Run(seconds: 0.6f);
        Assert.Equal((0, true), (Angle(sink, "Faucet"), Part(sink, "Hide").Active));
    }

    [Theory]
    [InlineData("dentistbasin", "Faucet", "Faucet", 1.5f)]
    [InlineData("hotelbath", "BtnCold", "Cold", 2)]
    public void A_push_tap_sinks_waits_rises_and_then_stops_filling(string id, string button, string knob, float travel)
    {
        var (tap, cup) = (place.Add<ValveItem>(id, x: 8), AddEmptyCup(x: 2));
        var top = Part(tap, knob).LocalPosition.Y;
        place.Tap(Part(tap, button));
        place.Run(seconds: travel + 0.2f);
        // The knob is down and waiting, and a tap now must not send it up early: it is still 0.13
        // below the top.
        place.Tap(Part(tap, button));
        HoldUnder(cup, tap);
        Assert.Equal(top - 0.13f, Part(tap, knob).LocalPosition.Y, 3);
        place.Run(seconds: travel);
        // The water still runs here, 2 * travel + 0.2 seconds after the first tap, which is 3.2
        // seconds for a travel of 1.5. Two seconds later the knob is up and the cup has stopped
        // filling.
        Assert.Equal((true, CupItem.State.AddFill), (Runs(tap), cup.state));
        place.Run(seconds: 2f);
        Assert.Equal((false, top, CupItem.State.Static), (Runs(tap), Part(tap, knob).LocalPosition.Y, cup.state));
    }

    [Theory]
    [InlineData("hotelbasin")]
    [InlineData("hairdresserbasin")]
    [InlineData("swimmingpooltap")]
    public void Either_control_stops_a_mixer_and_it_comes_back_with_the_water_that_ran(string id)
    {
        var mixer = place.Add<MixerItem>(id, x: 8);
        // A touch on the mixer as a whole does nothing; only its buttons work it.
        mixer.QuicklyTouch(null);
        Assert.False(Runs(mixer));
        Work(mixer, "BtnHot");
        mixer = Reloaded(mixer);
        Assert.Equal((true, true, true), (Runs(mixer), mixer.IsHot, mixer.dragEfc != null));
        // Hot water is running, and the cold button must stop it instead of adding cold.
        Work(mixer, "BtnCold");
        Assert.Equal((false, null, false), (Runs(mixer), Hums(mixer), mixer.dragEfc != null));
        mixer = Reloaded(mixer);
        Assert.False(Runs(mixer));
        Work(mixer, "BtnCold");
        mixer = Reloaded(mixer);
        // Cold water comes back without the effect that hot water has, so IsHot has to be saved
        // along with the open state.
        Assert.Equal((true, false, false), (Runs(mixer), mixer.IsHot, mixer.dragEfc != null));
    }

    [Fact]
    public void The_control_that_is_open_goes_back_whichever_is_tapped()
    {
        var (basin, frog) = (place.Add("hotelbasin", x: 4), place.Add("swimmingpooltap", x: 10));
        var top = Part(frog, "Hot").LocalPosition.Y;
        // The two mixers show an open control differently: the basin turns its handle by -90 and
        // the other one sinks its knob by 0.16. Depth measures the sinking from the resting height
        // of the hot knob.
        float Depth(string knob) => MathF.Round(top - Part(frog, knob).LocalPosition.Y, 2);
        (float, float, float, float) Controls() => (Angle(basin, "Hot"), Angle(basin, "Cold"), Depth("Hot"), Depth("Cold"));
        Work(basin, "BtnHot");
        Work(frog, "BtnHot");
        Assert.Equal((-90, 0, 0.16f, 0), Controls());
        (basin, frog) = (Reloaded(basin), place.Scene.GetItemById("swimmingpooltap")!);
        Assert.Equal((-90, 0, 0.16f, 0), Controls());
        Work(basin, "BtnCold");
        Work(frog, "BtnCold");
        // The cold buttons were tapped, yet it is the hot controls that go back, and the cold ones
        // have not moved.
        Assert.Equal((0, 0, 0, 0), Controls());
    }

    void Work(BaseItem mixer, string button)
    {
        place.Tap(Part(mixer, button));
        place.Run(seconds: 1.1f);
    }

    /// <summary>
    /// The remainder brings an angle into the range from -180 to 180, so 270 reads as -90. Adding 0
    /// turns a rounded -0 into plain 0.
    /// </summary>
    static float Angle(BaseItem item, string part) => MathF.Round(MathF.IEEERemainder(Part(item, part).Rotation, 360)) + 0;
}
