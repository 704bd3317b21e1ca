/*
 * Checks which of the things drawn in a place come back at a later visit and which stay away. Two
 * stores of the shared SceneModel decide it: the saved records in mapsData, and a text for each
 * place in world.drawnThings that notes kinds with a count or with a name. Tests leave a place so
 * that its things become records, change the records, the note or both, and visit again. Where a
 * further round trip follows, it shows that what was put back has been noted and isn't put back
 * once more.
 */
namespace Brambletown.Game.Tests;

/// <summary>A town is loaded by a version of the game that has drawn more in its places.</summary>
public sealed class DrawnThingsTests : IDisposable
{
    /// <summary>
    /// Also the key of this place's records in mapsData and of its note in world.drawnThings.
    /// </summary>
    const int Home = 1;

    /// <summary>On the floor, on another thing, and one of a pair.</summary>
    static readonly string[] fixedThings = ["windowseatdrawerleft", "bedstar", "curtain"];

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so each one starts with Home already
    /// open, and tests that play there needn't enter it first.
    /// </summary>
    readonly TestPlace place = new(Home);

    public void Dispose() => place.Dispose();

    static SceneModel Model => SceneModel.Instance;

    /// <summary>
    /// Read from the model at each use instead of being kept, so that it still gives the current
    /// list after LoadArchiveData.
    /// </summary>
    static List<ItemArchiveData> Saved => Model.mapsData[Home];

    /// <summary>All that is there, by where it is and what it is on, from far to near.</summary>
    List<string> Things => [.. place.Scene.GetAllItem().Where(item => !item.InStorageBox() && !item.inWater).OrderByDescending(item => item.Node.Depth)
        .Select(item => $"{item.itemData.id} on {item.parentItem?.itemData.id} at {item.GetPosition().X:F2} {item.GetPosition().Y:F2} {item.Node.Scale.X:F1}")];

    /// <summary>Leaves a town in which these were never there.</summary>
    /// <param name="ids">What is gone; of several with one id, the last.</param>
    /// <param name="note">Changes what was noted of the drawing.</param>
    void Forget(IEnumerable<string> ids, Func<string, string> note)
    {
        // Home has to be left first: only then do its records hold what stood there, and they can
        // be changed without the open scene being in the way.
        place.Enter(TestPlace.BareRoom);
        foreach (var id in ids)
        {
            // Searching from the end leaves the first of a pair, as with the curtains, where it
            // was. An id has to be among the records, as the result is used without a check.
            var lost = Saved.FindLast(data => data.itemData!.id == id)!;
            Saved.Remove(lost);
            // Other records may still link to the one that is gone. Without this the town would
            // hold links to a thing that has no record, which is not a town in which it never was.
            foreach (var data in Saved) data.aheadNodes?.RemoveAll(link => link.index == lost.index);
        }
        var world = Compressor.UnCompress(Model.world.Pack());
        var drawn = Model.world.drawnThings[Home];
        // The note is exchanged as plain text inside the unpacked town, so it must occur there
        // exactly as it is in memory. Otherwise Replace would find nothing, and the tests would go
        // on with an unchanged note.
        Assert.Contains(drawn, world);
        // The changed text is saved before the running game is stopped and the town is read again,
        // so the model now knows just what an older town would tell it. No place is open
        // afterwards, and the caller has to enter one.
        SaveManager.Instance.SaveArchive(Compressor.Compress(world.Replace(drawn, note(drawn))));
        place.Scene.StopGame();
        Model.LoadArchiveData();
    }

    /// <summary>
    /// With a note, just the entries of the missing things are taken out, and as one of two
    /// curtains is gone, "curtain*2" becomes "curtain*1". Without one the note is empty, as in a
    /// town that never noted its drawing. Both ways have to end with the same things at the same
    /// spots.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_drawn_since_is_there_at_the_next_visit_in_its_place(bool isNoted)
    {
        place.Enter(Home);
        var before = Things;
        Forget([.. fixedThings, "bunny", "teapot", "mousenook", "biscuit"],
            drawn => isNoted ? drawn.Replace("windowseatdrawerleft*1,", "").Replace("bedstar*1,", "").Replace("mousenook*1,", "").Replace("curtain*2", "curtain*1") : "");
        place.Enter(Home);
        // The teapot may have been thrown away, and no bin takes the bunny. The biscuit belongs to the nook, which nobody knew.
        Assert.Equal(before.Order(), Things.Order());
        Assert.Empty(place.Logged);
        // The first visit put the things back. This one would show them twice if they hadn't been
        // noted then.
        place.Enter(TestPlace.BareRoom);
        place.Enter(Home);
        Assert.Equal(before.Count, Things.Count);
    }

    /// <summary>The only cheese and one of two apples were eaten when nobody followed them.</summary>
    [Fact]
    public void In_a_town_from_before_supplies_were_followed_food_is_back_once()
    {
        place.Enter(Home);
        var before = Things;
        place.Scene.GetItemById("cheese")!.RemoveSelf();
        // Only the apple on the bookshelf goes. The other one stays, so the game has to find out
        // that one of two is missing, and not merely whether there is an apple.
        place.Scene.GetItemsById("apple").Single(static apple => apple.parentItem!.itemData.id == "bookshelf").RemoveSelf();
        ForgetNames();
        place.Enter(Home);
        Assert.Equal(before.Order(), Things.Order());
        place.Enter(TestPlace.BareRoom);
        place.Enter(Home);
        Assert.Equal(before.Order(), Things.Order());
    }

    /// <summary>Also where the next version has drawn something else first, or if only teapots weren't supplies then.</summary>
    [Theory]
    [InlineData(false, "=")]
    [InlineData(true, "=")]
    [InlineData(false, "teapot=")]
    public void In_a_town_from_before_supplies_were_followed_a_teapot_that_was_carried_away_isnt_made_twice(bool hasNewThings, string unknown)
    {
        place.Enter(Home);
        // Takes the kind of the first entry: of "cot*1,pear=x123" it is "cot". This needs a
        // counted entry at the beginning, and the Replace below finds it only if its count is 1.
        var first = Model.drawnThings.Split('*')[0];
        var (teapot, person) = (place.Scene.GetItemById("teapot")!, place.Scene.GetItemById("character7")!);
        teapot.ReleaseFromParent();
        // The teapot goes into the hand of a person, and the person into the drawer. So it is no
        // longer among the things of Home, though the town still has it.
        Assert.True(person.AttachItem(teapot, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        place.Scene.AttachItemToLayer(person, GameConst.LAYER_STORAGE_BOX);
        place.Run(seconds: 20);
        // With "=" all names are forgotten, with "teapot=" only those of teapots, while other
        // supplies stay known. If there are new things, the first drawn one loses its record and
        // its entry too, so it has to be put back in the same visit that looks for the teapot.
        Forget(hasNewThings ? [first] : [], drawn => WithoutNames(hasNewThings ? drawn.Replace($"{first}*1,", "") : drawn, unknown));
        place.Enter(Home);
        // Exactly one teapot, still held by the person, means that the carried one was recognized
        // as the drawn one.
        Assert.Same(place.Scene.GetItemById("character7"), Assert.Single(place.Scene.GetItemsById("teapot")).parentItem);
        // Once it is gone there, too, there is another one.
        place.Scene.GetItemById("teapot")!.RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, Home]) place.Enter(next);
        Assert.False(Assert.Single(place.Scene.GetItemsById("teapot")).InStorageBox());
    }

    /// <summary>A raised chick stays the only one. What a bin takes makes room for another one.</summary>
    [Theory]
    [InlineData(1135, "weatherstationsnowball", "weatherstationsnowman", true)]
    [InlineData(50, "boatyardtub", "boatyardtubsun", true)]
    [InlineData(87, "farmanimalschickwhite", "farmanimalshenwhite", false)]
    public void In_a_town_from_before_supplies_were_followed_what_has_changed_for_good_isnt_there_twice(int home, string id, string form, bool canGo)
    {
        place.Enter(home);
        var all = place.Scene.GetItemsById(id).Count;
        // The index is kept because the thing is looked for later under its name, whatever its
        // kind is by then.
        var changed = place.Scene.ChangeItem(place.Scene.GetItemById(id)!, form)!.archiveData.index;
        place.Enter(TestPlace.BareRoom);
        // The note is changed directly in the model here, without saving and loading. It is done
        // from the bare room, so that the next visit reads it afresh.
        Model.world.drawnThings[home] = WithoutNames(Model.world.drawnThings[home]);
        foreach (var next in (int[])[home, TestPlace.BareRoom, home]) place.Enter(next);
        // One of the kind has become the other form and none may replace it: where there were two,
        // one is left, even after the second visit.
        Assert.Equal(all - 1, place.Scene.GetItemsById(id).Count);
        Assert.Equal(canGo, place.Scene.GetItem(changed)!.CanDestory());
        // RemoveSelf takes the thing away even if CanDestory says no, as for the hen. With the
        // changed one gone from the town, the next visit has to bring the full number again.
        place.Scene.GetItem(changed)!.RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, home]) place.Enter(next);
        Assert.Equal(all, place.Scene.GetItemsById(id).Count);
    }

    [Fact]
    public void In_a_town_from_before_supplies_were_followed_a_jar_that_restocks_itself_has_each_lolly_once()
    {
        const int toyShop = 3;
        place.Enter(toyShop);
        // The lolly is gone and then its name is forgotten too. Both the jar's own restocking and
        // the return of drawn supplies could now bring one, and together they may bring only one.
        Assert.Single(place.Scene.GetItemsById("lollycoral")).RemoveSelf();
        place.Enter(TestPlace.BareRoom);
        Model.world.drawnThings[toyShop] = WithoutNames(Model.world.drawnThings[toyShop]);
        place.Enter(toyShop);
        Assert.Single(place.Scene.GetItemsById("lollycoral"));
    }

    /// <summary>The sushi bar still has a knife, and the sweet shop cups.</summary>
    [Theory]
    [InlineData("fruitshopknife", 10, 61)]
    [InlineData("cinemapopcorncup", 16, 66)]
    public void In_a_town_from_before_supplies_were_followed_each_place_has_the_tools_again_that_a_bin_took(string id, int home, int other)
    {
        place.Enter(other);
        // All that is named within a few seconds is taken for one place's.
        place.Run(10f);
        place.Enter(home);
        // The list is kept from before the removal, as its count is what the place has to reach
        // again. The tools of the other place, visited first, mustn't be taken for the missing
        // ones.
        var tools = place.Scene.GetItemsById(id);
        foreach (var tool in tools) tool.RemoveSelf();
        place.Enter(TestPlace.BareRoom);
        Model.world.drawnThings[home] = WithoutNames(Model.world.drawnThings[home]);
        foreach (var next in (int[])[home, TestPlace.BareRoom, home]) place.Enter(next);
        Assert.Equal(tools.Count, place.Scene.GetItemsById(id).Count);
    }

    [Fact]
    public void In_a_town_from_before_star_bricks_were_followed_one_that_was_a_plain_brick_isnt_taken_for_the_drawn_one()
    {
        const int site = 1123;
        const string plain = "buildingsitebrick", star = "buildingsitebrickstar";
        place.Enter(site);
        var all = place.Scene.GetItemsById(plain).Count;
        // The drawn star goes and a plain brick becomes a star, so there is again one star, but
        // with the name of a plain brick. Only the names of stars are forgotten below, and the
        // plain one is still known by its name.
        place.Scene.GetItemById(star)!.RemoveSelf();
        var changed = place.Scene.ChangeItem(place.Scene.GetItemById(plain)!, star)!.archiveData.index;
        place.Enter(TestPlace.BareRoom);
        Model.world.drawnThings[site] = WithoutNames(Model.world.drawnThings[site], $"{star}=");
        for (var day = 0; day < 3; day++)
        {
            foreach (var next in (int[])[site, TestPlace.BareRoom, site]) place.Enter(next);
            // This expects the name to be there on each of the three days, so what comes back for
            // the changed brick has the same index as before. Were it missing, the lookup would
            // give null and the test would fail here.
            place.Scene.GetItem(changed)!.RemoveSelf();
        }
        foreach (var next in (int[])[TestPlace.BareRoom, site]) place.Enter(next);
        // At the end both kinds are complete: the brick that was a star for a while counts as
        // plain again, and the drawn star is there once.
        Assert.Equal(all, place.Scene.GetItemsById(plain).Count);
        Assert.Single(place.Scene.GetItemsById(star));
        Assert.Empty(place.Logged);
    }

    /// <summary>An older version has taken a star that was a plain brick for the drawn one, and the shoe shop's tulips for the hospital's.</summary>
    [Theory]
    [InlineData(1123, "buildingsitebrickstar", 1123, "buildingsitebrick")]
    [InlineData(7, "planttulips", 21, "planttulips")]
    public void In_a_town_in_which_one_name_was_noted_twice_neither_of_both_things_piles_up(int mapId, string id, int otherId, string other)
    {
        // Both places have to be visited and left before their records and notes can be read. In
        // the case with bricks they are the same place.
        foreach (var next in (int[])[mapId, otherId, TestPlace.BareRoom]) place.Enter(next);
        var (name, twice) = (NameIn(mapId, id), NameIn(otherId, other));
        // Now the first entry carries the name of the other thing, which is also noted under its
        // own kind. With a pear "x1" and a tub "x2", "pear=x1" would become "pear=x2" beside
        // "tub=x2".
        Model.world.drawnThings[mapId] = Model.world.drawnThings[mapId].Replace($"{id}={name}", $"{id}={twice}");
        // One round with the wrong note comes before counting, so that whatever the game settles
        // at the first visit is already part of the number that mustn't grow.
        foreach (var next in (int[])[mapId, otherId, TestPlace.BareRoom]) place.Enter(next);
        var all = Model.world.Records.Count();
        for (var day = 0; day < 3; day++)
        {
            foreach (var next in (int[])[mapId, otherId])
            {
                place.Enter(next);
                // Either name may be absent in the place that is open, so a missing one is passed
                // over.
                foreach (var index in (string[])[name, twice]) place.Scene.GetItem(index)?.RemoveSelf();
            }
            foreach (var next in (int[])[TestPlace.BareRoom, mapId, otherId, TestPlace.BareRoom]) place.Enter(next);
            // An equal number of records shows that nothing has piled up or got lost in the day,
            // and as many different indexes as records that no name is used twice.
            Assert.Equal((all, all), (Model.world.Records.Count(), Model.world.Indexes.Distinct().Count()));
        }
        Assert.Empty(place.Logged);

        string NameIn(int place, string kind) => Model.mapsData[place].First(data => data.itemData!.id == kind).index;
    }

    /// <summary>Somebody has brought the shoe shop's tulips into the hospital, which has lost its own.</summary>
    [Fact]
    public void In_a_town_from_before_tulips_were_followed_those_of_another_place_arent_taken_for_the_drawn_ones()
    {
        const int hospital = 7, shoeShop = 21;
        const string tulips = "planttulips";
        place.Enter(hospital);
        Assert.Single(place.Scene.GetItemsById(tulips)).RemoveSelf();
        place.Run(10f);
        place.Enter(shoeShop);
        // Released from what holds them, the tulips can be moved to another place without their
        // holder.
        Assert.Single(place.Scene.GetItemsById(tulips)).ReleaseFromParent();
        place.Enter(TestPlace.BareRoom);
        var brought = Model.mapsData[shoeShop].Find(static data => data.itemData!.id == tulips)!;
        // Moving by hand takes three steps that belong together: out of one list, into the other,
        // and the mapId changed to match. A record whose mapId names another place than its list
        // would contradict itself.
        Model.mapsData[shoeShop].Remove(brought);
        Model.mapsData[hospital].Add(brought);
        brought.mapId = hospital;
        foreach (var home in (int[])[shoeShop, hospital]) Model.world.drawnThings[home] = WithoutNames(Model.world.drawnThings[home], $"{tulips}=");
        foreach (var next in (int[])[shoeShop, hospital]) place.Enter(next);
        // The hospital shows two: those that were brought and its own, which are drawn there
        // again. The shoe shop below gets none, since its tulips still exist, only elsewhere.
        Assert.Equal(2, place.Scene.GetItemsById(tulips).Count);
        place.Enter(shoeShop);
        Assert.Empty(place.Scene.GetItemsById(tulips));
    }

    /// <summary>
    /// Removes no records, so only the entries with a name vanish from the note. What was counted
    /// stays counted.
    /// </summary>
    void ForgetNames() => Forget([], static drawn => WithoutNames(drawn));

    /// <summary>
    /// Drops each entry that contains the given text. Of "cot*1,pear=x123,tub=x12" the default
    /// leaves "cot*1", and "pear=" leaves "cot*1,tub=x12". The text may stand anywhere in an entry,
    /// so "tub=" would also drop a kind that merely ends in "tub".
    /// </summary>
    static string WithoutNames(string drawn, string unknown = "=") => string.Join(',', drawn.Split(',').Where(entry => !entry.Contains(unknown)));

    /// <summary>
    /// Picks the way in which Lose makes a thing vanish. It has to be public, as a public test
    /// takes it as a parameter.
    /// </summary>
    public enum Road { Sofa, NewLook, House, Lift }

    /// <summary>The only crown, the key of the wardrobe, a puppy and a dragon, on all roads on which things leave the town together with others.</summary>
    [Theory]
    [InlineData(Road.Sofa)]
    [InlineData(Road.NewLook)]
    [InlineData(Road.House)]
    [InlineData(Road.Lift)]
    public void What_no_bin_takes_is_back_in_its_place_at_the_next_visit(Road road)
    {
        foreach (var (id, home) in ((string, int)[])[("theatrefairycrown", 58), ("heartkey", Home), ("petshoppuppy", 9), ("dragonscavebabysun", 1108)])
        {
            place.Enter(home);
            var treasure = place.Scene.GetItemById(id)!;
            // Where it was and what held it are noted before it is released, for this is what the
            // drawing has to restore. The holder is null for a thing that lies free.
            var (spot, holder) = (treasure.GetPosition().XY, treasure.parentItem?.itemData.id);
            treasure.ReleaseFromParent();
            Lose(treasure, road);
            // Makes sure that it is really gone from all records. If one were left, the thing
            // found later might be the old one and prove nothing.
            Assert.DoesNotContain(Model.world.Records, data => data.itemData!.id == id);

            foreach (var next in (int[])[home, TestPlace.BareRoom, home]) place.Enter(next);
            treasure = Assert.Single(place.Scene.GetItemsById(id));
            Assert.Equal(holder, treasure.parentItem?.itemData.id);
            Assert.Equal(0, Vector2.Distance(spot, treasure.GetPosition().XY), 0.01);
        }
        Assert.Empty(place.Logged);
    }

    /// <summary>
    /// Takes a thing that has already been released out of the open place and out of the town. On
    /// each road the bare room is open at the end, so the caller can go straight back.
    /// </summary>
    void Lose(BaseItem treasure, Road road)
    {
        var home = place.Scene.GetMapId();
        if (road is Road.House or Road.Lift)
        {
            const int house = 10001;
            place.Enter(TestPlace.BareRoom);
            // The record is found by its index and not by its id, as there may be several of a
            // kind. It exists in the list only once the place has been left, hence the visit to
            // the bare room before.
            var record = Model.mapsData[home].Find(data => data.index == treasure.archiveData.index)!;
            Model.mapsData[home].Remove(record);
            var lift = Model.archiveContainerData[0];
            if (road == Road.House) Model.mapsData[house] = [record];
            else lift.archiveData = [record];
            // House and lift are deleted together on both roads. Only one of them holds the
            // record, and it goes with that one.
            Model.DeleteHouseArchiveData([house], [lift.mapId]);
            return;
        }
        var person = place.Scene.GetAllItem().First(item => item.IsCharacter());
        var holder = road == Road.NewLook ? person : place.Add("pack0sofa", x: 3);
        Assert.True(holder.AttachItem(treasure, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        // A destroyed sofa takes along what lies on it. A person stays and only loses the thing,
        // as when they change their look.
        if (road == Road.Sofa) place.Scene.DestroyDIYItem(holder);
        else person.RemoveAttachItem(treasure);
        place.Enter(TestPlace.BareRoom);
    }

    /// <summary>A plate brings back what lay on it last, also a pear from before, but there is only one key.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_key_that_was_lost_after_it_lay_on_a_plate_is_back_once(bool hadPear)
    {
        var (key, plate) = (place.Scene.GetItemById("heartkey")!, place.Add("magicshopplate", x: 5));
        // The key comes last, so it is what the plate remembers last, with or without a pear
        // before it. Each thing is taken off again at once, and only the memory is left.
        foreach (var thing in (BaseItem[])[.. hadPear ? [place.Add("pear", x: 7)] : Array.Empty<BaseItem>(), key])
        {
            thing.ReleaseFromParent();
            Assert.True(plate.AttachItem(thing, DepthType.Ahead, BaseItem.AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1));
            thing.ReleaseFromParent();
        }
        key.RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, Home]) place.Enter(next);
        // The plate and the drawing could both bring the key back. Together they may bring one.
        Assert.Single(place.Scene.GetItemsById("heartkey"));
        // With the pears gone the plate might turn to what it held before, so two more visits
        // follow to see that no second key comes from it.
        place.Scene.GetItemsById("pear").ForEach(static pear => pear.RemoveSelf());
        foreach (var next in (int[])[TestPlace.BareRoom, Home, TestPlace.BareRoom, Home]) place.Enter(next);
        Assert.Single(place.Scene.GetItemsById("heartkey"));
    }

    [Theory]
    [InlineData(3, "goldcrown", "frogking")]
    [InlineData(33, "swimmingpoolegg", "swimmingpoolhatchling")]
    [InlineData(48, "woolshopballwhite", "woolshopballsky")]
    public void What_has_become_something_else_stays_away(int home, string id, string form)
    {
        place.Enter(home);
        // The change has to succeed for each of them. A thing that kept its kind would still be
        // found below.
        foreach (var thing in place.Scene.GetItemsById(id)) Assert.NotNull(place.Scene.ChangeItem(thing, form));
        foreach (var next in (int[])[TestPlace.BareRoom, home]) place.Enter(next);
        Assert.Null(place.Scene.GetItemById(id));
    }

    /// <summary>One fleece wears the bobbles, and another one could.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Trimmings_are_back_once_their_fleece_is_thrown_away(bool isThrownAway)
    {
        const int woolShop = 48;
        const string trimmings = "woolshopbobbles";
        place.Enter(woolShop);
        var (fleece, bobbles) = (place.Add<ChristmasTreeItem>("woolshopfleece", x: 6), place.Scene.GetItemById(trimmings)!);
        place.Add("woolshopfleece", x: 12);
        // The fleece takes over the state that belongs to the bobbles, and the loose ones vanish:
        // they are worn now. The second fleece stays bare and mustn't count as wearing them.
        fleece.SetState(bobbles.itemData.state);
        bobbles.RemoveSelf();
        if (isThrownAway) fleece.RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, woolShop]) place.Enter(next);
        Assert.Equal(isThrownAway ? 1 : 0, place.Scene.GetItemsById(trimmings).Count);
    }

    [Theory]
    [InlineData("kettle", "toaster", 2)]
    [InlineData("umbrella", "childclothing25", 5)]
    public void What_is_back_steps_aside_for_whatever_has_its_place_by_now(string id, string newcomer, float farthest)
    {
        var (lost, other) = (place.Scene.GetItemById(id)!, place.Scene.GetItemById(newcomer)!);
        // Read before the removal, as the newcomer has to be attached to the same holder in the
        // same way at the same spot.
        var (holder, how, spot) = (lost.parentItem!, lost.attachType, lost.GetPosition());
        lost.RemoveSelf();
        other.ReleaseFromParent();
        other.SetPosition(spot);
        Assert.True(holder.AttachItem(other, DepthType.Front, how, updatePosition: true, attachTypeIndex: -1));
        // Measured only after attaching, which may itself shift the newcomer. From here on it
        // mustn't move any more.
        var at = other.GetPosition().XY;
        foreach (var next in (int[])[TestPlace.BareRoom, Home]) place.Enter(next);
        (lost, other) = (place.Scene.GetItemById(id)!, place.Scene.GetItemById(newcomer)!);
        Assert.Equal(0, Vector2.Distance(at, other.GetPosition().XY), 0.01);
        // At least 0.2 away means that it has stepped aside, and the upper limit that it is still
        // near its old place: up to 2 for the kettle, up to 5 for the umbrella.
        Assert.InRange(Vector2.Distance(at, lost.GetPosition().XY), 0.2f, farthest);
    }

    /// <summary>Somebody who was left there goes away some day, and what had stepped aside for them would still lie on its neighbour.</summary>
    [Fact]
    public void What_is_back_lies_where_it_was_though_somebody_stands_before_it()
    {
        var (kettle, person) = (place.Scene.GetItemById("kettle")!, place.Scene.GetItemById("character7")!);
        var spot = kettle.GetPosition().XY;
        person.ReleaseFromParent();
        // The person stands at the same x as the kettle did. Unlike a thing that has taken its
        // place, this mustn't push the kettle aside.
        person.SetPosition(spot.X, 0.8f);
        kettle.RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, Home]) place.Enter(next);
        Assert.Equal(0, Vector2.Distance(spot, place.Scene.GetItemById("kettle")!.GetPosition().XY), 0.01);
    }

    [Fact]
    public void The_hat_that_a_detective_has_lost_with_his_old_look_lies_beside_him()
    {
        const int office = 17;
        place.Enter(office);
        place.Scene.GetItemById("policedetective")!.RemoveAttachItem(place.Scene.GetItemById("policedeerstalker")!);
        foreach (var next in (int[])[TestPlace.BareRoom, office]) place.Enter(next);
        var (detective, hat) = (place.Scene.GetItemById("policedetective")!, Assert.Single(place.Scene.GetItemsById("policedeerstalker")));
        // The hat isn't put back on his head, as this would undo the new look. It lies free, from
        // 0.5 to 2 away from him.
        Assert.Null(hat.parentItem);
        Assert.InRange(Vector2.Distance(detective.GetPosition().XY, hat.GetPosition().XY), 0.5f, 2);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_basket_of_the_toy_shop_has_its_puppy_again_only_if_that_is_lost(bool isLost)
    {
        const int toyShop = 3;
        place.Enter(toyShop);
        var (basket, puppy) = (place.Scene.GetItemById("basket")!, place.Scene.GetItemById("basketpuppy")!);
        // Released first, so that the puppy isn't in the basket when that is removed.
        puppy.ReleaseFromParent();
        (isLost ? puppy : basket).RemoveSelf();
        foreach (var next in (int[])[TestPlace.BareRoom, toyShop, TestPlace.BareRoom, toyShop]) place.Enter(next);
        // A lost puppy sits in the one basket again. If the basket was lost instead, the puppy
        // remains where it was put, with no parent, and no second one comes.
        Assert.Equal(isLost ? Assert.Single(place.Scene.GetItemsById("basket")) : null, Assert.Single(place.Scene.GetItemsById("basketpuppy")).parentItem);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_baby_whose_house_is_torn_down_is_back_where_it_stood_at_first(bool isOldTown)
    {
        const int house = 10001;
        var (baby, crown) = (place.Scene.GetItemById("baby1")!, place.Scene.GetItemById("crown")!);
        crown.ReleaseFromParent();
        var (name, home) = (baby.archiveData.index, baby.GetPosition());
        Assert.True(baby.AttachItem(crown, DepthType.Front, BaseItem.AttachType.PutHead, updatePosition: true, attachTypeIndex: -1));
        place.Enter(TestPlace.BareRoom);
        var moved = Saved.FindAll(data => data.itemData!.id is "baby1" or "crown");
        Saved.RemoveAll(moved.Contains);
        // The records get the mapId of the house and an x of 3, so a baby that merely kept its
        // saved position would be noticed below.
        moved.ForEach(data => (data.mapId, data.x) = (house, 3));
        Model.mapsData[house] = moved;
        // In an old town the house simply vanishes with all that was in it. Otherwise
        // DeleteHouseArchiveData tears it down and keeps the baby, which shows in its crown and
        // its old name afterwards.
        if (isOldTown) Model.world.Remove(house);
        else Model.DeleteHouseArchiveData([house], []);
        SaveManager.Instance.SaveArchive(Model.world.Pack());
        Model.LoadArchiveData();
        Assert.DoesNotContain(house, Model.mapsData.Keys);

        // Whoever only looks in finds it as well as the next visitor.
        foreach (var next in (int[])[Home, TestPlace.BareRoom, Home]) place.Enter(next);
        baby = Assert.Single(place.Scene.GetItemsById("baby1"));
        Assert.Equal(0, Vector2.Distance(home.XY, baby.GetPosition().XY), 0.01);
        Assert.Equal(isOldTown ? [] : ["crown"], baby.childItems.Select(worn => worn.itemData.id));
        Assert.Equal(!isOldTown, baby.archiveData.index == name);
        // Nowhere holds only those who wait for their return. Once the baby is home, not even an
        // empty list may remain there.
        Assert.DoesNotContain(SceneModel.Nowhere, Model.mapsData.Keys);
        Assert.Empty(place.Logged);

        // It goes out, and doesn't come twice.
        place.Enter(TestPlace.BareRoom);
        var records = Saved.FindAll(data => data.itemData!.id == "baby1");
        Saved.RemoveAll(records.Contains);
        // The baby lives in the house again and isn't lost, so Home mustn't draw another one.
        Model.mapsData[house] = records;
        place.Enter(Home);
        Assert.Null(place.Scene.GetItemById("baby1"));
    }

    [Fact]
    public void A_baby_comes_home_also_if_another_place_has_one_like_it()
    {
        place.Enter(TestPlace.BareRoom);
        var baby = Saved.Find(static data => data.itemData!.id == "baby1")!;
        Saved.Remove(baby);
        // Puts the baby where those without a place wait. Another of its kind is added to the bare
        // room, and still the waiting one has to come home, as its index shows.
        baby.mapId = SceneModel.Nowhere;
        Model.mapsData[SceneModel.Nowhere] = [baby];
        place.Add("baby1", x: 5);
        place.Enter(Home);
        Assert.Equal(baby.index, Assert.Single(place.Scene.GetItemsById("baby1")).archiveData.index);
    }

    /// <summary>Of things that were made in one moment, some names are the beginning of others.</summary>
    [Theory]
    [InlineData("x12", "tub")]
    [InlineData("x123", "pear")]
    [InlineData("x1", null)]
    public void What_a_thing_was_drawn_as_is_found_by_its_whole_name(string name, string? kind)
    {
        // "pear=x123" stands before "tub=x12" on purpose: a search for "=x12" that ignored the end
        // of the name would stop at the pear. "x1" begins all three names but is none of them, so
        // there is no kind for it.
        Model.world.drawnThings[Home] = "cot*1,pear=x123,tub=x12,egg=x124";
        Assert.Equal(kind, Model.FindDrawnKind(name));
    }

    [Fact]
    public void What_was_used_up_stays_away()
    {
        // The records are gone but the note still lists them, which means that they were there
        // once and were used up. Only one curtain was removed, so one is still found.
        Forget(fixedThings, drawn => drawn);
        place.Enter(Home);
        Assert.Null(place.Scene.GetItemById("windowseatdrawerleft"));
        Assert.Single(place.Scene.GetItemsById("curtain"));
    }

    [Fact]
    public void Whoever_turns_back_on_the_way_in_changes_nothing()
    {
        Forget(fixedThings, _ => "");
        var before = Compressor.UnCompress(Model.world.Pack());
        place.Scene.ClearScene();
        place.Scene.InitMap(Model.mapConfig[Home]);
        while (Model.itemArchiveData.Count == 0) place.Run(frames: 1);
        // The way in is interrupted after the records have been gathered, with the missing bedstar
        // among them, but before the game starts. Leaving now must not write any of this into the
        // town.
        Assert.False(place.Scene.IsGameStart());
        Assert.Contains(Model.itemArchiveData, data => data.itemData!.id == "bedstar");
        place.Scene.ClearScene();
        Assert.Equal(before, Compressor.UnCompress(Model.world.Pack()));
    }
}
