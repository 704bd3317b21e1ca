/*
 * Checks the clock tower parade, in which floats set off one after another from x 114 and move
 * left at 0.85 units a second, group by group, until the control is switched off. Expected
 * positions are worked out from that speed and the seconds since a float started. Control and
 * Float look their item up at each use, so they still fit after Enter has loaded the place again.
 */
namespace Brambletown.Game.Tests;

public sealed class ParadeTests : IDisposable
{
    const int ClockTower = 1148;
    const float Speed = 0.85f;

    readonly TestPlace place = new(ClockTower);

    public void Dispose() => place.Dispose();

    FloatBControlItem Control => (FloatBControlItem)place.Scene.GetItemById("clocktowerparadeswitch")!;

    FloatBItem Float(int number) => (FloatBItem)place.Scene.GetItemById($"s148float{number}")!;

    void AssertUnderWay(int number, float seconds) => Assert.Equal(114 - Speed * seconds, Float(number).GetPosition().X, 0.2f);

    void AssertTilt(int number, float angle) => Assert.True(Angles.AreSame(angle, Float(number).Node.Rotation), $"{Float(number).Node.Rotation}");

    CharacterItem PutOn(FloatBItem vehicle)
    {
        var rider = (CharacterItem)place.Scene.GetItemById("clocktowerdrummer")!;
        // Away from the others, which all wait at one spot.
        if (vehicle.moveEnum == MoveEnum.None) vehicle.SetPositionX(rider.GetPosition().X + 5);
        var above = vehicle.GetPosition().XY + new Vector2(0.4f, 2);
        rider.ReleaseFromParent();
        rider.SetPosition(above.X, above.Y);
        rider.DropDown(above);
        Assert.Same(vehicle, rider.parentItem);
        return rider;
    }

    [Theory]
    [InlineData(7)]
    [InlineData(31)]
    [InlineData(47)]
    [InlineData(66)]
    public void A_group_keeps_its_speed_and_spacing_whenever_it_is_loaded_and_the_next_one_follows(float savedAt)
    {
        place.Run(savedAt);
        place.Enter(ClockTower);
        AssertTilt(4, savedAt == 47 ? -3 : 0);
        // However loading splits it, the time adds up to 67 seconds. Floats 4, 6 and 5 start at 0,
        // 20 and 40, so float 6 is at 114 - 0.85 * 47 = 74.05, where float 4 had the same tilt of
        // -3 at 47 seconds.
        place.Run(67 - savedAt);
        Assert.Equal((MoveEnum.End, 129), (Float(4).moveEnum, Float(4).GetPosition().X));
        AssertUnderWay(6, 47);
        AssertUnderWay(5, 27);
        AssertTilt(4, 0);
        AssertTilt(6, -3);

        // At 105 seconds float 1 has been under way for 5, so the second group sets off at 100.
        place.Run(38f);
        Assert.Equal((1, true), (Control.curIndex, Control.model!.Find("icon2")!.Active));
        AssertUnderWay(1, 5);
    }

    [Fact]
    public void Switched_off_the_group_finishes_also_after_loading_and_then_the_riders_are_put_down()
    {
        place.Run(5f);
        PutOn(Float(4));
        Control.QuicklyTouch(null);
        place.Enter(ClockTower);
        var rider = place.Scene.GetItemById("clocktowerdrummer")!;
        // This makes 98 seconds in all, just short of the 100 at which the next group would start;
        // the 5 that follow go past it.
        place.Run(93f);
        Assert.Same(Float(4), rider.parentItem);

        place.Run(5f);
        Assert.True(rider.ParentIsGround());
        Assert.Equal(Control.model!.Find("Drop")!.Position.X, rider.GetPosition().X, 0.1f);
        Assert.Equal((101, MoveEnum.None), (Control.archiveData.state, Float(1).moveEnum));

        Control.QuicklyTouch(null);
        place.Run(2f);
        AssertUnderWay(1, 2);
    }

    [Fact]
    public void A_float_that_leaps_over_both_ends_of_the_slope_ends_level()
    {
        var vehicle = Float(9);
        vehicle.SetPositionX(80);
        // The move is so short that no frame needs to fall on the slope, so the level end must not
        // depend on one that does.
        vehicle.Move(moveTime: 0.1f);
        place.Run(2f);
        AssertTilt(9, 0);
    }

    [Fact]
    public void Only_the_water_lily_makes_its_rider_pose_also_after_loading_and_until_they_leave()
    {
        Assert.Equal(CharacterItem.ActionType.Normal, PutOn(Float(9)).actionType);
        place.Run(1f);
        PutOn(Float(7));
        place.Run(1f);
        place.Enter(ClockTower);
        var rider = (CharacterItem)place.Scene.GetItemById("clocktowerdrummer")!;
        Assert.Equal(CharacterItem.ActionType.ACTION_A_4, rider.actionType);
        rider.ReleaseFromParent();
        Assert.Equal(CharacterItem.ActionType.Normal, rider.actionType);
    }

    [Fact]
    public void A_group_goes_on_without_a_float_that_is_missing()
    {
        Float(6).RemoveSelf();
        place.Enter(ClockTower);
        // With all its floats the group is followed at 100 seconds, so 82 are enough only if the
        // turn of float 6 is skipped.
        place.Run(82f);
        Assert.Equal(1, Control.curIndex);
    }
}
