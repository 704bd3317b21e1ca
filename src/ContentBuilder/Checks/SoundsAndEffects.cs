using System.Text.RegularExpressions;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The sounds and effects that there are. The file of each one that is asked for is noted with the job, so the job is done
/// again when that file goes, also if it came from the cache.
/// </summary>
sealed partial class SoundsAndEffects(Work work, ContentFiles files)
{
    readonly Kind sounds = new("sound", "sounds/{0}.txt", [.. files.In("sounds", ".txt"), .. files.In("music", ".txt")]);
    readonly Kind effects = new("effect", "effects/{0}.svg", [.. files.In("effects", ".svg")]);

    /// <summary>The words of a text that look like the name of a sound or of an effect.</summary>
    public static IEnumerable<string> NamedIn(string text) => Name().Matches(text).Select(match => match.Value);

    /// <summary>"'sound_x', which is no sound; ..." with the mend, or none if there is such a sound.</summary>
    public string? MissingSound(string name) => Missing(sounds, name, name);

    public string? MissingEffect(string name) => Missing(effects, name, name);

    /// <summary>For a name of either kind. One that ends with "_" is the beginning of several, and one of them is enough.</summary>
    public string? Missing(string name)
    {
        var kind = name.StartsWith("efc_", StringComparison.Ordinal) ? effects : sounds;
        var first = name.EndsWith('_') ? kind.Paths.Keys.FirstOrDefault(known => known.StartsWith(name, StringComparison.Ordinal)) ?? name + "1" : name;
        return Missing(kind, name, first);
    }

    string? Missing(Kind kind, string name, string file)
    {
        if (kind.Paths.TryGetValue(file, out var path) && work.Has(path)) return null;
        var (hint, add) = (NameHint.DidYouMean(name, kind.Paths.Keys), kind.NewPath.Replace("{0}", file));
        return $"'{name}', which is no {kind.Word}{(hint == "" ? "; add" : hint + " Otherwise add")} {add}";
    }

    [GeneratedRegex(@"\b(sound|efc)_\w+")]
    private static partial Regex Name();

    sealed record Kind(string Word, string NewPath, string[] Files)
    {
        public Dictionary<string, string> Paths { get; } =
            Files.SelectMany(path => SoundFile.NamesOf(path).Select(name => (name, path))).DistinctBy(file => file.name).ToDictionary();
    }
}
