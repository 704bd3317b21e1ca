namespace Brambletown.Game;

/// <summary>
/// Reads all tables at the start. It fires <see cref="GameEvent.PARSE_CONFIG"/> when they are read, or
/// <see cref="LoadEvent.LOAD_ERROR"/> if one of them is missing or damaged, as nothing works without them.
/// </summary>
public sealed class ConfigManager : Singleton<ConfigManager>
{
    const string ConfigBundle = "prefabs/config/gameconfig";

    readonly (FieldList Table, Action<TableStream> Parse)[] tables;

    ConfigManager()
    {
        var model = SceneModel.Instance;
        tables =
        [
            (ItemData.Table, model.ParseItemConfig),
            (ComposeData.Table, model.ParseComposeConfig),
            (TopsData.Table, model.ParseTopsConfig),
            (PantsData.Table, model.ParsePantsConfig),
            (ShoesData.Table, model.ParseShoesConfig),
            (BodyData.Table, model.ParseBodyConfig),
            (SushiData.Table, model.ParseSushiConfig),
            (StorageBoxData.Table, model.ParseStorageBoxConfig),
            (TextData.Table, model.ParseTextConfig),
            (HouseDIYData.Table, model.ParseHouseDIYConfig),
            (DeliveryData.Table, model.ParseDeliveryConfig),
        ];
    }

    public override void Init() => Client.Instance.StartRoutine(StartLoadConfig());

    IEnumerator<Wait> StartLoadConfig()
    {
        var request = Bundle.Open(ConfigBundle);
        yield return Wait.Until(request);
        if (request.Result == null) Log.Error("加载配置文件失败 (the tables could not be loaded)");
        if (request.Result is { } bundle && ParseAll(bundle)) Fire(new(GameEvent.PARSE_CONFIG, new object[] { true, tables.Length, tables.Length }));
        else Fire(new(LoadEvent.LOAD_ERROR));
    }

    bool ParseAll(Bundle bundle)
    {
        foreach (var (table, parse) in tables)
        {
            try
            {
                if (bundle.Load(table.TableName).Result is not BytesAsset stored) throw new InvalidDataException($"The table \"{table.TableName}\" is missing.");
                // The bundle keeps what it has given out: a second try needs the table as it was.
                parse(new(Tables.SwitchMark([.. stored.Bytes])));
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
