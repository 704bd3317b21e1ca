/*
 * Checks platforms that accept some items and refuse others, and what they do with those they
 * hold. SetUp places a platform and returns it from the scene as entered again, and DropOn drags
 * an item over it and lets go, so acceptance is tested through a real drop. The parent of the item
 * then tells whether it was taken. Entering the room replaces the objects, which is why the tests
 * use Get afterwards and not the variables from before.
 */
namespace Brambletown.Game.Tests;

public sealed class ChoosingPlatformTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    /// <summary>Adds a platform, and enters the room again so that it finds its partners.</summary>
    BaseItem SetUp(string id)
    {
        place.Add(id, x: 6, y: 1.5f);
        place.Enter(TestPlace.BareRoom);
        return Get(id);
    }

    BaseItem DropOn(BaseItem platform, string id)
    {
        // The item starts at x 14, away from the platform, and the target is the middle of the
        // platform's collider.
        var (item, area) = (place.Add(id, x: 14), platform.GetPlatform().GetComponent<Collider>()!.Bounds.Center);
        place.Hold(item, area.X, area.Y);
        // Shifts the pointer by the gap between dragPosition and the item's own position. The item
        // itself, not the pointer, then comes over the middle.
        place.Move(area + (item.dragPosition - item.GetPosition().XY));
        // Gives the item time to follow the pointer before it is released. The two seconds after
        // the release are for the fall and for what the platform does next.
        place.Run(0.5f);
        place.Release();
        place.Run(2f);
        return item;
    }

    /// <summary>
    /// Each row names a platform, an item it takes and one it refuses. The refused one is often a
    /// thing that another platform takes, so the choice must come from the platform.
    /// </summary>
    [Theory]
    [InlineData("trainrail", "coalwagon", "apple")]
    [InlineData("museumnest", "museumeggspotted", "apple")]
    [InlineData("magicshopcushion", "magicshopruby", "apple")]
    [InlineData("museumdinosaur", "museumbone", "apple")]
    [InlineData("shoeshopcentipede", "shoes18", "apple")]
    [InlineData("fountainstorknest", "baby1", "apple")]
    [InlineData("fountainbirdtable", "apple", "fox")]
    [InlineData("mousenook", "cheese", "museumegghatching")]
    [InlineData("widthshelf", "block", "plank")]
    [InlineData("childrenshelf", "tom", "ida")]
    [InlineData("earringshelf", "earnut", "apple")]
    public void It_takes_what_belongs_there_and_keeps_it_over_a_save(string id, string taken, string refused)
    {
        var platform = SetUp(id);
        Assert.NotSame(platform, DropOn(platform, refused).parentItem);
        // Clears the refused item away, so that it cannot be in the way of the second drop.
        Get(refused).RemoveSelf();
        Assert.Same(platform, DropOn(platform, taken).parentItem);
        place.Enter(TestPlace.BareRoom);
        Assert.Same(Get(id), Get(taken).parentItem);
    }

    [Fact]
    public void Rows_choose_the_kind_and_the_limits()
    {
        var (adult, child, plank) = (place.Add("ida", x: 2), place.Add("tom", x: 4), place.Add("plank", x: 6));
        var bed = place.Add("childrenbed", x: 9);
        Assert.Equal((false, true), (bed.CanLie(adult), bed.CanLie(child)));
        Assert.False(place.Add("carshelf", x: 12).CanPlaceOnPlatform(plank));
        // The same plank is too much for the shelf above and is accepted here, so the limit
        // belongs to the platform's row.
        Assert.True(place.Add("unlimitedshelf", x: 15).CanAttatchItem(plank));

        // The class must be changed before the shelf is added. In the table above this shelf takes
        // tom. Built as a PlatformAItem it refuses him and takes pip and the plank.
        place.Scene.SetBehaviour<PlatformAItem>("childrenshelf");
        var shelf = place.Add("childrenshelf", x: 18);
        Assert.Equal((false, true, true), (shelf.CanPlaceItem(child), shelf.CanPlaceItem(place.Add("pip", x: 20)), shelf.CanPlaceItem(plank)));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_toadstool_is_for_one_at_a_time_and_may_be_for_children_only(short state, bool takesGrownUps)
    {
        // The state is written to the saved data before SetUp, because the stool is built from
        // that. Value 1 lets grown-ups sit, and 0 keeps the stool for children.
        SceneModel.Instance.GetItemData("toadstool")!.state = state;
        var (stool, child) = (SetUp("toadstool"), place.Add("tom", x: 2));
        Assert.Equal((takesGrownUps, true), (stool.CanSit(place.Add("ida", x: 10)), stool.CanSit(child)));
        Assert.Same(stool, DropOn(stool, "apple").parentItem);
        // The apple still lies on the stool, so the pear is refused for want of room and not for
        // its kind.
        Assert.NotSame(stool, DropOn(stool, "pear").parentItem);
    }

    [Fact]
    public void The_next_gem_pops_the_last_one_off()
    {
        var cushion = SetUp("magicshopcushion");
        // The parts of a tuple run from left to right, so the ruby is on the cushion before the
        // emerald arrives.
        var (first, second) = (DropOn(cushion, "magicshopruby"), DropOn(cushion, "magicshopemerald"));
        Assert.Same(second, Assert.Single(cushion.childItems));
        Assert.True(first.ParentIsGround());
        // A smaller Y is nearer to the viewer, so the ruby must land in front of the cushion.
        Assert.True(first.GetPosition().Y < cushion.GetPosition().Y, "it should lie before the cushion");
        Assert.Equal(1, place.TimesHeard("sound_explode"));
    }

    [Theory]
    [InlineData("museumdinosaur", "museumbone", "Eyes")]
    [InlineData("magicshoppedestal", "apple", "Glow")]
    public void It_shines_while_something_is_on_it(string id, string thing, string node)
    {
        (bool, bool) Shines() => (Get(id).model!.Find(node)!.Active, Get(id).dragEfc != null);
        // Shines looks the platform up at every call, so it can also be asked after the room is
        // entered again. The light must come back with the load and go out as soon as the thing is
        // taken away.
        var platform = SetUp(id);
        Assert.Equal((false, false), Shines());
        DropOn(platform, thing);
        Assert.Equal((true, true), Shines());
        place.Enter(TestPlace.BareRoom);
        Assert.Equal((true, true), Shines());
        place.Drop(Get(thing), 14, 1);
        Assert.Equal((false, false), Shines());
    }

    [Fact]
    public void What_is_locked_away_cannot_be_taken()
    {
        var (shelf, apple) = (place.Add("lockedshelf", x: 6), place.Add("apple", x: 6, y: 3));
        // Attached directly and not dropped, since the test is only about taking things out. The
        // drag below goes to an open spot, yet the apple must keep its parent.
        shelf.AttachItem(apple, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        place.Enter(TestPlace.BareRoom);
        place.Drag(Get("apple"), new Vector2(12, 3));
        Assert.Same(Get("lockedshelf"), Get("apple").parentItem);
    }

    [Fact]
    public void What_sinks_into_the_hat_falls_out_of_the_other_one_if_that_is_there()
    {
        var mouth = SetUp("magicshophatmouth");
        var apple = DropOn(mouth, "apple");
        Assert.Same(mouth, apple.parentItem);

        // The stand comes when the apple is already in the mouth. The apple must pass over without
        // being dropped again, so the mouth has to notice a partner that arrives later.
        var stand = place.Add("magicshophatstand", x: 6, y: 1.5f);
        place.Run(2f);
        Assert.Same(stand, apple.parentItem);
        Assert.Equal(stand.model!.Find("DropPoint")!.Position.Y, apple.GetPosition().Y, 0.01f);

        // In the shop the mouth is a child of the stand.
        stand.AttachItem(mouth, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        place.Enter(TestPlace.BareRoom);
        Assert.Same(Get("magicshophatstand"), DropOn(Get("magicshophatmouth"), "pear").parentItem);
        // The pear ends at the height of the apple, so the second item does not pile up on the
        // first.
        Assert.Equal(Get("apple").GetPosition().Y, Get("pear").GetPosition().Y, 0.01f);
        Assert.All(["apple", "pear"], id => Assert.InRange(Sight.ReachOf(Get(id)), 0.3f, 1));
    }
}
