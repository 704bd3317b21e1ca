using System.Reflection;

namespace Brambletown.Engine;

/// <summary>
/// Classes by their names, as stored things say what they are. Every assembly whose name begins like the engine's takes
/// part, with the classes of the namespace that it is named after.
/// </summary>
public static class ComponentTypes
{
    static readonly Lock guard = new();
    static readonly Dictionary<string, Type?> known = [];
    static Assembly[] homes = [];

    static ComponentTypes() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) =>
    {
        lock (guard)
        {
            homes = [];
            known.Clear();
        }
    };

    /// <summary>The component class of that name, letter for letter, or none.</summary>
    public static Type? Find(string name) => Find(name, typeof(Component));

    internal static Type? Find(string name, Type kind)
    {
        lock (guard)
        {
            if (!known.TryGetValue(name, out var type)) known[name] = type = LookUp(name);
            return type is { IsAbstract: false } && type.IsAssignableTo(kind) ? type : null;
        }
    }

    /// <summary>The name that <see cref="Find(string)"/> takes.</summary>
    internal static string NameOf(Type type) => type.FullName![(type.Assembly.GetName().Name!.Length + 1)..];

    static Type? LookUp(string name)
    {
        if (homes.Length == 0) homes = FindHomes();
        foreach (var home in homes)
            if (home.GetType($"{home.GetName().Name}.{name}") is { } type) return type;
        return null;
    }

    static Assembly[] FindHomes()
    {
        var family = typeof(Component).Assembly.GetName().Name!.Split('.')[0];
        var found = AppDomain.CurrentDomain.GetAssemblies().Where(assembly => IsHome(assembly.GetName())).ToList();
        // Assemblies are loaded when they are first used, and a stored name may be the first use of one.
        for (var i = 0; i < found.Count; i++)
            foreach (var other in found[i].GetReferencedAssemblies())
                if (IsHome(other) && !found.Exists(home => home.GetName().Name == other.Name)) found.Add(Assembly.Load(other));
        return [.. found];

        bool IsHome(AssemblyName name) => name.Name!.StartsWith(family, StringComparison.Ordinal);
    }
}
