namespace Brambletown.Game;

/// <summary>An <see cref="AlphaPulse"/> of all sprites at and below the node, without those that are hidden at first.</summary>
public sealed class AlphaAnimObjectD : AlphaPulse
{
    readonly List<SpriteRenderer> spriteRenders = [];

    public override void OnCreate()
    {
        Node.AddComponentsInTree(spriteRenders, withHidden: false);
        base.OnCreate();
    }

    public override void SetAlpha(float val)
    {
        foreach (var sprite in spriteRenders) sprite.SetSpriteColor(Color.White.WithAlpha(val));
    }
}
