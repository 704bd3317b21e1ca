namespace Brambletown.Engine;

/// <summary>A rectangle of a texture, with the point that lies on its node.</summary>
public sealed class Sprite(string name, Texture texture, TextureRect rect, Vector2 pivot, float texelsPerUnit = 100)
{
    public string Name { get; } = name;
    public Texture Texture { get; } = texture;

    /// <summary>In pixels of the texture, the bottom measured upward.</summary>
    public TextureRect Rect { get; } = rect;

    /// <summary>From 0,0 (bottom left) to 1,1 (top right); beyond it where empty edges were cut off.</summary>
    public Vector2 Pivot { get; } = pivot;

    public float TexelsPerUnit { get; } = texelsPerUnit;

    /// <summary>Width and height in world units.</summary>
    public Vector2 Size => new(Rect.Width / TexelsPerUnit, Rect.Height / TexelsPerUnit);
}

public readonly record struct TextureRect(float X, float Y, float Width, float Height);
