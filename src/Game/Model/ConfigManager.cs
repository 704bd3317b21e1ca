namespace Brambletown.Game;

/// <summary>
/// Reads all tables at the start. It fires <see cref="GameEvent.PARSE_CONFIG"/> when they are read, or
/// <see cref="LoadEvent.LOAD_ERROR"/> if one of them is missing or damaged, as nothing works without them.
/// </summary>
public sealed class ConfigManager : Singleton<ConfigManager>
{
    const string ConfigBundle = "prefabs/config/gameconfig";

    public override void Init() => Client.Instance.StartRoutine(StartLoadConfig());

    IEnumerator<Wait> StartLoadConfig()
    {
        var request = Bundle.Open(ConfigBundle);
        yield return Wait.Until(request);
        if (request.Result == null) Log.Error("加载配置文件失败 (the tables could not be loaded)");
        if (request.Result is { } bundle && ParseAll(bundle)) Fire(new(GameEvent.PARSE_CONFIG, new object[] { true, Tables.All.Count, Tables.All.Count }));
        else Fire(new(LoadEvent.LOAD_ERROR));
    }

    static bool ParseAll(Bundle bundle)
    {
        foreach (var (table, parse) in Tables.Parsers)
        {
            try
            {
                if (bundle.Load(table.TableName).Result is not BytesAsset stored) throw new InvalidDataException($"The table \"{table.TableName}\" is missing.");
                // The bundle keeps what it has given out: a second try needs the table as it was.
                parse(SceneModel.Instance, new(Tables.SwitchMark([.. stored.Bytes])));
            }
            catch (Exception failure)
            {
                Log.Error(failure.Message);
                return false;
            }
        }
        return true;
    }
}
