/*
 * Covers the sewing machine and its cloth, a dyer that copies the shirt on a television, and a
 * wardrobe that prints shirts behind a door. Each test sets up its own items in a fresh TestPlace,
 * starts a machine by a drop or a tap, and runs time forward to look at it during the work and
 * after it. What a machine has made is read from its childItems, and a refused start is recognised
 * by sound_error or by an unchanged parent.
 */
namespace Brambletown.Game.Tests;

public sealed class SewingTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void Cloth_is_sewn_for_three_seconds_and_a_garment_lies_there()
    {
        var (machine, cloth) = (place.Add<SewingMachineItem>("clothesshopsewingmachine", x: 5), place.Add<ClothItem>("clothesshopclothstars", x: 10));
        var other = place.Add("clothesshopclothdots", x: 12);
        // Taken before the sewing, since the cloth is gone once the garment lies there.
        var garments = cloth.itemData.changeIds!;
        var (needle, rest) = (machine.model!.Find("Front/Needle")!, machine.model.Find("Front/Needle")!.LocalPosition.Y);
        place.Drop(cloth, 4.4f, 2.4f);
        // At 0.8 seconds the machine is in the middle of its work: one lamp is lit and the needle
        // is away from its resting height.
        place.Run(seconds: 0.8f);
        Assert.Same(machine, cloth.parentItem);
        Assert.True(machine.isPlayAnim);
        Assert.Equal("Lamp2", Assert.Single(machine.model.Find("Front/Lamp")!.GetChildren(), lamp => lamp.Active).Name);
        Assert.NotEqual(rest, needle.LocalPosition.Y);
        // A busy machine takes no second cloth.
        place.Drop(other, 4.4f, 2.4f);
        Assert.NotSame(machine, other.parentItem);

        // With the 0.8 seconds before, this makes 3.2, just past the three seconds of sewing.
        place.Run(seconds: 2.4f);
        // A single child means that the garment has replaced the cloth and does not lie beside it.
        var garment = Assert.Single(machine.childItems);
        Assert.Contains(garment.itemData.id, garments);
        Assert.Equal((false, rest, 1), (machine.isPlayAnim, needle.LocalPosition.Y, place.TimesHeard("sound_explode")));
        place.Run(seconds: 1);
        place.Drop(garment, 9, 2);
        Assert.Empty(machine.childItems);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("nothere")]
    public void Cloth_of_which_nothing_can_be_made_can_be_taken_away_again(string? garment)
    {
        var (machine, cloth) = (place.Add<SewingMachineItem>("clothesshopsewingmachine", x: 5), place.Add("clothesshopclothdots", x: 10));
        // Without ids the machine never starts. With an id that no item has it runs its full time
        // and makes nothing. Both cases end with the cloth still in the machine and free to be
        // taken.
        cloth.itemData.changeIds = garment == null ? null : [garment];
        place.Drop(cloth, 4.4f, 2.4f);
        Assert.Equal(garment != null, machine.isPlayAnim);
        place.Run(seconds: 3.5f);
        Assert.Equal((false, machine), (machine.isPlayAnim, cloth.parentItem));
        place.Drop(cloth, 9, 2);
        Assert.Null(cloth.parentItem);
    }

    [Fact]
    public void Cloth_hangs_where_pictures_may_hang_and_is_folded_elsewhere()
    {
        var (hook, cloth) = (place.Add("coathook", x: 5, y: 4), place.Add<ClothItem>("clothesshopclothflowers", x: 10));
        place.Drop(cloth, 5, 3.4f);
        Assert.Same(hook, cloth.parentItem);
        // Reloaded while it hangs, so both the hook and the unfolded state have to survive saving.
        cloth = place.Reload(cloth);
        Assert.Equal((ClothItem.State.State2, true), (cloth.state, cloth.model!.Find("State2")!.Active));
        // Its upper edge is at the hook.
        Assert.Equal(4, cloth.GetPosition().Y + cloth.GetHeight(), 0.05f);
        place.Drop(cloth, 10, 2);
        Assert.Equal((ClothItem.State.State1, false), (cloth.state, cloth.model!.Find("State2")!.Active));
    }

    [Fact]
    public void A_shirt_is_grey_until_the_nozzles_have_been_round_and_then_has_its_colours()
    {
        var (dyer, television) = (place.Add<DyeingMachineItem>("clothesshopdyer", x: 5), place.Add<TVItem>("displayer55", x: 10));
        television.SetDisplay(1);
        var nozzle = dyer.model!.Find("Front/nozzle0")!;
        var corner = nozzle.LocalPosition;
        place.Tap(dyer);
        var shirt = Assert.Single(dyer.childItems);
        // The collider is off while the dyer works, so the shirt cannot be picked up half
        // finished.
        Assert.Equal(("tops188", BaseItem.ShaderType.Grey, false), (shirt.itemData.id, shirt.curShaderType, shirt.coll!.Enabled));
        // It hangs there whole.
        Assert.Equal(FoldableGarment.State.Unfold, ((FoldableGarment)shirt).state);
        place.Tap(dyer);
        Assert.Equal(1, place.TimesHeard("sound_error"));

        var seconds = 0f;
        // The whole number 1 selects the Run that counts frames, so each pass adds one
        // TestStage.Frame. The limit of 20 seconds ends the loop if the dyer never stops, and the
        // range check below then fails.
        for (; dyer.IsWorking && seconds < 20; seconds += TestStage.Frame) place.Run(1);
        Assert.InRange(seconds, 6, 6.6f);
        // The nozzle must be back at exactly the corner it started from, and the shirt can be
        // taken again.
        Assert.Equal((corner, BaseItem.ShaderType.Default, true), (nozzle.LocalPosition, shirt.curShaderType, shirt.coll.Enabled));
        place.Drop(shirt, 12, 2);
        place.Tap(dyer);
        Assert.Single(dyer.childItems);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(null)]
    public void Nothing_is_dyed_for_a_picture_without_a_shirt_and_without_a_television(int? picture)
    {
        var dyer = place.Add<DyeingMachineItem>("clothesshopdyer", x: 5);
        // Picture 3 gives a television that shows no shirt, and null leaves the television out;
        // the dyer answers both with an error and stays idle.
        if (picture is { } index) place.Add<TVItem>("displayer55", x: 10).SetDisplay(index);
        place.Tap(dyer);
        Assert.Equal((0, false, 1), (dyer.childItems.Count, dyer.IsWorking, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void A_wardrobe_makes_a_printed_shirt_behind_its_door_and_shuts_when_it_is_taken()
    {
        place.Scene.SetBehaviour<ClothingMachineItem>("bareclothingmachine");
        place.Add("character1", x: 14);
        var machine = place.Add<ClothingMachineItem>("bareclothingmachine", x: 5);
        // Clothes know it by this number, which selects no class.
        machine.itemData.scriptType = ItemScriptTypeConst.CLOTHING_MACHINE;
        // Icons run from 1 to last and wrap round: the machine starts at last, the right button
        // leads to 1, and the left one back to last.
        var (door, last) = (machine.model!.Find("Front/Door")!, BundleManager.Instance.GetTopsIconCount());
        Assert.Equal(last, machine.iconId);
        Press("Display/RightBtn");
        Assert.Equal(1, machine.iconId);
        Press("Display/LeftBtn");
        Assert.Equal(last, machine.iconId);

        Press("ClothingSelector/tops2");
        // The right button is pressed while the door is already moving, so the icon must stay as
        // it was when the shirt was chosen.
        Press("Display/RightBtn");
        Assert.Equal((ClothingMachineItem.Anim.StayDown, last), (machine.anim, machine.iconId));
        place.Run(seconds: 3.2f);
        var shirt = (ClothingItem)Assert.Single(machine.childItems);
        Assert.Equal(("tops2", last, FoldableGarment.State.Unfold), (shirt.itemData.id, shirt.topsIconId, shirt.state));
        Assert.Equal(1.84f, door.LocalPosition.Y, 0.001f);

        // The next one takes its place.
        Press("ClothingSelector/tops1");
        place.Run(seconds: 4.2f);
        // The machine keeps no more than one shirt: tops2 is gone once tops1 hangs there.
        shirt = (ClothingItem)Assert.Single(machine.childItems);
        Assert.Equal("tops1", shirt.itemData.id);
        place.Drop(shirt, 10, 2);
        // Taking the shirt out is enough to bring the door back to its shut height of 0.58.
        place.Run(seconds: 1.2f);
        Assert.Equal((ClothingMachineItem.Anim.Static, 0.58f), (machine.anim, door.LocalPosition.Y));

        // Two of them may exist.
        Press("ClothingSelector/tops1");
        place.Run(seconds: 3.2f);
        // One tops1 lies outside and a second hangs in the machine, so this third one is refused
        // with an error and the door does not move.
        Press("ClothingSelector/tops1");
        Assert.Equal((ClothingMachineItem.Anim.Static, 1), (machine.anim, place.TimesHeard("sound_error")));

        void Press(string button) => place.Tap(machine.model!.Find($"Front/{button}")!);
    }
}
