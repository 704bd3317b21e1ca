/*
 * Checks machines and containers that hand out prizes, and above all when a prize counts as gone
 * so that another may follow. Ready items are added by id, while AddBare gives a chosen class to a
 * plain id to test the class on its own; the prize from such a bare item is a pear. Prizes are
 * tied to their machine through child items or the indexes in createIndexs, and several tests
 * remove a prize to see its place become free.
 */
namespace Brambletown.Game.Tests;

public sealed class PrizeDispenserTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    T AddBare<T>(string id = "baredispenser") where T : BaseItem
    {
        place.Scene.SetBehaviour<T>(id);
        return place.Add<T>(id, x: 8);
    }

    void TapAndWait(Spot at, float seconds)
    {
        place.Tap(at);
        place.Run(seconds);
    }

    /// <summary>
    /// A slot counts as filled when its first child is active.
    /// </summary>
    static int EggsOnShow(BaseItem machine) => machine.model!.Find("Front/GiftEgg")!.Children.Count(slot => slot.Children[0].Active);

    [Fact]
    public void The_egg_machine_gives_as_many_prizes_as_it_has_eggs_and_counts_the_prize_and_not_its_shell()
    {
        var machine = place.Add("arcadeeggmachine", x: 8);
        var crank = machine.model!.Find("Front/Pole")!;
        TapAndWait(crank, 0.2f);
        Assert.InRange(crank.LocalRotation, 60, 90);
        for (var i = 0; i < 7; i++) TapAndWait(crank, 2.7f);
        // Eight taps in all give six eggs and one error sound. The first tap of the loop comes
        // only 0.2 seconds into the turn that is already running.
        Assert.Equal((6, 0, 1), (machine.childItems.Count, EggsOnShow(machine), place.TimesHeard("sound_error")));
        Assert.Equal((0, 0), (machine.model.LocalRotation, crank.LocalRotation));
        Assert.All(machine.childItems, egg => Assert.NotNull(ItemTouchPoint.Of(egg)));

        machine = place.Reload("arcadeeggmachine");
        Assert.Equal(6, machine.childItems.DistinctBy(egg => egg.GetPosition().XY).Count());
        var prize = Assert.Single(machine.childItems[0].childItems);
        machine.childItems[0].QuicklyTouch(null);
        // The egg has been opened, yet its slot stays empty as long as the prize from it exists;
        // only removing the prize brings an egg back.
        Assert.Equal(0, EggsOnShow(machine));
        prize.RemoveSelf();
        Assert.Equal(1, EggsOnShow(machine));
    }

    [Fact]
    public void The_rocket_keeps_its_capsules_stacked_and_replaces_only_those_that_are_gone_for_good()
    {
        place.Add("arcadecapsulerocket", x: 8);
        var rocket = place.Reload("arcadecapsulerocket");
        // Reads the variable rocket at each call, so it also works on the new object after a
        // reload.
        List<BaseItem> FromBelow() => [.. rocket.childItems.OrderBy(capsule => capsule.GetPosition().Y)];
        void AssertStacked(int count)
        {
            place.Run(seconds: 1.5f);
            Assert.Equal(count, rocket.childItems.Count);
            // Five capsules rest at 1.52, 2.64, 3.76, 4.88 and 6.00.
            for (var i = 0; i < count; i++) Assert.Equal(1.52f + 1.12f * i, FromBelow()[i].GetPosition().Y, 0.02f);
        }
        AssertStacked(5);

        var taken = rocket.childItems[0];
        place.Drop(taken, 3, 1);
        // The capsule lying at x 3 still exists, so the rest close up and no new one is made.
        AssertStacked(4);
        place.Drop(taken, 8, 6);
        AssertStacked(5);

        var order = FromBelow().ConvertAll(capsule => capsule.archiveData.index);
        rocket = place.Reload("arcadecapsulerocket");
        Assert.Equal(order, FromBelow().ConvertAll(capsule => capsule.archiveData.index));

        TapAndWait(rocket.childItems[1], 1);
        Assert.Contains(rocket.archiveData.createIndexs, index => place.Scene.GetItem(index)!.itemData.id.StartsWith("arcademini", StringComparison.Ordinal));
        // Of the items the rocket has made, this picks one that cannot change into another, which
        // is the prize and not a closed capsule.
        place.Scene.GetItem(rocket.archiveData.createIndexs.First(index => place.Scene.GetItem(index)!.itemData.changeIds == null))!.RemoveSelf();
        place.Drop(rocket.childItems[0], 3, 1);
        rocket = place.Reload("arcadecapsulerocket");
        // One of five capsules was opened and one carried off, which leaves three. Only the one
        // whose prize was removed is replaced, which makes four.
        AssertStacked(4);
    }

    [Fact]
    public void The_crank_machine_drops_a_prize_and_misses_a_ball_while_it_exists()
    {
        var machine = AddBare<EggMachineBItem>();
        var ball = machine.model!.Find("Front/Ball/0")!;
        TapAndWait(machine, 2);
        TapAndWait(machine, 2);
        // The second tap gives an error instead of a prize, because the first pear still exists.
        Assert.Equal((false, 1), (ball.Active, place.TimesHeard("sound_error")));
        Assert.Single(place.Scene.GetItemsById("pear")).RemoveSelf();
        Assert.True(ball.Active);
        Assert.Equal(-0.3f, ball.LocalPosition.X, 0.0001f);
    }

    /// <summary>
    /// 38 already belongs to the next sector, and a full turn gives the same group as the angles
    /// just below 38.
    /// </summary>
    [Theory]
    [InlineData(37.9f, 4), InlineData(38, 5), InlineData(180, 1), InlineData(349, 2), InlineData(360, 4)]
    public void The_gift_wheel_has_uneven_sectors(float angle, int group) => Assert.Equal(group, EggMachineItem.GetGiftIndex(angle));

    [Fact]
    public void The_gift_wheel_drops_a_prize_in_a_box()
    {
        var machine = AddBare<EggMachineItem>("baregiftwheel");
        TapAndWait(machine, 8.8f);
        // The wheel is still busy after 8.8 seconds; the prize comes within the following 1.5.
        Assert.Empty(machine.archiveData.createIndexs);
        place.Run(seconds: 1.5f);
        Assert.Equal("giftbox", Assert.Single(place.Scene.GetItemsById("pear")).parentItem!.itemData.id);
        Assert.Null(machine.audioPlayer);
    }

    [Fact]
    public void The_gem_box_never_pays_for_the_first_two_taps()
    {
        var box = AddBare<GemBoxItem>();
        for (var round = 0; round < 20; round++)
        {
            var taps = 0;
            // Counts the taps up to and including the one that pays. The limit of 200 ends a round
            // without a prize, and the range below then fails it.
            for (; taps < 200 && box.archiveData.createIndexs.Count == 0; taps++) box.QuicklyTouch(null);
            Assert.InRange(taps, 3, 199);
            // Removing the pear empties createIndexs again, without which the next round would end
            // at zero taps.
            place.Scene.GetItemById("pear")!.RemoveSelf();
        }
    }

    [Fact]
    public void A_capsule_turns_into_its_content_unless_it_carries_something()
    {
        var (capsule, lemon) = (AddBare<GashaponItem>(), place.Add("lemon", x: 3));
        capsule.AttachItem(lemon, DepthType.Ahead, BaseItem.AttachType.Pack, updatePosition: false, attachTypeIndex: -1);
        capsule.QuicklyTouch(null);
        // With the lemon packed in it the capsule must not burst, since it would take the lemon
        // with it.
        Assert.Equal(0, place.TimesHeard("sound_explode"));
        lemon.ReleaseFromParent();
        capsule.QuicklyTouch(null);
        Assert.Single(place.Scene.GetItemsById("pear"));
    }

    [Fact]
    public void The_surprise_box_takes_what_stands_on_it_down_and_out_of_reach()
    {
        var (box, pear) = (AddBare<SurpriseBoxItem>("baresurprisebox"), place.Add("pear", x: 3));
        place.Drop(pear, 8, 2.8f);
        place.Run(seconds: 1f);
        var height = pear.GetPosition().Y;
        box.QuicklyTouch(null);
        place.Run(seconds: 0.2f);
        // The pear sinks 1.2 with the lid, and its collider is off so that it cannot be grabbed
        // inside.
        Assert.Equal(height - 1.2f, pear.GetPosition().Y, 0.01f);
        Assert.False(pear.coll!.Enabled);
        box.QuicklyTouch(null);
        // The collider is back on with the second touch itself, before any time has run.
        Assert.True(pear.coll.Enabled);
    }
}
