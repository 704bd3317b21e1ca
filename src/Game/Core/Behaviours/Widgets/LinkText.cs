namespace Brambletown.Game;

/// <summary>One bar of a <see cref="LinkText"/>, before it is built.</summary>
public sealed class UnderlineProperty
{
    public Color _color;

    /// <summary>The lower left corner of its line.</summary>
    public Vector3 _position;

    public float _width, _height, _lineHeight;
    public Vector2 _privot;
}

/// <summary>
/// Underlines the label on its node, in the label's colour. The bars share out the length of the first text, so all are equally
/// long, and they are built anew only when the number of characters changes. They replace all children of the node.
/// </summary>
public sealed class LinkText : Component
{
    readonly List<Image> _lines = [];
    Label? _text;
    int _curCharacterCount, text_length;
    bool _isInitUnderline;

    public override void OnBegin()
    {
        _text = Node.GetComponent<Label>();
        if (_text != null) text_length = CalculateLengthOfText(_text.Text, _text);
    }

    public override void Tick()
    {
        if (_text is not { Text.Length: > 0 and var count, Lines.Length: > 0 }) return;
        if (_isInitUnderline && count == _curCharacterCount) return;
        (_isInitUnderline, _curCharacterCount) = (true, count);
        if (GetUnderlinePropertys() is not { Count: > 0 } bars) return;
        CreateMiddleLines(bars);
        foreach (var line in _lines) line.Box.Size = line.Box.Size with { X = text_length / _lines.Count };
    }

    public static int CalculateLengthOfText(string message, Label tex) => (int)tex.Measure(message);

    /// <summary>One for each line that isn't empty.</summary>
    public List<UnderlineProperty> GetUnderlinePropertys() => _text == null ? [] :
    [
        .. _text.Lines.ToArray().Where(line => line.Size.X > 0).Select(line => new UnderlineProperty
        {
            _color = _text.Color,
            _position = new(line.Min),
            _width = line.Size.X,
            _height = Math.Max((int)_text.FontSize / 10, 1),
            _lineHeight = line.Size.Y,
            _privot = GetTextAnchorPivot(_text.Align),
        }),
    ];

    public void CreateMiddleLines(List<UnderlineProperty> list)
    {
        if (_text is not { Text.Length: > 0 }) return;
        foreach (var child in Node.Children.ToArray()) child.Destroy();
        _lines.Clear();
        foreach (var bar in list)
        {
            var image = new Node($"underline{_lines.Count}", Node).AddComponent<Image>();
            (image.Color, image.TakesTouches) = (bar._color, false);
            (image.Box.Pivot, image.Box.Size) = (bar._privot, new(bar._width, bar._height));
            image.Node.SetLocalXY(bar._position.XY + bar._privot * image.Box.Size);
            _lines.Add(image);
        }
    }

    public static Vector2 GetTextAnchorPivot(TextAlign alignment) =>
        Enum.IsDefined(alignment) ? new((int)alignment % 3 / 2f, 1 - (int)alignment / 3 / 2f) : Vector2.Zero;
}
