using System.Text.Json;

namespace Brambletown.Game;

/// <summary>One game of the list that <see cref="PromoView"/> shows.</summary>
/// <param name="Id">What it is called among the installed programs.</param>
/// <param name="Title">Its name.</param>
/// <param name="Des">A line or two about it.</param>
/// <param name="Icon">The address of its picture; empty if it has none.</param>
/// <param name="Url">Where a tap leads.</param>
/// <param name="Star">From one to five.</param>
sealed record PromoEntry(string Id, string Title, string Des, string Icon, string Url, int Star)
{
    const int MostStars = 5;

    /// <summary>The text comes from outside: what is no JSON array gives an empty list, and a bad entry is left out.</summary>
    public static List<PromoEntry> ParseList(string? text)
    {
        if (string.IsNullOrEmpty(text)) return [];
        try
        {
            using var list = JsonDocument.Parse(text);
            return [.. list.RootElement.EnumerateArray().Select(Parse).OfType<PromoEntry>()];
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            Log.Warning("The list of other games can't be read.");
            return [];
        }
    }

    /// <summary>None without a title, without a link that may be opened, or with a value of the wrong kind.</summary>
    static PromoEntry? Parse(JsonElement json)
    {
        try
        {
            var stars = json.TryGetProperty("star", out var star) ? star.GetDouble() : 0;
            var entry = new PromoEntry(Text("id"), Text("title"), Text("des"), Text("icon"), Text("url"), (int)Math.Clamp(stars, 1, MostStars));
            return entry.Title != "" && Links.CanOpen(entry.Url) ? entry : null;
        }
        catch (InvalidOperationException)
        {
            return null;
        }

        string Text(string key) => (json.TryGetProperty(key, out var value) ? value.GetString() : null) ?? "";
    }
}
