/*
 * Runs the train station with its real items: the power switch drives the wheels, the landscape
 * belts outside and the dashboard, while the underground runs by itself. The tests tap the
 * controls, let frames pass and read the results from the nodes that show them. Items are looked
 * up anew at each use through Find and the properties, so the helpers still work after Reload has
 * rebuilt the station.
 */
namespace Brambletown.Game.Tests;

public sealed class TrainTests : IDisposable
{
    const int Station = 96;

    readonly TestPlace place = new(Station);

    /// <summary>
    /// The view is moved to the controls before any tap; Reload has to do it again after entering
    /// the station.
    /// </summary>
    public TrainTests() => CameraManager.Instance.SetPositionX(10);

    public void Dispose() => place.Dispose();

    TrainPowerSwitchItem Power => Find<TrainPowerSwitchItem>();

    Node Outside => place.Scene.GetItemById("s121outside1")!.model!;

    Node Dashboard => Find<TrainButtonControllerBItem>().model!;

    T Find<T>() => place.Scene.GetAllItem().OfType<T>().Single();

    /// <summary>
    /// The lever and the speed button belong to the same item, so only the height of the tap
    /// decides which one is hit.
    /// </summary>
    void PullLever() => place.Tap(new Vector2(Power.GetPosition().X, Power.GetPosition().Y + 2.4f));

    void PressSpeed() => place.Tap(new Vector2(Power.GetPosition().X, Power.GetPosition().Y + 0.7f));

    void Reload()
    {
        place.Enter(Station);
        CameraManager.Instance.SetPositionX(10);
        place.Run(frames: 2);
    }

    /// <summary>Units a second, by the child that moves least, as one may just have gone back to the start.</summary>
    float SpeedOf(string belt)
    {
        var parts = Outside.Find(belt)!.GetChildren();
        // ToArray fixes the positions now; a lazy query would read them after the frame and find
        // no movement.
        var before = parts.Select(part => part.Position.X).ToArray();
        place.Run(frames: 1);
        return parts.Select((part, i) => MathF.Abs(part.Position.X - before[i])).Min() / TestStage.Frame;
    }

    static string[] Shown(Node parent) => [.. parent.GetChildren().Where(child => child.Active).Select(child => child.Name)];

    [Fact]
    public void The_lever_starts_everything_and_lets_it_roll_to_a_halt()
    {
        // Without power the button does nothing.
        PressSpeed();
        Assert.Equal((110, 0), (Power.archiveData.state, SpeedOf("Station")));

        PullLever();
        place.Run(seconds: 1);
        // A second pull so soon after the first must not stop the train: the wheels are still at
        // 600 and the speed button responds.
        PullLever();
        PressSpeed();
        Assert.Equal((121, 600), (Power.archiveData.state, Power.tyreSpeed));
        // The button's second step is half as fast again as the usual 3 units a second.
        Assert.Equal(4.5f, SpeedOf("Group0/Near"), 0.01f);
        Assert.Equal(["2"], Shown(Power.model!.Find("SpeedBtnColl")!));
        Assert.Equal(1, place.TimesHeard("sound_railwaystation_rolling"));
        var wheel = place.Scene.GetItemById("s121mask26")!.model!.Find("tyre/Wheel")!;
        var angle = wheel.Rotation;
        place.Run(frames: 6);
        // Six frames are a tenth of a second, which at 600 degrees a second gives 60.
        Assert.Equal(60, Angles.Between(angle, wheel.Rotation), 0.1f);
        place.Run(seconds: 3);
        Assert.InRange(int.Parse(TestPlace.ReadDigits(Dashboard.Find("Num")!)), 200, 299);

        PullLever();
        place.Run(seconds: 3);
        // The belts must slow down in step with the wheels: at half the wheel speed, the station's
        // full 6.3 falls to 3.15. The wheel speed is read one frame earlier than the belt, hence
        // the tolerance.
        Assert.Equal(Power.tyreSpeed / 600, SpeedOf("Station") / 6.3f, 0.02f);
        Assert.InRange(Power.tyreSpeed, 280, 300);
        place.Run(seconds: 3.1f);
        Assert.Equal((0, 0, "000"), (Power.tyreSpeed, SpeedOf("Station"), TestPlace.ReadDigits(Dashboard.Find("Num")!)));
        Assert.Empty(Shown(Dashboard.Find("Light")!).Concat(Shown(Dashboard.Find("GreenPoint1")!)));
        Assert.All(Dashboard.Find("Pointer")!.GetChildren(), needle => Assert.True(Angles.AreSame(needle.Rotation, 0)));

        Reload();
        Assert.Equal(0, SpeedOf("Station"));
        // The halt was saved, and one pull is enough to bring back full speed.
        PullLever();
        Assert.Equal(600, Power.tyreSpeed);
    }

    [Fact]
    public void Four_landscapes_pass_without_a_gap_and_the_train_still_runs_after_a_save()
    {
        PullLever();
        // The train starts with group 0, so the first tap shows 1, and the fourth leads round to 0
        // again.
        foreach (var group in new[] { 1, 2, 3, 0, 1 })
        {
            place.Tap(Find<TrainControlItem>());
            Assert.Equal([$"{group}"], Shown(Outside.Find("BG")!));
            Assert.Equal([$"Group{group}"], Shown(Outside).Where(name => name.StartsWith("Group")));
            place.Run(seconds: 20);
            Assert.Equal(3, SpeedOf($"Group{group}/Near"), 0.01f);
            // Tiles that went back to the start are no longer in child order, so they are sorted
            // by position. In 20 seconds the belt moves 60 units, enough for tiles to have gone
            // round.
            var tiles = Outside.Find($"Group{group}/Middle")!.GetChildren().Select(tile => tile.Position.X).Order().ToArray();
            Assert.InRange(tiles[0], -12.6f, 0);
            Assert.Equal(24, tiles[2] - tiles[0], 0.01f);
        }
        Reload();
        Assert.Equal(["1"], Shown(Find<TrainControlItem>().model!.Find("Type")!));
        Assert.Equal(3, SpeedOf("Group1/Near"), 0.01f);
    }

    [Fact]
    public void A_tap_holds_the_speed_display()
    {
        PullLever();
        // Without this tap the display would show a speed by the time it is read.
        place.Tap(Find<TrainButtonControllerBItem>());
        place.Run(seconds: 5);
        Assert.Equal("000", TestPlace.ReadDigits(Dashboard.Find("Num")!));
    }

    [Fact]
    public void The_slider_comes_back_at_the_end_that_it_slid_to()
    {
        float RedX() => Find<TrainButtonControllerAItem>().model!.Find("Red")!.LocalPosition.X;
        foreach (var end in new[] { 0.2f, TrainButtonControllerAItem.MIN_POS_RED })
        {
            place.Tap(Find<TrainButtonControllerAItem>());
            // The second tap comes while the slider is under way and must not send it back.
            place.Tap(Find<TrainButtonControllerAItem>());
            place.Run(seconds: 1);
            Assert.Equal(end, RedX(), 0.011f);
            Reload();
            // The tolerance is tighter here, as after a load the slider must stand exactly at its
            // end.
            Assert.Equal(end, RedX(), 0.001f);
        }
    }

    [Fact]
    public void The_underground_leaves_to_the_left_and_comes_from_the_right_again_and_again()
    {
        var subway = Find<SubwayItem>();
        List<float> stops = [];
        for (var frame = 0; frame < 70 * 60; frame++)
        {
            var (wasMoving, x) = (subway.isMove, subway.curX);
            place.Run(frames: 1);
            if (wasMoving && !subway.isMove) stops.Add(subway.curX);
            else Assert.InRange(x - subway.curX, 0, 4.01f * TestStage.Frame);
        }
        Assert.Equal([10, 7.2f, 10, 7.2f], stops.Take(4));
    }
}
