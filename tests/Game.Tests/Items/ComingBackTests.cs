/*
 * Checks what survives when a place is left and entered again: position, parent, depth order,
 * facing and being in water. Each test arranges things in a TestPlace, lets time run so that they
 * settle, notes what it sees, enters a place and compares. Entering replaces the items, so a
 * reference from before the visit is stale; the tests look things up again, by archive index
 * through ComeBackTo or by id in the current scene. The last tests cover removal and release,
 * which decide what there is to find afterwards.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class ComingBackTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Leaves the place, enters it again and looks for the same thing there.</summary>
    BaseItem ComeBackTo(BaseItem item)
    {
        // Only a living item causes a new visit. The first call in a row ends the lives of the old
        // things, so further calls with old references merely look up, and all results belong to
        // one visit. For a removed item nothing is entered and the result can be null, despite the
        // non-null return type.
        if (item.IsAlive()) place.Enter(TestPlace.BareRoom);
        return place.Scene.GetItem(item.archiveData.index)!;
    }

    [Fact]
    public void A_tower_of_blocks_stands_as_it_was_built()
    {
        var (low, middle, high) = (place.Add("block", 3, 1), place.Add("block", 4, 2), place.Add("block", 5, 3));
        // With false for updatePosition the blocks stay where they were added, so the later checks
        // can count on (4, 2) for the middle one.
        low.AttachItem(middle, DepthType.Ahead, AttachType.Place, false, -1);
        middle.AttachItem(high, DepthType.Ahead, AttachType.Place, false, -1);
        // The high block stands 1 to the right of the middle one, at x 5 against 4. The flip
        // mirrors that offset to -1, which gives 4 - 1 = 3, while its height stays 3.
        middle.FlipHorizontal(turnToFront: false);
        // What stands on a thing that turns comes along to its other side.
        Assert.Equal(new(3, 3), high.GetPosition().XY);

        var (newLow, newMiddle, newHigh) = (ComeBackTo(low), ComeBackTo(middle), ComeBackTo(high));

        // The high block hangs on the middle one, not on the low one, so the list has to reach
        // down through every level. The comparison needs all three to come from the same visit.
        Assert.Equal([newMiddle, newHigh], newLow.GetAllChilds());
        Assert.Equal((new(4, 2), new(3, 3)), (newMiddle.GetPosition().XY, newHigh.GetPosition().XY));
        // Only the middle block was flipped. The high one changed sides with it but still shows
        // its front.
        Assert.Equal((false, true), (newMiddle.IsWorldFrontSide(), newHigh.IsWorldFrontSide()));
        Assert.True(newHigh.Node.Depth < newMiddle.Node.Depth && newMiddle.Node.Depth < newLow.Node.Depth);
        Assert.Empty(place.Logged);
    }

    [Fact]
    public void Behind_a_shut_curtain_all_wait_where_they_were()
    {
        place.Enter(58);
        // Noted before the curtain is touched, so the comparison covers what the touch sets going
        // as well as the second visit.
        var throne = place.Scene.GetItemById("theatrethrone")!.GetPosition().XY;
        place.Scene.GetItemById("theatrecurtain")!.QuicklyTouch(null);
        place.Run(seconds: 3f);
        place.Enter(58);
        Assert.Equal(throne, place.Scene.GetItemById("theatrethrone")!.GetPosition().XY);
    }

    [Fact]
    public void Who_stands_before_whom_is_as_it_was_after_a_visit_elsewhere()
    {
        string[] people = ["character7", "character4", "character23", "bakeryseller"];
        for (var i = 0; i < people.Length; i++) place.Add(people[i], x: 8 + 0.4f * i);
        var before = FromNearest();
        foreach (var id in (int[])[TestPlace.BareHouse, TestPlace.BareRoom]) place.Enter(id);
        Assert.Equal(before, FromNearest());

        // Looks the people up by id at each call, so the second call sees those of the new visit.
        // The smallest depth is the nearest.
        string[] FromNearest() => [.. people.OrderBy(id => place.Scene.GetItemById(id)!.Node.Depth)];
    }

    [Fact]
    public void Whoever_swims_still_does_after_they_were_lifted_in_the_drawer_elsewhere()
    {
        const int beach = 4, aquarium = 51;
        // This test needs another starting place, so it has a TestPlace of its own, disposed at
        // the end of the method, before the shared one.
        using var town = new TestPlace(beach);
        CameraManager.Instance.SetPositionX(46);
        Girl().SetPosition(46, 5, ZAxisConst.STORAGE_BOX_Z / 2);
        town.Run(1);
        town.Drop(Girl(), 46, 1.2f);
        town.Run(seconds: 2f);
        // Makes sure that she really swims; without this the height compared at the end would
        // prove nothing.
        Assert.True(Girl().inWater);
        var before = Girl().GetPosition().Y;
        town.Enter(aquarium);
        town.Tap(Node.FindAnywhere("StorageBox")!.Find("Btn")!.Children[0]);
        town.Run(seconds: 1f);
        var finger = ItemTouchPoint.MiddleOf(Girl());
        town.Press(finger);
        town.Run(frames: 1);
        // Half a unit is enough to count as a drag yet leaves her in the drawer, which the next
        // check confirms. Released there, she must not count as put down in the aquarium.
        town.Move(finger + new Vector2(0, 0.5f));
        town.Run(seconds: 1f);
        Assert.Equal((true, true), (Girl().isDrag, Girl().InStorageBox()));
        town.Release();
        town.Run(seconds: 1f);
        town.Enter(beach);
        town.Run(seconds: 1f);
        Assert.Equal(before, Girl().GetPosition().Y, 0.2f);

        // A function and not a variable, because each Enter makes an earlier reference stale.
        BaseItem Girl() => town.Scene.GetItemById("character9")!;
    }

    /// <summary>Somebody, a baby and two toys are let go there at one spot.</summary>
    [Theory]
    [InlineData("tablelong")]
    [InlineData("sea")]
    [InlineData("duckpool")]
    [InlineData("swimmingpooltank")]
    [InlineData("beachtrunk")]
    public void On_furniture_and_in_water_nobody_moves_while_the_player_is_elsewhere(string id)
    {
        var taker = place.Add(id, x: 9, y: 1.5f);
        string[] guests = ["ida", "baby3", "rubberduck", "block"];
        // Select is lazy, so a guest is added only when the loop gets to it, after the one before
        // has been dropped. They are therefore never together at x 2.
        foreach (var guest in guests.Select(guest => place.Add(guest, x: 2)))
        {
            var spot = guest.GetPosition().XY + ItemTouchPoint.WayOnto(guest, taker);
            place.Drop(guest, spot.X, spot.Y);
        }
        place.Run(3f);
        var before = FromNearest();
        // Each visit is compared with the list from before the first one, so a small shift that
        // adds up over five visits is noticed too.
        for (var visit = 0; visit < 5; visit++)
        {
            place.Enter(TestPlace.BareRoom);
            place.Run(0.8f);
            Assert.Equal(before, FromNearest());
        }

        // Lists the guests from the nearest to the farthest. A guest without a parent has null for
        // On, and rounding to three decimals keeps tiny float differences from failing the test.
        List<(string Who, string? On, float X, float WaterHeight)> FromNearest() => [.. from guest in guests let item = place.Scene.GetItemById(guest)! orderby item.Node.Depth
            select (guest, item.parentItem?.itemData.id, MathF.Round(item.GetPosition().X, 3), MathF.Round(item.waterHeight, 3))];
    }

    [Fact]
    public void What_has_left_the_water_and_become_something_else_stays_dry()
    {
        var block = place.Add("block", 3);
        place.Add("barepool", x: 10);
        place.Drop(block, 10, 5);
        place.Run(2f);
        // The visit takes place while the block swims, so its water state has to come back with it
        // before it is taken out.
        block = ComeBackTo(block);
        Assert.True(block.inWater);
        place.Drop(block, 4, 5);
        place.Run(2f);
        place.Add("hatblock", 6);
        // The change returns another item, and the one from before it can't be used for the visit
        // below.
        block = place.Scene.ChangeItem(block, "hatblock")!;

        Assert.Equal(2, ComeBackTo(block).GetPosition().Y, 3);
    }

    [Fact]
    public void What_somebody_brings_from_the_water_of_another_place_is_dry_there()
    {
        var (ida, block) = (place.Add<CharacterItem>("ida", x: 5), place.Add("holdnut", 3));
        place.Give(block, ida.rightHand!.lowerArm!);
        place.Add("barepool", x: 10);
        place.Drop(ida, 10, 5);
        place.Run(2f);
        // The nut gets wet only through her hand, and it must still be there, or the next steps
        // would test a nut left behind in the pool.
        Assert.True(block.inWater && block.parentItem == ida);
        place.Enter(TestPlace.BareHouse);
        ida = (CharacterItem)place.Scene.GetItemById("ida")!;
        Assert.True(ida.InStorageBox());
        // She has come along in the drawer. She is moved to the scene's layer first, so that the
        // drop lets her go in the place itself.
        place.Scene.AttachItemToLayer(ida, GameConst.LAYER_SCENE);
        place.Drop(ida, 6, 5);
        place.Drop(place.Scene.GetItemById("holdnut")!, 9, 5);
        place.Run(2f);
        var (stood, lay) = (place.Scene.GetItemById("ida")!.GetPosition(), place.Scene.GetItemById("holdnut")!.GetPosition());

        place.Enter(TestPlace.BareHouse);

        // Compares whole positions and not just XY, so the depth has to be the same as well.
        Assert.Equal((stood, lay), (place.Scene.GetItemById("ida")!.GetPosition(), place.Scene.GetItemById("holdnut")!.GetPosition()));
    }

    [Fact]
    public void What_falls_out_of_the_water_without_a_finger_lies_where_it_fell()
    {
        var block = place.Add("block", 3);
        place.Add("barepool", x: 10);
        place.Drop(block, 10, 5);
        place.Run(2f);
        Assert.True(block.inWater);
        // Takes the block out by hand instead of with Drop, so nothing that a finger's release
        // would do takes part.
        block.ReleaseFromParent();
        block.DropDown(block.GetPosition().XY, needCheckPlatform: false);
        place.Run(2f);
        Assert.Null(block.parentItem);
        // The arguments are evaluated from left to right, so the expected position is read before
        // the place is left.
        Assert.Equal(block.GetPosition().XY, ComeBackTo(block).GetPosition().XY);
    }

    [Fact]
    public void What_an_older_version_has_hung_up_at_the_height_of_some_water_comes_down_unless_it_flies()
    {
        var (block, balloon) = (place.Add("block", 3), place.Add("weatherstationsheep", 8, 5));
        place.Drop(block, 3, 5);
        place.Run(1f);
        var floor = block.GetPosition().Y;
        // Sets a water height on both, though no pool was added here. In the line below,
        // ComeBackTo enters the place first, and only then is the balloon looked up, so both are
        // from the new visit.
        block.waterHeight = balloon.waterHeight = 6;
        (block, balloon) = (ComeBackTo(block), place.Scene.GetItem(balloon.archiveData.index)!);
        place.Run(2f);
        Assert.Equal(floor, block.GetPosition().Y, 3);
        Assert.InRange(balloon.GetPosition().Y, 5, 7);
        // A second visit shows that the height was not just ignored once and then kept.
        Assert.Equal(floor, ComeBackTo(block).GetPosition().Y, 3);
    }

    [Fact]
    public void What_was_in_the_hand_or_in_the_air_has_landed()
    {
        var (held, falling) = (place.Add("block", 3), place.Add("block", 6));
        place.Hold(held, 3, 8);
        // Finger 0 still holds the other block, so this one needs finger 1.
        place.Drop(falling, 6, 8, finger: 1);
        place.Run(0.1f);
        // After a tenth of a second both must still be high up, or the visit would find things
        // that had landed by themselves.
        Assert.True(held.GetPosition().Y > 7 && falling.GetPosition().Y > 7);

        var (newHeld, newFalling) = (ComeBackTo(held), ComeBackTo(falling));

        Assert.InRange(newHeld.GetPosition().Y, 0, 2);
        Assert.InRange(newFalling.GetPosition().Y, 0, 2);
        Assert.True(newHeld.IsStatic() && newFalling.IsStatic());
    }

    [Fact]
    public void What_somebody_had_to_leave_here_falls_if_they_are_gone()
    {
        var oar = place.Add("block", 4, 7);
        // Names a parent that isn't in the place; ResetState then has to let the block fall
        // instead of leaving it at height 7.
        oar.archiveData.putParentItemIndex = "somebody";
        oar.ResetState();
        place.Run(2f);
        Assert.InRange(oar.GetPosition().Y, 0, 2);
        Assert.Equal("", oar.archiveData.putParentItemIndex);
    }

    [Fact]
    public void What_is_removed_is_gone_with_all_that_it_carries()
    {
        var (box, toy, other) = (place.Add("block", 3), place.Add("block", 3), place.Add("block", 8));
        box.AttachItem(toy, DepthType.Front, AttachType.Pack, true, 0);

        box.RemoveSelf();
        place.Run(1);

        Assert.Equal((false, false, true), (box.IsAlive(), toy.IsAlive(), other.IsAlive()));
        // The toy is no longer alive, so this only searches the current scene, without a new
        // visit.
        Assert.Null(ComeBackTo(toy));
        Assert.Equal(other.archiveData.index, Assert.Single(place.Scene.GetItemsById("block")).archiveData.index);
    }

    [Fact]
    public void What_is_let_go_stays_where_it_is_and_stands_in_the_place_again()
    {
        var (table, cup, spoon) = (place.Add("block", 3), place.Add("block", 4, 3), place.Add("block", 5));
        table.AttachItem(cup, DepthType.Ahead, AttachType.Place, false, -1);
        table.AttachItem(spoon, DepthType.Ahead, AttachType.Place, false, -1);
        // Measured while both cup and spoon are attached, so that the release must make it
        // smaller.
        var thickness = table.depthSystem.GetThickness();

        cup.ReleaseFromParent();

        Assert.Equal(((BaseItem?)null, AttachType.None), (cup.parentItem, cup.attachType));
        Assert.Equal(new(4, 3), cup.GetPosition().XY);
        Assert.Equal([spoon], table.childItems);
        Assert.True(table.depthSystem.GetThickness() < thickness);
        // Being free also means being sorted with the scene's other things; a cup still in the
        // table's depth node would move with the table's depth.
        Assert.Same(DepthManager.Instance.sceneLayer, cup.depthSystem.parentNode);
    }
}
