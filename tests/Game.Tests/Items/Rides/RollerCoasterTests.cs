/*
 * Checks a machine that drives a car with one rider along a track of numbered segments. Build
 * saves an index and a timer for the car and has Reload load the room, which sets ride and car;
 * StartAt then raises the level and RunTo steps frame by frame. Build must come first, as both
 * fields are null until then. Reload replaces both, so a position that is to be compared has to be
 * read before it.
 */
namespace Brambletown.Game.Tests;

public sealed class RollerCoasterTests : IDisposable
{
    const string Coaster = "rollercoastertrack", Lion = "rollercoastercarlion", Sloth = "rollercoastercarsloth";
    const string Train = "baretrain", TrainCar = "baretraincar", Whistle = AudioConst.GAME_MACHINE_5_3;

    readonly TestPlace place = new();
    GameMachine5AItem ride = null!;
    GameMachine5BItem car = null!;

    public void Dispose() => place.Dispose();

    CharacterItem Rider => (CharacterItem)car.childItems.Single();

    bool Cheers => Rider.leftHand!.state == Hand.State.LiftUp;

    /// <summary>A machine with one car, in which somebody sits.</summary>
    void Build(string machineId, string carId, int index, float timer = 0)
    {
        var (machine, seat) = (place.Add(machineId, x: 6, y: 6), place.Add(carId, x: 6));
        Assert.True(machine.AttachItem(seat, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        Assert.True(seat.AttachItem(place.Add("character7", x: 6), DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        (seat.archiveData.state, seat.archiveData.floatParam1) = (index, timer);
        Reload();
    }

    void Reload()
    {
        place.Enter(TestPlace.BareRoom);
        ride = place.Scene.GetAllItem().OfType<GameMachine5AItem>().Single();
        car = ride.chairs.Single();
    }

    void StartAt(int level)
    {
        ride.IsStart = true;
        while (ride.curLv < level) ride.AddSpeed();
    }

    /// <summary>Runs until the car enters the segment, and looks at it after each frame.</summary>
    void RunTo(int index, Action? look = null)
    {
        for (var frame = 0; frame < 10_000; frame++)
        {
            var before = car.index;
            place.Run(frames: 1);
            look?.Invoke();
            // The index has to change to the wanted one, so RunTo(0) from segment 0 goes a whole
            // round instead of returning at once.
            if (car.index == index && before != index) return;
        }
        Assert.Fail($"The car never enters segment {index}.");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_segments_join_but_for_the_top_of_the_loop(bool isTrain)
    {
        CoasterTrack track = isTrain ? new CoasterTrackB() : new CoasterTrackA();
        for (var index = 0; index < track.SegmentCount; index++)
        {
            var next = (index + 1) % track.SegmentCount;
            var gap = Vector2.Distance(track.CalculateXY(index, 1), track.CalculateXY(next, 0));
            // The one gap allowed, about 1.1 units, lies between segments 17 and 18. Angles may
            // differ by whole turns, such as 360 against 0.
            Assert.True(index == 17 ? gap is > 1.09f and < 1.11f : gap < 0.06f, $"{gap} after segment {index}");
            Assert.Equal(0, (track.CalculateAngle(index, 1) - track.CalculateAngle(next, 0)) % 360, tolerance: 0.01f);
        }
    }

    [Theory]
    [InlineData(17, -14.9f, -0.164f, -90)]
    [InlineData(18, -6.15f, 0.43f, 90)]
    public void A_car_that_was_saved_in_the_loop_stands_there_again_with_its_rider(int index, float x, float y, float angle)
    {
        Build(Coaster, Lion, index, timer: 0.5f);
        var seated = Rider.GetPosition().XY;
        Reload();
        place.Run(1f);
        Assert.True(Vector2.Distance(new(x, y), car.GetLocalPosition().XY) < 0.001f);
        // The remainder brings the angle into -180 to 180, so that 270 reads as -90.
        Assert.Equal(angle, MathF.IEEERemainder(Rider.Node.Rotation, 360), tolerance: 0.01f);
        Assert.True(Vector2.Distance(seated, Rider.GetPosition().XY) < 0.01f);
    }

    [Theory]
    [InlineData(Lion, 2, new int[0], 0)]
    [InlineData(Lion, 3, new[] { 3, 4, 5, 6, 7, 8, 9, 10, 17, 18 }, 3)]
    [InlineData(Sloth, 5, new int[0], 3)]
    public void From_level_three_on_riders_cheer_on_the_hills_and_in_the_loop(string id, int level, int[] cheering, int whistles)
    {
        Build(Coaster, id, index: 0);
        StartAt(level);
        for (var round = 1; round <= 2; round++)
        {
            // The car is looked at in each frame of a round. The whistles are a running total, so
            // 3 a round means 3 after the first and 6 after the second; the last row has them
            // without any cheering.
            RunTo(0, () => Assert.Equal(cheering.Contains(car.index), Cheers));
            Assert.Equal(round * whistles, place.TimesHeard(Whistle));
        }
    }

    [Fact]
    public void A_car_passes_behind_the_timber_and_is_jolted_where_it_turns()
    {
        Build(Coaster, Lion, index: 0);
        StartAt(1);
        var (jolted, wasShaking) = (new List<int>(), false);
        RunTo(0, () =>
        {
            // A greater depth than the machine's puts the rider behind it, which must hold from
            // segment 1 to 13 and nowhere else.
            Assert.Equal(car.index is >= 1 and <= 13, Rider.Node.Depth > ride.Node.Depth);
            // Notes the segment where a jolt starts, not each frame that it lasts. The first five
            // starts are compared.
            if (car.isPlayAnim && !wasShaking) jolted.Add(car.index);
            wasShaking = car.isPlayAnim;
        });
        Assert.Equal([2, 7, 12, 14, 16], jolted.Take(5));
    }

    [Fact]
    public void Switched_off_it_rolls_out_and_the_rider_calms_down()
    {
        Build(Coaster, Lion, index: 16);
        StartAt(5);
        RunTo(17);
        Assert.True(Cheers);
        ride.IsStart = false;
        place.Run(2f);
        // The same timer a second later shows that the car had come to a stand within two seconds.
        var stopped = car.timer;
        place.Run(1f);
        Assert.InRange(stopped, 0.3f, 0.7f);
        Assert.Equal((stopped, false, 1), (car.timer, Cheers, place.TimesHeard(AudioConst.GAME_MACHINE_5_2)));
    }

    [Fact]
    public void A_segment_that_the_track_lacks_becomes_the_first()
    {
        // The coaster has a segment 17 but the train's track does not, so the saved index gives
        // way to 0 in the first frame.
        Build(Train, TrainCar, index: 17);
        StartAt(1);
        place.Run(frames: 1);
        Assert.Equal(0, car.index);
    }

    [Fact]
    public void The_wheels_of_the_train_turn_the_way_it_goes_and_nobody_cheers()
    {
        Build(Train, TrainCar, index: 0);
        StartAt(5);
        var wheel = car.model!.Find("Tyres/Left")!;
        var (x, angle) = (car.GetLocalPosition().X, wheel.LocalRotation);
        RunTo(0, () =>
        {
            // A wheel that goes from 10 to 350 has turned by -20 and not by 340, which the
            // remainder sorts out.
            var (way, turn) = (car.GetLocalPosition().X - x, MathF.IEEERemainder(wheel.LocalRotation - angle, 360));
            (x, angle) = (car.GetLocalPosition().X, wheel.LocalRotation);
            // Going right turns the wheel by a negative angle, going left by a positive one. Steps
            // of 0.025 or less along X are not judged.
            if (MathF.Abs(way) > 0.025f) Assert.Equal(-Math.Sign(way), Math.Sign(turn));
            Assert.False(Cheers);
        });
        Assert.Equal(0, place.TimesHeard(Whistle));
    }
}
