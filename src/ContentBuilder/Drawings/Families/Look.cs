namespace Brambletown.ContentBuilder;

/// <summary>One of the things that a look is put together from, in one or two colours.</summary>
readonly record struct Layer(string Part, string Color, string SecondColor);

/// <summary>How a thing of a family looks, as written: "jumper sun, stripes cream, bow coral white".</summary>
sealed record Look(string Place, IReadOnlyList<Layer> Layers)
{
    public static Look Parse(string text, string place, IReadOnlyDictionary<string, string> colors, Action<string> error)
    {
        var layers = new List<Layer>();
        foreach (var layer in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = layer.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 3) error($"{place}: '{layer}' has more than a name and two colours; a comma is missing");
            layers.Add(new(words[0], ColorOf(words.ElementAtOrDefault(1)), ColorOf(words.ElementAtOrDefault(2))));
        }
        return new(place, layers);

        string ColorOf(string? name)
        {
            if (name is null or ['#', ..]) return name ?? "#FFFFFF";
            if (colors.TryGetValue(name, out var color)) return color;
            error($"{place}: there is no colour '{name}'{NameHint.DidYouMean(name, colors.Keys)}");
            return "#FFFFFF";
        }
    }
}
