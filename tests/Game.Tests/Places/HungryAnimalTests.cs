/*
 * Checks feeding by playing it out: food is put into a place, dropped at an eater's mouth or
 * middle, and has to be destroyed. Two tests go through `Eats`, which moves the camera, holds the
 * food up in view and drops it up to three times; for eaters other than pets and people it also
 * looks for one of the same kind at the old spot. The remaining test drops nothing and compares
 * the compose table with `sorts`. `FoodsOf` reads from an animal's compose lines what it eats.
 */
namespace Brambletown.Game.Tests;

/// <summary>Animals eat what their class or their line in the compose table says, where they stand.</summary>
public class HungryAnimalTests
{
    /// <summary>In units: above all that stands there, and still in view; and so far may the animal have stirred.</summary>
    const float Sky = 9.6f, Step = 0.35f;

    /// <summary>A line for all that anybody would call the same food.</summary>
    static readonly string[] sorts =
    [
        "carrot magicshopcarrot icerinkcarrot bankcarrot treasurecavecarrot vegetablegardencarrotyoung",
        "fishraw fishmarketherring circusherring icerinkfrozenfish petshopsardine bankfish",
        "cheese rocketstationcheese dairybest bankcheese buildingsitecheese cablecarcheese mountainhutcheese pizzeriacheesewedge " +
            "shoehousecheese goatbarncheese vetcheese cablecarcheesewheel windmillcheese",
        "petshoplettuce gardencentrelettuce supermarketlettuce flowershopcabbage vegetablegardencabbage",
        "flowershopradish supermarketradishes vegetablegardenradishyoung",
        "bankbone firestationbone robotworkshopbone petshopbiscuit museumbone",
        "bakeryhoney bankhoney flowershophoney hotelhoney supermarkethoney honeypot flowerhousehoney beehivesdrop beehivescomb",
        "farmanimalshay cablecarhay furnitureshopgrass",
        "apple applegreen applehalf",
        "blueberries shoehouseblueberry cablecarbilberries",
        "strawberry arcadeberry",
        "kiwi kiwihalf",
        "lemon lemonhalf",
        "orange orangehalf",
        "peach fruitshoppeachhalf",
        "pineapple pineapplering",
        "egg eggboiled hotspringegg",
        "dragonscavepepper firestationchilli",
        "circuspopcorn bowlingpopcorn televisionstudiopopcorn henhousepopcorn",
        "pretzel cablecarpretzel bakerypretzel busstationpretzel cinemapretzel clocktowerpretzel",
        "funfairchips fries bowlingfries stadiumchips",
        "funfairchurros rollercoasterchurro",
        "funfairdoughnutcocoa funfairdoughnutmint funfairdoughnutrose bakerydoughnut bakerydoughnutblue bankdoughnut busstationdoughnut " +
            "busstationdoughnutblue cakeshopdoughnut firestationdoughnut sweetshopdoughnut televisionstudiodoughnutblue " +
            "televisionstudiodoughnutpink",
        "rollercoasternachos arcadenachos cinemanachos",
        "clocktowerwaffle hotelwaffle icerinkwaffle windmillsyrupwaffle windmillwaffleboat windmillwafflecloud windmillwafflecow",
        "croissant hotelcroissant",
        "sandwich skischoolsandwich cafesandwich railwaystationsandwich",
        "marshmallow campsitemarshmallow",
        "bread toastslice bakerybaguette bakeryrye bakeryplait",
        "biscuit beehivesbiscuit cafecookie cakeshopcookiecat cakeshopcookieheart cakeshopcookiestar clocktowercogbiscuit " +
            "mountainhutbiscuit musichousebiscuit museumbiscuit planetariumbiscuit railwaystationbiscuit rollercoasterbiscuit theatrebiscuit",
        "icerinkgingerbread bakerygingerbread cakeshopcookieman sweetshopgingerbread fountaingingerbread funfairgingerheart",
        "karaokemeringue ghosthousemeringue",
        "arcadeburger bowlingburger",
        "dairybutter bakerybutter",
        "dairyyoghurtrose dairyyoghurtsky dairyyoghurtsun yoghurt",
    ];

    /// <summary>
    /// A pet with a mouth must take an apple there, whatever its compose lines say. Then pets and
    /// others alike are offered the foods of their own lines, at their middle. Failures are
    /// gathered as ids, so that one run names them together.
    /// </summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Animals_eat_what_is_meant_for_them(int mapId)
    {
        using var place = new TestPlace(mapId);
        var hungry = new List<string>();
        // Copied into a list first, since feeding adds items to the scene and destroys others
        // while the loop runs.
        foreach (var animal in place.Scene.GetAllItem().Where(animal => !animal.InStorageBox()).ToList())
        {
            OpenItsDoor(place, animal);
            if (animal is PetItem && ItemTouchPoint.SlotOf(animal, ItemComponentTrigger.Type.Mouth) is { } mouth && !Eats(place, animal, "applegreen", () => mouth.Bounds.Center))
                hungry.Add(animal.itemData.id);
            // Whatever has no meal line gets no round here, so plain furniture passes.
            foreach (var food in FoodsOf(animal.itemData))
            {
                // Each meal makes it anew.
                var eater = place.Scene.GetItemById(animal.itemData.id)!;
                if (!Eats(place, eater, food, () => ItemTouchPoint.MiddleOf(eater))) hungry.Add($"{animal.itemData.id} {food}");
            }
        }
        Assert.Empty(hungry);
    }

    /// <summary>A child may have brought the carrot, or the rabbit, from anywhere.</summary>
    [Fact]
    public void Whoever_eats_one_carrot_eats_them_all()
    {
        using var place = new TestPlace();
        // The animals of a row are those named as `id3` in a meal line of one of its foods.
        // `Except` then takes away from the row whatever the animal is paired with in its own
        // lines, and the rest is refused. Say an animal has a meal line with `kiwi` but no line
        // with `kiwihalf`: `kiwihalf` is left over and the test fails with both ids. A food
        // without compose data adds no animals, but is still asked of those the others lead to.
        var refused = from sort in sorts
                      let foods = sort.Split(' ')
                      from animal in foods.SelectMany(static food => SceneModel.Instance.GetComposeData(food) ?? []).Where(static line => line.IsMeal).Select(static line => line.id3).Distinct()
                      from food in foods.Except(SceneModel.Instance.GetComposeData(animal)!.Select(line => line.id1 == animal ? line.id2 : line.id1))
                      select $"{animal} {food}";
        Assert.Empty(refused);
    }

    /// <summary>Also at a table, over which it is held just below their lips. Whoever a belt drives past is left out.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whoever_sits_eats_an_apple(int mapId)
    {
        const float nearlyHeight = 0.3f;
        using var place = new TestPlace(mapId);
        // A seat that itself stands on nothing passes the pattern, as null is not a
        // `ConveyorCItem`. A person without a seat doesn't.
        var sitters = place.Scene.GetAllItem().FindAll(person => person is CharacterItem { attachType: BaseItem.AttachType.Sit, parentItem.parentItem: not ConveyorCItem } && person.CanEatThings());
        // The apple is let go 0.3 below the lower edge of the mouth: with lips that begin at 2.0,
        // at 1.7. `is var lips` matches whatever comes and merely names the bounds, so `default`
        // is never used.
        Assert.Empty(sitters.Where(sitter => !Eats(place, sitter, "apple", () => ItemTouchPoint.SlotOf(sitter, ItemComponentTrigger.Type.Mouth)!.Bounds is var lips
            ? new(lips.Center.X, lips.Min.Y - nearlyHeight) : default)).Select(sitter => sitter.itemData.id));
    }

    /// <summary>Nobody is fed through a shut door.</summary>
    static void OpenItsDoor(TestPlace place, BaseItem animal)
    {
        // Things that eat nothing stay behind their doors, and a door that is already open isn't
        // tapped.
        if (!IsEater(animal) || animal.parentItem is not OpenableItem door || !door.IsClose()) return;
        CameraManager.Instance.SetPositionX(door.GetPosition().X);
        place.Run(1);
        place.Tap(door.Node);
        place.Run(1f);
        Assert.False(door.IsClose(), $"{door.itemData.id} stays shut");
    }

    /// <summary>
    /// A pet counts even without a line of its own, because it may be offered the apple.
    /// </summary>
    static bool IsEater(BaseItem item) => item is PetItem || FoodsOf(item.itemData).Any();

    /// <summary>
    /// A line is a meal if its result `id3` is the animal itself. The animal may stand on either
    /// side of the line, so the food is the other one of `id1` and `id2`: with a rabbit, both
    /// (`carrot`, rabbit) and (rabbit, `carrot`) give `carrot`.
    /// </summary>
    static IEnumerable<string> FoodsOf(ItemData animal) =>
        (animal.composeData ?? []).Where(line => line.id3 == animal.id).Select(line => line.id1 == animal.id ? line.id2 : line.id1);

    /// <param name="findMouth">Where it is at the moment: some fly about.</param>
    static bool Eats(TestPlace place, BaseItem animal, string id, Func<Vector2> findMouth)
    {
        // Noted before the meal, as the animal may be replaced by a new one. Afterwards one of the
        // same id has to be nearer than 0.35 to this spot: 0.3 away passes, 0.4 doesn't.
        var (kind, from) = (animal.itemData.id, animal.GetPosition().XY);
        CameraManager.Instance.SetPositionX(from.X);
        place.Run(1);
        // It begins right above the animal. While something else is touched at its middle it is
        // shifted, by 1 to 7 units from there, so that the drop takes hold of the food and not of
        // what covers it.
        var food = place.Add(id, from.X, Sky);
        // Something may hang before it.
        for (var aside = 1; ItemTouchPoint.TouchedAt(ItemTouchPoint.MiddleOf(food)) != food && aside < 8; aside++) food.SetPosition(from.X + aside, Sky);
        // Who hovers may bob away from what is held out to them.
        for (var tries = 0; tries < 3 && !food.isDestroy; tries++)
        {
            // The first try starts where the food hangs. Later ones lift it up again, 1 and then 2
            // units aside, since the drop before has left it lying elsewhere.
            if (tries > 0) food.SetPosition(from.X + tries, Sky);
            // Asked anew for each try, since time has passed after the one before.
            var mouth = findMouth();
            place.Drop(food, mouth.X, mouth.Y);
            place.Run(1f);
        }
        // Pets bob and turn. The others are made anew, where they stood.
        return food.isDestroy && (animal is PetItem or CharacterItem || place.Scene.GetAllItem().Exists(item => item.itemData.id == kind && Vector2.Distance(item.GetPosition().XY, from) < Step));
    }
}
