using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>
/// All drawings by their file's name, which is unique, so that one can use a part of another:
/// <c>href="shapes.svg#star"</c>. Each file is parsed once; <paramref name="open"/> gives its place on the disk.
/// </summary>
sealed partial class DrawingLibrary(IReadOnlyDictionary<string, string> fileByName, Func<string, string> open)
{
    readonly ConcurrentDictionary<string, Lazy<(XElement Root, Dictionary<string, XElement> Ids)>> parsed = new();

    /// <summary>The outermost element. Throws an <see cref="XmlException"/> on a file that is no XML.</summary>
    public XElement Read(string name) => Parsed(name).Root;

    public IEnumerable<string> IdsOf(string name) => Parsed(name).Ids.Keys;

    /// <summary>What "kettle.svg#lid" stands for, or "kettle.svg" as a whole; none if nothing.</summary>
    public XElement? Find(string reference)
    {
        var (name, id) = Split(reference);
        if (!fileByName.ContainsKey(name)) return null;
        return id == "" ? Read(name) : Parsed(name).Ids.GetValueOrDefault(id);
    }

    /// <summary>
    /// A copy whose references name their file, so that it means the same wherever it is put. Their targets are
    /// asked of <see cref="Find"/>.
    /// </summary>
    public static XElement Detach(XElement element, string name)
    {
        var copy = new XElement(element);
        foreach (var attribute in copy.DescendantsAndSelf().Attributes())
        {
            if (attribute.Name.LocalName == "href" && attribute.Value.StartsWith('#')) attribute.Value = name + ".svg" + attribute.Value;
            else if (attribute.Value.Contains("url(#")) attribute.Value = attribute.Value.Replace("url(#", $"url({name}.svg#");
        }
        return copy;
    }

    /// <summary>Replaces every reference in a detached element, in links and in paints.</summary>
    public static void Rename(XElement element, Func<string, string> to)
    {
        foreach (var attribute in element.DescendantsAndSelf().Attributes())
        {
            if (attribute.Name.LocalName == "href") attribute.Value = "#" + to(attribute.Value);
            else if (attribute.Value.Contains("url(")) attribute.Value = Paint().Replace(attribute.Value, m => $"url(#{to(m.Groups[1].Value)})");
        }
    }

    public static string NameOf(string reference) => Split(reference).Name;

    static (string Name, string Id) Split(string reference)
    {
        var hash = reference.IndexOf('#');
        var file = hash < 0 ? reference : reference[..hash];
        return (Path.GetFileNameWithoutExtension(file), hash < 0 ? "" : reference[(hash + 1)..]);
    }

    (XElement Root, Dictionary<string, XElement> Ids) Parsed(string name) =>
        parsed.GetOrAdd(name, key => new(() => Parse(open(fileByName[key])))).Value;

    static (XElement, Dictionary<string, XElement>) Parse(string file)
    {
        using var reader = XmlReader.Create(file, new() { DtdProcessing = DtdProcessing.Prohibit });
        var root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        var ids = new Dictionary<string, XElement>();
        foreach (var element in root.Descendants())
            if (element.Get("id") is { } id) ids.TryAdd(id, element);
        return (root, ids);
    }

    [GeneratedRegex(@"url\(['""]?([^)'""]+)['""]?\)")]
    private static partial Regex Paint();
}
