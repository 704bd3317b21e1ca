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
