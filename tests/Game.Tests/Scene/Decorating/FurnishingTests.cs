/*
 * Plays the furnishing of a bare house with simulated fingers: opening the box, tapping or pulling
 * things out, placing, turning and binning them, and closing it again. Open and Close press the
 * buttons of the box, Entry finds the picture in the list, PullOut drags it over the house, and
 * Made looks up the item that came of it. Entries exist only for the tab that is open, so some
 * tests switch tabs first. Timing matters in nearly every test, as the box slides, things fall,
 * and holding still means something other than moving.
 */
namespace Brambletown.Game.Tests;

/// <summary>A house is furnished by hand: the box is opened, things come out of it, and at the end people move in.</summary>
public sealed class FurnishingTests : IDisposable
{
    readonly TestPlace place = new(TestPlace.BareHouse);

    public void Dispose() => place.Dispose();

    Scene Scene => place.Scene;

    HouseDIYBox Box => Scene.houseDIYBox!;

    void Open() => Press(Box.btnOpen);

    void Close() => Press(Box.btnClose);

    /// <summary>
    /// Waits 0.6 seconds after the tap, so the sliding of the box is given time. Tests that need
    /// the moments in between press the button themselves. With Run, a float counts seconds and a
    /// whole number counts frames.
    /// </summary>
    void Press(Node btn)
    {
        place.Tap(btn);
        place.Run(0.6f);
    }

    /// <summary>
    /// The comma before the id keeps ball from also matching an entry that ends in football. Single
    /// throws if the open tab doesn't have the entry, or has it twice.
    /// </summary>
    Node Entry(string id) => Box.content.Children.Single(entry => entry.Name.EndsWith("," + id, StringComparison.Ordinal)).Find("Model")!;

    BaseItem? Made(string id) => Scene.GetItemById(id);

    /// <summary>Pulls it to the side until it is over the house, and holds it there.</summary>
    BaseItem PullOut(string id, float x, float y, int finger = 0)
    {
        place.Press(Entry(id), finger);
        place.Run(1);
        for (var i = 1; i <= 20; i++)
        {
            // Goes in 20 steps with a frame each, so that the list sees a movement and not a jump.
            // The last step is 20 / 20 and lands exactly on the target.
            place.Move(Vector2.Lerp(Entry(id).Position.XY, new(x, y), i / 20f), finger);
            place.Run(1);
        }
        place.Run(0.7f);
        // The finger is still down when this returns, so the caller has to release it. If nothing
        // came out, the result is null in spite of the exclamation mark.
        return Made(id)!;
    }

    [Fact]
    public void On_the_first_visit_only_the_button_of_the_box_answers()
    {
        // Marks the player as one who has never pressed the button, then enters again so that the
        // visit starts with that mark.
        SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_SCENE_DIY_BTN, false);
        place.Enter(TestPlace.BareHouse);
        var ball = place.Add("ball", x: 5);
        place.Drop(ball, 8, 4);
        // The drop had no effect: the ball is exactly where it was added.
        Assert.Equal(5, ball.GetPosition().X);
        // The hint gives up, and comes back with the next visit.
        place.Run(30f);
        place.Drop(ball, 8, 4);
        Assert.Equal(8, ball.GetPosition().X, 1);
        place.Enter(TestPlace.BareHouse);
        // Pressing the button once is what ends the hint for good. After the next visit the ball
        // can be moved at once, without the wait of 30 seconds.
        Open();
        Assert.True(Scene.IsDIYModel());
        Close();
        place.Enter(TestPlace.BareHouse);
        place.Drop(Made("ball")!, 5, 4);
        Assert.Equal(5, Made("ball")!.GetPosition().X, 1);
    }

    [Fact]
    public void A_tap_puts_a_thing_up_beside_the_box_and_a_finger_that_rests_or_scrolls_doesnt()
    {
        Open();
        // A tenth of a second longer than a tap may last, so this counts as resting. The drag
        // after it goes straight down and counts as scrolling.
        place.Tap(Entry("bareseat"), seconds: Touch.LongestTap + 0.1f);
        place.Drag(Entry("bareseat"), Entry("bareseat").Position.XY + new Vector2(0, -3), seconds: 0.1f);
        Assert.Null(Made("bareseat"));
        place.Run(1f);

        place.Tap(Entry("bareseat"), seconds: 1);
        var sofa = Made("bareseat")!;
        Assert.True(sofa.isDIYPlaceSuccess);
        Assert.InRange(sofa.GetPosition().X, 2, 9);
        Assert.Equal(TestPlace.BareHouse, sofa.archiveData.diyMapId);
        place.Tap(Entry("ball"));
        place.Run(1.5f);
        // The ball was put up in the air and had 1.5 seconds to fall, so it must be low by now.
        Assert.InRange(Made("ball")!.GetPosition().Y, 0.1f, 3);
        Box.TouchMenuABtn(place.Find("BtnG"));
        place.Tap(Entry("wallpaperchangerblue"));
        // A roller needs a wall to be pulled to, and a mere tap on its entry makes nothing.
        Assert.Null(Made("wallpaperchangerblue"));
    }

    [Theory]
    [InlineData("bareseat", 0, 2)]
    [InlineData("barepicture", 1, 4)]
    public void Taps_put_things_side_by_side_as_long_as_there_is_room_and_never_in_a_heap(string id, int tab, int room)
    {
        Open();
        Box.TouchMenuBBtn(Box.menuB.Children[tab]);
        for (var i = 0; i < 4; i++) place.Tap(Entry(id));
        var made = Scene.GetItemsById(id);
        Assert.Equal(4, made.Count(thing => thing.isDIYPlaceSuccess));
        var boxes = made.ConvertAll(thing => thing.coll!.Bounds);
        // The first things, as many as there is room for, may not overlap by more than 0.01 in
        // both directions. Later ones may overlap, but their centres must be more than 1 apart.
        // With a room of 2, the second sofa is held to the strict rule, and the third and fourth
        // only to the distance.
        for (var i = 1; i < 4; i++)
            Assert.All(boxes[..i], other => Assert.True(Vector2.Distance(other.Center, boxes[i].Center) > 1 && (i >= room || other.Cut(boxes[i]).Size is { X: < 0.01f } or { Y: < 0.01f })));
    }

    /// <summary>They fall to the floor, and children tap on and on.</summary>
    [Fact]
    public void Toys_that_are_tapped_out_lie_side_by_side_too()
    {
        Open();
        for (var i = 0; i < 8; i++)
        {
            place.Tap(Entry("ball"));
            // Each ball gets time to come to rest before the next tap, so that it is seen where it
            // lies and not where it appeared.
            place.Run(1.5f);
        }
        var spots = Scene.GetItemsById("ball").ConvertAll(ball => ball.GetPosition().X).Order().ToList();
        // The positions are sorted, so comparing each with the next one covers all pairs.
        Assert.All(spots.Zip(spots.Skip(1)), neighbours => Assert.True(neighbours.Second - neighbours.First > 0.2f, string.Join(' ', spots)));
    }

    [Fact]
    public void An_entry_is_pulled_out_and_dragged_on_as_the_thing_itself()
    {
        Open();
        var sofa = PullOut("bareseat", 6, 1.8f);
        Assert.True(sofa.isDrag);
        // The thing being dragged is the one that was made; the pulling must not leave a second
        // one behind.
        Assert.Single(Scene.GetItemsById("bareseat"));
        // With no decimals, the check allows about half a unit to either side.
        Assert.Equal(6, sofa.GetPosition().X, 0);
        place.Release();
        place.Run(0.2f);
        Assert.True(sofa.isDIYPlaceSuccess);

        // The list isn't scrolled by the same finger any more, and another one can.
        place.Drag(Entry("bareplinth"), Entry("bareplinth").Position.XY + new Vector2(0, 3));
        // A long upward drag on another entry scrolls the list and makes nothing, which also shows
        // that the first finger has let go of it.
        Assert.Null(Made("bareplinth"));
        place.Run(1f);
        // Inside the list nothing is made.
        place.Drag(Entry("ball"), Entry("ball").Position.XY + new Vector2(-0.6f, 0));
        Assert.Null(Made("ball"));
        Assert.Equal(5, Box.content.Children.Count);
    }

    [Fact]
    public void A_finger_that_has_scrolled_gets_the_thing_when_it_leaves_the_list_sideways()
    {
        Open();
        var start = Entry("bareseat").Position.XY + new Vector2(0, 0.2f);
        place.Press(start);
        place.Run(1);
        // Each step goes further down than sideways, so the finger is scrolling, and it stays
        // inside the list even at 1.5 to the left.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.2f, -0.5f), (-0.8f, -1.5f), (-1.5f, -3)])
        {
            place.Move(start + new Vector2(x, y));
            place.Run(1);
            Assert.Null(Made("bareseat"));
        }
        // Now it leaves the list at the side. The same press that scrolled must bring out the
        // thing, without being lifted in between.
        place.Move(new Vector2(7, 1.8f));
        place.Run(0.7f);
        Assert.True(Made("bareseat")!.isDrag);
        Assert.Equal(7, Made("bareseat")!.GetPosition().X, 0);
        place.Release();
        place.Run(0.5f);
        Assert.True(Made("bareseat")!.isDIYPlaceSuccess);
    }

    [Fact]
    public void What_comes_out_of_the_box_moves_the_view_only_when_it_is_held_at_an_edge()
    {
        Open();
        CameraManager.Instance.SetPositionX(15);
        place.Run(1);
        var view = CameraManager.Instance.GetPosition().X;
        // Over the tabs it is out of the list, and still at the right edge.
        place.Press(Entry("bareseat"));
        place.Run(1);
        place.Move(Entry("bareseat").Position.XY + new Vector2(0.5f, 0));
        place.Run(2);
        // Resting for a whole second at the right edge must not move the view, because the thing
        // has only just come out there.
        place.Move(Spot.Screen(1100, 600));
        place.Run(1f);
        Assert.True(Made("bareseat")!.isDrag);
        // The finger passes through the middle before it goes to the left edge, so that the hold
        // there is a new one.
        place.Move(Spot.Screen(600, 120));
        place.Run(2);
        place.Move(Spot.Screen(150, 120));
        // After 0.4 seconds at the edge the view still stands, and after 0.4 more it has moved to
        // the left. The delay lies between these two.
        place.Run(0.4f);
        Assert.Equal(view, CameraManager.Instance.GetPosition().X);
        place.Run(0.4f);
        Assert.True(CameraManager.Instance.GetPosition().X < view);
    }

    [Fact]
    public void The_rope_of_a_lamp_is_gone_when_the_box_opens_again()
    {
        Open();
        Box.TouchMenuBBtn(Box.menuB.Children[1]);
        PullOut("barependant", 6, 1.5f);
        Assert.True(Rope.Scale.Y > 1);
        // A second finger closes the box while the first still holds the lamp, so the rope is
        // still stretched at that moment.
        place.Tap(Box.btnClose, finger: 1);
        place.Run(1f);
        // Only pressed, without the wait of the helper, so that a rope left over from before would
        // still be seen.
        place.Press(Box.btnOpen);
        Assert.Equal(0, Rope.Scale.Y);
    }

    /// <summary>
    /// Expects the rope to be the only child of its point on the lamp, and throws otherwise.
    /// </summary>
    Node Rope => Made("barependant")!.model!.Find("DIYRopePoint")!.Children.Single();

    [Fact]
    public void A_roller_papers_the_wall_and_then_is_out_of_the_way()
    {
        var wall = (WallpaperItem)place.Add("housewall", x: 0, y: 10.24f);
        Open();
        Box.TouchMenuABtn(place.Find("BtnG"));
        var roller = (WallpaperChangerItem)PullOut("wallpaperchangerblue", 6, 5);
        place.Release();
        place.Run(1);
        // The roller hangs on the wall one frame after it was let go; the papering itself takes
        // longer and is given 5 seconds.
        Assert.Same(wall, roller.parentItem);
        place.Run(5f);
        Assert.Same(roller.GetWallPaperTex(), wall.mainTex);
        Close();
        place.Enter(TestPlace.BareHouse);
        // After the place was left and entered again, the roller still belongs to a wall and
        // doesn't lie about as a thing of its own.
        Assert.IsType<WallpaperItem>(Made("wallpaperchangerblue")!.parentItem);
    }

    [Fact]
    public void What_finds_no_place_waits_and_only_the_newest_of_its_kind()
    {
        Open();
        // No wall reaches as far as that.
        Scene.RemoveItem(Made("housewallarea"), removeRelationship: true);
        Box.TouchMenuBBtn(Box.menuB.Children[1]);
        place.Tap(Entry("barepicture"));
        var first = Made("barepicture")!;
        Assert.False(first.isDIYPlaceSuccess);
        place.Tap(Entry("barepicture"));
        // Exactly one is left after two taps, and it isn't the first: the newer one has replaced
        // it. Closing the box then removes that one too.
        var second = Assert.Single(Scene.GetItemsById("barepicture"));
        Assert.NotSame(first, second);
        Close();
        Assert.Null(Made("barepicture"));
    }

    [Fact]
    public void Closing_the_box_lets_go_of_what_another_finger_holds()
    {
        Open();
        var sofa = PullOut("bareseat", 6, 1.8f);
        place.Tap(Box.btnClose, finger: 1);
        place.Run(1f);
        Assert.False(Scene.IsDIYModel());
        // Checked before the finger is lifted: closing alone must end the drag and leave the sofa
        // placed.
        Assert.False(sofa.IsDestroy);
        Assert.True(sofa.isDIYPlaceSuccess);
        Assert.False(sofa.isDrag);
        place.Release();
        place.Drop(sofa, 12, 1.8f);
        // With the box closed, furniture can't be dragged any more, so the sofa is still at 6 and
        // not at 12.
        Assert.Equal(6, sofa.GetPosition().X, 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_comes_out_of_the_list_while_that_slides_away(bool isPulled)
    {
        Open();
        // Pressed without the wait of Close, so that the second finger reaches the entry while the
        // list is still moving.
        place.Press(Box.btnClose);
        place.Run(3);
        place.Press(Entry("bareseat"), finger: 1);
        place.Run(0.3f);
        if (isPulled) place.Move(new Vector2(6, 1.8f), finger: 1);
        place.Run(2);
        place.Release(finger: 1);
        place.Run(1);
        Assert.Null(Made("bareseat"));
    }

    [Fact]
    public void The_cross_answers_while_the_list_comes_back_from_making_room()
    {
        Open();
        var list = Box.content.LocalPosition;
        PullOut("bareseat", 6, 1.8f);
        // While the sofa is held the list is where it was before, so whatever movement it makes
        // comes after the release.
        Assert.Equal(list, Box.content.LocalPosition);
        place.Release();
        place.Run(0.95f);
        // Confirms that the list is still busy 0.95 seconds after the release. If that timing
        // changes, this fails first, and the check of the cross would no longer mean anything.
        Assert.False(Box.CanPlayAnim());
        place.Press(Box.btnClose);
        place.Run(1);
        Assert.False(Scene.IsDIYModel());
    }

    [Fact]
    public void The_bin_swallows_what_is_dragged_there_and_nothing_that_is_only_touched()
    {
        Open();
        var bin = place.Find("BtnDIYDelete");
        var ball = PullOut("ball", 6, 3);
        place.Move(bin);
        place.Run(1f);
        var view = CameraManager.Instance.GetPosition().X;
        // Held at the bin for longer than it takes an edge to move the view, which must
        // nevertheless stand still.
        place.Move(bin);
        place.Run(0.5f);
        Assert.Equal(view, CameraManager.Instance.GetPosition().X);
        place.Release();
        place.Run(1);
        Assert.True(ball.IsDestroy);

        // This picture hangs right below the bin and is put into decorating mode by hand, so the
        // tap hits something that is over the bin without having been dragged there.
        var picture = place.Add("barepicture", bin.Position.X, bin.Position.Y - 0.5f);
        picture.IsDIYModel(true, false);
        place.Run(1f);
        place.Tap(picture.Node);
        place.Run(1f);
        Assert.False(picture.IsDestroy);
    }

    [Fact]
    public void What_a_box_offers_anew_meanwhile_isnt_tapped_either()
    {
        Open();
        var box = place.Add("countedsockbox", x: 5);
        box.ResetState();
        // The sock was made while the box was open, so it is in decorating mode from the start.
        // Closing has to reach it as well, though it came later than the rest.
        var sock = box.childItems.Single();
        Assert.True(sock.isDIYModel);
        Close();
        Assert.False(sock.isDIYModel);
    }

    [Fact]
    public void A_button_turns_what_was_touched_last()
    {
        Open();
        place.Tap(Entry("bareseat"));
        place.Run(1f);
        var sofa = Made("bareseat")!;
        var front = sofa.IsFrontSide();
        place.Tap(place.FindAll("BtnDIYFlip").Single());
        // The sofa is compared with its own side before the tap, so the test doesn't depend on
        // which way it faces at first.
        Assert.NotEqual(front, sofa.IsFrontSide());
        place.Tap(Entry("bareplinth"));
        place.Run(1f);
        // The plinth is now what was touched last, and the button is gone for it.
        Assert.Empty(place.FindAll("BtnDIYFlip"));
    }

    [Fact]
    public void The_next_day_all_stands_there_but_for_what_had_no_place()
    {
        Open();
        PullOut("bareseat", 6, 1.8f);
        place.Release();
        PullOut("bareplinth", 9, 6);
        place.Release();
        place.Run(0.5f);
        // The plinth was let go at a height of 6, where it finds no place; this is the
        // precondition for its absence later.
        Assert.False(Made("bareplinth")!.isDIYPlaceSuccess);
        // The place is left with the box still open. That must end the decorating and keep only
        // what had found its place.
        place.Enter(TestPlace.BareHouse);
        Assert.False(Scene.IsDIYModel());
        Assert.Equal(6, Made("bareseat")!.GetPosition().X, 0);
        Assert.Null(Made("bareplinth"));
    }

    /// <summary>People are out of the way meanwhile, so nobody sees before whom a wardrobe is put.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whom_new_furniture_hides_comes_out_and_whoever_looks_over_a_bench_with_a_teddy_stays(bool isOpen)
    {
        var (child, sofa) = (place.Add("character23", x: 6), place.Add("pack0sofa", x: 10, y: 1.7f));
        place.Drop(child, 10, 2.8f);
        var (girl, bench, teddy) = (place.Add("schoolida", x: 4, y: 1.6f), place.Add("pack5laboratorybench", x: 4, y: 1.2f), place.Add("teddy", x: 2));
        place.Drop(teddy, 4, 4);
        // Makes sure that the child sits on the sofa and the teddy on the bench before any
        // furniture is put in front.
        Assert.Equal((sofa, bench), (child.parentItem, teddy.parentItem));
        var before = girl.GetPosition().XY;
        Open();
        var wardrobe = place.Add("pack0wardrobe", x: 10, y: 1.4f);
        if (isOpen) wardrobe.QuicklyTouch(null);
        place.Run(seconds: 1f);
        Close();
        // The child has left the sofa, since the wardrobe covers it. The girl behind the bench
        // must not have moved at all, so her position is compared exactly.
        Assert.Equal((null, before), (child.parentItem, girl.GetPosition().XY));
        // The child now has a smaller depth than the wardrobe, as it has to be seen before it.
        Assert.True(child.Node.Depth < wardrobe.Node.Depth);
    }

    [Theory]
    [InlineData("pack0sofa", 1.7f)]
    [InlineData("pack0chair", 1.7f)]
    [InlineData("pack0bedmoon", 1.7f)]
    public void Nobody_sits_or_lies_down_behind_a_wardrobe_but_behind_a_lamp(string id, float y)
    {
        var (child, home) = (place.Add("character23", x: 4), place.Add(id, x: 10, y));
        place.Add("pack0floorlamp", x: 10, y: 1.5f);
        place.Drop(child, 10, 2.8f);
        // The lamp stands at the same x as the seat and doesn't keep the child from it.
        Assert.Equal(home, child.parentItem);
        // The child is carried away before the wardrobe comes, so that the next drop has to choose
        // a spot with the wardrobe already there.
        place.Drop(child, 4, 2.8f);
        var wardrobe = place.Add("pack0wardrobe", x: 10, y: 1.4f);
        place.Drop(child, 10, 2.8f);
        place.Run(seconds: 1f);
        // It doesn't matter where the child ends up, only that at least 0.3 of it can be reached.
        Assert.InRange(Sight.ReachOf(child), 0.3f, 1);
        // With its doors open, a finger reaches through it, but no eye.
        place.Drop(child, 4, 2.8f);
        wardrobe.QuicklyTouch(null);
        place.Run(seconds: 1f);
        place.Drop(child, 10, 2.8f);
        place.Run(seconds: 1f);
        // Measures what is seen instead of what a finger reaches, because the open doors let the
        // finger through.
        Assert.InRange(new Sight(Scene).Of(child).Seen, 0.3f, 1);
    }

    [Fact]
    public void Whoever_is_let_go_over_the_stage_bed_lies_in_it_and_doesn_t_sit_behind_its_curtains()
    {
        var (child, bed) = (place.Add("character23", x: 4), place.Add("pack6bedstage", x: 10, y: 1.4f));
        // The sofa stands at the same x as the bed, so the drop could go to either, and the bed
        // has to win.
        place.Add("pack0sofa", x: 10, y: 1.7f);
        place.Drop(child, 10, 2.8f);
        Assert.Equal(bed, child.parentItem);
    }

    /// <summary>The stairs would take them to another floor, and the player along.</summary>
    [Fact]
    public void Whoever_sat_on_a_sofa_that_is_thrown_away_before_stairs_stays_in_the_house()
    {
        using var attic = new TestPlace(10003);
        // The sofa is put at the same x as the stairs, so that the stairs are what lies beneath
        // the child once the sofa is gone.
        var stairs = attic.Scene.GetAllItem().OfType<EscalatorItem>().First();
        var (sofa, child) = (attic.Add("pack0sofa", stairs.GetPosition().X, 1.7f), attic.Add("character7", stairs.GetPosition().X));
        attic.Drop(child, stairs.GetPosition().X, 2.8f);
        Assert.Equal(sofa, child.parentItem);
        attic.Scene.DestroyDIYItem(sofa);
        attic.Run(seconds: 2f);
        // After two seconds the child stands on the ground and wasn't taken in by the stairs.
        Assert.True(child.ParentIsGround());
    }

    [Fact]
    public void Two_fingers_at_once_on_the_drawer_leave_the_box_usable()
    {
        var drawer = place.Find("StorageBox").Find("Btn")!;
        place.Press(drawer, finger: 0);
        // Both fingers go down before a frame runs, so the drawer gets the two presses at once.
        place.Press(drawer, finger: 1);
        place.Run(1);
        place.Release(0);
        place.Release(1);
        place.Run(1f);
        Open();
        Assert.True(Scene.IsDIYModel());
    }

    [Fact]
    public void An_upright_screen_has_no_room_for_the_box()
    {
        Open();
        place.ResizeWindow(720, 1280);
        place.Run(2);
        // Nobody pressed the cross: the change to a window taller than wide has closed the box and
        // ended the decorating within two frames.
        Assert.False(Box.isOpen);
        Assert.False(Scene.IsDIYModel());
    }
}
