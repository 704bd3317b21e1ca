using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

/// <summary>What the files of the content say, so that no test keeps a list of places or rows.</summary>
public static class ContentSources
{
    public static readonly string root = FindRoot(AppContext.BaseDirectory);

    static readonly SortedDictionary<int, string> placeFiles = new(
        Directory.GetFiles($"{root}/content/places", "map*.svg").ToDictionary(file => int.Parse(Path.GetFileNameWithoutExtension(file)["map".Length..])));

    static readonly Lazy<ILookup<string, int>> homes = new(() =>
        placeFiles.SelectMany(place => Matches(place.Value, """data-item="([^",]+)""").Select(id => (id, place.Key))).ToLookup(at => at.id, at => at.Key));

    static readonly Lazy<HashSet<string>> fixtures = new(() =>
    [
        .. Directory.GetFiles($"{root}/tests/Content/items", "*.json", SearchOption.AllDirectories)
            .SelectMany(file => Matches(file, """ *"([^"]+)"\s*:\s*\{""").Append(Path.GetFileNameWithoutExtension(file))),
    ]);

    /// <summary>The number of every place that is drawn.</summary>
    public static TheoryData<int> Places => [.. placeFiles.Keys];

    /// <summary>The ids of the items that have a row of their own in a folder below "items".</summary>
    public static IEnumerable<string> ItemsIn(string folder) =>
        Directory.GetFiles($"{root}/content/items/{folder}", "*.json").Select(file => Path.GetFileNameWithoutExtension(file)).Order();

    /// <summary>The first place in which such an item stands; null if it stands in none.</summary>
    public static int? HomeOf(string id) => homes.Value[id].Cast<int?>().FirstOrDefault();

    /// <summary>The places in which an item stands whose id is wanted.</summary>
    public static int[] PlacesWith(Func<string, bool> isWanted) => [.. homes.Value.Where(home => isWanted(home.Key)).SelectMany(home => home).Distinct()];

    /// <summary>The ids of what stands in a place.</summary>
    public static IEnumerable<string> ThingsIn(int place) => homes.Value.Where(home => home.Contains(place)).Select(static home => home.Key);

    /// <summary>What stands in the places, or is named by a table: people in drawers, goods, recipes, decorations.</summary>
    public static IEnumerable<string> Offered => homes.Value.Select(home => home.Key)
        .Concat(Directory.GetFiles($"{root}/content/tables", "*.json", SearchOption.AllDirectories).SelectMany(file => Matches(file, "([\\w]+)")));

    /// <summary>Whether the row is only there for tests. Some of those are wrong on purpose.</summary>
    public static bool IsFixture(string id) => fixtures.Value.Contains(id);

    static IEnumerable<string> Matches(string file, string pattern) => Regex.Matches(File.ReadAllText(file), pattern).Select(match => match.Groups[1].Value);

    static string FindRoot(string folder) => File.Exists(Path.Combine(folder, "Brambletown.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);
}
