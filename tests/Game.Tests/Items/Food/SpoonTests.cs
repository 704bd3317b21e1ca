/*
 * Carries spoons and ladles from a pot to a mouth or a cup and checks what they hold on the way.
 * Scoop starts outside the food and moves in, and the time spent there decides the outcome: too
 * short and the spoon leaves empty, long enough and it comes out full, while letting go in the
 * food fills it at once. Results are read from the spoon's state, which is 0 when empty, from the
 * pieces shown in its bowl and from the portions counted by the food.
 */
namespace Brambletown.Game.Tests;

public class SpoonTests : Meal
{
    /// <summary>
    /// Long enough for a whole dip. The tests that want to catch the spoon halfway pass a shorter
    /// time, such as 0.4, 1.1 or 1.5.
    /// </summary>
    const float ScoopTime = 2.3f;

    static readonly Vector2 Away = new(3, 8);

    /// <summary>
    /// A State node that is missing or switched off gives an empty list, so pieces left active
    /// below a hidden State do not count as food.
    /// </summary>
    static string[] Pieces(SpoonItem spoon) =>
        spoon.model!.Find("RotatePoint/Spoon/State") is { Active: true } pieces
            ? [.. pieces.GetChildren().Where(piece => piece.Active).Select(piece => piece.Name)]
            : [];

    /// <summary>The sine of its dip: below 0 while the bowl, on the left, is down.</summary>
    static float BowlHeight(SpoonItem spoon)
    {
        // Normalizing the arm from the pivot to a point on its left removes the scale of the model
        // and leaves the sine. A dip of 20 degrees gives about -0.34.
        var pivot = spoon.model!.Find("RotatePoint")!;
        return Vector2.Normalize(pivot.PointToWorld(-Vector2.UnitX) - pivot.Position.XY).Y;
    }

    /// <summary>
    /// Starting from Away makes each scoop a fresh arrival at the food, also when the spoon was in
    /// it before.
    /// </summary>
    void Scoop(SpoonItem spoon, BaseItem food, float seconds = ScoopTime)
    {
        HoldAt(spoon, Away);
        MoveTo(MiddleOf(food), seconds);
    }

    [Theory]
    [InlineData("cafesouphen", "Star,Cream"), InlineData("cafepeapot", "Peas,Carrot"), InlineData("cafeporridge", "Berry,Honey")]
    [InlineData("cafesouppot", "Star")]
    public void A_spoon_dips_and_brings_up_what_the_pot_offers_and_a_mouth_takes_it(string potId, string offers)
    {
        var (spoon, person) = (place.Add<FoodSpoonItem>("cafesoupspoon", x: 3), place.Add<CharacterItem>("character7", x: 12));
        // At 1.1 seconds the spoon is tipped by roughly 17 to 20 degrees and its bowl is still
        // empty; the food appears later in the movement.
        Scoop(spoon, place.Add(potId, x: 7), seconds: 1.1f);
        Assert.InRange(BowlHeight(spoon), -0.35f, -0.3f);
        Assert.Empty(Pieces(spoon));
        // The spoon stays in the pot well after it is full. One piece and one blink show that it
        // does not scoop a second time.
        place.Run(seconds: 3.5f);
        Assert.Contains(Assert.Single(Pieces(spoon)), offers.Split(','));
        Assert.Equal(1, place.TimesHeard("sound_blink"));

        MoveTo(MouthOf(person));
        Assert.True(IsMouthOpen(person));
        place.Run(seconds: 1);
        Assert.Empty(Pieces(spoon));
        Assert.Equal(1, place.TimesHeard("sound_eat"));
    }

    [Theory]
    [InlineData("witchshutladle", "witchshutcauldron")]
    [InlineData("cafesundaespoon", "cafesundae")]
    public void A_spoon_that_is_let_go_in_the_food_comes_out_full(string id, string foodId)
    {
        var (spoon, person) = (place.Add<SpoonItem>(id, x: 3), place.Add<CharacterItem>("character7", x: 12));
        Scoop(spoon, place.Add(foodId, x: 7), seconds: 0.4f);
        LetGo();
        Assert.Single(Pieces(spoon));
        HoldAt(spoon, MouthOf(person));
        // No time runs after letting go, so the bite must be taken at once and not after a wait at
        // the mouth.
        LetGo();
        Assert.Equal((0, 1), (spoon.state, place.TimesHeard("sound_eat")));
    }

    [Fact]
    public void A_spoon_that_leaves_after_the_dip_swings_back_empty_and_has_cost_one_portion()
    {
        var (spoon, sundae) = (place.Add<FoodSpoonBItem>("cafesundaespoon", x: 3), place.Add<ItemCreatorHItem>("cafesundae", x: 7));
        Scoop(spoon, sundae, seconds: 1.5f);
        MoveTo(Away, seconds: 1);
        // The portion is counted during the dip, before the spoon is full. A finished spoonful
        // costs two, as the next test shows.
        Assert.Equal((0, 1), (spoon.state, sundae.curEatNum));
        Assert.Equal(0, BowlHeight(spoon), 0.001f);
    }

    [Fact]
    public void The_sundae_goes_down_by_two_portions_a_spoonful_until_it_is_empty()
    {
        var (spoon, sundae) = (place.Add<FoodSpoonBItem>("cafesundaespoon", x: 3), place.Add<ItemCreatorHItem>("cafesundae", x: 7));
        var person = place.Add<CharacterItem>("character7", x: 12);
        // Each row holds the piece shown and the portions eaten so far. Five spoonfuls of two make
        // 10; the sixth finds nothing, so the count stays at 10 and the empty spoon goes to Away
        // instead of the mouth.
        foreach (var (piece, eaten) in new[] { ("1", 2), ("1", 4), ("2", 6), ("3", 8), ("3", 10), ("", 10) })
        {
            Scoop(spoon, sundae);
            Assert.Equal((piece, eaten), (string.Concat(Pieces(spoon)), sundae.curEatNum));
            MoveTo(piece == "" ? Away : MouthOf(person));
            LetGo();
            Assert.Equal(0, spoon.state);
        }
    }

    [Fact]
    public void The_sundae_spoon_is_saved_with_its_spoonful_and_carries_a_cherry_only_while_it_is_empty()
    {
        var spoon = place.Add<FoodSpoonBItem>("cafesundaespoon", x: 3);
        var (cherries, lemon) = (place.Add("cherries", x: 10), place.Add("lemon", x: 12));
        Assert.Equal((true, false), (spoon.CanPlaceItem(cherries), spoon.CanPlaceItem(lemon)));
        // SetShowFood fills the spoon without a scoop. The cherry was allowed a moment before, so
        // the refusal comes from the spoonful.
        spoon.SetShowFood(2);
        Assert.False(spoon.CanPlaceItem(cherries));
        Assert.Equal(["2"], Pieces(Reload(spoon)));
    }

    [Fact]
    public void The_ladle_takes_only_the_tubs_milk_and_fills_a_cup_that_it_stays_at_with_its_colour()
    {
        var (ladle, tub) = (place.Add<FoodSpoonBItem>("sushibarladle", x: 3), place.Add<ItemCreatorHItem>("sushibarmilktub", x: 7));
        var (cup, pink) = (place.Add<CupItem>("fruitshopglass", x: 11), Color.FromBytes(255, 140, 170));
        tub.SetColor(pink);
        // The ladle gets the full scoop time at the sundae, so that its staying empty is a refusal
        // and not a visit cut short.
        Scoop(ladle, place.Add("cafesundae", x: 14));
        Assert.Equal(0, ladle.state);
        MoveTo(MiddleOf(tub), ScoopTime);
        Assert.Equal(pink, ladle.model!.Find("RotatePoint/Spoon/State/1")!.GetComponent<SpriteRenderer>()!.Color);

        // 0.7 seconds at the cup is too short to pour, and leaving keeps the milk in the ladle.
        // The later stay of 1.3 seconds empties it, and the tub's pink arrives in the cup by way
        // of the ladle.
        MoveTo(MiddleOf(cup), seconds: 0.7f);
        MoveTo(Away, seconds: 1);
        Assert.Equal((1, 0f), (ladle.state, cup.fillAmount));
        MoveTo(MiddleOf(cup), seconds: 1.3f);
        Assert.Equal((0, 1f), (ladle.state, cup.fillAmount));
        Assert.Equal(pink, cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color);
    }

    [Fact]
    public void A_full_ladle_that_is_let_go_at_a_cup_fills_it()
    {
        var (ladle, cup) = (place.Add<FoodSpoonBItem>("sushibarladle", x: 3), place.Add<CupItem>("fruitshopglass", x: 11));
        ladle.SetShowFood(1);
        HoldAt(ladle, Away);
        // 0.3 seconds is less than the 0.7 that does not pour in the test above, so it is the
        // letting go that fills the cup.
        MoveTo(MiddleOf(cup), seconds: 0.3f);
        LetGo();
        Assert.Equal((0, 1f), (ladle.state, cup.fillAmount));
    }

    [Fact]
    public void A_ladle_that_is_poured_out_before_a_mouth_gives_no_bite_of_nothing()
    {
        var (ladle, person) = (place.Add<FoodSpoonBItem>("sushibarladle", x: 3), place.Add<CharacterItem>("character7", x: 8));
        ladle.SetShowFood(1);
        HoldAt(ladle, MouthOf(person));
        Assert.True(IsMouthOpen(person));
        // The ladle is emptied while the mouth is already open for it. The mouth has to close
        // again, and letting go there must not count as eating.
        ladle.SetShowFood(0);
        place.Run(seconds: 1.5f);
        Assert.False(IsMouthOpen(person));
        LetGo();
        Assert.Equal(0, place.TimesHeard("sound_eat"));
    }

    [Fact]
    public void A_piece_serves_all_the_pictures_in_its_name_and_has_a_look_for_each_supply()
    {
        var spoon = place.Add<FoodSpoonBItem>("barespoon", x: 3);
        Scoop(spoon, place.Add("cafesundae", x: 7));
        LetGo();
        spoon = Reload(spoon);
        Assert.Equal(101, spoon.archiveData.state);
        // The one child named 1_2 stands for picture 1 as well as 2, so it must be found from
        // either number and again after loading.
        Assert.Equal(["1_2"], Pieces(spoon));
        Assert.Equal((false, true), (Shows(spoon, "RotatePoint/Spoon/State/1_2/Milk"), Shows(spoon, "RotatePoint/Spoon/State/1_2/Ice")));
    }
}
