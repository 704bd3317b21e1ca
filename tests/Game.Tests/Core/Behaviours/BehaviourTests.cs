/*
 * Tests behaviours that move, turn, scale or tint a node as time passes. Two broad tests use
 * reflection and the written guides to check the names of settings and that the listed components
 * run without errors or garbage. The others add one behaviour to the node of BehaviourStage, step
 * the clock by hand and compare the values seen with a written row of numbers. Steps are mostly
 * fractions of two, so that sums of them are exact.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

public class BehaviourTests : BehaviourStage
{
    /// <summary>Rows of items and descriptions of models set them by these names.</summary>
    [Theory]
    [InlineData("ColorTweenObjectA", "speed ColorA ColorB")]
    [InlineData("AlphaAnimObjectC", "timer speed minVal maxVal")]
    [InlineData("RotateObject", "isLeft speed")]
    [InlineData("LoopLocalMoveObject", "speed targetX targetY intervalX intervalY moveType")]
    [InlineData("BreathObject", "type isRandom delayTime intervalTime minAlpha maxAlpha minResetTime maxResetTime speed onEnableNeedReset isRandomState")]
    [InlineData("BlinkObject", "")]
    [InlineData("SwingObjectB", "isLeft speed range minInterval maxInterval minRandomAnimVal maxRandomAnimVal isInitRandomAnimTimer isInitRandomWaitTimer isRandomInterval animTimer")]
    [InlineData("SwingObjectC", "speed range animTimer")]
    [InlineData("LoopLocalMoveObjectH", "speed leftX rightX minY maxY")]
    [InlineData("LoopColorObject", "colors intervalTime")]
    [InlineData("ColorTweenObjectB", "curIndex colors waitTimer speed")]
    [InlineData("LoopWaterBobbing", "amplitude frequency")]
    [InlineData("LoopMoveObjectC", "speed targetX targetY intervalX intervalY moveType")]
    [InlineData("LoopLocalMoveObjectE", "speed minX maxX interval isMove")]
    [InlineData("FloatObject", "floatType height speed initValue")]
    public void Settings_keep_their_names(string behaviour, string settings)
    {
        // The behaviour must also be in the list of supported types, or a row couldn't name it.
        Assert.Contains(behaviour, ScriptStructData.supportTypes);
        var type = typeof(FlipBook).Assembly.GetType($"Brambletown.Game.{behaviour}", throwOnError: true)!;
        var names = type.GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => field.Name);
        // The whole set is compared, in any order, so a new public field fails as much as a
        // renamed one. Empty entries are removed because splitting "" gives one empty string,
        // while BlinkObject has no fields.
        Assert.Equal(settings.Split(' ', StringSplitOptions.RemoveEmptyEntries).Order(), names.Order());
    }

    [Fact]
    public void All_that_the_guides_offer_exist_and_run_on_a_bare_node_without_errors_or_garbage()
    {
        var guide = string.Concat(((string[])["content/components.md", "map.md"]).Select(page => File.ReadAllText(Path.Combine(BuiltContent.Folder!, "../../docs", page))));
        // Finds table rows whose first cell is one or more names in backticks. A repeated group
        // keeps its captures, so a cell with two names yields both.
        var names = Regex.Matches(guide, @"^\| (?:`(\w+)`(?:, )?)+ \|", RegexOptions.Multiline).SelectMany(row => row.Groups[1].Captures).ToList();
        // Guards against a changed table layout: with no names found, the rest would pass without
        // testing anything.
        Assert.True(names.Count > 60);
        foreach (var name in names.Select(name => name.Value))
            new Node(name).AddComponent(ComponentTypes.Find(name) ?? throw new InvalidOperationException(name), made => (made as SpriteEmitter)?.emissionMaxNum = 3);
        // The first run lets caches and lists grow to their size. Only the second is measured, and
        // there not one byte may be allocated on this thread.
        stage.Run(seconds: 20f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(seconds: 20f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void What_sways_without_end_still_does_when_the_place_has_been_open_for_ten_days()
    {
        Add<LoopWaterBobbing>();
        var parts = AddChildren(6);
        parts[0].AddComponent<FloatObject>();
        parts[1].AddComponent<FloatObject>(part => part.floatType = FloatObject.FloatType.Sine);
        parts[2].AddComponent<SwingObjectB>();
        parts[3].AddComponent<SwingObjectC>();
        parts[4].AddComponent<ZoomInOutObject>(part => part.range = 1);
        parts[5].AddComponent<AlphaAnimObjectC>();
        // Ten days are 864000 seconds, where neighbouring floats lie 0.0625 apart. Adding a frame
        // of 1/60 second to such a float changes nothing, so a timer that just adds up in a float
        // would stand still.
        stage.Host.Step(TimeSpan.SecondsPerDay * 10);
        for (var (frames, last) = (0, Look()); frames < 20; frames++)
        {
            stage.Run(frames: 1);
            var now = Look();
            // Each node must differ from its own last state in every one of the 20 frames. Local
            // values are compared, so the bobbing of the parent can't hide a child that stands
            // still.
            Assert.All(now.Zip(last), pair => Assert.NotEqual(pair.Second, pair.First));
            last = now;
        }

        List<(Vector3, float, Vector3, Color)> Look() =>
            [.. parts.Prepend(thing).Select(node => (node.LocalPosition, node.LocalRotation, node.LocalScale, ColorOf(node)))];
    }

    /// <summary>
    /// Brightest at 0.5 seconds and again at 2.5, with the middle value passed at 1 and 2.
    /// </summary>
    [Fact]
    public void A_light_pulses_once_in_two_seconds()
    {
        Add<AlphaAnimObjectC>();
        Assert.Equal("1 0.5 0 0.5 1", Watch(0.5f, 5, () => Alpha));
    }

    /// <summary>
    /// The first half second is the delay. Then alpha goes from 0.2 to 1 in one second and back in
    /// another, rests at 0.2 for the interval of one second, and has risen to 0.6 half a second
    /// later.
    /// </summary>
    [Fact]
    public void A_breath_comes_after_its_pause()
    {
        Add<BreathObject>(b => (b.isRandom, b.delayTime, b.intervalTime, b.minAlpha) = (false, 0.5f, 1, 0.2f));
        Assert.Equal("0.2 0.6 1 0.6 0.2 0.2 0.2 0.6", Watch(0.5f, 8, () => Alpha));
    }

    /// <summary>
    /// The tween sets out from ColorB: alpha falls from 1 to 0 in the first second and is back at 1
    /// after the next.
    /// </summary>
    [Fact]
    public void Colours_change_there_and_back()
    {
        Add<ColorTweenObjectA>(c => (c.ColorA, c.ColorB) = (Color.Clear, Color.White));
        Assert.Equal("0.5 0 0.5 1 0.5", Watch(0.5f, 5, () => Alpha));
    }

    /// <summary>
    /// With the index at -1 it begins with the last colour, clear. That is kept for 0.5 seconds,
    /// then the fade to white takes one second, and white is kept for 0.5 in its turn.
    /// </summary>
    [Fact]
    public void Colours_are_kept_for_a_while_and_fade_to_the_next()
    {
        Add<ColorTweenObjectB>(c => (c.curIndex, c.colors, c.waitTimer) = (-1, [Color.White, Color.Clear], 0.5f));
        Assert.Equal("0 0.5 1 1 0.5 0", Watch(0.5f, 6, () => Alpha));
    }

    [Fact]
    public void An_eye_blinks_after_whole_seconds_and_keeps_its_size()
    {
        // Mirrored and half as large, so a blink that ends at a scale of 1, or loses the sign, is
        // noticed.
        var drawn = thing.LocalScale = new(-0.5f, 0.5f, 1);
        Add<BlinkObject>();
        var waited = 0;
        while (thing.LocalScale == drawn && waited++ < 100) stage.Host.Step(0.125f);
        // Eight steps make a second, so the wait is 3 to 7 seconds and the blink shows in the step
        // after it. If no blink comes, the loop ends with 101 and fails here.
        Assert.InRange(waited, 3 * 8 + 1, 7 * 8 + 1);
        stage.Host.Step(0.3f);
        Assert.Equal(drawn, thing.LocalScale);
    }

    [Theory]
    [InlineData(1, "10.5 11 10.5 10 10.5")]
    [InlineData(-1, "9.5 9 9.5 10 9.5")]
    public void Things_hover_above_their_place_or_below(float speed, string heights)
    {
        thing.LocalPosition = new(0, 10, 0);
        Add<FloatObject>(f => f.speed = speed);
        Assert.Equal(heights, Watch(0.25f, 5, () => thing.Position.Y));
    }

    /// <summary>
    /// Angles are kept from 0 to 360, so 10 degrees to the other side read 350. A swing takes four
    /// steps, one second, and the pause of 0.5 seconds adds two more zeros.
    /// </summary>
    [Fact]
    public void A_swing_rests_after_each_time()
    {
        Add<SwingObjectB>(s => (s.speed, s.range, s.maxInterval) = (1, 10, 0.5f));
        Assert.Equal("350 0 10 0 0 0 350", Watch(0.25f, 7, () => thing.LocalRotation));
    }

    [Fact]
    public void Who_passes_the_target_comes_back_at_the_other_end()
    {
        var steps = Enumerable.Range(0, 3).Select(_ => new Node("step", thing)).ToList();
        Add<LoopLocalMoveObject>(l => l.intervalX = 1);
        stage.Host.Step(0.125f);
        // The steps are laid out at 0, 1 and 2 and move down by 0.125. The first gets to -0.125,
        // passes the target 0 and is put three intervals further, at 2.875.
        Assert.Equal([2.875f, 0.875f, 1.875f], steps.Select(step => step.LocalPosition.X));
    }

    [Fact]
    public void A_belt_keeps_its_distances()
    {
        var boxes = Enumerable.Range(0, 2).Select(i => new Node("box", thing) { LocalPosition = new(i * 0.5f, 0, 0) }).ToList();
        Add<LoopLocalMoveObjectE>(l => (l.minX, l.maxX, l.interval) = (-0.25f, 4, 0.5f));
        stage.Host.Step(0.5f);
        // The first box gets to -0.5, which is 0.25 beyond minX, and comes back the same 0.25
        // before maxX, at 3.75. Keeping the overshoot is what keeps the boxes 0.5 apart in the
        // next step.
        Assert.Equal([3.75f, 0], boxes.Select(box => box.LocalPosition.X));
        stage.Host.Step(0.5f);
        Assert.Equal([3.25f, 3.75f], boxes.Select(box => box.LocalPosition.X));
    }

    [Fact]
    public void A_button_grows_while_it_is_pressed()
    {
        var button = Add<ButtonObject>();
        button.InitParams(1.5f, 2, 1, 1);
        button.ZoomIn();
        button.PlayAutoZoomAnim();
        // Growing takes 1/6 second, two of these steps. The automatic zoom asked for in between is
        // ignored: the button stays large while it is pressed.
        Assert.Equal("1.25 1.5 1.5", Watch(1 / 12f, 3, () => thing.LocalScale.X));
        Assert.Equal(2, thing.LocalScale.Y);
        button.ZoomOut();
        Assert.Equal("1.25 1 1", Watch(1 / 12f, 3, () => thing.LocalScale.X));
        button.PlayAutoZoomAnim();
        // Here nobody presses, so the automatic zoom grows in one step of 1/6 second and shrinks
        // in the next.
        Assert.Equal("1.5 1 1", Watch(1 / 6f, 3, () => thing.LocalScale.X));
        button.ZoomIn();
        button.ZoomOut();
        // Pressed and released within one frame, it doesn't grow at all.
        Assert.Equal("1", Watch(1 / 12f, 1, () => thing.LocalScale.X));

        // The finger leaves it, and is back before the next frame.
        button.ZoomIn();
        stage.Run(seconds: 1);
        button.ZoomOut();
        button.ZoomIn();
        Assert.Equal("1.5 1.5", Watch(1 / 12f, 2, () => thing.LocalScale.X));
        // Nobody tells it that a finger was lifted while it was hidden.
        thing.Active = false;
        thing.Active = true;
        Assert.Equal("1 1", Watch(1 / 12f, 2, () => thing.LocalScale.X));
    }
}
