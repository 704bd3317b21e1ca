/*
 * Checks items that give other items: supplies that are pulled at, makers that are tapped and
 * dishes that are eaten by portions. Most tests add a giver, take from it with Pull or Tap and
 * count with ProductsOf what is out, while Pictures tells which pictures of the giver are shown
 * and ComeBack brings about the next visit. Others go through the rows of SceneModel to see that
 * no giver runs dry and no place fills up for good, so a change to the content data alone can make
 * them fail.
 */
namespace Brambletown.Game.Tests;

public sealed class SupplyTests : MakerTests
{
    const string Jar = "magicshopstarjar";

    /// <summary>
    /// Drags from the supply to the same spot each time and waits a second, so products end near x
    /// 12. Other tests rely on that place.
    /// </summary>
    void Pull(string id, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            place.Drag(Item(id), new Vector2(12, 2));
            place.Run(1f);
        }
    }

    [Theory]
    [InlineData("loosestarjar", "5")]
    [InlineData("wafers", "01")]
    public void The_finger_carries_the_product_and_the_supply_stays_however_long_that_takes(string id, string pictures)
    {
        var supply = place.Add(id, x: 5);
        place.Press(supply);
        place.Run(1f);
        // The finger presses without moving for a whole second. The one product must hang on the
        // finger, not on the supply, and the supply must not take the long press for its own
        // dragging.
        Assert.True(Assert.Single(ProductsOf(id)) is { isDrag: true, parentItem: null });
        Assert.Equal((false, pictures), (supply.isDrag, Pictures(id)));
    }

    [Fact]
    public void Products_that_are_only_tapped_out_lie_side_by_side()
    {
        var pelican = place.Add("dentistpelican", x: 5);
        for (var i = 0; i < 3; i++)
        {
            // In the time of its tap, the medal comes to the finger.
            place.Tap(pelican.coll!.Bounds.Max - new Vector2(0.3f), seconds: TestStage.ChildsTap);
            place.Run(1f);
        }
        var spots = ProductsOf("dentistpelican").Select(static medal => medal.GetPosition().X).Order().ToList();
        Assert.Equal(3, spots.Count);
        // Pairs each sorted spot with its right neighbour, so three medals give two gaps, each of
        // which must exceed 0.1.
        Assert.All(spots.Zip(spots.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.1f));
    }

    /// <summary>Its maker counts it, and would be empty for good. What the town has only once stays out of bins.</summary>
    [Theory]
    [InlineData("dragonscavebasket", null)]
    [InlineData("dragonscavebasket", "dragonscavebabyrose")]
    [InlineData("dentistpelican", null)]
    public void A_bin_takes_what_was_made_whatever_has_become_of_it_and_there_is_more(string id, string? becomes)
    {
        place.Add(id, x: 5);
        ComeBack();
        // Taps only when no product is out, since a maker may already have made one by the time of
        // the visit.
        BaseItem Next()
        {
            if (ProductsOf(id) is []) Tap(id, thenWait: 3);
            return ProductsOf(id)[0];
        }
        var made = Next();
        // A twin of the same id that nobody made. It shows that having been made decides whether a
        // bin takes it, and not the row.
        var other = place.Add(made.itemData.id, x: 12);
        if (becomes != null)
        {
            // So its model has come.
            place.Add(becomes, x: 14);
            // The change gives back another item, so the variable must follow it. What it has
            // become still counts as made.
            made = place.Scene.ChangeItem(made, becomes)!;
        }
        Assert.Equal((true, false), (made.CanDestory(), other.CanDestory()));
        made.RemoveSelf();
        // A different index proves that this is a new product and not the removed one found again.
        Assert.NotEqual(made.archiveData.index, Next().archiveData.index);
    }

    /// <summary>
    /// Nothing that gives a thing is empty for good. Each may have one out at a time here, and all that give something at a tap or when
    /// they are pulled at are tried.
    /// </summary>
    [Fact]
    public void Whoever_gives_a_thing_gives_again_once_it_was_eaten_or_thrown_away()
    {
        var givers = 0;
        var empty = new List<string>();
        // The list is fixed before the loop, because the body changes the rows that the filter
        // reads.
        foreach (var row in SceneModel.Instance.GetItemData().Where(static row => row is { createIds: not null, createAmount: > 0 } && !ContentSources.IsFixture(row.id)).ToList())
        {
            // With one allowed out, the first product uses up the giver. A second one can then
            // come only if the giver has noticed that the first is gone.
            row.createAmount = 1;
            // The index is kept instead of the item, so that Give can look the giver up again
            // after ComeBack.
            var index = place.Add(row.id, x: 9).archiveData.index;
            if (Give(index) is { } made)
            {
                givers++;
                // Asked before the removal, as RemoveSelf works on anything: the player must have
                // a way to be rid of it, by eating it, by dragging it to a bin, or because it is a
                // tattoo.
                var canGo = made.CanEat() || made.CanDrag() && made.CanDestory() || made is TattooItem;
                made.RemoveSelf();
                ComeBack();
                if (!canGo || Give(index) == null) empty.Add($"{row.id}: {made.itemData.id}");
            }
            while (place.Scene.GetAllItem() is [var first, ..]) place.Scene.RemoveItem(first, removeRelationship: true);
        }
        Assert.Empty(empty);
        // Guards against an empty success: if taps and pulls stopped giving anything, no giver
        // would be listed as empty either.
        Assert.InRange(givers, 150, 1000);

        // Tries a tap, then a pull. Each round first looks whether something is out already, so
        // the result of the tap is found at the start of the second round and that of the pull in
        // the last line. Null means that the giver is gone, can't be gripped or gave nothing.
        BaseItem? Give(string index)
        {
            for (var attempt = 0; attempt < 2; attempt++)
            {
                if (place.Scene.GetItem(index) is not { } giver) return null;
                if (giver.archiveData.createIndexs is [var made, ..]) return place.Scene.GetItem(made);
                if (ItemTouchPoint.Of(giver) is not { } grip) return null;
                if (attempt == 0) place.Tap(grip, seconds: TestStage.ChildsTap);
                else place.Drag(grip, grip + new Vector2(2, 1));
                place.Run(3f);
            }
            return place.Scene.GetItem(index)?.archiveData.createIndexs is [var last, ..] ? place.Scene.GetItem(last) : null;
        }
    }

    [Fact]
    public void The_only_pail_comes_back_from_the_top_of_a_sand_tower()
    {
        place.Add("playgroundpail", x: 9);
        place.Add("playgroundsandtower", x: 5);
        Tap("playgroundsandtower");
        // One pail is the one placed at x 9, the other comes from the tap: a pail that already
        // exists must not keep the tower from giving its own.
        Assert.Equal(2, place.Scene.GetItemsById("playgroundpail").Count);
    }

    /// <summary>
    /// Else it stops for good once all that it may give is out, and what has made a third thing is never there again. What takes only kinds of its
    /// own is no help.
    /// </summary>
    [Fact]
    public void Where_something_is_made_that_nobody_eats_there_is_a_bin()
    {
        var model = SceneModel.Instance;
        // Two reasons make a place need a bin: something there gives what can't be eaten, or
        // things there can turn into something that never turns back.
        var wanted = ContentSources.PlacesWith(id => Gives(model.GetItemData(id))).Union(ContentSources.PlacesWith(static _ => true).Where(ChangesForGood));
        var bins = ContentSources.PlacesWith(id => model.GetItemData(id) is
        { scriptType: ItemScriptTypeConst.TRASHCAN or ItemScriptTypeConst.TRASHCAN_C, scriptParams: "" } or
        { scriptType: ItemScriptTypeConst.TRASHCAN_B or ItemScriptTypeConst.TRASHCAN_D or ItemScriptTypeConst.SHREDDER });
        // Places that the player furnishes are left out. What remains are places that need a bin
        // and have none, and the failure lists them.
        Assert.Empty(wanted.Where(place => !model.IsDIYScene(place)).Except(bins));

        // A stone that a tap has broken open is whole again only once its crystal is gone.
        bool Gives(ItemData? row) =>
            row?.scriptType is ItemScriptTypeConst.COPYING_MACHINE or ItemScriptTypeConst.MULTIPLE_COPYING_MACHINE or ItemScriptTypeConst.BOOKBINDING_MACHINE
                or ItemScriptTypeConst.CLICK_CHANGER_D
            || row is { createAmount: > 0 } or { scriptType: ItemScriptTypeConst.GIFT_EGG_MACHINE or ItemScriptTypeConst.GAME_MACHINE_8 }
            && row.createIds?.Any(made => model.GetItemData(made) is { canEat: false }) == true;

        // With what is drawn there, or comes about there. Pets that have grown up are kept, and a doll only comes apart.
        bool ChangesForGood(int place)
        {
            // Collects all that can come about in the place, starting from what is there. Ids
            // without a row give null and are dropped by OfType.
            var there = ContentSources.ThingsIn(place).Select(model.GetItemData).OfType<ItemData>().ToList();
            var made = new HashSet<ItemData>();
            // The list grows while it is walked by index, so chains are followed: if a and b make
            // c, c is appended and its own mixtures are looked at later. It ends because only rows
            // not yet in the list are added.
            for (var i = 0; i < there.Count; i++)
            {
                // A mixture counts only if both of its parts are in the place by now.
                var mixtures = model.GetComposeData(there[i].id)?.FindAll(mixture => there.Exists(row => row.id == mixture.id1) && there.Exists(row => row.id == mixture.id2));
                var next = (mixtures ?? []).Select(static mixture => mixture.id3).Concat(there[i].createIds ?? []).Concat(there[i].changeIds ?? []);
                made.UnionWith(next.Select(model.GetItemData).OfType<ItemData>());
                there.AddRange([.. made.Except(there)]);
            }
            var raw = there.FindAll(static row => row.canDrag && row.scriptType != ItemScriptTypeConst.ASSEMBLE_DOLL && !GameUtil.IsAnimal(row));
            // Say a dough can become bread: if bread can't be eaten and dough is not among its
            // forms, the change is for good and the place needs a bin. If bread could become dough
            // again, it would not.
            return made.Any(third => !third.canEat && raw.Exists(row => model.FormsOf(row).Contains(third) && !model.FormsOf(third).Contains(row)));
        }
    }

    /// <summary>
    /// Without cups, bags and tubes popcorn machines, drips and laboratories would stand idle for good. So would soups and chopping boards
    /// without ladles and knives.
    /// </summary>
    [Theory]
    [InlineData(ItemScriptTypeConst.POPCORN_CUP)]
    [InlineData(ItemScriptTypeConst.INFUSION_BAG)]
    [InlineData(ItemScriptTypeConst.TEST_TUBE)]
    [InlineData(ItemScriptTypeConst.TEST_TUBE_B)]
    [InlineData(ItemScriptTypeConst.FOOD_SPOON)]
    [InlineData(ItemScriptTypeConst.FOOD_SPOON_B)]
    [InlineData(ItemScriptTypeConst.KNIFE_CHOPPING_ACTION)]
    [InlineData(ItemScriptTypeConst.BBQ_FORK)]
    public void No_bin_takes_what_a_machine_needs_and_nobody_gives_anew(int scriptType) =>
        Assert.DoesNotContain(SceneModel.Instance.GetItemData(), row => row.scriptType == scriptType && row.canDestroy);

    /// <summary>The sack stands on the ground, where there is room. The wafers share a board with others.</summary>
    [Theory]
    [InlineData(11, "postofficesack", 6, 0.9f)]
    [InlineData(4, "wafers", 3, 0.6f)]
    public void What_is_tapped_out_does_not_cover_the_supply(int mapId, string id, int times, float free)
    {
        place.Enter(mapId);
        var supply = Item(id);
        CameraManager.Instance.SetPositionX(supply.GetPosition().X);
        place.Run(1);
        for (var i = 0; i < times; i++)
        {
            place.Tap(supply, seconds: TestStage.ChildsTap);
            place.Run(1f);
        }
        // Every tap must have given something before the reach is measured, or a supply left free
        // by failed taps would pass.
        Assert.Equal(times, ProductsOf(id).Count);
        Assert.InRange(Sight.ReachOf(supply), free, 1);
    }

    [Fact]
    public void What_another_finger_takes_from_a_hand_lies_where_that_lets_it_go()
    {
        place.Add("wafers", x: 5);
        var ida = place.Add<CharacterItem>("ida", x: 8);
        Pull("wafers");
        var below = ProductsOf("wafers").Single();
        place.Drag(Item("wafers"), ida.rightHand!.lowerArm!);
        place.Run(1f);
        // Both cones are products of the same supply, so the one in the hand is found by not being
        // the one that was pulled out first.
        var held = ProductsOf("wafers").Single(cone => cone != below);
        Assert.Same(ida, held.parentItem);
        // A thumb rests on the glass.
        place.Press(new Vector2(1, 8));
        place.Drop(held, below.GetPosition().X, 3, finger: 1);
        place.Run(1f);
        // The cone is let go by finger 1 exactly above the other one. It may neither be pushed
        // aside by that one nor follow the resting finger at x 1.
        Assert.Equal(below.GetPosition().X, held.GetPosition().X, 0.05f);
    }

    [Fact]
    public void A_supply_that_is_caught_in_its_fall_is_carried_and_gives_nothing()
    {
        var wafers = place.Add("wafers", x: 5, y: 7);
        wafers.DropDown(wafers.GetPosition().XY);
        place.Press(wafers);
        place.Run(0.3f);
        // At rest a pressed supply stays and gives a product. In its fall the press takes hold of
        // the supply itself, and even after the release there is no product.
        Assert.True(wafers.isDrag);
        place.Release();
        place.Run(2f);
        Assert.Equal((false, 0), (wafers.isDrag, ProductsOf("wafers").Count));
    }

    [Fact]
    public void An_empty_jar_can_not_be_touched_until_a_star_is_gone()
    {
        var jar = place.Add(Jar, x: 5);
        Pull(Jar, times: 6);
        // Six stars empty the jar, which then refuses touch and stands upright again.
        Assert.Equal(("0", false, 0f), (Pictures(Jar), jar.CanTouch(), jar.model!.Find("RotateObj")!.LocalRotation));
        ProductsOf(Jar)[0].RemoveSelf();
        // No time runs between the removal and this check, so the jar must take note within
        // RemoveSelf and not at a later update or visit.
        Assert.Equal(("1", true), (Pictures(Jar), jar.CanTouch()));
        Assert.True(jar.audioPlayer!.source!.IsPlaying);
    }

    /// <summary>At each visit it makes as many as are missing in the whole town.</summary>
    [Fact]
    public void A_tower_of_pearls_is_full_again_once_they_were_thrown_away()
    {
        place.Add("shellshoptower", x: 5);
        ComeBack();
        // Nobody has tapped: the visit alone must bring all five pearls.
        Assert.Equal(5, ProductsOf("shellshoptower").Count);
        Assert.All(ProductsOf("shellshoptower"), pearl => Assert.True(pearl.CanDestory()));
    }

    [Fact]
    public void An_animal_that_is_led_to_a_product_eats_it_and_does_not_count_as_one()
    {
        const string bed = "vegetablegardencarrots";
        place.Add(bed, x: 5);
        var cow = place.Add("rocketstationcow", x: 16).archiveData.index;
        Pull(bed);
        var carrot = Assert.Single(ProductsOf(bed));
        place.Drop(place.Scene.GetItem(cow)!, carrot.GetPosition().X, carrot.GetPosition().Y + 0.1f);
        place.Run(1f);
        // The cow was dropped on the carrot, which must be gone for good. A count of 0 also shows
        // that the cow has not slipped into the list of products in its place.
        Assert.Equal((true, 0), (carrot.isDestroy, ProductsOf(bed).Count));
        // Pull has left the carrot near x 12, so the cow has to stay there and not return to 16.
        Assert.Equal(12, place.Scene.GetItem(cow)!.GetPosition().X, 0.5f);
    }

    [Fact]
    public void A_supply_for_one_visit_is_refilled_only_at_the_next()
    {
        place.Add("visitwafers", x: 5);
        Pull("visitwafers", times: 3);
        foreach (var cone in ProductsOf("visitwafers").Take(2)) cone.RemoveSelf();
        Tap("visitwafers");
        // Two of three cones are gone, yet the tap gives only an error sound and one product
        // remains. Other supplies refill on removal; this one waits for ComeBack.
        Assert.Equal(("", 1, 1), (Pictures("visitwafers"), ProductsOf("visitwafers").Count, place.TimesHeard("sound_error")));
        ComeBack();
        Assert.Equal("01", Pictures("visitwafers"));
    }

    [Fact]
    public void The_pump_dips_its_button_and_keeps_its_products_on_itself()
    {
        var button = place.Add("circuspump", x: 5).model!.Find("FrontMask/Btn")!;
        Assert.Equal(-0.3f, button.LocalPosition.Y, 0.001f);
        Tap("circuspump", thenWait: 0.1f);
        // A tenth of a second after the tap the button is on its way, below its rest at -0.3; 0.3
        // seconds later it must be back there exactly.
        Assert.InRange(button.LocalPosition.Y, -0.389f, -0.35f);
        place.Run(0.3f);
        Assert.Equal((-0.3f, "0123"), (button.LocalPosition.Y, Pictures("circuspump")));
        for (var i = 0; i < 5; i++) Tap("circuspump");
        ComeBack();
        // The first tap and the five in the loop make six. Five products fill the pump, so the
        // sixth tap gives the one error, and all five still hang on the pump after the visit.
        Assert.Equal((5, "", 1), (Item("circuspump").childItems.Count, Pictures("circuspump"), place.TimesHeard("sound_error")));
    }

    [Theory]
    [InlineData(2, "1", "1")]
    [InlineData(3, "2", "2")]
    [InlineData(8, "3", "3")]
    [InlineData(9, "4", "1")]
    public void A_dish_goes_down_by_portions_and_is_refilled_only_once_it_is_empty(int eaten, string picture, string nextVisit)
    {
        var dish = place.Add<ItemCreatorHItem>("cafesundae", x: 5);
        dish.AddEatNum(eaten);
        // The dish is empty at nine portions, not before. After eight it shows picture 3 and keeps
        // it over the visit; after nine it shows 4, and the visit brings back picture 1.
        Assert.Equal((picture, eaten == 9), (Pictures("cafesundae"), dish.isEmpty()));
        ComeBack();
        Assert.Equal(nextVisit, Pictures("cafesundae"));
    }

    [Fact]
    public void An_endless_dish_stays_as_its_row_has_it()
    {
        var dish = place.Add<ItemCreatorHItem>("endlesssundae", x: 5);
        dish.AddEatNum(20);
        // Twenty portions are more than twice what empties the ordinary sundae, yet the part stays
        // at 2.
        Assert.Equal((2, false), (dish.GetCurPart(), dish.isEmpty()));
    }
}
