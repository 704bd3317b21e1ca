namespace Brambletown.Game.Tests;

/// <summary>
/// Every row that has a behaviour goes through a <see cref="Trial"/>. For one class:
/// <c>dotnet test tests/Game.Tests --filter "DisplayName~LampItem"</c>.
/// </summary>
public sealed class EveryBehaviourTests(Trials trials) : IClassFixture<Trials>
{
    public static TheoryData<string, int> Behaviours
    {
        get
        {
            var all = new TheoryData<string, int>();
            foreach (var (scriptType, type) in ItemScriptTypeConst.scriptTypes) all.Add(type.Name, scriptType);
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Behaviours))]
    public void Each_of_its_rows_stands_being_played_with(string behaviour, int scriptType)
    {
        var ids = trials.RowsOf(scriptType);
        Assert.True(ids.Count > 0, $"No row has the script type of {behaviour}, so it can't be tried: give it one in content/items.");
        // Some fixtures are wrong on purpose, so they are tried only for a class that has no other row.
        if (!ids.TrueForAll(ContentSources.IsFixture)) ids.RemoveAll(ContentSources.IsFixture);
        var problems = trials.Of(ids);
        Assert.True(problems.Count == 0, $"{behaviour}:\n{string.Join('\n', problems)}");
    }
}
