namespace Brambletown.Game;

/// <summary>The coloured light of a disc, or the window in which the press shows it. Its sprites are numbered from 1.</summary>
sealed class DiscFilter(Node window, SpriteAssets? colors, string prefix)
{
    readonly SpriteRenderer? picture = window.GetComponent<SpriteRenderer>();

    /// <summary>Shows a colour, and none for 0.</summary>
    /// <returns>The number, or 0 if there is no such colour.</returns>
    public int Show(int index)
    {
        if (index < 0 || index > (colors?.GetSpriteCount() ?? 0)) index = 0;
        window.Active = index > 0;
        if (index > 0) picture?.Sprite = colors?.GetSprite(prefix + index);
        return index;
    }
}
