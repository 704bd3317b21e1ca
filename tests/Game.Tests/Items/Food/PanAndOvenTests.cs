/*
 * Exercises things that cook: pans, ovens, a chipper and a rice cooker. A test places a cooker,
 * usually at x 7, lets food fall onto it with Put, runs time and then reads the signs of cooking,
 * which are the hum, the smoke, the colour of the food or what the dough has become. Ovens with a
 * door must be opened first, by TapDoor or AddOpen. Reload gives back the cooker to go on with, so
 * the tests assign its result to their variable before they look again.
 */
namespace Brambletown.Game.Tests;

public class PanAndOvenTests : Meal
{
    const string Sizzling = AudioConst.GRILLING;

    /// <summary>Lets a new thing go just above the cooker's platform.</summary>
    BaseItem Put(string id, BaseItem cooker)
    {
        // The thing starts away from the cooker and is dropped 0.35 above the first child of
        // Platform, so it has to fall and be accepted like a thing let go by a finger. The half
        // second that runs here counts towards any cooking time.
        var item = place.Add(id, x: 1.5f);
        var line = cooker.model!.Find("Platform")!.Children[0].Position;
        place.Drop(item, line.X, line.Y + 0.35f);
        place.Run(seconds: 0.5f);
        return item;
    }

    /// <summary>
    /// At x 13 the food is well clear of a cooker at x 7, and the half second lets the cooker
    /// notice that it has gone.
    /// </summary>
    void TakeOff(BaseItem item)
    {
        place.Drop(item, 13, 1.5f);
        place.Run(seconds: 0.5f);
    }

    void TapDoor(BaseItem oven)
    {
        place.Tap(oven);
        place.Run(seconds: 0.5f);
    }

    /// <summary>
    /// One tap opens the door because these ovens start shut. Calling this for an oven that is
    /// already open would shut it.
    /// </summary>
    T AddOpen<T>(string id) where T : BaseItem
    {
        var oven = place.Add<T>(id, x: 7);
        TapDoor(oven);
        return oven;
    }

    /// <summary>
    /// Both conditions matter: an emitter that loops behind a shut door sits on a node that is not
    /// shown, so it does not count as smoke.
    /// </summary>
    static bool Smokes(BaseItem cooker) =>
        cooker.Node.GetComponentsInTree<ParticleEmitter>().Any(emitter => emitter.IsLooping && emitter.Node.IsShown);

    /// <summary>
    /// Any tint other than pure white counts as brown. The cast throws for a thing that is not a
    /// FoodItem.
    /// </summary>
    static bool IsBrown(BaseItem food) => ((FoodItem)food).bodyColor != Color.White;

    static string Clock(BaseItem oven) => TestPlace.ReadDigits(oven.model!.Find("Close/Num")!);

    [Fact]
    public void A_pizza_browns_on_its_peel()
    {
        var oven = place.Add("pizzeriaoven", x: 7);
        var peel = Put("pizzeriapeel", oven);
        var pizza = place.Add("pizzeriabase", x: 1.5f);
        // The pizza is attached to the peel and not to the oven, so the heat has to reach food
        // that is a child of the oven's child.
        peel.AttachItem(pizza, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Run(seconds: 2);
        Assert.Equal((oven, peel, true), (peel.parentItem, pizza.parentItem, IsBrown(pizza)));
    }

    [Fact]
    public void A_pan_for_food_browns_a_sausage_also_after_loading_and_ignores_a_toy()
    {
        var pan = place.Add<BurnItem>("pizzeriapan", x: 7);
        // The pan does accept the toy as its child; what the toy must not do is start the smoke.
        Assert.Same(pan, Put("blockred", pan).parentItem);
        Assert.False(Smokes(pan));

        var sausage = Put("sausage", pan);
        place.Run(seconds: 1);
        Assert.True(IsBrown(sausage));

        pan = Reload(pan);
        Assert.Equal((Sizzling, true), (Hums(pan), Smokes(pan)));
        TakeOff(Find("sausage")!);
        Assert.Equal((null, false), (Hums(pan), Smokes(pan)));
    }

    [Fact]
    public void A_pan_with_the_key_b_only_smokes()
    {
        var pan = place.Add<BurnItem>("pizzeriapan", x: 7);
        // The key is set before the reload so that the pan starts up with it. With "b" there is
        // smoke, but neither hum nor browning.
        pan.itemData.parmsKey = ["b"];
        pan = Reload(pan);
        var sausage = Put("sausage", pan);
        place.Run(seconds: 1);
        Assert.Equal((true, null, false), (Smokes(pan), Hums(pan), IsBrown(sausage)));
    }

    [Fact]
    public void A_holder_counts_only_while_it_is_filled()
    {
        var oven = place.Add<BurnItem>("pizzeriaoven", x: 7);
        var plate = Put("magicshopplate", oven);
        Assert.Equal((oven, false), (plate.parentItem, oven.IsHot));
        var sausage = Put("sausage", plate);
        Assert.Equal((plate, true), (sausage.parentItem, oven.IsHot));
        // Only the sausage goes; the plate stays in the oven, which must turn cold all the same.
        TakeOff(sausage);
        Assert.False(oven.IsHot);
    }

    [Fact]
    public void A_pan_goes_cold_in_the_drawer_and_stays_so_until_something_is_put_on_it()
    {
        var pan = place.Add<BurnItem>("pizzeriapan", x: 7);
        Put("sausage", pan);
        // The sausage is still on the pan when it is put away and reset. Coming back to the scene
        // must not heat the pan again for that old food; the mushroom that arrives later does.
        pan.SetLayer(GameConst.LAYER_STORAGE_BOX, TestPlace.BareRoom);
        pan.ResetState();
        Assert.Null(Hums(pan));

        pan.SetLayer(GameConst.LAYER_SCENE, TestPlace.BareRoom);
        place.Run(seconds: 1);
        Assert.False(pan.IsHot);
        Put("mushroom", pan);
        Assert.Equal(Sizzling, Hums(pan));
    }

    [Fact]
    public void The_chipper_turns_sticks_into_chips_and_browns_nothing()
    {
        var chipper = place.Add<FriedBoxItem>("pizzeriachipper", x: 7);
        var sausage = Put("sausage", chipper);
        Put("potatosticks", chipper);
        // With the half second inside Put, 1.5 seconds have passed since the sticks were let go
        // and there are no chips yet. After 0.7 more, at 2.2 seconds, they must be there.
        place.Run(seconds: 1);
        Assert.Null(Find("fries"));
        place.Run(seconds: 0.7f);
        Assert.Same(chipper, Find("fries")?.parentItem);
        Assert.Equal((1, false), (place.TimesHeard(AudioConst.EXPLODE), IsBrown(sausage)));
    }

    [Theory]
    [InlineData("bakeryoven", "bread"), InlineData("bakeryovenbun", "bun"), InlineData("bakeryovencroissant", "croissant")]
    public void Dough_is_baked_behind_the_shut_door_and_no_smoke_comes_through_it_after_loading(string id, string baked)
    {
        var oven = AddOpen<BurnBoxItem>(id);
        Put("dough", oven);
        Assert.True(Smokes(oven));
        // This shuts the door without running time, so that the oven is saved with the dough still
        // baking. After loading it must hum, but the smoke stays hidden until the door opens.
        oven.QuicklyTouch(null);

        oven = Reload(oven);
        Assert.Equal((Sizzling, false), (Hums(oven), Smokes(oven)));
        place.Run(seconds: 3.2f);
        Assert.Same(oven, Find(baked)?.parentItem);
        Assert.False(Find(baked)!.Node.IsShown);

        TapDoor(oven);
        Assert.True(Smokes(oven));
        TakeOff(Find(baked)!);
        Assert.Equal((0, null), (oven.childItems.Count, Hums(oven)));
    }

    [Fact]
    public void Dough_that_is_taken_out_early_stays_dough()
    {
        var dough = Put("dough", AddOpen<BurnBoxItem>("bakeryoven"));
        TakeOff(dough);
        Put("sausage", Find("bakeryoven")!);
        // Four seconds is longer than the 3.2 after which the test above finds its bread. The
        // sausage keeps food in the oven, so baking that went on without its dough would show up
        // here.
        place.Run(seconds: 4);
        Assert.Null(Find("bread"));
    }

    [Theory]
    [InlineData("bakeryoven"), InlineData("sushibarricecooker"), InlineData("cakeshopoven")]
    public void A_door_sounds_once_is_saved_and_lets_nothing_in_while_it_is_shut(string id)
    {
        var oven = place.Add<DoorCookerItem>(id, x: 7);
        var outside = Put("riceball", oven);
        Assert.Null(outside.parentItem);
        outside.RemoveSelf();

        TapDoor(oven);
        // The first of the two click sounds belongs to opening. The second must not have been
        // heard, as the door has not been shut yet.
        Assert.Equal([1, 0], oven.itemData.clickSound!.Select(place.TimesHeard));
        oven = Reload(oven);
        Assert.Same(oven, Put("riceball", oven).parentItem);
        // With its door open and a riceball inside, the rice cooker stays cold while the other two
        // are hot.
        Assert.Equal(oven is not RiceCookerItem, oven.IsHot);
    }

    [Fact]
    public void The_countdown_waits_while_the_door_is_open_begins_anew_and_survives_a_save()
    {
        var oven = AddOpen<BurnBoxCItem>("cakeshopoven");
        // Each QuicklyTouch flips the door: shut on an empty oven, where the clock stays at 0000,
        // then open for the bun, then shut again, which sets it to 30.
        oven.QuicklyTouch(null);
        Assert.Equal(("0000", false), (Clock(oven), Smokes(oven)));

        oven.QuicklyTouch(null);
        Put("doughbun", oven);
        oven.QuicklyTouch(null);
        Assert.Equal("0030", Clock(oven));
        place.Run(seconds: 2.5f);
        oven.QuicklyTouch(null);
        place.Run(seconds: 2);
        // 30 less 2.5 leaves 27.5, which is 27 as a whole number. The two seconds with the door
        // open must not be taken off.
        Assert.Equal((27, true), ((int)oven.timer, Smokes(oven)));

        oven.QuicklyTouch(null);
        place.Run(seconds: 12.4f);
        oven = Reload(oven);
        // Shutting the door starts again from 30, so 12.4 seconds leave 17.6 before the reload.
        // Had it gone on from 27.5, it would be at 15.1, below the range.
        Assert.InRange(oven.timer, 16.5f, 17);
        place.Run(seconds: 18);
        // Unlike the bakery ovens, this one shows its smoke with the door shut. It also goes on
        // smoking at 0000 and leaves the bun white.
        Assert.Equal(("0000", true, false), (Clock(oven), Smokes(oven), IsBrown(Find("doughbun")!)));
    }
}
