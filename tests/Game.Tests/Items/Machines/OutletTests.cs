/*
 * Sends four things of one kind through a machine, a goal or a barbell, one after the other, and
 * then checks how far each can be seen. Every case builds a place of its own and lets time run
 * after each thing, so the next one meets what already lies there. Sight.ReachOf has to give at
 * least 0.3 for all four, which fails when one is hidden by the others.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

/// <summary>What is only passed on, packed or changed is no product of the machine. It doesn't come out on one spot, either.</summary>
public class OutletTests
{
    [Theory]
    [InlineData("bankcountingsheep", "banknoteowl", null)]
    [InlineData("postofficepacker", "pear", "Btn")]
    [InlineData("sushibarmachine", "riceball", "Front/BtnConfirm")]
    public void What_comes_out_one_by_one_is_seen_side_by_side(string id, string fed, string? button)
    {
        using var place = new TestPlace();
        var machine = place.Add(id, x: 9, y: 1.9f);
        for (var i = 0; i < 4; i++)
        {
            var thing = place.Add(fed, x: 9, y: 8);
            Assert.True(machine.AttachItem(thing, DepthType.Ahead, AttachType.Place, updatePosition: true, attachTypeIndex: -1));
            // Without a button the machine has to start by itself once it is fed.
            if (button != null) place.Tap(machine.model!.Find(button)!);
            place.Run(seconds: 8);
        }
        // Leaves out the machine and whatever is packed inside something else, so a parcel counts
        // once, without its contents.
        var all = place.Scene.GetAllItem().FindAll(item => item != machine && item.attachType != AttachType.Pack);
        Assert.Equal(4, all.Count);
        Assert.All(all, item => Assert.InRange(Sight.ReachOf(item), 0.3f, 1));
    }

    [Theory]
    [InlineData("playgroundhoop", "ball", "Platform/Point")]
    [InlineData("playgroundhoopstand", "ball", "Platform/Point")]
    [InlineData("playgroundliongoal", "ball", "Platform/Point")]
    [InlineData("gymbarbell", "gymplate", "LeftBarbell")]
    public void What_falls_through_or_off_lies_side_by_side(string id, string thing, string target)
    {
        using var place = new TestPlace();
        // The target is read once, so all four things are aimed at the same point.
        var goal = place.Add(id, x: 8).model!.Find(target)!;
        for (var i = 0; i < 4; i++)
        {
            place.Drop(place.Add(thing, x: 2), goal.Position.X, goal.Position.Y + 0.2f);
            place.Run(3f);
        }
        var all = place.Scene.GetAllItem().FindAll(item => item.itemData.id.StartsWith(thing, StringComparison.Ordinal));
        Assert.Equal(4, all.Count);
        Assert.All(all, item => Assert.InRange(Sight.ReachOf(item), 0.3f, 1));
    }
}
