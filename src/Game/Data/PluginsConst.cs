namespace Brambletown.Game;

/// <summary>Settings of the advertising service. Its keys come from the environment; without them it is off.</summary>
public static class PluginsConst
{
    /// <summary>Seconds between two advertisements between places.</summary>
    public const float SCENE_AD_INTERVAL = 180;
    /// <summary>The same from the character creator on.</summary>
    public const float CC_VIEW_AD_INTERVAL = 240;

    public static string AD_APP_ID { get; } = Key("BRAMBLETOWN_AD_APP_ID");
    public static string AD_APP_KEY { get; } = Key("BRAMBLETOWN_AD_APP_KEY");
    public static string AD_INTERSTITIAL_ID { get; } = Key("BRAMBLETOWN_AD_INTERSTITIAL_ID");

    static string Key(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
