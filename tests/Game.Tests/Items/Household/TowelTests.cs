/*
 * Puts towels on a rail, in a basket, on a hook and on the floor, and checks which of their looks
 * is shown, how they hang and how deep they lie. A towel is held over a spot, released and given
 * time to settle, and often saved and loaded before it is checked again. The look is read from the
 * one active child of the model.
 */
namespace Brambletown.Game.Tests;

public sealed class TowelTests : FurnitureTests
{
    /// <summary>
    /// Platform and Grip are left out because they may be active beside a look. Single throws when
    /// no look or more than one is shown, so two looks at once fail the test.
    /// </summary>
    static string Look(BaseItem towel) => towel.model!.Children.Single(look => look.Active && look.Name is not ("Platform" or "Grip")).Name;

    [Theory]
    [InlineData("swimmingpooltowel", "State1", "State1", "State2", "State3", "State1")]
    [InlineData("hairdressertowel", "State1", "State2", "State2", "State2", "State2")]
    [InlineData("swimmingpooltowelduck", "Fold", "Drag", "Pole", "Drag", "Drag")]
    public void Its_look_follows_where_it_is(string id, string lying, string carried, string onRail, string inBasket, string onHook)
    {
        var towel = place.Add(id, x: 2);
        place.Add("swimmingpooltowelrail", x: 6, y: 5);
        place.Add("swimmingpooltowelbasket", x: 9);
        place.Add("coathook", x: 12, y: 5);
        // One towel goes through the places in turn, so each look must also change back correctly
        // from the one before. The carried look is checked on each way.
        foreach (var (x, y, look) in new[] { (6, 4.2f, onRail), (9, 1.8f, inBasket), (12, 4.2f, onHook), (15, 1, lying) })
        {
            place.Hold(towel, x, y);
            Assert.Equal(carried, Look(towel));
            place.Release();
            place.Run(seconds: 2f);
            Assert.Equal(look, Look(towel));
            var height = towel.GetPosition().Y;
            towel = Reloaded(towel);
            Assert.Equal(look, Look(towel));
            Assert.Equal(height, towel.GetPosition().Y, 0.01f);
            // Only the rail and the hook are aimed at above 4, and both stand at y = 5. Position
            // plus height must give 5, so the towel's top is at the fixture whatever its length.
            if (y > 4) Assert.Equal(5, height + towel.GetHeight(), 0.01f);
        }
    }

    [Theory]
    [InlineData("swimmingpooltowel", "State2/Back")]
    [InlineData("swimmingpooltowelduck", "Pole/Back")]
    public void The_rail_runs_between_its_halves(string id, string back)
    {
        var rail = place.Add("swimmingpooltowelrail", x: 6, y: 5);
        var towel = DropOver(rail, "Platform/Point", id, above: -0.8f);
        place.Run(seconds: 1f);
        // The rail's depth must lie between that of the towel and that of its back half, so that
        // one half is drawn on either side of it.
        Assert.InRange(rail.Node.Depth, towel.Node.Depth, Part(towel, back).Depth);
        Assert.False(towel.CanPlaceItem(place.Add("cup", x: 2)));
    }

    [Fact]
    public void With_a_cup_on_it_it_stays_folded_and_is_not_hung()
    {
        var (towel, rail) = (place.Add("swimmingpooltowelduck", x: 9), place.Add("swimmingpooltowelrail", x: 6, y: 5));
        Assert.Equal(towel, DropOver(towel, "Platform/Board", "cup", above: 0.2f).parentItem);
        place.Run(seconds: 1f);
        place.Hold(towel, 6, 4.2f);
        // Held over the rail, it is still being dragged and still folded, although without the cup
        // it would show its carried look.
        Assert.Equal(("Fold", true), (Look(towel), towel.isDrag));
        place.Release();
        place.Run(seconds: 1f);
        Assert.True(rail.IsNull());
    }

    [Theory]
    [InlineData("swimmingpooltowel")]
    [InlineData("swimmingpooltowelduck")]
    public void In_a_basket_none_hides_behind_its_like(string id)
    {
        var basket = place.Add("swimmingpooltowelbasket", x: 6);
        BaseItem[] towels = [place.Add(id, x: 10), place.Add(id, x: 12), place.Add(id, x: 14)];
        foreach (var towel in towels) place.Drop(towel, 6, 1.8f);
        place.Run(seconds: 1f);
        // Being in the basket is not enough: each of the three must also have a point at which it
        // can be touched.
        Assert.All(towels, towel => Assert.Equal((basket, true), (towel.parentItem, ItemTouchPoint.Of(towel) != null)));
    }
}
