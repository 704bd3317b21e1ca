/*
 * Plays fingers on a TestPlace and checks what becomes of the things under them. Press, Move and
 * Release act on a numbered finger, the first one if none is given, and Run lets time pass between
 * them: a float is seconds, a whole number is frames. Much turns on the half second after which a
 * resting finger lifts a thing, so the waits lie just below or above it. The double tap is tested
 * apart from this, with touch events whose times are set by hand.
 */
namespace Brambletown.Game.Tests;

/// <summary>What the hand does: press, tap, hold, carry, catch.</summary>
public sealed class HandTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Small hands press long, and shake. After half a second it is heard that the thing could be taken along.</summary>
    [Theory]
    [InlineData(0.05f, 0, 1, 0)]
    [InlineData(0.45f, 14, 1, 0)]
    [InlineData(0.6f, 0, 1, 1)]
    [InlineData(0.1f, 30, 0, 1)]
    public void A_long_and_shaky_press_is_a_tap_and_moves_nothing(float seconds, float pixels, int taps, int lifts)
    {
        var block = place.Add("shyblock", x: 5);
        // Taken before the press, so that the shake is measured in pixels from where the finger
        // first lands.
        var at = ((Spot)block).OnScreen;
        place.Press(block);
        place.Run(seconds / 2);
        // The finger moves halfway through, so the whole press lasts as long as the row says: 0.45
        // seconds are 0.225 before the shake and 0.225 after it.
        place.Move(Spot.Screen(at.X + pixels, at.Y));
        place.Run(seconds / 2);
        place.Release();
        place.Run(1f);
        // The two don't exclude each other: 0.6 seconds without a shake are heard as a lift and
        // still count as a tap. A move of 30 pixels is no tap even after 0.1 seconds.
        Assert.Equal((taps, lifts), (place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_drag")));
        // The row without a tap is left out, since its block has really been pulled along.
        if (taps > 0) Assert.Equal(new(5, 1), block.GetPosition().XY);
    }

    [Theory]
    [InlineData(0.05, 0.1, true, 1)]
    [InlineData(0.4, 0.25, true, 1)]
    [InlineData(0.05, 0.4, true, 0)]
    [InlineData(0.4, 0.1, false, 0)]
    public void Two_taps_with_a_short_pause_are_a_double_tap_however_long_they_last(double seconds, double pause, bool isTap, int doubleTaps)
    {
        // The ball gets its touches directly and not through the scene, so the pauses are exact
        // and don't depend on the length of a frame.
        var ball = new Node("ball").AddComponent<Ball>();
        ball.Init(new() { itemData = new() });
        place.Run(1);
        Press(from: 1, isTap: true);
        Assert.Equal(0, ball.doubleTaps);
        // The pause counts from the end of the first tap. With 0.4 and 0.25 the taps begin at 1
        // and 1.65, and that is still a double tap, whereas a pause of 0.4 is too long even
        // between short taps.
        Press(from: 1 + seconds + pause, isTap);
        Assert.Equal(doubleTaps, ball.doubleTaps);

        void Press(double from, bool isTap)
        {
            ball.TouchDown(new(0) { touchTime = from });
            ball.TouchUp(new(0) { touchTime = from + seconds, isTap = isTap });
        }
    }

    [Fact]
    public void Another_item_can_tap_without_a_finger()
    {
        var (lamp, bell, gift) = (place.Add("nightlamp", x: 3), place.Add("windbell", x: 6), place.Add("giftblock", x: 9));
        // Only a thing that waits to skate asks the finger for its speed.
        gift.waitSkateAnim = true;
        // Null stands for the missing finger, so whatever a touch sets off has to manage without
        // touch data.
        foreach (var item in new[] { lamp, bell, gift }) item.QuicklyTouch(null);
        place.Run(1f);
        Assert.Equal(1, lamp.archiveData.state);
        Assert.Equal(1, place.TimesHeard("sound_wind_bell"));
        Assert.Equal(BaseItem.AttachType.Pack, gift.attachType);
        Assert.DoesNotContain(place.Logged, line => line.Level == LogLevel.Error);
    }

    [Fact]
    public void A_held_thing_comes_to_the_finger_and_grows_and_shrinks_again_when_let_go()
    {
        var (block, other) = (place.Add("block", x: 5), place.Add("block", x: 8));
        place.Press(block.Node);
        // 0.4 seconds are too short to lift it, and the next 0.2 bring the press past half a
        // second.
        place.Run(0.4f);
        Assert.Equal(1, block.GetLocalScale().X);
        place.Run(0.2f);
        Assert.True(block.GetLocalScale().X > 1, "Half a second is long enough.");

        place.Move(new Vector2(8, 5));
        place.Run(0.7f);
        Assert.Equal(8, block.GetPosition().X, 2);
        Assert.Equal(5, block.GetPosition().Y, 2);
        Assert.Equal(1.12f, block.GetLocalScale().X, 3);
        // The other block is the measure here: while it is held, the depth of the first lies more
        // than 100 below that of its neighbour.
        Assert.True(block.Node.Depth < other.Node.Depth - 100);

        place.Release();
        place.Run(1f);
        Assert.Equal(1, block.GetLocalScale().X);
        Assert.True(block.Node.Depth > -1, "It is among the others again.");
    }

    [Fact]
    public void A_falling_thing_can_be_caught_in_the_air()
    {
        var block = place.Add("block", x: 5);
        place.Drop(block, 5, 8);
        place.Run(0.1f);
        Assert.False(block.IsStatic());
        place.Press(block.Node);
        // A single frame is enough. What is falling is taken at once, where a standing thing waits
        // for half a second.
        place.Run(1);
        Assert.True(block.isDrag);
        place.Run(1f);
        Assert.True(block.GetPosition().Y > 7, "It doesn't fall on.");
    }

    [Fact]
    public void Near_the_lower_edge_a_lifted_thing_comes_down_to_the_finger()
    {
        var block = place.Add("shyblock", x: 5);
        place.Hold(block, 5, 4);
        // A held thing hangs half a unit above the finger. Lower down that gap closes, so at 0.2
        // it is level with the finger.
        Assert.Equal(4.5f, block.GetPosition().Y, 2);
        place.Move(new Vector2(5, 0.2f));
        place.Run(1f);
        Assert.Equal(0.2f, block.GetPosition().Y, 2);
    }

    [Fact]
    public void Pulled_quickly_to_one_side_it_turns_that_way()
    {
        var block = place.Add("shyblock", x: 12);
        place.Hold(block, 12, 4);
        Pull(to: 11.8f);
        Assert.True(block.IsFrontSide(), "Too slow.");
        Pull(to: 11);
        Assert.False(block.IsFrontSide());
        Assert.True(block.GetLocalScale().X < 0);
        Pull(to: 12);
        Assert.True(block.IsFrontSide());

        // Each pull lasts two frames, so its length sets the speed: 0.2 units are too slow to turn
        // the block, 0.8 and 1 are fast enough.
        void Pull(float to)
        {
            place.Move(new Vector2(to, 4));
            place.Run(2);
        }
    }

    [Fact]
    public void A_thing_with_a_slight_tilt_on_a_mirrored_one_stays_upright_when_it_is_taken()
    {
        var (bench, block) = (place.Add("barebench", x: 10), place.Add("block", x: 5));
        place.Drop(block, 10, 4);
        place.Run(2f);
        bench.FlipHorizontal();
        // The tilt is set after the bench has been mirrored, so that taking the block has to
        // straighten it under a mirrored parent.
        block.SetLocalRotationZ(-1);
        block.CheckDrag(block.GetPosition().XY, isInSBArea: false);
        Assert.Equal(0, block.GetRotation());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_finger_doesnt_take_a_thing_out_of_the_hand(bool fromTheStart)
    {
        var block = place.Add("block", x: 5);
        // The second finger comes before or after the one that carries. In both cases lifting it
        // must not end the drag, and the block goes on to 9 with the first.
        if (fromTheStart) place.Press(block.Node, finger: 1);
        place.Hold(block, 8, 5);
        if (!fromTheStart) place.Press(block.Node, finger: 1);
        place.Run(0.6f);
        place.Release(finger: 1);
        place.Move(new Vector2(9, 5));
        place.Run(0.6f);
        Assert.True(block.isDrag);
        Assert.Equal(9, block.GetPosition().X, 2);
        place.Release();
        place.Run(2f);
        Assert.Equal(2, block.GetPosition().Y, 2);
    }

    [Theory]
    [InlineData("playgroundtrampoline")]
    [InlineData("squeezestool")]
    public void What_can_t_be_lifted_with_something_on_it_follows_its_finger_to_the_end(string id)
    {
        var (carried, teddy) = (place.Add(id, x: 6), place.Add("teddy", x: 2));
        place.Hold(carried, 6, 3);
        // Finger 1 puts the teddy on while the first finger still holds the thing. The drag that
        // has begun must go on, though CanDrag says no once it is over.
        place.Drop(teddy, carried.GetPosition().X, carried.GetPosition().Y + 1.5f, finger: 1);
        Assert.Same(carried, teddy.parentItem);
        place.Move(new Vector2(10, 3));
        place.Run(1f);
        Assert.Equal(10, carried.GetPosition().X, 0.1f);
        place.Release();
        place.Run(1f);
        Assert.False(carried.CanDrag());
    }

    /// <summary>A finger has rested on it before, and goes on alone.</summary>
    [Theory]
    [InlineData("playgroundtrampoline")]
    [InlineData("squeezestool")]
    public void What_can_t_be_lifted_any_more_has_its_size_again(string id)
    {
        var (held, teddy) = (place.Add(id, x: 6), place.Add("teddy", x: 2));
        // This press makes it grow before the teddy lands on it. It can't be dragged after that,
        // so the release of finger 1 has to bring the size back without a drag to end.
        place.Press(held.model!, finger: 1);
        place.Run(1f);
        place.Drop(teddy, held.GetPosition().X, held.GetPosition().Y + 1.5f);
        place.Run(1f);
        Assert.Equal((held, false), (teddy.parentItem, held.CanDrag()));
        place.Move(new Vector2(9, 3), finger: 1);
        place.Run(0.5f);
        place.Release(finger: 1);
        place.Run(1f);
        Assert.Equal(1, held.GetLocalScale().Y);
    }

    [Fact]
    public void Eleven_fingers_carry_eleven_things()
    {
        // They start at 2, 3.2 and so on up to 14, and each finger takes its own to 3 + i. A
        // mix-up of fingers would show as a wrong order or a gap in 3 to 13.
        var blocks = Enumerable.Range(0, 11).Select(i => place.Add("block", x: 2 + 1.2f * i)).ToList();
        for (var i = 0; i < blocks.Count; i++) place.Press(blocks[i].Node, i);
        place.Run(1);
        for (var i = 0; i < blocks.Count; i++) place.Move(new Vector2(3 + i, 6), i);
        place.Run(1f);
        Assert.Equal(Enumerable.Range(3, 11), blocks.Select(block => (int)MathF.Round(block.GetPosition().X)));
    }

    /// <summary>
    /// Counts the double touches that BaseItem makes out of the TouchDown and TouchUp it is given.
    /// </summary>
    sealed class Ball : BaseItem
    {
        public int doubleTaps;

        public override void DoubleTouch(TouchEventData touchEventData) => doubleTaps++;
    }
}
