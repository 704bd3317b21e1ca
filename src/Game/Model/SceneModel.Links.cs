namespace Brambletown.Game;

/// <summary>A link to a thing that is gone, in the record of one that lies elsewhere.</summary>
public static class RedundantData
{
    public enum DataType
    {
        /// <summary>To its maker.</summary>
        CreateParentIndex,
        /// <summary>To one of those that it has made.</summary>
        CreateIndex,
    }
}

// Things remember who made them and what they have made, over all places.
public sealed partial class SceneModel
{
    /// <summary>Cuts a link to a thing that is gone.</summary>
    /// <param name="mapId">The place that is open, whose things cut their links themselves; -1 for none.</param>
    /// <param name="index">Whose record it is; it may lie in a place or in a container that isn't here.</param>
    /// <param name="type">Which link.</param>
    /// <param name="relateIndex">What is gone.</param>
    public void CheckRedundantData(int mapId, string index, RedundantData.DataType type, string relateIndex)
    {
        if (FindRecordElsewhere(mapId, index) is not { } data) return;
        if (type == RedundantData.DataType.CreateParentIndex) data.createParentIndex = "";
        else data.createIndexs.Remove(relateIndex);
    }

    /// <summary>The record with that index in any place but this one, or in a container that is away.</summary>
    public ItemArchiveData? FindRecordElsewhere(int mapId, string index) => mapsData.Where(map => map.Key != mapId).Select(map => map.Value)
        .Concat(archiveContainerData.Where(container => !container.isSceneExist).Select(container => container.archiveData))
        .SelectMany(list => list).FirstOrDefault(data => data.index == index);
}
