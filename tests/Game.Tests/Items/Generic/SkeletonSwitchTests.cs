/*
 * Checks items that a tap switches between running and resting. The state is read from several
 * signs that must agree: the animation on the track, the looping sound that LoopOf returns, and
 * for some the collider's size or a saved state. Tests change the state by Tap or by calling
 * QuicklyTouch directly, and many pass the item through Reloaded in between to see what is kept.
 */
namespace Brambletown.Game.Tests;

/// <summary>Skeletons that a tap switches on and off.</summary>
public sealed class SkeletonSwitchTests : PlayedThingTests
{
    [Fact]
    public void The_robot_dances_to_its_tune_also_after_a_save_and_is_felt_as_it_stands()
    {
        var robot = Place.Add("robot", x: 5);
        Tap(robot);
        robot = Reloaded(robot);
        // The collider follows the pose: 1.08 wide while dancing and 0.96 while standing, so a
        // size left over from the other state would fail here.
        Assert.Equal((true, "sound_robot_dance", 1.08f), (Track(robot)!.IsLooping, LoopOf(robot), robot.coll!.Size.X));
        Tap(robot);
        Assert.Equal(("stand", null, 0.96f), (Track(robot)!.Name, LoopOf(robot), robot.coll.Size.X));
    }

    [Fact]
    public void The_mouse_freezes_within_her_round_and_goes_on_from_there()
    {
        var mouse = Reloaded(Place.Add("circusunicyclemouse", x: 5));
        Place.Run(3f);
        var reached = Track(mouse)!.AnimationTime;
        mouse.QuicklyTouch(null);
        Place.Run(1f);
        // The time must match exactly what was read before the touch, although a second has passed
        // since.
        Assert.Equal(("action", reached), (Track(mouse)!.Name, Track(mouse)!.AnimationTime));
        mouse.QuicklyTouch(null);
        Place.Run(0.5f);
        // Only running time counts: had she stopped at 2.9, she would now be near 3.4, not 4.4
        // with the stop included.
        Assert.Equal(reached + 0.5f, Track(mouse)!.AnimationTime, 0.04f);
    }

    [Theory]
    [InlineData(false, 0.2f)]
    [InlineData(true, 0.2f)]
    [InlineData(true, 3f)]
    public void Two_pompoms_in_two_hands_shake_in_step(bool firstWasOn, float wait)
    {
        var (ida, first, second) = (Place.Add<CharacterItem>("ida", x: 10), Place.Add("circuspompom", x: 3), Place.Add("circuspompom", x: 5));
        Place.Give(first, ida.leftHand!.lowerArm!);
        first.ResetState();
        if (firstWasOn) first.QuicklyTouch(null);
        Place.Run(wait);
        Assert.True(ida.AttachItem(second, DepthType.Ahead, BaseItem.AttachType.RightHandTake, updatePosition: false, attachTypeIndex: -1));
        Place.Run(0.5f);
        // In the first case nobody has touched the first pompom, so the arrival of the second in
        // the other hand must start both. In the others the first already shakes, and the second
        // must not lag behind by the wait.
        Assert.Equal(("shake", "shake"), (Track(first)!.Name, Track(second)!.Name));
        Assert.Equal(Track(first)!.AnimationTime, Track(second)!.AnimationTime, 0.001f);
    }

    [Fact]
    public void The_brush_shakes_the_hand_while_it_runs_and_rests_while_a_house_is_furnished()
    {
        var (ida, brush) = (Place.Add<CharacterItem>("ida", x: 10), Place.Add("shoeshopbrush", x: 3));
        Tap(brush);
        Place.Give(brush, ida.leftHand!.lowerArm!);
        // The brush was switched on before it was given, so the hand has to take over the running
        // state on attachment, not only at a touch.
        Assert.Equal((ItemData.HOLD_HAND_STATE.TakeState3, "sound_brush_buzz"), (ida.leftHand.takeState, LoopOf(brush)));
        brush.QuicklyTouch(null);
        Assert.Equal((ItemData.HOLD_HAND_STATE.Normal, null, 0), (ida.leftHand.takeState, LoopOf(brush), Track(brush)!.TrackTime));
        brush.IsDIYModel(true, false);
        // IsDIYModel acts as a command here: it halts the track through its time scale and sets it
        // going again, without a touch.
        Assert.Equal(0, Track(brush)!.TimeScale);
        brush.IsDIYModel(false, false);
        Assert.Equal(1, Track(brush)!.TimeScale);
    }

    [Fact]
    public void The_music_box_takes_no_tap_while_its_lid_moves()
    {
        var box = Place.Add<ClickPlaySpineFItem>("theatremusicbox", x: 5);
        Tap(box);
        // This tap comes while the lid is still opening. Had it counted, the box would be closing
        // instead of playing twirl with the taller collider.
        Tap(box, thenWait: 1);
        box = Reloaded(box);
        Assert.Equal(("twirl", 1.6f, 1), (Track(box)!.Name, box.coll!.Size.Y, Place.TimesHeard("sound_music_box")));
        Tap(box, thenWait: 1);
        Assert.Equal((StateEnum.Close, 0.76f, false, 1), (box.state, box.coll.Size.Y, IsShown(box, "Open"), Place.TimesHeard("sound_clink")));
    }

    [Fact]
    public void The_organ_is_wound_up_once_and_then_only_plays()
    {
        var organ = Place.Add("fountainbarrelorgan", x: 5);
        Tap(organ);
        Assert.Equal("sound_organ_winding", LoopOf(organ));
        Place.Run(4.2f);
        // More than four seconds have passed, yet the time is below 2.8, as the animation goes
        // round in its later section and does not return to the winding.
        Assert.InRange(Track(organ)!.AnimationTime, 2.3f, 2.8f);
        Assert.Equal("sound_barrel_organ", LoopOf(organ));
        organ = Reloaded(organ);
        // A time of 2 or more, with the organ's own loop, shows that a reloaded organ skips the
        // winding.
        Assert.Equal((true, "sound_barrel_organ"), (Track(organ)!.AnimationTime >= 2, LoopOf(organ)));
        Tap(organ);
        Assert.Equal((0, null), (Track(organ)!.AnimationTime, LoopOf(organ)));
    }

    [Fact]
    public void The_volcano_rumbles_on_after_it_has_been_carried_about_a_house()
    {
        var volcano = Place.Add("pack5museumvolcano", x: 5);
        Tap(volcano);
        volcano.IsDIYModel(true, false);
        // The carrying is driven by hand in its order: house mode, CheckDrag, then TouchUp. isDrag
        // must change at each end while the rumble goes on.
        volcano.CheckDrag(new(5, 2), isInSBArea: false);
        Assert.Equal((true, "sound_volcano_rumble"), (volcano.isDrag, LoopOf(volcano)));
        volcano.TouchUp(new(0));
        Assert.Equal((false, "sound_volcano_rumble"), (volcano.isDrag, LoopOf(volcano)));
    }

    [Fact]
    public void The_volcano_stays_in_each_stage_and_plays_the_last_one_out()
    {
        var volcano = Place.Add<ClickPlaySpineJItem>("museumvolcano", x: 5);
        Assert.False(volcano.isOpen);
        for (var stage = 0; stage < 3; stage++)
        {
            Tap(volcano, thenWait: 7);
            // Seven seconds after its tap each stage is still inside this range, so it repeats a
            // section and waits for the next tap.
            Assert.InRange(Track(volcano, $"Anim/{stage}")!.AnimationTime, 0.6f, 2.22f);
        }
        Assert.Equal((1, "sound_volcano_rumble", 0), (Place.TimesHeard("sound_explode"), LoopOf(volcano), Figure(volcano, "Anim/1").Color.A));
        volcano = Reloaded(volcano);
        Assert.Equal(112, volcano.archiveData.state);

        // Stopped before the "repeat" of its intro.
        volcano.OnBtnDown(volcano);
        Place.Run(1f);
        // The last stage ends in two steps. The state goes from 112 to 102 and the sound stops
        // first; the figure is gone, with state 100, only after three more seconds.
        Assert.Equal((102, null), (volcano.archiveData.state, LoopOf(volcano)));
        Place.Run(3f);
        Assert.Equal((100, 0), (volcano.archiveData.state, Figure(volcano, "Anim/2").Color.A));
    }

    [Fact]
    public void The_ghost_fades_away_unless_it_is_called_back_and_is_never_saved()
    {
        var ghost = Place.Add<ClickPlaySpineKItem>("theatreghost", x: 5);
        Tap(ghost, thenWait: 2);
        Tap(ghost, thenWait: 1.2f);
        Assert.Equal((0, null), (Figure(ghost).Color.A, Track(ghost)));
        Tap(ghost);
        // Three quick taps mean on, off and on again. The last one comes during the fade, which
        // must be undone: full colour and dance, where the slower pair above ended at 0 without a
        // track.
        Tap(ghost);
        Tap(ghost, thenWait: 2);
        Assert.Equal((1, "dance"), (Figure(ghost).Color.A, Track(ghost)!.Name));
        Assert.False(Reloaded(ghost).isOpen);
    }
}
