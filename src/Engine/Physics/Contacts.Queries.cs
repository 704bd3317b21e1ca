/*
 * Answers what lies at a point, in a box or circle, or on a ray. FindNear first brings the grids
 * up to date and fills the near list with colliders whose bounds overlap a rectangle; the exact
 * shape then decides. The lists and the shape below are reused by later queries, so nothing may
 * hold on to them.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

// What lies where. The exact shapes are asked only about what the grid found near by.
sealed partial class Contacts
{
    /// <summary>No place is that wide, and an endless ray would have no end to reckon with.</summary>
    const float Farthest = 100_000;

    readonly List<Collider> near = [];
    readonly List<Hit> met = [];
    readonly Shape area = new();

    public Collider? FirstAt(Vector2 point, Layers layers)
    {
        // One pass that keeps the foremost hit so far, which spares sorting for a single answer.
        Collider? first = null;
        FindNear(new(point, point), layers);
        foreach (var collider in near)
            if (collider.Contains(point) && (first == null || InOrder(collider, first) < 0)) first = collider;
        return first;
    }

    public void FindAt(Vector2 point, Layers layers, List<Collider> found)
    {
        found.Clear();
        FindNear(new(point, point), layers);
        foreach (var collider in near)
            if (collider.Contains(point)) found.Add(collider);
        found.Sort(InOrder);
    }

    public void FindInBox(Vector2 center, Vector2 size, float angle, Layers layers, List<Collider> found)
    {
        // The box is built around zero, turned, then moved; moving it first would swing it around
        // the world's origin.
        area.SetBox(Vector2.Zero, size, angle == 0
            ? Matrix3x2.CreateTranslation(center)
            : Matrix3x2.CreateRotation(angle * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(center));
        FindInArea(layers, found);
    }

    public void FindInCircle(Vector2 center, float radius, Layers layers, List<Collider> found)
    {
        // A negative radius would turn the bounds inside out, so -2 counts as 2.
        area.SetCircle(center, MathF.Abs(radius));
        FindInArea(layers, found);
    }

    void FindInArea(Layers layers, List<Collider> found)
    {
        found.Clear();
        FindNear(area.Bounds, layers);
        foreach (var collider in near)
            if (collider.Shape.Overlaps(area)) found.Add(collider);
        found.Sort(InOrder);
    }

    public Hit? FirstOnRay(Vector2 origin, Vector2 direction, float length, Layers layers)
    {
        FindOnRay(origin, direction, length, layers, met);
        return met.Count > 0 ? met[0] : null;
    }

    public void FindOnRay(Vector2 origin, Vector2 direction, float length, Layers layers, List<Hit> found)
    {
        found.Clear();
        // Without a direction the ray shrinks to its start, and normalizing is skipped, as it
        // would give NaN.
        length = direction == Vector2.Zero ? 0 : MathF.Min(length, Farthest);
        // Makes length count in world units: direction (3, 4) becomes (0.6, 0.8), so length 10
        // ends 6 across and 8 up.
        if (length > 0) direction = Vector2.Normalize(direction);
        var end = origin + direction * length;
        FindNear(new(Vector2.Min(origin, end), Vector2.Max(origin, end)), layers);
        foreach (var collider in near)
            if (collider.Shape.Meets(origin, direction, length, out var distance))
                found.Add(new(collider, origin + direction * distance, distance));
        // Colliders that contain the start all have distance 0, so depth and then serial order
        // them.
        CollectionsMarshal.AsSpan(found).Sort(static (a, b) =>
            a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : InOrder(a.Collider, b.Collider));
    }

    /// <summary>
    /// Negative when a comes first. The serial settles equal depths, since sorting keeps no order
    /// among equals.
    /// </summary>
    static int InOrder(Collider a, Collider b)
    {
        var byDepth = a.Node.Depth.CompareTo(b.Node.Depth);
        return byDepth != 0 ? byDepth : a.Serial.CompareTo(b.Serial);
    }
}
