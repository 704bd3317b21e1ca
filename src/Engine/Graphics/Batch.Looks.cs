using System.Numerics;

namespace Brambletown.Engine;

// What the shaders want to know about each renderer. It travels with the corners: ten cups at ten levels are one draw call.
sealed partial class Batch
{
    /// <summary>Water without a colour of its own leaves things nearly as they are.</summary>
    static readonly Vector4 clearWater = new(0.82f, 0.93f, 1, 0.35f);

    /// <summary>How far a blur reaches is a share of a large page, so that it is the same wherever a picture has been packed.</summary>
    const float BlurPage = 2048;

    float outline, fillTop;
    (int Count, float Gone) shutter;

    void ReadValues(Look look, Values values)
    {
        if (look is Look.Fill or Look.WaterFill)
        {
            fillTop = values.Number("_StartY", 0) + Math.Clamp(values.Number("_Fill", 1), 0, 1) * values.Number("_TotalY", 1);
            sample.FillTop = ToShort((1 - fillTop) * ushort.MaxValue);
        }
        if (look is Look.Water or Look.WaterFill)
        {
            sample.Level = values.Number("_WaterHeight", 0);
            sample.Tint = ToBytes(values.Vector("_WaterColor", clearWater));
        }
        if (look == Look.Blurred) sample.Level = values.Number("_Offset", 0) * BlurPage;
        if (look == Look.Outline)
        {
            outline = values.Number("_SpriteOutlineWidth", 0.06f);
            tone *= values.Vector("_SpriteOutlineColor", Vector4.One);
        }
    }

    /// <summary>What a shutter has left of a picture. The strips are counted across the sprite, wherever it lies on its page.</summary>
    void Strips(in Matrix3x2 place, Rect shape, TextureRect texels, Color color)
    {
        if (shutter.Gone >= 1) return;
        var (width, step) = (shape.Max.X - shape.Min.X, 1f / shutter.Count);
        for (var i = 0; i < shutter.Count; i++)
        {
            var (from, to) = ((i + shutter.Gone) * step, (i + 1) * step);
            var strip = new Rect(shape.Min with { X = shape.Min.X + width * from }, shape.Max with { X = shape.Min.X + width * to });
            Quad(place, strip, texels with { X = texels.X + texels.Width * from, Width = texels.Width * (to - from) }, color);
        }
    }

    /// <summary>An outline is the same shape in one colour, several times around its place; the thing itself lies over it.</summary>
    void Surround(ReadOnlySpan<Vertex> shape)
    {
        Span<Vertex> copy = stackalloc Vertex[4];
        shape.CopyTo(copy);
        const int times = 12;
        for (var i = 0; i < times; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / times);
            var quad = NextQuad();
            for (var corner = 0; corner < 4; corner++)
                quad[corner] = copy[corner] with { Place = copy[corner].Place + new Vector2(cos, sin) * outline };
        }
    }

    /// <summary>A renderer's own values beat those of its material.</summary>
    readonly record struct Values(ValueBlock? Own, ValueBlock Shared)
    {
        public float Number(string name, float otherwise) => Vector(name, new(otherwise)).X;

        public Vector4 Vector(string name, Vector4 otherwise) =>
            Own != null && Own.TryGet(name, out var value) || Shared.TryGet(name, out value) ? value : otherwise;

        public Texture? Texture(string name) => Own?.GetTexture(name) ?? Shared.GetTexture(name);
    }
}
