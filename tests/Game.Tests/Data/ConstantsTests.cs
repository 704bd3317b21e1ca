namespace Brambletown.Game.Tests;

public class ConstantsTests
{
    [Theory]
    [InlineData(typeof(ItemScriptTypeConst), 841)]
    [InlineData(typeof(ItemTypeConst), 87, "KNIFE_SWORD", "CAR")]
    [InlineData(typeof(PlaceTypeConst), 36)]
    [InlineData(typeof(LayerConst), 19)]
    [InlineData(typeof(AudioConst), 199)]
    [InlineData(typeof(EffectConst), 9)]
    [InlineData(typeof(ShaderConst), 36)]
    public void No_two_names_mean_the_same(Type holder, int count, params string[] onPurpose)
    {
        var constants = holder.GetFields().Where(field => field.IsLiteral).ToList();
        Assert.Equal(count, constants.Count);
        var shared = constants.GroupBy(field => field.GetRawConstantValue()).Where(group => group.Count() > 1);
        Assert.Equal(onPurpose, shared.SelectMany(group => group).Select(field => field.Name));
    }

    [Theory]
    [InlineData("RepeatStart", SpineEventConst.REPEAT_START, true)]
    [InlineData("repeatstart", "RepeatStart", false)]
    [InlineData("repeatstart", SpineEventConst.REPEAT_END, false)]
    public void An_animators_capitals_do_not_matter(string name, string target, bool same) =>
        Assert.Equal(same, SpineEventConst.IsSpineEvent(name, target));
}
