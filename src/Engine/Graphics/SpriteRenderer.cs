using System.Numerics;

namespace Brambletown.Engine;

/// <summary>How a sprite fills the size it is drawn at.</summary>
public enum SpriteDrawMode
{
    /// <summary>At its own size.</summary>
    Simple,
    /// <summary>The corners keep their size, edges and middle are stretched.</summary>
    Sliced,
    /// <summary>The middle is repeated.</summary>
    Tiled,
}

/// <summary>Shows a sprite at its node.</summary>
public sealed class SpriteRenderer : Renderer
{
    Sprite? sprite;
    SpriteDrawMode drawMode;
    bool flipX, flipY;
    Vector2 drawnSize = Vector2.One;

    // As they were when the bounds were found. Most sprites rest, and asking their nodes each time takes longer than drawing.
    Matrix3x2 place;
    Rect shape;

    [Setting]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            sprite?.Want();
            Reshape();
        }
    }

    /// <summary>Mirrored about the node, not about the sprite's middle.</summary>
    [Setting]
    public bool FlipX
    {
        get => flipX;
        set
        {
            flipX = value;
            Reshape();
        }
    }

    [Setting]
    public bool FlipY
    {
        get => flipY;
        set
        {
            flipY = value;
            Reshape();
        }
    }

    [Setting]
    public SpriteDrawMode DrawMode
    {
        get => drawMode;
        set
        {
            drawMode = value;
            Reshape();
        }
    }

    /// <summary>Width and height when sliced or tiled, in the node's units.</summary>
    [Setting]
    public Vector2 DrawnSize
    {
        get => drawnSize;
        set
        {
            drawnSize = value;
            Reshape();
        }
    }

    private protected override Texture? ShownTexture => sprite?.Texture;

    private protected override Rect FindBounds()
    {
        (place, shape) = (Node.ToWorld, Shape);
        return shape.Through(place);
    }

    internal override void Draw(Batch batch)
    {
        if (sprite == null || Bounds.Size == Vector2.Zero) return;
        if (batch.Outline(this, Material, place, shape, sprite, Color, drawMode)) return;
        batch.BeginSprite(this, sprite, Material);
        if (drawMode == SpriteDrawMode.Simple) batch.Picture(place, shape, sprite, Color);
        else batch.Patches(place, shape, sprite, drawMode == SpriteDrawMode.Tiled, Color);
    }

    /// <summary>Around the node, in its units. Mirrored, it runs from right to left.</summary>
    Rect Shape
    {
        get
        {
            if (sprite == null) return default;
            var size = drawMode == SpriteDrawMode.Simple ? sprite.Size : drawnSize;
            var (min, max) = (-sprite.Pivot * size, (Vector2.One - sprite.Pivot) * size);
            if (FlipX) (min.X, max.X) = (-min.X, -max.X);
            if (FlipY) (min.Y, max.Y) = (-min.Y, -max.Y);
            return new(min, max);
        }
    }
}
