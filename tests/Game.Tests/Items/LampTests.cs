/*
 * Checks that a lamp's switch, its picture and the light of the whole room agree. The light is
 * read from the one LightManager, to which the lamps in the room add their share on top of the
 * room's 0.5. Taps, power, layers and coming back to the room change that sum, and each test
 * compares it with what the lamp shows.
 */
namespace Brambletown.Game.Tests;

/// <summary>The bare room has half of its light by itself.</summary>
public sealed class LampTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Rounded, because sums of floats such as 0.5 + 0.3 need not hit the expected number exactly.
    /// </summary>
    static float Brightness => MathF.Round(LightManager.Instance.sceneLightVal, 4);

    [Fact]
    public void A_tap_switches_it_on_and_off_and_the_place_with_it()
    {
        var lamp = place.Add<LampItem>("nightlamp", x: 3);
        place.Add("burninglamp", x: 6);
        // The burning lamp gives 0.3 to the room's 0.5. The night lamp is still off and adds its
        // 0.2 with the tap, which makes 1.
        Assert.Equal(0.8f, Brightness);
        AssertShown(lamp, isLit: false);

        place.Tap(lamp);
        Assert.Equal(1, Brightness);
        AssertShown(lamp, isLit: true);
        place.Tap(lamp);
        Assert.Equal(0.8f, Brightness);
        Assert.Equal((1, 1), (place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_lamp_open_close")));
    }

    [Fact]
    public void It_comes_back_as_it_was_left_whatever_its_row_says()
    {
        place.Tap(place.Add("nightlamp", x: 3));
        place.Tap(place.Add("burninglamp", x: 6));
        place.Enter(TestPlace.BareRoom);
        // The taps turned both lamps round, so only the night lamp counts now: 0.5 + 0.2.
        Assert.Equal(0.7f, Brightness);
        AssertShown(place.Scene.GetItemById("nightlamp")!, isLit: true);
        AssertShown(place.Scene.GetItemById("burninglamp")!, isLit: false);
    }

    [Fact]
    public void Without_power_it_is_dark_and_remembers_its_switch()
    {
        var lamp = place.Add<LampItem>("nightlamp", x: 3);
        lamp.HadEletric(false);
        place.Tap(lamp);
        // The tap still turns the switch while there is no power, but the room stays at its own
        // 0.5 until the power is back.
        Assert.Equal((LampItem.State.Open, 0.5f), (lamp.state, Brightness));
        lamp.HadEletric(true);
        Assert.Equal(0.7f, Brightness);
        lamp.HadEletric(false);
        AssertShown(lamp, isLit: false);
    }

    [Fact]
    public void It_takes_its_light_along_when_it_goes()
    {
        var lamp = place.Add("burninglamp", x: 3);
        Assert.Equal(0.5f, lamp.model!.LocalPosition.Y);
        var lit = Brightness;
        // Somebody may have it in their hand.
        lamp.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // In the storage layer the lamp no longer counts for the room, though it was not switched
        // off.
        Assert.Equal(0.5f, Brightness);
        lamp.SetLayer(GameConst.LAYER_SCENE, TestPlace.BareRoom);
        Assert.Equal(lit, Brightness);
        lamp.RemoveSelf();
        Assert.Equal(0.5f, Brightness);
    }

    [Fact]
    public void With_a_row_that_makes_no_sense_it_burns_for_itself()
    {
        var lamp = place.Add("brokenlamp", x: 3);
        Assert.Contains(place.Logged, line => line.Message.Contains("brokenlamp"));
        place.Tap(lamp);
        AssertShown(lamp, isLit: true);
        // The lamp shows its own light after the tap, but with its row unusable it adds nothing to
        // the room.
        Assert.Equal(0.5f, Brightness);
    }

    /// <summary>
    /// Light and Hide are two children of the model that take turns, so both are compared: a lamp
    /// showing both or neither fails too.
    /// </summary>
    static void AssertShown(BaseItem lamp, bool isLit) =>
        Assert.Equal((isLit, !isLit), (lamp.model!.Find("Light")!.Active, lamp.model.Find("Hide")!.Active));
}
