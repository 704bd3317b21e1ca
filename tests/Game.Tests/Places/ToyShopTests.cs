/*
 * Lets go of things in map 3 at points of its drawing and checks what they land on, which pairs
 * turn into a third thing, and who gets swallowed. Take is given pixels while GetPosition answers
 * in world units, so the tests convert with pixel x = X * 100 and pixel y = 1024 - Y * 100. xUnit
 * makes a new instance for each row of data, so no row sees what another one moved.
 */
namespace Brambletown.Game.Tests;

/// <summary>Played as a child would. Points are those of the drawing, in pixels from its top left.</summary>
public sealed class ToyShopTests : IDisposable
{
    readonly TestPlace place = new(3);

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("football", 560, 640, "windowbench", 712)]
    [InlineData("football", 1240, 640, "shopcounter", 706)]
    [InlineData("football", 2140, 340, "treeshelf", 376)]
    [InlineData("football", 2046, 480, "treeshelf", 524)]
    [InlineData("football", 2420, 600, "boatshelf", 620)]
    [InlineData("football", 2700, 300, "roadshelf", 320)]
    [InlineData("football", 3142, 540, "pelican", 564)]
    [InlineData("football", 2790, 700, "giantbear", 794)]
    [InlineData("football", 4700, 740, "ballpit", 770)]
    [InlineData("football", 5240, 600, "stage", 764)]
    [InlineData("football", 3900, 700, null, 830)]
    [InlineData("babydoll", 4050, 640, "dollhouserooms", 668)]
    [InlineData("babydoll", 830, 900, "basket", 926)]
    [InlineData("racecar", 4000, 870, "trainrail", 881)]
    [InlineData("roofblock", 2420, 860, "archblock", 925)]
    [InlineData("captain", 3038, 860, "pedalcar", 888)]
    [InlineData("shoppenguin", 2316, 240, null, 830)]
    [InlineData("sunkite", 1300, 400, "picturewall", 400)]
    [InlineData("goldcrown", 1520, 800, null, 925.1f)]
    [InlineData("childclothing7", 3548, 700, "costumehanger", 636)]
    public void What_is_let_go_somewhere_stands_there(string id, float x, float y, string? on, float foot)
    {
        var thing = place.Take(id, x, y);
        Assert.Equal(on, thing.parentItem?.itemData.id);
        // A foot of 712 pixels is a world height of 3.12, since 1024 - 3.12 * 100 = 712. The
        // tolerance is a fifth of a pixel.
        Assert.Equal(foot, 1024 - thing.GetPosition().Y * 100, 0.2f);
    }

    [Theory]
    [InlineData("ribbon", "paperbag", "bearpresent")]
    [InlineData("goldcrown", "jackbox", "frogking")]
    public void Two_make_a_third(string id, string other, string made)
    {
        var at = place.Scene.GetItemById(other)!.GetPosition();
        // Turns the world position of the partner back into pixels and lets go 20 pixels above it.
        var thing = place.Take(id, at.X * 100, 1024 - at.Y * 100 - 20);
        Assert.False(thing.IsAlive());
        Assert.Null(place.Scene.GetItemById(other));
        Assert.NotNull(place.Scene.GetItemById(made));
    }

    [Fact]
    public void What_is_put_onto_the_till_doesnt_vanish_into_a_hand_behind_it()
    {
        Assert.Equal("shopcounter", place.Take("toybun", 1130, 700).parentItem?.itemData.id);
    }

    [Fact]
    public void The_hippo_eats_paper_and_no_friends()
    {
        var (bag, fox) = (place.Take("paperbag", 1846, 780), place.Take("fox", 1846, 780));
        Assert.False(bag.IsAlive());
        // Surviving isn't enough: the fox must also have the smaller depth of the two.
        Assert.True(fox.Node.Depth < place.Scene.GetItemById("paperhippo")!.Node.Depth);
    }
}
