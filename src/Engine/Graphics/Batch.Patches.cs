using System.Numerics;

namespace Brambletown.Engine;

// Sprites of another size than their own.
sealed partial class Batch
{
    /// <summary>A tiny tile on a huge wall is a mistake in the content; it must not stop the game.</summary>
    const int MostTiles = 64;

    /// <summary>The sprite's edges keep their size; what lies between them is stretched or repeated.</summary>
    public void Patches(in Matrix3x2 place, Rect shape, Sprite sprite, bool tiled, Color color)
    {
        Span<Piece> columns = stackalloc Piece[MostTiles + 2], rows = stackalloc Piece[MostTiles + 2];
        var (rect, border) = (sprite.Rect, sprite.Border);
        var across = Split(columns, shape.Min.X, shape.Max.X, rect.X, rect.Width, border.Left, border.Right);
        var upward = Split(rows, shape.Min.Y, shape.Max.Y, rect.Y, rect.Height, border.Bottom, border.Top);
        foreach (var row in rows[..upward])
            foreach (var column in columns[..across])
                Quad(place, new(new(column.From, row.From), new(column.To, row.To)),
                    new(column.Texel, row.Texel, column.Texels, row.Texels), color);

        int Split(Span<Piece> into, float from, float to, float texel, float texels, float low, float high)
        {
            var (length, way, pieces) = (MathF.Abs(to - from), MathF.Sign(to - from), 0);
            var unit = 1 / sprite.TexelsPerUnit;
            // Too small for both edges: they share what there is.
            var squeeze = Math.Min(1, length / Math.Max((low + high) * unit, float.Epsilon));
            var (start, end) = (low * unit * squeeze, length - high * unit * squeeze);
            var middle = texels - low - high;
            var tile = tiled ? Math.Max(middle * unit, length / MostTiles) : end - start;
            Add(into, 0, start, texel, low);
            for (var at = start; tile > 0 && at < end - 0.0001f; at += tile)
            {
                var part = Math.Min(1, (end - at) / tile);
                Add(into, at, at + tile * part, texel + low, middle * part);
            }
            Add(into, end, length, texel + texels - high, high);
            return pieces;

            void Add(Span<Piece> into, float a, float b, float firstTexel, float count)
            {
                if (b > a && pieces < into.Length) into[pieces++] = new(from + a * way, from + b * way, firstTexel, count);
            }
        }
    }

    /// <summary>A stretch of one side, and the texels shown there.</summary>
    readonly record struct Piece(float From, float To, float Texel, float Texels);
}
