/*
 * Leaves a room, enters it again and compares what comes back with what was there. ComeBackTo
 * makes that trip and finds the successor of an item by its archive index. The old objects are no
 * longer alive afterwards but keep their values, so the tests use them as the expected side.
 */
namespace Brambletown.Game.Tests;

/// <summary>Everybody comes back as they were left, but with a plain face and no pose.</summary>
public sealed class SaveTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    T ComeBackTo<T>(T item) where T : BaseItem
    {
        // Only a living item causes the trip. Once the first call has replaced the room, further
        // calls with old items just look up their successors, so all of them come from the same
        // return.
        if (item.IsAlive()) place.Enter(TestPlace.BareRoom);
        return (T)place.Scene.GetItem(item.archiveData.index)!;
    }

    [Fact]
    public void A_look_comes_back_with_all_its_parts()
    {
        var annie = place.Add<CharacterItem>("annie", x: 5, y: 2);
        var (red, green) = (Color.FromBytes(200, 10, 20), Color.FromBytes(10, 200, 20));
        annie.InitHead(3);
        annie.InitBody(2, green);
        annie.ChangeHeadColor(red);
        // Ids differ from part to part and colours alternate, so that two values saved in each
        // other's place would show.
        annie.ChangeFace(1, red, 2, green, 3, red, 4, green, 5, red, green);
        // Replaces the brow 1 that ChangeFace has set. The save must keep both: 6 comes back as
        // the current brow, and RecoverFace at the end returns to 1.
        annie.SetBrowId(6);
        annie.InitHair(7, red);
        annie.SetFingernailId(4);
        // The expression and the action are set only to be lost: E0 and Normal are expected
        // afterwards.
        annie.SetExpression(Face.Expression.E7);
        annie.SetAction(CharacterItem.ActionType.ACTION_22, false);

        var back = ComeBackTo(annie);

        Assert.Equal((3, 2, 6, 2, 3, 4, 5), (back.head!.headId, back.body!.bodyId, back.GetBrowId(), back.GetEyeId(),
            back.GetNoseId(), back.GetMouthId(), back.GetFeatureId()));
        Assert.Equal((green, red, green, red, green, red), (back.GetBodyColor(), back.GetBrowColor(), back.GetEyeColor(),
            back.GetNoseColor(), back.GetMouthColor(), back.GetFeatureColor()));
        Assert.Equal((red, 7, red, 4), (back.headColor, back.GetHairId(), back.GetHairColor(), back.GetFingernailId()));
        Assert.Equal((9001, 3, 9001, 9001), (back.GetTopsId(), back.GetTopsIconId(), back.GetPantsId(), back.GetShoesId()));
        Assert.Equal((Face.Expression.E0, CharacterItem.ActionType.Normal), (back.GetExpression(), back.actionType));
        back.RecoverFace();
        Assert.Equal(1, back.GetBrowId());
    }

    [Fact]
    public void Somebody_who_was_let_go_in_the_air_has_landed_with_what_they_hold_and_wear()
    {
        var (ida, nut, shirt) = (place.Add<CharacterItem>("ida", x: 5, y: 2), place.Add("holdnut", x: 8), place.Add<ClothingItem>("blueshirt", x: 9));
        ida.AttachItem(nut, DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
        ida.ChangeTops(shirt, needUpdateOperateTime: true);
        place.Drop(ida, 7, 8);
        place.Run(0.1f);
        // Makes sure that the fall from 8 is still going on when the room is left; the return then
        // has to put ida on the floor at 2.
        Assert.True(ida.GetPosition().Y > 7);

        var back = ComeBackTo(ida);

        Assert.Equal((7, 2), (MathF.Round(back.GetPosition().X, 3), back.GetPosition().Y));
        Assert.Same(ComeBackTo(nut), back.rightHand!.takeItem);
        Assert.Same(back, ComeBackTo(shirt).parentItem);
        // Worn clothes remain items attached to the wearer, but their own node is switched off.
        Assert.False(ComeBackTo(shirt).Node.Active);
        Assert.Equal(ida.archiveData.operateTime, back.archiveData.operateTime);

        back.SetPosition(70, 2);
        // Here the argument is the living successor each time, so all three rounds really leave
        // and enter. Person and shirt must stay together, although 70 is far from where they were.
        for (var i = 0; i < 3; i++) back = ComeBackTo(back);
        Assert.InRange(Vector2.Distance(back.GetPosition().XY, ComeBackTo(shirt).GetPosition().XY), 0, 3);
    }

    [Fact]
    public void Whoever_sat_sits_again_with_legs_bent()
    {
        var (chair, ida) = (place.Add("barechair", x: 10), place.Add<CharacterItem>("ida", x: 4));
        place.Drop(ida, 10, 4);
        place.Run(2f);

        var back = ComeBackTo(ida);

        Assert.Same(ComeBackTo(chair), back.parentItem);
        // The pose isn't kept by itself, so the bent legs have to follow from being attached to
        // the chair again.
        Assert.Equal((Leg.State.Sit, 10), (back.leftLeg!.state, back.GetPosition().X));
    }

    [Fact]
    public void A_sleeper_comes_back_in_bed()
    {
        var (bed, ida) = (place.Add("barebed", x: 10, y: 2), place.Add<CharacterItem>("ida", x: 4, y: 2));
        place.Drop(ida, 10, 3.2f);
        place.Run(1f);

        var back = ComeBackTo(ida);

        // The return to the bed must also pass without a single message in the log.
        Assert.Empty(place.Logged);
        Assert.Same(ComeBackTo(bed), back.parentItem);
        Assert.Equal((CharacterAnimator.AnimName.LieLeft, Face.State.Sleep), (back.animator!.animName, back.face!.state));
        // The old bed still gives its lying point, and only X and Y count, since the depth may
        // differ.
        Assert.Equal(bed.GetLiePoint().Position.XY, back.GetPosition().XY);
    }
}
