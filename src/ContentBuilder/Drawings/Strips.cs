namespace Brambletown.ContentBuilder;

/// <summary>Cuts a very wide picture into strips that every graphics card takes as a texture. Each becomes a picture of its figure.</summary>
static class Strips
{
    /// <summary>In texels, margins included.</summary>
    public const int Widest = 4096;

    /// <summary>
    /// So much of its neighbours lies unseen beside a strip, for the filter to read at the cut. Strips begin at multiples of
    /// it, so their mipmaps agree as well.
    /// </summary>
    const int Margin = 16;

    /// <summary>A strip reaches this far below the next one, in texels, so that rounding never opens a gap between them.</summary>
    const float Overlap = 0.01f;

    public static void Cut(Figure figure, SpriteSheet sheet)
    {
        if (figure["skeleton"] != null) return;
        for (var i = figure.Parts.Count - 1; i >= 0; i--)
        {
            if (figure.Parts[i] is Figure below) Cut(below, sheet);
            else if (figure.Parts[i] is Painting whole && sheet.PictureOf(whole) is { Width: > Widest } picture)
            {
                sheet.Remove(whole);
                figure.Parts.RemoveAt(i);
                var at = i;
                foreach (var strip in Cut(picture))
                {
                    var painting = new Painting($"{whole.Name}_strip{at - i + 1}");
                    sheet.Add(painting, strip);
                    figure.Parts.Insert(at++, painting);
                }
            }
        }
    }

    static IEnumerable<Painted> Cut(Painted whole)
    {
        var count = Fitting(whole.Width, Widest - 2 * Margin);
        var step = Fitting(Fitting(whole.Width, count), Margin) * Margin;
        for (var left = 0; left < whole.Width; left += step)
        {
            var right = Math.Min(left + step, whole.Width);
            var (from, to) = (Math.Max(left - Margin, 0), Math.Min(right + Margin, whole.Width));
            var width = Fitting(to - from, Margin) * Margin;
            // A strip gets a page to itself, and this is that page already: there are gigabytes of backdrops.
            var page = GC.AllocateUninitializedArray<byte>(width * Mipmaps.SideFor(whole.Height) * 4);
            var pixels = page.AsMemory(0, width * whole.Height * 4);
            page.AsSpan(pixels.Length).Clear();
            for (var y = 0; y < whole.Height; y++)
            {
                var row = pixels.Span.Slice(y * width * 4, width * 4);
                whole.Row(y).Slice(from * 4, (to - from) * 4).CopyTo(row);
                // The last strip is filled up with its last column, as the edge of a texture would be.
                for (var x = to - from; x < width; x++) row.Slice((x - 1) * 4, 4).CopyTo(row[(x * 4)..]);
            }
            yield return new(width, whole.Height, pixels, whole.TopLeft + new Vector2(from / whole.Density, 0), whole.Density)
            {
                Page = page,
                Unseen = (left - from, from + width - right - (right < whole.Width ? Overlap : 0)),
            };
        }
    }

    /// <summary>How many parts of a size it takes.</summary>
    static int Fitting(int length, int size) => (length + size - 1) / size;
}
