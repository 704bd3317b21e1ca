/*
 * Checks for each effect name that the built content has a bundle at the path PathConst makes from
 * it; only its existence is asked for.
 */
namespace Brambletown.Game.Tests;

public class EffectTests
{
    [Theory]
    [InlineData(EffectConst.WATER_WAVE)]
    [InlineData(EffectConst.WATER_FALL)]
    [InlineData(EffectConst.BLINK_1)]
    [InlineData(EffectConst.BLINK_5)]
    [InlineData(EffectConst.EXPLODE_1)]
    [InlineData(EffectConst.EXPLODE_5)]
    [InlineData(EffectConst.EXPLODE_6)]
    [InlineData(EffectConst.ELECTRIC_2)]
    [InlineData(EffectConst.EXPRESSION + "1")]
    [InlineData(EffectConst.EXPRESSION + "4")]
    [InlineData(EffectConst.EXPRESSION + "5")]
    [InlineData(EffectConst.EXPRESSION + "6")]
    [InlineData(EffectConst.EXPRESSION + "7")]
    [InlineData(EffectConst.EXPRESSION + "11")]
    [InlineData(EffectConst.EXPRESSION + "15")]
    [InlineData(EffectConst.EXPRESSION + "29")]
    public void What_the_game_shows_is_drawn(string name)
    {
        // The stage is set up first and lives to the end of the test, because it names the folder
        // in which the bundle is looked up.
        using var stage = new TestStage(new() { ContentFolder = BuiltContent.Folder });
        Assert.True(Bundle.Exists(PathConst.GetEffectResPath(name)));
    }
}
