namespace Brambletown.Game;

/// <summary>Settings of services outside the game. Keys and addresses come from the environment; without them a service is off.</summary>
public static class PluginsConst
{
    /// <summary>Seconds between two advertisements between places.</summary>
    public const float SCENE_AD_INTERVAL = 180;
    /// <summary>The same from the character creator on.</summary>
    public const float CC_VIEW_AD_INTERVAL = 240;

    public static string AD_APP_ID => Key("BRAMBLETOWN_AD_APP_ID");
    public static string AD_APP_KEY => Key("BRAMBLETOWN_AD_APP_KEY");
    public static string AD_INTERSTITIAL_ID => Key("BRAMBLETOWN_AD_INTERSTITIAL_ID");
    public static string CRASH_APP_ID => Key("BRAMBLETOWN_CRASH_APP_ID");
    public static string PLAY_TIME_CLIENT_ID => Key("BRAMBLETOWN_PLAY_TIME_CLIENT_ID");

    /// <summary>Tells the services for advertisements and crashes which shop the game came from. It may be empty.</summary>
    public static string CHANNEL => Key("BRAMBLETOWN_CHANNEL");

    /// <summary>The file that <see cref="AntiAddictionManager.DownloadVerifyFile"/> asks for.</summary>
    public static string VERIFY_ADDRESS => Key("BRAMBLETOWN_VERIFY_ADDRESS");

    /// <summary>Where the news about the game stand on the web, as plain text; nowhere if empty.</summary>
    public static string ABOUT_ADDRESS { get; } = Key("BRAMBLETOWN_ABOUT_ADDRESS");

    /// <summary>The pages that the gate for grown-ups can lead to.</summary>
    public static string PRIVACY_POLICY_ADDRESS => Key("BRAMBLETOWN_PRIVACY_POLICY_ADDRESS");
    public static string TERMS_OF_USE_ADDRESS => Key("BRAMBLETOWN_TERMS_OF_USE_ADDRESS");

    static string Key(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
