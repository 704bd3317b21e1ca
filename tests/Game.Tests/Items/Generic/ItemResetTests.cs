/*
 * Checks a table that remembers what lay on it, also on top of other things or in somebody's hand,
 * and makes again what is gone when the room is entered. Lay builds the pile and comes back once,
 * so that the table knows it. The tests then remove or move things, come back and compare parent,
 * place and index.
 */
namespace Brambletown.Game.Tests;

public sealed class ItemResetTests : MakerTests
{
    const string Table = "restockedtable";

    /// <summary>A pear on a plate on the table. The table has been empty at one visit before.</summary>
    void Lay()
    {
        place.Add(Table, x: 5);
        ComeBack();
        var plate = PutOn(Item(Table), place.Add("platesun", x: 10), height: 1.6f);
        PutOn(plate, place.Add("pear", x: 10), height: 0.3f);
        ComeBack();
    }

    [Fact]
    public void What_is_gone_comes_back_with_its_index_on_its_parent_at_its_place()
    {
        Lay();
        var (index, spot) = (Item("pear").archiveData.index, Item("pear").GetPosition().XY);
        // Laid down and removed within one visit, so the table has not learnt of it and the lemon
        // must stay away.
        PutOn(Item(Table), place.Add("lemon", x: 10), height: 1.6f).RemoveSelf();
        // The second round removes the plate that was made again, which must be remembered just
        // like the first.
        for (var visit = 0; visit < 2; visit++)
        {
            Item("platesun").RemoveSelf();
            ComeBack();
            Assert.Equal((index, Item("platesun"), Item(Table)), (Item("pear").archiveData.index, Item("pear").parentItem, Item("platesun").parentItem));
            Assert.True(Vector2.Distance(spot, Item("pear").GetPosition().XY) < 0.01f);
        }
        Assert.Null(Item("lemon"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_only_taken_away_is_not_made_again(bool isAdopted)
    {
        Lay();
        // Either way the pear ends at x 12. A copy made by the table would be a second one, and
        // Single would fail.
        if (isAdopted) PutOn(place.Add("magicshopplate", x: 12), Item("pear"), height: 0.6f);
        else place.Drop(Item("pear"), 12, 1);
        ComeBack();
        Assert.Equal(12, Assert.Single(place.Scene.GetItemsById("pear")).GetPosition().X, 0.1f);
        Assert.DoesNotContain(place.Logged, line => line.Level == LogLevel.Error);
    }

    [Theory]
    [InlineData(BaseItem.AttachType.LeftHandTake)]
    [InlineData(BaseItem.AttachType.RightHandTake)]
    public void What_somebody_on_it_held_is_back_in_that_hand(BaseItem.AttachType hand)
    {
        var (table, person) = (place.Add(Table, x: 5), place.Add("character7", x: 5, y: 2.3f));
        // Attached directly and not by a drag, so that the hand can be chosen. The pear hangs on
        // the person and the person on the table, two steps deep.
        table.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        person.AttachItem(place.Add("pear", x: 10), DepthType.Front, hand, updatePosition: true, -1);
        ComeBack();
        Item("pear").RemoveSelf();
        ComeBack();
        Assert.Equal((Item("character7"), hand), (Item("pear").parentItem, Item("pear").attachType));
    }

    /// <summary>
    /// Unpack gives null for a broken record, and then nothing is packed. Seven fields are good,
    /// and so is an eighth at the end; six are too few, and a word where a number belongs spoils
    /// the record too.
    /// </summary>
    [Theory]
    [InlineData("7,pear,0.1250,-1.0000,3,1,1", true)]
    [InlineData("7,duck,0.0000,0.5000,3,2,21,1.25", true)]
    [InlineData("7,pear,0.1250,-1.0000,3,1", false)]
    [InlineData("7,pear,left,-1.0000,3,1,1", false)]
    public void A_record_is_written_as_it_was_read_and_a_broken_one_is_skipped(string text, bool isGood) =>
        Assert.Equal(isGood ? text : null, ItemResetItemChildData.Unpack(text)?.PackData());
}
