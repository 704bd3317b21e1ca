/*
 * Builds the content, dresses the people asked for and draws them in a grid into a PNG file. Run
 * places each person in world units, where y points up, and passes the visible sprites to Draw,
 * which converts them to canvas pixels, where y points down. Draw gets its images from PageOf and
 * keeps them in a dictionary, because many sprites can share one texture.
 */
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>
/// People as they stand in the game, side by side: <c>./draw --people character1 tops5</c>. A garment is worn by somebody; with no
/// names everybody comes.
/// </summary>
static class PeoplePreview
{
    /// <summary>
    /// The width and height of one person's cell, in world units.
    /// </summary>
    const float Room = 1.7f, Height = 3.5f;

    public static int Run(string[] names, float scale, string target)
    {
        const string built = "build/content";
        // Errors of the build are printed but don't stop the preview. The host comes afterwards
        // because it reads the folder that was just built.
        foreach (var error in Builder.Build(new("content", built), Builder.AllKinds)) Console.Error.WriteLine(error);
        using var host = new Host(new() { ContentFolder = built });
        var dresser = new Dresser();
        var people = dresser.Make(names).ToList();
        // A larger scale puts fewer people in a row: 12 at scale 1, 6 at scale 2. Above 12 this
        // would be 0, which Chunk refuses.
        var perRow = (int)(12 / scale);
        var rows = people.Chunk(perRow).ToList();
        var (width, height) = (rows.Max(row => row.Length) * Room, rows.Count * Height);
        var unit = Painter.PixelsPerUnit * scale;
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * unit), (int)(height * unit)));
        surface.Canvas.Clear(new SKColor(0xFFF3E3CF));
        for (var i = 0; i < people.Count; i++)
        {
            var node = people[i];
            // The person stands in the middle of the cell, 5% above its bottom. With 14 people at
            // scale 1, number 13 is in column 1 of row 1: x is 1.5 * 1.7 = 2.55 and y is 7 - 1.95
            // * 3.5 = 0.175.
            node.LocalPosition = new((i % perRow + 0.5f) * Room, height - (i / perRow + 0.95f) * Height, 0);
            foreach (var renderer in node.GetComponentsInTree<SpriteRenderer>().Where(one => one.Sprite != null && one.IsActive).OrderByDescending(one => one.Node.Depth))
                Draw(surface.Canvas, renderer, height, unit);
        }
        using var image = surface.Snapshot();
        using var file = File.Create(target);
        image.Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);
        return 0;
    }

    static readonly Dictionary<Texture, SKImage> pages = [];

    static void Draw(SKCanvas canvas, SpriteRenderer renderer, float height, float unit)
    {
        var (sprite, place, color) = (renderer.Sprite!, renderer.Node.ToWorld, renderer.Color);
        if (!pages.TryGetValue(sprite.Texture, out var page)) pages.Add(sprite.Texture, page = PageOf(sprite.Texture));
        canvas.Save();
        // World y is turned over by height - y, and the sprite is drawn with its own y negated;
        // the two minus signs on the skews make up for that, so turned sprites lean the right way.
        canvas.Concat(new SKMatrix(place.M11 * unit, -place.M21 * unit, place.M31 * unit, -place.M12 * unit, place.M22 * unit, (height - place.M32) * unit, 0, 0, 1));
        var (rect, bounds) = (sprite.Rect, sprite.Bounds);
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(new SKColorF(color.R, color.G, color.B, color.A).ToColor(), SKBlendMode.Modulate) };
        // Rect counts from the bottom of the texture, the image from its top: in a texture 1024
        // high, a rect at y 100 with height 50 starts at 874.
        canvas.DrawImage(page, SKRect.Create(rect.X, sprite.Texture.Height - rect.Y - rect.Height, rect.Width, rect.Height),
            new SKRect(bounds.Min.X, -bounds.Max.Y, bounds.Max.X, -bounds.Min.Y), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();
    }

    static SKColor ToColor(this SKColorF color) => (SKColor)color;

    static SKImage PageOf(Texture texture)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var y = 0; y < texture.Height; y++)
            for (var x = 0; x < texture.Width; x++)
            {
                // Row 0 of the texture is the lowest, so rows are copied in reverse.
                var (r, g, b, a) = texture.GetPixel(x, texture.Height - 1 - y).ToBytes();
                bitmap.SetPixel(x, y, new SKColor(r, g, b, a));
            }
        return SKImage.FromBitmap(bitmap);
    }
}
