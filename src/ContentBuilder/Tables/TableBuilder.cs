namespace Brambletown.ContentBuilder;

/// <summary>A text file: its path below the content folder, with slashes, and what stands in it.</summary>
public sealed record SourceFile(string Path, string Text)
{
    /// <summary>For rows that stand elsewhere: the table that they belong to.</summary>
    public string? Table { get; init; }
}

/// <summary>
/// Makes the configuration tables. Item rows stand anywhere below "items/", the rows of another table in "tables/NAME.json"
/// or anywhere below "tables/NAME/".
/// </summary>
static class TableBuilder
{
    /// <summary>These fields name items, wherever they stand.</summary>
    static readonly string[] itemReferences = ["itemId", "id1", "id2", "id3", "createIds", "changeIds", "selfPackIds"];

    /// <summary>All tables by their names, as the game loads them, or none if there are mistakes, which go to <paramref name="errors"/>.</summary>
    /// <param name="isDrawn">Whether an item has a drawing of its own name.</param>
    /// <param name="completeItems">Is given the item rows once all are read, before they are written.</param>
    public static Dictionary<string, byte[]> Build(
        IEnumerable<SourceFile> files, List<string> errors, Predicate<string>? isDrawn = null, Action<List<PlacedRow>>? completeItems = null)
    {
        var before = errors.Count;
        var readers = Tables.All.ToDictionary(table => table.TableName, table => new RowReader(table, errors, isDrawn ?? (_ => false)));
        foreach (var file in files.OrderBy(file => file.Path, StringComparer.Ordinal))
        {
            if ((file.Table ?? TableOf(file.Path)) is not { } table) errors.Add($"{file.Path}: rows stand below items/ or tables/NAME/; move the file there");
            else if (readers.TryGetValue(table, out var reader)) reader.Read(file);
            else errors.Add($"{file.Path}: there is no table '{table}'{NameHint.DidYouMean(table, readers.Keys)}");
        }
        foreach (var reader in readers.Values) reader.Finish();
        CheckItemReferences(readers, errors);
        completeItems?.Invoke(readers[ItemData.Table.TableName].Rows);
        return errors.Count > before ? [] : Tables.All.ToDictionary(table => table.TableName, table => Write(table, readers[table.TableName]));
    }

    static string? TableOf(string path) => path.Split('/') switch
    {
        ["items", _, ..] => ItemData.Table.TableName,
        ["tables", var name, ..] => Path.GetFileNameWithoutExtension(name),
        _ => null,
    };

    static void CheckItemReferences(Dictionary<string, RowReader> readers, List<string> errors)
    {
        var items = readers[ItemData.Table.TableName].Rows.Select(placed => ((ItemData)placed.Row).id).ToHashSet();
        errors.AddRange(
            from table in Tables.All
            from field in table.Fields
            where itemReferences.Contains(field.Name)
            from placed in readers[table.TableName].Rows
            from id in field.Get(placed.Row) switch { string[] ids => ids, string id => [id], _ => Array.Empty<string>() }
            where !items.Contains(id)
            select $"{placed.Place}: '{field.Name}' names '{id}', which is no item{NameHint.DidYouMean(id, items)}");
    }

    static byte[] Write(FieldList table, RowReader reader)
    {
        var stream = new TableStream();
        table.Write(stream, [.. reader.Rows.Select(placed => placed.Row)]);
        return Tables.SwitchMark(stream.ToArray());
    }
}
