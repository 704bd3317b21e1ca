/*
 * Checks the smaller levels that Mipmaps.Append writes behind a texture's first one, by working
 * out each of their bytes again from the level before. The whole buffer starts as noise, so a
 * level left unwritten is noticed.
 */
using System.Runtime.InteropServices;

namespace Brambletown.Engine.Tests;

public class MipmapsTests
{
    [Fact]
    public void Each_level_is_the_mean_of_four_texels_of_the_one_before_channel_by_channel()
    {
        var (width, height) = (24, 8);
        var bytes = new byte[Mipmaps.TexelsOf(width, height) * 4];
        new Random(1).NextBytes(bytes);
        Mipmaps.Append(MemoryMarshal.Cast<byte, uint>(bytes.AsSpan()), width, height);
        for (var (level, start) = (1, 0); level <= Mipmaps.SmallestLevel; level++)
        {
            var next = start + width * height * 4;
            // The next level has a quarter of the texels at four bytes each, hence width * height
            // bytes; i / 4 is the texel and i % 4 its channel.
            for (var i = 0; i < width * height; i++)
            {
                var (y, x) = Math.DivRem(i / 4, width / 2);
                var at = start + (2 * y * width + 2 * x) * 4 + i % 4;
                // Adding 2 rounds to the nearest: 1, 1, 1 and 3 give 8 / 4 = 2.
                Assert.Equal((bytes[at] + bytes[at + 4] + bytes[at + width * 4] + bytes[at + width * 4 + 4] + 2) / 4, bytes[next + i]);
            }
            (start, width, height) = (next, width / 2, height / 2);
        }
    }
}
