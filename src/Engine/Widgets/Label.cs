namespace Brambletown.Engine;

public enum LabelStyle { Normal, Bold, Italic, BoldItalic }

/// <summary>Where a text stands in its box.</summary>
public enum TextAlign
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

/// <summary>A text. Lines break at the edge of its box, as each language wants it.</summary>
public sealed class Label : Widget
{
    public Label() => TakesTouches = false;

    [Setting] public string Text { get; set; } = "";

    /// <summary>None means the game's own font.</summary>
    [Setting] public Font? Font { get; set; }

    /// <summary>The height of a letter with all it needs above and below, in canvas units.</summary>
    [Setting] public float FontSize { get; set; } = 28;

    [Setting] public LabelStyle Style { get; set; }

    /// <summary>From line to line, as a multiple of the usual distance.</summary>
    [Setting] public float LineSpacing { get; set; } = 1;

    [Setting] public TextAlign Align { get; set; }

    /// <summary>Otherwise only written line breaks count, and a long line runs out of the box.</summary>
    [Setting] public bool Wraps { get; set; } = true;

    internal override void Draw(Batch batch) { }
}
