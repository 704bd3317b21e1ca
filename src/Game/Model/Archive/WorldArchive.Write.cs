using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Brambletown.Game;

// The world is written as one JSON text in pieces, a list of records each. All cores write and compress them at once.
sealed partial class WorldArchive
{
    /// <summary>Each piece is a gzip member of its own; whoever unpacks the file sees a single text.</summary>
    public byte[] Pack()
    {
        var pieces = Split();
        // One at a time for each core: the lists differ in length.
        Parallel.ForEach(Partitioner.Create(pieces, EnumerablePartitionerOptions.NoBuffering),
            piece => piece.Packed = Compressor.Compress(Write(piece), CompressionLevel.Fastest));
        var file = new MemoryStream();
        foreach (var piece in pieces) file.Write(piece.Packed);
        return file.ToArray();
    }

    List<Piece> Split()
    {
        var pieces = new List<Piece>();
        var text = new StringBuilder("{");
        AddLists(MapsData, mapsData, drawnThings);
        text.Append(',');
        AddLists(SbData, sbData, []);
        foreach (var container in archiveContainerData)
        {
            text.Append($",\"{container.key}\":");
            AddList(container.key, container.archiveData);
        }
        // JSON has no word for what isn't a number, and one such word would make the whole text unreadable.
        var cameras = mapBasicData.Where(camera => float.IsFinite(camera.Value))
            .Select(camera => $"{{\"{MapId}\":{camera.Key},\"{CameraX}\":{JsonSerializer.Serialize(camera.Value)}}}");
        text.Append($",\"{MapBasicData}\":{{\"{MapBasicData}\":[{string.Join(',', cameras)}]}},\"{Version}\":\"{GameConfig.GAME_VERSION}\"}}");
        pieces.Add(new(text.ToString(), null, []));
        return pieces;

        void AddLists(string member, OrderedDictionary<int, List<ItemArchiveData>> lists, Dictionary<int, string> notes)
        {
            text.Append($"\"{member}\":[");
            var separator = "";
            foreach (var (id, list) in lists)
            {
                text.Append($"{separator}{{\"{Key}\":\"{id}\",\"{Data}\":");
                AddList(member + id, list);
                if (notes.GetValueOrDefault(id) is { Length: > 0 } note) text.Append($",\"{Drawn}\":{JsonSerializer.Serialize(note)}");
                text.Append('}');
                separator = ",";
            }
            foreach (var list in unreadLists.Where(list => list.Member == member))
            {
                text.Append(separator).Append(list.Json);
                separator = ",";
            }
            text.Append(']');
        }

        void AddList(string name, List<ItemArchiveData> list)
        {
            var records = unread.GetValueOrDefault(name) ?? [];
            // Most containers are empty, and to begin a piece takes longer than to pack a few things.
            if (list.Count + records.Count == 0)
            {
                text.Append("[]");
                return;
            }
            pieces.Add(new(text.ToString(), list, records));
            text.Clear();
        }
    }

    static byte[] Write(Piece piece)
    {
        var text = new MemoryStream();
        text.Write(Encoding.UTF8.GetBytes(piece.Before));
        if (piece.List == null) return text.ToArray();
        using (var json = JsonFields.NewWriter(text))
        {
            json.WriteStartArray();
            foreach (var data in piece.List) data.PackData(json);
            foreach (var record in piece.Unread) json.WriteRawValue(record.Json);
            json.WriteEndArray();
        }
        return text.ToArray();
    }

    /// <param name="Before">What stands between the last list and this one.</param>
    /// <param name="List">None at the end of the text.</param>
    /// <param name="Unread">The rest of the list.</param>
    sealed record Piece(string Before, List<ItemArchiveData>? List, List<UnreadRecord> Unread)
    {
        public byte[] Packed { get; set; } = [];
    }
}
