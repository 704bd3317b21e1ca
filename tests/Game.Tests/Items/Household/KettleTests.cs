/*
 * Pours from kettles, pots and jugs, and from a dispenser with a kettle under it, and checks what
 * reaches the cups. A test places cups and a vessel, holds the vessel at a point, lets the
 * simulated time run and then reads fill levels, rotation, the "Water" part and the looping sound.
 * The place and the helpers for parts and cups come from the base class. Time passes only through
 * the place, so a check has to follow a run that is long enough for the pouring.
 */
namespace Brambletown.Game.Tests;

public sealed class KettleTests : PouringTests
{
    [Theory]
    [InlineData("kettle", CupItem.WaterType.Hot)]
    [InlineData("teapot", CupItem.WaterType.Hot)]
    [InlineData("teapotelephant", CupItem.WaterType.Hot)]
    [InlineData("jugduck", CupItem.WaterType.Normal)]
    public void It_tilts_and_fills_the_nearer_cup_before_its_spout(string id, CupItem.WaterType heat)
    {
        // The vessel will be held at x = 8, so two cups stand on its left and one on its right. Of
        // the left ones, the cup at 7.25 is nearer than the one at 7.05 and gets everything.
        var (far, near, behind) = (AddEmptyCup(x: 7.05f), AddEmptyCup(x: 7.25f, "cupcocoa"), AddEmptyCup(x: 8.3f));
        var kettle = place.Add(id, x: 3);
        place.Hold(kettle, 8, 1.6f);
        place.Run(seconds: 2f);
        Assert.Equal((0, 1, 0, heat), (Level(far), Level(near), Level(behind), near.waterType));
        Assert.Equal((45, true, "sound_fruit_machine"), (MathF.Round(kettle.GetRotation()), Runs(kettle), Hums(kettle)));
        place.Release();
        place.Run(seconds: 2f);
        Assert.Equal((0, false, null), (kettle.GetRotation(), Runs(kettle), Hums(kettle)));
    }

    [Fact]
    public void A_mirrored_one_pours_to_the_other_side()
    {
        var (left, right, pot) = (AddEmptyCup(x: 7.2f), AddEmptyCup(x: 8.8f), place.Add("teapot", x: 3));
        // The cups stand 0.8 to either side of the held pot, so distance can't decide which one
        // fills; only the flip does.
        pot.FlipHorizontal();
        place.Hold(pot, 8, 1.6f);
        place.Run(seconds: 2f);
        Assert.Equal((0, 1), (Level(left), Level(right)));
        Assert.True(Part(pot, "Water").Position.Y < pot.GetPosition().Y + 0.1f, "Its spout should point down.");
    }

    [Fact]
    public void With_the_parameter_p_it_pours_upright()
    {
        // The row is changed before the pot is added, so that the pot is created from the changed
        // data.
        SceneModel.Instance.GetItemData("teapot")!.parmsKey = ["p"];
        var (cup, pot) = (AddEmptyCup(x: 7.2f), place.Add("teapot", x: 3));
        place.Hold(pot, 8, 1.6f);
        place.Run(seconds: 2f);
        Assert.Equal((1, 0), (cup.fillAmount, pot.GetRotation()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_dispenser_runs_until_the_kettle_under_it_is_let_go_or_removed(bool isRemoved)
    {
        var (cooler, kettle) = (place.Add("gymcooler", x: 8), place.Add("kettle", x: 3));
        HoldUnder(kettle, cooler);
        Assert.True(Runs(cooler));
        if (isRemoved) kettle.RemoveSelf();
        else place.Release();
        place.Run(2);
        Assert.False(Runs(cooler));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_loading_the_coffee_pot_pours_and_steams_only_without_its_bird(bool isCovered)
    {
        var (pot, spout, bird) = (place.Add("cafepot", x: 3), place.Add("cafepotspout", x: 2.5f, y: 1.75f), place.Add("cafepotbird", x: 12));
        // The bird sits on the spout and the spout on the pot, so saving the pot has to carry two
        // levels of attached items.
        pot.AttachItem(spout, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        place.Give(bird, Part(spout, "Platform"));
        Assert.Same(spout, bird.parentItem);
        if (!isCovered) place.Drop(bird, 12, 1);
        place.Run(seconds: 1f);
        pot = Reloaded(pot);
        var cup = AddEmptyCup(x: 7.1f);
        place.Hold(pot, 8, 1.4f);
        place.Run(seconds: 2f);
        // With the bird on, both values are false; without it, both are true.
        Assert.Equal((!isCovered, !isCovered), (cup.isFull(), Part(pot, "Efc").Active));
    }

    [Fact]
    public void The_rainbow_glass_keeps_its_colours_and_its_level()
    {
        var (glass, pot) = (place.Add<CupItem>("rainbowglass", x: 7.2f), place.Add("teapot", x: 3));
        place.Hold(pot, 8, 1.6f);
        // Half a second stops the filling part way. A full or an empty glass would not show
        // whether an in-between level survives the save.
        place.Run(seconds: 0.5f);
        place.Release();
        place.Run(2);
        // Read after the pot has been let go and has had two seconds to stop, so that later
        // pouring can't blur the comparison with the loaded glass.
        var level = glass.fillAmount;
        Assert.InRange(level, 0.2f, 0.9f);
        glass = Reloaded(glass);
        Assert.Equal((level, Color.White, CupItem.WaterType.Hot), (glass.fillAmount, ColorOf(glass, "WaterFill"), glass.waterType));
    }

    /// <summary>Without the drop that a cup gets as the kettle is carried past it.</summary>
    static float Level(CupItem cup) => MathF.Round(cup.fillAmount, 1);
}
