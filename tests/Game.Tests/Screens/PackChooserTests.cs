/*
 * Opens the chooser of packs for a house, taps packs and compares the marks shown with the list
 * that is saved. The choice is written under the number of the house when BtnClose is tapped, and
 * a change of screen drops it.
 */
namespace Brambletown.Game.Tests;

public class PackChooserTests : OpenGame
{
    const int Cabin = 10005;

    static List<int> Stored => SaveManager.Instance.GetIntList(SaveManager.SELECT_DIY_IDS + Cabin);

    /// <summary>
    /// Counts the marks that are lit, not the packs that are stored.
    /// </summary>
    int Loaded => Stage.Find("SelectedIcon").Children.Count(mark => mark.Find("Selected")!.Active);

    void Open()
    {
        Clr.OCSelectDIYView(true, Cabin, isDestroy: false);
        Stage.Run(seconds: Change);
    }

    void TapPacks(params int[] packs)
    {
        foreach (var pack in packs)
        {
            Stage.Tap(Stage.Find($"Pack{pack}"));
            Stage.Run(2);
        }
    }

    [Fact]
    public void A_house_begins_with_its_own_pack_and_the_common_one()
    {
        Open();
        // The house's own pack comes first, ahead of 0; 11 follows but isn't chosen.
        Assert.Equal(["Pack4", "Pack0", "Pack11"], Stage.Find("Pack4").Parent!.Children.Take(3).Select(btn => btn.Name));
        Assert.Equal(2, Loaded);
        Tap("BtnClose");
        Assert.False(Shows("SelectDIYView"));
        Assert.Equal([4, 0], Stored);
    }

    [Fact]
    public void At_least_one_pack_comes_along_and_at_most_ten()
    {
        Open();
        // Pack 0 goes, then 4 is refused as the last one left, with a sound.
        TapPacks(0, 4);
        Assert.Equal(1, Loaded);
        Assert.Equal(1, Stage.TimesHeard("sound_error"));
        // Nine of these join pack 4 and make ten; 10 and 11 are refused, which brings the error
        // sounds to three.
        TapPacks(0, 1, 2, 3, 5, 6, 7, 8, 9, 10, 11);
        Assert.Equal(10, Loaded);
        Assert.Equal(3, Stage.TimesHeard("sound_error"));
        Tap("BtnClose");
        // The order is that of choosing: 4 never left, while 0 was taken again after it.
        Assert.Equal([4, 0, 1, 2, 3, 5, 6, 7, 8, 9], Stored);
        // The next house has a choice of its own.
        Clr.OCSelectDIYView(true, 10001, isDestroy: false);
        Stage.Run(seconds: Change);
        Assert.Equal(1, Loaded);
    }

    [Fact]
    public void A_change_of_screen_ends_it_and_stores_nothing()
    {
        Open();
        TapPacks(3);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.Null(Node.FindAnywhere("SelectDIYView"));
        Assert.Empty(Stored);
    }

    [Theory]
    [InlineData(1600, 1000, 0.844f)]
    [InlineData(1280, 720, 1)]
    public void It_is_smaller_in_a_narrower_window(int width, int height, float scale)
    {
        // What counts is the ratio: 1600 by 1000 has more pixels than 1280 by 720 but is narrower
        // for its height.
        Resize(width, height);
        Open();
        Assert.Equal(scale, Stage.Find("SelectDIYView").Find("Content")!.LocalScale.X, 0.01f);
    }
}
