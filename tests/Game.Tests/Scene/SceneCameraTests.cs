/*
 * Checks how fingers, borders and window sizes move the view of a place. The tests send presses,
 * moves and drags in screen pixels through TestPlace, run some frames and read the x of the
 * camera. Pixels become units of the place through `pixelWSize`, and a finger that goes left moves
 * the view right. `wSize` is the distance from the middle of the view to its side, so the left
 * edge lies at X - wSize.
 */
namespace Brambletown.Game.Tests;

public sealed class SceneCameraTests : IDisposable
{
    readonly TestPlace place = new();
    readonly CameraManager camera = CameraManager.Instance;

    public void Dispose() => place.Dispose();

    float X => camera.GetPosition().X;

    [Fact]
    public void The_place_moves_with_the_finger_and_ends_at_its_edges()
    {
        var start = X;
        place.Press(Spot.Screen(1000, 600));
        place.Run(frames: 1);
        place.Move(Spot.Screen(800, 600));
        // The finger rests for these frames before it is lifted, so the release adds no glide and
        // the view stays at exactly 200 pixels from the start.
        place.Run(frames: 20);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);
        place.Release();
        place.Run(seconds: 1f);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);

        place.Drag(Spot.Screen(100, 600), Spot.Screen(1200, 600), seconds: 0.1f);
        place.Run(seconds: 2f);
        Assert.Equal(camera.minX, X);
    }

    [Fact]
    public void Both_borders_hold_in_a_window_of_another_size()
    {
        // Set before the window changes, so the resize itself has to keep to both borders.
        camera.SetBorderLeft(16.22f);
        camera.SetBorderRight(42);
        place.ResizeWindow(1000, 720);
        place.Run(frames: 2);
        Assert.Equal(16.22f, X - camera.wSize, 3);
        Assert.Equal(42, camera.GetBorderRight(), 3);
    }

    [Fact]
    public void A_fling_glides_on_and_stops_by_itself()
    {
        place.Drag(Spot.Screen(900, 600), Spot.Screen(700, 600), seconds: 0.1f);
        var released = X;
        place.Run(seconds: 0.2f);
        Assert.True(X > released + 1);
        place.Run(seconds: 3f);
        var rest = X;
        place.Run(seconds: 1f);
        Assert.Equal(rest, X);
    }

    [Fact]
    public void A_finger_that_comes_down_on_a_thing_stops_the_view_and_leaves_the_thing_where_it_is()
    {
        // One block every 2.5 units, from 3 to 25.5, so that wherever the glide is caught some
        // block is close to the middle of the view.
        var blocks = Enumerable.Range(0, 10).Select(i => place.Add("block", x: 3 + 2.5f * i)).ToList();
        place.Drag(Spot.Screen(900, 600), Spot.Screen(700, 600), seconds: 0.1f);
        // Two frames only: the view must still be gliding when the finger comes down.
        place.Run(frames: 2);
        var (stopped, block) = (X, blocks.MinBy(block => MathF.Abs(block.GetPosition().X - X))!);
        place.Press(block);
        place.Run(seconds: 1f);
        Assert.False(block.isDrag);
        Assert.Equal(stopped, X, 0.5f);
    }

    [Theory]
    [InlineData(1 / 12f)]
    [InlineData(1 / 10f)]
    [InlineData(1 / 8f)]
    [InlineData(0.6f)]
    [InlineData(3f)]
    public void A_glide_never_turns_back_and_ends_however_slow_the_frames(float frameTime)
    {
        // The border is far away, so a glide has to end by itself and not at the edge.
        camera.SetBorderRight(1000);
        for (var way = 150; way <= 450; way += 20)
        {
            camera.SetPositionX(100);
            place.Drag(Spot.Screen(900, 600), Spot.Screen(900 - way, 600), seconds: 0.1f);
            place.Run(frames: 1);
            var before = X;
            for (var frame = 0; frame < 40; frame++)
            {
                before = X;
                place.Host.Step(frameTime);
                Assert.True(X >= before, $"After a fling of {way} pixels the view went back from {before} to {X}.");
            }
            // `before` was read ahead of the last step, so equality means that the view stood
            // still in the last of the 40 frames.
            Assert.Equal(before, X);
        }
    }

    [Fact]
    public void Moving_the_view_makes_no_garbage()
    {
        // Moves the view once before counting, so that what is allocated only at the first call
        // stays out of the measurement.
        camera.SetPositionX(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) camera.SetPositionX(10 + i / 10f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_wider_window_shows_no_more_than_the_place()
    {
        // Far beyond the end, so the view is stopped at the right edge, where X + wSize is about
        // 30.
        camera.SetPositionX(1000);
        IsAtRightEnd();
        place.ResizeWindow(1800, 720);
        place.Run(frames: 1);
        IsAtRightEnd();
        place.ResizeWindow(2560, 720);
        place.Run(frames: 1);
        // In this widest window X equals wSize, which puts the left edge of the view at 0.
        Assert.Equal(camera.wSize, X, 3);

        // But for a part of a pixel, as the picture is moved by whole ones.
        void IsAtRightEnd()
        {
            // The view may stop short of 30 by up to one pixel, but never beyond it.
            Assert.InRange(30 - camera.wSize - X, 0, camera.pixelWSize);
            var pixels = (X - camera.minX) / camera.pixelWSize;
            Assert.Equal(MathF.Round(pixels), pixels, 0.01f);
        }
    }

    [Fact]
    public void Only_one_finger_moves_the_view()
    {
        var start = X;
        place.Press(Spot.Screen(900, 600), finger: 0);
        place.Run(frames: 1);
        place.Press(Spot.Screen(700, 600), finger: 1);
        place.Run(frames: 1);
        place.Move(Spot.Screen(800, 600), finger: 0);
        place.Move(Spot.Screen(300, 600), finger: 1);
        place.Run(frames: 30);
        // The finger that came later has gone from 700 to 300, the first from 900 to 800. The
        // result is 400 pixels, not 500 or 100, so only the later one counts.
        Assert.Equal(start + 400 * camera.pixelWSize, X, 3);
    }

    /// <summary>A tablet is held at its edges, where thumbs also creep.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_thumb_on_the_glass_leaves_the_view_to_the_other_fingers(float creeps)
    {
        place.Press(Spot.Screen(20, 600));
        place.Run(frames: 1);
        place.Move(Spot.Screen(20, 600 - creeps));
        place.Run(frames: 1);
        // Taken after the creeping of the thumb, so only what the second finger does is measured.
        var start = X;
        place.Press(Spot.Screen(900, 600), finger: 1);
        place.Run(frames: 1);
        place.Move(Spot.Screen(700, 600), finger: 1);
        place.Run(seconds: 1f);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);
        // The thumb moves again while the other finger still lies on the glass, and must not take
        // the view over.
        place.Move(Spot.Screen(25, 600 - creeps));
        place.Run(frames: 5);
        Assert.Equal(start + 200 * camera.pixelWSize, X, 3);
    }

    [Fact]
    public void The_view_goes_back_to_the_first_finger_once_the_one_that_brushed_over_the_glass_is_gone()
    {
        place.Press(Spot.Screen(1100, 600));
        // Ends at 1010, as 1000 is left out. After the second finger is gone, the first goes on to
        // 810, which makes 200 pixels. Up to 30 of them may be lost.
        for (var x = 1100; x > 1000; x -= 10) MoveTo(x);
        place.Drag(Spot.Screen(500, 600), Spot.Screen(460, 600), finger: 1);
        var start = X;
        for (var x = 1000; x > 800; x -= 10) MoveTo(x);
        Assert.InRange(X, start + 170 * camera.pixelWSize, start + 200 * camera.pixelWSize);

        void MoveTo(int x)
        {
            place.Move(Spot.Screen(x, 600));
            place.Run(1);
        }
    }

    [Theory]
    [InlineData(18)]
    [InlineData(25)]
    public void A_press_that_slips_flings_no_view(int pixels)
    {
        var start = X;
        // Two frames make this a quick movement, but a short one. The view may follow the slip
        // itself, at most its 18 or 25 pixels, and must not glide further.
        place.Drag(Spot.Screen(900, 600), Spot.Screen(900 - pixels, 600), seconds: 2 * TestStage.Frame);
        place.Run(1f);
        Assert.InRange(X, start, start + pixels * camera.pixelWSize);
    }

    [Fact]
    public void A_thing_at_the_edge_moves_the_view_only_if_a_finger_has_carried_it_there()
    {
        var block = place.Add("block", x: 17);
        place.Press(block);
        place.Run(seconds: 2f);
        Assert.Equal(camera.minX, X);
        // Straight up, and so no nearer to the edge: what sets the view moving is that the finger
        // has now carried the block.
        place.Move(block.GetPosition().XY + new Vector2(0, 1));
        place.Run(seconds: 1f);
        Assert.True(X > camera.minX + 0.5f);
    }

    [Fact]
    public void A_shake_ends_with_its_place()
    {
        camera.IsShake(true);
        place.Run(seconds: 0.2f);
        // At rest the camera stands at the height `orthographicSize`. Nobody ends the shake here,
        // so entering the place must do it.
        Assert.NotEqual(CameraManager.orthographicSize, camera.GetPosition().Y);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 0.2f);
        Assert.Equal(CameraManager.orthographicSize, camera.GetPosition().Y);
    }
}
