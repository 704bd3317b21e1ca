namespace Brambletown.Game.Tests;

/// <summary>Small hands don't read manuals.</summary>
public sealed class WildPlayTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_minute_of_it_breaks_nothing(int mapId)
    {
        using var place = new TestPlace(mapId);
        var chance = new Random(mapId);
        for (var step = 0; step < 600; step++)
        {
            var finger = chance.Next(10);
            var spot = Spot.Screen(chance.Next(1280), chance.Next(720));
            switch (chance.Next(4))
            {
                case 0: place.Release(finger); break;
                case 1: place.Press(spot, finger); break;
                default: place.Move(spot, finger); break;
            }
            place.Run(seconds: 0.1f);
        }
        for (var finger = 0; finger < 10; finger++) place.Release(finger);
        place.Run(seconds: 5f);

        foreach (var item in place.Scene.GetAllItem())
        {
            Assert.False(item.isDrag);
            if (item.InStorageBox()) continue;
            Assert.InRange(item.GetPosition().X, -1, place.Scene.GetMapBorder() + 1);
            Assert.InRange(item.GetPosition().Y, -2, 11);
        }
        var left = place.Scene.GetAllItem().Select(item => item.archiveData.index).Order().ToList();
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);
        Assert.Equal(left, place.Scene.GetAllItem().Select(item => item.archiveData.index).Order());
        Assert.Empty(place.Logged);
    }
}
