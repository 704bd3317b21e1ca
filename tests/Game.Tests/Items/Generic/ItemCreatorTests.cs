/*
 * Checks a cart that makes a product at each tap until its limit is reached. Order taps and waits
 * a second, then the tests count pretzels and sounds. Products carried elsewhere still count, so
 * room is made by removing one.
 */
namespace Brambletown.Game.Tests;

public sealed class ItemCreatorTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    List<BaseItem> Pretzels => place.Scene.GetItemsById("pretzel");

    void Order(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            place.Tap(place.Scene.GetItemById("pretzelcart")!);
            place.Run(1f);
        }
    }

    [Fact]
    public void A_tap_presses_its_button_and_drops_a_product_before_it()
    {
        var cart = place.Add("pretzelcart", x: 5, y: 1.5f);
        place.Press(cart);
        // Held longer than a tap may last, so that letting go orders nothing. The single pretzel
        // and the single sounds below come from Order alone.
        place.Run(Touch.LongestTap + 0.1f);
        Assert.True(cart.model!.Find("Btn/Down")!.Active);
        place.Release();
        Order();
        Assert.False(cart.model.Find("Btn/Down")!.Active);
        // The cart stands at 1.5 and the pretzel lands 0.3 lower, which is before it.
        Assert.Equal(1.2f, Assert.Single(Pretzels).GetPosition().Y, 0.01f);
        Assert.Equal((1, 1), (place.TimesHeard("sound_till"), place.TimesHeard("sound_explode")));
    }

    [Fact]
    public void The_pretzels_come_to_lie_side_by_side()
    {
        place.Add("pretzelcart", x: 5, y: 1.5f);
        Order(times: 5);
        var xs = Pretzels.Select(pretzel => pretzel.GetPosition().X).Order().ToList();
        // Sorted by x, five pretzels give four pairs of neighbours to compare.
        Assert.All(xs.Zip(xs.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.3f));
    }

    [Fact]
    public void Only_a_product_that_is_gone_makes_room_for_another_also_after_a_save()
    {
        place.Add("pretzelcart", x: 5, y: 1.5f);
        Order(times: 5);
        place.Drop(Pretzels[^1], 12, 1);
        place.Enter(TestPlace.BareRoom);
        Order();
        // The sixth order is refused although one pretzel lies far off and the room was loaded
        // anew.
        Assert.Equal((5, 1), (Pretzels.Count, place.TimesHeard("sound_error")));
        Pretzels[0].RemoveSelf();
        Order();
        // One was removed, so this order is filled: five again, and no second refusal.
        Assert.Equal((5, 1), (Pretzels.Count, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void Without_products_it_only_says_no()
    {
        place.Tap(place.Add("emptycreator", x: 3));
        Assert.Equal((1, 0), (place.TimesHeard("sound_error"), place.TimesHeard("sound_btn_1")));
    }
}
