/*
 * Checks what a place restores between visits. The tests share one course: note what is there, use
 * up, change or carry off some of it, enter the bare room, enter the place again, and compare.
 * Things are followed across visits by the index of their record, and kinds are counted by id.
 * Where something is taken home, its record is moved by hand between the lists in `mapsData`,
 * which happens while the bare room is open. `Food` picks what may be used up, `EatAll` removes
 * it, and `LastForm` chooses a change that doesn't lead back.
 */
namespace Brambletown.Game.Tests;

/// <summary>However much is eaten or thrown away, it is there again at the next visit, and never more than there was.</summary>
public sealed class LarderTests
{
    /// <summary>Where it would be hidden it steps aside.</summary>
    const float Aside = 0.6f;

    /// <summary>
    /// Serves both as key into `mapsData` and as `mapId` of a record, so the two agree for whatever
    /// is taken home.
    /// </summary>
    const int Home = 1;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void What_was_used_up_is_back_where_it_was_drawn(int mapId)
    {
        using var place = new TestPlace(mapId);
        // What somebody has brought along or a machine has made needn't be the same again.
        var drawn = Food(place).FindAll(static food => SceneModel.Instance.drawnThings.Contains(food.archiveData.index))
            .ConvertAll(static food => (food.archiveData.index, food.itemData.id, At: food.Where()));
        // `Food` is asked again without the filter above: things that were brought along or made
        // are removed too, but aren't expected back.
        EatAll(Food(place));
        // Going through another room ends the visit; the second `Enter` is the next one.
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);

        foreach (var (index, id, at) in drawn)
        {
            // Looked up by index and not by id, so another thing of the same kind can't stand in
            // for it.
            var food = place.Scene.GetItem(index);
            // If nothing has this index, the comparison of ids is already false and `StrayedFrom`
            // isn't reached. A thing that is back may lie up to just under 0.6 from its old spot,
            // so 0.5 passes.
            Assert.True(food?.itemData.id == id && food.StrayedFrom(at).Length() < Aside, $"{id} was at {at} and is at {food?.Where()}");
        }
        Assert.DoesNotContain(place.Logged, static line => line.Level >= LogLevel.Warning);
    }

    /// <summary>Somebody has laid another egg into the nest, or has sown in the bed.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void What_is_back_lies_beside_whatever_has_taken_its_hook(int mapId)
    {
        using var place = new TestPlace(mapId);
        // Indices and not items, as the hooks are looked up again after the next visit begins. A
        // hook from which several things were taken is kept once.
        var hooks = new HashSet<string>();
        foreach (var thing in Food(place).FindAll(static thing => thing.parentItem?.IsPointPlace() == true))
        {
            var (id, hook, at) = (thing.itemData.id, thing.parentItem!, thing.GetPosition().XY);
            // The first thing has to go before the other is dropped, else its hook would still be
            // taken. The newcomer has the same id but is a different item, so the old one is still
            // due to come back.
            thing.RemoveSelf();
            var other = place.Scene.CreateItem(id, at.X, at.Y)!;
            other.DropDown(at);
            // The newcomer may have landed elsewhere, and then this hook has nothing to prove.
            if (other.parentItem == hook) hooks.Add(hook.archiveData.index);
        }
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);

        foreach (var hook in hooks.Select(place.Scene.GetItem).OfType<BaseItem>())
        {
            // Parts that can't be dragged belong to the hook itself and don't count as held.
            var held = hook.childItems.Where(static thing => thing.CanDrag()).Select(static thing => thing.itemData.id).ToList();
            // A `placeAmount` of 0 still allows one thing, and 3 allows three. With an allowance
            // of one, the newcomer and the restored thing together on the hook would make two and
            // fail.
            Assert.True(held.Count <= Math.Max(1, (int)hook.itemData.placeAmount), $"{hook.itemData.id} holds {string.Join(", ", held)}");
        }
    }

    /// <summary>The plate floats in the lake, and a toy stands before it: what is back steps aside, but stays in the lake.</summary>
    [Fact]
    public void What_is_back_on_a_plate_in_the_water_stays_within_reach()
    {
        const int park = 1137;
        const string food = "strawberry", lake = "dinosaurparklake";
        using var place = new TestPlace(park);
        // The strawberry goes first, so that it has to be restored while its plate is already
        // somewhere else.
        place.Scene.GetItemById(food)!.RemoveSelf();
        var middle = place.Scene.GetItemById(lake)!.GetPosition().XY;
        // The order matters: the plate is let go over the lake first, and the toy then comes down
        // at the same spot, one unit above the middle each time.
        foreach (var id in (string[])["plateleaf", "dinosaurparkholder"])
        {
            var thing = place.Scene.GetItemById(id)!;
            thing.ReleaseFromParent();
            thing.SetPosition(middle.X, middle.Y + 1);
            thing.DropDown(thing.GetPosition().XY);
            place.Run(2f);
        }
        place.Enter(TestPlace.BareRoom);
        place.Enter(park);

        var back = place.Scene.GetItemById(food)!;
        Assert.Equal(lake, back.parentItem?.itemData.id);
        // It may step aside by up to 2 units from the middle of the lake, while the check before
        // demands that the lake still holds it.
        Assert.Equal(middle.X, back.GetPosition().X, tolerance: 2f);

        // Older versions have let it fall beyond the end of the place.
        back.SetPosition(place.Scene.GetMapBorder() + 30, back.GetPosition().Y);
        place.Enter(TestPlace.BareRoom);
        place.Enter(park);
        // From 30 units beyond the border it has to be brought back between 0 and the border, both
        // ends included.
        Assert.InRange(place.Scene.GetItemById(food)!.GetPosition().X, 0, place.Scene.GetMapBorder());
    }

    /// <summary>A baker's boards and boxes, and the shelves of a supermarket. What was carried away isn't made again until it is eaten.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(13)]
    public void Nothing_piles_up_elsewhere(int mapId)
    {
        using var place = new TestPlace(Home);
        // `made` stays 0 until the fifteenth visit sets it.
        var (town, made) = (SceneModel.Instance, 0);
        for (var visit = 0; visit < 20; visit++)
        {
            place.Enter(mapId);
            var food = Food(place);
            // A different third is eaten at each visit: at visit 4 the remainder is 1, so numbers
            // 1, 4, 7 and so on go. What was spared is carried off below, so both ways of emptying
            // a place are mixed.
            EatAll(food.Where((_, number) => number % 3 == visit % 3));
            var taken = food.Where(static food => !food.isDestroy).Select(static food => food.archiveData.index).ToHashSet();
            food.ForEach(static food => food.ReleaseFromParent());
            place.Enter(TestPlace.BareRoom);
            // The list is drawn up before anything is removed, as the same records are then added
            // to the other place.
            var carried = town.mapsData[mapId].FindAll(data => taken.Contains(data.index));
            town.mapsData[mapId].RemoveAll(carried.Contains);
            // The record has to name the place in whose list it stands, so both are changed
            // together.
            foreach (var data in carried) data.mapId = Home;
            town.mapsData[Home].AddRange(carried);
            if (visit == 14) made = town.world.Records.Count();
        }
        // The number of records may grow during the first fifteen visits, until everything has
        // been carried off or replaced. The five visits after that must not add a single one.
        Assert.Equal(made, town.world.Records.Count());
    }

    /// <summary>Whichever of the two is led to the other one: fries and a seagull, thread and a pearl, a star and a brick.</summary>
    [Theory]
    [InlineData(4, "fries", "seagull", 3000, 960)]
    [InlineData(76, "shellshopthread", "shellshoppearlcoral", 1300, 980)]
    [InlineData(1, "knitting", "cactus", 2200, 980)]
    [InlineData(95, "greenhousebloom", "greenhousecaterpillarsun", 2600, 980)]
    [InlineData(78, "bicycleshoppaint", "bicycleshopbike", 1300, 980)]
    [InlineData(78, "bicycleshopwheel", "bicycleshopframe", 1300, 980)]
    [InlineData(1123, "buildingsitestar", "buildingsitebrick", 1300, 980)]
    public void What_something_is_made_with_is_back(int mapId, string used, string changed, float x, float y)
    {
        // Both orders are tried, each in a place of its own, so that the second round doesn't
        // start with what the first has used up.
        foreach (var (first, second) in new[] { (used, changed), (changed, used) })
        {
            using var place = new TestPlace(mapId);
            var (all, others) = (place.Scene.GetItemsById(used).Count, place.Scene.GetItemsById(changed).Count);
            place.Take(first, x, y);
            place.Take(second, x, y);
            // One of each must be gone, which proves that the two really have met and changed.
            // With 3 fries and 2 seagulls, 2 and 1 are left.
            Assert.Equal((all - 1, others - 1), (place.Scene.GetItemsById(used).Count, place.Scene.GetItemsById(changed).Count));

            place.Enter(TestPlace.BareRoom);
            place.Enter(mapId);
            // Just the thing that was used up is counted here; the other one lives on in its
            // changed form.
            Assert.Equal(all, place.Scene.GetItemsById(used).Count);
        }
    }

    /// <summary>What was mixed can be thrown away, and then there is everything to mix it again.</summary>
    [Theory]
    [InlineData(1121, "paintshoptinyellow", "paintshoptinblue", "paintshoptingreen")]
    [InlineData(6, "schoolcount1", "schoolcount2", "schoolcount3")]
    [InlineData(50, "boatyardtub", "boatyardmastsun", "boatyardtubsun")]
    [InlineData(76, "shellshoppearlcoral", "shellshopthread", "bodyitem130")]
    public void What_was_mixed_can_be_mixed_again(int mapId, string first, string second, string mixture)
    {
        using var place = new TestPlace(mapId);
        var all = (place.Scene.GetItemsById(first).Count, place.Scene.GetItemsById(second).Count);
        place.Take(first, 1300, 980);
        place.Take(second, 1300, 980);
        var made = place.Scene.GetItemById(mixture)!;
        // Asked before removing, because `RemoveSelf` here stands for the bin, and a bin has to
        // accept the mixture.
        Assert.True(made.CanDestory());
        made.RemoveSelf();

        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);
        // Both parts have to be back in their first number, not just one of them.
        Assert.Equal(all, (place.Scene.GetItemsById(first).Count, place.Scene.GetItemsById(second).Count));
    }

    /// <summary>
    /// A hatched egg, a built boat, a washed teddy: a bin takes whatever has changed for good, and then all is there to do it again. Until then
    /// nothing is there twice.
    /// </summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void What_has_changed_for_good_is_back_once_that_is_gone(int mapId)
    {
        using var place = new TestPlace(mapId);
        var changed = new List<(string Index, string Id)>();
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => thing.CanDrag() && thing.archiveData is { createParentIndex: "" } data && data.mapId == mapId && !IsWorn(thing)))
        {
            // Read before the change, since `itemData` then belongs to the new form. The index is
            // what finds the thing again afterwards.
            var (index, id) = (thing.archiveData.index, thing.itemData.id);
            // `LastForm` gives the first form that this place allows and whose own forms don't
            // include the present one. If there is none, or `ChangeItem` returns null, the thing
            // isn't noted and nothing is asked of it later.
            if (LastForm(place, thing) is { } form && place.Scene.ChangeItem(thing, form.id) != null) changed.Add((index, id));
        }
        // Counted after the changes: this is how many of each kind are left unchanged. If 2 of 3
        // teddies were changed, it is 1, and it must still be 1 after the next visit, as the
        // changed ones are still there.
        var left = changed.Select(static thing => thing.Id).Distinct().ToDictionary(static id => id, id => place.Scene.GetItemsById(id).Count);
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);

        foreach (var (index, id) in changed)
        {
            var made = place.Scene.GetItem(index)!;
            // Something that can be neither thrown away nor eaten could never make room for its
            // first form.
            Assert.True(made.CanDestory() || made.CanEat(), $"{id} stays {made.itemData.id}");
        }
        Assert.All(left, kind => Assert.Equal(kind.Value, place.Scene.GetItemsById(kind.Key).Count));
        EatAll(changed.ConvertAll(thing => place.Scene.GetItem(thing.Index)!));
        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);
        // The same index must carry its first id again, so it isn't enough that some other thing
        // of that kind has appeared.
        Assert.All(changed, thing => Assert.Equal(thing.Id, place.Scene.GetItem(thing.Index)?.itemData.id));
    }

    /// <summary>
    /// Looks at the direct holder alone: something inside a bag that a person carries isn't worn in
    /// this sense.
    /// </summary>
    static bool IsWorn(BaseItem thing) => thing.InStorageBox() || thing.parentItem is CharacterItem;

    /// <summary>What it never turns back from. A doll only comes apart, and pets that have grown up are kept.</summary>
    static ItemData? LastForm(TestPlace place, BaseItem thing) => thing.childItems.Count > 0 || thing is AssembleDollItem || GameUtil.IsAnimal(thing) ? null
        : SceneModel.Instance.FormsOf(thing.itemData).Find(form => place.Scene.CanChangeInto(form.id) && !SceneModel.Instance.FormsOf(form).Contains(thing.itemData));

    /// <summary>Else a washing machine has nothing to do after the first day.</summary>
    [Theory]
    [InlineData(1103, 2)]
    [InlineData(1104, 2)]
    [InlineData(1136, 4)]
    public void What_was_washed_is_dirty_again_at_the_next_visit_but_only_once(int mapId, int stains)
    {
        using var place = new TestPlace(mapId);
        Assert.Equal(stains, CountStains());
        // Even visits wash and odd ones don't. With 2 stains, visit 0 goes from 2 to 0 and back to
        // 2; visit 1 leaves the 2 alone, and they must not become 4.
        for (var visit = 0; visit < 4; visit++)
        {
            if (visit % 2 == 0) GameUtil.DeleteLaundryBead(place.Scene.GetAllItem());
            Assert.Equal(visit % 2 == 0 ? 0 : stains, CountStains());
            place.Enter(TestPlace.BareRoom);
            place.Enter(mapId);
            Assert.Equal(stains, CountStains());
        }

        // Beads that can be dragged are no stains and are left out.
        int CountStains() => place.Scene.GetAllItem().Count(static item => item.IsType(ItemTypeConst.LAUNDRY_BEAD) && !item.itemData.canDrag);
    }

    /// <summary>A clean cloth lies where the dirty one was, and a toy before it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_stain_is_back_on_one_of_two_cloths_and_stays_there(bool isWashed)
    {
        const int babyShop = 1103;
        using var place = new TestPlace(babyShop);
        var cloths = place.Scene.GetItemsById("babyshopmuslin");
        // `Assert.Single` also makes sure that there is exactly one stain to begin with; whatever
        // holds it is the dirty cloth.
        var dirty = Assert.Single(place.Scene.GetItemsById("babyshopspinach")).parentItem!;
        foreach (var cloth in cloths)
        {
            cloth.ReleaseFromParent();
            // The dirty cloth goes to 30 and the other to 8, far enough apart that the stain can't
            // lie on both.
            cloth.SetPosition(cloth == dirty ? 30 : 8, 0.5f);
            cloth.DropDown(cloth.GetPosition().XY);
        }
        place.Run(1f);
        // Unwashed, the stain has to be kept; washed, it has to be made again. In both cases one
        // is expected.
        if (isWashed) GameUtil.DeleteLaundryBead(place.Scene.GetAllItem());
        // A little lower than the cloth, which puts the toy in front of it.
        foreach (var cloth in cloths) place.Add("teddy", cloth.GetPosition().X, cloth.GetPosition().Y - 0.1f);
        // The second round starts from what the first restored, and so shows whether the stain
        // stays or doubles.
        for (var visit = 0; visit < 2; visit++)
        {
            place.Enter(TestPlace.BareRoom);
            place.Enter(babyShop);
            Assert.Equal("babyshopmuslin", Assert.Single(place.Scene.GetItemsById("babyshopspinach")).parentItem?.itemData.id);
        }
    }

    [Theory]
    [InlineData(22, "clothesshopclothdots", "clothesshopsewingmachine")]
    [InlineData(78, "bicycleshopflat", "bicycleshoppump")]
    public void Once_a_sewn_garment_or_a_pumped_tyre_is_thrown_away_there_is_more_to_do(int mapId, string raw, string machineId)
    {
        using var place = new TestPlace(mapId);
        // Counted before the first piece is used, as the loop uses them all up.
        var (all, machine) = (place.Scene.GetItemsById(raw).Count, place.Scene.GetItemById(machineId)!);
        foreach (var piece in place.Scene.GetItemsById(raw))
        {
            piece.ReleaseFromParent();
            // Put into the machine directly instead of being dropped on it, and the machine has to
            // accept it.
            Assert.True(machine.AttachItem(piece, DepthType.Front, BaseItem.AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1));
            place.Run(4f);
            // Exactly one child is expected, so each piece has to be taken out before the next one
            // goes in.
            var made = Assert.Single(machine.childItems);
            Assert.True(made.CanDestory());
            made.RemoveSelf();
        }
        // Makes sure that nothing raw is left, so what is counted below has come back.
        Assert.Empty(place.Scene.GetItemsById(raw));

        place.Enter(TestPlace.BareRoom);
        place.Enter(mapId);
        Assert.Equal(all, place.Scene.GetItemsById(raw).Count);
    }

    /// <summary>Children take home what they have made, and wear it. Whatever stays in the shop is tidied away by a bin.</summary>
    [Theory]
    [InlineData(22, "clothesshopclothdots")]
    [InlineData(23, "flowershoptulipseed")]
    [InlineData(1121, "paintshoptinyellow")]
    [InlineData(1123, "buildingsitemilk")]
    public void Who_takes_home_what_was_made_can_make_more(int mapId, string raw)
    {
        // Home is opened before the shop, so that its list of records is there for `TakeHome`.
        using var place = new TestPlace(Home);
        place.Enter(mapId);
        var all = place.Scene.GetItemsById(raw).Count;
        var taken = new HashSet<string>();
        for (var visit = 0; visit < 3; visit++)
        {
            var thing = place.Scene.GetItemById(raw)!;
            var made = place.Scene.ChangeItem(thing, LastForm(place, thing)!.id)!;
            made.ReleaseFromParent();
            // `Add` returns false for an index that is already in the set, so a raw thing made
            // anew must not reuse the index of one that was taken away.
            Assert.True(taken.Add(made.archiveData.index));
            place.Enter(TestPlace.BareRoom);
            place.Enter(mapId);
            // It is still here.
            Assert.Equal(all - 1, place.Scene.GetItemsById(raw).Count);

            // The shop is left before the record is moved out of its list.
            place.Enter(TestPlace.BareRoom);
            TakeHome(made, mapId);
            place.Enter(mapId);
            // With 3 raw things at first, there are 2 while the made one lies in the shop and 3
            // once it is at home.
            Assert.Equal(all, place.Scene.GetItemsById(raw).Count);
        }
        place.Enter(Home);
        Assert.All(taken.Select(index => place.Scene.GetItem(index)!), made =>
        {
            Assert.True(made.CanDestory());
            // Mixed or painted once more, it falls straight down.
            Assert.Equal(LetFall(made), LetFall(made), tolerance: 0.01f);
            made.RemoveSelf();
        });
        place.Enter(mapId);
        // Throwing the three away at home must not bring further raw things into the shop, which
        // is already full.
        Assert.Equal(all, place.Scene.GetItemsById(raw).Count);
        Assert.Empty(place.Logged);

        // Gives where the thing lies after a fall. Two falls in a row must end at the same x, to
        // within 0.01.
        float LetFall(BaseItem thing)
        {
            thing.DropDown(thing.GetPosition().XY);
            place.Run(1f);
            return thing.GetPosition().X;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_parrot_that_hatches_again_still_counts_what_it_has_left_behind(bool isTakenHome)
    {
        const int vet = 1132;
        using var place = new TestPlace(Home);
        place.Enter(vet);
        // Taken once, before the first parrot hatches, so both visits are measured against the
        // same number.
        var droppings = place.Scene.GetItemsById("petshopdropping").Count;
        for (var visit = 0; visit < 2; visit++)
        {
            // An egg has to be there at both visits, so the second round also shows that it has
            // come back.
            var parrot = place.Scene.ChangeItem(place.Scene.GetItemById("vetegg")!, "petshopparrot")!;
            // Three touches, of which just two may leave something: one more than the limit.
            for (var i = 0; i < 3; i++)
            {
                parrot.DoubleTouch(new(fingerId: 0));
                place.Run(1f);
            }
            // Also at the second visit it is 2 more than at the very start and not 4, as what the
            // first parrot left still counts.
            Assert.Equal(droppings + 2, place.Scene.GetItemsById("petshopdropping").Count);
            Assert.True(parrot.CanDestory());
            parrot.ReleaseFromParent();
            if (!isTakenHome) parrot.RemoveSelf();
            place.Enter(TestPlace.BareRoom);
            // A parrot thrown away has no record to move, so this is done for the other case
            // alone, and after the vet's place was left.
            if (isTakenHome) TakeHome(parrot, vet);
            place.Enter(vet);
        }
    }

    /// <summary>As somebody does who has it in a hand. Another place has to be open.</summary>
    static void TakeHome(BaseItem thing, int from)
    {
        var places = SceneModel.Instance.mapsData;
        // Found by index, as several records may have the same id. It has to be in the list of the
        // place it is taken from.
        var record = places[from].Find(data => data.index == thing.archiveData.index)!;
        places[from].Remove(record);
        places[Home].Add(record);
        record.mapId = Home;
    }

    /// <summary>And cups, books and whatever else a bin takes, but for what people wear.</summary>
    static List<BaseItem> Food(TestPlace place) => place.Scene.GetAllItem().FindAll(static item =>
        (item.itemData.canEat || item.itemData.canDestroy) && item.parentItem is not CharacterItem && item.CanDrag() && !item.InStorageBox());

    /// <summary>
    /// The list was drawn up earlier, so something in it may be gone by its turn; `RemoveSelf`
    /// isn't called on it again.
    /// </summary>
    static void EatAll(IEnumerable<BaseItem> food)
    {
        foreach (var item in food)
            if (!item.isDestroy) item.RemoveSelf();
    }
}
