/*
 * Opens the drawer at the right edge of the view, drops people into it and takes them out, and
 * checks who stays, in what order they stand and how the drawer scrolls and follows the view.
 * PressButton switches between open and closed and waits for the slide to end. Inside starts from
 * where the drawer is at that moment, so it gives a point in the open drawer only after
 * PressButton. Drawer is looked up anew on each use, which keeps it valid after another place is
 * entered.
 */
namespace Brambletown.Game.Tests;

/// <summary>People go into the drawer and come out of it again.</summary>
public sealed class StorageBoxTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static Node Drawer => Node.FindAnywhere("StorageBox")!;

    static Node Button => Drawer.Find("Btn")!.Children[0];

    /// <summary>A point in the open drawer, by its height.</summary>
    static Vector2 Inside(float y) => new(Drawer.Position.X + 1.4f, y);

    /// <summary>
    /// Taps the button and lets a second pass for the slide. A test that needs the drawer while it
    /// still moves taps Button itself.
    /// </summary>
    void PressButton()
    {
        place.Tap(Button);
        place.Run(1f);
    }

    [Fact]
    public void It_slides_in_from_the_right_and_out_again()
    {
        var closed = Drawer.Position.X;
        // At the start the middle of the view is at wSize, half its width. Twice that is its right
        // edge, where the closed drawer waits.
        Assert.Equal(CameraManager.Instance.wSize * 2, closed, 3);
        Assert.False(Drawer.Find("Floor")!.Active);
        PressButton();
        Assert.Equal(closed - StorageBox.OPEN_X, Drawer.Position.X, 3);
        Assert.True(Drawer.Find("Floor")!.Active);
        PressButton();
        Assert.Equal(closed, Drawer.Position.X, 3);
        Assert.False(Drawer.Find("Floor")!.Active);
    }

    [Fact]
    public void On_its_way_out_it_doesnt_bring_back_what_was_hidden_meanwhile()
    {
        var strip = Node.FindAnywhere("ExpressionBox")!.Find("Btn")!.GetComponent<Collider>()!;
        PressButton();
        // No time passes after this tap, so the buttons are hidden while the drawer is still
        // closing. The end of the slide must not switch the strip on again.
        place.Tap(Button);
        place.Scene.SetAllBtnVisible(false);
        place.Run(1f);
        Assert.False(strip.Enabled);
        place.Scene.SetAllBtnVisible(true);
        place.Run(1f);
        Assert.True(strip.Enabled);
    }

    [Fact]
    public void Who_is_let_go_over_it_stays_there_half_as_large_and_comes_out_again()
    {
        var ida = place.Add<CharacterItem>("ida", x: 6);
        PressButton();
        place.Drop(ida, Inside(5).X, 5);
        place.Run(1f);
        Assert.True(ida.InStorageBox());
        Assert.Equal(0.5f, ida.Node.Scale.Y, 3);
        // A lower depth is nearer to the viewer, so she is seen in front of the drawer.
        Assert.True(ida.Node.Depth < Drawer.Depth);

        // Up and down they stay in it.
        place.Press(ida.body!.transform);
        place.Run(1f);
        place.Move(Inside(8));
        place.Run(1f);
        Assert.True(ida.InStorageBox());
        // Leaving sideways takes her out while the finger still holds her, unlike the move up to 8
        // before.
        place.Move(new Vector2(8, 5));
        place.Run(1f);
        Assert.False(ida.InStorageBox());
        place.Release();
        place.Run(2f);
        Assert.Equal(1, ida.Node.Scale.Y, 3);
        Assert.Equal(2, ida.GetPosition().Y, 3);
    }

    /// <summary>
    /// The first number is the finger's distance from the drawer's own x, where 1.4 is the column
    /// people are dropped in. The second is its height above the middle of the body. Beside her at
    /// 0.2 or 1.9 takes her, 2 above or below doesn't.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0, true)]
    [InlineData(1.9f, 0, true)]
    [InlineData(0.2f, -2, false)]
    [InlineData(0.2f, 2, false)]
    public void A_finger_beside_somebody_takes_them_and_where_nobody_stands_it_takes_nobody(float x, float above, bool isTaken)
    {
        var ida = place.Add<CharacterItem>("ida", x: 6);
        PressButton();
        place.Drop(ida, Inside(5).X, 5);
        place.Run(1f);
        // Measured after a second in the drawer, as she may not stay at the height where she was
        // let go.
        var middle = ida.body!.transform.Position.Y;
        place.Press(new Vector2(Drawer.Position.X + x, middle + above));
        place.Run(1);
        place.Move(new Vector2(8, 5));
        place.Run(1f);
        Assert.Equal(isTaken, !ida.InStorageBox());
    }

    [Fact]
    public void Two_hands_take_two_people_out_at_once()
    {
        var (ida, tom) = (place.Add<CharacterItem>("ida", x: 4), place.Add<CharacterItem>("tom", x: 7));
        PressButton();
        place.Drop(ida, Inside(3).X, 3);
        place.Drop(tom, Inside(7).X, 7);
        place.Run(1f);
        place.Press(ida.body!.transform);
        place.Press(tom.body!.transform, finger: 1);
        place.Run(0.6f);
        place.Move(new Vector2(5, 5));
        // Ida leaves a moment before Tom, so he is pulled out just after the drawer has lost
        // somebody.
        place.Run(0.1f);
        place.Move(new Vector2(10, 5), finger: 1);
        place.Run(0.6f);
        place.Release();
        place.Release(finger: 1);
        place.Run(1f);
        Assert.Equal(5, ida.GetPosition().X, 0.2f);
        Assert.Equal(10, tom.GetPosition().X, 0.2f);
    }

    [Fact]
    public void Who_is_touched_on_the_way_to_their_place_goes_on_afterwards()
    {
        var (ida, tom, annie) = (place.Add<CharacterItem>("ida", x: 2), place.Add<CharacterItem>("tom", x: 5), place.Add<CharacterItem>("annie", x: 8));
        PressButton();
        place.Drop(ida, Inside(2).X, 2);
        place.Drop(tom, Inside(8).X, 8);
        place.Run(1f);
        // Annie is dropped between the two others, so they have to make room for her.
        place.Drop(annie, Inside(5).X, 5);
        place.Run(1f);
        place.Press(annie.body!.transform);
        place.Run(1);
        place.Move(new Vector2(8, 5));
        // After a tenth of a second the gap that Annie leaves is still closing, and the tap meets
        // Tom on his way.
        place.Run(0.1f);
        place.Tap(tom.body!.transform, finger: 1);
        place.Run(1f);
        // The gap is closed when Tom stands one body height and 0.4 above Ida. Had the tap stopped
        // him, he would be higher.
        Assert.Equal(ida.characterHeight + 0.4f, tom.GetLocalPosition().Y - ida.GetLocalPosition().Y, 0.05f);
    }

    [Fact]
    public void What_has_to_stay_in_its_place_falls_out_of_their_hands()
    {
        var (ida, nut) = (place.Add<CharacterItem>("ida", x: 6), place.Add("staynut", x: 4));
        place.Give(nut, ida.rightHand!.lowerArm!);
        // Makes sure that she holds the nut at first, or its missing parent at the end would prove
        // nothing.
        Assert.Same(ida, nut.parentItem);
        PressButton();
        place.Drop(ida, Inside(5).X, 5);
        place.Run(2f);
        Assert.True(ida.InStorageBox());
        Assert.Null(nut.parentItem);
        // The nut lies at height 2 in its full size, so it wasn't halved along with her.
        Assert.Equal((2, 1), (nut.GetPosition().Y, nut.Node.Scale.Y));
        Assert.True(nut.Node.Depth > Drawer.Depth);
    }

    [Fact]
    public void Closed_it_takes_nobody()
    {
        var ida = place.Add<CharacterItem>("ida", x: 6);
        // The button isn't pressed before, so the drawer is still closed when she is let go.
        place.Drop(ida, 16.5f, 6);
        place.Run(2f);
        Assert.False(ida.InStorageBox());
    }

    [Fact]
    public void They_stand_where_they_were_put_and_next_time_the_last_one_is_on_top()
    {
        var (ida, tom, annie) = (place.Add<CharacterItem>("ida", x: 2), place.Add<CharacterItem>("tom", x: 5), place.Add<CharacterItem>("annie", x: 8));
        PressButton();
        place.Drop(ida, Inside(2).X, 2);
        place.Drop(tom, Inside(8).X, 8);
        place.Run(1f);
        place.Drop(annie, Inside(5).X, 5);
        place.Run(1f);
        // Within the visit the heights of the drops decide: 2, 5 and 8. After entering again it is
        // the order of arrival, and Annie, who came last, is on top.
        Assert.Equal(["ida", "annie", "tom"], FromBelow());

        place.Enter(TestPlace.BareRoom);
        Assert.Equal(["ida", "tom", "annie"], FromBelow());
    }

    [Fact]
    public void Nothing_is_taken_through_it_and_things_are_not_kept_in_it()
    {
        // The first block stands where the drawer opens in front of it, the second one is to be
        // dropped into it.
        var (behind, block) = (place.Add("block", x: 17), place.Add("block", x: 4));
        PressButton();
        place.Press(behind);
        place.Run(1f);
        Assert.False(behind.isDrag);
        place.Release();
        place.Drop(block, Inside(5).X, 5);
        place.Run(1f);
        Assert.False(block.InStorageBox());
    }

    [Fact]
    public void A_finger_pulls_the_people_up_and_they_spring_back()
    {
        PressButton();
        var box = Drawer.Find("Floor/Anchor/Box")!;
        place.Press(Inside(3));
        place.Run(frames: 1);
        place.Move(Inside(9));
        place.Run(1f);
        // The finger went up by 6, from 3 to 9, and the box followed half as far.
        Assert.Equal(3, box.LocalPosition.Y, 2);
        // Another one brushes over them.
        place.Drag(Inside(4), Inside(5), finger: 1);
        place.Run(2f);
        place.Move(Inside(7));
        place.Run(1f);
        // The finger went down by 2, from 9 to 7, and the box is now 2 below its rest, though the
        // finger is still above where it first came down.
        Assert.Equal(-2, box.LocalPosition.Y, 2);
        place.Release();
        place.Run(2f);
        Assert.Equal(0, box.LocalPosition.Y, 2);
    }

    [Fact]
    public void A_quick_swipe_scrolls_it_as_far_as_the_finger_went()
    {
        PressButton();
        // Twelve people fill the drawer, so the box stays where it is scrolled to. With nobody in
        // it, it springs back to 0, as in the test before.
        for (var i = 0; i < 12; i++)
        {
            place.Drop(place.Add<CharacterItem>("ida", x: 6), Inside(5).X, 5);
            place.Run(0.1f);
        }
        place.Run(1f);
        var box = Drawer.Find("Floor/Anchor/Box")!;
        // Filling the drawer may have moved the box, so the way is measured from here and not from
        // 0.
        var start = box.LocalPosition.Y;
        place.Press(Inside(6));
        place.Run(1);
        place.Move(Inside(4));
        // No frame runs between the move and the release. The last 2 units of the finger must
        // count all the same.
        place.Release();
        place.Run(2f);
        Assert.Equal(start - 2, box.LocalPosition.Y, 2);
    }

    [Fact]
    public void It_stays_at_the_edge_of_the_view()
    {
        PressButton();
        // From narrow to very wide and back to 1280 by 720, the size that the pixels of the drag
        // below are meant for.
        foreach (var (width, height) in new[] { (1024, 768), (2560, 720), (1280, 720) })
        {
            place.ResizeWindow(width, height);
            place.Run(frames: 2);
            AssertAtEdge();
        }
        place.Drag(Spot.Screen(800, 40), Spot.Screen(200, 40));
        place.Run(1f);
        // Makes sure that the drag has moved the view, or the second check of the edge would only
        // repeat the first.
        Assert.True(CameraManager.Instance.GetPosition().X > CameraManager.Instance.minX);
        AssertAtEdge();

        // The right edge of the view is the camera's x plus half the width. The open drawer stands
        // OPEN_X to the left of it.
        static void AssertAtEdge() =>
            Assert.Equal(CameraManager.Instance.GetPosition().X + CameraManager.Instance.wSize - StorageBox.OPEN_X, Drawer.Position.X, 3);
    }

    /// <summary>
    /// Lists the ids of the people in the box from the lowest to the highest.
    /// </summary>
    static string[] FromBelow() => [.. Drawer.Find("Floor/Anchor/Box/Item")!.GetChildren()
        .Select(node => node.GetComponent<CharacterItem>()!).OrderBy(person => person.GetPosition().Y).Select(person => person.itemData.id)];

    [Fact]
    public void Until_somebody_is_touched_the_first_places_people_stay_on_top_also_when_another_place_opens()
    {
        MoveIn("character35");
        MoveIn("bakerymiller");
        // MoveIn changes the stored lists, not the people on show. They appear when a place is
        // entered.
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(["character35", "bakerymiller"], FromTheTop());
        MoveIn("playgrounddigger");
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(["character35", "bakerymiller", "playgrounddigger"], FromTheTop());

        static void MoveIn(string id)
        {
            var drawer = SceneModel.Instance.GetItemData(id)!.sbId;
            // Replaces the whole list of that drawer number, so two people with the same number
            // would push each other out.
            SceneModel.Instance.storageBoxConfig[drawer] = [new() { itemId = id, sbId = drawer }];
        }

        IEnumerable<string> FromTheTop() =>
            place.Scene.GetAllItem().FindAll(item => item.InStorageBox() && item.IsCharacter()).OrderByDescending(person => person.GetPosition().Y).Select(person => person.itemData.id);
    }
}
