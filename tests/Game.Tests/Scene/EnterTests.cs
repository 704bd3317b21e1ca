namespace Brambletown.Game.Tests;

public sealed class EnterTests
{
    const int Home = 1;

    [Fact]
    public void At_home_everything_stands_where_it_was_drawn()
    {
        using var place = new TestPlace(Home);
        Assert.Equal(54.6f, place.Scene.GetMapBorder(), 3);
        Assert.Equal(17.253f, CameraManager.Instance.GetPosition().X, 3);

        AssertStands(place, "sofa", 24, 1.32f);
        AssertStands(place, "cushionheart", 25.3f, 2.24f, on: "sofa");
        AssertStands(place, "apple", 20.36f, 3.32f, on: "bookshelf");
        Assert.Equal([1, -1], place.Scene.GetItemsById("curtain").Select(curtain => Math.Sign(curtain.Node.Scale.X)));
        Assert.Empty(place.Logged);
    }

    static void AssertStands(TestPlace place, string id, float x, float y, string? on = null)
    {
        var item = place.Scene.GetItemById(id)!;
        Assert.Equal((x, y), (MathF.Round(item.GetPosition().X, 3), MathF.Round(item.GetPosition().Y, 3)));
        Assert.Equal(on, item.parentItem?.itemData.id);
    }
}
