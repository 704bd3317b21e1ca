/*
 * Makers that put new items into the place are tested here for what they make, when, how many and
 * what they remember. A tap or press starts a maker, the clock runs until the product is there,
 * and ProductsOf lists what belongs to it. The maker's saved list of product indexes carries that
 * link over a reload, so several tests come back before they count.
 */
namespace Brambletown.Game.Tests;

public sealed class DispenserTests : MakerTests
{
    const string Hat = "magicshophat", Machine = "shoeshopslippermachine";

    [Fact]
    public void The_hat_drops_what_its_window_shows_and_forgets_the_choice()
    {
        place.Add(Hat, x: 5);
        Tap(Hat);
        // Btn drops the item in the window and Num changes the window, so the three drops are
        // rabbit, dove and rabbit. The tap on the hat itself makes nothing.
        foreach (var part in new[] { "Btn", "Num", "Btn", "Num", "Btn", "Num" }) Tap(Hat, part);
        ComeBack();
        // The last Num had left the dove in the window, so the rabbit dropped now shows that the
        // choice was not saved.
        Tap(Hat, "Btn");
        Assert.Equal(["magicshoprabbit", "magicshopdove", "magicshoprabbit", "magicshoprabbit"], ProductsOf(Hat).Select(made => made.itemData.id));
    }

    [Theory]
    [InlineData("skischoolsnowheap", 0.2f)]
    [InlineData("pizzeriatomatoes", 0.5f)]
    public void Whatever_it_has_dropped_can_be_taken(string id, float y)
    {
        var maker = place.Add(id, x: 9, y);
        for (var i = 0; i < maker.itemData.createAmount; i++)
        {
            // The touch point is looked up again for each tap, since products that have landed may
            // cover part of the maker.
            place.Tap(ItemTouchPoint.Of(maker)!.Value, seconds: TestStage.ChildsTap);
            place.Run(1f);
        }
        Assert.Equal(maker.itemData.createAmount, ProductsOf(id).Count);
        // An item without a touch point is one that no finger can reach, for instance because
        // others cover it.
        Assert.DoesNotContain(ProductsOf(id), made => ItemTouchPoint.Of(made) == null);
        ComeBack();
        Assert.DoesNotContain(ProductsOf(id), made => ItemTouchPoint.Of(made) == null);
    }

    [Fact]
    public void A_slow_machine_ignores_taps_while_it_works_and_refuses_at_its_limit()
    {
        place.Add(Machine, x: 5);
        Tap(Machine, thenWait: 0.15f);
        // The second tap comes while the first is still being worked on. It is neither queued nor
        // refused aloud, so one product and one rumble follow.
        Tap(Machine, thenWait: 0.1f);
        Assert.Empty(ProductsOf(Machine));
        place.Run(2f);
        Assert.Equal((1, 1), (ProductsOf(Machine).Count, place.TimesHeard("sound_shoeshop_rumble")));
        for (var i = 0; i < 6; i++) Tap(Machine);
        // One slipper exists already, so five of the six taps fill the limit of six and the last
        // gives the error sound.
        Assert.Equal((6, 1), (ProductsOf(Machine).Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void What_has_gone_with_the_old_town_can_be_made_anew()
    {
        place.Add(Machine, x: 5);
        Tap(Machine);
        var kept = Assert.Single(Item(Machine).archiveData.createIndexs);
        // It was carried out of the house in which the machine stands.
        Item(Machine).archiveData.createIndexs.Add("gone");
        ComeBack();
        Assert.Equal([kept], Item(Machine).archiveData.createIndexs);
    }

    [Fact]
    public void Its_product_falls_behind_its_front_and_lands_before_it()
    {
        var machine = place.Add(Machine, x: 5);
        Tap(Machine, thenWait: 0.85f);
        var slipper = Assert.Single(ProductsOf(Machine));
        // A larger Z is further back: the slipper starts behind the machine and has passed to the
        // front a second later.
        Assert.True(slipper.GetPosition().Z > machine.GetPosition().Z);
        place.Run(1f);
        Assert.True(slipper.GetPosition().Z < machine.GetPosition().Z);
    }

    [Fact]
    public void A_selector_makes_its_picture_at_the_press_and_keeps_the_picture()
    {
        place.Scene.SetBehaviour<SelectCreateItemItem>("baremaker");
        place.Add("baremaker", x: 5);
        Tap("baremaker", "Displayer");
        ComeBack();
        place.Press(Item("baremaker").model!.Find("BtnConfirm")!);
        place.Run(0.3f);
        // The finger is still down here, so the press and not the release has made the lemon.
        Assert.Equal("lemon", Assert.Single(ProductsOf("baremaker")).itemData.id);
        place.Release();
        place.Drop(Item("lemon"), 10, 1);
        foreach (var part in new[] { "Displayer", "BtnConfirm", "BtnConfirm" }) Tap("baremaker", part);
        // The second confirm adds no third product and gives the one error sound.
        Assert.Equal(["lemon", "pear"], ProductsOf("baremaker").Select(made => made.itemData.id));
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }
}
