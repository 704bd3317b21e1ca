namespace Brambletown.ContentBuilder;

/// <summary>All rows, of items and of the other tables, become the bundle that the game reads first.</summary>
sealed class TableFiles : ContentKind
{
    public override int Version => 2;

    /// <summary>Rows are checked against their behaviours.</summary>
    public override IEnumerable<string> Code => ["ContentBuilder/", "Engine/", "Game/"];

    internal IReadOnlyDictionary<int, Type> Behaviours { get; init; } = ItemScriptTypeConst.scriptTypes;

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        List<string> paths = [.. files.In("items", ".json"), .. files.In("tables", ".json")];
        List<string> people = [.. files.In("people", ".json"), .. files.In("people", ".svg")];
        if (paths.Count + people.Count > 0) yield return new("tables", [.. paths, .. people], work => Build(work, paths, files));
    }

    void Build(Work work, List<string> paths, ContentFiles files)
    {
        var errors = new List<string>();
        var looks = new Looks(work, files, DrawingWork.LibraryOf(work, files));
        var tables = TableBuilder.Build([.. paths.Select(path => new SourceFile(path, work.ReadText(path))), .. looks.Rows()], errors);
        errors.ForEach(work.Error);
        if (errors.Count > 0) return;
        CheckModels(tables[ItemData.Table.TableName], work, files);
        var bundle = new BundleWriter("prefabs/config/gameconfig");
        foreach (var (name, bytes) in tables) bundle.Add(name + ".bytes", new BytesAsset(bytes) { Name = name });
        work.Save(bundle);
    }

    /// <summary>A model is a drawing, or "@FOLDER" for one that the row itself puts together from the folder's sprites.</summary>
    void CheckModels(byte[] table, Work work, ContentFiles files)
    {
        var models = new Dictionary<string, string> { ["@" + LookKind.Accessories] = "people/accessories.svg" };
        foreach (var path in files.In("items", ".svg"))
        {
            models.TryAdd(Path.GetFileNameWithoutExtension(path), path);
            models.TryAdd("@" + Path.GetFileName(Path.GetDirectoryName(path)), path);
        }
        var parts = new ItemParts(work, files);
        foreach (var item in ItemData.Table.Read(new(Tables.SwitchMark([.. table]))))
        {
            if (!models.TryGetValue(item.model, out var path))
            {
                work.Error($"item '{item.id}': its model '{item.model}' is drawn nowhere below items/{NameHint.DidYouMean(item.model, models.Keys)}");
                continue;
            }
            work.Has(path);
            if (item.model[0] == '@' || !Behaviours.TryGetValue(item.scriptType, out var behaviour)) continue;
            foreach (var need in NeedsAttribute.Of(behaviour).Where(need => !parts.Has(item.model, need)))
                work.Error($"{path}: item '{item.id}' is a {behaviour.Name}, which needs '{need}'; name a group so");
        }
    }
}
