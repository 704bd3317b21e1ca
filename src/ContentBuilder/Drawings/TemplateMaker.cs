using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Turns a drawing that has been taken apart into a tree of nodes, as the game will copy it.</summary>
sealed class TemplateMaker(SpriteSheet sheet, Action<XElement, string> error)
{
    /// <summary>Neighbours in a drawing lie this far apart in depth, so that a whole thing is thinner than the gap between two.</summary>
    const double DepthStep = 0.00001;

    /// <summary>How many pictures lie behind the one that is made next.</summary>
    int behind;

    public Node Make(Figure drawing, string name)
    {
        var root = Node.NewTemplate(name);
        // What a thing is held and measured by lies at depth 0, its shadow behind it, its lid before it.
        var model = drawing.Parts.FindIndex(part => part is Figure { Name: "Model" });
        behind = model < 0 ? -FirstOwn(drawing) : -drawing.Parts.Take(model).Sum(Count) - FirstOwn((Figure)drawing.Parts[model]);
        Fill(root, drawing, 0);
        return root;
    }

    /// <param name="depth">Where the node lies among all pictures.</param>
    void Fill(Node node, Figure figure, int depth)
    {
        SetLayer(node, figure);
        var hasSprite = figure.Frames.Count > 0;
        if (hasSprite)
        {
            AddSprite(node, figure, sheet.Find(figure.Frames[0]));
            behind++;
        }
        foreach (var part in figure.Parts)
        {
            if (part is Figure child)
            {
                var own = behind + FirstOwn(child);
                Fill(new Node(child.Name, node)
                {
                    LocalPosition = new(ToUnits(child.Place.Position), FixedDepth(child) ?? DepthStep * (depth - own)),
                    LocalRotation = -child.Place.Rotation,
                    LocalScale = new(child.Place.Scale.X, child.Place.Scale.Y, 1),
                }, child, own);
                continue;
            }
            // The first picture is the node's own; what lies over its children needs a node of its own.
            var on = hasSprite ? new Node("Over", node) { LocalPosition = new(0, 0, DepthStep * (depth - behind)) } : node;
            AddSprite(on, figure, sheet.Find((Painting)part));
            hasSprite = true;
            behind++;
        }
        foreach (var guide in figure.Guides) AddCollider(node, guide);
        AddComponents(node, figure);
        if (figure["hidden"] != null) node.Active = false;
    }

    /// <summary>How many pictures of a figure lie behind the one that is the node's own.</summary>
    static int FirstOwn(Figure figure)
    {
        var own = figure.Frames.Count > 0 ? 0 : figure.Parts.FindIndex(part => part is Painting);
        return own < 0 ? 0 : figure.Parts.Take(own).Sum(Count);
    }

    static int Count(object part) =>
        part is Figure figure ? figure.Parts.Sum(Count) + (figure.Frames.Count > 0 ? 1 : 0) : 1;

    void SetLayer(Node node, Figure figure)
    {
        if (figure["layer"] is not { } layer) return;
        if (int.TryParse(layer, out var number) && number is >= 0 and <= 31) node.Layer = number;
        else if (typeof(LayerConst).GetField(layer)?.GetRawConstantValue() is int known) node.Layer = known;
        else error(figure.Source, $"there is no layer '{layer}'");
    }

    void AddSprite(Node node, Figure figure, Sprite? sprite)
    {
        if (sprite == null) return;
        node.AddComponent<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = sprite;
            if (figure["shader"] is { } shader)
            {
                if (Shader.Find(shader) is { } known) renderer.Material = new(known);
                else error(figure.Source, $"there is no shader '{shader}'");
            }
            if (figure["look"] is { } look) ReadSettings(renderer, look, figure);
        });
    }

    static void AddCollider(Node node, Guide guide)
    {
        var offset = ToUnits(guide.Center);
        switch (guide.Kind)
        {
            case GuideKind.Box:
                node.AddComponent<BoxCollider>(c => (c.Offset, c.Size, c.IsTrigger) = (offset, guide.Size / Painter.PixelsPerUnit, guide.IsTrigger));
                break;
            case GuideKind.Circle:
                node.AddComponent<CircleCollider>(c => (c.Offset, c.Radius, c.IsTrigger) = (offset, guide.Size.X / 2 / Painter.PixelsPerUnit, guide.IsTrigger));
                break;
            default:
                node.AddComponent<PolygonCollider>(c => (c.Points, c.IsTrigger) = ([.. guide.Points.Select(ToUnits)], guide.IsTrigger));
                break;
        }
    }

    /// <summary><c>data-add='BreathObject {"speed":2} BlinkObject'</c>: classes by name, each with its settings if it wants any.</summary>
    void AddComponents(Node node, Figure figure)
    {
        var frames = figure.Frames.Count == 0 ? null
            : new AtlasData { Name = figure.Name, sprites = [.. figure.Frames.Select(sheet.Find)] };
        var rest = figure["add"]?.Trim() ?? "";
        var usesFrames = false;
        while (rest != "")
        {
            var end = rest.AsSpan().IndexOfAny(" \n\t{");
            var name = end < 0 ? rest : rest[..end];
            rest = end < 0 ? "" : rest[end..].TrimStart();
            var settings = "{}";
            if (rest.StartsWith('{'))
            {
                var length = LengthOfObject(rest);
                if (length < 0)
                {
                    error(figure.Source, $"the settings of {name} have no end: a }} is missing");
                    return;
                }
                (settings, rest) = (rest[..length], rest[length..].TrimStart());
            }
            if (ComponentTypes.Find(name) is not { } type)
            {
                error(figure.Source, $"there is no component '{name}'");
                continue;
            }
            node.AddComponent(type, component =>
            {
                ReadSettings(component, settings, figure);
                foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                {
                    if (frames == null || field.FieldType != typeof(AtlasData)) continue;
                    field.SetValue(component, frames);
                    usesFrames = true;
                }
            });
        }
        if (frames != null && !usesFrames)
            error(figure.Source, $"nobody shows the frames of '{figure.Name}': add a FrameAnimation or SpriteAssets");
    }

    static Vector2 ToUnits(Vector2 pixels) => new Vector2(pixels.X, -pixels.Y) / Painter.PixelsPerUnit;

    static double? FixedDepth(Figure figure) =>
        double.TryParse(figure["z"], CultureInfo.InvariantCulture, out var z) ? z : null;

    void ReadSettings(Component component, string settings, Figure figure)
    {
        var problems = new List<string>();
        Settings.Read(component, settings, problems);
        foreach (var problem in problems) error(figure.Source, problem);
    }

    /// <summary>How many characters the JSON object at the start of a text takes; below 0 when it has no end.</summary>
    static int LengthOfObject(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes);
        try
        {
            reader.Read();
            reader.Skip();
            return Encoding.UTF8.GetCharCount(bytes, 0, (int)reader.BytesConsumed);
        }
        catch (JsonException)
        {
            return -1;
        }
    }
}
