/*
 * Pins the results of the numeric helpers in MathUtil and LoopCalculateUtil, mostly as tables of
 * input and expected output. xUnit builds a new instance of the class for each case, so each one
 * gets a fresh TestStage and disposes it afterwards. The id and easing tests need that stage,
 * because their results depend on the clock and on the length of the last frame as well as on the
 * arguments.
 */
namespace Brambletown.Game.Tests;

public class MathTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The curve rises to 1, falls through 0 at 2 to -1 at 3 and is back at 0 at 4, so 5 gives the
    /// same as 1.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f)]
    [InlineData(2, 0)]
    [InlineData(3, -1)]
    [InlineData(3.5f, -0.5f)]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    public void A_zigzag_repeats_every_4(float at, float value) => Assert.Equal(value, MathUtil.GetCurveValue(at));

    [Theory]
    [InlineData(0, 2, 0)]
    [InlineData(3, 0, 90)]
    [InlineData(1, -1, 135)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, -1, 225)]
    [InlineData(-1, 0, 270)]
    [InlineData(0, 0, 0)]
    public void A_direction_is_counted_clockwise_from_above(float x, float y, float angle)
    {
        // Starting away from the origin shows that the angle comes from the difference of the two
        // points. An offset of (1, -1) lies 45 degrees past the right, so 90 + 45 = 135; no offset
        // at all gives 0.
        var from = new Vector2(5, 5);
        Assert.Equal(angle, MathUtil.CalTwoPointAngle(from, from + new Vector2(x, y)), 0.001f);
    }

    [Theory]
    [InlineData(0, 36, "0")]
    [InlineData(35, 36, "z")]
    [InlineData(36, 36, "10")]
    [InlineData(long.MaxValue, 2, "111111111111111111111111111111111111111111111111111111111111111")]
    public void A_number_is_written_in_any_base(long number, int toBase, string text) =>
        Assert.Equal(text, MathUtil.CovertToString(number, toBase));

    [Theory]
    [InlineData(-1, 36)]
    [InlineData(1, 1)]
    [InlineData(1, 37)]
    public void What_has_no_digits_is_refused(long number, int toBase) =>
        Assert.Throws<ArgumentOutOfRangeException>(() => MathUtil.CovertToString(number, toBase));

    [Fact]
    public void Things_made_at_one_moment_have_ids_of_their_own()
    {
        var ids = Enumerable.Range(0, 5000).Select(_ => MathUtil.GernerateRandomTicks()).ToList();
        Assert.Equal(5000, ids.Distinct().Count());
        // The first 99 ids must begin with the current time in base 36; the later ones are checked
        // just for being distinct.
        Assert.All(ids[..99], id => Assert.StartsWith(MathUtil.CovertToString(Clock.LocalTime.Ticks, 36), id));
        Assert.Equal(1, MathUtil.GetRandomTicksIndex());
    }

    [Theory]
    [InlineData("seat3_12b", "12")]
    [InlineData("7", "7")]
    [InlineData("seat", "")]
    [InlineData("", "")]
    public void The_last_number_of_a_name_counts(string name, string number) =>
        Assert.Equal(number, MathUtil.GetLastNumByStr(name));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_value_stops_at_its_target(float value, float target)
    {
        // A frame of 0.05 at speed 10 moves the value by 0.5. The next move, 0.05 * 11 = 0.55,
        // would pass the target by 0.05 and has to end exactly on it, upwards and downwards.
        stage.Host.Step(0.05f);
        MathUtil.Lerp(ref value, target, speed: 10);
        Assert.Equal(0.5f, value);
        MathUtil.Lerp(ref value, target, speed: 11);
        Assert.Equal(target, value);
    }

    [Theory]
    [InlineData(0, new float[0])]
    [InlineData(0.03f, new[] { 0.03f })]
    [InlineData(0.1f, new[] { 0.03f, 0.03f, 0.03f, 0.01f })]
    public void A_slow_frame_is_gone_through_in_short_steps(float time, float[] expected)
    {
        var steps = new List<float>();
        // The callback gets a step of at most 0.03 and the 7 handed through; 0.1 becomes three
        // steps of 0.03 and a rest of 0.01, and a time of 0 makes no call.
        LoopCalculateUtil.LoopCalculate(time, 7, (step, num) => steps.Add(step * num));
        Assert.Equal(expected.Length, steps.Count);
        Assert.All(expected.Zip(steps), pair => Assert.Equal(pair.First * 7, pair.Second, 0.0001f));
    }
}
