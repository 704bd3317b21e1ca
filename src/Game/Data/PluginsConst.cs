namespace Brambletown.Game;

/// <summary>Settings of services outside the game. Keys and addresses come from the environment; without them a service is off.</summary>
public static class PluginsConst
{
    /// <summary>Seconds between two advertisements between places.</summary>
    public const float SCENE_AD_INTERVAL = 180;
    /// <summary>The same from the character creator on.</summary>
    public const float CC_VIEW_AD_INTERVAL = 240;

    public static string AD_APP_ID { get; } = Key("BRAMBLETOWN_AD_APP_ID");
    public static string AD_APP_KEY { get; } = Key("BRAMBLETOWN_AD_APP_KEY");
    public static string AD_INTERSTITIAL_ID { get; } = Key("BRAMBLETOWN_AD_INTERSTITIAL_ID");

    /// <summary>Where the news about the game stand on the web, as plain text; nowhere if empty.</summary>
    public static string ABOUT_ADDRESS { get; } = Key("BRAMBLETOWN_ABOUT_ADDRESS");

    static string Key(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
