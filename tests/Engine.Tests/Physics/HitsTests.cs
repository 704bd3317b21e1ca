/*
 * Tests the searches of Hits at points, in boxes and circles and along rays. Box and Ring put
 * colliders on fresh nodes, and adding the component is enough for Hits to find them. xUnit makes
 * a new instance of the class for each test case, so each gets its own stage and disposes it at
 * the end. Expected results are lists in order, because the order of the hits is part of what is
 * tested.
 */
using System.Runtime.CompilerServices;

namespace Brambletown.Engine.Tests;

public class HitsTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_nearest_to_the_viewer_comes_first_and_then_the_older_one()
    {
        // The farthest is made first and must still come last, so age decides only between equal
        // depths. A smaller z is nearer to the viewer.
        var (far, near, twin) = (Box(z: 1), Box(z: -1), Box(z: -1));
        Assert.Same(near, Hits.At(default, 0));
        Assert.Equal([near, twin, far], Hits.AllAt(default, 0));
        // This box spans 0.45 to 0.95 in x. It cuts the edges at 0.5 without covering the middle
        // of the colliders.
        Assert.Equal([near, twin, far], Hits.InBox(new(0.7f, 0), new(0.5f), 0, 0));
        // The ray starts inside all three, so distance cannot tell them apart and depth has to.
        Assert.Equal([near, twin, far], Hits.AllOnRay(default, default, 400, 0).Select(hit => hit.Collider));
        far.Node.LocalPosition = new(0, 0, -2);
        Assert.Same(far, Hits.At(default, 0));
    }

    [Fact]
    public void Only_what_is_shown_and_enabled_on_the_wanted_layers_is_found()
    {
        var (ground, item) = (Box(layer: 8), Box(layer: 9));
        // A plain number names one layer and is no bit mask. As a mask, 9 would mean layers 0 and
        // 3 and find neither box.
        Assert.Equal([item], Hits.AllAt(default, 9));
        Assert.Equal([ground, item], Hits.AllAt(default, Layers.Of(8, 9)));
        item.Enabled = false;
        ground.Node.Active = false;
        Assert.Empty(Hits.AllAt(default, Layers.All));
        // Only the searches leave out what is disabled or hidden. The colliders themselves still
        // answer.
        Assert.True(item.Contains(default));
        Assert.Equal(1, ground.Bounds.Size.X);
    }

    [Theory]
    [InlineData(-5e9f)]
    [InlineData(1e30f)]
    public void What_lies_beyond_all_cells_is_found_too(float x)
    {
        var lost = Box();
        // The search goes through the cells only if there are fewer of them than colliders.
        for (var i = 0; i < 20; i++) Box();
        // The twenty others stay at the origin. Floats near 5e9 are 512 apart, so the box is found
        // only if the search works with the very same x as the node.
        lost.Node.LocalPosition = new(x, x, 0);
        Assert.Equal([lost], Hits.AllAt(new(x), 0));
    }

    [Fact]
    public void Nothing_that_has_gone_is_held_by_the_search_that_found_it()
    {
        var gone = FindAndDestroy();
        // A search may hold on to its last result until these frames have run, but not longer.
        stage.Run(frames: 2);
        GC.Collect();
        Assert.False(gone.IsAlive);

        // By itself, as its variables would hold it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference FindAndDestroy()
        {
            var box = Box();
            Assert.Same(box, Hits.At(default, 0));
            Assert.Same(box, Hits.Ray(default, default, 400, 0)!.Value.Collider);
            box.Node.DestroyNow();
            return new(box);
        }
    }

    [Fact]
    public void Every_change_is_felt_at_once()
    {
        var parent = new Node("parent");
        var box = Box();
        box.Node.SetParent(parent);
        // Each change builds on the ones before, so their order matters. The mirrored parent turns
        // the offset of 1 into -1, so the middle goes from 301 to 299. With a width of 5 that
        // gives 296.5 to 301.5. Half a turn brings the middle back to 301, and without the parent
        // it is at 1.
        var changes = new (Action Change, float Left, float Right)[]
        {
            (() => parent.Position = new(300, 0, 0), 299.5f, 300.5f),
            (() => box.Offset = new(1, 0), 300.5f, 301.5f),
            (() => parent.LocalScale = new(-1, 1, 1), 298.5f, 299.5f),
            (() => box.Size = new(5, 1), 296.5f, 301.5f),
            (() => parent.LocalRotation = 180, 298.5f, 303.5f),
            (() => box.Node.SetParent(null, keepWorld: false), -1.5f, 3.5f),
        };
        foreach (var (change, left, right) in changes)
        {
            change();
            // Probes 0.01 outside and inside each edge, so a stale position, size or offset shows
            // at once.
            Assert.Equal([false, true, true, false],
                new[] { left - 0.01f, left + 0.01f, right - 0.01f, right + 0.01f }.Select(x => Hits.At(new(x, 0), 0) == box));
        }
        box.Node.Layer = 5;
        Assert.Null(Hits.At(default, 0));
        Assert.Same(box, Hits.At(default, 5));
    }

    [Fact]
    public void A_ray_meets_everything_once_on_its_way_from_the_near_to_the_far()
    {
        // Made in another order than the ray meets them, so the order of making cannot pass for
        // the right one.
        var (third, first, second) = (Box(x: 12), Box(), Ring(x: 6));
        Box(x: 6, y: 3);
        // The direction is not of length 1, yet the length counts in world units: the ray ends at
        // -0.2 + 11.8 = 11.6, just past the edge at 11.5. At a height of 0.2 it crosses the ring's
        // left side and leaves through the gap.
        var hits = Hits.AllOnRay(new(-0.2f, 0.2f), new(3, 0), 11.8f, 0);
        Assert.Equal([first, second, third], hits.Select(hit => hit.Collider));
        // The first box is hit at the start of the ray, which lies inside it. The ring begins at 6
        // - 2 = 4.
        Assert.Equal([-0.2f, 4, 11.5f], hits.Select(hit => hit.Point.X), (a, b) => MathF.Abs(a - b) < 0.001f);
        Assert.Equal(2, Hits.AllOnRay(new(-0.2f, 0.2f), new(3, 0), 11.6f, 0).Count);
        Assert.Same(third, Hits.Ray(new(20, 0), new(-1, 0), float.PositiveInfinity, 0)!.Value.Collider);
        Assert.Null(Hits.Ray(new(20, 0), new(1, 0), 50, 0));
        // Without a length it meets only what is there, and not what is slanted nearby.
        first.Node.LocalRotation = 45;
        // The turned box reaches 0.707 along each axis, so the point is within its bounds. But 0.6
        // + 0.6 is more than 0.707, which puts it outside the slanted edge.
        Assert.Empty(Hits.AllOnRay(new(0.6f, 0.6f), default, 0, 0));
    }

    /// <summary>A box of 1 x 1, tried at points around shapes that have their middle at 0, 0.</summary>
    [Theory]
    [InlineData("box", 1, 1, true)] // An edge belongs to its shape.
    [InlineData("box", 1.01, 0, false)]
    [InlineData("turned box", 1.2, 0, true)]
    [InlineData("turned box", 0.9, 0.9, false)]
    [InlineData("circle", 1.5, 0, true)]
    [InlineData("circle", 1.3, 1.3, false)]
    [InlineData("stretched circle", 0, 2.4, true)]
    [InlineData("ring", 0, 0, false)] // It fits into the hollow,
    [InlineData("ring", 0.6, 0, true)] // lies across the edge,
    [InlineData("ring", -2.4, 2.4, true)]
    [InlineData("ring", 2.2, 0, true)] // stands before the gap, touching both sides.
    public void Shapes_overlap_where_they_are_drawn(string kind, float x, float y, bool overlap)
    {
        var shape = kind switch
        {
            "box" => Box(),
            "turned box" => Box(),
            "ring" => Ring(),
            _ => (Collider)new Node(kind).AddComponent<CircleCollider>(circle => circle.Radius = 1),
        };
        // The corners now lie 0.707 from the middle. The box tried at 1.2 begins at 0.7 and
        // touches. The one at 0.9, 0.9 has its nearest corner at 0.4, 0.4, and 0.8 is too far.
        if (kind == "turned box") shape.Node.LocalRotation = 45;
        if (kind == "stretched circle") shape.Node.LocalScale = new(0.5f, -2, 1);
        Assert.Equal(overlap, Hits.InBox(new(x, y), Vector2.One, 0, 0).Count == 1);
        // A square turned by 90 degrees covers the same area, so the answer must not change.
        Assert.Equal(overlap, Hits.InBox(new(x, y), Vector2.One, 90, 0).Count == 1);
    }

    [Fact]
    public void A_circle_finds_what_it_reaches_and_not_what_only_its_box_would()
    {
        var (beside, onTop) = (Box(x: 1.4f), Box(z: -1));
        // Its nearest corner, 0.9, 0.9, is 1.27 from the middle: outside the circle, but inside
        // the square around it.
        Box(x: 1.4f, y: 1.4f);
        Assert.Equal([onTop, beside], Hits.InCircle(default, radius: 1, 0));
        Assert.Equal([onTop], Hits.InCircle(default, radius: 0.1f, 0));
        // Shows that the box left out above can be found at all.
        Assert.Single(Hits.InBox(new(1.5f, 1.5f), new(0.1f), 0, 0));
    }

    static BoxCollider Box(float x = 0, float y = 0, double z = 0, int layer = 0) =>
        new Node("box") { LocalPosition = new(x, y, z), Layer = layer }.AddComponent<BoxCollider>();

    /// <summary>An open ring of thickness 1 around a hollow of 2 x 2, with a gap of 0.8 to the right.</summary>
    static PolygonCollider Ring(float x = 0) =>
        new Node("ring") { LocalPosition = new(x, 0, 0) }.AddComponent<PolygonCollider>(ring => ring.Points =
        [
            new(2, 0.4f), new(2, 2), new(-2, 2), new(-2, -2), new(2, -2), new(2, -0.4f),
            new(1, -0.4f), new(1, -1), new(-1, -1), new(-1, 1), new(1, 1), new(1, 0.4f),
        ]);
}
