/*
 * Takes values off a stream in the order in which they were written. Numbers have a fixed width;
 * texts, arrays and lists begin with a length that says how much follows, and the two generic
 * helpers call a given reader that many times. Nothing in the bytes tells the type of a value, so
 * the caller must know the layout and call the readers in exactly that order.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brambletown.Game;

/// <summary>
/// The values of the configuration tables, read. Numbers have their most significant byte first; an array has one byte
/// for its length and is null when that is 0, a list has two and is never null.
/// </summary>
public static partial class ParseUtil
{
    /// <summary>The longest text that a table may hold, in bytes.</summary>
    public const int MaxTextBytes = 8000;

    public static byte ReadByte(this TableStream stream) => stream.Take(1)[0];

    /// <summary>
    /// Only 1 is true; 2 or 255 give false, just as 0 does.
    /// </summary>
    public static bool ReadBool(this TableStream stream) => stream.ReadByte() == 1;

    public static ushort ReadUInt16(this TableStream stream) => BinaryPrimitives.ReadUInt16BigEndian(stream.Take(2));

    /// <summary>
    /// The bytes 255 and 254 give -2 here, but 65534 in ReadUInt16.
    /// </summary>
    public static short ReadInt16(this TableStream stream) => BinaryPrimitives.ReadInt16BigEndian(stream.Take(2));

    public static int ReadInt32(this TableStream stream) => BinaryPrimitives.ReadInt32BigEndian(stream.Take(4));

    public static long ReadLong(this TableStream stream) => BinaryPrimitives.ReadInt64BigEndian(stream.Take(8));

    public static float ReadFloat32(this TableStream stream) => BinaryPrimitives.ReadSingleBigEndian(stream.Take(4));

    public static string ReadString(this TableStream stream)
    {
        var count = stream.ReadUInt16();
        // Two bytes could announce up to 65535, so the limit is checked before the text is taken.
        if (count > MaxTextBytes) throw new InvalidDataException($"a text of {count} bytes is longer than {MaxTextBytes}");
        return Encoding.UTF8.GetString(stream.Take(count));
    }

    public static byte[]? ReadByteArray(this TableStream stream) => ReadArray(stream, ReadByte);

    public static short[]? ReadInt16Array(this TableStream stream) => ReadArray(stream, ReadInt16);

    public static int[]? ReadInt32Array(this TableStream stream) => ReadArray(stream, ReadInt32);

    public static float[]? ReadFloat32Array(this TableStream stream) => ReadArray(stream, ReadFloat32);

    public static string[]? ReadStringArray(this TableStream stream) => ReadArray(stream, ReadString);

    public static List<float> ReadFloat32List(this TableStream stream) => ReadList(stream, ReadFloat32);

    public static List<string> ReadStringList(this TableStream stream) => ReadList(stream, ReadString);

    static T[]? ReadArray<T>(TableStream stream, Func<TableStream, T> read)
    {
        var count = stream.ReadByte();
        // Callers have to expect null instead of an empty array. With ReadInt16 as reader, the
        // bytes 2, 0, 5, 255, 255 give [5, -1].
        if (count == 0) return null;
        var array = new T[count];
        for (var i = 0; i < count; i++) array[i] = read(stream);
        return array;
    }

    static List<T> ReadList<T>(TableStream stream, Func<TableStream, T> read)
    {
        var count = stream.ReadUInt16();
        // The list grows as values are read, so a large count alone doesn't reserve memory.
        var list = new List<T>();
        for (var i = 0; i < count; i++) list.Add(read(stream));
        return list;
    }
}
