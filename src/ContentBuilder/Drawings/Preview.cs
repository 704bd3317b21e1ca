using System.Numerics;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>
/// A drawing as the game will show it, as a picture: <c>./draw FILE.svg</c>. With guides, its nodes, colliders and
/// points lie over it.
/// </summary>
sealed class Preview(DrawingLibrary library, float scale, bool withGuides)
{
    const int LargestSide = 8192;

    readonly Painter painter = new(library, scale, DrawingWork.BackdropReach);
    readonly List<(Painted Picture, Matrix3x2 Place, bool IsShown)> pictures = [];
    readonly List<(Figure Figure, Matrix3x2 Place, bool IsShown)> figures = [];

    /// <summary>Pixels around the drawing.</summary>
    public int Margin { get; init; } = 20;

    public SKColor Background { get; init; } = new(0xFFFFF7EC);

    /// <summary>Only this figure is shown, with whatever lies before and behind it; none for the whole drawing.</summary>
    public string? Around { get; init; }

    /// <summary>What names are written with.</summary>
    public SKTypeface? Letters { get; init; }

    /// <summary>A PNG, or none when there is nothing to see.</summary>
    public byte[]? Draw(Figure drawing)
    {
        Collect(drawing, Matrix3x2.Identity, isShown: Around == null);
        var corners = pictures.Where(p => p.IsShown).SelectMany(p => p.Picture.Corners.Select(c => Vector2.Transform(c, p.Place))).ToList();
        if (corners.Count == 0) return null;
        using var guides = withGuides ? new GuideLayer(figures, scale, Letters) : null;
        if (guides != null) corners.AddRange(guides.Corners);
        var min = new Vector2(corners.Min(c => c.X), corners.Min(c => c.Y)) - new Vector2(Margin / scale);
        var size = (new Vector2(corners.Max(c => c.X), corners.Max(c => c.Y)) + new Vector2(Margin / scale) - min) * scale;
        var shrink = MathF.Min(1, LargestSide / MathF.Max(size.X, size.Y));
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(size.X * shrink), (int)MathF.Ceiling(size.Y * shrink)));
        var canvas = surface.Canvas;
        canvas.Clear(Background);
        canvas.Scale(scale * shrink);
        canvas.Translate(-min.X, -min.Y);
        foreach (var (picture, place, _) in pictures) Draw(canvas, picture, place);
        guides?.Draw(canvas);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }

    void Collect(Figure figure, Matrix3x2 place, bool isShown)
    {
        if (figure["hidden"] != null) return;
        isShown |= figure.Name == Around;
        figures.Add((figure, place, isShown));
        // There is nothing to see of a road's points, and far too many of them.
        if (figure.Roads.Count > 0) return;
        if (figure.Frames.Count > 0 && !figure.OnlyKeepsItsSet) Add(painter.PaintTogether(figure.Frames)[0]);
        foreach (var part in figure.Parts)
        {
            if (part is Painting painting) Add(painter.Paint(painting));
            else Collect((Figure)part, ((Figure)part).Place.ToMatrix() * place, isShown);
        }

        void Add(Painted picture)
        {
            if (!picture.IsEmpty) pictures.Add((picture, place, isShown));
        }
    }

    static void Draw(SKCanvas canvas, Painted picture, Matrix3x2 place)
    {
        canvas.Save();
        canvas.Concat(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
        canvas.Translate(picture.TopLeft.X, picture.TopLeft.Y);
        canvas.Scale(1 / picture.Density);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), picture.Pixels.Span);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
    }
}
