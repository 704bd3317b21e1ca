namespace Brambletown.ContentBuilder;

/// <summary>All rows, of items and of the other tables, become the bundle that the game reads first.</summary>
sealed class TableFiles : ContentKind
{
    /// <summary>Rows are checked against their behaviours.</summary>
    public override IEnumerable<string> Code => ["ContentBuilder/", "Engine/", "Game/"];

    internal IReadOnlyDictionary<int, Type> Behaviours { get; init; } = ItemScriptTypeConst.scriptTypes;

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        List<string> paths = [.. files.In("items", ".json"), .. files.In("tables", ".json")];
        List<string> people = [.. files.In("people", ".json"), .. files.In("people", ".svg")];
        // A new drawing may be a row's model, or name an item.
        if (paths.Count + people.Count > 0) yield return new("tables", [.. paths.Concat(people).Union(files.All(".svg"))], work => Build(work, paths, files));
    }

    void Build(Work work, List<string> paths, ContentFiles files)
    {
        var errors = new List<string>();
        // Most drawings are looked into several times, and parsing them takes the longest.
        var library = DrawingWork.LibraryOf(work, files);
        var looks = new Looks(work, files, library);
        looks.CheckDressing();
        var models = new ItemModels(work, files, library, Behaviours);
        var tables = TableBuilder.Build([.. paths.Select(path => new SourceFile(path, work.ReadText(path))), .. looks.Rows()], errors, models.IsDrawn, items =>
        {
            items.AsParallel().ForAll(item => models.Complete(item, Tell));
            new NamesInContent(work, files, library, items, Tell).Check();
            looks.CheckPeople(items.Where(item => ((ItemData)item.Row).scriptType == ItemScriptTypeConst.CHARACTER));
        });
        errors.ForEach(work.Error);
        if (errors.Count > 0) return;
        var bundle = new BundleWriter("prefabs/config/gameconfig");
        foreach (var (name, bytes) in tables) bundle.Add(name + ".bytes", new BytesAsset(bytes) { Name = name });
        work.Save(bundle);

        void Tell(string mistake)
        {
            lock (errors) errors.Add(mistake);
        }
    }
}
