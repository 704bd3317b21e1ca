namespace Brambletown.Game.Tests;

public class ScriptTypeTests
{
    [ScriptType(ItemScriptTypeConst.VIDICON)] class Vidicon;
    [ScriptType(ItemScriptTypeConst.POT)] class Pot;
    [ScriptType(ItemScriptTypeConst.POT)] class OtherPot;
    class BigPot : Pot;

    [Fact]
    public void A_class_is_found_by_the_type_that_it_names_itself()
    {
        var classes = ItemScriptTypeConst.Collect([typeof(Vidicon), typeof(Pot), typeof(BigPot), typeof(string)]);
        Assert.Equal(2, classes.Count);
        Assert.Equal(typeof(Vidicon), classes[207]);
        Assert.Equal(typeof(Pot), classes[1015]);
    }

    [Fact]
    public void Two_classes_of_one_type_are_refused_by_name()
    {
        var error = Assert.Throws<InvalidOperationException>(() => ItemScriptTypeConst.Collect([typeof(Pot), typeof(OtherPot)]));
        Assert.Contains("Pot and OtherPot", error.Message);
    }

    [Theory]
    [InlineData(ItemScriptTypeConst.DEAULT, null)]
    [InlineData(ItemScriptTypeConst.PIGMENT, "无法找到的脚本类型：3 物件ID：paint1 (the item has an unknown script type)")]
    [InlineData(1016, "无法找到的脚本类型：1016 物件ID：paint1 (the item has an unknown script type)")]
    [InlineData(-1, "无法找到的脚本类型：-1 物件ID：paint1 (the item has an unknown script type)")]
    [InlineData(ItemScriptTypeConst.WIND_BELL, "Script type 83 (WIND_BELL) has no behaviour class yet. Item: paint1")]
    public void The_log_hears_of_every_type_without_a_class_but_the_plain_one(int scriptType, string? line) =>
        Assert.Equal(line, ItemScriptTypeConst.ExplainMissing(scriptType, "paint1"));
}
