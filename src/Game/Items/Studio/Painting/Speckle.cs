namespace Brambletown.Game;

/// <summary>Specks all over a disc, close in the middle and none at the rim.</summary>
public readonly struct Speckle(Blend ink, int radius, Speckle.Specks specks) : IPaint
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
