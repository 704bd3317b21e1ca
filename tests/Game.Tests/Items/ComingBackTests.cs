using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class ComingBackTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Leaves the place, enters it again and looks for the same thing there.</summary>
    BaseItem ComeBackTo(BaseItem item)
    {
        if (item.IsAlive()) place.Enter(TestPlace.BareRoom);
        return place.Scene.GetItem(item.archiveData.index)!;
    }

    [Fact]
    public void A_tower_of_blocks_stands_as_it_was_built()
    {
        var (low, middle, high) = (place.Add("block", 3, 1), place.Add("block", 4, 2), place.Add("block", 5, 3));
        low.AttachItem(middle, DepthType.Ahead, AttachType.Place, false, -1);
        middle.AttachItem(high, DepthType.Ahead, AttachType.Place, false, -1);
        middle.FlipHorizontal(turnToFront: false);
        // What stands on a thing that turns comes along to its other side.
        Assert.Equal(new(3, 3), high.GetPosition().XY);

        var (newLow, newMiddle, newHigh) = (ComeBackTo(low), ComeBackTo(middle), ComeBackTo(high));

        Assert.Equal([newMiddle, newHigh], newLow.GetAllChilds());
        Assert.Equal((new(4, 2), new(3, 3)), (newMiddle.GetPosition().XY, newHigh.GetPosition().XY));
        Assert.Equal((false, true), (newMiddle.IsWorldFrontSide(), newHigh.IsWorldFrontSide()));
        Assert.True(newHigh.Node.Depth < newMiddle.Node.Depth && newMiddle.Node.Depth < newLow.Node.Depth);
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void What_is_removed_is_gone_with_all_that_it_carries()
    {
        var (box, toy, other) = (place.Add("block", 3), place.Add("block", 3), place.Add("block", 8));
        box.AttachItem(toy, DepthType.Front, AttachType.Pack, true, 0);

        box.RemoveSelf();
        place.Run(1);

        Assert.Equal((false, false, true), (box.IsAlive(), toy.IsAlive(), other.IsAlive()));
        Assert.Null(ComeBackTo(toy));
        Assert.Equal(other.archiveData.index, Assert.Single(place.Scene.GetItemsById("block")).archiveData.index);
    }

    [Fact]
    public void What_is_let_go_stays_where_it_is_and_stands_in_the_place_again()
    {
        var (table, cup, spoon) = (place.Add("block", 3), place.Add("block", 4, 3), place.Add("block", 5));
        table.AttachItem(cup, DepthType.Ahead, AttachType.Place, false, -1);
        table.AttachItem(spoon, DepthType.Ahead, AttachType.Place, false, -1);
        var thickness = table.depthSystem.GetThickness();

        cup.ReleaseFromParent();

        Assert.Equal(((BaseItem?)null, AttachType.None), (cup.parentItem, cup.attachType));
        Assert.Equal(new(4, 3), cup.GetPosition().XY);
        Assert.Equal([spoon], table.childItems);
        Assert.True(table.depthSystem.GetThickness() < thickness);
        Assert.Same(DepthManager.Instance.sceneLayer, cup.depthSystem.parentNode);
    }
}
