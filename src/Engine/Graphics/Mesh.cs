using System.Numerics;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>A flat shape of triangles, in parts that are drawn one over the other.</summary>
public sealed class Mesh
{
    readonly List<Part> parts = [];
    readonly List<Vector2> points = [];
    readonly List<Vector2> texturePoints = [];
    readonly List<ushort> corners = [];

    /// <summary>An upright rectangle that shows a whole texture.</summary>
    public static Mesh Rectangle(Rect area) =>
        new() { Outline = [area.Min, new(area.Max.X, area.Min.Y), area.Max, new(area.Min.X, area.Max.Y)] };

    public Rect Bounds { get; private set; }

    /// <summary>
    /// How a mesh is stored: the corners of one convex shape, which takes the place of all parts. A texture is stretched over
    /// the rectangle around it.
    /// </summary>
    [Setting]
    public Vector2[] Outline
    {
        get => [.. points];
        set
        {
            Clear();
            if (value.Length < 3) return;
            var (min, max) = (value.Aggregate(Vector2.Min), value.Aggregate(Vector2.Max));
            var fan = Enumerable.Range(1, value.Length - 2).SelectMany(i => new[] { (ushort)0, (ushort)i, (ushort)(i + 1) });
            Add(value, Array.ConvertAll(value, point => (point - min) / (max - min)), [.. fan], Color.White);
        }
    }

    internal ReadOnlySpan<Part> Parts => CollectionsMarshal.AsSpan(parts);

    public void Clear()
    {
        parts.Clear();
        points.Clear();
        texturePoints.Clear();
        corners.Clear();
        Bounds = default;
    }

    /// <summary>
    /// A part over all others so far: its points, where each lies in the texture (0,0 is the bottom left corner, 1,1 the
    /// top right one), and which three make a triangle.
    /// </summary>
    public void Add(ReadOnlySpan<Vector2> shape, ReadOnlySpan<Vector2> inTexture, ReadOnlySpan<ushort> triangles,
        Color color, int material = 0)
    {
        if (shape.IsEmpty) return;
        var (min, max) = points.Count == 0 ? (shape[0], shape[0]) : (Bounds.Min, Bounds.Max);
        foreach (var point in shape) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        Bounds = new(min, max);
        parts.Add(new(material, points.Count, shape.Length, corners.Count, triangles.Length, color));
        points.AddRange(shape);
        texturePoints.AddRange(inTexture);
        corners.AddRange(triangles);
    }

    internal void Draw(Part part, Batch batch, in Matrix3x2 place, Color color) => batch.Triangles(place,
        CollectionsMarshal.AsSpan(points).Slice(part.Point, part.Points),
        CollectionsMarshal.AsSpan(texturePoints).Slice(part.Point, part.Points),
        CollectionsMarshal.AsSpan(corners).Slice(part.Corner, part.Corners), color * part.Color);

    internal readonly record struct Part(int Material, int Point, int Points, int Corner, int Corners, Color Color);
}
