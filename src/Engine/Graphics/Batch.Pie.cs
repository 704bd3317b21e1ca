using System.Numerics;

namespace Brambletown.Engine;

// A ring that fills up, such as that of a charger.
sealed partial class Batch
{
    /// <summary>The corners of a rectangle, clockwise from the one at its upper right.</summary>
    static readonly Vector2[] corners = [Vector2.One, new(1, 0), Vector2.Zero, new(0, 1)];

    Pie pie = Pie.None;

    /// <summary>The sprite as far as a hand gets that turns clockwise from the top.</summary>
    void Slice(in Matrix3x2 place, Rect shape, Sprite sprite, Color color)
    {
        var texels = sprite.Rect;
        var (corner, size) = (new Vector2(texels.X, texels.Y), new Vector2(texels.Width, texels.Height));
        // From 0,0 to 1,1 over the sprite, whichever way it is mirrored.
        var center = (new Vector2(pie.CenterX * sprite.Texture.Width, pie.CenterY * sprite.Texture.Height) - corner) / size;
        center = Vector2.Clamp(center, new(0.01f), new(0.99f));
        sample.Color = Pack(color);
        var last = center with { Y = 1 };
        foreach (var next in corners)
        {
            if (AngleOf(next) >= pie.Angle) break;
            Add(place, last, next);
            last = next;
        }
        Add(place, last, EdgeAt(pie.Angle));

        // Clockwise from the top, measured on the sprite's own shape.
        float AngleOf(Vector2 point)
        {
            var way = (point - center) * size;
            return (MathF.Atan2(way.X, way.Y) * 180 / MathF.PI + Pie.Whole) % Pie.Whole;
        }

        Vector2 EdgeAt(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            var way = new Vector2(sin, cos) / size;
            var toSide = way.X == 0 ? float.PositiveInfinity : ((way.X > 0 ? 1 : 0) - center.X) / way.X;
            var toEnd = way.Y == 0 ? float.PositiveInfinity : ((way.Y > 0 ? 1 : 0) - center.Y) / way.Y;
            return center + way * MathF.Min(toSide, toEnd);
        }

        void Add(in Matrix3x2 place, Vector2 from, Vector2 to)
        {
            var quad = NextQuad();
            (quad[0], quad[1], quad[2]) = (Corner(place, center), Corner(place, from), Corner(place, to));
            quad[3] = quad[2];
        }

        Vertex Corner(in Matrix3x2 place, Vector2 point)
        {
            var texel = corner + size * point + shift;
            return sample with
            {
                Place = Vector2.Transform(shape.Min + (shape.Max - shape.Min) * point, place),
                Across = ToShort(texel.X * perTexel.X),
                Down = ToShort(ushort.MaxValue - texel.Y * perTexel.Y),
            };
        }
    }

    /// <summary>How much of a sprite is seen, in degrees, and the middle of the turn as a share of its texture.</summary>
    readonly record struct Pie(float CenterX, float CenterY, float Angle)
    {
        public const float Whole = 360;

        public static readonly Pie None = new(0.5f, 0.5f, Whole);
    }
}
