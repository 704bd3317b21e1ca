/*
 * Moves surfboards between the floor, a wave machine and a rack, and checks the pose of the
 * surfer, the swaying and what the board allows in each place. LetGo performs each move and waits
 * for the landing. A surfer dropped on a board travels with it, so later moves concern the board
 * alone. Some checks are repeated after the board has left, because whatever the machine or rack
 * changed has to be undone.
 */
namespace Brambletown.Game.Tests;

public sealed class SurfingTests : IDisposable
{
    const string Machine = "swimmingpoolsurfmachine";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// The item is released from its parent before it is placed, so it lands as a free thing at the
    /// given point. A second and a half then gives it time to settle.
    /// </summary>
    void LetGo(BaseItem item, float x, float y)
    {
        item.ReleaseFromParent();
        item.SetPosition(x, y);
        item.DropDown(new(x, y));
        place.Run(1.5f);
    }

    [Fact]
    public void A_surfer_balances_and_sways_only_on_the_wave_also_after_loading()
    {
        place.Add(Machine, x: 8, y: 1.8f);
        var (board, surfer) = (place.Add("surfboard", x: 14), place.Add<CharacterItem>("character7", x: 2));
        LetGo(surfer, 14, 1.6f);
        Assert.Equal((board, Leg.State.Default), (surfer.parentItem, surfer.GetLeftLeg()!.state));
        LetGo(board, 8.5f, 4);
        Assert.Equal(Leg.State.KeepBalance, surfer.GetLeftLeg()!.state);

        place.Enter(TestPlace.BareRoom);
        (board, surfer) = (place.Scene.GetItemById("surfboard")!, (CharacterItem)place.Scene.GetItemById("character7")!);
        var xs = new List<float>();
        // The 200 frames last over three seconds, long enough for the board to reach both turning
        // points. They are 0.3 to either side of the 8.5 where it was let go.
        for (var frame = 0; frame < 200; frame++)
        {
            place.Run(1);
            xs.Add(board.GetPosition().X);
        }
        Assert.Equal(8.2f, xs.Min(), 0.01f);
        Assert.Equal(8.8f, xs.Max(), 0.01f);
        Assert.Equal((Hand.State.KeepBalance, true), (surfer.GetLeftHand()!.state, board.waterLine!.Active));
        Assert.Equal(0, Vector2.Distance(board.GetPosition().XY, board.waterLine.Position.XY), 0.02f);

        // The parent node is noted before the board leaves, as it can't be reached from the board
        // afterwards. It must be gone by then, along with the water line.
        var holder = board.Node.Parent;
        LetGo(board, 14, 1);
        Assert.Equal((Hand.State.Default, null, false), (surfer.GetLeftHand()!.state, board.waterLine, holder.IsAlive()));
        // The saved height is that of the last drop, with nothing left over from the wave.
        Assert.Equal(1, board.GetSavedData().y, 0.01f);
    }

    [Fact]
    public void A_machine_with_two_platforms_neither_sways_nor_loses_its_model()
    {
        var (machine, board) = (place.Add(Machine, x: 8, y: 1.8f), place.Add("surfboard", x: 14));
        // A second platform is added by hand to the model and the list. The machine must then
        // leave its model unmoved, log one warning and keep the model alive when the board goes,
        // unlike the holder node in the test before.
        machine.platforms!.Add(new Node("PlatformB", machine.model));
        LetGo(board, 8.5f, 4);
        Assert.Equal((machine, 0f), (board.parentItem, machine.model!.LocalPosition.X));
        LetGo(board, 14, 1);
        Assert.True(machine.model.IsAlive());
        Assert.Single(place.Logged, line => line.Level >= LogLevel.Warning);
    }

    [Fact]
    public void The_rack_takes_only_empty_boards_and_nothing_stands_on_them_there()
    {
        var (rack, board, block) = (place.Add("beachsurfrack", x: 5, y: 1.5f), place.Add("surfboard", x: 14), place.Add("block", x: 2));
        // With the block on it, the board isn't empty and is refused. The block is refused by the
        // rack in its own right.
        LetGo(block, 14, 1.6f);
        Assert.Equal((false, false), (rack.CanPlaceItem(board), rack.CanPlaceItem(block)));
        LetGo(block, 2, 1);
        // The board is turned to its back first, so that the front side found in the rack is the
        // rack's doing.
        board.FlipHorizontal(false);
        LetGo(board, 5, 2.5f);
        Assert.Equal((rack, true, 90), (board.parentItem, board.IsFrontSide(), board.CalculateAngle()));
        Assert.False(board.GetPlatform().GetComponent<Collider>()!.Enabled);
        LetGo(board, 14, 1);
        // The platform's collider was off in the rack. That the block lands on the board again
        // shows it was switched back on.
        LetGo(block, 14, 1.6f);
        Assert.Equal(board, block.parentItem);
    }

    [Fact]
    public void A_board_with_two_looks_changes_only_in_a_rack_of_its_own_kind()
    {
        // The behaviour is assigned before the board is added, so that the new item is built as a
        // SurfboardBItem.
        place.Scene.SetBehaviour<SurfboardBItem>("baresurfboard");
        var (rack, board) = (place.Add("beachsurfrack", x: 5, y: 1.5f), place.Add<SurfboardBItem>("baresurfboard", x: 14));
        LetGo(board, 5, 2.5f);
        Assert.Equal((rack, SurfboardBItem.State.Normal), (board.parentItem, board.state));
        // Now the rack accepts only skateboards, and the same drop gives the board its other look
        // and a width of 0.4 instead of 2. Once in that look it can't be attached to the rack
        // again until it has been let go elsewhere.
        rack.itemData.canPlaceTypes = [PlaceTypeConst.SKATEBOARD];
        LetGo(board, 5, 2.5f);
        Assert.Equal((true, false), (board.model!.Find("PlaceState")!.Active, board.CanAttatchItem(rack)));
        Assert.Equal(0.4f, board.coll!.Size.X, 0.01f);
        LetGo(board, 14, 1);
        Assert.Equal((true, true), (board.model.Find("NormalState")!.Active, board.GetPlatform().Active));
        Assert.Equal(2, board.coll.Size.X, 0.01f);
    }
}
