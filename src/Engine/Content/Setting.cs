using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Brambletown.Engine;

/// <summary>A public field, or a property marked with <see cref="SettingAttribute"/>, with the way to it.</summary>
sealed class Setting(MemberInfo member)
{
    static readonly ConcurrentDictionary<Type, Setting[]> known = new();

    readonly SettingReader.Read read = SettingReader.Of(SettingsCopier.TypeOf(member));

    public string Name => member.Name;

    public object? Get(object of) => member is FieldInfo field ? field.GetValue(of) : ((PropertyInfo)member).GetValue(of);

    /// <exception cref="FormatException">The value doesn't fit; the message says what is wanted.</exception>
    public void Read(object of, JsonElement json, SettingLinks links)
    {
        var value = read(json, links);
        if (member is FieldInfo field) field.SetValue(of, value);
        else ((PropertyInfo)member).SetValue(of, value);
    }

    /// <summary>All settings of a class, those of its base classes first.</summary>
    public static Setting[] Of(Type type) =>
        known.GetOrAdd(type, static t => [.. ComponentKind.SettingsOf(t).Select(m => new Setting(m))]);

    public static Setting? Find(Type type, string name)
    {
        foreach (var setting in Of(type))
            if (setting.Name == name) return setting;
        return null;
    }
}
