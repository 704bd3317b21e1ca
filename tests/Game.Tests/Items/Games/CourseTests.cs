/*
 * Runs the obstacle course of the stadium with its real items: a start button sets machines and
 * scoreboards going, and the machines knock off whoever stands on their platforms. Stand places a
 * figure on a platform, Tap touches an item directly, and Run lets time pass, after which parents,
 * positions, sounds and boards are checked. Get finds the current item by id, so it has to be
 * called again after the stadium was entered anew. Some tests skip the button and set the state of
 * a single machine instead.
 */
namespace Brambletown.Game.Tests;

/// <summary>The obstacle course, as it stands in the stadium.</summary>
public sealed class CourseTests : IDisposable
{
    const int Stadium = 71;
    const string Grownup = "stadiumrunner", Child = "stadiumsprinter";

    readonly TestPlace place = new(Stadium);

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("stadiumstump1", 0, Grownup, "sound_bumper_car_hit")]
    [InlineData("stadiumstump2", 0.3f, Child, "sound_bumper_car_hit")]
    [InlineData("stadiumstump3", 0, "stadiumlion", "sound_bumper_car_hit")]
    [InlineData("stadiumbeam", -0.6f, Grownup, null)]
    [InlineData("stadiumbeam", -0.6f, "stadiumlion", null)]
    [InlineData("s83mask10", -1.2f, Grownup, "sound_bumper_car_hit")]
    [InlineData("s83mask10", 1.2f, Child, "sound_bumper_car_hit")]
    [InlineData("s83mask11", 0, Grownup, "sound_pass_game_machine_1_2")]
    [InlineData("s83mask11", 0.4f, "stadiumlion", "sound_pass_game_machine_1_2")]
    [InlineData("s83mask7", -2.4f, Grownup, "sound_bumper_car_hit")]
    [InlineData("s83mask7", 0, Child, "sound_bumper_car_hit")]
    public void Whoever_stands_in_the_way_is_knocked_off_once_the_course_runs(string platformId, float x, string id, string? sound)
    {
        var item = Stand(id, platformId, x);
        place.Run(2f);
        // Nobody may be knocked off while the course still stands.
        Assert.Same(Get(platformId), item.parentItem);

        Tap("stadiumstartbutton");
        place.Run(12f);
        Assert.NotSame(Get(platformId), item.parentItem);
        // Twelve seconds also cover the fall, so the figure must have stopped moving by now.
        Assert.Equal(BaseItem.MoveAnimType.Static, item.moveAnimType);
        // The beam has no sound to check, so its cases pass null.
        if (sound != null) Assert.InRange(place.TimesHeard(sound), 1, 3);
    }

    [Fact]
    public void What_is_knocked_off_one_after_another_lies_side_by_side()
    {
        Tap("stadiumstartbutton");
        var from = Get("stadiumstump1").GetPlatform().GetComponent<Collider>()!.Bounds.Center;
        CameraManager.Instance.SetPositionX(from.X);
        var toys = new List<BaseItem>();
        // All toys are dropped at the same point and each is knocked off before the next one
        // comes, so without care they would land on one heap.
        for (var i = 0; i < 3; i++)
        {
            toys.Add(place.Add("teddy", from.X, from.Y));
            toys[i].DropDown(from);
            place.Run(8f);
        }
        Assert.All(toys, toy => Assert.True(toy.ParentIsGround()));
        Assert.All(toys, toy => Assert.InRange(Sight.ReachOf(toy), 0.3f, 1));
    }

    [Fact]
    public void A_pendulum_passes_through_whoever_stands_on_something_else()
    {
        var other = Get("stadiumstump2");
        // The second stump takes the place of the first, which is then removed so that the runner
        // can only land on the second. The pendulum of the first would have hit right here.
        other.SetPositionX(Get("stadiumstump1").GetPosition().X);
        Get("stadiumstump1").RemoveSelf();
        var runner = Stand(Grownup, "stadiumstump2", 0);
        var x = runner.GetPosition().X;
        Tap("stadiumstartbutton");
        place.Run(8f);
        Assert.Equal((other, x), (runner.parentItem, runner.GetPosition().X));
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(5f)]
    public void Everything_comes_to_rest_and_falls_silent_after_a_stop(float seconds)
    {
        var start = (ChangeStateBtnItem)Get("stadiumstartbutton");
        // The cases stop the course at once and after five seconds, so machines are caught both at
        // their start and in the middle of a movement.
        start.SetState(StateEnum.Open);
        place.Run(seconds);
        start.SetState(StateEnum.Close);
        place.Run(14f);
        Assert.All(place.Scene.GetAllItem().OfType<CourseMachineItem>(), machine => Assert.Null(machine.audioPlayer));
        // Swing, crusher and jelly must be back in their resting pose, not just halted where they
        // were.
        Assert.Equal(0, Get("s83mask21").model!.Find("Swing")!.LocalRotation);
        Assert.Equal(0.66f, Get("s83mask11").GetPlatform().LocalPosition.Y);
        Assert.Equal(0, Get("s83passgamemachinee1").GetPlatform().LocalRotation);
    }

    [Fact]
    public void A_crusher_catches_nobody_while_it_finishes_and_a_start_ends_the_finishing()
    {
        var crusher = (PassGameMachineDItem)Get("s83mask11");
        var runner = Stand(Grownup, "s83mask11", 0);
        crusher.UpdateState(StateEnum.Open);
        place.Run(0.3f);
        // Closing in mid-movement does not stop the crusher at once; isWaitStop is set while it
        // finishes, and the runner must stay on it meanwhile.
        crusher.UpdateState(StateEnum.Close);
        place.Run(1f);
        Assert.Equal((true, crusher), (crusher.isWaitStop, runner.parentItem));

        crusher.UpdateState(StateEnum.Open);
        // Opening again has to drop the pending stop, or it would silence the machine that has
        // just been started.
        Assert.False(crusher.isWaitStop);
        place.Run(3f);
        Assert.NotNull(crusher.audioPlayer);
    }

    [Fact]
    public void The_jelly_takes_two_riders_one_lying_and_one_standing()
    {
        var jelly = Get("s83passgamemachinee1");
        BaseItem[] riders = [Stand(Grownup, jelly.itemData.id, 0), Stand(Child, jelly.itemData.id, 0)];
        Assert.Equal(["Point1", "Point2"], riders.Select(rider => rider.Node.Parent!.Name).Order());
        // The rider on Point2 is the one with the greater depth, whichever of the two that is.
        Assert.Equal("Point2", riders.MaxBy(rider => rider.Node.Depth)!.Node.Parent!.Name);
        // Both points are taken, so a third figure is refused.
        Assert.False(jelly.CanPlaceOnPoint(Get("stadiumreferee")));
    }

    [Fact]
    public void The_riders_of_the_jelly_are_found_as_they_were_left()
    {
        Stand(Grownup, "s83passgamemachinee1", 0);
        Stand(Child, "s83passgamemachinee1", 0);
        place.Run(2f);
        var left = Riders();
        // Goes in and out several times, since an error that adds up or swaps the riders with each
        // visit might not show after the first.
        for (var visit = 0; visit < 6; visit++)
        {
            place.Enter(Stadium);
            place.Run(1f);
            Assert.Equal(left, Riders());
        }

        // Sorted by depth, so the text changes if the riders swap their order, their points or
        // their rotation.
        string Riders() => string.Join(", ", Get("s83passgamemachinee1").childItems.OrderBy(rider => rider.Node.Depth)
            .Select(rider => $"{rider.itemData.id} on {rider.Node.Parent!.Name} at {MathF.Round(rider.Node.Rotation) % 360}"));
    }

    [Fact]
    public void Buzzers_count_on_all_boards_only_while_the_course_runs_and_up_to_999()
    {
        Tap("s83mask16");
        // The course is not running yet, so the buzzer adds nothing.
        Assert.Equal(0, ((ChangeStateBtnItem)Get("stadiumstartbutton")).curTotalSorce);
        Tap("stadiumstartbutton");
        AssertScore("000");
        Tap("s83mask16");
        Tap("s83mask17");
        // The two buzzers add 10 and 20.
        AssertScore("030");
        // Twenty more taps would go past 999, where the score has to stay because the boards show
        // three digits.
        for (var i = 0; i < 20; i++) Tap("s83scorebtn1");
        AssertScore("999");
        Tap("stadiumstartbutton");
        // Stopping keeps the score on the boards; only the next start clears it, so the single
        // buzzer after it gives 010.
        AssertScore("999");
        Tap("stadiumstartbutton");
        Tap("s83mask16");
        AssertScore("010");
    }

    [Fact]
    public void The_clock_counts_from_the_start_and_stands_after_the_stop()
    {
        var board = (ScoreBoardItem)Get("s83scoreboard1");
        board.UpdateState(StateEnum.Open);
        place.Run(62.5f);
        board.UpdateState(StateEnum.Close);
        place.Run(2f);
        // Had the clock gone on after the stop, it would show 01:04 by now.
        Assert.Equal(("01", "02"), (Read(board, "Time/Min"), Read(board, "Time/Sec")));
        board.UpdateState(StateEnum.Open);
        Assert.Equal(("00", "00"), (Read(board, "Time/Min"), Read(board, "Time/Sec")));
    }

    [Fact]
    public void The_finish_flashes_for_twelve_seconds_and_sounds_only_with_the_fireworks()
    {
        var lamp = Get("s83scorebtn2").model!.Find("Lamp")!;
        Tap("s83scorebtn2");
        // The fireworks are still busy, so the second tap below must not play the sound again.
        Assert.False(((ClickPlayEfcBItem)Get("s83fireworks1")).CanPlayEfc());
        place.Run(2f);
        Tap("s83scorebtn2");
        Assert.Equal(1, place.TimesHeard("sound_pass_game_win_1"));
        // Thirteen seconds after the first tap the lamp still flashes, because the second tap
        // started the twelve seconds anew; they end at 14, before the last check at 14.5.
        place.Run(11f);
        Assert.True(lamp.Active);
        place.Run(1.5f);
        Assert.False(lamp.Active);
    }

    [Fact]
    public void A_running_course_comes_back_running_with_broom_and_balls_where_they_were()
    {
        Tap("stadiumstartbutton");
        Tap("s83mask16");
        place.Run(2.5f);
        var (slider, ball) = ((PassGameMachineBItem)Get("s83passgamemachineb1a"), Get("s83passgamemachinec1a").GetPosition().XY);
        var x = slider.curX;
        // Makes sure that the slider is on its way left, so that a direction lost in saving would
        // be noticed below.
        Assert.False(slider.isMoveRight);

        place.Enter(Stadium);
        slider = (PassGameMachineBItem)Get("s83passgamemachineb1a");
        Assert.All(place.Scene.GetAllItem().OfType<CourseMachineItem>(), machine => Assert.Equal(StateEnum.Open, machine.state));
        Assert.False(slider.isMoveRight);
        // The slider may move a little while the room loads, hence the tolerance.
        Assert.Equal(x, slider.curX, 0.2f);
        Assert.InRange((Get("s83passgamemachinec1a").GetPosition().XY - ball).Length(), 0, 0.3f);
        // The running state is kept but the score is not: the 10 points from before are gone.
        AssertScore("000");
    }

    [Fact]
    public void A_tile_never_has_the_same_colour_twice_in_a_row()
    {
        var tile = (PartyTileItem)Get("stadiumtile");
        var picture = tile.model!.GetComponent<SpriteRenderer>()!;
        var seen = new List<Color>();
        for (var i = 0; i < 60; i++)
        {
            seen.Add(picture.Color);
            // Compared with the colour just before only; earlier colours may come back, and over
            // 60 draws exactly four different ones must turn up.
            tile.RandomColor();
            Assert.NotEqual(seen[^1], picture.Color);
        }
        Assert.Equal(4, seen.Distinct().Count());
    }

    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    void Tap(string id) => Get(id).QuicklyTouch(null);

    /// <summary>Lets it fall onto the platform, so far beside its middle.</summary>
    BaseItem Stand(string id, string platformId, float x)
    {
        var (item, platform) = (Get(id), Get(platformId));
        // Keeps the height of the platform's collider but takes x from the item's own position, so
        // x is the distance from its middle.
        var from = platform.GetPlatform().GetComponent<Collider>()!.Bounds.Center with { X = platform.GetPosition().X + x };
        // The figure may already sit or stand on something in the stadium, and has to be freed
        // before it can be moved and dropped.
        item.ReleaseFromParent();
        item.SetPosition(from.X, from.Y);
        item.DropDown(from);
        place.Run(1.5f);
        // Checks the starting point, so that a test about being knocked off can't pass with a
        // figure that never stood there.
        Assert.Same(platform, item.parentItem);
        return item;
    }

    static string Read(BaseItem board, string path) => TestPlace.ReadDigits(board.model!.Find(path)!);

    void AssertScore(string score) =>
        Assert.Equal(Enumerable.Repeat(score, 5), place.Scene.GetAllItem().OfType<ScoreBoardItem>().Select(board => Read(board, "Score")));
}
