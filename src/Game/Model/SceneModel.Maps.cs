namespace Brambletown.Game;

// The places of the game.
public sealed partial class SceneModel
{
    /// <summary>The places by the number that doors lead to, in their fixed order.</summary>
    public readonly OrderedDictionary<int, MapData> mapConfig = InitMapConfig();

    /// <summary>The records of the place that is open.</summary>
    public List<ItemArchiveData> itemArchiveData = [];

    /// <summary>Whether the place that is open has never been saved.</summary>
    public bool isEmptyScene;

    /// <summary>There is no place, or a new one begins. The last one keeps its list: it may not have been saved yet.</summary>
    public void InitData()
    {
        itemArchiveData = [];
        isEmptyScene = true;
        drawnThings = "";
        foreach (var container in archiveContainerData) container.isSceneExist = false;
    }

    public bool IsDIYScene(int mapId) => mapConfig.TryGetValue(mapId, out var map) && map.isDIY;

    /// <summary>Whether there is anything to see behind the doors with that number. The place itself may go by another.</summary>
    public bool IsDrawn(int key) => mapConfig.TryGetValue(key, out var map) && Map.IsDrawn(map.id);

    public List<int> GetAllMapIds() => [.. mapConfig.Values.Select(map => map.id)];

    static OrderedDictionary<int, MapData> InitMapConfig()
    {
        var maps = new OrderedDictionary<int, MapData>(MapData.All.Count);
        foreach (var map in MapData.All) maps.Add(map.id == 1000 ? 100 : map.id, map);
        return maps;
    }
}
