/*
 * A tap on the timer starts a countdown, and these tests compare its four digits with the
 * simulated seconds that have passed. TapAndWait reads them after a tap and a wait.
 */
namespace Brambletown.Game.Tests;

public sealed class ClickNumChangerDTests : IDisposable
{
    readonly TestPlace place = new();

    public ClickNumChangerDTests() => place.Add("magicshopeggtimer", x: 5);

    public void Dispose() => place.Dispose();

    Node Model => place.Scene.GetItemById("magicshopeggtimer")!.model!;

    string Shown => TestPlace.ReadDigits(Model.Find("Num")!);

    string TapAndWait(float seconds)
    {
        place.Tap(Model.Find("Btn")!);
        place.Run(seconds: seconds);
        return Shown;
    }

    [Fact]
    public void It_counts_down_to_nought_and_stays_there()
    {
        Assert.Equal("0000", Shown);
        // The first length is 10 seconds, so 6.5 are left after 3.5 and the display drops the
        // fraction.
        Assert.Equal("0006", TapAndWait(3.5f));
        place.Run(seconds: 8f);
        Assert.Equal("0000", Shown);
    }

    [Fact]
    public void A_tap_ends_the_running_count_and_takes_the_next_length()
    {
        // The fourth tap stops at nought instead of starting a count, and the fifth begins again
        // with the first length.
        Assert.Equal("0009 0029 0204 0000 0009", string.Join(' ', Enumerable.Repeat(0.6f, 5).Select(TapAndWait)));
        Assert.Equal(5, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void It_comes_back_at_the_top_of_its_length_and_runs()
    {
        TapAndWait(1);
        // The second tap starts 30 seconds, of which 19.5 are left. Coming back starts the 30
        // anew, so 1.5 seconds later it shows 28 and not 18.
        Assert.Equal("0019", TapAndWait(10.5f));
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1.5f);
        Assert.Equal("0028", Shown);
    }
}
