/*
 * Sets up the rope-cutting prize machine in a bare room, with its case attached to it and a
 * separate button that works it. The constructor builds this for each test and enters the room
 * last. Machine and Box look their items up by id on every use, so they follow the scene when a
 * test enters the room again. PressButton goes through a tap on the button item, never through the
 * machine itself.
 */
using static Brambletown.Game.CutRopeMachineItem;

namespace Brambletown.Game.Tests;

public sealed class RopeMachineTests : IDisposable
{
    readonly TestPlace place = new();

    public RopeMachineTests()
    {
        place.Add(BoxId, x: 6).AttachItem(place.Add(MachineId, x: 6), DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Add("arcaderopebutton", x: 9);
        place.Enter(TestPlace.BareRoom);
    }

    CutRopeMachineItem Machine => (CutRopeMachineItem)place.Scene.GetItemById(MachineId)!;

    ContainerItem Box => (ContainerItem)place.Scene.GetItemById(BoxId)!;

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Feeds PrizeFor the numbers 0 to 99 and sorts the counts by prize, so the expected list is in
    /// prize order and adds up to a hundred.
    /// </summary>
    [Fact]
    public void The_four_prizes_have_their_shares_of_a_hundred() =>
        Assert.Equal([49, 30, 20, 1], Enumerable.Range(0, 100).CountBy(PrizeFor).OrderBy(share => share.Key).Select(share => share.Value));

    [Fact]
    public void A_hanging_prize_is_locked_in_and_a_busy_machine_refuses()
    {
        place.Tap(Box);
        place.Run(seconds: 1);
        Assert.True(Box.IsClose());
        Assert.False(Machine.ragdoll!.coll!.Enabled);

        // The first press starts the cut and the second comes while it runs. One error sound
        // therefore means that the first was accepted and the second refused.
        PressButton();
        PressButton();
        Assert.Equal((CutStateType.Closing, 1), (Machine.cutStateType, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void A_cut_opens_the_case_and_shutting_it_empty_lowers_the_next_prize()
    {
        // One press need not win, so the loop presses until the state leaves A. The limit of 300
        // rounds keeps a machine that never pays from hanging the test.
        for (var round = 0; round < 300 && Machine.state == State.A; round++)
        {
            PressButton();
            place.Run(seconds: 4);
        }
        place.Run(seconds: 2);
        place.Enter(TestPlace.BareRoom);
        var won = Machine.ragdoll!;
        Assert.False(Box.IsClose());
        Assert.Equal(Machine.model!.Find("DropPoint")!.Position.Y, won.GetPosition().Y, tolerance: 0.01f);

        // The prize must be out before the case is shut, since an empty case is what brings the
        // next one. That one is not ready 3 seconds after the tap but is after 8.
        place.Drop(won, 12, 1);
        Assert.False(Machine.HadRagdoll());
        place.Tap(Box);
        place.Run(seconds: 3);
        Assert.False(Machine.CanCut());
        place.Run(seconds: 5);
        Assert.True(Machine.CanCut());
        Assert.Equal(Machine.GetPlacePoint().Position.Y, Machine.ragdoll!.GetPosition().Y, tolerance: 0.01f);
        Assert.False(Machine.ragdoll.coll!.Enabled);
    }

    void PressButton() => place.Tap(place.Scene.GetItemById("arcaderopebutton")!);
}
