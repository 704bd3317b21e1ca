using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Brambletown.Engine;

/// <summary>Marks a property of a component as a setting: templates preset it and copies take it along.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;

/// <summary>What the engine has to know about a component's class: looked up once, then plain delegates.</summary>
sealed class ComponentKind
{
    static readonly ConcurrentDictionary<Type, ComponentKind> known = new();

    readonly Lazy<Action<Component, Component, CopyMap>> copy;

    ComponentKind(Type type)
    {
        Type = type;
        Ticks = Overrides(nameof(Component.Tick));
        LateTicks = Overrides(nameof(Component.LateTick));
        Begins = Overrides(nameof(Component.OnBegin));
        HearsApp = Overrides(nameof(Component.OnAppPause)) || Overrides(nameof(Component.OnAppFocus));
        HearsContacts = Overrides(nameof(Component.OnContactEnter)) || Overrides(nameof(Component.OnContactExit));
        Settings = [.. SettingsOf(type)];
        New = type.IsAbstract || type.GetConstructor(Type.EmptyTypes) == null
            ? () => throw new InvalidOperationException($"{type.Name} can't be made: it is abstract or wants arguments.")
            : Expression.Lambda<Func<Component>>(Expression.New(type)).Compile(preferInterpretation: false);
        copy = new(() => SettingsCopier.Compile(this));

        bool Overrides(string callback) => type.GetMethod(callback)!.DeclaringType != typeof(Component);
    }

    public Type Type { get; }
    public bool Ticks { get; }
    public bool LateTicks { get; }
    public bool Begins { get; }
    public bool HearsApp { get; }
    public bool HearsContacts { get; }

    /// <summary>The fields and properties that a template presets, base classes first. Handlers are none.</summary>
    public IReadOnlyList<MemberInfo> Settings { get; }

    public Func<Component> New { get; }

    /// <summary>Copies the settings; what points into the copied tree points into the copy afterwards.</summary>
    public void CopySettings(Component from, Component to, CopyMap map) => copy.Value(from, to, map);

    public static ComponentKind Of(Type type) => known.GetOrAdd(type, static t => new ComponentKind(t));

    internal static IEnumerable<MemberInfo> SettingsOf(Type type)
    {
        if (type.BaseType is { } above && type != typeof(Component))
            foreach (var inherited in SettingsOf(above)) yield return inherited;
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var field in type.GetFields(own))
            if (!field.IsInitOnly && !field.FieldType.IsAssignableTo(typeof(Delegate))) yield return field;
        foreach (var property in type.GetProperties(own))
            if (property.IsDefined(typeof(SettingAttribute))) yield return property;
    }
}
