namespace Brambletown.Game;

// For a process that starts the game many times, as the tests do: the tables are parsed once, and handed on.
public sealed partial class SceneModel
{
    /// <summary>
    /// Called when the tables have just been parsed. What it gives puts them into another model, in place of
    /// <see cref="ConfigManager.Init"/>. Item rows and the drawers are copies, which a test may change; the rest is shared.
    /// </summary>
    public Action<SceneModel> KeepTables()
    {
        var items = Array.ConvertAll(itemConfig, row => row.Copy());
        var drawers = storageBoxConfig.ToArray();
        var shared = (composeConfig, sushiConfig, topsConfig, pantsConfig, shoesConfig, bodyConfig, deliveryConfig, houseDIYConfig);
        var texts = textConfig;
        return model =>
        {
            model.SetItemConfig(Array.ConvertAll(items, row => row.Copy()));
            model.storageBoxConfig = drawers.ToDictionary(drawer => drawer.Key, drawer => drawer.Value.ToList());
            (model.composeConfig, model.sushiConfig, model.topsConfig, model.pantsConfig, model.shoesConfig, model.bodyConfig,
                model.deliveryConfig, model.houseDIYConfig) = shared;
            model.SetTextConfig(texts);
        };
    }
}
