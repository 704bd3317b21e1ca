namespace Brambletown.Game;

/// <summary>An item whose model shows one sprite of its own <see cref="SpriteAssets"/>.</summary>
public abstract class SpriteSetItem : BaseItem
{
    /// <summary>Nothing happens without a set, or without such a sprite in it.</summary>
    protected void ShowSprite(string name)
    {
        if (model?.GetComponent<SpriteAssets>()?.GetSprite(name) is { } sprite) model.GetComponent<SpriteRenderer>()?.Sprite = sprite;
    }
}
