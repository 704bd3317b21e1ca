using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>How the assets of one class are written into a bundle and made again.</summary>
abstract class StoredKind
{
    static readonly StoredKind[] all =
    [
        new StoredTree(), new StoredSprite(), new StoredTexture(), new StoredMaterial(), new StoredFont(), new StoredBytes(),
    ];
    static readonly StoredKind custom = new StoredSettings();

    public abstract Type Type { get; }

    /// <summary>Into an object that has been begun and gets its end from the caller.</summary>
    public abstract void Write(Utf8JsonWriter to, object asset, BundleWriter bundle);

    public abstract object? Read(JsonElement from, BundleContent bundle, int index);

    public static StoredKind Of(Type type) => Array.Find(all, kind => kind.Type == type) ?? custom;

    /// <summary>By the name in the bundle, which for a game's own assets is that of their class.</summary>
    public static StoredKind Of(string name) => Array.Find(all, kind => kind.Type.Name == name) ?? custom;
}
