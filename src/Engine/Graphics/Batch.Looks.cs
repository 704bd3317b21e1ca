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
            outline = OutlineWidth(values);
            tone *= OutlineColor(values);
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

    /// <summary>If the outline of a sprite is wanted, and that has one ready, draws it. False for all else.</summary>
    public bool Outline(Renderer renderer, Material? material, in Matrix3x2 place, Rect shape, Sprite sprite, Color color, SpriteDrawMode mode = SpriteDrawMode.Simple)
    {
        if (material is not { Shader.Look: Look.Outline }) return false;
        var values = new Values(renderer.Values, material.Values);
        var (width, height) = (new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        if (MathF.Abs(width - height) > 0.02f * height || sprite.OutlineOf(OutlineWidth(values) / height * sprite.TexelsPerUnit) is not { } ready) return false;
        Begin(renderer, ready.Picture.Texture, Material.Default);
        tone *= OutlineColor(values);
        var size = shape.Max - shape.Min;
        var texel = new Vector2(MathF.Sign(size.X), MathF.Sign(size.Y)) / sprite.TexelsPerUnit;
        var all = new Rect(shape.Min - texel * ready.BeforeSprite, shape.Max + texel * ready.BehindSprite);
        if (mode == SpriteDrawMode.Simple) Quad(place, all, ready.Picture.Rect, color);
        else Patches(place, all, ready.Picture, mode == SpriteDrawMode.Tiled, color);
        return true;
    }

    static float OutlineWidth(Values values) => values.Number("_SpriteOutlineWidth", 0.06f);

    static Vector4 OutlineColor(Values values) => values.Vector("_SpriteOutlineColor", Vector4.One);

    /// <summary>An outline is the same shape in one colour, several times around its place; the thing itself lies over it.</summary>
    void Surround(ReadOnlySpan<Vertex> shape)
    {
        Span<Vertex> copy = stackalloc Vertex[4];
        shape.CopyTo(copy);
        for (var i = 0; i < SpriteOutline.Times; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / SpriteOutline.Times);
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
