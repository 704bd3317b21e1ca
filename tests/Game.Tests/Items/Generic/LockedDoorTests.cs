/*
 * Checks a door that opens when three beetles are pressed. The last press blocks touches, moves
 * the view to the pyramid, opens it and brings touches back. The constructor furnishes the room
 * before each test, and the tests let time pass to look at the stages in between.
 */
namespace Brambletown.Game.Tests;

public sealed class LockedDoorTests : LinkedThingTests
{
    const string Pyramid = "museumpyramid", Sphinx = "museumsphinx";

    static readonly string[] Beetles = ["museumbeetle", "museumbeetlesecond", "museumbeetlethird"];

    /// <summary>The pyramid stands out of view, nearer to the room's end than the view can go.</summary>
    public LockedDoorTests()
    {
        // Added before Furnish, whose new entry lets the things find each other. The beetles stand
        // at 2, 5.5 and 9, the sphinx at 12.5.
        Place.Add(Pyramid, x: 26);
        Furnish([.. Beetles, Sphinx]);
    }

    static float ViewX => CameraManager.Instance.GetPosition().X;

    void PressAll() => Array.ForEach(Beetles, beetle => Tap(beetle));

    [Fact]
    public void The_last_beetle_takes_the_view_to_the_door_which_opens_while_nothing_can_be_touched()
    {
        var start = ViewX;
        Tap(Beetles[0]);
        Tap(Beetles[1]);
        Assert.Equal((true, 2), (Place.Scene.canTouch, Place.TimesHeard("sound_blink")));
        Tap(Beetles[2]);
        // This tap comes when touches are blocked, so the beetle stays pressed.
        Tap(Beetles[0]);
        Assert.Equal((false, 1, 0), (Place.Scene.canTouch, StateOf(Beetles[0]), StateOf(Pyramid)));
        Assert.Equal(start, ViewX, 0.05f);

        Place.Run(4f);
        Assert.Equal((false, 1), (Place.Scene.canTouch, StateOf(Pyramid)));
        Place.Run(2f);
        // The pyramid at 26 can't come to the middle, so the view ends at its own limit.
        Assert.Equal((true, CameraManager.Instance.maxX), (Place.Scene.canTouch, CameraManager.Instance.curX));
    }

    [Fact]
    public void It_stays_open_over_a_save_and_only_a_beetle_shuts_it()
    {
        PressAll();
        Place.Run(7f);
        ComeBack();
        // The door must be in view to be tapped. The tap doesn't shut it.
        CameraManager.Instance.SetPositionX(26);
        Place.Tap(new Vector2(26, 2));
        Assert.Equal((1, true), (StateOf(Pyramid), IsShown(Item(Beetles[1]), "Btn/Down")));

        CameraManager.Instance.SetPositionX(0);
        Tap(Beetles[1]);
        // This tap follows 0.3 seconds after the one that shuts the door and has no effect, or the
        // beetle would be down again.
        Tap(Beetles[1], thenWait: 2);
        Assert.Equal((0, 0, true), (StateOf(Pyramid), StateOf(Beetles[1]), Place.Scene.canTouch));
        // The other two are still down, so this one beetle is enough to open it.
        Tap(Beetles[1], thenWait: 7);
        Assert.Equal(1, StateOf(Pyramid));
    }

    [Theory]
    [InlineData(Pyramid)]
    [InlineData(Sphinx)]
    public void Touches_come_back_when_door_or_keeper_goes_meanwhile_and_then_the_beetles_are_stuck(string gone)
    {
        PressAll();
        Item(gone).RemoveSelf();
        // Longer than the whole trip, which is over after about six seconds.
        Place.Run(7f);
        Assert.True(Place.Scene.canTouch);
        CameraManager.Instance.SetPositionX(0);
        Tap(Beetles[0]);
        // The three clicks are those of PressAll; this tap adds none.
        Assert.Equal((1, 3), (StateOf(Beetles[0]), Clicks));
    }
}
