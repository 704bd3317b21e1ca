/*
 * Drives area searches, the jitter of a node and timed changes of attached items inside a
 * TestPlace. Vat is the item under test for two of these: Look runs the area searches, while
 * AttachItem, ReleaseAttachItem and LateTick feed, empty and advance its WaitingChanges. AddVat
 * must set the behaviour before it adds the item.
 */
namespace Brambletown.Game.Tests;

/// <summary>Areas, jitter and changes that wait.</summary>
public sealed class KitShapeTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void An_area_gives_the_others_nearest_first_and_makes_no_garbage()
    {
        var vat = AddVat();
        var (far, near, _) = (place.Add("greenblock", x: 5, y: 0.8f), place.Add("blueblock", x: 5.2f, y: 0.4f), place.Add("yellowblock", x: 12));
        // The area spans x 4 to 6, so the yellow block at 12 has to stay out of the list.
        var (area, found) = (new Area(new(5, 1), new(2, 2)), new List<BaseItem>());
        vat.Look(area, found);
        Assert.Equal([near, far], found);
        // The first Look has already grown the list and run the code once, so the second can be
        // held to no allocation at all.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var green = vat.Look(area, found);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Same(far, green);
    }

    [Fact]
    public void An_upright_area_is_mirrored_with_its_item_but_not_tilted()
    {
        var block = place.Add("block", x: 5, y: 1);
        var box = new Node("CheckArea", block.model) { LocalPosition = new(-1, 0.5f, 0) }.AddComponent<BoxCollider>(box => box.Size = new(1, 2));
        var at = block.model!.Position.XY;
        block.Node.SetLocalRotationZ(45);
        // The node is turned by 45 degrees, yet the expected centre keeps its plain offset of -1
        // and 0.5. Mirroring below turns the -1 into 1.
        Assert.Equal(new(at + new Vector2(-1, 0.5f), new(1, 2)), Area.Upright(box));
        block.Node.SetLocalRotationZ(0);
        block.Node.SetLocalScaleX(-1);
        Assert.Equal(new(at + new Vector2(1, 0.5f), new(1, 2)), Area.Upright(box));
    }

    [Fact]
    public void A_jitter_stays_near_its_rest_position_and_returns_to_it()
    {
        var node = new Node("Shaken") { LocalPosition = new(2, 3, -1) };
        var jitter = new Jitter(node);
        place.Run(1);
        for (var i = 0; i < 200; i++)
        {
            if (i % 50 == 0) jitter.Jump(0.05f);
            else jitter.Drift(0.05f, speed: 8);
            // A shift of 0.05 on both axes is about 0.0707 away, which sets the upper limit. The
            // lower one demands that the node is never exactly at rest while it shakes.
            Assert.InRange(Vector2.Distance(node.LocalPosition.XY, new(2, 3)), 1e-6f, 0.071f);
        }
        jitter.Rest();
        Assert.Equal(new(2, 3, -1), node.LocalPosition);
    }

    [Fact]
    public void Each_child_changes_in_its_place_after_its_own_three_seconds()
    {
        var vat = AddVat();
        place.Add("greenblock", x: 16);
        var (first, second, taken) = (place.Add("yellowblock", x: 10), place.Add("blueblock", x: 12), place.Add("yellowblock", x: 14));
        foreach (var (block, x) in new[] { (first, 3.8f), (second, 5), (taken, 6.2f) }) place.Drop(block, x, 3.2f);
        // Taking the third block off before its time is up must cancel its change, which the last
        // assertion confirms.
        place.Drop(taken, 14, 1);
        var depth = first.depthSystem.depthType;
        // Stops in the frame in which the first block changes, or after 300 frames. The second was
        // dropped later, so it is still the blue block it was, next to the blue one that has
        // replaced the yellow.
        for (var frame = 0; frame < 300 && !first.isDestroy; frame++) place.Run(1);
        Assert.Equal(["blueblock", "blueblock"], vat.childItems.Select(child => child.itemData.id));
        Assert.All(vat.childItems, child => Assert.Equal((BaseItem.AttachType.Place, depth), (child.attachType, child.depthSystem.depthType)));
        place.Run(seconds: 3.1f);
        Assert.Equal([("greenblock", 3.8f), ("greenblock", 5)], vat.childItems.Select(child => (child.itemData.id, MathF.Round(child.GetPosition().X, 1))).Order());
        // Three changes are heard: the first block turns blue and then green, the second turns
        // green once.
        Assert.Equal((false, 3), (taken.isDestroy, place.TimesHeard("sound_explode")));
    }

    Vat AddVat()
    {
        place.Scene.SetBehaviour<Vat>("barebench");
        return place.Add<Vat>("barebench", x: 5);
    }

    /// <summary>Yellow turns blue on it, and blue green.</summary>
    sealed class Vat : BaseItem
    {
        /// <summary>
        /// Whatever isn't yellow maps to greenblock, green itself included, so AttachItem has to
        /// keep green out of the waiting list or it would be changed again and again.
        /// </summary>
        readonly WaitingChanges changes = new(item => item.itemData.id == "yellowblock" ? "blueblock" : "greenblock");

        public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
        {
            // An item that the base refuses is not on the vat and must not start to wait.
            if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
            if (item!.itemData.id != "greenblock") changes.Add(item);
            return true;
        }

        public override void ReleaseAttachItem(BaseItem item)
        {
            base.ReleaseAttachItem(item);
            // Without this an item that has left the vat would still change when its time is up.
            changes.Remove(item);
        }

        public override void LateTick()
        {
            base.LateTick();
            changes.Step();
        }

        internal BaseItem? Look(Area area, List<BaseItem> found)
        {
            ItemsIn(area, found);
            // The filter is static and captures nothing, so no closure is made per call. The
            // garbage test depends on that.
            return NearestIn<BaseItem>(area, static item => item.itemData.id == "greenblock");
        }
    }
}
