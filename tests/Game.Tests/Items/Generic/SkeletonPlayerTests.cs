/*
 * Checks items that play a skeleton animation when tapped, by letting the simulated place run for
 * set spells. Each test adds an item by id through Place, taps it and then reads its track, its
 * shown nodes or the count of sounds heard. Where Reloaded is used, its result replaces the old
 * variable, and the later steps must work with that one.
 */
namespace Brambletown.Game.Tests;

/// <summary>Skeletons that perform when they are tapped.</summary>
public sealed class SkeletonPlayerTests : PlayedThingTests
{
    [Fact]
    public void The_hen_lays_one_egg_a_performance_and_more_only_when_some_are_gone()
    {
        var hen = Place.Add("egghen", x: 5, y: 1.5f);
        hen.itemData.createAmount = 2;
        Tap(hen, thenWait: 1);
        Tap(hen, thenWait: 1.2f);
        // The second tap came one second into the performance, so one egg and one sound after 2.2
        // seconds show that it was ignored.
        Assert.Equal((1, 1), (Place.Scene.GetItemsById("surpriseegg").Count, Place.TimesHeard("sound_hen")));
        Tap(hen, thenWait: 2.2f);
        hen = Reloaded(hen);
        Tap(hen, thenWait: 2.2f);
        // Three full performances but only two explosions: createAmount is 2, so the third gives
        // nothing, even after Reloaded. Removing an egg below lets the count rise to 3.
        Assert.Equal(2, Place.TimesHeard("sound_explode"));
        Place.Scene.GetItemById("surpriseegg")!.RemoveSelf();
        Tap(hen, thenWait: 2.2f);
        Assert.Equal(3, Place.TimesHeard("sound_explode"));
    }

    [Theory]
    [InlineData("cat", 0)]
    [InlineData("theatrepuppetbooth", 0)]
    [InlineData("museumvolcano", 1)]
    [InlineData("museumvolcano", 3)]
    [InlineData("shopcat", 0)]
    [InlineData("shoeshopelfboots", 0)]
    [InlineData("fountaingoldfishpond", 0)]
    public void What_plays_on_for_ever_leaves_no_garbage(string id, int taps)
    {
        var item = Place.Add(id, x: 5);
        for (var i = 0; i < taps; i++) Tap(item);
        // The least of several spells counts, as pools and lists may still grow once.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ =>
        {
            // The counter belongs to this thread, so what other threads allocate does not disturb
            // the difference.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Place.Run(30f);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }));
    }

    [Theory]
    [InlineData("2|bow,snap,caper", 10)]
    [InlineData("0|bow,snap,caper", 5)]
    public void Puppets_take_turns_and_each_plays_at_least_once(string scriptParams, float secondsEach)
    {
        SceneModel.Instance.GetItemData("theatrepuppetbooth")!.scriptParams = scriptParams;
        var booth = Place.Add<ClickPlaySpineDItem>("theatrepuppetbooth", x: 5);
        // Samples lie half a second before and after the change, at 9.5 and 10.5 seconds for the
        // first case. With 0 in the params a turn still lasts 5 seconds.
        Place.Run(secondsEach - 0.5f);
        Assert.Equal(0, booth.index);
        Place.Run(1f);
        booth = Reloaded(booth);
        Assert.Equal(("snap", true, false), (Track(booth, "Childs/1")!.Name, IsShown(booth, "ShowObj"), IsShown(booth, "Childs/0")));
        Tap(booth, secondsEach + 0.5f);
        Assert.Equal((0, false, 1), (booth.index, IsShown(booth, "ShowObj"), Place.TimesHeard("sound_boing")));
    }

    [Theory]
    [InlineData("cat", "stretch purr", "twitch sigh")]
    [InlineData("soldier", "startle", "guard")]
    [InlineData("dinosaur", "roar hop sneeze", "roar hop sneeze")]
    public void A_tap_gets_an_answer_every_time_and_then_it_rests(string id, string answers, string rests)
    {
        var thing = Place.Add(id, x: 5);
        for (var round = 0; round < 2; round++)
        {
            Tap(thing);
            Assert.Contains(Track(thing)!.Name, answers.Split(' '));
            // A time this small proves that the tap itself started the animation. The name alone
            // would not for the dinosaur, whose answers and rests are the same three.
            Assert.InRange(Track(thing)!.TrackTime, 0.2f, 0.5f);
            Place.Run(18f);
            Assert.Contains(Track(thing)!.Name, rests.Split(' '));
        }
    }

    [Fact]
    public void The_soldier_is_not_put_out_of_step()
    {
        var soldier = Place.Add("soldier", x: 5);
        Tap(soldier, thenWait: 1);
        Tap(soldier);
        Assert.Equal("march", Track(soldier)!.Name);
    }

    [Fact]
    public void The_duck_goes_out_and_back_and_is_deaf_meanwhile()
    {
        var clock = Place.Add("shopclock", x: 5, y: 6);
        Tap(clock, thenWait: 1.4f);
        Tap(clock, thenWait: 1.2f);
        // The tap at 1.4 seconds fell into the outing, so there is one sound and the duck is back
        // at time 0.
        Assert.Equal((0, 1), (Track(clock)!.AnimationTime, Place.TimesHeard("sound_spring_duck")));
        Tap(clock);
        Assert.False(Track(clock)!.IsReversed);
    }

    [Fact]
    public void The_seal_keeps_its_trick_and_after_the_last_comes_the_first()
    {
        var seal = Place.Add("circusseal", x: 5);
        Tap(seal);
        Tap(seal);
        seal = Reloaded(seal);
        // Two taps lead to AnimShow/2, which outlasts Reloaded; the third wraps round to
        // AnimShow/0 and must hide the former piece.
        Assert.Equal(("cake", true), (Track(seal)!.Name, IsShown(seal, "AnimShow/2")));
        Tap(seal);
        Assert.Equal(("ball", true, false), (Track(seal)!.Name, IsShown(seal, "AnimShow/0"), IsShown(seal, "AnimShow/2")));
    }
}
