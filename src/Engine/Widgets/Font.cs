using System.Text;
using SkiaSharp;

namespace Brambletown.Engine;

/// <summary>The letters that labels are written with. Sizes of a letter are parts of the font's size.</summary>
public sealed class Font : Asset
{
    /// <summary>Letters are measured so large that rounding doesn't matter.</summary>
    const float Measured = 1000;

    readonly SKData file;
    readonly SKFont letters;
    readonly Dictionary<Rune, Letter> known = [];

    /// <param name="file">The content of a TrueType or OpenType file.</param>
    public Font(byte[] file)
    {
        this.file = SKData.CreateCopy(file);
        var typeface = SKTypeface.FromData(this.file);
        if (typeface == null) Log.Error("A font is damaged; its texts can't be seen.");
        letters = new(typeface ?? SKTypeface.Empty, Measured)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
        };
        Ascent = -letters.Metrics.Ascent / Measured;
        LineHeight = letters.Spacing / Measured;
    }

    /// <summary>What labels without a font of their own are written with.</summary>
    public static Font? Default
    {
        get => Host.Current.Widgets.DefaultFont;
        set => Host.Current.Widgets.DefaultFont = value;
    }

    /// <summary>Does it have all signs of this text?</summary>
    public bool CanWrite(string text)
    {
        foreach (var sign in text.EnumerateRunes())
            if (!Rune.IsControl(sign) && Find(sign).Glyph == 0) return false;
        return true;
    }

    internal byte[] File => file.ToArray();

    /// <summary>From the line that letters stand on up to the top of the line.</summary>
    internal float Ascent { get; }

    internal float LineHeight { get; }

    internal Letter Find(Rune sign)
    {
        if (known.TryGetValue(sign, out var letter)) return letter;
        letters.Size = Measured;
        var glyph = letters.GetGlyph(sign.Value);
        return known[sign] = new(glyph, letters.GetGlyphWidths([glyph])[0] / Measured);
    }

    /// <summary>The shape of a letter in pixels, y down.</summary>
    internal SKPath Outline(ushort glyph, LabelStyle style, float size)
    {
        letters.Size = size;
        letters.Embolden = style is LabelStyle.Bold or LabelStyle.BoldItalic;
        letters.SkewX = style is LabelStyle.Italic or LabelStyle.BoldItalic ? -0.2f : 0;
        var outline = letters.GetGlyphPath(glyph);
        (letters.Embolden, letters.SkewX) = (false, 0);
        return outline;
    }

    internal readonly record struct Letter(ushort Glyph, float Width);
}
