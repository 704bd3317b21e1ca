/*
 * Loads hand-written world texts with parts that can't be read, and checks that these parts
 * survive saving while everything around them is still loaded. Leave puts records into place 3 and
 * storage box 7, and the tests then look at the model and at the text it writes. Key "0" of a
 * record is its index, "1" its item's id, "54" its mapId and "9" its links.
 */
namespace Brambletown.Game.Tests;

/// <summary>Records that this version of the game can't make anything of, and what hangs on them.</summary>
public sealed class UnreadRecordTests : IDisposable
{
    const string Toy = """{"0":"toy","1":"item_toy"}""";

    readonly SavedWorld saved = new();

    public void Dispose() => saved.Dispose();

    void Leave(string things = "", string people = "") =>
        saved.Leave($$"""{"mapsData":[{"key":"3","data":[{{things}}]}],"sbData":[{"key":"7","data":[{{people}}]}]}""");

    /// <summary>
    /// The number 1.50, the escaped letter and the doubled key would change if a record were parsed
    /// and written anew, so its very text has to be kept.
    /// </summary>
    [Theory]
    [InlineData("""{"0":"x","1":"item_of_tomorrow","54":3,"999":{"new":[1.50,"ü\u00fc"]}}""")]
    [InlineData("""{"0":"x","1":"item_toy","9":"no link"}""")]
    [InlineData("""{"0":"x","1":"character001","73":"yesterday"}""")]
    [InlineData("""{"0":"x"}""")]
    [InlineData("""{"1":"item_toy","1":"item_toy"}""")]
    [InlineData("""[{"0":"x"}]""")]
    [InlineData("null")]
    public void It_is_written_again_as_it_was_and_the_others_are_read(string record)
    {
        Leave($"{Toy},{record},{Toy}");
        Assert.Equal(2, SavedWorld.Model.mapsData[3].Count);
        Assert.NotEmpty(saved.Logged);
        // Neither playing there nor another start changes that.
        SavedWorld.Model.SaveArchiveData(3, [], 0);
        saved.StartAgain();
        SavedWorld.Model.SaveArchiveData();
        // Saving place 3 without things has removed both toys, so the unread record is all that is
        // left in its list.
        Assert.Contains($$"""{"key":"3","data":[{{record}}]}""", SavedWorld.Text);
    }

    [Theory]
    [InlineData("""{"key":"attic","data":[{"0":"hat","1":"item_toy"}]}""")]
    [InlineData("""{"key":"4","data":"nothing"}""")]
    [InlineData("""{"data":[]}""")]
    [InlineData("[3]")]
    public void A_list_that_belongs_nowhere_is_written_again_as_it_was_and_the_others_are_read(string list)
    {
        // Key 3 comes twice, with the bad list in between. Both lists are joined, so neither toy
        // nor car is lost.
        saved.Leave($$"""{"mapsData":[{"key":"3","data":[{{Toy}}]},{{list}},{"key":"3","data":[{"0":"car","1":"item_toy"}]}]}""");
        Assert.Equal(0, saved.CountSetAside());
        Assert.Equal(["toy", "car"], SavedWorld.Model.mapsData[3].Select(data => data.index));
        Assert.Contains(list, SavedWorld.Text);
    }

    /// <summary>
    /// A case without numbers at its end expects no camera at all.
    /// </summary>
    [Theory]
    [InlineData("""{"mapBasicData":[{"mapId":3,"cameraX":"left"},3,{"mapId":4,"cameraX":2.5}]}""", 4)]
    [InlineData("""{"mapBasicData":3}""")]
    [InlineData("null")]
    public void Cameras_that_got_lost_cost_nothing_else(string cameras, params int[] found)
    {
        saved.Leave($$"""{"mapBasicData":{{cameras}}}""");
        Assert.Equal(0, saved.CountSetAside());
        Assert.Equal(found, SavedWorld.Model.mapBasicData.Keys);
    }

    [Fact]
    public void When_it_can_be_read_again_it_is_where_its_owner_has_gone()
    {
        Leave(people: """
            {"0":"ida","1":"character001","54":8,"4":9,"9":"bag,2"},{"0":"bag","1":"item_toy","54":3,"9":"apple,2|ida,2"},
            {"0":"apple","1":"item_toy","54":3},{"0":"other","1":"item_toy","54":3}
            """);
        // Ida is in place 8, and her links lead to the bag and on to the apple, so both move from
        // 3 to 8. The bag's link back to her must not send the search round in circles. "other"
        // hangs on nobody and stays in 3.
        Assert.Equal([8, 8, 8, 3], SavedWorld.Model.sbData[7].Select(data => data.mapId));
    }
}
