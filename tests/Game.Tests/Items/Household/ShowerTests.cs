/*
 * Works showers, their handles, push switches, a mixer and a boiler, and checks water, sound and
 * the angles of the switches together. Things are set up by Furnish or Wire, tapped with a wait
 * after the tap, and brought back from a save by ComeBack. Items are named by id and looked up for
 * each check, so the same helpers work before and after a load. The waits matter: a tap that comes
 * while a part still turns is meant to be ignored.
 */
namespace Brambletown.Game.Tests;

public sealed class ShowerTests : LinkedThingTests
{
    const string Shower = "hotelshower", Handle = "hotelduckhandle", Push = "swimmingpoolshower", Mixer = "swimmingpoolmixer";

    /// <summary>
    /// A missing or a hidden emitter counts as giving nothing, so callers need no check of their
    /// own.
    /// </summary>
    static bool Gives(Node? emitter) => emitter is { IsShown: true } && emitter.GetComponent<ParticleEmitter>()!.IsPlaying;

    Node? Emitter(string id, string name) =>
        Item(id).Node.GetComponentsInTree<ParticleEmitter>().FirstOrDefault(emitter => emitter.Node.Name == name)?.Node;

    bool Rains(string id)
    {
        var rains = Gives(Emitter(id, "Rain"));
        // Each look at the rain also checks that the water loop plays exactly while it rains, so a
        // test of the water covers the sound too.
        Assert.Equal(rains ? "sound_water_2" : null, LoopOf(Item(id)));
        return rains;
    }

    /// <summary>
    /// Turns are brought into the range from -180 to 180 and rounded, so 270 reads as -90.
    /// </summary>
    int Angle(string id, string part) => (int)MathF.Round(MathF.IEEERemainder(Item(id).model!.Find(part)!.LocalRotation, 360));

    void Press(string id, string button, float thenWait = 0.6f)
    {
        Place.Tap(Item(id).model!.Find(button)!);
        Place.Run(thenWait);
    }

    [Theory]
    [InlineData("shower")]
    [InlineData(Shower)]
    public void A_shower_takes_no_tap_while_its_switch_turns_and_comes_back_running(string id)
    {
        Furnish(id);
        Tap(id, thenWait: 0.2f);
        // After 0.2 seconds the switch is on its way from 0 to 90, which makes the next tap one
        // that must not count. Had it counted, there would be two clicks or no water.
        Assert.InRange(Angle(id, "Switch"), 25, 55);
        Tap(id, thenWait: 0.6f);
        Assert.Equal((true, 90, 1), (Rains(id), Angle(id, "Switch"), Clicks));
        ComeBack();
        Assert.Equal((true, 90), (Rains(id), Angle(id, "Switch")));
        Tap(id, thenWait: 0.6f);
        Assert.Equal((false, 0), (Rains(id), Angle(id, "Switch")));
    }

    [Theory]
    [InlineData(Handle, Shower)]
    [InlineData(Shower, Handle)]
    public void The_shower_and_its_handle_stay_in_step_whichever_is_tapped(string first, string second)
    {
        Furnish(Shower, Handle);
        Tap(first, thenWait: 0.2f);
        // The second tap goes to the partner while the first is still turning. One click in all
        // shows that the pair shares the lock.
        Tap(second, thenWait: 1.1f);
        Assert.Equal((true, 90, 70, 1), (Rains(Shower), Angle(Shower, "Switch"), Angle(Handle, "Btn"), Clicks));
        ComeBack();
        Assert.Equal((true, 90, 70), (Rains(Shower), Angle(Shower, "Switch"), Angle(Handle, "Btn")));
        Tap(second, thenWait: 1.1f);
        Assert.Equal((false, 0, 0), (Rains(Shower), Angle(Shower, "Switch"), Angle(Handle, "Btn")));
        Assert.DoesNotContain(Place.Logged, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void The_shower_waits_for_its_slower_handle_unless_that_is_gone()
    {
        Furnish(Shower, Handle);
        Tap(Shower, thenWait: 0.6f);
        // After 0.6 seconds the shower alone would take a tap again, but its handle is still
        // turning and the water stays on. With the handle gone, the next tap works at once.
        Tap(Shower, thenWait: 0.05f);
        Assert.True(Rains(Shower));
        Item(Handle).RemoveSelf();
        Tap(Shower);
        Assert.False(Rains(Shower));
    }

    [Theory]
    [InlineData("")]
    [InlineData("nosuchshower")]
    public void A_push_switch_without_a_shower_runs_its_own_water_also_after_a_save(string partner)
    {
        Wire(Push, partner);
        Tap(Push, thenWait: 0.1f);
        // Only 0.1 seconds after the first tap, so it is ignored: the water runs and there is one
        // click.
        Tap(Push, thenWait: 0.5f);
        Assert.Equal((true, 1), (Rains(Push), Clicks));
        ComeBack();
        Assert.True(Rains(Push));
        Tap(Push);
        Assert.False(Rains(Push));
    }

    [Fact]
    public void A_push_switch_works_its_shower_and_leaves_it_as_it_was_at_loading()
    {
        Wire(Push, Shower, Shower);
        Tap(Push, thenWait: 0.5f);
        ComeBack();
        // The push switch gives no water of its own when it has a shower to work.
        Assert.Equal((true, false), (Rains(Shower), Rains(Push)));
        Tap(Push, thenWait: 0.5f);
        Assert.False(Rains(Shower));
        // The shower is now turned on directly, not by its switch. Loading must keep that and not
        // set the shower back to what the switch last did.
        Tap(Shower);
        ComeBack();
        Assert.True(Rains(Shower));
    }

    [Fact]
    public void The_mixer_steams_only_when_hot_and_either_handle_shuts_the_one_that_is_open()
    {
        (bool, bool, int, int) Look() => (Rains(Mixer), Gives(Emitter(Mixer, "Effects")), Angle(Mixer, "Hot"), Angle(Mixer, "Cold"));
        Furnish(Mixer);
        Press(Mixer, "BtnCold", thenWait: 0.2f);
        // Pressed 0.2 seconds after the cold one, while that still turns, so it has no effect:
        // cold stays open at -90.
        Press(Mixer, "BtnHot");
        Assert.Equal((true, false, 0, -90), Look());
        // With cold open, the hot button only shuts it. A further press is needed to open hot.
        Press(Mixer, "BtnHot");
        Assert.Equal((false, false, 0, 0), Look());
        Press(Mixer, "BtnHot");
        Assert.Equal((true, true, -90, 0), Look());
        ComeBack();
        // The saved state is 111 with the hot water running, and 110 once it has been shut.
        Assert.Equal(((true, true, -90, 0), 111), (Look(), StateOf(Mixer)));
        Press(Mixer, "BtnCold");
        ComeBack();
        Assert.Equal(((false, false, 0, 0), 110), (Look(), StateOf(Mixer)));
        Press(Mixer, "BtnCold");
        ComeBack();
        Assert.Equal((true, false, 0, -90), Look());
    }

    [Fact]
    public void The_boiler_goes_straight_from_hot_to_cold_and_only_its_switches_count()
    {
        const string Boiler = "swimmingpoolboiler";
        (bool, bool, bool, int, int) Look() => (Gives(Emitter(Boiler, "Bubbles")), LoopOf(Item(Boiler)) != null,
            Gives(Emitter(Boiler, "Smoke")), Angle(Boiler, "BtnHot"), Angle(Boiler, "BtnCold"));
        Furnish(Boiler);
        // A tap on the boiler as a whole must do nothing; only its two buttons work it.
        Tap(Boiler);
        Assert.Equal((false, false, false, 0, 0), Look());
        Press(Boiler, "BtnHot");
        Assert.Equal((true, true, true, 90, 0), Look());
        // Unlike the mixer, the other button changes over in one press: bubbles and sound go on
        // while the smoke stops.
        Press(Boiler, "BtnCold");
        Assert.Equal((true, true, false, 0, 90), Look());
        ComeBack();
        Assert.Equal((true, true, false, 0, 90), Look());
        Press(Boiler, "BtnCold");
        Assert.Equal((false, false, false, 0, 0), Look());
    }
}
