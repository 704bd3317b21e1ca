/*
 * Paints on the two boards of a StudioCorner with simulated fingers and reads the pixels back.
 * PointOf turns a pixel of a board's picture, counted from its lower left corner, into a point
 * that a finger can press. Run with a whole number passes that many frames, and with a fraction or
 * a float that many seconds. Wide is the board shown at first; ChangeBoard swaps it with High.
 * Later tests enter the place again to see which pictures, choices and positions last.
 */
using static Brambletown.Game.Tests.StudioCorner;

namespace Brambletown.Game.Tests;

public sealed class BigBoardTests : IDisposable
{
    /// <summary>
    /// The place of black in the row of colours, as ChooseColor counts them.
    /// </summary>
    const int Black = 8;

    readonly StudioCorner studio = new();

    TestPlace place => studio.Place;

    public void Dispose() => studio.Dispose();

    /// <summary>A press that is seen for one frame, and its release for another.</summary>
    void Dab(float x, float y)
    {
        place.Press(PointOf(studio.Wide, x, y));
        place.Run(1);
        place.Release();
        place.Run(1);
    }

    /// <summary>
    /// Crosses the whole distance in a single frame and leaves the finger down, so that a test can
    /// go on with the stroke or must release it itself.
    /// </summary>
    void Draw(Vector2 from, Vector2 to, int finger = 0)
    {
        place.Press(PointOf(studio.Wide, from.X, from.Y), finger);
        place.Run(1);
        place.Move(PointOf(studio.Wide, to.X, to.Y), finger);
        place.Run(1);
    }

    /// <summary>
    /// One channel is enough to tell black and white apart: 255 is bare white, and black paint
    /// lowers it.
    /// </summary>
    byte RedAt(int x, int y) => studio.Wide.Picture.PixelAt(x, y)[0];

    /// <summary>
    /// The widths belong to the blossoms 0, 1 and 2 of the lever, in pixels. A pencil of 13 covers
    /// 194 to 206 around 200.
    /// </summary>
    [Theory]
    [InlineData("pencil", 5, 9, 13)]
    [InlineData("round pen", 25, 50, 75)]
    [InlineData("star pen", 32, 64, 96)]
    [InlineData("spray", 72, 110, 150)]
    public void Each_tool_has_three_widths(string tool, params int[] widths)
    {
        studio.ChooseColor(Black);
        studio.Choose(tool);
        for (var size = 0; size < widths.Length; size++)
        {
            place.Tap(studio.Lever.model!.Find($"{size}")!);
            // Wiped for each size, or a wider mark from before would be measured along with the
            // new one.
            studio.Wide.Picture.Fill(Color.White);
            Dab(200, 150);
            var (left, bottom, right, top) = Painted(studio.Wide);
            // Specks fall by chance, and shapes are scaled smoothly.
            var leeway = tool switch { "pencil" => 0, "spray" => 8, _ => 3 };
            Assert.InRange(right - left + 1, widths[size] - leeway, widths[size] + leeway);
            Assert.InRange((left + right) / 2f, 195, 205);
            Assert.InRange((bottom + top) / 2f, 145, 155);
        }
    }

    [Fact]
    public void The_rubber_paints_white_whatever_the_ground_was()
    {
        studio.Wide.Picture.Fill(Color.Black);
        studio.Choose("rubber");
        Draw(new(100, 150), new(300, 150));
        // The rubber reaches 8 pixels to either side of its line but not 11, where the black
        // ground remains.
        Assert.Equal((255, 255, 0), (RedAt(150, 158), RedAt(250, 142), RedAt(200, 161)));
    }

    /// <summary>
    /// Paint is laid on again in each frame that the finger rests. The pencil darkens by 123 and
    /// then by 61, the pen by 62 and then by 46, so each step takes a share of what is left.
    /// </summary>
    [Fact]
    public void A_resting_pencil_darkens_its_dot_and_a_resting_pen_too()
    {
        studio.ChooseColor(Black);
        foreach (var (tool, first, second) in new[] { ("pencil", 132, 71), ("round pen", 193, 147) })
        {
            studio.Choose(tool);
            studio.Wide.Picture.Fill(Color.White);
            place.Press(PointOf(studio.Wide, 200, 150));
            place.Run(1);
            Assert.Equal(first, RedAt(200, 150));
            place.Run(1);
            Assert.Equal(second, RedAt(200, 150));
            place.Release();
            place.Run(1);
        }
    }

    [Fact]
    public void A_fast_stroke_has_no_gaps()
    {
        studio.ChooseColor(Black);
        foreach (var tool in new[] { "pencil", "round pen", "rubber" })
        {
            studio.Choose(tool);
            // A rubber leaves white, so its gaps would show only on black.
            studio.Wide.Picture.Fill(tool == "rubber" ? Color.Black : Color.White);
            var ground = RedAt(0, 0);
            Draw(new(60, 40), new(480, 260));
            place.Release();
            place.Run(1);
            // Follows the straight line in whole pixels: at x = 270 it looks at 40 + 210 * 220 /
            // 420 = 150.
            for (var x = 60; x <= 480; x++) Assert.NotEqual(ground, RedAt(x, 40 + (x - 60) * 220 / 420));
        }
    }

    [Fact]
    public void Beyond_the_edge_a_pencil_goes_on_along_it()
    {
        studio.ChooseColor(Black);
        // Leaves through the lower edge, and the next move runs wholly below the board. The
        // pencil's height is held at row 0, so the stretch from 200 to 100 appears there and not
        // higher up.
        Draw(new(300, 20), new(200, -200));
        place.Move(PointOf(studio.Wide, 100, -150));
        place.Run(1);
        Assert.NotEqual(255, RedAt(150, 0));
        Assert.Equal(255, RedAt(150, 20));
    }

    [Fact]
    public void A_pen_stays_at_the_left_and_lower_edge_and_leaves_nothing_beyond_the_others()
    {
        studio.ChooseColor(Black);
        studio.Choose("round pen");
        Draw(new(30, 150), new(-60, 150));
        // The pen is stopped just short of the edge: column 0 stays white from bottom to top,
        // while column 1 is painted.
        for (var y = 0; y < studio.Wide.texHeight; y++) Assert.Equal(255, RedAt(0, y));
        Assert.NotEqual(255, RedAt(1, 150));
        place.Release();
        place.Run(1);

        studio.Wide.Picture.Fill(Color.White);
        Draw(new(200, 300), new(200, 340));
        place.Run(3);
        // A copy, as the picture itself may change while the finger moves on above the upper edge.
        var before = studio.Wide.Picture.Pixels.ToArray();
        place.Move(PointOf(studio.Wide, 260, 340));
        place.Run(3);
        Assert.Equal(before, studio.Wide.Picture.Pixels);
    }

    [Fact]
    public void One_finger_paints_at_a_time()
    {
        studio.ChooseColor(Black);
        Draw(new(100, 200), new(150, 200));
        // The second finger comes down while the first still holds the board, so its stretch from
        // 100 to 150 must leave no paint.
        Draw(new(100, 100), new(150, 100), finger: 1);
        place.Release();
        place.Run(1);
        // Lifting the first finger doesn't hand the board over: the second has to let go and press
        // anew before it paints.
        place.Move(PointOf(studio.Wide, 180, 100), finger: 1);
        place.Run(1);
        Assert.Equal(255, RedAt(120, 100));
        place.Release(finger: 1);
        place.Run(1);
        Draw(new(100, 100), new(150, 100), finger: 1);
        Assert.NotEqual(255, RedAt(120, 100));
    }

    [Fact]
    public void The_spray_hisses_as_long_as_it_is_pressed()
    {
        studio.Choose("spray");
        Draw(new(100, 200), new(150, 200));
        Assert.True(studio.Wide.audioPlayer!.source!.IsPlaying);
        place.Release();
        place.Run(1);
        // The player may be gone altogether after the release, which counts as silence too.
        Assert.False(studio.Wide.audioPlayer?.source?.IsPlaying ?? false);
    }

    [Fact]
    public void The_pictures_are_there_again()
    {
        studio.ChooseColor(Black);
        Draw(new(100, 200), new(300, 100));
        place.Release();
        place.Run(1);
        var picture = studio.Wide.Picture.Pixels.ToArray();
        studio.ChangeBoard();
        place.Enter(TestPlace.BareRoom);
        // Wide is hidden by now, and its picture has to come back all the same.
        Assert.Equal(picture, studio.Wide.Picture.Pixels);
        Assert.All(studio.High.Picture.Pixels, channel => Assert.Equal(255, channel));
    }

    [Fact]
    public void A_choice_counts_for_both_boards_and_comes_back()
    {
        studio.ChooseColor(4);
        studio.Choose("rubber");
        studio.ChangeBoard();
        place.Tap(studio.Lever.model!.Find("2")!);
        // The first round looks at the choice as it was made, the second at what is there after
        // entering the place again.
        for (var i = 0; i < 2; i++)
        {
            // Colour and tool are both 4, and the 1 stands for the high board. The lever's size,
            // 2, isn't part of this text.
            Assert.Equal("4,4,1", studio.Tools.archiveData.stringParam);
            Assert.Same(studio.High, studio.Tools.curBoard);
            foreach (var board in new[] { studio.Wide, studio.High })
                Assert.Equal((Color.FromBytes(252, 100, 79), PaintBoardBItem.Brush.Eraser), (board.paintColor, board.curBrushTpye));
            // The chosen colour is the one that has sunk below 7.5.
            Assert.Equal([4], Enumerable.Range(0, 17).Where(color => studio.Tools.model!.Find($"Front/Color/{color}")!.LocalPosition.Y < 7.5f));
            Assert.Equal([4], Enumerable.Range(0, 5).Where(tool => studio.Tools.model!.Find($"BrushIcon/{tool}/On")!.Active));
            place.Enter(TestPlace.BareRoom);
        }
        studio.High.Picture.Fill(Color.Black);
        place.Tap(PointOf(studio.High, 120, 150));
        // With the largest size the rubber on this board reaches 58 pixels from its middle but not
        // 62.
        Assert.Equal((255, 0), (studio.High.Picture.PixelAt(120 - 58, 150)[0], studio.High.Picture.PixelAt(120 - 62, 150)[0]));
    }

    [Fact]
    public void A_place_that_is_left_while_the_boards_change_has_them_changed()
    {
        var (shown, hidden) = (studio.Wide.GetPosition().Y, studio.High.GetPosition().Y);
        Assert.True(shown < 7 && hidden > 12);
        studio.ChangeBoard(wait: 1);
        Assert.InRange(studio.High.GetPosition().Y, shown + 1, hidden - 1);
        // Pulled again halfway, the change goes on as it was and doesn't turn back.
        studio.ChangeBoard(wait: 0.1f);
        Assert.Same(studio.High, studio.Tools.curBoard);

        place.Enter(TestPlace.BareRoom);
        // Entering puts both boards at the ends of their way, as if the change had been finished.
        Assert.Equal((hidden, shown), (studio.Wide.GetPosition().Y, studio.High.GetPosition().Y));
        // One more change must run through, which it couldn't if the interrupted one still counted
        // as going on.
        studio.ChangeBoard();
        Assert.Equal(shown, studio.Wide.GetPosition().Y);
        Assert.False(studio.Tools.isChange);
    }
}
