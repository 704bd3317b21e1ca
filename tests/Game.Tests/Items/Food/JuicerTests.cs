/*
 * Checks the fruit presses, the jugs that work on a stand, and the drink machines. Feed drops a
 * fruit in, the machine shakes it, the fruit vanishes and the juice runs out into a cup at the
 * outlet. Juicer sets a machine up ready for use, with a stand where it needs one. PutOn lets half
 * a second pass, which has to be counted into the waits that follow.
 */
using Stage = Brambletown.Game.FruitPressItem.AnimStage;

namespace Brambletown.Game.Tests;

public class JuicerTests : Meal
{
    /// <summary>
    /// The stand of a jug has the jug's id with "base" added, which Juicer relies on.
    /// </summary>
    const string Elephant = "fruitshopelephant", Blender = "fruitshopblender", Frog = "fruitshopfrogjug", Motor = "sound_fruitshop_blender";

    static Vector2 OutletOf(BaseItem machine) => machine.model!.Find("WaterOutlet")!.Position.XY;

    static Color DrinkIn(CupItem cup) => cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color;

    /// <summary>
    /// Adds up the differences of the three channels, so 0.02 in each makes 0.06 and already fails.
    /// Alpha isn't compared.
    /// </summary>
    static void AssertNear(Color expected, Color actual) =>
        Assert.InRange(MathF.Abs(expected.R - actual.R) + MathF.Abs(expected.G - actual.G) + MathF.Abs(expected.B - actual.B), 0, 0.05f);

    CupItem EmptyCup(float x, float y = 1)
    {
        var cup = place.Add<CupItem>("glassjuice", x, y);
        // Emptied explicitly, so that whatever is in it later was poured during the test.
        cup.SetFillAmount(0);
        return cup;
    }

    void PutOn(BaseItem item, BaseItem holder, float up)
    {
        // The height is counted from the holder's position, so a holder has to be where it belongs
        // before something is put on it.
        place.Drop(item, holder.GetPosition().X, holder.GetPosition().Y + up);
        place.Run(seconds: 0.5f);
    }

    FruitPressItem Juicer(string id)
    {
        var juicer = place.Add<FruitPressItem>(id, x: 6);
        // The elephant works without a stand. The jugs are carried from x 6 to a stand at x 9, so
        // their outlet should be read after this method.
        if (id == Elephant) return juicer;
        var stand = place.Add(id + "base", x: 9);
        PutOn(juicer, stand, up: 1.2f);
        // Stops a test here if the jug has missed its stand, since it would then not shake at all.
        Assert.Same(stand, juicer.parentItem);
        return juicer;
    }

    BaseItem Feed(BaseItem juicer, string id = "kiwi")
    {
        var food = place.Add(id, x: 2);
        PutOn(food, juicer, up: 2.1f);
        return food;
    }

    [Theory]
    [InlineData(Elephant, 2), InlineData(Blender, 3), InlineData(Frog, 3)]
    public void A_fruit_is_shaken_and_then_poured_into_the_cup(string id, float shakeTime)
    {
        var juicer = Juicer(id);
        // On a stand it is the stand's model that shakes, otherwise the machine's own. The resting
        // place is noted before feeding, because the shaking begins within Feed.
        var shaken = (juicer.parentItem ?? juicer).model!;
        var rest = shaken.LocalPosition;
        var cup = EmptyCup(OutletOf(juicer).X);
        var kiwi = Feed(juicer);
        // During the shake the fruit is still in the room but its collider is off.
        Assert.Equal((Stage.Shake, Motor, false), (juicer.animStage, Hums(juicer), kiwi.coll!.Enabled));
        Assert.NotEqual(rest, shaken.LocalPosition);
        Assert.False(juicer.CanPlaceItem(place.Add("orange", x: 2)));

        // With the half second from Feed, a shake of 3 seconds is looked at after 2.5, when the
        // kiwi must be there, and after 3.5, when it must be gone.
        place.Run(seconds: shakeTime - 1);
        Assert.NotNull(Find("kiwi"));
        place.Run(seconds: 1);
        Assert.Null(Find("kiwi"));
        Assert.Equal((Stage.Outflow, AudioConst.WATER_2, true, rest), (juicer.animStage, Hums(juicer), Shows(juicer, "Water"), shaken.LocalPosition));

        // Six seconds cover the whole outflow, after which the cup is exactly full and the machine
        // at rest.
        place.Run(seconds: 6);
        Assert.Equal((Stage.Static, null, false, 1), (juicer.animStage, Hums(juicer), Shows(juicer, "Water"), cup.fillAmount));
        AssertNear(kiwi.itemData.bodyColor, DrinkIn(cup));
    }

    [Theory]
    [InlineData(Elephant), InlineData(Blender), InlineData(Frog)]
    public void A_fruit_that_was_saved_inside_is_juiced_after_loading(string id)
    {
        var juicer = Juicer(id);
        Feed(juicer);
        juicer = Reload(juicer);
        // Long enough for a full shake of three seconds after loading, and short enough to catch
        // the elephant, which shakes for two, still pouring.
        place.Run(seconds: 3.2f);
        Assert.Null(Find("kiwi"));
        Assert.Equal(Stage.Outflow, juicer.animStage);
    }

    /// <summary>
    /// The sausage tells the two kinds apart: the press refuses it and the blender accepts it. The
    /// mug isn't food, so the blender refuses it too.
    /// </summary>
    [Theory]
    [InlineData(Elephant, "sausage", false), InlineData(Blender, "sausage", true), InlineData(Blender, "mugcat", false)]
    public void A_press_takes_what_it_lists_and_a_jug_what_can_be_eaten(string id, string thing, bool isTaken) =>
        Assert.Equal(isTaken, Juicer(id).CanPlaceItem(place.Add(thing, x: 2)));

    [Theory]
    [InlineData(Blender, 0), InlineData(Frog, 0), InlineData(Frog, 3.5f)]
    public void A_jug_that_is_lifted_stops_and_frees_its_fruit(string id, float after)
    {
        var jug = Juicer(id);
        // Taken before the lift, because the jug loses its parent when it is carried off.
        var stand = jug.parentItem!.model!;
        var rest = stand.LocalPosition;
        Feed(jug);
        // With 0 the jug is lifted in mid-shake. With 3.5, and the half second from Feed, it is
        // lifted while it pours and the fruit is already used up.
        place.Run(seconds: after);
        place.Hold(jug, 13, 5);
        place.Run(seconds: 4);
        Assert.Equal((Stage.Static, null, false, rest), (jug.animStage, Hums(jug), Shows(jug, "Water"), stand.LocalPosition));
        // A fruit freed in mid-shake must have its collider back; after the shake there is no
        // fruit, so the expected value is null.
        Assert.Equal(after == 0 ? true : null, Find("kiwi")?.coll!.Enabled);
    }

    [Fact]
    public void A_jug_without_a_base_leaves_the_fruit_whole_until_it_gets_one()
    {
        var jug = place.Add<JuicerCItem>(Blender, x: 6);
        // The fruit is held but stays untouched, with its collider on, for longer than a shake
        // would take.
        var kiwi = Feed(jug);
        place.Run(seconds: 4);
        Assert.Equal((jug, true, null), (kiwi.parentItem, kiwi.coll!.Enabled, Hums(jug)));
        // The stand starts the shake with the fruit that already lies inside.
        PutOn(jug, place.Add(Blender + "base", x: 9), up: 1.2f);
        Assert.Equal((Stage.Shake, Motor), (jug.animStage, Hums(jug)));
    }

    [Fact]
    public void The_blender_keeps_its_juice_for_a_cup_that_is_held_to_it()
    {
        var jug = Juicer(Blender);
        var green = Feed(jug).itemData.bodyColor;
        // Ten seconds are enough to shake and pour, but no cup is there. The juice must still be
        // in the jug, also after the save.
        place.Run(seconds: 10);
        jug = Reload(jug);
        var cup = EmptyCup(x: 3);
        // Hot is set to show that pouring changes the colour of the drink but not its water type.
        cup.SetWaterType(CupItem.WaterType.Hot);
        HoldAt(cup, OutletOf(jug));
        place.Run(seconds: 2.2f);
        Assert.True(Shows(jug, "Water") && cup.isFull());
        Assert.Equal(CupItem.WaterType.Hot, cup.waterType);
        AssertNear(green, DrinkIn(cup));
        MoveTo(new(3, 4));
        Assert.False(Shows(jug, "Water"));
    }

    [Fact]
    public void The_frog_fills_and_drains_and_is_open_only_while_it_pours()
    {
        var jug = (JuicerDItem)Juicer(Frog);
        Feed(jug);
        var cup = EmptyCup(x: 3);
        // Held to the frog while it still shakes, the cup must stay empty although the jug's own
        // level is already rising.
        HoldAt(cup, OutletOf(jug));
        Assert.Equal(0, cup.fillAmount);
        Assert.InRange(jug.fillAmount, 0.1f, 0.9f);
        while (jug.animStage == Stage.Shake) place.Run(1);

        // It is poured into, and fills itself as well.
        place.Run(seconds: 1.1f);
        Assert.True(cup.isFull());
        // Juice draining evenly over six seconds would leave 1 - 1.1 / 6 = 0.817 after 1.1
        // seconds. After 6.3 seconds in all it must be empty, with the outlet shut and the cup at
        // rest.
        Assert.Equal(0.82f, jug.fillAmount, 0.02f);
        place.Run(seconds: 5.2f);
        Assert.Equal((0, false, CupItem.State.Static), (jug.fillAmount, Shows(jug, "Water"), cup.state));
    }

    [Fact]
    public void The_plain_juicer_leaves_the_food_to_its_caller_and_fills_one_cup_after_the_other()
    {
        // Gives the elephant's id the plain class; this has to come before Add.
        place.Scene.SetBehaviour<JuicerItem>(Elephant);
        var juicer = place.Add<JuicerItem>(Elephant, x: 6);
        // Both cups stand at the outlet at once, and still one alone has juice after three
        // seconds.
        CupItem[] cups = [EmptyCup(OutletOf(juicer).X), EmptyCup(OutletOf(juicer).X, y: 1.1f)];
        juicer.MakeJuice(place.Add<FoodItem>("kiwi", x: 2));
        place.Run(seconds: 3);
        Assert.Single(cups, cup => cup.fillAmount > 0);
        place.Run(seconds: 3.2f);
        Assert.All(cups, cup => Assert.True(cup.isFull()));
        // MakeJuice was called directly, so the kiwi was never put in and must be left in the
        // room, able to be touched.
        Assert.True(Find("kiwi")!.coll!.Enabled);
    }

    [Theory]
    [InlineData("fruitshoporangemachine"), InlineData("cafecoffeemachine")]
    public void A_tap_makes_a_drink_and_a_second_one_is_refused(string id)
    {
        var machine = place.Add<DrinkMachineItem>(id, x: 6);
        var cup = EmptyCup(x: 3);
        PutOn(cup, machine, up: 0.7f);
        Assert.Same(machine, cup.parentItem);
        place.Tap(machine);
        Assert.Equal(AudioConst.GIFT_EGG_MACHINE_1, Hums(machine));
        // The second tap falls into the preparation: it gives the error sound, while the button
        // has been heard once and nothing has run out yet.
        place.Run(seconds: 1.5f);
        place.Tap(machine);
        Assert.Equal((1, 1, 0), (place.TimesHeard(AudioConst.BTN_1), place.TimesHeard(AudioConst.ERROR), cup.fillAmount));
        Assert.NotEqual(0, machine.model!.LocalRotation);

        // After 2.8 seconds in all the rocking is over, the model is upright again and the drink
        // runs.
        place.Run(seconds: 1.3f);
        Assert.Equal((true, AudioConst.WATER_2, 0), (Shows(machine, "Water"), Hums(machine), machine.model.LocalRotation));
        place.Run(seconds: 6);
        Assert.Equal((true, null, 1), (machine.CanUse(), Hums(machine), cup.fillAmount));
        AssertNear(machine.itemData.bodyColor, DrinkIn(cup));
    }

    [Fact]
    public void The_milk_is_shut_until_the_coffee_has_run_even_if_it_is_carried_off()
    {
        var machine = place.Add("cafecoffeemachine", x: 6);
        var milk = place.Add("cafecoffeemilk", x: 3);
        // Beside the machine, near enough for the tap to shut the milk's outlet.
        place.Drop(milk, 7.55f, 2);
        place.Run(seconds: 1);
        place.Tap(machine);
        // Carried off while the coffee is being made, the milk must still be opened later: shut
        // after 5 seconds, open after 9.
        place.Drop(milk, 12, 2);
        place.Run(seconds: 5);
        Assert.False(Shows(milk, "WaterOutlet"));
        place.Run(seconds: 4);
        Assert.True(Shows(milk, "WaterOutlet"));

        // The milk is now far from the machine, so another coffee has to leave its outlet alone.
        place.Tap(machine);
        Assert.True(Shows(milk, "WaterOutlet"));
    }
}
