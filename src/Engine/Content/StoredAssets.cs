/*
 * Stores assets that need no layout of their own: a game's assets as their settings, and assets
 * made of bytes as the number of a block in the bundle. StoredKind picks the entry by the asset's
 * class when writing and by the stored name when reading, and falls back to StoredSettings.
 */
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>A game's own assets.</summary>
sealed class StoredSettings : StoredKind
{
    public override Type Type => typeof(Asset);

    /// <summary>
    /// Settings equal to those of a newly made asset are left out. Reading starts from a new one as
    /// well, so these take whatever its constructor gives at that time.
    /// </summary>
    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        to.WritePropertyName("set");
        Settings.Write(to, asset, new BundleLinks(bundle), Activator.CreateInstance(asset.GetType()));
    }

    public override object? Read(JsonElement from, BundleContent bundle, int index)
    {
        var name = from.GetProperty("is").GetString()!;
        if (ComponentTypes.Find(name, typeof(Asset)) is not { } type)
            throw new FormatException($"there is no kind of asset named {name}");
        var asset = (Asset)Activator.CreateInstance(type)!;
        // Known before its settings are read: assets may refer to each other.
        bundle.Keep(index, asset);
        // With no list for errors, settings that don't fit are told in the log and the asset is
        // still returned.
        Settings.Read(asset, from.GetProperty("set"), new ContentLinks(bundle), null);
        return asset;
    }
}

/// <summary>An asset that is nothing but a file's bytes.</summary>
abstract class StoredFile<T>(Func<T, byte[]> bytesOf, Func<byte[], T> make) : StoredKind where T : Asset
{
    /// <summary>
    /// Compared for equality, so a class derived from T isn't stored by this kind.
    /// </summary>
    public override Type Type => typeof(T);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle) =>
        to.WriteNumber("block", bundle.AddBlock(bytesOf((T)asset)));

    public override object Read(JsonElement from, BundleContent bundle, int index) =>
        make(bundle.File.Unpack(from.GetProperty("block").GetInt32()));
}

sealed class StoredBytes() : StoredFile<BytesAsset>(asset => asset.Bytes, bytes => new(bytes));

sealed class StoredFont() : StoredFile<Font>(asset => asset.File, bytes => new(bytes));
