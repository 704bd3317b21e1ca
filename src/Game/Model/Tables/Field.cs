namespace Brambletown.Game;

/// <summary>Where a row keeps a value: <c>row => ref row.value</c> says it once, for reading and for writing.</summary>
public delegate ref T Place<TRow, T>(TRow row);

/// <summary>One named value of a table's rows.</summary>
public abstract class Field(string name, Type type, byte tag, Field? flag)
{
    /// <summary>The name that the row's class gives it.</summary>
    public string Name { get; } = name;

    public Type Type { get; } = type;

    /// <summary>The number that it stands behind, 0 if it is in every row. Arrays behind one number belong together, entry by entry.</summary>
    public byte Tag { get; } = tag;

    /// <summary>The bool without which this value isn't kept, if there is one.</summary>
    public Field? Flag { get; } = flag;

    public abstract object? Get(object row);

    public abstract void Set(object row, object? value);

    /// <summary>Whether both rows hold the same here; arrays are the same only if they are one.</summary>
    public abstract bool IsSame(object row, object other);
}

sealed class Field<TRow, T>(string name, Place<TRow, T> place, byte tag, Field? flag) : Field(name, typeof(T), tag, flag)
{
    public override object? Get(object row) => place((TRow)row);

    public override void Set(object row, object? value) => place((TRow)row) = (T)value!;

    public override bool IsSame(object row, object other) => EqualityComparer<T>.Default.Equals(place((TRow)row), place((TRow)other));
}
