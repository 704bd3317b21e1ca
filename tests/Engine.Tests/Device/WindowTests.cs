using SDL;

namespace Brambletown.Engine.Tests;

public class WindowTests : IDisposable
{
    public void Dispose() => SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);

    [Theory]
    [InlineData("none", "No display")]
    [InlineData("dummy", "Neither OpenGL 3.3 nor OpenGL ES 3.0")]
    public void What_the_machine_lacks_is_told_in_one_line(string driver, string expected)
    {
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        var problem = Assert.Throws<DeviceException>(static () => new Window("Test"));
        Assert.StartsWith(expected, problem.Message);
        Assert.DoesNotContain('\n', problem.Message);
    }

    /// <summary>A laptop's display of 1920 x 1080 with a taskbar and a title, on which all is shown at half as large again.</summary>
    [Theory]
    [InlineData(320, 144, 1.5f, 93, 33, 1733, 975)]
    [InlineData(320, 144, 1.25f, 160, 54, 1600, 900)]
    [InlineData(320, 144, 1, 320, 144, 1280, 720)]
    [InlineData(0, 500, 1, 5, 288, 1280, 720)]
    // Its own display, to the right of this one, was switched off.
    [InlineData(2200, 144, 1, 635, 144, 1280, 720)]
    public void A_window_stays_on_the_display_when_it_grows(float x, float y, float scale, int left, int top, int width, int height)
    {
        var place = Window.Fit(new(new(x, y), new(x + 1280, y + 720)), new Vector2(1280, 720) * scale, new Rect(new(5, 33), new(1915, 1008)));
        Assert.Equal((left, top, width, height), ((int)place.Min.X, (int)place.Min.Y, (int)place.Size.X, (int)place.Size.Y));
    }

    [Fact]
    public void Frames_that_begin_late_do_not_put_off_the_others()
    {
        var pace = new Pace();
        var now = 10.0;
        for (var frame = 0; frame < 60; frame++)
        {
            pace.Start(now);
            now += pace.Left(now) + 0.002;
        }
        Assert.Equal(11.002, now, 0.0001);
    }

    [Fact]
    public void A_stall_is_one_long_frame_and_time_without_frames_is_none()
    {
        var pace = new Pace();
        pace.Start(10);
        Assert.Equal(5, pace.Start(15));
        Assert.Equal(Pace.Interval, pace.Left(15), 0.0001);
        pace.Rest();
        Assert.Equal((float)Pace.Interval, pace.Start(100));
        // Windows goes on counting while the machine sleeps.
        Assert.Equal((float)Pace.Interval, pace.Start(36_000));
    }

    [Fact]
    public void What_is_read_late_from_a_display_happened_when_that_says_so()
    {
        var clock = new DisplayClock();
        Assert.Equal(10, clock.Read(uint.MaxValue - 999, now: 10), 0.001);
        Assert.Equal(11.05, clock.Read(50, now: 11.7), 0.01);
        Assert.Equal(11.1, clock.Read(100, now: 11.7), 0.01);
        // The display's own machine has slept for an hour.
        Assert.Equal(3612, clock.Read(1000, now: 3612), 0.001);
        Assert.Equal(3612.05, clock.Read(1050, now: 3612.6), 0.01);
    }

    [Fact]
    public void Any_button_of_the_mouse_is_the_finger_and_two_at_once_are_one()
    {
        var buttons = new MouseButtons();
        foreach (var button in (int[])[1, 2, 3]) Assert.Equal((true, true), (buttons.Press(button), buttons.Release(button)));
        Assert.Equal((true, false), (buttons.Press(3), buttons.Press(1)));
        Assert.Equal((false, true), (buttons.Release(3), buttons.Release(1)));
        // A release that nobody has told takes away no press.
        buttons.Press(2);
        buttons.Forget();
        Assert.True(buttons.Press(1));
        Assert.True(buttons.Press(1));
    }

    /// <summary>A display tells each press twice, as the mouse's and as the pointer's, and gives those that it reads together one time.</summary>
    [Fact]
    public void Two_buttons_at_once_are_two_presses_and_each_counts_once()
    {
        Assert.Equal([true, true, false, false], Told((100, false), (100, false), (100, true), (100, true)));
        // The pointer's come late, and once alone.
        Assert.Equal([true, true, false, false, true], Told((200, false), (300, false), (200, true), (300, true), (400, true)));

        static IEnumerable<bool> Told(params (uint Stamp, bool IsCopy)[] presses) => [.. presses.Select(press => DisplayEvents.IsNewPress(press.Stamp, press.IsCopy))];
    }

    /// <summary>Two buttons were down when the window lost the focus. What stayed pressed would take no next press.</summary>
    [Theory]
    [InlineData(0b00101, new[] { 1, 3 }, new[] { 1, 3 })]
    [InlineData(0b00101, new[] { 3, 1 }, new[] { 3, 1 })]
    [InlineData(0b11000, new[] { 9, 8 }, new[] { 9, 8 })]
    // A left-handed mouse's 1 is the pointer's 3.
    [InlineData(0b00110, new[] { 1, 2 }, new[] { 2, 3 })]
    [InlineData(0b01100, new[] { 8, 1 }, new[] { 8, 3 })]
    public void Each_release_without_the_focus_ends_a_press(uint held, int[] told, int[] expected)
    {
        var ended = told.Select(button =>
        {
            var number = DisplayEvents.Released(held, button);
            held &= ~(1u << (number > 7 ? number - 5 : number - 1));
            return number;
        });
        Assert.Equal(expected, ended);
    }
}
