/*
 * Bakes things in an oven and checks its light, smoke, sound and the time they burn. An oven burns
 * when it is shut with something in it that counts, so the tests fill it, work its door or call
 * ResetState, and then read isBurn. Dough stands in for the food and records what the oven tells
 * it: StartBurn once, and Burn with the time passed.
 */
namespace Brambletown.Game.Tests;

public sealed class OvenTests : ContainerPlay
{
    static int CountSmoke(BaseItem item) => item.Node.GetComponentsInTree<ParticleEmitter>().Count(emitter => emitter.IsLooping);

    Dough AddDough(BaseItem to, bool canBurn = true)
    {
        var id = canBurn ? "toybun" : "toycoin";
        // Behaviour and row are set by id before the item is made. The two kinds use different ids
        // so that one can burn beside the other that cannot.
        Row(id).canBurn = canBurn;
        Place.Scene.SetBehaviour<Dough>(id);
        return (Dough)PutInto(to, id);
    }

    [Fact]
    public void Shut_with_something_in_it_it_glows_smokes_sizzles_and_burns_until_it_is_open()
    {
        var oven = Place.Add<OvenItem>("stove", x: 6);
        Work(oven);
        var (dough, coin) = (AddDough(oven), AddDough(oven, canBurn: false));
        Assert.Equal((false, false), (oven.isBurn, Shows(oven, "Light")));
        Work(oven);
        Assert.Equal((true, 2, 1), (Shows(oven, "Light"), CountSmoke(oven), Place.TimesHeard("sound_grilling")));
        // Work lasts 2.1 seconds, but burning starts only when the door has shut, some 0.45 later,
        // which leaves about 1.65.
        Assert.Equal(DoorTime - 0.45f, dough.Burnt, 0.1f);
        Assert.Equal(0, coin.Burnt);
        // StartBurn goes to what is put in while the oven already burns, not to what was there
        // when it began.
        Assert.Equal((false, true), (dough.HasStarted, AddDough(oven).HasStarted));

        // The light goes out as the door starts to move; burning ends only when it has arrived.
        oven.ChangeState();
        Assert.Equal((false, true), (Shows(oven, "Light"), oven.isBurn));
        Place.Run(DoorTime);
        Assert.Equal((false, 0, null), (oven.isBurn, CountSmoke(oven), oven.audioPlayer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_holder_that_refills_counts_only_with_something_on_it(bool isFilled)
    {
        var oven = Place.Add<OvenItem>("stove", x: 6);
        Place.Scene.SetBehaviour<Dough>("plate");
        Row("plate").scriptType = ItemScriptTypeConst.ITEM_RESET;
        var holder = PutInto(oven, "plate");
        if (isFilled) PutInto(holder);
        oven.ResetState();
        Assert.Equal(isFilled, oven.isBurn);
    }

    [Fact]
    public void In_a_house_its_own_hob_is_no_food()
    {
        var oven = Place.Add<OvenItem>("stove", x: 6);
        // The plates are a child of the stove like food, but must not light it; the coin added
        // later does.
        PutInto(oven, "stoveplates");
        Reload();
        Assert.False(Get<OvenItem>("stove").isBurn);
        PutInto(Get<OvenItem>("stove"));
        Reload();
        Assert.True(Get<OvenItem>("stove").isBurn);
    }

    [Fact]
    public void What_lies_on_a_platform_item_makes_it_smoke_but_is_not_burnt_and_a_mute_one_is_not_heard()
    {
        (Row("stove").scriptParams, Row("stove").parmsKey, Row("stove").parmsVal) = ("stoveplates", ["mute"], ["1"]);
        var (oven, tray) = (Place.Add<OvenItem>("stove", x: 6), Place.Add("stoveplates", x: 6));
        // This node gives the tray a place for smoke of its own, hence its count of 1.
        _ = new Node("Efc", tray.model);
        var dough = AddDough(tray);
        oven.ResetState();
        Place.Run(1f);
        Assert.Equal((2, 1, 0f, 0), (CountSmoke(oven), CountSmoke(tray), dough.Burnt, Place.TimesHeard("sound_grilling")));
    }

    [Fact]
    public void What_has_a_chimney_of_its_own_does_not_smoke_along_with_it()
    {
        PutInto(Place.Add("stove", x: 6), "toyoven");
        Reload();
        Assert.Equal((2, 0), (CountSmoke(Get<BaseItem>("stove")), CountSmoke(Get<BaseItem>("toyoven"))));
    }

    sealed class Dough : BaseItem
    {
        public float Burnt { get; private set; }

        public bool HasStarted { get; private set; }

        public override void StartBurn() => HasStarted = true;

        public override void Burn(float time) => Burnt += time;
    }
}
