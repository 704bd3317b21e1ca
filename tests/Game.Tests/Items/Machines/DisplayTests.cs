/*
 * Checks the items that show numbers, pictures or lines: counters, a calculator, scoreboards and
 * boards of departures. A test usually adds an item by its id, taps it, reads the model through
 * Shown, and looks again after ComeBack to see what was kept. Items are fetched by id at each use,
 * so a look after ComeBack finds the one that is then in the scene. Parameters, state and
 * behaviour are set before Add, because the item starts from them. Several values are random, so
 * those tests check ranges, lengths and differences.
 */
namespace Brambletown.Game.Tests;

public sealed class DisplayTests : MakerTests
{
    const string Rabbit = "rollercoasterspeed", Bear = "schoolcalculator", Letter = "postofficecounting";
    const string Frog = "stadiumscorefrog", Best = "bowlingbest", Departures = "railwaystationboard";

    /// <summary>
    /// Trim takes away the blank places before a number, so the length of the text is the number of
    /// digits shown.
    /// </summary>
    string Shown(string id, string places = "Num") => TestPlace.ReadDigits(Item(id).model!.Find(places)!).Trim();

    [Fact]
    public void The_rabbit_counts_up_to_999_and_goes_on_where_it_was()
    {
        place.Add(Rabbit, x: 5);
        Tap(Rabbit, thenWait: 0);
        var before = int.Parse(Shown(Rabbit));
        place.Run(60);
        // The number goes up by one for each of the 60 steps.
        Assert.Equal(before + 60, int.Parse(Shown(Rabbit)));

        ComeBack();
        // Coming back takes some steps itself, in which the rabbit is already counting again,
        // hence the margin of ten.
        Assert.InRange(int.Parse(Shown(Rabbit)), before + 60, before + 70);
        Assert.True(((SpeedCounterItem)Item(Rabbit)).isPlay);
        place.Run(1000);
        // At 999 it stops by itself, so the next tap starts a new count and the one after stops
        // it.
        Assert.Equal(("999", false), (Shown(Rabbit), ((SpeedCounterItem)Item(Rabbit)).isPlay));
        Tap(Rabbit, thenWait: 0.5f);
        Tap(Rabbit, thenWait: 0);
        var stopped = Shown(Rabbit);
        place.Run(1f);
        Assert.Equal(stopped, Shown(Rabbit));
        // Standing at something other than 999 proves that the count really began afresh.
        Assert.NotEqual("999", stopped);
    }

    [Fact]
    public void The_calculator_has_short_and_long_results_and_keeps_the_last()
    {
        place.Add(Bear, x: 5);
        Assert.Equal("0", Shown(Bear));
        var lengths = new HashSet<int>();
        for (var i = 0; i < 60; i++)
        {
            Tap(Bear, thenWait: 0.1f);
            lengths.Add(Shown(Bear).Length);
        }
        // Sixty results are enough to meet each length. The comparison also fails if a result is
        // longer than seven places or empty.
        Assert.Equal(Enumerable.Range(1, 7), lengths.Order());
        var last = Shown(Bear);
        ComeBack();
        Assert.Equal(last, Shown(Bear));
    }

    [Fact]
    public void The_letter_thinks_of_another_number_every_two_seconds()
    {
        place.Add(Letter, x: 5);
        var first = Shown(Letter);
        // The two looks, at 1.8 s and 2.2 s, lie on either side of the two-second change.
        place.Run(1.8f);
        Assert.Equal(first, Shown(Letter));
        place.Run(0.4f);
        Assert.NotEqual(first, Shown(Letter));
        Assert.Equal(5, Shown(Letter).Length);
    }

    [Fact]
    public void A_single_digit_goes_round()
    {
        place.Scene.SetBehaviour<SingleNumItem>("bankqueuesign");
        // 12 is no single digit, so the sign begins at 00 and doesn't carry the saved value on.
        SceneModel.Instance.GetItemData("bankqueuesign")!.state = 12;
        place.Add("bankqueuesign", x: 5);
        Assert.Equal("00", Shown("bankqueuesign"));
        for (var i = 0; i < 9; i++) Tap("bankqueuesign", thenWait: 0.1f);
        Assert.Equal("09", Shown("bankqueuesign"));
        Tap("bankqueuesign");
        Assert.Equal("00", Shown("bankqueuesign"));
    }

    [Fact]
    public void The_frog_counts_for_both_sides_until_the_next_game()
    {
        place.Add(Frog, x: 5);
        // Num0 is the number of the game and begins at 1; the other two are the scores of the
        // sides.
        foreach (var part in new[] { "Num1", "Num2", "Num2" }) Tap(Frog, part);
        Assert.Equal(("1", "01", "02"), Scores());
        ComeBack();
        Assert.Equal(("1", "01", "02"), Scores());
        Tap(Frog, "Num0");
        // Tapping the game number goes on to the next game and clears both scores.
        Assert.Equal(("2", "00", "00"), Scores());

        var frog = (ScoreIndicatorItem)Item(Frog);
        frog.SetNum0(8);
        frog.SetNum1(99);
        Tap(Frog, "Num1");
        // A score can't go past 99: one more point ends the game instead, so 8 becomes 9 and both
        // scores are cleared.
        Assert.Equal(("9", "00", "00"), Scores());
        Tap(Frog, "Num0");
        // After game 9 comes game 1, not 0.
        Assert.Equal(("1", "00", "00"), Scores());

        (string Game, string Left, string Right) Scores() => (Shown(Frog, "Num0"), Shown(Frog, "Num1"), Shown(Frog, "Num2"));
    }

    [Fact]
    public void Without_its_parameter_the_frog_hides_the_nought_before_a_score()
    {
        // Emptying the parameter is what turns 07 into 7; a score of 10 looks the same either way.
        SceneModel.Instance.GetItemData(Frog)!.scriptParams = "";
        var frog = place.Add<ScoreIndicatorItem>(Frog, x: 5);
        frog.SetNum1(7);
        frog.SetNum2(10);
        Assert.Equal(("7", "10"), (Shown(Frog, "Num1"), Shown(Frog, "Num2")));
    }

    [Fact]
    public void The_best_scores_climb_also_while_nobody_sees_them()
    {
        place.Add(Best, x: 5);
        Assert.False(Item(Best).model!.Find("Panel")!.Active);
        var firsts = new HashSet<string>();
        for (var i = 0; i < 12; i++)
        {
            // Just over five seconds, so that each look falls right after a change of the first
            // number. Twelve of them make 60.12 s.
            place.Run(5.01f);
            firsts.Add(Shown(Best, "Panel/Num1"));
        }
        // The first number is allowed to repeat once in the twelve looks.
        Assert.InRange(firsts.Count, 11, 12);
        Assert.Equal(("030", "030", "045"), (Shown(Best, "Panel/Num2"), Shown(Best, "Panel/Num3"), Shown(Best, "Panel/Num4")));
        place.Run(13 * 30f);
        // Num2 gains 5 every 30 s: 13 × 5 = 65 on top of 030 makes 095. The next step would be
        // 100, but it drops back to 025.
        Assert.Equal("095", Shown(Best, "Panel/Num2"));
        place.Run(30f);
        Assert.Equal("025", Shown(Best, "Panel/Num2"));

        Tap(Best);
        ComeBack();
        Assert.True(Item(Best).model!.Find("Panel")!.IsShown);
        // The open panel is kept, but the score is not: it begins at 020 again.
        Assert.Equal("020", Shown(Best, "Panel/Num2"));
    }

    [Fact]
    public void The_trains_change_in_a_wave_from_above_and_none_is_lost()
    {
        // Without this key the board rests until it is tapped, which the test needs to compare two
        // still pictures of it.
        SceneModel.Instance.GetItemData(Departures)!.parmsKey = null;
        place.Add(Departures, x: 5, y: 4);
        var board = (BlinkingTextDisplayerItem)Item(Departures);
        place.Run(1f);
        Assert.False(board.isAnimating);
        var (trains, targets, times) = (Pictures("0"), Pictures("1"), Times());

        Tap(Departures, thenWait: 0.5f);
        // Half a second after the tap the top row has changed and the bottom one has not, which
        // shows the wave.
        Assert.NotEqual(times[0], Times()[0]);
        Assert.Equal(times[3], Times()[3]);
        // While it still flips, a tap is in vain.
        Tap(Departures, thenWait: 1.4f);
        Assert.False(board.isAnimating);
        // One sound for two taps: the second came during the flip and was ignored. Had it counted,
        // the board would still be moving.
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
        Assert.All(Rows().SelectMany(row => row.Children), tile => Assert.Equal(0, tile.LocalAngles.X));

        Tap(Departures, thenWait: 2);
        // Sorted, the pictures are the same as before, so trains and targets have only changed
        // rows. Unsorted they must differ, though one of the two columns may happen to stay as it
        // was.
        Assert.Equal(trains.Order(), Pictures("0").Order());
        Assert.Equal(targets.Order(), Pictures("1").Order());
        Assert.NotEqual((string.Concat(trains), string.Concat(targets)), (string.Concat(Pictures("0")), string.Concat(Pictures("1"))));
        // A time is four digits without a colon: 2359 passes, while 2360 fails on its last two.
        Assert.All(Times(), static time => Assert.True(int.Parse(time) < 2400 && int.Parse(time[2..]) < 60));

        IEnumerable<Node> Rows() => Enumerable.Range(1, 4).Select(row => board.model!.Find($"Row{row}")!);
        string[] Pictures(string tile) => [.. Rows().Select(row => row.Find(tile)!.GetComponent<SpriteRenderer>()!.Sprite!.Name)];
        string[] Times() => [.. Rows().Select(row => TestPlace.ReadDigits(row.Find("Num0")!))];
    }

    /// <summary>
    /// The parameter sets the number of digits: 3 gives numbers from 100 on, and an empty one gives
    /// four digits.
    /// </summary>
    [Theory]
    [InlineData("3", 100, 998)]
    [InlineData("", 4567, 9998)]
    public void A_board_that_is_no_clock_shows_numbers_and_may_play_by_itself(string digits, int least, int most)
    {
        SceneModel.Instance.GetItemData(Departures)!.scriptParams = digits;
        place.Add(Departures, x: 5, y: 4);
        place.Run(1);
        Assert.True(((BlinkingTextDisplayerItem)Item(Departures)).isAnimating);
        for (var row = 1; row <= 4; row++) Assert.InRange(int.Parse(Shown(Departures, $"Row{row}/Num0")), least, most);
    }

    [Fact]
    public void The_bus_stop_never_shows_a_line_twice()
    {
        place.Add("busstationstop", x: 5);
        for (var i = 0; i < 30; i++)
        {
            // Six numbers on three lines: at = 3 becomes Line2 and Num2, since 3 / 2 + 1 = 2 and 3
            // % 2 + 1 = 2.
            var lines = Enumerable.Range(0, 6).Select(at => int.Parse(Shown("busstationstop", $"Line{at / 2 + 1}/Num{at % 2 + 1}"))).ToArray();
            Assert.Equal(6, lines.Distinct().Count());
            Assert.All(lines, static line => Assert.InRange(line, 1, 99));
            Assert.InRange(int.Parse(Shown("busstationstop", "Line1/Time/Num1")), 0, 11);
            Assert.InRange(int.Parse(Shown("busstationstop", "Line2/Time/Num2")), 0, 59);
            Assert.Single(Item("busstationstop").model!.Find("Line1/Icon")!.Children, static icon => icon.Active);
            Tap("busstationstop", thenWait: 0.1f);
        }
    }

    [Fact]
    public void Two_boards_show_the_same_lines_and_keep_them()
    {
        const string First = "busstationlines", Second = "busstationlinesb";
        // The last part of the parameter is the id of the second board, which ties the two
        // together.
        SceneModel.Instance.GetItemData(First)!.scriptParams = "A,0,2,1|0|0|1," + Second;
        place.Add(First, x: 4);
        place.Add(Second, x: 12);
        ComeBack();
        // First the active part of each Time node, then for each line its height in thousandths
        // and its state: 795/2 is Line1 at 0.795 in state 2.
        Assert.Equal("PM PM PM PM 795/2 475/1 1411/1 1103/2", Look(First));
        Assert.Equal(Look(First), Look(Second));

        Tap(First);
        // Line1 climbs a place with each tap, from 795 to 1103 to 1411. The second tap is on the
        // other board, yet the first one moves as well.
        Assert.StartsWith("AM AM AM AM 1103/", Look(First));
        Tap(Second);
        Assert.StartsWith("AM AM AM PM 1411/", Look(First));
        Assert.Equal(Look(First), Look(Second));
        var last = Look(First);
        ComeBack();
        Assert.Equal((last, last), (Look(First), Look(Second)));

        string Look(string id)
        {
            var model = Item(id).model!;
            return string.Join(' ', model.Find("Time")!.Children.Select(Seen).Concat(Enumerable.Range(1, 4)
                .Select(line => model.Find($"Line{line}")!)
                .Select(line => $"{MathF.Round(line.LocalPosition.Y * 1000)}/{Seen(line.Find("State")!)}")));
        }

        // Single throws unless exactly one child is active, so a node with two looks at once, or
        // none, fails the test.
        static string Seen(Node looks) => looks.Children.Single(static look => look.Active).Name;
    }
}
