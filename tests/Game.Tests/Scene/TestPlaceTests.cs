/*
 * Checks that a new TestPlace starts with unchanged item rows, and that adding an item brings the
 * effect its row names or logs a line that names it.
 */
namespace Brambletown.Game.Tests;

/// <summary>What all other tests rely on.</summary>
public class TestPlaceTests
{
    [Fact]
    public void A_row_that_one_test_changes_is_as_it_was_in_the_next()
    {
        // The place is disposed at the end of each round, so the second and third find out whether
        // the change outlived it.
        for (var i = 0; i < 3; i++)
        {
            using var place = new TestPlace();
            var row = SceneModel.Instance.GetItemData("block")!;
            Assert.Equal("", row.scriptParams);
            row.scriptParams = "changed";
        }
    }

    [Theory]
    [InlineData("efc_test", true)]
    [InlineData("efc_that_nobody_drew", false)]
    public void An_added_item_brings_its_effect_and_a_missing_one_is_logged(string effect, bool isDrawn)
    {
        using var place = new TestPlace();
        SceneModel.Instance.GetItemData("block")!.dragEfc = effect;
        place.Add("block", x: 3);
        Assert.Equal(isDrawn, GamePoolManager.Instance.Contains(effect));
        Assert.Equal(!isDrawn, place.Logged.Exists(line => line.Message.Contains(effect)));
    }
}
