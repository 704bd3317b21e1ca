using System.Numerics;

namespace Brambletown.Engine;

// From a text to letters on the screen.
public sealed partial class Label
{
    /// <summary>In pixels: smaller or larger letters are drawn by scaling these.</summary>
    const float SmallestLetters = 8, LargestLetters = 200;

    readonly List<Picture> pictures = [];
    Font? writtenWith;
    bool isArranged, isPainted;
    float lastWanted, painted;
    Matrix3x2 lastPlace;

    TextLayout Layout
    {
        get
        {
            if (isArranged || (writtenWith = font ?? Font.Default) == null) return layout;
            layout.Arrange(text, writtenWith, fontSize, lineSpacing, align, Box.Shape, wraps);
            (isArranged, isPainted) = (true, false);
            return layout;
        }
    }

    internal override void OnReshaped()
    {
        isArranged = false;
        base.OnReshaped();
    }

    internal override void Draw(Batch batch)
    {
        if (Layout.Letters.IsEmpty || Color.A <= 0 || fontSize <= 0) return;
        var pixelsPerUnit = ChooseSharpness();
        if (!isPainted || pixelsPerUnit != painted) Paint(pixelsPerUnit);
        Texture? page = null;
        var place = OnWholePixels(Node.ToWorld);
        foreach (var picture in pictures)
        {
            if (picture.Page != page) batch.Begin(this, page = picture.Page);
            batch.Quad(place, picture.Shape, picture.Texels, Color);
        }
    }

    private protected override Rect FindBounds()
    {
        var (box, lines) = (Box.Shape, Layout.Area);
        if (layout.Letters.IsEmpty) return base.FindBounds();
        // Some letters, and slanted ones, reach a little beyond their own width.
        var edge = new Vector2(fontSize / 2);
        return box.Join(new(lines.Min - edge, lines.Max + edge)).Through(Node.ToWorld);
    }

    /// <summary>
    /// Letters are painted exactly as large as they are seen. While a label grows or shrinks they are scaled instead: it
    /// would need new ones in every frame.
    /// </summary>
    float ChooseSharpness()
    {
        var wanted = Host.Current.Drawing.Size.Y / Canvas.Height * Canvas.UnitsPerWorldUnit * MathF.Abs(Node.Scale.Y);
        wanted = Math.Clamp(wanted, SmallestLetters / fontSize, LargestLetters / fontSize);
        var isSteady = wanted == lastWanted;
        lastWanted = wanted;
        return isSteady || wanted / painted is not (> 0.6f and < 1.2f) ? wanted : painted;
    }

    void Paint(float pixelsPerUnit)
    {
        var atlas = Host.Current.Widgets.Glyphs;
        // A quarter of a pixel can't be seen, and labels that differ by less share their letters.
        var size = MathF.Round(fontSize * pixelsPerUnit * 4) / 4;
        pictures.Clear();
        foreach (var letter in layout.Letters)
        {
            var pen = letter.At * pixelsPerUnit;
            var pixel = new Vector2(MathF.Floor(pen.X), MathF.Round(pen.Y));
            var glyph = atlas.Get(writtenWith!, letter.Glyph, style, size, (int)((pen.X - pixel.X) * GlyphAtlas.Shifts));
            if (glyph.Page == null) continue;
            var corner = pixel + glyph.Corner;
            var shape = new Rect(corner / pixelsPerUnit, (corner + new Vector2(glyph.Texels.Width, glyph.Texels.Height)) / pixelsPerUnit);
            pictures.Add(new(glyph.Page, glyph.Texels, shape));
        }
        (isPainted, painted) = (true, pixelsPerUnit);
    }

    /// <summary>
    /// At rest, a label stands where its letters' pixels are the screen's; it moves by half a pixel at most. On its way it
    /// would jerk.
    /// </summary>
    Matrix3x2 OnWholePixels(Matrix3x2 place)
    {
        var isResting = place == lastPlace;
        lastPlace = place;
        if (!isResting || Host.Current.Drawing.CanvasCamera is not { } camera) return place;
        var screen = camera.WorldToScreen(new(place.Translation));
        place.Translation = camera.ScreenToWorld(new(MathF.Round(screen.X), MathF.Round(screen.Y))).XY;
        return place;
    }

    void Set<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return;
        setting = value;
        isArranged = false;
        Reshape();
    }

    readonly record struct Picture(Texture Page, TextureRect Texels, Rect Shape);
}
