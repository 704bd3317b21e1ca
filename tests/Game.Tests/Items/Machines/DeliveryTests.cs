/*
 * Follows a delivery from the tap on the flower to the bee that flies away once its crate is
 * taken. The flower announces a tap through the OC_DELIVERY_VIEW event, which the first test
 * records. A flight needs SetEndPoint before FlyToEndPoint and then simulated time to run; leaving
 * and coming back in the middle must still give a sensible end. Each test makes its own TestPlace,
 * and only the values buffer is shared, which works because xUnit runs the tests of one class one
 * after another.
 */
namespace Brambletown.Game.Tests;

/// <summary>The flower that calls the bee, its pot, and the bee. Their panel has tests of its own.</summary>
public class DeliveryTests
{
    static readonly ValueBlock values = new();

    /// <summary>
    /// The bar is drawn as an angle, so the charge is read back from the renderer's shader value:
    /// 90 degrees means 0.25 and a full circle 1.
    /// </summary>
    static float ChargeOf(BaseItem flower)
    {
        flower.model!.Find("Displayer/Charge/Bar")!.GetComponent<SpriteRenderer>()!.GetValues(values);
        return values.GetFloat(ShaderConst.PARAM_ANGLE) / 360;
    }

    /// <summary>A bee that hovers with a crate, in which there is something.</summary>
    static (DeliveryAircraftItem Bee, BaseItem Crate, BaseItem Good) AddLoadedBee(TestPlace place, float x, float y)
    {
        var bee = place.Add<DeliveryAircraftItem>("postofficebee", x, y);
        var (crate, good) = (place.Add("deliverypackingbox1", x, y), place.Add("strawberry", x, y));
        // The crate goes onto the bee and the good into the crate, which makes a chain of parents.
        // The bee has a full crate only in this shape; goods attached straight to the bee are a
        // case of their own below.
        bee.AttachItem(crate, DepthType.Back, BaseItem.AttachType.PlaceUpperPoint, updatePosition: true, attachTypeIndex: -1);
        good.SetPosition(x + 0.45f, y);
        crate.AttachItem(good, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        return (bee, crate, good);
    }

    [Fact]
    public void A_tap_wakes_the_flower_and_asks_for_its_panel_but_not_in_its_pot()
    {
        using var place = new TestPlace();
        var flower = place.Add<DeliveryMachineAItem>("postofficeflower", x: 4);
        var pot = place.Add("postofficeflowerpot", x: 8);
        List<object> asked = [];
        // Bound before the first tap, so no event is missed. Each event adds its two parameters to
        // one flat list, hence two entries a tap.
        GlobalEventSystem.Bind(GameEvent.OC_DELIVERY_VIEW, evt => asked.AddRange((object[])evt.Parameters!));
        place.Tap(flower);
        Assert.True(flower.model!.Find("Displayer/Order")!.IsShown);
        // The opening event carries the flower inside an array, the closing one below carries it
        // bare.
        Assert.Equal([true, new object[] { flower }], asked);
        place.Tap(flower);
        Assert.False(flower.model!.Find("Displayer")!.IsShown);
        Assert.Equal([false, flower], asked[2..]);

        place.Drop(flower, pot.GetPosition().X, pot.GetPosition().Y + 0.8f);
        Assert.Same(pot, flower.parentItem);
        place.Run(seconds: 1f);
        place.Tap(flower);
        // In the pot the state still becomes Order, but the sign stays hidden and no event is
        // sent. The state is what survives the reload.
        Assert.Equal(DeliveryMachineAItem.State.Order, flower.state);
        Assert.False(flower.model!.Find("Displayer/Order")!.IsShown);
        flower = place.Reload(flower);
        Assert.Equal(DeliveryMachineAItem.State.Order, flower.state);
        place.Drop(flower, 3, 2);
        // Out of the pot, the remembered order shows again without another tap.
        Assert.True(flower.model!.Find("Displayer/Order")!.IsShown);
        // Still the four entries of the first two taps: neither the tap in the pot, the reload nor
        // the move has asked for the panel.
        Assert.Equal(4, asked.Count);
    }

    [Fact]
    public void In_its_pot_the_flower_is_full_within_a_minute()
    {
        using var place = new TestPlace();
        var (flower, pot) = (place.Add("postofficeflower", x: 4), place.Add("postofficeflowerpot", x: 8));
        pot.AttachItem(flower, DepthType.Ahead, BaseItem.AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        var first = ChargeOf(flower);
        // The flower starts partly charged. At most 0.6 leaves room for the next step to be
        // measured before the bar is full.
        Assert.InRange(first, 0, 0.6f);
        place.Run(seconds: 6f);
        // 6 s of a 60 s charge add a tenth.
        Assert.Equal(first + 0.1f, ChargeOf(flower), 0.005f);
        place.Run(seconds: 54f);
        // After 60 s in all, any start has reached the end, and the bar stops at exactly 1.
        Assert.Equal(1, ChargeOf(flower));
    }

    [Fact]
    public void The_bee_brings_its_crate_and_leaves_when_that_is_taken()
    {
        using var place = new TestPlace();
        var (bee, crate, _) = AddLoadedBee(place, x: 7, y: 9);
        bee.SetEndPoint(9, 7);
        bee.FlyToEndPoint();
        place.Run(seconds: 1f);
        // The bee flies one unit a second. From (7, 9) to (9, 7) is about 2.83 units, so the 4 s
        // that follow are more than enough to arrive.
        Assert.Equal(1, Vector2.Distance(new(7, 9), bee.GetPosition().XY), 0.05f);
        place.Run(seconds: 4f);
        Assert.Equal(0, Vector2.Distance(new(9, 7), bee.GetPosition().XY), 0.06f);
        // The player of its sound exists only while it flies: gone when it hovers, back when it
        // leaves.
        Assert.Null(bee.audioPlayer);

        place.Drop(crate, 5, 2);
        Assert.Null(crate.parentItem);
        place.Run(seconds: 2f);
        // Two seconds after the crate is taken the bee has risen from 7 but is still there; after
        // six it has left the scene.
        Assert.InRange(bee.GetPosition().Y, 7.5f, 9);
        Assert.NotNull(bee.audioPlayer);
        place.Run(seconds: 4f);
        Assert.Null(place.Scene.GetItemById("postofficebee"));
    }

    [Fact]
    public void A_bee_with_a_full_crate_still_waits_when_the_player_comes_back()
    {
        using var place = new TestPlace();
        var (bee, crate, good) = AddLoadedBee(place, x: 7, y: 9);
        bee.SetEndPoint(9, 7);
        bee.FlyToEndPoint();
        bee = place.Reload(bee);
        // A flight cut short by leaving is not resumed: the bee is at its end point at once, with
        // crate and good still in their chain.
        Assert.Equal(new(9, 7), bee.GetPosition().XY);
        crate = place.Scene.GetItem(crate.archiveData.index)!;
        Assert.Same(bee, crate.parentItem);
        Assert.Same(crate, place.Scene.GetItem(good.archiveData.index)!.parentItem);
        place.Drop(crate, 5, 2);
        place.Run(seconds: 6f);
        Assert.Null(place.Scene.GetItemById("postofficebee"));
    }

    /// <summary>The player has left while the goods were being packed, or has put something else on the bee.</summary>
    [Fact]
    public void Without_its_full_crate_a_bee_that_comes_back_drops_all_but_an_empty_one()
    {
        using var place = new TestPlace();
        var bee = place.Add<DeliveryAircraftItem>("postofficebee", x: 7, y: 9);
        var (crate, good, toy) = (place.Add("deliverypackingbox1", x: 7, y: 9), place.Add("strawberry", x: 7, y: 9), place.Add("teddy", x: 7, y: 9));
        // All three hang on the bee itself, so its crate is empty although a strawberry is aboard.
        foreach (var item in (BaseItem[])[crate, good, toy])
            bee.AttachItem(item, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 2f);
        // The bee and the empty crate vanish, but the strawberry and the teddy must not go with
        // them: they lose their parent and fall from 9 to near the floor.
        Assert.Null(place.Scene.GetItemById("postofficebee"));
        Assert.Null(place.Scene.GetItemById("deliverypackingbox1"));
        foreach (var id in (string[])["strawberry", "teddy"])
        {
            var item = place.Scene.GetItemById(id)!;
            Assert.Null(item.parentItem);
            Assert.InRange(item.GetPosition().Y, 0, 2.1f);
        }
    }
}
