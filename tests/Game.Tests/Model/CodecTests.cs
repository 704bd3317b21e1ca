/*
 * Pins down the small conversions that saved data passes through: compressed bytes, colour texts,
 * JSON members and numbers packed into one state. The tests are independent of each other and call
 * static helpers, mostly with a value and its exact written form, so a change of format shows up
 * here.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

public class CodecTests
{
    [Fact]
    public void What_is_compressed_comes_back()
    {
        Assert.Equal("Grüße, 你好", Compressor.UnCompress(Compressor.Compress("Grüße, 你好")));
        Assert.Equal([1, 2, 3], Compressor.UncompressToBytes(Compressor.CompressToString([1, 2, 3])));
    }

    [Fact]
    public void Streams_that_follow_each_other_read_as_one_text() =>
        Assert.Equal("onetwo", Compressor.UnCompress([.. Compressor.Compress("one"), .. Compressor.Compress("two")]));

    [Fact]
    public void A_stream_that_is_cut_off_or_damaged_is_refused()
    {
        var compressed = Compressor.Compress(string.Join(' ', Enumerable.Range(0, 1000)));
        // Cuts after 1, 98, 195 bytes and so on, then just before the last byte. Even one missing
        // byte must throw and not give a shorter text.
        for (var length = 1; length < compressed.Length; length += 97) Refuses(compressed[..length]);
        Refuses(compressed[..^1]);
        // Flips one bit in place, so this has to come after the cuts, which need the intact array.
        // The length stays right and only the content is wrong.
        compressed[compressed.Length / 2] ^= 0x10;
        Refuses(compressed);
        Refuses(Encoding.UTF8.GetBytes("{}"));

        static void Refuses(byte[] bytes) => Assert.Throws<InvalidDataException>(() => Compressor.UnCompress(bytes));
    }

    /// <summary>
    /// Without a fourth part alpha is 255. Two parts give white, but an empty text gives opaque
    /// black.
    /// </summary>
    [Theory]
    [InlineData("255,0,0", 255, 0, 0, 255)]
    [InlineData("1,2,3,4", 1, 2, 3, 4)]
    [InlineData("1,2", 255, 255, 255, 255)]
    [InlineData("", 0, 0, 0, 255)]
    public void A_colour_text_is_read(string text, byte r, byte g, byte b, byte a) =>
        Assert.Equal(Color.FromBytes(r, g, b, a), ColorUtil.ParseColorStr(text));

    /// <summary>
    /// A part above 255 throws the same FormatException as a word does, not an OverflowException.
    /// </summary>
    [Theory]
    [InlineData("256,0,0")]
    [InlineData("red,0,0")]
    public void A_colour_part_that_is_none_is_refused(string text) => Assert.Throws<FormatException>(() => ColorUtil.ParseColorStr(text));

    /// <summary>
    /// Each part is the channel minus 255, so a red of 10 is written as -245 and white is all
    /// zeros.
    /// </summary>
    [Theory]
    [InlineData("0,0,0", 255, 255, 255, 255)]
    [InlineData("-245,-235,-225,-215", 10, 20, 30, 40)]
    public void The_form_that_counts_from_white_goes_both_ways(string text, byte r, byte g, byte b, byte a)
    {
        var color = Color.FromBytes(r, g, b, a);
        Assert.Equal(text, ColorUtil.PackColorStrB(color));
        Assert.Equal(color, ColorUtil.ParseColorStrB(text));
    }

    [Fact]
    public void Only_what_is_something_becomes_a_member()
    {
        var json = new JsonObject();
        JsonUtil.SetJsonData(json, "int", 0);
        JsonUtil.SetJsonData(json, "float", 0f);
        JsonUtil.SetJsonData(json, "text", "");
        // Black is left out even with an alpha of 128, so alpha doesn't count here.
        JsonUtil.SetJsonData(json, "black", Color.FromBytes(0, 0, 0, 128));
        Assert.Empty(json);
        JsonUtil.SetJsonData(json, "int", 3);
        // Floats are written as texts with up to six decimals, while the int above stays a JSON
        // number.
        JsonUtil.SetJsonData(json, "third", 1f / 3);
        JsonUtil.SetJsonData(json, "blue", Color.FromBytes(0, 0, 1));
        Assert.Equal("""{"int":3,"third":"0.333333","blue":"0,0,1"}""", json.ToJsonString());
    }

    /// <summary>
    /// 1e99 is too large for both types: the float becomes 0, but the int stops at its maximum.
    /// </summary>
    [Theory]
    [InlineData("2.5", 2.5f, 2)]
    [InlineData("\"2.5\"", 2.5f, 2)]
    [InlineData("\"much\"", 0, 0)]
    [InlineData("true", 0, 0)]
    [InlineData("\"NaN\"", 0, 0)]
    [InlineData("1e99", 0, int.MaxValue)]
    public void A_number_may_be_written_as_a_text(string value, float number, int whole)
    {
        var json = JsonNode.Parse($$"""{ "x": {{value}} }""")!.AsObject();
        Assert.Equal(number, JsonUtil.GetFloat(json, "x"));
        Assert.Equal(whole, JsonUtil.GetInt(json, "x"));
    }

    [Fact]
    public void Three_small_numbers_share_a_state()
    {
        // 5 + 3 * 16384 + 1 * 8388608 = 8437765, so the second number starts at bit 14 and the
        // third at bit 23. A third number of 511 reaches the sign bit and must still come back
        // positive.
        Assert.Equal(8437765, StateEncoder.Encode(5, 3, 1));
        Assert.Equal((5, 3, 511), StateEncoder.Decode(StateEncoder.Encode(5, 3, 511)));
        // 16384 is the first number that needs more than 14 bits, and it gives 0.
        Assert.Equal(0, StateEncoder.Encode(16384, 0, 0));
    }
}
