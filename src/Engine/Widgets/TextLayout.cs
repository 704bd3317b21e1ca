using System.Runtime.InteropServices;
using System.Text;

namespace Brambletown.Engine;

/// <summary>A text in its place, letter by letter, broken into lines.</summary>
sealed class TextLayout
{
    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    readonly List<Rect> lineAreas = [];

    /// <summary>Spaces are left out.</summary>
    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>What each line takes up.</summary>
    public ReadOnlySpan<Rect> LineAreas => CollectionsMarshal.AsSpan(lineAreas);

    /// <summary>Of the longest line, had they been broken only where the text says so.</summary>
    public float UnbrokenWidth { get; private set; }

    /// <summary>What the lines take up.</summary>
    public Rect Area { get; private set; }

    public void Arrange(string text, Font font, float size, float lineSpacing, TextAlign align, Rect box, bool wraps)
    {
        letters.Clear();
        lines.Clear();
        lineAreas.Clear();
        UnbrokenWidth = 0;
        foreach (var paragraph in text.AsSpan().EnumerateLines())
        {
            var first = letters.Count;
            Write(paragraph, font, size);
            Break(first, wraps ? box.Size.X : float.PositiveInfinity);
        }
        Align(align, box, font.Ascent * size, font.LineHeight * size, lineSpacing);
    }

    /// <summary>One letter after the other, on a line without an end.</summary>
    void Write(ReadOnlySpan<char> text, Font font, float size)
    {
        var x = 0f;
        var before = default(Rune);
        foreach (var sign in text.EnumerateRunes())
        {
            if (Rune.IsControl(sign)) continue;
            var letter = font.Find(sign);
            var width = letter.Width * size;
            if (!Rune.IsWhiteSpace(sign))
            {
                letters.Add(new(letter.Glyph, new(x, 0), x + width, LineBreaks.Allows(before, sign)));
                UnbrokenWidth = Math.Max(UnbrokenWidth, x + width);
            }
            x += width;
            before = sign;
        }
    }

    void Break(int first, float room)
    {
        var (start, chance) = (0f, first);
        for (var at = first + 1; at < letters.Count; at++)
        {
            if (letters[at].MayBegin) chance = at;
            if (letters[at].End - start <= room) continue;
            // A word longer than the line is cut where the line ends.
            var next = chance > first ? chance : at;
            lines.Add(new(first, next, start));
            (first, start, chance) = (next, letters[next].At.X, next);
        }
        lines.Add(new(first, letters.Count, start));
    }

    void Align(TextAlign align, Rect box, float ascent, float lineHeight, float lineSpacing)
    {
        var (down, across) = Math.DivRem((int)align, 3);
        var height = lineHeight * (1 + (lines.Count - 1) * lineSpacing);
        var top = box.Max.Y - (box.Size.Y - height) * down / 2;
        var (left, right) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < lines.Count; i++)
        {
            var (first, end, start) = lines[i];
            var width = end > first ? letters[end - 1].End - start : 0;
            var x = box.Min.X + (box.Size.X - width) * across / 2;
            var lineTop = top - i * lineHeight * lineSpacing;
            lineAreas.Add(new(new(x, lineTop - lineHeight), new(x + width, lineTop)));
            var move = new Vector2(x - start, lineTop - ascent);
            for (var at = first; at < end; at++) letters[at] = letters[at] with { At = letters[at].At + move };
            (left, right) = (Math.Min(left, x), Math.Max(right, x + width));
        }
        Area = new(new(left, top - height), new(right, top));
    }

    /// <param name="At">Where the pen begins, on the line that the letter stands on.</param>
    /// <param name="End">Where the next letter begins, on a line without an end.</param>
    /// <param name="MayBegin">A line may begin with it.</param>
    public readonly record struct Letter(ushort Glyph, Vector2 At, float End, bool MayBegin);

    /// <summary>The letters from the first up to, not including, the end.</summary>
    public readonly record struct Line(int First, int End, float Start);
}
