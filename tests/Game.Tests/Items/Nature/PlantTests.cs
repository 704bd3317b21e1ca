/*
 * Plays through what happens to plants, trees and a few other outdoor things when they are
 * watered, sawn, trimmed, pushed or tapped. A test usually adds things, drags or taps them, lets
 * time run and then looks items up by id, since growing or felling often replaces one item with
 * another. Reloaded returns the item after a save and load, so anything asserted on it must have
 * survived in the record. Any reference taken before that call belongs to the earlier item and has
 * to be replaced.
 */
namespace Brambletown.Game.Tests;

public sealed class PlantTests : LinkedThingTests
{
    BaseItem? Find(string id) => Place.Scene.GetItemById(id);

    /// <summary>
    /// The behaviour must be set before the item is added, because it decides the class the item is
    /// built with. That lets a plain id such as baregarden act as a bush or a mill.
    /// </summary>
    T Add<T>(string id) where T : BaseItem
    {
        Place.Scene.SetBehaviour<T>(id);
        return Place.Add<T>(id, x: 5);
    }

    /// <summary>
    /// The 1.5 seconds after the drop give the item time to land and to be taken in by whatever it
    /// was dropped on.
    /// </summary>
    void Put(BaseItem item, float x, float y)
    {
        Place.Drop(item, x, y);
        Place.Run(seconds: 1.5f);
    }

    [Theory]
    [InlineData("flowershoppot", "sunflower")]
    [InlineData("flowershoppotfrog", "tulip")]
    [InlineData("flowershopmound", "radish")]
    public void A_seed_grows_twice_under_the_sprinkler_but_only_in_earth(string bedId, string kind)
    {
        var (bed, seed) = (Place.Add(bedId, x: 6.5f), Place.Add($"flowershop{kind}seed", x: 9.5f));
        // The seed lies at 9.5, outside the bed at 6.5, while the sprinkler runs for 9 seconds.
        // That it is still alive afterwards shows that water alone does not make it grow.
        Tap(Place.Add("flowershopsprinkler", x: 8), thenWait: 9);
        Assert.True(seed.IsAlive());
        Put(seed, 6.5f, 2);
        // Waiting for the sprout first and the plant second also checks their order. A seed that
        // skipped the sprout would fail here.
        SecondsUntil(() => Find($"flowershop{kind}sprout") != null);
        SecondsUntil(() => Find($"flowershop{kind}") != null);
        // Two explosion sounds stand for two growth steps, and the plant must have ended up
        // exactly on the bed's place point.
        Assert.Equal((bed.GetPlacePoint().Position.XY, 2), (Item($"flowershop{kind}").GetPosition().XY, Place.TimesHeard("sound_explode")));
        // Single fails on a second child, so neither seed nor sprout may come back with the saved
        // bed.
        Assert.Equal($"flowershop{kind}", Assert.Single(Reloaded(bed).childItems).itemData.id);
    }

    /// <summary>Small hands don't wait for two seconds at each pot.</summary>
    [Fact]
    public void A_can_that_has_watered_one_plant_waters_the_next_one_and_that_one_again_though_it_is_let_go_at_once()
    {
        var can = Place.Add("flowershopcan", x: 14);
        foreach (var (kind, x) in ((string, float)[])[("sunflower", 6), ("tulip", 7.2f)])
        {
            Place.Add("flowershoppot", x);
            Put(Place.Add($"flowershop{kind}seed", x: 10), x, 2);
        }
        Place.Hold(can, 10, 4);
        var spout = can.model!.Find("CheckArea")!;
        // Finds where the finger must go for the spout, not the can, to be over the seed: finger
        // plus seed centre minus spout centre. With the finger at (10, 4), a spout at (9, 3.5) and
        // a seed at (6, 2), the shift is (-3, -1.5) and the finger goes to (7, 2.5).
        var overFirst = new Vector2(10, 4) + ItemTouchPoint.MiddleOf(Item("flowershopsunflowerseed")) - spout.PointToWorld(spout.GetComponent<BoxCollider>()!.Offset);
        Place.Move(overFirst);
        Place.Run(seconds: 2.5f);
        Assert.NotNull(Find("flowershopsunflowersprout"));
        // The pots stand at 6 and 7.2, so the same shift of 1.2 brings the spout over the second
        // one.
        var overNext = overFirst + new Vector2(1.2f, 0);
        Place.Move(overNext);
        // The can is let go after 0.7 seconds, and the sprout may still come during the 1.5
        // seconds that follow.
        Place.Run(seconds: 0.7f);
        Place.Release();
        Place.Run(seconds: 1.5f);
        Assert.NotNull(Find("flowershoptulipsprout"));
        // The second pot is watered again here. No Run follows, so the tulip must be there when
        // Drop returns, while the sunflower must remain a sprout because the can is no longer over
        // it.
        Place.Drop(can, overNext.X, overNext.Y);
        Assert.NotNull(Find("flowershoptulip"));
        Assert.NotNull(Find("flowershopsunflowersprout"));
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(3)]
    public void The_saw_fells_the_fir_for_good_and_it_lies_until_it_is_picked_up(float seconds)
    {
        var (fir, saw) = (Place.Add<ChristmasTreeBItem>("icerinkfirtree", x: 5, y: 2), Place.Add("icerinksaw", x: 12));
        Tap(saw);
        Place.Hold(saw, 12, 2.5f);
        Place.Move(new Vector2(5, 2.5f));
        Place.Run(seconds);
        Place.Release();
        Place.Run(seconds: 3);
        var felled = Assert.Single(Place.Scene.GetItemsById("icerinkfirtreefelled"));
        // IEEERemainder brings an angle into the range from -180 to 180, so a fir stored at 270
        // also counts as -90.
        Assert.Equal(-90, MathF.IEEERemainder(felled.Node.Rotation, 360), 0.5f);
        Put(felled, 10, 1.5f);
        Assert.Equal(0, MathF.IEEERemainder(felled.Node.Rotation, 360), 0.5f);
        fir = Reloaded(fir);
        // After loading, the stump must remain a stump: no cutting, no visible tree and no
        // collider, with only the stopping object active.
        Assert.Equal((false, false, false, false), (fir.CanColl(), IsShown(fir, "Tree"), fir.coll!.Enabled, fir.stopIPA!.Active));
    }

    [Fact]
    public void Once_the_felled_fir_is_gone_another_one_has_grown_by_the_next_visit()
    {
        var fir = Place.Add<ChristmasTreeBItem>("icerinkfirtree", x: 5);
        // Calling the handler directly fells the fir without a saw or any waiting.
        fir.OnCollAction(fir);
        fir = Reloaded(fir);
        Assert.False(fir.CanColl());
        var felled = Item("icerinkfirtreefelled");
        Assert.True(felled.CanDestory());
        // As long as the felled tree exists, the loaded fir stays cut. Its removal is what lets
        // the next load bring the tree back.
        felled.RemoveSelf();
        fir = Reloaded(fir);
        Assert.Equal((true, true), (fir.CanColl(), IsShown(fir, "Tree")));
    }

    [Fact]
    public void A_fir_that_would_leave_no_tree_stays_standing()
    {
        // The fir's row now creates a block instead of a tree. Felling has to notice this before
        // it changes anything, hence isCut stays false and no block appears.
        SceneModel.Instance.GetItemData("icerinkfirtree")!.createIds = ["block"];
        var fir = Place.Add<ChristmasTreeBItem>("icerinkfirtree", x: 5);
        fir.OnCollAction(fir);
        Assert.Equal((false, false, null), (fir.CanColl(), fir.isCut, Find("block")));
        Assert.Contains(Place.Logged, line => line.Message.Contains("icerinkfirtree配置错误"));
        // The error is expected, so it is taken out of the log once it has been checked.
        Place.Logged.Clear();
    }

    [Fact]
    public void New_trimmings_push_the_old_ones_off_also_after_a_save()
    {
        var fir = Place.Add("icerinkfirtreefelled", x: 5);
        Put(Place.Add("icerinkbaubles", x: 10), 5, 2.5f);
        fir = Reloaded(fir);
        // The baubles have been used up as an item and live on as the fir's shown Light/1.
        Assert.Equal((true, null), (IsShown(fir, "Light/1"), Find("icerinkbaubles")));
        Put(Place.Add("icerinkstars", x: 10), 5, 2.5f);
        // Putting on the stars must swap the lights and also bring the baubles back as an item of
        // their own.
        Assert.Equal((false, true, true), (IsShown(fir, "Light/1"), IsShown(fir, "Light/3"), Find("icerinkbaubles") != null));

        Put(Place.Add("icerinksweets", x: 10), 5, 2.5f);
        var (baubles, stars) = (Find("icerinkbaubles")!, Find("icerinkstars")!);
        // Both boxes were pushed off the same tree, so their centres must be at least one box
        // width apart for each to be reachable.
        Assert.True(Math.Abs(baubles.GetPosition().X - stars.GetPosition().X) >= baubles.coll!.Size.X, "one box hides the other");

        var stranger = Place.Add("icerinksweets", x: 10);
        stranger.itemData.scriptParams = "palm";
        // Size and offset are noted before the tap, because a refused trimming must get back
        // exactly this collider after being dragged.
        var box = (stranger.coll!.Size, stranger.coll.Offset);
        Tap(stranger);
        Assert.Equal(box, (stranger.coll.Size, stranger.coll.Offset));
        Put(stranger, 5, 2.5f);
        // With other scriptParams the box does not suit this fir: the fir keeps state 2 and the
        // box does not stay in its drag model.
        Assert.Equal((2, box, false), (fir.archiveData.state, (stranger.coll.Size, stranger.coll.Offset), IsShown(stranger, "DragModel")));
    }

    [Fact]
    public void A_fleece_that_is_spun_or_dyed_hands_its_trimmings_back()
    {
        foreach (var (i, vat) in new[] { "woolshopwheel", "woolshoppotsky" }.Index())
        {
            // The wheel stands at 5 and the pot at 12, both clear of the fleece at 2, where the
            // bows are put on.
            var (x, fleece) = (5 + 7 * i, Place.Add("woolshopfleece", x: 2));
            var machine = Place.Add(vat, x: x);
            Put(Place.Add("woolshopbows", x: 9), 2, 1);
            Assert.Equal((2, null), (fleece.archiveData.state, Find("woolshopbows")));
            Put(fleece, x, machine.GetPosition().Y + 1.6f);
            Place.Run(seconds: 3);
            // The fleece is used up by the machine, and its state must be back at 0, which shows
            // that the bows were taken off first.
            Assert.Equal((true, 0), (fleece.isDestroy, fleece.archiveData.state));
            Assert.Null(Assert.Single(Place.Scene.GetItemsById("woolshopbows")).parentItem);
            // Without this, the second round would find two sets of bows and Single would fail.
            Find("woolshopbows")!.RemoveSelf();
        }
    }

    [Fact]
    public void A_plant_with_two_stages_grows_once()
    {
        var plant = Add<GrowPlantBItem>("baregarden");
        Assert.False(IsShown(plant, "Platform"));
        // GrowUp hands back the same object, so this plant changes its stage in place. In the last
        // stage it returns null, as checked after loading.
        Assert.Same(plant, plant.GrowUp());
        plant = Reloaded(plant);
        Assert.Equal((false, true, true, null), (IsShown(plant, "State1"), IsShown(plant, "State2"), IsShown(plant, "Platform"), plant.GrowUp()));
    }

    [Fact]
    public void What_a_bush_hides_is_out_of_reach_until_it_has_been_pushed_aside()
    {
        var (bush, cup) = (Add<BushItem>("baregarden"), Place.Add("cup", x: 9));
        Put(cup, 5, 2.2f);
        Assert.Equal((bush, false), (cup.parentItem, cup.coll!.Enabled));
        Tap(bush, thenWait: 0.5f);
        // After half a second the mask is halfway, at 0.75 of 1.5.
        Assert.Equal(0.75f, bush.frontMask!.LocalPosition.X, 0.1f);
        // A touch during the push must not turn it round, and a load in the middle of it must put
        // mask and collider at the end, 1.5.
        bush.QuicklyTouch(null);
        bush = Reloaded(bush);
        Assert.Equal((1.5f, 1.5f, true), (bush.frontMask!.LocalPosition.X, bush.coll!.Offset.X, Item("cup").coll!.Enabled));
    }

    [Fact]
    public void The_sails_turn_clockwise_after_a_save_and_stop_where_they_are()
    {
        var mill = Add<WindMillItem>("baregarden");
        Tap(mill);
        mill = Reloaded(mill);
        // Loading builds a new model, so the sails have to be found after it.
        var sails = mill.model!.Find("WindMill")!;
        var before = sails.Rotation;
        Place.Run(seconds: 0.5f);
        // Clockwise is negative: half a second gives -90 degrees, a speed of 180 degrees a second.
        // The remainder keeps this right when the angle passes a full turn.
        Assert.Equal(-90, MathF.IEEERemainder(sails.Rotation - before, 360), 4f);
        Tap(mill);
        before = sails.Rotation;
        Place.Run(seconds: 0.5f);
        Assert.Equal(before, sails.Rotation);
    }

    [Fact]
    public void The_whale_takes_no_tap_until_its_longer_flip_book_has_ended()
    {
        var whale = Place.Add("whale", x: 5);
        Tap(whale, thenWait: 0.86f);
        // The flip book still runs here, so this touch must add no sound. About 0.3 seconds later
        // it is over and a tap counts again.
        whale.QuicklyTouch(null);
        Place.Run(seconds: 0.3f);
        Assert.Equal(1, Place.TimesHeard("sound_whale_1"));
        Tap(whale);
        Assert.Equal(2, Place.TimesHeard("sound_whale_1"));
    }
}
