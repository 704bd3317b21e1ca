/*
 * Checks the order in which the stage's Drawing lists its renderers. Scene goes from great depth
 * to small, with ties in tree order; Canvas holds what hangs under the Canvas node, sorted by
 * group, then widgets in tree order, then other renderers by depth. The tests change nodes between
 * two readings, so they also check that a list already built keeps up with moves, new parents,
 * hiding and destruction. Both lists are compared as names joined by spaces.
 */
namespace Brambletown.Engine.Tests;

public sealed class DrawOrderTests : IDisposable
{
    readonly TestStage stage = new();
    readonly Sprite sprite = new(new Texture(10, 10));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_scene_is_drawn_from_far_to_near_and_equal_depths_in_tree_order()
    {
        var shelf = Add("shelf", 1);
        Add("wall", 5);
        Add("cup", 0, shelf.Node);
        Add("saucer", 0, shelf.Node);
        Add("finger", -105);
        Assert.Equal("wall shelf cup saucer finger", Scene);

        shelf.Node.GetChild(1)!.SiblingIndex = 0;
        Assert.Equal("wall shelf saucer cup finger", Scene);
        // Without a parent, saucer comes after shelf among the roots, and cup, as shelf's child,
        // comes before it in the tree.
        shelf.Node.Find("saucer")!.SetParent(null);
        Assert.Equal("wall shelf cup saucer finger", Scene);
    }

    [Fact]
    public void Neighbours_a_hundred_thousandth_apart_keep_their_order_far_in_front()
    {
        // Near 105 a float has steps of about 0.0000076, more than the 0.000005 between these
        // depths. They keep their order only if they stay doubles up to the comparison.
        Add("back", -105.00001);
        Add("front", -105.00002);
        Add("between", -105.000015);
        Assert.Equal("back between front", Scene);
    }

    [Fact]
    public void Many_things_that_move_at_once_end_where_a_fresh_sort_would_put_them()
    {
        var chance = new Random(5);
        // With 400 things on 40 depths, about ten share each depth, so ties are tested all the
        // time.
        var all = Enumerable.Range(0, 400).Select(i => Add($"{i}", chance.Next(40))).ToList();
        for (var round = 0; round < 50; round++)
        {
            foreach (var one in all)
            {
                if (chance.Next(4) == 0) one.Node.LocalPosition = new(0, 0, chance.Next(40));
                if (chance.Next(9) == 0) one.Node.Active = !one.Node.Active;
                if (chance.Next(50) == 0) one.Node.SiblingIndex = chance.Next(400);
            }
            // All nodes are roots, so the sibling index alone is their tree order, and a plain
            // sort from scratch tells what the list must be.
            var expected = all.Where(one => one.Node.Active)
                .OrderByDescending(one => one.Node.Depth).ThenBy(one => one.Node.SiblingIndex);
            Assert.Equal(string.Join(' ', expected.Select(one => one.Node.Name)), Scene);
        }
    }

    [Fact]
    public void What_is_hidden_disabled_or_destroyed_leaves_the_list_and_comes_back_in_its_place()
    {
        var (far, middle, near) = (Add("far", 2), Add("middle", 1), Add("near", 0));
        // Three changes without a reading in between: only the last state may count, and middle
        // must not be listed twice when it comes back.
        middle.Node.Active = false;
        middle.Node.Active = true;
        middle.Node.Active = false;
        far.Enabled = false;
        Assert.Equal("near", Scene);
        middle.Node.Active = true;
        far.Enabled = true;
        near.Node.Destroy();
        Assert.Equal("far middle", Scene);
    }

    [Fact]
    public void The_canvas_is_drawn_by_group_then_widgets_in_tree_order_then_sparks_by_depth()
    {
        var canvas = new Node("Canvas");
        var overlay = new Node("overlay", canvas);
        // Order 5 puts the overlay after the view, although it comes first in the tree. Within it
        // the widget precedes both sparks, and the farther spark, at depth 2, precedes the one at
        // depth 1.
        overlay.AddComponent<RenderGroup>(group => group.Order = 5);
        AddWidget("loading", overlay);
        Add("spark", 1, overlay);
        Add("farther spark", 2, overlay);
        var view = AddWidget("view", canvas);
        // The depth of 50 means nothing while button is a widget on the canvas. Once it has no
        // parent it is sorted by depth in the scene and comes before thing at 0.
        AddWidget("button", view.Node).Node.LocalPosition = new(0, 0, 50);
        AddWidget("late view", canvas);
        Add("thing", 0);
        Assert.Equal("thing", Scene);
        Assert.Equal("view button late view loading farther spark spark", Canvas);

        // Order -1 is below that of the widgets outside a group, so the whole overlay now comes
        // first.
        overlay.GetComponent<RenderGroup>()!.Order = -1;
        view.Node.MoveToLast();
        Assert.Equal("loading farther spark spark late view view button", Canvas);

        view.Node.Find("button")!.SetParent(null);
        Assert.Equal("button thing", Scene);
        Assert.Equal("loading farther spark spark late view view", Canvas);
    }

    string Scene => Names(stage.Host.Drawing.Scene);
    string Canvas => Names(stage.Host.Drawing.Canvas);

    SpriteRenderer Add(string name, double z, Node? under = null)
    {
        var renderer = new Node(name, under).AddComponent<SpriteRenderer>();
        renderer.Sprite = sprite;
        // Set after the node has its parent, and as a world position, so z is the depth itself
        // wherever the node hangs.
        renderer.Node.Position = new(0, 0, z);
        return renderer;
    }

    static Widget AddWidget(string name, Node under) => new Node(name, under).AddComponent<Widget>();

    static string Names(ReadOnlySpan<Renderer> renderers) => string.Join(' ', renderers.ToArray().Select(r => r.Node.Name));

    /// <summary>
    /// InTreeOrder is what sets it apart from the sparks. Only its place in the list matters here,
    /// so it draws nothing and has empty bounds.
    /// </summary>
    sealed class Widget : Renderer
    {
        internal override bool InTreeOrder => true;
        internal override void Draw(Batch batch) { }
        private protected override Rect FindBounds() => default;
    }
}
