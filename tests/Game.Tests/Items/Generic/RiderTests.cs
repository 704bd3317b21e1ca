/*
 * Exercises things that people sit, stand, swing or pose on, from pedal cars to a trapeze and an
 * acrobat's mat. Put sets somebody down as the player would, while AttachItem joins two items by
 * code; a scanner can tell the two apart. Entering the bare room again loads everything from the
 * save, so items are then fetched anew through Get or Person. Run takes frames when given a whole
 * number and seconds when given a float, so Run(1) and Run(1f) differ sixtyfold.
 */
using Act = Brambletown.Game.CharacterItem.ActionType;

namespace Brambletown.Game.Tests;

public sealed class RiderTests : IDisposable
{
    const string Adult = "character7", Child = "character23";

    readonly TestPlace place = new();

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each has a place of its own
    /// to clear away.
    /// </summary>
    public void Dispose() => place.Dispose();

    sealed class Scanner : BaseItem, IRemoteTarget
    {
        public readonly List<(bool IsOn, string? Who, bool IsQuiet)> Calls = [];

        public RemoteAnswer OnRemote(RemoteCall call)
        {
            // Keeps the id instead of the person, so that the expected calls can be written as
            // plain values. It is null when the call names nobody.
            Calls.Add((call.IsOn, call.Who?.itemData.id, call.IsQuiet));
            return RemoteAnswer.Done;
        }
    }

    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    CharacterItem Person(string id) => (CharacterItem)Get(id);

    void Put(string id, float x, float y)
    {
        // Moves the one already in the room, or else adds it at x 15 first. The second that
        // follows gives it time to land and be taken.
        place.Drop(place.Scene.GetItemById(id) ?? place.Add(id, x: 15), x, y);
        place.Run(1f);
    }

    /// <summary>The farthest that its model turns in so many seconds.</summary>
    float WidestSwing(string id, float seconds)
    {
        var widest = 0f;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            place.Run(1);
            // The remainder brings angles into -180 to 180, so 350 counts as a swing of 10 to the
            // other side.
            widest = MathF.Max(widest, MathF.Abs(MathF.IEEERemainder(Get(id).model!.LocalRotation, 360)));
        }
        return widest;
    }

    [Fact]
    public void The_car_keeps_its_driver_and_its_wheels_roll_only_while_it_is_dragged()
    {
        var car = place.Add("pedalcar", x: 5);
        Put(Adult, 4.7f, 1.3f);
        // Takes hold of the car to the right of the driver, who sits at 4.7.
        place.Press(new Vector2(5.9f, 1.4f));
        place.Move(new Vector2(8, 1.4f));
        place.Run(5);
        var wheel = car.model!.Find("Front/TyreBack")!;
        var before = wheel.LocalRotation;
        place.Run(30);
        // Thirty frames are half a second, in which the wheel makes a quarter turn. The remainder
        // drops whole turns, so it does not matter where the angle wraps.
        Assert.Equal(-90, MathF.IEEERemainder(wheel.LocalRotation - before, 360), 1f);
        place.Release();
        // Two frames, not seconds, for the release to take effect before the angle is noted.
        place.Run(2);
        before = wheel.LocalRotation;
        place.Run(1f);
        Assert.Equal((before, car), (wheel.LocalRotation, Get(Adult).parentItem));
        Assert.False(car.CanPlaceOnItem(place.Add("potty", x: 12)));
    }

    [Fact]
    public void A_childrens_car_seats_no_grown_up_and_nobody_on_a_shelf_and_changes_only_when_empty()
    {
        var (car, potty) = (place.Add("childrenscar", x: 5), place.Add("potty", x: 10));
        var (adult, child) = (place.Add(Adult, x: 13), place.Add(Child, x: 15));
        Assert.Equal((false, true), (car.CanSit(adult), car.CanSit(child)));
        // The potty plays the part of the shelf: once the car is attached to it, even the child is
        // turned away.
        potty.AttachItem(car, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, -1);
        Assert.Equal((false, false), (car.CanSit(child), car.CanAttatchItem(child)));
        car.ReleaseFromParent();

        Put(Child, 4.7f, 1.6f);
        // With the child aboard, the tap must not turn the car into "block". The same tap on the
        // empty car does, and makes the one sound counted below.
        place.Tap(new Vector2(5.9f, 1.4f));
        Assert.Null(place.Scene.GetItemById("block"));
        Put(Child, 15, 1);
        place.Tap(new Vector2(5.9f, 1.4f));
        Assert.NotNull(place.Scene.GetItemById("block"));
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void The_spotlight_shines_for_as_long_as_somebody_stands_on_the_star()
    {
        place.Add("theatrespotlight", x: 5, y: 10);
        place.Add("theatrefloorstar", x: 5, y: 1.6f);
        Put(Adult, 5.5f, 1.2f);
        Assert.True(Get("theatrespotlight").model!.Find("Beam")!.Active);
        place.Enter(TestPlace.BareRoom);
        // Nobody has stepped on the star since loading, so the beam is lit again from the adult
        // saved on it.
        Assert.True(Get("theatrespotlight").model!.Find("Beam")!.Active);
        Put(Adult, 10, 1);
        Assert.False(Get("theatrespotlight").model!.Find("Beam")!.Active);
    }

    [Fact]
    public void A_scanner_is_told_who_has_come_and_to_sound_only_if_the_player_put_them_there()
    {
        place.Scene.SetBehaviour<Scanner>("block");
        SceneModel.Instance.GetItemData("theatrefloorstar")!.scriptParams = "1,block";
        var scanner = place.Add<Scanner>("block", x: 9);
        var star = place.Add("theatrefloorstar", x: 5, y: 1.6f);
        Put(Child, 5, 1.2f);
        Get(Child).ReleaseFromParent();
        star.AttachItem(Get(Child), DepthType.Front, BaseItem.AttachType.PlacePoint, updatePosition: true, -1);
        // The drop by hand is told aloud. Leaving names nobody and is quiet, and attaching by code
        // names the child but is quiet too.
        Assert.Equal([(true, Child, false), (false, null, true), (true, Child, true)], scanner.Calls);
    }

    [Fact]
    public void The_trapeze_gains_for_five_seconds_swings_on_after_a_save_and_dies_out_in_twenty()
    {
        place.Add("circustrapeze", x: 8, y: 10);
        Put(Adult, 8, 5);
        Assert.Equal(Hand.State.ClimbLeft, Person(Adult).GetRightHand()!.state);
        // A gain of 40 degrees in five seconds is 8 a second. Put has already used one second, so
        // the widest swing at the end of these two is near 24.
        Assert.InRange(WidestSwing("circustrapeze", 2), 10, 26);
        place.Enter(TestPlace.BareRoom);
        // The gain goes on after loading and stops at 40 degrees, which eight seconds are ample to
        // reach.
        Assert.Equal(40, WidestSwing("circustrapeze", 8), 0.1f);

        Get(Adult).ReleaseFromParent();
        Assert.Equal(Leg.State.Default, Person(Adult).GetLeftLeg()!.state);
        place.Run(10f);
        // Ten of the twenty seconds are over, so half of the 40 degrees is left and the swing can
        // only shrink from there.
        Assert.InRange(WidestSwing("circustrapeze", 2), 17, 20.1f);
        // Brings the time since leaving to 10 + 2 + 8.2 = 20.2 seconds, just past the end of the
        // swing.
        place.Run(8.2f);
        Assert.InRange(WidestSwing("circustrapeze", 1), 0, 0.1f);
    }

    [Fact]
    public void A_child_has_a_point_of_its_own_and_the_swing_dies_out_when_one_of_two_leaves()
    {
        var trapeze = place.Add("twintrapeze", x: 8, y: 10);
        foreach (var (rider, x) in new[] { (place.Add(Child, x: 3), 0.16f), (place.Add(Adult, x: 5), 0) })
        {
            trapeze.AttachItem(rider, DepthType.Front, BaseItem.AttachType.PlacePoint, updatePosition: true, -1);
            // The child hangs 0.16 to the right of the middle and the adult at the middle, so they
            // do not share a point.
            Assert.Equal(8 + x, rider.GetPosition().X, 0.001f);
        }
        // Before it has moved at all: the stop must not divide by its amplitude.
        Get(Child).ReleaseFromParent();
        Assert.Equal(0, WidestSwing("twintrapeze", 2));
    }

    [Theory]
    [InlineData(3, Act.Yoga1, false)]
    [InlineData(6, Act.Yoga4, true)]
    [InlineData(8, Act.Yoga6, true)]
    [InlineData(9, Act.ACTION_A_1, false)]
    [InlineData(10, Act.ACTION_A_2, false)]
    [InlineData(11, Act.Normal, false)]
    public void The_rows_state_names_the_pose_and_says_whether_a_tap_changes_the_empty_platform(short state, Act action, bool changes)
    {
        // Written to the row before the trapeze is added. The changeIds give it something to
        // become, so a tap that changes nothing does so because of its state.
        var row = SceneModel.Instance.GetItemData("circustrapeze")!;
        (row.state, row.changeIds) = (state, ["block"]);
        place.Add("circustrapeze", x: 8, y: 10);
        Put(Adult, 8, 5);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(action, Person(Adult).actionType);
        // Of the listed states, 9 alone brings the drum and another face.
        Assert.Equal(state == 9 ? (1, Face.Expression.E11) : (0, Face.Expression.E0), (place.TimesHeard("sound_toy_drum"), Person(Adult).GetExpression()));
        // Tapped while occupied, which must not change it in any of the states. The check for
        // "block" comes after the adult has left, before the second tap.
        place.Tap(new Vector2(8, 8.4f));
        Put(Adult, 14, 1);
        // Stepping off must undo the face as well as the pose.
        Assert.Equal((Act.Normal, Face.Expression.E0), (Person(Adult).actionType, Person(Adult).GetExpression()));
        Assert.Null(place.Scene.GetItemById("block"));
        place.Tap(new Vector2(8, 8.4f));
        Assert.Equal(changes, place.Scene.GetItemById("block") != null);
    }

    [Fact]
    public void The_potty_sounds_for_whoever_sits_down_and_not_for_a_tap_or_a_toy()
    {
        place.Tap(place.Add("potty", x: 5));
        Put("pear", 5, 2);
        // The pear is accepted, so the silence is not due to a failed drop.
        Assert.Equal((Get("potty"), 0), (Get("pear").parentItem, place.TimesHeard("sound_potty")));
        Put(Child, 5, 1.5f);
        Assert.Equal(1, place.TimesHeard("sound_potty"));
    }

    [Fact]
    public void A_shaking_platform_trembles_only_under_somebody()
    {
        place.Scene.SetBehaviour<PlaceCharacterShakeItem>("shakingbench");
        var model = place.Add("shakingbench", x: 5).model!;
        var rest = model.LocalPosition.XY;
        Put(Adult, 5, 3.1f);
        // The lower bound proves that the model is off its resting place at this moment, the upper
        // one that it strays no farther than 0.015.
        Assert.InRange(Vector2.Distance(rest, model.LocalPosition.XY), 0.00001f, 0.015f);
        Put(Adult, 12, 1);
        // Compared without tolerance: the tremble must put the model back exactly, or it would
        // drift with each visitor.
        Assert.Equal(rest, model.LocalPosition.XY);
    }

    [Theory]
    [InlineData(Adult, 0.83f)]
    [InlineData(Child, 0.352f)]
    public void Taps_take_the_acrobat_through_three_poses_of_which_the_first_is_saved_too(string id, float firstY)
    {
        // Starts at pose 1, so the first tap leads to 2 and the second wraps round to 0. Pose n
        // goes with the action Yoga n + 1.
        SceneModel.Instance.GetItemData("circusmat")!.state = 1;
        place.Add("circusmat", x: 8);
        Put(id, 8, 3);
        foreach (var (pose, action) in new[] { (2, Act.Yoga3), (0, Act.Yoga1) })
        {
            place.Tap(new Vector2(9.64f, 5));
            Assert.Equal(action, Person(id).actionType);
            place.Enter(TestPlace.BareRoom);
            Assert.Equal(action, Person(id).actionType);
            var mat = Get("circusmat");
            // Exactly one look behind and one in front may be active, both with the number of the
            // pose.
            Assert.Equal([$"Back{pose}", $"Front{pose}"], mat.backMask!.Children.Concat(mat.frontMask!.Children).Where(look => look.Active).Select(look => look.Name));
        }
        // The first pose stands on its head, at a height that depends on the body: 4.43 for the
        // adult and 3.952 for the child.
        Assert.Equal(3.6f + firstY, Get(id).GetPosition().Y, 0.01f);
        Assert.Equal(180, MathF.Abs(Get(id).GetRotation()), 0.1f);
        Put(id, 14, 1);
        Assert.Equal(Act.Normal, Person(id).actionType);
        Assert.Equal(0, MathF.IEEERemainder(Get(id).GetRotation(), 360), 0.1f);
    }
}
