/*
 * Checks items that change between open and closed at a tap. With a flip book the change waits
 * until the pictures have run, and without one it happens at once. The tests compare the state
 * together with what depends on it: the collider, the sound, the visible node and the place in a
 * hand.
 */
namespace Brambletown.Game.Tests;

public sealed class ClickChangerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void State_and_box_change_when_the_flip_book_has_ended_and_taps_meanwhile_do_nothing()
    {
        var box = place.Add<ClickChangerItem>("jackbox", x: 3);
        place.Tap(box);
        // Falls into the running flip book and must be dropped, not kept for later. The single
        // knock a second on confirms it.
        place.Tap(box);
        Assert.Equal((ClickChangerItem.State.Open, 1.42f), (box.state, box.coll!.Size.Y));
        place.Run(1f);
        Assert.Equal((ClickChangerItem.State.Close, 0.82f), (box.state, box.coll.Size.Y));
        Assert.Equal((0, 1), (place.TimesHeard("sound_boing"), place.TimesHeard("sound_knock")));

        place.Tap(box);
        place.Run(1f);
        Assert.Equal((ClickChangerItem.State.Open, 1), (box.state, place.TimesHeard("sound_boing")));
    }

    [Fact]
    public void It_comes_back_closed_though_its_row_says_open()
    {
        place.Tap(place.Add("jackbox", x: 3));
        place.Run(1f);
        place.Enter(TestPlace.BareRoom);
        var box = (ClickChangerItem)place.Scene.GetItemById("jackbox")!;
        // Frame 0 right after loading means that the closed look is simply there and the flip book
        // does not run again.
        Assert.Equal((ClickChangerItem.State.Close, 0), (box.state, box.model!.GetComponent<FrameAnimation>()!.curFrame));
    }

    [Fact]
    public void In_a_hand_it_is_held_elsewhere_while_it_is_open()
    {
        var (ida, box) = (place.Add("ida", x: 10), place.Add<ClickChangerItem>("lidgadget", x: 3));
        Assert.True(ida.AttachItem(box, DepthType.Ahead, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        // Sets the state directly, to leave taps out of it. Closed, the height comes from holdY in
        // the row, and open, the item moves to its own offset.
        box.UpdateState(ClickChangerItem.State.Close);
        Assert.Equal(box.itemData.holdY, box.GetLocalPosition().Y);
        box.UpdateState(ClickChangerItem.State.Open);
        Assert.Equal(new(0, -0.2f), box.GetLocalPosition().XY);
    }

    [Fact]
    public void Without_a_flip_book_it_swaps_its_looks_at_once()
    {
        var gadget = place.Add("lidgadget", x: 3);
        place.Tap(gadget);
        // No time is run after the tap, so the looks and the collider must already have changed
        // together.
        Assert.Equal((true, false), (gadget.model!.Find("Open")!.Active, gadget.model.Find("Close")!.Active));
        Assert.Equal((new(1.2f, 2), new(0.4f, 1)), (gadget.coll!.Size, gadget.coll.Offset));
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
    }
}
