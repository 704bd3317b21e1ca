/*
 * Checks how cookers brown, smoke, hum and stop, and how that state comes through a save. A test
 * puts a cooker at x 5, lets food go over it with Lay, moves time on with place.Run and compares
 * the food's colour, the smoking zones and the clip in the player. A food that is still white is
 * raw. After Reload the tests look up cooker and food again, because the room has been loaded
 * anew.
 */
namespace Brambletown.Game.Tests;

/// <summary>Grills, the pot, the fryer, the bread maker and the oven with two doors.</summary>
public class GrillTests : Meal
{
    /// <summary>
    /// A constant, because attribute arguments such as those of InlineData must be known when
    /// compiling.
    /// </summary>
    const string Sizzling = AudioConst.GRILLING;

    [Fact]
    public void A_grill_smokes_only_in_the_zones_where_something_lies()
    {
        // The left mushroom is laid first and so has cooked 1.5 seconds longer than the right one
        // when the checks begin.
        var grill = place.Add<GrillItem>("beachgrill", x: 5);
        var (left, right) = (Lay("mushroom", 4.6f, 2.3f), Lay("mushroom", 5.65f, 2.3f));
        Assert.Equal([true, false, true], Zones(grill));
        Assert.Equal((GrillItem.State.Burn, Sizzling), (grill.state, Hums(grill)));

        // Taking the left food off must put out its own zone and leave the right one smoking.
        place.Drop(left, 9, 1);
        Assert.Equal([false, false, true], Zones(grill));
        // The colour at the moment of removal is the yardstick: the left mushroom must keep it for
        // three seconds, while the right one, which had less time on the grill, browns past it and
        // its green falls below.
        var taken = left.bodyColor;
        place.Run(seconds: 3);
        Assert.Equal(taken, left.bodyColor);
        Assert.True(right.bodyColor.G < taken.G);

        // With the last food gone the whole grill has to go back to Normal and drop its sound.
        place.Drop(right, 11, 1);
        Assert.Equal((GrillItem.State.Normal, null), (grill.state, Hums(grill)));
    }

    [Fact]
    public void A_grill_smokes_where_a_food_has_fallen_aside()
    {
        // Let go at x 5.6, almost where the test above lights the third zone at 5.65, the mushroom
        // is pushed aside by the character in the way. The middle zone must smoke, so the zone
        // follows where food comes to lie and not where it was let go.
        var grill = place.Add<GrillItem>("beachgrill", x: 5);
        place.Add("character24", x: 5.7f, y: 0.5f);
        Lay("mushroom", 5.6f, 2.3f);
        Assert.Equal([false, true, false], Zones(grill));
    }

    [Fact]
    public void A_grill_leaves_raw_what_lies_outside_its_borders()
    {
        var grill = place.Add<GrillItem>("beachgrill", x: 5);
        // Moving the right border to the grill's own middle leaves a food at x 5.5 beyond it. The
        // food is still attached, so being a child of the grill isn't enough to be cooked.
        grill.model!.Find("RightBorder")!.SetLocalX(0);
        var mushroom = Lay("mushroom", 5.5f, 2.3f);
        Assert.Equal((grill, Color.White, GrillItem.State.Normal), (mushroom.parentItem, mushroom.bodyColor, grill.state));
    }

    [Theory]
    [InlineData("beachgrill"), InlineData("bakerykangaroo")]
    public void A_refused_attach_cooks_nothing(string id)
    {
        // The sausage already belongs to the plate when the cooker is asked to take it, and the
        // cooker answers false. Four seconds are longer than a round of the bread maker, so
        // cooking started by mistake would show in the colour or in the pop-up sound.
        var (cooker, sausage) = (place.Add(id, x: 5), place.Add<FoodItem>("sausage", x: 5));
        place.Add("platedots", x: 5).AttachItem(sausage, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, -1);
        Assert.False(cooker.AttachItem(sausage, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, -1));
        place.Run(seconds: 4);
        Assert.Equal((Color.White, 0), (sausage.bodyColor, place.TimesHeard(AudioConst.BREAD_MAKER_2)));
    }

    [Fact]
    public void The_fire_cooks_only_while_it_burns_and_a_save_keeps_fire_and_brown()
    {
        // An unlit fire holds the sausage for the 1.5 seconds of Lay without browning it, so the
        // colour that follows comes from the tap.
        var fire = place.Add<BurnBoxBItem>("beachfire", x: 5);
        var sausage = Lay("sausage", 5, 2.5f);
        Assert.Equal((fire, Color.White, null), (sausage.parentItem, sausage.bodyColor, Hums(fire)));

        place.Tap(fire);
        place.Run(seconds: 2);
        var brown = sausage.bodyColor;
        Assert.NotEqual(Color.White, brown);

        // No time runs between loading and comparing, so the exact brown has to come from the save
        // and not from further cooking.
        fire = Reload(fire);
        sausage = (FoodItem)Find("sausage")!;
        Assert.Equal((brown, true, Sizzling), (sausage.bodyColor, Shows(fire, "Fire"), Hums(fire)));
        Assert.Contains(true, Zones(fire));

        // The second tap puts the fire out. The sausage still lies there, and two more seconds may
        // not change its colour.
        place.Tap(fire);
        place.Run(seconds: 2);
        Assert.Equal((brown, false, null, 1), (sausage.bodyColor, Shows(fire, "Fire"), Hums(fire), place.TimesHeard(AudioConst.FIRE_OUT)));
    }

    [Theory]
    [InlineData(CupItem.WaterType.Hot, Sizzling), InlineData(CupItem.WaterType.Normal, null)]
    public void A_pot_sizzles_on_after_the_last_thing_only_with_hot_water(CupItem.WaterType water, string? sound)
    {
        // The expected sound also tells whether the empty pot smokes: with hot water it is
        // Sizzling and smoke is expected, with normal water it is null and there is none. Before
        // any food has been in, even hot water smokes without a sound.
        var pot = place.Add<PotItem>("cafesouppot", x: 5);
        pot.SetWaterType(water);
        Assert.Equal((sound != null, null), (Smokes(pot.model!.Find("Efc1")!), Hums(pot)));

        // With food in it the pot sizzles and browns in either kind of water, so the two cases
        // part again after the potato is taken out.
        var potato = Lay("potato", 5, 2);
        Assert.Equal(Sizzling, Hums(pot));
        Assert.NotEqual(Color.White, potato.bodyColor);

        pot.ReleaseAttachItem(potato);
        place.Run(3);
        Assert.Equal((sound != null, sound), (Smokes(pot.model.Find("Efc1")!), Hums(pot)));
    }

    [Fact]
    public void A_pot_sizzles_again_after_a_drink_and_stops_cooking_in_the_drawer()
    {
        var (pot, person) = (place.Add<PotItem>("cafesouppot", x: 5), place.Add("character7", x: 10));
        Lay("potato", 5, 2);
        var mouth = SlotOf(person, ItemComponentTrigger.Type.Mouth).GetComponent<ItemComponentTrigger>();
        // Holding the pot 0.3 below the mouth starts a drink, whose sound takes the place of the
        // sizzling in the same player.
        HoldAt(pot, mouth!.Node.Position.XY - new Vector2(0, 0.3f));
        place.Run(seconds: 0.5f);
        Assert.Equal((CupItem.State.MinusFill, AudioConst.DRINKING), (pot.state, Hums(pot)));

        // Moved away from the mouth, the pot must take up its sizzling while it is still held, and
        // keep it when let go.
        MoveTo(new(5, 3));
        Assert.Equal(Sizzling, Hums(pot));
        LetGo();
        Assert.Equal(Sizzling, Hums(pot));

        // The layer alone stands for being put in a drawer; the potato stays in the pot, yet
        // burning has to end.
        pot.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        Assert.Equal(PotItem.BurnState.Normal, pot.burnState);
    }

    [Fact]
    public void The_fryer_fries_and_bubbles_while_it_is_on_also_after_a_save()
    {
        // While the fryer is off the chips are held but stay white, which shows that the tap
        // starts the frying.
        var fryer = place.Add<FryerItem>("pizzeriafryer", x: 5);
        var chips = Lay("potatosticks", 5, 2.4f);
        Assert.Equal((fryer, Color.White, null), (chips.parentItem, chips.bodyColor, Hums(fryer)));

        place.Tap(fryer);
        // Saved right after the tap, so the sound, the effect and the browning checked below have
        // to start again from the loaded state.
        fryer = Reload(fryer);
        place.Run(seconds: 1.2f);
        Assert.Equal((true, Sizzling), (Shows(fryer, "Front/Btn/Open"), Hums(fryer)));
        Assert.NotNull(fryer.dragEfc);
        Assert.NotEqual(Color.White, ((FoodItem)Find("potatosticks")!).bodyColor);
        // Bubbles must be active and lie within 0.56 to either side of the middle, in a band 0.06
        // high.
        Assert.All(fryer.model!.Find("Bubble")!.Children, bubble =>
        {
            Assert.True(bubble.Active);
            Assert.InRange(bubble.LocalPosition.X, -0.56f, 0.56f);
            Assert.InRange(bubble.LocalPosition.Y, 1.02f, 1.08f);
        });

        place.Tap(fryer);
        Assert.Equal((false, null, null), (fryer.isOpen, Hums(fryer), fryer.dragEfc));
    }

    [Fact]
    public void Bread_pops_up_after_three_seconds_and_stays_up_until_it_is_taken()
    {
        var maker = place.Add<BreadMakerItem>("bakerykangaroo", x: 5);
        // Lay has used 1.5 seconds, so the bread is still down at height 0. Two more make 3.5,
        // past the three seconds after which it pops up.
        var toast = Lay("toastslice", 5, 1.8f);
        Assert.Equal((maker, 1, 0), (toast.parentItem, place.TimesHeard(AudioConst.BREAD_MAKER_1), toast.GetLocalPosition().Y));
        place.Run(seconds: 2);
        Assert.Equal((1, BreadMakerItem.UP_POSITION), (place.TimesHeard(AudioConst.BREAD_MAKER_2), toast.GetLocalPosition().Y));
        Assert.Equal(Color.FromBytes(255, 190, 160), toast.bodyColor);

        // Four seconds are enough for another full round. The pop-up count must stay at 1 and the
        // toast up, so loading doesn't toast it again.
        maker = Reload(maker);
        place.Run(seconds: 4);
        toast = (FoodItem)Find("toastslice")!;
        Assert.Equal((1, BreadMakerItem.UP_POSITION, true), (place.TimesHeard(AudioConst.BREAD_MAKER_2), toast.GetLocalPosition().Y, maker.isBurn));

        // Taking the toast is what resets the maker; until then isBurn stays true, even through
        // the save.
        place.Drop(toast, 9, 1);
        Assert.Equal((BreadMakerItem.BreadState.Static, false), (maker.breadState, maker.isBurn));
    }

    [Fact]
    public void Toast_that_is_saved_on_its_way_up_stands_up_afterwards()
    {
        // The toast is attached directly and set to height 0, so that the loop can stop at the
        // very step in which the state becomes Completed. The short run after it brings the save
        // into the middle of the rise.
        var (maker, toast) = (place.Add<BreadMakerItem>("bakerykangaroo", x: 5), place.Add("toastslice", x: 3));
        maker.AttachItem(toast, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        toast.SetLocalPosition(0, 0);
        while (maker.breadState != BreadMakerItem.BreadState.Completed) place.Run(1);
        place.Run(3);
        Reload(maker);
        place.Run(seconds: 1);
        Assert.Equal(BreadMakerItem.UP_POSITION, Find("toastslice")!.GetLocalPosition().Y);
    }

    [Fact]
    public void Both_doors_of_the_double_oven_take_their_shapes_without_the_templates_positions()
    {
        // The id has to be tied to the class before Add, which then creates the oven as a
        // DoubleDoorOvenItem.
        place.Scene.SetBehaviour<DoubleDoorOvenItem>("baredoubleoven");
        var oven = place.Add<DoubleDoorOvenItem>("baredoubleoven", x: 5);
        // The first change gives narrow shapes far out, 0.6 wide at 1.3 to either side; the second
        // brings back doors 1 wide that meet in the middle, since 0.5 is half their width.
        oven.ChangeState();
        Assert.Equal([(-1.3f, 0.6f), (1.3f, 0.6f)], Doors());
        oven.ChangeState();
        Assert.Equal([(-0.5f, 1), (0.5f, 1)], Doors());

        // Rounded to two places, so that float errors don't fail the comparison; the left door
        // comes first.
        IEnumerable<(float, float)> Doors() => oven.modelColls!.Select(door => (MathF.Round(door.Offset.X, 2), MathF.Round(door.Size.X, 2)));
    }

    /// <summary>Lets a new food go at a point, and waits for a second and a half.</summary>
    FoodItem Lay(string id, float x, float y)
    {
        // Created at x 13, away from the cookers at x 5, so that it gets there by the drop alone.
        // The wait counts as time on the cooker.
        var food = place.Add<FoodItem>(id, x: 13);
        place.Drop(food, x, y);
        place.Run(seconds: 1.5f);
        return food;
    }

    /// <summary>
    /// The order of the children gives the order of the flags, so [true, false, true] means the
    /// first and third zone.
    /// </summary>
    static IEnumerable<bool> Zones(BaseItem grill) => grill.model!.Find("Efcs")!.Children.Select(Smokes);

    /// <summary>
    /// Asks whether an emitter is set to loop, and not whether particles can be seen; one looping
    /// emitter anywhere below the point is enough.
    /// </summary>
    static bool Smokes(Node point) => point.GetComponentsInTree<ParticleEmitter>().Any(emitter => emitter.IsLooping);
}
