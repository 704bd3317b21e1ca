using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// The smaller versions of a page, made while it is unpacked. A driver without a graphics card would take longer for them.
/// </summary>
static class Mipmaps
{
    /// <summary>Smaller versions than this would mix neighbours on a page.</summary>
    public const int SmallestLevel = 3;

    /// <summary>
    /// The side of a texture that holds so many texels. Each smaller version is half of the one before. And it's never a power of
    /// two: a driver without a graphics card makes another program for each mixture of textures that are one and textures that
    /// aren't, and the game stands still for a tenth of a second meanwhile.
    /// </summary>
    public static int SideFor(int texels)
    {
        const int step = 1 << SmallestLevel;
        var whole = (texels + step - 1) / step * step;
        while (int.IsPow2(whole)) whole += step;
        return whole;
    }

    /// <summary>Whether every level is exactly half of the one before.</summary>
    public static bool Suit(Texture page) => page.HasMipmaps && (page.Width | page.Height) % (1 << SmallestLevel) == 0;

    /// <summary>Of a picture and its smaller versions together, which take less than a third more.</summary>
    public static int TexelsOf(int width, int height) => width * height + width * height / 3;

    /// <summary>Writes each level behind the one before. The picture itself lies at the beginning.</summary>
    public static void Append(Span<uint> texels, int width, int height)
    {
        for (var level = 1; level <= SmallestLevel; level++, width /= 2, height /= 2)
        {
            Halve(texels[..(width * height)], texels[(width * height)..], width);
            texels = texels[(width * height)..];
        }
    }

    public static void SwapRedAndBlue(Span<uint> texels)
    {
        const uint others = 0xFF00FF00;
        var wide = MemoryMarshal.Cast<uint, Vector<uint>>(texels);
        foreach (ref var some in wide) some = some & new Vector<uint>(others) | (some << 16 | some >> 16) & new Vector<uint>(~others);
        foreach (ref var texel in texels[(wide.Length * Vector<uint>.Count)..]) texel = texel & others | uint.RotateLeft(texel, 16) & ~others;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void ReadAlpha(ReadOnlySpan<uint> texels, Span<byte> to)
    {
        for (var i = 0; i < to.Length; i++) to[i] = (byte)(texels[i] >> 24);
    }

    /// <summary>The mean of four texels, two channels at a time. Colours are multiplied with alpha, so it needs no weights.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> from, Span<uint> to, int width)
    {
        const uint mask = 0x00FF00FF, rounding = 0x00020002;
        var written = 0;
        for (var row = 0; row < from.Length; row += 2 * width)
        {
            for (var at = row; at < row + width; at += 2)
            {
                var (a, b, c, d) = (from[at], from[at + 1], from[at + width], from[at + width + 1]);
                var even = (a & mask) + (b & mask) + (c & mask) + (d & mask) + rounding;
                var odd = (a >> 8 & mask) + (b >> 8 & mask) + (c >> 8 & mask) + (d >> 8 & mask) + rounding;
                to[written++] = even >> 2 & mask | (odd >> 2 & mask) << 8;
            }
        }
    }
}
