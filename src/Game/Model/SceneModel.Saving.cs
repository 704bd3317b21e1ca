namespace Brambletown.Game;

// The world is read once and written whole, each time that the player turns away or leaves a place.
public sealed partial class SceneModel
{
    /// <summary>
    /// Records whose things couldn't be built when the place was entered, each in its list still. They are saved as they were:
    /// a model that is missing today may be there tomorrow.
    /// </summary>
    public readonly HashSet<ItemArchiveData> unbuiltArchiveData = [];

    /// <summary>The last save didn't reach the disk: the file is older than this memory.</summary>
    public bool isUnsaved { get; private set; }

    /// <summary>Reads the world, and tells the player if anything is wrong with it. The tables have to be there.</summary>
    public void LoadArchiveData()
    {
        if (isUnsaved) return;
        var saves = SaveManager.Instance;
        var saved = saves.LoadArchive(packed => WorldArchive.Read(packed, GetItemData));
        world = saved ?? new();
        // The file has a checksum. A preference has none, and with one wrong bit it would put the town away.
        var version = world.version != "" ? world.version : saves.gameVersion;
        if (version is not ("" or GameConfig.GAME_VERSION))
        {
            if (saved != null) ClearOtherVersion();
            else saves.RenewVersion();
        }
        saves.TellTrouble();
    }

    /// <summary>Takes over what is in the open place, each thing to the list that it belongs to, and writes the world.</summary>
    public void SaveArchiveData(int mapId, IReadOnlyCollection<BaseItem> items, float cameraX)
    {
        var staying = items.Where(item => !item.IsLeaving).ToArray();
        var containers = FindContainers(staying);
        var here = Renew(itemArchiveData);
        var drawers = new Dictionary<int, List<ItemArchiveData>>();
        var contents = containers.ToDictionary(container => container.mapId, container => Renew(container.archiveData));
        var missing = world.UnreadIndexes.Concat(unbuiltArchiveData.Select(data => data.index)).ToHashSet();
        foreach (var item in staying)
        {
            if (!item.IsAlive()) Log.Error($"地图 {mapId} {item.itemData.id} 对象丢失 (the item to be saved was destroyed)");
            var data = item.IsAlive() ? NewRecord(item, missing) : item.archiveData;
            var drawerId = item.GetStorageBoxID();
            if (drawerId > 0)
            {
                if (!drawers.TryGetValue(drawerId, out var drawer)) drawers[drawerId] = drawer = Renew(sbData.GetValueOrDefault(drawerId));
                drawer.Add(data);
                continue;
            }
            // It has to be in a drawer, but in none that there is. So it stays with the place.
            if (drawerId == 0 || data.layer == GameConst.LAYER_STORAGE_BOX)
                Log.Error($"地图{mapId} {item.itemData.id} - Layer：{data.layer} - XY：{data.x} {data.y} 收纳盒ID配置错误 (it belongs to no drawer that exists)");
            contents.GetValueOrDefault(data.mapId, here).Add(data);
        }
        mapsData[mapId] = itemArchiveData = here;
        world.drawnThings[mapId] = drawnThings;
        // Where nobody of a drawer was built, a baby may still have come out of it.
        var saved = staying.Select(item => item.archiveData.index).ToHashSet();
        foreach (var drawer in sbData.Values) drawer.RemoveAll(data => saved.Contains(data.index));
        if (mapsData.TryGetValue(Nowhere, out var waiting) && waiting.RemoveAll(data => saved.Contains(data.index) || here.Exists(other => other.index == data.index)) > 0
            && waiting.Count == 0) mapsData.Remove(Nowhere);
        foreach (var (id, drawer) in drawers) sbData[id] = drawer;
        foreach (var container in containers) container.archiveData = contents[container.mapId];
        mapBasicData[mapId] = cameraX;
        SaveArchiveData();
    }

    /// <summary>
    /// Writes the world as it is known here. If that fails nothing is lost yet: everybody is told, and the next save writes
    /// all of it.
    /// </summary>
    public bool SaveArchiveData()
    {
        if (!WriteWorld()) GlobalEventSystem.Fire(new(GameEvent.SAVE_DATA_FAILED));
        return !isUnsaved;
    }

    /// <summary>Makes up for a save that has failed. The player knows of that already, and isn't told again.</summary>
    public void SaveWhatIsUnsaved()
    {
        if (isUnsaved) WriteWorld();
    }

    bool WriteWorld()
    {
        isUnsaved = !SaveManager.Instance.SaveArchive(world.Pack());
        if (isUnsaved) return false;
        SaveManager.Instance.gameVersion = GameConfig.GAME_VERSION;
        SaveManager.Instance.RemoveGivenUpPixelsData(world.Indexes);
        return true;
    }

    /// <summary>Those that stand in the place, also if they have come in later.</summary>
    ArchiveContainerData[] FindContainers(BaseItem[] items)
    {
        var types = items.Select(item => (int)item.itemData.type).ToHashSet();
        var found = world.archiveContainerData.Where(container => types.Contains(container.itemType)).ToArray();
        foreach (var container in found)
        {
            if (container.isSceneExist) continue;
            // What was in it is saved, but nobody has built it here.
            unbuiltArchiveData.UnionWith(container.archiveData);
            container.isSceneExist = true;
        }
        return found;
    }

    /// <summary>A list that takes the place of this one. Only what couldn't be built stays.</summary>
    List<ItemArchiveData> Renew(List<ItemArchiveData>? list) => list?.FindAll(unbuiltArchiveData.Contains) ?? [];

    /// <summary>The state of a thing, apart from the record that goes on changing with it.</summary>
    static ItemArchiveData NewRecord(BaseItem item, HashSet<string> missing)
    {
        try
        {
            var data = item.GetSavedData();
            if (item.saveChildNodesData) KeepLinks(item.archiveData, data, missing);
            return data;
        }
        catch (Exception failure)
        {
            // Better as it was than not at all.
            Log.Failure(item.itemData.id, failure);
            return item.archiveData;
        }
    }

    /// <summary>What can't be built hangs where it hung.</summary>
    static void KeepLinks(ItemArchiveData before, ItemArchiveData now, HashSet<string> missing)
    {
        if (missing.Count == 0) return;
        now.frontNodes = With(now.frontNodes, before.frontNodes);
        now.aheadNodes = With(now.aheadNodes, before.aheadNodes);
        now.behindNodes = With(now.behindNodes, before.behindNodes);
        now.backNodes = With(now.backNodes, before.backNodes);

        List<ChildNodeData> With(List<ChildNodeData>? links, List<ChildNodeData>? old) =>
            [.. links ?? [], .. old?.Where(link => missing.Contains(link.index)) ?? []];
    }
}
