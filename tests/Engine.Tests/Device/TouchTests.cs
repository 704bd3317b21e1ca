/*
 * Feeds presses, moves and releases with their own times into the stage's TouchInput and checks
 * what Touches.All lists in the frames that follow. Frame runs one frame and adds a line to seen
 * with the number, phase and rounded X of the touches, or an empty line when there are none. Input
 * waits until a frame takes it up, so the order of the calls to Input and Frame decides what is
 * expected.
 */
namespace Brambletown.Engine.Tests;

public class TouchTests : IDisposable
{
    readonly TestStage stage = new();
    readonly List<string> seen = [];

    TouchInput Input => stage.Host.Touches;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_finger_is_listed_every_frame_with_one_step_each()
    {
        Input.Press(new(7, 123456), new(10, 20), 1.5);
        // The move comes before the first frame, yet that frame shows Began at 10 and the next one
        // Moved to 30: a press and what follows it are not merged.
        Input.Move(new(7, 123456), new(30, 20), 1.501);
        Frame();
        Frame();
        Frame();
        Input.Release(new(7, 123456), new(40, 20), 1.9);
        Frame();
        Frame();
        Assert.Equal(["0 Began 10", "0 Moved 30", "0 Stationary 30", "0 Ended 40", ""], seen);
    }

    [Fact]
    public void Two_taps_within_one_slow_frame_are_both_seen_with_their_own_times()
    {
        Tap(at: 1);
        Tap(at: 1.1);
        // Two presses and two releases need four frames, one step in each; the fifth shows that
        // nothing is left over.
        for (var i = 0; i < 5; i++) Frame();
        Assert.Equal(["0 Began 5", "0 Ended 5", "0 Began 5", "0 Ended 5", ""], seen);

        void Tap(double at)
        {
            Input.Press(FingerKey.Mouse, new(5, 5), at);
            Input.Release(FingerKey.Mouse, new(5, 5), at + 0.05);
        }
    }

    [Fact]
    public void A_tap_lasts_as_long_as_the_finger_was_down_however_long_the_frames()
    {
        Input.Press(FingerKey.Mouse, new(5, 5), 1);
        Input.Release(FingerKey.Mouse, new(5, 5), 1.05);
        stage.Host.Step(0.4f);
        stage.Host.Step(0.4f);
        // The length comes from the times given with the events, 1.05 - 1, and not from the two
        // frames of 0.4 seconds.
        Assert.Equal(0.05f, Touches.All[0].HeldFor, 0.0001f);
    }

    [Fact]
    public void A_shaking_finger_taps_and_one_that_travels_does_not()
    {
        Input.Press(FingerKey.Mouse, new(100, 50), 1);
        Frame();
        Input.Move(FingerKey.Mouse, new(112, 50), 1.2);
        Frame();
        Input.Release(FingerKey.Mouse, new(90, 60), 1.4);
        Frame();
        Assert.True(Touches.All[0].IsTap);
        // Too far, and back again.
        Input.Press(FingerKey.Mouse, new(100, 50), 2);
        Frame();
        // No frame runs between this move and the release, so seen gets no Moved line. The 20
        // pixels still rule out a tap, although the finger is lifted one pixel from where it
        // began. The first finger was never more than about 14 pixels away.
        Input.Move(FingerKey.Mouse, new(120, 50), 2.1);
        Input.Release(FingerKey.Mouse, new(101, 50), 2.2);
        Frame();
        Assert.False(Touches.All[0].IsTap);
        // Whoever follows it, such as a crank, sees each pixel of its way.
        Assert.Equal(["0 Began 100", "0 Moved 112", "0 Ended 90", "0 Began 100", "0 Ended 101"], seen);
    }

    /// <summary>As when F11 is pressed or a tablet is turned, and nothing tells where the finger is now.</summary>
    [Fact]
    public void A_finger_that_rests_stays_within_a_window_that_becomes_smaller()
    {
        Input.Press(FingerKey.Mouse, new(1279, 700), 1);
        Frame();
        // Both coordinates are cut to the new size, 1279 to 960 and 700 to 540. The phase stays
        // Stationary, so the correction does not pass for a move, and Cancel, which brings no
        // position, keeps the corrected one.
        stage.ResizeWindow(960, 540);
        Frame();
        Frame();
        Assert.Equal((TouchPhase.Stationary, new Vector2(960, 540)), (Touches.All[0].Phase, Touches.All[0].Position));
        Input.Cancel(FingerKey.Mouse, 2);
        Frame();
        Assert.Equal((TouchPhase.Cancelled, new Vector2(960, 540)), (Touches.All[0].Phase, Touches.All[0].Position));
    }

    [Fact]
    public void The_lowest_free_number_is_given_to_the_next_finger()
    {
        for (ulong i = 0; i < 3; i++) Input.Press(new(1, 1000 + i), new(100 * i, 0), 1);
        Frame();
        Input.Release(new(1, 1001), new(100, 0), 2);
        Frame();
        Input.Press(new(1, 5000), new(500, 0), 3);
        Frame();
        // Number 1 is free again once its Ended frame is over. The new finger takes it but is
        // listed last, so the list follows the order of the presses and not the numbers.
        Assert.Equal("0 Stationary 0, 2 Stationary 200, 1 Began 500", seen[2]);
    }

    [Theory]
    [InlineData("finger, mouse", "0 Began 50")]
    [InlineData("mouse, finger", "0 Began 50")]
    [InlineData("finger, lifted, mouse", "0 Began 50")]
    [InlineData("finger, mouse elsewhere", "0 Began 50, 1 Began 400")]
    [InlineData("finger, lifted, mouse later", "0 Began 50, 1 Began 53")]
    public void A_mouse_press_that_comes_with_a_fingers_is_the_same_press(string order, string expected)
    {
        var time = 1.0;
        foreach (var what in order.Split(", "))
        {
            time += 0.01;
            if (what == "finger") Input.Press(new(3, 9), new(50, 50), time);
            else if (what == "lifted") Input.Release(new(3, 9), new(50, 50), time);
            else if (what == "mouse elsewhere") Input.Press(FingerKey.Mouse, new(400, 50), time);
            else Input.Press(FingerKey.Mouse, new(53, 48), what == "mouse" ? time : time + 1);
        }
        Frame();
        Assert.Equal(expected, seen[0]);
    }

    [Fact]
    public void Fingers_are_cancelled_when_the_window_loses_the_focus()
    {
        Input.Press(new(1, 1), new(10, 0), 1);
        Frame();
        // This finger has not been in any frame when all are cancelled, so it is dropped without a
        // trace, while the first one is listed as Cancelled once.
        Input.Press(new(1, 2), new(20, 0), 1);
        Input.CancelAll(2);
        Frame();
        Frame();
        Assert.Equal(["0 Began 10", "0 Cancelled 10", ""], seen);
    }

    void Frame()
    {
        stage.Run(1);
        var now = new List<string>();
        foreach (var touch in Touches.All) now.Add($"{touch.Finger} {touch.Phase} {touch.Position.X:0}");
        seen.Add(string.Join(", ", now));
    }
}
