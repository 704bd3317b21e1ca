namespace Brambletown.Game;

/// <summary>A set of sprites to choose from: the digits of a display, the looks of a curtain.</summary>
public sealed class SpriteAssets : Component
{
    public AtlasData? data;

    /// <summary>The first one of exactly that name.</summary>
    public Sprite? GetSprite(string? name)
    {
        if (data?.sprites is not { } sprites || name == null) return null;
        foreach (var sprite in sprites)
            if (sprite?.Name == name) return sprite;
        return null;
    }

    public Sprite? GetSprite(int index) =>
        data?.sprites is { } sprites && index >= 0 && index < sprites.Count ? sprites[index] : null;

    public Sprite? GetRandomSprite() => data?.sprites is { Count: > 0 } sprites ? Chance.Pick(sprites) : null;

    public int GetSpriteCount() => data?.sprites?.Count ?? 0;
}
