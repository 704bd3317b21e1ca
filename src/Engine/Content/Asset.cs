namespace Brambletown.Engine;

/// <summary>
/// Something that lies in a bundle and is shared by all who use it: a sprite, a font. A game adds kinds of its own by
/// deriving a class; its settings are stored by their names, like a component's.
/// </summary>
public abstract class Asset(string name = "")
{
    public string Name { get; set; } = name;

    public override string ToString() => $"{GetType().Name} {Name}";
}

/// <summary>Bytes that only the game understands, such as a table.</summary>
public sealed class BytesAsset(byte[] bytes) : Asset
{
    public byte[] Bytes { get; } = bytes;
}
