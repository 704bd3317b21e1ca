/*
 * Writes values in the layout that the readers of this class expect. Numbers ask the stream for as
 * many bytes as they need and fill them, most significant first. Texts, arrays and lists write
 * their length and then their content, arrays and lists through two generic helpers that call a
 * given writer for each value. Widths and order must match the reader of the same type, or all
 * that follows in the stream is read from the wrong place.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brambletown.Game;

// The same values, written. Whatever a reader would refuse or cut is refused here already.
public static partial class ParseUtil
{
    public static void WriteByte(this TableStream stream, byte value) => stream.Put(1)[0] = value;

    public static void WriteBool(this TableStream stream, bool value) => stream.WriteByte(value ? (byte)1 : (byte)0);

    public static void WriteUInt16(this TableStream stream, int value) => BinaryPrimitives.WriteUInt16BigEndian(stream.Put(2), (ushort)value);

    public static void WriteInt16(this TableStream stream, int value) => BinaryPrimitives.WriteInt16BigEndian(stream.Put(2), (short)value);

    public static void WriteInt32(this TableStream stream, int value) => BinaryPrimitives.WriteInt32BigEndian(stream.Put(4), value);

    public static void WriteLong(this TableStream stream, long value) => BinaryPrimitives.WriteInt64BigEndian(stream.Put(8), value);

    public static void WriteFloat32(this TableStream stream, float value) => BinaryPrimitives.WriteSingleBigEndian(stream.Put(4), value);

    public static void WriteString(this TableStream stream, string? value)
    {
        // The length counts UTF-8 bytes, not characters: "é" has 2. Null is written like "", as a
        // length of 0, and is read back as "".
        var count = Encoding.UTF8.GetByteCount(value ?? "");
        if (count > MaxTextBytes) throw new ArgumentException($"a text of {count} bytes is longer than {MaxTextBytes}");
        stream.WriteUInt16(count);
        Encoding.UTF8.GetBytes(value ?? "", stream.Put(count));
    }

    public static void WriteArray(this TableStream stream, byte[]? values) => WriteArray(stream, values, WriteByte);

    public static void WriteArray(this TableStream stream, int[]? values) => WriteArray(stream, values, WriteInt32);

    /// <summary>
    /// WriteInt16 takes an int, so it can't be passed directly as a writer of short values; the
    /// lambda widens them.
    /// </summary>
    public static void WriteInt16Array(this TableStream stream, short[]? values) => WriteArray(stream, values, (s, value) => s.WriteInt16(value));

    public static void WriteArray(this TableStream stream, float[]? values) => WriteArray(stream, values, WriteFloat32);

    /// <summary>An array that holds nothing but one empty text counts as empty.</summary>
    public static void WriteArray(this TableStream stream, string[]? values) => WriteArray(stream, IsEmpty(values) ? null : values, WriteString);

    public static void WriteList(this TableStream stream, List<float>? values) => WriteList(stream, values, WriteFloat32);

    public static void WriteList(this TableStream stream, List<string>? values) => WriteList(stream, values, WriteString);

    /// <summary>
    /// True for null, [], [""] and [null], but not for ["", ""], whose length still says something.
    /// </summary>
    static bool IsEmpty(string[]? values) => values is null or [] or [null or ""];

    static void WriteArray<T>(TableStream stream, T[]? values, Action<TableStream, T> write)
    {
        values ??= [];
        // The length has to fit into one byte, so 255 values are the most. Null and an empty array
        // both become a single 0, which ReadArray turns into null.
        if (values.Length > byte.MaxValue) throw new ArgumentException($"an array of {values.Length} values is longer than {byte.MaxValue}");
        stream.WriteByte((byte)values.Length);
        foreach (var value in values) write(stream, value);
    }

    static void WriteList<T>(TableStream stream, List<T>? values, Action<TableStream, T> write)
    {
        values ??= [];
        // Here the length has two bytes and may go up to 65535. A null list is read back as an
        // empty one.
        if (values.Count > ushort.MaxValue) throw new ArgumentException($"a list of {values.Count} values is longer than {ushort.MaxValue}");
        stream.WriteUInt16(values.Count);
        foreach (var value in values) write(stream, value);
    }
}
