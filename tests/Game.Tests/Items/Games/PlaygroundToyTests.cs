/*
 * Checks playground and sports toys that move what is put on them: trampolines, swinging balls,
 * swim rings, a dribbled ball, launchers and a spring seat. DropOn lets an item fall on a toy,
 * while Seat attaches a person directly. Neither lets time pass, so a test runs the place itself
 * before it looks at movement. Heights does both, running the place frame by frame while it
 * records how low and how high a node gets.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class PlaygroundToyTests : IDisposable
{
    const string GrownUp = "fountainbusker", Child = "fountainpaddler";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    BaseItem DropOn(string id, BaseItem target, float up = 1.5f)
    {
        var item = place.Add(id, x: 2);
        place.Drop(item, target.GetPosition().X, target.GetPosition().Y + up);
        return item;
    }

    BaseItem Seat(string id, BaseItem seat)
    {
        var person = place.Add(id, x: 2);
        Assert.True(seat.AttachItem(person, DepthType.Ahead, AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        return person;
    }

    (float Lowest, float Highest) Heights(Node node, int frames)
    {
        // ToList is needed here: each sample runs a frame, and without the list Min and Max would
        // each go through the sequence and run the place a second time over different heights.
        var heights = Enumerable.Range(0, frames).Select(_ => { place.Run(1); return node.Position.Y; }).ToList();
        return (heights.Min(), heights.Max());
    }

    [Fact]
    public void A_trampoline_bounces_its_load_and_cannot_be_dragged_meanwhile()
    {
        var trampoline = place.Add("playgroundtrampoline", x: 8);
        var ball = DropOn("ball", trampoline);
        place.Run(seconds: 1);
        var (lowest, highest) = Heights(ball.Node, 120);
        // The ball has had a second to land, so the 120 frames hold only bouncing and not the fall
        // from the drop.
        Assert.Equal(1.25f, highest - lowest, 0.05);
        Assert.False(trampoline.CanDrag());
        ball.RemoveSelf();
        Assert.True(trampoline.CanDrag());
    }

    [Fact]
    public void A_fat_pet_bounces_itself_thin()
    {
        var cat = (AnimalBItem)DropOn("petshopcat", place.Add("playgroundtrampoline", x: 8));
        cat.SetBodyState(AnimalBItem.BodyState.Fat);
        // The cat must still be fat at 1.5 seconds and thin at 2.5, which keeps the slimming from
        // happening on landing.
        place.Run(seconds: 1.5f);
        Assert.True(cat.model!.Find("Fat")!.Active);
        place.Run(seconds: 1);
        Assert.False(cat.model.Find("Fat")!.Active);
    }

    [Fact]
    public void Only_the_living_light_the_lamps_and_a_full_column_goes_dark_before_it_counts_again()
    {
        var lamps = place.Add<TrampolineBLampItem>("playgroundlampgiraffe", x: 13);
        var trampoline = place.Add("playgroundbigtrampoline", x: 8);
        var ball = DropOn("ball", trampoline);
        place.Run(seconds: 3);
        // The ball is still on the trampoline after three seconds, so the dark lamps are not due
        // to its having fallen off.
        Assert.Equal((trampoline, 0), (ball.parentItem, lamps.curLightNum));
        ball.RemoveSelf();

        var child = DropOn(Child, trampoline);
        place.Run(seconds: 20);
        Assert.InRange(lamps.curLightNum, 13, 14);
        Assert.Equal(1, place.TimesHeard("sound_trampoline_2"));
        child.RemoveSelf();
        while (lamps.curLightNum > 5) place.Run(1);
        // With at most five lamps left and the column going dark, this addition must be ignored;
        // 0.7 seconds later the count is 0 and the animation has ended.
        lamps.AddLightNum(2);
        place.Run(seconds: 0.7f);
        Assert.Equal((0, false), (lamps.curLightNum, lamps.isPlayAnim));
    }

    [Fact]
    public void The_balls_hop_once_when_something_has_landed_in_the_tub()
    {
        var tub = place.Add("playgroundballtub", x: 8);
        var ball = tub.model!.Find("Front/ball2")!;
        var rest = ball.Position.Y;
        DropOn("ball", tub, up: 2);
        // Heights also moves time on by 90 frames, so the next assertion sees the ball after its
        // hop, back at rest.
        Assert.Equal(rest + 0.11f, Heights(ball, 90).Highest, 0.011);
        Assert.Equal(rest, ball.Position.Y, 0.0001);
    }

    [Fact]
    public void The_cherries_knock_for_seven_seconds_whatever_taps_come_meanwhile()
    {
        var cherries = place.Add<SwingBallItem>("playgroundcherries", x: 8);
        place.Tap(cherries);
        place.Run(seconds: 6.5f);
        place.Tap(cherries);
        Assert.True(cherries.isShake);
        // Eight seconds after the first tap the shaking is over. Had the second tap restarted the
        // seven seconds, it would last until 13.5.
        place.Run(seconds: 1.5f);
        Assert.False(cherries.isShake);
    }

    [Fact]
    public void Balls_with_equal_angles_stay_at_rest()
    {
        // The item data is changed before the toy is made from it. With both angles at 10 there is
        // no distance to swing, so a tap must not start the shaking.
        SceneModel.Instance.GetItemData("playgroundcherries")!.scriptParams = "10,10";
        var cherries = place.Add<SwingBallItem>("playgroundcherries", x: 8);
        place.Tap(cherries);
        place.Run(2);
        Assert.Equal((false, 10), (cherries.isShake, cherries.model!.Find("BallRight")!.LocalRotation));
    }

    [Fact]
    public void A_swim_ring_takes_one_person_or_one_ring_and_nobody_on_a_stool()
    {
        var ring = place.Add("swimmingpoolswimring", x: 8);
        var (other, child) = (place.Add("swimmingpoolswimring", x: 12), place.Add(Child, x: 4));
        // An empty ring takes another ring or a sitting child, but not a ball.
        Assert.Equal((true, true, false), (ring.CanAttatchItem(other), ring.CanSit(child), ring.CanAttatchItem(place.Add("ball", x: 1))));
        Seat(GrownUp, ring);
        var stool = place.Add("stoolwood", x: 15);
        // With the adult in it, the ring refuses the second ring and the child, and can no longer
        // be put on a stool itself.
        Assert.Equal((false, false, false), (ring.CanAttatchItem(other), ring.CanSit(child), ring.CanPlaceOnItem(stool)));
        stool.AttachItem(other, DepthType.Ahead, AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        // This ring is empty, and still refuses the child because it lies on the stool.
        Assert.False(other.CanSit(child));
    }

    [Theory]
    [InlineData(GrownUp, 0.36f, true)]
    [InlineData(Child, 0.16f, false)]
    public void A_ball_is_dribbled_until_its_holder_sits_down_or_loses_it(string who, float height, bool sitsDown)
    {
        var person = place.Add<CharacterItem>(who, x: 8);
        var ball = place.Add<TakePlayAnimAItem>("playgroundbasketball", x: 3);
        var hand = person.leftHand!.takePoint!.Position;
        // The ball is let go 0.56 below the hand's take point, near enough for the hand to take
        // it.
        place.Drop(ball, hand.X, hand.Y - 0.56f);
        place.Run(seconds: 1);
        Assert.True(ball.isPlayAnim);
        var (lowest, highest) = Heights(ball.Node, 90);
        Assert.Equal(height, highest - lowest, 0.01);
        // The lowest point of the bounce is at the person's feet, so the ball reaches the floor.
        Assert.Equal(person.GetPosition().Y, lowest, 0.1);
        // The ball's own upward direction has no sideways part, which means it stays upright while
        // the hand holds it.
        Assert.Equal(ball.GetPosition().X, ball.Node.PointToWorld(Vector2.UnitY).X, 0.01);

        if (sitsDown) place.Add("stoolwood", x: 12).AttachItem(person, DepthType.Ahead, AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        else ball.ReleaseFromParent();
        // No time runs before this: sitting down or letting go must end the dribbling and reset
        // the hand immediately.
        Assert.False(ball.isPlayAnim);
        Assert.Equal(ItemData.HOLD_HAND_STATE.Normal, person.leftHand.takeState);
    }

    [Theory]
    [InlineData("playgroundspringrocket", Child, 3.1f)]
    [InlineData("stadiumspringboard", GrownUp, 3.1f)]
    [InlineData("stadiumlaunchpad", GrownUp, 0.1f)]
    [InlineData("stadiumlaunchpad", "ball", 0.1f)]
    public void A_launcher_flings_its_load_to_the_ground_and_takes_no_other_meanwhile(string id, string load, float delay)
    {
        var launcher = place.Add<LauncherItem>(id, x: 13);
        var item = launcher is SpringChairItem ? Seat(load, launcher) : DropOn(load, launcher);
        // Half a second past the delay the load is in the air: 3.6 seconds for the two springs,
        // 0.6 for the launch pad.
        place.Run(seconds: delay + 0.5f);
        Assert.Equal(LauncherItem.AnimStage.Flight, launcher.animStage);
        Assert.True(item.GetPosition().Y > 2.5f);
        // A child dropped on the launcher during the flight must not become its load.
        Assert.NotEqual(launcher, DropOn(Child, launcher).parentItem);

        place.Run(seconds: 4);
        Assert.True(item.ParentIsGround());
        Assert.Equal(LauncherItem.AnimStage.Static, launcher.animStage);
        // The launcher stands at x 13, so this load has to land at least three units to its left.
        if (launcher is PassGameMachineGItem) Assert.InRange(item.GetPosition().X, 2, 10);
        if (item is CharacterItem person) Assert.Equal(Hand.State.Default, person.leftHand!.state);
    }

    [Fact]
    public void The_soft_seat_stays_sunk_until_its_sitter_gets_up()
    {
        var flower = place.Add("playgroundspringflower", x: 8);
        var seat = flower.GetSitPoint();
        var rest = seat.Position.Y;
        var child = Seat(Child, flower);
        place.Run(seconds: 3);
        // The seat is 0.36 lower three seconds after the child sat down, so it has not sprung back
        // under the load.
        Assert.Equal(rest - 0.36f, seat.Position.Y, 0.001);
        child.ReleaseFromParent();
        place.Run(seconds: 4.5f);
        Assert.Equal(rest, seat.Position.Y, 0.001);
        // The spring must have its full length again too, not only the seat its height.
        Assert.Equal(1, flower.model!.Find("Spring")!.LocalScale.Y, 0.001);
    }
}
