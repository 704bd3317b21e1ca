/*
 * Drives the card readers and the station gate through a TestPlace, the way a player would. Each
 * test adds its items, taps or drags with Tap, Hold and Move, lets simulated time pass with Run,
 * and then looks at model nodes and at how often a sound was heard. Times matter throughout, since
 * the reactions are checked both while they last and after they end. xUnit builds a new instance
 * for each case, so every case has a place of its own, which Dispose closes.
 */
namespace Brambletown.Game.Tests;

public sealed class CardReaderTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_card_counts_the_price_down_to_nothing()
    {
        var terminal = place.Add<POSItem>("supermarketcardreader", x: 6);
        place.Tap(terminal);
        var price = terminal.num;
        Assert.InRange(price, 1, 999);
        var card = place.Add("supermarketcard", x: 12);
        place.Hold(card, 9, 6);
        place.Move(new Vector2(6, 1.6f));
        Until(() => place.TimesHeard("sound_pos") == 1);
        place.Run(seconds: 0.2f);
        // The sound comes before the countdown: 0.2 s after it the full price still stands.
        Assert.Equal(price, terminal.num);
        place.Run(seconds: 0.55f);
        // By now 0.75 s have passed since the sound and about half is left: a price of 100 must
        // lie between 39 and 60.
        Assert.InRange(terminal.num, price * 0.4f - 1, price * 0.6f);

        // Swiped again, it goes on as before.
        terminal.SwipingCard();
        // A swipe during the countdown must not restart it. The number reaches nothing 1.3 s after
        // the first swipe, and the sound is still counted once.
        place.Run(seconds: 0.55f);
        Assert.Equal((0, 1), (terminal.num, place.TimesHeard("sound_pos")));
        Assert.Equal("000", TestPlace.ReadDigits(terminal.model!.Find("Num")!));
    }

    [Fact]
    public void A_bus_card_lights_the_reader_for_a_moment()
    {
        var reader = place.Add("busstationcardreader", x: 6);
        var light = reader.model!.Find("Show")!;
        place.Tap(reader);
        // A bare tap does nothing, so the light and the ding below can only come from the card.
        Assert.Equal((false, 0), (light.Active, place.TimesHeard("sound_elevator_ding")));
        place.Hold(place.Add("busstationcard", x: 12), 9, 6);
        place.Move(new Vector2(6, 2));
        Until(() => light.Active);
        Assert.Equal(1, place.TimesHeard("sound_elevator_ding"));
        place.Run(seconds: 0.45f);
        Assert.False(light.Active);
    }

    [Theory]
    [InlineData("StateL", "AnimL")]
    [InlineData("StateR", "AnimR")]
    [InlineData("railwaystationgatereader", "AnimL")]
    [InlineData("railwaystationgatereaderright", "AnimR")]
    public void One_passage_of_the_gate_opens_for_three_seconds(string by, string moves)
    {
        var gate = place.Add("railwaystationgate", x: 6);
        foreach (var (id, x) in new[] { ("railwaystationgatereader", 4.5f), ("railwaystationgatereaderright", 7.5f) })
            gate.AttachItem(place.Add(id, x, y: 1.2f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, -1);
        if (by.StartsWith("State", StringComparison.Ordinal)) place.Tap(gate.model!.Find(by)!);
        else
        {
            // The ticket starts on its reader's own side, 1 for the one at 4.5 and 12 for the one
            // at 7.5, so that it doesn't cross the other reader on its way.
            var ticket = place.Add("railwaystationticket", x: moves == "AnimL" ? 1 : 12);
            place.Hold(ticket, place.Scene.GetItemById(by)!.GetPosition().X, 1.4f);
            Assert.Equal(1, place.TimesHeard("sound_di"));
        }
        place.Run(seconds: 0.5f);
        var wings = gate.model!.Find(moves)!.GetComponent<FrameAnimation>()!;
        Assert.Equal((true, 5), (wings.Node.Active, wings.curFrame));
        var other = gate.model.Find(moves == "AnimL" ? "AnimR" : "AnimL")!;
        // While one pair of wings is open, a second finger taps the opposite side, whose wings
        // must stay hidden.
        place.Tap(gate.model.Find(moves == "AnimL" ? "StateR" : "StateL")!, finger: 1);
        Assert.False(other.Active);
        place.Run(seconds: 3);
        Assert.Equal((0, 1), (wings.curFrame, place.TimesHeard("sound_railwaystation_flap_2")));
    }

    /// <summary>
    /// Steps one frame at a time, 60 at most, and stops at the first frame where the condition
    /// holds, so later waits are measured from that moment. If it still doesn't hold, the test
    /// fails here.
    /// </summary>
    void Until(Func<bool> isSo)
    {
        for (var i = 0; i < 60 && !isSo(); i++) place.Run(frames: 1);
        Assert.True(isSo());
    }
}
