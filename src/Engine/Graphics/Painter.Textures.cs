using System.Buffers;
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Brambletown.Engine;

// Pictures on the graphics card. They go when nothing holds their texture any more: the collector finds that out on a
// thread of its own, where GL can't be called, so it only notes them.
sealed unsafe partial class Painter
{
    /// <summary>Of a page that is being unpacked: as much as stays in a processor's cache.</summary>
    const int StripTexels = 1 << 16;

    /// <summary>That wait for the driver at a time.</summary>
    const int MostStrips = 8;

    readonly ConcurrentQueue<uint> unused = new();
    readonly uint[] bound = new uint[Batch.MostTextures];

    /// <summary>Samplers: one leaves out the smaller versions of a texture, the other goes on beyond its edges, as patterns do.</summary>
    readonly uint whole, repeating;

    uint sampler;

    public int TextureCount { get; private set; }

    /// <summary>Pages are unpacked side by side.</summary>
    void Prepare(ReadOnlySpan<Texture> textures)
    {
        HashSet<Texture>? packed = null;
        foreach (var texture in textures)
        {
            if (texture.IsPacked) (packed ??= []).Add(texture);
            else Prepare(texture);
        }
        if (packed != null) Load(packed);
    }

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
            for (var level = 0; level <= LevelsOf(page); level++) AddLevel(level, page.Width >> level, page.Height >> level);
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
    void Unpack(Texture page, BlockingCollection<Strip> to)
    {
        using var from = page.OpenPacked();
        var hasLevels = LevelsOf(page) > 0;
        var most = Math.Max(StripTexels / page.Width >> Mipmaps.SmallestLevel << Mipmaps.SmallestLevel, 1 << Mipmaps.SmallestLevel);
        var opacity = hasLevels ? GC.AllocateUninitializedArray<byte>(page.Width / 2 * (page.Height / 2)) : null;
        for (var row = 0; row < page.Height; row += most)
        {
            var rows = Math.Min(most, page.Height - row);
            var texels = ArrayPool<uint>.Shared.Rent(Mipmaps.TexelsOf(page.Width, rows));
            from.ReadExactly(MemoryMarshal.AsBytes(texels.AsSpan(0, page.Width * rows)));
            if (!isGles) Mipmaps.SwapRedAndBlue(texels.AsSpan(0, page.Width * rows));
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
    static int LevelsOf(Texture page) => Mipmaps.Suit(page) ? Mipmaps.SmallestLevel : 0;

    void SetRows(Strip strip)
    {
        Select(strip.Page.Handle!.Id);
        fixed (uint* texels = strip.Texels)
        {
            var from = texels;
            for (var level = 0; level <= LevelsOf(strip.Page); level++)
            {
                var (width, height) = (strip.Page.Width >> level, strip.Rows >> level);
                gl.TexSubImage2D(TextureTarget.Texture2D, level, 0, strip.Row >> level, (uint)width, (uint)height, Format, PixelType.UnsignedByte, from);
                from += width * height;
            }
        }
    }

    void Create(Texture texture)
    {
        Begin(texture);
        AddLevel(0, texture.Width, texture.Height);
        texture.Upload();
        Refresh(texture);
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
        Set(TextureParameterName.TextureMaxLevel, texture.HasMipmaps ? (GLEnum)Mipmaps.SmallestLevel : 0);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    /// <summary>The order of the colours in what is painted from and on. Mesa's fast way of copying wants that of the window.</summary>
    PixelFormat Format => isGles ? PixelFormat.Rgba : PixelFormat.Bgra;

    /// <summary>An empty one, of the texture that was selected.</summary>
    void AddLevel(int level, int width, int height) =>
        gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba, (uint)width, (uint)height, 0, Format, PixelType.UnsignedByte, null);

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

    uint NewSampler(GLEnum filter, GLEnum wrap)
    {
        var sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)filter);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)wrap);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)wrap);
        return sampler;
    }

    /// <param name="val">For the textures in the first two slots: a sampler, or 0 for what each of them says itself.</param>
    void Read(uint val)
    {
        if (sampler == val) return;
        sampler = val;
        gl.BindSampler(0, val);
        gl.BindSampler(1, val);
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

    /// <summary>
    /// Frees also what a driver without a graphics card would keep. It paints up to so many pictures at a time, and holds the
    /// textures of each until it begins another in its place. So it is given that many, faster than it can paint them. The
    /// game waits for that some 10 ms, and longer in a large window.
    /// </summary>
    public void MakeRoom()
    {
        const int mostPictures = 64;
        FreeTextures();
        if (!isSoftware) return;
        gl.Disable(EnableCap.ScissorTest);
        PaintOn(layer);
        // Only with a draw call does it see what is in the slots now.
        Fill(0);
        gl.UseProgram(copy.Id);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        for (var i = 0; i < mostPictures; i++)
        {
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.Flush();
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
