/*
 * Covers brushes that are carried to a board, the pot they are dipped into, the ladybird on the
 * lever that sets the size, and paints that rise when chosen. A carried brush paints by itself on
 * the board it is over, so these tests move it with a finger and measure the mark with Painted,
 * whose Right is -1 on a white picture. Reload and Enter stand for leaving and coming back; Reload
 * returns the item to go on with, which replaces the old variable.
 */
using static Brambletown.Game.Tests.StudioCorner;

namespace Brambletown.Game.Tests;

public sealed class BoardBrushTests : IDisposable
{
    readonly StudioCorner studio = new();

    TestPlace place => studio.Place;

    public void Dispose() => studio.Dispose();

    [Fact]
    public void It_draws_with_its_own_colour_whatever_tool_is_chosen_and_ends_at_its_tip()
    {
        studio.Choose("spray");
        var brush = place.Add("artstudiobrushround", x: 2);
        // Taken by its handle, so that the finger is far from the tip.
        place.Press(brush.GetPosition().XY + new Vector2(0, 1));
        place.Run(1);
        place.Move(PointOf(studio.Wide, 200, 200) + new Vector2(0, 1));
        place.Run(1f);
        // Wiped once the brush has arrived, so that just the way from 200 to 300 is measured.
        studio.Wide.Picture.Fill(Color.White);
        place.Move(PointOf(studio.Wide, 300, 200) + new Vector2(0, 1));
        // A whole second, so that the brush has caught up with the finger before its tip is read.
        place.Run(1f);
        var tip = brush.GetPosition().XY;
        place.Release();
        place.Run(1);

        var (left, bottom, right, top) = Painted(studio.Wide);
        // The state serves as a radius that counts the middle row: 7 would give 13 rows.
        Assert.Equal(2 * brush.itemData.state - 1, top - bottom + 1);
        Assert.InRange(PointOf(studio.Wide, (left + right) / 2f, (bottom + top) / 2f).Y - tip.Y, -0.02f, 0.02f);
        // The way itself is 100 pixels, and the rest is the roundness at its ends.
        Assert.InRange(right - left, 100, 112);
        var (r, g, b, _) = brush.itemData.color.ToBytes();
        // Taken a little inside the right end, where the paint is full; the colour may be off by 2
        // in each channel.
        var pixel = studio.Wide.Picture.PixelAt(right - 5, (bottom + top) / 2);
        Assert.True(Math.Abs(pixel[0] - r) < 3 && Math.Abs(pixel[1] - g) < 3 && Math.Abs(pixel[2] - b) < 3);
    }

    [Fact]
    public void The_stroke_on_one_board_is_over_when_the_next_begins()
    {
        var brush = place.Add("artstudiobrushround", x: 2);
        // Puts both boards side by side at the same height, so that one movement leads from the
        // wide one onto the high one.
        studio.High.SetPosition(3, studio.Wide.GetPosition().Y);
        place.Hold(brush, 9, 6);
        place.Move(new Vector2(3, 6));
        place.Run(1f);
        Assert.NotEqual(-1, Painted(studio.High).Right);

        // The wide one takes other fingers again, and their stroke begins where they are.
        studio.Wide.Picture.Fill(Color.White);
        place.Tap(PointOf(studio.Wide, 400, 200), finger: 1);
        Assert.InRange(Painted(studio.Wide).Left, 390, 400);
        place.Release();
        place.Run(1);
        studio.High.Picture.Fill(Color.White);
        place.Tap(PointOf(studio.High, 100, 200));
        // A line drawn on from where the brush was would lie outside these ten pixels.
        Assert.InRange(Painted(studio.High).Left, 90, 100);
    }

    /// <summary>
    /// The tool chosen for fingers mustn't matter. A round pen stops short of row 0, but the brush
    /// gets there with either choice.
    /// </summary>
    [Theory]
    [InlineData("pencil")]
    [InlineData("round pen")]
    public void It_goes_on_along_the_edge_until_it_is_laid_down(string chosen)
    {
        studio.Choose(chosen);
        var brush = place.Add("artstudiobrushround", x: 2);
        place.Hold(brush, 9, 6);
        studio.Wide.Picture.Fill(Color.White);
        // Below the board, so the brush is drawn along its lower edge.
        place.Move(new Vector2(9, 1));
        place.Run(1f);
        Assert.Equal(0, Painted(studio.Wide).Bottom);
        place.Release();
        place.Run(1f);

        // Whoever takes it away doesn't smear the picture.
        studio.Wide.Picture.Fill(Color.White);
        place.Hold(brush, 14, 1.5f);
        Assert.Equal(-1, Painted(studio.Wide).Right);
        place.Release();
        place.Run(1);
    }

    [Fact]
    public void A_dipped_brush_keeps_its_colour()
    {
        var (pot, brush) = (place.Add("artstudiopaintpot", x: 3), place.Add<PaintBrushBItem>("artstudiobrushdip", x: 2));
        place.Tap(pot);
        place.Drop(brush, pot.GetPosition().X, pot.GetPosition().Y + 1);
        place.Run(1f);
        Assert.Same(pot, brush.parentItem);
        Assert.Equal(Color.FromBytes(18, 124, 172), brush.paintColor);
        // Tapping changes the pot's colour, and the brush standing in it takes on the new one,
        // which has to outlast the reload.
        place.Tap(pot);
        brush = place.Reload(brush);
        Assert.Equal(Color.FromBytes(255, 208, 62), brush.paintColor);
        Assert.Equal(brush.paintColor, brush.model!.Find("Color")!.GetComponent<SpriteRenderer>()!.Color);

        // Black isn't written.
        place.Drop(brush, 6, 1);
        brush.SetColor(Color.Black);
        Assert.Equal(Color.Black, place.Reload(brush).paintColor);
    }

    /// <summary>
    /// On release the pole snaps to the height of one of the three blossoms. 0.2 below the middle
    /// one it goes to that one, and far above or below it stops at the last.
    /// </summary>
    [Fact]
    public void The_ladybird_climbs_to_the_nearest_blossom_and_is_still_there_later()
    {
        // Looked up at each use, as entering the place again may bring other nodes.
        Node Part(string name) => studio.Lever.model!.Find(name)!;
        place.Drag(Part("Pole"), Part("1").Position.XY - new Vector2(0, 0.2f));
        Assert.Equal((1, Part("1").Position.Y), (studio.Lever.curSizeIdx, Part("Pole").Position.Y));
        place.Drag(Part("Pole"), Part("1").Position.XY + new Vector2(0, 5));
        Assert.Equal((2, Part("2").Position.Y), (studio.Lever.curSizeIdx, Part("Pole").Position.Y));
        place.Enter(TestPlace.BareRoom);
        Assert.Equal((2, Part("2").Position.Y), (studio.Lever.curSizeIdx, Part("Pole").Position.Y));
        place.Drag(Part("Pole"), Part("0").Position.XY - new Vector2(0, 5));
        Assert.Equal(0, studio.Lever.curSizeIdx);
    }

    /// <summary>
    /// The brush climbs 0.2 in all. After 0.05 seconds it has covered a quarter to a half of that,
    /// and 0.2 seconds later it is exactly at the top.
    /// </summary>
    [Fact]
    public void A_chosen_brush_rises_and_stays_up()
    {
        place.Scene.SetBehaviour<BrushItem>("block");
        var brush = place.Add<BrushItem>("block", x: 2);
        var low = brush.model!.LocalPosition.Y;
        brush.SetState((int)RisingPaintItem.State.Up);
        place.Run(0.05f);
        Assert.InRange(brush.model!.LocalPosition.Y, low + 0.05f, low + 0.1f);
        place.Run(0.2f);
        Assert.Equal(low + 0.2f, brush.model!.LocalPosition.Y);
        brush = place.Reload(brush);
        // No time passes after the reload, so it must be up at once instead of climbing again.
        Assert.Equal(low + 0.2f, brush.model!.LocalPosition.Y);
        brush.SetState((int)RisingPaintItem.State.Default);
        place.Run(0.2f);
        Assert.Equal(low, brush.model!.LocalPosition.Y);
    }

    [Fact]
    public void Of_the_pots_of_paint_the_last_one_tapped_is_up_and_gives_the_board_its_colour()
    {
        string[] ids = ["barepaintred", "barepaintblue"];
        var board = place.Add<PaintBoardItem>("schoolchalkboard", x: 3, y: 3);
        var pots = Array.ConvertAll(ids, id =>
        {
            // The behaviour is set for the id before the item is added, so that it comes as a
            // PigmentItem.
            place.Scene.SetBehaviour<PigmentItem>(id);
            return place.Add<PigmentItem>(id, x: 3 + Array.IndexOf(ids, id));
        });
        // Red, blue and red again: the third round shows that a pot that went down can be chosen
        // once more.
        for (var i = 0; i < 3; i++)
        {
            var (chosen, other) = (pots[i % 2], pots[1 - i % 2]);
            place.Tap(chosen);
            place.Run(0.3f);
            Assert.Equal(chosen.itemData.color, board.paintColor);
            // Measured between the two brushes, so this holds only if the other one has gone down.
            Assert.Equal(0.3f, chosen.model!.Find("Brush")!.LocalPosition.Y - other.model!.Find("Brush")!.LocalPosition.Y, 0.001f);
        }
        Assert.Equal(3, place.TimesHeard("sound_select_paint"));
    }
}
