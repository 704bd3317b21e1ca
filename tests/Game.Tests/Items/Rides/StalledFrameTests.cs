/*
 * Runs the same ride twice, once in ordinary frames and once with much longer ones, and expects
 * nearly the same result. Run advances by ordinary frames, whereas Host.Step advances by a single
 * frame of the given length. Each run gets its own TestPlace, so nothing carries over between the
 * two. Tolerances allow for the coarser steps but not for a ride that overshoots its end.
 */
namespace Brambletown.Game.Tests;

/// <summary>A frame's time has no upper limit: one long frame must leave a ride where many short ones would.</summary>
public sealed class StalledFrameTests
{
    const int CableCar = 41, RollerCoaster = 57;

    /// <summary>
    /// Speed is raised step by step until the ride is at its top level, and three seconds then
    /// bring the cars into motion. The map must hold exactly one such ride.
    /// </summary>
    static GameMachine5AItem StartCoaster(TestPlace place)
    {
        var ride = place.Scene.GetAllItem().OfType<GameMachine5AItem>().Single();
        while (ride.curLv < SeatRideItem.MAX_LV) ride.AddSpeed();
        place.Run(3f);
        return ride;
    }

    [Theory]
    [InlineData(RollerCoaster)]
    [InlineData(CableCar)]
    public void Cars_and_chairs_stay_on_their_track_and_keep_their_spacing(int mapId)
    {
        List<Vector2> SeatsAfter(Action<TestPlace> sixSeconds)
        {
            using var place = new TestPlace(mapId);
            if (mapId == RollerCoaster) StartCoaster(place);
            sixSeconds(place);
            // Positions are copied into a list before the place is disposed on return.
            return [.. place.Scene.GetAllItem().OfType<TrackSeatItem>().Select(seat => seat.GetPosition().XY)];
        }

        // Both runs cover six seconds: 360 ordinary frames in one, a single frame in the other.
        var (smooth, stalled) = (SeatsAfter(place => place.Run(frames: 360)), SeatsAfter(place => place.Host.Step(6)));
        // Without this check a map that has no seats would pass, since a comparison of two empty
        // lists finds no difference.
        Assert.NotEmpty(smooth);
        Assert.All(smooth.Zip(stalled), seat => Assert.Equal(0, Vector2.Distance(seat.First, seat.Second), 0.5f));
    }

    [Fact]
    public void Nobody_goes_on_cheering_in_a_coaster_that_has_stopped_within_one_frame()
    {
        using var place = new TestPlace(RollerCoaster);
        var ride = StartCoaster(place);
        // Somebody must be cheering before the stop, or the final check would prove nothing.
        Assert.Contains(ride.chairs, car => car.needChangeFace);
        ride.IsStart = false;
        place.Host.Step(2);
        Assert.DoesNotContain(ride.chairs, car => car.needChangeFace);
    }

    [Fact]
    public void A_slide_lets_nobody_go_beyond_its_end()
    {
        // Only the sliding phase uses the given frame time. The wait before it runs in ordinary
        // frames, so both runs begin the slide in the same way.
        Vector2 EndOfRide(int path, float frameTime)
        {
            using var place = new TestPlace();
            SceneModel.Instance.GetItemData("playgroundslide")!.scriptParams = $"{path},right";
            var slide = place.Add("playgroundslide", x: 8, y: 1.5f);
            var start = slide.model!.Find("EndPoint")!.Position.XY + new Vector2(-3.5f, 2);
            var rider = place.Add("block", start.X, start.Y);
            slide.AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, -1);
            while (rider.IsWaitSlide) place.Run(frames: 1);
            while (rider.moveAnimType == BaseItem.MoveAnimType.Slide) place.Host.Step(frameTime);
            return rider.GetPosition().XY;
        }

        Assert.All([3, 14, 15, 16], path => Assert.Equal(0, Vector2.Distance(EndOfRide(path, TestStage.Frame), EndOfRide(path, 5)), 0.25f));
    }

    [Fact]
    public void Skis_stop_level_at_the_end_of_the_run()
    {
        using var place = new TestPlace();
        place.Add("skischoolrun", x: -8, y: 1);
        var skis = place.Add("skischoolskis", x: 2, y: 3.5f);
        skis.DropDown(new(2, 3.5f));
        // Brings the skis to the tilted part of the jump, 16 along the run. The frame of 20
        // seconds then has to carry them to the end at 32 and also take the tilt of 30 degrees
        // away.
        for (var frame = 0; frame < 600 && skis.GetPosition().X < -8 + 16; frame++) place.Run(frames: 1);
        Assert.Equal(30, skis.GetLocalRotation(), 0.5f);
        place.Host.Step(20);
        Assert.Equal(0, skis.GetLocalRotation(), 0.01f);
        Assert.Equal(-8 + 32, skis.GetPosition().X, 0.05f);
    }

    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.1f)]
    public void Whoever_is_flicked_over_the_ice_glides_as_far_on_a_slow_machine(float slowFrame)
    {
        static float Glide(float frameTime)
        {
            using var place = new TestPlace();
            place.Add("icerinkice", x: 11.5f, y: 3.9f);
            var skater = place.Add("character7", x: 8, y: 6);
            place.Hold(skater, 6, 1);
            for (var way = frameTime; way < 0.41f; way += frameTime)
            {
                // The finger's place follows from elapsed time at 7 units per second, so its speed
                // is the same for each frame length. With steps of 0.04 or 0.1 it lifts at 0.4
                // seconds, at x 8.8.
                place.Move(new Vector2(6 + 7 * way, 1));
                // The finger lifts while it still moves.
                if (way > 0.39f) place.Release();
                place.Host.Step(frameTime);
            }
            var from = skater.GetPosition().X;
            // The glide itself runs in ordinary frames, so a difference can only come from the
            // time under the finger and the frame in which it lifts.
            place.Run(6f);
            return skater.GetPosition().X - from;
        }

        var far = Glide(TestStage.Frame);
        // The skater must really have glided, as the tolerance below is 15 percent of this
        // distance and two skaters at rest would agree as well.
        Assert.InRange(far, 1.5f, 5);
        Assert.Equal(far, Glide(slowFrame), 0.15f * far);
    }
}
