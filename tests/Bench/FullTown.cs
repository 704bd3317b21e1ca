using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brambletown.Bench;

/// <summary>
/// The town once every house on the map is open: places that aren't drawn yet are copies of others, with their things and a few
/// sounds. Their colours differ a little, so that each picture has to be painted.
/// </summary>
static partial class FullTown
{
    const int Places = 123, SoundsOfPlace = 3;

    /// <summary>What has to lie over the game's own content for that.</summary>
    public static void WriteCopies(string to)
    {
        var places = Directory.GetFiles("content/places", "map*.svg").Where(path => !Path.GetFileName(path).StartsWith("map100", StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToList();
        // A place's folder has dozens of things; the others are a few parts.
        var folders = Directory.GetDirectories("content/items").Where(path => Directory.GetFiles(path, "*.svg").Length >= 50).Order(StringComparer.Ordinal).ToList();
        var sounds = Directory.GetFiles("content/sounds").Order(StringComparer.Ordinal).ToList();
        for (var i = 0; i < Places - places.Count; i++)
        {
            var (name, shade) = ($"copy{i}", 1 + i / folders.Count);
            Copy([places[i % places.Count]], Path.Combine(to, "places"), name, shade);
            Copy(Directory.GetFiles(folders[i % folders.Count]), Path.Combine(to, "items", name), name, shade);
            Copy(Enumerable.Range(i * SoundsOfPlace, SoundsOfPlace).Select(number => sounds[number % sounds.Count]), Path.Combine(to, "sounds"), name, shade);
        }
    }

    static void Copy(IEnumerable<string> files, string to, string prefix, int shade)
    {
        Directory.CreateDirectory(to);
        foreach (var file in files)
        {
            var (name, text) = (Path.GetFileName(file), File.ReadAllText(file));
            var copy = Path.Combine(to, prefix + name);
            if (name.EndsWith(".svg", StringComparison.Ordinal)) File.WriteAllText(copy, Colour().Replace(text, colour => Shade(colour.Value, shade)));
            else if (name.EndsWith(".txt", StringComparison.Ordinal) || name.EndsWith(".json", StringComparison.Ordinal) && IsOneRow(text)) File.WriteAllText(copy, text);
            else if (name.EndsWith(".keys", StringComparison.Ordinal))
            {
                // Key frames are found by the drawing's name or by the skeleton's, so they get both.
                File.WriteAllText(copy, text);
                File.WriteAllText(Path.Combine(to, name), text);
            }
        }
    }

    /// <summary>Rows that stand together in a file have names of their own, which nobody else may have.</summary>
    static bool IsOneRow(string json)
    {
        using var row = JsonDocument.Parse(json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return row.RootElement.EnumerateObject().All(field => field.Value.ValueKind != JsonValueKind.Object);
    }

    static string Shade(string colour, int by) => (int.Parse(colour, NumberStyles.HexNumber, CultureInfo.InvariantCulture) ^ by).ToString("X6", CultureInfo.InvariantCulture);

    [GeneratedRegex("(?<=\"#)[0-9A-Fa-f]{6}(?=\")")]
    private static partial Regex Colour();
}
