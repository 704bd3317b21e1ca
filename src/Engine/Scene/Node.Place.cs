using System.Numerics;

namespace Brambletown.Engine;

/// <summary>What has changed about a node's place, for the components that follow it.</summary>
[Flags]
public enum Moved : byte
{
    None = 0,
    /// <summary>Position, rotation or scale on the plane.</summary>
    Plane = 1,
    Depth = 2,
    Layer = 4,
}

// Where a node is. World values are worked out when asked for and kept until something above changes.
// A node that is out of date has only out-of-date nodes below it, so telling them stops at the first such node.
public sealed partial class Node
{
    Vector3 localPosition, localAngles, localScale = Vector3.One;
    Moved outdated = Moved.Plane | Moved.Depth;
    Matrix3x2 toWorld;
    Vector3 worldScale;
    float worldRotation;
    double worldZ;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            var change = (localPosition.X != value.X || localPosition.Y != value.Y ? Moved.Plane : 0)
                | (localPosition.Z != value.Z ? Moved.Depth : 0);
            localPosition = value;
            if (change != 0) Outdate(change);
        }
    }

    /// <summary>Degrees, counter-clockwise, from 0 up to but not including 360.</summary>
    public float LocalRotation
    {
        get => Turn(localAngles.Z);
        set => LocalAngles = localAngles with { Z = value };
    }

    /// <summary>Degrees about x, y and z. The turn about x is seen as a flap that tips over: flat at 90, upside down at 180. That about y isn't drawn.</summary>
    public Vector3 LocalAngles
    {
        get => new(Turn(localAngles.X), Turn(localAngles.Y), Turn(localAngles.Z));
        set
        {
            if (localAngles == value) return;
            localAngles = value;
            Outdate(Moved.Plane);
        }
    }

    /// <summary>A negative x mirrors the node with all below it.</summary>
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            var change = Moved.Plane | (localScale.Z != value.Z ? Moved.Depth : 0);
            localScale = value;
            Outdate(change);
        }
    }

    public Vector3 Position
    {
        get => new(ToWorld.Translation, Depth);
        set => LocalPosition = parent == null ? value : parent.PointToLocal(value);
    }

    /// <summary>
    /// The sum of the rotations from the top down to here. Mirroring doesn't turn its sign, so a mirrored thing moves as its own
    /// mirror image; below a mirrored parent the angle that is seen is another one, and only <see cref="ToWorld"/> has that.
    /// </summary>
    public float Rotation
    {
        get
        {
            Place();
            return Turn(worldRotation);
        }
        set => LocalRotation = parent == null ? value : value - parent.Rotation;
    }

    /// <summary>
    /// The angle that is seen. Below a mirrored parent all turns are seen the other way round, so there it isn't
    /// <see cref="Rotation"/>.
    /// </summary>
    public float SeenRotation
    {
        get => parent == null ? LocalRotation : Turn(parent.SeenRotation + (parent.IsMirrored ? -localAngles.Z : localAngles.Z));
        set
        {
            if (parent == null) LocalRotation = value;
            else LocalRotation = parent.IsMirrored ? parent.SeenRotation - value : value - parent.SeenRotation;
        }
    }

    bool IsMirrored => Scale.X * Scale.Y < 0;

    /// <summary>The product of the scales from the top down to here, with their signs.</summary>
    public Vector3 Scale
    {
        get
        {
            Place();
            return worldScale;
        }
        set
        {
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new(Ratio(value.X, above.X), Ratio(value.Y, above.Y), above.Z == 0 ? 0 : value.Z / above.Z);
        }
    }

    /// <summary>World z alone: it decides what is drawn over what; smaller is nearer to the viewer.</summary>
    public double Depth
    {
        get
        {
            if ((outdated & Moved.Depth) != 0)
            {
                worldZ = parent == null ? localPosition.Z : parent.Depth + localPosition.Z * parent.Scale.Z;
                outdated &= ~Moved.Depth;
            }
            return worldZ;
        }
    }

    /// <summary>From this node's plane to the world's.</summary>
    public Matrix3x2 ToWorld
    {
        get
        {
            Place();
            return toWorld;
        }
    }

    public Vector2 PointToWorld(Vector2 local) => Vector2.Transform(local, ToWorld);

    public Vector3 PointToWorld(Vector3 local) => new(PointToWorld(local.XY), Depth + local.Z * Scale.Z);

    /// <summary>A node squeezed to nothing has no way back from the world: its own middle answers.</summary>
    public Vector2 PointToLocal(Vector2 world) =>
        Matrix3x2.Invert(ToWorld, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    public Vector3 PointToLocal(Vector3 world) =>
        new(PointToLocal(world.XY), Scale.Z == 0 ? 0 : (world.Z - Depth) / Scale.Z);

    void Place()
    {
        if ((outdated & Moved.Plane) == 0) return;
        var (sin, cos) = localAngles.Z == 0 ? (0f, 1f) : MathF.SinCos((float)localAngles.Z * (MathF.PI / 180));
        var height = localAngles.X == 0 ? localScale.Y : localScale.Y * MathF.Cos(localAngles.X * (MathF.PI / 180));
        toWorld = new Matrix3x2(
            cos * localScale.X, sin * localScale.X,
            -sin * height, cos * height,
            localPosition.X, localPosition.Y);
        worldRotation = (float)localAngles.Z;
        worldScale = localScale;
        if (parent != null)
        {
            parent.Place();
            toWorld *= parent.toWorld;
            worldRotation += parent.worldRotation;
            worldScale = new(localScale.X * parent.worldScale.X, localScale.Y * parent.worldScale.Y,
                localScale.Z * parent.worldScale.Z);
        }
        outdated &= ~Moved.Plane;
    }

    void Outdate(Moved change)
    {
        change &= ~outdated;
        if (change == 0) return;
        outdated |= change;
        foreach (var component in components) component.OnMoved(change);
        foreach (var child in children) child.Outdate(change);
    }

    static float Turn(double degrees)
    {
        var turned = (float)(degrees % 360);
        if (turned < 0) turned += 360;
        return turned >= 360 ? 0 : turned;
    }

    static float Ratio(float value, float by) => by == 0 ? 0 : value / by;
}
