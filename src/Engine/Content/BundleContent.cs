using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>What lies in an open bundle. Its bytes are checked beforehand; the things themselves are made when asked for.</summary>
sealed class BundleContent
{
    readonly JsonElement[] entries;
    readonly object?[] made;
    readonly Dictionary<string, int> keys = [];
    readonly Dictionary<(string Kind, string Name), int> names = [];

    /// <exception cref="InvalidDataException">This is no bundle, or a damaged one.</exception>
    /// <remarks>Worker threads call this, so nothing of the running engine may be touched.</remarks>
    public BundleContent(string name, byte[] file)
    {
        Name = name;
        File = new(file);
        entries = [.. JsonDocument.Parse(File.Unpack(0)).RootElement.GetProperty("assets").EnumerateArray()];
        made = new object?[entries.Length];
        for (var i = 0; i < entries.Length; i++)
        {
            if (IsBorrowed(entries[i])) continue;
            names.TryAdd(WhatItIs(entries[i]), i);
            if (entries[i].TryGetProperty("key", out var key)) keys.TryAdd(key.GetString()!, i);
        }
    }

    public string Name { get; }

    public BundleFile File { get; }

    /// <summary>Names match without regard to case, with or without their ending.</summary>
    public static string KeyOf(string name) => Path.ChangeExtension(name, null).ToLowerInvariant();

    public void Keep(int index, object asset) => made[index] = asset;

    public object? Load(string name) => keys.TryGetValue(KeyOf(name), out var index) ? Get(index) : null;

    public T[] GetAll<T>() where T : class
    {
        var kind = BundleWriter.KindOf(typeof(T));
        return [.. Enumerable.Range(0, entries.Length)
            .Where(i => WhatItIs(entries[i]).Kind == kind && !IsBorrowed(entries[i]))
            .Select(Make).OfType<T>()];
    }

    /// <summary>The asset with that number, or none if it can't be made; that is logged.</summary>
    public object? Get(int index)
    {
        var asset = Make(index);
        // A template's sprites are wanted together, also the frames and states that it doesn't show yet.
        (asset as Sprite)?.Want();
        return asset;
    }

    object? Make(int index)
    {
        if (made[index] is { } known) return known;
        var entry = entries[index];
        try
        {
            var (kind, name) = WhatItIs(entry);
            var asset = IsBorrowed(entry) ? Borrow(entry) : StoredKind.Of(kind).Read(entry, this, index);
            if (asset is Asset named) named.Name = name;
            return made[index] = asset;
        }
        catch (Exception failure) when (failure is FormatException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Error($"Something in {Name} can't be loaded: {failure.Message}");
            return null;
        }
    }

    object? Borrow(JsonElement entry)
    {
        var what = WhatItIs(entry);
        var owner = entry.GetProperty("in").GetString()!;
        var content = Bundle.FindOpen(owner);
        if (content != null && content.names.TryGetValue(what, out var index)) return content.Get(index);
        Log.Warning($"{Name} needs the {what.Kind} '{what.Name}' of {owner}, which {(content == null ? "isn't open" : "lacks it")}.");
        return null;
    }

    static bool IsBorrowed(JsonElement entry) => entry.TryGetProperty("in", out _);

    static (string Kind, string Name) WhatItIs(JsonElement entry) =>
        (entry.GetProperty("is").GetString()!, entry.GetProperty("name").GetString()!);
}
