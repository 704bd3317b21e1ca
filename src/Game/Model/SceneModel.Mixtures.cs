namespace Brambletown.Game;

// What things make together.
public sealed partial class SceneModel
{
    Dictionary<string, List<string>> sushiConfig = [];
    ComposeData[] composeConfig = [];

    public void ParseComposeConfig(TableStream stream) => composeConfig = ComposeData.Table.Read(stream);

    /// <summary>Everything that this item can be combined into, or null.</summary>
    public List<ComposeData>? GetComposeData(string id)
    {
        List<ComposeData>? found = null;
        foreach (var row in composeConfig)
        {
            if (row.id1 == id || row.id2 == id) (found ??= []).Add(row);
        }
        return found;
    }

    public void ParseSushiConfig(TableStream stream)
    {
        foreach (var row in SushiData.Table.Read(stream))
        {
            if (!sushiConfig.TryGetValue(row.key, out var values)) sushiConfig[row.key] = values = [];
            if (!values.Contains(row.value)) values.Add(row.value);
        }
    }

    public List<string>? GetSushiData(string key) => sushiConfig.GetValueOrDefault(key);
}
