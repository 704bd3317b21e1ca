/*
 * Merges the attributes of a behaviour class with those of its bases into one record, which all
 * items of that class share. Of answers from the cache; on a miss, Read asks Of for the base class
 * first, so the climb ends at BaseItem with the empty record. Saved keys, preloads and flags only
 * add up on the way down, while read-back keys and silent hooks can be taken out again by a
 * subclass.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Brambletown.Game;

/// <summary>What a behaviour class and its base classes say of themselves in attributes. It is read once for each class.</summary>
sealed record ItemTraits(
    string[] SavedKeys, string[] ReadKeys, bool AlwaysSavesState, Hook SilentHooks, string[] PreloadedItems, string[] PreloadedEffects,
    bool PreloadsPartsOfPeople, Func<ItemArchiveData, IEnumerable<string>> PreloadedByRecord, bool AnswersTaps)
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly ItemTraits none = new([], [], false, Hook.None, [], [], false, static _ => [], false);

    /// <summary>Saves are written on several threads, and each of them asks here.</summary>
    static readonly ConcurrentDictionary<Type, ItemTraits> known = [];

    /// <summary>
    /// Threads that meet a new type together may each run Read, but all get the one stored record,
    /// so Read must have no side effects.
    /// </summary>
    public static ItemTraits Of(Type behaviour) => behaviour == typeof(BaseItem) ? none : known.GetOrAdd(behaviour, Read);

    public static ItemTraits Of(int scriptType) => ItemScriptTypeConst.scriptTypes.TryGetValue(scriptType, out var type) ? Of(type) : none;

    static ItemTraits Read(Type behaviour)
    {
        var inherited = Of(behaviour.BaseType!);
        var saves = behaviour.GetCustomAttribute<SavesAttribute>();
        var preloads = behaviour.GetCustomAttribute<PreloadsAttribute>();
        var silent = behaviour.GetCustomAttribute<SilentAttribute>()?.Hooks ?? Hook.None;
        return new(
            [.. inherited.SavedKeys.Union(saves?.Keys ?? [])],
            [.. inherited.ReadKeys.Union(behaviour.GetCustomAttribute<ReadsBackAttribute>()?.Keys ?? [])
                .Except(behaviour.GetCustomAttributes<NotReadBackAttribute>(inherit: false).SelectMany(attribute => attribute.Keys))],
            inherited.AlwaysSavesState || saves is { AlwaysState: true },
            WithoutOverridden(inherited.SilentHooks, behaviour) | silent,
            [.. inherited.PreloadedItems, .. preloads?.Items ?? []],
            [.. inherited.PreloadedEffects, .. preloads?.Effects ?? []],
            inherited.PreloadsPartsOfPeople || preloads is { PartsOfPeople: true },
            preloads?.ByRecord is { } method ? behaviour.GetMethod(method)!.CreateDelegate<Func<ItemArchiveData, IEnumerable<string>>>() : inherited.PreloadedByRecord,
            inherited.AnswersTaps || behaviour.GetMethod(nameof(BaseItem.QuicklyTouch), Declared) != null);
    }

    static Hook WithoutOverridden(Hook hooks, Type behaviour)
    {
        if (hooks == Hook.None) return hooks;
        // Only public overrides of BaseItem's own methods count, matched to a flag by name.
        foreach (var method in behaviour.GetMethods(Declared))
            if (method.GetBaseDefinition().DeclaringType == typeof(BaseItem) && Enum.TryParse<Hook>(method.Name, out var hook)) hooks &= ~hook;
        return hooks;
    }
}
