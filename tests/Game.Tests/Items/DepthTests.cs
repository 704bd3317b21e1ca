/*
 * Checks how things are ordered in depth and how much room they take there. Things makes the
 * items, the tests attach some to others, and SortBaseNode on the outermost item then gives depths
 * to it and to what it carries; a smaller depth is nearer to the viewer. Thickness needs no
 * sorting: it changes as children are attached or removed, and a change has to reach the parents
 * further up.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class DepthTests : IDisposable
{
    readonly Things things = new();

    public void Dispose() => things.Dispose();

    [Fact]
    public void The_lower_of_two_things_is_drawn_over_the_higher_one()
    {
        var high = things.Add(record: new() { y = 2 });
        var low = things.Add(record: new() { y = 1 });

        low.depthSystem.SortBaseNode();

        // A bare thing takes 0.0005 before and behind itself. The high one reaches from 0 to
        // -0.001; the low one, at -0.002, begins at -0.0015, which leaves 0.0005 between them.
        Assert.Equal(-0.0005, high.Node.Depth, 6);
        Assert.Equal(-0.002, low.Node.Depth, 6);
    }

    [Fact]
    public void Of_two_things_on_one_board_the_later_one_stands_before_the_other()
    {
        var first = things.Add(record: new() { y = 3.02f });
        // This one is higher by only 0.0000005, which a float can still tell apart here. Taken
        // strictly it would go behind, so such a difference must count as the same height.
        var fallen = things.Add(record: new() { y = 3.0200005f });

        fallen.depthSystem.SortBaseNode();

        Assert.True(fallen.Node.Depth < first.Node.Depth);
    }

    [Fact]
    public void What_lies_on_a_seat_isnt_hidden_by_whoever_sits_there()
    {
        // The cup is added higher than both sitters, which among loose things would put it behind
        // them. On a seat, being placed and not sitting has to count for more.
        var (stool, cup, first, second) = (things.Add(), things.Add(record: new() { y = 1 }), things.Add(record: new() { y = 0.5f }), things.Add());
        stool.AttachItem(cup, DepthType.Ahead, AttachType.Place, true, 0);
        stool.AttachItem(first, DepthType.Ahead, AttachType.Sit, true, 0);
        stool.AttachItem(second, DepthType.Front, AttachType.Sit, true, 0);

        stool.depthSystem.SortBaseNode();

        Assert.True(cup.Node.Depth < first.Node.Depth);
        Assert.True(cup.Node.Depth < second.Node.Depth);
        Assert.True(second.Node.Depth < stool.Node.Depth);
    }

    [Fact]
    public void What_is_taller_than_a_sitter_stands_behind_them()
    {
        var (boat, sail, sailor) = (things.Add(new() { canSit = true }), things.Add(), things.Add());
        // Cup and sail are attached in the same way, so the smaller collider given to the cup is
        // what sets them apart: it comes before the sailor, the sail behind.
        var cup = things.Add(draw: static node => node.Find("Model")!.GetComponent<BoxCollider>()!.Size = new(1, 1));
        boat.AttachItem(cup, DepthType.Ahead, AttachType.Place, true, 0);
        boat.AttachItem(sail, DepthType.Ahead, AttachType.Place, true, 0);
        boat.AttachItem(sailor, DepthType.Front, AttachType.Sit, true, 0);

        boat.depthSystem.SortBaseNode();

        Assert.True(cup.Node.Depth < sailor.Node.Depth);
        Assert.True(sailor.Node.Depth < sail.Node.Depth);
        Assert.True(sail.Node.Depth < boat.Node.Depth);
    }

    [Fact]
    public void A_thing_needs_room_for_all_that_it_carries_until_that_is_gone()
    {
        var (tray, cup, spoon) = (things.Add(), things.Add(), things.Add());
        cup.AttachItem(spoon, DepthType.Front, AttachType.Place, true, 0);
        tray.AttachItem(cup, DepthType.Front, AttachType.Place, true, 0);

        // Its own 0.0005, a gap of 0.0005 and the spoon's 0.001 make 0.002.
        Assert.Equal(0.002, cup.depthSystem.frontThickness, 6);
        // Its own 0.0005, a gap of 0.0005 and the whole cup, 0.002 before and 0.0005 behind, make
        // 0.0035.
        Assert.Equal(0.0035, tray.depthSystem.GetFrontThickness(), 6);
        Assert.Equal(0.0005, tray.depthSystem.GetBackThickness(), 6);

        // Hung there a second time, it is still one cup.
        tray.depthSystem.AddChildNode(cup.depthSystem, DepthType.Front, false);
        Assert.Equal(0.0035, tray.depthSystem.GetFrontThickness(), 6);

        cup.depthSystem.RemoveFromParent();
        // The spoon's share goes along with the cup, and the tray is back at its own 0.0005.
        Assert.Equal(0.0005, tray.depthSystem.GetFrontThickness(), 6);
    }

    [Fact]
    public void A_ride_takes_as_much_room_behind_as_before_and_leaves_none_behind()
    {
        var (street, ride, rider) = (things.Add(), things.Add(), things.Add());
        ride.depthSystem.isFrontBackSameTickness = true;
        street.AttachItem(ride, DepthType.Ahead, AttachType.Place, true, 0);
        // Measured with the ride already there but without its rider, so it is the value to return
        // to.
        var empty = street.depthSystem.GetFrontThickness();

        ride.AttachItem(rider, DepthType.Front, AttachType.Place, true, 0);

        // The rider brings the front to 0.002 as in the test above, and the back is made equal, so
        // the sum is 0.004 and not 0.0025.
        Assert.Equal(0.004, ride.depthSystem.GetThickness(), 6);
        Assert.Equal(0.002, ride.depthSystem.GetBackThickness(), 6);
        rider.depthSystem.RemoveFromParent();
        // The rider was taken from the ride, so the street learns of it only if the change is
        // passed upwards.
        Assert.Equal(empty, street.depthSystem.GetFrontThickness(), 6);
    }

    [Fact]
    public void What_is_in_a_hand_stays_before_everything_else()
    {
        var (person, spoon, hat) = (things.Add(), things.Add(), things.Add());
        // Both are attached with DepthType.Front, so only the attach type can put the spoon before
        // the hat.
        person.AttachItem(spoon, DepthType.Front, AttachType.RightHandTake, true, 0);
        person.AttachItem(hat, DepthType.Front, AttachType.PutHead, true, 0);

        person.depthSystem.SortBaseNode();

        Assert.True(spoon.Node.Depth < hat.Node.Depth);
        Assert.True(hat.Node.Depth < person.Node.Depth);
    }

    [Fact]
    public void A_dragged_thing_stays_where_the_hand_has_it()
    {
        var toy = things.Add();
        toy.SetPositionZ(-105);
        toy.IsDrag(true);

        toy.depthSystem.SortBaseNode();

        // Compared without a tolerance: sorting must not touch the depth of a dragged thing at
        // all.
        Assert.Equal(-105, toy.Node.Depth);
    }

    [Fact]
    public void Front_and_back_of_a_thing_lie_around_what_stands_in_it()
    {
        var basket = things.Add(draw: node =>
        {
            new Node("Front", node.Find("Model"));
            new Node("Back", node.Find("Model"));
        });
        var apple = things.Add();
        basket.AttachItem(apple, DepthType.Front, AttachType.Pack, true, 0);

        basket.depthSystem.SortBaseNode();

        // Measured against the nearest point of the apple and not its own depth, so the front
        // covers the apple with its whole thickness.
        Assert.True(basket.frontMask!.Depth < apple.GetForefrontZ());
        Assert.True(basket.backMask!.Depth > basket.Node.Depth);
    }
}
