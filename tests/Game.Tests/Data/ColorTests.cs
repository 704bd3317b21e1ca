/*
 * Checks the colour ramps of GradientColorData and the palettes of ColorConst by exact bytes and
 * counts. A ramp keeps its position in percent, and the palettes are static, so moving a colour in
 * one place changes what others read until it is reset.
 */
namespace Brambletown.Game.Tests;

public class ColorTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Red falls from 197 to 121, by 76 in all. At 0.1 that gives 197 - 7.6 = 189.4, stored as 189;
    /// at 0.25 it gives 197 - 19 = 178.
    /// </summary>
    [Theory]
    [InlineData(0f, 197, 197, 197)]
    [InlineData(0.1f, 189, 189, 189)]
    [InlineData(0.25f, 178, 178, 178)]
    [InlineData(0.5f, 159, 160, 160)]
    [InlineData(1f, 121, 123, 123)]
    public void A_ramp_runs_through_its_middle_colour(float percent, byte red, byte green, byte blue)
    {
        var brow = ColorConst.BROW_COLORS[0];
        brow.percent = percent;
        Assert.Equal(Color.FromBytes(red, green, blue), brow.CalculateColor());
    }

    [Fact]
    public void A_ramp_that_would_leave_the_colours_ends_at_their_edge()
    {
        // A channel that would pass 0 or 255 stays at that limit, as blue does here and red in the
        // body colour below.
        Assert.Equal(Color.FromBytes(66, 28, 0), ColorConst.HAIR_COLORS[4].endColor);
        Assert.Equal(Color.FromBytes(255, 206, 161), ColorConst.BODY_COLORS[0].endColor);
        Assert.Equal(Color.FromBytes(253, 222, 194), ColorConst.BODY_COLORS[0].CalculateColor());
    }

    [Fact]
    public void One_colour_makes_a_ramp_that_stays_itself()
    {
        var color = new GradientColorData(Color.FromBytes(1, 2, 3, 4));
        Assert.Equal(Color.FromBytes(1, 2, 3, 4), color.startColor);
        // Start and end are alike, so the random position does not matter. The start colour keeps
        // its alpha of 4, while this one is compared with a colour built without an alpha.
        Assert.Equal(Color.FromBytes(1, 2, 3), color.GetRandomColor());
    }

    [Fact]
    public void Everybody_sees_where_a_colour_was_moved_until_all_but_hair_are_reset()
    {
        // Called for its side effect: picking a random colour moves the percent of the shared
        // entry.
        ColorConst.EYE_COLORS[3].GetRandomColor();
        ColorConst.SetColorPercent(ColorConst.HAIR_COLORS, 0.9f);
        Assert.NotEqual(0.5f, ColorConst.EYE_COLORS[3].percent);
        ColorConst.ResetColorPercent(0.5f);
        Assert.Equal(0.5f, ColorConst.EYE_COLORS[3].percent);
        Assert.Equal(0.9f, ColorConst.HAIR_COLORS[0].percent);
    }

    [Fact]
    public void Every_palette_has_colours_of_its_own()
    {
        GradientColorData[][] palettes =
        [
            ColorConst.BROW_COLORS, ColorConst.EYE_COLORS, ColorConst.NOSE_COLORS, ColorConst.MOUTH_COLORS,
            ColorConst.FEATURE_COLORS, ColorConst.BODY_COLORS, ColorConst.HAIR_COLORS, ColorConst.EYE_RANDOM_COLORS,
            ColorConst.NOSE_RANDOM_COLORS, ColorConst.MOUTH_RANDOM_COLORS, ColorConst.FEATURE_RANDOM_COLORS,
            ColorConst.BODY_RANDOM_COLORS,
        ];
        Assert.Equal([58, 38, 27, 33, 36, 47, 40, 15, 3, 1, 5, 8], palettes.Select(colors => colors.Length));
        // The lengths above add up to 311, so an entry that appeared twice, within a palette or
        // across two, would lower this count.
        Assert.Equal(311, palettes.SelectMany(colors => colors).Distinct().Count());
    }
}
