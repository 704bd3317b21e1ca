namespace Brambletown.Game;

/// <summary>All that the game knows of its world: what the tables say and what the player has left behind.</summary>
public sealed partial class SceneModel : Singleton<SceneModel>
{
    ItemData[] itemConfig = [];
    Dictionary<string, ItemData> itemsById = [];

    /// <summary>Garments are looked for by their number, for everybody in town. Made when first asked for.</summary>
    ILookup<ushort, ItemData>? itemsByScriptType;

    public void ParseItemConfig(TableStream stream) => SetItemConfig(ItemData.Table.Read(stream));

    void SetItemConfig(ItemData[] rows)
    {
        (itemConfig, itemsByScriptType) = (rows, null);
        itemsById = FirstByKey(itemConfig, item => item.id);
    }

    /// <summary>All rows in the order of the table.</summary>
    public ItemData[] GetItemData() => itemConfig;

    public ItemData? GetItemData(string id) => itemsById.GetValueOrDefault(id);

    public ItemData? GetItemDataByTyreId(string prefix, int id) =>
        FindItem(item => item.scriptType == ItemScriptTypeConst.TYRE && item.scriptParams == prefix && item.state == id);

    public ItemData? GetItemDataByBarbellId(string type, int id) =>
        FindItem(item => item.scriptType is ItemScriptTypeConst.BARBELL or ItemScriptTypeConst.BARBELL_B
            && item.scriptParams == type && item.state == id);

    /// <summary>A plate of the weight-lifting rack. Of several rows the last counts.</summary>
    public ItemData? GetItemDataByWheelId(int id) =>
        Array.FindLast(itemConfig, item => item.scriptType == ItemScriptTypeConst.WEIGHTLIFTING_MACHINE_COMPONENT && item.state == id);

    public ItemData? GetItemDataByChristmasTreeOrnamentId(int id, string type) => id == 0 ? null :
        FindItem(item => item.scriptType == ItemScriptTypeConst.CHRISTMAS_TREE_ORNAMENET && item.state == id && item.scriptParams == type);

    public ItemData? GetClothingDataByTopsId(int id) => FindTops(ItemScriptTypeConst.CLOTHING, id);

    public ItemData? GetBabyClothingDataByTopsId(int id) => FindTops(ItemScriptTypeConst.BABY_CLOTHING, id);

    public ItemData? GetChildClothingDataByTopsId(int id) => FindTops(ItemScriptTypeConst.CHILD_CLOTHING, id);

    public ItemData? GetItemDataByPantsId(int id) => id == 0 ? null :
        FindGarment(ItemScriptTypeConst.CLOTHING, item => item.pantsId == id);

    /// <summary>Unlike tops and trousers, shoes have a number 0.</summary>
    public ItemData? GetItemDataByShoesId(int id) =>
        FindGarment(ItemScriptTypeConst.SHOES, item => item.shoesId == id);

    ItemData? FindTops(int scriptType, int id) => id == 0 ? null :
        FindGarment(scriptType, item => item.topsId == id);

    ItemData? FindGarment(int scriptType, Func<ItemData, bool> isMeant) =>
        (itemsByScriptType ??= itemConfig.ToLookup(item => item.scriptType))[(ushort)scriptType].FirstOrDefault(isMeant);

    ItemData? FindItem(Predicate<ItemData> isMeant) => Array.Find(itemConfig, isMeant);

    /// <summary>Where two rows have one key, the first of them counts.</summary>
    static Dictionary<TKey, TRow> FirstByKey<TKey, TRow>(TRow[] rows, Func<TRow, TKey> key) where TKey : notnull
    {
        var byKey = new Dictionary<TKey, TRow>(rows.Length);
        foreach (var row in rows) byKey.TryAdd(key(row), row);
        return byKey;
    }
}
