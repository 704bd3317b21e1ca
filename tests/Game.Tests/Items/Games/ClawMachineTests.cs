/*
 * Plays a claw machine, and a crane that runs on the same class, from the tap on the button to the
 * prize on the tray or cart. The constructor sets up the machine with its tray and one plush toy,
 * and PutIn and PlayFor add prizes and play until one is won. A grab may lose its prize, so
 * winning takes repeated rounds. Claw and Prize look their items up at each use, which keeps them
 * valid after the room was entered anew.
 */
using static Brambletown.Game.GameMachine2Item;

namespace Brambletown.Game.Tests;

public sealed class ClawMachineTests : IDisposable
{
    readonly TestPlace place = new();

    public ClawMachineTests()
    {
        place.Add("arcadeclaw", x: 6);
        // The tray has to be in the machine before a game is played, since won prizes end up on
        // it.
        Claw.AttachItem(place.Add("arcadeclawtray", x: 6), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        PutIn("arcadeplushalien");
    }

    GameMachine2Item Claw => (GameMachine2Item)place.Scene.GetItemById("arcadeclaw")!;

    BaseItem Prize => place.Scene.GetItemById("arcadeplushalien")!;

    float PoleX => Claw.model!.Find("Pole")!.LocalPosition.X;

    public void Dispose() => place.Dispose();

    BaseItem PutIn(string id)
    {
        var prize = place.Add(id, x: 10);
        place.Drop(prize, 5.7f, 4);
        // Gives the prize time to fall and settle before anyone grabs for it.
        place.Run(seconds: 1.5f);
        return prize;
    }

    void PlayFor(BaseItem prize)
    {
        // Ends when the prize has left the machine or after 80 rounds. Running out of rounds is no
        // failure here, so callers check the prize's parent themselves.
        for (var round = 0; round < 80 && prize.parentItem == Claw; round++)
        {
            // As long as the prize lies behind the glass its collider is off, so a finger can't
            // take it, and after a lost grab it must lie at the same height as before.
            Assert.False(prize.coll!.Enabled);
            Assert.InRange(prize.GetLocalPosition().Y, 1.97f, 2.09f);
            place.Tap(Claw.model!.Find("Btn")!);
            place.Run(seconds: 8);
        }
    }

    [Fact]
    public void The_stick_steers_to_the_end_of_the_rail_and_a_grab_at_nothing_comes_back_there()
    {
        // Pressing the upper left of the stick for three seconds drives the pole to the left end
        // of its rail, at -1.3.
        place.Press(Claw.model!.Find("Rocker")!.Position.XY + new Vector2(-0.3f, 0.3f));
        place.Run(seconds: 3);
        place.Release();
        place.Run(2);
        Assert.Equal(AnimStage.Static, Claw.animStage);

        place.Tap(Claw.model.Find("Btn")!);
        Assert.Equal(AnimStage.ClampDown, Claw.animStage);
        // The claw goes down although there is nothing below it.
        Assert.Null(Claw.clampItem);
        place.Run(seconds: 4.5f);
        Assert.Equal((AnimStage.Static, -1.3f), (Claw.animStage, PoleX));
    }

    [Fact]
    public void A_lost_prize_stays_out_of_reach_and_a_won_one_can_be_taken_from_the_tray_even_after_a_save()
    {
        PlayFor(Prize);
        Assert.Equal(AnimStage.Static, Claw.animStage);

        place.Enter(TestPlace.BareRoom);
        Assert.Equal("arcadeclawtray", Prize.parentItem?.itemData.id);
        // On the tray the collider is on, so the prize can be taken out.
        Assert.True(Prize.coll!.Enabled);
    }

    [Fact]
    public void Two_prizes_lie_side_by_side_on_the_tray()
    {
        PlayFor(Prize);
        // So the claw is where it was at first.
        place.Enter(TestPlace.BareRoom);
        var second = PutIn("arcadeplushstar");
        PlayFor(second);
        Assert.Equal("arcadeclawtray", second.parentItem?.itemData.id);
        Assert.All([Prize, second], prize => Assert.InRange(Sight.ReachOf(prize), 0.3f, 1));
    }

    [Fact]
    public void A_prize_that_was_in_the_claw_is_in_it_again_after_a_save()
    {
        place.Tap(Claw.model!.Find("Btn")!);
        // At 2.8 seconds the toy hangs in the claw, which is the moment to save.
        place.Run(seconds: 2.8f);
        place.Enter(TestPlace.BareRoom);

        Assert.Same(Prize, Claw.clampItem);
        // The game goes on from this stage with the toy still held, instead of starting over.
        Assert.Equal(AnimStage.ClampStay2, Claw.animStage);
        Assert.Equal(-0.4f, PoleX, tolerance: 0.1f);
    }

    [Fact]
    public void Nobody_gets_locked_in_and_a_small_thing_in_the_corner_is_within_reach()
    {
        var (person, hopper, coin) = (place.Add("character7", x: 13), place.Add("hopper", x: 10), place.Add("item1030", x: 11));
        place.Drop(person, 5.5f, 4);
        Assert.Null(person.parentItem);
        Assert.True(hopper.AttachItem(person, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1));
        // The hopper is refused because somebody sits on it, so nobody gets in that way either.
        hopper.DropDown(new Vector2(5.5f, 4));
        Assert.Null(hopper.parentItem);

        place.Drop(coin, 4.37f, 4);
        place.Run(seconds: 1.5f);
        // The coin lies at -1.63 from the machine's middle, 0.33 beyond the end of the rail, and
        // still has to be caught from there.
        Claw.model!.Find("Pole").SetLocalX(-1.3f);
        hopper.RemoveSelf();
        place.Tap(Claw.model.Find("Btn")!);
        // What the claw will catch is settled at the tap, so no time has to pass before this
        // check.
        Assert.Same(coin, Claw.clampItem);
    }

    [Fact]
    public void A_crane_brings_his_brick_into_the_cart_every_time()
    {
        var (crane, brick) = (place.Add("buildingsitecrane", x: 13), place.Add("buildingsitebrick", x: 17));
        crane.AttachItem(place.Add("buildingsitecart", x: 13), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Drop(brick, 12.6f, 2);
        place.Run(seconds: 1.5f);
        Assert.Same(crane, brick.parentItem);
        for (var round = 0; round < 5; round++)
        {
            CameraManager.Instance.SetPositionX(13);
            // Puts the pole right above the brick, which was dropped at 12.6, or 0.4 to the left
            // of the crane at 13.
            crane.model!.Find("Pole").SetLocalX(-0.4f);
            place.Tap(crane.model.Find("Btn")!);
            place.Run(seconds: 12);
            Assert.Equal("buildingsitecart", brick.parentItem?.itemData.id);
            Assert.True(brick.coll!.Enabled);
            place.Drop(brick, 12.6f, 2);
            place.Run(seconds: 1.5f);
        }

        // He has no glass: a finger takes the brick from his pallet, and out of his beak.
        foreach (var wait in (float[])[0, 4])
        {
            if (wait > 0) place.Tap(crane.model!.Find("Btn")!);
            place.Run(wait);
            Assert.Same(crane, brick.parentItem);
            place.Drag(brick.coll!.Bounds.Center, new Vector2(17, 3));
            place.Run(seconds: 8);
            Assert.Null(brick.parentItem);
            // Losing the brick must not leave the crane stuck in its game, nor the brick tilted.
            Assert.Equal((AnimStage.Static, 0), (((GameMachine2Item)crane).animStage, brick.GetLocalRotation()));
            place.Drop(brick, 12.6f, 2);
            place.Run(seconds: 1.5f);
        }
    }
}
