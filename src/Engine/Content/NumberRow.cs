namespace Brambletown.Engine;

/// <summary>How a plain value that is nothing but some numbers becomes a row of them, and back.</summary>
sealed record NumberRow(int Count, Func<double[], object> Join, Func<object, double[]> Split)
{
    static readonly Dictionary<Type, NumberRow> known = new()
    {
        [typeof(Vector2)] = new(2, n => new Vector2((float)n[0], (float)n[1]), v => (Vector2)v is var p ? [p.X, p.Y] : []),
        [typeof(Vector3)] = new(3, n => new Vector3((float)n[0], (float)n[1], n[2]), v => (Vector3)v is var p ? [p.X, p.Y, p.Z] : []),
        [typeof(Rect)] = new(4, n => new Rect(new((float)n[0], (float)n[1]), new((float)n[2], (float)n[3])),
            v => (Rect)v is var r ? [r.Min.X, r.Min.Y, r.Max.X, r.Max.Y] : []),
    };

    public static NumberRow? Of(Type type) => known.GetValueOrDefault(type);
}
