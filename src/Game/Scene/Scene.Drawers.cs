namespace Brambletown.Game;

// Everybody belongs to the drawer of some place, wherever they are.
public sealed partial class Scene
{
    /// <summary>The drawers of all places that there are.</summary>
    readonly HashSet<int> sbIds = [];

    /// <summary>
    /// Who isn't in the saved world yet is in their drawer, or in the place that its table says: also who is new in this version.
    /// Whoever comes last stands on top. So a new drawer goes before the others: the first place's family stays above strangers.
    /// </summary>
    void FillDrawers()
    {
        sbIds.Clear();
        var known = model.world.Indexes.ToHashSet();
        foreach (var place in model.mapConfig.Values)
        {
            if (place.sbId == 0 || !sbIds.Add(place.sbId)) continue;
            if (!model.sbData.TryGetValue(place.sbId, out var drawer)) model.sbData.Insert(0, place.sbId, drawer = []);
            foreach (var row in model.GetStorageBoxData(place.sbId) ?? [])
                if (!known.Contains(PlaceholderReader.CharacterIndex(row.itemId))) AddPerson(row, drawer);
        }
    }

    void AddPerson(StorageBoxData row, List<ItemArchiveData> drawer)
    {
        if (FindRow(row.itemId) is not { } kind) return;
        if (kind.sbId != row.sbId) Trace.LogError($"人物{kind.id}收纳盒ID配置错误{row.sbId} {kind.sbId} (the drawer and the person's row differ in sbId)");
        if (PlaceholderReader.NewRecord(kind, GameConst.LAYER_STORAGE_BOX, row.x, row.y) is not { } data) return;
        data.index = PlaceholderReader.CharacterIndex(kind.id);
        data.mapId = row.mapId;
        drawer.Add(data);
        AddBelongings(data, row, drawer);
    }

    void AddBelongings(ItemArchiveData owner, StorageBoxData ownerRow, List<ItemArchiveData> drawer)
    {
        foreach (var row in ownerRow.childs)
        {
            if (FindRow(row.itemId) is not { } kind || PlaceholderReader.NewRecord(kind, GameConst.LAYER_STORAGE_BOX, 0, 0) is not { } data) continue;
            data.index = model.GenerateItemIndex();
            data.mapId = owner.mapId;
            drawer.Add(data);
            PlaceholderReader.RecoverParentNodes(data.index, kind.id, row.sortType, owner, row.attachType);
            AddBelongings(data, row, drawer);
        }
    }

    ItemData? FindRow(string id)
    {
        var row = model.GetItemData(id);
        if (row == null) Log.Error($"ID为{id}的物件不存在 (a drawer names an item that has no row)");
        return row;
    }
}
