namespace Brambletown.Engine;

/// <summary>
/// A place in the world. The depth is finer than the rest: neighbours differ by 0.00001, also where dragged things
/// hang at -105, and single precision would let them flicker there.
/// </summary>
public readonly record struct Vector3(float X, float Y, double Z)
{
    public static readonly Vector3 Zero = default;
    public static readonly Vector3 One = new(1, 1, 1);

    public Vector3(Vector2 xy, double z = 0) : this(xy.X, xy.Y, z) { }

    public Vector2 XY => new(X, Y);

    public static Vector3 operator +(Vector3 a, Vector3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3 operator -(Vector3 a, Vector3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3 operator *(Vector3 a, float by) => new(a.X * by, a.Y * by, a.Z * by);
}
