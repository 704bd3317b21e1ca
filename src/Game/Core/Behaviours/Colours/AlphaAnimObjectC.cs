namespace Brambletown.Game;

/// <summary>An <see cref="AlphaPulse"/> of the node's own sprite.</summary>
public sealed class AlphaAnimObjectC : AlphaPulse
{
    SpriteRenderer? spriteRender;

    public override void OnCreate()
    {
        spriteRender = Node.GetComponent<SpriteRenderer>();
        base.OnCreate();
    }

    public override void SetAlpha(float val) => spriteRender.SetSpriteColor(Color.White.WithAlpha(val));
}
