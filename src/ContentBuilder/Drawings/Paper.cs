using System.Buffers;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary>
/// What a picture is drawn on before it is trimmed. The same memory is taken again and again: it would take long to get new memory
/// for twenty thousand pictures.
/// </summary>
sealed class Paper : IDisposable
{
    /// <summary>In bytes. What is larger, such as a backdrop, has memory to itself, and is kept in it.</summary>
    const int MostShared = 1 << 24;

    readonly byte[] pixels;
    readonly bool isShared;

    Paper(int width, int height)
    {
        (Width, Height) = (width, height);
        var size = width * height * 4;
        isShared = size <= MostShared;
        pixels = isShared ? ArrayPool<byte>.Shared.Rent(size) : GC.AllocateUninitializedArray<byte>(size);
    }

    public void Dispose()
    {
        if (isShared) ArrayPool<byte>.Shared.Return(pixels);
    }

    public int Width { get; }
    public int Height { get; }

    public static Paper Draw(SKPicture picture, SKRectI bounds, float scale)
    {
        var paper = new Paper(bounds.Width, bounds.Height);
        if (bounds.IsEmpty) return paper;
        var info = new SKImageInfo(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pin = GCHandle.Alloc(paper.pixels, GCHandleType.Pinned);
        using (var surface = SKSurface.Create(info, pin.AddrOfPinnedObject(), info.RowBytes))
        {
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-bounds.Left, -bounds.Top);
            surface.Canvas.Scale(scale);
            surface.Canvas.DrawPicture(picture);
        }
        pin.Free();
        return paper;
    }

    /// <summary>The smallest rectangle with all that isn't empty.</summary>
    public SKRectI AreaOfInk()
    {
        int left = Width, top = Height, right = 0, bottom = 0;
        for (var y = 0; y < Height; y++)
        {
            // Colours are multiplied with alpha, so what can't be seen is nothing but zeros.
            var row = MemoryMarshal.Cast<byte, uint>(Row(y));
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }

    /// <summary>What there is to see, without its empty edges. The paper is used up by this.</summary>
    public Ink Ink()
    {
        var area = AreaOfInk();
        var size = area.Width * area.Height * 4;
        // One with memory to itself stays there, and only its rows move together.
        var to = isShared ? GC.AllocateUninitializedArray<byte>(size) : pixels;
        for (var y = 0; y < area.Height; y++) Row(area.Top + y).Slice(area.Left * 4, area.Width * 4).CopyTo(to.AsSpan(y * area.Width * 4));
        return new(area, to.AsMemory(0, size));
    }

    /// <summary>A copy with its empty edges.</summary>
    public byte[] All() => pixels.AsSpan(0, Width * Height * 4).ToArray();

    ReadOnlySpan<byte> Row(int y) => pixels.AsSpan(y * Width * 4, Width * 4);
}

/// <summary>The part of a paper that isn't empty.</summary>
readonly record struct Ink(SKRectI Area, ReadOnlyMemory<byte> Pixels)
{
    /// <summary>The same with empty edges, as others reach further.</summary>
    public ReadOnlyMemory<byte> Within(SKRectI around)
    {
        if (around == Area) return Pixels;
        var wide = new byte[around.Width * around.Height * 4];
        for (var y = 0; y < Area.Height; y++)
            Pixels.Span.Slice(y * Area.Width * 4, Area.Width * 4).CopyTo(wide.AsSpan(((Area.Top - around.Top + y) * around.Width + Area.Left - around.Left) * 4));
        return wide;
    }
}
