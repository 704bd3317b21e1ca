/*
 * Tests how a ScrollView moves its content by code, under fingers and after they let go. AddList
 * builds a list whose content can move 400 units either way from the middle. Every call to Hand
 * for a finger runs a frame, so the steps in the loops also set the finger's speed.
 */
namespace Brambletown.Engine.Tests;

public class ScrollViewTests
{
    /// <summary>It goes by whole pixels, and so it is never farther from the finger. With room for roundings.</summary>
    static float HalfPixel => 0.501f * Canvas.Height / Device.ScreenSize.Y;

    /// <summary>A window of 400 on a content of 1200: 800 units of way.</summary>
    static ScrollView AddList(Hand hand)
    {
        var list = hand.Add("list", 0, 0, 400, 400);
        var content = new Node("Content", list.Node).AddComponent<WidgetBox>();
        content.Size = new(1200, 400);
        var view = list.Node.AddComponent<ScrollView>();
        (view.Content, view.IsHorizontal) = (content, true);
        return view;
    }

    [Fact]
    public void Position_runs_from_end_to_end_and_code_may_go_beyond()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        // The content stands at 400 - 800 * position: 400 at 0 and -600 at 1.25.
        view.HorizontalPosition = 0;
        Assert.Equal(400, view.Content!.AnchoredPosition.X);
        view.HorizontalPosition = 1.25f;
        Assert.Equal(-600, view.Content!.AnchoredPosition.X);
        Assert.Equal(1.25f, view.HorizontalPosition);
    }

    [Fact]
    public void A_handler_that_writes_the_position_back_hears_each_value_once()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        view.Content!.Size = new(25339, 300);
        view.HorizontalPosition = 0.6919f;
        // Read back instead of taken as 0.6919, since the view may give a slightly different value
        // for so long a way.
        var first = view.HorizontalPosition;
        var heard = new List<float>();
        view.Changed += position =>
        {
            heard.Add(position.X);
            // For a position within 0 to 1 this writes back the value just heard. That must not
            // count as a change, or the handler would be called in every frame.
            view.HorizontalPosition = Math.Clamp(position.X, 0, 1);
        };
        hand.Run(3);
        Assert.Equal([first], heard);
        view.HorizontalPosition = 2;
        hand.Run(3);
        // 2 is heard as it was set. The handler then writes 1, which is heard once more and leaves
        // it at rest.
        Assert.Equal([first, 2, 1], heard);
    }

    [Fact]
    public void A_drag_moves_it_with_the_finger_up_to_its_end_also_from_a_button_that_hands_it_on()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        var button = PointerEvents.Of(hand.Add("button", 0, 0, 100, 100, view.Content!.Node).Node);
        // The button handles drags itself, so the view around it gets them only because they are
        // handed on.
        foreach (var kind in (PointerKind[])[PointerKind.DragBegin, PointerKind.Drag, PointerKind.DragEnd]) button.Add(kind, view.Send);
        hand.Press(0, 0);
        hand.Move(-100, 50);
        Assert.Equal(-100, view.Content!.AnchoredPosition.X, HalfPixel);
        // The finger also went 50 up, but the view moves only sideways.
        Assert.Equal(0, view.Content!.AnchoredPosition.Y);
        hand.Move(-3000, 0);
        Assert.Equal(1, view.HorizontalPosition, 3);
        hand.Release(-3000, 0);
        hand.Run(60);
        Assert.Equal(1, view.HorizontalPosition, 3);
    }

    [Fact]
    public void The_next_drag_begins_where_it_is_also_after_a_button_that_handed_one_on_has_gone()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        var button = PointerEvents.Of(hand.Add("button", 0, 0, 100, 100, view.Content!.Node).Node);
        foreach (var kind in (PointerKind[])[PointerKind.DragBegin, PointerKind.Drag, PointerKind.DragEnd]) button.Add(kind, view.Send);
        hand.Press(0, 0);
        hand.Move(-100, 0);
        // Gone in the midst of the drag, so it can no longer hand on the end of it. The view must
        // not stay tied to that finger.
        button.Node.Destroy();
        hand.Release(-100, 0);
        hand.Run(60);
        var before = view.Content!.AnchoredPosition.X;
        hand.Press(150, 150);
        hand.Move(110, 150);
        // Two places are compared, each rounded to whole pixels, hence twice the tolerance.
        Assert.Equal(before - 40, view.Content!.AnchoredPosition.X, 2 * HalfPixel);
    }

    [Fact]
    public void A_finger_moves_it_on_after_another_one_has_brushed_over_it()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(0, 0);
        hand.Move(-100, 0);
        hand.Press(50, 50, finger: 1);
        hand.Move(80, 50, finger: 1);
        hand.Release(80, 50, finger: 1);
        // Which step hands the view back to the first finger is left open. From the place reached
        // after the loop, the next 100 units must count in full.
        for (var x = -100; x >= -200; x -= 10) hand.Move(x, 0);
        var reached = view.Content!.AnchoredPosition.X;
        hand.Move(-300, 0);
        Assert.Equal(reached - 100, view.Content!.AnchoredPosition.X, 2 * HalfPixel);
    }

    [Fact]
    public void A_creeping_finger_stops_no_fling_of_another_one()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(0, 0);
        hand.Move(-30, 0);
        hand.Press(100, 0, finger: 1);
        for (var x = 80; x >= 0; x -= 10) hand.Move(x, 0, finger: 1);
        hand.Release(0, 0, finger: 1);
        var atRelease = view.Content!.AnchoredPosition.X;
        // The first finger is still down and moves 1 unit a frame, against the 10 of the one that
        // let go. That must not take the view over and end the roll.
        for (var x = -30; x >= -35; x--) hand.Move(x, 0);
        hand.Run(30);
        Assert.True(view.Content!.AnchoredPosition.X < atRelease - 50);
    }

    [Fact]
    public void A_thumb_that_creeps_leaves_it_to_a_finger_that_came_down_later()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(150, 150);
        hand.Press(100, 0, finger: 1);
        hand.Move(0, 0, finger: 1);
        // The thumb moves 30 units, but across the direction in which the view scrolls.
        hand.Move(150, 120);
        hand.Move(-100, 0, finger: 1);
        // Both moves of the later finger count in full, 100 each.
        Assert.Equal(-200, view.Content!.AnchoredPosition.X, HalfPixel);
    }

    [Fact]
    public void A_press_that_slips_flings_nothing()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(0, 0);
        hand.Move(-12, 0);
        hand.Move(-24, 0);
        hand.Release(-24, 0);
        hand.Run(60);
        // The drag itself accounts for up to 24 units. The rest leaves room for a short roll, but
        // not for a fling.
        Assert.InRange(view.Content!.AnchoredPosition.X, -40, -20);
    }

    [Fact]
    public void Under_a_slow_finger_it_never_jerks_back_and_never_lags()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(0, 0);
        hand.Move(-30, 0);
        var last = view.Content!.AnchoredPosition.X;
        // 0.3 units are about 0.2 pixels, so the content can step a pixel only about every fifth
        // frame.
        for (var x = -30f; x > -60; x -= 0.3f)
        {
            hand.Move(x, 0);
            var now = view.Content!.AnchoredPosition.X;
            Assert.Equal(x, now, HalfPixel);
            // Never back, and never more than about one pixel at a time.
            Assert.InRange(last - now, 0, 2.01f * HalfPixel);
            last = now;
        }
    }

    [Fact]
    public void Let_go_it_rolls_on_and_comes_to_rest_unless_it_is_stopped()
    {
        using var hand = new Hand();
        var view = AddList(hand);
        hand.Press(150, 0);
        // Five moves of 10 units, one a frame, give the view a speed to roll on with.
        for (var x = 140; x >= 100; x -= 10) hand.Move(x, 0);
        hand.Release(100, 0);
        var released = view.Content!.AnchoredPosition.X;
        hand.Run(10);
        var rolled = view.Content!.AnchoredPosition.X;
        Assert.True(rolled < released - 20, $"{released} {rolled}");
        view.Stop();
        hand.Run(30);
        // Exactly equal, as after Stop not even a slow rest of the roll may go on.
        Assert.Equal(rolled, view.Content!.AnchoredPosition.X);
    }
}
