using System.Text.Json;

namespace Brambletown.ContentBuilder;

/// <summary>
/// A pack of decorations, <c>items/packN/</c>, shows mostly furniture of other folders. All packs that were chosen for a house
/// are loaded at once, and would bring the pages of half the town along. So what a pack borrows is painted once more, onto
/// pages of its own: each row that shows a drawing of another folder gets a model that is named after the row.
/// </summary>
sealed class PackRows
{
    readonly Dictionary<string, (string Path, JsonElement Row)> rows = [];
    readonly Dictionary<string, string> drawings = [];

    public PackRows(ContentFiles files)
    {
        foreach (var path in files.In("items", ".svg")) drawings.TryAdd(Path.GetFileNameWithoutExtension(path), path);
        foreach (var (path, root) in files.In("items", ".json").AsParallel().Select(path => (path, WrittenJson.Parse(path, File.ReadAllText(files.PathOf(path))))))
            foreach (var (id, row) in RowReader.NamedRows(path, root)) rows.TryAdd(id, (path, row));
    }

    /// <summary>The path of a row or a drawing, or the place of a row.</summary>
    public static bool AreIn(string path) => path.StartsWith("items/pack", StringComparison.Ordinal) && char.IsAsciiDigit(path["items/pack".Length]);

    public static bool IsBorrowed(string rowPlace, string drawing) => AreIn(rowPlace) && Path.GetDirectoryName(drawing) != Path.GetDirectoryName(rowPlace.Split(',')[0]);

    /// <summary>The drawings that the rows in these files borrow, each with the ids of those rows.</summary>
    public Dictionary<string, List<string>> Borrowed(Work work, IEnumerable<string> files)
    {
        var borrowed = new Dictionary<string, List<string>>();
        foreach (var path in files.Order(StringComparer.Ordinal))
        {
            foreach (var (id, _) in RowReader.NamedRows(path, WrittenJson.Parse(path, work.ReadText(path))))
            {
                if (DrawingOf(work, id) is not { } drawing || !IsBorrowed(path, drawing)) continue;
                if (!borrowed.TryGetValue(drawing, out var ids)) borrowed[drawing] = ids = [];
                ids.Add(id);
            }
        }
        return borrowed;
    }

    /// <summary>As the tables have it. What is wrong with the rows is told there.</summary>
    string? DrawingOf(Work work, string id)
    {
        for (var seen = new HashSet<string>(); seen.Add(id);)
        {
            if (!drawings.ContainsKey(id) && rows.TryGetValue(id, out var found))
            {
                // If the row moves to another file, this one changes.
                work.Note(found.Path);
                if (found.Row.TryGetProperty(RowReader.Model, out var model)) return drawings.GetValueOrDefault(model.ToString());
                if (found.Row.TryGetProperty(RowReader.Like, out var other))
                {
                    id = other.ToString();
                    continue;
                }
            }
            return drawings.GetValueOrDefault(id);
        }
        return null;
    }
}
