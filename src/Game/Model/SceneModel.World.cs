namespace Brambletown.Game;

// The world as the player has left it: what lies where, and who is where.
public sealed partial class SceneModel
{
    /// <summary>The records of each place that was ever left, by its id.</summary>
    public readonly OrderedDictionary<int, List<ItemArchiveData>> mapsData = [];

    /// <summary>Everybody with what they have on them, by the drawer that they belong to, wherever they are.</summary>
    public readonly OrderedDictionary<int, List<ItemArchiveData>> sbData = [];

    /// <summary>Things that take their contents along from place to place.</summary>
    public readonly IReadOnlyList<ArchiveContainerData> archiveContainerData = ArchiveContainerData.All();

    /// <summary>Records of the open place whose things couldn't be built: they are saved as they were.</summary>
    public readonly List<ItemArchiveData> unbuiltArchiveData = [];

    /// <summary>Where the camera stood in each place.</summary>
    public readonly OrderedDictionary<int, float> mapBasicData = [];

    /// <summary>Where it stands at first in the place that is being entered.</summary>
    public float cameraX;

    /// <summary>Begins a place with what was saved of it. The list is a fresh one: until the place stands, the saved one stays as it is.</summary>
    public void LoadArchiveData(int mapId)
    {
        isEmptyScene = !mapsData.TryGetValue(mapId, out var saved);
        if (saved != null) itemArchiveData = [.. saved];
        unbuiltArchiveData.Clear();
        cameraX = mapBasicData.TryGetValue(mapId, out var x) ? x : mapConfig.TryGetValue(mapId, out var map) ? map.cameraX : 0;
    }

    /// <summary>Takes over what is in the open place, each thing to the list that it belongs to.</summary>
    public void SaveArchiveData(int mapId, List<BaseItem> items, float cameraX)
    {
        var here = new List<ItemArchiveData>();
        var drawers = new Dictionary<int, List<ItemArchiveData>>();
        foreach (var container in archiveContainerData)
            if (container.isSceneExist) container.archiveData = [];
        foreach (var item in items)
        {
            if (item.IsLeaving) continue;
            var data = item.GetSavedData();
            if (item.GetStorageBoxID() is > 0 and var drawer)
            {
                if (!drawers.TryGetValue(drawer, out var people)) drawers[drawer] = people = [];
                people.Add(data);
            }
            else (archiveContainerData.FirstOrDefault(c => c.isSceneExist && c.mapId == data.mapId)?.archiveData ?? here).Add(data);
        }
        foreach (var (drawer, people) in drawers) sbData[drawer] = people;
        mapsData[mapId] = [.. here, .. unbuiltArchiveData];
        mapBasicData[mapId] = cameraX;
    }

    public string GenerateItemIndex() => MathUtil.GernerateRandomTicks();

    /// <summary>The first record of that kind, in the place or in a drawer.</summary>
    public ItemArchiveData? GetItemArchiveData(string itemId) =>
        itemArchiveData.Concat(sbData.Values.SelectMany(list => list)).FirstOrDefault(data => data.itemData!.id == itemId);

    public ItemArchiveData? GetItemArchiveDataFromSB(string index) =>
        sbData.Values.SelectMany(list => list).FirstOrDefault(data => data.index == index);
}
