/*
 * Runs the road traffic of both maps in simulated time and checks that cars keep moving within
 * their own roads and pause at stops. The tests begin on the map that is already open and use
 * ChangeTo to reach the other. Places are compared in the coordinates of the content or of the
 * car's parent, so scrolling doesn't count as driving.
 */
namespace Brambletown.Game.Tests;

/// <summary>Watches the cars and boats of both maps.</summary>
public class TrafficTests : OpenMap
{
    [Fact]
    public void Every_block_has_its_roads()
    {
        ChangeTo(SceneType.MAP_VIEW, 2, MapAView.Type);
        Assert.DoesNotContain(Stage.Logged, line => line.Message.StartsWith("线路"));
    }

    [Theory]
    [InlineData(MapView.Type)]
    [InlineData(MapAView.Type)]
    public void After_ten_minutes_all_still_drive_on_their_streets(string map)
    {
        if (map == MapAView.Type) ChangeTo(SceneType.MAP_VIEW, 2, map);
        var content = Stage.Find("Main").Find("Content")!;
        var cars = content.GetComponentsInTree<MapViewCar>();
        Stage.Run(seconds: 590);
        var before = cars.ConvertAll(Place);
        Stage.Run(seconds: 10);
        foreach (var (car, from) in cars.Zip(before))
        {
            Assert.True(car.Enabled, $"{car.Node} has stopped");
            Assert.NotEqual(from, Place(car));
            // Somewhere between the points of its road.
            var points = car.Node.Parent!.Parent!.Children.Where(point => int.TryParse(point.Name, out _)).Select(point => content.PointToLocal(point.Position.XY)).ToList();
            // The road's points are the children with whole numbers for names, two levels above
            // the car. Their bounding box, widened by 50 units, is where the car may be.
            Assert.InRange(Place(car).X, points.Min(p => p.X) - 50, points.Max(p => p.X) + 50);
            Assert.InRange(Place(car).Y, points.Min(p => p.Y) - 50, points.Max(p => p.Y) + 50);
        }

        Vector2 Place(MapViewCar car) => content.PointToLocal(car.Node.Position.XY);
    }

    [Fact]
    public void It_rests_at_every_stop_and_shows_where_it_is_heading()
    {
        var car = Stage.Find("Road5").GetComponentsInTree<MapViewCar>()[0].Node;
        Assert.Equal(["R"], car.Children.Where(side => side.Active).Select(side => side.Name));
        var speeds = new List<float>();
        // Ends with the 24th motionless frame. An earlier, shorter halt would use up part of the
        // 24 and fail the last assertion.
        while (speeds.Count(speed => speed == 0) < 24)
        {
            var from = car.LocalPosition.XY;
            Stage.Run(frames: 1);
            speeds.Add(Vector2.Distance(from, car.LocalPosition.XY) / TestStage.Frame);
        }
        // It slows down, stands for 0.4 s, and sets out at once.
        Assert.Equal(120, speeds.Max(), 1f);
        // The last 24 entries are the rest, so ^25 is the final moving frame and ^26 the one
        // before it, when braking has begun.
        Assert.InRange(speeds[^26], 1, 50);
        Assert.Equal(24, speeds.TakeLast(24).Count(speed => speed == 0));
    }
}
