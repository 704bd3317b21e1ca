/*
 * Tests the screens that show changing readings, and the beds whose patients one of them reports
 * on. Watch is the common measure: it lets time run and wants readings that change, but neither
 * jump nor leave their bounds. The bed tests drop somebody onto a bed, tap its button and check
 * posture and position, also during a fall, a drag or a save. The last test joins both: whoever
 * lies on the bed switches the flamingo's screen on, and taking them away switches it off.
 */
namespace Brambletown.Game.Tests;

public sealed class MonitorTests : FurnitureTests
{
    /// <summary>
    /// Screens have different numbers of readings. Find gives null for the places a screen lacks
    /// and OfType drops these, so the length of the result is the number of readings. The prefix
    /// leads to a screen that lies deeper in the model.
    /// </summary>
    static int[] Readings(BaseItem monitor, string screen = "") =>
        [.. Enumerable.Range(1, 6).Select(i => monitor.model!.Find($"{screen}Num{i}")).OfType<Node>().Select(places => int.Parse(TestPlace.ReadDigits(places)))];

    /// <summary>
    /// Gives the clip whether it is playing or not, so null means that the sound was taken off the
    /// source and not just paused.
    /// </summary>
    static string? Loop(BaseItem item) => item.audioPlayer?.source?.Clip?.Name;

    /// <summary>Lets it run for ten seconds, in which no reading may leave its bounds or jump.</summary>
    void Watch(BaseItem monitor, int least, int most, string screen = "")
    {
        var (before, hasChanged) = (Readings(monitor, screen), false);
        for (var i = 0; i < 50; i++)
        {
            place.Run(seconds: 0.2f);
            var now = Readings(monitor, screen);
            // Compares each reading with the same one 0.2 seconds before: from 70 it may get to 74
            // but not to 75.
            Assert.All(now, (value, at) => Assert.True(value >= least && value <= most && Math.Abs(value - before[at]) <= 4, $"{before[at]}, {value}"));
            hasChanged |= !now.SequenceEqual(before);
            before = now;
        }
        Assert.True(hasChanged);
    }

    [Theory]
    [InlineData("hospitalmonitor", 4, "sound_ecg")]
    [InlineData("laboratorymonitor", 6, null)]
    public void A_tap_starts_the_readings_which_are_kept_running_and_another_one_clears_them(string id, int count, string? sound)
    {
        var monitor = place.Add<ECGBItem>(id, x: 8);
        place.Tap(monitor);
        Assert.Equal((count, sound), (Readings(monitor).Length, Loop(monitor)));
        Watch(monitor, 0, 99);
        monitor = Reloaded(monitor);
        Assert.Equal((true, sound), (monitor.isRunning, Loop(monitor)));
        // A reloaded monitor that runs must show something at once and not wait with zeros for its
        // next change.
        Assert.All(Readings(monitor), value => Assert.NotEqual(0, value));
        var before = Readings(monitor);
        // Switching on what is already running must not draw new readings.
        monitor.IsRunning(true);
        Assert.Equal(before, Readings(monitor));
        place.Tap(monitor);
        Assert.Equal((false, null), (monitor.isRunning, Loop(monitor)));
        Assert.All(Readings(monitor), value => Assert.Equal(0, value));
        Assert.False(Reloaded(monitor).isRunning);
    }

    [Fact]
    public void New_readings_make_no_garbage()
    {
        var monitor = place.Add<ECGItem>("hospitalmonitor", x: 8);
        monitor.IsRunning(true);
        // The first second lets whatever is made only once come into being before the count
        // starts.
        place.Run(seconds: 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Ticks the monitor alone, since running the whole place could allocate elsewhere. The
        // count is for this thread only, so tests on other threads do not disturb it.
        for (var i = 0; i < 200; i++) monitor.LateTick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_screen_of_the_scanner_runs_its_wave_once_and_presses_its_button()
    {
        var screen = AddAs<CTItem>("barect", x: 8);
        screen.IsRunning(true);
        Watch(screen, 0, 99);
        var wave = Part(screen, "ECG").GetComponent<FrameAnimation>()!;
        // After ten seconds a looping wave would still be playing; this one has stopped at frame
        // 2.
        Assert.Equal((2, false), (wave.curFrame, wave.isPlaying));
        place.Press(screen);
        place.Run(2);
        Assert.Equal("BtnConfirm/Down", Shown(screen, "BtnConfirm/Up", "BtnConfirm/Down"));
        place.Release();
        place.Run(2);
        Assert.Equal("BtnConfirm/Up", Shown(screen, "BtnConfirm/Up", "BtnConfirm/Down"));
    }

    [Fact]
    public void The_screen_of_the_paddles_shows_something_until_the_last_one_is_taken_off()
    {
        var (screen, one, other) = (AddAs<DefibrillatorDisplayerItem>("barect", x: 8), place.Add("apple", x: 3), place.Add("apple", x: 4));
        screen.AddTarget(one);
        Assert.All(Readings(screen), value => Assert.InRange(value, 70, 88));
        var before = Readings(screen);
        screen.AddTarget(other);
        // The second target joins a screen that is already on, so the readings stay as they were.
        // They also hold for the next 0.35 seconds, and only then wander within the wider bounds
        // of 60 to 99.
        Assert.Equal(before, Readings(screen));
        place.Run(seconds: 0.35f);
        Assert.Equal(before, Readings(screen));
        Watch(screen, 60, 99);
        screen.RemoveTarget(one);
        // One target is left, so the screen stays on; removing that one sets all three readings to
        // 0.
        Assert.All(Readings(screen), value => Assert.NotEqual(0, value));
        screen.RemoveTarget(other);
        Assert.Equal([0, 0, 0], Readings(screen));
    }

    [Theory]
    [InlineData("hospitalbed")]
    [InlineData("mountainhutbed")]
    public void All_of_the_button_sits_a_grown_up_up_whose_legs_are_behind_it(string id)
    {
        var bed = place.Add<SitLieBedItem>(id, x: 10);
        var patient = DropOver(bed, "LiePoint", Adult, above: 0.4f);
        var button = Part(bed, "Front/BtnConfirm").GetComponent<BoxCollider>()!.Bounds;
        // The heights are parts of the button from its lower edge, so 0.9 is near the top. The
        // patient starts lying and each tap changes that, so a tap caught by the legs would leave
        // the old posture and fail.
        foreach (var (height, way) in new[] { (0.9f, BaseItem.AttachType.Sit), (0.6f, BaseItem.AttachType.LieCenter), (0.1f, BaseItem.AttachType.Sit) })
        {
            place.Run(seconds: 1);
            place.Tap(new Vector2(button.Center.X, float.Lerp(button.Min.Y, button.Max.Y, height)));
            Assert.Equal(way, patient.attachType);
        }
    }

    [Fact]
    public void Whoever_is_carried_off_while_the_bed_moves_stays_under_the_finger()
    {
        var bed = place.Add<SitLieBedItem>("hospitalbed", x: 10);
        var patient = (CharacterItem)DropOver(bed, "LiePoint", Adult, above: 0.4f);
        place.Run(seconds: 1);
        var head = patient.GetHeadPosition().XY;
        place.Press(head);
        place.Run(1);
        // A second finger sets the bed moving while the first already holds the patient by the
        // head. The bed must not place them again once they are carried off.
        place.Press(Part(bed, "Front/BtnConfirm"), finger: 1);
        place.Run(2);
        place.Move(head + new Vector2(3, 1));
        place.Run(seconds: 0.6f);
        Assert.Equal((true, null), (patient.isDrag, patient.parentItem));
        // The finger went 3 to the right, so the head has to be there too, give or take a half.
        Assert.InRange(patient.GetHeadPosition().X, head.X + 2.5f, head.X + 3.5f);
        place.Release();
        place.Release(finger: 1);
        place.Run(seconds: 1);
        TakeAway(patient);
        Assert.Equal(15, patient.GetPosition().X, 0.6f);
    }

    [Fact]
    public void Whoever_still_falls_onto_the_bed_is_sat_up_in_the_same_place()
    {
        var bed = place.Add<SitLieBedItem>("hospitalbed", x: 10);
        var patient = (CharacterItem)DropOver(bed, "LiePoint", Adult, above: 1.5f);
        // After two steps the patient is still in the air, and the button is tapped before they
        // have landed.
        place.Run(2);
        place.Tap(Part(bed, "Front/BtnConfirm"));
        place.Run(seconds: 2);
        // However they came down, they must sit at the seat's own point, lowered by their sitting
        // height.
        Assert.Equal(new Vector2(0, -patient.sitY), patient.Node.LocalPosition.XY);
    }

    [Theory]
    [InlineData("teddy")]
    [InlineData("baby1")]
    public void What_lies_at_the_edge_of_the_blanket_goes_up_and_down_with_it(string id)
    {
        var bed = place.Add<SitLieBedItem>("hospitalbed", x: 10);
        DropOver(bed, "Platform/Point", id, above: 0.4f);
        place.Run(seconds: 1);
        var lying = Height();
        // Both offsets count from the first height: sitting up lowers the thing by 0.5, and lying
        // down brings it back to where it was.
        foreach (var way in new[] { -0.5f, 0 })
        {
            place.Tap(Part(bed, "Front/BtnConfirm"));
            place.Run(seconds: 0.5f);
            Assert.Equal(lying + way, Height(), 0.01f);
            bed = Reloaded(bed);
            Assert.Equal(lying + way, Height(), 0.01f);
        }

        // Asks the bed anew each time, because after a reload both the bed and what lies on it are
        // other objects.
        float Height() => Assert.Single(bed.childItems).GetPosition().Y;
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void The_bed_sits_its_patient_up_and_the_flamingo_tells_how_they_are(string id)
    {
        var (flamingo, bed) = (place.Add<BodyDataItem>("hospitalflamingo", x: 4), place.Add<SitLieBedItem>("hospitalbed", x: 10));
        var patient = (CharacterItem)DropOver(bed, "LiePoint", id, above: 0.4f);
        place.Run(seconds: 1);
        Assert.True(patient.IsLie() && patient.parentItem == bed);
        Assert.Equal("sound_ecg", Loop(flamingo));
        Watch(flamingo, 60, 99, "Displayer/");

        var (button, lying) = (Part(bed, "Front/BtnConfirm"), patient.GetHeadPosition().Y);
        place.Tap(button);
        // The bed is still changing, so this tap must not lay the patient down again.
        place.Tap(button);
        Assert.Equal(SitLieBedItem.State.Sit, bed.state);
        place.Run(seconds: 0.5f);
        Assert.True(patient.IsSit());
        // Sitting up must not throw the head about: it may end 0.1 lower to 0.4 higher than it
        // lay.
        Assert.InRange(patient.GetHeadPosition().Y, lying - 0.1f, lying + 0.4f);
        Assert.Equal((false, false), (bed.CanLie(patient), bed.isChanging));

        var sitting = patient.GetHeadPosition();
        // Reloading the bed loads the whole place, so the patient and the flamingo have to be
        // fetched again as well.
        bed = Reloaded(bed);
        patient = (CharacterItem)Assert.Single(bed.childItems);
        Assert.Equal(0, Vector2.Distance(sitting.XY, patient.GetHeadPosition().XY), 0.02f);
        flamingo = (BodyDataItem)place.Scene.GetItemById("hospitalflamingo")!;
        Assert.True(patient.IsSit() && flamingo.isShowNum);
        // The screen can be switched off and on by hand while the patient stays where they are.
        place.Tap(Part(flamingo, "Displayer"));
        Assert.Equal([0, 0, 0, 0], Readings(flamingo, "Displayer/"));
        Assert.Null(Loop(flamingo));
        place.Run(seconds: 1.2f);
        place.Tap(Part(flamingo, "Displayer"));
        Assert.All(Readings(flamingo, "Displayer/"), value => Assert.InRange(value, 60, 99));

        // Looks the button up again, because the one from before the save belongs to the old bed.
        place.Tap(Part(bed, "Front/BtnConfirm"));
        place.Run(seconds: 0.5f);
        Assert.True(patient.IsLie());
        Assert.Equal(lying, patient.GetHeadPosition().Y, 0.05f);
        TakeAway(patient);
        Assert.Equal((false, null), (flamingo.isShowNum, Loop(flamingo)));
    }
}
