using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// All things in the drawing of a place. Its records say what is there once it was visited, but the next version may have drawn more: doors
/// for a cupboard, a sun for the sky. That comes once. What can be dragged may be anywhere by now, so only the rest is missed, with what it
/// carries if the town has none of that kind. But what no bin takes is missed as soon as it is nowhere.
/// </summary>
/// <param name="model">Its records are those of the place.</param>
/// <param name="place">A house may have been furnished anew: what can be moved there isn't missed either.</param>
sealed class DrawnThings(SceneModel model, MapData place)
{
    const char Times = '*';

    /// <summary>No thing has this name.</summary>
    const string Nobody = "nobody";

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
            if (thing.Parent is { Row.id: FoodMarks.Id, Record: { } mark } && missing.Contains(thing.Parent) && !missing.Contains(thing)) Remember(mark, thing);
        }
    }

    /// <summary>A town from before there were marks: the food lies there, or is made at once.</summary>
    void Remember(ItemArchiveData mark, Thing food)
    {
        mark.stringParam = food.Row.id;
        if (food.Record is not { createParentIndex: "" } record) return;
        model.itemArchiveData[model.itemArchiveData.IndexOf(record)] = food.Record = record.Copy();
        food.Record.createParentIndex = mark.index;
        mark.createIndexs.Add(record.index);
    }

    /// <summary>
    /// What no bin takes, the town has only once. It may be gone all the same: with the roll that it lay in, with somebody's old look, with a
    /// house. Then it is back here, where it was at first. So are babies, which have no drawer to go to when their house is torn down.
    /// </summary>
    /// <param name="placeholders">Gets more: what people have brought along isn't drawn.</param>
    /// <returns>The records of what is back.</returns>
    public List<ItemArchiveData> BringLost(Node placeholders)
    {
        var waiting = model.mapsData.GetValueOrDefault(SceneModel.Nowhere, []);
        var babies = waiting.FindAll(data => data.itemData!.scriptType == ItemScriptTypeConst.BABY);
        var kinds = KindsOf(model.world.Records.Concat(model.itemArchiveData).Where(data => !babies.Contains(data)));
        ReadBelongings(placeholders);
        FindRecords();
        var lost = things.FindAll(thing => thing.Row.canDrag && !IsFurniture(thing.Row) && IsLost(thing.Row, kinds));
        foreach (var thing in lost)
        {
            // Of several one is enough.
            if (!kinds.Add(thing.Row.id)) continue;
            if (babies.Find(data => data.itemData!.id == thing.Row.id) is { } baby) Return(baby, waiting, thing);
            else Add(thing, behind: null);
        }
        // A basket holds its surprise only at the very first visit, unless that is lost.
        foreach (var basket in things)
            if (basket is { Row: { scriptType: ItemScriptTypeConst.ITEM_CREATOR_D, createIds: { } ids }, Record: not null })
                Renew(basket).state = ids.Select(model.GetItemData).OfType<ItemData>().All(row => IsLost(row, kinds)) ? 0 : 1;
        return [.. lost.Select(static thing => thing.Record).OfType<ItemArchiveData>()];
    }

    /// <summary>What people had on them at first belongs a step beside where they stood. The creator's hats can be had there again.</summary>
    void ReadBelongings(Node placeholders)
    {
        foreach (var person in model.storageBoxConfig.Values.SelectMany(static drawer => drawer))
        {
            if (person.mapId != place.id || model.GetItemData(person.itemId) is not { } kind) continue;
            var owner = new Thing(new(person.itemId, placeholders) { Position = new(person.x - 1, person.y, 0) }, kind, layer: 0, parent: null);
            foreach (var belonging in person.childs)
                if (!GameConst.IsAccessory(belonging.itemId) && model.GetItemData(belonging.itemId) is { } row) things.Add(new(owner.Node, row, layer: 0, owner));
        }
    }

    /// <summary>What there is, and what can still come out of it: a mounted tyre, the head of a doll.</summary>
    HashSet<string> KindsOf(IEnumerable<ItemArchiveData> records)
    {
        var kinds = new HashSet<string>();
        foreach (var data in records)
        {
            var row = data.itemData!;
            kinds.Add(row.id);
            kinds.UnionWith(row.scriptType switch
            {
                // A surprise is there only once, and a nest hatches only what is laid into it.
                ItemScriptTypeConst.ITEM_CREATOR_D or ItemScriptTypeConst.FRIED_BOX => [],
                // A fir names all trimmings that suit it, and has one of them at most.
                ItemScriptTypeConst.CHRISTMAS_TREE =>
                    model.GetItemDataByChristmasTreeOrnamentId(data.state, row.scriptParams) is { } trimmings ? [trimmings.id] : [],
                _ => row.createIds ?? [],
            });
            kinds.UnionWith(ItemTraits.Of(row.scriptType).PreloadedByRecord(data));
        }
        return kinds;
    }

    /// <summary>Neither it nor anything that it can become is there. What can become food or waste was used up, and stays away.</summary>
    bool IsLost(ItemData row, HashSet<string> kinds)
    {
        var forms = new List<ItemData> { row };
        for (var i = 0; i < forms.Count; i++)
        {
            var form = forms[i];
            if (kinds.Contains(form.id) || form.canDestroy || form.canEat) return false;
            var next = (model.GetComposeData(form.id) ?? []).Select(mixture => mixture.id3).Concat(form.changeIds ?? []);
            forms.AddRange(next.Select(model.GetItemData).OfType<ItemData>().Except(forms));
        }
        return true;
    }

    /// <summary>It has kept its face, and what it has on. Whoever waits is only copied: they wait on until the place is saved.</summary>
    void Return(ItemArchiveData baby, List<ItemArchiveData> waiting, Thing thing)
    {
        var data = thing.Record = Bring(baby);
        (data.x, data.y, data.resetPlace) = (thing.Node.Position.X, thing.Node.Position.Y, false);
        (data.waterHeight, data.floatY, data.floatValue, data.floatRange) = (0, 0, 0, 0);
        Hang(data, thing);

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

        public float DistanceTo(ItemArchiveData data) => Vector2.Distance(Node.Position.XY, new(data.x, data.y));
    }
}
