/*
 * Checks fireworks that run on after a tap: a rocket, a string of crackers and a cannon. Each test
 * puts its item into the place, taps it, and then steps the game's time by fixed amounts,
 * comparing nodes, colliders, click counts and sounds along the way. Time moves on through these
 * calls, so the waits add up and their order matters.
 */
namespace Brambletown.Game.Tests;

public sealed class CrackerTests : LinkedThingTests
{
    [Fact]
    public void A_rocket_burns_flies_bursts_and_stands_as_before()
    {
        var rocket = Place.Add<SkyrocketItem>("icerinkrocket", x: 8);
        var body = rocket.model!.Find("Body")!;
        var rest = body.Position.XY;
        Tap(rocket, thenWait: 0);
        // A touch during the burn must change nothing: the count stays at 1 and the collider is
        // already off.
        rocket.QuicklyTouch(null);
        Assert.Equal((1, false), (Clicks, rocket.coll!.Enabled));
        // Losing its parent marks the end of the one-second burn; from here the body flies free of
        // the item.
        Assert.Equal(1, SecondsUntil(() => body.Parent == null), 0.1f);
        Place.Run(seconds: 0.35f);
        Assert.InRange(body.Position.Y - rest.Y, 3, 4.5f);
        Assert.Equal("sound_icerink_whoosh", LoopOf(rocket));
        SecondsUntil(() => !body.Active);
        Assert.Equal((1, null), (Place.TimesHeard("sound_explode_2"), LoopOf(rocket)));
        Assert.Equal(1, SecondsUntil(() => body.Active), 0.05f);
        // The body is back one second after the burst, and this extra half second lets it settle
        // before position, turn, scale and collider are compared with the start.
        Place.Run(seconds: 0.5f);
        Assert.Equal((rest, 0f, Vector3.One, true), (body.Position.XY, body.Rotation, body.LocalScale, rocket.coll.Enabled));
    }

    [Theory]
    [InlineData("left")]
    [InlineData("removed")]
    [InlineData("hidden")]
    public void No_rocket_stays_in_the_sky(string how)
    {
        var rocket = Place.Add("icerinkrocket", x: 8);
        var body = rocket.model!.Find("Body")!;
        Tap(rocket, thenWait: 1.2f);
        Assert.Null(body.Parent);
        if (how == "left") ComeBack();
        else if (how == "removed") rocket.RemoveSelf();
        else rocket.SetVisible(false);
        Place.Run(3);
        Assert.False(body.IsAlive() && body.IsShown);
    }

    [Fact]
    public void Crackers_go_on_after_a_save_and_in_a_hand_until_they_are_tapped_again()
    {
        var crackers = Place.Add("icerinkcrackers", x: 5);
        // Measured before the tap, because burning crackers have a wider collider.
        var quietWidth = crackers.coll!.Size.X;
        Tap(crackers);
        crackers = Reloaded(crackers);
        Assert.Equal((true, "sound_icerink_crackers"), (Track(crackers, "RotateObj/Spine")!.IsLooping, LoopOf(crackers)));
        Assert.True(crackers.coll!.Size.X > quietWidth);

        var (hanging, shapes) = (crackers.model!.Find("RotateObj")!, crackers.model.GetComponents<PolygonCollider>());
        crackers.itemData.holdAngle = 40;
        var holder = Place.Add("character7", x: 10);
        holder.AttachItem(crackers, DepthType.Ahead, BaseItem.AttachType.LeftHandTake, true, -1);
        Place.Run(seconds: 1);
        // The remainder brings the angle into -180 to 180, so 320 reads as -40, the opposite of
        // the hold angle.
        Assert.Equal((-40f, true, false), (MathF.Round(MathF.IEEERemainder(hanging.LocalRotation, 360), 2), shapes[0].Enabled, shapes[1].Enabled));
        // Somebody shuts their holder in, and lets them out again.
        holder.SetAllCollidersEnabled(false);
        Assert.False(shapes[0].Enabled);
        holder.SetAllCollidersEnabled(true);
        Assert.True(shapes[0].Enabled);
        crackers.ReleaseFromParent();
        crackers.QuicklyTouch(null);
        Place.Run(seconds: 1);
        Assert.Equal((0f, false, "rest", null), (hanging.LocalRotation, shapes[0].Enabled, Track(crackers, "RotateObj/Spine")!.Name, LoopOf(crackers)));
    }

    [Fact]
    public void The_cannon_bangs_at_the_end_of_its_flip_book_and_then_has_to_cool()
    {
        Place.Scene.SetBehaviour<GunSaluteItem>("barecannon");
        var cannon = Place.Add("barecannon", x: 5);
        Tap(cannon, thenWait: 0.2f);
        Assert.Equal(0, Place.TimesHeard("sound_circus_cannon"));
        Place.Run(seconds: 2);
        Tap(cannon, thenWait: 1);
        Assert.Equal((1, 1), (Clicks, Place.TimesHeard("sound_circus_cannon")));
        // The second tap came 2.2 seconds after the first and was not counted; this one, a second
        // later, fires again.
        Tap(cannon, thenWait: 1);
        Assert.Equal(2, Place.TimesHeard("sound_circus_cannon"));
    }
}
