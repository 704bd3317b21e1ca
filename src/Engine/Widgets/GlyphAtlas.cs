using SkiaSharp;

namespace Brambletown.Engine;

/// <summary>
/// Pictures of letters, drawn when first needed and shared by all labels. Each size has its own, so that texts are crisp
/// in every window.
/// </summary>
sealed class GlyphAtlas
{
    const int PageSize = 1024;
    const int MostPages = 4;

    /// <summary>A letter may begin between two pixels: there are pictures for so many places in between.</summary>
    public const int Shifts = 4;

    readonly Dictionary<Key, Glyph> glyphs = [];
    readonly SKPaint white = new() { Color = SKColors.White, IsAntialias = true };
    Texture? page;
    int pages, x, y, rowHeight;

    public Glyph Get(Font font, ushort glyph, LabelStyle style, float size, int shift)
    {
        var key = new Key(font, glyph, style, size, shift);
        if (!glyphs.TryGetValue(key, out var known))
            glyphs[key] = known = Draw(font.Outline(glyph, style, size), shift / (float)Shifts);
        return known;
    }

    unsafe Glyph Draw(SKPath? outline, float shift)
    {
        using var shape = outline;
        if (shape == null || shape.IsEmpty) return default;
        var area = shape.TightBounds;
        area.Offset(shift, 0);
        var bounds = SKRectI.Ceiling(area, outwards: true);
        // The free texel around it keeps the neighbours out when it is drawn a little larger or smaller.
        bounds.Inflate(1, 1);
        if (bounds.Width > PageSize || bounds.Height > PageSize) return default;
        var (left, top) = FindRoom(bounds.Width, bounds.Height);
        fixed (byte* pixels = page!.Pixels)
        {
            var info = new SKImageInfo(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + (top * PageSize + left) * 4), PageSize * 4);
            surface.Canvas.Translate(shift - bounds.Left, -bounds.Top);
            surface.Canvas.DrawPath(shape, white);
        }
        page.Upload(top, bounds.Height);
        return new(page, new(left, PageSize - top - bounds.Height, bounds.Width, bounds.Height), new(bounds.Left, -bounds.Bottom));
    }

    /// <summary>
    /// In rows from the top. When all pages are full, new ones are begun with what is asked for from now on; labels go on
    /// holding the old ones, as long as they need them.
    /// </summary>
    (int Left, int Top) FindRoom(int width, int height)
    {
        if (x + width > PageSize) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (page == null || y + height > PageSize)
        {
            if (pages == MostPages)
            {
                glyphs.Clear();
                pages = 0;
            }
            page = new(PageSize, PageSize, mipmaps: false) { Name = "letters" };
            pages++;
            (x, y, rowHeight) = (0, 0, 0);
        }
        var place = (x, y);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        return place;
    }

    readonly record struct Key(Font Font, ushort Glyph, LabelStyle Style, float Size, int Shift);
}

/// <summary>A letter's picture. Spaces have none.</summary>
/// <param name="Corner">Its bottom left corner, in pixels from the last whole one before the pen.</param>
readonly record struct Glyph(Texture? Page, TextureRect Texels, Vector2 Corner);
