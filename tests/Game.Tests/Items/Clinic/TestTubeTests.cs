/*
 * Checks the laboratory: tubes that pour into each other, a potion tube that is filled at a
 * tortoise and changes the age of whoever drinks it, and a burner that makes tubes smoke. Most
 * effects depend on a finger that keeps holding the tube, so HoldAgainst and Drink leave the
 * finger down, and the test decides when to move on or release it. Fill has to come before Drink,
 * since a new potion tube gets its effect from the holder. The waits are chosen to meet a process
 * before, during and after its turning point.
 */
namespace Brambletown.Game.Tests;

public sealed class TestTubeTests : FurnitureTests
{
    /// <summary>Takes a tube so far to the right of another one, a little higher, and leaves it under the finger.</summary>
    void HoldAgainst(TestTubeItem tube, BaseItem other, float right)
    {
        place.Press(tube);
        place.Run(1);
        // No time passes after the move, so each caller chooses how long the tube is held there.
        place.Move(other.GetPosition().XY + new Vector2(right, 0.6f));
    }

    /// <summary>
    /// One emitter that still plays anywhere under Efc is enough to count as smoke.
    /// </summary>
    static bool Smokes(BaseItem tube) => Part(tube, "Efc").GetComponentsInTree<ParticleEmitter>().Any(emitter => emitter.IsPlaying);

    [Fact]
    public void A_tube_pours_into_the_one_to_its_left_which_smokes_in_its_new_colour()
    {
        var (blue, empty) = (place.Add<TestTubeItem>("laboratorytubeblue", x: 3), place.Add<TestTubeItem>("laboratorytube", x: 8));
        HoldAgainst(blue, empty, right: 0.2f);
        place.Run(seconds: 0.4f);
        // Shortly after the tube arrives nothing has flowed yet, and the empty one does not smoke.
        Assert.Equal((1, 0, false), (blue.fillAmount, empty.fillAmount, Smokes(empty)));
        place.Run(seconds: 2.1f);
        Assert.Equal(45, blue.GetLocalRotation(), 1f);
        // In the middle the tube leans by 45 degrees and is half empty. What one loses the other
        // gains, so both levels add up to 1.
        Assert.Equal(0.5f, blue.fillAmount, 0.05f);
        Assert.Equal(1, blue.fillAmount + empty.fillAmount, 0.001f);
        Assert.True(Smokes(empty));
        place.Run(seconds: 3);
        // Once empty, the tube stands upright again by itself, although the finger still holds it.
        Assert.Equal((0, 0), (blue.fillAmount, blue.GetLocalRotation()));
        place.Release();
        place.Run(seconds: 2);
        Assert.False(Smokes(empty));
    }

    /// <summary>
    /// In the first row the full tube is held to the left of the other, in the second the held tube
    /// is empty, and in the third the other is a potion tube. The last number is what the other one
    /// holds, before and after.
    /// </summary>
    [Theory]
    [InlineData("laboratorytubeblue", "laboratorytube", -0.2f, 0)]
    [InlineData("laboratorytube", "laboratorytubeblue", 0.2f, 1)]
    [InlineData("laboratorytubeblue", "laboratorypotion", 0.2f, 0)]
    public void Nothing_is_poured_to_the_right_nor_from_an_empty_tube_nor_into_a_potion(string id, string otherId, float right, float held)
    {
        var (tube, other) = (place.Add<TestTubeItem>(id, x: 3), place.Add<TestTubeItem>(otherId, x: 8));
        HoldAgainst(tube, other, right);
        place.Run(seconds: 1.5f);
        Assert.Equal((held, 0), (other.fillAmount, tube.GetLocalRotation()));
    }

    [Fact]
    public void Of_two_tubes_the_nearer_one_is_filled_and_a_tube_that_is_taken_away_rights_itself()
    {
        // The full tube will hang at 8.2, which is 0.2 from the near one and 0.4 from the far one,
        // so both are candidates and the distance decides.
        var (near, far) = (place.Add<TestTubeItem>("laboratorytube", x: 8), place.Add<TestTubeItem>("laboratorytube", x: 7.8f));
        var blue = place.Add<TestTubeItem>("laboratorytubeblue", x: 3);
        HoldAgainst(blue, near, right: 0.2f);
        place.Run(seconds: 1.5f);
        Assert.True(near.fillAmount > 0 && far.fillAmount == 0);
        place.Move(new Vector2(12, 4));
        place.Run(seconds: 1);
        // Measured after a second for righting itself, so the next half second shows that really
        // nothing flows any more.
        var before = near.fillAmount;
        place.Run(seconds: 0.5f);
        Assert.Equal((before, 0), (near.fillAmount, blue.GetLocalRotation()));
    }

    /// <summary>Fills the potion tube at a holder, and takes it off again.</summary>
    TestTubeBItem Fill(TestTubeBItem potion, BaseItem holder)
    {
        var point = Part(holder, "Platform/Point").Position;
        // Let go a little above the holder's point, the tube settles there and is full within 2.5
        // seconds.
        place.Drop(potion, point.X, point.Y + 0.3f);
        place.Run(seconds: 2.5f);
        Assert.Equal((holder, 1), (potion.parentItem, potion.fillAmount));
        return potion;
    }

    void Drink(BaseItem potion, CharacterItem person, float seconds)
    {
        place.Press(potion.model!);
        place.Run(1);
        // The tube stays at the head under the finger, so drinking goes on for as long as time
        // runs.
        place.Move(person.GetHeadPosition().XY);
        place.Run(seconds: seconds);
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void One_potion_makes_old_and_the_other_one_young_again(string id)
    {
        var (old, young) = (place.Add("laboratoryoldtortoise", x: 4), place.Add("laboratorybabytortoise", x: 9));
        var person = place.Add<CharacterItem>(id, x: 14);
        var potion = Fill(place.Add<TestTubeBItem>("laboratorypotion", x: 12), old);
        // The potion takes its colour from the body of the animal that filled it.
        Assert.Equal(old.GetBodyColor(), Part(potion, "WaterFill").GetComponent<SpriteRenderer>()!.Color);

        Drink(potion, person, seconds: 0.8f);
        // Drinking works with a delay: nothing after 0.8 seconds, old after 1.3. One more second
        // at the mouth does not set it off again.
        Assert.False(person.IsOld);
        place.Run(seconds: 0.5f);
        Assert.Equal((true, Face.Expression.E4), (person.IsOld, person.face!.expression));
        place.Run(seconds: 1);
        Assert.Equal(1, place.TimesHeard("sound_explode"));
        // The tube is led away from the head before it is let go, since a release at the mouth
        // would work as well.
        place.Move(new Vector2(12, 6));
        place.Run(2);
        place.Release();
        place.Run(seconds: 1);

        // The same tube is filled again at the young tortoise, which undoes the effect and brings
        // the plain face back.
        Drink(Fill(potion, young), person, seconds: 1.2f);
        Assert.Equal((false, Face.Expression.E0), (person.IsOld, person.face!.expression));
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void A_potion_that_is_let_go_at_a_mouth_works_at_once(string id)
    {
        var (old, person) = (place.Add("laboratoryoldtortoise", x: 4), place.Add<CharacterItem>(id, x: 14));
        // The 0.3 seconds are too short for the effect to come by itself, so it must be the
        // release that brings it.
        Drink(Fill(place.Add<TestTubeBItem>("laboratorypotion", x: 12), old), person, seconds: 0.3f);
        place.Release();
        place.Run(seconds: 1);
        Assert.Equal((true, 1), (person.IsOld, place.TimesHeard("sound_explode")));
    }

    [Fact]
    public void A_baby_drinks_it_and_stays_a_baby()
    {
        var (old, baby) = (place.Add("laboratoryoldtortoise", x: 4), place.Add<CharacterItem>("pip", x: 14));
        var potion = Fill(place.Add<TestTubeBItem>("laboratorypotion", x: 12), old);
        Drink(potion, baby, seconds: 1.5f);
        // The level has gone down, so the baby did drink; the missing effect is not due to a
        // missed mouth.
        Assert.InRange(potion.fillAmount, 0, 0.9f);
        Assert.False(baby.IsOld);
    }

    [Fact]
    public void The_last_drop_works_at_once()
    {
        var (old, person) = (place.Add("laboratoryoldtortoise", x: 4), place.Add<CharacterItem>(Adult, x: 14));
        var potion = Fill(place.Add<TestTubeBItem>("laboratorypotion", x: 12), old);
        // With a tenth left the tube is empty within half a second. Running dry brings the effect
        // earlier than the 0.8 seconds after which a full tube has not yet worked, and takes it
        // from the tube.
        potion.SetFillAmount(0.1f);
        Drink(potion, person, seconds: 0.5f);
        Assert.Equal((true, 0, TestTubeBItem.EffectType.NONE), (person.IsOld, potion.fillAmount, potion.efcType));
    }

    [Fact]
    public void A_potion_keeps_on_the_floor_and_over_a_save_and_is_spoilt_on_a_shelf()
    {
        var potion = Fill(place.Add<TestTubeBItem>("laboratorypotion", x: 12), place.Add("laboratoryoldtortoise", x: 4));
        place.Drop(potion, 12, 1);
        place.Run(seconds: 1);
        potion = Reloaded(potion);
        // Neither the floor nor the save costs the tube its effect or its content.
        Assert.Equal((TestTubeBItem.EffectType.AGEING, 1), (potion.efcType, potion.fillAmount));
        var rack = place.Add("laboratorycrocodile", x: 9);
        place.Drop(potion, 9, rack.GetPosition().Y + 0.5f);
        place.Run(seconds: 1);
        // On the rack the effect is lost while the tube stays full, so the level alone does not
        // tell whether a potion still works.
        Assert.Equal((rack, TestTubeBItem.EffectType.NONE, 1), (potion.parentItem, potion.efcType, potion.fillAmount));
    }

    [Fact]
    public void While_the_burner_is_lit_the_tubes_in_a_rack_over_it_smoke()
    {
        var (burner, rack) = (AddAs<AlcoholBurnerItem>("bareburner", x: 8), place.Add("laboratorycrocodile", x: 8));
        // One tube will stand in the rack over the burner and the other lies 1.3 units beside it,
        // to show that the heat reaches just the first.
        var (racked, beside) = (place.Add("laboratorytubeblue", x: 3), place.Add("laboratorytubered", x: 9.3f));
        place.Drop(racked, 8, rack.GetPosition().Y + 0.5f);
        place.Run(seconds: 2);
        Assert.Equal((rack, "", false), (racked.parentItem, Shown(burner, "Fire"), Smokes(racked)));
        // The same touch lights the burner and, further down, puts it out.
        burner.QuicklyTouch(null);
        place.Run(seconds: 5);
        Assert.Equal(("Fire", true, false), (Shown(burner, "Fire"), Smokes(racked), Smokes(beside)));
        burner = Reloaded(burner);
        Assert.Equal("Fire", Shown(burner, "Fire"));
        burner.QuicklyTouch(null);
        place.Run(seconds: 4);
        // The tube is looked up by its id, because the variable from above dates from before the
        // reload.
        Assert.Equal(("", false), (Shown(burner, "Fire"), Smokes(place.Scene.GetItemById("laboratorytubeblue")!)));
    }
}
