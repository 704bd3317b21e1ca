namespace Brambletown.Engine;

/// <summary>Which bundles have to be open before things from another one can be loaded.</summary>
public sealed class Manifest : Asset
{
    /// <summary>Where the builder puts the manifest of all content.</summary>
    public const string BundleName = "streamingassets";
    public const string AssetName = "manifest";

    /// <summary>A bundle with all that it needs, in the order in which they are opened.</summary>
    public sealed class Entry
    {
        public string bundle = "";
        public string[] needs = [];
    }

    public List<Entry> entries = [];

    Dictionary<string, string[]>? byBundle;

    /// <summary>All bundles that this one needs, also those that they need in turn.</summary>
    public string[] GetDependencies(string bundle)
    {
        byBundle ??= entries.ToDictionary(e => e.bundle, e => e.needs);
        return byBundle.GetValueOrDefault(bundle.ToLowerInvariant(), []);
    }
}
