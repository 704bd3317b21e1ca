namespace Brambletown.Game;

/// <summary>A <see cref="GradientTexture"/> on an image of a screen.</summary>
public sealed class GradientImage : GradientTexture
{
    public GradientImage(Node? trans, int width, int height) => Init(trans, width, height);

    public override void Init(Node? trans, int width, int height)
    {
        if (trans?.GetComponent<Image>() is { } image) image.Sprite = NewSprite(width, height);
    }
}
