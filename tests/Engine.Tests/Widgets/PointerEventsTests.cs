/*
 * Tests which node hears of a finger, and in which order. Listen hangs handlers on a node that
 * write its name and the kind of event into heard, and a Hand plays the fingers. Which kinds a
 * node listens to matters by itself: a node with handlers for drags can take a drag over, and then
 * no click follows.
 */
namespace Brambletown.Engine.Tests;

public class PointerEventsTests
{
    static readonly PointerKind[] all = Enum.GetValues<PointerKind>();
    /// <summary>
    /// Without the three kinds of drag, so a node that listens to these is passed over when a drag
    /// looks for its goal.
    /// </summary>
    static readonly PointerKind[] noDrags = [PointerKind.Leave, PointerKind.Press, PointerKind.Release, PointerKind.Click];

    readonly List<string> heard = [];

    void Listen(Node node, params PointerKind[] kinds)
    {
        foreach (var kind in kinds) PointerEvents.Of(node).Add(kind, pointer => heard.Add($"{node.Name} {pointer.Kind}"));
    }

    [Fact]
    public void A_shaky_press_clicks_where_nothing_can_be_dragged()
    {
        using var hand = new Hand();
        Listen(hand.Add("button", 0, 0, 200, 100).Node, noDrags);
        hand.Press(0, 0);
        // Far enough to begin a drag, as 30 units do in another test. As nobody here handles
        // drags, the press stays a click.
        hand.Move(40, 10);
        hand.Release(50, 20);
        Assert.Equal(["button Press", "button Release", "button Click"], heard);
    }

    [Fact]
    public void A_finger_that_leaves_the_button_still_releases_it_but_does_not_click()
    {
        using var hand = new Hand();
        Listen(hand.Add("button", 0, 0, 200, 100).Node, noDrags);
        hand.Press(0, 0);
        // The button ends at 100. The second move, also outside, must not bring another Leave.
        hand.Move(300, 0);
        hand.Move(310, 0);
        hand.Release(310, 0);
        Assert.Equal(["button Press", "button Leave", "button Release"], heard);
    }

    [Fact]
    public void No_click_follows_a_drag()
    {
        using var hand = new Hand();
        Listen(hand.Add("thing", 0, 0, 200, 100).Node, all);
        hand.Press(0, 0);
        // Too short a way to count as a drag.
        hand.Move(3, 0);
        Assert.Equal(["thing Press"], heard);
        hand.Move(30, 0);
        hand.Release(30, 0);
        // No Leave is heard, as 30 is still on the thing. The release comes before the end of the
        // drag.
        Assert.Equal(["thing Press", "thing DragBegin", "thing Drag", "thing Release", "thing DragEnd"], heard);
    }

    [Fact]
    public void Presses_go_to_the_nearest_listener_and_drags_to_the_nearest_that_handles_them()
    {
        using var hand = new Hand();
        var list = hand.Add("list", 0, 0, 600, 600);
        var button = hand.Add("button", 0, 0, 200, 100, list.Node);
        // Has no handlers itself, so a press on it goes up to the button.
        hand.Add("icon", 0, 0, 50, 50, button.Node);
        Listen(list.Node, all);
        Listen(button.Node, noDrags);
        hand.Tap(0, 0);
        Assert.Equal(["button Press", "button Release", "button Click"], heard);
        heard.Clear();
        hand.Press(0, 0);
        // Past the button's edge at 50 but still on the list. The list takes the drag, since the
        // button has no handlers for it.
        hand.Move(0, 80);
        Assert.Equal(["button Press", "list DragBegin", "list Drag", "button Leave"], heard);
    }

    [Fact]
    public void A_press_that_closes_a_screen_does_not_reach_the_next_one()
    {
        using var hand = new Hand();
        Listen(hand.Add("below", 0, 0, 600, 600).Node, all);
        var dialog = hand.Add("dialog", 0, 0, 600, 600);
        Listen(dialog.Node, all);
        // Hides the dialog in the midst of the press. The release then happens over the node
        // below, which was never pressed, so it must hear nothing, and the hidden dialog gets no
        // click either.
        PointerEvents.Of(dialog.Node).Add(PointerKind.Press, _ => dialog.Node.Active = false);
        hand.Tap(0, 0);
        Assert.Equal(["dialog Press"], heard);
    }

    [Fact]
    public void Handlers_are_cleared_and_bound_anew_and_a_failing_one_stops_nobody()
    {
        using var hand = new Hand();
        var events = PointerEvents.Of(hand.Add("button", 0, 0, 200, 100).Node);
        events.Add(PointerKind.Click, _ => heard.Add("old"));
        events.Clear();
        // Stands before the two others, so they are heard only if each handler's failure is caught
        // by itself.
        events.Add(PointerKind.Click, _ => throw new InvalidOperationException("oops"));
        events.Add(PointerKind.Click, _ => heard.Add("first"));
        events.Add(PointerKind.Click, _ => heard.Add("second"));
        hand.Tap(0, 0);
        Assert.Equal(["first", "second"], heard);
        Assert.Contains("button", Assert.Single(hand.Logged).Message);
    }

    [Fact]
    public void Every_finger_has_its_own_button()
    {
        using var hand = new Hand();
        Listen(hand.Add("left", -200, 0, 100, 100).Node, noDrags);
        Listen(hand.Add("right", 200, 0, 100, 100).Node, noDrags);
        hand.Press(-200, 0, finger: 0);
        hand.Press(200, 0, finger: 1);
        // The first finger goes up while the second is still down, so release and click have to be
        // kept apart by finger.
        hand.Release(-200, 0, finger: 0);
        hand.Release(200, 0, finger: 1);
        Assert.Equal(["left Press", "right Press", "left Release", "left Click", "right Release", "right Click"], heard);
    }

    [Fact]
    public void Invisible_widgets_block_the_scene_and_those_that_take_no_touches_do_not()
    {
        using var hand = new Hand();
        var mask = hand.Add("mask", 0, 0, 5000, 5000);
        // Quite transparent, but it still takes touches. Only TakesTouches or hiding it changes
        // that.
        mask.Color = Color.Clear;
        Assert.True(Canvas.HasWidgetAt(Hand.Pixel(100, 100)));
        mask.TakesTouches = false;
        Assert.False(Canvas.HasWidgetAt(Hand.Pixel(100, 100)));
        mask.TakesTouches = true;
        mask.Node.Active = false;
        Assert.False(Canvas.HasWidgetAt(Hand.Pixel(100, 100)));
    }

    [Fact]
    public void Groups_that_are_switched_off_and_cut_off_ends_of_lists_take_no_touches()
    {
        using var hand = new Hand();
        var window = hand.Add("window", 0, 0, 200, 200);
        // Reaches up to 450, but the clip area of its parent ends at 100. So it can be touched at
        // 90 and not at 110.
        hand.Add("long", 0, 0, 200, 900, window.Node);
        window.Node.AddComponent<ClipArea>();
        Assert.True(Canvas.HasWidgetAt(Hand.Pixel(0, 90)));
        Assert.False(Canvas.HasWidgetAt(Hand.Pixel(0, 110)));
        var group = window.Node.AddComponent<RenderGroup>();
        // Switches off everything below it as well, so even the middle, where both widgets lie, is
        // free.
        group.Enabled = false;
        Assert.False(Canvas.HasWidgetAt(Hand.Pixel(0, 0)));
    }

    [Fact]
    public void What_is_drawn_last_is_touched_first_whatever_the_tree_says()
    {
        using var hand = new Hand();
        var overlay = hand.Add("overlay", 0, 0, 200, 200);
        // Made first, it would lie below its later sibling. The order lifts it above.
        overlay.Node.AddComponent<RenderGroup>().Order = 5;
        Listen(overlay.Node, PointerKind.Press);
        Listen(hand.Add("later", 0, 0, 200, 200).Node, PointerKind.Press);
        hand.Press(0, 0);
        Assert.Equal(["overlay Press"], heard);
    }
}
