/*
 * Drives a HouseDIYBox by direct calls and checks the nodes it leaves behind: the entries on show,
 * the slide of its panel, its scrolling and its bin. A test fills tabs through OfferedThings.Offer
 * where it needs entries, then opens the box or calls InitItemList, and lets time pass with
 * offered.Run, because the slides need frames to get on. The seconds given to Run are therefore
 * part of what is checked. xUnit makes a new instance for each test, so no list or position
 * carries over to the next.
 */
namespace Brambletown.Game.Tests;

/// <summary>The box of decorations: its menus, its list, how it makes room, and its bin.</summary>
public sealed class HouseDIYBoxTests : IDisposable
{
    readonly OfferedThings offered = new();

    public void Dispose() => offered.Dispose();

    HouseDIYBox Box => offered.box;

    static Node Part(string path) => Node.FindAnywhere("HouseDIY")!.Find(path)!;

    static float PanelX => Part("ItemPanel").LocalPosition.X;

    /// <summary>
    /// ChangeOC toggles, so a second call closes the box again. The half second lets the slide
    /// finish before anything is measured.
    /// </summary>
    void Open()
    {
        Box.ChangeOC(isForce: false);
        offered.Run(0.5f);
    }

    string[] Shown => [.. offered.Entries.Select(entry => entry.Name)];

    [Fact]
    public void It_opens_with_the_first_tab_and_remembers_the_chosen_one()
    {
        offered.Offer("A1", "sofa");
        offered.Offer("F3", "teddy");
        Open();
        Assert.Equal(["A1,sofa"], Shown);
        // The tab that comes up first in this group was offered nothing, so the list stays empty
        // until the sign of F3 is touched.
        Box.TouchMenuABtn(Part("MenuA/BtnF"));
        Assert.Empty(Shown);
        // Books come last, but are the fifth tab by their name.
        Box.TouchMenuBBtn(Box.menuB.Children[1]);
        Assert.Equal(["F3,teddy"], Shown);
        // This call closes the box and the next one opens it, which must bring back F3 and not the
        // first tab.
        Open();
        Assert.False(Part("ItemPanel").Active);
        Open();
        Assert.Equal(["F3,teddy"], Shown);
    }

    [Fact]
    public void Every_tab_has_a_sign()
    {
        Open();
        var tabs = 0;
        foreach (var group in Box.menuA.GetChildren().Where(btn => btn.Name != "StopClickArea"))
        {
            Box.TouchMenuABtn(group);
            // The active signs are those of the group just touched, so they are counted anew each
            // time. The sum is one more than the 33 lists that PackTests finds, as the last sign
            // of G opens the packs.
            tabs += Box.menuB.Children.Count(tab => tab.Active);
        }
        Assert.Equal(34, tabs);
    }

    [Fact]
    public void The_last_sign_leads_to_the_packs_and_leaves_the_list_as_it_is()
    {
        var asked = new List<object?>();
        GlobalEventSystem.Bind(GameEvent.OC_SELECT_DIY_VIEW, evt => asked.AddRange((object[])evt.Parameters!));
        offered.Offer("G1", "wallpaperchangerblue");
        Open();
        Box.TouchMenuABtn(Part("MenuA/BtnG"));
        Box.TouchMenuBBtn(Box.menuB.Children[^1]);
        // Just one event may come: a second one would add its parameters and make the list longer.
        Assert.Equal([true, TestPlace.BareRoom], asked);
        Assert.Equal(["G1,wallpaperchangerblue"], Shown);
    }

    [Fact]
    public void It_makes_room_for_what_is_dragged_and_comes_back_unless_the_player_has_folded_it()
    {
        Open();
        var open = PanelX;
        Box.Fold();
        // While something is dragged the panel stays folded, here for three seconds. Without it
        // the panel still waits at 0.8 seconds and is back after 1.3.
        offered.Run(3, hadDragItem: true);
        var folded = PanelX;
        Assert.True(folded > open + 5);
        offered.Run(0.8f);
        Assert.Equal(folded, PanelX);
        offered.Run(0.5f);
        Assert.Equal(open, PanelX, 4);

        // It is still on its way back when the next thing comes.
        Box.Fold();
        offered.Run(0.95f);
        Box.Fold();
        offered.Run(1, hadDragItem: true);
        Assert.Equal(folded, PanelX, 4);
        offered.Run(1.5f);

        // A fold by the player lasts although nothing is dragged, unlike one by Fold. Closing and
        // opening the box undoes it.
        Box.ChangeFoldState();
        offered.Run(3);
        Assert.Equal(folded, PanelX);
        Open();
        Assert.True(Part("BtnOpen").Active);
        Open();
        Assert.Equal(open, PanelX, 4);
    }

    [Fact]
    public void Entries_fit_their_columns_and_the_list_can_be_scrolled_to_its_end()
    {
        // All but one paint fill their rows.
        var paints = Enumerable.Repeat("wallpaperchangerblue", 61);
        offered.Offer("G3", paints);
        Box.InitItemList("G3");
        var boxes = offered.Entries.Select(entry => entry.GetComponent<BaseItem>()!.coll!.Bounds).ToList();
        Assert.All(boxes, box => Assert.True(box.Size.X <= 1.001f));
        // Five columns hold the 61 entries as twelve full rows and a single entry in the
        // thirteenth, which at first lies wholly below the window.
        Assert.Equal(5, boxes.Select(box => MathF.Round(box.Center.X, 2)).Distinct().Count());
        var window = Part("ItemPanel/ItemList").GetComponent<SpriteMask>()!.Bounds;
        Assert.True(boxes[0].Max.Y < window.Max.Y);
        Assert.True(boxes[^1].Max.Y < window.Min.Y);

        Box.StartTouch();
        Box.UpdateTouchMoveData(100);
        offered.Run(1);
        Box.ReleaseTouch();
        offered.Run(3);
        Assert.True(offered.Entries[^1].GetComponent<BaseItem>()!.coll!.Bounds.Min.Y > window.Min.Y);

        // Another finger chooses a tab while the first one still rests on the list.
        Box.InitItemList("G3");
        var top = Box.content.LocalPosition.Y;
        // No StartTouch has come since the list was filled anew, so this move must not shift it.
        Box.UpdateTouchMoveData(0);
        offered.Run(1);
        Assert.Equal(top, Box.content.LocalPosition.Y, 3);
    }

    [Fact]
    public void A_finger_right_beside_a_small_entry_finds_it()
    {
        offered.Offer("C4", "cup", "cup", "cup", "cup");
        Box.InitItemList("C4");
        var box = offered.Entries[0].GetComponent<BaseItem>()!.coll!.Bounds;
        Assert.Same(offered.Entries[0], Box.FindEntry(box.Center));
        Assert.Same(offered.Entries[0], Box.FindEntry(new(box.Center.X, box.Min.Y - 0.15f)));
        // Entry 3 lies right below entry 0, as three fit in a row here. At 0.15 below the upper
        // box the finger still counts for that one, at 0.25 for the lower one.
        Assert.Same(offered.Entries[3], Box.FindEntry(new(box.Center.X, box.Min.Y - 0.25f)));
        Assert.Null(Box.FindEntry(new(box.Max.X + 0.4f, box.Center.Y)));
    }

    [Fact]
    public void What_comes_on_a_thing_is_shown_on_it_and_pulled_out_with_it()
    {
        var table = offered.Offer("A3", "table")[0];
        var cup = offered.Offer("A4", "cup")[0];
        (cup.x, cup.y, cup.sortType, cup.attachType) = (0.5f, 1.3f, "ahead", BaseItem.AttachType.Place);
        // The cup is offered in A4 to get its model loaded. As a child of the table it appears in
        // A3 without an entry of its own.
        table.childs.Add(cup);
        Box.InitItemList("A3");
        var entry = Assert.Single(offered.Entries);
        var copy = Box.CopyEntry(entry)!;
        Assert.Equal(entry.Name, copy.Name);
        // A smaller depth is further in front, so the copy is drawn over its entry and the cup
        // over the table.
        Assert.True(copy.Depth < entry.Depth);
        var onCopy = Assert.Single(copy.GetComponent<BaseItem>()!.childItems).Node;
        Assert.Equal(0, Vector2.Distance(new(0.5f, 1.3f), onCopy.Position.XY - copy.Position.XY), 3);
        Assert.True(onCopy.Depth < copy.Depth);
        // The mask cuts entries off at the edge of the list. A copy is pulled out beyond that edge
        // and would vanish there if it were still masked.
        Assert.All(copy.GetComponentsInTree<Renderer>(), renderer => Assert.False(renderer.IsMasked));
        Assert.All(entry.GetComponentsInTree<Renderer>(), renderer => Assert.True(renderer.IsMasked));
        Assert.Same(entry.Find("Model"), Assert.Single(entry.GetComponentsInTree<Collider>()).Node);
    }

    [Fact]
    public void The_bin_leans_towards_what_comes_swallows_it_and_hides_again()
    {
        Open();
        var (bin, finger) = (Part("LeftBorder/BtnDIYDelete"), new TouchEventData(0));
        var hidden = bin.LocalPosition.X;
        var (ball, chair) = (offered.place.Add("ball", x: 8, y: 5), offered.place.Add("chair", x: 10));
        finger.curPos = new(9, 5);
        Box.AddDragItem(ball, finger);
        offered.Run(1);
        Assert.Equal((1.2f, 0), (bin.LocalPosition.X, bin.LocalRotation));
        // The box holds on to this finger object, so setting curPos is enough to move it. At two
        // units the bin leans by 22.5 degrees (360 - 337.5) but doesn't take the ball yet; at one
        // unit it does.
        finger.curPos = bin.Position.XY + new Vector2(2, 0);
        offered.Run(1);
        Assert.Equal(337.5f, bin.LocalRotation, 1);
        Assert.False(ball.isDIYCanDestroy);
        finger.curPos = bin.Position.XY + new Vector2(1, 0);
        offered.Run(0.1f);
        Assert.True(ball.isDIYCanDestroy);
        // Letting go destroys the ball because isDIYCanDestroy is set by now. The chair was never
        // handed to the box and has to stay.
        Box.RemoveDragItem(ball);
        Assert.True(ball.IsDestroy);
        Assert.False(chair.IsDestroy);
        offered.Run(0.7f);
        Assert.Equal(1.2f, bin.LocalPosition.X);
        offered.Run(0.6f);
        Assert.Equal(hidden, bin.LocalPosition.X);
    }
}
