namespace Brambletown.Game;

// What children eat, throw away or lose is there again at the next visit, in the place where it was drawn. What was only taken elsewhere isn't
// made twice.
sealed partial class DrawnThings
{
    /// <summary>
    /// Food, whatever a bin takes and what can change for good is a supply: each is followed by the name of its record, wherever it goes. That is the one
    /// which was noted, or else the nearest here. Of a kind that has no note yet it may have been carried elsewhere.
    /// </summary>
    public void FollowSupplies()
    {
        FindRecords();
        var names = ReadNote(Named);
        var supplies = things.Where(IsSupply).GroupBy(static thing => thing.Row.id).ToList();
        // Under one name two things would both come back, again and again. Older versions have noted some twice, also in two places.
        var known = model.world.drawnThings.Where(note => note.Key != place.id)
            .SelectMany(static note => ReadNote(note.Value, Named)).SelectMany(static kind => kind).ToHashSet();
        foreach (var kind in supplies)
            foreach (var (thing, name) in kind.Zip(names[kind.Key])) thing.Index = known.Add(name) ? name : null;
        var carriedAway = supplies.TrueForAll(kind => names.Contains(kind.Key)) ? [] : CarriedAway(known);
        foreach (var kind in supplies)
        {
            var elsewhere = names.Contains(kind.Key) ? [] : carriedAway;
            foreach (var thing in kind)
            {
                thing.Index ??= FindInStock(thing, elsewhere);
                // What lies here may have been drawn as something else, or in another place.
                thing.Index ??= thing.Record is { index: var name } && known.Add(name) ? name : Take(elsewhere, data => data.itemData == thing.Row);
            }
        }
        // Only now, as another one may really have been drawn as that.
        foreach (var thing in supplies.SelectMany(static kind => kind))
            thing.Index ??= (names.Contains(thing.Row.id) ? null : FindChanged(thing, carriedAway)) ?? model.GenerateItemIndex();
    }

    /// <summary>A snowball that is a snowman by now isn't there a second time. Thread is back: it is used up, whatever became of the pearl.</summary>
    string? FindChanged(Thing thing, List<ItemArchiveData> elsewhere) => thing.Row.canEat || thing.Row.canDestroy ? null
        : Take(elsewhere, data => model.FormsOf(thing.Row).Contains(data.itemData!));

    static string? Take(List<ItemArchiveData> records, Predicate<ItemArchiveData> isMeant) =>
        records.Find(isMeant) is { } taken && records.Remove(taken) ? taken.index : null;

    /// <summary>A jar that restocks itself has noted by name what was in it, wherever it is now. Under another name there would be two.</summary>
    string? FindInStock(Thing thing, List<ItemArchiveData> elsewhere)
    {
        if (thing.Parent is not { Row: { scriptType: ItemScriptTypeConst.ITEM_RESET } kind } jar) return null;
        var stock = (jar.Record ?? elsewhere.Find(data => data.itemData == kind))?.stringParam.Split('|').Select(ItemResetItemChildData.Unpack) ?? [];
        return stock.FirstOrDefault(noted => noted?.itemId == thing.Row.id && !things.Exists(other => other.Index == noted.index))?.index;
    }

    /// <summary>
    /// What other places and people have from here, and what isn't any more what was drawn. A name begins with the time, and all that was drawn in a
    /// place by then was named at the first visit. That is the earliest name of what stays there: the rest has been drawn since.
    /// </summary>
    List<ItemArchiveData> CarriedAway(HashSet<string> known)
    {
        if (Fixed.Select(static thing => thing.Record?.index).OfType<string>().Min(StringComparer.Ordinal) is not { } first) return [];
        var here = things.Select(static thing => thing.Record?.index).ToHashSet();
        return [.. model.world.Records.Where(data =>
            data.createParentIndex == "" && !here.Contains(data.index) && !known.Contains(data.index) && MathUtil.AreOfOneMoment(data.index, first))];
    }

    /// <summary>
    /// Supplies are back once they are nowhere. What no bin takes, the town has only once; it may be gone all the same: on a sofa that was thrown
    /// away, with somebody's old look, with a house. Then it is back, too. So are babies, which have no drawer to go to when their house is torn down.
    /// </summary>
    /// <param name="placeholders">Gets more: what people have brought along isn't drawn.</param>
    /// <returns>The records of what is back.</returns>
    public HashSet<ItemArchiveData> BringLost(Node placeholders)
    {
        var waiting = model.mapsData.GetValueOrDefault(SceneModel.Nowhere, []);
        var babies = waiting.FindAll(static data => data.itemData!.scriptType == ItemScriptTypeConst.BABY);
        var kinds = KindsOf(model.world.Records.Concat(model.itemArchiveData).Where(data => !babies.Contains(data)));
        GiveAwayWhatWasMade();
        var names = model.world.Indexes.ToHashSet();
        ReadBelongings(placeholders);
        var lost = things.Where(thing => CanGo(thing.Row) && (thing.Index is { } name ? !names.Contains(name) : IsLost(thing.Row, kinds))).ToHashSet();
        var back = new HashSet<Thing>();
        foreach (var thing in things)
        {
            // Scales are back with their pans, and so is the mud on what was washed: a machine would have nothing to do any more.
            var isPart = IsFixed(thing.Row) && thing.Parent is { } whole && (back.Contains(whole) || IsStain(thing.Row) && IsWashedOff(thing.Row) && IsClean(whole));
            // Of several that no bin takes one is enough.
            var isMissed = isPart || lost.Contains(thing) && (thing.Index != null || kinds.Add(thing.Row.id));
            // Each baby comes home, also if another place has one like it.
            if (thing.Record == null && babies.Find(data => data.itemData!.id == thing.Row.id) is { } baby && babies.Remove(baby)) Return(baby, waiting, thing);
            else if (isMissed) Add(thing, behind: null);
            else continue;
            back.Add(thing);
        }
        // A basket holds its surprise only at the very first visit, unless that is lost.
        foreach (var basket in things)
            if (basket is { Row: { scriptType: ItemScriptTypeConst.ITEM_CREATOR_D, createIds: { } ids }, Record: not null })
                Renew(basket).state = ids.Select(model.GetItemData).OfType<ItemData>().All(row => IsLost(row, kinds)) ? 0 : 1;
        return [.. back.Select(static thing => thing.Record).OfType<ItemArchiveData>()];
    }

    /// <summary>
    /// Who has sewn a dress and taken it home finds new cloth here. The dress is followed no more: it counts as a product, though no machine's, so a bin
    /// still takes it. That is noted before this place stands: whoever turns back on the way loses nothing by it.
    /// </summary>
    void GiveAwayWhatWasMade()
    {
        var elsewhere = model.world.Records.Where(data => data.mapId != place.id).ToLookup(static data => data.index);
        foreach (var thing in things)
        {
            if (thing.Index == null || elsewhere[thing.Index].FirstOrDefault() is not { } made || !model.HasChangedForGood(made)) continue;
            if (made.createParentIndex == "") made.createParentIndex = Nobody;
            thing.Index = model.GenerateItemIndex();
            // What a parrot has left here counts for the next one, or each would leave as much again.
            foreach (var data in model.itemArchiveData)
                if (made.createIndexs.Remove(data.index)) data.createParentIndex = thing.Index;
            // A crate that restocks itself has noted the old name, and would bring another one once a bin has taken what was made.
            if (thing.Parent is not { Row.scriptType: ItemScriptTypeConst.ITEM_RESET, Record: not null } crate) continue;
            var stock = Renew(crate);
            stock.stringParam = stock.stringParam.Replace($"{made.index},", $"{thing.Index},");
        }
    }

    /// <summary>The records of what lies where it was drawn.</summary>
    public HashSet<ItemArchiveData> Unmoved => [.. things.Where(static thing => thing.IsUnmoved).Select(static thing => thing.Record!)];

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

    /// <summary>Only washing takes it off.</summary>
    static bool IsStain(ItemData row) => row.type == ItemTypeConst.LAUNDRY_BEAD && !row.canDrag;

    /// <summary>Fewer are here than were drawn. Of two cloths that lie elsewhere by now nobody knows which was the clean one.</summary>
    bool IsWashedOff(ItemData stain) => model.itemArchiveData.Count(data => data.itemData == stain) < things.Count(thing => thing.Row == stain);

    /// <summary>It is here, with no stain on it.</summary>
    bool IsClean(Thing thing) =>
        thing.Record is { } data && !model.itemArchiveData.Exists(other => IsStain(other.itemData!) && data.Links.Any(link => link.index == other.index));

    /// <summary>What there is, and what can still come out of it: a mounted tyre, the head of a doll.</summary>
    HashSet<string> KindsOf(IEnumerable<ItemArchiveData> records)
    {
        var kinds = new HashSet<string>();
        foreach (var data in records)
        {
            var row = data.itemData!;
            kinds.Add(row.id);
            // Who came dressed has no garments yet that could be missing elsewhere.
            if (row.scriptType is ItemScriptTypeConst.CHARACTER or ItemScriptTypeConst.BABY) continue;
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

    /// <summary>Neither it nor anything that it can become is there.</summary>
    bool IsLost(ItemData row, HashSet<string> kinds) => !model.FormsOf(row).Exists(form => kinds.Contains(form.id));

    /// <summary>
    /// People eat it, a bin takes it, it is for an animal, or it becomes something else for good. A doll only comes apart. Bins once took knives and
    /// popcorn cups, too, and where there is none a board or a machine stands idle, even if another place still has one.
    /// </summary>
    bool IsSupply(Thing thing) => CanGo(thing.Row) && model.FormsOf(thing.Row).Exists(form =>
        form.canEat || form.canDestroy || form.scriptType is ItemScriptTypeConst.KNIFE_CHOPPING_ACTION or ItemScriptTypeConst.POPCORN_CUP
        || model.GetComposeData(form.id)?.Exists(mixture => mixture.IsMeal && mixture.id3 != form.id) == true
        || thing.Row.scriptType != ItemScriptTypeConst.ASSEMBLE_DOLL && !model.FormsOf(form).Contains(thing.Row));

    bool CanGo(ItemData row) => row.canDrag && !IsFurniture(row);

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
}
