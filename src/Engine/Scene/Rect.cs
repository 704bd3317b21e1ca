using System.Numerics;

namespace Brambletown.Engine;

/// <summary>An upright rectangle, y up.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Max)
{
    public Vector2 Center => (Min + Max) / 2;
    public Vector2 Size => Max - Min;

    public static Rect Around(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    public bool Overlaps(Rect other) =>
        Min.X <= other.Max.X && other.Min.X <= Max.X && Min.Y <= other.Max.Y && other.Min.Y <= Max.Y;

    /// <summary>Around both.</summary>
    public Rect Join(Rect other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>What both have in common; nothing at all is a rectangle without a size.</summary>
    public Rect Cut(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The upright rectangle around this one after it was moved, turned and scaled.</summary>
    public Rect Through(in Matrix3x2 place)
    {
        var center = Vector2.Transform(Center, place);
        var half = Size / 2;
        var reach = new Vector2(
            MathF.Abs(half.X * place.M11) + MathF.Abs(half.Y * place.M21),
            MathF.Abs(half.X * place.M12) + MathF.Abs(half.Y * place.M22));
        return new(center - reach, center + reach);
    }
}
