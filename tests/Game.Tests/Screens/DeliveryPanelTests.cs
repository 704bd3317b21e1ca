/*
 * Orders goods at a flower and follows them through the packing to the bee that brings them. The
 * constructor enters a bare room, adds a flower and taps it, so each test begins with the panel
 * open, and the next tap on that flower closes it. Order taps a list, its goods and the confirm
 * button. The tests then run the stage for Packing, after which the bee holds the packed order,
 * and for Flight, after which it has arrived.
 */
namespace Brambletown.Game.Tests;

/// <summary>Goods are ordered in the panel of the flower, packed above the view, and brought by a bee.</summary>
public sealed class DeliveryPanelTests : OpenGame
{
    /// <summary>Until the order is packed, and until the bee has come from the farthest point.</summary>
    const float Packing = 5.1f, Flight = 15;

    readonly BaseItem flower;

    public DeliveryPanelTests() : base(hasBareRoom: true)
    {
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        flower = AddFlower(x: 6);
        TapFlower(flower);
    }

    static Scene Place => Scene.Instance;

    /// <summary>
    /// Gives one bee at most; where two may be under way, count them by script type.
    /// </summary>
    static DeliveryAircraftItem? Bee => (DeliveryAircraftItem?)Place.GetItemById("postofficebee");

    /// <summary>
    /// Looked up anew at each use, because a change of scene takes the panel away and this is null
    /// afterwards.
    /// </summary>
    static Node? Panel => Node.FindAnywhere("DeliveryView");

    BaseItem AddFlower(float x)
    {
        // CreateItem needs the flower's model, so model and effects are asked for first and get a
        // second to arrive.
        Place.AddModelLoader("postofficeflower");
        Place.LoadAllModel();
        Place.LoadEffects();
        Stage.Run(seconds: 1f);
        return Place.CreateItem("postofficeflower", x, 1)!;
    }

    void TapFlower(BaseItem flower)
    {
        Stage.Tap(flower.model!);
        Stage.Run(seconds: 1f);
    }

    void Press(string button, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            // Only buttons in view count, so a good can be pressed only while its list is open;
            // otherwise First throws.
            Stage.Tap(Panel!.Find("Content")!.GetTree().First(node => node.Name == button && node.IsShown));
            Stage.Run(seconds: 0.3f);
        }
    }

    /// <summary>
    /// All goods must be in the one list that is named. A count is a number of taps, so
    /// ("strawberry", 3) taps the strawberry three times.
    /// </summary>
    void Order(string list, params (string Good, int Count)[] goods)
    {
        Press(list);
        foreach (var (good, count) in goods) Press(good, count);
        Press("BtnConfirm");
    }

    [Fact]
    public void A_good_is_counted_up_to_three_and_only_then_can_it_be_ordered()
    {
        Press("A1");
        var (confirm, count) = (Panel!.Find("Content/BtnConfirm")!.GetComponent<Image>()!, Panel.Find("Content/OrderPanel/Viewport/Content/strawberry/Num")!);
        Assert.False(confirm.TakesTouches);
        // The count goes round: three taps lead to 3, and a fourth leads back to none, where the
        // number is hidden and the confirm button takes no touches.
        Press("strawberry", times: 3);
        Assert.Equal((true, "3"), (confirm.TakesTouches && count.IsShown, count.Find("Text")!.GetComponent<Label>()!.Text));
        Press("strawberry");
        Assert.False(confirm.TakesTouches || count.IsShown);
        Press("strawberry");
        // Going back to the lists must forget the one strawberry that was just counted.
        Press("BtnBack");
        Press("A1");
        Assert.False(confirm.TakesTouches || count.IsShown);
    }

    [Fact]
    public void All_that_can_be_ordered_has_its_picture()
    {
        var icons = Panel!.Find("Content/Icons")!.GetComponent<SpriteAssets>()!;
        var goods = SceneModel.Instance.deliveryConfig.SelectMany(tab => tab.Value).ToList();
        // Distinct keeps the order in which values first appear, so this checks that there are
        // four tabs and that they come in order.
        Assert.Equal([1, 2, 3, 4], goods.Select(row => row.tabId).Distinct());
        Assert.DoesNotContain(goods, row => icons.GetSprite(row.itemId) == null);
    }

    [Theory]
    [InlineData("A1", "strawberry", "deliverypackingbox1")]
    [InlineData("A2", "teddy", "deliverypackingbox2")]
    public void The_largest_good_chooses_the_crate(string list, string good, string crate)
    {
        Order(list, (good, 3));
        // About halfway through the packing the bee holds two things. At the end it holds the
        // crate alone, with all three goods inside.
        Stage.Run(seconds: 2.6f);
        Assert.Equal(2, Bee!.childItems.Count);
        Stage.Run(seconds: Packing - 2.6f);
        var box = Assert.Single(Bee.childItems);
        Assert.Equal(crate, box.itemData.id);
        Assert.Equal([good, good, good], box.childItems.Select(item => item.itemData.id));
        Stage.Run(seconds: Flight);
        // In view, above whoever plays.
        Assert.InRange(Bee.GetPosition().Y, 7, 7.3f);
        Assert.InRange(MathF.Abs(Bee.GetPosition().X - CameraManager.Instance.GetPosition().X), 0, 0.7f);
    }

    /// <summary>Else a town in which somebody likes the bee would be full of drums for good.</summary>
    [Fact]
    public void A_bin_takes_what_was_ordered_and_not_the_drum_that_the_town_has()
    {
        Order("A2", ("drum", 1));
        Stage.Run(seconds: Packing);
        var ordered = Place.GetItemById("drum")!;
        // Both drums share the same item data, so the answer has to come from how each got here:
        // one was ordered, the other made directly.
        Assert.Equal((true, false), (ordered.CanDestory(), Place.CreateItem("drum", 3, 1)!.CanDestory()));
    }

    /// <summary>What comes on a plate counts as well: it can be taken off. What lies elsewhere by now doesn't.</summary>
    [Fact]
    public void Where_as_much_lies_as_the_flower_may_have_sent_one_thing_still_comes()
    {
        var amount = flower.itemData.createAmount;
        // Lowers the limit so that a few goods reach it. The item data outlives this flower, so
        // the old value is put back even when an assert fails.
        flower.itemData.createAmount = 4;
        try
        {
            Order("A1", ("platesun", 1), ("strawberry", 3), ("banana", 1));
            Stage.Run(seconds: Packing);
            // The croissant on its plate and the three strawberries come, and the banana, which
            // was ordered last, is left out because the limit is reached.
            Assert.Equal((1, 3, 0), Fruit());
            OrderBoth();
            // The flower is still at its limit, so just the first good of the new order comes, the
            // banana. By now two orders have been cut short, and the error sound has been heard
            // twice.
            Assert.Equal((1, 3, 1), Fruit());
            Assert.Equal(2, Stage.TimesHeard("sound_error"));
            // As if somebody had taken them home: the flower still knows them.
            foreach (var id in (string[])["strawberry", "croissant"])
                Place.GetItemsById(id).ForEach(static taken => Place.RemoveItem(taken, removeRelationship: false));
            OrderBoth();
            // The things taken away no longer count, so both goods come: one strawberry, and a
            // second banana beside the one that was there.
            Assert.Equal((0, 1, 2), Fruit());
        }
        finally { flower.itemData.createAmount = amount; }

        void OrderBoth()
        {
            // The list is still open from the first order, so no list button is pressed here.
            foreach (var button in (string[])["banana", "strawberry", "BtnConfirm"]) Press(button);
            Stage.Run(seconds: Packing);
        }

        static (int, int, int) Fruit() => (Place.GetItemsById("croissant").Count, Place.GetItemsById("strawberry").Count, Place.GetItemsById("banana").Count);
    }

    /// <summary>Closed while it packs, the panel still does its work; the next order has a bee of its own.</summary>
    [Fact]
    public void What_comes_on_a_plate_arrives_on_it_though_the_panel_is_closed()
    {
        Order("A1", ("platesun", 1));
        Press("BtnClose");
        Stage.Run(seconds: 1f);
        Assert.True(Shows("StorageBox"));
        // The drawer is back at once, but the panel has to stay until the packing is over, as the
        // packing depends on it.
        Assert.True(Panel!.IsShown);
        Stage.Run(seconds: Packing);
        Assert.False(Panel.IsShown);
        var plate = Place.GetItemById("platesun")!;
        Assert.Equal("croissant", Assert.Single(plate.childItems).itemData.id);
        // The plate lies in the crate and the crate hangs on the bee, hence the parent of the
        // parent.
        Assert.Equal(Bee, plate.parentItem!.parentItem);

        // The flower doesn't know that the panel has gone.
        TapFlower(flower);
        // The flower uses up this tap on a panel that it still takes for open, so it needs a
        // second one to open it.
        Assert.False(Panel.IsShown);
        TapFlower(flower);
        Assert.False(Shows("StorageBox"));
        Press("banana");
        Press("BtnConfirm");
        Stage.Run(seconds: Packing);
        Assert.Equal(2, Place.GetItemsByScriptType(ItemScriptTypeConst.DELIVERY_AIRCRAFT).Count);
    }

    /// <summary>Wide goods don't stick out of the crate, and none hides another one, in it or on the floor.</summary>
    [Fact]
    public void Goods_lie_side_by_side_in_the_crate_and_where_they_fall()
    {
        Order("A1", ("strawberry", 3), ("watermelon", 1), ("cake", 1));
        Stage.Run(seconds: Packing);
        var crate = Bee!.childItems[0];
        BaseItem[] goods = [.. crate.childItems];
        Assert.Equal(5, goods.Length);
        // A good whose middle is d away from the crate's middle reaches d plus half its own width,
        // so d may be at most half the difference of the widths. In a crate 4 wide, a good 1 wide
        // may lie up to 1.5 to either side.
        Assert.All(goods, item => Assert.InRange(MathF.Abs(item.GetPosition().X - crate.GetPosition().X), 0, (crate.GetWidth() - item.GetWidth()) / 2 + 0.01f));
        var places = goods.Select(item => item.GetPosition().X - crate.GetPosition().X).Order().ToList();
        // Pairs each place with its right-hand neighbour, so five goods give four gaps, and none
        // may be 0.05 or less.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.05f));
        Stage.Run(seconds: Flight);
        // A tap on the front opens the crate. It is gone two seconds later and the goods have
        // fallen out.
        Stage.Tap(crate.model!.Find("Front")!);
        Stage.Run(seconds: 2f);
        Assert.False(crate.IsAlive());
        Assert.All(goods, static item => Assert.True(Sight.ReachOf(item) >= 0.2f, item.itemData.id));
    }

    [Fact]
    public void Without_a_crate_the_bee_brings_the_goods_as_they_are()
    {
        var crate = SceneModel.Instance.GetItemData(DeliveryView.SMALL_PACKING_BOX)!;
        var model = crate.model;
        // With a model that doesn't exist no crate can be made, so the goods hang on the bee
        // themselves. The real model is put back before the asserts, so a failing one can't leave
        // the item data changed.
        crate.model = "none";
        Order("A1", ("strawberry", 2));
        Stage.Run(seconds: Packing);
        crate.model = model;
        Assert.Equal(["strawberry", "strawberry"], Bee!.childItems.Select(item => item.itemData.id));
        Stage.Run(seconds: Flight);
        Assert.InRange(Bee.GetPosition().Y, 7, 7.3f);
    }

    /// <summary>A small hand taps twice before the panel is there.</summary>
    [Fact]
    public void Two_quick_taps_leave_everything_as_it_was()
    {
        // The constructor left the panel open. This tap closes it, so that the two quick ones
        // start from a closed panel.
        TapFlower(flower);
        Clr.OCDeliveryView(false);
        Stage.Tap(flower.model!);
        Stage.Tap(flower.model!);
        Stage.Run(seconds: 1.5f);
        Assert.Equal(DeliveryMachineAItem.State.Default, ((DeliveryMachineAItem)flower).state);
        // Holds when there is no panel as well as when there is one that isn't shown.
        Assert.True(Panel is not { IsShown: true });
        Assert.True(Shows("StorageBox"));
    }

    [Fact]
    public void Only_its_own_flower_closes_it()
    {
        var other = AddFlower(x: 3);
        // Two taps try both an opening and a closing tap of the other flower; neither may close a
        // panel that belongs to the first.
        TapFlower(other);
        TapFlower(other);
        Assert.True(Panel!.IsShown);
        TapFlower(flower);
        Assert.False(Panel.IsShown);
        Assert.True(Shows("StorageBox"));
    }

    [Fact]
    public void Whoever_leaves_during_the_packing_finds_the_goods_on_the_floor()
    {
        Order("A1", ("strawberry", 2));
        // Less than the 5.1 seconds of Packing, so the order is still unfinished when the place is
        // left.
        Stage.Run(seconds: 4.2f);
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        Assert.Null(Panel);
        Assert.Null(Bee);
        // Somebody in the drawer holds a carrot.
        var goods = Place.GetItemsByScriptType(ItemScriptTypeConst.FOOD).FindAll(food => food.itemData.id == "strawberry");
        Assert.Equal(2, goods.Count);
        Assert.All(goods, item => Assert.InRange(item.GetPosition().Y, 0, 2.1f));
        // The two must not lie on the same spot, where one would hide the other.
        Assert.True(MathF.Abs(goods[0].GetPosition().X - goods[1].GetPosition().X) > 0.1f);
    }
}
