using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Brambletown.Game.Tests;

/// <summary>No behaviour waits for a place: a child can find each of them.</summary>
public class EverythingIsMetTests
{
    static readonly FieldInfo[] fields = typeof(ItemData).GetFields(BindingFlags.Public | BindingFlags.Instance);

    [Fact]
    public void Every_script_type_has_a_thing_that_stands_somewhere_or_comes_out_of_one()
    {
        using var place = new TestPlace(TestPlace.BareRoom);
        var rows = SceneModel.Instance.GetItemData().Where(row => !ContentSources.IsFixture(row.id)).ToDictionary(row => row.id);
        var met = new HashSet<string>();
        var waiting = new Stack<string>(ContentSources.Offered);
        while (waiting.TryPop(out var id))
            if (rows.TryGetValue(id, out var row) && met.Add(id))
                foreach (var named in NamedIn(row)) waiting.Push(named);
        // The creator offers the whole wardrobe.
        var types = rows.Values.Where(row => met.Contains(row.id) || GameConst.IsAccessory(row.id)).Select(row => row.scriptType).ToHashSet();
        Assert.Empty(ItemScriptTypeConst.scriptTypes.Where(type => !types.Contains((ushort)type.Key)).Select(type => type.Value.Name).Order());
    }

    /// <summary>Whatever a thing makes, brings along or turns into is somewhere in the texts of its row.</summary>
    static IEnumerable<string> NamedIn(ItemData row) => fields.SelectMany(field => field.GetValue(row) switch
    {
        string text => Regex.Matches(text, @"\w+").Select(word => word.Value),
        IEnumerable list => list.OfType<string>(),
        _ => [],
    });
}
