/*
 * Plays a toy safe that opens on the digits 123, through taps on its buttons and reads of its
 * lamps. Each test puts its safe into a shared field before it types or reads, and fetches it
 * again after a reload. Time passes only where a test runs the place, so presses in one Type call
 * can fall within a single animation.
 */
namespace Brambletown.Game.Tests;

public sealed class CodeLockTests : ContainerPlay
{
    ContainerIItem safe = null!;

    /// <summary>A letter for each lamp: green, red or dark.</summary>
    string Lamps => string.Concat(safe.model!.Find("Front/Lamp")!.Children.Select(lamp => !lamp.Active ? '-' : lamp.Find("Red")!.Active ? 'r' : 'g'));

    /// <summary>
    /// Names come in child order, not in the order of pressing.
    /// </summary>
    string LitButtons => string.Concat(safe.model!.Find("Front/Btns")!.Children.Where(btn => btn.Find("Light")!.Active).Select(btn => btn.Name));

    void Type(string digits)
    {
        foreach (var digit in digits) Place.Tap(safe.model!.Find("Front/Btns/" + digit)!);
    }

    [Theory]
    [InlineData("111")]
    [InlineData("321")]
    [InlineData("124")]
    public void A_wrong_code_shows_red_and_takes_no_press_until_a_new_one_can_begin(string code)
    {
        safe = Place.Add<ContainerIItem>("toysafe", x: 6, y: 3);
        Type(code[..2]);
        Assert.Equal("gg-", Lamps);
        // The last "1" is a fourth press during the red: three sounds for four presses show it was
        // dropped.
        Type(code[2..] + "1");
        Assert.Equal(("rrr", 1, 3), (Lamps, Place.TimesHeard("sound_error"), Place.TimesHeard("sound_btn_1")));
        Place.Run(0.6f);
        Assert.Equal(("---", "", true), (Lamps, LitButtons, safe.IsClose()));
        Type("123");
        Place.Run(DoorTime);
        Assert.False(safe.IsClose());
    }

    [Fact]
    public void Presses_while_it_opens_count_for_nothing_and_a_tap_shuts_it_and_puts_its_lights_out()
    {
        safe = Place.Add<ContainerIItem>("toysafe", x: 6, y: 3);
        Place.Tap(new Vector2(6, 3.6f));
        Assert.False(safe.IsPlayAnim());
        // 123 starts the opening; both 4s come too late to light a button.
        Type("12344");
        Place.Run(DoorTime);
        Assert.Equal(("ggg", "123"), (Lamps, LitButtons));

        Reload();
        safe = Get<ContainerIItem>("toysafe");
        Assert.Equal(("ggg", "123", false), (Lamps, LitButtons, safe.IsClose()));
        Work(safe);
        Assert.Equal(("---", "", true), (Lamps, LitButtons, safe.IsClose()));
    }

    [Fact]
    public void With_three_buttons_and_no_animation_it_opens_and_stays_open()
    {
        safe = Place.Add<ContainerIItem>("plainsafe", x: 6, y: 3);
        Type("123");
        Assert.False(safe.IsClose());
    }
}
