/*
 * Opens the news from the title and checks its tabs, pictures and the houses in them. The
 * constructor taps the start button and pairs the active tabs with their pictures, and the tests
 * then work on these two lists. Since the number of tabs depends on the content, expected values
 * are derived from the lists or from SceneModel.
 */
namespace Brambletown.Game.Tests;

/// <summary>Looks at the news over the first map. Which places they tell of depends on what is drawn by now.</summary>
public class NewsTests : OpenGame
{
    /// <summary>
    /// Parallel lists: the same index means a tab and its picture.
    /// </summary>
    readonly List<Node> tabs, pictures;

    public NewsTests()
    {
        Tap("BtnStart");
        tabs = [.. Part("Types").Children.Where(tab => tab.Active)];
        // They are matched by the last character of the tab's name, so a name that ends in 2
        // belongs to Img2.
        pictures = tabs.ConvertAll(tab => Part("Imgs/Img" + tab.Name[^1]));
    }

    static Node Part(string path) => Node.FindAnywhere("UpdatePromptView")!.Find("Content/" + path)!;

    /// <summary>
    /// -1 when no picture is active.
    /// </summary>
    int Selected => pictures.FindIndex(picture => picture.Active);

    static List<int> PlacesIn(Node picture) => [.. picture.Children.Where(house => house.Active).Select(house => int.Parse(house.Name))];

    [Fact]
    public void They_tell_only_of_places_that_can_be_entered()
    {
        // Goes through hidden pictures too. A house is named after the number of its place.
        foreach (var picture in Part("Imgs").Children)
            foreach (var house in picture.Children)
                Assert.Equal(SceneModel.Instance.IsDrawn(int.Parse(house.Name)), house.Active);
        Assert.All(pictures, picture => Assert.NotEmpty(PlacesIn(picture)));
        // What is left closes up around the middle.
        Assert.Equal(0, tabs.Sum(tab => tab.LocalPosition.Y), 2f);
        foreach (var picture in pictures) Assert.Equal(0, picture.Children.Where(house => house.Active).Sum(house => house.LocalPosition.X), 2f);
    }

    [Fact]
    public void They_turn_by_themselves_and_a_tap_on_a_tab_starts_its_time_anew()
    {
        Assert.Equal(0, Selected);
        Stage.Run(seconds: 6.1f);
        // With a single tab the remainder keeps the choice at 0.
        Assert.Equal(1 % tabs.Count, Selected);
        Stage.Run(seconds: 6.1f * (tabs.Count - 1));
        Assert.Equal(0, Selected);

        Stage.Run(seconds: 4);
        Stage.Tap(tabs[^1]);
        Assert.True(tabs[^1].Find("Sel")!.Active);
        // Four seconds before the tap and four after it are more than one turn of about six. The
        // last tab is still selected only because the tap began the time again.
        Stage.Run(seconds: 4);
        Assert.Equal(tabs.Count - 1, Selected);
    }

    [Fact]
    public void The_door_leads_into_a_place_that_is_seen()
    {
        // Read before the tap, which closes the news.
        var places = PlacesIn(pictures[0]);
        Tap("BtnGo");
        Assert.Contains(Scene.Instance.GetMapId(), places);
        Assert.False(Shows("UpdatePromptView"));
    }

    [Fact]
    public void Until_they_are_closed_nothing_else_is_touched_and_they_fit_into_any_window()
    {
        Resize(960, 720);
        // At 4:3 the content shrinks to about 0.833; at 16:9 it has its full size.
        Assert.Equal(0.7f + 0.4f / 3, Part("BtnGo").Parent!.LocalScale.X, 0.001f);
        Resize(1280, 720);
        Assert.Equal(1, Part("BtnGo").Parent!.LocalScale.X);
        Resize(720, 1280);
        foreach (var button in (Node[])[Part("BtnClose"), .. tabs]) Assert.True(UIManager.Instance.InCameraX(button.Position.X, errVal: -0.2f), $"{button} is outside.");
        Resize(1280, 720);
        // The button lies under the news, so this tap must not leave the map. The same tap does so
        // once the news is closed.
        Stage.Tap(Stage.Find("MapView").Find("Top/BtnBack")!);
        Stage.Run(seconds: Change);
        Assert.True(Shows("MapView"));

        Stage.Tap(Part("BtnClose"));
        Stage.Run(1);
        Assert.False(Shows("UpdatePromptView"));
        Stage.Tap(Stage.Find("MapView").Find("Top/BtnBack")!);
        Stage.Run(seconds: Change);
        Assert.False(Shows("MapView"));
    }
}
