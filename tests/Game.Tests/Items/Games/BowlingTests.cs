/*
 * Plays the games of a bowling alley in a simulated room: lanes with scoreboard and ball rack,
 * darts, a boxing machine, a punch ball and billiards. The lane tests share Alley, which builds
 * the room, and Bowl, which drops a ball at a spot where the pins fall predictably; Row and
 * Standing then read the result from the models. Time moves only through Run, so the seconds given
 * there decide whether a ball is still rolling, in the pit or back in the rack. Several tests
 * enter the room again in the middle to check what was saved.
 */
namespace Brambletown.Game.Tests;

public class BowlingTests
{
    const string Lane = "s109bowlingmaster1", OtherLane = "s109bowlingmaster2", Board = "s109bowlingscoreboard1", Rack = "s109ballreturnmachine1";

    /// <summary>
    /// The caller owns the returned place and has to dispose it, which is why the tests hold it
    /// with using.
    /// </summary>
    static TestPlace Alley()
    {
        var place = new TestPlace();
        place.Add(Lane, 4, 5.2f);
        place.Add(OtherLane, 14, 5.2f);
        place.Add(Board, 9, 5);
        place.Add(Rack, 9, 0.3f);
        place.Enter(TestPlace.BareRoom);
        return place;
    }

    /// <summary>On the right side, where the first throw always brings two pins and the second six.</summary>
    static BaseItem Bowl(TestPlace place, string lane = Lane)
    {
        var ball = place.Add("bowlingballteal", 1);
        // The throw starts 1.4 to the right of the lane's middle; another offset would change the
        // pin counts that the tests rely on.
        ball.SetPosition(place.Scene.GetItemById(lane)!.GetPosition().X + 1.4f, 2);
        ball.DropDown(ball.GetPosition().XY);
        return ball;
    }

    /// <summary>
    /// Gives five round scores and then the total, so "06 00 00 00 00 06" is a first round of six.
    /// Row 1 belongs to Lane and row 2 to OtherLane.
    /// </summary>
    static string Row(TestPlace place, int row) =>
        string.Join(' ', place.Scene.GetItemById(Board)!.model!.Find($"Score{row}")!.GetChildren().Select(TestPlace.ReadDigits));

    static int Standing(TestPlace place) => place.Scene.GetItemById(Lane)!.model!.Find("Front/Pins")!.GetChildren().Count(pin => pin.Active);

    [Fact]
    public void Two_equal_balls_roll_one_after_the_other_and_queue_in_the_rack()
    {
        using var place = Alley();
        // Both balls are dropped before time moves, so the second has to wait for the first.
        var (first, second) = (Bowl(place), Bowl(place));
        place.Run(2.5f);
        Assert.Equal(("02 00 00 00 00 02", 8), (Row(place, 1), Standing(place)));
        place.Run(3f);
        // Six is the sum for the round, not for the second throw alone: two pins fell first and
        // four more now, which leaves 4 of 10.
        Assert.Equal(("06 00 00 00 00 06", 4), (Row(place, 1), Standing(place)));
        place.Run(6f);
        // After the second throw the round is over and the pins are set up anew.
        Assert.Equal(10, Standing(place));
        Assert.Equal([first, second], place.Scene.GetItemById(Rack)!.childItems);
        // The first ball lies farthest right and the next one 0.8 to its left, so they do not
        // overlap.
        Assert.Equal(11.4f, first.GetPosition().X, 0.02f);
        Assert.Equal(10.6f, second.GetPosition().X, 0.02f);
        Assert.True(first.coll!.Enabled);
    }

    [Fact]
    public void A_round_goes_on_after_loading_and_a_ball_in_the_pit_is_not_counted_twice()
    {
        using var place = Alley();
        Bowl(place);
        // By now the pins are counted but the ball has not yet reached the rack, so the room is
        // saved in between.
        place.Run(2.2f);
        place.Enter(TestPlace.BareRoom);
        place.Run(4f);
        // A second count of the same ball would change the two pins in the round or the eight
        // still standing.
        Assert.Equal(("02 00 00 00 00 02", 8), (Row(place, 1), Standing(place)));
        Assert.Equal("2down|1|2", place.Scene.GetItemById(Lane)!.archiveData.stringParam);
        Assert.Single(place.Scene.GetItemById(Rack)!.childItems);
    }

    [Fact]
    public void After_five_rounds_the_next_ball_begins_a_new_game()
    {
        using var place = Alley();
        // Ten balls make five rounds of two throws, each worth 6, which gives the total of 30.
        for (var ball = 0; ball < 10; ball++)
        {
            // Where many wait they lie in a row, and so roll elsewhere.
            Bowl(place);
            place.Run(3f);
        }
        Assert.Equal("06 06 06 06 06 30", Row(place, 1));
        // The eleventh ball finds the row full, so the old scores are cleared and its two pins
        // open the first round.
        Bowl(place);
        place.Run(3f);
        Assert.Equal("02 00 00 00 00 02", Row(place, 1));
    }

    [Fact]
    public void The_button_restarts_only_the_lane_on_which_nothing_rolls()
    {
        using var place = Alley();
        Bowl(place);
        Bowl(place, OtherLane);
        place.Run(3.5f);
        // The first ball on each lane is done by now; this one keeps only the other lane busy when
        // the button is tapped.
        Bowl(place, OtherLane);
        place.Run(0.3f);
        place.Tap(place.Scene.GetItemById(Board)!);
        // Lane 1 is cleared and has its ten pins back, while row 2 keeps the two pins of its
        // unfinished round.
        Assert.Equal(("00 00 00 00 00 00", "02 00 00 00 00 02", 10), (Row(place, 1), Row(place, 2), Standing(place)));
    }

    [Fact]
    public void A_ball_that_is_removed_while_it_rolls_does_not_block_the_lane()
    {
        using var place = Alley();
        var ball = Bowl(place);
        // The ball must still be on its way when it is removed, or the lane would have nothing to
        // wait for.
        place.Run(0.4f);
        ball.RemoveSelf();
        Bowl(place);
        place.Run(3f);
        // Only the second ball counts, and it counts as a first throw.
        Assert.Equal("02 00 00 00 00 02", Row(place, 1));
    }

    /// <summary>
    /// The values sit on the borders between rings: 0.05 still scores 1000, and 0.55 is already off
    /// the board.
    /// </summary>
    [Theory]
    [InlineData(0.05f, 1000), InlineData(0.08f, 900), InlineData(0.11f, 800), InlineData(0.54f, 100), InlineData(0.55f, 0)]
    public void A_dart_counts_by_its_ring(float distance, int score) => Assert.Equal(score, DartsMachineItem.ScoreAt(distance));

    [Fact]
    public void Darts_stick_at_a_slant_and_are_added_up_also_after_loading()
    {
        using var place = new TestPlace();
        // The centre is read from the model, so both darts land at distance 0 and score 1000 each.
        var centre = place.Add("bowlingdarts", 5, 4).model!.Find("CentrePoint")!.Position.XY;
        foreach (var id in new[] { "bowlingdartsun", "bowlingdartsky" })
        {
            var thrown = place.Add(id, 2);
            thrown.SetPosition(centre.X, centre.Y);
            thrown.DropDown(centre);
            place.Run(1);
        }
        place.Run(1f);
        place.Enter(TestPlace.BareRoom);
        var (num, dart) = (place.Scene.GetItemById("bowlingdarts")!.model!.Find("Num")!, (ArrowItem)place.Scene.GetItemById("bowlingdartsky")!);
        // Two sounds for two throws also show that loading does not play the sound again for darts
        // that already stick.
        Assert.Equal(("2000", 2), (TestPlace.ReadDigits(num), place.TimesHeard("sound_arrow_1")));
        // This leans on the order of the State enum, in which the slanted states begin at LU.
        Assert.True(dart.state >= ArrowItem.State.LU);

        place.Hold(dart, 10, 3);
        // Lifting a dart takes its 1000 off the sum at once, before it is released.
        Assert.Equal(("1000", ArrowItem.State.Drag), (TestPlace.ReadDigits(num), dart.state));
        place.Release();
        place.Run(1);
        Assert.Equal(ArrowItem.State.Normal, dart.state);
    }

    [Fact]
    public void A_punch_is_counted_up_once_and_kept()
    {
        using var place = new TestPlace();
        var machine = place.Add<BoxingMachineItem>("bowlingboxer", 5);
        place.Tap(machine);
        place.Run(1f);
        // The game takes two taps a second apart; the five seconds that follow let the number
        // count up to its end.
        place.Tap(machine);
        place.Run(5f);
        var strength = machine.curNum;
        Assert.InRange(strength, 500, 999);
        Assert.Equal((1, 1), (place.TimesHeard("sound_circus_striker"), place.TimesHeard("sound_boxing_machine_1_3")));
        Assert.False(machine.model!.Find("WinLamp")!.Active);

        place.Enter(TestPlace.BareRoom);
        machine = (BoxingMachineItem)place.Scene.GetItemById("bowlingboxer")!;
        Assert.Equal($"{strength}", TestPlace.ReadDigits(machine.model!.Find("Num")!));
        // Each begun hundred lights one lamp, so 99 gives 1 and 100 gives 2. Zero lights none, and
        // 999 gets one more than 998.
        foreach (var (value, lights) in new[] { (0, 0), (99, 1), (100, 2), (998, 10), (999, 11) })
        {
            machine.SetNum(value, playSound: false);
            Assert.Equal(lights, machine.model.Find("Light")!.GetChildren().Count(light => light.Active));
        }
    }

    [Fact]
    public void The_punch_ball_shows_one_swing_at_a_time_and_comes_to_rest()
    {
        using var place = new TestPlace();
        var ball = place.Add("bowlingpunchball", 5);
        string[] looks = ["Ball", "AnimA", "AnimB", "AnimC"];
        // The taps follow one another without any time between, so each has to end the swing
        // before it, or two looks would be active together.
        for (var punch = 0; punch < 6; punch++)
        {
            place.Tap(ball);
            Assert.StartsWith("Anim", Assert.Single(looks, look => ball.model!.Find(look)!.Active));
        }
        place.Run(2f);
        Assert.Equal("Ball", Assert.Single(looks, look => ball.model!.Find(look)!.Active));
    }

    [Theory]
    [InlineData(0, 180), InlineData(0, 0), InlineData(-2.2f, 217), InlineData(1.9f, 20)]
    public void A_billiard_ball_falls_through_a_pocket_into_the_tray(float x, float heading)
    {
        using var place = new TestPlace();
        // The stand has the same x as the table, so that a ball that drops through a pocket can
        // land in it.
        var stand = place.Add("bowlingbilliardstand", 8, 0.51f);
        var table = place.Add<SkatingRinkItem>("bowlingbilliards", 8, 0.5f);
        var ball = place.Add("bowlingbilliardeight", 2);
        ball.SetPosition(8 + x, 2.3f);
        ball.DropDown(ball.GetPosition().XY);
        place.Run(0.5f);
        // The ball must belong to the table before it can be sent skating across it.
        Assert.Same(table, ball.parentItem);
        ball.SetSkatingParms(2, heading);
        ball.StartSkating(table);
        place.Run(3f);
        Assert.Same(stand, ball.parentItem);
    }

    [Fact]
    public void All_balls_that_went_through_one_pocket_are_seen_in_the_tray()
    {
        using var place = new TestPlace();
        var stand = place.Add("bowlingbilliardstand", 8, 0.51f);
        var table = place.Add<SkatingRinkItem>("bowlingbilliards", 8, 0.5f);
        // The balls all take the same way through the same pocket, one after the other, which is
        // the case in which they could pile up on one spot.
        foreach (var colour in (string[])["plum", "sky", "sun", "eight", "cherry", "white"])
        {
            var ball = place.Add($"bowlingbilliard{colour}", 2);
            ball.SetPosition(8, 2.3f);
            ball.DropDown(ball.GetPosition().XY);
            place.Run(0.5f);
            ball.SetSkatingParms(2, 180);
            ball.StartSkating(table);
            place.Run(3f);
        }
        Assert.Equal(6, stand.childItems.Count);
        // The lower bound of 0.3 fails the test if one ball is hidden too far behind the others.
        Assert.All(stand.childItems, ball => Assert.InRange(Sight.ReachOf(ball), 0.3f, 1));
    }
}
