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
    readonly Program copy, turned;

    /// <summary>
    /// To be called before the GL context is made. Mesa's drivers then work on a thread of their own: without a graphics
    /// card, that is the larger part of drawing.
    /// </summary>
    public static void PrepareDriver()
    {
        if (!OperatingSystem.IsLinux()) return;
        SDL_setenv_unsafe("mesa_glthread", "true", 0);
        // Otherwise it tells the player about it. Newer ones do so all the same, unless the program's profile says the same.
        SDL_setenv_unsafe("MESA_DEBUG", "silent", 0);
        SDL_setenv_unsafe("mesa_glthread_app_profile", "1", 0);
    }

    /// <param name="isSoftware">Left out, the driver is asked.</param>
    public Painter(Func<string, nint> getProcAddress, bool isGles, bool? isSoftware = null)
    {
        gl = GL.GetApi(getProcAddress);
        this.isGles = isGles;
        this.isSoftware = isSoftware ?? gl.GetStringS(StringName.Renderer)?.Contains("llvmpipe") == true;
        if (this.isSoftware) DriverMemory.KeepPicturesApart();
        foreach (var look in Enum.GetValues<Look>()) programs[(int)look] = Build(ShaderText.Fragment(look, this.isSoftware));
        (copy, turned) = (Build(ShaderText.Copy), Build(ShaderText.Turned));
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

    /// <summary>How a picture differs from the last one.</summary>
    /// <param name="batch">What all of it is made of.</param>
    /// <param name="areas">They are painted anew.</param>
    /// <param name="shift">By so many pixels it is moved first.</param>
    public readonly ref struct Change(Batch batch, ReadOnlySpan<Rect> areas, Vector2 shift)
    {
        public readonly Batch Batch = batch;
        public readonly ReadOnlySpan<Rect> Areas = areas;
        public readonly Vector2 Shift = shift;
    }

    /// <summary>Brings the picture up to date, and shows it.</summary>
    /// <param name="change">In the picture that is shown.</param>
    /// <param name="size">Its size.</param>
    /// <param name="ground">The colour behind everything.</param>
    /// <param name="time">What waves go by.</param>
    public void Paint(in Change change, Vector2 size, Color ground, float time)
    {
        Begin(change, default, size);
        var parts = SendOrder();
        Paint(change, 0, ref parts, size, ground, time);
        Show();
    }

    /// <summary>The same for a picture that lies on another one. That is brought up to date before.</summary>
    public void Paint(in Change change, in Change changeBehind, Vector2 size, Color ground, float time)
    {
        Begin(change, changeBehind, size);
        var parts = SendOrder();
        (picture, behind) = (behind, picture);
        Paint(changeBehind, 0, ref parts, size, ground, time);
        (picture, behind) = (behind, picture);
        Paint(change, CountSentBefore(changeBehind), ref parts, size, null, time);
        Show();
    }

    /// <summary>Hands over all that both pictures are made of. Once the driver paints the first, it would take no more until that is done.</summary>
    void Begin(in Change change, in Change changeBehind, Vector2 size)
    {
        BeginOrder();
        if (changeBehind.Areas.IsEmpty) Send(change.Batch, null);
        else
        {
            Send(changeBehind.Batch, change.Batch);
            Choose(changeBehind, 0, size);
        }
        Choose(change, CountSentBefore(changeBehind), size);
        Fit(size);
    }

    /// <summary>So many corners lie before those of the nearer picture on the graphics card.</summary>
    static int CountSentBefore(in Change changeBehind) => changeBehind.Areas.IsEmpty ? 0 : CountCorners(changeBehind.Batch);

    void Choose(in Change change, int sentBefore, Vector2 size)
    {
        foreach (var area in change.Areas) Choose(change.Batch, sentBefore, area, size, IsCovered(change.Batch, area, size));
    }

    /// <param name="parts">What has been chosen for the areas, and then what is left of it.</param>
    /// <param name="ground">None if all lies on the picture behind.</param>
    void Paint(in Change change, int sentBefore, ref ReadOnlySpan<Part> parts, Vector2 size, Color? ground, float time)
    {
        var batch = change.Batch;
        var areas = change.Areas;
        if (change.Shift != Vector2.Zero) MovePicture(change.Shift);
        if (ground == null) CopyBehind(areas);
        for (var i = 0; i < areas.Length; i++)
        {
            var area = areas[i];
            if (ground is { } color) Wipe(picture, area, color);
            else Lay(area, on: areas[..i]);
            var isCovered = IsCovered(batch, area, size);
            UseDepths(isCovered);
            if (isCovered) PaintCovers(batch, parts.Slice(batch.Runs.Length, batch.CoverRuns.Length), area, size, time);
            Paint(batch, sentBefore, parts, area, size, time);
            parts = parts[(batch.Runs.Length + (isCovered ? batch.CoverRuns.Length : 0))..];
        }
    }

    /// <summary>In a small share of the picture few things lie over each other, and all are painted.</summary>
    static bool IsCovered(Batch batch, Rect area, Vector2 size) =>
        !batch.CoverRuns.IsEmpty && area.Size.X * area.Size.Y >= SmallestCovered * size.X * size.Y;

    void Paint(Batch batch, int sentBefore, ReadOnlySpan<Part> parts, Rect area, Vector2 size, float time)
    {
        var goal = Goal.Picture;
        // The program numbers the shapes by all that were sent.
        var layers = batch.Layers with { Y = -sentBefore / 4 };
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
            Paint(run, parts[i], batch.Textures, layers, area, size, time);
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
            if (piece.Source is { } source)
            {
                Use(source.IsCopied ? copy : turned, run, layers, time);
                Bind(0, textures[run.FirstTexture + source.Slot].Handle!.Id);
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

    /// <summary>Both, with their textures, and with the corners of their covers after their own.</summary>
    void Send(Batch first, Batch? second)
    {
        Prepare(first.Textures);
        if (second != null) Prepare(second.Textures);
        // New storage each frame: the driver may still be reading the old one.
        var corners = CountCorners(first) + (second == null ? 0 : CountCorners(second));
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(corners * sizeof(Vertex)), null, BufferUsageARB.StreamDraw);
        var sent = 0;
        Send(first.Vertices, ref sent);
        Send(first.CoverVertices, ref sent);
        if (second == null) return;
        Send(second.Vertices, ref sent);
        Send(second.CoverVertices, ref sent);
    }

    void Send(ReadOnlySpan<Vertex> corners, ref int sent)
    {
        fixed (Vertex* from = corners)
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, sent * sizeof(Vertex), (nuint)(corners.Length * sizeof(Vertex)), from);
        sent += corners.Length;
    }

    static int CountCorners(Batch batch) => batch.Vertices.Length + batch.CoverVertices.Length;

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
