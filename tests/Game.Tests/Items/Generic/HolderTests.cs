/*
 * Checks items that hold others: a box that offers its products singly, a plate that restores what
 * lay on it, a relay and a basket. Things are put on or taken off through the helpers of
 * MakerTests, and ComeBack saves and loads the room. Then childItems tell what lies on the holder
 * now, and ProductsOf what it counts as its own, wherever that lies.
 */
namespace Brambletown.Game.Tests;

public sealed class HolderTests : MakerTests
{
    const string Box = "countedsockbox", Plate = "magicshopplate";

    /// <summary>
    /// Single throws unless exactly one thing lies there, so each use is a check as well.
    /// </summary>
    BaseItem InIt(string id) => Item(id).childItems.Single();

    [Fact]
    public void The_box_offers_one_after_the_other_and_tells_its_sign_how_many_are_left()
    {
        place.Scene.SetBehaviour<Sign>("block");
        place.Add("block", x: 2);
        place.Add(Box, x: 5);
        ComeBack();
        var sign = (Sign)Item("block");
        // The number includes the one on offer: 3 with the first still in the box, 0 when the
        // third is taken. They are dropped at x 11, 10 and 9, apart from each other.
        foreach (var left in new[] { 3, 2, 1 })
        {
            Assert.Equal(left, sign.shown);
            place.Drop(InIt(Box), 8 + left, 1);
        }
        Assert.Equal((0, true), (sign.shown, Item(Box).IsNull()));
        // One of the three taken is gone, so one may be offered again. Removing that one too
        // brings the next, and the sign still says 1.
        ProductsOf(Box)[0].RemoveSelf();
        InIt(Box).RemoveSelf();
        Assert.Equal((1, 1), (sign.shown, Item(Box).childItems.Count));

        // The ids are kept before the box goes. The two products outside remain, and the one on
        // offer goes with its box.
        var ids = Item(Box).itemData.createIds!;
        Item(Box).RemoveSelf();
        Assert.Equal(2, ids.Sum(id => place.Scene.GetItemsById(id).Count));
    }

    [Fact]
    public void A_holder_with_a_button_is_refilled_only_by_a_touch()
    {
        place.Scene.SetBehaviour<ClickBtnCreateItem>("baremaker");
        place.Add("baremaker", x: 5);
        ComeBack();
        // A tap beside the button must add nothing, or InIt would find two.
        Tap("baremaker");
        place.Drop(InIt("baremaker"), 10, 1);
        Assert.True(Item("baremaker").IsNull());
        Tap("baremaker", "Btn");
        // The product taken out is still the first on the list, so the new one has index 1.
        Assert.Equal(ProductsOf("baremaker")[1], InIt("baremaker"));
    }

    [Fact]
    public void The_plate_brings_back_what_is_gone_but_not_what_was_taken()
    {
        var pear = PutOn(place.Add(Plate, x: 5), place.Add("pear", x: 9), height: 0.6f);
        var spot = pear.GetPosition().XY;
        place.Drop(pear, 9, 1);
        // The pear still exists elsewhere in the room, so the plate stays empty. Once the pear is
        // removed, the next entry lays one at the old spot.
        ComeBack();
        Assert.True(Item(Plate).IsNull());
        Item("pear").RemoveSelf();
        ComeBack();
        Assert.Equal(Item("pear"), InIt(Plate));
        Assert.True(Vector2.Distance(spot, Item("pear").GetPosition().XY) < 0.01f);
    }

    [Fact]
    public void A_bin_takes_nothing_only_because_it_has_lain_on_the_plate()
    {
        var teddy = PutOn(place.Add(Plate, x: 5), place.Add("teddy", x: 9), height: 0.6f);
        Assert.Equal((teddy, false), (InIt(Plate), teddy.CanDestory()));
        ComeBack();
        Assert.False(Item("teddy").CanDestory());
        place.Drop(Item("teddy"), 9, 1);
        ComeBack();
        Assert.Single(place.Scene.GetItemsById("teddy"));
    }

    [Fact]
    public void What_the_plate_adopts_makes_room_at_its_maker()
    {
        place.Add("pretzelcart", x: 10);
        Tap("pretzelcart");
        PutOn(place.Add(Plate, x: 5), Item("pretzel"), height: 0.6f);
        // The pretzel leaves the cart's list when it joins the plate's, so the cart can make one
        // more.
        Assert.Equal((0, 1), (ProductsOf("pretzelcart").Count, ProductsOf(Plate).Count));
    }

    /// <summary>Whoever lays one after the other on it has as many as the maker gives, and one more.</summary>
    [Fact]
    public void The_plate_takes_over_one_product_at_a_time()
    {
        var cart = place.Add("pretzelcart", x: 10);
        place.Add(Plate, x: 5);
        // Three taps more than the cart's limit. With a createAmount of 5, eight taps leave six
        // pretzels: five that count for the cart and one that counts for the plate.
        for (var i = 0; i < cart.itemData.createAmount + 3; i++)
        {
            Tap("pretzelcart");
            foreach (var pretzel in place.Scene.GetItemsById("pretzel")) place.Drop(PutOn(Item(Plate), pretzel, height: 0.6f), 14, 1);
        }
        Assert.Equal(cart.itemData.createAmount + 1, place.Scene.GetItemsById("pretzel").Count);
        foreach (var pretzel in place.Scene.GetItemsById("pretzel")) pretzel.RemoveSelf();
        ComeBack();
        Assert.Equal(Item("pretzel"), InIt(Plate));
    }

    [Fact]
    public void A_relay_passes_its_item_on_to_what_it_stands_on()
    {
        var relay = PutOn(place.Add("tablelong", x: 5), place.Add("relayplate", x: 10), height: 1.6f);
        PutOn(relay, place.Add("pear", x: 10), height: 0.6f).RemoveSelf();
        ComeBack();
        // The pear lies on the table, but it is the relay that has it on its list and brings it
        // back.
        Assert.Equal((Item("tablelong"), Item("pear")), (Item("pear").parentItem, Assert.Single(ProductsOf("relayplate"))));
    }

    [Fact]
    public void The_basket_is_filled_once_in_its_life()
    {
        place.Add("basket", x: 5);
        Assert.Equal(5, InIt("basket").GetPosition().X, 0.01f);
        ComeBack();
        // The puppy is there after a load, but once removed it doesn't return.
        Assert.Single(place.Scene.GetItemsById("basketpuppy")).RemoveSelf();
        ComeBack();
        Assert.True(Item("basket").IsNull());
    }

    sealed class Sign : BaseItem, ICallBackAction
    {
        /// <summary>
        /// Starts at -1, so that a 0 can only have come from a call.
        /// </summary>
        public int shown = -1;

        /// <summary>
        /// Keeps whole numbers; data of another type leaves the last one standing.
        /// </summary>
        public void OnCallBack<T>(BaseItem item, T data) => shown = data is int count ? count : shown;
    }
}
