/*
 * Checks how the record of a thing is read from JSON with numbered keys and written back. Unpacked
 * reads a text for a row with a chosen script type, and Packed writes the record out again, so a
 * test can compare the two texts. The script type matters because it decides which of the numbered
 * members a record takes up; others are dropped without an error. Keys and their order are the
 * saved format, so changing them makes these tests fail.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

public class ItemArchiveTests
{
    static string Packed(ItemArchiveData record)
    {
        var text = new MemoryStream();
        // The writer has to be disposed before the stream is read, since it holds back what it
        // hasn't flushed.
        using (var json = new Utf8JsonWriter(text)) record.PackData(json);
        return Encoding.UTF8.GetString(text.ToArray());
    }

    /// <summary>
    /// The script type goes into the row and not into the JSON, so the same text can be read as
    /// different kinds of things.
    /// </summary>
    static ItemArchiveData Unpacked(string json, int scriptType = 0) =>
        AttributeName.UnpackData(JsonNode.Parse(json)!.AsObject(), new ItemData { id = "thing", scriptType = (ushort)scriptType });

    [Fact]
    public void A_record_at_its_defaults_names_only_its_row()
    {
        Assert.Equal("""{"1":"thing"}""", Packed(Unpacked("{}")));
    }

    /// <summary>Every member that a person's record may have, in the form in which it is written.</summary>
    const string Person = """
        {"0":"anna","54":7,"104":10001,"1":"thing","2":"0.50000","3":"-2.00000","4":9,"5":-1,"49":"0.12","50":"1.50","51":"0.10",
        "52":"3.00000","6":"maker","7":"a,b","8":true,"103":true,"9":"a,2|b,8,1","10":"c,1","11":"d,1","12":"e,1","57":"1.00000",
        "58":"2.00000","13":1,"14":2,"15":3,"16":4,"17":5,"18":6,"19":7,"20":8,"21":9,"22":10,"23":11,"55":12,"89":13,"24":"1,1,1",
        "27":"2,2,2","74":"3,3,3","77":"4,4,4","80":"5,5,5","83":"6,6,6","86":"7,7,7","90":1,"91":1,"93":2,"95":3,"97":4,"99":5,
        "92":"1,0,0","94":"2,0,0","96":"3,0,0","98":"4,0,0","100":"5,0,0","101":"6,0,0","33":3,"59":1,"73":"638000000000000000",
        "30":"9,9,9","64":"1.25000","65":"2.25000","66":1,"67":"0.25000","68":"0.10000","69":"bert","70":3,"71":2}
        """;

    [Fact]
    public void A_person_is_read_and_written_member_by_member()
    {
        var person = Unpacked(Person, ItemScriptTypeConst.CHARACTER);
        Assert.Equal(638000000000000000, person.operateTime);
        // Key 9 holds "a,2|b,8,1": a bar parts the nodes and commas part index, attach type and
        // attach index. The last may be missing, as it is for a, and 8 is PutHead.
        Assert.Equal(("b", BaseItem.AttachType.PutHead, 1), (person.frontNodes![1].index, person.frontNodes[1].attachType, person.frontNodes[1].attachTypeIndex));
        // The constant is broken into lines only for reading, and the written JSON has no line
        // breaks, so they are taken out first.
        Assert.Equal(Person.ReplaceLineEndings(""), Packed(person));
    }

    /// <summary>What stays of a record that has every member, by the script type of its thing.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(ItemScriptTypeConst.CLOTHING, "17")]
    [InlineData(ItemScriptTypeConst.CHILD_CLOTHING, "")]
    [InlineData(ItemScriptTypeConst.CAR, "27 59 60 62 30")]
    [InlineData(ItemScriptTypeConst.FAN_C, "59")]
    [InlineData(ItemScriptTypeConst.CABLE_CAR_D_CHAIR, "62")]
    [InlineData(ItemScriptTypeConst.ROPE_SHAKE, "73")]
    [InlineData(ItemScriptTypeConst.SCANNER, "34 39")]
    [InlineData(ItemScriptTypeConst.ITEM_RESET, "73 102")]
    [InlineData(ItemScriptTypeConst.BABY, "13 15 16 20 21 22 23 55 89 27 74 77 80 83 86 90 91 92 59 30")]
    public void A_behaviour_gets_back_the_members_that_are_its_own(int scriptType, string keys)
    {
        var json = new JsonObject();
        // Gives the keys 13 to 102 their own number as value, so a member that is read isn't at
        // zero and gets written again.
        foreach (var key in Enumerable.Range(13, 90)) json[$"{key}"] = key;
        // Colours need three parts, so these keys get a text instead of the plain number.
        foreach (var color in (int[])[24, 27, 30, 74, 77, 80, 83, 86, 92]) json[$"{color}"] = "1,2,3";
        foreach (var other in (int[])[49, 50, 51, 52, 54, 57, 58, 66, 67, 68, 69, 70, 71, 33, 93, 94, 95, 96, 97, 98, 99, 100, 101]) json.Remove($"{other}");
        json["90"] = 1;

        var back = JsonNode.Parse(Packed(Unpacked(json.ToJsonString(), scriptType)))!.AsObject();
        // Key 1 names the row and is there for every script type. The rest is compared in the
        // order of writing, which isn't numeric: a car has 30 after 62.
        Assert.Equal(keys, string.Join(' ', back.Select(member => member.Key).Where(key => key != "1")));
    }

    [Fact]
    public void Odd_values_read_as_they_always_have()
    {
        // Key 66 is written as 1, and a JSON true doesn't count as that.
        Assert.False(Unpacked("""{"66":true}""").resetPlace);
        // Only the low byte is kept: 265 - 256 = 9.
        Assert.Equal(9, Unpacked("""{"4":265}""").layer);
        Assert.Empty(Unpacked("{}").createIndexs);
        // An empty text gives null here, while the missing list of createIndexs above gives an
        // empty one.
        Assert.Null(Unpacked("""{"48":""}""", ItemScriptTypeConst.MASK_MAKER).intList);
        Assert.Equal(0.5f, Unpacked("""{"62":0.5}""", ItemScriptTypeConst.CUP).floatParam1);
        // A missing body colour is black, not white.
        Assert.Equal(Color.Black, Unpacked("{}", ItemScriptTypeConst.FOOD).bodyColor);
    }

    /// <summary>
    /// The script type in a row is one that reads the key in question, or the bad value would go
    /// unnoticed. A colour part of 300 and a time beyond the range of a long must throw
    /// FormatException too, since Assert.Throws accepts no other type.
    /// </summary>
    [Theory]
    [InlineData("""{"48":"1,x"}""", ItemScriptTypeConst.MASK_MAKER)]
    [InlineData("""{"9":"a"}""", 0)]
    [InlineData("""{"9":"a,front"}""", 0)]
    [InlineData("""{"27":"1,2,300"}""", ItemScriptTypeConst.FOOD)]
    [InlineData("""{"73":"today"}""", ItemScriptTypeConst.CHARACTER)]
    [InlineData("""{"73":"99999999999999999999"}""", ItemScriptTypeConst.CHARACTER)]
    public void A_record_that_cannot_be_read_is_refused(string json, int scriptType) =>
        Assert.Throws<FormatException>(() => Unpacked(json, scriptType));
}
