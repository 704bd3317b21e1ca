using System.Numerics;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// Puts a batch onto the screen through GL. Nothing here waits for the driver: a question to it in the middle of a frame
/// would hold up the game until everything has been drawn.
/// </summary>
sealed unsafe partial class Painter : IDisposable
{
    readonly GL gl;
    readonly bool isGles, isSoftware;
    readonly Program[] programs = new Program[Enum.GetValues<Look>().Length];
    readonly uint corners, order;
    int room, quads;

    /// <summary>
    /// To be called before the GL context is made. Mesa's drivers then work on a thread of their own: without a graphics
    /// card, that is the larger part of drawing.
    /// </summary>
    public static void PrepareDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        SDL_setenv_unsafe("mesa_glthread", "true", 0);
        // Otherwise it tells the player about it.
        SDL_setenv_unsafe("MESA_DEBUG", "silent", 0);
    }

    /// <param name="isSoftware">Left out, the driver is asked.</param>
    public Painter(Func<string, nint> getProcAddress, bool isGles, bool? isSoftware = null)
    {
        gl = GL.GetApi(getProcAddress);
        this.isGles = isGles;
        this.isSoftware = isSoftware ?? gl.GetStringS(StringName.Renderer)?.Contains("llvmpipe") == true;
        foreach (var look in Enum.GetValues<Look>()) programs[(int)look] = Build(look);
        gl.BindVertexArray(gl.GenVertexArray());
        corners = gl.GenBuffer();
        order = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, order);
        DescribeVertex();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Disable(EnableCap.Dither);
    }

    public void Paint(Batch batch, Vector2 size, Color ground, float time)
    {
        FreeTextures();
        foreach (var texture in batch.Textures) Prepare(texture);
        gl.Viewport(0, 0, (uint)size.X, (uint)size.Y);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(ground.R, ground.G, ground.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        Send(batch.Vertices);
        foreach (var run in batch.Runs)
        {
            UseProgram(run, time);
            Cut(run, size);
            for (var i = 0; i < run.Textures; i++) Bind(i, batch.Textures[run.FirstTexture + i]);
            gl.DrawElements(PrimitiveType.Triangles, (uint)(run.Count / 4 * 6), DrawElementsType.UnsignedInt,
                (void*)(run.First / 4 * 6 * sizeof(uint)));
        }
        // The driver begins at once, and the picture is ready by the time the window shows it.
        gl.Flush();
    }

    /// <summary>What was painted last, before the window has shown it: the top row first.</summary>
    public Texture ReadPicture(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        fixed (byte* to = pixels) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        for (var i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        FlipRows(pixels, width * 4);
        return new(width, height, pixels);
    }

    public void Dispose() => gl.Dispose();

    void UseProgram(in Batch.Run run, float time)
    {
        var program = programs[(int)run.Look];
        gl.UseProgram(program.Id);
        gl.Uniform4(program.View, run.View);
        if (program.Time >= 0) gl.Uniform1(program.Time, time);
    }

    void Cut(in Batch.Run run, Vector2 size)
    {
        if (run.Clip is not { } clip)
        {
            gl.Disable(EnableCap.ScissorTest);
            return;
        }
        var (min, max) = (ToPixel(clip.Min, run.View, size), ToPixel(clip.Max, run.View, size));
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)min.X, (int)min.Y, (uint)(max.X - min.X), (uint)(max.Y - min.Y));

        static Vector2 ToPixel(Vector2 world, Vector4 view, Vector2 size)
        {
            var pixel = (world * new Vector2(view.X, view.Y) + new Vector2(view.Z, view.W) + Vector2.One) / 2 * size;
            return Vector2.Clamp(new(MathF.Round(pixel.X), MathF.Round(pixel.Y)), Vector2.Zero, size);
        }
    }

    void Send(ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.Length > room)
        {
            room = (int)BitOperations.RoundUpToPowerOf2((uint)vertices.Length);
            WriteOrder(room / 4);
        }
        // New storage each frame: the driver may still be reading the old one.
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(room * sizeof(Vertex)), null, BufferUsageARB.StreamDraw);
        fixed (Vertex* from = vertices)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, (nuint)(vertices.Length * sizeof(Vertex)), from);
    }

    /// <summary>Two triangles a quad: the same for ever, so it is sent only when it grows.</summary>
    void WriteOrder(int count)
    {
        if (count <= quads) return;
        quads = count;
        var indices = new uint[count * 6];
        ReadOnlySpan<uint> quad = [0, 1, 2, 2, 3, 0];
        for (var i = 0; i < indices.Length; i++) indices[i] = (uint)(i / 6 * 4) + quad[i % 6];
        fixed (uint* from = indices)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(indices.Length * sizeof(uint)), from, BufferUsageARB.StaticDraw);
    }

    void DescribeVertex()
    {
        Floats(ShaderText.Place, 2, nameof(Vertex.Place));
        Fractions(ShaderText.InTexture, 2, VertexAttribPointerType.UnsignedShort, nameof(Vertex.Across));
        Fractions(ShaderText.Color, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Color));
        Fractions(ShaderText.Tint, 4, VertexAttribPointerType.UnsignedByte, nameof(Vertex.Tint));
        Floats(ShaderText.Level, 1, nameof(Vertex.Level));
        Fractions(ShaderText.FillTop, 1, VertexAttribPointerType.UnsignedShort, nameof(Vertex.FillTop));
        gl.EnableVertexAttribArray(ShaderText.Slot);
        gl.VertexAttribIPointer(ShaderText.Slot, 1, VertexAttribIType.UnsignedShort, (uint)sizeof(Vertex), Offset(nameof(Vertex.Slot)));

        void Floats(uint at, int count, string field)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, count, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), Offset(field));
        }

        void Fractions(uint at, int count, VertexAttribPointerType type, string field)
        {
            gl.EnableVertexAttribArray(at);
            gl.VertexAttribPointer(at, count, type, true, (uint)sizeof(Vertex), Offset(field));
        }

        static void* Offset(string field) => (void*)System.Runtime.InteropServices.Marshal.OffsetOf<Vertex>(field);
    }

    static void FlipRows(byte[] pixels, int stride)
    {
        var rows = pixels.Length / stride;
        var spare = new byte[stride];
        for (var row = 0; row < rows / 2; row++)
        {
            var upper = pixels.AsSpan(row * stride, stride);
            var lower = pixels.AsSpan((rows - 1 - row) * stride, stride);
            upper.CopyTo(spare);
            lower.CopyTo(upper);
            spare.CopyTo(lower);
        }
    }
}
