using Silk.NET.OpenGL;

namespace Brambletown.Engine;

// The picture is kept apart from the window, which forgets it as soon as it has shown it: so the next frame has to paint
// only what has changed. Its top row comes first, as in every texture.
sealed unsafe partial class Painter
{
    /// <summary>Something to paint on.</summary>
    readonly record struct Surface(uint Buffer, uint Texture);

    readonly uint depths;
    Surface picture, behind, layer;
    int width, height;

    /// <summary>So many rows of the window lie above the picture. They stay black: left alone, they would show whatever lay in the graphics card's memory.</summary>
    public int RowsAbove { get; set; }

    /// <summary>Gives the window what was painted last.</summary>
    public void Show()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        // A window's lowest row comes first for OpenGL, and last for Mesa's software driver: so that copies row by row, and looks for no pixel.
        gl.BlitFramebuffer(0, 0, width, height, 0, height, width, 0, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        if (RowsAbove > 0)
        {
            // After the copy: before it, one of Mesa's drivers leaves this out.
            Cut(new(new(0, height), new(width, height + RowsAbove)));
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        // The driver begins at once, and has it ready by the time the window asks.
        gl.Flush();
    }

    /// <summary>What it moves out of is left as it is. No picture can be copied onto itself, so the two change places.</summary>
    void MovePicture(Vector2 shift)
    {
        var whole = new Rect(Vector2.Zero, new(width, height));
        var to = whole.Cut(new(shift, whole.Max + shift));
        var from = new Rect(to.Min - shift, to.Max - shift);
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, layer.Buffer);
        gl.BlitFramebuffer((int)from.Min.X, (int)from.Min.Y, (int)from.Max.X, (int)from.Max.Y, (int)to.Min.X, (int)to.Min.Y, (int)to.Max.X, (int)to.Max.Y,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        (picture, layer) = (layer, picture);
    }

    /// <summary>Makes an area ready to be painted on what lies behind it, which has been copied already.</summary>
    /// <param name="area">In pixels.</param>
    /// <param name="on">What has been painted since. Where it overlaps the area, it would be painted twice.</param>
    void Lay(Rect area, ReadOnlySpan<Rect> on)
    {
        foreach (var painted in on)
        {
            if (!painted.Overlaps(area)) continue;
            CopyBehind([area]);
            break;
        }
        PaintOn(picture);
        Cut(area);
    }

    /// <summary>Into the picture, for all areas before anything is painted there: the driver copies only what is finished.</summary>
    void CopyBehind(ReadOnlySpan<Rect> areas)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, behind.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, picture.Buffer);
        foreach (var area in areas)
        {
            var (left, top, right, bottom) = ((int)area.Min.X, (int)area.Min.Y, (int)area.Max.X, (int)area.Max.Y);
            gl.BlitFramebuffer(left, top, right, bottom, left, top, right, bottom, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        }
    }

    /// <summary>A copy of what was painted last.</summary>
    public Texture ReadPicture()
    {
        var pixels = new byte[width * height * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Buffer);
        fixed (byte* to = pixels) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        return new(width, height, pixels);
    }

    /// <summary>Begins an area anew.</summary>
    void Wipe(Surface surface, Rect area, Color ground)
    {
        PaintOn(surface);
        Cut(area);
        gl.ClearColor(ground.R, ground.G, ground.B, ground.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Where there are none, Mesa has a fast way of copying.</summary>
    void UseDepths(bool val)
    {
        if (val) gl.Enable(EnableCap.DepthTest);
        else gl.Disable(EnableCap.DepthTest);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, val ? depths : 0);
    }

    Surface NewSurface() => new(gl.GenFramebuffer(), gl.GenTexture());

    void PaintOn(Surface surface) => gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Buffer);

    void Fit(Vector2 size)
    {
        if ((width, height) == ((int)size.X, (int)size.Y)) return;
        (width, height) = ((int)size.X, (int)size.Y);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depths);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)width, (uint)height);
        foreach (var surface in (ReadOnlySpan<Surface>)[picture, behind, layer])
        {
            Select(surface.Texture);
            AddLevel(0, width, height);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Nearest);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Nearest);
            PaintOn(surface);
            Attach(surface.Texture);
        }
        if (isSoftware) PrepareTurned();
    }

    /// <summary>The driver makes a program ready when it is first used, and the first clouds would stand still meanwhile.</summary>
    void PrepareTurned()
    {
        PaintOn(layer);
        Fill(0);
        Read(whole);
        gl.UseProgram(turned.Id);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
