namespace Brambletown.Engine;

/// <summary>
/// Finds the parts of a sprite that nothing shines through: a few rectangles, the largest first. That is done when a bundle is
/// written, as it would hold up the frame in which the sprite comes into view.
/// </summary>
static class SolidParts
{
    /// <summary>The side of a cell, in texels. A cell at the edge of a part is left out, as the filter reads beyond it.</summary>
    const int Cell = 8;

    const int Most = 6;

    /// <summary>In cells. What is smaller hides too little.</summary>
    const int Smallest = 12;

    /// <param name="pixels">Of the page that the sprite lies on: four bytes each, the alpha last, the top row first.</param>
    /// <param name="page">How large that is.</param>
    /// <param name="rect">Where the sprite lies there.</param>
    /// <returns>In texels, from the lower left corner of the sprite.</returns>
    public static TextureRect[] Find(ReadOnlySpan<byte> pixels, (int Width, int Height) page, TextureRect rect)
    {
        // Cells are those of the page, the top row first.
        var fromTop = page.Height - rect.Y - rect.Height;
        var (left, top) = ((int)MathF.Ceiling(rect.X / Cell), (int)MathF.Ceiling(fromTop / Cell));
        var (width, height) = ((int)(rect.X + rect.Width) / Cell - left, (int)(fromTop + rect.Height) / Cell - top);
        if (width < 3 || height < 3) return [];
        var solid = new bool[width * height];
        for (var i = 0; i < solid.Length; i++) solid[i] = IsSolid(pixels, page.Width, left + i % width, top + i / width);
        var parts = new List<TextureRect>();
        while (parts.Count < Most && Largest(solid, width) is var (x, y, wide, high) && (wide - 2) * (high - 2) >= Smallest)
        {
            parts.Add(new((left + x + 1) * Cell - rect.X, page.Height - (top + y + high - 1) * Cell - rect.Y, (wide - 2) * Cell, (high - 2) * Cell));
            for (var row = y; row < y + high; row++) solid.AsSpan(row * width + x, wide).Clear();
        }
        return [.. parts];
    }

    static bool IsSolid(ReadOnlySpan<byte> pixels, int pageWidth, int x, int y)
    {
        for (var row = y * Cell; row < (y + 1) * Cell; row++)
            for (var texel = row * pageWidth + x * Cell; texel < row * pageWidth + (x + 1) * Cell; texel++)
                if (pixels[texel * 4 + 3] != byte.MaxValue) return false;
        return true;
    }

    /// <summary>The largest rectangle of true cells: each row stands on as many as lie above it, and the widest under a height counts.</summary>
    static (int X, int Y, int Width, int Height) Largest(bool[] cells, int width)
    {
        var best = (X: 0, Y: 0, Width: 0, Height: 0);
        var heights = new int[width + 1];
        var open = new Stack<int>();
        for (var y = 0; y < cells.Length / width; y++)
        {
            for (var x = 0; x <= width; x++)
            {
                if (x < width) heights[x] = cells[y * width + x] ? heights[x] + 1 : 0;
                while (open.TryPeek(out var last) && heights[last] >= heights[x])
                {
                    open.Pop();
                    var from = open.TryPeek(out var before) ? before + 1 : 0;
                    if (heights[last] * (x - from) > best.Width * best.Height) best = (from, y - heights[last] + 1, x - from, heights[last]);
                }
                open.Push(x);
            }
            open.Clear();
        }
        return best;
    }
}
