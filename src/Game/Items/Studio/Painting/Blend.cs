namespace Brambletown.Game;

/// <summary>Wet paint: each touch brings a pixel so much nearer to its colour.</summary>
public readonly struct Blend : IPaint
{
    readonly byte r, g, b, a;
    readonly float amount;

    public Blend(Color color, float amount) => ((r, g, b, a), this.amount) = (color.ToBytes(), amount);

    public void Touch(Span<byte> pixel, int dx, int dy)
    {
        pixel[3] = ByteLerp(pixel[3], a);
        pixel[2] = ByteLerp(pixel[2], b);
        pixel[1] = ByteLerp(pixel[1], g);
        pixel[0] = ByteLerp(pixel[0], r);
    }

    byte ByteLerp(byte from, byte to) => (byte)(from + (to - from) * amount);
}

/// <summary>Specks all over a disc, close in the middle and none at the rim.</summary>
public readonly struct SprayPaint(Blend ink, int radius, SprayPaint.Specks specks) : IPaint
{
    /// <summary>So many pixels around the middle, by chance, count as farther out.</summary>
    const int Blur = 20;

    public void Touch(Span<byte> pixel, int dx, int dy)
    {
        if (specks.Hit(MathF.Sqrt(dx * dx + dy * dy), radius)) ink.Touch(pixel, dx, dy);
    }

    /// <summary>Chance for a quarter of a million pixels a step: asking <see cref="Chance"/> for each would take too long.</summary>
    public sealed class Specks
    {
        uint state;

        public bool Hit(float distance, int radius)
        {
            if (state == 0) state = (uint)Chance.Range(1, int.MaxValue);
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return distance + (state & 0xFFFF) * ((float)Blur / 0x10000) < (int)((state >> 16) * (uint)radius >> 16);
        }
    }
}
