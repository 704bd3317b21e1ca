using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Stores live objects so that reading gives them back equal: templates with their components and settings, sprites,
/// assets of the game's own. What they refer to comes along by itself, unless another bundle has it.
/// </summary>
public sealed class BundleWriter(string name)
{
    const string Ending = ".bundle";

    readonly List<byte[]> blocks = [[]];
    readonly List<object> assets = [];
    readonly Dictionary<object, int> indices = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<object, string> keys = new(ReferenceEqualityComparer.Instance);
    readonly List<BundleWriter> others = [];
    readonly SortedSet<string> needs = new(StringComparer.Ordinal);

    /// <summary>Another number than at the last build: all bundles have to be written again.</summary>
    public static int Format => BundleFile.Format;

    public string Name { get; } = name.ToLowerInvariant();

    /// <summary>The bundles that have to be open when things from this one are loaded. Complete once it is saved.</summary>
    public IReadOnlyCollection<string> Needs => needs;

    /// <summary>
    /// Stores something under the name by which it is loaded. Its ending (".prefab") and the case don't count.
    /// </summary>
    public void Add(string key, object asset)
    {
        key = BundleContent.KeyOf(key);
        if (keys.ContainsValue(key)) throw new ArgumentException($"{Name} has two assets named '{key}'.");
        IndexOf(asset);
        keys.Add(asset, key);
    }

    /// <summary>Sprites are found by their own names, letter for letter.</summary>
    public void Add(Sprite sprite)
    {
        if (assets.Any(a => a is Sprite other && other != sprite && other.Name == sprite.Name))
            throw new ArgumentException($"{Name} has two sprites named '{sprite.Name}'.");
        IndexOf(sprite);
    }

    /// <summary>What the other bundle has is referred to and not stored again. The other one has to be filled first.</summary>
    public void Uses(BundleWriter other) => others.Add(other);

    /// <summary>Writes the bundle to its place in the folder of all built content.</summary>
    public void Save(string contentFolder)
    {
        using var index = new MemoryStream();
        using (var to = new Utf8JsonWriter(index)) WriteIndex(to);
        blocks[0] = index.ToArray();
        var path = Path.Combine(contentFolder, FileOf(Name));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // A half-written file must never stand where the game looks.
        using (var file = File.Create(path + ".new")) BundleFile.Write(file, blocks);
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Where a bundle lies below the folder of all built content.</summary>
    public static string FileOf(string bundle) => bundle + Ending;

    /// <summary>The bundle in that file.</summary>
    public static string NameOf(string file) => file[..^Ending.Length];

    internal static string KindOf(Type type) => type.IsAssignableTo(typeof(Asset)) ? ComponentTypes.NameOf(type) : type.Name;

    internal int AddBlock(byte[] block)
    {
        blocks.Add(block);
        return blocks.Count - 1;
    }

    /// <summary>The asset's number here; a new one is stored too.</summary>
    internal int IndexOf(object asset)
    {
        if (indices.TryGetValue(asset, out var index)) return index;
        if (!StoredKind.Has(asset.GetType())) throw new ArgumentException($"{asset} can't be stored in a bundle.");
        if (asset is Node { IsTemplate: false } or Node { Parent: not null })
            throw new ArgumentException($"{asset} can't be stored: only whole templates can.");
        indices.Add(asset, assets.Count);
        assets.Add(asset);
        return assets.Count - 1;
    }

    void WriteIndex(Utf8JsonWriter to)
    {
        to.WriteStartObject();
        to.WriteStartArray("assets");
        // The list grows on the way by what the assets refer to.
        for (var i = 0; i < assets.Count; i++)
        {
            var asset = assets[i];
            to.WriteStartObject();
            to.WriteString("is", KindOf(asset.GetType()));
            if (others.Find(o => o.Knows(asset)) is { } owner)
            {
                needs.Add(owner.Name);
                to.WriteString("in", owner.Name);
                to.WriteString(asset is Sprite ? "name" : "key", asset is Sprite sprite ? sprite.Name : owner.keys[asset]);
            }
            else
            {
                if (keys.TryGetValue(asset, out var key)) to.WriteString("key", key);
                if (NameOf(asset) is { } name) to.WriteString("name", name);
                StoredKind.Find(asset.GetType())!.Write(to, asset, this);
            }
            to.WriteEndObject();
        }
        to.WriteEndArray();
        to.WriteStartArray("needs");
        foreach (var need in needs) to.WriteStringValue(need);
        to.WriteEndArray();
        to.WriteEndObject();
    }

    bool Knows(object asset) => asset is Sprite ? indices.ContainsKey(asset) : keys.ContainsKey(asset);

    static string? NameOf(object asset) => asset switch
    {
        Sprite sprite => sprite.Name,
        Texture texture => texture.Name,
        Material material => material.Name,
        Asset other => other.Name,
        _ => null,
    };
}
