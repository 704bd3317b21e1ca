namespace Brambletown.Game;

/// <summary>Sprites in order: the frames of a flip-book, or a set to choose from. Places may be empty.</summary>
public sealed class AtlasData : Asset
{
    public List<Sprite?> sprites = [];
}
