using System.Collections.Concurrent;
using System.Reflection;

namespace Brambletown.Engine;

/// <summary>A public field, or a property marked with <see cref="SettingAttribute"/>, with the way to it.</summary>
sealed class Setting(MemberInfo member)
{
    static readonly ConcurrentDictionary<Type, Setting[]> known = new();

    public string Name => member.Name;

    public Type Type { get; } = SettingsCopier.TypeOf(member);

    public object? Get(object of) => member is FieldInfo field ? field.GetValue(of) : ((PropertyInfo)member).GetValue(of);

    public void Set(object of, object? value)
    {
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
