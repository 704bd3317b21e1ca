using System.Numerics;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The things of the game: <c>items/FOLDER/NAME.svg</c> becomes the template "prefabs/model/NAME". The sprites of a
/// folder share their pages, in "assets/sprite/FOLDER". A pack of decorations also has there what its rows borrow.
/// </summary>
sealed class ItemDrawings : ContentKind
{
    public const string Model = "Model";

    /// <summary>These areas belong to the thing, but not to what is held and turned.</summary>
    static readonly string[] besideModel = ["StopIPA", "StopCPA", "DIYUD", "DIYLR", EntrySize];

    const string EntrySize = "DIYSize";

    /// <summary>So far above their feet the shortest legs touch a seat, in units.</summary>
    const float ChildsLeg = 0.4f;

    /// <summary>Of a chair with its back, in units. What is higher is a ride or a machine with a seat somewhere.</summary>
    const float HighestChair = 4;

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        var rows = new Lazy<PackRows>(() => new(files));
        return files.In("items", ".svg").Concat(files.In("items", ".json").Where(PackRows.AreIn)).GroupBy(path => Path.GetDirectoryName(path)!.Replace('\\', '/')).Select(folder =>
        {
            var paths = folder.ToList();
            return new Job(folder.Key, paths, work => Build(work, files, Path.GetFileName(folder.Key), paths, rows));
        });
    }

    static void Build(Work work, ContentFiles files, string folder, List<string> paths, Lazy<PackRows> rows)
    {
        var own = paths.Where(path => path.EndsWith(".svg", StringComparison.Ordinal)).ToList();
        var borrowed = own.Count < paths.Count ? rows.Value.Borrowed(work, paths.Except(own)) : [];
        var drawings = new DrawingWork(work, files, [.. own, .. borrowed.Keys], WithModel, areLit: true);
        var sprites = new BundleWriter("assets/sprite/" + folder);
        var isPack = PackRows.AreIn(paths[0]);
        var templates = drawings.Templates(sprites.Name, path => borrowed.GetValueOrDefault(path, [Path.GetFileNameWithoutExtension(path)]), hasOwnPages: isPack).ToList();
        foreach (var sprite in drawings.NamedSprites(borrowed.ContainsKey)) sprites.Add(sprite);
        work.Save(sprites);
        foreach (var (path, template) in templates)
        {
            var bundle = new BundleWriter("prefabs/model/" + template.Name);
            bundle.Uses(sprites);
            MakeTouchable(template, message => work.Error($"{path}: {message}"));
            StretchSeats(template);
            BoardEdges.Check(template, message => work.Error($"{path}: {message}"));
            if (isPack) SetEntrySize(template);
            bundle.Add(template.Name + ".prefab", template);
            work.Save(bundle);
        }
    }

    /// <summary>A thing is held, turned and measured by its model. A drawing that doesn't name one is all model.</summary>
    public static Figure WithModel(Figure drawing)
    {
        if (drawing.Figures.Any(f => f.Name == Model)) return drawing;
        var model = new Figure(Model, new XElement(Svg.Space + "g", new XAttribute("data-layer", "ITEM")));
        var root = new Figure(drawing.Name, drawing.Source);
        root.Parts.Add(model);
        foreach (var part in drawing.Parts)
            (part is Figure { Name: var name } && besideModel.Contains(name) ? root : model).Parts.Add(part);
        model.Guides.AddRange(drawing.Guides);
        model.Frames.AddRange(drawing.Frames);
        return root;
    }

    /// <summary>
    /// Without a guide of its own an item gets a collider around the model's own pictures and its skeletons. One that is drawn
    /// wholly in named groups gets it around those that are shown at first.
    /// </summary>
    static void MakeTouchable(Node template, Action<string> error)
    {
        if (template.Find(Model) is not { } model || model.GetComponent<Collider>() != null) return;
        var shown = Shown(model, Matrix3x2.Identity).ToList();
        var hasOwn = shown.Exists(part => IsOwn(part.Node));
        var boxes = shown.Where(part => !hasOwn || IsOwn(part.Node) || part.Node.GetComponent<SkeletalAnimation>() != null).Select(part => part.Bounds).ToList();
        if (boxes.Count > 0)
        {
            var all = boxes.Aggregate((a, b) => a.Join(b));
            model.AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (all.Center, all.Size));
        }
        else if (model.GetTree().Any(node => node.Name != Figure.Shadow && BoundsOf(node) != null))
            error("all of it is hidden at first, so no finger would find it; show one of its groups, or draw a <rect data-guide=\"solid\"> around it");

        bool IsOwn(Node node) => node == model || node.Parent == model && node.Name == "Over";
    }

    /// <summary>
    /// A finger carries people by their feet. Let go on a thing, however low, they sit down on it or lie down in it; below its
    /// foot they stand before it. On the back of a chair they sit down, too.
    /// </summary>
    static void StretchSeats(Node template)
    {
        if (template.Find(Model) is not { } model || model.GetComponent<Collider>() is not { } whole) return;
        var box = whole.Bounds;
        LetReach("SitCheckArea", box.Min.Y + ChildsLeg, box.Size.Y > HighestChair ? box.Min.Y : box.Max.Y);
        if (model.Find("LiePoint") != null) LetReach("Platform", box.Min.Y, box.Min.Y);

        void LetReach(string name, float bottom, float top)
        {
            if (model.Find(name)?.GetComponent<BoxCollider>() is not { } area) return;
            var (below, above) = (MathF.Max(0, area.Bounds.Min.Y - bottom), MathF.Max(0, top - area.Bounds.Max.Y));
            (area.Size, area.Offset) = (area.Size + new Vector2(0, below + above), area.Offset + new Vector2(0, (above - below) / 2));
        }
    }

    /// <summary>
    /// In the list of decorations it takes the room of all that is seen of it, and not only what a finger finds. The glow of a
    /// lamp may reach over its neighbours.
    /// </summary>
    static void SetEntrySize(Node template)
    {
        if (template.Find(EntrySize) != null || template.Find(Model) is not { } model || model.GetComponent<BoxCollider>() is not { } box) return;
        var seen = Shown(model, Matrix3x2.Identity)
            .Where(part => part.Node.GetComponent<SpriteRenderer>() is not { } picture || picture.Material?.Shader.Name == ShaderConst.LIT)
            .Aggregate(new Rect(box.Offset - box.Size / 2, box.Offset + box.Size / 2), (all, part) => all.Join(part.Bounds));
        new Node(EntrySize, template) { LocalPosition = model.LocalPosition }.AddComponent<BoxCollider>(size => (size.Offset, size.Size) = (seen.Center, seen.Size));
    }

    static IEnumerable<(Node Node, Rect Bounds)> Shown(Node node, Matrix3x2 toModel)
    {
        if (BoundsOf(node) is { } bounds) yield return (node, bounds.Through(toModel));
        foreach (var below in node.Children.Where(below => below is { Active: true, Name: not Figure.Shadow }))
        {
            var place = new Placement(below.LocalPosition.XY, below.LocalRotation, below.LocalScale.XY);
            foreach (var part in Shown(below, place.ToMatrix() * toModel)) yield return part;
        }
    }

    static Rect? BoundsOf(Node node) => node.GetComponent<SpriteRenderer>()?.Sprite?.Bounds ?? node.GetComponent<SkeletalAnimation>()?.Data?.BoundsAtRest();
}
