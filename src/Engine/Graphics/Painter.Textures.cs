using System.Buffers;
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Brambletown.Engine;

// Pictures on the graphics card. They go when nothing holds their texture any more: the collector finds that out on a
// thread of its own, where GL can't be called, so it only notes them.
sealed unsafe partial class Painter
{
    /// <summary>Smaller versions than this would mix neighbours on a page.</summary>
    public const int SmallestLevel = 3;

    /// <summary>Of a page that is being unpacked: as much as stays in a processor's cache.</summary>
    const int StripTexels = 1 << 16;

    /// <summary>That wait for the driver at a time.</summary>
    const int MostStrips = 8;

    readonly ConcurrentQueue<uint> unused = new();
    readonly uint[] bound = new uint[Batch.MostTextures];
    readonly uint repeating;
    bool isRepeating;

    public int TextureCount { get; private set; }

    void Prepare(Texture texture)
    {
        if (texture.IsPacked) Load([texture]);
        else if (texture.Handle?.Owner != this) Create(texture);
        else if (texture.Outdated.To > 0) Refresh(texture);
    }

    /// <summary>
    /// Unpacks pages side by side on other cores, a few rows at a time, and hands the rows to the driver as they come. They
    /// go through the same memory again and again: a system takes longer to give new memory than unpacking takes.
    /// </summary>
    public void Load(IReadOnlyCollection<Texture> packed)
    {
        foreach (var page in packed)
        {
            Begin(page);
            for (var level = 0; level <= LevelsOf(page); level++) SetLevel(page, level, null);
        }
        using var strips = new BlockingCollection<Strip>(MostStrips);
        var unpacking = Task.Run(() =>
        {
            try { Parallel.ForEach(packed, page => Unpack(page, strips)); }
            finally { strips.CompleteAdding(); }
        });
        foreach (var strip in strips.GetConsumingEnumerable())
        {
            SetRows(strip);
            ArrayPool<uint>.Shared.Return(strip.Texels);
        }
        unpacking.GetAwaiter().GetResult();
        foreach (var page in packed) Finish(page, hasLevels: LevelsOf(page) > 0);
    }

    /// <summary>Any thread may do it.</summary>
    static void Unpack(Texture page, BlockingCollection<Strip> to)
    {
        using var from = page.OpenPacked();
        var hasLevels = LevelsOf(page) > 0;
        var most = Math.Max(StripTexels / page.Width >> SmallestLevel << SmallestLevel, 1 << SmallestLevel);
        var opacity = hasLevels ? GC.AllocateUninitializedArray<byte>(page.Width / 2 * (page.Height / 2)) : null;
        for (var row = 0; row < page.Height; row += most)
        {
            var rows = Math.Min(most, page.Height - row);
            var texels = ArrayPool<uint>.Shared.Rent(Mipmaps.TexelsOf(page.Width, rows));
            from.ReadExactly(MemoryMarshal.AsBytes(texels.AsSpan(0, page.Width * rows)));
            if (hasLevels)
            {
                Mipmaps.Append(texels, page.Width, rows);
                Mipmaps.ReadAlpha(texels.AsSpan(page.Width * rows), opacity.AsSpan(page.Width / 2 * (row / 2), page.Width / 2 * (rows / 2)));
            }
            to.Add(new(page, row, rows, texels));
        }
        page.Opacity = opacity;
    }

    /// <summary>How many smaller versions of it are made here, and not by the driver.</summary>
    static int LevelsOf(Texture page) => Mipmaps.Suit(page) ? SmallestLevel : 0;

    void SetRows(Strip strip)
    {
        Select(strip.Page.Handle!.Id);
        fixed (uint* texels = strip.Texels)
        {
            var from = texels;
            for (var level = 0; level <= LevelsOf(strip.Page); level++)
            {
                var (width, height) = (strip.Page.Width >> level, strip.Rows >> level);
                gl.TexSubImage2D(TextureTarget.Texture2D, level, 0, strip.Row >> level, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, from);
                from += width * height;
            }
        }
    }

    void Create(Texture texture)
    {
        Begin(texture);
        fixed (byte* from = texture.Pixels) SetLevel(texture, 0, from);
        Finish(texture, hasLevels: false);
    }

    void Begin(Texture texture)
    {
        texture.Handle = new(this, gl.GenTexture());
        TextureCount++;
        Select(texture.Handle!.Id);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? GLEnum.LinearMipmapNearest : GLEnum.Linear);
        Set(TextureParameterName.TextureMaxLevel, texture.HasMipmaps ? (GLEnum)SmallestLevel : 0);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    /// <param name="from">None leaves it empty.</param>
    void SetLevel(Texture texture, int level, byte* from) =>
        gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)texture.Width >> level, (uint)texture.Height >> level, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, from);

    void Refresh(Texture texture)
    {
        Select(texture.Handle!.Id);
        var (row, end) = texture.Outdated;
        fixed (byte* from = texture.Pixels)
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, row, (uint)texture.Width, (uint)(end - row),
                PixelFormat.Rgba, PixelType.UnsignedByte, from + row * texture.Width * 4);
        Finish(texture, hasLevels: false);
    }

    void Finish(Texture texture, bool hasLevels)
    {
        Select(texture.Handle!.Id);
        if (texture.HasMipmaps && !hasLevels) gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.Outdated = default;
        texture.LetGoOfPixels();
    }

    /// <summary>Brings a picture back from the graphics card. It takes its time: not for every frame.</summary>
    public byte[] Read(Texture texture)
    {
        var pixels = new byte[texture.Width * texture.Height * 4];
        var target = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
        Attach(texture.Handle!.Id);
        fixed (byte* to = pixels)
            gl.ReadPixels(0, 0, (uint)texture.Width, (uint)texture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.DeleteFramebuffer(target);
        return pixels;
    }

    /// <summary>The texture that the next calls are about.</summary>
    void Select(uint id)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, bound[0] = id);
    }

    void Bind(int slot, uint id)
    {
        if (bound[slot] == id) return;
        bound[slot] = id;
        gl.ActiveTexture(TextureUnit.Texture0 + slot);
        gl.BindTexture(TextureTarget.Texture2D, id);
    }

    /// <summary>A new sampler repeats its texture.</summary>
    uint NewRepeatingSampler()
    {
        var sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)GLEnum.LinearMipmapNearest);
        return sampler;
    }

    /// <summary>Whether the textures in the first two slots go on beyond their edges, as patterns do.</summary>
    void SetRepeating(bool val)
    {
        if (isRepeating == val) return;
        isRepeating = val;
        gl.BindSampler(0, val ? repeating : 0);
        gl.BindSampler(1, val ? repeating : 0);
    }

    public void FreeTextures()
    {
        while (unused.TryDequeue(out var id))
        {
            TextureCount--;
            gl.DeleteTexture(id);
            for (var slot = 0; slot < bound.Length; slot++)
                if (bound[slot] == id) Fill(slot);
        }
    }

    /// <summary>An empty slot would also ask for another program.</summary>
    void Fill(int slot)
    {
        Prepare(Texture.White);
        Bind(slot, Texture.White.Handle!.Id);
    }

    /// <summary>Some rows of a page, and behind them what they are on each smaller level.</summary>
    readonly record struct Strip(Texture Page, int Row, int Rows, uint[] Texels);

    /// <summary>Lives and dies with its texture.</summary>
    public sealed class Handle(Painter owner, uint id)
    {
        public Painter Owner => owner;
        public uint Id => id;

        ~Handle() => owner.unused.Enqueue(id);
    }
}
