/*
 * Gathers pictures in memory and paints them onto pages of fifteen when Save is called. Add
 * numbers the captions in the order of the calls, and that order also decides page, row and
 * column. Below each picture stands its caption in white, then its note in another colour. Without
 * pictures no file is written.
 */
using SkiaSharp;

namespace Brambletown.Playtests;

/// <summary>Numbered pictures in rows, each with a caption. A page is no larger than can be taken in at one look.</summary>
sealed class Sheet
{
    /// <summary>Of a picture, in pixels.</summary>
    public const int Side = 384;

    /// <summary>
    /// Three lines of 21 and 6 to spare make 69 pixels for text, so a cell takes 388 by 453.
    /// </summary>
    const int Columns = 5, Rows = 3, Gap = 4, LineHeight = 21, CaptionHeight = 3 * LineHeight + 6;

    static readonly SKColor paper = new(0x2B, 0x26, 0x24), noteColor = new(0xFF, 0xD9, 0x7A);

    readonly List<(SKBitmap Picture, string Caption, string Note)> cells = [];

    /// <param name="caption">What was just done.</param>
    /// <param name="note">What came of it that a picture doesn't show.</param>
    public void Add(SKBitmap picture, string caption, string note) => cells.Add((picture, $"{cells.Count + 1}. {caption}", note));

    /// <summary>Writes sheet.png, and sheet2.png and so on for what doesn't fit.</summary>
    public void Save(string folder)
    {
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "myfont.ttf")), 18);
        foreach (var (before, page) in cells.Chunk(Columns * Rows).Index())
        {
            // Rounded up: seven pictures need (7 + 4) / 5 = 2 rows.
            var rows = (page.Length + Columns - 1) / Columns;
            using var surface = SKSurface.Create(new SKImageInfo(Math.Min(page.Length, Columns) * (Side + Gap), rows * (Side + CaptionHeight)));
            surface.Canvas.Clear(paper);
            foreach (var (i, (picture, caption, note)) in page.Index())
            {
                // The eighth picture, i = 7, lies at x = 2 * 388 = 776 and y = 453.
                var (x, y) = (i % Columns * (Side + Gap), i / Columns * (Side + CaptionHeight));
                using var image = SKImage.FromBitmap(picture);
                // Scaled to the cell's width with its proportions kept: 1280 by 720 becomes 384 by
                // 216.
                surface.Canvas.DrawImage(image, SKRect.Create(x, y, Side, Side * picture.Height / (float)picture.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
                var lines = Wrap(caption, font).Select(text => (text, SKColors.White)).Concat(Wrap(note, font).Select(text => (text, noteColor)));
                // Caption and note share 69 / 21 = 3 lines, so a caption of three lines leaves
                // none for the note.
                foreach (var (line, (text, color)) in lines.Take(CaptionHeight / LineHeight).Index())
                {
                    using var ink = new SKPaint { Color = color, IsAntialias = true };
                    surface.Canvas.DrawText(text, x + Gap, y + Side + (line + 1) * LineHeight - 2, SKTextAlign.Left, font, ink);
                }
            }
            using var pixels = surface.PeekPixels();
            using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
            // The first page has the index 0 and gets no number, the next one is sheet2.png.
            File.WriteAllBytes($"{folder}/sheet{(before > 0 ? before + 1 : null)}.png", png.ToArray());
        }
    }

    static IEnumerable<string> Wrap(string text, SKFont font)
    {
        while (text != "")
        {
            var fits = font.BreakText(text, Side - 2 * Gap);
            // Goes back to the last blank, which may be the very character after those that fit. A
            // single word wider than the line is cut where it stops fitting.
            if (fits < text.Length && text.LastIndexOf(' ', fits) is > 0 and var blank) fits = blank;
            yield return text[..fits];
            text = text[fits..].TrimStart();
        }
    }
}
