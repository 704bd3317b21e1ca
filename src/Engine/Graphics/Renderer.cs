namespace Brambletown.Engine;

/// <summary>Something that is drawn at its node's place, over all that is deeper.</summary>
public abstract class Renderer : Component
{
    [Setting] public Color Color { get; set; } = Color.White;

    /// <summary>The rectangle around it, in world units.</summary>
    public abstract Rect Bounds { get; }
}
