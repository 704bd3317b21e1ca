/*
 * Plays through place 4 by picking things up, letting them go at a point of the drawing and
 * checking what holds them afterwards. TestPlace does the taking and the running of time, while
 * the scene is asked for parents, children and depths. Each test gets a newly entered place, but
 * within one test the moves add up, so things taken earlier stay where they were put.
 */
namespace Brambletown.Game.Tests;

/// <summary>Played as a child would. Points are those of the drawing, in pixels from its top left.</summary>
public sealed class BeachTests : IDisposable
{
    readonly TestPlace place = new(4);

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The values are the thing, the point where it is let go, the item expected to hold it and the
    /// height of its foot. A null holder means that it has no parent, and a null foot leaves the
    /// height unchecked.
    /// </summary>
    [Theory]
    [InlineData("conch", 440, 560, "kiosk", 611)]
    [InlineData("conch", 330, 300, "icecounter", 707)]
    [InlineData("conch", 956, 800, "icetable", 863)]
    [InlineData("conch", 1150, 700, "cabinsun", 809)]
    [InlineData("conch", 760, 700, null, 884)]
    [InlineData("rubberduck", 812, 860, "icestool", 915)]
    [InlineData("rubberduck", 1500, 800, "duckpool", 947)]
    [InlineData("waterball", 2380, 500, "beachchair", 563)]
    [InlineData("rake", 2376, 720, "beachchair", 773)]
    [InlineData("starcake", 3384, 600, "watchtower", 633)]
    [InlineData("castlegate", 3900, 780, "jetty", 846)]
    [InlineData("trunks", 1240, 500, null, 884)]
    [InlineData("starmould", 3470, 930, "bucket", null)]
    [InlineData("seastar", 5300, 800, "island", null)]
    [InlineData("shellfan", 4600, 880, "sea", null)]
    [InlineData("shellfan", 4600, 500, "beachtrunk", 854)]
    [InlineData("turtle", 4400, 960, "sea", null)]
    [InlineData("beachradio", 4250, 560, "elephantslide", 605)]
    [InlineData("sprinkles", 552, 660, "icecounter", 707)]
    [InlineData("character28", 1960, 680, "photoboard", 766)]
    [InlineData("character28", 2126, 760, "photoboard", 854)]
    [InlineData("character14", 2126, 760, "photoboard", 855)]
    public void What_is_let_go_somewhere_stands_there(string id, float x, float y, string? on, int? foot)
    {
        var thing = place.Take(id, x, y);
        Assert.Equal(on, thing.parentItem?.itemData.id);
        // The drawing is 1024 pixels high and counts downwards, while the scene counts upwards
        // with 100 pixels to a unit. A foot at 611 is thus a Y of 4.13.
        if (foot is { } height) Assert.Equal(height, 1024 - thing.GetPosition().Y * 100, 0.2f);
    }

    [Fact]
    public void Everybody_finds_something_to_do()
    {
        (string Who, float X, float Y, string On)[] afternoon =
            [("character15", 2690, 720, "lounger"), ("character14", 1960, 700, "photoboard"), ("character27", 2226, 940, "sandtail"), ("character28", 4960, 800, "sailboat")];
        // The name is compared along with the holder, so that a failure tells who went astray.
        foreach (var (who, x, y, on) in afternoon) Assert.Equal((who, on), (who, place.Take(who, x, y).parentItem?.itemData.id));
    }

    [Theory]
    [InlineData("sailboat", "flippers")]
    [InlineData("beachbreaker", null)]
    public void What_comes_on_board_stands_before_the_luggage_and_keeps_its_place(string id, string? luggage)
    {
        // Leaving and returning first means that the luggage has been saved and loaded once before
        // the block comes on board.
        if (luggage != null) ComeBack();
        var (boat, block) = (place.Scene.GetItemById(id)!, place.Add("block", x: 20));
        var above = boat.GetPosition().XY + new Vector2(0, 2.2f);
        block.SetPosition(above.X, above.Y);
        block.DropDown(above);
        place.Run(2f);
        var order = FromNearToFar();
        // The lower bound matters as much as the upper one: IndexOf gives -1 if the block never
        // became a child. With luggage, the block needs a smaller index, which means nearer.
        Assert.InRange(order.IndexOf("block"), 0, luggage == null ? order.Count : order.IndexOf(luggage));
        ComeBack();
        Assert.Equal(order, FromNearToFar());

        // Looks the boat up by its id each time, because entering the place again builds its
        // things anew and the earlier object is no longer the one in the scene.
        List<string> FromNearToFar() => [.. place.Scene.GetItemById(id)!.GetAllChilds().OrderBy(static item => item.Node.Depth).Select(static item => item.itemData.id)];

        void ComeBack()
        {
            place.Enter(TestPlace.BareRoom);
            place.Enter(4);
        }
    }

    [Fact]
    public void Small_things_are_found_behind_others()
    {
        foreach (var (cover, hidden) in new[] { ("castlegate", "castleking"), ("shellfan", "pearl"), ("shybucket", "shycrab") })
        {
            // Without this check before the cover is moved, a thing that was never hidden would
            // pass as well.
            Assert.NotEqual(hidden, Touched(hidden));
            place.Take(cover, 2500, 980);
            Assert.Equal(hidden, Touched(hidden));
        }
    }

    [Fact]
    public void The_crab_has_waited_for_sunglasses()
    {
        // The crab has to be looked up before the sunglasses reach it, as both are gone afterwards
        // and a new thing has taken their place.
        var (crab, glasses) = (place.Scene.GetItemById("crab")!, place.Take("sunglasses", 1680, 978));
        Assert.False(crab.IsAlive() || glasses.IsAlive());
        Assert.NotNull(place.Scene.GetItemById("coolcrab"));
    }

    /// <summary>What a finger would get that is after this thing.</summary>
    string? Touched(string id)
    {
        // Aims at the middle of the thing's own collider but reports whatever is hit there, so a
        // covered thing yields its cover's id.
        var middle = place.Scene.GetItemById(id)!.model!.GetComponent<Collider>()!.Bounds.Center;
        return BaseItem.OwnerOfModel(Hits.At(middle, LayerConst.ITEM))?.itemData.id;
    }
}
