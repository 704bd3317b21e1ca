/*
 * Checks the filling of cones and tubs at the ice cream machines and the mixing of food into a
 * filled tub. Items are held to a machine, moved away and let go, and the result is read from
 * state, model or item id. Mixing replaces the tub by an item with another id, so those tests
 * search the room by id.
 */
namespace Brambletown.Game.Tests;

public sealed class IceCreamTests : Meal
{
    [Fact]
    public void A_cone_is_filled_once_with_a_swing_of_the_lever_and_stays_full()
    {
        var (machine, cone) = (place.Add("sweetshopicecow", x: 8), place.Add<IceCreamItem>("sweetshopcone", x: 3));
        // Highest turn of the lever seen so far, sampled after every step because the lever is
        // back at 0 by the end.
        var (pole, most) = (machine.model!.Find("Pole")!, 0f);
        HoldAt(cone, new(5, 2));
        // The second visit finds the cone full. One squirt in total shows that it isn't filled
        // again.
        for (var i = 0; i < 2; i++)
        {
            place.Move(MiddleOf(machine));
            for (var frame = 0; frame < 60; frame++, place.Run(1)) most = MathF.Max(most, pole.LocalRotation);
            MoveTo(new(5, 2));
        }
        LetGo();
        Assert.InRange(most, 40, 45);
        Assert.Equal((0, 1), (pole.LocalRotation, place.TimesHeard("sound_sweetshop_squirt")));
        Assert.True(Shows(Reload(cone), "IceCream"));
    }

    [Fact]
    public void A_cone_with_a_scoop_in_it_is_not_filled()
    {
        var (machine, cone, scoop) = (place.Add("sweetshopicecow", x: 8), place.Add<IceCreamItem>("sweetshopcone", x: 3), place.Add("iceballchoc", x: 5));
        place.Run(seconds: 1);
        place.Drop(scoop, 3, cone.GetPosition().Y + 0.9f);
        place.Run(seconds: 1);
        // Without this check a scoop that had missed the cone would let the last line pass for the
        // wrong reason.
        Assert.Same(cone, scoop.parentItem);
        HoldAt(cone, MiddleOf(machine));
        Assert.Equal(IceCreamItem.State.Empty, cone.state);
    }

    [Theory]
    [InlineData("sweetshopicecow", "cherries", "sweetshoptubs1cherries")]
    [InlineData("sweetshopicebear", "blueberries", "sweetshoptubs2blueberries")]
    [InlineData("sweetshopicebear", "sausage", null)]
    [InlineData("tableturtle", "cherries", null)]
    public void Listed_food_is_mixed_into_a_filled_tub(string machine, string food, string? mixed)
    {
        // Where mixed is null, the tub must keep its id and the food must still be in the room;
        // otherwise the food is used up.
        var tub = place.Add("sweetshoptub", x: 3);
        HoldAt(tub, MiddleOf(place.Add(machine, x: 8)));
        MoveTo(new(12, 1.5f));
        LetGo();
        DropOn(place.Add(food, x: 4), tub);
        Assert.NotNull(Find(mixed ?? "sweetshoptub"));
        Assert.Equal(mixed == null, Find(food) != null);
    }

    [Fact]
    public void Food_is_kept_when_the_mixed_ice_cream_cannot_be_made()
    {
        var (tub, food) = (place.Add<IceCreamBItem>("sweetshoptub", x: 3), place.Add("cherries", x: 6));
        // The state is set directly, without a machine, and a lemon is attached first. Cherries
        // can be mixed into a filled tub above, but here IsMixFood has to say no.
        tub.SetState(1);
        tub.AttachItem(place.Add("lemon", x: 3), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Assert.False(tub.IsMixFood(food));
    }
}
