namespace Brambletown.ContentBuilder;

/// <summary>All rows, of items and of the other tables, become the bundle that the game reads first.</summary>
sealed class TableFiles : ContentKind
{
    public override int Version => 1;

    public override IEnumerable<Job> Plan(ContentFiles files)
    {
        List<string> paths = [.. files.In("items", ".json"), .. files.In("tables", ".json")];
        if (paths.Count > 0) yield return new("tables", paths, work => Build(work, paths, files));
    }

    static void Build(Work work, List<string> paths, ContentFiles files)
    {
        var errors = new List<string>();
        var tables = TableBuilder.Build(paths.Select(path => new SourceFile(path, work.ReadText(path))), errors);
        var bundle = new BundleWriter("prefabs/config/gameconfig");
        foreach (var (name, bytes) in tables) bundle.Add(name + ".bytes", new BytesAsset(bytes) { Name = name });
        errors.ForEach(work.Error);
        if (errors.Count == 0) work.Save(bundle);
    }
}
