/*
 * Checks the car lift, its counterweight, the ticket gate and the charger of the car park. The
 * lift tests build their set with BuildLift and start a move by tapping the control; the charger
 * tests go through PlugIn. Items are looked up by id because Reloaded replaces them, which makes
 * references taken before it stale.
 */
namespace Brambletown.Game.Tests;

public sealed class CarParkTests : FurnitureTests
{
    BaseItem Item(string id) => place.Scene.GetItemById(id)!;

    /// <summary>
    /// Heights in the order of decks 1 to 3, rounded to two decimals so that they can be compared
    /// exactly.
    /// </summary>
    float[] Heights() => [.. Enumerable.Range(1, 3).Select(deck => MathF.Round(Item("s96liftpark" + deck).GetPosition().Y, 2))];

    /// <summary>
    /// Sets up the three decks and the counterweight before the control, then reloads, so that the
    /// control starts out in a place where all of them already stand. Use the control it returns,
    /// not the one added here.
    /// </summary>
    LiftParkControlItem BuildLift()
    {
        foreach (var id in (string[])["s96liftpark1", "s96liftpark2", "s96liftpark3"]) place.Add(id, x: 6);
        place.Add("s96liftswing", x: 10, y: 9);
        return Reloaded(place.Add<LiftParkControlItem>("powerstationparkbutton", x: 12));
    }

    [Fact]
    public void A_parked_car_sinks_into_the_pit_and_comes_back_from_above_also_after_a_save_on_the_way()
    {
        var control = BuildLift();
        var car = DropOver(Item("s96liftpark2"), "Platform", "carwashladybird", above: 0.8f);
        place.Run(seconds: 1);
        place.Tap(control);
        place.Run(seconds: 1);
        // A second tap during the move is refused with the error sound and doesn't disturb the
        // move.
        place.Tap(control);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        // Deck 1 is above its later resting height of 5.7 here, since it comes down from above.
        Assert.InRange(Heights()[0], 8, 8.3f);

        control = Reloaded(control);
        car = Item("carwashladybird");
        // A reload during the move lands at its end. Each move takes a deck one step on, from 5.7
        // to 2.2, from 2.2 to -1.3 and from -1.3 back up to 5.7, so deck 2 is now in the pit and
        // its car is hidden.
        Assert.Equal([5.7f, -1.3f, 2.2f], Heights());
        Assert.False(car.Node.IsShown);

        place.Tap(control);
        place.Run(seconds: 3.6f);
        Assert.Equal([2.2f, 5.7f, -1.3f], Heights());
        // The car has come up with deck 2 and stands 0.2 above the deck's 5.7.
        Assert.Equal((true, 5.9, 1), (car.Node.IsShown, Math.Round(car.GetPosition().Y, 1), place.TimesHeard("sound_lift_park_2")));
    }

    [Fact]
    public void The_counterweight_swings_without_a_jump_and_comes_to_rest()
    {
        var (control, swing) = (BuildLift(), Item("s96liftswing"));
        var (last, widest) = (0f, 0f);
        for (var frame = 0; frame < 600; frame++)
        {
            // The second move begins while it settles.
            if (frame is 0 or 240) control.QuicklyTouch(null);
            place.Run(1);
            var angle = MathF.IEEERemainder(swing.GetLocalRotation(), 360);
            // The limit applies to every frame, also to frame 240, where a new swing that started
            // from a fixed angle would show as a jump.
            Assert.InRange(angle - last, -0.04f, 0.04f);
            (last, widest) = (angle, MathF.Max(widest, angle));
        }
        // The last angle is compared with exactly 0: the swing has to end, not just fade.
        Assert.Equal((0.6f, 0f), (MathF.Round(widest, 2), last));
    }

    [Fact]
    public void Its_card_only_beeps_at_the_lift()
    {
        var control = BuildLift();
        place.Drop(place.Add("powerstationparkcard", x: 15), 12, 2);
        Assert.Equal((1, false, "Front/Up"), (place.TimesHeard("sound_di"), control.isMove, Shown(control, "Front/Up", "Front/Down")));
    }

    [Fact]
    public void A_ticket_only_opens_the_gate_and_it_comes_back_closed()
    {
        var (gate, ticket) = (place.Add<LiftRailItem>("powerstationgate", x: 8), place.Add("powerstationticket", x: 3));
        // The ticket is dropped twice. Two beeps and a gate still open show that the second one
        // doesn't close it again.
        for (var i = 0; i < 2; i++)
        {
            place.Drop(ticket, 7.5f, 1.6f);
            place.Run(seconds: 1);
            place.Drop(ticket, 3, 1);
        }
        Assert.Equal((LiftRailItem.State.Open, 2), (gate.state, place.TimesHeard("sound_di")));
        gate = Reloaded(gate);
        Assert.Equal(LiftRailItem.State.Close, gate.state);
        gate.QuicklyTouch(null);
        // With a plain toggle this second touch would leave the gate closed.
        gate.QuicklyTouch(null);
        Assert.Equal(LiftRailItem.State.Open, gate.state);
    }

    bool ShowsCharging => Part(Item("powerstationcharger"), "Charing").Active;

    /// <summary>
    /// Drops the plug at the bay and waits long enough for it either to stay or to go back to the
    /// charger.
    /// </summary>
    void PlugIn()
    {
        place.Drop(Item("powerstationplug"), 10, 2);
        place.Run(seconds: 1.5f);
    }

    [Fact]
    public void The_plug_stays_only_beside_a_car_which_charges_until_it_is_pulled_out()
    {
        place.Add("powerstationcharger", x: 3);
        var bay = place.Add("powerstationbay", x: 10, y: 1.5f);
        bay.AttachItem(place.Add("powerstationsocket", x: 6.9f), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        var plug = Reloaded(place.Add("powerstationplug", x: 4));
        // No car is in the bay yet, so the plug ends up with the charger as its parent again.
        PlugIn();
        Assert.Equal(("powerstationcharger", false), (plug.parentItem!.itemData.id, ShowsCharging));

        var car = place.Add<CarItem>("powerstationbeecar", x: 15);
        place.Drop(car, 10, 1.5f);
        place.Run(seconds: 1);
        PlugIn();
        car = Reloaded(car);
        // While it charges, the car answers a touch with the error sound instead of its horn.
        car.QuicklyTouch(null);
        Assert.Equal((true, 1, 0), (ShowsCharging, place.TimesHeard("sound_error"), place.TimesHeard("sound_toy_horn")));

        // Trying to drag the car away doesn't end the charging; only pulling the plug does.
        place.Drop(car, 15, 1);
        Assert.True(car.isCharing);
        var grip = Item("powerstationplug").GetPosition().XY + new Vector2(0, 0.3f);
        place.Press(grip);
        // One frame passes between press and move, so that the finger is seen on the plug before
        // it pulls.
        place.Run(frames: 1);
        place.Move(grip + new Vector2(0, 0.5f));
        place.Run(seconds: 0.7f);
        Assert.Equal((false, false), (car.isCharing, ShowsCharging));
    }
}
