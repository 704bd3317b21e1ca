using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>A bundle's file, checked, and the list of what lies in it. It never changes, and belongs to no running engine.</summary>
sealed class BundleIndex
{
    /// <exception cref="InvalidDataException">This is no bundle, or a damaged one.</exception>
    /// <remarks>Worker threads call this, so nothing of the running engine may be touched.</remarks>
    public BundleIndex(byte[] file)
    {
        File = new(file);
        Entries = [.. JsonElement.Parse(File.Unpack(0)).GetProperty("assets").EnumerateArray().Select(Read)];
        foreach (var (i, entry) in Entries.Index())
        {
            if (entry.Owner != null) continue;
            Names.TryAdd((entry.Kind, entry.Name), i);
            if (entry.Json.TryGetProperty("key", out var key)) Keys.TryAdd(key.GetString()!, i);
        }
    }

    public BundleFile File { get; }

    public Entry[] Entries { get; }

    /// <summary>The numbers of the entries that can be loaded by a name.</summary>
    public Dictionary<string, int> Keys { get; } = [];

    /// <summary>The numbers of the entries that other bundles can borrow.</summary>
    public Dictionary<(string Kind, string Name), int> Names { get; } = [];

    static Entry Read(JsonElement json) => new(
        json.GetProperty("is").GetString()!, json.GetProperty("name").GetString()!, json.TryGetProperty("in", out var owner) ? owner.GetString() : null, json);

    /// <param name="Owner">The bundle that it is borrowed from; none if it lies in this one.</param>
    public readonly record struct Entry(string Kind, string Name, string? Owner, JsonElement Json);
}
