using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// Puts looks together from drawn parts. A part has pieces that are sprites of their own: "jumper-front", "jumper-upper". The
/// first shape of a piece is its cloth: patterns lie on it, and what follows (folds, hems, buttons) lies over them.
/// </summary>
sealed class LookPainter
{
    /// <summary>The drawing whose parts fill whatever they are put on.</summary>
    const string Patterns = "patterns";

    readonly DrawingLibrary library;
    readonly Dictionary<string, string> files = [];
    readonly HashSet<string> parts = [];

    /// <param name="drawings">The names of the drawings that hold the parts.</param>
    public LookPainter(DrawingLibrary library, IEnumerable<string> drawings, Action<string> error)
    {
        this.library = library;
        foreach (var drawing in drawings)
            foreach (var id in library.IdsOf(drawing))
            {
                if (!files.TryAdd(id, drawing)) error($"people/{drawing}.svg: '{id}' is also drawn in {files[id]}.svg; give one of the two another name");
                parts.Add(id);
                if (id.LastIndexOf('-') is > 0 and var dash) parts.Add(id[..dash]);
            }
    }

    /// <summary>Tells of parts that are drawn nowhere.</summary>
    public void Check(Look look, Action<string> error)
    {
        foreach (var layer in look.Layers.Where(layer => !parts.Contains(layer.Part)))
            error($"{look.Place}: there is no part '{layer.Part}'{NameHint.DidYouMean(layer.Part, parts)}");
    }

    public bool Has(Look look, string piece) => look.Layers.Any(layer => files.ContainsKey(IdOf(layer, piece)));

    /// <summary>Whether one of its parts says that it covers this of its wearer: see <see cref="DressingRule"/>.</summary>
    public bool Covers(Look look, string what) => look.Layers.Select(layer => IdOf(layer, "front"))
        .Any(id => files.TryGetValue(id, out var file) && library.Find($"{file}.svg#{id}")!.Get("data-covers")?.Split(' ').Contains(what) == true);

    /// <summary>One piece of a look as a sprite of that name.</summary>
    public Painting Paint(Look look, string piece, string name, float scale)
    {
        var painting = new Painting(name);
        var all = new XElement(Svg.Space + "g", new XAttribute("transform", FormattableString.Invariant($"scale({scale})")));
        painting.Shapes.Add(all);
        XElement? cloth = null;
        var over = new List<XElement>();
        foreach (var layer in look.Layers)
        {
            var colors = new XElement(Svg.Space + "g", new XAttribute("fill", layer.Color), new XAttribute("color", layer.SecondColor));
            if (files.GetValueOrDefault(layer.Part) == Patterns)
            {
                if (cloth == null) continue;
                var clip = "clip" + all.Elements().Count();
                all.Add(new XElement(Svg.Space + "clipPath", new XAttribute("id", clip), new XElement(cloth)));
                colors.SetAttributeValue("clip-path", $"url(#{clip})");
                // On a garment that lies, drawn smaller, the pattern is smaller, too.
                if (cloth.Attribute("transform") is { } size) all.Add(colors.With(new XElement(Svg.Space + "g", size, ShapesOf(layer.Part))));
                else all.Add(colors.With(ShapesOf(layer.Part)));
            }
            else
            {
                all.Add(over);
                (cloth, over) = (null, []);
                if (!files.ContainsKey(IdOf(layer, piece))) continue;
                var shapes = ShapesOf(IdOf(layer, piece)).ToList();
                cloth = shapes[0];
                all.Add(new XElement(colors).With(cloth));
                over.Add(colors.With(shapes.Skip(1)));
            }
        }
        all.Add(over);
        return painting;
    }

    static string IdOf(Layer layer, string piece) => piece == "" ? layer.Part : $"{layer.Part}-{piece}";

    /// <summary>What a part is drawn with. A part that is nothing but another one gives that one's shapes.</summary>
    IEnumerable<XElement> ShapesOf(string id)
    {
        var (file, part) = (files[id], library.Find($"{files[id]}.svg#{id}")!);
        while (part.IsGroup() && part.Elements().ToList() is [{ Name.LocalName: "use" } only] && only.Get("transform") == null
            && only.Href() is { } link && library.Find(link.StartsWith('#') ? $"{file}.svg{link}" : link) is { } target)
        {
            part = target;
            if (!link.StartsWith('#')) file = DrawingLibrary.NameOf(link);
        }
        return (part.IsGroup() ? part.Elements() : [part]).Select(shape => DrawingLibrary.Detach(shape, file));
    }
}
