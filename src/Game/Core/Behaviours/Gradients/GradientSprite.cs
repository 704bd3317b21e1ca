namespace Brambletown.Game;

/// <summary>A <see cref="GradientTexture"/> on a sprite of an item; 100 texels are a unit.</summary>
public sealed class GradientSprite : GradientTexture
{
    public override void Init(Node? trans, int width, int height)
    {
        if (trans?.GetComponent<SpriteRenderer>() is { } spriteRender) spriteRender.Sprite = NewSprite(width, height);
    }
}
