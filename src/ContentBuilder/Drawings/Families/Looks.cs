using System.Globalization;
using System.Text.Json.Nodes;

namespace Brambletown.ContentBuilder;

/// <summary>The looks of all people and garments: as sprites for the game's sets, and as rows that name them.</summary>
sealed class Looks
{
    readonly List<(LookKind Kind, LookFile File)> kinds = [];
    readonly LookPainter painter;

    public Looks(Work work, ContentFiles files, DrawingLibrary library)
    {
        painter = new(library, files.In("people", ".svg").Select(path => Path.GetFileNameWithoutExtension(path)), work.Error);
        var colors = LookFile.ReadColors(work, "people/colours.json");
        var read = new Dictionary<string, LookFile>();
        foreach (var kind in LookKind.All)
        {
            var path = $"people/{kind.File}.json";
            if (!work.Has(path)) continue;
            if (!read.TryGetValue(path, out var file))
            {
                read.Add(path, file = LookFile.Read(work, path, colors));
                foreach (var thing in file.Things) painter.Check(thing.Look, work.Error);
            }
            kinds.Add((kind, file));
        }
    }

    /// <summary>Tells of garments that don't look like what the game does with their numbers.</summary>
    public void CheckDressing(Action<string> error)
    {
        foreach (var (kind, file) in kinds)
            foreach (var (id, look, _) in file.Things) DressingRule.Check(kind.File, id, look, painter, error);
    }

    public IEnumerable<(LookSprite Sprite, Painting Painting)> Sprites()
    {
        var drawn =
            from pair in kinds
            from thing in pair.File.Things
            from sprite in pair.Kind.Sprites
            where painter.Has(thing.Look, sprite.Piece)
            select (pair.Kind, thing.Id, thing.Look, Sprite: sprite);
        return drawn.AsParallel().AsOrdered().Select(one => (one.Sprite, painter.Paint(one.Look, one.Sprite.Piece, Named(one.Sprite.Name, one.Id), one.Kind.Scale)));
    }

    /// <summary>What would stand in the files of the tables, had somebody written it there by hand.</summary>
    public IEnumerable<SourceFile> Rows()
    {
        foreach (var (kind, file) in kinds)
        {
            var place = $"people/{kind.File}.json";
            foreach (var row in kind.Rows)
            {
                var rows = new JsonObject();
                foreach (var (id, look, _) in file.Things)
                {
                    var sprites = row.Sprites.Where(sprite => painter.Has(look, sprite.Piece)).ToList();
                    if (sprites.Count == 0) continue;
                    rows[Named(row.Id, id)] = new JsonObject(sprites.Select(sprite => KeyValuePair.Create(sprite.Field,
                        (JsonNode?)Named(kind.Sprites.First(drawn => drawn.Piece == sprite.Piece).Name, id))));
                }
                if (rows.Count > 0) yield return new(place, rows.ToJsonString()) { Table = row.Table };
            }
            if (kind.Item is { } item)
                yield return new(place, Items(file, item.Id, (id, _, row) => row[item.Field] = int.Parse(id, CultureInfo.InvariantCulture))) { Table = "item" };
            if (kind.PutOn != null)
                yield return new(place, Items(file, kind.Sprites[0].Name, (id, look, row) => PutOn(row, kind, id, look))) { Table = "item" };
        }
    }

    /// <summary>A thing whose picture shows how it is worn: so that is where it goes.</summary>
    void PutOn(JsonObject row, LookKind kind, string id, Look look)
    {
        var (part, sprite) = (kind.PutOn!, kind.Sprites[0]);
        var at = painter.HoldOf(look, sprite.Piece) * kind.Scale / Painter.PixelsPerUnit;
        if (kind.Type != null) row["type"] = kind.Type;
        row["model"] = "@" + LookKind.Accessories;
        row["spriteName"] = Named(sprite.Name, id);
        row["canPut" + part] = true;
        JsonNode Place(float value) => part == "Head" ? new JsonArray(MathF.Round(value, 3)) : MathF.Round(value, 3);
        row[$"put{part}X"] = Place(at.X);
        row[$"put{part}Y"] = Place(-at.Y);
        if (part == "Head") row["putHeadAngle"] = new JsonArray(0);
    }

    static string Items(LookFile file, string name, Action<string, Look, JsonObject> complete)
    {
        var rows = new JsonObject();
        foreach (var (id, look, own) in file.Things)
        {
            var row = file.Row.DeepClone().AsObject();
            foreach (var (field, value) in own) row[field] = value?.DeepClone();
            complete(id, look, row);
            rows[Named(name, id)] = row;
        }
        return rows.ToJsonString();
    }

    static string Named(string name, string id) => name.Replace("{0}", id);
}
