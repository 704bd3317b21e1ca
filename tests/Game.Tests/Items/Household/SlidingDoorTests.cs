/*
 * Tries the gate, the single door, the freezer and the shutter through their item classes. Add
 * ties an id to such a class and then places the item, after which the tests touch it, run the
 * time and check where its parts are and whether the things inside can be reached. What can be
 * reached and what is saved may change at the touch, long before the parts arrive.
 */
namespace Brambletown.Game.Tests;

/// <summary>The doors that no script type selects.</summary>
public sealed class SlidingDoorTests : ContainerPlay
{
    [Fact]
    public void The_gate_moves_its_outer_panes_first_both_ways()
    {
        var gate = Add<DoubleSlidingDoorItem>("baregate");
        var coin = PutInto(gate);
        // Each row is one way of the gate: whether it opens, where the outer panes end, where the
        // inner ones still are after two seconds, and where those end.
        foreach (var (isOpen, outer, innerBefore, inner) in new[] { (true, 2.5f, 1f, 0.1f), (false, 1.5f, 0.1f, 1f) })
        {
            gate.QuicklyTouch(null);
            // Checked before any time runs: the coin comes within reach, or leaves it, at the
            // touch.
            Assert.Equal(isOpen, IsInReach(coin));
            Place.Run(2f);
            Check(outer, innerBefore);
            // This touch comes while the inner panes still have to move. If it counted, the gate
            // would turn back and miss the goals checked below.
            gate.QuicklyTouch(null);
            Place.Run(DoorTime);
            Check(outer, inner);
        }

        void Check(float outer, float inner)
        {
            Assert.Equal(-outer, gate.model!.Find("LeftDoor")!.LocalPosition.X, tolerance: 0.02f);
            Assert.Equal(-inner, gate.model.Find("RightDoor/Door")!.LocalPosition.X, tolerance: 0.02f);
        }
    }

    [Fact]
    public void The_single_door_takes_no_tap_while_it_slides_and_is_saved_at_its_goal()
    {
        var door = Add<SlidingDoorItem>("barechest");
        door.QuicklyTouch(null);
        Place.Run(0.5f);
        door.QuicklyTouch(null);
        // Half a second brings the door to about half of its way, 3.74 / 2 = 1.87, while the saved
        // state already names the end it is going to.
        Assert.Equal(1.87f, door.model!.LocalPosition.X, tolerance: 0.1f);
        Assert.Equal((int)SlidingDoorItem.State.Right, door.GetSavedData().state);
        Place.Run(0.6f);
        Assert.Equal(3.74f, door.model.LocalPosition.X);
    }

    [Fact]
    public void The_freezer_takes_things_on_its_open_side_and_the_other_lid_shuts_it()
    {
        var freezer = Add<RefrigeratorItem>("barefreezer");
        freezer.SetAllCollidersEnabled(true);
        Assert.False(TakesThings(freezer));
        TapAt(-1.5f);
        Assert.Equal((RefrigeratorItem.State.LeftOpen, true, false), (freezer.state, TakesThings(freezer), Shows(freezer, "Front/Anim/RightAnim")));
        Assert.True(freezer.GetPlatform().GetComponent<BoxCollider>()!.Offset.X < 0);
        // With the left side open, a tap on the right shuts it and opens nothing. The next tap
        // there, on a shut freezer, opens the right side.
        TapAt(1.5f);
        Assert.Equal((RefrigeratorItem.State.Close, false), (freezer.state, TakesThings(freezer)));
        Assert.Equal(0, freezer.model!.Find("Front/Anim/LeftAnim")!.GetComponent<FrameAnimation>()!.curFrame);
        TapAt(1.5f);
        Assert.Equal((int)RefrigeratorItem.State.RightOpen, freezer.GetSavedData().state);

        void TapAt(float x)
        {
            Place.Tap(freezer.GetPosition().XY + new Vector2(x, 0));
            Place.Run(1f);
        }
    }

    [Fact]
    public void The_shutter_lets_light_in_and_things_out_only_while_it_is_up()
    {
        var light = new List<object>();
        // Bound before the shutter is added, so that events from its setting up are caught too.
        // Only the last parameter of each event is kept.
        GlobalEventSystem.Bind(GameEvent.OPEN_CLOSE_LAMP, evt => light.Add(((object[])evt.Parameters!)[^1]));
        var shutter = Add<RollingDoorItem>("bareshutter");
        shutter.ResetState();
        var coin = PutInto(shutter);
        shutter.QuicklyTouch(null);
        Place.Run(1f);
        // A touch in the middle of the slide, which must neither turn the shutter back nor send an
        // event.
        shutter.QuicklyTouch(null);
        Assert.Equal((false, 1), (IsInReach(coin), shutter.GetSavedData().state));
        Assert.Equal(2, shutter.model!.Find("Door")!.LocalPosition.Y, tolerance: 0.05f);
        Place.Run(DoorTime);
        Work(shutter);
        Assert.True(IsInReach(coin));
        // One entry for the start, one for shutting and one for opening again; the touch in
        // between has left none.
        Assert.Equal([0.5f, false, 0.5f], light);
    }

    T Add<T>(string id) where T : BaseItem, new()
    {
        // The id has to be tied to its class before the item is created, since Add needs an item
        // of type T.
        Place.Scene.SetBehaviour<T>(id);
        return Place.Add<T>(id, x: 8, y: 2);
    }
}
