/*
 * Feeds, taps and puts to sleep pets drawn as skeletons, then reads the outcome from their skins,
 * sounds and animation tracks. The tests find mouth animations on track 0 and body animations on
 * track 1, so eating can be checked apart from tricks. Add lets a pet settle for half a second
 * before anything is done to it, and Give hands an item to a named slot of its model.
 */
using static Brambletown.Game.SpineAnimalItem;

namespace Brambletown.Game.Tests;

public sealed class SpineAnimalTests : PlayedThingTests
{
    SpineAnimalItem Add(string id = "petshoppuppy")
    {
        var pet = Place.Add<SpineAnimalItem>(id, x: 6);
        Place.Run(seconds: 0.5f);
        return pet;
    }

    /// <summary>
    /// An empty track gives null, which is how the tests see that an animation is over.
    /// </summary>
    static TrackEntry? Playing(BaseItem pet, int track) => Figure(pet, "Body").State!.GetCurrent(track);

    BaseItem Give(BaseItem pet, string id, string slot = "Mouth")
    {
        var item = Place.Add(id, x: 10);
        Place.Give(item, pet.model!.Find(slot)!);
        return item;
    }

    /// <summary>
    /// Two bites are too few for the puppy, while the tortoise stays Normal even after four, having
    /// no fat skin.
    /// </summary>
    [Theory]
    [InlineData("petshoppuppy", 3, BodyState.Fat)]
    [InlineData("petshoppuppy", 2, BodyState.Normal)]
    [InlineData("petshopparrot", 3, BodyState.Fat)]
    [InlineData("petshoptortoise", 4, BodyState.Normal)]
    public void Three_bites_fatten_a_pet_that_has_a_fat_skin_until_the_place_is_left(string id, int bites, BodyState figure)
    {
        var pet = Add(id);
        for (var i = 0; i < bites; i++) Give(pet, "strawberry");
        Assert.Equal(bites, Place.TimesHeard("sound_eat"));
        Assert.Equal("mouth/eat", Playing(pet, 0)?.Name);

        Place.Run(seconds: 2);
        Assert.Null(Playing(pet, 0));
        Assert.Equal(figure, pet.bodyState);

        // Fatness is not kept in the record, so a loaded pet starts out Normal.
        Assert.Equal(BodyState.Normal, Reloaded(pet).bodyState);
    }

    [Fact]
    public void An_ill_pet_looks_it_except_during_a_trick_and_until_it_gets_a_pill()
    {
        var pet = Add();
        Give(pet, "petshoptoadstool");
        Assert.Equal("eye/ill", pet.eyeSkin);
        Tap(pet, thenWait: 0.5f);
        // The trick shows the normal eyes, and once it is over the ill ones must return without
        // another toadstool.
        Assert.Equal("eye/normal", pet.eyeSkin);
        Place.Run(seconds: 1);
        Assert.Equal("eye/ill", pet.eyeSkin);

        pet.ResetBlinkTime();
        Give(pet, "petshoppill");
        Assert.InRange(SecondsUntil(() => !pet.isIll), 0, 1.05f);
        Assert.Equal("eye/happy", pet.eyeSkin);
    }

    [Fact]
    public void Taps_play_the_tricks_in_turn_and_one_that_repeats_runs_out_at_the_next_tap()
    {
        var pet = Add();
        Tap(pet, thenWait: 0.6f);
        Tap(pet, thenWait: 1);
        Assert.Equal("body/idle", Playing(pet, 1)!.Name);
        Assert.Equal(1, Place.TimesHeard("sound_btn_1"));

        Tap(pet, thenWait: 6);
        var dance = Playing(pet, 1)!;
        Assert.Equal("body/action2", dance.Name);
        // Six seconds after the tap the time still lies within one round, because AnimationTime
        // starts again from the beginning while an entry loops.
        Assert.InRange(dance.AnimationTime, 0.3f, 1.1f);
        Give(pet, "strawberry").RemoveSelf();
        // Food offered during the dance is not eaten, so it is removed again to keep it out of the
        // way.
        Assert.Equal(0, Place.TimesHeard("sound_eat"));

        Tap(pet, thenWait: 1.6f);
        // The tap ends the looping but not the running round. An entry that no longer loops stops
        // at its full length, hence the exact equality.
        Assert.Equal(dance.AnimationLength, dance.AnimationTime);
        Tap(pet, thenWait: 2.2f);
        Place.Tap(pet);
        Assert.Equal("body/action1", pet.playActionName);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void A_shout_plays_the_sound_of_its_number_if_there_is_one(int number, int heard)
    {
        var pet = Add();
        // The event is made by hand, so the test need not wait for an animation that shouts.
        // Number 1 has a sound, and number 2 must pass silently without an error.
        pet.HandleEvent(Playing(pet, 1)!, new() { name = "Shout", number = number });
        Assert.Equal((0, heard), (Place.TimesHeard("sound_petshop_yap"), Place.TimesHeard("sound_petshop_whimper")));
    }

    [Fact]
    public void Sleep_ends_a_trick_and_outlasts_taps_and_a_spoonful()
    {
        var pet = Add();
        Tap(pet, thenWait: 1.6f);
        Tap(pet, thenWait: 1);
        // Sleep comes one second into a trick, which must give way to idling.
        pet.ChangeState(State.Sleep);
        Tap(pet, thenWait: 6);
        Assert.Equal(("body/idle", "eye/close"), (Playing(pet, 1)!.Name, pet.eyeSkin));
        Assert.False(pet.CanEatThings());

        // EatThings is called directly, although CanEatThings has just refused. The eyes open for
        // the spoonful and must close again by themselves.
        pet.EatThings(Place.Add("strawberry", x: 10));
        Assert.Equal("eye/happy", pet.eyeSkin);
        Place.Run(seconds: 2.2f);
        Assert.Equal("eye/close", pet.eyeSkin);
    }

    [Fact]
    public void A_hat_hops_along_and_is_still_worn_after_a_save()
    {
        var pet = Add();
        var hat = Give(pet, "petshophatparty", "Head");
        Place.Run(seconds: 1);
        // The height is taken once the hat has settled, as the mark for both the hop and the place
        // after loading.
        var rest = hat.GetPosition().Y;
        Tap(pet, thenWait: 0.28f);
        Assert.True(hat.GetPosition().Y > rest + 0.1f);

        Place.Enter(TestPlace.BareRoom);
        Place.Run(seconds: 0.1f);
        hat = Place.Scene.GetItemById("petshophatparty")!;
        Assert.Equal(BaseItem.AttachType.PutHead, hat.attachType);
        Assert.Equal(rest, hat.GetPosition().Y, tolerance: 0.05);
    }

    [Fact]
    public void Blinking_and_wagging_leave_no_garbage()
    {
        Add();
        // The first 12 seconds let one-time allocations happen, such as compiling and growing
        // lists. Only then is the count for this thread taken, and it must not move by a single
        // byte.
        Place.Run(seconds: 12);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Place.Run(seconds: 12);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
