/*
 * These tests drive a placed cauldron through the taps on its two knobs and read the number back
 * from its digits. Turn is the shared step, which taps a knob, lets its turn finish and returns
 * the reading.
 */
namespace Brambletown.Game.Tests;

public sealed class ClickNumChangerCTests : IDisposable
{
    readonly TestPlace place = new();

    public ClickNumChangerCTests() => place.Add("cauldron", x: 5);

    public void Dispose() => place.Dispose();

    Node Model => place.Scene.GetItemById("cauldron")!.model!;

    string Shown => TestPlace.ReadDigits(Model.Find("Num")!);

    string Turn(string knob)
    {
        place.Tap(Model.Find(knob)!);
        // The 0.6 seconds outlast the knob's turn, during which the next tap would be lost.
        place.Run(seconds: 0.6f);
        return Shown;
    }

    [Fact]
    public void The_knobs_step_by_ten_and_stop_at_both_ends()
    {
        Assert.Equal("40", Shown);
        Assert.Equal("50 60 70 80 90 99 99", string.Join(' ', Enumerable.Repeat("AddBtn", 7).Select(Turn)));
        // From 99 the steps keep the nine until 39, and the next, which would give 29, stops at
        // 30.
        Assert.Equal("89 79 69 59 49 39 30 30", string.Join(' ', Enumerable.Repeat("SubBtn", 8).Select(Turn)));
    }

    [Fact]
    public void While_a_knob_makes_its_quarter_turn_no_tap_counts()
    {
        // No time runs before Turn taps the other knob, so only this tap counts and 40 becomes 50.
        place.Tap(Model.Find("AddBtn")!);
        Assert.Equal("50", Turn("SubBtn"));
        Assert.Equal((270, 0), (Model.Find("AddBtn/Pivot")!.LocalRotation, Model.Find("SubBtn/Pivot")!.LocalRotation));
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void It_comes_back_with_its_number()
    {
        Turn("SubBtn");
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("30", Shown);
    }
}
