namespace Brambletown.Game;

// The world as the player has left it: what lies where, and who is where. From the first reading on this memory is the newest
// there is. The file follows it.
public sealed partial class SceneModel
{
    internal WorldArchive world { get; private set; } = new();

    /// <summary>The records of each place that was ever left, by its id.</summary>
    public OrderedDictionary<int, List<ItemArchiveData>> mapsData => world.mapsData;

    /// <summary>Everybody with what they have on them, by the drawer that they belong to, wherever they are.</summary>
    public OrderedDictionary<int, List<ItemArchiveData>> sbData => world.sbData;

    /// <summary>Things that take their contents along from place to place.</summary>
    public IReadOnlyList<ArchiveContainerData> archiveContainerData => world.archiveContainerData;

    /// <summary>Where the camera stood in each place.</summary>
    public OrderedDictionary<int, float> mapBasicData => world.mapBasicData;

    /// <summary>Where it stands at first in the place that is being entered.</summary>
    public float cameraX;

    /// <summary>What the drawing of the open place holds, to be saved with it.</summary>
    public string drawnThings = "";

    /// <summary>Begins a place with what was saved of it. The list is a fresh one: until the place stands, the saved one stays as it is.</summary>
    public void LoadArchiveData(int mapId)
    {
        isEmptyScene = !mapsData.TryGetValue(mapId, out var saved);
        if (saved != null) itemArchiveData = [.. saved];
        unbuiltArchiveData.Clear();
        cameraX = mapBasicData.TryGetValue(mapId, out var x) ? x : mapConfig.TryGetValue(mapId, out var map) ? map.cameraX : 0;
    }

    public string GenerateItemIndex() => MathUtil.GernerateRandomTicks();

    /// <summary>The first record of that kind, in the place or in a drawer.</summary>
    public ItemArchiveData? GetItemArchiveData(string itemId) =>
        itemArchiveData.Concat(sbData.Values.SelectMany(list => list)).FirstOrDefault(data => data.itemData!.id == itemId);

    public ItemArchiveData? GetItemArchiveDataFromSB(string index) =>
        sbData.Values.SelectMany(list => list).FirstOrDefault(data => data.index == index);

    /// <summary>Gives somebody something: it is saved with them.</summary>
    /// <param name="characterIndex">Who gets it.</param>
    /// <param name="data">What they get.</param>
    public void AddDataToSB(string characterIndex, ItemArchiveData data) =>
        sbData.Values.FirstOrDefault(drawer => drawer.Exists(other => other.index == characterIndex))?.Add(data);

    public void RemoveDataFromSB(ItemArchiveData data)
    {
        foreach (var drawer in sbData.Values)
        {
            var at = drawer.FindIndex(other => other.index == data.index);
            if (at < 0) continue;
            drawer.RemoveAt(at);
            return;
        }
    }
}
