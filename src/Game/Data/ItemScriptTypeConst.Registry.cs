/*
 * Maps each script type number to the class that claims it, by scanning the assembly's types for
 * ScriptTypeAttribute when the static field is initialised.
 */
using System.Reflection;

namespace Brambletown.Game;

public static partial class ItemScriptTypeConst
{
    /// <summary>The behaviour class of each script type, filled from what the classes say of themselves.</summary>
    public static readonly IReadOnlyDictionary<int, Type> scriptTypes = Collect(typeof(ItemScriptTypeConst).Assembly.GetTypes());

    internal static Dictionary<int, Type> Collect(IEnumerable<Type> classes)
    {
        var found = new Dictionary<int, Type>();
        foreach (var type in classes)
        {
            if (type.GetCustomAttribute<ScriptTypeAttribute>() is not { ScriptType: var scriptType }) continue;
            // A number belongs to one class: a second claim throws, and during the scan for
            // scriptTypes that makes this type's static initialisation fail.
            if (!found.TryAdd(scriptType, type))
                throw new InvalidOperationException($"{found[scriptType].Name} and {type.Name} both claim script type {scriptType}.");
        }
        return found;
    }
}
