namespace Brambletown.Engine;

/// <summary>A picture on the graphics card, or waiting to go there.</summary>
public sealed class Texture
{
    public Texture(int width, int height, byte[] pixels)
    {
        if (pixels.Length != width * height * 4) throw new ArgumentException("Four bytes a pixel are wanted.", nameof(pixels));
        (Width, Height, Pixels) = (width, height, pixels);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Red, green, blue, alpha; the top row first.</summary>
    internal byte[] Pixels { get; }
}
