/*
 * Tests behaviours that move the children of a node like a belt, where what leaves at one end
 * comes back at the other. The expected strings hold one position per child, parted by bars, and
 * one such group per step of the clock. The later tests also cover starting, stopping and the
 * hiding of children outside the window.
 */
namespace Brambletown.Game.Tests;

public class BeltTests : BehaviourStage
{
    /// <summary>
    /// An "h" behind the number marks a node that isn't active.
    /// </summary>
    static string Xs(Node[] nodes) => string.Join('|', nodes.Select(node => Rounded(node.Position.X) + (node.Active ? "" : "h")));

    static string Ys(Node[] nodes) => string.Join('|', nodes.Select(node => Rounded(node.Position.Y)));

    /// <summary>
    /// Both types lay the arrows out at 0, 1 and 2. Type 0 also sinks by 0.25, and the first, at
    /// -0.25, goes up by three intervals to 2.75.
    /// </summary>
    [Theory]
    [InlineData(0, "2.75|0.75|1.75")]
    [InlineData(1, "0|1|2")]
    public void Arrows_sink_or_are_only_laid_out(int type, string heights)
    {
        var arrows = AddChildren(3);
        Add<LoopLocalMoveObjectC>(c => (c.intervalY, c.moveType) = (1, type));
        Assert.Equal(heights, Watch(0.25f, 1, () => Ys(arrows)));
    }

    [Theory]
    [InlineData(0, "6.75|5.75 6.5|5.5")]
    [InlineData(1, "3.25|4.25 3.5|4.5")]
    [InlineData(2, "20|20 20|20")]
    public void Stairs_of_the_world_go_by_its_places(int type, string heights)
    {
        thing.Position = new(10, 20, 3);
        var steps = AddChildren(2);
        Add<LoopMoveObject>().SetData(targetX: 1, targetY: 5, speed: 1, intervalX: 2, intervalY: 1, type);
        // The target 5 is a height in the world, and the owner at 20 doesn't shift it. Type 0
        // starts at 7 and 6 and sinks towards 5, type 1 starts at 3 and 4 and rises; type 2 leaves
        // the heights at 20.
        Assert.Equal(heights, Watch(0.25f, 2, () => Ys(steps)));
        Assert.Equal(3, steps[1].Depth);
    }

    [Fact]
    public void Stripes_are_lined_up_and_come_back_at_the_start()
    {
        // They start at 0 and -1. In the slow frame the second gets from 0.5 to 1.2, and the width
        // of 2 is taken off, which leaves -0.8, still 1 from its neighbour.
        var stripes = AddChildren(2);
        Add<LoopLocalMoveObjectF>(f => (f.intervalX, f.minX, f.maxX) = (1, -1, 1));
        Assert.Equal("0.5|-0.5 -1|0 -0.5|0.5", Watch(0.5f, 3, () => Xs(stripes)));
        // A slow frame doesn't push them together.
        Assert.Equal("0.2|-0.8", Watch(0.7f, 1, () => Xs(stripes)));
    }

    [Fact]
    public void A_column_rises_while_it_is_on()
    {
        var stripes = AddChildren(2);
        var column = Add<LoopLocalMoveObjectI>(i => (i.interval, i.maxY) = (1, 2));
        // The stripes start at 0 and 1, and one that gets to maxY, 2, goes on from 0.
        Assert.Equal("0.5|1.5 1|0 1.5|0.5 0|1", Watch(0.5f, 4, () => Ys(stripes)));
        column.isMove = false;
        Assert.Equal("0|1", Watch(0.5f, 1, () => Ys(stripes)));
    }

    [Fact]
    public void Scenery_starts_rolls_to_a_halt_and_changes_its_speed()
    {
        var tree = AddChildren(1);
        var belt = Add<LoopLocalMoveObjectK>(k => k.maxX = 100);
        belt.SetDefaultSpeed();
        Assert.Equal("0", Watch(1, 1, () => Xs(tree)));
        belt.StartMove();
        Assert.Equal("1 2", Watch(1, 2, () => Xs(tree)));
        belt.StopMove(immediately: false);
        // Rolling out moves 1 in the first second, 0.5 in the second and then nothing, as the
        // speed falls by 0.5 a second.
        Assert.Equal("3 3.5 3.5", Watch(1, 3, () => Xs(tree)));
        belt.ChangeSpeed(3);
        // A new speed doesn't call off the halt: 3 is added, then only 2.5. StartMove ends the
        // slowing, and the next steps are 3 each.
        Assert.Equal("6.5 9", Watch(1, 2, () => Xs(tree)));
        belt.StartMove();
        Assert.Equal("12 15", Watch(1, 2, () => Xs(tree)));
        belt.StopMove(immediately: true);
        Assert.Equal("15", Watch(1, 1, () => Xs(tree)));
    }

    [Fact]
    public void A_landscape_has_no_gaps_and_shows_only_what_passes_the_window()
    {
        var tiles = AddChildren(2);
        Node[] houses = [AddSprite("house", tiles[0]), AddSprite("house", tiles[1])];
        var belt = Add<LoopLocalMoveObjectJ>(j => (j.interval, j.maxX) = (3, 3));
        belt.ResetAllChild();
        belt.StartMove();
        // The tiles start at 0 and -3. A house is hidden below 0 and shown from there on; at 3 its
        // tile goes back to -3 just as the other arrives at 0, so there is no gap.
        Assert.Equal("1|-2h 2|-1h -3h|0 -2h|1 -1h|2 0|-3h", Watch(1, 6, () => Xs(houses)));
        belt.isShow = false;
        // What is in the window already passes through it, but the house that arrives at 0 stays
        // hidden.
        Assert.Equal("1|-2h 2|-1h -3h|0h", Watch(1, 3, () => Xs(houses)));
    }

    [Fact]
    public void Single_things_wait_hidden_and_stay_behind_when_nothing_new_may_come()
    {
        var trees = AddChildren(2);
        var belt = Add<LoopLocalMoveObjectK>(k => k.maxX = 2);
        belt.ResetAllChild();
        Assert.InRange(trees[0].Position.X - trees[1].Position.X, 5, 10);
        belt.StartMove();
        Assert.Equal("0.9 1.9 0 1", Watch(1, 4, () => Xs(trees[..1])));
        belt.isShow = false;
        // At a speed of 1, twenty seconds cover more than the widest distance, 10, so the second
        // tree has reached 0 too.
        stage.Run(seconds: 20f);
        Assert.Equal("0|0h", Xs(trees));
    }
}
