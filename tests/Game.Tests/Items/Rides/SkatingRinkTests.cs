/*
 * Drives things over ice, pitches and a table with a simulated finger or with direct calls, then
 * compares where they end up, what they are attached to and how often the skating sound was heard.
 * The table tests at the end need no moving thing and question RinkOutline with bare numbers.
 * Flick gives a released thing its speed, so a glide depends on frames passing both while the
 * finger moves and after it lifts. Run takes a whole number as frames and a float as seconds, so
 * Run(1) and Run(1f) differ greatly.
 */
using static Brambletown.Game.SkatingRinkItem;

namespace Brambletown.Game.Tests;

public sealed class SkatingRinkTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Lets it go while the finger still moves that way.</summary>
    void Flick(BaseItem item, Vector2 from, Vector2 by)
    {
        // The path is cut into eight moves with one frame after each, so the finger has a speed
        // when it lifts. For a way of (-2, 0.7) each frame covers (-0.25, 0.0875). A single jump
        // to the end would give a different speed.
        place.Hold(item, from.X, from.Y);
        for (var i = 1; i <= 8; i++)
        {
            place.Move(from + by * i / 8);
            place.Run(1);
        }
        // No frame passes between the last move's frame and the release, since a pause here would
        // let the finger come to rest.
        place.Release();
        place.Run(1);
    }

    /// <summary>
    /// Checks three things on one glide: the skater turns, is drawn on the right side of a block
    /// that lies on the ice, and is neither moved nor set gliding again by loading.
    /// </summary>
    [Fact]
    public void Somebody_flicked_over_the_ice_rebounds_passes_before_others_and_stays_after_loading()
    {
        var rink = place.Add<SkatingRinkItem>("icerinkice", x: 11.5f, y: 3.9f);
        var (block, skater) = (place.Add("block", x: 3, y: 6), place.Add("character7", x: 8, y: 6));
        // The block gets a second to settle before its position is noted, because that position is
        // the fixed mark for the drawing order and must be unchanged at the end.
        place.Drop(block, 12, 2);
        place.Run(1f);
        var blockAt = block.GetPosition().XY;
        Flick(skater, new(6, 1), new(-2, 0.7f));
        Assert.Equal((rink, rink), (block.parentItem, skater.parentItem));
        // The set collects true for a skater lower than the block and false for one higher up. Two
        // entries therefore prove that both cases occurred, so the order was tested each way.
        var (hasTurned, sides) = (false, new HashSet<bool>());
        for (var frame = 0; frame < 480; frame++)
        {
            place.Run(1);
            if (skater.moveAnimType != BaseItem.MoveAnimType.Skating) continue;
            // The sine is positive for angles between 0 and 180 degrees, and one such frame is
            // enough to count as a turn.
            hasTurned |= MathF.Sin(skater.skateAngle * MathF.PI / 180) > 0;
            var lower = blockAt.Y - skater.GetPosition().Y;
            // Heights closer than 0.1 are skipped, so no order is demanded where the two are
            // almost level.
            if (MathF.Abs(lower) < 0.1f) continue;
            // Smaller depth belongs to the one lower down: with the block at 2 and the skater at
            // 1.5, lower is 0.5 and the skater's depth must be the smaller.
            Assert.Equal(lower > 0, skater.Node.Depth < block.Node.Depth);
            sides.Add(lower > 0);
        }
        Assert.Equal((true, 2, true), (hasTurned, sides.Count, skater.IsStatic()));
        Assert.Equal(blockAt, block.GetPosition().XY);

        // The count is taken after the glide and compared after entering, so one more sound would
        // betray a second start.
        var (at, heard) = (skater.GetPosition().XY, place.TimesHeard("sound_skating_rink_1"));
        place.Enter(TestPlace.BareRoom);
        place.Run(1f);
        Assert.Equal(0, Vector2.Distance(at, place.Scene.GetItemById("character7")!.GetPosition().XY), 0.01f);
        Assert.Equal(heard, place.TimesHeard("sound_skating_rink_1"));
    }

    [Fact]
    public void At_the_ice_rink_a_skater_passes_before_the_judges_and_is_sorted_without_garbage()
    {
        place.Enter(44);
        var skater = place.Scene.GetItemById("icerinkduck")!;
        skater.SetSkatingParms(8, 88);
        skater.StartSkating((SkatingRinkItem)skater.parentItem!);
        // Half a second of real gliding comes first, so that anything created only on first use is
        // not counted as garbage below.
        place.Run(0.5f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // LateTick is called directly, without the rest of a frame, so that only its own
        // allocations fall between the two readings. The counter covers this thread alone, so
        // tests on other threads don't disturb it.
        for (var frame = 0; frame < 60; frame++) skater.parentItem!.LateTick();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // The skater must still be moving here, or the sorting would have been measured on a rink
        // at rest.
        Assert.False(skater.IsStatic());
        Assert.True(skater.Node.Depth < place.Scene.GetItemById("icerinkjudgefish")!.Node.Depth);
    }

    [Fact]
    public void On_a_pitch_a_thing_lies_still_even_if_it_was_caught_on_its_way_to_other_ice()
    {
        var (table, pitch) = (place.Add("barerink", x: 4, y: 3), place.Add("barepitch", x: 12, y: 3));
        var ball = place.Add("speck", x: 4, y: 8);
        ball.DropDown(ball.GetPosition().XY);
        // No frame runs after DropDown, so the ball is attached to the table but still waits to
        // start. Flicking it away now tests whether that wait is carried over to the pitch.
        Assert.Equal((table, true), (ball.parentItem, ball.IsWaitShate));
        Flick(ball, new(11, 3.5f), new(2, 0));
        place.Run(2f);
        Assert.Equal((pitch, 0), (ball.parentItem, place.TimesHeard("sound_skating_rink_1")));
    }

    [Fact]
    public void Somebody_dragged_over_a_pitch_kicks_the_ball_which_stays_on_it()
    {
        var pitch = place.Add("playgroundpitch", x: 10, y: 3.5f);
        var (ball, striker) = (place.Add("playgroundfootball", x: 4, y: 6), place.Add("character7", x: 14, y: 6));
        place.Drop(ball, 9, 1.5f);
        place.Run(1f);
        var from = ball.GetPosition().XY;
        // The finger starts 1.5 to the right of the ball and ends exactly at the ball's place,
        // which should drive the ball to the left.
        Flick(striker, from + new Vector2(1.5f, 0), new(-1.5f, 0));
        place.Run(6f);
        Assert.Equal((pitch, true), (ball.parentItem, ball.IsStatic()));
        Assert.True(ball.GetPosition().X < from.X - 1);
    }

    [Fact]
    public void A_ball_that_reaches_a_pocket_falls_to_the_floor()
    {
        var table = place.Add<SkatingRinkItem>("barerink", x: 8, y: 3);
        var ball = place.Add("speck", x: 3);
        place.Drop(ball, 8, 3.6f);
        place.Run(1f);
        // Parameters are set before StartSkating, which takes the place of a flick and makes the
        // ball's way the same on each run.
        ball.SetSkatingParms(2, 180);
        ball.StartSkating(table);
        place.Run(2f);
        Assert.Null(ball.parentItem);
        Assert.True(ball.GetPosition().Y < 3);
    }

    /// <summary>
    /// Neighbouring rows pin down the limits. At x 0 a ball of width 0.2 falls at y 0.05 but not at
    /// 0.06, and at (-2.4, 0.1) a width of 0.2 falls while 0.47 is too wide.
    /// </summary>
    [Theory]
    [InlineData(-2.4f, 0.1f, 0.2f, true)]
    [InlineData(-2.4f, 0.1f, 0.47f, false)]
    [InlineData(2.3f, 0.05f, 0.2f, false)]
    [InlineData(0, 0.05f, 0.2f, true)]
    [InlineData(0, 0.06f, 0.2f, false)]
    [InlineData(0, 0.89f, 0.2f, true)]
    [InlineData(1.95f, 0.86f, 0.2f, true)]
    [InlineData(-2.2f, 0.5f, 0.2f, false)]
    public void Pockets_take_small_balls_that_are_wholly_over_them(float x, float y, float width, bool falls) =>
        Assert.Equal(falls, RinkOutline.Of(PathType.Billiards, 0).IsInPocket(new(x, y, 0.1f, 0.1f), width));

    /// <summary>The glider reaches 0.1 to the left and 0.2 to the right.</summary>
    [Theory]
    [InlineData(PathType.SkatingRink, 0, 0, 4, -10.13f, 9.63f, 3.58f, 3.58f)]
    [InlineData(PathType.SkatingRink, 0, -10.63f, 1, -10.893f, 10.393f, 1.85f, 1.85f)]
    [InlineData(PathType.SkatingRink, 0, 11, 0, -11.13f, 10.63f, 0.2f, 0.2f)]
    [InlineData(PathType.SkatingRink, 1, 0, -1, -7.85f, 3.87f, 3.23f, 0)]
    [InlineData(PathType.SkatingRink, 1, 6.6f, 1.48f, -6.194f, 5.122f, 0, 3.23f)]
    [InlineData(PathType.CollisionField, 0, -7, 3, -6.6f, 6.5f, 2.45f, 2.45f)]
    [InlineData(PathType.CollisionField, 0, 8, 2, -7.8f, 7.7f, 1.3f, 1.25f)]
    [InlineData(PathType.Billiards, 0, 2.4f, 0.5f, -2.225f, 2.125f, 0, 0)]
    [InlineData(PathType.IceSurface1, 0, 0, 0.265f, -0.836f, 0.836f, 0.3f, 0.265f)]
    [InlineData(PathType.IceSurface1, 0, 1, 0.33f, float.NegativeInfinity, float.PositiveInfinity, 0.23f, 0.23f)]
    [InlineData(PathType.IceSurface2, 0, 0, 1, -0.32f, 0.22f, 0.03f, 0.03f)]
    [InlineData((PathType)6, 0, 1, 1, 0, 0, 0, 0)]
    public void Each_outline_has_its_edges(PathType type, int line, float x, float y, float left, float right, float far, float atWall)
    {
        // The glider's own reach narrows the outline. In the Billiards row the limits are -2.225
        // and 2.125: taking off 0.1 on the left and adding 0.2 on the right gives 2.325 from the
        // middle both times.
        var (outline, at) = (RinkOutline.Of(type, line), new RinkOutline.Glider(x, y, 0.1f, 0.2f));
        float[] found = [outline.XRange(at).X, outline.XRange(at).Y, outline.YRange(at).Y, outline.YAtWall(at)];
        // Rounding to three decimals allows an exact comparison of the four values in the order of
        // the row. Infinite limits pass through rounding unchanged.
        Assert.Equal([left, right, far, atWall], found.Select(value => MathF.Round(value, 3)));
    }
}
