namespace Brambletown.Game;

/// <summary>
/// The layout of one configuration table: its name, and the values of a row in their order. The game reads by it and the
/// content builder writes by it, so the two can't drift apart.
/// </summary>
public abstract class FieldList(string tableName)
{
    public string TableName { get; } = tableName;

    public IReadOnlyList<Field> Fields => fields;

    protected readonly List<Field> fields = [];

    /// <summary>A row with every value at its default.</summary>
    public abstract object NewRow();

    /// <exception cref="InvalidDataException">The table is damaged or cut off; the message says in which row.</exception>
    public abstract object[] Read(TableStream stream);

    public abstract void Write(TableStream stream, IReadOnlyCollection<object> rows);
}

/// <inheritdoc/>
/// <remarks>
/// Values before the first <see cref="Tag"/> stand in every row. Those after it stand behind its number, and only in rows
/// where one of them differs from its default; such a row ends with the number 0.
/// </remarks>
public sealed partial class FieldList<TRow> : FieldList where TRow : class, new()
{
    readonly TRow defaults = new();
    readonly Group start = new(0);
    readonly Group?[] tagged = new Group?[byte.MaxValue + 1];
    Group current;

    public FieldList(string tableName) : base(tableName) => current = start;

    bool HasTags => current != start;

    public override object NewRow() => new TRow();

    public override TRow[] Read(TableStream stream)
    {
        var count = stream.ReadInt32();
        if (count < 0 || count > stream.Rest)
            throw new InvalidDataException($"The table \"{TableName}\" is damaged: it can't have {count} rows in {stream.Rest} bytes.");

        var rows = new TRow[count];
        for (var i = 0; i < count; i++)
        {
            rows[i] = new TRow();
            try
            {
                ReadRow(stream, rows[i]);
            }
            catch (InvalidDataException fault)
            {
                throw new InvalidDataException(
                    $"The table \"{TableName}\" is damaged in row {i + 1} of {count} (\"{fields[0].Get(rows[i])}\"): {fault.Message}.", fault);
            }
        }
        return rows;
    }

    public override void Write(TableStream stream, IReadOnlyCollection<object> rows)
    {
        stream.WriteInt32(rows.Count);
        foreach (var row in rows) WriteRow(stream, (TRow)row);
    }

    void ReadRow(TableStream stream, TRow row)
    {
        start.Read(stream, row);
        if (!HasTags) return;
        // A number that nothing stands behind is passed over.
        for (byte tag; (tag = stream.ReadByte()) != 0;) tagged[tag]?.Read(stream, row);
    }

    void WriteRow(TableStream stream, TRow row)
    {
        start.Write(stream, row);
        if (!HasTags) return;
        for (var tag = 1; tag < tagged.Length; tag++)
        {
            if (tagged[tag] is not { } group || !group.IsNeeded(row, defaults)) continue;
            stream.WriteByte((byte)tag);
            group.Write(stream, row);
        }
        stream.WriteByte(0);
    }

    /// <summary>Values that stand together.</summary>
    sealed class Group(byte tag)
    {
        public readonly byte Tag = tag;
        public readonly List<Field> Fields = [];
        public readonly List<Action<TableStream, TRow>> Readers = [], Writers = [];
        public Field? Flag;

        public void Read(TableStream stream, TRow row)
        {
            foreach (var read in Readers) read(stream, row);
        }

        public void Write(TableStream stream, TRow row)
        {
            foreach (var write in Writers) write(stream, row);
        }

        public bool IsNeeded(TRow row, TRow defaults) =>
            Flag is { } flag ? !flag.IsSame(row, defaults) : Fields.Exists(field => !field.IsSame(row, defaults));
    }
}
