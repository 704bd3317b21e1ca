/*
 * Checks which items AttachItem accepts, what it refuses, and where an accepted item ends up on
 * its new parent. Its return value tells whether the item was taken; a refusal must leave the
 * existing tree as it was.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class AttachTests : IDisposable
{
    readonly Things things = new();

    public void Dispose() => things.Dispose();

    [Fact]
    public void Nothing_hangs_on_what_it_carries_itself()
    {
        var (box, bag, toy) = (things.Add(), things.Add(), things.Add());
        Assert.True(Pack(box, bag));
        Assert.True(Pack(bag, toy));

        // The toy hangs on the box by way of the bag, so taking the box would close a circle. The
        // same chain is why the box cannot take the toy a second time.
        Assert.False(Pack(toy, box));
        Assert.False(Pack(toy, toy));
        Assert.False(Pack(box, toy), "It hangs on the bag already.");
        Assert.Equal([bag, toy], box.GetAllChilds());
    }

    [Fact]
    public void Only_people_lie_on_a_bed_and_only_if_they_can()
    {
        var bed = things.Add(draw: node => new Node("LiePoint", node.Find("Model")) { LocalPosition = new(1, 1, 0) });
        var (doll, child, busy) = (things.Add(), things.AddPerson(isChild: true), things.AddPerson(isBusy: true));

        // The refusals come first, while the bed is still empty, so they cannot be due to a taken
        // place.
        Assert.False(bed.AttachItem(doll, DepthType.Front, AttachType.LieCenter, true, 0));
        Assert.False(bed.AttachItem(busy, DepthType.Front, AttachType.LieCenter, true, 0));
        Assert.True(bed.AttachItem(child, DepthType.Front, AttachType.LieCenter, true, 0));

        Assert.Null(busy.parentItem);
        Assert.True(child.isAsleep);
        // The child hangs on LiePoint, so this offset counts from there and the point's own (1, 1)
        // does not enter into it.
        Assert.Equal(new(0, 0.742f), child.GetLocalPosition().XY);
        Assert.Equal("LiePoint", child.Node.Parent!.Name);
    }

    [Fact]
    public void Somebody_sits_on_the_seat_and_a_bear_too()
    {
        var chair = things.Add(new() { canSit = true, sitType = ItemData.SIT_TYPE.Point }, draw: node => new Node("SitPoint", node.Find("Model")));
        var (person, bear) = (things.AddPerson(), things.Add());
        Assert.True(chair.AttachItem(person, DepthType.Front, AttachType.Sit, true, 0));
        Assert.True(chair.AttachItem(bear, DepthType.Front, AttachType.Sit, true, 0));
        // A person is set half a unit below the seat's point, whereas a thing sits exactly on it.
        Assert.Equal(-0.5f, person.GetLocalPosition().Y);
        Assert.Equal(0, bear.GetLocalPosition().Y);
    }

    static bool Pack(BaseItem into, BaseItem item) => into.AttachItem(item, DepthType.Back, AttachType.Pack, true, 0);
}
