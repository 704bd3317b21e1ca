/*
 * Tests two ways of selling: a pizzeria kiosk with a menu and a card terminal, and a vending
 * machine whose drinks are items attached to it. The tests attach the parts, call ComeBack to load
 * the place again, and then tap, push or drop a card. What was sold is counted through ProductsOf,
 * and sounds show whether a tap was taken up.
 */
namespace Brambletown.Game.Tests;

public sealed class VendingTests : MakerTests
{
    const string Kiosk = "pizzeriakiosk", Terminal = "s102ordermachine1a", Penguin = "supermarketvendingmachine";
    const string Apple = "supermarketvendapple", Fizz = "supermarketvendfizz";

    /// <summary>
    /// Looked up anew at each use, so it belongs to the kiosk now in the place, even after
    /// ComeBack.
    /// </summary>
    Node Menu => Item(Kiosk).model!.Find("bgMask/Mask")!;

    string[] Marked => [.. Menu.Children.Where(dish => dish.Find("SelImg")!.Active).Select(dish => dish.Name)];

    /// <summary>As they stand in the pizzeria: the menu moves between two heights of the place.</summary>
    void OpenPizzeria()
    {
        var kiosk = place.Add(Kiosk, x: 5, y: 2.09f);
        kiosk.AttachItem(place.Add(Terminal, x: 6, y: 3.59f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        ComeBack();
    }

    /// <summary>
    /// Moves the finger in two steps with a frame after each, so that the menu sees a drag under
    /// way and not a press that ends elsewhere.
    /// </summary>
    void Push(float way)
    {
        var from = new Vector2(5, 4.2f);
        place.Press(from);
        place.Run(0.05f);
        place.Move(from + new Vector2(0, way / 2));
        place.Run(1);
        place.Move(from + new Vector2(0, way));
        place.Run(1);
        place.Release();
        place.Run(1);
    }

    [Fact]
    public void The_menu_is_pushed_between_its_ends_and_a_push_orders_nothing()
    {
        OpenPizzeria();
        Push(0.6f);
        // The menu follows the finger one to one between 3.87 and 6.65; the longer pushes below
        // are cut off at these ends.
        Assert.Equal(3.87f + 0.6f, Menu.Position.Y, 0.01f);
        Push(5);
        Assert.Equal(6.65f, Menu.Position.Y, 0.01f);
        Push(-9);
        Assert.Equal((3.87f, false), (Menu.Position.Y, Item(Terminal).Node.Active));
        Assert.Empty(Marked);
    }

    [Fact]
    public void A_dish_is_marked_and_paid_by_card_as_long_as_the_kitchen_has_one()
    {
        OpenPizzeria();
        // A tap on Dish5 marks nothing here. Of Dish1 and Dish2 only the one tapped last stays
        // marked.
        place.Tap(Menu.Find("Dish5")!);
        Assert.Empty(Marked);
        Tap(Kiosk, "bgMask/Mask/Dish1");
        Tap(Kiosk, "bgMask/Mask/Dish2");
        Assert.Equal(["Dish2"], Marked);

        var card = place.Add("pizzeriacard", x: 12);
        for (var order = 1; order <= 5; order++)
        {
            Tap(Kiosk, "bgMask/Mask/Dish1");
            Assert.True(Item(Terminal).Node.Active);
            place.Drop(card, 6, 4);
            // The kitchen has room for four. The fifth card gives an error sound and no dish, yet
            // it too hides the terminal and clears the mark.
            Assert.Equal((Math.Min(order, 4), false), (ProductsOf(Terminal).Count, Item(Terminal).Node.Active));
            Assert.Empty(Marked);
            place.Drop(card, 12, 1);
        }
        Assert.Equal((4, 1), (place.TimesHeard("sound_di"), place.TimesHeard("sound_error")));
    }

    [Fact]
    public void The_penguin_sells_what_it_has_left_three_seconds_after_a_tap()
    {
        var penguin = place.Add<VendingMachineItem>(Penguin, x: 5);
        foreach (var (id, x) in new[] { (Apple, 4.7f), (Fizz, 5.3f) })
            penguin.AttachItem(place.Add(id, x, y: 2.5f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        ComeBack();
        int Sold() => ProductsOf(Apple).Count + ProductsOf(Fizz).Count;

        Tap(Penguin, thenWait: 0.2f);
        // This tap comes while the first is being served and is ignored: one sound, and one drink
        // a little later. Had it begun the wait again, only 2.7 seconds would have passed by then
        // and nothing would be out.
        Tap(Penguin, thenWait: 2.3f);
        Assert.Equal((0, 1), (Sold(), place.TimesHeard("sound_vending_machine_1")));
        place.Run(0.4f);
        Assert.Equal(1, Sold());

        for (var i = 0; i < 4; i++) Tap(Penguin, thenWait: 3.2f);
        // Five served taps would need five drinks, but the two kinds give two each, so the last
        // tap is silent and sells nothing.
        Assert.Equal((4, 4), (Sold(), place.TimesHeard("sound_vending_machine_1")));
        ComeBack();
        Assert.False(Item(Apple).model!.Active);
        // Taking a sold apple away frees its place, and the apple shows up in the machine again,
        // ready to be sold by a tap on it.
        place.Scene.RemoveItem(ProductsOf(Apple)[0], removeRelationship: true);
        Assert.True(Item(Apple).model!.Active);
        Tap(Apple, thenWait: 3.2f);
        Assert.Equal((2, 2), (ProductsOf(Apple).Count, ProductsOf(Fizz).Count));
    }

    [Fact]
    public void Drinks_outside_the_machine_only_rattle()
    {
        place.Add(Apple, x: 5);
        Tap(Apple, thenWait: 3.2f);
        Assert.Empty(ProductsOf(Apple));
        Assert.Equal(1, place.TimesHeard("sound_vending_machine_1"));
    }
}
