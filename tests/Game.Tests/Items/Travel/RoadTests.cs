/*
 * Checks that a car held over the road of one map sorts behind a ball, and that it does not when
 * held too high or in a bare room.
 */
namespace Brambletown.Game.Tests;

public sealed class RoadTests
{
    [Theory]
    [InlineData(1134, 3, true)]
    [InlineData(1134, 3.9f, false)]
    [InlineData(TestPlace.BareRoom, 3, false)]
    public void A_car_that_is_dragged_along_the_road_stays_behind_what_stands_before_it(int mapId, float y, bool isBehind)
    {
        using var place = new TestPlace(mapId);
        var x = CameraManager.Instance.GetPosition().X;
        var (car, ball) = (place.Add("carwashladybird", x, y: 0.1f), place.Add("ball", x + 4, y: 2));
        place.Hold(car, x + 1, y);
        Assert.True(car.isDrag);
        // The greater depth is the one further back.
        Assert.Equal(isBehind, car.Node.Depth > ball.Node.Depth);
    }
}
