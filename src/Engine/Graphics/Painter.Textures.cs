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

    readonly ConcurrentQueue<uint> unused = new();
    readonly uint[] bound = new uint[Batch.MostTextures];
    readonly uint repeating;
    bool isRepeating;
    uint[] strip = [];

    public int TextureCount { get; private set; }

    void Prepare(Texture texture)
    {
        if (texture.IsPacked) Load(texture);
        else if (texture.Handle?.Owner != this) Create(texture);
        else if (texture.Outdated.To > 0) Refresh(texture);
    }

    /// <summary>
    /// Unpacks a page and hands it to the driver, a few rows at a time and always through the same memory: a system takes
    /// longer to give new memory than unpacking takes.
    /// </summary>
    public void Load(Texture packed)
    {
        var levels = Mipmaps.Suit(packed) ? SmallestLevel : 0;
        Begin(packed);
        for (var level = 0; level <= levels; level++) SetLevel(packed, level, null);
        using var from = packed.OpenPacked();
        var most = Math.Max(StripTexels / packed.Width >> SmallestLevel << SmallestLevel, 1 << SmallestLevel);
        if (strip.Length < Mipmaps.TexelsOf(packed.Width, most)) strip = new uint[Mipmaps.TexelsOf(packed.Width, most)];
        if (levels > 0) packed.Opacity = GC.AllocateUninitializedArray<byte>(packed.Width / 2 * (packed.Height / 2));
        for (var row = 0; row < packed.Height; row += most)
        {
            var rows = Math.Min(most, packed.Height - row);
            from.ReadExactly(MemoryMarshal.AsBytes(strip.AsSpan(0, packed.Width * rows)));
            if (levels > 0)
            {
                Mipmaps.Append(strip, packed.Width, rows);
                Mipmaps.ReadAlpha(strip.AsSpan(packed.Width * rows), packed.Opacity.AsSpan(packed.Width / 2 * (row / 2), packed.Width / 2 * (rows / 2)));
            }
            SetRows(packed, row, rows, levels);
        }
        Finish(packed, hasLevels: levels > 0);
    }

    /// <summary>Some rows of the page, and what they are on each smaller level, one behind the other.</summary>
    void SetRows(Texture page, int row, int rows, int levels)
    {
        fixed (uint* texels = strip)
        {
            var from = texels;
            for (var level = 0; level <= levels; level++)
            {
                var (width, height) = (page.Width >> level, rows >> level);
                gl.TexSubImage2D(TextureTarget.Texture2D, level, 0, row >> level, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, from);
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
