/*
 * Checks three items that tip under a load: a seesaw with seats, a pair of scales and a sprung
 * seesaw. Build makes the beam with its two pans, Put and Seat load them, and the tests then let
 * time run and read poleAngle. A positive angle means that the left side is down, a negative one
 * the right. The beam moves over time, so a test has to run the place before it reads an angle.
 */
namespace Brambletown.Game.Tests;

public sealed class SeesawTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    T Build<T>(string id) where T : BaseItem
    {
        var beam = place.Add<T>(id, x: 8);
        // The pans get the beam's id with "left" or "right" after it. They are attached before
        // ResetState, and the tests rely on leftPan and rightPan being set once Build returns.
        foreach (var side in new[] { "left", "right" }) Put(place.Add(id + side, x: 14), beam);
        beam.ResetState();
        return beam;
    }

    /// <summary>
    /// Fails the test at once if the item is refused, so a wrong angle later cannot come from a
    /// load that was never there. A test that expects a refusal calls AttachItem itself.
    /// </summary>
    static BaseItem Put(BaseItem item, BaseItem on, BaseItem.AttachType how = BaseItem.AttachType.Place)
    {
        Assert.True(on.AttachItem(item, DepthType.Ahead, how, updatePosition: true, attachTypeIndex: -1));
        return item;
    }

    BaseItem Seat(string id, BaseItem seat) => Put(place.Add(id, x: 2), seat, BaseItem.AttachType.Sit);

    [Fact]
    public void The_heavier_seat_goes_down_also_after_a_save_and_empty_seats_are_level()
    {
        var seesaw = Build<SeesawItem>("playgroundseesaw");
        Seat("fountainpaddler", seesaw.leftPan!);
        place.Run(seconds: 1);
        Assert.Equal(10, seesaw.poleAngle);
        Assert.True(seesaw.leftPan!.GetPosition().Y < seesaw.rightPan!.GetPosition().Y - 0.5f);

        // The second sitter outweighs the first, so the angle must turn from 10 to -10. Entering
        // the room before time runs makes the loaded seesaw work this out from its saved sitters.
        Seat("fountainbusker", seesaw.rightPan);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
        seesaw = (SeesawItem)place.Scene.GetItemById("playgroundseesaw")!;
        Assert.Equal(-10, seesaw.poleAngle);

        seesaw.leftPan!.ReleaseAllAttachItems();
        seesaw.rightPan!.ReleaseAllAttachItems();
        place.Run(seconds: 1);
        Assert.Equal(0, seesaw.poleAngle);
    }

    [Fact]
    public void A_pan_takes_off_what_it_added_and_nothing_for_what_it_refused()
    {
        var scales = Build<BalanceScaleItem>("schoolscales");
        var ball = Put(place.Add("ball", x: 2), scales.rightPan!);
        // The ball already lies in the right pan when the left one refuses it. The left weight
        // must stay 0, and the beam leans right by -5, which the pole node shows as -30 degrees,
        // read back as 330.
        Assert.False(scales.leftPan!.AttachItem(ball, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        place.Run(seconds: 1);
        Assert.Equal((0, -5), (scales.leftPan.weight, scales.poleAngle));
        Assert.Equal(360 - 30, scales.model!.Find("Pole")!.LocalRotation, 0.01);

        // The ball grows while it lies in the pan. The weight returns to 0 only if the pan takes
        // off the amount it added, not one worked out anew from the larger box.
        ball.coll!.Size *= 2;
        ball.ReleaseFromParent();
        Assert.Equal(0, scales.rightPan!.weight);
    }

    [Theory]
    [InlineData("ball")]
    [InlineData("fountainpaddler")]
    [InlineData("fountainbusker")]
    [InlineData("playgroundlampgiraffe")]
    [InlineData("playgroundcherries", 2)]
    public void The_sprung_seesaw_swings_past_its_goal_and_comes_to_rest(string load, int count = 1)
    {
        var seesaw = Build<SeesawBItem>("playgroundspringsaw");
        for (var i = 0; i < count; i++) Put(place.Add(load, x: 2), seesaw.rightPan!);
        // The goal is 0.8 for each unit of weight, down to -8 at most: a weight of 5 gives -4, and
        // 10 or more gives -8.
        var goal = MathF.Max(-0.8f * seesaw.rightPan!.weight, -8);
        // A bare whole number counts frames, while a float or a named "seconds" counts seconds.
        // After five frames the beam must already lean to the loaded side.
        place.Run(5);
        Assert.True(seesaw.poleAngle < 0);
        place.Run(seconds: 15);
        Assert.False(seesaw.isPlayAnim);
        Assert.Equal(goal, seesaw.poleAngle, 0.001);

        seesaw.rightPan.ReleaseAllAttachItems();
        place.Run(seconds: 20);
        Assert.Equal((false, 0), (seesaw.isPlayAnim, seesaw.poleAngle));
    }
}
