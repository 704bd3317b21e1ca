/*
 * Checks the tweens that move, turn, scale and fade nodes or count a number, together with the
 * angle and easing functions. Each test starts tweens on a node, passes time in chosen steps, and
 * compares the values on the way and at the end. The field completed counts the end callbacks, so
 * a test can tell a tween that ended from one that was stopped.
 */
namespace Brambletown.Engine.Tests;

public class TweenTests : IDisposable
{
    readonly TestStage stage = new();
    readonly Node node = new("n") { LocalPosition = new(1, 1, 0) };
    int completed;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_leap_goes_over_its_way_and_lands_exactly()
    {
        Tween.Jump(node, new(3, 1, -1), height: 0.6f, duration: 0.5f, () => completed++);
        stage.Host.Step(0.25f);
        // Half the way from 1 to 3 is x = 2, and there the leap is at its full height of 0.6 above
        // y = 1.
        Assert.Equal((2, 1.6f), (node.Position.X, node.Position.Y));
        // The steps add up to 0.55, past the duration of 0.5; the node must still land on the
        // target itself.
        stage.Host.Step(0.3f);
        Assert.Equal(new(3, 1, -1), node.Position);
        stage.Run(frames: 3);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void It_waits_goes_on_while_hidden_and_says_nothing_once_stopped_or_orphaned()
    {
        Tween.Scale(node, new(2, 2, 1), 0.5f, () => completed++, Ease.Linear, delay: 0.5f);
        node.Active = false;
        // This only uses up the delay. A quarter second later the scale is halfway from 1 to 2,
        // even though the node is inactive.
        stage.Host.Step(0.5f);
        Assert.Equal(1, node.LocalScale.X);
        stage.Host.Step(0.25f);
        Assert.Equal(1.5f, node.LocalScale.X);
        stage.Host.Step(0.25f);
        Assert.Equal(1, completed);

        var stopped = Tween.Scale(node, Vector3.One, 0.1f, () => completed++);
        Tween.Scale(node, Vector3.One, 0, () => completed++);
        // A duration of 0 is done within the call: scale and callback are both through before any
        // step. An exception in such a callback is logged with the node's name and doesn't reach
        // the caller.
        Assert.Equal((2, 1), (completed, node.LocalScale.X));
        Tween.Scale(node, Vector3.One, 0, () => throw new InvalidOperationException("ouch"));
        Assert.Contains("a tween of n", Assert.Single(stage.Logged).Message);
        stopped.Stop();
        Tween.Scale(node, Vector3.Zero, 0.1f, () => completed++);
        // Destroying the node drops its running tween together with the callback, so the count
        // stays at 2.
        node.Destroy();
        stage.Run(seconds: 1);
        Assert.Equal(2, completed);
    }

    [Fact]
    public void A_swing_sways_through_zero_without_garbage_until_its_node_is_stopped()
    {
        var other = Tween.LocalY(new Node("seat", node), 5, duration: 100);
        Tween.LocalRotation(node, 10, 0.5f, () => Tween.LocalRotation(node, -10, 1, () => completed++, Ease.Linear).BackAndForth());
        stage.Host.Step(0.5f);
        // From 10 to -10 in one second makes 20 degrees a second, so 5 in each step. Angles read
        // back from 0 up to 360, which turns -5 into 355.
        foreach (var expected in (float[])[5, 0, 355, 350, 355, 0, 5, 10, 5])
        {
            stage.Host.Step(0.25f);
            Assert.Equal(expected, node.LocalRotation, 3);
        }
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Host.Motions.Advance(0.5f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        Tween.After(node, 0.1f, () => completed++);
        // This drops the swing and the waiting callback of node, but not the tween of its child
        // "seat".
        Tween.StopAll(node);
        Tween.LocalRotation(node, 0, 1, ease: Ease.Linear);
        stage.Host.Step(0.5f);
        // The swing was stopped at 355. Halfway to 0 by the shorter way is 357.5.
        Assert.Equal((357.5f, 0, true), (node.LocalRotation, completed, other.IsRunning));
    }

    [Fact]
    public void Tweens_of_one_node_keep_to_their_own_value_also_below_a_turned_and_scaled_parent()
    {
        var child = new Node("child", node);
        var sprite = child.AddComponent<SpriteRenderer>();
        (node.LocalScale, node.LocalRotation) = (new(2, 2, 1), 180);
        // Below a parent that is turned by 180 and scaled by 2, world x is 1 - 2 * local x. The
        // tweens of world x and of local y thus work side by side on one position, and neither may
        // write back an old value of the other.
        Tween.X(child, 5, 1);
        Tween.LocalY(child, 0.3f, 0.5f);
        Tween.Rotation(child, -80, 1);
        Tween.Alpha(sprite, 0, 1);
        stage.Run(seconds: 1.1f);
        Assert.Equal(5, child.Position.X, 3);
        Assert.Equal(0.3f, child.LocalPosition.Y, 3);
        Assert.Equal((280, new Color(1, 1, 1, 0)), (child.Rotation, sprite.Color));

        Tween.Turn(child, -400, 1, ease: Ease.Linear);
        Tween.LocalPosition(child, new(0.1f, 0.7f, -1), 0.5f);
        stage.Host.Step(0.5f);
        // Turn goes the whole amount and not the shorter way: half of -400 takes 280 to 80.
        Assert.Equal((80, new Vector3(0.1f, 0.7f, -1)), (child.Rotation, child.LocalPosition));
    }

    [Fact]
    public void A_number_is_told_in_each_step_and_a_step_may_stop_it_or_fail()
    {
        List<float> seen = [];
        var left = 0f;
        Tween.Number(node, 3, 0, 3, value => left = value, () => seen.Add(-1), Ease.Linear).OnStep(() => seen.Add(MathF.Round(left)));
        Tween.Number(node, 0, 1, 1, _ => throw new InvalidOperationException("ouch"), () => completed++, delay: 0.5f);
        var clock = new Node("clock");
        Tween.LocalY(clock, 1, 1, () => completed++).OnStep(() => Tween.StopAll(clock));
        // The first tween tells 2, 1 and 0, and its end only after the last step. The second is
        // ended by its first exception, hence one message and no completion. The third would be
        // done in the first step, but stopping it from OnStep keeps its callback silent.
        for (var i = 0; i < 4; i++) stage.Host.Step(1);
        Assert.Equal([2, 1, 0, -1], seen);
        Assert.Equal(0, completed);
        Assert.Single(stage.Logged);
    }

    [Theory]
    [InlineData(350, 30, 0.5f, 370)]
    [InlineData(10, -22, 7, -22)]
    [InlineData(10, 200, -1, 10)]
    [InlineData(0, 180, 0.25f, 36.87f)]
    public void Rotations_blend_the_shorter_way(float from, float to, float share, float expected)
    {
        // The share is held between 0 and 1, and the result isn't wrapped, so 350 to 30 gives 370.
        // Between 0 and 180 a quarter isn't 45 but 2 * atan(0.25 / 0.75) = 36.87, as when two
        // quaternions are mixed and normalised.
        Assert.Equal(expected, Angles.Blend(from, to, share), 2);
        // Whole turns don't count: 359.85 is only 0.15 away and passes as the same, while 0.17
        // doesn't.
        Assert.True(Angles.AreSame(to + 359.85f, to));
        Assert.False(Angles.AreSame(to + 0.17f, to));
    }

    [Fact]
    public void Curves_start_and_end_where_they_should()
    {
        foreach (var ease in (Ease[])[Ease.QuadOut, Ease.Linear, Ease.SineInOut, Ease.BackOut(0.8f), Ease.BackIn(0.8f), Ease.BackInOut()])
        {
            Assert.Equal(0, ease.At(0, 2), 4);
            Assert.Equal(1, ease.At(2, 2), 4);
        }
        Assert.True(Ease.BackOut(0.8f).At(1.6f, 2) > 1);
        // A quarter of the way gives (1 - cos 45°) / 2 = 0.1464.
        Assert.Equal(0.1464f, Ease.SineInOut.At(0.5f, 2), 3);
        Assert.Equal(-0.0997f, Ease.BackInOut().At(0.5f, 2), 3);
        Assert.Equal(1.0997f, Ease.BackInOut().At(1.5f, 2), 3);
        // Here 2 to the power of -3.125 is about 0.1146, so the curve stands above its goal at
        // about 1.1146.
        Assert.Equal(1 - MathF.Pow(2, -6.25f * 0.5f) * -1, Ease.ElasticOut.At(0.5f, 1.6f), 4);
    }
}
