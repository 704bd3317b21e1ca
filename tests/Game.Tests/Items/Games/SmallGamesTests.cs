/*
 * Covers small playthings, among them hoops, a block game, a shadow theatre, cards, clay and a
 * splash pad. Each test makes its own TestPlace and disposes of it at the end. The usual path is
 * to add an item, tap it or let something fall on it, run the place and read nodes of its model.
 * Reload gives back a new object for the same item, so a test must go on with what it returns to
 * see what was saved.
 */
namespace Brambletown.Game.Tests;

public class SmallGamesTests
{
    /// <summary>
    /// Starts the fall half a unit above the node and runs a single frame, so callers can check at
    /// once who has caught the item.
    /// </summary>
    static BaseItem LetFall(TestPlace place, BaseItem item, Node over)
    {
        item.SetPosition(over.Position.X, over.Position.Y + 0.5f);
        item.DropDown(item.GetPosition().XY);
        place.Run(1);
        return item;
    }

    [Theory]
    [InlineData("playgroundhoop"), InlineData("playgroundhoopstand")]
    public void A_ball_goes_through_the_net_and_falls_to_the_floor(string id)
    {
        using var place = new TestPlace();
        var hoop = place.Add(id, 5);
        var ball = LetFall(place, place.Add("ball", 2), hoop.model!.Find("Platform/Point")!);
        // The hoop first holds the ball as a child, then lets go of it within 3 seconds. Both
        // halves are checked, since a ball that fell straight past would also end on the floor.
        Assert.Same(hoop, ball.parentItem);
        place.Run(3f);
        Assert.Empty(hoop.childItems);
        Assert.True(ball.GetPosition().Y < 2.2f);
        Assert.Equal(1, place.TimesHeard("sound_basketball_hoop"));
    }

    [Fact]
    public void The_stand_goes_up_up_down_down_and_refuses_taps_and_balls_meanwhile()
    {
        using var place = new TestPlace();
        var (hoop, ball) = (place.Add("playgroundhoopstand", 5), place.Add("ball", 2));
        var lowest = hoop.model!.Find("Platform")!.LocalPosition.Y;
        // Height 1 comes twice, once followed by 2 and once by 0. As the stand is reloaded in
        // every round, it must keep its direction as well as its height.
        foreach (var height in new[] { 1, 2, 1, 0 })
        {
            place.Tap(hoop);
            // This tap comes while the stand moves and is refused, which gives one error sound in
            // each of the four rounds.
            place.Tap(hoop);
            Assert.False(hoop.CanPlaceItem(ball));
            place.Run(1.1f);
            Assert.True(hoop.CanPlaceItem(ball));
            (hoop, ball) = (place.Reload(hoop), place.Scene.GetItemById("ball")!);
            Assert.Equal(lowest + height, hoop.model!.Find("Platform")!.LocalPosition.Y, 0.001f);
        }
        Assert.Equal(4, place.TimesHeard("sound_error"));
    }

    [Fact]
    public void The_blocks_are_on_again_after_loading_and_stay_on_their_screen()
    {
        using var place = new TestPlace();
        var cabinet = place.Add("bowlingblocks", 5);
        place.Tap(cabinet);
        var displayer = place.Reload(cabinet).model!.Find("Displayer")!;
        Assert.True(displayer.Active);
        // Looks once a second for half a minute, so blocks have time to pass the bottom edge. At
        // every look some block must be active, and none may be outside the screen's range.
        for (var second = 0; second < 30; second++)
        {
            place.Run(1f);
            var falling = displayer.GetChildren().Where(block => block.Active).ToList();
            Assert.NotEmpty(falling);
            Assert.All(falling, block => Assert.InRange(block.LocalPosition.Y, -0.391f, 0.84f));
        }
    }

    [Fact]
    public void A_puppet_waits_for_the_light_and_leaves_with_it()
    {
        using var place = new TestPlace();
        var theatre = place.Add<ShadowPlayItem>("theatreshadows", 5, 3);
        void Press(int button) => place.Tap(theatre.model!.Find($"Btn{button}")!);
        bool IsOn(int puppet) => theatre.model!.Find($"Spine{puppet}")!.Active;

        // curIndex is -1 while the light is off and 0 while it is on with no puppet. The press and
        // the reload leave it at -1, so puppet 3 cannot show at once and needs the second that
        // follows.
        Press(0);
        theatre = place.Reload(theatre);
        Assert.Equal(-1, theatre.curIndex);
        Press(3);
        Assert.False(IsOn(3));
        place.Run(1f);
        Assert.True(IsOn(3));
        Press(2);
        theatre = place.Reload(theatre);
        Assert.Equal((true, false), (IsOn(2), IsOn(3)));
        // Pressing the button of the puppet that is on puts it away but leaves the light on, hence
        // 0 and not -1.
        Press(2);
        Assert.Equal((0, false), (theatre.curIndex, IsOn(2)));
        Press(1);
        // Button 0 ends everything together: the light, puppet 1 and the pressed look of its
        // button.
        Press(0);
        Assert.Equal((-1, false, false), (theatre.curIndex, IsOn(1), theatre.model!.Find("Btn1/Down")!.Active));
    }

    [Fact]
    public void A_card_keeps_its_side_and_has_the_face_of_its_row()
    {
        using var place = new TestPlace();
        var card = place.Add("bowlingcardpin", 5);
        place.Tap(card);
        // The card is turned before the reload, so the open side must come from the save. The
        // sprite name "pin" shows that the face follows the item's row.
        var model = place.Reload(card).model!;
        Assert.Equal((true, false), (model.Find("Show")!.Active, model.Find("BG")!.Active));
        Assert.Equal("pin", model.Find("Show")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
    }

    [Fact]
    public void Clay_that_is_kneaded_in_its_tub_shows_it_when_it_comes_out()
    {
        using var place = new TestPlace();
        var tub = place.Add("artstudioclaytub", 5);
        var clay = LetFall(place, place.Add("artstudioclayrose", 2), tub.model!.Find("Platform/Point")!);
        string[] looks = ["PlaceState", "State1", "State2"];
        place.Run(1f);
        // The touch changes the clay while it lies in the tub, but there it goes on showing
        // PlaceState. The new look appears on release. Assert.Single also fails if two looks are
        // active together.
        clay.QuicklyTouch(null);
        Assert.Equal("PlaceState", Assert.Single(looks, look => clay.model!.Find(look)!.Active));
        clay.ReleaseFromParent();
        Assert.Equal("State2", Assert.Single(looks, look => clay.model!.Find(look)!.Active));
    }

    [Fact]
    public void Who_stands_on_the_pad_has_empty_hands_and_switches_it_off_by_leaving_also_after_loading()
    {
        using var place = new TestPlace();
        var (step, pad, person, cup) = (place.Add("fountainsplashstep", 8), place.Add("fountainsplashpad", 8), place.Add("character7", 3), place.Add("cup", 1));
        place.Add("fountainsplashcoral", 6);
        var fish = place.Add("fountainsplashsun", 10);
        step.AttachItem(pad, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        // The cup is in the hand before the fall, so the empty child list further down shows that
        // landing on the pad made the person let go of it.
        person.AttachItem(cup, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, -1);
        LetFall(place, person, pad.model!.Find("Platform/Point")!);
        Assert.Same(pad, person.parentItem);
        Assert.Empty(person.childItems);

        var loaded = (CharacterItem)place.Reload(person);
        // The spout is part of another item than the pad. It is looked up again by id because the
        // reload has replaced the objects in the scene.
        var spout = place.Scene.GetItemById(fish.itemData.id)!.model!.Find("Spine")!.GetComponent<SkeletalAnimation>()!;
        Assert.Equal(("action2", false), (spout.State!.GetCurrent(0)!.Name, loaded.IsLeftHandCanTake()));
        // Leaving the pad must undo both effects at once: the spout goes back to its first
        // animation and the hand can take things again. No time is run in between.
        loaded.ReleaseFromParent();
        Assert.Equal(("action1", true), (spout.State.GetCurrent(0)!.Name, loaded.IsLeftHandCanTake()));
    }
}
