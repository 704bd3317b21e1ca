/*
 * Builds a node under a given parent, places it, gives it an image or a label of the wanted size,
 * and returns that component, so that a caller can hang further boxes on its node.
 */
namespace Brambletown.Game;

/// <summary>Boxes with a text, for what has to be shown without a drawing.</summary>
static class PlainBox
{
    public static readonly Color Ground = Color.FromBytes(253, 246, 232), Ink = Color.FromBytes(94, 66, 48);

    public static Image Add(string name, Node parent, Vector2 at, Vector2 size, Color color)
    {
        var image = new Node(name, parent) { LocalPosition = new(at) }.AddComponent<Image>();
        image.Box.Size = size;
        image.Color = color;
        return image;
    }

    /// <summary>
    /// The lettering is fixed at 40 and centred; a caller chooses only box, words and colour.
    /// </summary>
    public static Label AddText(Node parent, Vector2 at, Vector2 size, string text, Color color)
    {
        var label = new Node("Text", parent) { LocalPosition = new(at) }.AddComponent<Label>();
        label.Box.Size = size;
        (label.Text, label.FontSize, label.Align, label.Color) = (text, 40, TextAlign.MiddleCenter, color);
        return label;
    }
}
