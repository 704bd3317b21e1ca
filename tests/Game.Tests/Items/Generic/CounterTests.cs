/*
 * Items that show a number are set up here alone or wired to others, then tapped and read through
 * their digits. The tests follow a number along three ways: from a tap, from another item's report
 * and from the saved state. ComeBack reloads the place in between, so a reading after it shows
 * what was saved or worked out again.
 */
namespace Brambletown.Game.Tests;

public sealed class CounterTests : LinkedThingTests
{
    const string Sign = "shoeshopsocksign", Dial = "fountainspoutdial", Fish = "fountainspoutfish", Ball = "magicshopcrystalball", Phone = "museumtelephone";

    string Shown(string id) => TestPlace.ReadDigits(Item(id).model!.Find("Num")!);

    string[] TapAndRead(string id, int times) =>
    [
        .. Enumerable.Range(0, times).Select(_ =>
        {
            Tap(id);
            return Shown(id);
        }),
    ];

    [Fact]
    public void The_sign_counts_the_socks_that_are_left_in_the_box()
    {
        Furnish(Sign, "shoeshopsockbox");
        for (var left = 8; left > 0; left--)
        {
            Assert.Equal($"{left}", Shown(Sign));
            // Single also checks that the box offers just one sock at a time. The changing x, from
            // 15 down to 8, gives each sock a spot of its own.
            Place.Drop(Item("shoeshopsockbox").childItems.Single(), 7 + left, 1);
            // Coming back halfway proves that the count of socks already taken survives, as the
            // next round expects 4.
            if (left == 5) ComeBack();
        }
        Assert.Equal("0", Shown(Sign));
    }

    [Fact]
    public void A_report_changes_only_what_is_shown_and_taps_go_round_the_values()
    {
        Wire(Sign, "3,5,8");
        ((ICallBackAction)Item(Sign)).OnCallBack(Item(Sign), 127);
        ((ICallBackAction)Item(Sign)).OnCallBack(Item(Sign), true);
        Assert.Equal("7", Shown(Sign));
        // The report of 127 has not moved the place in the list: the first tap goes from 3 to 5,
        // not on from the 7 shown.
        Assert.Equal(["5", "8", "3", "5"], TapAndRead(Sign, 4));
        ComeBack();
        Assert.Equal("5", Shown(Sign));
    }

    [Fact]
    public void A_mirrored_sign_can_still_be_read()
    {
        var sign = Place.Add(Sign, x: 5);
        sign.ResetLocalScale(-1, 1);
        // The model is flipped as well as the item, and the two factors of -1 cancel out, so the
        // digits are not drawn backwards.
        Assert.Equal((-1, 1), (sign.Node.Scale.X, sign.model!.Scale.X));
    }

    [Theory]
    [InlineData(Sign)]
    [InlineData(Dial)]
    public void Without_values_it_is_logged_and_shows_nought(string id)
    {
        Wire(id, "");
        Assert.Equal(["0"], TapAndRead(id, 1));
        Assert.Contains(Place.Logged, line => line.Message.StartsWith(id + "配置错误1", StringComparison.Ordinal));
    }

    [Fact]
    public void The_dial_turns_the_spout_up_and_sets_it_at_every_visit()
    {
        Furnish(Dial, Fish);
        Assert.Equal(["2", "3", "1", "2"], TapAndRead(Dial, 4));
        // The fish counts its rates from 0, so the dial's 2 is state 1.
        Assert.Equal(1, StateOf(Fish));
        // The tap moves the fish off the dial's value, so only the dial can have set it back to 1
        // after the return.
        Tap(Fish);
        ComeBack();
        Assert.Equal(("2", 1), (Shown(Dial), StateOf(Fish)));
    }

    [Theory]
    [InlineData(9, "3", 2)]
    [InlineData(10, "1", 0)]
    public void A_remote_button_stops_at_the_end_of_the_dial(int kind, string shown, int rate)
    {
        // Kind 9 turns the dial up and kind 10 down. From 2, the first press reaches the end and
        // the second stays there, though it still clicks.
        Wire("museumredbutton", $"{kind},{Dial}", Dial, Fish);
        Tap(Dial);
        Tap("museumredbutton");
        Tap("museumredbutton");
        Assert.Equal((shown, rate, 3), (Shown(Dial), StateOf(Fish), Clicks));
    }

    [Fact]
    public void The_crystal_ball_keeps_its_lucky_number()
    {
        Furnish(Ball);
        Assert.Equal("00", Shown(Ball));
        var numbers = TapAndRead(Ball, 20);
        Assert.DoesNotContain("00", numbers);
        // Numbers may repeat among the twenty, so more than five different ones are enough.
        Assert.True(numbers.Distinct().Count() > 5);
        ComeBack();
        Assert.Equal(numbers[^1], Shown(Ball));
    }

    [Fact]
    public void The_telephone_dials_until_it_is_full_and_its_receiver_only_rings()
    {
        Furnish(Phone);
        Assert.Equal("     ", Shown(Phone));
        var dialled = TapAndRead(Phone, 5);
        // Each reading must be the beginning of the last one, filled up with blanks: if the fifth
        // is 40718, the second is "40" and three blanks.
        Assert.Equal(Enumerable.Range(1, 5).Select(count => dialled[^1][..count].PadRight(5)), dialled);
        Place.Tap(Item(Phone).model!.Find("Ring")!);
        Place.Run(0.3f);
        Assert.Equal((dialled[^1], 1, 5), (Shown(Phone), Place.TimesHeard("sound_museum_telephone"), Place.TimesHeard("sound_museum_dial")));
        // The sixth tap on a full display clears it and adds no digit.
        Assert.Equal(["     "], TapAndRead(Phone, 1));
    }

    /// <summary>
    /// A saved 0 is a dialled nought and must not come back as the blank display of an unused
    /// telephone.
    /// </summary>
    [Theory]
    [InlineData(0, "0    ")]
    [InlineData(407, "407  ")]
    public void The_telephone_comes_back_with_its_number(int saved, string shown)
    {
        Place.Add(Phone, x: 5).archiveData.state = saved;
        ComeBack();
        Assert.Equal(shown, Shown(Phone));
    }
}
