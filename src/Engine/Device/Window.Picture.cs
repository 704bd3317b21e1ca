using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Brambletown.Engine;

// Pictures of what is on the screen.
public sealed unsafe partial class Window
{
    GL? gl;

    /// <summary>The PNG file that the next frame is to be kept in; null again once it is there.</summary>
    internal string? PictureTo { get; set; }

    /// <summary>Shows what has been drawn.</summary>
    internal void Present()
    {
        // Once shown, the picture may be gone from where it was drawn.
        if (PictureTo is { } path) KeepPicture(path);
        PictureTo = null;
        SDL_GL_SwapWindow(window);
    }

    void KeepPicture(string path)
    {
        gl ??= GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        var (width, height) = ((int)size.X, (int)size.Y);
        var read = new byte[width * height * 4];
        fixed (byte* start = read) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        // OpenGL begins with the lowest row.
        var pixels = new Span<byte>((void*)picture.GetPixels(), read.Length);
        for (var row = 0; row < height; row++)
            read.AsSpan((height - 1 - row) * width * 4, width * 4).CopyTo(pixels[(row * width * 4)..]);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
