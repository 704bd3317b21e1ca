using System.Xml;
using System.Xml.Linq;

namespace Brambletown.ContentBuilder;

/// <summary>Words of the drawing language that several readers need.</summary>
static class Svg
{
    public static readonly XNamespace Space = "http://www.w3.org/2000/svg";
    public static readonly XNamespace Link = "http://www.w3.org/1999/xlink";

    static readonly HashSet<string> shapes =
        ["path", "rect", "circle", "ellipse", "line", "polyline", "polygon", "use", "image", "text"];

    static readonly HashSet<string> silent = ["defs", "title", "desc", "metadata", "linearGradient", "radialGradient", "clipPath", "mask", "symbol"];

    public static bool IsShape(this XElement element) => shapes.Contains(element.Name.LocalName);

    public static bool IsGroup(this XElement element) => element.Name.LocalName is "g" or "svg";

    public static bool IsSilent(this XElement element) =>
        silent.Contains(element.Name.LocalName) || element.Name.Namespace != Space;

    public static string? Get(this XElement element, string attribute) => element.Attribute(attribute)?.Value;

    /// <summary>0, when there is none.</summary>
    public static float Number(this XElement element, string attribute) =>
        element.Get(attribute) is { } text && Placement.Numbers(text) is [var number, ..] ? number : 0;

    public static string? Href(this XElement element) => element.Get("href") ?? element.Attribute(Link + "href")?.Value;

    public static int Line(this XObject at) => ((IXmlLineInfo)at).LineNumber;

    public static XElement With(this XElement element, object content)
    {
        element.Add(content);
        return element;
    }

    /// <summary>
    /// An empty group with the same looks and, unless left out, the same place; without id and settings of our own.
    /// </summary>
    public static XElement Shell(this XElement element, bool withPlace = true)
    {
        var shell = new XElement(Space + "g", element.Attributes().Where(a => IsLook(a.Name.LocalName) && !a.IsNamespaceDeclaration));
        if (!withPlace) return shell;
        var place = element.Get("transform") ?? "";
        if (element.Name.LocalName == "use" && (element.Get("x") ?? element.Get("y")) != null)
            place += $" translate({element.Get("x") ?? "0"} {element.Get("y") ?? "0"})";
        if (place != "") shell.SetAttributeValue("transform", place);
        return shell;
    }

    /// <summary>The element alone in a group, without its place and our settings: what a figure of its own draws.</summary>
    public static XElement Bare(this XElement element)
    {
        var copy = new XElement(element);
        copy.Attributes().Where(a => a.Name.LocalName is "transform" or "id" || a.Name.LocalName.StartsWith("data-")).Remove();
        return new XElement(Space + "g", copy);
    }

    static bool IsLook(string attribute) =>
        attribute is not ("id" or "transform" or "href" or "x" or "y" or "width" or "height" or "viewBox" or "version")
        && !attribute.StartsWith("data-");
}
