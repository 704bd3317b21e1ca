namespace Brambletown.Bench;

/// <summary>What everybody has to draw: 5,000 small pictures from eight pages, all of them moving.</summary>
static class Swarm
{
    public const int Count = 5000, Pages = 8, PageSize = 1024, Size = 16;
    public const int Width = 1280, Height = 720;

    /// <summary>In pixels of the window, from its top left.</summary>
    public static Vector2 PlaceOf(int index, int frame)
    {
        var (x, y) = (index * 7919 % (Width - 2 * Size), index * 104729 % (Height - Size));
        return new(x + (index + frame) % 16, y);
    }

    /// <summary>Grouped, each page's pictures follow one another; else the page changes with every picture.</summary>
    public static int PageOf(int index, bool isGrouped) => isGrouped ? index * Pages / Count : index % Pages;

    /// <summary>The left and the top edge on the page.</summary>
    public static (int X, int Y) TexelOf(int index) => (index * 31 % 64 * Size, index * 17 % 64 * Size);

    /// <summary>Red, green, blue and alpha of a page: round spots.</summary>
    public static byte[] PaintPage(int page)
    {
        var pixels = new byte[PageSize * PageSize * 4];
        for (var i = 0; i < PageSize * PageSize; i++)
        {
            var (x, y) = (i % PageSize % Size - 7.5f, i / PageSize % Size - 7.5f);
            if (x * x + y * y > 56) continue;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(page * 30), 160, (byte)(250 - page * 30), 255);
        }
        return pixels;
    }
}
