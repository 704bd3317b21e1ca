using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Brambletown.Game.Tests;

/// <summary>What the game's code says of itself, for pages that are made of it.</summary>
static partial class Summaries
{
    static readonly Lazy<XElement[]> members = new(() =>
        [.. XDocument.Load(Path.ChangeExtension(typeof(BaseItem).Assembly.Location, "xml")).Descendants("member")]);

    /// <summary>The summaries as text, by the rest of their members' names.</summary>
    /// <param name="prefix">Such as "T:" and a namespace for classes, or "F:" and a class for its fields.</param>
    public static Dictionary<string, string> Of(string prefix) => members.Value
        .Where(member => member.Attribute("name")!.Value.StartsWith(prefix) && member.Element("summary") != null)
        .ToDictionary(member => member.Attribute("name")!.Value[prefix.Length..], member => TextOf(member.Element("summary")!));

    /// <summary>References by the last part of their names.</summary>
    static string TextOf(XElement summary) => Spaces().Replace(string.Concat(summary.Nodes().Select(node => node switch
    {
        XElement { Value: "" } reference => reference.Attributes().First().Value.Split('.', ':').Last(),
        XElement element => element.Value,
        _ => node.ToString(),
    })), " ").Trim().Replace("|", "\\|");

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}
