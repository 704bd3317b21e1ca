/*
 * Drives a slider by simulated touches and by code, and checks its value, its handle and what
 * Changed reports. The constructor collects the reports in a list, which starts empty for each
 * test because the runner makes a new instance every time.
 */
namespace Brambletown.Engine.Tests;

public sealed class SliderTests : IDisposable
{
    readonly Hand hand = new();
    readonly Slider slider;
    readonly List<float> heard = [];

    /// <summary>A bar of 500, in which the handle travels 400.</summary>
    public SliderTests()
    {
        var bar = hand.Add("bar", 0, 0, 500, 80).Node;
        var handle = hand.Add("handle", 0, 0, 60, 60, under: hand.Add("track", 0, 0, 400, 20, under: bar).Node);
        slider = bar.AddComponent<Slider>(made => made.Handle = handle.Box);
        slider.Changed += heard.Add;
    }

    [Fact]
    public void A_press_anywhere_sets_it_and_the_finger_takes_it_no_further_than_its_ends()
    {
        hand.Press(100, 30);
        // The track runs from -200 to 200, so 100 gives (100 + 200) / 400 = 0.75.
        Assert.Equal(0.75f, slider.Value, 0.01f);
        Assert.Equal(100, slider.Handle!.Node.LocalPosition.X, 2f);
        hand.Move(400, 200);
        // The value is 1 already, so this second move past the end adds no report.
        hand.Move(500, 200);
        Assert.Equal((1, 2), (slider.Value, heard.Count));
        hand.Move(-600, 0);
        hand.Release(-600, 0);
        Assert.Equal((0, -200), (slider.Value, slider.Handle.Node.LocalPosition.X));
    }

    [Fact]
    public void Code_is_heard_too_but_only_for_a_real_change()
    {
        // It starts at 0, and 7 is cut to 1, so neither counts as a change.
        foreach (var value in (float[])[0, 0.5f, 0.5f, 1, 7]) slider.Value = value;
        Assert.Equal([0.5f, 1], heard);
    }

    [Fact]
    public void Of_two_fingers_the_later_one_has_it()
    {
        hand.Press(-100, 0);
        hand.Press(100, 0, finger: 1);
        // This moves the first finger, which lost the handle when the second one pressed.
        hand.Move(-200, 0);
        Assert.Equal(0.75f, slider.Value, 0.01f);
    }

    public void Dispose() => hand.Dispose();
}
