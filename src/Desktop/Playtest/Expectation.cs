using System.Reflection;
using Brambletown.Game;

/// <summary>The step "expect": what has to be true for a script to go on.</summary>
static class Expectation
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Null if it holds, else what is the case instead.</summary>
    /// <param name="heard">The sounds that have begun since the last "expect heard".</param>
    public static string? Check(string[] words, List<string> heard) => words switch
    {
        ["heard", var sound] => heard.Contains(sound) ? null : $"heard: {string.Join(", ", heard.Distinct().DefaultIfEmpty("nothing"))}",
        ["place", var id] => Compare(Scene.Instance.GetMapId(), id),
        ["view", var x] => Compare(MathF.Round(Camera.Main!.View.Center.X * 100), x),
        [var id, "count", var count] => Compare(Scene.Instance.GetItemsById(id).Count, count),
        [var name, "gone"] => Target.Find(name) == null ? null : "it is still there",
        [var name, ..] when Target.Find(name) == null => $"there is no '{name}'",
        [var name, "shown" or "hidden"] => Compare(Target.Of(name).Node.IsShown ? "shown" : "hidden", words[1]),
        [var name, "on", var parent] => CheckParent(Target.ItemOf(name), parent),
        [var name, "on", var parent, var how] => CheckParent(Target.ItemOf(name), parent) ?? Compare(Target.ItemOf(name).attachType, how),
        [var name, "saved", var member, var value] => Compare(Read(Target.ItemOf(name).GetSavedData(), member), value),
        [var name, var member, var value] => Compare(Read(Target.ItemOf(name), member), value),
        _ => throw new FormatException("this is nothing that can be expected"),
    };

    static string? CheckParent(BaseItem item, string wanted)
    {
        var parent = item.parentItem;
        if (wanted == "ground" ? parent == null && !item.isDrag : parent != null && parent == Target.Find(wanted)?.Item) return null;
        return item.isDrag ? "it is being dragged" : parent == null ? "it is on the ground" : $"it is on {Target.NameOf(parent)} ({item.attachType})";
    }

    /// <summary>By its text. A number, also that of an enum, may be wanted to a hundredth, or as "&gt;3" or "&lt;3".</summary>
    static string? Compare(object? value, string wanted)
    {
        var text = value is BaseItem item ? Target.NameOf(item) : value?.ToString() ?? "null";
        var holds = text.Equals(wanted, StringComparison.OrdinalIgnoreCase)
            || Words.IsNumber(value is Enum named ? named.ToString("D") : text, out var number) && Words.IsNumber(wanted.TrimStart('<', '>'), out var limit)
            && wanted[0] switch { '<' => number < limit, '>' => number > limit, _ => MathF.Abs(number - limit) < 0.01f };
        return holds ? null : $"it is {text}";
    }

    /// <summary>A field or property, or a chain of them with dots. What an item lacks is looked for in its record.</summary>
    static object? Read(object? of, string members) => members.Split('.').Aggregate(of, static (owner, name) =>
    {
        if (owner == null) return null;
        for (var type = owner.GetType(); type != null; type = type.BaseType)
        {
            if (type.GetField(name, Members | BindingFlags.DeclaredOnly) is { } field) return field.GetValue(owner);
            if (type.GetProperty(name, Members | BindingFlags.DeclaredOnly) is { } property) return property.GetValue(owner);
        }
        return owner is BaseItem item ? Read(item.archiveData, name) : throw new FormatException($"{owner.GetType().Name} has no '{name}'");
    });
}
