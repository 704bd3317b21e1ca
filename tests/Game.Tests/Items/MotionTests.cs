/*
 * Checks the motions an item goes through without a hand on it: falling with a bounce, hopping,
 * gliding, skating and sliding. A test starts one motion on a block, steps the place through time
 * and looks at the position and at IsStatic, which tells that the motion is over. Rink and Slide
 * stand in for the items that steer a skating or sliding thing, with limits and speeds simple
 * enough to reckon by hand.
 */
namespace Brambletown.Game.Tests;

/// <summary>How things move by themselves.</summary>
public sealed class MotionTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void From_two_units_up_a_thing_bounces_twice_and_soon_lies_still()
    {
        var block = place.Add("block", x: 5, y: 4);
        block.FreeFallLocalPoint(new(5, 4), new(5, 2), rebound: true, needCalEndPoint: true);
        var (frames, turns, last, wasFalling) = (0, 0, 4f, true);
        while (!block.IsStatic())
        {
            place.Run(1);
            frames++;
            // A turn is a change from falling to rising. A frame without movement counts as
            // falling, so resting on the floor adds no turn.
            var isFalling = block.GetPosition().Y <= last;
            if (wasFalling && !isFalling) turns++;
            (last, wasFalling) = (block.GetPosition().Y, isFalling);
        }
        // Two turns mean that the third landing is the last. The put-down sound is heard once for
        // the whole fall, not at every landing.
        Assert.Equal((48, 2), (frames, turns));
        Assert.Equal(2, block.GetPosition().Y);
        Assert.Equal(1, place.TimesHeard("sound_put_down"));
    }

    /// <summary>
    /// One step of two seconds or of eight hours hits the block in the middle of its fall. The
    /// height is checked right after it, before the next frame, since one overlong step could throw
    /// the block above its start or through the floor.
    /// </summary>
    [Theory]
    [InlineData(2f)]
    [InlineData(8 * 3600f)]
    public void After_a_stall_it_bounces_no_higher_than_it_was(float stall)
    {
        var block = place.Add("block", x: 5, y: 4);
        block.FreeFallLocalPoint(new(5, 4), new(5, 2), rebound: true, needCalEndPoint: true);
        place.Run(4);
        place.Host.Step(stall);
        for (var frame = 0; frame < 60; frame++)
        {
            Assert.InRange(block.GetPosition().Y, 2, 4);
            place.Run(1);
        }
        Assert.True(block.IsStatic());
    }

    /// <summary>
    /// The start and the end are the same point, so nothing is left to fall; the block must still
    /// rise and then land exactly where it was.
    /// </summary>
    [Fact]
    public void A_thing_put_down_where_it_is_hops()
    {
        var block = place.Add("block", x: 5, y: 1);
        block.DropDown(new(5, 1));
        place.Run(0.1f);
        Assert.True(block.GetPosition().Y > 1.1f);
        place.Run(0.5f);
        Assert.Equal(new(5, 1), block.GetPosition().XY);
    }

    [Fact]
    public void A_glide_ends_just_where_it_should_within_a_second()
    {
        var block = place.Add("block", x: 5, y: 1);
        block.MoveToLocalPosition(15, 8, 1, needInverse: true);
        // The f matters: Run(1f) is a second, whereas Run(1) would be a single frame.
        place.Run(1f);
        Assert.True(block.IsStatic());
        Assert.Equal(new(15, 8), block.GetPosition().XY);
    }

    /// <summary>
    /// The longer step is thirty times the shorter, so the six seconds take 12 steps instead of
    /// about 360. The edges must hold for both, and once at rest the block must let go of the rink.
    /// </summary>
    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.5f)]
    public void On_a_rink_a_thing_turns_at_the_edges_and_comes_to_rest_on_it(float frame)
    {
        var (rink, block) = (new Rink(), place.Add("block", x: 5, y: 1));
        block.SetSkatingParms(8, 60);
        block.StartSkating(rink);
        var turned = false;
        for (var time = 0f; time < 6; time += frame)
        {
            place.Host.Step(frame);
            turned |= block.skateAngle > 180;
            Assert.InRange(block.GetPosition().X, 4, 8);
            Assert.InRange(block.GetPosition().Y, 0, 2);
        }
        Assert.True(turned);
        Assert.True(block.IsStatic());
        Assert.Null(block.skatingRinkItem);
    }

    [Fact]
    public void At_the_end_of_a_slide_the_slide_has_the_last_word()
    {
        var (slide, block) = (new Slide(), place.Add("block", x: 5, y: 7));
        block.StartSlide(new(9, 4), 0, 0, slide);
        place.Run(0.5f);
        // Half a second at two units a second takes the block from (5, 7) to (6, 6).
        Assert.Equal(6, block.GetPosition().Y, 1);
        place.Run(3f);
        // It arrives when x reaches 9, after two seconds and at height 3. The 4 of the end point
        // is not used; Arrive then drops the block to 2, and must be called just once.
        Assert.Equal(new(9, 2), block.GetPosition().XY);
        Assert.Equal(1, slide.arrived);
    }

    sealed class Rink : ISkatingRink
    {
        public bool IsCollisionField => false;

        /// <summary>
        /// The thing's own reach to either side is taken off the ends, so a wider thing turns
        /// earlier.
        /// </summary>
        public Vector2 CalculateXRange(float curX, float curY, float leftRange, float rightRange) => new(4 + leftRange, 8 - rightRange);

        public Vector2 CalculateYRange(float curX, float curY, float leftRange, float rightRange) => new(0, 2);

        public float CalculateY(float curX, float curY, float leftRange, float rightRange) => Math.Clamp(curY, 0, 2);
    }

    /// <summary>Two units down and across a second, and then down to the floor.</summary>
    sealed class Slide : ISlide
    {
        public int arrived;

        public Vector2 GetSlidePoint(float startMoveX, float startMoveY, Vector2 targetPoint, float startSlideX, float startSlideY, float moveTime) =>
            new(startMoveX + 2 * moveTime, startMoveY - 2 * moveTime);

        /// <summary>
        /// Only x decides. ArriveCalculateX then puts the thing exactly on the end, while the
        /// height stays as the slide left it.
        /// </summary>
        public bool IsArrive(float newX, float newY, Vector2 moveEndPoint) => newX >= moveEndPoint.X;

        public float ArriveCalculateX(float newX, Vector2 moveEndPoint) => moveEndPoint.X;

        public float ArriveCalculateY(float newY, Vector2 moveEndPoint) => newY;

        public void Arrive(BaseItem item)
        {
            arrived++;
            item.DropDown(item.GetPosition().XY);
        }
    }
}
