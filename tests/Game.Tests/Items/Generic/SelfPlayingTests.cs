/*
 * Exercises figures that play by themselves, such as a cat, elves, goldfish and portraits, and
 * those that play for a rider. SecondsUntil steps frame by frame to a change and returns the time
 * it took, which is how pauses and lengths are measured. Track reads what a skeleton is playing.
 * Reloaded returns a new instance, so references taken before it have to be replaced.
 */
namespace Brambletown.Game.Tests;

/// <summary>Things that play without being touched, and those that play for a rider.</summary>
public sealed class SelfPlayingTests : PlayedThingTests
{
    [Fact]
    public void The_ringmaster_bows_once_at_every_visit()
    {
        var bear = Place.Add("circusringmaster", x: 5);
        Place.Run(8f);
        // Eight seconds in, the animation rests at its last moment, so it has not looped.
        Assert.Equal(Track(bear)!.AnimationEnd, Track(bear)!.AnimationTime);
        Assert.InRange(Track(Reloaded(bear))!.AnimationTime, 0, 1);
    }

    [Fact]
    public void The_cat_pauses_from_the_end_of_one_stir_to_the_next()
    {
        // Both ends of the pause are set to 2, which turns a chosen length into one that can be
        // measured.
        SceneModel.Instance.GetItemData("shopcat")!.scriptParams = "2,2|dream";
        var cat = Place.Add("shopcat", x: 5);
        Assert.Equal(2, SecondsUntil(() => Track(cat)!.TimeScale > 0), 0.1f);
        // Track time runs on beyond the end during the pause, so this measures the stir alone. The
        // line below waits for the time to start over.
        Assert.Equal(Track(cat)!.AnimationEnd, SecondsUntil(() => Track(cat)!.TrackTime >= Track(cat)!.AnimationEnd), 0.1f);
        Assert.Equal(2, SecondsUntil(() => Track(cat)!.TrackTime < Track(cat)!.AnimationEnd), 0.1f);
    }

    [Fact]
    public void The_elves_peep_and_hide_together_and_in_turn()
    {
        var boots = Place.Add<PlaySpineBItem>("shoeshopelfboots", x: 5);
        for (var round = 0; round < 3; round++)
        {
            var was = boots.curState;
            // The open state belongs to the part of the animation after its first second.
            Assert.Equal(was == StateEnum.Open, Track(boots, "SpineLeft")!.AnimationTime > 1);
            SecondsUntil(() => boots.curState != was);
            Place.Run(2f);
            // Exactly equal, since both boots must have been moved in the same step.
            Assert.Equal(Track(boots, "SpineLeft")!.AnimationTime, Track(boots, "SpineRight")!.AnimationTime);
        }
    }

    [Fact]
    public void A_relay_waits_for_its_start_and_wraps_names_and_skeletons_apart()
    {
        Place.Scene.SetBehaviour<SpineAnimLoopItem>("relay");
        var relay = Place.Add<SpineAnimLoopItem>("relay", x: 5);
        // A runner that has not started yields an empty name, so three idle ones read ",,".
        string Played() => string.Join(',', "012".Select(runner => Track(relay, runner.ToString())?.Name));
        Assert.Contains(Place.Logged, line => line.Message.Contains("Mismatch between animation names"));
        Place.Run(1f);
        Assert.Equal(",,", Played());
        relay.StartPlaying();
        Place.Run(2.5f);
        // Two names serve three runners, so the third turn wraps to "hop" again.
        Assert.Equal("hop,duck,hop", Played());
        Place.Run(1f);
        // By now the fourth turn has begun: runner 3 mod 3 = 0 with name 3 mod 2 = 1, "duck".
        // Three seconds later no fifth has followed.
        relay.StopPlaying();
        Place.Run(3f);
        Assert.Equal("duck,duck,hop", Played());
    }

    [Fact]
    public void The_goldfish_leaps_at_different_spots_of_its_pond_and_is_gone_between()
    {
        var fish = Place.Add("fountaingoldfishpond", x: 5).model!.Find("Anim")!;
        HashSet<float> spots = [];
        for (var leap = 0; leap < 4; leap++)
        {
            Assert.InRange(SecondsUntil(() => fish.Active), 1.4f, 5.1f);
            Assert.InRange(fish.LocalPosition.Y, 0.7f, 0.8f);
            Assert.InRange(fish.LocalScale.X, 0.75f, 1.1f);
            spots.Add(fish.LocalPosition.X);
            // Measures how long one leap lasts, from appearing to vanishing.
            Assert.Equal(1.1f, SecondsUntil(() => !fish.Active), 0.1f);
        }
        // One repeated spot is allowed; four equal ones are not.
        Assert.True(spots.Count > 1);
    }

    [Fact]
    public void The_portraits_that_are_there_giggle_together_in_bursts()
    {
        Place.Add("museumportraitqueen", x: 8);
        // Both portraits are in the room before it is entered again, so each can find the other on
        // loading. The queen is then fetched anew as well.
        var jester = Reloaded(Place.Add("museumportraitjester", x: 5));
        var (first, second) = (FaceOf(jester), FaceOf(Place.Scene.GetItemById("museumportraitqueen")!));
        for (var burst = 0; burst < 4; burst++)
        {
            Assert.InRange(SecondsUntil(() => first.isPlaying), 2.8f, 10.1f);
            // Checked in the very frame in which the first one started.
            Assert.True(second.isPlaying);
            Assert.InRange(SecondsUntil(() => !first.isPlaying), 1.2f, 4.2f);
        }

        static FrameAnimation FaceOf(BaseItem portrait) => portrait.model!.Find("Anim")!.GetComponent<FrameAnimation>()!;
    }

    [Fact]
    public void The_elephant_marches_under_a_rider_also_after_a_save_and_ends_her_step_without_one()
    {
        var elephant = Place.Add("circuselephant", x: 5);
        Assert.True(elephant.AttachItem(Place.Add("ida", x: 10), DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        elephant = Reloaded(elephant);
        Place.Run(2f);
        Place.Scene.GetItemById("ida")!.ReleaseFromParent();
        Place.Run(0.2f);
        // The rider has just left, yet she is still marching, because the step under way is played
        // to its end.
        Assert.Equal(1, Track(elephant)!.TimeScale);
        Place.Run(2f);
        Assert.Equal(0, Track(elephant)!.TimeScale);
        // She stops at the beginning of the animation, not halfway through a step.
        Assert.InRange(Track(elephant)!.AnimationTime, 0, 0.05f);
    }

    [Fact]
    public void Whoever_is_on_the_ball_balances_until_taken_off_whether_it_rolls_or_not()
    {
        var (ball, ida) = (Place.Add<PlaySpineAttachBItem>("circusbalanceball", x: 5), Place.Add<CharacterItem>("ida", x: 10));
        Place.Drop(ida, 5, 3.3f);
        Place.Run(1.5f);
        Assert.Equal((ball, true, Hand.State.KeepBalance), (ida.parentItem, IsShown(ball, "Btn/Down"), ida.leftHand!.state));

        (ball, ida) = (Reloaded(ball), (CharacterItem)Place.Scene.GetItemById("ida")!);
        // Stops the ball under its rider. The 3.5 seconds let it finish its round, and she must
        // still be balancing afterwards.
        ball.QuicklyTouch(null);
        Place.Run(3.5f);
        Assert.Equal((0, false, Leg.State.KeepBalance), (Track(ball)!.TimeScale, IsShown(ball, "Btn/Down"), ida.rightLeg!.state));

        // Sets the ball rolling again, so that taking her off has a running ball to stop.
        ball.QuicklyTouch(null);
        Place.Drop(ida, 10, 1);
        Place.Run(1f);
        Assert.Equal((false, Hand.State.Default, Leg.State.Default), (ball.isOpen, ida.leftHand!.state, ida.rightLeg.state));
    }

    [Fact]
    public void The_empty_ball_rolls_on_after_a_save()
    {
        var ball = Place.Add("circusbalanceball", x: 5);
        Tap(ball);
        ball = Reloaded(ball);
        Place.Run(4f);
        // No rider is involved: the tap alone set it rolling, and that must come back from the
        // save.
        Assert.Equal((1, true), (Track(ball)!.TimeScale, IsShown(ball, "Btn/Down")));
    }
}
