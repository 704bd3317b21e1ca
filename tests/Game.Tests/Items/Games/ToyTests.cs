/*
 * Checks toys that keep moving after a tap or while they are held: a kite, fishing gear, a robot,
 * a massage gun, a bubble gun and bunting. The tests drive them through taps, drops and hands, run
 * the place for a while and compare positions. Many reload the item halfway, to tell what is saved
 * from what is only passing. Run takes frames when given a bare whole number and seconds when
 * given a float or the named argument.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class ToyTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Adds a new character for the purpose and fails at once if the hand does not take the item,
    /// so it is meant to be called once in a test.
    /// </summary>
    void PutIntoHand(BaseItem item, AttachType hand) =>
        Assert.True(place.Add("character7", x: 8).AttachItem(item, DepthType.Front, hand, updatePosition: true, attachTypeIndex: -1));

    /// <summary>
    /// Measures from the item to its sail, so the result does not depend on where the item itself
    /// lies. It is close to zero when the kite is down.
    /// </summary>
    static Vector2 Aloft(KiteItem kite) => kite.model!.Find("Kite")!.Position.XY - kite.GetPosition().XY;

    [Theory]
    [InlineData(AttachType.LeftHandTake, -2.2f)]
    [InlineData(AttachType.RightHandTake, 2.2f)]
    public void A_kite_keeps_to_the_side_of_its_hand_also_after_loading_and_lands_in_the_drawer(AttachType hand, float aside)
    {
        var kite = place.Add<KiteItem>("kite", x: 5);
        place.Tap(kite);
        PutIntoHand(kite, hand);
        // The hand lets go before the reload. The kite must therefore keep its side from what was
        // saved, as no holder is left to ask.
        kite.ReleaseFromParent();
        kite = place.Reload(kite);
        place.Run(seconds: 2);
        Assert.InRange(Vector2.Distance(new(aside, 3.9f), Aloft(kite)), 0, 0.01f);
        // Moving to layer 9 must bring the kite down at once, without the flight back. No time is
        // run before the checks.
        kite.SetLayer(9, 0);
        Assert.Equal((KiteItem.State.Static, false), (kite.state, kite.isFlyBack));
        Assert.InRange(Aloft(kite).Length(), 0, 0.01f);
    }

    [Fact]
    public void A_kite_that_comes_down_ignores_taps_and_is_felt_whole_again()
    {
        var kite = place.Add<KiteItem>("kite", x: 5);
        var height = kite.GetHeight();
        place.Tap(kite);
        place.Run(seconds: 2);
        Assert.True(kite.GetHeight() < 1);
        // The first tap calls the kite down and the second comes during its descent. If that one
        // counted, the kite would not be at rest two seconds later.
        place.Tap(kite);
        place.Tap(kite);
        place.Run(seconds: 2);
        // In flight the height was below 1. At rest it must equal the value measured before the
        // first tap, also after a reload.
        Assert.Equal((KiteItem.State.Static, false, height), (place.Reload(kite).state, kite.isFlyBack, place.Scene.GetItemById("kite")!.GetHeight()));
    }

    [Fact]
    public void A_pole_shows_its_bait_only_if_it_was_open_when_a_hand_took_it()
    {
        var pole = place.Add<FishingPoleItem>("fishingrod", x: 5);
        Assert.False(pole.isShowBait);
        PutIntoHand(pole, AttachType.LeftHandTake);
        pole = place.Reload(pole);
        place.Run(seconds: 2);
        Assert.True(pole.isShowBait);
        Assert.Equal(2, pole.model!.Find("BaitPoint")!.Position.Y - pole.model.Find("Bait")!.Position.Y, tolerance: 0.1f);
        // Without scaling, M22 is the cosine of the turn, so more than 0.9 means less than about
        // 26 degrees from upright.
        Assert.True(pole.model.Find("Bait")!.ToWorld.M22 > 0.9f, "The bait hangs upright.");
        // Two touches close the pole and open it again in the same hand. It ends open but without
        // bait, because the bait comes only with the taking.
        pole.QuicklyTouch(null);
        pole.QuicklyTouch(null);
        Assert.Equal((FishingPoleItem.State.Open, false), (pole.state, pole.isShowBait));
    }

    [Fact]
    public void A_fixed_rod_brings_up_a_catch_until_the_limit_and_a_cast_is_not_saved()
    {
        // Ties two ids to their classes before the items are added, so that they are built with
        // this behaviour.
        place.Scene.SetBehaviour<FishingBaitItem>("barebait");
        place.Scene.SetBehaviour<FishingRodItem>("barerod");
        var (bait, rod) = (place.Add("barebait", x: 8, y: 1.6f), place.Add("barerod", x: 5));
        // The builder takes no row of a type that the registry lacks.
        bait.itemData.scriptType = ItemScriptTypeConst.FISHING_BAIT;
        bait.ResetState();
        rod.ResetState();
        place.Tap(rod);
        place.Run(seconds: 4.2f);
        Assert.Equal((1, 1), (bait.childItems.Count, place.TimesHeard("sound_fishing_rod_1")));
        var caught = place.Scene.GetItemById("pear")!;
        // The pear leaves the bait but stays in the scene, and so still counts towards the limit.
        // The next tap is refused, and only RemoveSelf makes room for another cast.
        caught.ReleaseFromParent();
        place.Tap(rod);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        caught.RemoveSelf();
        place.Tap(rod);
        place.Run(seconds: 1.5f);
        // The cast has lowered the bait from 1.6 to 0.8. The reload brings back 1.6, so the
        // lowered position is not part of the save.
        Assert.Equal(0.8f, bait.GetPosition().Y, tolerance: 0.001f);
        Assert.Equal(1.6f, place.Reload(bait).GetPosition().Y, tolerance: 0.001f);
    }

    [Fact]
    public void A_robot_that_is_awake_flies_to_the_side_of_whoever_has_landed_and_keeps_to_its_heights()
    {
        var (robot, person) = (place.Add("laboratoryrobot", x: 3, y: 5), place.Add("character7", x: 8));
        // The robot has not been tapped yet, so a landing must leave it where it was. After the
        // tap the same kind of landing draws it to a point 1.8 to the left of the person.
        place.Drop(person, 10, 1);
        place.Run(seconds: 3);
        Assert.Equal(new(3, 5), robot.GetPosition().XY);
        place.Tap(robot);
        place.Drop(person, 12, 4);
        place.Run(seconds: 4);
        Assert.InRange(Vector2.Distance(person.GetPosition().XY - new Vector2(1.8f, 0), robot.GetPosition().XY), 0, 0.01f);
        // A drop at 8.5 is above the robot's range, and it must come back to 7.6.
        place.Drop(robot, 7, 8.5f);
        place.Run(seconds: 1);
        Assert.Equal(7.6f, place.Reload(robot).GetPosition().Y, tolerance: 0.001f);
    }

    [Fact]
    public void A_massage_gun_hammers_on_after_loading_and_comes_to_rest()
    {
        var gun = place.Add("gymmassagegun", x: 5);
        place.Tap(gun);
        gun = place.Reload(gun);
        var (head, farthest) = (gun.model!.Find("Point")!, 0f);
        // Looks at every frame, as the far end of a stroke is easily missed. The head rests at
        // -0.3 and reaches -0.42, so the smallest X is the longest stroke.
        for (var frame = 0; frame < 24; frame++)
        {
            place.Run(1);
            farthest = MathF.Min(farthest, head.LocalPosition.X);
        }
        Assert.Equal(-0.42f, farthest, tolerance: 0.01f);
        place.Tap(gun);
        place.Run(5);
        Assert.Equal(-0.3f, head.LocalPosition.X);
    }

    [Fact]
    public void Bubbles_leave_the_trunk_and_are_used_again()
    {
        var gun = place.Add<BubbleGunItem>("playgroundbubblegun", x: 5);
        place.Tap(gun);
        place.Run(seconds: 30);
        // Thirty seconds of blowing may leave at most 30 particles, which a list that grew with
        // every bubble would soon pass.
        Assert.InRange(gun.Particles.Count, 4, 30);
        Assert.All(gun.Particles, bubble => Assert.True(bubble.Node.Position is { X: > 5.6f, Y: > 1.8f }));
    }

    [Fact]
    public void Both_stretches_of_bunting_are_swapped_once_and_stay_so()
    {
        place.Add("s113bunting2", x: 9, y: 10);
        var winch = place.Reload(place.Add("fountainbunting", x: 5));
        place.Tap(winch);
        // The second tap falls into the swap and is refused. Had it counted, the two kinds would
        // have changed back.
        place.Tap(winch);
        place.Run(seconds: 1.5f);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        Assert.Equal([1.5f, 0, 1.5f, 0], Heights());
        place.Reload(winch);
        Assert.Equal([1.5f, 0, 1.5f, 0], Heights());

        // Reads by id at every call, so it sees the reloaded winch. The order is kinds 1 and 2 of
        // the winch, then the same for the other stretch.
        IEnumerable<float> Heights() =>
            from id in new[] { "fountainbunting", "s113bunting2" }
            from kind in new[] { "1", "2" }
            select place.Scene.GetItemById(id)!.model!.Find(kind)!.LocalPosition.Y;
    }
}
