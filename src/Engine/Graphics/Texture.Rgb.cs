namespace Brambletown.Engine;

public sealed partial class Texture
{
    /// <summary>Its pixels as photos are kept: red, green and blue, the bottom row first. Where nothing is painted, the paper is white.</summary>
    public byte[] ToRgb()
    {
        var rgb = new byte[Width * Height * 3];
        for (var y = 0; y < Height; y++)
        {
            var from = Pixels.AsSpan((Height - 1 - y) * Width * 4, Width * 4);
            var to = rgb.AsSpan(y * Width * 3, Width * 3);
            for (var x = 0; x < Width; x++)
            {
                var paper = byte.MaxValue - from[x * 4 + 3];
                for (var channel = 0; channel < 3; channel++) to[x * 3 + channel] = (byte)Math.Min(from[x * 4 + channel] + paper, byte.MaxValue);
            }
        }
        return rgb;
    }
}
