/*
 * Checks that the description of a node tree, JSON with numbered keys, is read into NodeStructData
 * and packed again without a change. Read is the way in for every test, and children are nodes of
 * the same form under key 8.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

public class SpriteModelDescriptionTests
{
    static NodeStructData Read(string json) => new(JsonNode.Parse(json)!.AsObject());

    /// <summary>
    /// The texts must match exactly, so key order counts, as does whether a number is written as a
    /// number or a text.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"14":"1","15":"-0.5","16":1,"4":"Model","5":"NS","22":1,"9":"-55,-155,-205,-127"}""")]
    [InlineData("""{"1":"0.25","2":"-2","3":"0.00001","13":"45","5":"lamp","6":2,"10":1,"11":1,"17":1,"18":"3","19":"2"}""")]
    [InlineData("""{"7":[{"1":"0.5","2":"1","3":"2","4":"3"}],"8":[{"4":"Front","8":[{"4":"Door"}]}],"12":[{"3":"0,0.5,1.25,-2"}],"21":[{"3":"0.4"}],"20":[{"1":2,"2":"{\"speed\":3}"}]}""")]
    public void A_description_is_written_as_it_was_read(string json) => Assert.Equal(json, Read(json).Pack());

    [Fact]
    public void What_is_missing_has_its_ordinary_value()
    {
        var node = Read("""{"8":[],"16":"1"}""");
        Assert.Equal((1, 1, true, true, Color.White), (node.scaleX, node.scaleY, node.isActive, node.spriteEnabled, node.spriteColor));
        // An empty list of children is read as null, so code that walks the tree has to expect
        // that.
        Assert.Null(node.childs);
    }

    [Fact]
    public void A_polygon_needs_pairs_of_numbers()
    {
        Assert.Equal([new Vector2(0, 0.5f), new Vector2(1.25f, -2)], Read("""{"12":[{"3":"0,0.5,1.25,-2"}]}""").polygonColls![0].points!);
        // Three numbers leave one without a partner, which gives no points at all but no
        // exception. A word does throw.
        Assert.Null(Read("""{"12":[{"3":"0,0.5,1.25"}]}""").polygonColls![0].points);
        Assert.Throws<FormatException>(() => Read("""{"12":[{"3":"0,left"}]}"""));
    }

    [Fact]
    public void The_first_child_of_a_name_is_found()
    {
        var node = Read("""{"8":[{"4":"Up","1":"1"},{"4":"Up","1":"2"}]}""");
        Assert.Equal(1, node.GetChild("Up")!.x);
        // The node is itself called Up but has no children, so a search doesn't include the node
        // it starts from.
        Assert.Null(node.childs![0].GetChild("Up"));
    }
}
