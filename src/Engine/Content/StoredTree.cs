/*
 * Stores a template as a flat list of nodes with their components. Write leaves out what has its
 * usual value. Read goes through the list twice: first it makes all nodes and components, then it
 * fills in the settings, whose links are numbers into what the first pass has made. The order of
 * nodes and components is therefore part of the format.
 */
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Templates. The nodes lie one after the other, parents first, each with its parent's number, so that no tree is too
/// deep for the reader; links within the tree are numbers of nodes and of components on them.
/// </summary>
sealed class StoredTree : StoredKind
{
    public override Type Type => typeof(Node);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var nodes = ((Node)asset).GetTree();
        // Gets the same list that is written below, so a node's number is its place in the array.
        var links = new BundleLinks(bundle, nodes);
        to.WriteStartArray("nodes");
        foreach (var node in nodes)
        {
            to.WriteStartObject();
            to.WriteString("name", node.Name);
            // The first node is the root and gets no parent's number, which tells ReadNode to make
            // a template of it. With a root, a Body and its Head, Body is under 0 and Head under
            // 1.
            if (node != nodes[0]) to.WriteNumber("under", links.NumberOf(node.Parent!));
            if (!node.Active) to.WriteBoolean("hidden", true);
            if (node.Layer != 0) to.WriteNumber("layer", node.Layer);
            WritePlace(to, "at", node.LocalPosition, Vector3.Zero);
            WritePlace(to, "angles", node.LocalAngles, Vector3.Zero);
            WritePlace(to, "scale", node.LocalScale, Vector3.One);
            if (node.Components.Count > 0) WriteComponents(to, node, links);
            to.WriteEndObject();
        }
        to.WriteEndArray();
    }

    static void WriteComponents(Utf8JsonWriter to, Node node, BundleLinks links)
    {
        to.WriteStartArray("has");
        foreach (var component in node.Components)
        {
            to.WriteStartObject();
            to.WriteString("is", ComponentTypes.NameOf(component.GetType()));
            if (!component.Enabled) to.WriteBoolean("off", true);
            to.WritePropertyName("set");
            // Compared with a new component of the same kind, so what is left out comes from the
            // new component that Read adds.
            Settings.Write(to, component, links, component.Kind.New());
            to.WriteEndObject();
        }
        to.WriteEndArray();
    }

    /// <summary>
    /// The usual value has to be what a new node starts with, since ReadNode leaves a missing place
    /// alone.
    /// </summary>
    static void WritePlace(Utf8JsonWriter to, string name, Vector3 value, Vector3 usual)
    {
        if (value == usual) return;
        to.WritePropertyName(name);
        SettingWriter.WriteNumbers(to, value.X, value.Y, value.Z);
    }

    public override object Read(JsonElement from, BundleContent bundle, int index)
    {
        var stored = from.GetProperty("nodes");
        var nodes = new Node[stored.GetArrayLength()];
        // By node, then by place on it. An unknown component keeps its place as null: of three
        // with the second unknown, the third is still number 2, for links as well as for the
        // second pass.
        var components = new Component?[nodes.Length][];
        var at = 0;
        foreach (var one in stored.EnumerateArray())
        {
            // The array is filled only up to here, which is enough because parents come before
            // their children.
            nodes[at] = ReadNode(one, nodes);
            components[at] = one.TryGetProperty("has", out var has)
                ? [.. has.EnumerateArray().Select(c => NewComponent(c, nodes[at]))]
                : [];
            at++;
        }
        // Kept before any settings are read, so that an asset which refers back to this tree can
        // find it.
        bundle.Keep(index, nodes[0]);
        // All of the tree has to be there before the first setting can point into it.
        var links = new ContentLinks(bundle, nodes, components);
        at = 0;
        foreach (var one in stored.EnumerateArray())
        {
            // Pairs by position, which holds because the first pass made one entry for each stored
            // component, null or not.
            if (one.TryGetProperty("has", out var has))
                foreach (var (component, its) in components[at].Zip(has.EnumerateArray()))
                    if (component != null) Settings.Read(component, its.GetProperty("set"), links, null);
            at++;
        }
        return nodes[0];
    }

    static Node ReadNode(JsonElement from, Node[] known)
    {
        var name = from.GetProperty("name").GetString()!;
        var node = from.TryGetProperty("under", out var parent) ? new Node(name, known[parent.GetInt32()]) : Node.NewTemplate(name);
        // Goes through the members that are there; name, under and has match no case here and are
        // dealt with elsewhere.
        foreach (var member in from.EnumerateObject())
        {
            if (member.NameEquals("hidden")) node.Active = false;
            else if (member.NameEquals("layer")) node.Layer = member.Value.GetInt32();
            else if (member.NameEquals("at")) node.LocalPosition = ReadPlace(member.Value);
            else if (member.NameEquals("angles")) node.LocalAngles = ReadPlace(member.Value);
            else if (member.NameEquals("scale")) node.LocalScale = ReadPlace(member.Value);
        }
        return node;
    }

    static Vector3 ReadPlace(JsonElement from) => new(from[0].GetSingle(), from[1].GetSingle(), from[2].GetDouble());

    /// <summary>
    /// An unknown component is told in the log and gives null, so the rest of the tree still loads.
    /// </summary>
    static Component? NewComponent(JsonElement from, Node node)
    {
        var name = from.GetProperty("is").GetString()!;
        if (ComponentTypes.Find(name) is { } type)
        {
            var component = node.AddComponent(type);
            // Being there is what counts, as Write puts it down for disabled components alone.
            if (from.TryGetProperty("off", out _)) component.Enabled = false;
            return component;
        }
        Log.Error($"{node} is stored with a {name}, a component that doesn't exist.");
        return null;
    }
}
