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
        Assert.Equal((2, 1.6f), (node.Position.X, node.Position.Y));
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
        stage.Host.Step(0.5f);
        Assert.Equal(1, node.LocalScale.X);
        stage.Host.Step(0.25f);
        Assert.Equal(1.5f, node.LocalScale.X);
        stage.Host.Step(0.25f);
        Assert.Equal(1, completed);

        var stopped = Tween.Scale(node, Vector3.One, 0.1f, () => completed++);
        Tween.Scale(node, Vector3.One, 0, () => completed++);
        Assert.Equal((2, 1), (completed, node.LocalScale.X));
        Tween.Scale(node, Vector3.One, 0, () => throw new InvalidOperationException("ouch"));
        Assert.Contains("a tween of n", Assert.Single(stage.Logged).Message);
        stopped.Stop();
        Tween.Scale(node, Vector3.Zero, 0.1f, () => completed++);
        node.Destroy();
        stage.Run(seconds: 1);
        Assert.Equal(2, completed);
    }

    [Fact]
    public void Curves_start_and_end_where_they_should()
    {
        foreach (var ease in (Ease[])[Ease.QuadOut, Ease.Linear, Ease.BackOut(0.8f), Ease.BackIn(0.8f)])
        {
            Assert.Equal(0, ease.At(0, 2), 4);
            Assert.Equal(1, ease.At(2, 2), 4);
        }
        Assert.True(Ease.BackOut(0.8f).At(1.6f, 2) > 1);
        Assert.Equal(1 - MathF.Pow(2, -6.25f * 0.5f) * -1, Ease.ElasticOut.At(0.5f, 1.6f), 4);
    }
}
