using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// All things in the drawing of a place. Its records say what is there once it was visited, but the next version may have drawn more: doors
/// for a cupboard, a sun for the sky. That comes once. What can be dragged may be anywhere by now, and is back only when it is nowhere.
/// </summary>
/// <param name="model">Its records are those of the place.</param>
/// <param name="place">A house may have been furnished anew: what can be moved there isn't missed either.</param>
sealed partial class DrawnThings(SceneModel model, MapData place)
{
    const char Times = '*', Named = '=';

    /// <summary>No thing has this name.</summary>
    public const string Nobody = "nobody";

    const float Near = 0.05f;

    readonly List<Thing> things = [];

    /// <summary>
    /// How many there are of each kind that stays where it is, so that nothing used up comes back, and which record each of the supplies is:
    /// "cot*1,curtain*2,apple=3K8B". It is saved with the place.
    /// </summary>
    public string Note => string.Join(',', FixedKinds.Select(static kind => $"{kind.Key}{Times}{kind.Value}")
        .Concat(things.Where(static thing => thing.Index != null).Select(static thing => $"{thing.Row.id}{Named}{thing.Index}")));

    /// <summary>Reads all below a node, and leaves it as it is. People aren't things.</summary>
    public void Read(Node placeholders, int layer) => Read(placeholders, layer, parent: null);

    void Read(Node placeholders, int layer, Thing? parent)
    {
        foreach (var node in placeholders.Children)
        {
            if (model.GetItemData(node.Name.Split(',')[0]) is not { } row || parent != null && PlaceholderReader.ReadLink(node.Name) == null) continue;
            var thing = new Thing(node, row, layer, parent);
            things.Add(thing);
            Read(node, layer, thing);
        }
    }

    /// <summary>Adds what doesn't move and has been drawn since then to the records.</summary>
    public void AddMissing()
    {
        var noted = ReadNote(Times);
        var more = FixedKinds.ToDictionary(static kind => kind.Key, kind =>
            kind.Value - (int.TryParse(noted[kind.Key].FirstOrDefault(), CultureInfo.InvariantCulture, out var count) ? count : 0));
        if (more.Values.All(static count => count <= 0)) return;
        FindRecords();
        var missing = Fixed.GroupBy(static thing => thing.Row.id).SelectMany(kind => kind.Where(static thing => thing.Record == null).Take(more[kind.Key])).ToHashSet();
        ItemArchiveData? behind = null;
        foreach (var thing in Fixed)
        {
            if (missing.Contains(thing) && thing.Parent is null or { Record: not null }) Add(thing, behind);
            if (thing.Parent == null) behind = thing.Record ?? behind;
        }
    }

    /// <summary>What the last visit has noted of each kind. Nothing in a town from before there were notes.</summary>
    ILookup<string, string> ReadNote(char sign) => ReadNote(model.world.drawnThings.GetValueOrDefault(place.id, ""), sign);

    static ILookup<string, string> ReadNote(string note, char sign) => note.Split(',')
        .Select(entry => entry.Split(sign)).Where(static entry => entry.Length == 2).ToLookup(static entry => entry[0], static entry => entry[1]);

    /// <summary>As what the supply of that name was drawn, if one of the notes has it. Another name may begin with the same letters.</summary>
    public static string? FindKind(IEnumerable<string> notes, string name)
    {
        var (last, entry) = (Named + name, $"{Named}{name},");
        foreach (var note in notes)
        {
            var end = note.EndsWith(last, StringComparison.Ordinal) ? note.Length - last.Length : note.IndexOf(entry, StringComparison.Ordinal);
            if (end >= 0) return note[(note.LastIndexOf(',', end) + 1)..end];
        }
        return null;
    }

    IEnumerable<KeyValuePair<string, int>> FixedKinds => Fixed.CountBy(static thing => thing.Row.id);

    IEnumerable<Thing> Fixed => things.Where(thing => IsFixed(thing.Row));

    bool IsFixed(ItemData row) => !row.canDrag && !IsFurniture(row);

    bool IsFurniture(ItemData row) => place.isDIY && (row.diyType != ItemData.DIY_TYPE.NULL || row.diyModelDrag);

    /// <summary>Of several things of a kind, each has the record that is nearest to it.</summary>
    void FindRecords()
    {
        things.ForEach(thing => thing.Record = null);
        var records = model.itemArchiveData.ToLookup(data => data.itemData!.id);
        foreach (var kind in things.GroupBy(thing => thing.Row.id))
        {
            var free = records[kind.Key].ToHashSet();
            foreach (var (thing, data) in kind.SelectMany(thing => free.Select(data => (thing, data))).OrderBy(pair => pair.thing.DistanceTo(pair.data)).ToList())
                if (thing.Record == null && free.Remove(data)) thing.Record = data;
        }
    }

    /// <param name="thing">What is missing.</param>
    /// <param name="behind">What was drawn before it, and so stands behind it if both are equally high.</param>
    void Add(Thing thing, ItemArchiveData? behind)
    {
        if (new PlaceholderReader(model, place.id, thing.Layer).Add(thing.Row, thing.Node) is not { } data) return;
        thing.Record = data;
        if (thing.Index != null)
        {
            data.index = thing.Index;
            // What hatches, leaves its two droppings and goes into the bin each day would fill the town with them.
            data.createIndexs = [.. model.world.Records.Where(made => made.createParentIndex == data.index).Select(static made => made.index)];
        }
        if (thing.Parent == null) data.loadOrder = behind?.loadOrder ?? 0;
        else Hang(data, thing);
    }

    void Hang(ItemArchiveData data, Thing thing)
    {
        if (thing.Parent is not { } parent) return;
        if (parent.Record == null)
        {
            // It looks for whoever had it in vain, and falls.
            data.putParentItemIndex = Nobody;
            return;
        }
        var (id, sortType, type) = PlaceholderReader.ReadLink(thing.Node.Name)!.Value;
        Renew(parent);
        data.x += parent.Record.x - parent.Node.Position.X;
        if (parent.Record.waterHeight == 0) data.y += parent.Record.y - parent.Node.Position.Y;
        PlaceholderReader.RecoverParentNodes(data.index, id, sortType, parent.Record, type);
    }

    /// <summary>A record to be changed: the saved one stays as it is until the place stands.</summary>
    ItemArchiveData Renew(Thing thing)
    {
        var at = model.itemArchiveData.IndexOf(thing.Record!);
        return model.itemArchiveData[at] = thing.Record = thing.Record!.Copy();
    }

    sealed class Thing(Node node, ItemData row, int layer, Thing? parent)
    {
        public readonly Node Node = node;
        public readonly ItemData Row = row;
        public readonly int Layer = layer;
        public readonly Thing? Parent = parent;
        public ItemArchiveData? Record;

        /// <summary>Of the record that it has for ever. Only supplies have one.</summary>
        public string? Index;

        /// <summary>The placeholder goes as soon as it is read.</summary>
        readonly Vector2 at = node.Position.XY;

        public bool IsUnmoved => Record != null && DistanceTo(Record) < Near;

        public float DistanceTo(ItemArchiveData data) => Vector2.Distance(at, new(data.x, data.y));
    }
}
