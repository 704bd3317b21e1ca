/*
 * Checks how an item chooses its angle, its model's offset and the sign of its scale from its own
 * row, its parent's row and the way it is attached. Things supplies bare items and runs time for
 * those that turn step by step. Most expected values are local ones, so they must be read together
 * with the rotation or mirroring of the node above.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class PoseTests : IDisposable
{
    readonly Things things = new();

    public void Dispose() => things.Dispose();

    [Fact]
    public void A_thing_rests_at_the_angle_that_its_place_asks_for()
    {
        // parentAngleTyes and parentAngles are pairs by index. The wall offers places 8 and 3, and
        // of these the shirt knows 8 at index 1, which gives 50.
        var shirt = new ItemData { placeType = 3, normalAngle = 5, putBodyAngle = 20, putChildBodyAngle = 30, parentAngleTyes = [7, 8], parentAngles = [40, 50] };
        var wall = new ItemData { canPlaceTypes = [8, 3] };

        Assert.Equal(5, Resting(shirt, null, AttachType.None));
        Assert.Equal(20, Resting(shirt, things.Add(), AttachType.PutBody));
        Assert.Equal(30, Resting(shirt, things.AddPerson(isChild: true), AttachType.PutBody));
        Assert.Equal(50, Resting(shirt, things.Add(wall), AttachType.Place));
        // Here the parent's row decides: the shirt's placeType 3 is found at index 1 of
        // childAngleTyes, so the angle is 60 and not the shirt's own 5.
        Assert.Equal(60, Resting(shirt, things.Add(new() { childAngleTyes = [1, 3], childAngles = [1, 60] }), AttachType.Place));
        Assert.Equal(70, Resting(shirt, things.Add(new() { clrChildAngle = true, childAngle = 70 }), AttachType.Place));
        // forceStand beats the same wall that gave 50 above.
        Assert.Equal(0, Resting(shirt, things.Add(wall), AttachType.Place, forceStand: true));

        int Resting(ItemData row, BaseItem? parent, AttachType type, bool forceStand = false)
        {
            // Each call makes a new item, so no angle or parent is left over from the case before.
            var item = things.Add(row, new() { forceStand = forceStand });
            parent?.AttachItem(item, DepthType.Front, type, true, 0);
            return item.CalculateAngle();
        }
    }

    [Fact]
    public void What_its_own_row_says_of_a_place_comes_first()
    {
        var parent = things.Add(new() { clrChildAngle = true, childAngle = 70 });
        var item = things.Add(new() { attachPosTypes = [(short)AttachType.Pack], attachPosAngle = [15] });
        parent.AttachItem(item, DepthType.Front, AttachType.Pack, true, 0);
        // The item's own entry for Pack gives 15 and wins over the 70 that the parent asks of its
        // children.
        Assert.Equal(15, item.CalculateAngle());
    }

    [Fact]
    public void It_turns_the_shorter_way()
    {
        var item = things.Add();
        item.SetLocalRotationZ(10);
        item.RotateToAngle(350, 6);
        things.Run(0.1f);
        // From 10 to 350 it is 20 degrees down through zero but 340 up. After a tenth of a second
        // the angle must therefore have fallen below 10.
        Assert.InRange(item.GetLocalRotation(), 0, 9);
        things.Run(2);
        // The end is stored as 350 just as asked for, not as -10, so an exact comparison works.
        Assert.Equal(350, item.GetLocalRotation());
        Assert.Equal(RotateAnimType.Static, item.rotateAnimType);
    }

    /// <summary>The box of 2 x 4 stands on the floor; lying down it touches it with its side.</summary>
    [Theory]
    [InlineData(45, 0, 2)]
    [InlineData(90, 1, 0)]
    [InlineData(-90, -1, 0)]
    [InlineData(180, 0, -2)]
    public void A_lying_thing_lies_on_the_floor(short angle, float modelX, float modelY)
    {
        var item = things.Add(new() { normalAngle = angle });
        item.ResetAngle(needUpdateOffsetY: true);
        // The position is in the item's own turned axes. At 90 degrees, (1, 0) points straight up
        // in the world, which puts the middle of the box 1 above the floor, half its width of 2.
        // At 45 degrees the item still counts as upright and keeps (0, 2).
        Assert.Equal(new(modelX, modelY, 0), item.model!.LocalPosition);
    }

    [Fact]
    public void What_is_put_in_its_place_at_once_stands_there_however_it_lay_and_whatever_carries_it()
    {
        var (bottle, box) = (things.Add(new() { normalAngle = 90 }), things.Add(new() { clrChildAngle = true }));
        bottle.ResetAngle(needUpdateOffsetY: true);
        bottle.ZoomOut();
        (box.Node.LocalRotation, box.Node.LocalScale) = (30, new(1.12f, 1.12f, 1));
        box.AttachItem(bottle, DepthType.Front, AttachType.Place, updatePosition: true, attachTypeIndex: 0);
        // The short run would reveal a turn or zoom that was still under way and overwrote the
        // values set at once.
        things.Run(0.1f);
        Assert.Equal((0, Vector3.One, new(0, 2, 0)), (bottle.GetLocalRotation(), bottle.GetLocalScale(), bottle.model!.LocalPosition));
    }

    [Fact]
    public void A_lying_thing_stays_on_the_floor_when_its_box_changes()
    {
        var sword = things.Add(new() { normalAngle = 90 });
        sword.ResetAngle(needUpdateOffsetY: true);
        sword.SetModelCollSize(2, 6);
        sword.SetModelCollOffset(0, 1);
        // Turned by 90 degrees, (1, -1) becomes (1, 1) and the collider's offset (0, 1) becomes
        // (-1, 0). The box's middle is thus at height 1, and with half its width of 2 below that
        // it touches 0.
        Assert.Equal(new(1, -1, 0), sword.model!.LocalPosition);
        Assert.Equal(0, sword.coll!.Bounds.Min.Y, 0.001f);
    }

    [Theory]
    // Free and upright: the world counts, not the parent's side.
    [InlineData(AttachType.None, 1, 0, false, 1, 1)]
    [InlineData(AttachType.None, -1, 0, false, -1, 1)]
    [InlineData(AttachType.None, 1, 0, true, -1, 1)]
    // A slight tilt changes nothing; on its side, left and right are up and down.
    [InlineData(AttachType.None, -1, 10, false, -1, 1)]
    [InlineData(AttachType.None, -1, 90, false, 1, -1)]
    [InlineData(AttachType.None, -1, -120, false, 1, -1)]
    [InlineData(AttachType.None, -1, 180, false, -1, 1)]
    // Held things turn with their bearer; the right hand is mirrored.
    [InlineData(AttachType.LeftHandTake, 1, 0, true, 1, 1)]
    [InlineData(AttachType.RightHandTake, 1, 0, true, -1, 1)]
    public void It_faces_the_way_it_should(AttachType type, int dirX, float angle, bool mirrored, float scaleX, float scaleY)
    {
        var item = things.Add(record: new() { dirX = dirX });
        // A mirrored parent turns the world side round: for dirX 1 the local scale must be -1,
        // since -1 times -1 gives 1 again.
        item.Node.Parent!.LocalScale = new(mirrored ? -1 : 1, 1, 1);
        item.attachType = type;
        // The target angle is set without turning the node, so the side must follow from where the
        // item is heading.
        item.targetModelAngle = angle;
        item.SetLocalScale(1, 1);
        Assert.Equal(new(scaleX, scaleY, 1), item.GetLocalScale());
        // Working the scale out again must give the same signs, not flip them once more.
        item.ResetLocalScale();
        Assert.Equal(new(scaleX, scaleY, 1), item.GetLocalScale());
    }

    [Fact]
    public void A_picture_without_a_place_keeps_its_side()
    {
        var item = things.Add(record: new() { dirX = -1 });
        item.SetParent(null);
        item.SetLocalScale(1, 1);
        // The second call matters: a side applied by multiplying the present scale would be back
        // at 1 now.
        item.SetLocalScale(1, 1);
        Assert.Equal(-1, item.GetLocalScale().X);
    }
}
