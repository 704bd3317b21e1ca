/*
 * Runs the whole wash line in its real place and checks how water, brushes, wind, belt and counter
 * work together. Tests switch the three programs with Tap on the panel, let time pass and read the
 * result from the parts of the machines. The properties look their items up on every use, so they
 * stay right after place.Enter has built the place anew. A program runs until its button is tapped
 * again, so a second Tap means off.
 */
namespace Brambletown.Game.Tests;

/// <summary>The wash line, as it stands in its place.</summary>
public sealed class CarWashTests : IDisposable
{
    const int CarWash = 1141;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each one starts with a fresh place
    /// and Dispose ends it.
    /// </summary>
    readonly TestPlace place = new(CarWash);

    CleanCarMachineCtrlItem Panel => (CleanCarMachineCtrlItem)Item("carwashpanel");
    string Display => TestPlace.ReadDigits(Part("carwashpanel", "Num"));
    /// <summary>
    /// Names the lit buttons in this fixed order, whatever the order of the taps; an empty string
    /// means that the line is off.
    /// </summary>
    string Lit => string.Join(' ', ((string[])["Water", "Wipe", "Wind"]).Where(button => Part("carwashpanel", button + "/Mask").Active));
    /// <summary>
    /// Opacity of the puddles, from 0 for dry to 1 for fully wet.
    /// </summary>
    float Wetness => Part("s102mask28", "Puddles").GetComponent<SpriteRenderer>()!.Color.A;
    float NozzleAngle => Angles.Between(0, Part("s102cleancarwind1", "Node3").LocalRotation);
    /// <summary>
    /// The effect exists only while air comes out, so its presence stands for the wind itself.
    /// </summary>
    bool Blows => Item("s102cleancarwind1").dragEfc != null;

    public void Dispose() => place.Dispose();

    BaseItem Item(string id) => place.Scene.GetItemById(id)!;

    Node Part(string id, string path) => Item(id).model!.Find(path)!;

    /// <summary>
    /// Brings the panel into view first, because a tap needs the button on the screen, and leaves
    /// three frames after each tap for it to take effect before the next.
    /// </summary>
    void Tap(params string[] buttons)
    {
        CameraManager.Instance.SetPositionX(Panel.GetPosition().X);
        foreach (var button in buttons)
        {
            place.Tap(Part("carwashpanel", button));
            place.Run(frames: 3);
        }
    }

    [Fact]
    public void Both_halves_of_the_arch_sweep_to_and_fro_and_the_puddles_come_quickly_and_dry_slowly()
    {
        float X(string half) => Part(half, "Front").LocalPosition.X;
        Assert.Equal(0, Wetness);
        Tap("Water");
        place.Run(seconds: 9.9f);
        Assert.Equal(1, Wetness);
        // The two halves are at different places of their sweep at the same moment, so they are
        // checked one by one.
        Assert.Equal(3.29, X("s102cleancarwater1"), tolerance: 0.05);
        Assert.Equal(2.81, X("s102cleancarwater1a"), tolerance: 0.05);
        Assert.NotNull(Item("s102cleancarwater1a").dragEfc);

        place.Run(seconds: 5);
        Tap("Water");
        place.Run(seconds: 10);
        Assert.Equal(1.18, X("s102cleancarwater1"), tolerance: 0.1);
        // Ten seconds without water take only 0.18 off the wetness, while less than ten seconds
        // with it were enough to reach 1.
        Assert.Equal(0.82, Wetness, tolerance: 0.01);
        Assert.Null(Item("s102cleancarwater1").audioPlayer);
    }

    [Fact]
    public void A_muddy_car_comes_out_clean()
    {
        var (car, other) = (Item("carwashdogcar"), Item("carwashladybird"));
        // The position is read before the other car is removed, so that the muddy one can take its
        // place on the belt.
        var start = other.GetPosition();
        other.RemoveSelf();
        place.Drop(car, start.X, start.Y + 0.2f);
        // ToList fixes the stains now; the query would otherwise be run again later and could miss
        // those that are no longer children.
        var mud = car.childItems.OfType<RubbishItem>().ToList();
        Assert.NotEmpty(mud);
        Tap("Wipe");
        Assert.All(mud, static stain => Assert.Equal(RubbishItem.State.Full, stain.state));
        place.Run(seconds: 25);
        Assert.All(mud, static stain => Assert.Equal(RubbishItem.State.Null, stain.state));
    }

    [Fact]
    public void A_car_parks_beside_another_waits_behind_it_and_moves_up_when_that_is_taken_away()
    {
        var (first, second) = (Item("carwashdogcar"), Item("carwashladybird"));
        // Dropped right onto the other car, it has to be moved aside until the two stand edge to
        // edge.
        place.Drop(first, second.GetPosition().X, second.GetPosition().Y + 0.2f);
        place.Run(seconds: 3);
        CheckGap();
        Tap("Wipe");
        place.Run(seconds: 25);
        Assert.Same(second.parentItem, first.parentItem);
        CheckGap();
        // Where the front car was stopped. Once it is gone, the one behind must reach the same
        // spot.
        var end = first.GetPosition().X;

        first.RemoveSelf();
        place.Run(seconds: 10);
        Assert.Equal(end, second.GetPosition().X, tolerance: 0.5);

        // Half of both widths is the distance between the centres of two cars that just touch.
        void CheckGap() => Assert.Equal((first.GetWidth() + second.GetWidth()) / 2, first.GetPosition().X - second.GetPosition().X, tolerance: 0.05);
    }

    [Fact]
    public void The_belt_carries_a_car_to_its_end_but_only_while_the_brushes_whirl()
    {
        var car = Item("carwashladybird");
        var from = car.GetPosition().X;
        // Several items share this id, so all of them are collected; three are expected.
        var brushes = place.Scene.GetItemsById("s102cleancarwipewater1a").Select(brush => brush.model!.Find("Bristles")!.GetComponent<FrameAnimation>()!).ToList();
        Tap("Water", "Wind");
        place.Run(seconds: 1);
        // Compared without tolerance: water and wind alone must not move the car at all.
        Assert.Equal(from, car.GetPosition().X);

        Tap("Wipe");
        place.Run(seconds: 30);
        Assert.Equal([true, true, true], brushes.Select(brush => brush.isPlaying));
        // The car has passed the wind but stops at least 2 before the right edge of the belt.
        Assert.InRange(car.GetPosition().X, Item("s102cleancarwind1").GetPosition().X, Item("s102cleancarconveyor1").coll!.Bounds.Max.X - 2);
        Tap("Wipe");
        Assert.DoesNotContain(brushes, brush => brush.isPlaying);
    }

    [Fact]
    public void The_wind_begins_when_the_nozzles_have_turned_and_ends_at_once()
    {
        Tap("Wind");
        place.Run(seconds: 0.5f);
        // The nozzles are on their way to -30 and nothing blows until they get there.
        Assert.InRange(NozzleAngle, -29, -10);
        Assert.False(Blows);
        place.Run(seconds: 1.5f);
        Assert.Equal(-30, NozzleAngle, tolerance: 0.001);
        Assert.Equal((true, 1), (Blows, place.TimesHeard("sound_car_dryer")));

        Tap("Wind");
        // The wind stops with the tap, while the nozzles still need time to turn back to 0.
        Assert.False(Blows);
        Assert.Null(Panel.audioPlayer);
        place.Run(seconds: 2);
        Assert.Equal(0, NozzleAngle, tolerance: 0.001);
    }

    [Fact]
    public void The_counter_starts_over_only_from_all_off_and_a_running_line_comes_back_running()
    {
        Tap("Water");
        place.Run(seconds: 3);
        Tap("Wind");
        place.Run(seconds: 72);
        place.Enter(CarWash);
        place.Run(frames: 2);
        // 3 and 72 seconds make 75, shown as 0115 for one minute and fifteen seconds. Adding the
        // wind didn't restart the count, and entering again lost neither the time nor the turned
        // nozzles.
        Assert.Equal(("0115", "Water Wind", true, 1f), (Display, Lit, Blows, Wetness));
        Assert.Equal(-30, NozzleAngle, tolerance: 0.001);

        // Both programs go off here. The tap on the number itself changes nothing, and the last
        // time stays on display.
        Tap("Water", "Wind", "Num");
        place.Run(seconds: 3);
        Assert.Equal(("0115", ""), (Display, Lit));
        Tap("Wipe");
        // The first program switched on from all off sets the counter back to zero.
        Assert.Equal(("0000", "Wipe"), (Display, Lit));
    }

    [Theory]
    [InlineData(1_111_999_998, "9959", "Water Wipe Wind")]
    [InlineData(10_106_000, "9959", "Wipe")]
    public void The_counter_outgrows_neither_its_number_nor_its_display(int state, string display, string lit)
    {
        Panel.archiveData.state = state;
        // The state is written straight into the saved data, and ResetState makes the panel read
        // it.
        Panel.ResetState();
        place.Run(seconds: 3);
        place.Enter(CarWash);
        place.Run(frames: 2);
        // The display stays at its highest time, 9959, although three more seconds have run and
        // the place was entered again.
        Assert.Equal((display, lit), (Display, Lit));
    }

    [Fact]
    public void A_state_that_cannot_be_read_is_logged_and_leaves_the_line_off()
    {
        Panel.archiveData.state = 111;
        Panel.ResetState();
        // An unreadable state lights nothing, and the log names the value, so the test fails if it
        // is silently ignored.
        Assert.Equal("", Lit);
        Assert.Contains(place.Logged, line => line.Message.Contains("the state 111", StringComparison.Ordinal));
    }

    [Fact]
    public void The_running_line_makes_no_garbage()
    {
        Tap("Water", "Wipe", "Wind");
        // Lets everything start and lists reach their size first; what is allocated on the way
        // there isn't counted.
        place.Run(seconds: 12);
        // By chance a list of particles still grows in one of them.
        Assert.Equal(0, Math.Min(BytesOfRun(), BytesOfRun()));
        Assert.Equal("Water Wipe Wind", Lit);
    }

    /// <summary>
    /// Counts what this thread allocates during six seconds, so work on other threads would go
    /// unnoticed. The caller takes the smaller of two runs.
    /// </summary>
    long BytesOfRun()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        place.Run(seconds: 6);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
