/*
 * Drops, taps and reloads wall decor and small furnishings and compares the sprite or the model
 * part that is then seen. Fixture items get their class through AddAs, and tests that need special
 * settings write them to the item's row before adding it. Room and helpers come from
 * FurnitureTests, and items are fetched again after a reload because the old objects no longer
 * belong to the room.
 */
namespace Brambletown.Game.Tests;

public sealed class DecorTests : FurnitureTests
{
    static string? SpriteOn(Node node) => node.GetComponent<SpriteRenderer>()!.Sprite?.Name;

    /// <summary>
    /// State 2 shows the picture of that name, while 99 has no picture and falls back to "0".
    /// </summary>
    [Theory]
    [InlineData(2, "2")]
    [InlineData(99, "0")]
    public void The_bench_takes_one_clue_and_shows_its_picture(short state, string picture)
    {
        Row("policecluecarrot").state = state;
        var bench = place.Add("policebench", x: 8);
        // The cup is no clue and the paw comes when the place is taken, so only the carrot may end
        // up as a child of the bench.
        foreach (var id in new[] { "cup", "policecluecarrot", "policecluepaw" }) DropOver(bench, "Platform/Point", id, above: 0.3f);
        bench = Reloaded(bench);
        var clue = Assert.Single(bench.childItems);
        Assert.Equal(("policecluecarrot", picture, "State3"), (clue.itemData.id, Picture(), Look()));
        place.Hold(clue, 14, 3);
        // Lifting the clue clears the picture at once and changes its look. Only after it has been
        // let go and has landed does it show State1, standing at half its height.
        Assert.Equal(("0", "State2"), (Picture(), Look()));
        place.Release();
        place.Run(seconds: 2f);
        Assert.Equal(("State1", clue.GetHeight() / 2), (Look(), clue.model!.LocalPosition.Y));

        string Picture() => Part(bench, "Displayer").Children.Single(look => look.Active).Name;
        string Look() => Shown(clue, "State1", "State2", "State3");
    }

    /// <summary>
    /// The two numbers limit the two directions and 0 means no limit: the ammonite is refused by
    /// 0.3 in either place and fits under 1. A lone number sets no limit, and the picture passes
    /// whatever is set.
    /// </summary>
    [Theory]
    [InlineData("0.3,0", "museumpicturecat", true)]
    [InlineData("0.3,0", "museumammonite", false)]
    [InlineData("0,0.3", "museumammonite", false)]
    [InlineData("0,1", "museumammonite", true)]
    [InlineData("0.3", "museumammonite", true)]
    public void The_board_limits_all_but_pictures(string limits, string id, bool isTaken)
    {
        Row("museumfindsboard").scriptParams = limits;
        var board = place.Add("museumfindsboard", x: 8, y: 4);
        Assert.Equal(isTaken, DropOver(board, "Platform/Wall", id, above: 0).parentItem == board);
    }

    [Fact]
    public void The_backdrop_goes_round_both_ways()
    {
        var wall = AddAs<BGWallItem>("barebackdrop", x: 8);
        // Starting from picture 0, left wraps to 2, right wraps back to 0 and one more right gives
        // 1.
        foreach (var (button, sprite) in new[] { ("BtnLeft", "2"), ("BtnRight", "0"), ("BtnRight", "1") })
        {
            place.Tap(Part(wall, button));
            Assert.Equal(sprite, SpriteOn(Part(wall, "BG")));
        }
    }

    [Fact]
    public void The_window_guards_the_ball_for_three_taps_and_stays_broken()
    {
        place.Add("ball", x: 3);
        var window = Reloaded(AddAs<CanBreakWindowItem>("barewindow", x: 8));
        for (var taps = 0; taps < 3; taps++)
        {
            // Before each of the three taps the sprite number equals the taps so far, and the
            // ball's collider is off while that of the window is on.
            Assert.Equal(($"{taps}", true, false), Seen());
            place.Tap(window);
        }
        window = Reloaded(window);
        // The third tap swaps the two colliders, and the reload must bring back sprite 3 and the
        // swap. The taps made two sounds of the first kind and one of the second.
        Assert.Equal(("3", false, true), Seen());
        Assert.Equal((2, 1), (place.TimesHeard(AudioConst.WINDOW_BREAK_1), place.TimesHeard(AudioConst.WINDOW_BREAK_2)));

        (string?, bool, bool) Seen() => (SpriteOn(window.model!), window.coll!.Enabled, place.Scene.GetItemById("ball")!.coll!.Enabled);
    }

    [Fact]
    public void A_photo_keeps_the_picture_that_chance_gave_it()
    {
        // Twelve frames make it very unlikely that chance gives all of them the same picture,
        // which the check for more than one distinct name relies on.
        var frames = Enumerable.Range(1, 12).Select(x => AddAs<PhotoItem>("barephoto", x)).ToList();
        // Pictures are keyed by the saved index, because the frame objects are different ones
        // after the room is entered again.
        var pictures = frames.ToDictionary(frame => frame.archiveData.index, frame => SpriteOn(frame.model!));
        Assert.All(pictures.Values, name => Assert.Matches("^photo_[1-4]$", name));
        Assert.True(pictures.Values.Distinct().Count() > 1);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(pictures, place.Scene.GetAllItem().OfType<PhotoItem>().ToDictionary(frame => frame.archiveData.index, frame => SpriteOn(frame.model!)));
    }

    [Fact]
    public void A_scene_photo_needs_two_numbers()
    {
        Assert.Equal("scene_3_photo_2", SpriteOn(AddAs<ScenePhotoItem>("barephoto", x: 3).model!));
        // Only the photo added after this line gets the incomplete setting, so exactly one error
        // is expected in the log.
        Row("barephoto").scriptParams = "3";
        place.Add("barephoto", x: 6);
        Assert.Single(place.Logged, line => line.Message.Contains("ScenePhoto配置错误barephoto"));
    }

    [Fact]
    public void The_umbrella_is_open_in_a_hand_and_silent_at_loading()
    {
        var (umbrella, person) = (AddAs<UmberllaItem>("bareumbrella", x: 3), place.Add<CharacterItem>(Adult, x: 8));
        place.Give(umbrella, person.leftHand!.lowerArm!);
        umbrella = Reloaded(umbrella);
        // The one sound comes from giving the umbrella to the hand. Loading it open in the hand
        // must not add a second.
        Assert.Equal(("Open", 1), (Shown(umbrella, "Open", "Close"), place.TimesHeard(AudioConst.UMBERLLA)));
        umbrella.ReleaseFromParent();
        Assert.Equal("Close", Shown(umbrella, "Open", "Close"));
    }
}
