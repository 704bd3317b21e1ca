namespace Brambletown.Game;

// Which packages of decorations the player has chosen for each house.
public sealed partial class SaveManager
{
    public const string SELECT_DIY_IDS = "selectDIYIds";

    /// <summary>All packages in the order in which they are shown.</summary>
    public static readonly List<int> houseDIYPackageOrder = [0, 1, 2, 3, 4, 5, 6, 8, 9, 7, 10, 11];

    /// <summary>What each house starts with.</summary>
    readonly Dictionary<int, List<int>> defaultSelectDIYIds = new()
    {
        [10001] = [0],
        [10002] = [2],
        [10003] = [2],
        [10004] = [3],
        [10005] = [4],
        [10006] = [7],
        [10007] = [5],
        [10008] = [5],
        [10009] = [5],
        [10010] = [6],
        [10011] = [6],
        [10012] = [7],
        [10013] = [11],
        [10014] = [11],
    };

    /// <summary>Until the player has chosen, the house's own package and the one that fits everywhere.</summary>
    public List<int> GetSelectDIYIds(int houseId)
    {
        var chosen = GetIntList(SELECT_DIY_IDS + houseId);
        if (chosen.Count > 0) return chosen;
        var own = GetDefaultDIYIds(houseId);
        return own.Count == 0 || own.Contains(0) ? [.. own] : [.. own, 0];
    }

    public List<int> GetDefaultDIYIds(int houseId)
    {
        if (defaultSelectDIYIds.TryGetValue(houseId, out var packages)) return packages;
        Log.Error($"{houseId}配置不存在 (this house has no default decoration packs)");
        return [];
    }

    /// <summary>At least one has to be chosen: an empty list changes nothing.</summary>
    public void SaveSelectDIYIds(int houseId, List<int>? packages)
    {
        if (packages is { Count: > 0 }) SaveIntList(SELECT_DIY_IDS + houseId, packages);
    }
}
