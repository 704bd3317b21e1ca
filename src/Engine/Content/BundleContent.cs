namespace Brambletown.Engine;

/// <summary>What lies in an open bundle. The things themselves are made when asked for.</summary>
sealed class BundleContent(string name, BundleIndex stored)
{
    readonly BundleIndex stored = stored;
    readonly object?[] made = new object?[stored.Entries.Length];

    public string Name { get; } = name;

    public BundleFile File => stored.File;

    /// <summary>Names match without regard to case, with or without their ending.</summary>
    public static string KeyOf(string name) => Path.ChangeExtension(name, null).ToLowerInvariant();

    public void Keep(int index, object asset) => made[index] = asset;

    public object? Load(string name) => stored.Keys.TryGetValue(KeyOf(name), out var index) ? Get(index) : null;

    public T[] GetAll<T>() where T : class
    {
        var kind = BundleWriter.KindOf(typeof(T));
        return [.. Enumerable.Range(0, made.Length)
            .Where(i => stored.Entries[i] is { Owner: null } entry && entry.Kind == kind)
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
        var entry = stored.Entries[index];
        try
        {
            var asset = entry.Owner is { } owner ? Borrow(owner, (entry.Kind, entry.Name)) : StoredKind.Of(entry.Kind).Read(entry.Json, this, index);
            if (asset is Asset named) named.Name = entry.Name;
            return made[index] = asset;
        }
        catch (Exception failure) when (failure is FormatException or KeyNotFoundException or InvalidOperationException)
        {
            Log.Error($"Something in {Name} can't be loaded: {failure.Message}");
            return null;
        }
    }

    object? Borrow(string owner, (string Kind, string Name) what)
    {
        var content = Bundle.FindOpen(owner);
        if (content != null && content.stored.Names.TryGetValue(what, out var index)) return content.Get(index);
        Log.Warning($"{Name} needs the {what.Kind} '{what.Name}' of {owner}, which {(content == null ? "isn't open" : "lacks it")}.");
        return null;
    }
}
