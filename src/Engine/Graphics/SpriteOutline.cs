using System.Buffers;

namespace Brambletown.Engine;

/// <summary>
/// The outline of a sprite as a texture of its own, worked out once: white, and half as fine as the sprite. Drawing the shape a
/// dozen times around its place in every frame costs more than all the rest of a furnished room.
/// </summary>
sealed class SpriteOutline
{
    /// <summary>An outline is the same shape so many times around its place.</summary>
    public const int Times = 12;

    /// <summary>The sprite lies that far inside, in texels of the outline.</summary>
    readonly int margin;

    readonly float reach;

    /// <param name="sprite">It is drawn from a page that knows its <see cref="Texture.Opacity"/>.</param>
    /// <param name="reach">How wide the outline is, in texels of the sprite.</param>
    public SpriteOutline(Sprite sprite, float reach)
    {
        var (page, shift) = sprite.Source;
        var rect = sprite.Rect with { X = sprite.Rect.X + shift.X, Y = sprite.Rect.Y + shift.Y };
        (this.reach, margin) = (reach, (int)MathF.Ceiling(reach / 2) + 1);
        var fromTop = page.Height - rect.Y - rect.Height;
        var (left, top) = ((int)rect.X / 2, (int)fromTop / 2);
        var (width, height) = ((int)MathF.Ceiling((rect.X + rect.Width) / 2) - left, (int)MathF.Ceiling((fromTop + rect.Height) / 2) - top);
        var (opacity, stride) = (page.Opacity!, page.Width / 2);
        var (wide, high) = (Mipmaps.SideFor(width + 2 * margin), Mipmaps.SideFor(height + 2 * margin));
        var texture = new Texture(wide, high, Paint, mipmaps: true) { Name = "outline" };
        BeforeSprite = new(rect.X - 2 * (left - margin), rect.Y + 2 * (top - margin + high) - page.Height);
        BehindSprite = 2 * new Vector2(wide, high) - new Vector2(rect.Width, rect.Height) - BeforeSprite;
        var border = sprite.Border;
        Picture = new("outline", texture, new(0, 0, wide, high), default, sprite.TexelsPerUnit / 2)
        {
            Border = new((BeforeSprite.X + border.Left) / 2, (BeforeSprite.Y + border.Bottom) / 2, (BehindSprite.X + border.Right) / 2, (BehindSprite.Y + border.Top) / 2),
        };

        void Paint(Span<byte> to)
        {
            // With room for the outline and for what lies around that.
            var (room, rows) = (wide + 2 * margin, high + 2 * margin);
            var shape = ArrayPool<byte>.Shared.Rent(room * rows);
            shape.AsSpan(0, room * rows).Clear();
            for (var y = 0; y < height; y++)
                opacity.AsSpan((top + y) * stride + left, width).CopyTo(shape.AsSpan((y + 2 * margin) * room + 2 * margin));
            Surround(shape, room, wide, to);
            ArrayPool<byte>.Shared.Return(shape);
        }
    }

    public Sprite Picture { get; }

    /// <summary>So far it reaches beyond the lower left corner of the sprite and beyond the upper right one, in texels of that.</summary>
    public Vector2 BeforeSprite { get; }

    /// <inheritdoc cref="BeforeSprite"/>
    public Vector2 BehindSprite { get; }

    /// <summary>As good as that wide.</summary>
    public bool Reaches(float texels) => MathF.Abs(texels - reach) <= 0.05f * reach;

    /// <summary>As if the shape were painted around its place, one time over the other.</summary>
    void Surround(ReadOnlySpan<byte> shape, int stride, int width, Span<byte> to)
    {
        const int whole = 256;
        Span<(int From, int Here, int Right, int Below, int Across)> looks = stackalloc (int, int, int, int, int)[Times];
        for (var i = 0; i < Times; i++)
        {
            // Not one neighbour after the other: so what lies within the shape is soon found to.
            var (sin, cos) = MathF.SinCos(i * 5 * MathF.Tau / Times);
            var (x, y) = (margin + cos * reach / 2, margin + sin * reach / 2);
            var (right, below) = ((int)(x % 1 * whole), (int)(y % 1 * whole));
            var across = right * below / whole;
            looks[i] = ((int)y * stride + (int)x, whole - right - below + across, right - across, below - across, across);
        }
        for (var y = 0; !to.IsEmpty; y++)
        {
            for (var x = 0; x < width; x++, to = to[4..])
            {
                var clear = 255;
                foreach (var (from, here, right, below, across) in looks)
                {
                    var at = y * stride + x + from;
                    var seen = (shape[at] * here + shape[at + 1] * right + shape[at + stride] * below + shape[at + stride + 1] * across) / whole;
                    clear = clear * (255 - seen) / 255;
                    if (clear == 0) break;
                }
                to[..4].Fill((byte)(255 - clear));
            }
        }
    }
}
