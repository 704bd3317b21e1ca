using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>
/// Puts a batch onto the screen through GL. Nothing in a frame waits for the driver: a question to it in the middle of a frame
/// would hold up the game until everything has been drawn.
/// </summary>
sealed unsafe partial class Painter : IDisposable
{
    const float SmallestCovered = 0.1f;

    /// <summary>So many are drawn at a time. Mesa cuts more than 1023 into pieces of that size, which end amid a shape.</summary>
    const int MostCorners = 1020;

    readonly GL gl;
    readonly bool isGles, isSoftware;
    readonly Program[] programs = new Program[Enum.GetValues<Look>().Length];
    readonly Program copy;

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
        if (this.isSoftware) DriverMemory.KeepPicturesApart();
        foreach (var look in Enum.GetValues<Look>()) programs[(int)look] = Build(ShaderText.Fragment(look, this.isSoftware));
        copy = Build(ShaderText.Copy);
        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        DescribeVertex();
        (whole, repeating) = (NewSampler(GLEnum.Linear, GLEnum.ClampToEdge), NewSampler(GLEnum.LinearMipmapNearest, GLEnum.Repeat));
        (picture, behind, layer, depths) = (NewSurface(), NewSurface(), NewSurface(), gl.GenRenderbuffer());
        for (var slot = 0; slot < bound.Length; slot++) Fill(slot);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Disable(EnableCap.Dither);
    }

    /// <summary>Moves the last picture by so many pixels, paints some areas of it anew, and shows it.</summary>
    /// <param name="ground">Without a colour, all lies on what was painted last by <see cref="PaintBehind"/>.</param>
    public void Paint(Batch batch, ReadOnlySpan<Rect> areas, Vector2 shift, Vector2 size, Color? ground, float time)
    {
        PaintAreas(batch, areas, shift, size, ground, time);
        Show();
    }

    /// <summary>The same for the picture that lies behind the one that is shown.</summary>
    public void PaintBehind(Batch batch, ReadOnlySpan<Rect> areas, Vector2 shift, Vector2 size, Color ground, float time)
    {
        (picture, behind) = (behind, picture);
        PaintAreas(batch, areas, shift, size, ground, time);
        (picture, behind) = (behind, picture);
    }

    void PaintAreas(Batch batch, ReadOnlySpan<Rect> areas, Vector2 shift, Vector2 size, Color? ground, float time)
    {
        Prepare(batch.Textures);
        Send(batch.Vertices, batch.CoverVertices);
        Fit(size);
        if (shift != Vector2.Zero) MovePicture(shift);
        BeginOrder();
        foreach (var area in areas) Choose(batch, area, size, IsCovered(batch, area, size));
        var parts = SendOrder();
        if (ground == null) CopyBehind(areas);
        for (var i = 0; i < areas.Length; i++)
        {
            var area = areas[i];
            if (ground is { } color) Wipe(picture, area, color);
            else Lay(area, on: areas[..i]);
            var isCovered = IsCovered(batch, area, size);
            UseDepths(isCovered);
            if (isCovered) PaintCovers(batch, parts.Slice(batch.Runs.Length, batch.CoverRuns.Length), area, size, time);
            Paint(batch, parts, area, size, time);
            parts = parts[(batch.Runs.Length + (isCovered ? batch.CoverRuns.Length : 0))..];
        }
    }

    /// <summary>In a small share of the picture few things lie over each other, and all are painted.</summary>
    static bool IsCovered(Batch batch, Rect area, Vector2 size) =>
        !batch.CoverRuns.IsEmpty && area.Size.X * area.Size.Y >= SmallestCovered * size.X * size.Y;

    void Paint(Batch batch, ReadOnlySpan<Part> parts, Rect area, Vector2 size, float time)
    {
        var goal = Goal.Picture;
        for (var i = 0; i < batch.Runs.Length; i++)
        {
            ref readonly var run = ref batch.Runs[i];
            if (run.Goal == Goal.Layer && goal != Goal.Layer) Wipe(layer, area, Color.Clear);
            if (run.Goal == Goal.LayerOntoPicture)
            {
                PaintOn(picture);
                Bind(0, layer.Texture);
            }
            goal = run.Goal;
            Paint(run, parts[i], batch.Textures, batch.Layers, area, size, time);
        }
    }

    /// <summary>What nothing shines through. From then on all that lies behind it is left out.</summary>
    void PaintCovers(Batch batch, ReadOnlySpan<Part> parts, Rect area, Vector2 size, float time)
    {
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Disable(EnableCap.Blend);
        for (var i = 0; i < parts.Length; i++)
            Paint(batch.CoverRuns[i], parts[i], batch.CoverTextures, batch.Layers with { Y = 0.5f }, area, size, time);
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
    }

    public void Dispose() => gl.Dispose();

    void Paint(in Batch.Run run, Part part, ReadOnlySpan<Texture> textures, Vector2 layers, Rect area, Vector2 size, float time)
    {
        if (part.Count == 0) return;
        var cut = run.Clip is { } clip ? area.Cut(run.ToPixels(clip, size)) : area;
        if (cut.Size.X <= 0 || cut.Size.Y <= 0) return;
        Cut(cut);
        foreach (var piece in CollectionsMarshal.AsSpan(pieces).Slice(part.First, part.Count))
        {
            if (piece.CopiedSlot is { } slot)
            {
                Use(copy, run, layers, time);
                Bind(0, textures[run.FirstTexture + slot].Handle!.Id);
                Read(whole);
            }
            else
            {
                Use(programs[(int)run.Look], run, layers, time);
                for (var i = 0; i < run.Textures; i++) Bind(i, textures[run.FirstTexture + i].Handle!.Id);
                Read(run.Look is Look.Paper or Look.SpreadingPaper ? repeating : 0);
            }
            for (var at = 0; at < piece.Count; at += MostCorners)
                gl.DrawElements(PrimitiveType.Triangles, (uint)Math.Min(MostCorners, piece.Count - at), DrawElementsType.UnsignedInt, (void*)((piece.First + at) * sizeof(uint)));
        }
    }

    void Use(in Program program, in Batch.Run run, Vector2 layers, float time)
    {
        gl.UseProgram(program.Id);
        var (view, paper) = (run.View, run.Paper);
        gl.UniformMatrix3x2(program.View, 1, false, (float*)&view);
        gl.Uniform2(program.Layers, layers);
        if (program.Paper >= 0) gl.Uniform4(program.Paper, (uint)(sizeof(Batch.Paper) / sizeof(Vector4)), (float*)&paper);
        if (program.Time >= 0) gl.Uniform1(program.Time, time);
    }

    void Cut(Rect area)
    {
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)area.Min.X, (int)area.Min.Y, (uint)area.Size.X, (uint)area.Size.Y);
    }

    void Send(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Vertex> covers)
    {
        // New storage each frame: the driver may still be reading the old one.
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)((vertices.Length + covers.Length) * sizeof(Vertex)), null, BufferUsageARB.StreamDraw);
        fixed (Vertex* from = vertices)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, (nuint)(vertices.Length * sizeof(Vertex)), from);
        fixed (Vertex* from = covers)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, vertices.Length * sizeof(Vertex), (nuint)(covers.Length * sizeof(Vertex)), from);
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
}
