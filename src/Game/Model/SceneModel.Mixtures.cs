namespace Brambletown.Game;

// What things make together, and what else can become of them.
public sealed partial class SceneModel
{
    Dictionary<string, List<string>> sushiConfig = [];
    Dictionary<string, List<ComposeData>> composeConfig = [];
    readonly Dictionary<string, List<ItemData>> forms = [];
    ILookup<string, string>? cooked;

    /// <summary>What becomes of a thing in a pot of dye, in a nest or on a hot plate: only their rows tell.</summary>
    ILookup<string, string> Cooked => cooked ??= GetItemData().Where(static row => row.scriptType == ItemScriptTypeConst.FRIED_BOX)
        .SelectMany(static row => row.scriptParams.Split(',').SelectMany(raw => (row.createIds ?? []).Select(id => (raw, id))))
        .ToLookup(static change => change.raw, static change => change.id);

    public void ParseComposeConfig(TableStream stream) => composeConfig = ComposeData.Table.Read(stream)
        .SelectMany(static row => new HashSet<string> { row.id1, row.id2 }, static (row, id) => (row, id))
        .GroupBy(static part => part.id, static part => part.row).ToDictionary(static rows => rows.Key, static rows => rows.ToList());

    /// <summary>Everything that this item can be combined into, or null.</summary>
    public List<ComposeData>? GetComposeData(string id) => composeConfig.GetValueOrDefault(id);

    /// <summary>What it is and can become, alone, in a machine or together with others.</summary>
    public List<ItemData> FormsOf(ItemData row)
    {
        if (forms.TryGetValue(row.id, out var found)) return found;
        found = forms[row.id] = [row];
        for (var i = 0; i < found.Count; i++)
        {
            var mixtures = GetComposeData(found[i].id)?.FindAll(static mixture => !mixture.IsMeal) ?? [];
            var next = mixtures.Select(static mixture => mixture.id3).Concat(found[i].changeIds ?? []).Concat(Cooked[found[i].id]);
            found.AddRange(next.Select(GetItemData).OfType<ItemData>().Except(found));
        }
        return found;
    }

    /// <summary>It was drawn as something else, and nothing turns it back. Once it is gone or taken elsewhere, that is there again. Pets that have grown up stay.</summary>
    public bool HasChangedForGood(ItemArchiveData data) =>
        FindDrawnKind(data.index) is { } id && id != data.itemData!.id && !FormsOf(data.itemData).Exists(form => form.id == id) && !GameUtil.IsAnimal(GetItemData(id));

    /// <summary>As what it was drawn, if its place follows it.</summary>
    public string? FindDrawnKind(string index) => DrawnThings.FindKind(world.drawnThings.Values.Prepend(drawnThings), index);

    public void ParseSushiConfig(TableStream stream)
    {
        foreach (var row in SushiData.Table.Read(stream))
        {
            if (!sushiConfig.TryGetValue(row.key, out var values)) sushiConfig[row.key] = values = [];
            if (!values.Contains(row.value)) values.Add(row.value);
        }
    }

    public List<string>? GetSushiData(string key) => sushiConfig.GetValueOrDefault(key);
}
