/*
 * Acts out gestures on a TestPlace with Drop, Give, Hold, Move, Release and Tap, then checks who
 * is attached to whom, in which state, and at what height or depth. Where falling or settling
 * matters, the test runs some time before it looks; eating, taking and letting go are checked at
 * once. The tests about rides and filled food attach things directly with AttachItem, because the
 * gesture isn't what they examine. The floor lies at height 2, which is where things come to rest.
 */
namespace Brambletown.Game.Tests;

/// <summary>What a child does with people: carry, seat, feed, give things, put to bed.</summary>
public sealed class PlayTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Carried_to_a_chair_somebody_sits_down_and_gets_up_again()
    {
        var (chair, ida) = (place.Add("barechair", x: 10), place.Add<CharacterItem>("ida", x: 4));
        place.Drop(ida, 10, 4);
        place.Run(2f);
        Assert.Same(chair, ida.parentItem);
        Assert.True(ida.IsSit());
        Assert.Equal(CharacterAnimator.AnimName.Sit, ida.animator!.animName);
        // The position of somebody seated isn't the seat point itself but lies sitY below it.
        Assert.Equal(chair.GetSitPoint().Position.Y - ida.sitY, ida.GetPosition().Y, 3);

        ida.SetAction(CharacterItem.ActionType.Yoga4, false);
        // A pose taken on a chair reaches only the arms: the legs stay seated and the body isn't
        // shifted, or they would leave the seat.
        Assert.Equal((Hand.State.Yoga4, Leg.State.Sit, 0), (ida.leftHand!.state, ida.leftLeg!.state, ida.body!.transform.LocalPosition.Y));

        place.Drop(ida, 4, 3);
        place.Run(2f);
        Assert.Null(ida.parentItem);
        Assert.Equal(CharacterAnimator.AnimName.Idle, ida.animator.animName);
        Assert.Equal(2, ida.GetPosition().Y, 3);
    }

    [Fact]
    public void Food_at_the_mouth_is_eaten()
    {
        var (ida, nut) = (place.Add<CharacterItem>("ida", x: 10), place.Add("eatnut", x: 4));
        place.Give(nut, ida.face!.mouth!);
        // No time has run, so the food is gone and the sound played as soon as it is given.
        Assert.False(nut.IsAlive());
        Assert.Equal(1, place.TimesHeard("sound_eat"));
        Assert.Equal(Face.State.Eat, ida.face.state);
    }

    /// <summary>The only key of a wardrobe may lie in a roll.</summary>
    [Fact]
    public void What_no_mouth_eats_falls_out_of_the_food()
    {
        var (ida, roll) = (place.Add<CharacterItem>("ida", x: 10), place.Add("fishmarketrollopen", x: 4));
        var (nut, key) = (place.Add("eatnut", x: 5), place.Add("heartkey", x: 6));
        // Both go into the roll the same way; only the nut can be eaten, so the two must part when
        // the roll is.
        foreach (var filling in (BaseItem[])[nut, key])
            Assert.True(roll.AttachItem(filling, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        place.Give(roll, ida.face!.mouth!);
        Assert.False(nut.IsAlive());
        Assert.True(key.IsAlive());
        Assert.Null(key.parentItem);
        // The key is on the floor without any frame having run, so it is put down there and
        // doesn't have to fall first.
        Assert.Equal(2, key.GetPosition().Y, 3);
    }

    [Fact]
    public void After_bad_food_somebody_looks_ill_until_they_have_got_over_it()
    {
        var (ida, nut) = (place.Add<CharacterItem>("ida", x: 10), place.Add("badnut", x: 4));
        place.Give(nut, ida.face!.mouth!);
        Assert.Equal((Face.State.EatAndUncomfortable, Face.MouthState.Ill), (ida.face.state, ida.face.mouthState));
        // The illness lasts exactly as long as the EatAndUncomfortable state, 4 s, and the mouth
        // recovers with it.
        place.Run(4f);
        Assert.Equal((Face.State.Default, Face.MouthState.Normal), (ida.face.state, ida.face.mouthState));
    }

    [Fact]
    public void A_hand_takes_what_can_be_held_and_lets_go_when_it_is_taken_away()
    {
        var (ida, nut, other) = (place.Add<CharacterItem>("ida", x: 10), place.Add("holdnut", x: 4), place.Add("twohandnut", x: 5));
        place.Give(nut, ida.rightHand!.lowerArm!);
        Assert.Same(ida, nut.parentItem);
        Assert.Same(nut, ida.rightHand.takeItem);
        Assert.Null(ida.leftHand!.takeItem);
        Assert.Equal(0.1f, nut.GetLocalPosition().X, 3);

        place.Give(other, ida.leftHand.lowerArm!);
        // The left hand is free, but this nut needs both and the right one is still holding
        // something, so it is refused.
        Assert.Null(ida.leftHand.takeItem);

        place.Drop(nut, 4, 4);
        // Taking the nut away has to empty the hand as well, or the next gift would be refused
        // again.
        Assert.Null(ida.rightHand.takeItem);
        other = place.Add("twohandnut", x: 6);
        place.Give(other, ida.leftHand.lowerArm!);
        Assert.Same(other, ida.leftHand.takeItem);
        // Given to the left hand only, it occupies both.
        Assert.Same(other, ida.rightHand.takeItem);
    }

    [Fact]
    public void A_hat_sits_where_it_was_put_and_covers_the_hair()
    {
        var (ida, hat) = (place.Add<CharacterItem>("ida", x: 10), place.Add("hatnut", x: 4));
        var head = ida.GetHeadPosition();
        place.Drop(hat, head.X + 0.35f, head.Y + 0.6f);
        place.Run(1f);
        Assert.Same(ida, hat.parentItem);
        Assert.Equal(1, hat.attachTypeIndex);
        // Let go 0.35 to the right of the head, the hat ends 0.3 from the middle with a tilt of 10
        // degrees: the drop chooses the place, but its exact position isn't kept.
        Assert.Equal(0.3f, hat.GetLocalPosition().X, 3);
        Assert.Equal(10, hat.GetLocalRotation(), 1);
        Assert.False(ida.frontHair!.IsVisibled());

        place.Drop(hat, 4, 4);
        // The hair returns as soon as the hat is lifted, with no frame in between.
        Assert.True(ida.frontHair.IsVisibled());
    }

    /// <summary>
    /// Angle and offset depend on both the bed and the sleeper. In "barebed" both are turned by 90
    /// degrees but tom is also shifted by -0.305, while "centrebed" leaves him unturned and raises
    /// him by 0.742.
    /// </summary>
    [Theory]
    [InlineData("ida", "barebed", 90, 0, 0)]
    [InlineData("tom", "barebed", 90, -0.305f, 0)]
    [InlineData("tom", "centrebed", 0, 0, 0.742f)]
    public void Over_a_bed_somebody_lies_down_and_falls_asleep(string who, string bedId, int angle, float x, float y)
    {
        var (bed, sleeper) = (place.Add(bedId, x: 10, y: 2), place.Add<CharacterItem>(who, x: 4, y: 2));
        place.Drop(sleeper, 10, 3.2f);
        place.Run(2f);
        Assert.Same(bed, sleeper.parentItem);
        Assert.True(sleeper.IsLie());
        Assert.Equal(angle, sleeper.GetLocalRotation(), 1);
        Assert.Equal(new(x, y), sleeper.GetLocalPosition().XY);
        Assert.Equal(Face.State.Sleep, sleeper.face!.state);

        sleeper.SetAction(CharacterItem.ActionType.Yoga1, false);
        // A lying body takes no pose, so the action stays Normal.
        Assert.Equal(CharacterItem.ActionType.Normal, sleeper.actionType);

        place.Drop(sleeper, 4, 3);
        place.Run(2f);
        // Being carried off ends the sleep, and the turn is undone with it.
        Assert.Equal((null, Face.State.Default), (sleeper.parentItem, sleeper.face.state));
        Assert.Equal(0, sleeper.GetLocalRotation(), 1);
    }

    [Fact]
    public void A_pose_turns_to_where_somebody_is_carried_and_one_of_them_ends_when_they_are_let_go()
    {
        var ida = place.Add<CharacterItem>("ida", x: 6, y: 2);
        ida.SetAction(CharacterItem.ActionType.Yoga5, false);
        place.Hold(ida, 10, 4);
        // Carried right from x 6 to 10, the body leans to 330, which is -30; carried left to 5, it
        // leans to 30 one frame later.
        Assert.Equal(330, ida.body!.transform.LocalRotation, 0.01f);
        place.Move(new Vector2(5, 4));
        place.Run(1);
        Assert.Equal(30, ida.body.transform.LocalRotation, 0.01f);
        place.Release();
        place.Run(seconds: 1);
        // With false as the second argument, letting go leaves the pose alone. With true, as
        // below, a touch ends it.
        Assert.Equal(CharacterItem.ActionType.Yoga5, ida.actionType);

        // The press that begins it doesn't end it.
        ida.SetAction(CharacterItem.ActionType.ACTION_22, isTouchDonChangeAction: true);
        place.Tap(ida);
        Assert.Equal(CharacterItem.ActionType.ACTION_22, ida.actionType);
        place.Tap(ida);
        Assert.Equal(CharacterItem.ActionType.Normal, ida.actionType);
    }

    [Fact]
    public void A_bed_takes_one_and_nobody_from_below()
    {
        var (ida, tom) = (place.Add<CharacterItem>("ida", x: 4, y: 2), place.Add<CharacterItem>("tom", x: 6, y: 2));
        var bed = place.Add("barebed", x: 10, y: 3);
        // The bed stands at height 3, so 2.9 comes from below and misses, while 4.2 comes from
        // above and is caught.
        place.Drop(ida, 10, 2.9f);
        Assert.Null(ida.parentItem);
        place.Drop(ida, 10, 4.2f);
        place.Drop(tom, 10, 4.2f);
        // tom was let go at the same spot as ida, but the bed was already taken.
        Assert.Equal([ida], bed.childItems);
    }

    [Fact]
    public void A_baby_smiles_when_it_is_picked_up_and_sits_only_where_it_is_let_go_near_the_seat()
    {
        var (chair, pip) = (place.Add("barechair", x: 10, y: 2), place.Add<BabyItem>("pip", x: 4, y: 2));
        var seat = chair.GetSitPoint().Position.Y;
        // Let go 0.6 below the seat, the baby misses it; at 0.4 below it is taken, so the limit
        // lies between the two.
        place.Hold(pip, 10, seat - 0.6f);
        Assert.Equal(Face.State.Happy, pip.face!.state);
        place.Release();
        place.Run(2f);
        Assert.Null(pip.parentItem);

        place.Drop(pip, 10, seat - 0.4f);
        place.Run(2f);
        Assert.Same(chair, pip.parentItem);
        // A baby rests on the seat point itself, without the sitY that is taken off for a
        // CharacterItem.
        Assert.Equal(seat, pip.GetPosition().Y, 3);
    }

    [Fact]
    public void On_a_ride_one_side_is_behind_it_with_all_that_it_holds()
    {
        var (horse, ida, nut) = (place.Add("barechair", x: 10), place.Add<CharacterItem>("ida", x: 4), place.Add("holdnut", x: 6));
        horse.AttachItem(ida, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        ida.AttachItem(nut, DepthType.Front, BaseItem.AttachType.LeftHandTake, updatePosition: true, attachTypeIndex: -1);
        // Sorting gives horse, rider and nut their usual depths first, so that the split into
        // halves starts from a settled order.
        horse.depthSystem.SortBaseNode();
        ida.SetHalfSideToBack(toBack: true, isLeft: true, horse);
        // A greater depth is further back. The left limbs go behind the horse together with the
        // nut in the left hand, and the back hair goes with them.
        Assert.All([ida.leftHand!.transform, ida.leftLeg!.transform, nut.Node, ida.backHair!.transform], part => Assert.True(part.Depth > horse.Node.Depth));
        Assert.All([ida.rightHand!.transform, ida.rightLeg!.transform, ida.frontHair!.transform], part => Assert.True(part.Depth < horse.Node.Depth));

        // Undoing it needs no target, and brings the parts back to the front whichever side they
        // were on.
        ida.SetHalfSideToBack(toBack: false, isLeft: false, targetItem: null);
        Assert.All([ida.leftHand.transform, ida.leftLeg.transform, ida.backHair.transform], part => Assert.True(part.Depth < horse.Node.Depth));
    }

    [Theory]
    [InlineData(BaseItem.AttachType.LeftHandTake)]
    [InlineData(BaseItem.AttachType.RightHandTake)]
    public void On_a_ride_both_arms_hold_before_the_body(BaseItem.AttachType hand)
    {
        var (horse, ida, nut) = (place.Add("barechair", x: 10), place.Add<CharacterItem>("ida", x: 4), place.Add("twohandnut", x: 6));
        horse.AttachItem(ida, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        ida.AttachItem(nut, DepthType.Front, hand, updatePosition: true, attachTypeIndex: -1);
        horse.depthSystem.SortBaseNode();
        // The side sent back is the one that the nut is attached to, which would take it behind
        // the body. As both hands hold it, it has to stay in front, whichever hand that is.
        ida.SetHalfSideToBack(toBack: true, isLeft: hand == BaseItem.AttachType.LeftHandTake, horse);
        Assert.True(nut.Node.Depth < ida.body!.transform.Depth);
    }
}
