namespace Brambletown.Game;

// Things that come with others attached to them: people in the drawers, goods to order, decorations.
public sealed partial class SceneModel
{
    /// <summary>The tab whose decorations are there in every house, whatever packages were chosen for it.</summary>
    const string CommonTab = "G3";

    public Dictionary<int, List<StorageBoxData>> storageBoxConfig = [];
    public Dictionary<int, List<DeliveryData>> deliveryConfig = [];
    public Dictionary<string, List<HouseDIYData>> houseDIYConfig = [];

    public void ParseStorageBoxConfig(TableStream stream) =>
        storageBoxConfig = Roots<StorageBoxData, string, int>(StorageBoxData.Table.Read(stream), row => row.sbId);

    public void ParseDeliveryConfig(TableStream stream) =>
        deliveryConfig = Roots<DeliveryData, int, int>(DeliveryData.Table.Read(stream), row => row.tabId);

    public void ParseHouseDIYConfig(TableStream stream) =>
        houseDIYConfig = Roots<HouseDIYData, short, string>(HouseDIYData.Table.Read(stream), row => row.tabName);

    public List<StorageBoxData>? GetStorageBoxData(int sbId) => storageBoxConfig.GetValueOrDefault(sbId);

    public List<DeliveryData>? GetDeliveryData(int tabId) => deliveryConfig.GetValueOrDefault(tabId);

    /// <summary>What a tab of the decorating box offers in a house with these packages, or null if there is no such tab.</summary>
    public List<HouseDIYData>? GetHouseDIYBoxData(string tabName, List<int> packageIds) =>
        houseDIYConfig.GetValueOrDefault(tabName)?.FindAll(row => tabName == CommonTab || packageIds.Contains(row.packageId));

    public HouseDIYData? GetHouseDIYBoxData(string tabName, string itemId) =>
        houseDIYConfig.GetValueOrDefault(tabName)?.Find(row => row.itemId == itemId);

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<int> GetDIYPackageIds() => SaveManager.houseDIYPackageOrder;

    /// <summary>The packages that the player has chosen for a house, but for those that there aren't any more.</summary>
    public List<int> GetSelectedDIYPackageIds(int houseId) =>
        SaveManager.Instance.GetSelectDIYIds(houseId).FindAll(GetDIYPackageIds().Contains);

    /// <summary>Adds a row and all that hangs on it, parents before their children.</summary>
    public static void AddHouseDIYDataToList(List<HouseDIYData> list, HouseDIYData row)
    {
        list.Add(row);
        foreach (var child in row.childs) AddHouseDIYDataToList(list, child);
    }

    /// <summary>Hangs every row on its parent, which may come later, and gives the roots by their group.</summary>
    static Dictionary<TGroup, List<TRow>> Roots<TRow, TIndex, TGroup>(TRow[] rows, Func<TRow, TGroup> group)
        where TRow : TreeRow<TRow, TIndex> where TIndex : notnull where TGroup : notnull
    {
        var byIndex = rows.ToDictionary(row => row.index);
        var roots = new Dictionary<TGroup, List<TRow>>();
        foreach (var row in rows)
        {
            if (row.IsRoot)
            {
                if (!roots.TryGetValue(group(row), out var list)) roots[group(row)] = list = [];
                list.Add(row);
            }
            else if (byIndex.TryGetValue(row.parentIndex, out var parent)) parent.childs.Add(row);
            else Log.Error($"{row.parentIndex}不存在！ (no row has this parentIndex)");
        }
        return roots;
    }
}
