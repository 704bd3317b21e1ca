using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Brambletown.ContentBuilder;

/// <summary>What a painting looks like: pixels, trimmed, and where its top left corner lies in the figure.</summary>
sealed record Painted(int Width, int Height, ReadOnlyMemory<byte> Pixels, Vector2 TopLeft, float Density)
{
    public bool IsEmpty => Width == 0 || Height == 0;

    /// <summary>Texels at its sides that are no part of its sprite: see <see cref="Strips"/>.</summary>
    public (float Left, float Right) Unseen { get; init; }

    /// <summary>In the figure's pixels.</summary>
    public IEnumerable<Vector2> Corners =>
        new Vector2[] { new(0, 0), new(Width, 0), new(Width, Height), new(0, Height) }.Select(corner => TopLeft + corner / Density);

    public ReadOnlySpan<byte> Row(int y) => Pixels.Span.Slice(y * Width * 4, Width * 4);

    /// <summary>If it was made as a page to itself: that page, whose first rows are its pixels.</summary>
    public byte[]? Page { get; init; }

    public bool Fills((int Width, int Height) page) => Width == page.Width && Page?.Length == page.Width * page.Height * 4;

    public void Write(BinaryWriter to)
    {
        to.Write(Width);
        to.Write(Height);
        to.Write(Pixels.Length);
        to.Write(Pixels.Span);
        to.Write(TopLeft.X);
        to.Write(TopLeft.Y);
        to.Write(Density);
    }

    public static Painted Read(BinaryReader from) =>
        new(from.ReadInt32(), from.ReadInt32(), from.ReadBytes(from.ReadInt32()), new(from.ReadSingle(), from.ReadSingle()), from.ReadSingle());
}

/// <summary>Draws paintings as they will be seen: premultiplied pixels, empty edges cut off.</summary>
/// <param name="reach">Drawings lie anywhere around their origin; this is the furthest that one may reach.</param>
sealed class Painter(DrawingLibrary library, float pixelsPerPixel, int reach = Painter.UsualReach)
{
    /// <summary>In a drawing, so many pixels are a unit of the world.</summary>
    public const int PixelsPerUnit = 100;

    public const int UsualReach = 8192;

    const int Coarse = 16;

    static readonly string source = ProgramSources.HashOf(typeof(Painter)) + ProgramSources.HashOf(typeof(Paper));

    /// <summary>Pictures are found there by their SVG, with all that it uses of other drawings, and by the source of what paints them.</summary>
    public Cache Cache { get; init; } = new(folder: null);

    /// <summary>A flip-book's pictures share their bounds, so that they don't jump.</summary>
    public List<Painted> PaintTogether(IReadOnlyList<Painting> paintings)
    {
        var documents = paintings.Select(Document).ToList();
        var whole = paintings[0].Whole;
        var key = Cache.KeyOf([source, FormattableString.Invariant($"{pixelsPerPixel} {reach} {whole}"), .. documents]);
        return Cache.Remember(key, () => whole is { } area ? PaintWhole(documents, area) : PaintTogether(documents),
            (to, pictures) => pictures.ForEach(picture => picture.Write(to)), from => documents.ConvertAll(_ => Painted.Read(from)));
    }

    List<Painted> PaintTogether(List<string> documents)
    {
        using var pictures = new Pictures(documents.Select(Picture));
        var bounds = Around(pictures.Select(Bounds));
        var inks = pictures.ConvertAll(picture => Take(picture, bounds, pixelsPerPixel, paper => paper.Ink()));
        var all = Around(inks.Select(ink => ink.Area));
        var topLeft = TopLeft(bounds, pixelsPerPixel) + new Vector2(all.Left, all.Top) / pixelsPerPixel;
        return inks.ConvertAll(ink => new Painted(all.Width, all.Height, ink.Within(all), topLeft, pixelsPerPixel));
    }

    Vector2 TopLeft(SKRectI bounds, float scale) => new(bounds.Left / scale - reach, bounds.Top / scale - reach);

    static T Take<T>(SKPicture picture, SKRectI bounds, float scale, Func<Paper, T> take)
    {
        using var paper = Paper.Draw(picture, bounds, scale);
        return take(paper);
    }

    static SKRectI Around(IEnumerable<SKRectI> parts) =>
        parts.Where(part => !part.IsEmpty).Aggregate(SKRectI.Empty, (a, b) => a.IsEmpty ? b : SKRectI.Union(a, b));

    public Painted Paint(Painting painting) => PaintTogether([painting])[0];

    /// <summary>All of a rectangle, pixel for pixel, however dense and however empty the others are.</summary>
    List<Painted> PaintWhole(List<string> documents, SKRectI area)
    {
        area.Offset(reach, reach);
        using var pictures = new Pictures(documents.Select(Picture));
        return pictures.ConvertAll(picture => new Painted(area.Width, area.Height, Take(picture, area, scale: 1, paper => paper.All()), TopLeft(area, scale: 1), 1));
    }

    SKPicture Picture(string document)
    {
        using var svg = new SKSvg();
        // The picture outlives the reader that made it.
        using var stream = new MemoryStream(System.Text.Encoding.UTF8.GetBytes(document));
        svg.Load(stream);
        using var recorder = new SKPictureRecorder();
        // With an R-tree the recorder shrinks the picture's cull rectangle to what is drawn.
        var canvas = recorder.BeginRecording(SKRect.Create(2 * reach, 2 * reach), useRTree: true);
        svg.Picture?.Playback(canvas);
        return recorder.EndRecording();
    }

    /// <summary>The painting as an SVG that stands alone.</summary>
    string Document(Painting painting)
    {
        var document = new XElement(Svg.Space + "svg",
            new XAttribute("width", 2 * reach), new XAttribute("height", 2 * reach),
            new XAttribute("viewBox", $"{-reach} {-reach} {2 * reach} {2 * reach}"));
        var shared = new XElement(Svg.Space + "defs");
        var known = new Dictionary<string, string>();
        document.Add(shared);
        foreach (var shape in painting.Shapes)
        {
            var own = new XElement(shape);
            DrawingLibrary.Rename(own, Include);
            document.Add(own);
        }
        return document.ToString(SaveOptions.DisableFormatting);

        string Include(string reference)
        {
            // It stands within the same painting.
            if (reference.StartsWith('#')) return reference[1..];
            if (known.TryGetValue(reference, out var id)) return id;
            known[reference] = id = "r" + known.Count;
            if (library.Find(reference) is not { } target) return id;
            var copy = DrawingLibrary.Detach(target, DrawingLibrary.NameOf(reference));
            if (copy.Name.LocalName == "svg") copy = copy.Shell().With(copy.Elements());
            copy.Attributes().Where(a => a.Name.LocalName.StartsWith("data-")).Remove();
            copy.SetAttributeValue("id", id);
            foreach (var inner in copy.Descendants()) inner.SetAttributeValue("id", null);
            DrawingLibrary.Rename(copy, Include);
            shared.Add(copy);
            return id;
        }
    }

    /// <summary>Where there is anything at all, found on a small picture, with a margin for what that one may miss.</summary>
    SKRectI Bounds(SKPicture picture)
    {
        var cull = picture.CullRect;
        var area = new SKRectI((int)(cull.Left / Coarse) - 1, (int)(cull.Top / Coarse) - 1, (int)(cull.Right / Coarse) + 2, (int)(cull.Bottom / Coarse) + 2);
        var ink = Take(picture, area, 1f / Coarse, paper => paper.AreaOfInk());
        if (ink.IsEmpty) return ink;
        ink.Offset(area.Location);
        ink.Inflate(1, 1);
        var scale = Coarse * pixelsPerPixel;
        return new((int)MathF.Floor(ink.Left * scale), (int)MathF.Floor(ink.Top * scale), (int)MathF.Ceiling(ink.Right * scale), (int)MathF.Ceiling(ink.Bottom * scale));
    }

    sealed class Pictures(IEnumerable<SKPicture> pictures) : List<SKPicture>(pictures), IDisposable
    {
        public void Dispose() => ForEach(p => p.Dispose());
    }
}
