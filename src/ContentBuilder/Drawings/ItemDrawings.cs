using System.Numerics;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The things of the game: <c>items/FOLDER/NAME.svg</c> becomes the template "prefabs/model/NAME". The sprites of a
/// folder share their pages, in "assets/sprite/FOLDER".
/// </summary>
sealed class ItemDrawings : ContentKind
{
    public const string Model = "Model";

    /// <summary>These areas belong to the thing, but not to what is held and turned.</summary>
    static readonly string[] besideModel = ["StopIPA", "StopCPA", "DIYUD", "DIYLR", "DIYSize"];

    public override int Version => 3;

    public override IEnumerable<Job> Plan(ContentFiles files) =>
        files.In("items", ".svg").GroupBy(path => Path.GetDirectoryName(path)!.Replace('\\', '/')).Select(folder =>
        {
            var paths = folder.ToList();
            return new Job(folder.Key, paths, work => Build(work, files, Path.GetFileName(folder.Key), paths));
        });

    static void Build(Work work, ContentFiles files, string folder, List<string> paths)
    {
        var drawings = new DrawingWork(work, files, paths, WithModel, areLit: true);
        var sprites = new BundleWriter("assets/sprite/" + folder);
        var templates = drawings.Templates(sprites.Name).ToList();
        foreach (var sprite in drawings.NamedSprites()) sprites.Add(sprite);
        work.Save(sprites);
        foreach (var (path, template) in templates)
        {
            var bundle = new BundleWriter("prefabs/model/" + template.Name);
            bundle.Uses(sprites);
            MakeTouchable(template);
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

    /// <summary>Without a guide of its own a thing is felt where it is seen.</summary>
    static void MakeTouchable(Node template)
    {
        if (template.Find(Model) is not { } model || model.GetComponent<Collider>() != null) return;
        var seen = model.Children.Where(c => c.Name == "Over").Prepend(model)
            .Select(n => n.GetComponent<SpriteRenderer>()?.Sprite?.Bounds).OfType<Rect>().ToList();
        foreach (var figure in model.GetComponentsInTree<SkeletalAnimation>())
            if (figure.Node.Active && figure.Data?.BoundsAtRest() is { } bounds) seen.Add(bounds.Through(ToModel(figure.Node)));
        if (seen.Count == 0) return;
        var all = seen.Aggregate((a, b) => new(Vector2.Min(a.Min, b.Min), Vector2.Max(a.Max, b.Max)));
        model.AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (all.Center, all.Size));

        Matrix3x2 ToModel(Node node) => Matrix3x2.Invert(model.ToWorld, out var back) ? node.ToWorld * back : node.ToWorld;
    }
}
