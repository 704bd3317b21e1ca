namespace Brambletown.Engine;

/// <summary>A line through points of the world, at its node's depth.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>Its edges fade over this much, about a pixel: nothing else smooths them.</summary>
    const float Fringe = 0.016f;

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
        return new(min - new Vector2(width + Fringe), max + new Vector2(width + Fringe));
    }

    internal override void Draw(Batch batch)
    {
        batch.Begin(this, null);
        var (inner, outer, clear) = (MathF.Max(width - Fringe, 0) / 2, (width + Fringe) / 2, Color.WithAlpha(0));
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to, fromSide, toSide) = (points[i - 1], points[i], SideAt(i - 1), SideAt(i));
            batch.Band(Edge(-outer), clear, Edge(-inner), Color);
            batch.Band(Edge(-inner), Color, Edge(inner), Color);
            batch.Band(Edge(inner), Color, Edge(outer), clear);

            (Vector2, Vector2) Edge(float aside) => (from + fromSide * aside, to + toSide * aside);
        }
    }

    /// <summary>Across the line at a point; longer at a bend, so that the line keeps its width there.</summary>
    Vector2 SideAt(int at)
    {
        var (arriving, leaving) = (Along(at - 1), Along(at));
        if (arriving == default) arriving = leaving;
        if (leaving == default) leaving = arriving;
        var along = (arriving + leaving) / MathF.Max(1 + Vector2.Dot(arriving, leaving), 1);
        return new(-along.Y, along.X);
    }

    /// <summary>The direction from a point to the next one; zero where there is none.</summary>
    Vector2 Along(int from) =>
        from < 0 || from + 1 >= points.Count || points[from] == points[from + 1] ? default : Vector2.Normalize(points[from + 1] - points[from]);
}
