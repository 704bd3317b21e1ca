namespace Brambletown.Game.Tests;

/// <summary>
/// Tries rows one after the other in the same engine: to start one, and to load the parts of people, takes longer than a trial.
/// </summary>
public sealed class Trials : IDisposable
{
    Trial? bare;

    /// <summary>The ids of all rows with that behaviour.</summary>
    public List<string> RowsOf(int scriptType)
    {
        Open();
        return [.. from row in SceneModel.Instance.GetItemData() where row.scriptType == scriptType select row.id];
    }

    /// <summary>
    /// What went wrong, each line with the step that it followed. An item is tried in the bare room, with the items that
    /// its row names. If it only logs there, it may miss a partner or its place: then the trial in its home counts.
    /// </summary>
    public List<string> Of(params IEnumerable<string> ids) => [.. ids.SelectMany(id => Of(id).Select(problem => $"{id}, {problem.Step}: {problem.What}"))];

    List<(string Step, string What)> Of(string id)
    {
        var problems = Open().Run(id);
        var onlyLogs = problems.Count > 0 && problems.TrueForAll(problem => problem.What.StartsWith(Trial.Logs));
        if (!onlyLogs || ContentSources.HomeOf(id) is not { } mapId) return problems;
        // A process runs one engine at a time.
        Dispose();
        using var home = new Trial(mapId);
        return home.Run(id);
    }

    Trial Open() => bare ??= new(TestPlace.BareRoom);

    public void Dispose()
    {
        bare?.Dispose();
        bare = null;
    }
}
