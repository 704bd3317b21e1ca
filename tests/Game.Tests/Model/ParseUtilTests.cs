/*
 * Pins down the bytes in which TableStream and ParseUtil store values. AssertForm checks a value
 * in both directions against the same bytes, and Written collects what a writing call puts out.
 * Tables in this form can only be read if both sides keep to it, so the expected bytes are spelled
 * out.
 */
namespace Brambletown.Game.Tests;

public class ParseUtilTests
{
    static byte[] Written(Action<TableStream> write)
    {
        var stream = new TableStream();
        write(stream);
        return stream.ToArray();
    }

    static void AssertForm<T>(T value, byte[] bytes, Action<TableStream, T> write, Func<TableStream, T> read)
    {
        Assert.Equal(bytes, Written(stream => write(stream, value)));
        var stream = new TableStream(bytes);
        Assert.Equal(value, read(stream));
        // Nothing may be left over, or the next value in a table would be read from the wrong
        // place.
        Assert.Equal(0, stream.Rest);
    }

    [Fact]
    public void Numbers_have_their_most_significant_byte_first()
    {
        AssertForm<ushort>(255, [0, 255], (s, v) => s.WriteUInt16(v), ParseUtil.ReadUInt16);
        AssertForm<short>(-2, [0xFF, 0xFE], (s, v) => s.WriteInt16(v), ParseUtil.ReadInt16);
        AssertForm(0x01020304, [1, 2, 3, 4], ParseUtil.WriteInt32, ParseUtil.ReadInt32);
        AssertForm(-2L, [255, 255, 255, 255, 255, 255, 255, 254], ParseUtil.WriteLong, ParseUtil.ReadLong);
        AssertForm(1f, [0x3F, 0x80, 0, 0], ParseUtil.WriteFloat32, ParseUtil.ReadFloat32);
    }

    [Fact]
    public void Texts_arrays_and_lists_begin_with_their_length()
    {
        AssertForm("", [0, 0], ParseUtil.WriteString, ParseUtil.ReadString);
        // The length counts UTF-8 bytes and not characters: é is one character but has length 2.
        AssertForm("é", [0, 2, 0xC3, 0xA9], ParseUtil.WriteString, ParseUtil.ReadString);
        // Arrays have a count of one byte and lists one of two. An array with count 0 is read as
        // null, an empty list as an empty list.
        AssertForm<short[]?>(null, [0], ParseUtil.WriteInt16Array, ParseUtil.ReadInt16Array);
        AssertForm<short[]?>([5], [1, 0, 5], ParseUtil.WriteInt16Array, ParseUtil.ReadInt16Array);
        AssertForm<int[]?>([5], [1, 0, 0, 0, 5], ParseUtil.WriteArray, ParseUtil.ReadInt32Array);
        AssertForm<List<float>>([], [0, 0], ParseUtil.WriteList, ParseUtil.ReadFloat32List);
        AssertForm<List<string>>(["a"], [0, 1, 0, 1, 97], ParseUtil.WriteList, ParseUtil.ReadStringList);
    }

    [Fact]
    public void Only_one_is_true() => Assert.False(new TableStream([2]).ReadBool());

    [Fact]
    public void A_value_that_is_nothing_leaves_its_tag_out_too()
    {
        // With an index the writer puts that number before the value as a tag, as in 7, 0, 5
        // below. Zero, or an array with only an empty text, writes neither.
        Assert.Empty(Written(s => s.WriteFloat32(0, index: 7)));
        Assert.Empty(Written(s => s.WriteArray([""], index: 7)));
        Assert.Equal([7, 0, 5], Written(s => s.WriteInt16(5, index: 7)));
    }

    [Fact]
    public void A_text_may_have_8000_bytes_and_no_more()
    {
        var text = new string('a', 8000);
        Assert.Equal(text, new TableStream(Written(s => s.WriteString(text))).ReadString());
        Assert.Throws<ArgumentException>(() => Written(s => s.WriteString(text + "a")));

        // WriteString refuses such a text, so the length and the bytes are put together by hand.
        var tooLong = new TableStream([.. Written(s => s.WriteUInt16(8001)), .. new byte[8001]]);
        Assert.Throws<InvalidDataException>(() => tooLong.ReadString());
        // The length is refused as soon as it is read, so the stream stands behind its two bytes
        // and not behind the text.
        Assert.Equal(2, tooLong.Position);
    }
}
