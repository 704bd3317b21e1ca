namespace Brambletown.Game;

/// <summary>The script type whose items this class brings to life: <c>[ScriptType(ItemScriptTypeConst.WIND_BELL)]</c>.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ScriptTypeAttribute(int scriptType) : Attribute
{
    public int ScriptType { get; } = scriptType;
}

/// <summary>Marks the script types that are meant to have no behaviour class.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class NoBehaviourAttribute : Attribute;
