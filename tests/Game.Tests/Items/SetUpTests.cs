/*
 * Builds single items from a few data fields and drawn nodes, then checks what setting them up
 * adds or logs. The draw callback changes the nodes of an item before its set-up is examined, so a
 * test can add a part or take one away. Nothing is moved or dragged here, and the log serves as
 * the second result beside the nodes.
 */
namespace Brambletown.Game.Tests;

public sealed class SetUpTests : IDisposable
{
    readonly Things things = new();

    public void Dispose() => things.Dispose();

    [Fact]
    public void Where_things_may_not_come_to_rest_people_may_not_either()
    {
        // Only the StopIPA node is drawn. The item has to make StopCPA itself, with the same
        // position and scale, so that both cover the same area.
        var item = things.Add(draw: node => new Node("StopIPA", node) { LocalPosition = new(1, 2, 0), LocalScale = new(2, 3, 1) });
        Assert.Equal("StopCPA", item.stopCPA!.Name);
        Assert.Equal(item.stopIPA!.LocalPosition.XY, item.stopCPA.LocalPosition.XY);
        Assert.Equal(item.stopIPA.LocalScale, item.stopCPA.LocalScale);
    }

    [Fact]
    public void The_foot_of_a_decoration_is_a_strip_below_its_box()
    {
        // The box is centred at height 2 and is 4 tall, so its lower edge is at 2 - 4 / 2 = 0 in
        // its node. The strip keeps the width of 3, is 0.01 high and shares that lower edge.
        var lamp = things.Add(new() { diyType = ItemData.DIY_TYPE.GROUND },
            draw: node => new Node("DIYUD", node).AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (new(0, 2), new(3, 4))));
        Assert.Equal("DIYLR", lamp.diyLRColl!.Node.Name);
        Assert.Equal(new(3, 0.01f), lamp.diyLRColl.Size);
        Assert.Equal(lamp.diyUDColl!.Bounds.Min.Y, lamp.diyLRColl.Bounds.Min.Y, 5);
    }

    [Fact]
    public void A_rope_grows_upward_to_its_length()
    {
        var rope = new Sprite(new Texture(100, 200));
        // Names and lengths are parallel lists. Only Rope is drawn, so the entry for Chain finds
        // no node and causes the logged error, without keeping Rope from its length.
        var lamp = things.Add(new() { diyType = ItemData.DIY_TYPE.FLOOR, diyRopeNames = ["Rope", "Chain"], diyRopeLens = [5, 1] },
            draw: node => new Node("Rope", node.Find("Model")) { LocalPosition = new(0, 4, 0) }.AddComponent<SpriteRenderer>(r => r.Sprite = rope));
        var drawn = lamp.model!.Find("Rope")!.GetComponent<SpriteRenderer>()!.Bounds;
        // A texture 100 wide is drawn 1 wide, so its 200 would give a height of 2. The height of 5
        // comes from the length in the data, and with the lower edge at 5 the upper one is at 10.
        Assert.Equal(new(1, 5), drawn.Size);
        Assert.Equal(5, drawn.Min.Y, 5);
        Assert.Contains(things.Logged, line => line.Message.Contains("DIY ROPE DATA ERROR"));
    }

    [Fact]
    public void A_thing_without_a_model_still_takes_part()
    {
        // The model is destroyed at once, not at the end of a frame, so that it is already missing
        // during set-up.
        var item = things.Add(draw: node => node.Find("Model").DestroyNow());
        things.Run(0.1f);
        Assert.NotNull(item.depthSystem);
        Assert.Empty(things.Logged);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_thing_to_be_dragged_says_that_a_circle_is_not_enough(bool canDrag, int complaints)
    {
        things.Add(new() { id = "button", canDrag = canDrag }, draw: node =>
        {
            // The circle takes the place of the box, leaving the item no rectangle. That is worth
            // one message, starting with its id, only if the item can be dragged.
            node.Find("Model")!.GetComponent<BoxCollider>().Destroy();
            node.Find("Model")!.AddComponent<CircleCollider>();
        });
        Assert.Equal(complaints, things.Logged.Count(line => line.Message.StartsWith("button") && line.Message.Contains("rect")));
    }
}
