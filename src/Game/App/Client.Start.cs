namespace Brambletown.Game;

// The way from the first frame to the title: each step begins when the one before it has fired its end event.
public partial class Client
{
    /// <summary>Shows the opening film, drawn for the height of the screen. While one runs, it goes on.</summary>
    public static IRequest PlayVedio() => FilmPlayer.Play(Device.ScreenSize.Y switch
    {
        > 700 => "ToluH.mp4",
        > 500 => "ToluM.mp4",
        _ => "ToluL.mp4",
    });

    /// <summary>Starts the services that watch over the program from outside.</summary>
    public static void InitPlugins()
    {
        _ = AnalyticsManager.Instance;
        _ = AdsManager.Instance;
    }

    /// <summary>Called by the loading screen's owner as soon as that hides everything.</summary>
    public void InitConfigManager()
    {
        var config = ConfigManager.Instance;
        config.Bind(GameEvent.PARSE_CONFIG, OnParseConfig);
        config.Bind(LoadEvent.LOAD_ERROR, OnConfigError);
        config.Init();
    }

    void Init()
    {
        film = PlayVedio();
        InitPlugins();
        var bundles = BundleManager.Instance;
        bundles.Bind(LoadEvent.LOAD_COMPLETE, OnABManagerInit);
        bundles.Init();
    }

    void OnABManagerInit(BaseEvent evt)
    {
        BundleManager.Instance.UnBind(LoadEvent.LOAD_COMPLETE, OnABManagerInit);
        sceneClr = new();
        AntiAddictionManager.Instance.InitPlugin();
    }

    void OnParseConfig(BaseEvent evt)
    {
        ForgetConfig();
        StartRoutine(OpenTitle());
    }

    void OnConfigError(BaseEvent evt)
    {
        ForgetConfig();
        StartProblem.Show(tryAgain: InitConfigManager);
    }

    void ForgetConfig()
    {
        ConfigManager.Instance.UnBind(GameEvent.PARSE_CONFIG, OnParseConfig);
        ConfigManager.Instance.UnBind(LoadEvent.LOAD_ERROR, OnConfigError);
    }

    IEnumerator<Wait> OpenTitle()
    {
        // All of this went on behind the film. The title has a music of its own and waits for its end.
        if (film is { IsDone: false }) yield return Wait.Until(film);
        sceneClr?.OnSplashViewClose();
    }
}
