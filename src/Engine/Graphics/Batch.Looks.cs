using System.Numerics;

namespace Brambletown.Engine;

// What the shaders want to know about each renderer. It travels with the corners: ten cups at ten levels are one draw call.
sealed partial class Batch
{
    /// <summary>Water without a colour of its own leaves things nearly as they are.</summary>
    static readonly Vector4 clearWater = new(0.82f, 0.93f, 1, 0.35f);

    float outline, fillTop;

    void ReadValues(Look look, ValueBlock? own, ValueBlock shared)
    {
        if (look is Look.Fill or Look.WaterFill)
        {
            fillTop = Number("_StartY", 0) + Math.Clamp(Number("_Fill", 1), 0, 1) * Number("_TotalY", 1);
            sample.FillTop = ToShort((1 - fillTop) * ushort.MaxValue);
        }
        if (look is Look.Water or Look.WaterFill)
        {
            sample.Level = Number("_WaterHeight", 0);
            sample.Tint = ToBytes(Value("_WaterColor", clearWater));
        }
        if (look == Look.Outline)
        {
            outline = Number("_SpriteOutlineWidth", 0.06f);
            tone *= Value("_SpriteOutlineColor", Vector4.One);
        }

        float Number(string name, float otherwise) => Value(name, new(otherwise)).X;

        Vector4 Value(string name, Vector4 otherwise) =>
            own != null && own.TryGet(name, out var value) || shared.TryGet(name, out value) ? value : otherwise;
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
}
