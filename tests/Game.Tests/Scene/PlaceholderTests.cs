/*
 * Checks how PlaceholderReader turns a drawn tree of named nodes into item records. The first test
 * draws nine nodes, good and bad, and expects four records and five logged lines. The second
 * checks how the id of a person becomes a short index.
 */
namespace Brambletown.Game.Tests;

public sealed class PlaceholderTests
{
    /// <summary>
    /// The position is relative to the parent, so the reader has to add up the levels.
    /// </summary>
    static Node Draw(Node? parent, string name, float x, float y) => new(name, parent) { LocalPosition = new(x, y, 0) };

    [Fact]
    public void What_is_drawn_becomes_records_and_mistakes_are_left_out()
    {
        using var place = new TestPlace();
        var model = SceneModel.Instance;
        var drawn = Draw(null, "Item", 0, 0);
        Draw(drawn, "unicorn", 1, 1);
        var plank = Draw(drawn, "plank", 4, 1);
        Draw(plank, "block", 0, 1);
        Draw(plank, "block,above,1", 0, 1);
        // Its row lacks the number that it would begin with.
        model.GetItemData("barehook")!.scriptType = ItemScriptTypeConst.ORBIT_POINT;
        Draw(plank, "barehook,ahead,1", 0, 1);
        Draw(drawn, "barehook", 2, 1);
        Draw(plank, "Ccharacter12345,front,5", 0, 1);
        Draw(Draw(plank, "block,ahead,1", 0.5f, 1), "block,front,2", 0, 1);

        new PlaceholderReader(model, TestPlace.BareRoom, layer: 1).Read(drawn);

        // The block drawn at 0.5, 1 on the plank at 4, 1 ends at 4.5, 2, and the one on top of it
        // at 4.5, 3.
        Assert.Equal([(4, 1), (4, 2), (4.5f, 2), (4.5f, 3)], model.itemArchiveData.Select(data => (data.x, data.y)));
        Assert.All(model.itemArchiveData, data => Assert.Equal((TestPlace.BareRoom, 1), (data.mapId, data.layer)));
        var link = Assert.Single(model.itemArchiveData[0].aheadNodes!);
        // The link sits in the record of the plank and points to the third record, whose name ends
        // in "ahead,1".
        Assert.Equal((model.itemArchiveData[2].index, BaseItem.AttachType.Place), (link.index, link.attachType));
        // The drawing is used up by the reading: good and bad nodes alike are gone from it.
        Assert.Empty(drawn.Children);
        Assert.Equal(5, place.Logged.Count);
    }

    /// <summary>
    /// Three digits stand alone, five get a "c" before them, and other ids stay as they are.
    /// </summary>
    [Theory]
    [InlineData("character123", "123")]
    [InlineData("character12345", "c12345")]
    [InlineData("ida", "ida")]
    public void A_person_goes_by_their_kind(string id, string index) => Assert.Equal(index, PlaceholderReader.CharacterIndex(id));
}
