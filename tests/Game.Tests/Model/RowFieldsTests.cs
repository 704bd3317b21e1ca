/*
 * Builds the page of fields from three sources and compares it with the one on the disk. The
 * source text of ItemData gives the order and the headings, reflection gives the types and
 * defaults, and the summaries give the descriptions. The two patterns at the end pick the lines
 * out of the source, so they depend on how that file is laid out.
 */
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

/// <summary>
/// docs/content/fields.md lists the fields of a row. It is made from the summaries in <see cref="ItemData"/>, in their order and
/// under their headings: when those have changed, this test writes the page anew and fails once.
/// </summary>
public partial class RowFieldsTests
{
    const string Head = """
        # The fields of a row

        Made by `RowFieldsTests` from `src/Game/Model/Tables/ItemData.cs`: change that, and not this page. A row names only what differs from the default. Lengths are in units, of which a drawing has one for 100 pixels.

        """;

    [Fact]
    public void The_page_says_what_the_class_says()
    {
        var summaries = Summaries.Of("F:Brambletown.Game.ItemData.");
        var row = new ItemData();
        var (text, missing) = (new StringBuilder(Head), new List<string>());
        foreach (var line in File.ReadLines($"{ContentSources.root}/src/Game/Model/Tables/ItemData.cs"))
        {
            if (Heading().Match(line) is { Success: true } heading) text.Append($"\n## {heading.Groups[1]}\n\n| field | is | what it does |\n|---|---|---|\n");
            // A line counts only if it looks like a field and the class has a public field of that
            // name.
            if (Field().Match(line) is not { Success: true } match || typeof(ItemData).GetField(match.Groups[1].Value) is not { } field) continue;
            // The only two that no row names.
            if (field.IsInitOnly || field.Name == nameof(ItemData.composeData)) continue;
            // The names are collected first, so one failure tells them all, and it comes before
            // the page is written.
            if (!summaries.TryGetValue(field.Name, out var summary)) missing.Add(field.Name);
            text.Append($"| `{field.Name}` | {KindOf(field, row, summary ?? "")} | {summary} |\n");
        }
        Assert.True(missing.Count == 0, $"These fields of a row have no summary: {string.Join(", ", missing)}");
        var page = $"{ContentSources.root}/docs/content/fields.md";
        // Line endings and spaces count too, since the whole text is compared.
        if (File.Exists(page) && File.ReadAllText(page) == text.ToString()) return;
        File.WriteAllText(page, text.ToString());
        Assert.Fail("docs/content/fields.md is written anew, to be committed.");
    }

    static string KindOf(FieldInfo field, ItemData row, string summary)
    {
        var type = field.FieldType;
        // Such a field holds a plain text or number in code, but its summary says that a row gives
        // a name, so the wording of summaries affects this column.
        var isNamed = summary.Contains("by its name in") || summary.Contains("by their names in");
        var kind = (isNamed ? "name" : NameOf(type.GetElementType() ?? type)) + (type.IsArray ? "s" : "");
        // The default comes from a new ItemData and is shown only for a float other than 0. An
        // array is named by its element type with an s, so float[] gives "numbers".
        return field.GetValue(row) is float usual and not 0 ? $"{kind}, {usual} by default" : kind;
    }

    static string NameOf(Type type) => type == typeof(bool) ? "true or false" : type == typeof(string) ? "text" : type == typeof(Color) ? "colour"
        : type == typeof(float) ? "number" : type.IsEnum ? "word" : "whole number";

    [GeneratedRegex(@"^    // (.+)$")]
    private static partial Regex Heading();

    /// <summary>
    /// Takes the last word before the semicolon or before a simple default: "public float x = 1f;"
    /// gives x. An opening bracket before the name rules out methods.
    /// </summary>
    [GeneratedRegex(@"^    public [^(]*?(\w+)(?: = [^=;]+)?;$")]
    private static partial Regex Field();
}
