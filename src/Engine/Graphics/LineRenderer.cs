using System.Numerics;

namespace Brambletown.Engine;

/// <summary>A line through points of the world, at its node's depth.</summary>
public sealed class LineRenderer : Renderer
{
    readonly List<Vector2> points = [];
    float width = 0.04f;

    /// <summary>In world units.</summary>
    [Setting]
    public float Width
    {
        get => width;
        set
        {
            width = value;
            Reshape();
        }
    }

    public int PointCount => points.Count;

    public Vector2 GetPoint(int index) => index >= 0 && index < points.Count ? points[index] : default;

    /// <summary>The line grows when the point is the next one; further away nothing happens.</summary>
    public void SetPoint(int index, Vector2 world)
    {
        if (index < 0 || index > points.Count) return;
        if (index == points.Count) points.Add(world);
        else points[index] = world;
        Reshape();
    }

    public void Clear()
    {
        points.Clear();
        Reshape();
    }

    private protected override Rect FindBounds()
    {
        if (points.Count == 0) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return new(min - new Vector2(width), max + new Vector2(width));
    }

    internal override void Draw(Batch batch)
    {
        batch.Begin(this, null);
        for (var i = 1; i < points.Count; i++)
        {
            var way = points[i] - points[i - 1];
            var length = way.Length();
            if (length == 0) continue;
            var along = way / length;
            // Inner joints overlap by half the width, or a bent line would show gaps.
            var (start, end) = (i > 1 ? -width / 2 : 0, length + (i < points.Count - 1 ? width / 2 : 0));
            batch.Quad(new Matrix3x2(along.X, along.Y, -along.Y, along.X, points[i - 1].X, points[i - 1].Y),
                new(new(start, -width / 2), new(end, width / 2)), new(0, 0, 1, 1), Color);
        }
    }
}
