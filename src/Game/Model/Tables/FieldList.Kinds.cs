/*
 * Builds a table's row layout through chained calls. Each value call names its fields and adds a
 * reader and a writer to the current group, and ReadRow and WriteRow later run those lists in the
 * order of the calls. Reader and writer therefore have to agree on every byte, and moving or
 * inserting a call changes the format of tables already written. Tag starts a new group, so a
 * table's common values have to come before its first tag.
 */
using System.Runtime.CompilerServices;

namespace Brambletown.Game;

// How a layout is put down, value by value. The argument after the places is their source text: a field's name is taken
// from there, so that it is written only once.
public sealed partial class FieldList<TRow>
{
    /// <summary>The next values stand behind this number.</summary>
    public FieldList<TRow> Tag(byte tag)
    {
        // Use each number from 1 to 255 once: a second group under the same number replaces the
        // first in the lookup, and 0 marks the end of a row.
        current = tagged[tag] = new Group(tag);
        return this;
    }

    /// <summary>Says that the present tag stands in the row; without it the tag's values aren't kept.</summary>
    public FieldList<TRow> Flag(Place<TRow, bool> place, [CallerArgumentExpression(nameof(place))] string source = "")
    {
        // Call this right after Tag: Name gives a field the flag known at that moment, so values
        // named earlier would not be linked to it.
        Name(place, source);
        current.Flag = current.Fields[^1];
        // There is no matching writer, because the tag number in the stream already says true. If
        // the flag equals its default, the group is skipped, and a value of 5 behind it reads back
        // as its default.
        current.Readers.Add((_, row) => place(row) = true);
        return this;
    }

    public FieldList<TRow> Bool(Place<TRow, bool> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadBool, ParseUtil.WriteBool);

    public FieldList<TRow> Byte(Place<TRow, byte> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadByte, ParseUtil.WriteByte);

    /// <summary>
    /// One byte is stored, so only enum values from 0 to 255 come back unchanged.
    /// </summary>
    public FieldList<TRow> Byte<T>(Place<TRow, T> place, [CallerArgumentExpression(nameof(place))] string source = "") where T : struct, Enum =>
        Add(place, source, s => FromInt<T>(s.ReadByte()), (s, value) => s.WriteByte((byte)ToInt(value)));

    public FieldList<TRow> Int16(Place<TRow, short> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadInt16, (s, value) => s.WriteInt16(value));

    public FieldList<TRow> Int16<T>(Place<TRow, T> place, [CallerArgumentExpression(nameof(place))] string source = "") where T : struct, Enum =>
        Add(place, source, s => FromInt<T>(s.ReadInt16()), (s, value) => s.WriteInt16(ToInt(value)));

    public FieldList<TRow> UInt16(Place<TRow, ushort> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadUInt16, (s, value) => s.WriteUInt16(value));

    public FieldList<TRow> Int32(Place<TRow, int> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadInt32, ParseUtil.WriteInt32);

    public FieldList<TRow> Int32<T>(Place<TRow, T> place, [CallerArgumentExpression(nameof(place))] string source = "") where T : struct, Enum =>
        Add(place, source, s => FromInt<T>(s.ReadInt32()), (s, value) => s.WriteInt32(ToInt(value)));

    public FieldList<TRow> Float32(Place<TRow, float> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadFloat32, ParseUtil.WriteFloat32);

    public FieldList<TRow> Text(Place<TRow, string> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadString, ParseUtil.WriteString);

    /// <summary>Texts that stand in every row and that nothing reads.</summary>
    public FieldList<TRow> UnusedTexts(int count)
    {
        // No field is named, so these texts never decide whether a group is written. They still
        // have to be read to keep the stream in step with the values that follow.
        current.Readers.Add((s, _) => { for (var i = 0; i < count; i++) s.ReadString(); });
        current.Writers.Add((s, _) => { for (var i = 0; i < count; i++) s.WriteString(""); });
        return this;
    }

    /// <summary>
    /// Arrays are compared by reference. Behind a tag without a flag, an array that isn't the
    /// default's own instance gets the group written, even if the contents are equal.
    /// </summary>
    public FieldList<TRow> Bytes(Place<TRow, byte[]?> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadByteArray, ParseUtil.WriteArray);

    public FieldList<TRow> Int16s(Place<TRow, short[]?> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadInt16Array, ParseUtil.WriteInt16Array);

    public FieldList<TRow> Float32s(Place<TRow, float[]?> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadFloat32Array, ParseUtil.WriteArray);

    public FieldList<TRow> Texts(Place<TRow, string[]?> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, ParseUtil.ReadStringArray, ParseUtil.WriteArray);

    /// <summary>An opaque colour.</summary>
    public FieldList<TRow> Color(Place<TRow, Color> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, s => Engine.Color.FromBytes(s.ReadByte(), s.ReadByte(), s.ReadByte()), (s, value) =>
        {
            // Alpha is dropped. Red, green, blue is also the order in which the reader evaluates
            // its three arguments.
            var (r, g, b, _) = value.ToBytes();
            s.WriteByte(r);
            s.WriteByte(g);
            s.WriteByte(b);
        });

    /// <summary>1 as drawn, -1 mirrored.</summary>
    public FieldList<TRow> Facing(Place<TRow, short> place, [CallerArgumentExpression(nameof(place))] string source = "") =>
        Add(place, source, s => s.ReadByte() == 1 ? (short)-1 : (short)1, (s, value) => s.WriteByte(value < 0 ? (byte)1 : (byte)0));

    /// <summary>A position and an angle in degrees.</summary>
    public FieldList<TRow> Pose(Place<TRow, float> x, Place<TRow, float> y, Place<TRow, short> angle,
        [CallerArgumentExpression(nameof(x))] string xSource = "", [CallerArgumentExpression(nameof(y))] string ySource = "",
        [CallerArgumentExpression(nameof(angle))] string angleSource = "") =>
        Float32(x, xSource).Float32(y, ySource).Int16(angle, angleSource);

    /// <summary>A sprite and the place of the part that shows it.</summary>
    public FieldList<TRow> Sprite(Place<TRow, string> name, Place<TRow, float> x, Place<TRow, float> y,
        [CallerArgumentExpression(nameof(name))] string nameSource = "",
        [CallerArgumentExpression(nameof(x))] string xSource = "", [CallerArgumentExpression(nameof(y))] string ySource = "") =>
        Text(name, nameSource).Float32(x, xSource).Float32(y, ySource);

    /// <summary>Any number of poses, kept as three arrays of one length (empty, not null, when there are none).</summary>
    public FieldList<TRow> Poses(Place<TRow, float[]?> x, Place<TRow, float[]?> y, Place<TRow, short[]?> angle,
        [CallerArgumentExpression(nameof(x))] string xSource = "", [CallerArgumentExpression(nameof(y))] string ySource = "",
        [CallerArgumentExpression(nameof(angle))] string angleSource = "")
    {
        // Three fields are named, but one reader and one writer serve them together, since the
        // poses are interleaved: two poses stand as 2, x0, y0, angle0, x1, y1, angle1.
        Name(x, xSource);
        Name(y, ySource);
        Name(angle, angleSource);
        current.Readers.Add((s, row) =>
        {
            var count = s.ReadByte();
            var (xs, ys, angles) = (new float[count], new float[count], new short[count]);
            for (var i = 0; i < count; i++) (xs[i], ys[i], angles[i]) = (s.ReadFloat32(), s.ReadFloat32(), s.ReadInt16());
            (x(row), y(row), angle(row)) = (xs, ys, angles);
        });
        current.Writers.Add((s, row) =>
        {
            // A null array is written like an empty one and so comes back empty. The length of xs
            // decides the count: a shorter ys or angles throws in the loop, and extra entries are
            // left out.
            var (xs, ys, angles) = (x(row) ?? [], y(row) ?? [], angle(row) ?? []);
            // More than 255 poses throw an OverflowException here instead of writing a wrapped
            // count.
            s.WriteByte(checked((byte)xs.Length));
            for (var i = 0; i < xs.Length; i++)
            {
                s.WriteFloat32(xs[i]);
                s.WriteFloat32(ys[i]);
                s.WriteInt16(angles[i]);
            }
        });
        return this;
    }

    /// <summary>
    /// The common path of the single-value kinds: it names the field, then ties the stream
    /// functions to its place in the row.
    /// </summary>
    FieldList<TRow> Add<T>(Place<TRow, T> place, string source, Func<TableStream, T> read, Action<TableStream, T> write)
    {
        Name(place, source);
        current.Readers.Add((s, row) => place(row) = read(s));
        current.Writers.Add((s, row) => write(s, place(row)));
        return this;
    }

    void Name<T>(Place<TRow, T> place, string source)
    {
        // Takes what follows the last dot: "b => ref b.spriteX" gives "spriteX". Methods that
        // combine kinds, such as Pose, have to pass their caller's text on, or the captured text
        // would be their own parameter's name.
        var field = new Field<TRow, T>(source[(source.LastIndexOf('.') + 1)..], place, current.Tag, current.Flag);
        // The table's full list is for outside use; the group's own list is what IsNeeded compares
        // with the defaults.
        fields.Add(field);
        current.Fields.Add(field);
    }

    /// <summary>
    /// Reinterprets the bits without boxing or checking, so a number that the enum doesn't define
    /// passes through as it is.
    /// </summary>
    static T FromInt<T>(int value) where T : struct, Enum => Unsafe.As<int, T>(ref value);

    /// <summary>
    /// The reverse of FromInt. It reads four bytes, so the enum has to be backed by a 32-bit type.
    /// </summary>
    static int ToInt<T>(T value) where T : struct, Enum => Unsafe.As<T, int>(ref value);
}
