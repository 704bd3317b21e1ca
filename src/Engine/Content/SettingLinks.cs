using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>How settings name what is not a plain value: a node, a component or an asset.</summary>
abstract class SettingLinks
{
    /// <summary>None, where the link leads nowhere.</summary>
    /// <exception cref="FormatException">What is wrong about it.</exception>
    public abstract object? Read(JsonElement link, Type type);

    public abstract void Write(Utf8JsonWriter to, object target);

    public static bool IsLink(Type type) =>
        type == typeof(Node) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Asset));
}

/// <summary>
/// Links in texts that people write: nodes and components by the path from the owner's node, ".." being the parent,
/// and all else by a name that somebody else has to look up.
/// </summary>
sealed class PathLinks(Component? owner, Func<string, Type, object?>? find) : SettingLinks
{
    public override object? Read(JsonElement link, Type type)
    {
        if (link.ValueKind != JsonValueKind.String) throw new FormatException("a name or a path in quotes is wanted");
        var path = link.GetString()!;
        var found = find?.Invoke(path, type);
        if (found == null && owner != null && !type.IsAssignableTo(typeof(Asset))) found = Follow(path, type);
        return found ?? throw new FormatException($"there is no {type.Name} '{path}'");
    }

    object? Follow(string path, Type type)
    {
        var node = owner!.Node;
        while (node != null && (path == ".." || path.StartsWith("../", StringComparison.Ordinal)))
        {
            node = node.Parent;
            path = path.Length > 3 ? path[3..] : "";
        }
        if (path is not ("" or ".")) node = node?.Find(path);
        return type == typeof(Node) ? node : node?.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    public override void Write(Utf8JsonWriter to, object target)
    {
        if (target is Asset asset) to.WriteStringValue(asset.Name);
        else if (owner != null && PathTo(target as Node ?? ((Component)target).Node) is { } path) to.WriteStringValue(path);
        else to.WriteNullValue();
    }

    string? PathTo(Node node)
    {
        var up = "";
        for (var from = owner!.Node; from != null; from = from.Parent, up += "../")
        {
            if (!node.IsBelow(from)) continue;
            var down = "";
            for (var at = node; at != from; at = at.Parent!) down = at.Name + (down == "" ? "" : "/") + down;
            return up + down is { Length: > 0 } path ? path.TrimEnd('/') : ".";
        }
        return null;
    }
}
