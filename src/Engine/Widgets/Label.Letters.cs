namespace Brambletown.Engine;

// From a text to letters on the screen.
public sealed partial class Label
{
    /// <summary>In pixels: smaller or larger letters are drawn by scaling these.</summary>
    const float SmallestLetters = 8, LargestLetters = 200;

    readonly List<Picture> pictures = [];
    bool isArranged, isPainted;
    float lastSize, paintedSize;

    TextLayout Layout
    {
        get
        {
            if (isArranged || (font ?? Font.Default) is not { } used) return layout;
            layout.Arrange(text, used, fontSize, lineSpacing, align, Box.Shape, wraps);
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
        if (Layout.Letters.IsEmpty || Color.A <= 0) return;
        var size = ChooseSize();
        if (!isPainted || size != paintedSize) Paint(size);
        Texture? page = null;
        var place = Node.ToWorld;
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
        return new Rect(Vector2.Min(box.Min, lines.Min - edge), Vector2.Max(box.Max, lines.Max + edge)).Through(Node.ToWorld);
    }

    /// <summary>
    /// Letters exactly as large as they are seen. While a label grows or shrinks they are scaled instead: it would need
    /// new ones in every frame.
    /// </summary>
    float ChooseSize()
    {
        var pixelsPerUnit = Host.Current.Drawing.Size.Y / Canvas.Height * MathF.Abs(Node.Scale.Y) * Canvas.UnitsPerWorldUnit;
        var size = Math.Clamp(MathF.Round(fontSize * pixelsPerUnit * 4) / 4, SmallestLetters, LargestLetters);
        var isSteady = size == lastSize;
        lastSize = size;
        return isSteady || size / paintedSize is not (> 0.6f and < 1.2f) ? size : paintedSize;
    }

    void Paint(float size)
    {
        var (atlas, used, pixel) = (Host.Current.Widgets.Glyphs, font ?? Font.Default!, fontSize / size);
        pictures.Clear();
        foreach (var letter in layout.Letters)
        {
            var glyph = atlas.Get(used, letter.Glyph, style, size);
            if (glyph.Page == null) continue;
            var corner = letter.At + glyph.Corner * pixel;
            var shape = new Rect(corner, corner + new Vector2(glyph.Texels.Width, glyph.Texels.Height) * pixel);
            pictures.Add(new(glyph.Page, glyph.Texels, shape));
        }
        (isPainted, paintedSize) = (true, size);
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
