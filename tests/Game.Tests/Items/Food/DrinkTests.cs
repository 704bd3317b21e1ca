/*
 * Holds drinks to a mouth or over a cup and checks how much has flowed, how they tilt and what
 * loading brings back. HoldAt takes an item with the finger, MoveTo carries it on and lets time
 * pass, and LetGo ends the hold. Fill amounts run from 0 to 1, and a full drink loses a seventh of
 * itself in each second that it flows.
 */
namespace Brambletown.Game.Tests;

public class DrinkTests : Meal
{
    /// <summary>
    /// Far enough from the person and the cups for the flow to stop while the drink stays in the
    /// hand.
    /// </summary>
    static readonly Vector2 Away = new(3, 8);

    /// <summary>
    /// The tilt is the one at a mouth. The carton stays upright there, though it does tilt over a
    /// cup.
    /// </summary>
    [Theory]
    [InlineData("fruitshopberryfizz", 30), InlineData("fruitshopapplebox", 0)]
    [InlineData("bottlewater", 30), InlineData("gymbottle", 30)]
    public void A_drink_lasts_seven_seconds_at_a_mouth_and_is_full_after_loading(string id, float tilt)
    {
        var (drink, person) = (place.Add<BeverageItem>(id, x: 3), place.Add<CharacterItem>("character7", x: 10));
        HoldAt(drink, Away);
        MoveTo(MouthOf(person), seconds: 3.5f);
        // Half of the seven seconds leaves half of the drink. The tolerance of 0.04 is worth about
        // 0.28 seconds, for the way to the mouth.
        Assert.Equal(0.5f, drink.fillAmount, 0.04f);
        Assert.Equal(tilt, drink.GetLocalRotation(), 1f);
        Assert.Equal((true, "sound_drinking"), (IsMouthOpen(person), Hums(drink)));

        MoveTo(Away, seconds: 1.5f);
        Assert.Equal(0, drink.GetLocalRotation(), 1f);
        Assert.Equal((false, null), (IsMouthOpen(person), Hums(drink)));

        // Another 3.5 seconds would empty it, so four are sure to reach the end, where the mouth
        // closes and the sound stops though the drink is still held there.
        MoveTo(MouthOf(person), seconds: 4);
        Assert.Equal((0, false, null), (drink.fillAmount, IsMouthOpen(person), Hums(drink)));
        // Not every drink has this node, so a missing one passes as well as a hidden one.
        Assert.NotEqual(true, drink.model!.Find("WaterFill/Hide")?.Active);
        LetGo();
        Assert.Equal(1, Reload(drink).fillAmount);
    }

    /// <summary>A glass that was empty at first stays so, and what somebody has mixed stays what it is.</summary>
    [Theory]
    [InlineData("cupcocoa", 1)]
    [InlineData("witchshutcauldron", 1)]
    [InlineData("fruitshopglass", 0)]
    public void Cocoa_and_soup_that_were_drunk_are_there_again_after_loading(string id, float atFirst)
    {
        var cup = place.Add<CupItem>(id, x: 3);
        var (color, type) = (ColorOf(cup), cup.waterType);
        cup.SetWaterColor(Color.White);
        cup.SetFillAmount(0.5f);
        cup = Reload(cup);
        // Half a cup is kept as it was, so loading doesn't simply fill every cup.
        Assert.Equal(0.5f, cup.fillAmount);
        // A rest of 0.2 counts as drunk: cocoa and soup come back full, with their first colour in
        // place of the white. The glass was empty at first and comes back empty.
        cup.SetFillAmount(atFirst == 0 ? 0 : 0.2f);
        cup = Reload(cup);
        Assert.Equal((atFirst, type), (cup.fillAmount, cup.waterType));
        if (atFirst > 0) Assert.Equal(color, ColorOf(cup));

        static Color ColorOf(CupItem cup) => cup.Node.GetComponentsInTree<SpriteRenderer>().First(static part => part.Node.Name == "WaterFill").Color;
    }

    [Fact]
    public void Even_a_carton_tilts_over_a_cup_and_fills_it_cold_in_two_seconds()
    {
        var (carton, cup) = (place.Add<BeverageItem>("fruitshopapplebox", x: 3), place.Add<CupItem>("fruitshopglass", x: 8));
        // Begins hot, so that Normal at the end can only come from the cold juice.
        cup.SetWaterType(CupItem.WaterType.Hot);
        HoldAt(carton, Away);
        MoveTo(MiddleOf(cup), seconds: 2.15f);
        Assert.Equal((true, CupItem.WaterType.Normal), (cup.isFull(), cup.waterType));
        // Two seconds of flow take two of the seven parts, which leaves 5/7, about 0.71. The other
        // 0.15 seconds are for the way.
        Assert.Equal(5 / 7f, carton.fillAmount, 0.03f);
        Assert.Equal(30, carton.GetLocalRotation(), 1f);
        Assert.Equal(carton.itemData.bodyColor.G, cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color.G, 0.03f);

        LetGo();
        Assert.Equal(0, carton.GetLocalRotation(), 1f);
        Assert.Null(Hums(carton));
    }

    [Fact]
    public void A_covered_drink_gives_nothing_until_it_is_tapped()
    {
        // Gives the row its behaviour before the item is made, as the class is chosen then.
        place.Scene.SetBehaviour<BeverageBItem>("barecan");
        var (can, cup) = (place.Add<BeverageBItem>("barecan", x: 3), place.Add<CupItem>("fruitshopglass", x: 8));
        HoldAt(can, MiddleOf(cup));
        MoveTo(MiddleOf(cup));
        MoveTo(Away);
        LetGo();
        Assert.Equal(0, cup.fillAmount);

        place.Tap(can);
        place.Run(seconds: 1);
        // The second tap must neither close the can nor make it bang again, so the count stays at
        // one.
        place.Tap(can);
        Assert.Equal((false, 1), (Shows(can, "Cover"), place.TimesHeard("sound_explode")));
        HoldAt(can, MiddleOf(cup));
        MoveTo(MiddleOf(cup));
        Assert.True(cup.fillAmount > 0);
    }
}
