/*
 * Follows a tool that belongs to a dock: it returns there when let go, stays in a hand while held,
 * and remembers its dock over a save. The constructor places dock, tool and person, enters the
 * room again and taps the tool once, so each test starts from a restored scene. GiveToPerson and
 * AssertDocked do the steps that the tests share.
 */
namespace Brambletown.Game.Tests;

public sealed class RopeToolTests : IDisposable
{
    readonly TestPlace place = new();

    public RopeToolTests()
    {
        place.Add("scissorcrab", x: 3);
        place.Add("scissors", x: 5);
        place.Add("character7", x: 12);
        place.Enter(TestPlace.BareRoom);
        place.Tap(Tool);
        place.Run(seconds: 1);
    }

    /// <summary>
    /// Looked up at each use, because entering the room replaces the items.
    /// </summary>
    LinkRopeItem Tool => (LinkRopeItem)place.Scene.GetItemById("scissors")!;

    BaseItem Dock => place.Scene.GetItemById("scissorcrab")!;

    BaseItem Person => place.Scene.GetItemById("character7")!;

    public void Dispose() => place.Dispose();

    [Fact]
    public void Let_go_far_away_it_hangs_on_its_dock_at_once_and_glides_there()
    {
        place.Drop(Tool, 8, 5);
        Assert.Same(Dock, Tool.parentItem);
        // Its parent changes at once but its position does not: it is still near 8, with the dock
        // at 3, and needs the time below to arrive.
        Assert.InRange(Tool.GetPosition().X, 6, 8);
        place.Run(seconds: 0.7f);
        AssertDocked();
    }

    [Fact]
    public void It_stays_in_a_hand_also_over_a_save_until_that_lets_go()
    {
        GiveToPerson();
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
        Assert.Same(Person, Tool.parentItem);
        Assert.False(Tool.DIYCanDestroy());
        // As when she goes into the drawer.
        Person.CheckDontPutOtherSceneItem();
        place.Run(seconds: 1);
        AssertDocked();
    }

    [Fact]
    public void It_returns_when_its_holder_has_left_the_place()
    {
        Tool.RemoveSelf();
        var tool = place.Add<LinkRopeItem>("scissors", x: 12, y: 4);
        // No item has this index, so the tool finds no holder when it is restored and has to go
        // back to its dock.
        tool.archiveData.putParentItemIndex = "somebody elsewhere";
        tool.ResetState();
        place.Run(seconds: 2);
        AssertDocked();
    }

    [Fact]
    public void After_a_save_it_knows_its_own_dock_among_two()
    {
        var second = place.Add("scissorcrab", x: 7);
        var tool = place.Add<LinkRopeItem>("scissors", x: 9);
        tool.InitPlaceItem("", second);
        place.Enter(TestPlace.BareRoom);
        // Both tools share one id, so the docks' positions tell them apart. They are sorted
        // because the order of restoring does not matter.
        Assert.Equal([3, 7], place.Scene.GetItemsById("scissors").Select(item => ((LinkRopeItem)item).placeItem!.GetPosition().X).Order());
    }

    [Fact]
    public void Without_its_dock_it_falls_like_anything_else()
    {
        GiveToPerson();
        Dock.RemoveSelf();
        place.Drop(Tool, 8, 6);
        place.Run(seconds: 2);
        Assert.Null(Tool.parentItem);
        Assert.InRange(Tool.GetPosition().Y, 0, 2);
    }

    [Fact]
    public void Removed_from_a_hand_it_leaves_nothing_on_its_dock()
    {
        GiveToPerson();
        Tool.RemoveSelf();
        // Leaving the hand normally sends the tool home; being removed must not hang it there.
        Assert.Empty(Dock.childItems);
    }

    void GiveToPerson()
    {
        place.Give(Tool, Person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.LeftHand).Node);
        Assert.Same(Person, Tool.parentItem);
    }

    void AssertDocked()
    {
        Assert.Same(Dock, Tool.parentItem);
        Assert.Equal(Dock.GetPlacePoint().Position.XY, Tool.GetPosition().XY);
        Assert.Equal((false, true), (Tool.needBack, Tool.DIYCanDestroy()));
    }
}
