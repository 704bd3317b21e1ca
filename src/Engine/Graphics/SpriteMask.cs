namespace Brambletown.Engine;

/// <summary>
/// A shape that lets masked things be seen: renderers with <see cref="Renderer.IsMasked"/> are drawn only where one of
/// these lies. Its own depth doesn't matter.
/// </summary>
public sealed class SpriteMask : Component
{
    [Setting] public Sprite? Sprite { get; set; }

    internal override void Enter() => Host.Current.Drawing.Add(this);

    internal override void Exit() => Host.Current.Drawing.Remove(this);
}
