namespace Brambletown.Game;

/// <summary>The bytes of one configuration table, read or written from front to back by <see cref="ParseUtil"/>.</summary>
public sealed class TableStream
{
    byte[] bytes;
    int length;

    /// <summary>An empty table to write to.</summary>
    public TableStream() => bytes = new byte[256];

    /// <summary>A table to read.</summary>
    public TableStream(byte[] bytes)
    {
        this.bytes = bytes;
        length = bytes.Length;
    }

    public int Position { get; private set; }

    /// <summary>How many bytes are left to read.</summary>
    public int Rest => length - Position;

    public byte[] ToArray() => bytes[..length];

    /// <summary>The next bytes to read; a table that is cut off is an error, never a made-up value.</summary>
    internal ReadOnlySpan<byte> Take(int count)
    {
        if (count > Rest) throw new InvalidDataException($"the data ends at byte {length}, in the middle of a value");
        Position += count;
        return bytes.AsSpan(Position - count, count);
    }

    /// <summary>Room for the next bytes to write.</summary>
    internal Span<byte> Put(int count)
    {
        if (Position + count > bytes.Length) Array.Resize(ref bytes, Math.Max(Position + count, bytes.Length * 2));
        Position += count;
        length = Math.Max(length, Position);
        return bytes.AsSpan(Position - count, count);
    }
}
