/*
 * Runs the helpers for nodes on small hand-built trees: setting one world value, aiming, button
 * states, searching and creating. Parents are turned, scaled or mirrored so that world and local
 * values differ, and a helper that mixed them up would give another number. The last test calls
 * several helpers on null and on a destroyed node, which must neither throw nor return anything
 * left over.
 */
namespace Brambletown.Game.Tests;

public class QvTransformTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void One_world_coordinate_changes_and_the_others_stay()
    {
        var parent = new Node("parent") { LocalPosition = new(10, 20, 5), LocalRotation = 90, LocalScale = new(2, 2, 1) };
        var child = new Node("child", parent) { Position = new(1, 2, -105.00001) };

        child.SetX(7);
        Assert.Equal(new(7, 2), child.Position.XY);
        // A float cannot hold -105.00001 exactly, so this equality shows that Z keeps double
        // precision through the parent's transform and through SetX.
        Assert.Equal(-105.00001, child.Position.Z);
        child.SetY(8);
        child.SetZ(-109);
        Assert.Equal(new Vector3(7, 8, -109), child.Position);

        // The parent's scale of 2 makes a world scale of 1 a local 0.5, while Z keeps its 1. World
        // rotation 30 under a parent at 90 is -60, reported as 300.
        child.SetLossyScaleXY(1, 1);
        Assert.Equal(new Vector3(0.5f, 0.5f, 1), child.LocalScale);
        child.SetWorldRotationZ(30);
        Assert.Equal(300, child.GetLocalRotationZ(), 3);
    }

    /// <summary>
    /// The direction (-1, 1) is straight up turned 45 degrees counter-clockwise. A mirrored parent
    /// reverses the sense of rotation, so subtracting the parents' angles alone would miss it.
    /// </summary>
    [Theory]
    [InlineData(1, 1), InlineData(-1, 1), InlineData(1, -1)]
    public void A_top_and_an_area_point_the_way_that_is_seen_below_mirrored_parents(float scaleX, float scaleY)
    {
        var arm = new Node("arm") { LocalRotation = 20, LocalScale = new(scaleX, scaleY, 1) };
        var held = new Node("held", new Node("hand", arm) { LocalRotation = 50 });
        held.PointTop(new(-1, 1));
        Assert.Equal(0, Vector2.Distance(Vector2.Normalize(new(-1, 1)), held.PointToWorld(Vector2.UnitY)), 0.001f);
        Assert.Equal(0, Angles.Between(45, Area.Of(held.AddComponent<BoxCollider>()).Angle), 0.01f);
    }

    [Fact]
    public void A_button_shows_the_state_it_has_a_picture_for()
    {
        var button = new Node("button");
        var down = new Node("Down", button) { Active = false };
        // There is no "Up" child yet, and the call must manage without it.
        button.SetBtnState(true);
        Assert.True(down.Active);
        new Node("Up", button).Active = true;
        button.SetBtnState(false);
        Assert.Equal([false, true], button.Children.Select(child => child.Active));
    }

    [Fact]
    public void Nodes_are_found_from_the_top_down_hidden_or_not()
    {
        var top = new Node("lamp") { LocalPosition = new(3, 4, 0) };
        var hidden = new Node("box", top) { Active = false };
        var inner = new Node("lamp", hidden);
        Assert.Equal([top, hidden, inner], top.GetAllChilds());
        Assert.Same(top, top.GetChildByName("lamp"));
        Assert.Same(inner, hidden.GetChildByName("lamp"));
        // The new node is at the world's origin although top stands at (3, 4).
        Assert.Equal(Vector3.Zero, top.CreateNewNode("bulb")!.Position);
    }

    [Fact]
    public void Missing_and_destroyed_nodes_are_left_in_peace()
    {
        // The rotation of 90 makes sure that the 0 expected below is the answer for a dead node
        // and not its own value.
        var gone = new Node("gone") { LocalRotation = 90 };
        gone.DestroyNow();
        foreach (var node in new[] { null, gone })
        {
            node.SetX(1);
            node.SetBtnState(true);
            node.SetLossyScaleXY(1, 1);
            Assert.Equal(0, node.GetLocalRotationZ());
            Assert.Null(node.CreateNewNode("child"));
            Assert.Null(node.GetChilds());
        }
        ((SpriteRenderer?)null).SetSpriteAlpha(0.5f);
    }
}
