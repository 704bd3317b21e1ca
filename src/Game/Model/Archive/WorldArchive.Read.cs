using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

// A file is read whole or not at all, but a single record that can't be read does no harm to the others.
sealed partial class WorldArchive
{
    /// <summary>Whatever is wrong with the file as a whole is thrown.</summary>
    /// <param name="packed">The file.</param>
    /// <param name="findRow">Gives the row of a thing by its id.</param>
    public static WorldArchive Read(byte[] packed, Func<string, ItemData?> findRow)
    {
        using var text = JsonDocument.Parse(Compressor.Uncompress(packed));
        var world = new WorldArchive { version = text.RootElement.TryGetProperty(Version, out var version) ? version.ToString() : "" };
        ReadLists(MapsData, world.mapsData);
        ReadLists(SbData, world.sbData);
        foreach (var container in world.archiveContainerData) container.archiveData = ReadList(container.key, text.RootElement, container.key);
        if (text.RootElement.TryGetProperty(MapBasicData, out var basicData)) ReadCameras(basicData);
        world.GatherBelongings();
        return world;

        // Where somebody has looked isn't worth a world: a camera that got lost begins where it does on the first visit.
        void ReadCameras(JsonElement basicData)
        {
            if (basicData.ValueKind != JsonValueKind.Object || !basicData.TryGetProperty(MapBasicData, out var cameras) || cameras.ValueKind != JsonValueKind.Array) return;
            foreach (var camera in cameras.EnumerateArray()) ReadCamera(camera);
        }

        void ReadCamera(JsonElement camera)
        {
            if (camera.ValueKind == JsonValueKind.Object && camera.TryGetProperty(MapId, out var id) && camera.TryGetProperty(CameraX, out var x)
                && (id.ValueKind, x.ValueKind) is (JsonValueKind.Number, JsonValueKind.Number) && id.TryGetInt32(out var place))
                world.mapBasicData[place] = x.GetSingle();
        }

        void ReadLists(string member, OrderedDictionary<int, List<ItemArchiveData>> lists)
        {
            foreach (var entry in Entries(text.RootElement, member))
            {
                if (FindId(entry) is not { } id)
                {
                    Log.Error($"A saved list of {member} belongs nowhere.");
                    world.unreadLists.Add((member, entry.GetRawText()));
                    continue;
                }
                // One that comes twice is one list.
                if (!lists.TryGetValue(id, out var list)) lists.Add(id, list = []);
                list.AddRange(ReadList(member + id, entry, Data));
                if (entry.TryGetProperty(Drawn, out var drawn)) world.drawnThings[id] = drawn.ToString();
            }
        }

        List<ItemArchiveData> ReadList(string name, JsonElement of, string member)
        {
            var list = new List<ItemArchiveData>();
            foreach (var element in Entries(of, member))
            {
                if (ReadRecord(element, findRow) is { } data) list.Add(data);
                else world.AddUnread(name, element);
            }
            return list;
        }
    }

    /// <summary>Whose list it is; none if it doesn't say so by a number, or has no records.</summary>
    static int? FindId(JsonElement list) =>
        list.ValueKind == JsonValueKind.Object && list.TryGetProperty(Key, out var key) && list.TryGetProperty(Data, out var data)
        && data.ValueKind == JsonValueKind.Array && int.TryParse(key.ToString(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id)
            ? id : null;

    static IEnumerable<JsonElement> Entries(JsonElement of, string member) => of.TryGetProperty(member, out var list) ? list.EnumerateArray() : [];

    static ItemArchiveData? ReadRecord(JsonElement element, Func<string, ItemData?> findRow)
    {
        try
        {
            var json = JsonObject.Create(element)!;
            var id = JsonUtil.GetText(json, AttributeName.ID) ?? "";
            if (findRow(id) is { } row) return AttributeName.UnpackData(json, row);
            Log.Error($"ID：{id}的物件不存在！ (a saved item has no row)");
        }
        catch (Exception failure)
        {
            Log.Error($"存档数据异常：{failure.Message}  ->  {element.GetRawText()} (a saved record can't be read)");
        }
        return null;
    }

    void AddUnread(string name, JsonElement element)
    {
        string[] links = [AttributeName.FRONT_NODES, AttributeName.AHEAD_NODES, AttributeName.BEHIND_NODES, AttributeName.BACK_NODES];
        var children = links.SelectMany(key => Text(key).Split('|', StringSplitOptions.RemoveEmptyEntries)).Select(link => link.Split(',')[0]);
        if (!unread.TryGetValue(name, out var list)) unread[name] = list = [];
        list.Add(new(Text(AttributeName.INDEX), [.. children], element.GetRawText()));

        string Text(string key) => element.ValueKind == JsonValueKind.Object && element.TryGetProperty(key, out var member) ? member.ToString() : "";
    }

    /// <summary>
    /// What somebody has on them is where they are. Its own record may say otherwise, if it couldn't be read or built for a
    /// while and they have gone on without it.
    /// </summary>
    public void GatherBelongings()
    {
        foreach (var drawer in sbData.Values) GatherBelongings(drawer);
    }

    static void GatherBelongings(List<ItemArchiveData> drawer)
    {
        var byIndex = new Dictionary<string, ItemArchiveData>();
        foreach (var data in drawer) byIndex.TryAdd(data.index, data);
        foreach (var data in drawer)
            if (data.itemData!.scriptType == ItemScriptTypeConst.CHARACTER) Gather(data);

        void Gather(ItemArchiveData bearer)
        {
            foreach (var link in bearer.Links)
            {
                // Each is found once only, also where damaged links lead in a circle.
                if (!byIndex.Remove(link.index, out var data)) continue;
                (data.mapId, data.layer) = (bearer.mapId, bearer.layer);
                Gather(data);
            }
        }
    }
}
