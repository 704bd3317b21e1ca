namespace Brambletown.Game;

/// <summary>
/// How full a part of the drawing is: a bottle's liquid, the column of a thermometer. It is drawn full, with the shader
/// "Sprites/FillLit", and seen from below up to its level. Without a sprite it only counts.
/// </summary>
sealed class FillLevel
{
    readonly SpriteRenderer? sprite;

    public FillLevel(SpriteRenderer? sprite)
    {
        this.sprite = sprite;
        GameUtil.InitFill(sprite);
    }

    /// <summary>From 0, empty, to 1, and never beyond.</summary>
    public float Value
    {
        get;
        set => GameUtil.SetFill(sprite, field = Math.Clamp(value, 0, 1));
    }

    public bool IsEmpty => Value <= 0;

    public Color Color { set => sprite.SetSpriteColor(value); }
}
