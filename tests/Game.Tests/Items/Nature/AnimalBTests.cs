/*
 * Follows pets through feeding, illness, growing up, sleeping, grooming and flying. A test places
 * a pet, acts on it through touches, dropped things or direct calls, lets time pass and then
 * checks its state fields or the body nodes that are drawn. Many changes finish only after a
 * moment, so the waits before a check are part of what is tested. Reloaded saves and loads, and
 * shows which changes outlast a visit.
 */
using static Brambletown.Game.AnimalBItem;

namespace Brambletown.Game.Tests;

public sealed class AnimalBTests : PlayedThingTests
{
    AnimalBItem Pet(string kind, float x = 8, float y = 1) => Place.Add<AnimalBItem>("petshop" + kind, x, y);

    /// <summary>
    /// The thing is added far from the pet at x 14, so that nothing happens between them before it
    /// is given to the part.
    /// </summary>
    void Give(string id, BaseItem pet, string part) => Place.Give(Place.Add(id, x: 14), pet.model!.Find(part)!);

    /// <summary>
    /// Calls EatThings directly, without dragging. The same food item is used for all the bites,
    /// with two frames after each.
    /// </summary>
    void Feed(AnimalBItem pet, int bites, string id = "pear")
    {
        var food = Place.Add(id, x: 16);
        for (var i = 0; i < bites; i++)
        {
            pet.EatThings(food);
            Place.Run(frames: 2);
        }
    }

    /// <summary>The bodies that are seen.</summary>
    static string Seen(BaseItem pet) => (pet.model!.GetComponent<SpriteRenderer>()!.Enabled ? "Plain" : "")
        + string.Concat(pet.model.Children.Where(node => node is { Active: true, Name: "Fat" or "Mess" or "Drag" }).Select(node => node.Name));

    /// <summary>
    /// The third bite of a pear is the one that counts; pills and toadstools do not fatten however
    /// many are eaten. The collider must grow with the fat body. Neither fatness nor the illness
    /// from the toadstool is kept by a reload.
    /// </summary>
    [Theory]
    [InlineData("pear", 2, "Plain")]
    [InlineData("pear", 3, "Fat")]
    [InlineData("petshoppill", 3, "Plain")]
    [InlineData("petshoptoadstool", 3, "Plain")]
    public void Three_bites_of_good_food_make_it_fat_until_it_is_loaded_again(string food, int bites, string look)
    {
        var cat = Pet("cat");
        var width = cat.coll!.Size.X;
        Feed(cat, bites, food);
        Place.Run(seconds: 1.2f);
        Assert.Equal((look, look == "Fat"), (Seen(cat), cat.coll.Size.X > width));
        cat = Reloaded(cat);
        Assert.Equal(("Plain", false), (Seen(cat), cat.isIll));
    }

    [Fact]
    public void A_pill_cures_a_second_later_unless_poison_follows()
    {
        var rabbit = Pet("rabbit");
        Give("petshoptoadstool", rabbit, "Mouth");
        Assert.True(rabbit.model!.Find("Eye/Ill")!.Active);
        // The pill starts a cure that takes a second, and the toadstool eaten right after it calls
        // that cure off. Even two seconds later the rabbit is ill.
        Feed(rabbit, 1, "petshoppill");
        Feed(rabbit, 1, "petshoptoadstool");
        Place.Run(seconds: 2);
        Assert.True(rabbit.isIll);
        // With nothing eaten in between, the cure works between 0.9 and 1.1 seconds, and the ill
        // eyes go with it.
        GameUtil.Cure(rabbit);
        Place.Run(seconds: 0.9f);
        Assert.True(rabbit.isIll);
        Place.Run(seconds: 0.2f);
        Assert.False(rabbit.isIll || rabbit.model.Find("Eye/Ill")!.Active);
    }

    [Fact]
    public void A_kitten_grows_up_only_when_it_has_landed_and_keeps_its_hat()
    {
        var kitten = Pet("kitten");
        Give("petshophatbow", kitten, "Head");
        Feed(kitten, 3);
        // Held in the air, the kitten is fed enough but must wait: the cat may appear only once
        // the kitten is let go and has landed.
        Place.Hold(kitten, 8, 6);
        Place.Run(seconds: 2);
        Assert.Equal("Drag", Seen(kitten));
        Assert.Null(Place.Scene.GetItemById("petshopcat"));
        Place.Release();
        Place.Run(seconds: 3);
        var cat = Place.Scene.GetItemById("petshopcat")!;
        Assert.True(cat.GetPosition().Y < 3);
        Assert.Null(Place.Scene.GetItemById("petshopkitten"));
        // The hat moves from the kitten to the cat and sits at the cat's head, where it must also
        // hang after a reload.
        Assert.Equal(cat.model!.Find("Head")!.Position.XY, Assert.Single(cat.childItems).GetPosition().XY);
        cat = Reloaded(cat);
        Assert.Same(cat.model!.Find("Head"), Assert.Single(cat.childItems).Node.Parent);
    }

    /// <summary>
    /// The full right hand leaves no hand for the hen, so she is put down on the floor with no
    /// parent.
    /// </summary>
    [Fact]
    public void A_chick_in_one_hand_becomes_a_hen_at_their_feet_if_the_other_hand_is_full()
    {
        var (person, chick) = (Place.Add<CharacterItem>("character7", x: 8, y: 1), Place.Add<AnimalBItem>("farmanimalschickwhite", x: 3));
        Assert.True(person.AttachItem(chick, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1));
        Assert.True(person.AttachItem(Place.Add("cup", x: 3), DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1));
        Feed(chick, 3);
        Place.Run(seconds: 3);
        Assert.True(Place.Scene.GetItemById("farmanimalshenwhite") is { parentItem: null } hen && hen.GetPosition().Y <= 2);
    }

    [Fact]
    public void A_pet_that_cannot_become_its_grown_up_kind_keeps_its_hat()
    {
        var kitten = Pet("kitten");
        // The kitten is given a grown-up kind it cannot turn into. Nothing may be taken from it
        // before that is known: it stays, wears its hat and no puff is heard.
        kitten.itemData.changeIds = ["petshoppony"];
        Give("petshophatbow", kitten, "Head");
        Feed(kitten, 3);
        Place.Run(seconds: 2);
        Assert.Equal((false, 1, 0), (kitten.isDestroy, kitten.childItems.Count, Place.TimesHeard("sound_explode")));
    }

    [Fact]
    public void It_wears_a_crown_but_nothing_that_would_hide_its_face()
    {
        var cat = Pet("cat");
        Give("divingschoolhelmet", cat, "Head");
        Assert.Empty(cat.childItems);
        Give("goldcrown", cat, "Head");
        Assert.Single(cat.childItems);
    }

    [Theory]
    [InlineData("glassjuice", BodyState.Fat)]
    [InlineData("fruitshoporangeade", BodyState.Normal)]
    public void It_drinks_from_both_but_only_a_cup_feeds_it_faster_than_it_digests(string id, BodyState body)
    {
        var cat = Pet("cat");
        // Both drinks get the same head start and the same six seconds at the mouth, so only the
        // drink itself can make the difference in the body.
        cat.AddGrowUpTime(9.9f);
        var (drink, mouth) = (Place.Add(id, x: 12), cat.model!.Find("Mouth")!);
        Place.Hold(drink, mouth.Position.X, mouth.Position.Y - 0.2f);
        // The mouth opens as soon as the drink is held just below it, and must be shut again once
        // the drink is gone.
        Assert.True(mouth.Find("Open")!.Active);
        Place.Run(seconds: 6);
        Place.Release();
        Place.Run(seconds: 1);
        Assert.Equal((body, MouthState.Normal), (cat.bodyState, cat.mouthState));
    }

    [Fact]
    public void A_spoon_feeds_it()
    {
        var cat = Pet("cat");
        Give("sweetshoppudding", cat, "Mouth");
        Assert.Equal((1, MouthState.Normal), (Place.TimesHeard("sound_eat"), cat.mouthState));
    }

    [Fact]
    public void A_spoon_feeds_a_sleeper_and_leaves_its_mouth_shut()
    {
        var cat = Pet("cat");
        cat.SetAsleep(true);
        Give("sweetshoppudding", cat, "Mouth");
        Place.Run(seconds: 2);
        // The sleeper does swallow, as the sound shows, but it neither wakes nor is left with an
        // open mouth two seconds later.
        Assert.Equal((1, State.Sleep, MouthState.Normal), (Place.TimesHeard("sound_eat"), cat.state, cat.mouthState));
    }

    [Fact]
    public void Blinking_and_wagging_leave_no_garbage()
    {
        Pet("cat");
        // The first twenty seconds let one-time allocations happen. The counter only grows and is
        // not lowered by a collection, so a difference of nought means that nothing was allocated
        // on this thread.
        Place.Run(seconds: 20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Place.Run(seconds: 20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_shock_shakes_it_until_it_ends()
    {
        var cat = Pet("cat");
        var rest = cat.model!.LocalPosition;
        cat.PlayElectricShockAnim();
        Place.Run(frames: 3);
        // The lower bound shows that the model moves at all, the upper one that it only trembles.
        // After the end it must stand exactly at its old place, with no offset left over.
        Assert.InRange(Vector2.Distance(rest.XY, cat.model.LocalPosition.XY), 0.0001f, 0.05f);
        cat.StopElectricShockAnim();
        Place.Run(frames: 3);
        Assert.Equal(rest, cat.model.LocalPosition);
    }

    /// <summary>
    /// This pet has its mouth, eyes and fat body under a Front node, and they must be found there
    /// as well. An empty log shows that no part was missed on the way.
    /// </summary>
    [Fact]
    public void Face_and_bodies_may_be_drawn_in_its_front()
    {
        var pet = Place.Add<AnimalBItem>("barefrontpet", x: 8, y: 1);
        Give("petshoptoadstool", pet, "Front/Mouth");
        Feed(pet, bites: 3);
        Place.Run(seconds: 1.2f);
        Assert.True(pet.model!.Find("Front/Eye/Ill")!.Active && pet.model.Find("Front/Fat")!.Active);
        Assert.Empty(Place.Logged);
    }

    [Fact]
    public void Ruffled_fur_lasts_through_a_drag_and_a_save_until_it_is_combed()
    {
        var kitten = Pet("kitten");
        var size = kitten.model!.LocalScale;
        kitten.PlayBlowHairAnim(1);
        Place.Run(seconds: 0.8f);
        // The touch comes in the middle of the blowing. When both are over the scale must be
        // exactly the old one, or the kitten would change its size for good.
        kitten.QuicklyTouch(null);
        kitten.StopBlowHairAnim();
        Place.Run(seconds: 1);
        Assert.Equal(size, kitten.model.LocalScale);
        kitten.PlayBlowHairAnim(1);
        Place.Run(seconds: 0.8f);
        // After 0.8 seconds the fur is still smooth; it is ruffled at some point in the second
        // that follows, with one puff and no tilt left behind.
        Assert.Equal("Plain", Seen(kitten));
        Place.Run(seconds: 1);
        kitten.StopBlowHairAnim();
        Assert.Equal((1, 0f), (Place.TimesHeard("sound_explode"), kitten.model!.LocalRotation));
        Place.Drop(kitten, 8, 1);
        Assert.Equal("Mess", Seen(kitten));

        kitten = Reloaded(kitten);
        var comb = Place.Add("petshopcomb", x: 12);
        Place.Press(comb.Node);
        Place.Run(frames: 1);
        Place.Move(kitten.GetPosition().XY + new Vector2(0, 0.5f));
        Place.Run(seconds: 0.8f);
        // Combing for 0.8 seconds does not smooth the fur yet. It is smooth 0.6 seconds after the
        // comb is let go.
        Assert.Equal("Mess", Seen(kitten));
        Place.Release();
        Place.Run(seconds: 0.6f);
        Assert.Equal("Plain", Seen(kitten));
    }

    [Fact]
    public void Double_taps_leave_droppings_up_to_the_rows_amount()
    {
        var pony = Pet("pony");
        for (var i = 0; i < 3; i++)
        {
            // Two taps with no wait between them make one double tap, and the second afterwards
            // keeps the pairs apart. The pony's row allows two droppings, so the third pair adds
            // none.
            Place.Tap(new Vector2(8, 2));
            Place.Tap(new Vector2(8, 2));
            Place.Run(seconds: 1);
            Assert.Equal(Math.Min(i + 1, 2), pony.archiveData.createIndexs.Count);
        }
    }

    [Theory]
    [InlineData("petshopbasket", "cat", true)]
    [InlineData("petshopbasket", "puppy", true)]
    [InlineData("petshopslipper", "rabbit", true)]
    [InlineData("petshopslipper", "goldfish", false)]
    public void A_pet_sleeps_in_a_bed_that_takes_it_and_eats_nothing_there(string bedId, string kind, bool isTaken)
    {
        Place.Add(bedId, x: 4);
        var pet = Place.Add("petshop" + kind, x: 10);
        Place.Drop(pet, 3.8f, 1.7f);
        Place.Run(seconds: 1);
        // The reload checks that a sleeper is still in its bed afterwards. The goldfish is not
        // taken by the slipper and can eat throughout, while the others can eat again only when
        // released.
        pet = Reloaded(pet);
        Place.Run(seconds: 6);
        Assert.Equal(!isTaken, pet.CanEatThings());
        pet.ReleaseFromParent();
        Assert.True(pet.CanEatThings());
    }

    [Fact]
    public void One_that_does_not_fly_gives_under_a_tap()
    {
        var pony = Pet("pony");
        // The pony gets a second to settle after being placed, so that the height measured is the
        // one at rest.
        Place.Run(seconds: 1);
        var height = pony.model!.LocalScale.Y;
        Place.Tap(pony.model.Find("Eye")!);
        Place.Run(seconds: 0.05f);
        Assert.True(pony.model.LocalScale.Y < height);
        Place.Run(seconds: 1);
        Assert.Equal(height, pony.model.LocalScale.Y, 0.001f);
    }

    [Fact]
    public void A_bee_takes_off_from_a_table_flies_on_after_a_save_and_lands_again()
    {
        var table = Place.Add("tablelong", x: 8);
        var bee = Pet("bee", x: 12);
        Place.Drop(bee, 8, 2.6f);
        Place.Run(seconds: 1);
        // The bee has to belong to the table first, so that its take-off is also a parting from
        // it.
        Assert.Same(table, bee.parentItem);
        Place.Tap(bee.model!.Find("Eye")!);
        Place.Run(seconds: 1);
        bee = Reloaded(bee);
        Assert.Equal(3.4f, bee.GetPosition().Y, 0.01f);
        // Flight outlasts the save: the bee is still at its height and its sound plays again.
        Assert.True(bee.isFly && bee.audioPlayer != null);
        Place.Tap(bee.model!.Find("Eye")!);
        Place.Run(seconds: 2);
        // The table is told by its id, since the variable was filled before the reload. Landing
        // also ends the sound, and a bee saved on the table does not come back flying.
        Assert.Equal(("tablelong", null), (bee.parentItem?.itemData.id, bee.audioPlayer));
        Assert.False(Reloaded(bee).isFly);
    }

    /// <summary>
    /// The dragon is let go where a pet that walks would lie down in the basket. It takes no parent
    /// and rises from 1.7 back to 3.6.
    /// </summary>
    [Fact]
    public void A_floating_pet_passes_a_bed_and_drifts_back_to_its_heights()
    {
        Place.Add("petshopbasket", x: 4);
        var dragon = Pet("dragon", y: 5);
        Place.Drop(dragon, 4, 1.7f);
        Place.Run(seconds: 1);
        Assert.Null(dragon.parentItem);
        Assert.Equal(3.6f, dragon.GetPosition().Y, 0.001f);
    }

    [Fact]
    public void A_riders_far_side_turns_with_the_pony()
    {
        var (pony, rider) = (Pet("pony"), Place.Add<CharacterItem>("character7", x: 12));
        Assert.True(pony.AttachItem(rider, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        // The rider's two sides are drawn on either side of the pony, so one is in front and one
        // is not. A flip swaps them, and getting off brings both to the front.
        Assert.Equal((true, false), (rider.isLeftSideFront, rider.isRightSideFront));
        pony.FlipHorizontal();
        Assert.Equal((false, true), (rider.isLeftSideFront, rider.isRightSideFront));
        rider.ReleaseFromParent();
        Assert.Equal((true, true, null), (rider.isLeftSideFront, rider.isRightSideFront, pony.rideCharacter));
    }

    [Fact]
    public void The_teasers_ball_swings_while_it_is_dragged_and_then_comes_to_rest()
    {
        var teaser = Place.Add("petshopteaser", x: 8);
        var ball = teaser.model!.Find("Ball")!;
        Place.Hold(teaser, 8, 5);
        var angles = Enumerable.Range(0, 60).Select(_ =>
        {
            Place.Run(frames: 1);
            // Brings the angle into the range from -180 to 180, so that 330 reads as -30 and the
            // ends of the swing can be compared.
            return MathF.Round(MathF.IEEERemainder(ball.LocalRotation, 360));
        }).ToList();
        Assert.Equal((-30f, 30f), (angles.Min(), angles.Max()));
        Place.Release();
        Place.Run(seconds: 0.4f);
        // The ball rests at -30, which is one end of its swing and not the middle.
        Assert.Equal(-30, MathF.IEEERemainder(ball.LocalRotation, 360), 0.01f);
    }
}
