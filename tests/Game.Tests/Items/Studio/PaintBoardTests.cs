/*
 * Paints on boards with simulated fingers and compares the colours that appear at points given in
 * units from the middle of the board. On turns such a point into a world position for the finger,
 * and Seen turns the same point into a pixel of the shown sprite, so the two must agree for a test
 * to pass. Erasing, reloading, a missing drawing and the saved pixels of a removed board are
 * covered as well.
 */
namespace Brambletown.Game.Tests;

/// <summary>The boards of the school: what is painted is seen where the finger was.</summary>
public sealed class PaintBoardTests : IDisposable
{
    /// <summary>
    /// Colours are red, green, blue and alpha in bytes, compared exactly, so a blended edge pixel
    /// would not match.
    /// </summary>
    static readonly (int, int, int, int) slate = (63, 127, 110, 255), chalk = (255, 247, 236, 255), white = (255, 255, 255, 255), coral = (255, 147, 119, 255);

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>The colour that is shown at a point beside the middle of the board, in units.</summary>
    static (int R, int G, int B, int A) Seen(PaintBoardItem board, float x, float y)
    {
        // The picture is shown first, so that the texture read below holds the latest strokes.
        board.Picture.Show();
        var sprite = board.model!.GetComponent<SpriteRenderer>()!.Sprite!;
        // Going through the model's local space undoes its position, scale and mirroring.
        // Subtracting the lower left corner of the sprite makes that corner zero, and the factor
        // turns units into pixels: 1.5 units from the left edge at 100 texels per unit is column
        // 150.
        var at = (board.model.PointToLocal(board.model.Position.XY + new Vector2(x, y)) - sprite.Bounds.Min) * sprite.TexelsPerUnit;
        return sprite.Texture.GetPixel((int)at.X, (int)at.Y).ToBytes();
    }

    static Vector2 On(PaintBoardItem board, float x, float y) => board.model!.Position.XY + new Vector2(x, y);

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_stroke_lies_under_the_finger_and_is_wiped_off_also_on_a_mirrored_board(int dirX)
    {
        var board = place.Add<PaintBoardItem>("schoolchalkboard", 5);
        if (dirX < 0) board.FlipHorizontal(turnToFront: false);
        // Makes sure that the flip really mirrored the model, or both cases would test the same
        // thing.
        Assert.Equal(dirX, Math.Sign(board.model!.Scale.X));
        place.Drag(On(board, -1.2f, 0.6f), On(board, 0.9f, 0.3f), seconds: 0.1f);
        Assert.Equal((chalk, chalk, slate), (Seen(board, -1.2f, 0.6f), Seen(board, 0.9f, 0.3f), Seen(board, 1.2f, 0.6f)));
        // Fast as it was, there is no gap in it.
        for (var way = 0f; way <= 1; way += 0.01f) Assert.Equal(chalk, Seen(board, -1.2f + 2.1f * way, 0.6f - 0.3f * way));

        var eraser = place.Add("schooleraser", 8);
        // The eraser lands near the left end of the stroke only, so the right end must keep its
        // chalk.
        place.Drop(eraser, On(board, -1.2f, 0.4f).X, On(board, 0, 0.4f).Y);
        Assert.Equal((slate, chalk), (Seen(board, -1.2f, 0.6f), Seen(board, 0.9f, 0.3f)));
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void One_finger_paints_at_a_time_and_the_view_stands_still()
    {
        var board = place.Add<PaintBoardItem>("schoolchalkboard", 5);
        var view = Camera.Main!.Node.Position.X;
        place.Press(On(board, 0, 0));
        place.Run(1);
        place.Press(On(board, 1, 0), finger: 1);
        place.Run(1);
        place.Release();
        place.Run(1);
        // The second finger moves after the first has gone, and still it must not take over: a
        // finger that came down during another's stroke leaves no paint.
        place.Move(On(board, 1, 0.5f), finger: 1);
        place.Run(1);
        Assert.Equal((chalk, slate, slate), (Seen(board, 0, 0), Seen(board, 1, 0), Seen(board, 1, 0.5f)));
        place.Release(1);
        // The finger ends at 4, far outside the board, and the paint is looked for at 1.79, close
        // to the right edge.
        place.Drag(On(board, -1, -0.5f), On(board, 4, -0.5f));
        // It runs along the edge.
        Assert.Equal(chalk, Seen(board, 1.79f, -0.5f));
        Assert.Equal(view, Camera.Main!.Node.Position.X);
    }

    [Fact]
    public void A_colouring_page_takes_paint_only_where_something_is_drawn()
    {
        var page = place.Add<PaintBoardItem>("schoolcolouringpage", 5);
        // From beside the snail over its house.
        var (beside, house) = (new Vector2(-1.2f, 0.1f), new Vector2(-0.3f, 0.1f));
        // Beside the snail the page is transparent, and its house is white before any paint. Alpha
        // alone is compared there, since the colour of a clear pixel can't be seen.
        Assert.Equal((0, white), (Seen(page, beside.X, beside.Y).A, Seen(page, house.X, house.Y)));
        place.Drag(On(page, beside.X, beside.Y), On(page, house.X, house.Y));
        Assert.Equal((0, coral), (Seen(page, beside.X, beside.Y).A, Seen(page, house.X, house.Y)));

        // A copy is taken, because the page is replaced by the reload and its pixels are wiped
        // later.
        var painted = page.Picture.Pixels.ToArray();
        page = place.Reload(page);
        Assert.Equal(painted, page.Picture.Pixels);
        // The wipe goes corner to corner over both points: the house returns to white and not to
        // clear.
        page.Eraser(On(page, -1.5f, -1.3f), On(page, 1.5f, 1.3f));
        Assert.Equal((0, white), (Seen(page, beside.X, beside.Y).A, Seen(page, house.X, house.Y)));
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void Glass_is_clear_until_somebody_paints_on_it_and_when_it_is_wiped()
    {
        var glass = place.Add<PaintBoardItem>("schoolcolouringglass", 5);
        Assert.All(glass.Picture.Pixels, one => Assert.Equal(0, one));
        place.Tap(On(glass, 0.2f, 0.2f));
        Assert.Equal(coral, Seen(glass, 0.2f, 0.2f));
        glass.Eraser(On(glass, 0, 0), On(glass, 1, 1));
        Assert.Equal(0, Seen(glass, 0.2f, 0.2f).A);
    }

    [Fact]
    public void A_painting_waits_for_the_drawing_of_its_board()
    {
        var board = place.Add<PaintBoardItem>("schoolchalkboard", 5);
        place.Tap(On(board, 0, 0));
        // The row is kept because its model is changed below, and the next reload builds the board
        // from it.
        var (row, painted) = (board.itemData, board.Picture.Pixels.ToArray());
        var drawn = row.model;
        // Nothing but joints.
        row.model = "bareadult";
        board = place.Reload(board);
        // Without a drawing the board gets a picture one pixel wide. That load must not cost the
        // stored painting, which has to return once the model is back.
        Assert.Equal(1, board.texWidth);
        row.model = drawn;
        Assert.Equal(painted, place.Reload(board).Picture.Pixels);
    }

    [Fact]
    public void Two_boards_of_a_kind_have_pictures_of_their_own_and_one_that_goes_takes_its_picture_along()
    {
        var (one, other) = (place.Add<PaintBoardItem>("schoolchalkboard", 4), place.Add<PaintBoardItem>("schoolchalkboard", 10));
        place.Tap(On(one, 0, 0));
        Assert.Equal((chalk, slate), (Seen(one, 0, 0), Seen(other, 0, 0)));
        place.Scene.SaveMapArchive();
        // The index is read while the board still exists, since the stored pixels are looked up by
        // it after the removal.
        var index = one.archiveData.index;
        Assert.NotEqual("", SaveManager.Instance.GetPixelsData(index));
        one.RemoveSelf();
        place.Scene.SaveMapArchive();
        Assert.Equal("", SaveManager.Instance.GetPixelsData(index));
    }
}
