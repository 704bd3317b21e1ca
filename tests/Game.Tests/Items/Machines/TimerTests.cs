/*
 * Puts the game's timers and stop-watches into a test room and checks what a player sees after
 * taps, waits and reloads. xUnit makes a new object, and with it a new TestPlace, for each test
 * and calls Dispose afterwards. A test adds an item, taps one of its nodes, lets time pass with
 * Run and reads the digits back from the model's nodes. Run(1) is one frame, while Run(seconds:
 * 1f) is a whole second. After Reload or Enter the test goes on with the items these return.
 */
namespace Brambletown.Game.Tests;

public sealed class TimerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Joins the groups in the order given, so a minute group showing 02 and a second group showing
    /// 49 read as "02:49".
    /// </summary>
    static string Read(BaseItem timer, params string[] groups) =>
        string.Join(':', groups.Select(group => TestPlace.ReadDigits(timer.model!.Find(group)!)));

    static string ReadRabbit(BaseItem rabbit) => Read(rabbit, "Timer/Minute", "Timer/Second");

    static string ReadWatch(BaseItem watch) => Read(watch, "Minute", "Second", "Millisecond");

    void Tap(BaseItem item, string button) => place.Tap(item.model!.Find(button)!);

    [Fact]
    public void Three_minutes_run_stop_and_begin_again()
    {
        var rabbit = place.Add<CountdownTimerBItem>("televisionstudiotimer", x: 5);
        Assert.Equal("00:00", ReadRabbit(rabbit));
        Tap(rabbit, "BtnPS");
        place.Run(seconds: 10f);
        // Ten seconds and the frame or so around the tap leave a little less than 170 of the 180
        // seconds. The fraction is dropped, and 169 is 2 * 60 + 49.
        Assert.Equal(("02:49", true, false), (ReadRabbit(rabbit), rabbit.model!.Find("BtnPause")!.Active, rabbit.model.Find("BtnStart")!.Active));
        Tap(rabbit, "BtnPS");
        place.Run(seconds: 5f);
        Assert.Equal(("02:49", false), (ReadRabbit(rabbit), rabbit.isCountdown));

        // A time above the three minutes is cut down to them, so 500 reads as 03:00.
        rabbit.SetTime(500);
        Assert.Equal("03:00", ReadRabbit(rabbit));
        rabbit.SetTime(1);
        Tap(rabbit, "BtnPS");
        place.Run(seconds: 1.5f);
        Assert.Equal(("00:00", false, true), (ReadRabbit(rabbit), rabbit.isCountdown, rabbit.model.Find("BtnStart")!.Active));
        // Once run out, the timer starts from its full length again: a frame after the tap a
        // little less than 180 is left, which reads 02:59.
        Tap(rabbit, "BtnPS");
        place.Run(1);
        Assert.Equal("02:59", ReadRabbit(rabbit));
        Tap(rabbit, "BtnReset");
        Assert.Equal(("03:00", false), (ReadRabbit(rabbit), rabbit.isCountdown));
        // Four taps on BtnPS and one on BtnReset; the calls of SetTime make no click.
        Assert.Equal(5, place.TimesHeard("sound_btn_1"));
    }

    /// <summary>
    /// Start and pause are two looks of one button, swapped as the timer runs or stops. Both Down
    /// nodes must follow the finger, or the look that comes up next could stand in the wrong
    /// position.
    /// </summary>
    [Fact]
    public void Both_looks_of_the_start_button_sink_while_it_is_pressed()
    {
        var rabbit = place.Add("televisionstudiotimer", x: 5);
        place.Press(rabbit.model!.Find("BtnPS")!);
        place.Run(1);
        Assert.True(rabbit.model.Find("BtnStart/Down")!.Active && rabbit.model.Find("BtnPause/Down")!.Active);
        place.Release();
        place.Run(1);
        Assert.False(rabbit.model.Find("BtnStart/Down")!.Active || rabbit.model.Find("BtnPause/Down")!.Active);
    }

    [Fact]
    public void The_snail_is_half_way_when_half_of_the_time_is_gone()
    {
        var snail = place.Add<CountdownTimerCItem>("schoolsnailtimer", x: 5);
        snail.SetTime(22.5f);
        // The whole length is 45 seconds, so 22.5 is half of it: the digits drop the half second,
        // while the pole turns with the exact time.
        Assert.Equal(("22", 225), (Read(snail, "Num"), (int)MathF.Round(snail.model!.Find("Pole")!.LocalRotation)));
    }

    [Fact]
    public void A_running_timer_goes_on_after_a_visit_elsewhere()
    {
        var snail = place.Add<CountdownTimerCItem>("schoolsnailtimer", x: 5);
        Tap(snail, "BtnPS");
        place.Run(seconds: 10f);
        snail = place.Reload(snail);
        Assert.True(snail.isCountdown);
        Assert.InRange(snail.timer, 33, 35);
        place.Run(seconds: 2f);
        Assert.InRange(snail.timer, 31, 33);
    }

    [Fact]
    public void Each_tap_on_the_flask_starts_the_next_length()
    {
        var flask = place.Add("laboratorytimer", x: 5);
        Assert.Equal("0059", TapFlask());
        Assert.Equal("0259", TapFlask());
        Assert.Equal("0459", TapFlask());
        place.Run(seconds: 2f);
        // The state keeps whole seconds, here with the index of the chosen length. Of 300 seconds
        // a little less than 298 are left, saved as 297. The reloaded flask goes on from there, so
        // one frame later it shows 0456.
        Assert.Equal((298 - 1, 3, 0), StateEncoder.Decode(flask.archiveData.state));

        flask = place.Reload(flask);
        place.Run(1);
        Assert.Equal("0456", Read(flask, "Num"));
        // The fourth tap gives ten seconds; after eleven the display stays at nought and does not
        // go below it.
        Assert.Equal("0009", TapFlask());
        place.Run(seconds: 11f);
        Assert.Equal("0000", Read(flask, "Num"));

        string TapFlask()
        {
            place.Tap(flask.model!);
            place.Run(1);
            return Read(flask, "Num");
        }
    }

    /// <summary>
    /// Empty or unreadable lengths leave the flask at nought. With "7,9000" the first tap lands on
    /// index 1, so 9000 is used and not 7. Four digits reach 99:59 at most, which is 5999 seconds,
    /// and a frame later 5998 are left.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("7,9000", 5998, 1)]
    [InlineData("soon", 0, 0)]
    public void The_flask_takes_any_lengths(string scriptParams, int seconds, int index)
    {
        SceneModel.Instance.GetItemData("laboratorytimer")!.scriptParams = scriptParams;
        var flask = place.Add("laboratorytimer", x: 5);
        place.Tap(flask.model!);
        place.Run(1);
        Assert.Equal((seconds, index, 0), StateEncoder.Decode(flask.archiveData.state));
        if (seconds > 0) Assert.Equal("9958", Read(flask, "Num"));
    }

    [Fact]
    public void The_helmet_always_starts_from_nought()
    {
        var helmet = place.Add<TimingHatItem>("stadiumtimerhat", x: 5);
        place.Tap(helmet.model!);
        place.Run(seconds: 75f);
        helmet = place.Reload(helmet);
        Assert.True(helmet.model!.Find("On")!.Active);
        place.Tap(helmet.model);
        place.Run(seconds: 3f);
        // The tap after the reload stops the helmet, so the three seconds that follow do not
        // count. Only the next tap, which starts it anew, sets it back to nought.
        Assert.Equal(("01:15", false), (Read(helmet, "Time/Min", "Time/Sec"), helmet.model.Find("On")!.Active));
        place.Tap(helmet.model);
        Assert.Equal("00:00", Read(helmet, "Time/Min", "Time/Sec"));
    }

    [Fact]
    public void The_hen_shows_what_her_chick_counts()
    {
        place.Add("stadiumchick", x: 5);
        place.Add("stadiumhen", x: 10, y: 4);
        // The room is entered once both are placed, and the items are then fetched by id, since
        // this is how the pair is tested together.
        var (chick, hen) = Enter();
        place.Tap(chick.model!);
        place.Run(seconds: 2f);
        Assert.StartsWith("00:02:", ReadWatch(chick));
        Assert.Equal((ReadWatch(chick), true), (ReadWatch(hen), hen.isPlay));

        (chick, hen) = Enter();
        Assert.Equal((true, true), (chick.isPlay, hen.isPlay));
        Assert.InRange(chick.time, 1.9f, 2.2f);

        // A tap on the hen reaches the chick, which holds the time: it stops the count, and the
        // next tap lets it go on from the same value.
        place.Tap(hen.model!);
        var stopped = chick.time;
        place.Run(seconds: 1f);
        Assert.Equal((false, stopped), (chick.isPlay, chick.time));
        place.Tap(hen.model!);
        place.Run(1);
        Assert.True(chick.time > stopped);

        // The last group shows hundredths, so .995 reads as 99. The next frame passes the hour and
        // the count begins again from nought.
        chick.UpdateTime(3599.995f);
        Assert.Equal("59:59:99", ReadWatch(chick));
        place.Run(1);
        Assert.Equal("00:00:00", ReadWatch(chick));
        hen.RemoveSelf();
        place.Run(2);
        // The chick was still running, so this tap stops it, and must do so without a hen to keep
        // in step.
        place.Tap(chick.model!);
        Assert.False(chick.isPlay);

        (MultipleTimerItem, MultipleTimerItem) Enter()
        {
            place.Enter(TestPlace.BareRoom);
            return ((MultipleTimerItem)place.Scene.GetItemById("stadiumchick")!, (MultipleTimerItem)place.Scene.GetItemById("stadiumhen")!);
        }
    }

    [Fact]
    public void The_dial_turns_the_shorter_way()
    {
        // The angles belong to the item's shared data and have to be set before the dial is added.
        SceneModel.Instance.GetItemData("platesun")!.scriptParams = "0,90,350";
        place.Scene.SetBehaviour<CountdownTimerItem>("platesun");
        var dial = place.Add<CountdownTimerItem>("platesun", x: 5);
        // From 90 to 350 the shorter way is 100 degrees back rather than 260 on, and from 350 to 0
        // it is 10 on.
        Assert.Equal([90, 350, 0], Enumerable.Range(0, 3).Select(_ => Turn()));
        dial = place.Reload(dial);
        Assert.Equal(90, Turn());
        // Only the states 0 to 2 have an angle here; 7 falls back to the first.
        dial.SetState(7);
        Assert.Equal((0, 0f), (dial.state, dial.model!.LocalRotation));

        // Touches twice, 0.1 seconds apart, and must move on by one angle only. The angle is read
        // 0.3 seconds later, when the turn is over.
        int Turn()
        {
            dial.QuicklyTouch(null);
            place.Run(seconds: 0.1f);
            dial.QuicklyTouch(null); // too soon
            place.Run(seconds: 0.3f);
            return (int)MathF.Round(dial.model!.LocalRotation);
        }
    }
}
