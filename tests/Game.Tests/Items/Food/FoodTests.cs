/*
 * Follows food as heat, taps, falls, water and other food change it. Turning into something else
 * makes a new item with another id, so the tests look for the result with Find and don't go on
 * with the old object. The colour that is drawn and the colour given to a juicer are checked
 * apart, since browning changes only the first.
 */
namespace Brambletown.Game.Tests;

public sealed class FoodTests : Meal
{
    [Fact]
    public void It_browns_in_eleven_steps_stays_so_over_a_save_and_keeps_its_juice()
    {
        var sausage = place.Add<FoodItem>("sausage", x: 5);
        for (var i = 0; i < 10; i++) sausage.Burn(0.61f);
        Assert.Equal(Color.FromBytes(255, 195, 165), sausage.bodyColor);
        // Ten steps gave 195 and 165. The eleventh takes 5 from each, and the other two change
        // nothing more, so it ends at 190 and 160.
        for (var i = 0; i < 3; i++) sausage.Burn(0.61f);
        sausage = Reload(sausage);
        Assert.Equal(Color.FromBytes(255, 190, 160), sausage.model!.GetComponent<SpriteRenderer>()!.Color);
        Assert.Equal(sausage.itemData.bodyColor, sausage.GetJuicerColor());

        // With blue at 4, a step would go below zero; it has to stop at 0 and not come out as some
        // high value.
        sausage.SetColor(Color.FromBytes(255, 255, 4));
        sausage.Burn(0.61f);
        Assert.Equal(0, sausage.bodyColor.ToBytes().B);
    }

    [Fact]
    public void What_a_food_turns_into_begins_as_it_is_drawn_also_if_that_was_saved_brown()
    {
        var potato = place.Add<FoodItem>("potato", x: 5);
        potato.Burn(0.61f);
        // The brown was saved with the potato and must not pass to the sticks. White as a tint
        // leaves a picture as it is drawn.
        Reload(potato).Change();
        Assert.Equal(Color.White, ((FoodItem)Find("potatosticks")!).bodyColor);
    }

    [Fact]
    public void A_tap_peels_a_banana_and_leaves_an_orange_whole()
    {
        place.Tap(place.Add("orange", x: 3));
        place.Tap(place.Add("banana", x: 6));
        place.Run(seconds: 1);
        Assert.Equal((true, true, false), (Find("orange") != null, Find("bananapeeled") != null, Find("banana") != null));
        // The one bang is the banana's; the orange was tapped too and made none.
        Assert.Equal(1, place.TimesHeard("sound_explode"));
    }

    [Fact]
    public void Taps_squish_an_orange_and_it_springs_back_to_its_size()
    {
        var orange = place.Add("orange", x: 3);
        var size = orange.model!.LocalScale;
        for (var i = 0; i < 2; i++)
        {
            // The second touch comes while the first squish is still going on. If the size at that
            // moment were taken as the one to go back to, the orange would stay too flat.
            orange.QuicklyTouch(null);
            place.Run(seconds: 0.1f);
            Assert.True(orange.model.LocalScale.Y < size.Y);
        }
        place.Run(seconds: 1);
        Assert.Equal(size, orange.model.LocalScale);
    }

    [Theory]
    [InlineData(1, "egg")]
    [InlineData(7, "eggfried")]
    public void An_egg_breaks_only_after_a_hard_fall(float height, string lands)
    {
        place.Drop(place.Add("egg", x: 3), 6, height);
        place.Run(seconds: 2);
        Assert.NotNull(Find(lands));
    }

    [Theory]
    [InlineData("cafeeggbath", 2.2f, "eggboiled")]
    [InlineData("aquarium", 4, "egg")]
    public void An_egg_boils_after_five_seconds_on_end_in_hot_water(string bath, float above, string becomes)
    {
        var (water, egg) = (place.Add(bath, x: 8), place.Add("egg", x: 3));
        for (var i = 0; i < 2; i++)
        {
            // Two stays of four seconds make eight in all, yet it is still an egg, as being
            // dropped in anew starts the time again. The two seconds further down make six on end,
            // which is past the five.
            place.Drop(egg, 8, above);
            place.Run(seconds: 4);
            Assert.Same(water, egg.parentItem);
        }
        // Kept to compare with what the egg turns into: the new item has to float at the same
        // height in the same water and not sink or jump. In the aquarium it is still the same egg.
        var (height, surface) = (egg.GetPosition().Y, (egg.waterHeight, egg.floatY, egg.floatRange));
        place.Run(seconds: 2);
        var after = Find(becomes)!;
        Assert.Equal((water, true), (after.parentItem, after.inWater));
        Assert.Equal(height, after.GetPosition().Y, 0.2f);
        Assert.Equal(surface, (after.waterHeight, after.floatY, after.floatRange));
    }

    [Fact]
    public void Toppings_are_spread_on_a_pizza_brown_with_it_and_colour_the_jug_together()
    {
        var pizza = place.Add<FoodItem>("pizzeriabase", x: 8);
        DropOn(place.Add("pizzeriasauce", x: 3), pizza);
        DropOn(place.Add("pizzeriacheese", x: 4), pizza);
        pizza = Reload(pizza);
        var cheese = (FoodItem)Find("pizzeriacheeselayer")!;
        // The cheese doesn't hang on the pizza itself but on an item that does, so the browning
        // below has to pass through two levels.
        Assert.Same(pizza, cheese.parentItem!.parentItem);
        Assert.Equal(0, Vector2.Distance(pizza.GetPosition().XY, cheese.GetPosition().XY), 0.03f);
        pizza.Burn(0.61f);
        Assert.NotEqual(Color.White, cheese.bodyColor);

        var jug = place.Add<WaterDispenserCItem>("fruitshopjug", x: 12);
        // Dropping the item that carries the cheese takes the cheese along, so both are gone from
        // the place and the jug changes colour.
        DropOn(cheese.parentItem, jug);
        place.Run(seconds: 1);
        Assert.NotEqual(jug.itemData.bodyColor, jug.GetBodyColor());
        Assert.Null(Find("pizzeriacheeselayer"));
    }

    [Fact]
    public void A_stack_in_a_hand_stays_there_and_gives_the_mean_of_its_colours()
    {
        var (person, sauce) = (place.Add("character7", x: 8), place.Add("pizzeriasauce", x: 3));
        place.Give(sauce, SlotOf(person, ItemComponentTrigger.Type.LeftHand));
        var cheese = place.Add<FoodItem>("pizzeriacheese", x: 4);
        // Enters the contact by hand and calls the check itself, as the sauce is in a hand and
        // nothing is dropped on it here.
        cheese.itemColls.Add(new(sauce.coll!, sauce));
        Assert.True(cheese.ScriptCheckCollsMiddle());
        var layer = (FoodItem)Find("pizzeriasaucelayer")!;
        // The layer has to take over the sauce's place in the hand, with the same kind of
        // attachment.
        Assert.Equal((person, BaseItem.AttachType.LeftHandTake), (layer.parentItem, layer.attachType));
        // Asked of the lower layer alone, it still answers for the whole stack, with the cheese
        // mixed in.
        Assert.Equal(Color.FromBytes(247, 148, 92), layer.GetJuicerColor());
    }
}
