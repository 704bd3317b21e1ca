/*
 * Opens screens by firing their events directly, since nothing in the game can be tapped to reach
 * them. Each test lets the view build for some frames, acts on it as a player would, and then
 * checks what is left: the title, the place entered, or the saved answer. The bare room asked for
 * in the constructor comes from the shared fixture.
 */
namespace Brambletown.Game.Tests;

/// <summary>Screens that no button leads to.</summary>
public class UnusedScreenTests() : OpenGame(hasBareRoom: true)
{
    int Berries => Stage.Find("SplashView").Find("Points")!.Children.Count(point => point.Active);

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void A_splash_takes_its_time_in_any_window_and_leads_to_the_title_once(int width, int height)
    {
        Resize(width, height);
        Clr.OCSplashView(true);
        Stage.Run(2);
        Assert.Equal(0, Berries);
        Stage.Run(seconds: 5.4f);
        Assert.Equal(4, Berries);
        Assert.True(Shows("SplashView"));
        for (var sound = 1; sound <= 4; sound++) Assert.Equal(1, Stage.TimesHeard($"sound_bug_point_{sound}"));

        var title = Stage.Find("MainView");
        // The finger stays down while the splash closes and is lifted only after the title is
        // there, so neither the press nor the later release may build a second title.
        Stage.Press(Stage.Find("CloseMask"));
        Stage.Run(seconds: 0.5f);
        Assert.False(Shows("SplashView"));
        // Arguments are evaluated from left to right: the old title is passed first, then the
        // variable takes the new one, which the last assertion compares with.
        Assert.NotSame(title, title = Stage.Find("MainView"));
        Stage.Release();
        Stage.Run(seconds: 1f);
        Assert.Same(title, Stage.Find("MainView"));
    }

    [Fact]
    public void The_list_leads_into_any_place_and_clears_the_world()
    {
        Clr.OCMainTestView(true);
        Stage.Run(2);
        // The latest places are at its end, which is seen first.
        Tap("BtnScene10014");
        Assert.Equal(10014, Scene.Instance.GetMapId());
        Assert.False(Shows("MainTestView"));

        Clr.OCMainTestView(true);
        Stage.Run(2);
        Tap("BtnTest2");
        Assert.Equal(9999, Scene.Instance.GetMapId());
    }

    [Theory]
    [InlineData("BtnConfirm", 1, 0)]
    [InlineData("BtnSkip", 0, 1)]
    public void An_answer_to_the_request_for_a_rating_is_kept(string button, int rated, int skipped)
    {
        GlobalEventSystem.Fire(new(GameEvent.OC_APP_RATING_VIEW, true));
        Stage.Run(seconds: 1.5f);
        Assert.Equal(TextConst.APP_RATING_TXTS[0], Stage.Find("TxtTips").GetComponent<Label>()!.Text);
        Stage.Tap(Stage.Find("AppRatingView").Find("Fit/Content/" + button)!);
        Stage.Run(seconds: 1f);
        Assert.False(Shows("AppRatingView"));
        // Both values are compared together, so an answer that also touched the other entry would
        // fail.
        Assert.Equal((rated, skipped), (SaveManager.Instance.GetInt(SaveManager.IS_RATED), SaveManager.Instance.GetInt(SaveManager.SKIP_APP_RATING_NUM)));
    }
}
