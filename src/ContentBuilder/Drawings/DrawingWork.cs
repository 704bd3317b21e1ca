using System.Xml;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Some drawings on their way into bundles: read and painted side by side, then laid on shared pages, then made into
/// templates.
/// </summary>
sealed class DrawingWork
{
    readonly Work work;
    readonly DrawingLibrary library;
    readonly SpriteSheet sheet = new();
    readonly List<(string Path, Figure Figure)> drawings;

    /// <summary>The widest places are far beyond the painter's usual reach.</summary>
    public const int BackdropReach = 32768;

    readonly bool areScreens, areLit;

    /// <param name="shape">Changes a drawing before it is painted, as its kind wants it.</param>
    /// <param name="areLit">They are part of a place, which is as bright as its lamps make it.</param>
    /// <param name="areBackdrops">They may be very wide.</param>
    public DrawingWork(Work work, ContentFiles files, IReadOnlyList<string> paths, Func<Figure, Figure>? shape = null, bool areScreens = false, bool areLit = false,
        bool areBackdrops = false)
    {
        (this.work, this.areScreens, this.areLit) = (work, areScreens, areLit);
        library = LibraryOf(work, files);
        drawings = [.. paths.AsParallel().AsOrdered().Select(path => (path, Read(path))).Where(d => d.Item2 != null)
            .Select(d => (d.path, shape?.Invoke(d.Item2!) ?? d.Item2!))];
        Paint(areBackdrops ? BackdropReach : Painter.UsualReach);
        drawings.ForEach(drawing => Strips.Cut(drawing.Figure, sheet));
    }

    /// <summary>
    /// The sprites that are found by their names. Frames are found in their set: there may be a "1" in each of them.
    /// </summary>
    /// <param name="isBorrowed">Drawings that come together only here: nobody looks for their sprites by name.</param>
    public IEnumerable<Sprite> NamedSprites(Predicate<string>? isBorrowed = null)
    {
        var places = new Dictionary<string, string>();
        foreach (var (path, figure) in drawings)
        {
            foreach (var paintings in Paintings(figure))
            {
                foreach (var painting in paintings)
                {
                    if (sheet.Find(painting) is not { } sprite) continue;
                    if (places.TryAdd(sprite.Name, path)) yield return sprite;
                    else if (!painting.IsFrame && isBorrowed?.Invoke(path) != true)
                        work.Error($"{path}: a picture is named '{sprite.Name}' like one in {places[sprite.Name]}; give one of the two another name with data-sprite");
                }
            }
        }
    }

    /// <summary>A template for each drawing, by the file that it was drawn in.</summary>
    /// <param name="namesOf">The names of its templates, if it has others than its file's.</param>
    /// <param name="hasOwnPages">Each drawing has pages to itself, as few of them are shown at a time.</param>
    public IEnumerable<(string Path, Node Template)> Templates(string sheetName, Func<string, IEnumerable<string>>? namesOf = null, bool hasOwnPages = false)
    {
        sheet.Lay(sheetName, hasOwnPages ? drawings.Select(d => Paintings(d.Figure).SelectMany(paintings => paintings)) : null);
        namesOf ??= path => [Path.GetFileNameWithoutExtension(path)];
        var made = drawings.SelectMany(d => namesOf(d.Path).Select(name => (d.Path, Template: Maker(d.Path).Make(d.Figure, name)))).ToList();
        foreach (var component in made.SelectMany(one => one.Template.GetComponentsInTree<Component>())) work.Note(component.GetType());
        made.ForEach(one => SkeletonMaker.Connect(one.Template, problem => work.Error($"{one.Path}: {problem}")));
        made.ForEach(one => CheckNeeds(one.Path, one.Template));
        return made;
    }

    /// <summary>The first drawing as a PNG without a ground, pixel for pixel; none if there is nothing to see.</summary>
    public byte[]? Png() => drawings is [var (_, figure), ..]
        ? new Preview(library, scale: 1, withGuides: false) { Margin = 0, Background = default }.Draw(figure)
        : null;

    void CheckNeeds(string path, Node template)
    {
        foreach (var component in template.GetComponentsInTree<Component>())
            foreach (var need in NeedsAttribute.Of(component.GetType()).Where(need => component.Node.Find(need) == null))
                work.Error($"{path}: the {component.GetType().Name} of '{component.Node}' needs '{need}' below it; name a group so");
    }

    TemplateMaker Maker(string path)
    {
        var components = new ComponentMaker(sheet, figure => KeysOf(path, figure), Teller(path));
        return areScreens ? new ScreenMaker(sheet, components, Teller(path)) : new TemplateMaker(sheet, components, Teller(path), areLit ? ShaderConst.LIT : null);
    }

    /// <summary>The text with a skeleton's key frames: it lies beside the drawing or in "shared", with its name or the one that is given.</summary>
    string? KeysOf(string path, Figure figure)
    {
        var name = figure["skeleton"] is { Length: > 0 } given ? given : Path.GetFileNameWithoutExtension(path);
        var keys = path[..(path.LastIndexOf('/') + 1)] + name + ".keys";
        if (!work.Has(keys)) keys = $"shared/{name}.keys";
        return work.Has(keys) ? work.ReadText(keys) : null;
    }

    /// <summary>File names are unique over all folders, so a name says which drawing is meant.</summary>
    public static DrawingLibrary LibraryOf(Work work, ContentFiles files)
    {
        var byName = new Dictionary<string, string>();
        foreach (var path in files.All(".svg"))
            if (!byName.TryAdd(Path.GetFileNameWithoutExtension(path), path)) work.Error(Twin(path, byName[Path.GetFileNameWithoutExtension(path)]));
        return new(byName, work.PathOf);
    }

    /// <summary>A mistake for each drawing that is named like another.</summary>
    public static IEnumerable<string> Twins(ContentFiles files) =>
        files.All(".svg").GroupBy(Path.GetFileNameWithoutExtension).SelectMany(same => same.Skip(1).Select(path => Twin(path, same.First())));

    static string Twin(string path, string other) => $"{path}: {other} has the same name; give one of the two another name";

    Figure? Read(string path)
    {
        try
        {
            return new DrawingReader(library, Path.GetFileNameWithoutExtension(path), Teller(path)).Read(areScreens);
        }
        catch (XmlException wrong)
        {
            work.Error($"{path}: {wrong.Message}");
            return null;
        }
    }

    void Paint(int reach)
    {
        var painter = new Painter(library, work.TexelsPerUnit / (float)Painter.PixelsPerUnit, reach) { Cache = work.Cache };
        var together = drawings.SelectMany(d => Paintings(d.Figure)).ToList();
        var painted = together.AsParallel().AsOrdered().Select(painter.PaintTogether).ToList();
        foreach (var (paintings, pictures) in together.Zip(painted))
            foreach (var (painting, picture) in paintings.Zip(pictures)) sheet.Add(painting, picture);
    }

    /// <summary>Each picture by itself, the frames of a flip-book together.</summary>
    static IEnumerable<IReadOnlyList<Painting>> Paintings(Figure figure)
    {
        if (figure.Frames.Count > 0) yield return figure.Frames;
        foreach (var part in figure.Parts)
        {
            if (part is Painting painting) yield return [painting];
            else foreach (var below in Paintings((Figure)part)) yield return below;
        }
    }

    Action<XElement, string> Teller(string path) => (element, message) => work.Error($"{path}:{element.Line()}: {message}");
}
