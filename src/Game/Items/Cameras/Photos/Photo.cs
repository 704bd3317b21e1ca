namespace Brambletown.Game;

/// <summary>What a camera has seen.</summary>
/// <param name="Pixels">Red, green and blue of each, the bottom row first.</param>
public sealed record Photo(int Width, int Height, byte[] Pixels)
{
    /// <summary>What it sees at this very moment, also while nobody looks at its picture.</summary>
    public static Photo Of(TextureCamera camera) =>
        camera.TakePicture() is { } picture ? new(picture.Width, picture.Height, picture.ToRgb()) : new(0, 0, []);

    public Photo ToGrey()
    {
        var grey = new byte[Pixels.Length];
        for (var i = 0; i < grey.Length; i += 3)
            grey.AsSpan(i, 3).Fill((byte)(0.3f * Pixels[i] + 0.59f * Pixels[i + 1] + 0.11f * Pixels[i + 2] + 0.5f));
        return this with { Pixels = grey };
    }

    /// <summary>Each pixel is the mean of four.</summary>
    public Photo ToHalfSize()
    {
        var (width, height, row) = (Width / 2, Height / 2, Width * 3);
        var half = new byte[width * height * 3];
        for (var i = 0; i < half.Length; i++)
        {
            var (y, x) = Math.DivRem(i / 3, width);
            var from = 2 * y * row + 2 * x * 3 + i % 3;
            half[i] = (byte)((Pixels[from] + Pixels[from + 3] + Pixels[from + row] + Pixels[from + row + 3] + 2) / 4);
        }
        return new(width, height, half);
    }
}
