/*
 * Checks how swatches and the slider of shades colour a person. A tap on a swatch chooses a ramp
 * of colours, and the slider then moves along it, from which the person and the saved data take
 * their colour. The skin has its swatches in the grid itself, while other parts have theirs in a
 * bar. The first swatch stands for the person's own colour.
 */
namespace Brambletown.Game.Tests;

/// <summary>Swatches and the slider of shades.</summary>
public class CreatorColorTests : OpenCreator
{
    static Node Bar => Part("CharacterCustomPanel/ItemPanel/Panel/ColorBar2/ScrollView/Viewport/Content");

    static Slider Shades => View.transform!.GetComponentInTree<Slider>()!;

    /// <summary>
    /// The row also has children that are no swatches, or are switched off, so indexes count just
    /// active ones with a BG2.
    /// </summary>
    static Node[] Swatches(Node row) => [.. row.GetChildren().Where(swatch => swatch.Active && swatch.Find("BG2") != null)];

    /// <summary>
    /// Fails unless exactly one swatch is selected.
    /// </summary>
    static int SelectedIn(Node row) => Array.IndexOf(Swatches(row), Assert.Single(Swatches(row), swatch => swatch.Find("Selected")!.Active));

    [Fact]
    public void The_skin_takes_a_swatch_and_its_shade_and_the_first_swatch_brings_the_old_one_back()
    {
        Open();
        var person = Pick(Grownup);
        var (own, ramp) = (person.GetBodyColor(), ColorConst.BODY_COLORS[5]);
        Assert.Equal((48, 0, 0.5f), (Swatches(Icons).Length, SelectedIn(Icons), Shades.Value));
        Shades.Value = 0.9f;
        // The own colour has no shades, so the slider must change nothing here, nor count as a
        // change of the person.
        Assert.Equal((own, 0), (person.GetBodyColor(), person.archiveData.operateTime));

        // Swatch 0 is the own colour, so swatch 6 belongs to BODY_COLORS[5].
        Stage.Tap(Swatches(Icons)[6]);
        var middle = ramp.CalculateColor();
        Assert.Equal((middle, 0.5f), (person.archiveData.bodyColor, Shades.Value));
        Stage.Drag(Shades.Handle!, Spot.Screen(1279, 100));
        // At the right end percent is 1, which gives the ramp's end colour.
        Assert.Equal((1, ramp.endColor, ramp.endColor), (ramp.percent, person.GetBodyColor(), person.archiveData.bodyColor));

        TapMenu(2, 1);
        Assert.Equal((6, 1), (SelectedIn(Icons), Shades.Value));
        Assert.Equal(new Vector2(75, -230), Swatches(Icons)[6].LocalPosition.XY);
        Stage.Tap(Swatches(Icons)[0]);
        Assert.Equal(own, person.archiveData.bodyColor);
    }

    [Fact]
    public void Each_part_remembers_its_swatch_until_the_next_pick_and_changing_the_tab_colours_nothing()
    {
        Open();
        var person = Pick(Grownup);
        var eyes = person.GetEyeColor();
        TapMenu(2);
        // Swatches lie 100 apart: the first at 60, the last of 59 at 60 + 58 * 100 = 5860.
        Assert.Equal((59, 60, 5860), (Swatches(Bar).Length, Swatches(Bar)[0].LocalPosition.X, Swatches(Bar)[^1].LocalPosition.X));
        Stage.Tap(Swatches(Bar)[5]);
        Shades.Value = 0.8f;
        var brows = person.GetBrowColor();
        TapMenu(3);
        Assert.Equal((39, 0, 0.5f), (Swatches(Bar).Length, SelectedIn(Bar), Shades.Value));
        TapMenu(7);
        Assert.False(Shades.Node.IsShown);
        TapMenu(2);
        // The visits to two other tabs must neither reset the brows' swatch and shade nor pass
        // them on to the eyes.
        Assert.Equal((5, 0.8f, brows, eyes), (SelectedIn(Bar), Shades.Value, person.archiveData.browColor, person.archiveData.eyeColor));

        TapBack();
        var child = Pick(Child);
        TapMenu(2);
        Assert.Equal((0, child.itemData.browColor), (SelectedIn(Bar), ImageOf(Swatches(Bar)[0], "BG2").Color));
    }

    [Fact]
    public void Heads_follow_the_colour_whether_they_have_their_picture_already_or_get_it_later()
    {
        Open();
        var person = Pick(Grownup);
        TapMenu(3);
        Stage.Tap(Swatches(Bar)[4]);
        Shades.Value = 0.1f;
        Assert.NotEqual(person.itemData.hairColor, person.archiveData.hairColor);
        // At 0 the cells had their pictures before the shade changed. Those at 2000 get theirs by
        // scrolling, after it.
        foreach (var y in (float[])[0, 2000])
        {
            List.SetLocalY(y);
            Stage.Run(1);
            Assert.Equal(person.GetHairColor(), ImageOf(Cells[^1], "Mask/Head/FrontHair/Sprite").Color);
            Assert.Equal(person.GetHairColor(), ImageOf(Cells[^1], "Mask/Head/BackHair/Sprite").Color);
        }
    }
}
