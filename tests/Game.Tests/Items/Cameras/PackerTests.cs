/*
 * Checks four machines that pack things into boxes, and the boxes themselves: wrapping, opening,
 * saving in mid-work and restocking. A test puts something on a machine, by a drop or by attaching
 * it directly, lets time run and then follows the parents: the thing is the child of its box, and
 * the box may in turn be the child of the machine. Reload returns another object for an item, so
 * the tests go on with what it returns or look the item up again by id.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class PackerTests : MakerTests
{
    const string Octopus = "toyshopwrapper", Desk = "postofficepackingdesk", Hippo = "postofficepacker", Owl = "postofficepackingowl";

    /// <summary>
    /// An item is in a box only if it is attached as Pack; a plain parent, such as the machine it
    /// lies on, gives null.
    /// </summary>
    BaseItem? BoxAround(BaseItem item) => item.attachType == AttachType.Pack ? item.parentItem : null;

    /// <summary>Puts an item there at once, and somebody on it: who lies on a thing isn't packed with it.</summary>
    (BaseItem Thing, BaseItem Person) PutOnWithSomebody(BaseItem machine, AttachType how)
    {
        var (thing, person) = (place.Add("giftbox", x: 12), place.Add("character24", x: 14));
        Assert.True(machine.AttachItem(thing, DepthType.Ahead, how, updatePosition: true, attachTypeIndex: -1));
        Assert.True(thing.AttachItem(person, DepthType.Ahead, AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        return (thing, person);
    }

    [Fact]
    public void A_toy_is_wrapped_soon_after_it_is_put_down_and_each_has_its_own_box()
    {
        var octopus = place.Add(Octopus, x: 5, y: 5);
        var (duck, ball) = (place.Add("duck", x: 10), place.Add("ball", x: 12));
        place.Drop(duck, 4.5f, 5.3f);
        place.Run(2f);
        place.Drop(ball, 5.8f, 5.3f);
        // The duck had its two seconds and is hidden in its box before the ball is wrapped.
        Assert.False(duck.Node.Active);
        place.Run(2f);
        // The chain is toy, box, octopus: the octopus holds the boxes and not the toys.
        Assert.All(new[] { duck, ball }, toy => Assert.Same(octopus, BoxAround(toy)!.parentItem));
        Assert.NotSame(BoxAround(duck), BoxAround(ball));
        Assert.Equal(2, place.TimesHeard("sound_explode"));

        var present = BoxAround(duck)!;
        place.Drop(present, 12, 1);
        // Opening a present uses it up: the toy becomes active again and the box is no longer
        // alive.
        place.Tap(present);
        place.Run(2f);
        Assert.True(duck.Node.Active && !present.IsAlive());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_present_can_be_opened_where_it_was_wrapped(bool isTappedTwice)
    {
        var (octopus, duck) = (place.Add(Octopus, x: 5, y: 5), place.Add("duck", x: 10));
        place.Drop(duck, 4.5f, 5.3f);
        place.Run(2f);
        place.Tap(BoxAround(duck)!);
        // The second tap lands on the toy's model just after the present was tapped, and must not
        // change how this ends.
        if (isTappedTwice) place.Tap(duck.model!, seconds: TestStage.ChildsTap);
        place.Run(3f);
        // Three seconds are longer than wrapping takes, so the duck lies unwrapped on the octopus
        // because it came out of a present there. That must hold after a reload too.
        Assert.Equal((octopus, null, true), (duck.parentItem, BoxAround(duck), duck.Node.Active));
        duck = place.Reload(duck);
        place.Run(3f);
        Assert.Equal((Octopus, null), (duck.parentItem!.itemData.id, BoxAround(duck)));

        // A new drop makes the duck something to be wrapped again.
        place.Drop(duck, 5.5f, 5.3f);
        place.Run(2f);
        Assert.NotNull(BoxAround(duck));
    }

    [Fact]
    public void A_thing_with_somebody_on_it_stays_as_it_is()
    {
        (string Id, AttachType How)[] machines = [(Octopus, AttachType.Place), (Desk, AttachType.Place), (Hippo, AttachType.Place), (Owl, AttachType.PlacePoint)];
        foreach (var (id, how) in machines)
        {
            var machine = place.Add(id, x: 5);
            var (thing, person) = PutOnWithSomebody(machine, how);
            // The hippo packs only when its button is tapped; the others begin by themselves.
            if (id == Hippo) Tap(id, "Btn");
            // Six seconds are as long as the owl, the slowest of them, gets for a whole parcel in
            // its own test.
            place.Run(6f);
            Assert.Equal((machine, thing), (thing.parentItem, person.parentItem));
            Assert.True(machine.coll!.Enabled && thing.coll!.Enabled);
            // All the machines are added at x 5, so each one goes before the next comes.
            machine.RemoveSelf();
        }
    }

    [Fact]
    public void The_desk_wraps_what_is_on_its_mat_into_the_box_that_its_clerk_shows()
    {
        var desk = place.Add<PackingMachineAItem>(Desk, x: 6);
        var (mug, pear) = (place.Add("mugcat", x: 12), place.Add("pear", x: 14));
        Tap(Desk, "BtnLeft");
        Assert.Equal("packing_box_bear", desk.model!.Find("Icon")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        // One step left and two steps right come to one step right of the start, which is index 1,
        // the frog box. The choice must also survive the reload.
        Tap(Desk, "BtnRight");
        Tap(Desk, "BtnRight");
        desk = place.Reload(desk);
        Assert.Equal(1, desk.curIconIndex);

        // The variables still hold the items from before the reload, so both are fetched again by
        // id.
        place.Drop(mug = Item("mugcat"), 5.4f, 2.6f);
        // The mug lands 0.6 left of the desk's middle and is wrapped. The pear lands 1.4 to the
        // right: it belongs to the desk as well, but stays unwrapped.
        place.Drop(pear = Item("pear"), 7.4f, 2.6f);
        place.Run(1f);
        Assert.Equal("packingboxfrog", BoxAround(mug)?.itemData.id);
        Assert.Same(desk, pear.parentItem);
    }

    [Fact]
    public void The_desk_wraps_what_is_let_go_beside_its_mat_but_falls_onto_it()
    {
        var (desk, duck) = (place.Add(Desk, x: 6), place.Add("duck", x: 12));
        // This is 1.7 from the desk's middle, further out than the pear that stays unwrapped in
        // the test above, so where the duck comes to rest must decide, not where it was let go.
        place.Drop(duck, 4.3f, 2.6f);
        place.Run(1f);
        Assert.Same(desk, BoxAround(duck)?.parentItem);
    }

    [Fact]
    public void The_hippo_packs_all_that_it_carries_together()
    {
        var hippo = place.Add<PackingMachineItem>(Hippo, x: 6);
        var (mug, pear) = (place.Add("mugcat", x: 12), place.Add("pear", x: 14));
        // With nothing on the hippo the button packs nothing, so no sound of packing is heard.
        Tap(Hippo, "Btn");
        Assert.Equal(0, place.TimesHeard("sound_explode"));
        place.Drop(mug, 5.4f, 3.3f);
        place.Drop(pear, 6.6f, 3.3f);
        place.Run(1f);
        // Five taps end at index 1, and the box must be the one that belongs to that index.
        for (var tap = 0; tap < 5; tap++) Tap(Hippo, "Displayer", thenWait: 0.3f);
        // The other hand rests on the mug.
        place.Press(mug.Node, finger: 1);
        place.Run(1);
        Tap(Hippo, "Btn", thenWait: 0.1f);
        // Packing began 0.1 seconds ago. The finger that still holds the mug now moves away, and
        // must not pull it out of the box that it shares with the pear.
        place.Move(new Vector2(12, 3), finger: 1);
        place.Run(1f);
        place.Release(finger: 1);
        Assert.Equal((1, "packingboxfrog"), (hippo.curDisplayerIndex, BoxAround(mug)?.itemData.id));
        Assert.Same(BoxAround(mug), BoxAround(pear));
        // Unlike the other machines, the hippo doesn't keep the finished box as its child.
        Assert.Empty(hippo.childItems);
    }

    [Fact]
    public void The_owl_takes_one_thing_broods_and_leaves_a_stamped_parcel()
    {
        var owl = place.Add<PackingMachineBItem>(Owl, x: 6);
        var (duck, pear) = (place.Add("duck", x: 12), place.Add("pear", x: 14));
        // The owl is empty here, so it refuses the table for what it is. Below it refuses the pear
        // because the duck already has its place.
        Assert.False(owl.CanAttatchItem(place.Add("wraptable", x: 16)));
        place.Drop(duck, 6, 1.9f);
        place.Run(1f);
        Assert.False(owl.CanAttatchItem(pear));
        place.Run(5f);
        var parcel = Assert.IsType<PackingBoxBItem>(BoxAround(duck));
        Assert.Equal((owl, AttachType.PlacePoint), (parcel.parentItem, parcel.attachType));
        // The parcel's scriptParams hold the name of the sprite that its icon must show.
        Assert.Equal(parcel.itemData.scriptParams, parcel.model!.Find("Icon")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        Assert.Equal((PackingMachineBItem.AnimStage.Static, 1), (owl.animStatge, place.TimesHeard("sound_explode")));

        // The finished parcel isn't packed again, but a thing that was left in mid-work is.
        owl = place.Reload(owl);
        place.Run(1f);
        Assert.Equal(PackingMachineBItem.AnimStage.Static, owl.animStatge);
        // The owl holds one thing at a time, so the parcel has to go before the pear can be put
        // in.
        place.Drop(owl.childItems[0], 12, 1);
        place.Drop(Item("pear"), 6, 1.9f);
        // Reloading straight after the drop cuts the work off. The loaded owl must begin it again
        // by itself.
        owl = place.Reload(owl);
        place.Run(6f);
        Assert.IsType<PackingBoxBItem>(BoxAround(Item("pear")));
    }

    /// <summary>In the drawer all is smaller. Its distance from the box would grow at each visit, without end.</summary>
    [Fact]
    public void What_is_wrapped_stays_in_its_box_while_somebody_in_the_drawer_holds_that()
    {
        var (ida, box, duck) = (place.Add("ida", x: 6), place.Add("packingboxcat", x: 9), place.Add("duck", x: 10));
        duck.PackInto(box);
        Assert.True(ida.AttachItem(box, DepthType.Front, AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        // The layer is what puts Ida, and with her the box in her hand, into the drawer.
        ida.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // An error that grows at each visit may be too small to see after one, so there are five.
        for (var visit = 0; visit < 5; visit++) duck = place.Reload(duck);
        Assert.InRange(Vector2.Distance(duck.GetPosition().XY, duck.parentItem!.GetPosition().XY), 0, 1);
    }

    [Fact]
    public void A_restocked_present_comes_back_only_with_something_in_it()
    {
        var (table, box, duck) = (place.Add("restockedtable", x: 5), place.Add("toyshopparcel", x: 8), place.Add("duck", x: 10));
        duck.PackInto(box);
        PutOn(table, box, height: 1.6f);
        ComeBack();
        // Opening the present sets the duck free and uses up the box, so there is now something to
        // restock.
        place.Tap(Item("toyshopparcel"));
        place.Run(1f);
        ComeBack();
        // The toy is still there, so the box would be empty.
        Assert.Null(place.Scene.GetItemById("toyshopparcel"));
        // With the free toy gone, the present may return, and the toy comes back with it, hidden
        // inside.
        Item("duck").RemoveSelf();
        ComeBack();
        Assert.Same(Item("toyshopparcel"), BoxAround(Item("duck")));
        Assert.False(Item("duck").Node.Active);
    }
}
