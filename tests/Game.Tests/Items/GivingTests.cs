/*
 * Drops a gift at an offset from its taker and expects the taker to become its parent. Each row
 * has a TestPlace of its own.
 */
namespace Brambletown.Game.Tests;

public class GivingTests
{
    /// <summary>The point is where the drawing asks for it, as seen from the taker's 0,0.</summary>
    [Theory]
    [InlineData("witchshuttoad", "applegreen", -0.6f, 0.9f)]
    [InlineData("fishmarketpelican", "fishmarketboy", -1, 2.6f)]
    [InlineData("fishmarketpelican", "applegreen", -1, 2.6f)]
    [InlineData("boatyardgosling", "boatyardbaby", -0.2f, 0.6f)]
    [InlineData("boatyardgosling", "boatyardbaby", -0.2f, 2.2f)]
    [InlineData("boatyardbanana", "boatyardbaby", -0.2f, 0.6f)]
    [InlineData("playgroundpram", "teddy", 0, 1.2f)]
    [InlineData("character7", "baby1", -0.8f, 0.6f)]
    [InlineData("petshoppuppy", "headitem78", 0, 1.2f)]
    [InlineData("pirateshipleak", "pirateshipplaster", 0.2f, -0.5f)]
    public void A_gift_is_taken_where_it_is_held_out(string taker, string gift, float x, float y)
    {
        using var place = new TestPlace();
        var to = place.Add(taker, x: 10, y: 1.8f);
        var given = place.Add(gift, x: 4);
        // The offset counts from where the taker is now, not from where it was added. With a taker
        // at 10 and 1.8, the first row drops the apple at 9.4 and 2.7.
        place.Drop(given, to.GetPosition().X + x, to.GetPosition().Y + y);
        Assert.Same(to, given.parentItem);
    }
}
