/*
 * Checks a fuel pump with two nozzles, where fuel flows only if a nozzle is taken down and the
 * pump is switched on. The constructor adds all the parts and enters the room again, so Pump,
 * Yellow and Blue look their item up at each use. Hold takes a nozzle and Release lets it go, each
 * with its own finger, while Press works the buttons and Lit, Counter and Flows read the result
 * from the models.
 */
namespace Brambletown.Game.Tests;

public sealed class FuelPumpTests : IDisposable
{
    readonly TestPlace place = new();

    public FuelPumpTests()
    {
        var ids = new[] { "powerstationpump", "powerstationnozzlepost", "powerstationnozzleperch", "powerstationnozzle", "powerstationnozzlered" };
        foreach (var (i, id) in ids.Index()) place.Add(id, x: 4 + 2.5f * i, y: i is 1 or 2 ? 2 : 1);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
    }

    GasStationItem Pump => (GasStationItem)place.Scene.GetItemById("powerstationpump")!;

    /// <summary>
    /// Yellow belongs to Btn1 and Num1, Blue to Btn2 and Num2.
    /// </summary>
    BaseItem Yellow => place.Scene.GetItemById("powerstationnozzlered")!;
    BaseItem Blue => place.Scene.GetItemById("powerstationnozzle")!;

    public void Dispose() => place.Dispose();

    [Fact]
    public void Fuel_is_counted_from_the_start_until_the_last_nozzle_is_hung_up()
    {
        place.Hold(Yellow, 8, 7);
        // A nozzle in the hand isn't enough: nothing flows before the start button is pressed.
        Assert.Equal((false, false), (Flows(Yellow), Lit("Btn1")));
        Press("BtnStart");
        Assert.Equal((true, true, false), (Flows(Yellow), Lit("Btn1"), Lit("Btn2")));
        place.Run(seconds: 1);
        Assert.InRange(Counter(1), 45, 60);

        place.Hold(Blue, 12, 7, finger: 1);
        place.Run(seconds: 1);
        var yellow = Counter(1);
        place.Release();
        place.Run(seconds: 1);
        // Hanging up Yellow stops its own counter only; the pump stays open as long as Blue is in
        // use.
        Assert.Equal((false, true, yellow), (Lit("Btn1"), Pump.isOPen, Counter(1)));
        Assert.InRange(Counter(2), 100, 150);
        place.Release(finger: 1);
        place.Run(seconds: 1);
        // The last nozzle switches the pump off, so taking one again gives no fuel without a new
        // start.
        Assert.Equal((false, false), (Pump.isOPen, Lit("BtnStart")));
        place.Hold(Yellow, 8, 7);
        Assert.False(Flows(Yellow));
    }

    [Fact]
    public void Switched_off_and_on_again_it_counts_on()
    {
        Press("BtnStart");
        place.Hold(Blue, 12, 7);
        place.Run(seconds: 1);
        Press("BtnStart");
        var count = Counter(2);
        // Switching off stops the flow but leaves the lamp of the held nozzle lit.
        Assert.Equal((false, true), (Flows(Blue), Lit("Btn2")));
        place.Run(seconds: 1);
        Assert.Equal(count, Counter(2));
        Press("BtnStart");
        place.Run(seconds: 1);
        // The counter goes on from where it stood, by 45 to 60 a second, and doesn't begin at
        // nothing.
        Assert.InRange(Counter(2), count + 45, count + 60);
    }

    [Fact]
    public void A_fuel_button_is_only_a_light()
    {
        Press("Btn2");
        Assert.Equal((true, false), (Lit("Btn2"), Pump.isOPen));
        Press("Btn2");
        Assert.Equal((false, 2), (Lit("Btn2"), place.TimesHeard("sound_btn_1")));
    }

    /// <summary>
    /// Finger 2 presses the buttons, since fingers 0 and 1 may be holding the nozzles.
    /// </summary>
    void Press(string button) => place.Tap(Pump.model!.Find($"Front/{button}")!, finger: 2);

    bool Lit(string button) => Pump.model!.Find($"Front/{button}/Mask")!.Active;

    int Counter(int fuel) => int.Parse(TestPlace.ReadDigits(Pump.model!.Find($"Front/Num{fuel}")!), System.Globalization.CultureInfo.InvariantCulture);

    static bool Flows(BaseItem nozzle) => nozzle.model!.Find("DragModel")!.Active;
}
