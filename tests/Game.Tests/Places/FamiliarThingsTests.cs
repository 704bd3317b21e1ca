/*
 * Plays short scenes with things everybody knows and checks where they end up, which is mostly
 * read from parentItem. Each test sets up a TestPlace of its own, with or without the number of a
 * drawn place, and disposes of it at the end. Pairs of holder and thing mostly go through
 * LetGoOver, which aims the middle of the thing at a point counted from the middle of the holder;
 * WhoTakes wraps it and returns the parent. The first two tests play nothing and look through the
 * tables of SceneModel instead.
 */
namespace Brambletown.Game.Tests;

/// <summary>What everybody knows how to use can be used that way.</summary>
public sealed class FamiliarThingsTests
{
    /// <summary>
    /// Compared with the end of an id: theatrefairycrown counts because of its last five letters,
    /// but a word at the start or in the middle of an id doesn't.
    /// </summary>
    static readonly string[] worn = ["glasses", "goggles", "binoculars", "whistle", "medal", "rosette", "crown", "collar", "mitten",
        "trumpet", "megaphone"];

    [Fact]
    public void What_is_called_after_something_worn_can_be_worn()
    {
        using var place = new TestPlace();
        // One of the four body parts is enough, and rows that can't be dragged are left out. The
        // ids of the offenders are collected, so a failure names the rows to look at.
        Assert.Empty(SceneModel.Instance.GetItemData()
            .Where(row => row.canDrag && worn.Any(row.id.EndsWith) && !(row.canPutHead || row.canPutFace || row.canPutBody || row.canPutHand))
            .Select(row => row.id));
    }

    [Fact]
    public void No_child_comes_with_what_only_grown_ups_can_put_on()
    {
        using var place = new TestPlace(1);
        var model = SceneModel.Instance;
        // Goes from each drawer to the people in it and on to what they have on them, and keeps
        // the leg items that belong to a child. Both lookups take for granted that an itemId has a
        // row; a null there would end the test with an exception and not with a list.
        Assert.Empty(
            from person in model.storageBoxConfig.Values.SelectMany(drawer => drawer)
            where model.GetItemData(person.itemId)!.type == ItemTypeConst.CHILD
            from thing in person.childs
            where model.GetItemData(thing.itemId)!.scriptType == ItemScriptTypeConst.LEG_ITEM_A
            select thing.itemId);
    }

    /// <summary>
    /// Here the thing is dropped on the middle of the collider of the holder's "Platform", not on
    /// the middle of the holder itself, and has to survive a change of place as well.
    /// </summary>
    [Theory]
    [InlineData("musichouserecordcoral", "musichousegramophone")]
    [InlineData("cinematinmoon", "cinemaprojector")]
    [InlineData("postofficeletterheart", "postofficegardenbox")]
    [InlineData("carrot", "pan")]
    public void It_takes_what_it_is_for_and_keeps_it(string id, string holder)
    {
        using var place = new TestPlace();
        var area = place.Add(holder, x: 9).model!.Find("Platform")!.GetComponent<BoxCollider>()!.Bounds.Center;
        place.Drop(place.Add(id, x: 4), area.X, area.Y);
        place.Run(seconds: 1);
        // Going to another room is the test of keeping. The thing is looked up again by its id
        // afterwards, so what counts is what the scene holds then; if it was lost on the way,
        // reading parentItem throws.
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(holder, place.Scene.GetItemById(id)!.parentItem?.itemData.id);
    }

    /// <summary>A small hand aims at the nest, and not at the air above it, and with the middle of the egg.</summary>
    [Theory]
    [InlineData("dragonscaveegghearts", "dragonscavenest")]
    [InlineData("dragonscavecoin", "dragonscavegold")]
    [InlineData("museumeggspotted", "museumnest")]
    [InlineData("crayons", "postofficepacker")]
    [InlineData("cucumber", "sushibarmachine")]
    [InlineData("peach", "sushibardumplinghouse")]
    [InlineData("bearsdentulip", "bearsdenvase")]
    [InlineData("shellshopcup", "shellshopcrabcoral")]
    [InlineData("carrot", "cafesouppot")]
    [InlineData("egg", "cafeeggbath")]
    [InlineData("egg", "hotspringeggpool")]
    [InlineData("egg", "noodlehousehotpot")]
    [InlineData("carrot", "fishmarketfryer")]
    [InlineData("woolshopballwhite", "woolshoppotsky")]
    [InlineData("apple", "orchardtub")]
    [InlineData("rubberduck", "laundrybasket")]
    [InlineData("laundryshirt", "laundrybasketpink")]
    [InlineData("pear", "crate")]
    [InlineData("paintshopbrushsun", "artstudiobrushglass")]
    [InlineData("circusherring", "circusfishbucket")]
    [InlineData("bearsdentulip", "bearsdensock")]
    [InlineData("musichousecardtiger", "musichousecrate")]
    [InlineData("recyclingyardlidcherry", "recyclingyardplaterack")]
    [InlineData("biscuit", "platesun")]
    [InlineData("petshoprabbit", "petshopslipper")]
    [InlineData("artstudioclayrose", "artstudioclaytub")]
    [InlineData("theatrefairycrown", "theatrestandcrown")]
    [InlineData("magicshopemerald", "magicshopcushion")]
    [InlineData("strawberry", "sweetshopcone")]
    [InlineData("fountainreceiver", "fountaintelephone")]
    [InlineData("campsitemarshmallow", "campsitestick")]
    [InlineData("fountainpaperboat", "planetariumsea")]
    [InlineData("igloobouquet", "igloosuitor")]
    [InlineData("powerstationbatteryred", "powerstationtrayyellow")]
    [InlineData("musichousedisc", "musichouseladybird")]
    [InlineData("shopteddy", "paperbag")]
    [InlineData("henhouseeggwhite", "henhousepanleft")]
    [InlineData("rubberduck", "schoolscalesleft")]
    [InlineData("tomato", "supermarketbasket")]
    [InlineData("bun", "supermarketbag")]
    [InlineData("sweetshopbonbonlemon", "sweetshopbagmint")]
    [InlineData("shoes7", "shoeshopbag")]
    [InlineData("salmon", "sushibarboat")]
    [InlineData("egg", "duckpondnest")]
    [InlineData("mushroom", "witchshutcauldron")]
    [InlineData("farmanimalsponychestnut", "stablecoach")]
    public void What_is_let_go_in_the_middle_of_its_holder_is_in_it(string id, string holder) =>
        Assert.Equal(holder, WhoTakes(id, holder, Vector2.Zero)?.itemData.id);

    /// <summary>
    /// The last id is only a beginning, and needn't be that of the holder: the lion is let go on
    /// toyshopwrapper but has to end up in something whose id starts with toyshopparcel. If nobody
    /// takes the thing, the id is null and the test fails too.
    /// </summary>
    [Theory]
    [InlineData("football", "pelican", 0.7f, 0.3f, "pelican")]
    [InlineData("lion", "toyshopwrapper", 0, 0, "toyshopparcel")]
    public void Nothing_slips_off_a_beak_or_past_the_octopus_that_wraps_it(string id, string holder, float aside, float above, string into) =>
        Assert.StartsWith(into, WhoTakes(id, holder, new(aside, above))?.itemData.id);

    /// <summary>An egg that was taken out of its nest doesn't fly back into it.</summary>
    [Theory]
    [InlineData("museumegg", "museumnest", 0, -0.6f)]
    [InlineData("dragonscavecoin", "dragonscavegold", 0, -0.75f)]
    [InlineData("bearsdentulip", "bearsdenvase", 1.3f, -0.5f)]
    [InlineData("shellshoptrumpet", "shellshopcrabcoral", 1.3f, 0)]
    [InlineData("musichousecardtiger", "musichousecrate", 1.6f, 0.1f)]
    [InlineData("recyclingyardlidcherry", "recyclingyardplaterack", 1.9f, 0)]
    [InlineData("laboratorybabytortoise", "laboratoryoldtortoise", 2.2f, 0.2f)]
    [InlineData("teddy", "postofficeflowerpot", 0.8f, 0)]
    [InlineData("farmanimalsponychestnut", "stablecoach", 0, -0.5f)]
    [InlineData("rubberduck", "postofficecart", 0, -0.45f)]
    [InlineData("rubberduck", "igloosuitor", 0, -3.3f)]
    public void What_is_put_down_beside_its_holder_stays_there(string id, string holder, float aside, float above) =>
        Assert.Null(WhoTakes(id, holder, new(aside, above)));

    [Fact]
    public void Fruit_that_is_put_down_under_the_beak_of_a_shaker_stays_there()
    {
        using var place = new TestPlace();
        var (shaker, apple) = (place.Add("fruitshopshaker", x: 9, y: 1.5f), place.Add("apple", x: 4));
        // That is 0.6 units to the left of the shaker's middle and 0.4 below it. The test asks
        // whether the apple is still there, because a missing parent alone wouldn't tell an apple
        // that lies free from one that was used up.
        LetGoOver(place, shaker, apple, aside: new(-0.6f, -0.4f));
        Assert.True(apple.IsAlive());
    }

    /// <param name="aside">From the holder's middle to that of the thing, when it is let go.</param>
    static BaseItem? WhoTakes(string id, string holderId, Vector2 aside)
    {
        // The place is disposed of as soon as this returns, so callers should do no more with the
        // result than read its id or compare it with null.
        using var place = new TestPlace();
        var (holder, thing) = (place.Add(holderId, x: 9, y: 1.5f), place.Add(id, x: 4));
        LetGoOver(place, holder, thing, aside);
        return thing.parentItem;
    }

    /// <summary>Fingers take hold of a thing anywhere, but aim with its middle.</summary>
    static void LetGoOver(TestPlace place, BaseItem holder, BaseItem thing, Vector2 aside = default)
    {
        // The goal is the holder's middle plus the offset, so the default of zero means the very
        // middle.
        var goal = ItemTouchPoint.MiddleOf(holder) + aside;
        place.Hold(thing, goal.X, goal.Y);
        // The middle of the thing is measured only now that it is held, since holding has moved
        // it. If the goal is at a height of 2 and the middle hangs at 2.3, the finger goes to 2 *
        // 2 - 2.3 = 1.7; the thing follows by the same 0.3 and its middle meets the goal. Measured
        // before Hold, the correction would be wrong.
        place.Move(2 * goal - ItemTouchPoint.MiddleOf(thing));
        // Half a second passes while the thing is still held at the goal, and a whole one after it
        // is let go. Callers look at the parent only after both.
        place.Run(seconds: 0.5f);
        place.Release();
        place.Run(seconds: 1f);
    }

    /// <summary>
    /// The order of the first two ids is the order in which they are put into the dish: the egg
    /// lies in bowlbear before bakeryflour comes, and dough has to be what is found there.
    /// </summary>
    [Theory]
    [InlineData("egg", "bakeryflour", "bowlbear", "dough")]
    [InlineData("bakeryflour", "bakerymilk", "tray", "doughbun")]
    [InlineData("milk", "banana", "bowl", "bananamilk")]
    [InlineData("bun", "blueberries", "platedots", "bakerymuffin")]
    [InlineData("riceball", "salmon", "sushibarbento", "stackfood270")]
    [InlineData("buildingsitesand", "buildingsitemilk", "buildingsitebucket", "buildingsitedough")]
    public void What_goes_together_also_does_in_a_dish(string first, string second, string dishId, string together)
    {
        using var place = new TestPlace();
        var dish = place.Add(dishId, x: 9, y: 1.5f);
        foreach (var id in new[] { first, second })
            LetGoOver(place, dish, place.Add(id, x: 4));
        // Looks for the product by its id, not for the two things that went in. If they didn't
        // combine, the lookup gives null, which isn't the dish, so the test fails without an
        // exception.
        Assert.Equal(dish, place.Scene.GetItemById(together)?.parentItem);
    }

    /// <summary>And not onto the far edge of the lawn behind it.</summary>
    [Theory]
    [InlineData(350, "laundrybasket")]
    [InlineData(1130, "laundrybasketpink")]
    public void Laundry_that_is_let_go_high_above_a_basket_falls_into_it(float x, string basket)
    {
        // Take counts in pixels of the drawing from its top left, so a smaller y is higher up. Add
        // and Drop count in units, with y growing upwards.
        using var place = new TestPlace(1104);
        Assert.Equal(basket, place.Take("laundryteddymuddy", x, 690).parentItem?.itemData.id);
    }

    /// <summary>The seller doesn't eat what lies on the counter, and the pool pulls in nobody from its edge.</summary>
    [Theory]
    [InlineData(2, "bakerymuffin", 5240, 710, "bakerycounter")]
    [InlineData(9, "petshoptindog", 1150, 690, "petshopcounter")]
    [InlineData(13, "supermarketchocolate", 3750, 690, "supermarketcheckout")]
    [InlineData(9, "milk", 1150, 700, "petshopcounter")]
    [InlineData(9, "petshoplettuce", 1110, 695, "petshopcounter")]
    [InlineData(45, "hotspringmonkeychild", 2770, 935, null)]
    [InlineData(52, "waterfallgirl", 1138, 910, null)]
    public void Nobody_takes_what_is_only_put_before_them(int mapId, string id, float x, float y, string? on)
    {
        using var place = new TestPlace(mapId);
        var thing = place.Take(id, x, y);
        // Both are compared at once: where no parent is expected, a thing that was eaten would
        // otherwise pass for one that lies free.
        Assert.Equal((true, on), (thing.IsAlive(), thing.parentItem?.itemData.id));
    }

    [Fact]
    public void A_seller_is_fed_over_the_counter()
    {
        using var place = new TestPlace(9);
        var (seller, biscuit) = (place.Scene.GetItemById("character91")!, place.Add("petshopbiscuit", x: 8));
        // The biscuit goes straight to the mouth. Things put on this seller's counter have to stay
        // alive, as the rows for petshopcounter above demand, so the two tests hold the border
        // between feeding and putting down from both sides.
        place.Give(biscuit, ItemTouchPoint.SlotOf(seller, ItemComponentTrigger.Type.Mouth)!.Node);
        Assert.False(biscuit.IsAlive());
    }

    /// <summary>What counts is where the hand will lift it to.</summary>
    [Theory]
    [InlineData(17, 5, 2.6f, "policeconstable")]
    [InlineData(10, 31.5f, 2.9f, "fruitshopcounter")]
    public void A_hand_takes_what_is_seen_there_and_not_behind_a_till(int mapId, float x, float y, string taker)
    {
        using var place = new TestPlace(mapId);
        // The camera is brought to the spot and given a second before the duck appears, so that
        // the drop happens within the view. The duck starts 2 units to the right of where it is
        // let go.
        CameraManager.Instance.SetPositionX(x);
        place.Run(seconds: 1);
        var duck = place.Add("rubberduck", x: x + 2);
        place.Drop(duck, x, y);
        Assert.Equal(taker, duck.parentItem?.itemData.id);
    }

    [Theory]
    [InlineData(11, "postofficechild")]
    [InlineData(13, "supermarketcashier")]
    [InlineData(16, "cinemapopper")]
    public void Customers_stand_before_the_counter_and_not_on_it_before_the_seller(int mapId, string id)
    {
        using var place = new TestPlace(mapId);
        var (seller, customer) = (place.Scene.GetItemById(id)!, place.Add("character7", x: 1));
        // Has to be measured before the customer is dropped, as it is the measure for the end: of
        // a reach of 2, more than 1 must still be seen.
        var seen = Sight.ReachOf(seller);
        CameraManager.Instance.SetPositionX(seller.GetPosition().X);
        place.Drop(customer, seller.GetPosition().X, seller.GetPosition().Y + 0.5f);
        place.Run(seconds: 1);
        Assert.True(Sight.ReachOf(seller) > seen / 2);
    }

    [Theory]
    [InlineData("icerinkskate", ItemComponentTrigger.Type.LeftLeg)]
    [InlineData("bowlingshoe", ItemComponentTrigger.Type.RightLeg)]
    [InlineData("childclothing1045", ItemComponentTrigger.Type.Body)]
    [InlineData("busstationpillow", ItemComponentTrigger.Type.Body)]
    public void What_hangs_there_for_children_fits_them(string id, ItemComponentTrigger.Type part)
    {
        using var place = new TestPlace();
        var (child, thing) = (place.Add("character23", x: 9), place.Add(id, x: 4));
        // The slot is looked for on the child itself by its type. If the child has none of that
        // type, reading Node throws before anything is given.
        place.Give(thing, child.Node.GetComponentsInTree<ItemComponentTrigger>().Find(slot => slot.type == part)!.Node);
        Assert.Same(child, thing.parentItem);
    }

    [Theory]
    [InlineData("petshopcollarred")]
    [InlineData("petshoplead")]
    public void A_collar_goes_round_a_pets_neck(string id)
    {
        using var place = new TestPlace();
        var (pet, collar) = (place.Add("petshoppuppy", x: 9), place.Add(id, x: 4));
        place.Give(collar, pet.model!.Find("Head")!);
        Assert.Equal(pet, collar.parentItem);
        // The collar is given to the head but mustn't stay up there: its picture has to hang
        // between the pet's own position and the middle of its box.
        Assert.InRange(collar.model!.Find("DragModel")!.Position.Y, pet.GetPosition().Y, pet.coll!.Bounds.Center.Y);
    }

    [Fact]
    public void Whoever_is_put_on_the_slide_at_home_slides_to_its_end()
    {
        using var place = new TestPlace(1);
        var boy = place.Take("character24", 520, 520);
        place.Run(seconds: 3);
        Assert.Equal("slide", boy.parentItem?.itemData.id);
        // Being on the slide isn't enough, as the boy would also be that at its top. After three
        // seconds he must be within 0.1 units of EndPoint sideways.
        Assert.Equal(place.Scene.GetItemById("slide")!.model!.Find("EndPoint")!.Position.X, boy.GetPosition().X, 0.1f);
    }
}
