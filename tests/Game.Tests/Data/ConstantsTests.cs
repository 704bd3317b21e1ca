/*
 * Guards classes of constants against two names with one value, using reflection, and checks how
 * the names of animation events are compared.
 */
namespace Brambletown.Game.Tests;

public class ConstantsTests
{
    [Theory]
    [InlineData(typeof(ItemScriptTypeConst))]
    [InlineData(typeof(ItemTypeConst), "KNIFE_SWORD", "CAR")]
    [InlineData(typeof(PlaceTypeConst))]
    [InlineData(typeof(LayerConst))]
    [InlineData(typeof(AudioConst))]
    [InlineData(typeof(EffectConst))]
    [InlineData(typeof(ShaderConst))]
    public void No_two_names_mean_the_same(Type holder, params string[] onPurpose)
    {
        var constants = holder.GetFields().Where(field => field.IsLiteral).ToList();
        // Without this, a class with no constants would pass unchecked.
        Assert.NotEmpty(constants);
        var shared = constants.GroupBy(field => field.GetRawConstantValue()).Where(group => group.Count() > 1);
        // Groups have at least two members, so the two names listed for ItemTypeConst must share a
        // single value.
        Assert.Equal(onPurpose, shared.SelectMany(group => group).Select(field => field.Name));
    }

    [Theory]
    [InlineData("RepeatStart", SpineEventConst.REPEAT_START, true)]
    [InlineData("repeatstart", "RepeatStart", false)]
    [InlineData("repeatstart", SpineEventConst.REPEAT_END, false)]
    public void An_animators_capitals_do_not_matter(string name, string target, bool same) =>
        Assert.Equal(same, SpineEventConst.IsSpineEvent(name, target));
}
