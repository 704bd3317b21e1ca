/*
 * Tests items that move a part or their whole model when tapped or called by a remote control.
 * Each test starts a move, often disturbs it with a second tap or call, and then compares
 * positions after a given time. Reloading in the middle or at the end of a move shows what was
 * saved. Send serves the tests that need the answer to a remote call.
 */
namespace Brambletown.Game.Tests;

public sealed class TapMoveTests : MovingThingTests
{
    /// <summary>
    /// An item that is no IRemoteTarget makes the cast throw, which fails the test.
    /// </summary>
    static RemoteAnswer Send(Remote signal, BaseItem to) => ((IRemoteTarget)to).OnRemote(new(signal, to));

    [Fact]
    public void The_moon_refuses_the_rope_while_it_rises_and_is_saved_where_it_was_going()
    {
        var moon = place.Add<ClickMoveItem>("theatremoon", x: 5);
        var low = PartOf(moon, "Moon").LocalPosition.Y;
        Assert.Equal(RemoteAnswer.Done, Send(Remote.Pull, moon));
        place.Run(seconds: 1);
        Assert.Equal(RemoteAnswer.Refused, Send(Remote.Pull, moon));
        moon.QuicklyTouch(null);
        // The moon is still between its two ends, so neither the refused pull nor the touch has
        // turned it back or finished its way.
        Assert.InRange(PartOf(moon, "Moon").LocalPosition.Y, low + 1, 4);
        Assert.NotNull(moon.audioPlayer);

        moon = Reload(moon);
        // It was saved on its way up, yet loading shows it at the goal of 4.7.
        Assert.Equal(4.7f, PartOf(moon, "Moon").LocalPosition.Y, 0.001f);
        Send(Remote.Press, moon);
        place.Run(seconds: 2.3f);
        Assert.Equal(low, PartOf(moon, "Moon").LocalPosition.Y, 0.001f);
        Assert.Null(moon.audioPlayer);
    }

    [Theory]
    [InlineData("modelmover")]
    [InlineData("bareslider")]
    public void A_model_that_takes_its_end_point_along_goes_there_only_once(string id)
    {
        // The behaviour has to be set before the item is added, since it decides which class is
        // built.
        place.Scene.SetBehaviour<QuicklyTouchChangePosItem>("bareslider");
        var box = Reload(place.Add(id, x: 5));
        place.Tap(box);
        place.Run(seconds: 1.1f);
        Assert.Equal(1, box.model!.LocalPosition.X, 0.001f);

        box = Reload(box);
        Assert.Equal(0.5f, box.model!.LocalPosition.Y, 0.001f);
        place.Tap(box);
        place.Run(seconds: 1.1f);
        // The length of XY checks both coordinates at once: the second tap has brought the model
        // back to its start.
        Assert.Equal(0, box.model.LocalPosition.XY.Length(), 0.001f);
    }

    [Theory]
    [InlineData("toaster", "Toast", 0.5f, 0.7f)]
    [InlineData("gull", "", 1.6f, -0.7f)]
    public void What_goes_out_and_back_takes_no_second_tap_and_ends_where_it_began(string id, string path, float seconds, float furthest)
    {
        var item = place.Add(id, x: 5, y: 3);
        var part = path == "" ? item.model! : PartOf(item, path);
        item.QuicklyTouch(null);
        var way = Watch(seconds * 0.6f, () => part.LocalPosition.Y);
        // This touch falls at 60 percent of the way's time, and the run after it ends at 105
        // percent. For the toaster that is 0.3 + 0.225 = 0.525 of 0.5 seconds, so a restarted move
        // would still be under way at the check.
        item.QuicklyTouch(null);
        place.Run(seconds * 0.45f);
        // MaxBy picks the furthest sample but keeps its sign, which the gull's -0.7 needs.
        Assert.Equal(furthest, way.MaxBy(MathF.Abs), 0.03f);
        Assert.Equal(0, part.LocalPosition.Y);
    }

    [Fact]
    public void The_hermit_crab_hides_at_a_press_is_felt_smaller_and_stays_hidden()
    {
        var hermit = place.Add<ClickMoveAnimBItem>("hermit", x: 5);
        Assert.Equal(RemoteAnswer.Ignored, Send(Remote.Pull, hermit));
        Assert.Equal(RemoteAnswer.Done, Send(Remote.Press, hermit));
        // No time has passed since the first press, so the crab is still moving and refuses.
        Assert.Equal(RemoteAnswer.Refused, Send(Remote.Press, hermit));

        hermit = Reload(hermit);
        // The loaded crab is at the end of its move, with its collider already reduced from 0.98
        // to 0.64.
        Assert.Equal((-0.35f, 0.64f), (PartOf(hermit, "Body").LocalPosition.Y, hermit.coll!.Size.Y));
        place.Tap(hermit);
        place.Run(seconds: 0.3f);
        Assert.Equal((0, 0.98f), (PartOf(hermit, "Body").LocalPosition.Y, hermit.coll.Size.Y));
    }

    [Fact]
    public void The_flyer_flaps_from_one_pull_to_the_next_and_its_rope_must_be_back_first()
    {
        var flyer = place.Add<AnimationAItem>("museumflyer", x: 5);
        var rope = PartOf(flyer, "Rope");
        Assert.Equal(1, rope.LocalPosition.Y);
        flyer.QuicklyTouch(null);
        Assert.Equal(0.8f, Watch(1, () => rope.LocalPosition.Y).Min(), 0.01f);
        // The rope is not back yet, so this tap must do nothing. Had it counted, the flyer would
        // be stopped, and the checks after loading would find no flapping.
        place.Tap(flyer);
        place.Run(seconds: 0.3f);
        Assert.Equal(1, rope.LocalPosition.Y);

        flyer = Reload(flyer);
        var (wing, gear) = (PartOf(flyer, "Body/RightWing"), PartOf(flyer, "Gear").GetComponent<FrameAnimation>()!);
        Assert.Equal(-5, Watch(2.2f, () => AngleOf(wing)).Min(), 0.05f);
        Assert.True(gear.isPlaying && flyer.audioPlayer != null);
        place.Tap(flyer);
        // A stopped wing keeps one angle for the whole watch.
        Assert.Single(Watch(0.5f, () => AngleOf(wing)).Distinct());
        Assert.False(gear.isPlaying || flyer.audioPlayer != null);
    }
}
