using Silk.NET.OpenGL;

namespace Brambletown.Engine;

// The picture is kept apart from the window, which forgets it as soon as it has shown it: so the next frame has to paint
// only what has changed.
sealed unsafe partial class Painter
{
    readonly uint picture, canvas;
    int width, height;

    /// <summary>Gives the window what was painted last.</summary>
    public void Show()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        // The driver begins at once, and has it ready by the time the window asks.
        gl.Flush();
    }

    /// <summary>A copy of what was painted last.</summary>
    public Texture ReadPicture()
    {
        var pixels = new byte[width * height * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture);
        fixed (byte* to = pixels) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        FlipRows(pixels, width * 4);
        return new(width, height, pixels);
    }

    void UsePicture(int newWidth, int newHeight)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, picture);
        if ((newWidth, newHeight) == (width, height)) return;
        (width, height) = (newWidth, newHeight);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, canvas);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer, canvas);
        gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>OpenGL begins with the lowest row.</summary>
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
