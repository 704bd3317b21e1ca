/*
 * Checks two machines that work in rounds: a mill that grinds food into milk for its tub, and a
 * house that turns food into dumplings. Both are switched by a tap, finish a round that has begun,
 * and refuse a tap while they run out. Feed drops food at the machine's own place point. Many
 * tests save at an awkward moment and compare what is in the room some seconds later.
 */
namespace Brambletown.Game.Tests;

public class MillTests : Meal
{
    const string House = "sushibardumplinghouse", Mill = "sushibarmill", Tub = "sushibarmilktub";

    SoyMilkGrinderItem MillWithTub()
    {
        // The tub is put in first and the room loaded again, so that the mill returned here was
        // loaded in a room with its tub.
        place.Add(Tub, x: 9.6f);
        return Reload(place.Add<SoyMilkGrinderItem>(Mill, x: 8));
    }

    BaseItem Feed(MillItem mill, string id)
    {
        var food = place.Add(id, x: 2);
        // Asked for at each feeding, because the platform moves while the mill runs.
        var point = mill.GetPlacePoint().Position;
        place.Drop(food, point.X, point.Y + 0.5f);
        return food;
    }

    /// <summary>
    /// Counts all three colours together, so a test doesn't depend on which ones were made.
    /// </summary>
    int Dumplings() => ((string[])["white", "pink", "green"]).Sum(kind => place.Scene.GetItemsById("sushibardumpling" + kind).Count());

    [Fact]
    public void The_mill_keeps_one_food_until_it_is_on_and_its_milk_takes_the_colour_of_the_last()
    {
        var mill = MillWithTub();
        var figure = mill.model!.Find("Spine")!.GetComponent<SkeletalAnimation>()!;
        // The tub draws its milk from the mill's own figure, so colouring the figure colours the
        // tub as well.
        Assert.Same(figure, Find(Tub)!.model!.Find("Milk")!.GetComponent<SkeletonPartsRenderer>()!.Figure);
        // The platform's resting place is noted while the mill is off; later it must have sunk by
        // more than 0.3 and come back exactly.
        var (berry, rest) = (Feed(mill, "strawberry"), mill.GetPlatform().LocalPosition);
        // The strawberry takes the one place, so the pear is refused; the strawberry then stays
        // whole while the mill is off.
        Assert.NotSame(mill, Feed(mill, "pear").parentItem);
        place.Run(seconds: 3);
        Assert.Same(mill, berry.parentItem);

        place.Tap(mill);
        place.Run(seconds: 2);
        Assert.True(mill.GetPlatform().LocalPosition.Y < rest.Y - 0.3f);
        place.Run(seconds: 3);
        Assert.Null(Find("strawberry"));
        Assert.Equal(rest, mill.GetPlatform().LocalPosition);

        var green = Feed(mill, "kiwi").itemData.bodyColor;
        place.Run(seconds: 7);
        // The kiwi came last, so its green must have replaced the strawberry's colour both in the
        // figure and in what the tub gives out.
        Assert.Equal((green, green), (figure.Skeleton!.GetColor("bucket_milk"), ((ItemCreatorHItem)Find(Tub)!).GetColor()));
        Assert.NotNull(Hums(mill));
    }

    [Fact]
    public void Switched_off_the_mill_finishes_its_round_and_saved_running_it_grinds_after_loading()
    {
        var mill = MillWithTub();
        place.Tap(mill);
        place.Run(seconds: 2.5f);
        // Switched off within a round, the mill runs on. The tap 0.4 seconds later gives an error
        // and doesn't switch it on again; two seconds later it is still and silent.
        place.Tap(mill);
        place.Run(seconds: 0.4f);
        place.Tap(mill);
        Assert.Equal((1, true), (place.TimesHeard("sound_error"), Hums(mill) != null));
        place.Run(seconds: 2);
        Assert.Equal((false, null), (mill.IsRunning, Hums(mill)));

        Feed(mill, "soybeans");
        place.Tap(mill);
        // Saved right after the tap, with the beans still whole, so that the grinding has to
        // happen after loading.
        mill = Reload(mill);
        Assert.NotNull(Find("soybeans"));
        place.Run(seconds: 7);
        Assert.Equal((true, null), (mill.IsRunning, Find("soybeans")));
    }

    [Fact]
    public void Without_its_tub_the_mill_refuses_taps_and_food_and_frees_what_lay_on_it()
    {
        var mill = MillWithTub();
        Feed(mill, "soybeans");
        // The beans lie on the mill when its tub goes, and the save then keeps a mill without a
        // tub.
        Find(Tub)!.RemoveSelf();
        place.Run(2);
        mill = Reload(mill);
        place.Run(seconds: 1);
        // Being able to carry the beans away, with no child left behind, shows that the mill no
        // longer holds them.
        place.Drop(Find("soybeans")!, 14, 1);
        Assert.Empty(mill.childItems);
        Assert.NotSame(mill, Feed(mill, "pear").parentItem);
        place.Tap(mill);
        Assert.Equal((false, 1), (mill.isOpen, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void The_running_house_makes_three_dumplings_of_a_food_also_when_it_is_switched_off_meanwhile()
    {
        var house = place.Add<TangyuanMakingMachineItem>(House, x: 8);
        place.Tap(house);
        place.Run(seconds: 6);
        // Kept because the riceball can't be found by its id once it is swallowed, while its entry
        // can still be found by this index.
        var name = Feed(house, "riceball").archiveData.index;
        place.Run(seconds: 2);
        // Between swallowing and making there is neither riceball nor dumpling, and no other food
        // is taken.
        Assert.Equal((null, 0), (Find("riceball"), Dumplings()));
        Assert.False(house.CanPlaceItem(place.Add("pear", x: 15)));
        // Switching off now must not lose the food: the tap after it is refused, and the three
        // dumplings still come before the house stops.
        place.Tap(house);
        place.Run(seconds: 0.4f);
        place.Tap(house);
        Assert.Equal((1, true), (place.TimesHeard("sound_error"), Hums(house) != null));
        place.Run(seconds: 3);
        Assert.Equal((3, false, null), (Dumplings(), house.IsRunning, Hums(house)));
        // So the riceball isn't back at the next visit, until it is eaten.
        Assert.NotNull(place.Scene.GetItem(name));
    }

    [Fact]
    public void A_food_taken_off_the_resting_house_is_safe_and_one_saved_on_the_running_house_is_made()
    {
        var house = place.Add<TangyuanMakingMachineItem>(House, x: 8);
        var pear = Feed(house, "pear");
        place.Run(seconds: 1);
        Assert.Same(house, pear.parentItem);
        // Taken off before the tap, the pear must not be remembered by the house; eight seconds of
        // running leave it whole.
        place.Drop(pear, 15, 1);
        place.Tap(house);
        place.Run(seconds: 8);
        Assert.Equal((pear, 0), (Find("pear"), Dumplings()));

        Feed(house, "riceball");
        // The opposite case: the riceball lies on the running house when it is saved and has to be
        // made after loading.
        house = Reload(house);
        place.Run(seconds: 8);
        Assert.Equal((null, 3, true), (Find("riceball"), Dumplings(), house.IsRunning));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Saved_after_it_has_swallowed_the_house_still_makes_its_dumplings_once(bool staysOn)
    {
        var house = place.Add<TangyuanMakingMachineItem>(House, x: 8);
        place.Tap(house);
        Feed(house, "riceball");
        // Two seconds bring the save between swallowing and making, the moment at which the food
        // could be lost.
        place.Run(seconds: 2);
        if (!staysOn) place.Tap(house);
        Assert.Equal((null, 0), (Find("riceball"), Dumplings()));
        // The first visit must make the three dumplings; the second must still count three, which
        // shows that the save no longer holds the finished round as open. The switch keeps its
        // position both times.
        for (var visit = 0; visit < 2; visit++)
        {
            house = Reload(house);
            place.Run(seconds: 8);
            Assert.Equal((3, staysOn), (Dumplings(), house.IsRunning));
        }
    }

    /// <summary>Fed with its own dumplings, it would make three times as many each time.</summary>
    [Fact]
    public void However_often_the_house_gets_its_own_dumplings_there_is_an_end()
    {
        var house = place.Add<TangyuanMakingMachineItem>(House, x: 8);
        place.Tap(house);
        for (var i = 0; i < 10; i++)
        {
            var point = house.GetPlacePoint().Position;
            // Two pears give six dumplings. From then on the house gets the first one it has
            // listed as its own, so a round takes one and gives three, a gain of two, until the
            // limit is reached.
            var food = i < 2 ? place.Add("pear", x: 2) : place.Scene.GetItem(house.archiveData.createIndexs[0])!;
            place.Drop(food, point.X, point.Y + 0.5f);
            place.Run(seconds: 8);
        }
        // At the limit a dumpling put in gives one back, so the number stays at createAmount.
        Assert.Equal(house.itemData.createAmount, Dumplings());
        // What it takes in is never gone for nothing.
        Feed(house, "riceball");
        // A riceball isn't one of the counted dumplings, so the single one made from it raises the
        // number by 1 and not by three.
        place.Run(seconds: 8);
        Assert.Equal(house.itemData.createAmount + 1, Dumplings());
    }
}
