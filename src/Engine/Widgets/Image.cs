using System.Numerics;

namespace Brambletown.Engine;

/// <summary>Shows a sprite as large as its box, or without one a plain rectangle.</summary>
public sealed class Image : Widget
{
    [Setting] public Sprite? Sprite { get; set; }

    /// <summary>The corners keep their size; edges and middle are stretched.</summary>
    [Setting] public bool IsSliced { get; set; }

    /// <summary>How much is shown, from 0 to 1, growing from the left.</summary>
    [Setting] public float Fill { get; set; } = 1;

    /// <summary>Makes the box as large as the sprite was drawn.</summary>
    public void UseNativeSize()
    {
        if (Sprite != null) Box.Size = Sprite.Size * Canvas.UnitsPerWorldUnit;
    }

    /// <summary>Shows the sprite as it was drawn, with its pivot on the node. Without one the image is switched off.</summary>
    public void Show(Sprite? sprite)
    {
        (Sprite, Enabled) = (sprite, sprite != null);
        if (sprite == null) return;
        UseNativeSize();
        Box.Pivot = sprite.Pivot;
    }

    internal override void Draw(Batch batch)
    {
        var shown = Math.Clamp(Fill, 0, 1);
        if (shown == 0 || Color.A <= 0) return;
        var shape = Box.Shape;
        shape = shape with { Max = shape.Max with { X = float.Lerp(shape.Min.X, shape.Max.X, shown) } };
        if (Sprite == null) batch.Begin(this, null);
        else batch.BeginSprite(this, Sprite, Material);
        if (Sprite == null) batch.Quad(Node.ToWorld, shape, new(0, 0, 1, 1), Color);
        else if (IsSliced)
        {
            // The sprite's edges are measured in world units.
            const float unit = Canvas.UnitsPerWorldUnit;
            batch.Patches(Matrix3x2.CreateScale(unit) * Node.ToWorld, new(shape.Min / unit, shape.Max / unit), Sprite, false, Color);
        }
        else if (shown == 1) batch.Picture(Node.ToWorld, shape, Sprite, Color);
        else batch.Quad(Node.ToWorld, shape, Sprite.Rect with { Width = Sprite.Rect.Width * shown }, Color);
    }
}
