/*
 * Turns SVG transform text into a matrix, and a matrix into the position, rotation and scale of a
 * node. Parse multiplies the steps into one matrix, From splits a matrix up, and ToMatrix rebuilds
 * it, so that callers can chain the places of nested figures. Numbers also reads road points and
 * widget sizes.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Brambletown.ContentBuilder;

/// <summary>A place as a node can take it: moved, turned, stretched along its own axes. Pixels and degrees, y down.</summary>
readonly partial record struct Placement(Vector2 Position, float Rotation, Vector2 Scale)
{
    const float Tolerance = 0.001f;

    public static readonly Placement Here = new(Vector2.Zero, 0, Vector2.One);

    /// <summary>None when the matrix slants: no node can stand like that.</summary>
    public static Placement? From(Matrix3x2 matrix)
    {
        var x = new Vector2(matrix.M11, matrix.M12);
        var y = new Vector2(matrix.M21, matrix.M22);
        // The axes must be perpendicular, within a tolerance that grows with their lengths:
        // skewX(45) gives (1,0) and (1,1), whose dot product 1 is too much.
        if (MathF.Abs(Vector2.Dot(x, y)) > Tolerance * MathF.Max(1, x.Length() * y.Length())) return null;
        var mirrored = matrix.GetDeterminant() < 0;
        // A mirror image always counts as a negative X scale, so scale(1,-1) becomes a rotation by
        // 180 with scale (-1,1).
        if (mirrored) x = -x;
        var rotation = MathF.Atan2(x.Y, x.X) * 180 / MathF.PI;
        return new(matrix.Translation, rotation, new(mirrored ? -x.Length() : x.Length(), y.Length()));
    }

    public Matrix3x2 ToMatrix() =>
        Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Radians(Rotation)) * Matrix3x2.CreateTranslation(Position);

    /// <summary>Reads an SVG <c>transform</c>; throws on a word it doesn't know.</summary>
    public static Matrix3x2 Parse(string? transform)
    {
        var whole = Matrix3x2.Identity;
        if (string.IsNullOrWhiteSpace(transform)) return whole;
        foreach (Match step in Step().Matches(transform))
        {
            var n = Numbers(step.Groups[2].Value);
            var matrix = step.Groups[1].Value switch
            {
                "translate" => Matrix3x2.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => Matrix3x2.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" when n.Length > 2 => Matrix3x2.CreateRotation(Radians(n[0]), new(n[1], n[2])),
                "rotate" => Matrix3x2.CreateRotation(Radians(n[0])),
                "skewX" => Matrix3x2.CreateSkew(Radians(n[0]), 0),
                "skewY" => Matrix3x2.CreateSkew(0, Radians(n[0])),
                "matrix" => new Matrix3x2(n[0], n[1], n[2], n[3], n[4], n[5]),
                var other => throw new FormatException($"'{other}' is no transform"),
            };
            // Vectors are rows here, so the step written last must act first: "translate(10)
            // scale(2)" takes x = 1 to 12, not 22.
            whole = matrix * whole;
        }
        return whole;
    }

    public static float[] Numbers(string text) =>
        [.. Number().Matches(text).Select(m => float.Parse(m.ValueSpan, CultureInfo.InvariantCulture))];

    static float Radians(float degrees) => degrees * MathF.PI / 180;

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Step();

    /// <summary>
    /// A sign or second point starts a new number, so "10-5" gives 10 and -5.
    /// </summary>
    [GeneratedRegex(@"[-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?")]
    private static partial Regex Number();
}
