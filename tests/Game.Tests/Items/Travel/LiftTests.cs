/*
 * Checks platforms that carry a load up, down or round: how far they go, what they do with a tap
 * while moving, and how they come back after a save. Load drops an item onto a platform as a
 * finger would, TapAndWait presses a button and lets one step finish, and Y reads the height of a
 * part within its item. Reload gives the item as it is built from its saved state, so tests go on
 * with what it returns and not with the earlier reference.
 */
using Style = Brambletown.Game.ItemData.HOLD_HAND_STATE;

namespace Brambletown.Game.Tests;

public sealed class LiftTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    static float Y(BaseItem item, string path) => Part(item, path).LocalPosition.Y;

    /// <summary>
    /// The platforms here finish a step within these 1.1 seconds, so heights can be compared
    /// closely afterwards.
    /// </summary>
    void TapAndWait(Node part)
    {
        place.Tap(part);
        place.Run(seconds: 1.1f);
    }

    /// <summary>
    /// The item is made well to the side and then dropped at the given point. The wait lets it
    /// land, so positions read afterwards are at rest.
    /// </summary>
    BaseItem Load(string id, float x, float y)
    {
        var load = place.Add(id, x: 15);
        place.Drop(load, x, y);
        place.Run(seconds: 1.5f);
        return load;
    }

    [Fact]
    public void The_scissors_carry_the_deck_and_its_load_and_a_save_on_the_way_comes_back_at_the_top()
    {
        var lift = place.Add("firestationscissorlift", x: 5);
        var cup = Load("cup", 5, 2.8f);
        var (low, tip) = (cup.GetPosition().Y, Part(lift, "Pole/LeftPole/Pole/Point/Pole/Point"));
        var tipLow = tip.Position.Y;
        place.Tap(Part(lift, "Front/Btn"));
        place.Run(seconds: 0.5f);
        // A tap during the climb is answered with the error sound and must not turn the deck
        // round. The cup is then a little over halfway up its 0.56.
        place.Tap(Part(lift, "Front/Btn"));
        Assert.Equal(1, place.TimesHeard("sound_error"));
        Assert.InRange(cup.GetPosition().Y - low, 0.25f, 0.4f);

        lift = place.Reload(lift);
        // The save was made on the way, yet deck and cup come back at the top. The tip of the
        // scissors rises by 0.28, half as much as the deck.
        Assert.Equal(low + 0.56f, lift.childItems.Single().GetPosition().Y, 0.001f);
        Assert.Equal(tipLow + 0.28f, Part(lift, "Pole/LeftPole/Pole/Point/Pole/Point").Position.Y, 0.01f);
    }

    [Fact]
    public void The_stand_goes_from_stop_to_stop_and_runs_on_the_spot_for_a_tap_beside_its_buttons()
    {
        var stand = place.Add<LiftPlatformAItem>("bicycleshopstand", x: 5);
        TapAndWait(Part(stand, "Body/BtnDown"));
        // At the lowest stop the down button does nothing, not even a sound.
        Assert.Equal(0, place.TimesHeard("sound_lift_1"));
        place.Tap(stand);
        // A tap on the body starts the running on the spot, and while that lasts the up button is
        // not obeyed, so the platform is still at 0.
        Assert.True(stand.isPlayAnim);
        TapAndWait(Part(stand, "Body/BtnUp"));
        Assert.Equal(0, Y(stand, "Platform"));

        // The stops are at 0, 0.7 and 1.4. The third tap finds the platform at the top and leaves
        // it there; one tap down then gives 0.7.
        for (var i = 0; i < 3; i++) TapAndWait(Part(stand, "Body/BtnUp"));
        stand = place.Reload(stand);
        Assert.Equal(1.4f, Y(stand, "Platform"), 0.001f);
        TapAndWait(Part(stand, "Body/BtnDown"));
        Assert.Equal(0.7f, Y(stand, "Platform"), 0.001f);
    }

    [Fact]
    public void The_basket_stays_level_at_the_tip_of_the_boom_and_before_its_rider()
    {
        var boom = place.Add("firestationrescuebasket", x: 5);
        var rider = Load("character7", 8.3f, 1.8f);
        Assert.Same(boom, rider.parentItem);
        var low = rider.GetPosition().Y;
        boom.QuicklyTouch(null);
        place.Run(seconds: 1.1f);
        var high = rider.GetPosition().Y;
        Assert.InRange(high - low, 2.3f, 2.8f);

        boom = place.Reload(boom);
        rider = boom.childItems.Single();
        Assert.Equal(high, rider.GetPosition().Y, 0.001f);
        // The boom turns, but its rider must stay upright, even after a reload. Lower depth is
        // nearer, so the front of the basket covers her.
        Assert.Equal(0, rider.GetRotation());
        Assert.True(Part(boom, "FrontMask").Depth < rider.Node.Depth);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_cloud_poses_its_rider_and_drops_her_when_it_goes_up_whichever_is_built_first(bool isWeightFirst)
    {
        string[] ids = ["theatrecounterweight", "theatreflyingcloud"];
        // The positions stay the same in both cases, the weight at 10 and the cloud at 5; only the
        // order of building changes. Each has to work with the other no matter which was there
        // first.
        place.Add(ids[isWeightFirst ? 0 : 1], x: isWeightFirst ? 10 : 5);
        place.Add(ids[isWeightFirst ? 1 : 0], x: isWeightFirst ? 5 : 10);
        var rider = (CharacterItem)place.Reload(Load("character7", 5, 4.5f));
        var (weight, cloud) = (place.Scene.GetItemById(ids[0])!, place.Scene.GetItemById(ids[1])!);
        Assert.Equal(CharacterItem.ActionType.ACTION_A_3, rider.actionType);
        Assert.Equal(10, Part(cloud, "Platform/Point").LocalRotation, 0.01f);

        weight.QuicklyTouch(null);
        // The second touch comes while the cloud is on its way. It is refused with the error sound
        // and does not call the cloud back.
        weight.QuicklyTouch(null);
        place.Run(seconds: 2);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        Assert.Null(rider.parentItem);
        Assert.Equal(CharacterItem.ActionType.Normal, rider.actionType);
        // Off the cloud she stands straight again; a full turn counts as none, hence the remainder
        // by 360.
        Assert.Equal(0, MathF.IEEERemainder(rider.GetRotation(), 360), 0.01f);
        Assert.Equal(5.5f, place.Reload(cloud).model!.LocalPosition.Y, 0.001f);
    }

    [Theory]
    [InlineData("conch", Style.TakeState4)]
    [InlineData("bunny", Style.TakeState1)]
    [InlineData("cat", Style.TwoHand3)]
    public void On_the_cloud_things_sway_unless_that_would_turn_them_over_and_afterwards_all_are_held_as_before(string id, Style onTheCloud)
    {
        var (cloud, rider) = (place.Add<LiftPlatformDItem>("theatreflyingcloud", x: 5), place.Add<CharacterItem>("character7", x: 15));
        Assert.True(rider.AttachItem(place.Add(id, x: 12), DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1));
        // Read before she boards, so it can be compared with what the hand does once she is off
        // again.
        var before = rider.rightHand!.takeState;
        rider.SetPosition(5, 4.5f);
        // Dropping her onto the cloud changes how the hand holds its item. The conch, the bunny
        // and the cat each get a different hold there, and leaving the cloud must restore the
        // earlier one.
        rider.DropDown(new(5, 4.5f));
        Assert.Equal((cloud, onTheCloud), (rider.parentItem, rider.rightHand.takeState));
        cloud.UpdateSpineSate(isOpen: false);
        Assert.Equal((null, before), (rider.parentItem, rider.rightHand.takeState));
    }

    [Fact]
    public void The_cradle_stops_at_its_limits_and_is_saved_where_it_is_going()
    {
        var cradle = place.Add("firestationcradle", x: 5, y: 3);
        // Her legs are behind the arrows, which a finger reaches all the same.
        Assert.Equal(cradle, Load("character7", 4.8f, 3.8f).parentItem);
        TapAndWait(Part(cradle, "Front/BtnLeft"));
        // The first tap reaches the left limit, one unit out, and the second is refused there.
        TapAndWait(Part(cradle, "Front/BtnLeft"));
        Assert.Equal(1, place.TimesHeard("sound_error"));
        place.Tap(Part(cradle, "Front/BtnUp"));
        // This tap comes while the cradle is still rising and has no effect. The saved place is
        // the goal of the move, one left and one up, although hardly any time has passed.
        place.Tap(Part(cradle, "Front/BtnRight"));
        Assert.Equal(new(-1, 1), place.Reload(cradle).model!.LocalPosition.XY);
    }

    [Fact]
    public void The_trays_go_round_with_their_load_one_step_at_a_time()
    {
        var tower = place.Add<LoopPlatformAItem>("powerstationpaternoster", x: 5);
        // The trays are listed in the tower's own parameters, separated by dots. They are attached
        // first and the tower is then reloaded, so that it is built with its trays on it.
        foreach (var id in tower.GetParamsValue("ids")!.Split('.'))
            tower.AttachItem(place.Add(id, x: 5), DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, -1);
        place.Add("powerstationpaternosterup", x: 8);
        place.Add("powerstationpaternosterdown", x: 10);
        tower = place.Reload(tower);
        var cup = Load("cup", 5, 6.8f);
        Assert.Equal("powerstationtrayblue", cup.parentItem?.itemData.id);

        var up = Part(place.Scene.GetItemById("powerstationpaternosterup")!, "Btn");
        place.Tap(up);
        // Two taps in quick succession count as one step. That step takes the cup's tray out of
        // sight, to the hidden part of the round.
        TapAndWait(up);
        Assert.Equal(4, tower.curPlatformIndex);
        Assert.False(cup.parentItem!.Node.Active);

        cup = place.Reload(cup);
        // A load on a hidden tray must not be touchable after a reload either. One step down
        // brings back both tray and cup.
        Assert.False(cup.coll!.Enabled);
        TapAndWait(Part(place.Scene.GetItemById("powerstationpaternosterdown")!, "Btn"));
        Assert.True(cup.parentItem!.Node.Active && cup.coll.Enabled);
        // Trays are 1.25 apart, so the third place above the base is at 3.75.
        Assert.Equal(3 * 1.25f, cup.parentItem.GetLocalPosition().Y, 0.001f);
    }

    /// <summary>
    /// One touch is one step. The car lift goes up twice and then back to 0; the other goes down
    /// twice and returns by the same stops.
    /// </summary>
    [Theory]
    [InlineData(true, new[] { 0.3f, 0.6f, 0 })]
    [InlineData(false, new[] { -0.15f, -0.3f, -0.15f, 0 })]
    public void A_stepping_lift_goes_through_its_heights(bool isCarLift, float[] heights)
    {
        if (isCarLift) place.Scene.SetBehaviour<LiftItem>("barelift");
        else place.Scene.SetBehaviour<LiftPlatformItem>("barelift");
        var lift = place.Add("barelift", x: 5);
        foreach (var height in heights)
        {
            lift.QuicklyTouch(null);
            // The second touch falls into the movement and must be ignored, or the heights would
            // skip a stop.
            lift.QuicklyTouch(null);
            place.Run(seconds: 1.1f);
            Assert.Equal(height, Y(lift, "Platform"), 0.001f);
            // The car lift's spring stretches with the platform: at 0.3 its scale is 1.1 and at
            // 0.6 it is 1.2. The other lift leaves it at 1.
            Assert.Equal(isCarLift ? 1 + height / 3 : 1, Part(lift, "Spring2").LocalScale.Y, 0.001f);
        }
    }
}
