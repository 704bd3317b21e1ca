using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.ContentBuilder;

/// <summary>
/// A family: many things that are drawn from the same parts. <c>"looks"</c> says how each one looks, by its number or name;
/// <c>"row"</c> holds what the rows of all of them have in common. A thing with fields of its own has its look in "look".
/// What hardly anybody in the town wears stands in <c>"rare"</c> instead, and is drawn on pages of its own: no place loads them.
/// </summary>
sealed class LookFile
{
    public required JsonObject Row { get; init; }

    public List<(string Id, Look Look, JsonObject Row)> Things { get; } = [];

    public HashSet<string> Rare { get; } = [];

    public static LookFile Read(Work work, string path, IReadOnlyDictionary<string, string> colors)
    {
        var root = Parse(work, path);
        var file = new LookFile { Row = root["row"] as JsonObject ?? [] };
        var rare = root["rare"] as JsonObject ?? [];
        foreach (var (id, thing) in (root["looks"] as JsonObject ?? []).Concat(rare))
        {
            var place = $"{path}, {id}";
            var own = thing as JsonObject ?? [];
            var look = thing is JsonObject ? own["look"] : thing;
            if (look is not JsonValue value || !value.TryGetValue<string>(out var text))
            {
                work.Error($"{place}: says no look; write \"{id}\": \"PART COLOUR, PART COLOUR\"");
                continue;
            }
            own = own.DeepClone().AsObject();
            own.Remove("look");
            if (rare.ContainsKey(id) && !file.Rare.Add(id)) work.Error($"{place}: it stands in \"looks\" and in \"rare\"; take it out of one of them");
            file.Things.Add((id, Look.Parse(text, place, colors, work.Error), own));
        }
        return file;
    }

    /// <summary>The colours that looks name, from <c>people/colours.json</c>.</summary>
    public static Dictionary<string, string> ReadColors(Work work, string path)
    {
        var colors = new Dictionary<string, string>();
        if (!work.Has(path)) return colors;
        foreach (var (name, color) in Parse(work, path))
        {
            if (color is JsonValue value && value.TryGetValue<string>(out var text)) colors.Add(name, text);
            else work.Error($"{path}, {name}: is no colour; write \"{name}\": \"#FFC83D\"");
        }
        return colors;
    }

    static JsonObject Parse(Work work, string path)
    {
        var root = WrittenJson.Parse(path, work.ReadText(path));
        return root.ValueKind == JsonValueKind.Object ? JsonObject.Create(root)! : [];
    }
}
