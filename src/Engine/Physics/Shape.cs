using System.Numerics;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A circle or a polygon in the world, also a hollowed one. The edge belongs to the shape: what only touches it is in
/// contact. So a line or a point is a shape too.
/// </summary>
sealed class Shape
{
    readonly List<Vector2> corners = [];
    Vector2 center;
    float radius;
    bool isRound;

    public Rect Bounds { get; private set; } = Nowhere;

    /// <summary>An upright box is all of its bounds, which most are: then comparing the bounds is the whole test.</summary>
    bool FillsBounds { get; set; }

    static Rect Nowhere => new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public void SetBox(Vector2 center, Vector2 size, Matrix3x2 toWorld)
    {
        var (min, max) = (center - size / 2, center + size / 2);
        SetPolygon([min, new(max.X, min.Y), max, new(min.X, max.Y)], Vector2.Zero, toWorld);
        FillsBounds = toWorld is { M12: 0, M21: 0 } or { M11: 0, M22: 0 };
    }

    public void SetCircle(Vector2 center, float radius)
    {
        (isRound, FillsBounds) = (true, false);
        (this.center, this.radius) = (center, radius);
        Bounds = new(center - new Vector2(radius), center + new Vector2(radius));
    }

    public void SetPolygon(ReadOnlySpan<Vector2> points, Vector2 offset, Matrix3x2 toWorld)
    {
        (isRound, FillsBounds) = (false, false);
        corners.Clear();
        var bounds = Nowhere;
        foreach (var point in points)
        {
            var corner = Vector2.Transform(point + offset, toWorld);
            corners.Add(corner);
            bounds = new(Vector2.Min(bounds.Min, corner), Vector2.Max(bounds.Max, corner));
        }
        Bounds = bounds;
    }

    public bool Contains(Vector2 point)
    {
        if (!Bounds.Contains(point)) return false;
        if (FillsBounds) return true;
        if (isRound) return Vector2.DistanceSquared(center, point) <= radius * radius;
        var inside = false;
        var from = corners[^1];
        foreach (var to in Corners)
        {
            var side = Side(from, to, point);
            if (side == 0 && BoundsOf(from, to).Contains(point)) return true;
            // Counts the edges to the right of the point: an odd number of them surrounds it.
            if (from.Y > point.Y != to.Y > point.Y && side > 0 == to.Y > from.Y) inside = !inside;
            from = to;
        }
        return inside;
    }

    public bool Overlaps(Shape other)
    {
        if (!Bounds.Overlaps(other.Bounds)) return false;
        if (FillsBounds && other.FillsBounds) return true;
        if (isRound && other.isRound)
        {
            var reach = radius + other.radius;
            return Vector2.DistanceSquared(center, other.center) <= reach * reach;
        }
        if (isRound) return other.Reaches(center, radius);
        if (other.isRound) return Reaches(other.center, other.radius);
        return Contains(other.corners[0]) || other.Contains(corners[0]) || Crosses(other);
    }

    /// <summary>
    /// How far a ray goes before it meets the shape: 0 when it starts inside. <paramref name="direction"/> has length 1.
    /// </summary>
    public bool Meets(Vector2 origin, Vector2 direction, float length, out float distance)
    {
        distance = 0;
        if (Contains(origin)) return true;
        // It has no direction then.
        if (length == 0) return false;
        distance = isRound ? DistanceToCircle(origin, direction) : DistanceToEdges(origin, direction);
        return distance <= length && float.IsFinite(distance);
    }

    ReadOnlySpan<Vector2> Corners => CollectionsMarshal.AsSpan(corners);

    bool Reaches(Vector2 point, float distance)
    {
        if (Contains(point)) return true;
        var from = corners[^1];
        foreach (var to in Corners)
        {
            var edge = to - from;
            var along = edge == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, edge) / edge.LengthSquared(), 0, 1);
            if (Vector2.DistanceSquared(point, from + edge * along) <= distance * distance) return true;
            from = to;
        }
        return false;
    }

    bool Crosses(Shape other)
    {
        var from = corners[^1];
        foreach (var to in Corners)
        {
            var bounds = BoundsOf(from, to);
            if (bounds.Overlaps(other.Bounds))
            {
                var otherFrom = other.corners[^1];
                foreach (var otherTo in other.Corners)
                {
                    if (bounds.Overlaps(BoundsOf(otherFrom, otherTo))
                        && !SameSide(from, to, otherFrom, otherTo) && !SameSide(otherFrom, otherTo, from, to)) return true;
                    otherFrom = otherTo;
                }
            }
            from = to;
        }
        return false;
    }

    float DistanceToCircle(Vector2 origin, Vector2 direction)
    {
        var along = Vector2.Dot(center - origin, direction);
        var missSquared = Vector2.DistanceSquared(origin + direction * along, center);
        return along < 0 || missSquared > radius * radius
            ? float.PositiveInfinity
            : along - MathF.Sqrt(radius * radius - missSquared);
    }

    float DistanceToEdges(Vector2 origin, Vector2 direction)
    {
        var nearest = float.PositiveInfinity;
        var from = corners.Count > 0 ? corners[^1] : default;
        foreach (var to in Corners)
        {
            // How far the two ends lie to the left of the ray; in between, the edge is straight.
            float fromSide = Cross(direction, from - origin), toSide = Cross(direction, to - origin);
            if (fromSide > 0 != toSide > 0 || fromSide == 0)
            {
                var part = fromSide == toSide ? 0 : fromSide / (fromSide - toSide);
                var distance = Vector2.Dot(Vector2.Lerp(from, to, part) - origin, direction);
                if (distance >= 0) nearest = MathF.Min(nearest, distance);
            }
            from = to;
        }
        return nearest;
    }

    static bool SameSide(Vector2 from, Vector2 to, Vector2 a, Vector2 b)
    {
        float aSide = Side(from, to, a), bSide = Side(from, to, b);
        return aSide > 0 && bSide > 0 || aSide < 0 && bSide < 0;
    }

    /// <summary>Above zero when the point is to the left of the way.</summary>
    static float Side(Vector2 from, Vector2 to, Vector2 point) => Cross(to - from, point - from);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static Rect BoundsOf(Vector2 a, Vector2 b) => new(Vector2.Min(a, b), Vector2.Max(a, b));
}
