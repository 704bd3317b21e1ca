using System.Globalization;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Turns a drawing that has been taken apart into a tree of nodes, as the game will copy it.</summary>
/// <param name="shader">How things are drawn that don't say it themselves.</param>
class TemplateMaker(SpriteSheet sheet, ComponentMaker components, Action<XElement, string> error, string? shader = null)
{
    /// <summary>Neighbours in a drawing lie this far apart in depth, so that a whole thing is thinner than the gap between two.</summary>
    const double DepthStep = 0.00001;

    /// <summary>How many pictures lie behind the one that is made next.</summary>
    int behind;

    public virtual Node Make(Figure drawing, string name)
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
        var around = shader;
        shader = figure["shader"] ?? shader;
        FillWith(node, figure, depth);
        shader = around;
    }

    void FillWith(Node node, Figure figure, int depth)
    {
        SetLayer(node, figure);
        Begin(node, figure);
        if (figure["skeleton"] != null)
        {
            components.AddSkeleton(node, figure, IsScreen, shader);
            foreach (var guide in figure.Guides) AddCollider(node, guide);
            if (figure["hidden"] != null) node.Active = false;
            behind += Count(figure);
            return;
        }
        if (figure["skin"] != null) error(figure.Source, $"the skin '{figure["skin"]}' lies in no skeleton: give a group around it data-skeleton");
        var hasSprite = figure.ShowsFirstFrame;
        if (hasSprite) Show(node, figure.Frames[0]);
        if (figure.Mesh is { } shape) AddMesh(node, figure, shape);
        foreach (var part in figure.Parts.Where(part => part is Figure || figure.Mesh == null))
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
            var on = node;
            if (hasSprite || IsScreen && node.ChildCount > 0)
            {
                on = new Node("Over", node) { LocalPosition = new(0, 0, DepthStep * (depth - behind)) };
                Begin(on, null);
            }
            Show(on, (Painting)part);
            hasSprite = true;
        }
        foreach (var guide in figure.Guides.Where(guide => !guide.IsMesh)) AddCollider(node, guide);
        components.Add(node, figure);
        // The game gives it a picture, but it stands in the same light as what is drawn.
        if (!hasSprite && !IsScreen && node.GetComponent<SpriteRenderer>() is { } added) SetLook(added, figure);
        if (!IsScreen && node.GetComponent<LineRenderer>() is { } line) SetLook(line, figure);
        // Its frames are what it gives out, and not a picture of its own.
        if (figure.Frames.Count > 0 && node.GetComponent<ParticleEmitter>() != null) node.GetComponent<SpriteRenderer>().DestroyNow();
        if (figure["hidden"] != null) node.Active = false;

        void Show(Node on, Painting painting)
        {
            if (sheet.Find(painting) is { } sprite) this.Show(on, figure, sprite);
            behind++;
        }
    }

    /// <summary>Widgets are drawn in the order of the tree, all else by its depth.</summary>
    protected virtual bool IsScreen => false;

    /// <summary>Before anything is added to the node.</summary>
    protected virtual void Begin(Node node, Figure? figure) { }

    /// <summary>How many pictures of a figure lie behind the one that is the node's own.</summary>
    static int FirstOwn(Figure figure)
    {
        var own = figure.ShowsFirstFrame || figure.Mesh != null ? 0 : figure.Parts.FindIndex(part => part is Painting);
        return own < 0 ? 0 : figure.Parts.Take(own).Sum(Count);
    }

    static int Count(object part) => part switch
    {
        Figure { Mesh: not null } figure => figure.Figures.Sum(Count) + 1,
        Figure figure => figure.Parts.Sum(Count) + (figure.ShowsFirstFrame ? 1 : 0),
        _ => 1,
    };

    void AddMesh(Node node, Figure figure, Guide shape)
    {
        node.AddComponent<MeshRenderer>(renderer =>
        {
            renderer.Mesh = new() { Outline = [.. shape.Outline.Select(ToUnits)] };
            renderer.Material = new(Shader.Unlit);
            SetLook(renderer, figure);
            if (figure.Parts.OfType<Painting>().FirstOrDefault() is { } painting) renderer.Material.MainTexture = sheet.Find(painting)?.CutOut;
        });
        behind++;
    }

    void SetLayer(Node node, Figure figure)
    {
        if (figure["layer"] is not { } layer) return;
        if (int.TryParse(layer, out var number) && number is >= 0 and <= 31) node.Layer = number;
        else if (typeof(LayerConst).GetField(layer)?.GetRawConstantValue() is int known) node.Layer = known;
        else error(figure.Source, $"there is no layer '{layer}'");
    }

    /// <summary>Gives a node its look.</summary>
    protected virtual void Show(Node node, Figure figure, Sprite sprite) =>
        node.AddComponent<SpriteRenderer>(renderer =>
        {
            renderer.Sprite = sprite;
            SetLook(renderer, figure);
        });

    protected void SetLook(Renderer renderer, Figure figure)
    {
        if (shader != null)
        {
            if (Shader.Find(shader) is { } known) renderer.Material = new(known);
            else error(figure.Source, $"there is no shader '{shader}'");
        }
        if (figure["look"] is { } look) components.ReadSettings(renderer, look, figure);
    }

    protected virtual void AddCollider(Node node, Guide guide)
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

    /// <summary>From the drawing's pixels, y down, to the node's units, y up.</summary>
    protected virtual Vector2 ToUnits(Vector2 pixels) => new Vector2(pixels.X, -pixels.Y) / Painter.PixelsPerUnit;

    static double? FixedDepth(Figure figure) =>
        double.TryParse(figure["z"], CultureInfo.InvariantCulture, out var z) ? z : null;
}
