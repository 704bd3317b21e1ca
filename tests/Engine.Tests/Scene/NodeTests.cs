/*
 * Tests where nodes stand below moved, turned and mirrored parents, how they change parents, and
 * how they are found by name or path. Expected places are worked out by hand from the parents'
 * values. Near compares them with a small tolerance, because turning and scaling leave rounding
 * errors.
 */
namespace Brambletown.Engine.Tests;

public class NodeTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// 725 is two full turns and 5. The tiny negative angle plus 360 would round to 360 as a float,
    /// which lies outside the range, so it has to read as 0.
    /// </summary>
    [Theory]
    [InlineData(-90, 270)]
    [InlineData(360, 0)]
    [InlineData(725, 5)]
    [InlineData(-0.00000001f, 0)]
    public void Angles_read_from_0_up_to_360(float set, float read) =>
        Assert.Equal(read, new Node("n") { LocalRotation = set }.LocalRotation, 4);

    [Fact]
    public void World_placement_can_be_set_below_turned_and_mirrored_parents()
    {
        var parent = new Node("p") { LocalPosition = new(5, 1, 2), LocalRotation = 90, LocalScale = new(-2, 2, 1) };
        var child = new Node("c", parent) { Position = new(7, 3, -105.00001) };
        Near(new(7, 3), child.Position.XY);
        // Floats near 105 are about 0.000008 apart, so nine places hold only if the depth is kept
        // as a double.
        Assert.Equal(-105.00001, child.Position.Z, 9);
        child.Scale = Vector3.One;
        // The parent's scale of -2 has to be undone: -2 * -0.5 = 1.
        Assert.Equal(-0.5f, child.LocalScale.X, 5);
        child.Rotation = 45;
        Assert.Equal(45, child.Rotation, 3);

        var before = child.Position;
        parent.LocalPosition += new Vector3(1, 0, 0);
        // The parent's place is not subject to its own turn and scale, so the child moves by
        // exactly 1 in x.
        Near(before.XY + Vector2.UnitX, child.Position.XY);
        Near(new(0.25f, 0.5f), child.PointToLocal(child.PointToWorld(new Vector2(0.25f, 0.5f))));
    }

    [Fact]
    public void Another_parent_keeps_the_place_in_the_world_or_the_local_one()
    {
        var parent = new Node("p") { LocalPosition = new(5, 0, 0), LocalScale = new(2, 2, 1) };
        var kept = new Node("kept") { LocalPosition = new(1, 1, 0) };
        var taken = new Node("taken") { LocalPosition = new(1, 1, 0) };
        kept.SetParent(parent);
        taken.SetParent(parent, keepWorld: false);
        Assert.Equal(new(1, 1, 0), kept.Position);
        // The local place 1, 1 now counts in the parent's terms: 5 + 2 * 1 = 7 and 2 * 1 = 2.
        Assert.Equal(new(7, 2, 0), taken.Position);
        // This would close a circle, since kept is already a child of parent. It is refused with a
        // message, and nothing changes.
        parent.SetParent(kept);
        Assert.Null(parent.Parent);
        Assert.Single(stage.Logged);
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1, -1)]
    [InlineData(-1, -1)]
    public void It_looks_the_same_when_it_leaves_a_mirrored_parent_and_when_it_comes_back(float scaleX, float scaleY)
    {
        var arm = new Node("arm", new("body") { LocalRotation = 20, LocalScale = new(-1, 1, 1) }) { LocalRotation = 70, LocalScale = new(scaleX, scaleY, 1) };
        var cup = new Node("cup", arm) { LocalPosition = new(1, 2, 0), LocalRotation = 30, LocalScale = new(1.5f, -1.5f, 1) };
        // The foot alone would not show a wrong turn or mirroring, so a second point of the cup is
        // followed too.
        var (foot, rim) = (cup.Position.XY, cup.PointToWorld(Vector2.One));
        foreach (var next in new[] { null, arm })
        {
            cup.SetParent(next);
            Near(foot, cup.Position.XY);
            Near(rim, cup.PointToWorld(Vector2.One));
        }
    }

    [Fact]
    public void Children_are_found_by_path_hidden_or_not_the_first_match_first()
    {
        var root = new Node("root");
        new Node("Body", root);
        var body = new Node("Body", root) { Active = false };
        var hand = new Node("Hand", body);
        // The first Body has no Hand, so the search must go on to the second one.
        Assert.Same(hand, root.Find("Body/Hand"));
        // Find looks among direct children only and minds upper and lower case, whereas FindInTree
        // goes deeper.
        Assert.Null(root.Find("Hand"));
        Assert.Null(root.Find("body"));
        Assert.Same(hand, root.FindInTree("Hand"));
        Assert.Same(hand, Node.FindAnywhere("Hand"));
        body.SiblingIndex = 0;
        Assert.Same(body, root.Find("Body"));
        root.GetChild(1)!.MoveToLast();
        // The indices stay without a gap even when the one moved to the end was there already.
        Assert.Equal([0, 1], root.Children.Select(c => c.SiblingIndex));
    }

    [Fact]
    public void What_was_destroyed_keeps_its_place_and_can_still_be_moved_with_its_parts()
    {
        var (item, part) = (new Node("item", new("place") { LocalPosition = new(3, 0, 0) }), new Node("part"));
        part.SetParent(item);
        // It keeps its place in the world when it is hung below the item, which stands at 3.
        Near(new(0, 0), part.Position.XY);
        item.Destroy();
        item.LocalPosition += new Vector3(1, 2, 0);
        Near(new(1, 2), part.Position.XY);
    }

    [Fact]
    public void What_turns_about_x_tips_over_like_a_flap()
    {
        var flap = new Node("flap") { LocalPosition = new(3, 1, 0), LocalRotation = 90, LocalScale = new(1, 2, 1) };
        // The height is 2 * cos(angle), as the point lies 2 above the hinge after scaling. The
        // tipping comes before the turn of 90 degrees, which lays the height along negative x: at
        // 60 degrees x is 3 - 1 = 2.
        foreach (var (angle, height) in new[] { (0f, 2f), (60, 1), (90, 0), (180, -2) })
        {
            flap.LocalAngles = flap.LocalAngles with { X = angle };
            Near(new(3 - height, 2), flap.PointToWorld(new Vector2(1, 1)));
        }
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 1e-4f, $"{expected} {actual}");
}
