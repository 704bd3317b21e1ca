namespace Brambletown.Engine;

public enum LabelStyle { Normal, Bold, Italic, BoldItalic }

/// <summary>Where a text stands in its box.</summary>
public enum TextAlign
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

/// <summary>A text in its box. It is arranged anew only when something about it has changed.</summary>
public sealed partial class Label : Widget
{
    readonly TextLayout layout = new();
    string text = "";
    Font? font;
    LabelStyle style;
    float fontSize = 28, lineSpacing = 1;
    TextAlign align;
    bool wraps = true;

    public Label() => TakesTouches = false;

    [Setting] public string Text { get => text; set => Set(ref text, value ?? ""); }

    /// <summary>None means <see cref="Font.Default"/>.</summary>
    [Setting] public Font? Font { get => font; set => Set(ref font, value); }

    /// <summary>In canvas units: about the height of a Chinese sign.</summary>
    [Setting] public float FontSize { get => fontSize; set => Set(ref fontSize, value); }

    [Setting] public LabelStyle Style { get => style; set => Set(ref style, value); }

    /// <summary>From line to line, as a multiple of the usual distance.</summary>
    [Setting] public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    [Setting] public TextAlign Align { get => align; set => Set(ref align, value); }

    /// <summary>Breaks lines at the edge of the box. Otherwise only where the text does.</summary>
    [Setting] public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>How wide the text wants to be: its longest line, not broken at the edge of the box.</summary>
    public float TextWidth => Layout.UnbrokenWidth;

    /// <summary>Where each line stands, seen from the label's node. None while there is no font.</summary>
    public ReadOnlySpan<Rect> Lines => Layout.LineAreas;

    /// <summary>How long any text would be in this label's font and size, with all its lines end to end.</summary>
    public float Measure(string other)
    {
        if ((font ?? Font.Default) is not { } writing) return 0;
        var length = 0f;
        foreach (var sign in other.EnumerateRunes())
            if (!System.Text.Rune.IsControl(sign)) length += writing.Find(sign).Width * fontSize;
        return length;
    }
}
