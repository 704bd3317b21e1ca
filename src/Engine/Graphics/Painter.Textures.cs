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

    const int PagesAtOnce = 4;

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
    /// Unpacks pages, a few at a time on other cores, and hands them to the driver. Their memory is free again at once: as
    /// arrays they would pile up until the next full collection.
    /// </summary>
    public void Load(IEnumerable<Texture> packed)
    {
        foreach (var pages in packed.Chunk(PagesAtOnce))
        {
            var memory = Array.ConvertAll(pages, page => Marshal.AllocHGlobal(Mipmaps.TexelsOf(page) * 4));
            try
            {
                Parallel.For(0, pages.Length, i => Unpack(pages[i], (byte*)memory[i]));
                for (var i = 0; i < pages.Length; i++) Create(pages[i], (byte*)memory[i], hasLevels: Mipmaps.Suit(pages[i]));
            }
            finally
            {
                Array.ForEach(memory, Marshal.FreeHGlobal);
            }
        }
    }

    static void Unpack(Texture page, byte* to)
    {
        page.Unpack!(new(to, page.Width * page.Height * 4));
        if (Mipmaps.Suit(page)) Mipmaps.Append(new(to, Mipmaps.TexelsOf(page)), page.Width, page.Height);
    }

    void Create(Texture texture)
    {
        fixed (byte* from = texture.Pixels) Create(texture, from, hasLevels: false);
    }

    /// <summary>With <paramref name="hasLevels"/> the mipmaps follow the picture in memory; otherwise the driver makes them.</summary>
    void Create(Texture texture, byte* from, bool hasLevels)
    {
        texture.Handle = new(this, gl.GenTexture());
        TextureCount++;
        Select(texture.Handle!.Id);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? GLEnum.LinearMipmapNearest : GLEnum.Linear);
        Set(TextureParameterName.TextureMaxLevel, texture.HasMipmaps ? (GLEnum)SmallestLevel : 0);
        for (var level = 0; level <= (hasLevels ? SmallestLevel : 0); level++)
        {
            var (width, height) = ((uint)texture.Width >> level, (uint)texture.Height >> level);
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, from);
            from += width * height * 4;
        }
        Finish(texture, hasLevels);

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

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
            for (var slot = 0; slot < bound.Length; slot++)
                if (bound[slot] == id) bound[slot] = 0;
            gl.DeleteTexture(id);
        }
    }

    /// <summary>Lives and dies with its texture.</summary>
    public sealed class Handle(Painter owner, uint id)
    {
        public Painter Owner => owner;
        public uint Id => id;

        ~Handle() => owner.unused.Enqueue(id);
    }
}
