/*
 * Moves limbs with ChangeState, SetTakeItem and AddPower and reads the local rotations that
 * result, in degrees. A turn below zero reads as just under 360, so a small swing backwards is 354
 * and not -6. Poses are read at once, but a push or a swing back needs place.Run before it shows.
 * xUnit builds the class anew for each test, so annie starts each one without a pose from another.
 */
namespace Brambletown.Game.Tests;

/// <summary>How arms, legs and head answer to poses, to what is held and to being carried.</summary>
public sealed class LimbTests : IDisposable
{
    readonly TestPlace place = new();
    readonly CharacterItem annie;

    public LimbTests() => annie = place.Add<CharacterItem>("annie", x: 10, y: 2);

    public void Dispose() => place.Dispose();

    (float Upper, float Lower) Angles(Hand hand) => (hand.upperArm!.LocalRotation, hand.lowerArm!.LocalRotation);

    [Fact]
    public void A_holding_arm_keeps_its_pose_until_it_lets_go_and_then_swings_back()
    {
        var hand = annie.leftHand!;
        var apple = place.Add("redshirt", x: 4);
        hand.SetTakeItem(apple, isRealTakeItem: true);
        // Taking something bends the lower arm to 80 and mirrors it in X at once, without a frame.
        Assert.Equal((Hand.State.Take, 80, -1), (hand.state, Angles(hand).Lower, hand.lowerArm!.LocalScale.X));
        hand.ChangeState(Hand.State.Yoga1);
        Assert.Equal(Hand.State.Take, hand.state);
        // Any angle other than the resting 30 would do: it makes visible that letting go keeps the
        // upper arm at 60 and only time brings it back. The lower arm drops to 0 immediately.
        hand.SetUpperAngle(60);
        hand.SetTakeItem(null, isRealTakeItem: true);
        Assert.Equal((Hand.State.Default, 60, 0), (hand.state, Angles(hand).Upper, Angles(hand).Lower));
        place.Run(seconds: 2);
        Assert.Equal(30, Angles(hand).Upper);
    }

    [Fact]
    public void Some_poses_follow_the_side_that_somebody_turns_to()
    {
        var (left, right) = (annie.leftHand!, annie.rightHand!);
        foreach (var hand in new[] { left, right }) hand.ChangeState(Hand.State.ACTION_7);
        Assert.Equal((30, 90), (Angles(left).Upper, Angles(right).Upper));
        annie.actionDir = true;
        // The state is the same as before, so ChangeState must work out the angles again and not
        // return early because nothing seems to change.
        foreach (var hand in new[] { left, right }) hand.ChangeState(Hand.State.ACTION_7);
        Assert.Equal((90, 30), (Angles(left).Upper, Angles(right).Upper));
    }

    [Fact]
    public void Being_carried_to_the_right_lifts_the_left_limbs_and_a_seated_body_doesnt_care()
    {
        annie.animator!.AddPower(dir: 2, val: 20, isDrag: true);
        place.Run(frames: 6);
        Assert.True(Angles(annie.leftHand!).Upper > 30 && Angles(annie.rightHand!).Upper < 30);
        Assert.True(annie.leftLeg!.upperLeg!.LocalRotation is > 0 and <= 6);
        // The right leg swings by up to 6 degrees too, but the other way, from 360 down to 354.
        Assert.True(annie.rightLeg!.upperLeg!.LocalRotation is >= 354 and < 360);
        Assert.True(annie.head!.transform.LocalRotation is > 0 and < 3);

        annie.animator!.ChangeAnimation(CharacterAnimator.AnimName.Sit, false, true, true, true);
        // Sitting replaces the angles that the push has left. The second push, from the other
        // side, must then leave the upper leg at exactly 30.
        Assert.Equal((30, 340), (annie.leftLeg.upperLeg.LocalRotation, annie.leftLeg.lowerLeg!.LocalRotation));
        annie.animator!.AddPower(dir: 1, val: 20, isDrag: true);
        place.Run(frames: 6);
        Assert.Equal(30, annie.leftLeg.upperLeg.LocalRotation);
    }

    [Fact]
    public void Every_pose_can_be_taken_held_and_left_again_by_all_ages()
    {
        foreach (var person in new[] { annie, place.Add<CharacterItem>("bo", x: 14, y: 2) })
        {
            // Each state is left by entering the next, so the order of the enum decides which
            // changes are tried. Three frames let a moving pose begin before it is broken off.
            foreach (var state in Enum.GetValues<Hand.State>()) Try(person.leftHand!.ChangeState, person.rightHand!.ChangeState, state);
            foreach (var state in Enum.GetValues<Leg.State>()) Try(person.leftLeg!.ChangeState, person.rightLeg!.ChangeState, state);
            // There is only one head, so the second action does nothing.
            foreach (var state in Enum.GetValues<Head.State>()) Try(person.head!.ChangeState, _ => { }, state);
            Try(person.leftHand!.ChangeState, person.rightHand!.ChangeState, Hand.State.Default);
            place.Run(seconds: 2);
            // After the default pose and 2 s of rest, an arm still turned or moved by an earlier
            // pose would differ from the other.
            Assert.Equal(Angles(person.leftHand!), Angles(person.rightHand!));
        }

        void Try<T>(Action<T> left, Action<T> right, T state)
        {
            left(state);
            right(state);
            place.Run(frames: 3);
        }
    }
}
