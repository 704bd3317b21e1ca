namespace Brambletown.Game.Tests;

public class TestPlaceTests
{
    [Fact]
    public void A_bare_room_opens_and_opens_again()
    {
        using var place = new TestPlace();
        Assert.Equal(TestPlace.BareRoom, place.Scene.GetMapId());
        Assert.Equal(30, place.Scene.GetMapBorder());
        Assert.NotNull(Hits.At(new(29, 1), LayerConst.GROUND));
        place.Enter(TestPlace.BareRoom);
        Assert.Single(Hits.AllAt(new(29, 1), LayerConst.GROUND));
        Assert.Empty(place.Logged);
    }
}
