/*
 * Writes a value with a one-byte index in front, or nothing. The overloads decide what counts as
 * empty, let WriteTag put the index out, and then call the method of the same name without an
 * index for the value itself. A skipped value leaves no trace, so whoever reads has to supply the
 * zero, false or empty one.
 */
namespace Brambletown.Game;

// A value behind the number that says which one it is. A value that is zero, false or empty isn't written at all.
public static partial class ParseUtil
{
    public static void WriteByte(this TableStream stream, byte value, byte index)
    {
        if (WriteTag(stream, index, value != 0)) stream.WriteByte(value);
    }

    public static void WriteBool(this TableStream stream, bool value, byte index)
    {
        if (WriteTag(stream, index, value)) stream.WriteBool(value);
    }

    public static void WriteUInt16(this TableStream stream, int value, byte index)
    {
        if (WriteTag(stream, index, value != 0)) stream.WriteUInt16(value);
    }

    public static void WriteInt16(this TableStream stream, int value, byte index)
    {
        if (WriteTag(stream, index, value != 0)) stream.WriteInt16(value);
    }

    public static void WriteFloat32(this TableStream stream, float value, byte index)
    {
        // NaN differs from 0 and is written; -0 equals 0 and is skipped.
        if (WriteTag(stream, index, value != 0)) stream.WriteFloat32(value);
    }

    public static void WriteString(this TableStream stream, string? value, byte index)
    {
        if (WriteTag(stream, index, !string.IsNullOrEmpty(value))) stream.WriteString(value);
    }

    public static void WriteArray(this TableStream stream, byte[]? values, byte index)
    {
        // For null the comparison with 0 is false, so null and an empty array are both skipped.
        if (WriteTag(stream, index, values?.Length > 0)) stream.WriteArray(values);
    }

    public static void WriteArray(this TableStream stream, int[]? values, byte index)
    {
        if (WriteTag(stream, index, values?.Length > 0)) stream.WriteArray(values);
    }

    public static void WriteInt16Array(this TableStream stream, short[]? values, byte index)
    {
        if (WriteTag(stream, index, values?.Length > 0)) stream.WriteInt16Array(values);
    }

    public static void WriteArray(this TableStream stream, float[]? values, byte index)
    {
        if (WriteTag(stream, index, values?.Length > 0)) stream.WriteArray(values);
    }

    public static void WriteArray(this TableStream stream, string[]? values, byte index)
    {
        // An array with one empty text is skipped, too, but one with two empty texts is written.
        if (WriteTag(stream, index, !IsEmpty(values))) stream.WriteArray(values);
    }

    /// <summary>
    /// Hands the condition back so that callers can test and tag in one step. The index must
    /// precede the value: WriteInt16 with value 5 and index 3 gives the bytes 3, 0, 5.
    /// </summary>
    static bool WriteTag(TableStream stream, byte index, bool isWritten)
    {
        if (isWritten) stream.WriteByte(index);
        return isWritten;
    }
}
