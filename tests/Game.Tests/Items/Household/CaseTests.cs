/*
 * Checks containers that hide or lock what is in them, such as suitcases, post boxes, a solid or
 * glass dome, a wrapped hamper and a buried chest, and also the size limits of a peg. Put brings
 * things in by a drop, so the container's own rules decide whether it takes them. TapLid works the
 * lid; after Reloaded the tests go on with the box it returns and look contents up again through
 * Item. Being seen and being touchable are checked apart, since a see-through cover shows what it
 * still keeps out of reach.
 */
namespace Brambletown.Game.Tests;

public sealed class CaseTests : LinkedThingTests
{
    static bool IsSeen(BaseItem item) => item.model!.IsShown;

    static bool IsTouchable(BaseItem item) => IsSeen(item) && item.coll!.Enabled;

    /// <summary>
    /// Adds the thing at 1.5, then drops it at the target and lets a second pass. It may end up
    /// elsewhere than in the box, so callers check parentItem.
    /// </summary>
    BaseItem Put(string id, float x, float y)
    {
        var item = Place.Add(id, x: 1.5f);
        Place.Drop(item, x, y);
        Place.Run(1f);
        return item;
    }

    /// <summary>Low on its front, where no content is in the way.</summary>
    void TapLid(BaseItem box)
    {
        Place.Tap(box.GetPosition().XY + new Vector2(0.04f, 0.08f));
        Place.Run(0.6f);
    }

    [Theory]
    [InlineData("hotelsuitcase", 0, false)]
    [InlineData("hoteltrunk", 0.7f, false)]
    [InlineData("postofficebox", 0, false)]
    [InlineData("hotelcarrier", 0, true)]
    public void What_is_packed_travels_along_and_is_out_of_reach_until_the_lid_is_open(string id, float shelf, bool hasWindow)
    {
        var box = Place.Add(id, x: 6);
        TapLid(box);
        Assert.Same(box, Put("apple", 6 + shelf, 1.7f).parentItem);
        TapLid(box);
        Assert.Equal([1, 1], box.itemData.clickSound!.Select(Place.TimesHeard));
        Place.Drop(box, 11, 1);
        Place.Run(1f);
        box = Reloaded(box);
        // A window shows the apple, but its collider stays off until the lid opens.
        Assert.Equal((hasWindow, false), (IsSeen(Item("apple")), IsTouchable(Item("apple"))));

        // As when a cupboard opens around it.
        box.SetAllCollidersEnabled(true);
        Assert.False(IsTouchable(Item("apple")));
        TapLid(box);
        box = Reloaded(box);
        Assert.True(IsTouchable(Item("apple")));
        // The box was dropped at 11 with the apple inside, so in the trunk, with its shelf of 0.7,
        // the apple belongs near 11.7.
        Assert.Equal(box.GetPosition().X + shelf, Item("apple").GetPosition().X, tolerance: 0.1f);
    }

    [Theory]
    [InlineData("hotelsuitcase", false)]
    [InlineData("postofficebox", false)]
    [InlineData("hotelcarrier", true)]
    public void Only_the_carrier_takes_things_while_it_is_shut(string id, bool takes)
    {
        var box = Place.Add(id, x: 6);
        var apple = Put("apple", 6, 1.7f);
        // One flag serves for both: an apple taken by the shut carrier is out of reach, while one
        // refused lies outside and can be touched.
        Assert.Equal((takes, !takes), (apple.parentItem == box, IsTouchable(apple)));
    }

    [Fact]
    public void A_beauty_case_is_open_at_first_and_shuts_over_what_is_in_it()
    {
        var box = Place.Add<BeautyBoxItem>("dressingroomcase", x: 6);
        Assert.Same(box, Put("apple", 6, 1.7f).parentItem);
        TapLid(box);
        Assert.Equal((0, 1), (Place.TimesHeard("sound_case_open"), Place.TimesHeard("sound_case_shut")));
        box = Reloaded(box);
        // Here the saved state 1 goes with a shut case, unlike the post box further down, which is
        // shut at 0.
        Assert.Equal((OpenableItem.State.Close, 1, false), (box.state, box.archiveData.state, IsSeen(Item("apple"))));
        TapLid(box);
        Assert.True(IsTouchable(Item("apple")));
    }

    [Fact]
    public void A_suitcase_that_opens_in_a_hand_moves_to_its_open_hold()
    {
        // The two numbers are the local position that the open suitcase must take in the hand.
        // They are set before the suitcase is added.
        SceneModel.Instance.GetItemData("hotelsuitcase")!.scriptParams = "0.3,-0.2";
        var suitcase = Place.Add<SuitcaseItem>("hotelsuitcase", x: 3);
        var person = Place.Add("character7", x: 8);
        Place.Give(suitcase, person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.LeftHand).Node);
        var shut = suitcase.GetLocalPosition().XY;
        suitcase.QuicklyTouch(null);
        Assert.Equal((person, new Vector2(0.3f, -0.2f)), (suitcase.parentItem, suitcase.GetLocalPosition().XY));
        suitcase.QuicklyTouch(null);
        Assert.Equal(0, Vector2.Distance(shut, suitcase.GetLocalPosition().XY), tolerance: 0.001f);
    }

    [Fact]
    public void A_shut_box_carries_one_other_box_and_stays_shut_below_it()
    {
        var lower = Place.Add("postofficebox", x: 6);
        TapLid(lower);
        Assert.False(lower.CanPlaceOnPlatform(Place.Add("postofficeboxblue", x: 12)));
        Put("apple", 6, 1.7f);
        TapLid(lower);
        Assert.Same(lower, Put("postofficeboxyellow", 6, 2.2f).parentItem);
        lower = Reloaded(lower);
        // The yellow box already stands on it, so a second is refused even though the lid is shut.
        Assert.False(lower.CanPlaceOnPlatform(Item("postofficeboxblue")));
        TapLid(lower);
        // The tap before this changes nothing: a box with another on top does not open.
        Assert.Equal((0, false, true), (lower.archiveData.state, IsSeen(Item("apple")), IsTouchable(Item("postofficeboxyellow"))));
        Place.Drop(Item("postofficeboxyellow"), 9, 1);
        TapLid(lower);
        Assert.True(IsTouchable(Item("apple")));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(",1", true)]
    public void The_dome_keeps_the_cake_until_it_is_lifted(string kind, bool isGlass)
    {
        SceneModel.Instance.GetItemData("cafedome")!.scriptParams = "cafedomeplate,cafedomerim" + kind;
        var dome = Place.Add("cafedome", x: 6);
        foreach (var (id, depth) in new[] { ("cafedomeplate", DepthType.Ahead), ("cafedomerim", DepthType.Front) })
            dome.AttachItem(Place.Add(id, x: 6, y: 1.44f), depth, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        Assert.Same(Item("cafedomeplate"), Put("apple", 6, 1.8f).parentItem);
        Assert.Same(Item("cafedomerim"), Put("cafedomelid", 6, 1.8f).parentItem);
        Assert.Equal((isGlass, false), (IsSeen(Item("apple")), IsTouchable(Item("apple"))));
        // Switching all colliders on must not undo the cover.
        Reloaded(dome).SetAllCollidersEnabled(true);
        Assert.Equal((isGlass, false), (IsSeen(Item("apple")), IsTouchable(Item("apple"))));
        Place.Press(new Vector2(6, 2.3f));
        Place.Move(new Vector2(10, 2));
        Place.Run(0.5f);
        Assert.True(IsTouchable(Item("apple")));
    }

    [Fact]
    public void A_cake_that_a_finger_is_on_comes_out_from_under_the_dome()
    {
        SceneModel.Instance.GetItemData("cafedome")!.scriptParams = "cafedomeplate,cafedomerim";
        var dome = Place.Add("cafedome", x: 6);
        foreach (var (id, depth) in new[] { ("cafedomeplate", DepthType.Ahead), ("cafedomerim", DepthType.Front) })
            dome.AttachItem(Place.Add(id, x: 6, y: 1.44f), depth, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        var (apple, lid) = (Put("apple", 6, 1.8f), Place.Add("cafedomelid", x: 3));
        Place.Hold(lid, 6, 1.8f);
        Place.Press(apple.Node, finger: 1);
        Place.Run(frames: 1);
        // The first finger lets go of the lid while finger 1 still presses the apple. The dome
        // shuts over it, and only the pull by finger 1 brings it out.
        Place.Release();
        Place.Run(frames: 2);
        Assert.False(IsSeen(apple));
        Place.Move(new Vector2(10, 4), finger: 1);
        Place.Run(0.5f);
        Assert.True(IsSeen(apple));
    }

    [Fact]
    public void The_hamper_loses_a_wrap_at_each_press_and_takes_things_only_when_it_is_bare()
    {
        var hamper = Place.Add<CoverPlatformItem>("bakeryhamper", x: 6);
        TapLid(hamper);
        TapLid(hamper);
        hamper = Reloaded(hamper);
        Assert.Equal((1, true, false), (hamper.curState, IsShown(hamper, "Front/1"), IsShown(hamper, "Front/3")));
        Assert.NotSame(hamper, Put("pear", 6.5f, 1.8f).parentItem);
        Item("pear").RemoveSelf();
        TapLid(hamper);
        TapLid(hamper);
        // Two presses left one wrap; the third takes it off and the fourth finds none, so four
        // presses make three sounds.
        Assert.Equal(3, Place.TimesHeard("sound_paper"));
        hamper = Reloaded(hamper);
        Assert.Same(hamper, Put("apple", 6, 1.8f).parentItem);
    }

    [Fact]
    public void The_tide_buries_the_treasure_again()
    {
        const int island = 1115;
        Place.Enter(island);
        for (var visit = 0; visit < 3; visit++)
        {
            var heap = (CoverPlatformItem)Item("pirateislandheap");
            // The first visit shows the buried chest, and the other two show that it is buried
            // again although the heap was left at state 0.
            Assert.Equal((3, "pirateislandchest"), (heap.curState, Assert.Single(heap.childItems).itemData.id));
            heap.SetState(0);
            Place.Enter(TestPlace.BareRoom);
            Place.Enter(island);
        }
    }

    /// <summary>
    /// The trunk passes at 1.5,0, so a 0 in second place is not a limit of zero; with 0,1.5 it is
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("1.3,1.3", "sock", true)]
    [InlineData("1.3,1.3", "hoteltrunk", false)]
    [InlineData("1.5,0", "hoteltrunk", true)]
    [InlineData("0,1.5", "hoteltrunk", false)]
    public void The_peg_takes_what_is_small_enough(string limits, string id, bool takes)
    {
        SceneModel.Instance.GetItemData("laundrypeg")!.scriptParams = limits;
        var (peg, thing) = (Place.Add("laundrypeg", x: 6, y: 5), Place.Add(id, x: 2));
        Assert.Equal(takes, peg.CanAttatchItem(thing));
        // The kind of thing outranks its size: as baby clothing even the sock that just fitted is
        // refused.
        thing.itemData.scriptType = ItemScriptTypeConst.BABY_CLOTHING;
        Assert.False(peg.CanAttatchItem(thing));
    }
}
