/*
 * Checks the gym machines: how they move with a rider, who may use them, and what survives a
 * reload of the room. The seated tests build machine and seat with SetUp and put a person on with
 * PutOn; the others attach a rider or holder directly. After that a test lets time run and reads
 * node positions, digit displays or the rider's action. Entering the room again replaces the item
 * objects, so references taken before it must be fetched anew.
 */
namespace Brambletown.Game.Tests;

public sealed class ExerciseMachineTests : IDisposable
{
    const string GrownUp = "character7", Child = "character24";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>The machine, and what is sat on.</summary>
    (ExerciseMachineItem Machine, BaseItem Seat) SetUp(string id, string seatId)
    {
        place.Add(id, x: 8);
        if (seatId != id) place.Add(seatId, x: 8, y: 0.99f);
        // The items are looked up only after this, so that the tests work with loaded objects and
        // not with the ones just added.
        place.Enter(TestPlace.BareRoom);
        return ((ExerciseMachineItem)place.Scene.GetItemById(id)!, place.Scene.GetItemById(seatId)!);
    }

    /// <summary>
    /// Attaches the person directly instead of dropping it, and fails at once if the seat refuses,
    /// so later assertions can rely on a rider being there.
    /// </summary>
    CharacterItem PutOn(BaseItem seat, string id)
    {
        var person = place.Add<CharacterItem>(id, x: 14);
        Assert.True(seat.AttachItem(person, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        return person;
    }

    /// <summary>
    /// An empty path makes the machine's whole model the handle; in that case the seat is an item
    /// of its own.
    /// </summary>
    [Theory]
    [InlineData("gymgiraffe", "gymgiraffe", "Front/Pullbar")]
    [InlineData("s111mask25", "gympullupseat", "")]
    [InlineData("gymbutterfly", "gymbutterfly", "Front/Pole/Right/1/2/3/4")]
    public void The_handle_keeps_to_the_hand_also_after_loading_and_returns_to_rest(string id, string seatId, string path)
    {
        var (machine, seat) = SetUp(id, seatId);
        PutOn(seat, GrownUp);
        place.Enter(TestPlace.BareRoom);
        (machine, seat) = ((ExerciseMachineItem)place.Scene.GetItemById(id)!, place.Scene.GetItemById(seatId)!);
        var (rider, handle) = (machine.character!, path == "" ? machine.model! : machine.model!.Find(path)!);
        var hand = rider.GetRightHand()!.takePoint!;
        // The rest heights are read before any time runs after loading, while the handle has not
        // yet moved with the rider. The gap is what must stay constant.
        var (gap, rest) = (hand.Position.Y - handle.Position.Y, (handle.Position.Y, seat.model!.Position.Y));
        // Somebody may be left there for days.
        place.Host.Step(TimeSpan.SecondsPerDay * 10);
        // Twenty samples 0.27 seconds apart cover 5.4 seconds of exercise, with the clock already
        // ten days on, where a loss of precision in the timing would show as a drifting gap.
        for (var i = 0; i < 20; i++)
        {
            place.Run(0.27f);
            Assert.Equal(gap, hand.Position.Y - handle.Position.Y, 0.1f);
        }
        Assert.False(seat.CanSit(place.Add(Child, x: 3)));

        rider.ReleaseFromParent();
        Assert.Equal(Hand.State.Default, rider.GetLeftHand()!.state);
        Assert.False(machine.CanPlayAnim());
        // The hands let go at once, but handle and seat need time to travel back, so their heights
        // and the free seat are checked only after this.
        place.Run(0.7f);
        Assert.True(seat.CanSit(rider));
        Assert.Equal(rest.Item1, handle.Position.Y, 0.02f);
        Assert.Equal(rest.Item2, seat.model.Position.Y, 0.02f);
    }

    [Theory]
    [InlineData("gymgiraffe", "gymgiraffe", false)]
    [InlineData("s111mask25", "gympullupseat", false)]
    [InlineData("gymbutterfly", "gymbutterfly", false)]
    [InlineData("gymbull", "gymbull", true)]
    public void A_child_only_sits_and_another_pose_stops_all_but_the_bike(string id, string seatId, bool goesOn)
    {
        var (machine, seat) = SetUp(id, seatId);
        var child = PutOn(seat, Child);
        Assert.False(machine.isPlay);
        // The seat holds one person, so the child has to leave before the adult can be put on.
        child.ReleaseFromParent();

        var rider = PutOn(seat, GrownUp);
        place.Run(0.3f);
        Assert.True(machine.isPlay);
        rider.SetAction(CharacterItem.ActionType.ACTION_8, false);
        // A bare whole number counts frames, not seconds: the machine has three frames to notice
        // the new pose.
        place.Run(3);
        Assert.Equal(goesOn, machine.isPlay);
    }

    [Fact]
    public void The_chosen_plates_are_saved_go_up_and_slow_the_rider()
    {
        var (machine, _) = SetUp("gymgiraffe", "gymgiraffe");
        place.Tap(machine.model!.Find("WeightPlates1")!);
        place.Enter(TestPlace.BareRoom);
        var giraffe = (WeightStackItem)place.Scene.GetItemById("gymgiraffe")!;
        // The paths differ because the chosen plate now hangs under the moving WeightPlates node,
        // while the unchosen one is still directly under the model.
        var (second, third) = (giraffe.model!.Find("WeightPlates/WeightPlates1")!, giraffe.model.Find("WeightPlates2")!);
        var (secondY, thirdY) = (second.Position.Y, third.Position.Y);

        Assert.Equal(0.75f, PutOn(giraffe, GrownUp).actionSpeed);
        // This is about 1.4 seconds, a moment at which the chosen plate is 0.47 above its start.
        place.Run(MathF.PI / 2.25f);
        Assert.Equal(secondY + 0.47f, second.Position.Y, 0.01f);
        Assert.Equal(thirdY, third.Position.Y);
        place.Tap(third);
        // The tap on the third plate came during the exercise: the choice stays at 1, and the only
        // button sound is that of the first tap.
        Assert.Equal((1, 1), (giraffe.weightPlatesIndex, place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void The_running_machine_keeps_its_speed_and_whole_seconds_and_starts_the_clock_anew()
    {
        var hare = place.Add<RunningSimulatorItem>("gymhare", x: 8);
        var runner = place.Add<CharacterItem>(GrownUp, x: 14);
        hare.AttachItem(runner, DepthType.Ahead, BaseItem.AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        Assert.Equal(CharacterItem.ActionType.Normal, runner.actionType);
        hare.QuicklyTouch(null);
        place.Run(2.6f);
        hare.QuicklyTouch(null);

        place.Enter(TestPlace.BareRoom);
        hare = (RunningSimulatorItem)place.Scene.GetItemById("gymhare")!;
        runner = (CharacterItem)hare.childItems.Single();
        // Two touches before the reload led to speed 2, and the 2.6 seconds between them come back
        // as 2.
        Assert.Equal((CharacterItem.ActionType.ACTION_1, 2f), (runner.actionType, runner.actionSpeed));
        Assert.Equal("0002", TestPlace.ReadDigits(hare.model!.Find("Front/Num")!));
        hare.QuicklyTouch(null);
        hare.QuicklyTouch(null);
        // Touches three and four bring the runner back to standing with the clock still at 2; only
        // the fifth, which starts a new run, sets it to 0.
        Assert.Equal((CharacterItem.ActionType.Normal, 2), (runner.actionType, (int)hare.timer));
        hare.QuicklyTouch(null);
        Assert.Equal(0, hare.timer);
    }

    [Fact]
    public void The_vibrator_shakes_only_under_somebody_whom_it_has_taken()
    {
        var jelly = place.Add("gymjelly", x: 8);
        var rider = PutOn(place.Add("stoolbar", x: 3), GrownUp);
        var (platform, display) = (jelly.GetPlatform(), jelly.model!.Find("Front/Displayer/Anim")!.GetComponent<FrameAnimation>()!);
        var rest = platform.LocalPosition.XY;
        bool GetOn() => jelly.AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        // The attempt is made first and the display read after it, so this covers both: the rider
        // on the stool is refused, and the refusal starts nothing.
        Assert.False(GetOn() || display.isPlaying);

        rider.ReleaseFromParent();
        Assert.True(GetOn());
        place.Run(5);
        Assert.True(display.isPlaying && platform.LocalPosition.XY != rest);
        rider.ReleaseFromParent();
        // No time runs after the release, so platform and display must be reset by the release
        // itself.
        Assert.Equal((rest, false), (platform.LocalPosition.XY, display.isPlaying));
        Assert.Equal("00", TestPlace.ReadDigits(jelly.model.Find("Front/Displayer/Num/Pulse")!));
    }

    [Theory]
    [InlineData(GrownUp, 0.71f)]
    [InlineData(Child, 0.46f)]
    public void The_expander_is_as_wide_as_its_holder(string id, float handleX)
    {
        var dog = place.Add("gymsausagedog", x: 3);
        place.Add(id, x: 8).AttachItem(dog, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1);
        // Read without running a frame: the width is set while attaching, and goes back to 0.532
        // while releasing.
        Assert.Equal(handleX, dog.model!.Find("RightHandle")!.LocalPosition.X);
        dog.ReleaseFromParent();
        Assert.Equal(0.532f, dog.model.Find("RightHandle")!.LocalPosition.X);
    }

    [Fact]
    public void The_treadmill_shows_its_speed_under_a_pet_and_slims_it()
    {
        place.Scene.SetBehaviour<TreadmillItem>("testtreadmill");
        var (mill, cat) = (place.Add("testtreadmill", x: 8), place.Add<AnimalBItem>("petshopcat", x: 3));
        cat.SetBodyState(AnimalBItem.BodyState.Fat);
        mill.QuicklyTouch(null);
        Assert.Equal("000", TestPlace.ReadDigits(mill.model!.Find("Num")!));
        mill.AttachItem(cat, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        // The touch alone left the display at 000; the speed appears as soon as the cat is on.
        Assert.Equal("080", TestPlace.ReadDigits(mill.model.Find("Num")!));
        place.Run(2.3f);
        Assert.True(cat.model!.Find("Fat")!.Active);
        // The cat is still fat after 2.3 seconds and slim after 2.6, so the change must fall in
        // between.
        place.Run(0.3f);
        Assert.False(cat.model.Find("Fat")!.Active);
    }
}
