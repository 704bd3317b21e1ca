/*
 * Tests who may lie in a bed, where guests and sleepers end up, and that nothing gets lost under a
 * blanket or hangs through the frame. DropIn lets a guest go a little above the bed's LiePoint and
 * returns it, so that its parentItem tells whether the bed took it. Several tests go through the
 * rows of the item data with one kind of bed and collect what fails in a list. A bed is replaced
 * by what Reloaded returns before it is asked what it remembers.
 */
namespace Brambletown.Game.Tests;

public sealed class BedTests : FurnitureTests
{
    BaseItem DropIn(BaseItem bed, string id) => DropOver(bed, "LiePoint", id, above: 0.6f);

    void AssertGives(BaseItem bed)
    {
        // Looks just three frames after the touch, while the bed is still squashed. After a longer
        // wait its scale could be 1 again.
        place.Run(3);
        Assert.NotEqual(1, bed.model!.LocalScale.Y);
    }

    [Theory]
    [InlineData("", "teddy", true)]
    [InlineData("OnlyBaby", "teddy", false)]
    [InlineData("OnlyBaby", "baby1", true)]
    [InlineData("ChildLie", Kid, true)]
    [InlineData("ChildLie", Adult, false)]
    [InlineData("", Adult, true)]
    public void The_cot_takes_one_of_those_that_its_row_allows(string parameters, string id, bool isTaken)
    {
        (Row("cot").scriptParams, Row("cot").lieType) = (parameters, 1);
        // The row is changed before the cot is added, so the cot finds its rules there from the
        // start.
        var cot = place.Add("cot", x: 8);
        Assert.Equal(isTaken, DropIn(cot, id).parentItem == cot);
        // The baby would be allowed by all these rows, so it gets in just when the first guest was
        // turned away. That shows both that there is one place and that a refusal leaves it free.
        Assert.Equal(!isTaken, DropIn(cot, "baby3").parentItem == cot);
    }

    [Fact]
    public void The_swan_tucks_in_its_sleeper()
    {
        var bed = place.Add("hotelbed", x: 8);
        DropIn(bed, "teddy");
        DropIn(bed, Adult);
        place.Run(seconds: 1);
        // Written down before the reload. Places reads the variable bed, so the later call
        // describes the reloaded one.
        var places = Places();
        bed = Reloaded(bed);
        place.Run(seconds: 1);
        Assert.Equal("Front/State2", Shown(bed, "Front/State1", "Front/State2"));
        Assert.Equal(places, Places());
        bed.ReleaseAllAttachItems();
        Assert.Equal("Front/State1", Shown(bed, "Front/State1", "Front/State2"));

        // Sorted by id, as the order of the children may differ after a reload, and rounded to two
        // digits.
        string Places() => string.Join(' ', bed.childItems.OrderBy(static item => item.itemData.id).Select(static item => $"{item.itemData.id} {item.GetLocalPosition().XY:F2}"));
    }

    [Theory]
    [InlineData(Adult, "cup")]
    [InlineData(Kid, "cup")]
    [InlineData(Kid, "teddy")]
    public void Nothing_that_a_sleeper_holds_hangs_through_the_bed(string id, string thing)
    {
        var bed = place.Add("hotelbed", x: 8);
        foreach (var hand in (BaseItem.AttachType[])[BaseItem.AttachType.LeftHandTake, BaseItem.AttachType.RightHandTake])
        {
            var (sleeper, held) = (place.Add(id, x: 2), place.Add(thing, x: 4));
            // Attached directly, so that it is certain which hand holds the thing when the sleeper
            // is dropped.
            Assert.True(sleeper.AttachItem(held, DepthType.Front, hand, updatePosition: true, attachTypeIndex: -1));
            var point = Part(bed, "LiePoint").Position;
            place.Drop(sleeper, point.X, point.Y + 0.6f);
            place.Run(seconds: 2);
            Assert.Equal((bed, sleeper), (sleeper.parentItem, held.parentItem));
            Assert.True(held.Node.Position.Y > sleeper.Node.Position.Y, $"{hand}: it hangs down.");
            // The same bed serves both hands, so it has to be empty before the next sleeper comes.
            TakeAway(sleeper);
        }
    }

    [Fact]
    public void Neither_blanket_nor_sleeper_hides_what_is_put_to_bed()
    {
        var lost = new List<string>();
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.scriptType == ItemScriptTypeConst.BED_A && row.canPlaceTypes != null).ToList())
        {
            var bed = place.Add(row.id, x: 8);
            // Each bed has its own heights, read from the colliders of its two surfaces.
            var (mattress, blanket) = (HeightOf("Mattress"), HeightOf("Board"));
            foreach (var id in new[] { "teddy", "baby1" })
            {
                var guest = DropIn(bed, id);
                Check(guest, mattress);
                var sleeper = DropIn(bed, Adult);
                // The same guest is checked twice: it lies on the mattress first and has to come
                // up onto the blanket when the sleeper gets in.
                Check(guest, blanket);
                Assert.Same(bed, sleeper.parentItem);
                guest.RemoveSelf();
                // Now the other order: the sleeper is there already, so the guest has to land on
                // the blanket at once.
                guest = DropIn(bed, id);
                Check(guest, blanket);
                guest.RemoveSelf();
                sleeper.RemoveSelf();
            }
            bed.RemoveSelf();

            float HeightOf(string surface) => Part(bed, "Platform/" + surface).GetComponent<BoxCollider>()!.Bounds.Center.Y;

            void Check(BaseItem guest, float height)
            {
                place.Run(seconds: 1);
                // Fails if the guest has left the bed, or if it is more than 0.02 above or below
                // the surface.
                if (guest.parentItem != bed || MathF.Abs(guest.GetPosition().Y - height) > 0.02f) lost.Add($"{guest.itemData.id} in {row.id}");
            }
        }
        Assert.Empty(lost);
    }

    [Fact]
    public void What_is_let_go_over_a_made_bed_is_not_lost_under_its_blanket()
    {
        var lost = new List<string>();
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.scriptType == ItemScriptTypeConst.BED_A).ToList())
        {
            var (bed, apple) = (place.Add(row.id, x: 8), place.Add("apple", x: 3));
            var mattress = Part(bed, "Platform/Mattress").GetComponent<BoxCollider>()!.Bounds.Max.Y;
            foreach (var x in (float[])[-0.3f, 0.3f, 0.9f])
            {
                // One apple is dropped at three places along the bed, always from 0.4 above the
                // mattress.
                place.Drop(apple, bed.GetPosition().X + x, mattress + 0.4f);
                place.Run(seconds: 1);
                // It counts as lost when less than 0.3 of it can be seen.
                if (Eyes.See(apple).Share < 0.3f) lost.Add($"{row.id} at {x}");
            }
            apple.RemoveSelf();
            bed.RemoveSelf();
        }
        Assert.Empty(lost);
    }

    [Fact]
    public void The_sleeping_bag_rolls_out_and_up_but_not_with_a_sleeper()
    {
        foreach (var id in new[] { "beachsleepingroll", "beachsleepingbag", "beachsleepingroll" })
        {
            // Adds the roll the first time. After that each tap must have left the other form in
            // the scene, so it is found by its id and a bag remains at the end.
            place.Tap(place.Scene.GetItemById(id) ?? place.Add(id, x: 8));
            place.Run(seconds: 1f);
            Assert.Null(place.Scene.GetItemById(id));
        }
        var bag = place.Scene.GetItemById("beachsleepingbag")!;
        var sleeper = DropIn(bag, Kid);
        bag.QuicklyTouch(null);
        // Three clicks come from the three taps above. The touch with a sleeper inside adds none
        // and leaves the bag as it is.
        Assert.Equal((bag, 3), (sleeper.parentItem, place.TimesHeard(AudioConst.BTN_1)));
        AssertGives(bag);
    }

    [Fact]
    public void The_pull_out_bed_takes_nothing_while_it_is_in_and_stays_out_under_a_sleeper()
    {
        var bed = Reloaded(place.Add<SleepingDrawerlItem>("firestationdrawerbed", x: 6));
        // The cast gives null both for no parent and for a parent that is something else, so it
        // doesn't matter where the guest lands, as long as it isn't in the bed.
        Assert.Equal((null, null), (DropIn(bed, "teddy").parentItem as SleepingDrawerlItem, DropIn(bed, Kid).parentItem as SleepingDrawerlItem));
        place.Tap(bed);
        place.Run(seconds: 0.3f);
        place.Tap(bed);
        // The second tap falls into the movement and doesn't turn it round. The bed counts as open
        // from the start, but has its full width of 6.4 only after the movement.
        Assert.Equal((true, true, 3.46f), (bed.isOpen, bed.isPlayAnim, bed.GetWidth()));
        place.Run(seconds: 1f);
        Assert.Equal(bed, DropIn(bed, Adult).parentItem);
        bed = Reloaded(bed);
        // With a sleeper in it the bed doesn't go in. It stays open, plays no movement and just
        // gives a little.
        bed.QuicklyTouch(null);
        Assert.Equal((true, false, 6.4f), (bed.isOpen, bed.isPlayAnim, bed.GetWidth()));
        AssertGives(bed);
    }

    [Theory]
    [InlineData("kindergartenbed", 1.3f)]
    [InlineData("greenhousebed", 1.52f)]
    [InlineData("beehivesbed", 0.92f)]
    public void A_small_bed_keeps_toys_in_sight_and_lays_babies_down(string id, float blanketTop)
    {
        var bed = place.Add(id, x: 8);
        var at = bed.GetPosition().XY;
        var toy = place.Add("teddy", x: 3);
        place.Drop(toy, at.X + 0.5f, at.Y + 2.2f);
        place.Run(seconds: 1);
        // The toy is let go 2.2 above the bed and must come to rest at the height of the blanket,
        // not under it.
        Assert.Equal((bed, blanketTop), (toy.parentItem, MathF.Round(toy.GetPosition().Y - at.Y, 2)));
        toy.RemoveSelf();
        var baby = place.Add("baby1", x: 3);
        place.Drop(baby, at.X + 0.5f, at.Y + 1.8f);
        // A baby in the same place doesn't stand on the blanket like the toy but takes the left
        // lying place.
        Assert.Equal((bed, BaseItem.AttachType.LieLeftPlace), (baby.parentItem, baby.attachType));
    }
}
