using System.Xml.Linq;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>
/// A drawing taken apart: every group with a <c>data-name</c> is a figure, which becomes a node. What is drawn between
/// two figures is painted in one go and becomes a sprite.
/// </summary>
sealed class Figure(string name, XElement source)
{
    /// <summary>The name of what lies on the floor below a thing, and is no part of it.</summary>
    public const string Shadow = "Shadow";

    public string Name { get; } = name;

    /// <summary>Where its settings stand, and what an error points at.</summary>
    public XElement Source { get; } = source;

    /// <summary>From this figure's coordinates to those of the figure around it, in pixels, y down.</summary>
    public Placement Place { get; init; } = Placement.Here;

    /// <summary>Paintings and figures, far ones first.</summary>
    public List<object> Parts { get; } = [];

    public List<Guide> Guides { get; } = [];

    /// <summary>The lines of a road on the map; everything else has none.</summary>
    public List<RoadLine> Roads { get; } = [];

    /// <summary>The pictures of a flip-book or of a set to choose from; they share their bounds.</summary>
    public List<Painting> Frames { get; } = [];

    /// <summary>The shape that the game draws a texture on. What is painted in such a figure is that texture at first.</summary>
    public Guide? Mesh => Guides.Find(guide => guide.IsMesh);

    public IEnumerable<Figure> Figures => Parts.OfType<Figure>();

    /// <summary>
    /// The first frame is the figure's own picture. Particles are shown by whoever gives them out, and the sprite set of a
    /// model that is drawn besides, or of a row of digit places, is for its behaviour to choose from.
    /// </summary>
    public bool ShowsFirstFrame => Frames.Count > 0 && !Adds(nameof(ParticleEmitter)) && !OnlyKeepsItsSet;

    public bool OnlyKeepsItsSet =>
        (Name == ItemDrawings.Model || Figures.Any(place => place.Name == "0"))
        && Adds(nameof(SpriteAssets)) && !Adds(nameof(FrameAnimation)) && this["shown"] == null && HasOtherPictures;

    bool HasOtherPictures => Parts.Any(part => part is not Figure below || below.Name != Shadow && (below.ShowsFirstFrame || below.HasOtherPictures));

    bool Adds(string component) => this["add"]?.Contains(component) == true;

    public string? this[string setting] => Source.Attribute("data-" + setting)?.Value;
}

/// <summary>Shapes that are painted together, in the coordinates of their figure.</summary>
sealed class Painting(string name)
{
    /// <summary>What the sprite is called.</summary>
    public string Name { get; set; } = name;

    public List<XElement> Shapes { get; } = [];

    /// <summary>One of several pictures of a figure, to be shown in turn or chosen from.</summary>
    public bool IsFrame { get; init; }

    /// <summary>The edges that keep their size when the picture is stretched, in pixels.</summary>
    public float Border { get; init; }

    /// <summary>
    /// The rectangle that the game reads or paints pixel by pixel: it keeps its size, whatever is drawn in it and however
    /// large the screens are. Most pictures are trimmed to their ink instead.
    /// </summary>
    public SKRectI? Whole { get; init; }
}

enum GuideKind { Box, Circle, Polygon }

/// <summary>A shape that is not drawn, but becomes a collider or the mesh of its figure, in pixels, y down.</summary>
sealed record Guide(GuideKind Kind, bool IsTrigger, Vector2 Center, Vector2 Size, IReadOnlyList<Vector2> Points)
{
    public bool IsMesh { get; init; }

    public IEnumerable<Vector2> Outline => Kind switch
    {
        GuideKind.Polygon => Points,
        GuideKind.Circle => Enumerable.Range(0, 32).Select(i => Center + Size / 2 * new Vector2(MathF.Cos(i * MathF.Tau / 32), MathF.Sin(i * MathF.Tau / 32))),
        _ => new[] { new Vector2(-1, -1), new(1, -1), new(1, 1), new(-1, 1) }.Select(c => Center + Size / 2 * c),
    };
}
