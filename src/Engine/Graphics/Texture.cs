using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A picture that sprites are cut from. It can be made and painted while the game runs: write texels, then
/// <see cref="Upload()"/> them in one go. On the graphics card it lives as long as somebody holds this object.
/// </summary>
public sealed partial class Texture : Asset
{
    /// <summary>For what has a colour and no picture.</summary>
    internal static readonly Texture White = NewPlain(byte.MaxValue);

    internal static readonly Texture Clear = NewPlain(0);

    readonly Func<Stream>? open;
    readonly Action<Span<byte>>? unpack;
    byte[]? pixels;
    bool isPainted;

    /// <summary>An empty picture to paint on, see-through everywhere.</summary>
    public Texture(int width, int height, bool mipmaps = true)
        : this(width, height, new byte[width * height * 4], mipmaps) => isPainted = true;

    /// <param name="pixels">Red, green, blue, alpha, the colours already multiplied with alpha; the top row first.</param>
    /// <param name="mipmaps">Smaller versions of the picture, for drawing it clean when it is scaled down.</param>
    public Texture(int width, int height, byte[] pixels, bool mipmaps = true)
    {
        if (pixels.Length != width * height * 4) throw new ArgumentException("Four bytes a pixel are wanted.", nameof(pixels));
        (Width, Height, this.pixels, HasMipmaps) = (width, height, pixels, mipmaps);
    }

    /// <summary>A page of a bundle, which is drawn from <see cref="Excerpts"/> while little of it is wanted.</summary>
    internal Texture(int width, int height, Func<Stream> open, bool mipmaps)
        : this(width, height, pixels => ReadAll(open, pixels), mipmaps) => (this.open, Excerpts) = (open, new(this, open));

    /// <summary>It takes no memory until its pixels are needed, which mostly is when it is first drawn.</summary>
    internal Texture(int width, int height, Action<Span<byte>> unpack, bool mipmaps) =>
        (Width, Height, this.unpack, HasMipmaps) = (width, height, unpack, mipmaps);

    public int Width { get; }
    public int Height { get; }

    internal bool HasMipmaps { get; }

    /// <summary>Red, green, blue, alpha, multiplied with alpha; the top row first.</summary>
    internal byte[] Pixels => pixels ??= unpack == null ? Handle!.Owner.Read(this) : Unpacked();

    /// <summary>The pixels of a packed picture, to be read once.</summary>
    internal Stream OpenPacked() => open?.Invoke() ?? new MemoryStream(Unpacked());

    /// <summary>Its pixels are neither here nor on the graphics card yet.</summary>
    internal bool IsPacked => pixels == null && Handle == null;

    internal Painter.Handle? Handle { get; set; }

    /// <summary>
    /// Puts a page onto the graphics card before it is first drawn, for a moment that has time for it. Without a window, or if
    /// it is there already, nothing happens.
    /// </summary>
    public void Unpack()
    {
        if (IsPacked && Host.Current.Drawing is { Painter: { } painter }) painter.Load([this]);
    }

    /// <summary>The alpha of a page at half its size, the top row first. Known once it is on the graphics card.</summary>
    internal byte[]? Opacity { get; set; }

    /// <summary>None once the page itself is drawn.</summary>
    internal Excerpts? Excerpts { get; private set; }

    /// <summary>Where a part of it is drawn from.</summary>
    internal TextureSource SourceOf(TextureRect rect)
    {
        if (Excerpts != null && IsPacked && Excerpts.Find(rect) is { } excerpt) return excerpt;
        Excerpts = null;
        return new(this);
    }

    /// <summary>It is the target of a <see cref="TextureCamera"/>.</summary>
    internal bool IsLive { get; set; }

    /// <summary>That camera sees something new, and paints it in this frame.</summary>
    internal bool IsStale { get; set; }

    /// <summary>A copy of a part of it. A page of a bundle is read only when the copy is drawn, and only as far as needed.</summary>
    internal Texture Cut(TextureRect rect, string name)
    {
        var (left, width, height) = ((int)rect.X, (int)rect.Width, (int)rect.Height);
        var above = Height - (int)rect.Y - height;
        var whole = open == null ? Pixels : null;
        return new(width, height, Copy, HasMipmaps) { Name = name };

        void Copy(Span<byte> to)
        {
            using var from = open?.Invoke() ?? new MemoryStream(whole!);
            var row = new byte[Width * 4];
            for (var y = -above; y < height; y++)
            {
                from.ReadExactly(row);
                if (y >= 0) row.AsSpan(left * 4, width * 4).CopyTo(to[(y * width * 4)..]);
            }
        }
    }

    /// <summary>One texel, counted from the bottom left corner. Outside of the picture nothing happens.</summary>
    public void SetPixel(int x, int y, Color color)
    {
        if (x < 0 || y < 0 || x >= Width || y >= Height) return;
        isPainted = true;
        var (r, g, b, a) = color.ToBytes();
        var texel = Pixels.AsSpan(IndexOf(x, y), 4);
        (texel[0], texel[1], texel[2], texel[3]) = (Multiply(r, a), Multiply(g, a), Multiply(b, a), a);
    }

    /// <summary>
    /// Takes rows of a plain buffer, which holds the whole picture: colours as they are, 3 or 4 bytes a pixel, the bottom row
    /// first. What shows the texture is painted anew if any pixel has really changed. Best for one without mipmaps.
    /// </summary>
    public void SetRows(ReadOnlySpan<byte> plain, int from, int count)
    {
        var size = plain.Length / (Width * Height);
        if (size is not (3 or 4) || plain.Length != Width * Height * size) throw new ArgumentException("Three or four bytes a pixel are wanted.", nameof(plain));
        isPainted = true;
        var all = MemoryMarshal.Cast<byte, uint>(Pixels.AsSpan());
        for (var y = from; y < from + count; y++)
        {
            var row = Height - 1 - y;
            if (SetRow(all.Slice(row * Width, Width), plain.Slice(y * Width * size, Width * size), size)) Upload(row, 1);
        }
    }

    /// <summary>False if it was so already.</summary>
    static bool SetRow(Span<uint> row, ReadOnlySpan<byte> plain, int size)
    {
        var changed = 0u;
        for (var x = 0; x < row.Length; x++, plain = plain[size..])
        {
            var (r, g, b, a) = (plain[0], plain[1], plain[2], size == 4 ? plain[3] : byte.MaxValue);
            if (a != byte.MaxValue) (r, g, b) = (Multiply(r, a), Multiply(g, a), Multiply(b, a));
            var texel = (uint)(r | g << 8 | b << 16 | a << 24);
            changed |= row[x] ^ texel;
            row[x] = texel;
        }
        return changed != 0;
    }

    /// <summary>A part of it as such a buffer. It works without a window, too, and takes its time: not for every frame.</summary>
    /// <param name="rect">Counted from the bottom left; left out, all of it.</param>
    /// <param name="size">Bytes a pixel, 3 or 4.</param>
    public byte[] GetPlain(TextureRect? rect = null, int size = 4)
    {
        var part = rect ?? new(0, 0, Width, Height);
        // A whole page would stay in memory, and be drawn as a whole from then on.
        if (open != null) return Cut(part, Name).GetPlain(null, size);
        var (left, bottom, width, height) = ((int)part.X, (int)part.Y, (int)part.Width, (int)part.Height);
        var (from, plain) = (Pixels, new byte[width * height * size]);
        var to = plain.AsSpan();
        for (var y = bottom; y < bottom + height; y++)
        {
            for (var texel = from.AsSpan(IndexOf(left, y), width * 4); !texel.IsEmpty; texel = texel[4..], to = to[size..])
            {
                var alpha = Math.Max(texel[3], (byte)1);
                for (var channel = 0; channel < 3; channel++) to[channel] = (byte)Math.Min((texel[channel] * 255 + alpha / 2) / alpha, 255);
                if (size == 4) to[3] = texel[3];
            }
        }
        return plain;
    }

    public Color GetPixel(int x, int y)
    {
        if (x < 0 || y < 0 || x >= Width || y >= Height) return Color.Clear;
        var texel = Pixels.AsSpan(IndexOf(x, y), 4);
        float alpha = texel[3];
        return alpha == 0 ? Color.Clear : new(texel[0] / alpha, texel[1] / alpha, texel[2] / alpha, alpha / 255);
    }

    /// <summary>Shows what has been painted since the last time.</summary>
    public void Upload() => Upload(0, Height);

    /// <summary>The same for some rows, counted from the top.</summary>
    internal void Upload(int row, int count) =>
        Outdated = Outdated.To == 0 ? (row, row + count) : (Math.Min(Outdated.From, row), Math.Max(Outdated.To, row + count));

    /// <summary>The rows that the graphics card doesn't have as they are now.</summary>
    internal (int From, int To) Outdated { get; set; }

    /// <summary>A page of drawings is needed only once here; what is painted on will be painted on again.</summary>
    internal void LetGoOfPixels()
    {
        if (!isPainted) pixels = null;
    }

    // The draw call that it was last used in, and its number there.
    internal int Run;
    internal ushort Slot;

    byte[] Unpacked()
    {
        var bytes = GC.AllocateUninitializedArray<byte>(Width * Height * 4);
        unpack!(bytes);
        return bytes;
    }

    static void ReadAll(Func<Stream> open, Span<byte> to)
    {
        using var from = open();
        from.ReadExactly(to);
    }

    int IndexOf(int x, int y) => ((Height - 1 - y) * Width + x) * 4;

    static Texture NewPlain(byte channels)
    {
        var side = Mipmaps.SideFor(1);
        var texture = new Texture(side, side);
        texture.Pixels.AsSpan().Fill(channels);
        return texture;
    }

    static byte Multiply(byte channel, byte alpha) => (byte)((channel * alpha + 127) / 255);
}
