using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>
/// Links as they are stored: an asset is its number in the bundle; within a tree, [3] is the node with that number and
/// [3, 1] the second component on it.
/// </summary>
sealed class BundleLinks(BundleWriter bundle, IReadOnlyList<Node>? tree = null) : SettingLinks
{
    readonly Dictionary<Node, int> numbers = tree?.Index().ToDictionary(n => n.Item, n => n.Index) ?? [];

    public int NumberOf(Node node) => numbers[node];

    public override object Read(JsonElement link, Type type) => throw new NotSupportedException();

    public override void Write(Utf8JsonWriter to, object target)
    {
        var node = target as Node ?? (target as Component)?.Node;
        if (node == null || target == node && !numbers.ContainsKey(node))
        {
            to.WriteNumberValue(bundle.IndexOf(target));
            return;
        }
        if (!numbers.TryGetValue(node, out var number))
            throw new ArgumentException($"{target} is part of another tree than {tree?[0]}, which can't refer to it.");
        to.WriteStartArray();
        to.WriteNumberValue(number);
        if (target is Component component) to.WriteNumberValue(node.Components.Index().First(c => c.Item == component).Index);
        to.WriteEndArray();
    }
}

/// <summary>The same links on their way back.</summary>
sealed class ContentLinks(BundleContent bundle, Node[]? nodes = null, Component?[][]? components = null) : SettingLinks
{
    public override object? Read(JsonElement link, Type type)
    {
        object? found;
        if (link.ValueKind == JsonValueKind.Number) found = bundle.Get(link.GetInt32());
        else
        {
            var node = link[0].GetInt32();
            found = link.GetArrayLength() == 1 ? nodes![node] : components![node][link[1].GetInt32()];
        }
        // The class may have been changed since the bundle was built.
        return type.IsInstanceOfType(found) ? found : null;
    }

    public override void Write(Utf8JsonWriter to, object target) => throw new NotSupportedException();
}
