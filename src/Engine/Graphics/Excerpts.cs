namespace Brambletown.Engine;

/// <summary>
/// Small textures that are drawn in place of a packed page of which little is wanted. A cup that is brought from elsewhere
/// then takes the memory of a cup, and not that of all things in its folder.
/// </summary>
/// <param name="page">The page that they are cut from.</param>
/// <param name="open">Gives its pixels, the top row first, on any thread.</param>
sealed class Excerpts(Texture page, Func<Stream> open)
{
    /// <summary>Each costs a reading of the page and a slot in the draw call. After so many, the whole page is cheaper.</summary>
    const int Most = 4;

    /// <summary>So it is when they would take more than this share of its texels.</summary>
    const float LargestShare = 0.5f;

    /// <summary>A texel of the smallest mipmap. Cut along these, with one more all around, a sprite looks as it does on the page.</summary>
    const int Grid = 1 << Mipmaps.SmallestLevel;

    readonly HashSet<TextureRect> wanted = [];
    readonly Dictionary<TextureRect, TextureSource> sources = [];
    int count, texels;

    /// <summary>This part of the page may be drawn soon: it goes into the next excerpt.</summary>
    public void Want(TextureRect rect) => wanted.Add(rect);

    /// <summary>Where a part of the page is drawn from; none if it has to be the page itself.</summary>
    public TextureSource? Find(TextureRect rect)
    {
        if (sources.TryGetValue(rect, out var source)) return source;
        Want(rect);
        return CutWanted() ? sources[rect] : null;
    }

    bool CutWanted()
    {
        var cells = wanted.Where(rect => !sources.ContainsKey(rect)).Select(rect => new Cell(rect)).OrderByDescending(cell => cell.Height).ToList();
        var (width, height) = LayInRows(cells);
        texels += width * height;
        if (++count > Most || texels > LargestShare * page.Width * page.Height) return false;
        var excerpt = new Texture(width, height, pixels => Copy(cells, pixels, width, height), page.HasMipmaps) { Name = $"{page.Name}, excerpt {count}" };
        foreach (var cell in cells) sources.Add(cell.Rect, new(excerpt, new(cell.X - cell.Left, cell.Y - cell.Bottom)));
        return true;
    }

    /// <summary>Gives each its place, in a texture that is about square, and answers the size of that.</summary>
    static (int Width, int Height) LayInRows(List<Cell> highestFirst)
    {
        var longest = MathF.Sqrt(highestFirst.Sum(cell => cell.Width * cell.Height));
        var (x, y, width, height) = (0, 0, 0, 0);
        foreach (var cell in highestFirst)
        {
            if (x + cell.Width > Math.Max(longest, width)) (x, y) = (0, height);
            (cell.X, cell.Y) = (x, y);
            x += cell.Width;
            (width, height) = (Math.Max(width, x), Math.Max(height, y + cell.Height));
        }
        return (Mipmaps.SideFor(width), Mipmaps.SideFor(height));
    }

    /// <summary>Row by row, so that the page is never in memory as a whole.</summary>
    void Copy(List<Cell> cells, Span<byte> to, int width, int height)
    {
        to.Clear();
        using var from = open();
        // Cells reach beyond the page's edges, where all is clear.
        var row = new byte[(page.Width + 3 * Grid) * 4];
        var lowest = Math.Max(cells.Min(cell => cell.Bottom), 0);
        for (var y = page.Height - 1; y >= lowest; y--)
        {
            from.ReadExactly(row, Grid * 4, page.Width * 4);
            foreach (var cell in cells)
            {
                if (y < cell.Bottom || y >= cell.Bottom + cell.Height) continue;
                var fromTop = height - 1 - (cell.Y + y - cell.Bottom);
                row.AsSpan((Grid + cell.Left) * 4, cell.Width * 4).CopyTo(to[((fromTop * width + cell.X) * 4)..]);
            }
        }
    }

    /// <summary>A sprite's rectangle with its margin, on the page and in the excerpt. Both count from the bottom left.</summary>
    sealed class Cell(TextureRect rect)
    {
        public TextureRect Rect => rect;
        public int Left { get; } = Before(rect.X);
        public int Bottom { get; } = Before(rect.Y);
        public int Width => After(rect.X + rect.Width) - Left;
        public int Height => After(rect.Y + rect.Height) - Bottom;
        public int X { get; set; }
        public int Y { get; set; }

        static int Before(float texel) => ((int)MathF.Floor(texel / Grid) - 1) * Grid;

        static int After(float texel) => ((int)MathF.Ceiling(texel / Grid) + 1) * Grid;
    }
}

/// <summary>The texture that a sprite is really drawn from, and by how many texels it lies elsewhere there than on its page.</summary>
readonly record struct TextureSource(Texture Texture, Vector2 Shift = default);
