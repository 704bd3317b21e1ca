using Silk.NET.OpenGL;

namespace Brambletown.Engine;

sealed unsafe partial class Painter
{
    uint targetBuffer;

    /// <summary>Paints the whole of a texture anew, on a clear ground.</summary>
    public void Paint(Batch batch, Texture target, float time)
    {
        Send(batch, null);
        Prepare(target);
        // No program may be able to read what it paints on.
        for (var slot = 0; slot < bound.Length; slot++)
            if (bound[slot] == target.Handle!.Id) Bind(slot, 0);
        if (targetBuffer == 0) targetBuffer = gl.GenFramebuffer();
        var surface = new Surface(targetBuffer, target.Handle!.Id);
        PaintOn(surface);
        Attach(surface.Texture);
        var whole = new Rect(Vector2.Zero, new(target.Width, target.Height));
        gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        gl.Enable(EnableCap.ScissorTest);
        Wipe(surface, whole, Color.Clear);
        BeginOrder();
        Choose(batch, 0, whole, whole.Max, withCovers: false);
        var parts = SendOrder();
        for (var i = 0; i < parts.Length; i++) Paint(batch.Runs[i], parts[i], batch.Textures, batch.Layers, whole, whole.Max, time);
        // Or the buffer would keep the texture on the graphics card.
        Attach(0);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        if (!target.HasMipmaps) return;
        Select(surface.Texture);
        gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>Makes a texture the pixels of the buffer that is painted on.</summary>
    void Attach(uint texture) =>
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
}
