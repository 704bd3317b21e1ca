/*
 * Checks who gets a thing that is let go: another block that it merges with, a bin, a head, a
 * hand, a mouth or a seat. TestPlace drops the things at chosen points, and time then runs until
 * the outcome shows in parents, attach types and what is still alive. For heads, hands and mouths
 * there is Doll, a small item whose slots report to it through ItemComponentTrigger and whose
 * answers a test can change.
 */
namespace Brambletown.Game.Tests;

/// <summary>A thing is let go over others: who takes it?</summary>
public sealed class DropTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Two_things_make_a_third_one_where_the_touched_one_stood()
    {
        var (yellow, blue) = (place.Add("yellowblock", x: 4), place.Add("blueblock", x: 10));
        place.Drop(yellow, 10.2f, 1.3f);
        place.Run(1f);

        Assert.False(yellow.IsAlive() || blue.IsAlive());
        var green = Assert.Single(place.Scene.GetItemsById("greenblock"));
        // The drop was at (10.2, 1.3), so exactly (10, 1) shows that the new block took the place
        // of the blue one and not of the dropped one.
        Assert.Equal(new(10, 1), green.GetPosition().XY);
        Assert.Equal(1, place.TimesHeard("sound_explode"));
    }

    [Fact]
    public void What_they_make_doesnt_vanish_with_the_tray_that_was_let_go()
    {
        var (tray, blue) = (place.Add("traybench", x: 4), place.Add("blueblock", x: 10, y: 3));
        place.Drop(tray, 10, 0.85f);
        place.Run(1f);
        Assert.False(tray.IsAlive() || blue.IsAlive());
        // A removed thing takes along what it carries, so the new block must not hang on the tray
        // when that goes.
        Assert.Single(place.Scene.GetItemsById("greenblock"));
    }

    [Fact]
    public void What_they_make_on_a_table_in_the_air_is_no_smaller_on_the_ground()
    {
        var (table, yellow, blue) = (place.Add("tabledesk", x: 8), place.Add("yellowblock", x: 3), place.Add("blueblock", x: 14));
        place.Drop(blue, 8, 3);
        // Finger 1 keeps the table up, which leaves finger 0 free to drop the yellow block.
        place.Hold(table, 8, 3, finger: 1);
        // Reads where the blue block is now, as it has moved along with the table.
        place.Drop(yellow, blue.GetPosition().X, blue.GetPosition().Y + 0.3f);
        place.Release(1);
        place.Run(1);

        var green = Assert.Single(place.Scene.GetItemsById("greenblock"));
        Assert.Same(table, green.parentItem);
        // Local scale counts against the parent, so it must be 1 whatever size the table had while
        // it was held.
        Assert.Equal(new(1, 1, 1), green.GetLocalScale());
    }

    [Fact]
    public void They_dont_if_one_of_them_carries_something_and_then_it_falls()
    {
        var (bench, yellow, blue) = (place.Add("barebench", x: 10), place.Add("yellowblock", x: 4), place.Add("blueblock", x: 6));
        place.Drop(blue, 10, 3);
        place.Run(1f);
        place.Drop(yellow, 10.2f, 3.3f);
        place.Run(1f);

        // Both are alive and have the bench itself as parent: nothing was merged, and the yellow
        // one didn't end up on the blue one.
        Assert.Same(bench, blue.parentItem);
        Assert.Same(bench, yellow.parentItem);
    }

    [Fact]
    public void A_bin_swallows_what_may_be_thrown_away_and_nothing_else()
    {
        var (bin, yellow, green) = (place.Add("barebin", x: 10), place.Add("yellowblock", x: 4), place.Add("greenblock", x: 6));
        place.Drop(green, 10, 2.4f);
        place.Run(1f);
        Assert.True(green.IsAlive());
        // Moves the refused block away first, so that the yellow one meets only the bin at the
        // same point.
        place.Drop(green, 6, 1);
        place.Drop(yellow, 10, 2.4f);
        // Holds right after the drop, before time runs: the block is already marked and belongs to
        // the bin, but it lives on until the swallowing is done.
        Assert.True(yellow.IsDestroy);
        Assert.Same(bin, yellow.parentItem);

        place.Run(0.5f);
        Assert.False(yellow.IsAlive());
        Assert.Equal(1, place.TimesHeard("sound_destroy_1"));
        Assert.True(bin.GetLocalScale().X > 1, "It is full for a moment.");
        // Half a second after the drop the bin is still swollen; 0.3 seconds later it must have
        // its usual size again.
        place.Run(0.3f);
        Assert.Equal(new(1, 1, 1), bin.GetLocalScale());
    }

    [Fact]
    public void Below_its_mouth_a_bin_takes_nothing()
    {
        var (_, yellow) = (place.Add("barebin", x: 10), place.Add("yellowblock", x: 4));
        place.Drop(yellow, 10, 1.3f);
        // The mark is set at the drop itself, as the test above shows, so no time needs to run
        // here.
        Assert.False(yellow.IsDestroy);
    }

    [Fact]
    public void A_hat_is_put_on_if_the_head_wants_it_and_else_held_if_a_hand_is_there()
    {
        var (doll, hat) = (AddDoll(x: 10), place.Add("hatblock", x: 4));
        place.Drop(hat, 10, 4);
        place.Run(1f);
        Assert.Equal(BaseItem.AttachType.PutHead, hat.attachType);
        Assert.Equal(new(0.5f, 0.25f), hat.GetLocalPosition().XY);

        // From now on the head refuses. The hand's slot is at the same point, so the same kind of
        // drop can end there.
        doll.wantsHat = false;
        place.Drop(hat, 10, 4.1f);
        place.Run(1f);
        Assert.Equal(BaseItem.AttachType.LeftHandTake, hat.attachType);
        // Each slot that reported something over it must also have reported its leaving, even when
        // the hat was taken.
        Assert.Equal(0, doll.touching);
    }

    [Fact]
    public void A_mouth_eats_what_can_be_eaten()
    {
        var (doll, cookie, block) = (AddDoll(x: 10), place.Add("cookieblock", x: 4), place.Add("block", x: 6));
        place.Drop(block, 10, 4);
        place.Drop(cookie, 10, 4);
        place.Run(1);
        // The block was dropped at the same point before and isn't listed, though the doll says
        // yes to eating in general.
        Assert.Equal(["cookieblock"], doll.eaten);
        Assert.False(cookie.IsAlive());
        Assert.True(block.IsAlive());
    }

    [Fact]
    public void Legs_find_a_seat_by_its_area_and_other_things_by_themselves()
    {
        var met = new List<string>();
        var leg = new Node("leg") { LocalPosition = new(20, 1, 0) };
        leg.AddComponent<Engine.Body>();
        leg.AddComponent<BoxCollider>(box => box.IsTrigger = true);
        ItemComponentTrigger.AddTo(leg, place.Add("block", x: 1), ItemComponentTrigger.Type.LeftLeg,
            (item, _) => met.Add("to " + item.itemData.id), (item, _) => met.Add("from " + item.itemData.id));
        place.Add("barechair", x: 5);
        place.Add("greenblock", x: 10);

        // The stops are in the chair's seat, above it at the same x, at the green block and away
        // from everything. The second one shows that leaving the seat area is enough, without
        // moving sideways.
        foreach (var (x, y) in new[] { (5, 1.2f), (5, 3.5f), (10, 1), (20, 1) })
        {
            leg.LocalPosition = new(x, y, 0);
            place.Run(1);
        }
        Assert.Equal(["to barechair", "from barechair", "to greenblock", "from greenblock"], met);
    }

    Doll AddDoll(float x)
    {
        var node = new Node("doll") { LocalPosition = new(x, 4, 0) };
        var head = new Node("Head", new Node("Model", node));
        head.AddComponent<BoxCollider>();
        var doll = node.AddComponent<Doll>();
        doll.Init(new() { itemData = new() });
        // The slots get no position of their own, so all three lie over each other at the doll's.
        // What takes a thing there is decided by the rules and not by aim. The mouth has no take
        // function, since food goes to EatThings.
        foreach (var type in new[] { ItemComponentTrigger.Type.Mouth, ItemComponentTrigger.Type.Head, ItemComponentTrigger.Type.LeftHand })
        {
            var slot = new Node(type.ToString(), node);
            slot.AddComponent<BoxCollider>();
            ItemComponentTrigger.AddTo(slot, doll, type, (_, _) => doll.touching++, (_, _) => doll.touching--, type == ItemComponentTrigger.Type.Mouth ? null : doll.Take);
        }
        return doll;
    }

    sealed class Doll : BaseItem
    {
        public readonly List<string> eaten = [];
        public bool wantsHat = true;

        /// <summary>How many of its slots something is held over.</summary>
        public int touching;

        public override bool CanEatThings() => true;

        public override void EatThings(BaseItem item) => eaten.Add(item.itemData.id);

        public override bool CanPutHead(BaseItem item) => wantsHat;

        /// <summary>
        /// Makes the slot the parent before attaching, and the attaching leaves the position alone.
        /// Returns the slot's node if the item was accepted and null if not. Every slot but the
        /// head counts as the left hand, which holds because the mouth isn't given this function.
        /// </summary>
        public Node? Take(BaseItem item, ItemComponentTrigger slot)
        {
            item.SetParent(slot.Node);
            var kind = slot.type == ItemComponentTrigger.Type.Head ? AttachType.PutHead : AttachType.LeftHandTake;
            return AttachItem(item, DepthType.Front, kind, updatePosition: false, attachTypeIndex: 0) ? slot.Node : null;
        }
    }
}
