/*
 * Checks how ItemScriptTypeConst maps numbers to classes by their ScriptType attribute, first with
 * small sample classes and then for the game's own constants.
 */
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
        // BigPot derives from Pot but carries no attribute itself, and string has none either, so
        // two classes remain. If the attribute were inherited, BigPot would clash with Pot.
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

    [Fact]
    public void Every_type_has_its_class_but_those_that_are_meant_to_have_none()
    {
        // A constant without a class has to be marked with NoBehaviour, or its name shows up in
        // the failure.
        var missing = typeof(ItemScriptTypeConst).GetFields()
            .Where(field => field.IsLiteral && !field.IsDefined(typeof(NoBehaviourAttribute), inherit: false) && !ItemScriptTypeConst.scriptTypes.ContainsKey((int)field.GetRawConstantValue()!));
        Assert.Empty(missing.Select(field => field.Name));
    }
}
