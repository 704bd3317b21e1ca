/*
 * Plays on the title: its layout, the start button, the hidden page for grown-ups and the reset of
 * the game. Several tests go to the map or into a scene and back, because what they check depends
 * on an earlier visit or on buttons of different screens. Places are compared in canvas units
 * within one window and in world units between screens.
 */
namespace Brambletown.Game.Tests;

public class TitleTests : OpenGame
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    [InlineData(2560, 720)]
    public void The_logo_and_the_buttons_are_in_view_in_any_window(int width, int height)
    {
        Resize(width, height);
        // Half the width of the window in canvas units, as places count from the middle. For 1280
        // by 720 that is 16/9 of the canvas height, halved.
        var half = width / (float)height * Canvas.Height / 2;
        foreach (var name in (string[])["Logo", "BtnStart", "BtnRecommend", "BtnReset", "BtnPrivacyPolicy"])
        {
            var node = Stage.Find(name);
            var shape = node.GetComponent<WidgetBox>()!.Shape;
            var scale = node.LocalScale.X;
            // The edges of the shape are scaled by the node, so a shrunken button is measured as
            // it is seen. Only the sides are checked.
            Assert.InRange(node.LocalPosition.X + shape.Min.X * scale, -half, half);
            Assert.InRange(node.LocalPosition.X + shape.Max.X * scale, -half, half);
        }
    }

    [Fact]
    public void The_start_button_can_be_pressed_once()
    {
        Stage.Tap(Stage.Find("BtnStart"));
        Stage.Tap(Stage.Find("BtnStart"));
        // No time runs between the three taps. The first must shut out the others, hence one sound
        // and no reset dialog.
        Stage.Tap(Stage.Find("BtnReset"));
        Stage.Run(seconds: 0.2f);
        Assert.False(Shows("ResetView"));
        Assert.Equal(1, Stage.TimesHeard("sound_btn_1"));
        Stage.Run(seconds: Change);
        Assert.True(Shows("MapView"));
    }

    [Fact]
    public void Meanwhile_the_pages_that_the_town_s_people_are_drawn_from_are_unpacked()
    {
        using var screen = new HiddenScreen(64, 64);
        Stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Stage.Host.Drawing.PaintsOnlyPictures = true;
        ChangeTo(SceneType.MAP_VIEW);
        ChangeTo(SceneType.MAIN_VIEW);
        var sprites = BundleManager.Instance.characterResModel!.GetComponentsInTree<SpriteAssets>().SelectMany(assets => assets.data!.sprites!);
        // A lookup gives an empty group for a missing key, so only the unpacked pages are required
        // to exist.
        var pages = sprites.OfType<Sprite>().Select(sprite => sprite.Texture).Distinct().ToLookup(page => page.IsPacked, page => page.Name);
        Assert.NotEmpty(pages[false]);
        Assert.All(pages[false], name => Assert.DoesNotContain(PathConst.RARE_PAGE, name));
        Assert.All(pages[true], name => Assert.Contains(PathConst.RARE_PAGE, name));
        // The hidden screen goes at the end of this method, before the class is disposed of, so
        // the stage that draws with it has to end first. The base disposes of the stage once more.
        Stage.Dispose();
    }

    [Fact]
    public void The_page_for_grown_ups_takes_forty_taps_in_their_order()
    {
        // Even the right order opens nothing on the first title; it works below after a visit to
        // the map.
        TapSpots(1, 2, 3, 4);
        Assert.False(Shows("PanelAboutUs"));

        ChangeTo(SceneType.MAP_VIEW);
        ChangeTo(SceneType.MAIN_VIEW);
        // Spot 3 after 1 breaks the order, and going on with 2, 3 and 4 doesn't mend it. The row
        // has to begin again at 1.
        TapSpots(1, 3);
        TapSpots(2, 3, 4);
        Assert.False(Shows("PanelAboutUs"));
        TapSpots(1, 2, 3, 4);
        Assert.True(Shows("PanelAboutUs"));

        void TapSpots(params int[] spots)
        {
            // Four spots with ten taps each make the forty.
            foreach (var spot in spots)
                for (var i = 0; i < 10; i++) Stage.Tap(Stage.Find("BtnAboutUs").Find($"{spot}")!);
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 720)]
    [InlineData(2560, 720)]
    public void Taps_that_are_meant_for_other_buttons_take_nothing_away(int width, int height)
    {
        Resize(width, height);
        ChangeTo(SceneType.MAP_VIEW);
        // These buttons are never compared on one screen: a tap too many on one screen could land
        // on whatever the next one has there, so the areas are collected along the way.
        var back = AreaOf(Stage.Find("BtnBack"));
        Tap("BtnBack");
        var (start, reset) = (AreaOf(Stage.Find("BtnStart")), AreaOf(Stage.Find("BtnReset")));
        Tap("BtnReset");
        var confirm = AreaOf(Stage.Find("ResetView").Find("Content/BtnConfirm")!);

        AssertApart(reset, back);
        Assert.All([back, start, reset], other => AssertApart(confirm, other));

        static (Vector2 Min, Vector2 Max) AreaOf(Node button)
        {
            var shape = button.GetComponent<WidgetBox>()!.Shape;
            return (button.PointToWorld(shape.Min), button.PointToWorld(shape.Max));
        }

        // By half a unit, as small fingers miss.
        static void AssertApart((Vector2 Min, Vector2 Max) a, (Vector2 Min, Vector2 Max) b)
        {
            // Per axis this is the space between the two, negative where they overlap. With a from
            // 0 to 2 and b from 3 to 5 it is max(0 - 5, 3 - 2) = 1. Being apart on one axis is
            // enough, so the larger value counts.
            var gap = Vector2.Max(a.Min - b.Max, b.Min - a.Max);
            Assert.True(MathF.Max(gap.X, gap.Y) > 0.5f, $"{a} is too near to {b}.");
        }
    }

    [Fact]
    public void All_begins_anew_only_when_somebody_means_it()
    {
        var world = SceneModel.Instance.mapsData;
        // Entering the place puts its entry into the data, which gives the reset something to
        // remove.
        ChangeTo(SceneType.SCENE, 1);
        ChangeTo(SceneType.MAIN_VIEW);
        Assert.True(world.ContainsKey(1));

        Tap("BtnReset");
        Tap("BtnClose");
        Assert.False(Shows("ResetView"));
        Assert.True(world.ContainsKey(1));

        Tap("BtnReset");
        Stage.Tap(Stage.Find("ResetView").Find("Content/BtnConfirm")!);
        // The title is bright already when the white fades.
        Assert.False(Stage.Find("ResetView").Find("Shade")!.IsShown);
        Stage.Run(seconds: Change);
        // Asked of the model again and not of world, so it holds even if the reset sets up a new
        // collection.
        Assert.False(SceneModel.Instance.mapsData.ContainsKey(1));
        Assert.False(Shows("ResetView"));
        Assert.True(Shows("MainView"));
    }
}
