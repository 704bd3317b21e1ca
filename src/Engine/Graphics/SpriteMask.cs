namespace Brambletown.Engine;

/// <summary>
/// A window in the scene: renderers with <see cref="Renderer.IsMasked"/> are drawn only within the upright rectangle
/// around its sprite. Its own depth doesn't matter.
/// </summary>
public sealed class SpriteMask : Component
{
    [Setting] public Sprite? Sprite { get; set; }

    public Rect Bounds => Sprite?.Bounds.Through(Node.ToWorld) ?? default;

    internal override void Enter() => Host.Current.Drawing.Add(this);

    internal override void Exit() => Host.Current.Drawing.Remove(this);
}
