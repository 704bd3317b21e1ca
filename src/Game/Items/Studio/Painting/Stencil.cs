namespace Brambletown.Game;

/// <summary>The shape that a marker presses onto a picture.</summary>
sealed class Stencil
{
    public static readonly Stencil Empty = new();

    readonly byte[] pixels = [];
    readonly int width, height;

    Stencil() { }

    public Stencil(Sprite sprite, float scale)
    {
        var (fromWidth, fromHeight) = ((int)sprite.Rect.Width, (int)sprite.Rect.Height);
        (width, height) = ((int)(fromWidth * scale), (int)(fromHeight * scale));
        pixels = PlainPictures.Scale(sprite.GetPlain(), fromWidth, new(0, 0, fromWidth, fromHeight), width, height);
    }

    /// <summary>Of a line, one pixel after so many others gets a stamp.</summary>
    public int Spacing => width >> 4;

    /// <summary>
    /// Beyond the left and the lower edge it stays at the edge, and beyond the others it leaves nothing. The first row and the
    /// first column are spared.
    /// </summary>
    public void Stamp(PaintedPicture on, int x, int y, Blend ink)
    {
        var half = width / 2;
        var (left, bottom) = (Math.Max(x, 0) - half, Math.Max(y, 0) - half);
        if (left + width * 0.5f >= on.Width || bottom + height * 0.5f >= on.Height) return;
        var (fromX, toX) = (Math.Max(1, left), Math.Min(on.Width, left + width));
        var (fromY, toY) = (Math.Max(1, bottom), Math.Min(on.Height, bottom + height));
        if (fromX >= toX || fromY >= toY) return;
        for (var row = fromY; row < toY; row++)
            for (var column = fromX; column < toX; column++)
                if (pixels[((row - bottom) * width + column - left) * 4 + 3] != 0) ink.Touch(on.PixelAt(column, row), 0, 0);
        on.Changed(fromY, toY - fromY);
    }
}
