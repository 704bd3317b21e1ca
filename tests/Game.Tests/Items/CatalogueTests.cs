/*
 * Builds Markdown pages from the code and the scene data and compares them with the files on disk.
 * Reflection supplies the names of the script types, a search through the source text tells in
 * which folder a class lies, and the item data offers an example id for each type. The types are
 * then grouped into pages, within a page into topics by their innermost folder, and written as
 * table rows in a fixed order. A page that differs is overwritten before the test fails, so a run
 * can change the working tree.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

/// <summary>
/// docs/catalogue/ lists all behaviours for whoever furnishes a place, a page for each folder of the code. It is made from what
/// the classes say of themselves: when that has changed, this test writes the pages anew and fails once.
/// </summary>
public partial class CatalogueTests
{
    /// <summary>
    /// Turns the constants round, from number to name. Two constants with the same number would
    /// make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<int, string> typeNames = typeof(ItemScriptTypeConst).GetFields().Where(field => field.IsLiteral)
        .ToDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);

    /// <summary>
    /// "T:" is the prefix that marks types in XML documentation. A class without a summary gets an
    /// empty cell, since the lookup below falls back to null.
    /// </summary>
    static readonly Dictionary<string, string> summaries = Summaries.Of("T:Brambletown.Game.");

    [Fact]
    public void The_catalogue_says_what_the_classes_say()
    {
        using var place = new TestPlace(TestPlace.BareRoom);
        // The sorting decides which example is shown, as only the first id of a type is used:
        // things with a home come first because false sorts before true, then shorter ids, then
        // ordinal order. A type without things gives an empty sequence and so an empty cell.
        var things = SceneModel.Instance.GetItemData().Where(row => !ContentSources.IsFixture(row.id))
            .OrderBy(row => ContentSources.HomeOf(row.id) == null).ThenBy(row => row.id.Length).ThenBy(row => row.id, StringComparer.Ordinal)
            .ToLookup(row => (int)row.scriptType, row => row.id);
        var code = $"{ContentSources.root}/src/Game";
        var folders = Directory.GetFiles(code, "*.cs", SearchOption.AllDirectories).Where(file => !file.Contains("/obj/"))
            .SelectMany(file => ClassNames().Matches(File.ReadAllText(file)).Select(match => (Class: match.Groups[1].Value, Folder: Path.GetRelativePath(code, Path.GetDirectoryName(file)!).Split('/'))))
            .ToLookup(found => found.Class, found => found.Folder);
        var outdated = new List<string>();
        // The order of the cases matters, since Framework would also match the second one. A class
        // in Items/Cameras/Film goes to the page Cameras, while one directly in Items has no
        // second folder and ends up under People. First throws when no source file declares the
        // class.
        foreach (var page in ItemScriptTypeConst.scriptTypes.GroupBy(type => folders[type.Value.Name].First() switch
        {
            ["Items", "Framework", ..] => "Houses",
            ["Items", var family, ..] => family,
            _ => "People",
        }))
        {
            var text = new StringBuilder($"# {page.Key}\n\nMade by `CatalogueTests` from the summaries of the classes: change those, and not this page.\n");
            foreach (var topic in page.GroupBy(type => folders[type.Value.Name].First().Last()).OrderBy(topic => topic.Key, StringComparer.Ordinal))
            {
                text.Append($"\n## {topic.Key}\n\n| `scriptType` | for instance | what it does | its drawing needs |\n|---|---|---|---|\n");
                foreach (var (number, type) in topic.OrderBy(type => typeNames[type.Key], StringComparer.Ordinal))
                    text.Append($"| `{typeNames[number]}` | {things[number].FirstOrDefault()} | {summaries.GetValueOrDefault(type.Name)} | {string.Join(", ", NeedsAttribute.Of(type).Distinct())} |\n");
            }
            var file = $"{ContentSources.root}/docs/catalogue/{page.Key.ToLowerInvariant()}.md";
            // The whole text must match, so a changed summary, a new type or a missing file all
            // lead to writing.
            if (File.Exists(file) && File.ReadAllText(file) == text.ToString()) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text.ToString());
            outdated.Add(Path.GetFileName(file));
        }
        Assert.True(outdated.Count == 0, $"These pages of docs/catalogue/ are written anew, to be committed: {string.Join(", ", outdated)}");
    }

    /// <summary>
    /// The line must not begin with a blank, which leaves out nested classes, as these are
    /// indented.
    /// </summary>
    [GeneratedRegex(@"^\S.*\bclass (\w+)", RegexOptions.Multiline)]
    private static partial Regex ClassNames();
}
