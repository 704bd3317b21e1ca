using System.Reflection;

namespace Brambletown.Game;

public static partial class ItemScriptTypeConst
{
    /// <summary>The behaviour class of each script type, filled from what the classes say of themselves.</summary>
    public static readonly IReadOnlyDictionary<int, Type> scriptTypes = Collect(typeof(ItemScriptTypeConst).Assembly.GetTypes());

    /// <summary>What the log should say of an item whose script type has no class; nothing when the row asks for none.</summary>
    public static string? ExplainMissing(int scriptType, string itemId)
    {
        if (scriptType == DEAULT) return null;
        return Unbuilt.names.TryGetValue(scriptType, out var name)
            ? $"Script type {scriptType} ({name}) has no behaviour class yet. Item: {itemId}"
            : $"无法找到的脚本类型：{scriptType} 物件ID：{itemId} (the item has an unknown script type)";
    }

    internal static Dictionary<int, Type> Collect(IEnumerable<Type> classes)
    {
        var found = new Dictionary<int, Type>();
        foreach (var type in classes)
        {
            if (type.GetCustomAttribute<ScriptTypeAttribute>() is not { ScriptType: var scriptType }) continue;
            if (!found.TryAdd(scriptType, type))
                throw new InvalidOperationException($"{found[scriptType].Name} and {type.Name} both claim script type {scriptType}.");
        }
        return found;
    }

    /// <summary>A class of its own, so that the names are looked up only once something is missing.</summary>
    static class Unbuilt
    {
        internal static readonly IReadOnlyDictionary<int, string> names = typeof(ItemScriptTypeConst).GetFields()
            .Where(field => field.IsLiteral && !field.IsDefined(typeof(NoBehaviourAttribute)))
            .ToDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);
    }
}
