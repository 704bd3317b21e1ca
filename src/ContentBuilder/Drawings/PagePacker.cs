namespace Brambletown.ContentBuilder;

/// <summary>
/// Lays pictures onto pages as large as a graphics card surely takes: tallest first, in rows that hug what lies below
/// them. Between two there is room, so that none shows its neighbour's edge when drawn smaller.
/// </summary>
static class PagePacker
{
    /// <summary>The largest side that isn't 2048: <see cref="Mipmaps.SideFor"/> says why.</summary>
    const int LargestPage = 2040;

    const int Gap = 4;

    /// <summary>What is no wider and no higher than this is carried about, also into other places.</summary>
    const int Small = 256;

    public readonly record struct Spot(int Page, int X, int Y);

    /// <summary>
    /// A spot for each size, and the sizes of the pages. What is larger than a page gets one to itself. Where one page isn't
    /// enough, small pictures lie apart from large ones: a cup that is taken elsewhere doesn't bring the furniture along.
    /// </summary>
    public static (Spot[] Spots, List<(int Width, int Height)> Pages) Pack(IReadOnlyList<(int Width, int Height)> sizes) =>
        Pack(sizes, smallApart: false) is { Pages.Count: <= 1 } together ? together : Pack(sizes, smallApart: true);

    static (Spot[] Spots, List<(int Width, int Height)> Pages) Pack(IReadOnlyList<(int Width, int Height)> sizes, bool smallApart)
    {
        var spots = new Spot[sizes.Count];
        var pages = new List<(int, int)>();
        var open = new List<Skyline>();
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width).ThenBy(i => i))
        {
            var (width, height) = (sizes[i].Width + Gap, sizes[i].Height + Gap);
            if (width > LargestPage || height > LargestPage)
            {
                spots[i] = new(pages.Count, 0, 0);
                pages.Add((Mipmaps.SideFor(sizes[i].Width), Mipmaps.SideFor(sizes[i].Height)));
                continue;
            }
            var at = (X: 0, Y: 0);
            var isSmall = smallApart && Math.Max(sizes[i].Width, sizes[i].Height) <= Small;
            if (open.Find(p => p.IsForSmall == isSmall && p.Place(width, height, out at)) is not { } page)
            {
                page = new(pages.Count) { IsForSmall = isSmall };
                page.Place(width, height, out at);
                open.Add(page);
                pages.Add(default);
            }
            spots[i] = new(page.Index, at.X + Gap / 2, at.Y + Gap / 2);
        }
        foreach (var page in open) pages[page.Index] = (Mipmaps.SideFor(page.Right), Mipmaps.SideFor(page.Bottom));
        return (spots, pages);
    }

    /// <summary>The upper edge of what is laid so far, as steps from left to right.</summary>
    sealed class Skyline(int index)
    {
        readonly List<(int X, int Y, int Width)> steps = [(0, 0, LargestPage)];

        public int Index => index;
        public bool IsForSmall { get; init; }
        public int Right { get; private set; }
        public int Bottom { get; private set; }

        public bool Place(int width, int height, out (int X, int Y) at)
        {
            at = default;
            var best = -1;
            var lowest = int.MaxValue;
            for (var i = 0; i < steps.Count; i++)
            {
                if (steps[i].X + width > LargestPage) break;
                var y = TopOver(i, width);
                if (y + height <= LargestPage && y < lowest) (best, lowest) = (i, y);
            }
            if (best < 0) return false;
            at = (steps[best].X, lowest);
            Cover(best, width, lowest + height);
            Right = Math.Max(Right, at.X + width);
            Bottom = Math.Max(Bottom, lowest + height);
            return true;
        }

        int TopOver(int from, int width)
        {
            var top = 0;
            for (var i = from; width > 0; width -= steps[i++].Width) top = Math.Max(top, steps[i].Y);
            return top;
        }

        void Cover(int from, int width, int y)
        {
            var x = steps[from].X;
            var end = x + width;
            while (from < steps.Count && steps[from].X + steps[from].Width <= end) steps.RemoveAt(from);
            if (from < steps.Count && steps[from].X < end) steps[from] = (end, steps[from].Y, steps[from].X + steps[from].Width - end);
            steps.Insert(from, (x, y, width));
        }
    }
}
