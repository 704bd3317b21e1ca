/*
 * Tests when components get their callbacks, what becomes of destroyed nodes, and what a copy
 * takes over. Diary components write their calls into one static list, and stage.Run moves the
 * frames on. Diary.Read also empties the list, so each check sees only what came since the last
 * one.
 */
namespace Brambletown.Engine.Tests;

public class ComponentTests : IDisposable
{
    readonly TestStage stage = new();

    /// <summary>
    /// The list is static and outlives a test, so what earlier tests left in it is thrown away
    /// here.
    /// </summary>
    public ComponentTests() => Diary.Read();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Calls_come_in_their_order()
    {
        var node = new Node("a");
        node.AddComponent<Diary>();
        // Both calls come from within AddComponent, before any frame has run.
        Assert.Equal("create on", Diary.Read());
        stage.Run(frames: 2);
        Assert.Equal("begin tick late tick late", Diary.Read());
        node.Active = false;
        stage.Run(frames: 1);
        Assert.Equal("off", Diary.Read());
        node.Active = true;
        stage.Run(frames: 1);
        // Showing it again brings no second begin.
        Assert.Equal("on tick late", Diary.Read());
        node.Destroy();
        // Destroy only marks the node. The last calls come with the next frame, and until then it
        // counts as alive.
        Assert.Equal("", Diary.Read());
        Assert.True(node.IsAlive());
        stage.Run(frames: 1);
        Assert.Equal("off end", Diary.Read());
        Assert.False(node.IsAlive());
    }

    [Fact]
    public void A_hidden_parent_silences_all_below_and_a_node_never_shown_still_ends()
    {
        var parent = new Node("parent") { Active = false };
        var child = new Node("child", parent);
        child.AddComponent<Diary>();
        stage.Run(frames: 2);
        Assert.Equal("create", Diary.Read());
        Assert.True(child.Active);
        Assert.False(child.IsShown);
        parent.DestroyNow();
        // No off comes before the end, since it was never on.
        Assert.Equal("end", Diary.Read());
    }

    [Fact]
    public void What_is_added_in_a_round_begins_before_it_is_drawn_and_ticks_from_the_next_frame_on()
    {
        // The callback sets the label before OnCreate runs, so even the create entry carries it.
        var maker = new Node("maker").AddComponent<Diary>(d => d.label = "1");
        maker.does = (d, entry) =>
        {
            if (entry != "tick") return;
            // Cleared first, so that only one node is made and not one in every frame.
            d.does = null;
            new Node("made").AddComponent<Diary>(made => made.label = "2");
        };
        stage.Run(frames: 2);
        // The new one begins and gets its late call in the frame it was made in, but its first
        // tick comes a frame later.
        Assert.Equal("1create 1on 1begin 1tick 2create 2on 2begin 1late 2late 1tick 2tick 1late 2late", Diary.Read());
    }

    [Fact]
    public void Rounds_go_in_the_order_of_making_whoever_left_in_between()
    {
        // ToList makes the nodes once, here. Without it, each use of the sequence would make new
        // ones.
        var all = Enumerable.Range(1, 6).Select(i => new Node("n").AddComponent<Diary>(d => d.label = $"{i}")).ToList();
        stage.Run(frames: 1);
        all[1].Enabled = false;
        all[4].Enabled = false;
        stage.Run(frames: 1);
        // Enabled again in the reverse order, so a round that went by the order of enabling would
        // put 5 before 2.
        all[4].Enabled = true;
        all[1].Enabled = true;
        all[0].Destroy();
        Diary.Read();
        stage.Run(frames: 1);
        Assert.StartsWith("2tick 3tick 4tick 5tick 6tick 2late", Diary.Read());
    }

    [Fact]
    public void A_failing_component_is_told_once_called_again_and_stops_nobody()
    {
        var failing = new Node("bad").AddComponent<Diary>(d => d.label = "1");
        new Node("good").AddComponent<Diary>(d => d.label = "2");
        failing.does = (_, entry) =>
        {
            if (entry == "tick") throw new InvalidOperationException("ouch");
        };
        stage.Run(frames: 3);
        // Splitting at n matches gives n + 1 pieces.
        Assert.Equal(3, Diary.Read().Split("2tick").Length - 1);
        // Three failing ticks leave a single message, which names the node.
        Assert.Contains("bad", Assert.Single(stage.Logged).Message);
    }

    [Fact]
    public void A_destroyed_thing_can_still_be_turned_but_takes_nothing_new_in()
    {
        var parent = new Node("parent") { LocalPosition = new(3, 0, 0) };
        var node = new Node("node", parent) { LocalPosition = new(1, 2, 0) };
        node.Destroy();
        parent.LocalPosition = Vector3.Zero;
        node.LocalRotation = 30;
        // It keeps the place it had when it was destroyed, 3 + 1 = 4, although its former parent
        // has moved since.
        Assert.Equal(new Vector3(4, 2, 0), node.Position);
        Assert.Null(parent.Find("node"));
        Assert.Null(Node.FindAnywhere("node"));
        node.SetParent(parent);
        Assert.Empty(parent.Children);
        stage.Run(frames: 1);
        Assert.False(node.AddComponent<Diary>().IsAlive());
        Assert.Equal("", Diary.Read());
    }

    [Fact]
    public void What_a_last_callback_leaves_on_a_dying_node_goes_too()
    {
        var parent = new Node("parent");
        var spark = default(Node);
        new Node("child", parent).AddComponent<Diary>().does = (_, entry) =>
        {
            // The parent is itself being destroyed by now, and its children grow in number while
            // they are being ended. Neither the new one nor the sibling after it may be missed.
            if (entry == "end") spark = new Node("spark", parent);
        };
        var next = new Node("next", parent);
        parent.Destroy();
        stage.Run(frames: 1);
        Assert.False(next.IsAlive());
        Assert.False(spark.IsAlive());
    }

    [Fact]
    public void Copies_take_settings_and_inner_references_but_no_handlers_and_share_no_lists()
    {
        var template = Node.NewTemplate("toy");
        var arm = new Node("arm", template) { Active = false };
        var outside = new Node("outside");
        template.AddComponent<Diary>(d => (d.label, d.friend, d.numbers, d.does) = ("t", arm, [1, 2], (_, _) => { }));
        arm.AddComponent<Diary>(d => d.friend = outside);
        Assert.Equal("", Diary.Read());

        var copy = template.Copy();
        var diary = copy.GetComponent<Diary>()!;
        // The arm has no label and is not active, so its copy is created but not switched on.
        Assert.Equal("tcreate ton create", Diary.Read());
        // A reference to a node inside the template leads to that node's copy. One to a node
        // outside stays as it is.
        Assert.Same(copy.Find("arm"), diary.friend);
        Assert.Same(outside, diary.friend!.GetComponent<Diary>()!.friend);
        Assert.Null(diary.does);
        diary.numbers.Add(3);
        Assert.Equal([1, 2], template.GetComponent<Diary>()!.numbers);
        Assert.False(copy.Find("arm")!.Active);
        Assert.False(copy.IsTemplate);
    }
}
