using System.Globalization;
using System.Text.Json;

namespace Brambletown.ContentBuilder;

/// <summary>A row and where it is written, for messages about it.</summary>
sealed record PlacedRow(string Place, object Row)
{
    /// <summary>The fields that the row names itself.</summary>
    public HashSet<string> Given { get; } = [];
}

/// <summary>
/// Collects the rows of one table from the files that describe them. Rows that have an id go by it: it is the file's name,
/// or each row's name in a file of several. Other rows stand in lists, and what hangs on a row stands in its "childs".
/// A row with an id may begin as a copy of another one, which its "like" names.
/// </summary>
sealed class RowReader
{
    public const string Like = "like", Model = nameof(ItemData.model);

    readonly FieldList table;
    readonly Predicate<string> isDrawn;
    readonly List<string> errors;
    readonly Field? id, index, parentIndex;
    readonly Dictionary<string, Field> fields;
    readonly Dictionary<string, PlacedRow> rowsById = [];

    /// <summary>Rows with a "like" are filled once all files are read.</summary>
    readonly Dictionary<string, JsonElement> waiting = [];

    /// <param name="isDrawn">Whether an item has a drawing of its own name.</param>
    public RowReader(FieldList table, List<string> errors, Predicate<string> isDrawn)
    {
        this.isDrawn = isDrawn;
        this.table = table;
        this.errors = errors;
        fields = table.Fields.ToDictionary(field => field.Name);
        // What follows from the file isn't written in it.
        if (fields.Remove("id", out id) || fields.Remove("language", out id)) return;
        fields.Remove("index", out index);
        fields.Remove("parentIndex", out parentIndex);
    }

    public List<PlacedRow> Rows { get; } = [];

    public void Read(SourceFile file)
    {
        try
        {
            ReadRoot(file.Path, WrittenJson.Parse(file.Path, file.Text));
        }
        catch (FormatException fault)
        {
            errors.Add(fault.Message);
        }
    }

    void ReadRoot(string path, JsonElement root)
    {
        if (id == null && root.ValueKind == JsonValueKind.Array) ReadList($"{path}, row", root, parent: null);
        else if (id == null) ReadRow(path, root, parent: null);
        else
        {
            foreach (var (name, row) in NamedRows(path, root)) ReadNamedRow(IsFamily(root) ? $"{path}, {name}" : path, name, row);
        }
    }

    /// <summary>The rows of a file by their ids.</summary>
    public static IEnumerable<(string Name, JsonElement Row)> NamedRows(string path, JsonElement root) =>
        IsFamily(root) ? root.EnumerateObject().Select(row => (row.Name, row.Value)) : [(Path.GetFileNameWithoutExtension(path), root)];

    /// <summary>No field holds an object, so a file that begins with one holds rows by their names.</summary>
    static bool IsFamily(JsonElement root) =>
        root.ValueKind == JsonValueKind.Object && root.EnumerateObject().FirstOrDefault().Value.ValueKind == JsonValueKind.Object;

    /// <summary>Call it after the last file.</summary>
    public void Finish()
    {
        foreach (var name in waiting.Keys.ToList()) TakeOver([name]);
    }

    /// <param name="chain">The row to fill comes last; before it stand those that are like it and wait for it.</param>
    void TakeOver(List<string> chain)
    {
        var name = chain[^1];
        if (!waiting.Remove(name, out var json)) return;
        var (placed, otherName) = (rowsById[name], json.GetProperty(Like).ToString());
        if (!rowsById.TryGetValue(otherName, out var other))
        {
            var mend = NameHint.DidYouMean(otherName, rowsById.Keys.Except([name]), or: "name another row by its id, or write this one out");
            errors.Add($"{placed.Place}: '{Like}' names '{otherName}', which is no row{mend}");
        }
        else if (chain.Contains(otherName))
        {
            errors.Add($"{placed.Place}: '{Like}' goes round in a circle ({string.Join(", ", chain)}, {otherName}); write one of these rows out");
        }
        else
        {
            TakeOver([.. chain, otherName]);
            foreach (var field in fields.Values.Where(field => field.Name != nameof(ItemData.model) || !isDrawn(name)))
                field.Set(placed.Row, field.Get(other.Row));
        }
        Fill(placed, json, isChild: false);
    }

    void ReadNamedRow(string place, string name, JsonElement json)
    {
        if (AddRow(place, json, parent: null) is not { } placed) return;
        var row = placed.Row;
        if (!rowsById.TryAdd(name, placed)) errors.Add($"{place}: the name '{name}' is taken by {rowsById[name].Place}; choose another");
        else if (json.TryGetProperty(Like, out _)) waiting[name] = json;
        if (!json.TryGetProperty(Like, out _)) Fill(placed, json, isChild: false);
        if (id!.Type == typeof(string)) id.Set(row, name);
        else if (int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) id.Set(row, number);
        else errors.Add($"{place}: '{name}' is no number; in the table '{table.TableName}' rows are named by numbers");

        if (row is not ItemData item) return;
        if (item.model == "") item.model = name;
        // Saved worlds hold ids in lists with commas.
        if (name != name.ToLowerInvariant() || name.Contains(',')) errors.Add($"{place}: the name '{name}' may have no capitals and no comma");
    }

    void ReadList(string place, JsonElement list, object? parent)
    {
        var number = 0;
        foreach (var row in list.EnumerateArray()) ReadRow($"{place} {++number}", row, parent);
    }

    void ReadRow(string place, JsonElement json, object? parent)
    {
        if (AddRow(place, json, parent) is { } placed) Fill(placed, json, isChild: parent != null);
    }

    PlacedRow? AddRow(string place, JsonElement json, object? parent)
    {
        if (json.ValueKind != JsonValueKind.Object)
        {
            errors.Add($"{place}: a row stands in curly brackets");
            return null;
        }
        var row = table.NewRow();
        Rows.Add(new(place, row));
        index?.Set(row, Convert.ChangeType(Rows.Count, index.Type, CultureInfo.InvariantCulture));
        if (parent != null) parentIndex!.Set(row, index!.Get(parent));
        return Rows[^1];
    }

    void Fill(PlacedRow placed, JsonElement json, bool isChild)
    {
        var (place, row) = placed;
        var tookThings = PlaceDefaults.TakesThings(row);
        foreach (var member in json.EnumerateObject().Where(member => id == null || member.Name != Like))
        {
            if (parentIndex != null && member.Name == "childs" && member.Value.ValueKind == JsonValueKind.Array)
                ReadList($"{place}, child", member.Value, row);
            else if (!fields.TryGetValue(member.Name, out var field))
                errors.Add($"{place}: there is no field '{member.Name}'{NameHint.DidYouMean(member.Name, fields.Keys)}");
            else if (!placed.Given.Add(field.Name)) errors.Add($"{place}: '{member.Name}' stands there twice; take one away");
            else ReadField(place, row, field, member.Value);
        }
        if (row is ItemData item) PlaceDefaults.Complete(item, placed.Given, tookThings);
        Check(place, row, placed.Given.Select(name => fields[name]), isChild);
    }

    void ReadField(string place, object row, Field field, JsonElement json)
    {
        try
        {
            // A row that is like another gets rid of a value by null.
            field.Set(row, json.ValueKind == JsonValueKind.Null ? field.Get(table.NewRow()) : FieldValue.Read(field, json));
        }
        catch (FormatException fault)
        {
            errors.Add($"{place}: '{field.Name}' {fault.Message}");
        }
    }

    /// <summary>Finds what each value alone doesn't show.</summary>
    void Check(string place, object row, IEnumerable<Field> given, bool isChild)
    {
        foreach (var field in given)
        {
            if (field.Flag is { } flag && !(bool)flag.Get(row)!)
                errors.Add($"{place}: '{field.Name}' does nothing without '{flag.Name}': true");
        }
        foreach (var together in fields.Values.Where(field => field.Tag != 0 && field.Type.IsArray).GroupBy(field => field.Tag))
        {
            if (together.Select(field => ((Array?)field.Get(row))?.Length ?? 0).Distinct().Count() > 1)
                errors.Add($"{place}: {string.Join(" and ", together.Select(field => $"'{field.Name}'"))} belong together and need as many entries each");
        }
        if (isChild && fields["sortType"].Get(row) is not ("front" or "ahead" or "behind" or "back"))
            errors.Add($"{place}: a child needs a 'sortType': front, ahead, behind or back");
    }
}
