using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>What lies in an open bundle. Bytes are unpacked beforehand; the things themselves are made when asked for.</summary>
sealed class BundleContent
{
    readonly byte[][] blocks;
    readonly JsonElement[] entries;
    readonly object?[] made;
    readonly Dictionary<string, int> keys = [];
    Dictionary<string, Sprite>? spritesByName;

    /// <exception cref="InvalidDataException">This is no bundle, or a damaged one.</exception>
    /// <remarks>Worker threads call this, so nothing of the running engine may be touched.</remarks>
    public BundleContent(string name, byte[] file)
    {
        Name = name;
        blocks = BundleFile.Read(file);
        entries = [.. JsonDocument.Parse(blocks[0]).RootElement.GetProperty("assets").EnumerateArray()];
        made = new object?[entries.Length];
        for (var i = 0; i < entries.Length; i++)
            if (!entries[i].TryGetProperty("in", out _) && entries[i].TryGetProperty("key", out var key))
                keys.TryAdd(key.GetString()!, i);
    }

    public string Name { get; }

    /// <summary>Names match without regard to case, with or without their ending.</summary>
    public static string KeyOf(string name) => Path.ChangeExtension(name, null).ToLowerInvariant();

    public byte[] Block(int number) => blocks[number];

    public void Keep(int index, object asset) => made[index] = asset;

    public object? Load(string name) => keys.TryGetValue(KeyOf(name), out var index) ? Get(index) : null;

    public Sprite? FindSprite(string name)
    {
        if (spritesByName == null)
        {
            spritesByName = [];
            foreach (var sprite in GetAll<Sprite>()) spritesByName.TryAdd(sprite.Name, sprite);
        }
        return spritesByName.GetValueOrDefault(name);
    }

    public T[] GetAll<T>() where T : class
    {
        var name = BundleWriter.KindOf(typeof(T));
        return [.. Enumerable.Range(0, entries.Length)
            .Where(i => entries[i].GetProperty("is").ValueEquals(name) && !entries[i].TryGetProperty("in", out _))
            .Select(Get).OfType<T>()];
    }

    /// <summary>The asset with that number, or none if it can't be made; that is told in the log.</summary>
    public object? Get(int index)
    {
        if (made[index] is { } known) return known;
        var entry = entries[index];
        try
        {
            var asset = entry.TryGetProperty("in", out var other)
                ? GetFrom(other.GetString()!, entry)
                : StoredKind.Find(entry.GetProperty("is").GetString()!).Read(entry, this, index);
            if (asset is Asset named && entry.TryGetProperty("name", out var name)) named.Name = name.GetString()!;
            return made[index] = asset;
        }
        catch (Exception failure) when (failure is FormatException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Error($"Something in {Name} can't be loaded: {failure.Message}");
            return null;
        }
    }

    object? GetFrom(string bundle, JsonElement entry)
    {
        var content = Bundle.FindOpen(bundle);
        var isSprite = entry.TryGetProperty("name", out var name);
        var wanted = (isSprite ? name : entry.GetProperty("key")).GetString()!;
        var found = isSprite ? content?.FindSprite(wanted) : content?.Load(wanted);
        if (found == null) Log.Warning($"{Name} needs '{wanted}' of {bundle}, which {(content == null ? "isn't open" : "lacks it")}.");
        return found;
    }
}
