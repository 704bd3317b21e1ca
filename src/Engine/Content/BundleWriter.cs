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
    readonly HashSet<string> spriteNames = [];
    readonly Dictionary<(string Kind, string Name), object> names = [];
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
        if (!spriteNames.Add(sprite.Name)) throw new ArgumentException($"{Name} has two sprites named '{sprite.Name}'.");
        IndexOf(sprite);
    }

    /// <summary>What the other bundle has is referred to and not stored again. The other one has to be saved first.</summary>
    public void Uses(BundleWriter other) => others.Add(other);

    /// <summary>Writes the bundle to its place in the folder of all built content.</summary>
    /// <param name="pack">Packs a block as the engine does, or knows already what that gives.</param>
    public void Save(string contentFolder, Func<byte[], byte[]>? pack = null)
    {
        using var index = new MemoryStream();
        using (var to = new Utf8JsonWriter(index)) WriteIndex(to);
        blocks[0] = index.ToArray();
        var path = Path.Combine(contentFolder, FileOf(Name));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // A half-written file must never stand where the game looks, nor in the way of somebody who writes the same bundle.
        var unfinished = $"{path}.new{Environment.CurrentManagedThreadId}";
        using (var file = File.Create(unfinished)) BundleFile.Write(file, blocks, pack ?? BundleFile.Pack);
        File.Move(unfinished, path, overwrite: true);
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
        if (asset is not (Asset or Node { IsTemplate: true, Parent: null }))
            throw new ArgumentException($"{asset} can't be stored: only assets and whole templates can.");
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
            if (others.Find(o => o.Has(asset)) is { } owner)
            {
                needs.Add(owner.Name);
                to.WriteString("in", owner.Name);
                to.WriteString("name", owner.NameOf(asset));
            }
            else
            {
                names.TryAdd((KindOf(asset.GetType()), NameOf(asset)), asset);
                to.WriteString("name", NameOf(asset));
                if (keys.TryGetValue(asset, out var key)) to.WriteString("key", key);
                StoredKind.Of(asset.GetType()).Write(to, asset, this);
            }
            to.WriteEndObject();
        }
        to.WriteEndArray();
        to.WriteEndObject();
    }

    /// <summary>Of two things with one name others can only get the first.</summary>
    bool Has(object asset) => names.GetValueOrDefault((KindOf(asset.GetType()), NameOf(asset))) == asset;

    /// <summary>What other bundles call it, together with its kind.</summary>
    string NameOf(object asset) => asset is Asset named ? named.Name : keys.GetValueOrDefault(asset, "");
}
