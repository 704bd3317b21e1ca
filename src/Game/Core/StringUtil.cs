using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Game;

public static class StringUtil
{
    /// <summary>The pieces between the separators, empty ones too; none for no text.</summary>
    public static string[]? SplitString(string? str, char separator) => string.IsNullOrEmpty(str) ? null : str.Split(separator);

    /// <summary>What the item's row tells its behaviour, if anything.</summary>
    public static bool IsScriptParams(BaseItem item, [NotNullWhen(true)] out string? scriptParams)
    {
        scriptParams = string.IsNullOrEmpty(item.itemData.scriptParams) ? null : item.itemData.scriptParams;
        return scriptParams != null;
    }

    public static bool IsScriptParams(BaseItem item, [NotNullWhen(true)] out string[]? strArr, char separator) =>
        (strArr = SplitString(item.itemData.scriptParams, separator)) != null;
}
