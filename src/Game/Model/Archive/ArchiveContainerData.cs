namespace Brambletown.Game;

/// <summary>
/// A thing that takes its contents along: what lies in it is saved here and in no place, and appears wherever a thing of
/// that type stands.
/// </summary>
public sealed class ArchiveContainerData(string key, int itemType, int mapId, int layer = 0, string templatePath = "", string templateName = "")
{
    const int Count = 50, Crane = 11, Subway = 13;

    /// <summary>Its name in the saved world.</summary>
    public readonly string key = key;

    /// <summary>The type of the thing itself, and the place that its contents are said to be in.</summary>
    public readonly int itemType = itemType, mapId = mapId;

    /// <summary>What it holds at first, if it isn't empty then.</summary>
    public readonly string templatePath = templatePath, templateName = templateName;

    /// <summary>Placeholders that are read in this layer belong into it.</summary>
    public readonly int layer = layer;

    /// <summary>Such a thing stands in the place that is open.</summary>
    public bool isSceneExist;

    public List<ItemArchiveData> archiveData = [];

    public bool hadOriginalData => templatePath != "";

    public static ArchiveContainerData[] All() => [.. Enumerable.Range(1, Count).Select(n => n switch
    {
        Crane => new ArchiveContainerData($"ac{n}Data", 200 + n, 100 + n, GameConst.LAYER_CRANE_1, "prefabs/map/crane1", "crane1.prefab"),
        Subway => new ArchiveContainerData($"ac{n}Data", 200 + n, 100 + n, GameConst.LAYER_SUBWAY_1, "prefabs/map/subway1", "subway1.prefab"),
        _ => new ArchiveContainerData($"ac{n}Data", 200 + n, 100 + n),
    })];
}
