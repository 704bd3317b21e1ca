/*
 * Checks how a rope hangs between its own node and an end node, follows that end, and falls
 * asleep. The constructor puts the Rope on the LineRenderer's node, and the tests read the rope's
 * shape back from the line through Points. They move the shared end node, let the stage run, and
 * compare the points with where the end is.
 */
namespace Brambletown.Engine.Tests;

public sealed class RopeTests : IDisposable
{
    readonly TestStage stage = new();
    readonly Node end = new("End");
    readonly LineRenderer line;
    readonly Rope rope;

    public RopeTests()
    {
        line = new Node("Rope").AddComponent<LineRenderer>();
        rope = line.Node.AddComponent<Rope>(rope => (rope.Length, rope.End) = (3, end));
    }

    List<Vector2> Points => [.. Enumerable.Range(0, line.PointCount).Select(line.GetPoint)];

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(-0.3f, -1)]
    [InlineData(30, 4)]
    public void It_hangs_at_rest_from_the_first_frame_and_grows_only_when_pulled(float x, float y)
    {
        end.Position = new(x, y, 0);
        stage.Run(frames: 1);
        Assert.True(rope.IsAsleep);
        Assert.Equal((Vector2.Zero, new Vector2(x, y)), (Points[0], Points[^1]));
        var length = Points.Zip(Points.Skip(1), Vector2.Distance).Sum();
        // A slack rope keeps its length of 3; one pulled further is as long as the way, about 30.3
        // for (30, 4).
        Assert.InRange(length / MathF.Max(3, end.Position.XY.Length()), 0.98f, 1.15f);
        // With its end 1 above the start, a rope of 3 folds at about (3 - 1) / 2 = 1 below it.
        // Pulled taut at x = 30 it has nothing left to sag.
        if (x < 3) Assert.True(Points.Min(point => point.Y) < -0.7f);
    }

    [Fact]
    public void Its_end_is_never_a_frame_late_and_it_swings_out_and_sleeps()
    {
        stage.Run(frames: 1);
        end.AddComponent<Runner>();
        stage.Run(frames: 10);
        // Runner moves the end in LateTick, so this holds only if the rope reads the end after
        // that, in the same frame.
        Assert.Equal(end.Position.XY, Points[^1]);
        Assert.False(rope.IsAsleep);

        end.GetComponent<Runner>()!.Enabled = false;
        stage.Run(seconds: 5);
        Assert.True(rope.IsAsleep);
        var atRest = Points;
        stage.Run(seconds: 1);
        Assert.Equal(atRest, Points);

        end.Destroy();
        stage.Run(frames: 2);
        Assert.Empty(Points);
    }

    [Fact]
    public void However_it_is_whirled_about_it_comes_to_rest()
    {
        var chance = new Random(1);
        for (var round = 0; round < 60; round++)
        {
            for (var jerk = 0; jerk < 4; jerk++)
            {
                // The last jerk leaves the end within 1 of the start on either axis, so the rope
                // comes to rest slack.
                var reach = jerk < 3 ? 10 : 2;
                end.Position = new((chance.NextSingle() - 0.5f) * reach, (chance.NextSingle() - 0.5f) * reach, 0);
                stage.Run(frames: 5);
            }
            stage.Run(seconds: 8);
            Assert.True(rope.IsAsleep, $"round {round}, at {end.Position}");
        }
    }

    sealed class Runner : Component
    {
        public override void LateTick() => Node.Position += new Vector3(0.2f, 0, 0);
    }
}
