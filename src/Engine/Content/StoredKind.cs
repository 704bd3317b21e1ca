using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>How the assets of one class are written into a bundle and made again.</summary>
abstract class StoredKind
{
    static readonly StoredKind[] all = [new StoredTree(), new StoredSprite(), new StoredTexture(), new StoredFont(), new StoredBytes()];
    static readonly StoredKind custom = new StoredSettings();

    public abstract Type Type { get; }

    /// <summary>Into an object that has been begun and gets its end from the caller.</summary>
    public abstract void Write(Utf8JsonWriter to, object asset, BundleWriter bundle);

    public abstract object? Read(JsonElement from, BundleContent bundle, int index);

    public static bool Has(Type type) => Find(type) != null;

    public static StoredKind? Find(Type type)
    {
        foreach (var kind in all)
            if (kind.Type == type) return kind;
        return type.IsAssignableTo(custom.Type) ? custom : null;
    }

    /// <summary>By the name in the bundle, which for a game's own assets is that of their class.</summary>
    public static StoredKind Find(string name)
    {
        foreach (var kind in all)
            if (kind.Type.Name == name) return kind;
        return custom;
    }
}

sealed class StoredSettings : StoredKind
{
    public override Type Type => typeof(Asset);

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
        Settings.Read(asset, from.GetProperty("set"), new ContentLinks(bundle), null);
        return asset;
    }
}

sealed class StoredBytes : StoredKind
{
    public override Type Type => typeof(BytesAsset);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle) =>
        to.WriteNumber("block", bundle.AddBlock(((BytesAsset)asset).Bytes));

    public override object Read(JsonElement from, BundleContent bundle, int index) =>
        new BytesAsset(bundle.Block(from.GetProperty("block").GetInt32()));
}

sealed class StoredFont : StoredKind
{
    public override Type Type => typeof(Font);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle) =>
        to.WriteNumber("block", bundle.AddBlock(((Font)asset).File));

    public override object Read(JsonElement from, BundleContent bundle, int index) =>
        new Font(bundle.Block(from.GetProperty("block").GetInt32()));
}

sealed class StoredTexture : StoredKind
{
    public override Type Type => typeof(Texture);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var texture = (Texture)asset;
        to.WriteNumber("width", texture.Width);
        to.WriteNumber("height", texture.Height);
        to.WriteNumber("block", bundle.AddBlock(texture.Pixels));
    }

    public override object Read(JsonElement from, BundleContent bundle, int index) =>
        new Texture(from.GetProperty("width").GetInt32(), from.GetProperty("height").GetInt32(),
            bundle.Block(from.GetProperty("block").GetInt32()));
}

sealed class StoredSprite : StoredKind
{
    public override Type Type => typeof(Sprite);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var sprite = (Sprite)asset;
        to.WriteNumber("texture", bundle.IndexOf(sprite.Texture));
        to.WriteStartArray("rect");
        foreach (var value in (ReadOnlySpan<float>)[sprite.Rect.X, sprite.Rect.Y, sprite.Rect.Width, sprite.Rect.Height,
                     sprite.Pivot.X, sprite.Pivot.Y, sprite.TexelsPerUnit])
            to.WriteNumberValue(value);
        to.WriteEndArray();
    }

    public override object? Read(JsonElement from, BundleContent bundle, int index)
    {
        if (bundle.Get(from.GetProperty("texture").GetInt32()) is not Texture texture) return null;
        var rect = from.GetProperty("rect").EnumerateArray().Select(n => n.GetSingle()).ToArray();
        return new Sprite(from.GetProperty("name").GetString()!, texture, new(rect[0], rect[1], rect[2], rect[3]),
            new(rect[4], rect[5]), rect[6]);
    }
}
