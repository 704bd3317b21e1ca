namespace Brambletown.Game;

/// <summary>
/// All that is saved of the world, as lists of records: what lies in each place, everybody with what they have on them, and
/// what travels inside other things.
/// </summary>
sealed partial class WorldArchive
{
    const string MapsData = "mapsData", SbData = "sbData", MapBasicData = "mapBasicData", Key = "key", Data = "data", MapId = "mapId", CameraX = "cameraX",
        Drawn = "drawn", Version = "version";

    /// <summary>Of the game that has written the file; empty where that was before files said so.</summary>
    public string version = "";

    /// <summary>By place.</summary>
    public readonly OrderedDictionary<int, List<ItemArchiveData>> mapsData = [];

    /// <summary>What the drawing of each place held when it was saved: see <see cref="DrawnThings"/>.</summary>
    public readonly Dictionary<int, string> drawnThings = [];

    /// <summary>By drawer.</summary>
    public readonly OrderedDictionary<int, List<ItemArchiveData>> sbData = [];

    public readonly ArchiveContainerData[] archiveContainerData = ArchiveContainerData.All();

    /// <summary>Where the camera stood, by place.</summary>
    public readonly OrderedDictionary<int, float> mapBasicData = [];

    /// <summary>
    /// Records that this version of the game can't read, by the name of their list. They are written again as they were:
    /// the next version may know them.
    /// </summary>
    readonly Dictionary<string, List<UnreadRecord>> unread = [];

    /// <summary>Whole lists of places or drawers that belong nowhere, as they were written.</summary>
    readonly List<(string Member, string Json)> unreadLists = [];

    /// <summary>All that can be read.</summary>
    public IEnumerable<ItemArchiveData> Records =>
        mapsData.Values.Concat(sbData.Values).Concat(archiveContainerData.Select(container => container.archiveData)).SelectMany(list => list);

    /// <summary>The names of all things that there are.</summary>
    public IEnumerable<string> Indexes => Records.Select(data => data.index).Concat(UnreadIndexes);

    public IEnumerable<string> UnreadIndexes => unread.Values.SelectMany(list => list).Select(record => record.Index);

    /// <summary>The names of what hangs on records that can't be read.</summary>
    public IEnumerable<string> ChildrenOfUnread => unread.Values.SelectMany(list => list).SelectMany(record => record.Children);

    /// <summary>A world with nothing in it but these places.</summary>
    public WorldArchive Only(Func<int, bool> isMeant)
    {
        var rest = new WorldArchive();
        foreach (var (id, list) in mapsData)
        {
            if (!isMeant(id)) continue;
            rest.mapsData.Add(id, list);
            if (unread.TryGetValue(NameOf(id), out var records)) rest.unread.Add(NameOf(id), records);
            if (drawnThings.TryGetValue(id, out var drawn)) rest.drawnThings.Add(id, drawn);
        }
        foreach (var (id, x) in mapBasicData)
            if (isMeant(id)) rest.mapBasicData.Add(id, x);
        return rest;
    }

    public void Remove(int mapId)
    {
        mapsData.Remove(mapId);
        mapBasicData.Remove(mapId);
        drawnThings.Remove(mapId);
        unread.Remove(NameOf(mapId));
    }

    public void Empty(ArchiveContainerData container)
    {
        container.archiveData = [];
        unread.Remove(container.key);
    }

    static string NameOf(int mapId) => MapsData + mapId;

    sealed record UnreadRecord(string Index, string[] Children, string Json);
}
