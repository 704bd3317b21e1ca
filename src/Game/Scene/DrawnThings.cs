using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// All things in the drawing of a place. Its records say what is there once it was visited, but the next version may have drawn more: doors
/// for a cupboard, a sun for the sky. That comes once. What can be dragged may be anywhere by now, so only the rest is missed, with what it
/// carries if the town has none of that kind.
/// </summary>
/// <param name="model">Its records are those of the place.</param>
/// <param name="place">A house may have been furnished anew: what can be moved there isn't missed either.</param>
sealed class DrawnThings(SceneModel model, MapData place)
{
    const char Times = '*';

    readonly List<Thing> things = [];

    /// <summary>How many there are of each kind that can be missed: "cot*1,curtain*2". It is saved with the place, so that nothing used up comes back.</summary>
    public string Note => string.Join(',', Fixed.CountBy(thing => thing.Row.id).Select(kind => $"{kind.Key}{Times}{kind.Value}"));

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

    /// <summary>Adds what the drawing has got since then to the records.</summary>
    /// <param name="note">What was noted when the place was saved; empty in a town from before there were notes.</param>
    public void AddMissing(string note)
    {
        if (note == Note) return;
        FindRecords();
        var noted = new Dictionary<string, int>();
        foreach (var kind in note.Split(','))
            if (kind.Split(Times) is [var id, var count] && int.TryParse(count, CultureInfo.InvariantCulture, out var number)) noted[id] = number;
        var missing = Fixed.GroupBy(thing => thing.Row.id)
            .SelectMany(kind => kind.Where(thing => thing.Record == null).Take(kind.Count() - noted.GetValueOrDefault(kind.Key))).ToHashSet();
        var known = model.world.Records.Select(data => data.itemData!.id).ToHashSet();
        ItemArchiveData? behind = null;
        foreach (var thing in things)
        {
            if (thing.Parent != null && missing.Contains(thing.Parent) && !IsFixed(thing.Row) && !known.Contains(thing.Row.id)) missing.Add(thing);
            if (missing.Contains(thing) && thing.Parent is null or { Record: not null }) Add(thing, behind);
            if (thing.Parent == null && IsFixed(thing.Row)) behind = thing.Record ?? behind;
        }
    }

    /// <summary>
    /// A baby belongs to no drawer. One whose house was torn down comes back here, if this was its first home, and so does one that went
    /// with a house when babies still did.
    /// </summary>
    public void BringBabies()
    {
        foreach (var thing in things)
        {
            if (thing.Row.scriptType != ItemScriptTypeConst.BABY || model.itemArchiveData.Exists(IsMeant)) continue;
            var waiting = model.mapsData.GetValueOrDefault(SceneModel.Nowhere, []);
            var baby = waiting.Find(IsMeant);
            if (baby == null && model.world.Records.Any(IsMeant)) continue;
            FindRecords();
            if (baby == null) Add(thing, behind: null);
            else Return(baby, waiting, thing);

            bool IsMeant(ItemArchiveData data) => data.itemData!.id == thing.Row.id;
        }
    }

    /// <summary>It has kept its face, and what it has on. Whoever waits is only copied: they wait on until the place is saved.</summary>
    void Return(ItemArchiveData baby, List<ItemArchiveData> waiting, Thing thing)
    {
        var data = thing.Record = Bring(baby);
        (data.x, data.y, data.resetPlace) = (thing.Node.Position.X, thing.Node.Position.Y, false);
        (data.waterHeight, data.floatY, data.floatValue, data.floatRange) = (0, 0, 0, 0);
        if (thing.Parent is { Record: not null } parent) Hang(data, thing, parent);

        ItemArchiveData Bring(ItemArchiveData kept)
        {
            var copy = kept.Copy();
            (copy.mapId, copy.layer) = (place.id, thing.Layer);
            model.itemArchiveData.Add(copy);
            foreach (var link in kept.Links)
                if (waiting.Find(other => other.index == link.index) is { } worn) Bring(worn);
            return copy;
        }
    }

    IEnumerable<Thing> Fixed => things.Where(thing => IsFixed(thing.Row));

    bool IsFixed(ItemData row) => !row.canDrag && !(place.isDIY && (row.diyType != ItemData.DIY_TYPE.NULL || row.diyModelDrag));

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
        if (thing.Parent is { Record: not null } parent) Hang(data, thing, parent);
        else data.loadOrder = behind?.loadOrder ?? 0;
    }

    void Hang(ItemArchiveData data, Thing thing, Thing parent)
    {
        var (id, sortType, type) = PlaceholderReader.ReadLink(thing.Node.Name)!.Value;
        // The saved one stays as it is until the place stands.
        var at = model.itemArchiveData.IndexOf(parent.Record!);
        model.itemArchiveData[at] = parent.Record = parent.Record!.Copy();
        data.x += parent.Record.x - parent.Node.Position.X;
        if (parent.Record.waterHeight == 0) data.y += parent.Record.y - parent.Node.Position.Y;
        PlaceholderReader.RecoverParentNodes(data.index, id, sortType, parent.Record, type);
    }

    sealed class Thing(Node node, ItemData row, int layer, Thing? parent)
    {
        public readonly Node Node = node;
        public readonly ItemData Row = row;
        public readonly int Layer = layer;
        public readonly Thing? Parent = parent;
        public ItemArchiveData? Record;

        public float DistanceTo(ItemArchiveData data) => Vector2.Distance(Node.Position.XY, new(data.x, data.y));
    }
}
