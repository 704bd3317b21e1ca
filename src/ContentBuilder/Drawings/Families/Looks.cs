/*
 * Turns the looks of people and garments into sprites and table rows. The constructor reads the
 * file of each kind in LookKind.All that exists and checks its parts; the other steps walk the
 * resulting pairs of kind and file. Sprites gives unpainted pieces, which the caller hands back to
 * Paint for their pixels, while Rows gives the JSON that refers to them. Both ask the painter
 * whether a piece is drawn and both build names with Named, so that rows and sprites agree.
 * Mistakes in the content go to the error callback and don't end the run.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Brambletown.ContentBuilder;

/// <summary>The looks of all people and garments: as sprites for the game's sets, and as rows that name them.</summary>
sealed class Looks
{
    /// <summary>The longest side of what the creator magnifies so much that it needs finer pixels, in those of a drawing.</summary>
    const int SmallSize = 48;

    /// <summary>
    /// Kinds may share one LookFile: both sorts of earrings stand in the same file. A kind without
    /// a file is missing here.
    /// </summary>
    readonly List<(LookKind Kind, LookFile File)> kinds = [];
    readonly LookPainter painter;
    readonly Painter finePixels;
    readonly Action<string> error;

    public Looks(Work work, ContentFiles files, DrawingLibrary library)
    {
        error = work.Error;
        // Thousands of small pictures: nothing is looked for where nobody reaches.
        var density = work.TexelsPerUnit / (float)Painter.PixelsPerUnit;
        Pixels = new(library, density, reach: 512) { Cache = work.Cache };
        finePixels = new(library, density * 2, reach: 512) { Cache = work.Cache };
        painter = new(library, files.In("people", ".svg").Select(path => Path.GetFileNameWithoutExtension(path)), work.Error);
        var colors = LookFile.ReadColors(work, "people/colours.json");
        var read = new Dictionary<string, LookFile>();
        // A file that several kinds use is read and checked once, at the first of them, so its
        // missing parts are not reported again for the next kind.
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

    /// <summary>Measures accessories, and paints all but the smallest.</summary>
    Painter Pixels { get; }

    /// <summary>Turns one of <see cref="Sprites"/> into a picture.</summary>
    public Painted Paint(LookSprite sprite, Painting painting)
    {
        // The size is known only after painting, so a small accessory is painted a second time,
        // with twice the density. The limit is in units of the drawing: at a density of 2, the
        // longest side must be under 96 pixels. An empty picture stays as it is.
        var picture = Pixels.Paint(painting);
        var isSmall = Math.Max(picture.Width, picture.Height) < SmallSize * picture.Density;
        return sprite.IsAccessory && isSmall && !picture.IsEmpty ? finePixels.Paint(painting) : picture;
    }

    /// <summary>Tells of garments that don't look like what the game does with their numbers.</summary>
    public void CheckDressing()
    {
        foreach (var (kind, file) in kinds)
            foreach (var (id, look, _) in file.Things) DressingRule.Check(kind.File, id, look, painter, error);
    }

    /// <summary>Tells of people in the town who wear what is rare: whole pages would be loaded for a coat.</summary>
    public void CheckPeople(IEnumerable<PlacedRow> people)
    {
        foreach (var item in people)
            if (item.Row is ItemData { model: "grownup" } person)
            {
                Check("tops", person.topsId);
                Check("pants", person.pantsId);
                Check("shoes", person.shoesId);

                void Check(string name, short id)
                {
                    // Rare holds ids as text, hence the number as a string. If no kind has this
                    // name, Find gives an empty pair whose File is null, and nothing is reported.
                    if (kinds.Find(kind => kind.Kind.File == name).File?.Rare.Contains($"{id}") == true)
                        error($"{item.Place}: wears {name} {id}, which stand in \"rare\"; move them to \"looks\" in people/{name}.json");
                }
            }
    }

    public IEnumerable<(LookSprite Sprite, Painting Painting, bool IsRare)> Sprites()
    {
        // Nothing is painted until somebody enumerates, and enumerating again paints again. The
        // painting runs in parallel, but AsOrdered keeps the order of kinds, things and sprites,
        // so the result doesn't vary between runs.
        var drawn =
            from pair in kinds
            from thing in pair.File.Things
            from sprite in pair.Kind.Sprites
            where painter.Has(thing.Look, sprite.Piece)
            select (pair.Kind, thing.Id, thing.Look, Sprite: sprite, IsRare: pair.File.Rare.Contains(thing.Id));
        return drawn.AsParallel().AsOrdered().Select(one => (one.Sprite, painter.Paint(one.Look, one.Sprite.Piece, Named(one.Sprite.Name, one.Id), one.Kind.Scale), one.IsRare));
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
                    // Fields whose piece isn't drawn are left out, and a thing without any of them
                    // gets no row. Top 5 with only a front becomes "5": { "topsSprite": "tops5" }.
                    var sprites = row.Sprites.Where(sprite => painter.Has(look, sprite.Piece)).ToList();
                    if (sprites.Count == 0) continue;
                    rows[Named(row.Id, id)] = new JsonObject(sprites.Select(sprite => KeyValuePair.Create(sprite.Field,
                        (JsonNode?)Named(kind.Sprites.First(drawn => drawn.Piece == sprite.Piece).Name, id))));
                }
                if (rows.Count > 0) yield return new(place, rows.ToJsonString()) { Table = row.Table };
            }
            // The id must be a whole number here, since it becomes the value of the field: thing
            // "5" of the tops gives the item "tops5" with topsId 5.
            if (kind.Item is { } item)
                yield return new(place, Items(file, item.Id, (id, _, row) => row[item.Field] = int.Parse(id, CultureInfo.InvariantCulture))) { Table = "item" };
            if (kind.PutOn != null) yield return new(place, Accessories(kind, file)) { Table = "item" };
        }
    }

    string Accessories(LookKind kind, LookFile file)
    {
        // All pictures are measured beforehand and in parallel; the rows are then filled one after
        // the other, so errors come in the order of the file.
        var pictures = file.Things.AsParallel().ToDictionary(thing => thing.Id, thing => Array.ConvertAll(kind.Sprites, sprite => Measure(thing.Id, thing.Look, sprite)));
        return Items(file, kind.Sprites[0].Name, (id, look, row) =>
        {
            // The pattern relies on the three sprites that LookKind.Accessory lists: front, back,
            // lying. Only the front is required; the others may be null. After an error the row
            // still goes into the table, but without what AccessoryRow would add.
            if (pictures[id] is not [{ } front, var back, var lying]) error($"{look.Place}: none of its parts has a piece '{kind.Sprites[0].Piece}'; draw '{look.Layers[0].Part}-{kind.Sprites[0].Piece}'");
            else if (lying != null && kind.PutOn is ["Hand"]) error($"{look.Place}: on a hand it would keep its lying look; draw none for it");
            else AccessoryRow.Complete(row, kind, front, back, lying);
        });

        AccessoryRow.Picture? Measure(string id, Look look, LookSprite sprite) => painter.Has(look, sprite.Piece)
            ? AccessoryRow.Picture.Of(Named(sprite.Name, id), Pixels.Paint(painter.Paint(look, sprite.Piece, Named(sprite.Name, id), kind.Scale))) : null;
    }

    /// <summary>
    /// Later values win: first the row that all things of the file share, then the thing's own
    /// fields, then what complete sets. The clones are needed because a JsonNode can have only one
    /// parent, and because the shared row must stay unchanged for the next thing.
    /// </summary>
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
