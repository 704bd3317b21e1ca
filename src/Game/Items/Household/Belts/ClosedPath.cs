namespace Brambletown.Game;

/// <summary>A way round the corners of a polygon. A progress is a share of its whole length, counted from the first corner.</summary>
public sealed class ClosedPath
{
    const float Shortest = 1e-6f;

    readonly List<(Vector2 From, Vector2 To, float Start, float Length)> sides = [];

    public ClosedPath(IReadOnlyList<Vector2> corners)
    {
        for (var i = 0; i < corners.Count; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Count]);
            var length = Vector2.Distance(from, to);
            if (length < Shortest) continue;
            sides.Add((from, to, Length, length));
            Length += length;
        }
    }

    public float Length { get; }

    /// <summary>Where the path comes nearest to a point; of two sides that are equally near, on the earlier one.</summary>
    public float GetProgressOnPath(Vector2 point)
    {
        var (nearest, progress) = (float.MaxValue, 0f);
        foreach (var (from, to, start, length) in sides)
        {
            var share = Math.Clamp(Vector2.Dot(point - from, to - from) / (length * length), 0, 1);
            var distance = Vector2.DistanceSquared(point, Vector2.Lerp(from, to, share));
            if (distance < nearest) (nearest, progress) = (distance, (start + length * share) / Length);
        }
        return progress;
    }

    public Vector2 GetPositionOnPath(float progress)
    {
        var way = Length * progress;
        foreach (var (from, to, start, length) in sides)
            if (start + length >= way) return Vector2.Lerp(from, to, Math.Clamp((way - start) / length, 0, 1));
        return sides.Count > 0 ? sides[0].From : default;
    }
}
