/*
 * Checks items with parts that move by themselves or under the finger: tyres, eyes, lamps, a
 * ladder, sliders and a lever. The tests drag or tap, then read the part's own position, rotation
 * or frame, which is apart from the item's. Reload gives the item as it is after loading, and the
 * old reference must be replaced by it. Watch collects one value for each step of time.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

public sealed class MovingPartTests : MovingThingTests
{
    /// <summary>
    /// The behaviour is bound to the id first, so that the item is made as a T.
    /// </summary>
    T AddAs<T>(string id, float x = 5) where T : BaseItem
    {
        place.Scene.SetBehaviour<T>(id);
        return place.Add<T>(id, x);
    }

    [Theory]
    [InlineData("tractor", "BackTyre", -90)]
    [InlineData("tractor", "FrontTyre", -90)]
    [InlineData("sockoctopus", "RightEye", 90)]
    public void Tyres_and_eyes_turn_only_while_it_is_dragged(string id, string path, float inHalfASecond)
    {
        var item = place.Add(id, x: 5);
        var part = PartOf(item, path);
        place.Hold(item, 7, 3);
        var before = part.LocalRotation;
        // Thirty frames are half a second. The thirty after the release must add nothing to the
        // angle.
        place.Run(30);
        place.Release();
        place.Run(30);
        Assert.Equal(inHalfASecond, Angles.Between(before, part.LocalRotation), 4f);
    }

    [Fact]
    public void Only_a_tap_on_the_bonnet_switches_the_headlamp_and_it_is_on_again_after_loading()
    {
        var tractor = place.Add("tractor", x: 5);
        place.Tap(PartOf(tractor, "BackTyre").Position.XY);
        Assert.True(PartOf(tractor, "Front/Light/Object").Active);
        // The bonnet is a little to the right of the item's foot and above it; the tap on the tyre
        // before left the lamp alone.
        place.Tap(tractor.GetPosition().XY + new Vector2(0.4f, 0.45f));
        Assert.False(PartOf(tractor, "Front/Light/Object").Active);
        // That it was switched off isn't kept: the loaded tractor has its lamp on.
        Assert.True(PartOf(Reload(tractor), "Front/Light/Object").Active);
    }

    [Fact]
    public void The_ambulances_light_flashes_for_a_while_whenever_it_is_switched_on()
    {
        var ambulance = place.Add("hospitalambulance", x: 5);
        var light = PartOf(ambulance, "Front/Light");
        var flashing = light.Find("Aima")!.GetComponent<FrameAnimation>()!;
        Assert.True(flashing.isPlaying);
        place.Run(5f);
        // It has stopped by itself, so the first tap below switches the light off and the second
        // starts the flashing anew.
        Assert.False(flashing.isPlaying);
        place.Tap(light);
        Assert.False(flashing.isPlaying);
        place.Tap(light);
        Assert.True(flashing.isPlaying);
    }

    [Fact]
    public void The_jellyfish_trembles_under_the_finger_and_keeps_its_glow()
    {
        var jellyfish = place.Add("jellyfish", x: 5);
        place.Tap(jellyfish);
        place.Hold(jellyfish, 7, 3);
        // The greatest swing to either side within half a second, read from the model while the
        // item itself hangs on the finger.
        Assert.InRange(Watch(0.5f, () => MathF.Abs(jellyfish.model!.LocalPosition.X)).Max(), 0.01f, 0.02f);
        place.Release();
        place.Run(1);
        Assert.Equal(default, jellyfish.model!.LocalPosition.XY);
        Assert.True(PartOf(Reload(jellyfish), "Light").Active);
    }

    [Fact]
    public void Eyes_look_to_the_middle_of_the_view_and_blink_within_twenty_seconds()
    {
        var box = AddAs<FollowEyeItem>("bareslider");
        // Right of the view's middle, so the pupils must move left, which is the -0.07 below.
        box.SetPositionX(CameraManager.Instance.GetPosition().X + 2.4f);
        var lids = Watch(16.2f, () => PartOf(box, "LeftEye").LocalScale.Y);
        Assert.Equal(-0.07f, PartOf(box, "RightEye/Sprite").LocalPosition.X, 0.001f);
        // The index of the first closed lid times the step gives the seconds. Without a blink it
        // is -1, which falls out of the range.
        Assert.InRange(lids.FindIndex(height => height < 0.1f) * Clock.FixedStep, 8, 19.2f);
    }

    [Fact]
    public void The_ladder_stops_at_the_end_of_its_rail_turns_back_at_once_and_stays_with_its_load()
    {
        var ladder = place.Add("shoeshopladder", x: 6);
        place.Drop(place.Add("cup", x: 12), 6, 3.1f);
        var view = CameraManager.Instance.GetPosition().X;
        place.Press(new Vector2(6, 5.7f));
        // At 11 the finger is past the end of the rail. Going back by one to 10 brings the ladder
        // back by one at once, to 1.3, though the finger is still past the end.
        foreach (var x in new[] { 11, 10 })
        {
            place.Move(new Vector2(x, 5.7f));
            place.Run(2);
        }
        place.Release();
        // The view must not scroll along with this drag.
        Assert.Equal(view, CameraManager.Instance.GetPosition().X);

        ladder = Reload(ladder);
        Assert.Equal(1.3f, ladder.model!.LocalPosition.X, 0.02f);
        // The ladder's foot at 6 and its shift of 1.3 give the cup's 7.3.
        Assert.Equal(7.3f, Assert.Single(ladder.childItems).GetPosition().X, 0.05f);
    }

    [Fact]
    public void A_slider_stays_as_drawn_until_it_is_touched_and_takes_its_follower_along()
    {
        place.Add("block", x: 12);
        var slider = Reload(place.Add("towingslider", x: 5));
        var block = place.Scene.GetItemById("block")!;
        // Loading draws the block to the slider's x, but the slider itself has not moved.
        Assert.Equal((0, 5), (slider.model!.LocalPosition.Y, block.GetPosition().X));
        // Put away again, so that the drag has to fetch it. The finger goes up to 6, and the block
        // stops at 3.
        block.SetPositionX(12);
        place.Drag(new Vector2(5, 1.5f), new Vector2(5, 6));
        Assert.Equal(new(5, 3), block.GetPosition().XY);
    }

    [Fact]
    public void A_staged_slider_stops_on_the_last_frame_of_each_stage_and_within_its_limits()
    {
        var slider = AddAs<DragHorizontalMoveBItem>("stageslider");
        var anim = PartOf(slider, "Anim").GetComponent<FrameAnimation>()!;
        // Three stages end on frames 2, 5 and 8, and the fourth tap leads back to 0. Select is
        // lazy, so the taps happen while Assert.Equal walks through it.
        Assert.Equal([2, 5, 8, 0], Enumerable.Range(0, 4).Select(_ =>
        {
            place.Tap(slider);
            place.Run(seconds: 0.5f);
            return anim.curFrame;
        }));
        place.Drag(new Vector2(5, 1.5f), new Vector2(9, 3));
        // The finger goes four to the right and up as well, but the slider moves by one and keeps
        // its height.
        Assert.Equal(new(6, 1), slider.GetPosition().XY);
    }

    [Fact]
    public void A_lever_begins_within_its_limits_follows_the_finger_and_writes_its_height()
    {
        var lever = AddAs<TouchMoveItem>("leverslider");
        // The lever has not been touched yet; it is already at its lower limit.
        Assert.Equal(0.25f, lever.model!.LocalPosition.Y);
        place.Drag(new Vector2(5, 1.7f), new Vector2(6, 5));
        var json = new JsonObject();
        lever.PackData(json);
        // The finger rises by 3.3, more than the lever can follow, so 1.5 is written, as text.
        Assert.Equal("1.5", (string?)json[AttributeName.MODEL_Y]);
    }
}
