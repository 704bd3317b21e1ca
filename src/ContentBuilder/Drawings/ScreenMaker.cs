using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Makes the template of a screen: every figure is a widget, a pixel is a unit of the canvas, and the screen's 0,0 is its
/// middle. <c>data-anchor="right top"</c> lets a widget keep its distance to that corner, "stretch" lets it grow along;
/// <c>data-size</c> gives one without a picture its rectangle.
/// </summary>
sealed class ScreenMaker(SpriteSheet sheet, ComponentMaker components, Action<XElement, string> error)
    : TemplateMaker(sheet, components, error)
{
    static readonly Dictionary<string, (Vector2 Min, Vector2 Max)> anchors = new()
    {
        ["left"] = (new(0, -1), new(0, -1)),
        ["right"] = (new(1, -1), new(1, -1)),
        ["bottom"] = (new(-1, 0), new(-1, 0)),
        ["top"] = (new(-1, 1), new(-1, 1)),
        ["center"] = (new(-1, -1), new(-1, -1)),
        ["stretch"] = (new(0, 0), new(1, 1)),
        ["wide"] = (new(0, -1), new(1, -1)),
        ["high"] = (new(-1, 0), new(-1, 1)),
    };

    readonly Action<XElement, string> error = error;

    public override Node Make(Figure drawing, string name)
    {
        var screen = base.Make(drawing, name);
        // Only now all sizes are known: what each one was laid out in.
        foreach (var node in screen.GetTree())
            if (node.GetComponent<WidgetBox>() is { } box && node.Parent?.GetComponent<WidgetBox>() is { } around) box.Frame = around.Shape;
        return screen;
    }

    protected override bool IsScreen => true;

    protected override Vector2 ToUnits(Vector2 pixels) => new(pixels.X, -pixels.Y);

    protected override void Begin(Node node, Figure? figure)
    {
        var box = node.AddComponent<WidgetBox>();
        box.Size = Vector2.Zero;
        if (figure == null) return;
        if (figure["size"] is { } size && Placement.Numbers(size) is [var width, var height]) box.Size = new(width, height);
        var isWhole = figure.Source.Name.LocalName == "svg";
        if (isWhole && Placement.Numbers(figure.Source.Get("viewBox") ?? "") is [_, _, var wide, var high])
        {
            box.Size = new(wide, high);
            box.Frame = Rect.Around(Vector2.Zero, box.Size);
        }
        var (min, max) = (new Vector2(0.5f), new Vector2(0.5f));
        foreach (var word in (figure["anchor"] ?? (isWhole ? "stretch" : "center")).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!anchors.TryGetValue(word, out var anchor))
            {
                error(figure.Source, $"an anchor is {string.Join(", ", anchors.Keys)}, not '{word}'");
                continue;
            }
            // Below 0 the word says nothing about that direction.
            if (anchor.Min.X >= 0) (min.X, max.X) = (anchor.Min.X, anchor.Max.X);
            if (anchor.Min.Y >= 0) (min.Y, max.Y) = (anchor.Min.Y, anchor.Max.Y);
        }
        (box.AnchorMin, box.AnchorMax) = (min, max);
    }

    protected override void Show(Node node, Figure figure, Sprite sprite)
    {
        var box = node.GetComponent<WidgetBox>()!;
        if (box.Size == Vector2.Zero) (box.Size, box.Pivot) = (sprite.Size * Painter.PixelsPerUnit, sprite.Pivot);
        node.AddComponent<Image>(image =>
        {
            (image.Sprite, image.IsSliced) = (sprite, sprite.Border != default);
            // What only decorates lets touches through to the button it lies on.
            image.TakesTouches = figure["touch"] != null;
            SetLook(image, figure);
        });
    }

    protected override void AddCollider(Node node, Guide guide) { }
}
