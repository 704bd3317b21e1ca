namespace Brambletown.Game;

// What the player gives up on purpose. The world is written first; only then goes what it doesn't need any more.
public sealed partial class SceneModel
{
    /// <summary>No place has this number. Babies whose house was torn down wait under it for a visit to their first home.</summary>
    public const int Nowhere = 0;

    /// <summary>A room is given up. Whoever was there is in their drawer.</summary>
    public void DeleteMapArchiveData(int mapId) => DeleteHouseArchiveData([mapId], []);

    /// <summary>Empties a thing that travels, by the place that its contents are said to be in.</summary>
    public void DeleteArchiveContainerData(int mapId) => DeleteHouseArchiveData([], [mapId]);

    /// <summary>A house is torn down, with its lift or its stairs. However many rooms it has, the world is written once.</summary>
    public void DeleteHouseArchiveData(IEnumerable<int> rooms, IEnumerable<int> containers)
    {
        foreach (var mapId in containers)
            if (archiveContainerData.FirstOrDefault(container => container.mapId == mapId) is { } container)
                Leave(mapId, container.archiveData, world => world.Empty(container));
        foreach (var mapId in rooms) Leave(mapId, mapsData.GetValueOrDefault(mapId), world => world.Remove(mapId));
        SaveArchiveData();
    }

    void Leave(int mapId, List<ItemArchiveData>? things, Action<WorldArchive> remove)
    {
        if (things != null)
        {
            UnlinkFromMakers(KeepBabies(things));
            SendHome(mapId);
        }
        GiveUp(remove);
    }

    /// <summary>The world begins anew.</summary>
    /// <param name="needClearDIYMapData">Whether the houses go, too.</param>
    public void ClearArchiveData(bool needClearDIYMapData)
    {
        var rest = needClearDIYMapData ? new() : world.Only(IsDIYScene);
        BeginAnew(rest, keepPicturesOf: rest);
    }

    /// <summary>All but the houses begins anew, and those are seen from their first view. The world before it stays in the other file.</summary>
    public void ResetArchiveData()
    {
        itemArchiveData = [];
        GiveUp(whole =>
        {
            world = whole.Only(IsDIYScene);
            mapBasicData.Clear();
        });
        SaveArchiveData();
    }

    /// <summary>
    /// A world that another version has left begins anew, but for its houses. One wrong bit looks just the same, so its files
    /// and its pictures are kept.
    /// </summary>
    void ClearOtherVersion()
    {
        var saves = SaveManager.Instance;
        if (saves.KeepArchive() && saves.RenewVersion()) BeginAnew(world.Only(IsDIYScene), keepPicturesOf: world);
    }

    void BeginAnew(WorldArchive rest, WorldArchive keepPicturesOf)
    {
        itemArchiveData = [];
        world = rest;
        if (SaveArchiveData()) SaveManager.Instance.ClearArchive([.. keepPicturesOf.Indexes]);
    }

    void GiveUp(Action<WorldArchive> remove)
    {
        var indexes = world.Indexes.ToHashSet();
        remove(world);
        indexes.ExceptWith(world.Indexes);
        SaveManager.Instance.GiveUpPixelsData(indexes.Contains);
    }

    /// <summary>They have no drawer to go to. Gives the rest.</summary>
    List<ItemArchiveData> KeepBabies(List<ItemArchiveData> things)
    {
        var kept = new HashSet<ItemArchiveData>();
        foreach (var data in things)
            if (data.itemData!.scriptType == ItemScriptTypeConst.BABY) Keep(data);
        if (kept.Count > 0) mapsData[Nowhere] = [.. mapsData.GetValueOrDefault(Nowhere, []), .. kept];
        return things.FindAll(data => !kept.Contains(data));

        void Keep(ItemArchiveData data)
        {
            if (!kept.Add(data)) return;
            data.mapId = Nowhere;
            foreach (var link in data.Links)
                if (things.Find(other => other.index == link.index) is { } worn) Keep(worn);
        }
    }

    void UnlinkFromMakers(List<ItemArchiveData> list)
    {
        foreach (var data in list)
            if (data.createParentIndex != "") CheckRedundantData(-1, data.createParentIndex, RedundantData.DataType.CreateIndex, data.index);
    }

    void SendHome(int mapId)
    {
        foreach (var data in sbData.Values.SelectMany(drawer => drawer))
            if (data.mapId == mapId) data.mapId = 0;
    }
}
